/*
 * Models a glossary entry as an entity with its own view, built either from a ready model or
 * straight from a name and a description.
 */
namespace Teka.Keywords;

class KeywordModel(string id, string name, string description = "") : EntityModel(id, name, description);

/// <summary>An entry of the glossary that card texts refer to.</summary>
class Keyword(KeywordModel? model, KeywordView? view = null) : Entity<KeywordModel, KeywordView>(model, view)
{
    /// <summary>
    /// The name doubles as the id, so two keywords built this way with the same name also share an
    /// id.
    /// </summary>
    public Keyword(string name, string description) : this(new KeywordModel(name, name, description)) { }

    public static Keyword Empty { get; } = new(new KeywordModel("キーワード無し", "キーワード無し"));

    public static List<Keyword> ExtractKeywords(string? description) => [];

    public override void RefreshView() { }
}

class KeywordView : EntityView
{
    public void SetName(string text) { }
    public void SetDescription(string text) { }
}
