namespace Host;

/// <summary>Templates and the data beside them, as they lie in the content folder.</summary>
static class TemplateFile
{
    /// <summary>Of everything that is written in the dialect but is no object tree: animations, settings sheets.</summary>
    public const string DataExtension = ".data";

    /// <summary>Lets <see cref="Assets"/> load templates, and data of any type for which nobody has registered another way.</summary>
    public static void Register()
    {
        Assets.Register(Template.Extension, file => new Template(NameOf(file), () => Read(file)));
        Assets.RegisterOthers(DataExtension, file => new Plan(Read(file), NameOf(file)).Build());
    }

    static Blueprint Read(AssetFile file)
    {
        using FileStream from = File.OpenRead(file.Path);
        return Blueprint.Read(from);
    }

    static string NameOf(AssetFile file) => Path.GetFileNameWithoutExtension(file.Name);
}
