using System.Numerics;
using SkiaSharp;
using Topten.RichTextKit;

namespace Host;

/// <summary>The room that a text is laid out in. Null has no end; what is too much for the lines ends in dots.</summary>
/// <param name="SpareLines">So many more it may take to keep its words whole.</param>
readonly record struct TextRoom(float? Width = null, int? Lines = null, int SpareLines = 0);

/// <summary>
/// A text that lies in its lines. Drawing it again, at another place, in another tint or only in part, lays out nothing anew.
/// The heights of lines come from the characters' squares, not from the font, so that a text lies alike whatever font the machine has.
/// </summary>
sealed class LaidOutText : IDisposable
{
    /// <summary>How much of a character's square lies above the line on which letters stand.</summary>
    const float AboveBase = 0.88f;

    /// <summary>Numbers a little larger than the words around them leave the lines at their distance.</summary>
    const float Emphasis = 1.2f;

    static readonly TextBlock block = new() { FontMapper = new Fonts.Mapper() };
    static readonly SKPaint ink = new() { IsAntialias = true }, edge = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round };
    static readonly Dictionary<float, SKMaskFilter> blurs = [];

    readonly TextStyle style;
    readonly Line[] lines;
    SKShader? run;
    Colour runFrom;

    static LaidOutText() => FontFallback.CharacterMatcher = new Fonts.Matcher();

    public LaidOutText(string text, List<TextSpan> spans, TextStyle style, TextRoom room)
    {
        this.style = style;
        Fill(text, spans, room);
        Length = block.Length;
        List<int>? breaks = null;
        // a character of two halves would shift those that follow it
        if (room.Width is { } width && block.Lines.Count > 1 && Length >= text.Length)
        {
            int most = block.Lines.Count + room.SpareLines;
            breaks = Phrases.Break(text, Measure(text, spans), width, most);
            CutsWords = breaks == null;
            Fill(text, spans, room, breaks);
        }
        lines = new Line[block.Lines.Count];
        int added = 0;
        for (int i = 0; i < lines.Length; i++)
        {
            while (added < breaks?.Count && breaks[added] + added < block.Lines[i].Start)
                added++;
            lines[i] = new(block.Lines[i], style, Size.Y, added);
            Size = new(Math.Max(Size.X, lines[i].Width), Size.Y + lines[i].Height);
        }
    }

    /// <summary>Writes a first text to nowhere: that reads the typefaces and takes a tenth of a second, which is better spent while the window opens.</summary>
    public static void Prepare()
    {
        using var nowhere = SKSurface.Create(new SKImageInfo(64, 64));
        var painter = new Painter { Canvas = nowhere.Canvas };
        foreach (Face face in Enum.GetValues<Face>())
        {
            var style = new TextStyle { Face = face, Bold = true, OutlineWidth = 2 };
            const string Sample = "紙あ1";
            using var text = new LaidOutText(Sample, [new(0, Sample.Length, new(face, true, false, style.FontSize, 0, null))], style, new(100));
            text.Draw(painter, SKRect.Create(64, 64), default, style.Colour, Host.Colour.White, Sample.Length);
        }
    }

    /// <summary>The longest line and all lines' heights.</summary>
    public Vector2 Size { get; }
    /// <summary>Its lines end wherever they are full, also in the middle of a word.</summary>
    public bool CutsWords { get; }

    /// <summary>How many characters it has, line breaks included.</summary>
    public int Length { get; }

    /// <summary>How far a text that lies in one line reaches up to one of its characters, blanks included.</summary>
    public static float WidthBefore(string text, TextSpan span, int character)
    {
        Fill(text, [span], default);
        return block.GetCaretInfo(new CaretPosition(character)).CaretXCoord;
    }

    /// <summary>Draws the first characters of it.</summary>
    /// <param name="area">Where it lies, in the painter's coordinates.</param>
    /// <param name="align">Where each line lies within the area's width, and the whole within its height: (0, 0) lower left, (1, 1) upper right.</param>
    /// <param name="colour">The letters' own colour where no tag gives them another.</param>
    public void Draw(Painter painter, SKRect area, Vector2 align, Colour colour, Colour tint, int characters)
    {
        float top = area.Top + (area.Height - Size.Y) * (1 - align.Y);
        Colour seen = painter.Seen(tint);
        // Dark letters are written on paper.
        bool isOnPaper = colour.R + colour.G + colour.B < 1.5f;
        if (style.ShadowColour.A > 0)
        {
            ink.MaskFilter = Blur(style.ShadowBlur);
            ink.Color = (style.ShadowColour * seen).ToSkia();
            DrawLines(painter.Canvas, area, align.X, top, characters, ink, new(style.ShadowOffset.X, -style.ShadowOffset.Y));
            ink.MaskFilter = null;
        }
        if (style.OutlineWidth > 0)
        {
            edge.StrokeWidth = style.OutlineWidth;
            edge.Color = (style.OutlineColour * seen).ToSkia();
            DrawLines(painter.Canvas, area, align.X, top, characters, edge, default);
        }
        foreach (Line line in lines)
        {
            float left = area.Left + (area.Width - line.Width) * align.X;
            foreach (Piece piece in line.Pieces)
            {
                if (piece.Style.Sprite != null)
                    piece.DrawSprites(painter, left, top + line.Base, tint, characters);
                if (piece.Blob(characters) is not { } blob)
                    continue;
                if (style.FootColour.A > 0 && piece.Style.Colour == null)
                {
                    DrawRunning(painter, blob, left, top + line.Base, colour, tint);
                    continue;
                }
                ink.Color = ((piece.Style.Colour is not { } own ? colour : isOnPaper ? ColourNames.OnPaper(own) : own) * seen).ToSkia();
                painter.Canvas.DrawText(blob, left, top + line.Base, ink);
            }
        }
    }

    public void Dispose()
    {
        run?.Dispose();
        foreach (Line line in lines)
        {
            foreach (Piece piece in line.Pieces)
                piece.Dispose();
        }
    }

    /// <param name="breaks">The characters before which a line is to end.</param>
    static void Fill(string text, List<TextSpan> spans, TextRoom room, List<int>? breaks = null)
    {
        block.Clear();
        block.MaxWidth = room.Width + 0.1f;
        block.MaxLines = room.Lines;
        int next = 0;
        foreach (TextSpan span in spans)
        {
            int at = span.Start, end = span.Start + span.Length;
            for (; next < breaks?.Count && breaks[next] < end; next++)
            {
                block.AddText(text.AsSpan(at, breaks[next] - at), span.Style);
                block.AddText("\n", span.Style);
                at = breaks[next];
            }
            block.AddText(text.AsSpan(at, end - at), span.Style);
        }
        block.Layout();
    }

    /// <summary>How far the text reaches, up to the end of each character, while only its own breaks end a line.</summary>
    static float[] Measure(string text, List<TextSpan> spans)
    {
        Fill(text, spans, default);
        var right = new float[text.Length];
        foreach (TextLine line in block.Lines)
            foreach (FontRun run in line.Runs)
                for (int i = run.Start; i < run.End && i < right.Length; i++)
                    right[i] = text[i] == '\n' ? 0 : run.GetXCoordOfCodePointIndex(i + 1);
        return right;
    }

    void DrawLines(SKCanvas canvas, SKRect area, float align, float top, int characters, SKPaint paint, Vector2 offset)
    {
        foreach (Line line in lines)
        {
            float left = area.Left + (area.Width - line.Width) * align + offset.X;
            foreach (Piece piece in line.Pieces)
            {
                if (piece.Blob(characters) is { } blob)
                    canvas.DrawText(blob, left, top + line.Base + offset.Y, paint);
            }
        }
    }

    /// <summary>Draws with one colour running into the other. The run hangs on the line, so the canvas moves there.</summary>
    void DrawRunning(Painter painter, SKTextBlob blob, float left, float lineBase, Colour colour, Colour tint)
    {
        if (run == null || colour != runFrom)
        {
            run?.Dispose();
            run = SKShader.CreateLinearGradient(new(0, -0.8f * style.FontSize), new(0, 0.08f * style.FontSize), [colour.ToSkia(), style.FootColour.ToSkia()], SKShaderTileMode.Clamp);
            runFrom = colour;
        }
        SKPaint paint = painter.Tinted(tint);
        paint.Shader = run;
        painter.Canvas.Save();
        painter.Canvas.Translate(0, lineBase);
        painter.Canvas.DrawText(blob, left, 0, paint);
        painter.Canvas.Restore();
        paint.Shader = null;
    }

    static SKMaskFilter? Blur(float radius)
    {
        if (radius <= 0)
            return null;
        if (!blurs.TryGetValue(radius, out SKMaskFilter? blur))
            blurs[radius] = blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, radius);
        return blur;
    }

    readonly struct Line
    {
        /// <param name="added">So many of the characters before it are no part of the text.</param>
        public Line(TextLine line, TextStyle style, float top, int added)
        {
            var pieces = new List<Piece>(line.Runs.Count);
            float size = 0;
            foreach (FontRun run in line.Runs)
            {
                size = Math.Max(size, run.Style.FontSize);
                if (run.RunKind != FontRunKind.TrailingWhitespace)
                    pieces.Add(new(run, line.YCoord + line.BaseLine, added));
            }
            if (size > style.FontSize && size <= style.FontSize * Emphasis)
                size = style.FontSize;
            Pieces = [.. pieces];
            Height = size * style.LineHeight;
            Base = top + (Height - size) / 2 + size * AboveBase;
            // The last character's spacing is no part of what is seen.
            Width = Math.Max(0, line.Width - (pieces.Count > 0 ? style.LetterSpacing : 0));
        }

        public Piece[] Pieces { get; }
        public float Width { get; }
        public float Height { get; }

        /// <summary>Where its letters stand, from the text's top.</summary>
        public float Base { get; }
    }

    /// <summary>Characters next to each other, in one font and colour.</summary>
    sealed class Piece : IDisposable
    {
        readonly ushort[] glyphs;
        readonly SKPoint[] places;
        readonly int[] characters;
        readonly SKTypeface typeface;
        readonly SKTextBlob? whole;
        SKTextBlob? part;
        int partLength;

        public Piece(FontRun run, float lineBase, int added)
        {
            Style = (RunStyle)run.Style;
            typeface = run.Typeface;
            glyphs = run.Glyphs.ToArray();
            places = run.GlyphPositions.ToArray();
            characters = run.Clusters.ToArray();
            for (int i = 0; i < places.Length; i++)
                places[i].Y -= lineBase;
            // Dots stand for characters that are not there; they come with the last one that is.
            if (run.RunKind == FontRunKind.Ellipsis)
                Array.Fill(characters, run.PreviousRun is { } before && before.Line == run.Line ? before.End - 1 : run.Line.Start);
            for (int i = 0; i < characters.Length; i++)
                characters[i] -= added;
            whole = Style.Sprite == null ? Write(glyphs.Length) : null;
        }

        public RunStyle Style { get; }

        /// <summary>What is to be drawn when only the text's first characters show, or null.</summary>
        public SKTextBlob? Blob(int shown)
        {
            if (whole == null)
                return null;
            int count = glyphs.Length;
            while (count > 0 && characters[count - 1] >= shown)
                count--;
            if (count == glyphs.Length)
                return whole;
            if (count != partLength)
            {
                part?.Dispose();
                part = Write(count);
                partLength = count;
            }
            return part;
        }

        /// <summary>Draws a picture in each character's square, in its own colours.</summary>
        public void DrawSprites(Painter painter, float left, float lineBase, Colour tint, int shown)
        {
            Sprite sprite = Style.Sprite!;
            float scale = Style.Size / Math.Max(sprite.Size.Width, sprite.Size.Height), width = sprite.Size.Width * scale, height = sprite.Size.Height * scale;
            for (int i = 0; i < places.Length && characters[i] < shown; i++)
            {
                float x = left + places[i].X + (Style.Size - width) / 2, y = lineBase + places[i].Y - AboveBase * Style.Size + (Style.Size - height) / 2;
                sprite.Draw(painter.Canvas, SKRect.Create(x, y, width, height), painter.Tinted(tint));
            }
        }

        public void Dispose()
        {
            whole?.Dispose();
            part?.Dispose();
        }

        SKTextBlob? Write(int count)
        {
            if (count == 0)
                return null;
            using var font = new SKFont(typeface, Style.Size) { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };
            font.Embolden = Style.Bold && typeface.FontWeight < (int)SKFontStyleWeight.SemiBold;
            font.SkewX = Style.Italic ? -0.2f : 0;
            using var builder = new SKTextBlobBuilder();
            builder.AddPositionedRun(glyphs.AsSpan(0, count), font, places.AsSpan(0, count));
            return builder.Build();
        }
    }
}
