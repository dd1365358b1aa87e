/*
 * Supplies the colours and painters of the gym to the painted theme it extends, through the base
 * constructor and the overrides. Gloves is read by position: a glove's number is its index, its
 * symbol's digit from 1 on and, less 1, the choice that is sent, so the order must stay.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A boxing gym in a cellar: brick, ropes and one lamp over the ring.</summary>
public sealed class KELNOVARTheme()
    : PaintedTheme("KELNOVAR", KELNOVARSymbols.Ink, KELNOVARSymbols.Paint, KELNOVARGym.Picture, KELNOVARSounds.Make)
{
    /// <summary>The gloves by their number; the first are those that everybody begins with.</summary>
    public static readonly SKColor[] Gloves =
    [
        Palette.Of(0x3A3846),
        Palette.Of(0xE8303A),
        Palette.Of(0x2E8AF4),
        Palette.Of(0x2CB45A),
        Palette.Of(0xF4B01E),
        Palette.Of(0xA648E4),
    ];

    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x9A4430),
            Sky = Palette.Of(0x2C1512),
            Rays = Palette.Of(0xFFD8A0),
            Bar = Palette.Of(0x4A2018),
            DeepBar = Palette.Of(0x1C0C0A),
            Panel = Palette.Of(0x7A3626),
            DeepPanel = Palette.Of(0x2C1512),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("KELNOVAR", isFreeGame, size, KELNOVARGym.Ropes);

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xC8D8E8), Palette.Of(0xF4F8FC), Palette.Of(0xE4ECF4), Palette.Of(0x98A8BC)]
            : [Palette.Of(0xD8C4A4), Palette.Of(0xF6ECD8), Palette.Of(0xEADCC0), Palette.Of(0xB49A74)];

    /// <summary>
    /// Built anew at each read, unlike Palette, which is made once with the theme.
    /// </summary>
    public override Sprite[] PayTablePictures => [new MultiLanguageInfo().Infotext];
}
