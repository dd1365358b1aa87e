/*
 * Sets a string into lines of measured runs once, so that later drawing only paints finished glyph
 * blobs. Create breaks the text, shrinks it until it fits or reaches its smallest size, shortens
 * or balances the lines, and lets Set fix positions and gradient. Breaking and measuring both go
 * through AddRuns, which picks the face for each character. Draw paints shadow, rim, outline and
 * fill in that order, with paints that all layouts on a thread share, so it sets their colours and
 * shaders anew. The layout owns its blobs and gradient until Dispose.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>A text set in lines, ready to be drawn again and again at no cost but the drawing.</summary>
public sealed class TextLayout : IDisposable
{
    const string Ellipsis = "…";

    /// <summary>
    /// Coordinates are baked into the blobs. A null colour means the style's colour or gradient; a
    /// picture is an emoji run, which gets neither gradient, outline nor shadow.
    /// </summary>
    readonly List<(SKTextBlob Blob, SKColor? Color, bool IsPicture)> _blobs = [];
    readonly TextStyle _style;
    SKShader? _gradient;

    TextLayout(TextStyle style) => _style = style;

    /// <summary>What the text really takes.</summary>
    public Vector2 Size { get; private set; }

    public int Lines { get; private set; }

    /// <summary>Share of the style's size that was left after fitting the text into its box.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Sets the text in a box. A side of 0 does not limit it: the text then sits around that point.</summary>
    public static TextLayout Create(string text, TextStyle style, float width = 0, float height = 0)
    {
        var parts = style.Marks && text.Contains('<') ? MarkedText.Parts(text) : [new TextPart(text, null, null)];
        // The style's smallest size as a scale: 9 of 20 gives 0.45. The cap at 1 keeps a style
        // whose smallest exceeds its size from being enlarged.
        var smallest = Math.Min(1, style.Smallest / style.Size);
        var scale = 1f;
        var lines = Break(parts, style, scale, width);
        // Ends when the text fits or the scale has come down to the smallest. Unwrapped text 160
        // wide in a box of 100 steps by 0.625; the cap of 0.99 forces progress when the width
        // already fits but the height does not.
        while (scale > smallest && !Fits(lines, style, width, height))
        {
            // A single line needs one step; wrapped text changes its breaks on the way down.
            var step = style.Wrap ? 0.93f : Math.Min(0.99f, width > 0 ? width / lines.Max(static l => l.Width) : 0.93f);
            scale = Math.Max(smallest, scale * step);
            lines = Break(parts, style, scale, width);
        }

        // Only the smallest scale can still fail here. Shorten changes the lines in place, while
        // Balance returns others.
        if (!Fits(lines, style, width, height))
            Shorten(lines, style, scale, width, height);
        else if (style is { Wrap: true, Across: Align.Middle } && width > 0 && lines.Count > 1)
            lines = Balance(lines, parts, style, scale, width);
        var layout = new TextLayout(style) { Scale = scale };
        layout.Set(lines, width, height);
        return layout;
    }

    /// <summary>How wide the text is on one line.</summary>
    public static float Measure(string text, TextStyle style) =>
        Break([new TextPart(text, null, null)], style with { Wrap = false }, 1, 0).Max(static l => l.Width);

    /// <summary>Draws with the upper left corner of the box at (0, 0).</summary>
    public void Draw(SKCanvas canvas, float alpha, SKColorFilter? tint = null)
    {
        var brush = Brush.Own;
        // The inner call passes alpha 1, so it skips this branch and paints everything, shadow
        // included, at full strength into the layer.
        if (alpha < 1 && _style.Outline + _style.Rim > 0)
        {
            // Letters lie on their outline, so they can only fade with it as a whole.
            brush.Layer.Color = SKColors.White.WithAlpha((byte)(alpha * 255));
            canvas.SaveLayer(brush.Layer);
            Draw(canvas, 1, tint);
            canvas.Restore();
            return;
        }

        brush.Fill.ColorFilter = brush.Outline.ColorFilter = tint;
        var opacity = (byte)(alpha * 255);
        if (_style.Shadow > 0)
        {
            // Strength replaces the shadow colour's own alpha: 0.55 at full opacity gives 140.
            brush.Shadow.Color = _style.ShadowColor.WithAlpha((byte)(_style.Shadow * opacity));
            // The place counts upwards but the canvas downwards, hence the minus when drawing. By
            // default the shadow lies 1.5 below at size 20 and 3 below at size 50.
            var place = _style.ShadowPlace ?? new(0, -Math.Max(1.5f, _style.Size * 0.06f));
            DrawLetters(canvas, place.X, -place.Y, brush.Shadow);
        }

        // The rim is stroked first and wide enough to reach past the outline, which then covers
        // its inner part.
        if (_style.Rim > 0)
            DrawOutline(canvas, _style.Outline + _style.Rim, _style.RimColor, opacity);
        if (_style.Outline > 0)
            DrawOutline(canvas, _style.Outline, _style.OutlineColor, opacity);

        foreach (var (blob, color, isPicture) in _blobs)
        {
            var own = color ?? _style.Color;
            brush.Fill.Color = own.WithAlpha((byte)(own.Alpha * alpha));
            // With a shader, only the alpha of the paint's colour still counts. Parts with a
            // colour of their own keep it instead of the gradient.
            brush.Fill.Shader = color is null && !isPicture ? _gradient : null;
            canvas.DrawText(blob, 0, 0, brush.Fill);
        }

        // The paint outlives this layout, so it must not hold on to a gradient that Dispose frees.
        brush.Fill.Shader = null;
    }

    public void Dispose()
    {
        // Fonts are left alone, as they come from FontCache. With the list cleared, a later Draw
        // paints no letters.
        foreach (var (blob, _, _) in _blobs)
            blob.Dispose();
        _gradient?.Dispose();
        _blobs.Clear();
    }

    /// <summary>Text in one face, size and colour on one line.</summary>
    readonly record struct Run(string Text, SKFont Font, SKColor? Color, float Width, bool IsPicture);

    sealed class Line
    {
        public readonly List<Run> Runs = [];
        public float Width;
        /// <summary>
        /// The largest font size on the line, from which its height follows. It is 0 until a run or
        /// Break sets it.
        /// </summary>
        public float Size;

        public void Add(Run run)
        {
            Runs.Add(run);
            Width += run.Width;
            Size = Math.Max(Size, run.Font.Size);
        }
    }

    /// <summary>
    /// Half a pixel of excess width and a fifth of the style's size in height are let through:
    /// three lines of size 20 at 1.25 take 75 and fit a box of 71. A single line is not checked for
    /// height.
    /// </summary>
    static bool Fits(List<Line> lines, TextStyle style, float width, float height) =>
        (width <= 0 || lines.TrueForAll(l => l.Width <= width + 0.5f))
        && (height <= 0 || lines.Count == 1 || lines.Sum(l => l.Size * style.LineHeight) <= height + style.Size * 0.2f);

    /// <summary>
    /// Returns at least one line, even for empty text, which Max, lines[0] and lines[^1] elsewhere
    /// rely on.
    /// </summary>
    static List<Line> Break(IReadOnlyList<TextPart> parts, TextStyle style, float scale, float width, bool byClause = false)
    {
        var lines = new List<Line> { new() };
        foreach (var part in parts)
        {
            var size = (part.Size ?? style.Size) * scale;
            var first = true;
            foreach (var row in part.Text.Split('\n'))
            {
                // Only a line feed starts a line here; the first row of a part goes on where the
                // part before it stopped. The size gives a blank row its height.
                if (!first)
                    lines.Add(new Line { Size = size });
                first = false;
                if (style.Wrap && width > 0)
                    Wrap(lines, Words(row, byClause), part.Color, style.Font, size, width);
                else
                    AddRuns(lines[^1], row, part.Color, style.Font, size);
            }
        }

        // Lines that received no run still need a height when Set stacks them.
        foreach (var line in lines)
            if (line.Size == 0)
                line.Size = style.Size * scale;
        return lines;
    }

    /// <summary>
    /// Breaks lines that stand in the middle at much the same length, so that no word is left alone on the last, and between
    /// Chinese clauses where that takes no line more.
    /// </summary>
    static List<Line> Balance(List<Line> lines, IReadOnlyList<TextPart> parts, TextStyle style, float scale, float width)
    {
        var clauses = Break(parts, style, scale, width, byClause: true);
        // Clauses are used only if each fits the width whole; otherwise Wrap would break them
        // between characters.
        var byClause = clauses.Count == lines.Count && Longest(byClause: true) <= width;
        if (byClause)
            lines = clauses;
        var even = lines.Sum(static line => line.Width) / lines.Count;
        // Halves the range between the average line width and the box's width, keeping in lines
        // the narrowest break found with the same number of lines. Widths of 290 and 50 in a box
        // of 300 start at 170 to 300; at size 20 the search stops after four steps, when the range
        // is under 10.
        for (var (low, high) = (Math.Max(Longest(byClause), even), width); high - low > style.Size / 2; )
        {
            var middle = (low + high) / 2;
            var narrower = Break(parts, style, scale, middle, byClause);
            if (narrower.Count == lines.Count)
                (lines, high) = (narrower, middle);
            else
                low = middle;
        }

        return lines;

        // Narrower than this, words would be broken too.
        float Longest(bool byClause) =>
            parts
                .SelectMany(part =>
                    part.Text.Split('\n')
                        .SelectMany(row => Words(row, byClause))
                        .Select(word => Widths(word, style.Font, (part.Size ?? style.Size) * scale))
                )
                .Append(0)
                .Max();
    }

    static void Wrap(List<Line> lines, IEnumerable<string> words, SKColor? color, FontRole role, float size, float width)
    {
        foreach (var word in words)
        {
            var wide = Widths(word, role, size);
            // The check for a width above 0 keeps an overlong word from leaving an empty line
            // before it.
            if (lines[^1].Width > 0 && lines[^1].Width + wide > width)
                lines.Add(new Line());
            // Words leaves a blank at the head of the word that follows it, so it is dropped where
            // that word begins a line.
            var text = lines[^1].Width == 0 ? word.TrimStart(' ') : word;
            if (wide <= width)
            {
                AddRuns(lines[^1], text, color, role, size);
                continue;
            }

            // A word longer than a line is broken between characters, never inside one.
            foreach (var character in Characters(text))
            {
                // A line takes at least one character, however narrow the box, so each character
                // finds a place.
                if (lines[^1].Width > 0 && lines[^1].Width + Widths(character, role, size) > width)
                    lines.Add(new Line());
                AddRuns(lines[^1], character, color, role, size);
            }
        }
    }

    /// <summary>Cuts a row where a line may end: after blanks, and around Chinese characters.</summary>
    /// <param name="byClause">Cuts Chinese rows at punctuation only.</param>
    static IEnumerable<string> Words(string row, bool byClause)
    {
        // Rows without wide characters are still cut at blanks.
        byClause &= row.Any(IsWide);
        var from = 0;
        for (var i = 1; i < row.Length; i++)
        {
            // A cut falls before i. "你好，world" gives "你", "好，" and "world", since a closing mark
            // stays with what it closes; by clause it gives "你好，" and "world".
            var mayBreak =
                row[i] == ' ' || (row[i - 1] != ' ' && IsWide(row[i]) && !IsClosing(row[i])) || (IsWide(row[i - 1]) && !IsClosing(row[i]));
            if (!mayBreak || IsCounted(row, i) || char.IsLowSurrogate(row[i]) || (byClause && !EndsClause(row[i - 1])))
                continue;
            yield return row[from..i];
            from = i;
        }

        if (row.Length > 0)
            yield return row[from..];
    }

    /// <summary>A number stays beside what it counts, as in 3 天.</summary>
    static bool IsCounted(string row, int i) =>
        char.IsAsciiDigit(row[i - 1]) && IsWide(row[i] == ' ' && i + 1 < row.Length ? row[i + 1] : row[i]);

    /// <summary>
    /// CJK radicals to ideographs with kana and punctuation between, Hangul syllables,
    /// compatibility ideographs, and full-width forms. It looks at single UTF-16 units, so
    /// characters stored as surrogate pairs do not count as wide.
    /// </summary>
    static bool IsWide(char c) =>
        c is >= '\u2E80' and <= '\u9FFF' or >= '\uAC00' and <= '\uD7A3' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF';

    /// <summary>Marks that Chinese and Latin texts both use, in different widths.</summary>
    static bool IsShared(char c) => c is '‘' or '’' or '“' or '”' or '…' or '·' or '•';

    /// <summary>
    /// Marks that may not begin a line when words are cut.
    /// </summary>
    static bool IsClosing(char c) =>
        c
            is '。'
                or '，'
                or '、'
                or '！'
                or '？'
                or '：'
                or '；'
                or '）'
                or '」'
                or '』'
                or '》'
                or '’'
                or '”'
                or '…'
                or '.'
                or ','
                or '!'
                or '?'
                or ':'
                or ';'
                or ')';

    /// <summary>
    /// The list comma 、 is absent, so a list stays in one clause.
    /// </summary>
    static bool EndsClause(char c) => c is '。' or '，' or '！' or '？' or '：' or '；';

    static IEnumerable<string> Characters(string text)
    {
        var walk = StringInfo.GetTextElementEnumerator(text);
        while (walk.MoveNext())
            yield return walk.GetTextElement();
    }

    /// <summary>
    /// Measures on a line that is thrown away, with the same choice of faces as for real lines.
    /// </summary>
    static float Widths(string text, FontRole role, float size)
    {
        var line = new Line();
        AddRuns(line, text, null, role, size);
        return line.Width;
    }

    /// <summary>
    /// Appends the text to the line as runs, starting a new one wherever the face changes.
    /// </summary>
    static void AddRuns(Line line, string text, SKColor? color, FontRole role, float size)
    {
        text = Fonts.Drawable(text, Fonts.EmojiFace);
        var from = 0;
        SKTypeface? face = null;
        // Words and parts arrive in separate calls, so the script is carried over from the last
        // character already on the line.
        var isChinese = line.Runs is [.., { Text: [.., var last] }] && IsWide(last);
        for (var i = 0; i < text.Length; i += char.IsSurrogatePair(text, i) ? 2 : 1)
        {
            if (!IsShared(text[i]))
                isChinese = IsWide(text[i]);
            var character =
                char.IsHighSurrogate(text[i]) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1])
                    ? char.ConvertToUtf32(text, i)
                    : text[i];
            // A blank stays in the face before it, which saves a run, except after an emoji.
            var own = character == ' ' && face is not null && face != Fonts.EmojiFace ? face : Fonts.For(character, role);
            // A shared mark with no wide text before or after it takes the Latin face: ’ in
            // "don’t" does, “ in "说“好" does not.
            if (own == Fonts.Face(FontRole.Text) && IsShared(text[i]) && !isChinese && !(i + 1 < text.Length && IsWide(text[i + 1])))
                own = Fonts.LatinFace;
            if (own == face)
                continue;
            // Must come before the new face is set, as Flush closes the run with the old one.
            Flush(i);
            face = own;
        }

        Flush(text.Length);

        void Flush(int end)
        {
            if (face is null || end == from)
                return;
            var run = text[from..end];
            from = end;
            var isPicture = face == Fonts.EmojiFace;
            // The variation selector and the joiner go before measuring, so they take no width;
            // the parts of a joined emoji become separate characters.
            if (isPicture)
                run = run.Replace("\uFE0F", "").Replace("\u200D", "");
            if (face == Fonts.LatinFace)
                run = run.Replace(Ellipsis, "...");
            var font = FontCache.Get(face, isPicture ? size * 0.92f : size);
            line.Add(new Run(run, font, color, font.MeasureText(run), isPicture));
        }
    }

    static void Shorten(List<Line> lines, TextStyle style, float scale, float width, float height)
    {
        // Each round drops the last line and puts an ellipsis on the one before. Earlier ellipses
        // vanish with their lines, so one remains, and the first line is never removed.
        while (height > 0 && lines.Count > 1 && lines.Sum(l => l.Size * style.LineHeight) > height + style.Size * 0.2f)
        {
            lines.RemoveAt(lines.Count - 1);
            Cut(lines[^1], 0);
        }

        if (width <= 0)
            return;
        // Comes after the height, because the ellipsis added there may have made a line too wide.
        foreach (var line in lines)
            if (line.Width > width + 0.5f)
                Cut(line, width);

        // Room 0 appends the mark without removing anything. Otherwise text elements are taken
        // from the end until the mark fits too; a mark already there goes first, so it is not
        // doubled.
        void Cut(Line line, float room)
        {
            var last = line.Runs.Count > 0 ? line.Runs[^1].Color : null;
            var mark = new Line();
            AddRuns(mark, Ellipsis, last, style.Font, style.Size * scale);
            while (line.Runs.Count > 0 && room > 0 && line.Width + mark.Width > room)
            {
                var run = line.Runs[^1];
                line.Runs.RemoveAt(line.Runs.Count - 1);
                line.Width -= run.Width;
                var characters = Characters(run.Text).SkipLast(1).ToArray();
                // The run is used up; the loop goes on with the one before it.
                if (characters.Length == 0)
                    continue;
                var shorter = string.Concat(characters);
                line.Add(run with { Text = shorter, Width = run.Font.MeasureText(shorter) });
            }

            foreach (var run in mark.Runs)
                line.Add(run);
        }
    }

    void Set(List<Line> lines, float width, float height)
    {
        Size = new Vector2(lines.Max(static l => l.Width), lines.Sum(l => l.Size * _style.LineHeight));
        Lines = lines.Count;
        // In a box 100 high, text 50 high in the middle starts at 25. With height 0 the room is
        // -50 and it starts at -25, around the point.
        var top = Place(_style.Down, Math.Max(height, 0) - Size.Y);
        var first = lines[0].Size;
        foreach (var line in lines)
        {
            var x = Place(_style.Across, Math.Max(width, 0) - line.Width);
            var baseline = top + line.Size * (_style.LineHeight / 2 + 0.36f);
            foreach (var run in line.Runs)
            {
                if (SKTextBlob.Create(run.Text, run.Font, new SKPoint(x, baseline)) is { } blob)
                    _blobs.Add((blob, run.Color, run.IsPicture));
                // Advances even when no blob came back, so what follows keeps its place.
                x += run.Width;
            }

            top += line.Size * _style.LineHeight;
        }

        if (_style.LowerColor is not { } lower)
            return;
        // One gradient spans a whole rectangle here. Colours across always take this way, so with
        // a range of Line they run over the full text, not each line by itself.
        if (_style.ColorsAcross || _style.ColorRange != ColorRange.Line)
        {
            var (box, text) = (SKRect.Create(width, height), SKRect.Create(Size.X, Size.Y));
            text.Offset(Place(_style.Across, Math.Max(width, 0) - Size.X), Place(_style.Down, Math.Max(height, 0) - Size.Y));
            // A box with both sides 0 has no extent to colour, so the text's own rectangle stands
            // in.
            var area = _style.ColorRange == ColorRange.Box && !box.IsEmpty ? box : text;
            var end = _style.ColorsAcross ? new SKPoint(area.Right, area.Top) : new SKPoint(area.Left, area.Bottom);
            _gradient = SKShader.CreateLinearGradient(area.Location, end, [_style.Color, lower], SKShaderTileMode.Clamp);
            return;
        }

        // For size 20 and line height 1.25 the colour starts 4.7 below the text's top and ends 15
        // further down, on the first baseline.
        var start = Place(_style.Down, Math.Max(height, 0) - Size.Y) + first * (_style.LineHeight / 2 - 0.39f);
        var foot = start + first * 0.75f;
        // For several lines the gradient repeats once per line height, reaching the lower colour
        // at 0.75 / 1.25 = 0.6 and holding it to the next line. The period comes from the first
        // line's size.
        _gradient =
            Lines == 1
                ? SKShader.CreateLinearGradient(new SKPoint(0, start), new SKPoint(0, foot), [_style.Color, lower], SKShaderTileMode.Clamp)
                : SKShader.CreateLinearGradient(
                    new SKPoint(0, start),
                    new SKPoint(0, start + first * _style.LineHeight),
                    [_style.Color, lower, lower],
                    [0, 0.75f / _style.LineHeight, 1],
                    SKShaderTileMode.Repeat
                );
    }

    void DrawOutline(SKCanvas canvas, float width, SKColor color, byte opacity)
    {
        // A stroke is centred on the letter's edge and half of it lies inside, hence the doubling:
        // an outline of 3 needs a stroke of 6. It shrinks with the text.
        var pen = Brush.Own.Outline;
        (pen.Color, pen.StrokeWidth) = (color.WithAlpha((byte)(color.Alpha * opacity / 255)), width * 2 * Scale);
        DrawLetters(canvas, 0, 0, pen);
    }

    void DrawLetters(SKCanvas canvas, float x, float y, SKPaint paint)
    {
        foreach (var (blob, _, isPicture) in _blobs)
            if (!isPicture)
                canvas.DrawText(blob, x, y, paint);
    }

    /// <summary>
    /// Room may be negative, which moves the text left or up from the point.
    /// </summary>
    static float Place(Align align, float room) =>
        align switch
        {
            Align.Start => 0,
            Align.End => room,
            _ => room / 2,
        };

    /// <summary>What a thread draws with: pictures with texts on them are painted beside the game.</summary>
    sealed class Brush
    {
        /// <summary>
        /// Filled on a thread's first use, because an initializer on a thread-static field runs on
        /// one thread only.
        /// </summary>
        [ThreadStatic]
        static Brush? _own;

        public readonly SKPaint Layer = new();
        public readonly SKPaint Fill = new() { IsAntialias = true };
        public readonly SKPaint Outline = new()
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeJoin = SKStrokeJoin.Round,
        };
        public readonly SKPaint Shadow = new() { IsAntialias = true };

        public static Brush Own => _own ??= new Brush();
    }
}
