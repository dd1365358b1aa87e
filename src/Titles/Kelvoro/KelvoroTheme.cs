/*
 * Gives one slot title its look: the symbol painter, the bay picture and the sounds go to
 * PaintedTheme through its constructor, and the overrides add the colours and the frame around the
 * reels. The frame is painted in layers, first the beams and then the ropes, so the order of the
 * calls decides what lies on top. Its painter is static and keeps nothing between calls; where
 * things go follows from the area it is given.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A summer night over a bay: green dark, and whatever bursts above it.</summary>
public sealed class KelvoroTheme()
    : PaintedTheme("Kelvoro", KelvoroSymbols.Ink, KelvoroSymbols.Paint, KelvoroBay.Picture, KelvoroSounds.Make)
{
    static readonly SKColor[] Tar = [Palette.Of(0x7A5638), Palette.Of(0x3E2818), Palette.Of(0x1A0E08)];

    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x0E5A42),
            Sky = Palette.Of(0x04180F),
            Rays = Palette.Of(0xFFB070),
            Bar = Palette.Of(0x0A3C2C),
            DeepBar = Palette.Of(0x020E09),
            Panel = Palette.Of(0x14543E),
            DeepPanel = Palette.Of(0x041A12),
        };

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x2A2260), Palette.Of(0x4A3E90), Palette.Of(0x4A3E90), Palette.Of(0x1A1444)]
            : [Palette.Of(0x0E3A46), Palette.Of(0x1E5E68), Palette.Of(0x1E5E68), Palette.Of(0x08262E)];

    /// <summary>Tarred beams, lashed with rope.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Kelvoro", isFreeGame, size, static (canvas, area) =>
        {
            // The uprights go first, so that the cross beams cover their ends.
            canvas.FillDown(SKRect.Create(area.Left, area.Top, 31, area.Height), 7, Tar);
            canvas.FillDown(SKRect.Create(area.Right - 31, area.Top, 31, area.Height), 7, Tar);
            foreach (var y in (float[])[area.Top, area.Bottom - 31])
            {
                canvas.FillDown(SKRect.Create(area.Left - 4, y, area.Width + 8, 31), 7, Tar);
                // Each line of grain is 190 long and starts 200 after the last, which leaves gaps
                // of 10. They begin 7, 12, 17 and 22 below the beam's edge, and so stay on its 31.
                for (var i = 0; i < 4; i++)
                    canvas.Stroke(
                        FormattableString.Invariant($"M{area.Left + 30 + i * 200} {y + 7 + i * 5} q90 {(i % 2 == 0 ? 5 : -5)} 190 0"),
                        Palette.Of(0x120804).WithAlpha(150),
                        1.6f
                    );
            }

            foreach (var corner in area.Corners(15))
                Lashing(canvas, corner.X, corner.Y, 2);
            // Only the quarter points, since the corners already have their crossed ropes.
            for (var i = 1; i < 4; i++)
                foreach (var y in (float[])[area.Top + 15, area.Bottom - 15])
                    Lashing(canvas, area.Left + area.Width * i / 4, y, 1);
        });

    /// <summary>Turns of rope around a beam, or around two that cross.</summary>
    static void Lashing(SKCanvas canvas, float x, float y, int ways)
    {
        for (var way = 0; way < ways; way++)
        {
            canvas.Save();
            canvas.Translate(x, y);
            // One way stays upright, across a level beam; two ways turn to -45 and 45 degrees and
            // make a cross.
            canvas.RotateDegrees(ways == 1 ? 0 : way * 90 - 45);
            for (var i = -2; i <= 2; i++)
            {
                canvas.Stroke($"M{i * 6.5f:0.#} -19 L{i * 6.5f:0.#} 19", Palette.Of(0x4A3418), 7);
                canvas.Stroke($"M{i * 6.5f:0.#} -18 L{i * 6.5f:0.#} 18", Palette.Of(0xD8B070), 4.6f);
                for (var turn = -16; turn < 16; turn += 6)
                    canvas.Stroke($"M{i * 6.5f - 2:0.#} {turn + 4} l4 -4", Palette.Of(0x8A6430), 1.3f);
            }

            canvas.Restore();
        }
    }
}
