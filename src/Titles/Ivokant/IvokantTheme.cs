/*
 * Gives the Ivokant game its look: the constructor hands the base theme the soot colour, the
 * symbol painter, the roof picture and the sounds, and the overrides add palette, window frame and
 * reel colours. Frame and ReelColors take isFreeGame and choose other colours for free games.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Rooftops at dawn: brick, soot and a warm sky.</summary>
public sealed class IvokantTheme()
    : PaintedTheme("Ivokant", IvokantSymbols.Soot, IvokantSymbols.Paint, IvokantRoofs.Picture, IvokantSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xD88A78),
            Sky = Palette.Of(0x3A3548),
            Rays = Palette.Of(0xFFD69A),
            Bar = Palette.Of(0x4A4458),
            DeepBar = Palette.Of(0x211D2C),
            Panel = Palette.Of(0x5E5872),
            DeepPanel = Palette.Of(0x2A2536),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Ivokant", isFreeGame, size, (canvas, area) =>
        {
            // The clip rounds the corners of the bricks. It has to be lifted again before the
            // outline, which reaches 0.5 beyond the area: its middle lies 1 inside and it is 3
            // wide.
            canvas.Save();
            using var round = new SKRoundRect(area, 12);
            canvas.ClipRoundRect(round, antialias: true);
            IvokantRoofs.Bricks(canvas, area, isFreeGame ? Palette.Of(0xE08A54) : Palette.Of(0xB4685C));
            canvas.FillDown(
                SKRect.Create(area.Left, area.Top, area.Width, 9),
                3,
                Palette.Of(0xFFE0B8).WithAlpha(170),
                Palette.Of(0xFFE0B8).WithAlpha(0)
            );
            canvas.Restore();
            canvas.Line(SKRect.Inflate(area, -1, -1), 12, Palette.Of(0x1E1822), 3);
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xFFE2A0), Palette.Of(0xFFF8E0), Palette.Of(0xFFF8E0), Palette.Of(0xF8C880)]
            : [Palette.Of(0xE6C8C4), Palette.Of(0xFCF0E8), Palette.Of(0xFCF0E8), Palette.Of(0xF4C8A8)];
}
