using System.Reflection;
using System.Runtime.CompilerServices;
using Host;

namespace Builder;

/// <summary>
/// Settles what is written under <c>content/templates/BUNDLE/…/ASSET.xml</c>, checked against the types of the host and the game, into a form that the game reads quickly.
/// </summary>
sealed class TemplateMaker : Maker
{
    /// <summary>Changes with the form in which templates are written.</summary>
    const int Version = 1;

    /// <summary>Types are found by name only in what is loaded, and nothing else may have touched the game yet.</summary>
    static readonly Module[] program = [typeof(Component).Module, typeof(Teka.InGame).Module, typeof(Outgame.Opening).Module];

    static TemplateMaker() => Array.ForEach(program, module => RuntimeHelpers.RunModuleConstructor(module.ModuleHandle));

    public override string Kind => "templates";

    public override IEnumerable<Job> Plan(string contentFolder)
    {
        var shelf = new TemplateShelf(contentFolder);
        // What a template may say depends on the program's types.
        string recipe = $"{Version} {string.Join(' ', program.Select(module => $"{module.ModuleVersionId:N}"))}";
        if (File.Exists(shelf.StyleSheet))
            yield return new($"{SharedLooks.Bundle}/{SharedLooks.Asset}", recipe, [shelf.StyleSheet, .. shelf.Palette], products => MakeStyles(shelf, products));
        foreach (string file in shelf.Files)
            yield return new($"{SharedLooks.Bundle}/{Path.GetRelativePath(shelf.Folder, file).Replace('\\', '/')}", recipe, [file, .. shelf.Looks], products => Make(file, shelf, products));
    }

    static void Make(string file, TemplateShelf shelf, Products products)
    {
        var (bundle, asset) = shelf.AddressOf(file);
        Faults faults = [];
        Blueprint? blueprint = Read(file, new TemplateLibrary(shelf, products.AlsoRead), faults);
        Read(file, new TemplateLibrary(shelf, products.AlsoRead, showsSamples: true), faults);
        if (faults.Count == 0)
            new ScreenCheck(file, shelf, new TemplateLibrary(shelf, products.AlsoRead), faults).Judge(blueprint!);
        Judge(faults);
        using FileStream to = File.Create(products.File(bundle, asset + (blueprint!.Parts[0].Type == null ? Template.Extension : TemplateFile.DataExtension)));
        blueprint.Write(to);
    }

    /// <summary>Null where the file is no sound XML.</summary>
    public static Blueprint? Read(string file, TemplateLibrary library, Faults faults)
    {
        try
        {
            return TemplateReader.Read(Element.Parse(File.ReadAllText(file), file), library, faults);
        }
        catch (WrittenException fault)
        {
            faults.Add(fault);
            return null;
        }
    }

    /// <summary>Colours and text styles, for code that asks for them by name.</summary>
    static void MakeStyles(TemplateShelf shelf, Products products)
    {
        Faults faults = [.. shelf.Styles.Faults];
        Judge(faults);
        using FileStream to = File.Create(products.File(SharedLooks.Bundle, SharedLooks.Asset + TemplateFile.DataExtension));
        TemplateReader.Read(shelf.Styles.Sheet.Names(), new TemplateLibrary(shelf, products.AlsoRead), faults).Write(to);
        Judge(faults);
    }

    public static void Judge(Faults faults)
    {
        if (faults.Count > 0)
            throw ContentException.AsOne(faults.Select(fault => new ContentException(fault.File, fault.Line, fault.Message)).DistinctBy(fault => fault.ToString()));
    }
}
