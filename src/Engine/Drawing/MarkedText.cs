/*
 * Takes a text with marks in angle brackets apart into stretches that each carry a colour and a
 * size. Parts walks the text once, and its local Cut and Apply share the two stacks of open marks.
 * Plain joins the stretches again without their looks. IsMark and Apply use the same readers,
 * TryColor and TrySize, so a colour or size mark that is taken out can also be applied.
 */
using System.Globalization;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>A stretch of text with one look; no colour or size means the style's own.</summary>
readonly record struct TextPart(string Text, SKColor? Color, float? Size);

/// <summary>Reads colour and size marks out of a text. What is no known mark stays as it is written.</summary>
public static class MarkedText
{
    /// <summary>The text without its marks, those included that others hide.</summary>
    public static string Plain(string text)
    {
        // Taking out one mark can form another, so this goes on until a pass takes nothing away:
        // "<<b>b>" becomes "<b>", and that becomes empty.
        while (text.Contains('<'))
        {
            var plain = string.Concat(Parts(text).Select(static p => p.Text));
            if (plain.Length == text.Length)
                break;
            text = plain;
        }

        return text;
    }

    /// <summary>Colours as #RGB, #RRGGBB or #RRGGBBAA, or one of the usual names.</summary>
    public static bool TryColor(string text, out SKColor color)
    {
        color = default;
        if (!text.StartsWith('#'))
            return Named.TryGetValue(text, out color);
        var digits = text.AsSpan(1);
        // Each digit counts twice, so #F80 is read as FF8800.
        if (digits.Length == 3)
            digits = $"{digits[0]}{digits[0]}{digits[1]}{digits[1]}{digits[2]}{digits[2]}";
        if (
            digits.Length is not (6 or 8)
            || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)
        )
            return false;
        // Six digits get full opacity added below them, so that red is in the top byte for both
        // lengths: FF8800 becomes FF8800FF.
        if (digits.Length == 6)
            value = (value << 8) | 0xFF;
        color = new SKColor((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }

    internal static List<TextPart> Parts(string text)
    {
        var parts = new List<TextPart>();
        var colors = new Stack<SKColor>();
        var sizes = new Stack<float>();
        var from = 0;
        for (var at = text.IndexOf('<'); at >= 0; at = text.IndexOf('<', at + 1))
        {
            var end = text.IndexOf('>', at);
            if (end < 0)
                break;
            var mark = text[(at + 1)..end];
            // Only this one bracket is passed over and stays as text; the search goes on right
            // behind it and can still find a mark there.
            if (!IsMark(mark))
                continue;
            // The text before the mark is cut off first, because it still has the look from before
            // the mark.
            Cut(from, at);
            Apply(mark);
            from = end + 1;
        }

        Cut(from, text.Length);
        return parts;

        void Cut(int start, int end)
        {
            // The innermost open mark counts, and closing it brings back the one around it.
            if (end > start)
                parts.Add(new TextPart(text[start..end], colors.TryPeek(out var c) ? c : null, sizes.TryPeek(out var s) ? s : null));
        }

        void Apply(string mark)
        {
            // A closing mark that nothing opened leaves the empty stack as it is. The marks for b
            // and i match no branch: they vanish from the text and change nothing.
            if (mark == "/color")
                colors.TryPop(out _);
            else if (mark == "/size")
                sizes.TryPop(out _);
            else if (mark.StartsWith("color=") && TryColor(mark[6..].Trim('"'), out var color))
                colors.Push(color);
            else if (mark.StartsWith("size=") && TrySize(mark, out var size))
                sizes.Push(size);
        }
    }

    static bool IsMark(string mark) =>
        mark is "/color" or "/size" or "b" or "/b" or "i" or "/i"
        || (mark.StartsWith("color=") && TryColor(mark[6..].Trim('"'), out _))
        || (mark.StartsWith("size=") && TrySize(mark, out _));

    /// <summary>
    /// Reads what follows "size=". Both limits are left out, so size=0 and size=500 stay in the
    /// text as written.
    /// </summary>
    static bool TrySize(string mark, out float size) =>
        float.TryParse(mark.AsSpan(5), NumberStyles.Float, CultureInfo.InvariantCulture, out size) && size is > 0 and < 500;

    static readonly Dictionary<string, SKColor> Named = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = SKColors.White,
        ["black"] = SKColors.Black,
        ["red"] = SKColors.Red,
        ["green"] = SKColors.Green,
        ["blue"] = SKColors.Blue,
        ["yellow"] = SKColors.Yellow,
        ["orange"] = SKColors.Orange,
        ["purple"] = SKColors.Purple,
        ["grey"] = SKColors.Gray,
        ["cyan"] = SKColors.Cyan,
        ["magenta"] = SKColors.Magenta,
        ["lime"] = SKColors.Lime,
    };
}
