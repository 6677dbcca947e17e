namespace Teka.Keywords;

class KeywordModel(string id, string name, string description = "") : EntityModel(id, name, description);

/// <summary>An entry of the glossary that card texts refer to.</summary>
class Keyword(KeywordModel? model, KeywordView? view = null) : Entity<KeywordModel, KeywordView>(model, view)
{
    public Keyword(string name, string description) : this(new KeywordModel(name, name, description)) { }

    /// <summary>Stands where a text refers to nothing.</summary>
    public static Keyword Empty { get; } = new(new KeywordModel("キーワード無し", "キーワード無し"));

    /// <summary>The entries that a text names between braces, each once. Unknown ones are left out.</summary>
    public static List<Keyword> ExtractKeywords(string? description)
        => [.. RichText.ExtractKeywordsID(description, unique: true).Select(DatabaseManager.Find<KeywordModel>).OfType<KeywordModel>().Select(model => new Keyword(model))];

    public override void RefreshView()
    {
        if (AttachedView is not { } view)
            return;
        view.SetName(Model?.Name ?? "");
        view.SetDescription(Model?.Description ?? "");
    }
}

class KeywordView : EntityView
{
    [Authored] protected Label? KeywordName { get; set; }
    [Authored] protected Label? KeywordDescription { get; set; }

    public void SetName(string text) => KeywordName.Write(text);

    public void SetDescription(string text) => KeywordDescription.Write(text);
}
