/*
 * Supplies the colours, sounds and pictures by which the title is dressed, mostly by passing each
 * request on to the classes that draw or compose. The flag for free games picks the warm variant
 * of frame and reels. GoldenReel stands apart from the overrides because Lumo38Title.BuildView
 * asks for it by name, next to Reel(true), which also serves the fever.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A fruit bar in neon, on a night of rain.</summary>
public sealed class Lumo38Theme : SlotTheme
{
    /// <summary>
    /// Sky and Rays repeat the values of Night and Cyan in Lumo38Symbols, so a change there does
    /// not reach these.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x8A0A78),
            Sky = Palette.Of(0x1A0018),
            Rays = Palette.Of(0x3CFFEE),
            Bar = Palette.Of(0x3A0838),
            DeepBar = Palette.Of(0x120010),
            Panel = Palette.Of(0x500046),
            DeepPanel = Palette.Of(0x14000F),
        };

    protected override SlotSounds MakeSounds() => Lumo38Sounds.Make();

    public override Sprite Backdrop(bool isFreeGame) => Lumo38Bar.Picture(isFreeGame);

    /// <summary>Three tubes, held by clips on black metal.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Lumo38", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 16, Palette.Of(0x2E2030), Palette.Of(0x0E0610), Palette.Of(0x241826));
            SKColor[] colors = isFreeGame
                ? [Lumo38Symbols.Yellow, Lumo38Symbols.Orange, Lumo38Symbols.Red]
                : [Lumo38Symbols.Pink, Lumo38Symbols.Violet, Lumo38Symbols.Cyan];
            foreach (var (ring, color) in colors.Index())
            {
                // Each ring lies 6.5 further in, at 5, 11.5 and 18, and its radius shrinks from 15
                // to 13 to 11 so the corners stay nested.
                using var tube = new SKPathBuilder();
                tube.AddRoundRect(new SKRoundRect(SKRect.Inflate(area, -5 - ring * 6.5f, -5 - ring * 6.5f), 15 - ring * 2));
                using var path = tube.Detach();
                canvas.Neon(path, color, 2.6f);
            }
        });

    public override Sprite Reel(bool isFreeGame) =>
        isFreeGame
            ? Painting.Reel("Lumo38", true, Palette.Of(0x3A0A06), Palette.Of(0x5E160A), Palette.Of(0x5E160A), Palette.Of(0x2E0604))
            : Painting.Reel("Lumo38", false, Palette.Of(0x1C0424), Palette.Of(0x34103E), Palette.Of(0x34103E), Palette.Of(0x16021C));

    /// <summary>While a jackpot is shown.</summary>
    public static Sprite GoldenReel =>
        Painting.Reel("Lumo38 gold", false, Palette.Of(0x4A3204), Palette.Of(0x8A640E), Palette.Of(0x8A640E), Palette.Of(0x3A2602));

    public override Sprite Symbol(char letter) => Lumo38Symbols.Symbol(letter);
}
