using System.Collections.Concurrent;
using SkiaSharp;

namespace Zelk.Engine;

public enum FontRole
{
    /// <summary>For reading: every language of the game.</summary>
    Text,

    /// <summary>For show: round capital letters and figures; other characters come from <see cref="Text"/>.</summary>
    Display,
}

/// <summary>The system's fonts by their use, each opened when first needed.</summary>
public static class Fonts
{
    static readonly string[] TraditionalText = ["Noto Sans CJK TC", "PingFang TC", "Microsoft JhengHei", "Noto Sans TC"];
    static readonly string[] SimplifiedText = ["Noto Sans CJK SC", "PingFang SC", "Microsoft YaHei", "Noto Sans SC"];
    static readonly string[] LatinFamilies = ["Noto Sans CJK KR", "Segoe UI", "Helvetica Neue", "Noto Sans", "DejaVu Sans"];
    static readonly string[] PictureFamilies = ["Segoe UI Emoji", "Apple Color Emoji", "Noto Color Emoji"];
    static readonly string[] DisplayFamilies = ["League Spartan", "Futura", "Century Gothic", .. LatinFamilies];

    /// <summary>Pictures that came in 2020 or later, each with an elder one that takes as many characters.</summary>
    static readonly (string Picture, string Elder)[] Elders =
    [
        ("🪙", "💰"),
        ("🪩", "💿"),
        ("🪲", "🐞"),
        ("🪞", "👸"),
        ("🪶", "🐦"),
        ("🪴", "🌱"),
        ("🪝", "🐟"),
        ("🪆", "🎎"),
        ("🫒", "🍋"),
        ("🫶", "💕"),
    ];

    static readonly ConcurrentDictionary<(FontRole Role, bool Simplified), SKTypeface> Faces = new();
    static readonly ConcurrentDictionary<int, SKTypeface> Stray = new();
    static readonly Lazy<SKTypeface> Latin = new(static () => Open(LatinFamilies, "Latin"));
    static readonly Lazy<SKTypeface> Emoji = new(static () =>
        Find(PictureFamilies, SKFontStyle.Normal) ?? SKFontManager.Default.MatchCharacter(0x1F409) ?? SKTypeface.Default
    );

    /// <summary>Chinese characters that look different in China and Taiwan take the simplified form.</summary>
    public static bool Simplified
    {
        get;
        set => field = World.IsRehearsed ? field : value;
    }

    public static SKTypeface Face(FontRole role) =>
        Faces.GetOrAdd((role, Simplified), static key =>
            key.Role == FontRole.Display
                ? Open(DisplayFamilies, "display")
                : Open(key.Simplified ? SimplifiedText : TraditionalText, "text")
        );

    public static SKTypeface EmojiFace => Emoji.Value;

    /// <summary>For the marks that Chinese and Latin texts share: Chinese faces give them the width of a whole character.</summary>
    public static SKTypeface LatinFace => Latin.Value;

    /// <summary>The face that has the character: the role's own, the one for text, the emoji one, or any of the system's.</summary>
    public static SKTypeface For(int character, FontRole role)
    {
        if (IsPicture(character) && Has(EmojiFace, character))
            return EmojiFace;
        // What stands in for the round face may have Chinese characters, too, as another country writes them.
        if (role == FontRole.Display && character < 0x2E80 && Has(Face(role), character))
            return Face(role);
        if (Has(Face(FontRole.Text), character))
            return Face(FontRole.Text);
        return Stray.GetOrAdd(character, static c => SKFontManager.Default.MatchCharacter(c) ?? SKTypeface.Default);
    }

    /// <summary>The text with elder pictures for those that the face lacks: older systems show nothing there.</summary>
    public static string Drawable(string text, SKTypeface pictures)
    {
        // All of them begin so.
        if (!text.Contains('\uD83E'))
            return text;
        foreach (var (picture, elder) in Elders)
            if (text.Contains(picture) && !Has(pictures, char.ConvertToUtf32(picture, 0)))
                text = text.Replace(picture, elder);
        return text;
    }

    static bool Has(SKTypeface face, int character) => FontCache.Get(face, 20).ContainsGlyph(character);

    static bool IsPicture(int character) =>
        character is >= 0x1F000 and <= 0x1FAFF or >= 0x2600 and <= 0x27BF or 0x2B50 or 0x2B55 or 0x200D or 0xFE0F;

    static SKTypeface Open(string[] families, string use)
    {
        if (Find(families, SKFontStyle.Bold) is { } face)
            return face;
        if (World.IsRunning)
            World.Current.Log.Warning($"No {use} font of {string.Join(", ", families)} is installed; the system's own stands in");
        return SKFontManager.Default.MatchCharacter(use == "text" ? '中' : 'A') ?? SKTypeface.Default;
    }

    static SKTypeface? Find(string[] families, SKFontStyle style)
    {
        foreach (var family in families)
            if (
                SKFontManager.Default.MatchFamily(family, style) is { } face
                && face.FamilyName.Contains(family, StringComparison.OrdinalIgnoreCase)
            )
                return face;
        return null;
    }
}
