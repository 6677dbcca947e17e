/*
 * Turns a name into photographs: a template is read, built, set up in the running game and played
 * up to each time asked for, while a picture is painted directly. Draw decides between the two.
 * For templates, DrawTemplate has Build bring the content up to date before the driver starts, and
 * Take then crops the stage to what is visible.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Builder;
using Builder.Art;
using SkiaSharp;

namespace Viewer;

/// <summary>Sets a template up on an empty stage, or cuts a picture, and takes a photograph of it.</summary>
sealed class Studio
{
    /// <summary>What is left round a template's visible parts.</summary>
    const int Margin = 24;

    readonly string content, assets;
    readonly TemplateShelf shelf;

    public Studio(string root)
    {
        (content, assets) = (Path.Combine(root, "content"), Path.Combine(root, "artifacts", "content"));
        shelf = new(content);
        // Templates name the game's own components, which are found once it is loaded.
        RuntimeHelpers.RunClassConstructor(typeof(TemplateMaker).TypeHandle);
        Assets.Folder = assets;
    }

    /// <summary>
    /// Climbs from the program's own folder to the one that holds the solution file, so it works
    /// from any working directory. If none is found, the working directory is taken.
    /// </summary>
    public static string FindRoot()
    {
        var at = new DirectoryInfo(AppContext.BaseDirectory);
        while (at != null && !File.Exists(Path.Combine(at.FullName, "PaperLanterns.slnx")))
            at = at.Parent;
        return at?.FullName ?? Directory.GetCurrentDirectory();
    }

    public IEnumerable<Photograph> Draw(string name, double[] times, int width)
    {
        // DrawTemplate is an iterator, so its work and its faults come only when the result is
        // enumerated.
        if (TemplateOf(name) is { } template)
            return DrawTemplate(name, template, times, width);
        // What follows # names the view or pose and is null without one. A path to an existing
        // file goes before a name on the shelf.
        string[] words = name.Split('#');
        string picture = File.Exists(words[0]) ? Path.GetFullPath(words[0]) : shelf.PictureOf(words[0]);
        return File.Exists(picture)
            ? [new(name, Preview.Paint(picture, words.ElementAtOrDefault(1), width))]
            : throw new ContentException(name, 1, "there is no such template or picture");
    }

    /// <summary>
    /// A # rules out a template, since only pictures have views. Null sends Draw on to the
    /// pictures.
    /// </summary>
    string? TemplateOf(string name) => name.EndsWith(".xml", StringComparison.Ordinal) && File.Exists(name) ? Path.GetFullPath(name) : name.Contains('#') ? null : shelf.FileOf(name);

    IEnumerable<Photograph> DrawTemplate(string name, string file, double[] times, int width)
    {
        Faults faults = [];
        var used = new HashSet<string>();
        // The library reports each path it meets, which fills the set that Build works from.
        Blueprint? blueprint = TemplateMaker.Read(file, new TemplateLibrary(shelf, path => used.Add(path), showsSamples: true), faults);
        // Has to come before the blueprint is used, as the lines below take it to be there.
        TemplateMaker.Judge(faults);
        Build(used);
        if (blueprint!.Parts[0].Type != null)
            throw new ContentException(file, 1, $"a {blueprint.Parts[0].Type!.Name} cannot be seen by itself");

        var template = new Template(Path.GetFileNameWithoutExtension(file), () => blueprint);
        HeadlessDriver driver = HeadlessDriver.Start();
        var stage = new SceneObject("stage") { Size = Screen.Size };
        stage.Add<Canvas>();
        template.Make(stage);
        double shown = 0;
        foreach (double time in times)
        {
            // Only the time still missing is played: for 0.5,2 that is 0.5 and then 1.5. At least
            // 0.02 passes, so a time of 0 still gets a frame. The stage never runs backwards, so
            // times belong in rising order.
            driver.Play(Math.Max(time - shown, 0.02));
            shown = Math.Max(time, shown);
            yield return new(times.Length > 1 ? FormattableString.Invariant($"{name} {time} s") : name, Take(width));
        }
    }

    /// <summary>Pictures that the template shows have to be there, and templates that its code may ask for.</summary>
    void Build(HashSet<string> used)
    {
        // What is named but not put inside may be made by a view's code as soon as it stands.
        var open = new Queue<string>(used);
        // Follows templates named within templates. Add is true only for a path not met before, so
        // templates that name each other do not go round for ever.
        while (open.TryDequeue(out string? path))
        {
            // Only the references matter here, so the list of faults is dropped.
            if (Path.GetExtension(path) == ".xml")
                TemplateMaker.Read(path, new TemplateLibrary(shelf, other => { if (used.Add(other)) open.Enqueue(other); }), []);
        }
        // All templates are built, but only those pictures whose first source was met above, which
        // spares the work for the rest.
        List<Job> jobs = [.. new TemplateMaker().Jobs(content), .. new PictureMaker().Jobs(content).Where(job => used.Contains(job.Sources[0]))];
        // Faults are printed and the preview goes on.
        foreach (ContentException fault in new Workshop(assets).Run(jobs, new HashSet<string>(), Console.Out))
            Console.Error.WriteLine(fault);
        Assets.Folder = assets;
    }

    /// <summary>Photographs what can be seen of the stage, without the empty room around it.</summary>
    static SKImage Take(int width)
    {
        using SKBitmap seen = Photograph(1, SKRectI.Create((int)Screen.Size.X, (int)Screen.Size.Y));
        SKRectI part = Visible(seen);
        // The wanted width applies to the cropped part with its margin: 300 wide and 600 wanted
        // gives 2. The part is then drawn afresh at that scale, which is sharper than enlarging
        // the first bitmap.
        float scale = width > 0 ? width / (float)part.Width : 1;
        return SKImage.FromBitmap(Photograph(scale, part));
    }

    static SKBitmap Photograph(float scale, SKRectI part)
    {
        var bitmap = new SKBitmap((int)MathF.Round(part.Width * scale), (int)MathF.Round(part.Height * scale));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        // The shift takes effect before the scaling, so the part's corner lands at 0,0 at any
        // scale.
        Sheets.Draw(canvas, null, SKMatrix.CreateScale(scale, scale).PreConcat(SKMatrix.CreateTranslation(-part.Left, -part.Top)));
        return bitmap;
    }

    static SKRectI Visible(SKBitmap bitmap)
    {
        // Left and top start too large, right and bottom at 0, so the first visible pixel sets all
        // four. Right and bottom lie one past the last pixel.
        var (left, top, right, bottom) = (bitmap.Width, bitmap.Height, 0, 0);
        for (int y = 0; y < bitmap.Height; y++)
        {
            for (int x = 0; x < bitmap.Width; x++)
            {
                if (bitmap.GetPixel(x, y).Alpha > 0)
                    (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), y + 1);
            }
        }
        // Any visible pixel makes right at least 1, so 0 means an empty stage. A lone pixel at
        // 100,50 gives 76,26 to 125,75; the bitmap's edges limit the margin.
        return right == 0
            ? throw new ContentException("preview", 1, "nothing of it can be seen")
            : new(Math.Max(0, left - Margin), Math.Max(0, top - Margin), Math.Min(bitmap.Width, right + Margin), Math.Min(bitmap.Height, bottom + Margin));
    }
}

/// <summary>
/// The name becomes the caption on a sheet of several: seconds of a film, the id of a lesson's
/// step, or the name asked for.
/// </summary>
sealed record Photograph(string Name, SKImage Picture);
