namespace Teka.XlsxDataSystem;

/// <summary>What the readers of the script pass over in silence, for whoever wants to judge a cell.</summary>
sealed class ScriptNotes
{
    public List<string> Faults { get; } = [];

    /// <summary>The models that the cell names by id.</summary>
    public List<(Type Model, string ID)> References { get; } = [];
}
