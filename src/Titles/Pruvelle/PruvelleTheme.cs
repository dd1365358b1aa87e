/*
 * Gives the Pruvelle game its look by handing its symbol painter, backdrop and sounds to
 * PaintedTheme, and draws the jar pictures that PruvelleTitle uses as the faces of its small reel.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Plum, cream and copper in a golden evening.</summary>
public sealed class PruvelleTheme()
    : PaintedTheme("Pruvelle", PruvelleSymbols.Ink, PruvelleSymbols.Paint, PruvelleKitchen.Picture, PruvelleSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x9A3A8A),
            Sky = Palette.Of(0x2C0C2C),
            Rays = Palette.Of(0xF8C03E),
            Bar = Palette.Of(0x5A1E52),
            DeepBar = Palette.Of(0x240A24),
            Panel = Palette.Of(0x74246A),
            DeepPanel = Palette.Of(0x2C0C2C),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Pruvelle", isFreeGame, size, PruvelleKitchen.Frame);

    /// <summary>
    /// The two middle colours are equal, so the strip stays flat and bright in its centre and
    /// darkens towards both ends. Free games get the more golden set.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xFFE0A0), Palette.Of(0xFFF8E0), Palette.Of(0xFFF8E0), Palette.Of(0xF8C880)]
            : [Palette.Of(0xF0D0C0), Palette.Of(0xFFF8EC), Palette.Of(0xFFF8EC), Palette.Of(0xECC8B8)];

    /// <summary>What the sixth reel shows.</summary>
    public static Sprite Jar(int level) =>
        Look.Get($"Pruvelle jar {level}", () =>
            new Sprite(120, 140, canvas => canvas.Thing(60, 68, 0.98f, 0, PruvelleSymbols.Ink, c => PruvelleSymbols.Jar(c, level)))
        );
}
