/*
 * Reads the command line and makes a list of photographs, either by following film steps through
 * Camera or by drawing each name through Studio, then writes them as one PNG. It exits with 0 when
 * done, 1 for a fault in the content, and 2 for wrong usage or a film that stopped on the way.
 */
using System.Globalization;
using Builder;
using SkiaSharp;
using Viewer;

const string PreviewUsage = """
    usage: tools/preview NAME… [-o OUT.png] [--at SECONDS…] [--width PIXELS]
      NAME      a template (pieces/ticket), a picture, if wanted in one of its views or poses (figures/avrel#attack), or the path of a source
      -o        the picture to write; artifacts/preview.png without it
      --at      how long a template has been shown, 0.5 without it; several times, parted by commas, are drawn beside one another
      --width   of each picture
    """;
var names = new List<string>();
string root = Studio.FindRoot(), output = Path.Combine(root, "artifacts", "preview.png");
double[] times = [0.5];
// Zero leaves each picture at its own size.
int width = 0;
bool isFilm = args is ["film", ..];
for (int i = isFilm ? 1 : 0; i < args.Length; i++)
{
    // An option in last place has no value, so it falls through to the branch for unknown options.
    // That forgets the names so far, and the usage text appears if none follow.
    bool hasValue = i + 1 < args.Length;
    if (args[i] == "-o" && hasValue)
        output = args[++i];
    else if (args[i] == "--at" && hasValue)
        times = [.. args[++i].Split(',').Select(time => double.Parse(time, CultureInfo.InvariantCulture))];
    else if (args[i] == "--width" && hasValue)
        width = int.Parse(args[++i], CultureInfo.InvariantCulture);
    else if (args[i].StartsWith('-'))
        names.Clear();
    else
        names.Add(args[i]);
}
if (names.Count == 0)
{
    Console.Error.WriteLine(isFilm ? Camera.Usage : PreviewUsage);
    return 2;
}
try
{
    IReadOnlyList<Photograph> prints;
    string? obstacle = null;
    if (isFilm)
    {
        var camera = new Camera(Path.Combine(root, "artifacts", "content"));
        prints = camera.Follow(names);
        obstacle = camera.Obstacle;
    }
    else
    {
        var studio = new Studio(root);
        prints = [.. names.SelectMany(name => studio.Draw(name, times, width))];
    }
    // A film may take no photograph; then no file is written.
    if (prints.Count == 0)
        return 0;
    using SKImage picture = ContactSheet.Of(prints);
    using SKData data = picture.Encode(SKEncodedImageFormat.Png, 90);
    // The full path is needed for a bare file name, which has no directory part to create.
    Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(output))!);
    File.WriteAllBytes(output, data.ToArray());
    Console.WriteLine($"{output}: {picture.Width} x {picture.Height}");
    if (obstacle == null)
        return 0;
    // The sheet is already written by now, so the message can refer to it.
    Console.Error.WriteLine($"{obstacle}. The last photograph shows where it stopped.");
    return 2;
}
catch (ContentException fault)
{
    Console.Error.WriteLine(fault);
    return 1;
}
