/*
 * Gives the Kevrano title its look: the palette, the frame around the reels and the reel colours,
 * while symbols, backdrop and sounds go to the base class through its constructor. Frame hands
 * Painting.Frame a callback that paints fringe, panel, beads and corner calabashes in that order,
 * each over what came before.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Gourds, beads and raffia.</summary>
public sealed class KevranoTheme()
    : PaintedTheme("Kevrano", KevranoSymbols.Ink, KevranoSymbols.Paint, KevranoSavanna.Picture, KevranoSounds.Make)
{
    static readonly SKColor[] Beads =
    [
        Palette.Of(0x1FB0A0),
        Palette.Of(0xFFF0D0),
        Palette.Of(0xE83A2A),
        Palette.Of(0xFFC03A),
        Palette.Of(0x3A5AC8),
    ];

    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xF68E26),
            Sky = Palette.Of(0x7A2A10),
            Rays = Palette.Of(0xFFE08A),
            Bar = Palette.Of(0x7A3014),
            DeepBar = Palette.Of(0x361006),
            Panel = Palette.Of(0x9A4420),
            DeepPanel = Palette.Of(0x4A1A0A),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Kevrano", isFreeGame, size, (canvas, area) =>
        {
            // The fixed seed gives the same fringe at each painting. The strands are drawn first
            // because they start 16 above the bottom edge, and the panel, which ends 9 above it,
            // then covers their upper 7.
            var chance = new Random(2);
            for (var x = area.Left + 8; x < area.Right - 6; x += 5)
                canvas.Stroke(
                    FormattableString.Invariant($"M{x} {area.Bottom - 16} q{chance.Next(-3, 4)} 10 {chance.Next(-4, 5)} 19"),
                    Palette.Of(chance.Next(2) == 0 ? 0xF0C878u : 0xC88A3Au),
                    3
                );
            canvas.FillDown(
                SKRect.Create(area.Left, area.Top, area.Width, area.Height - 9),
                15,
                Palette.Of(0x8A4418),
                Palette.Of(0x4A1C0A)
            );
            for (var row = 0; row < 3; row++)
            {
                using var path = new SKPathBuilder();
                var line = area;
                line.Bottom -= 9;
                line.Inflate(-4.5f - row * 8, -4.5f - row * 8);
                path.AddRoundRect(new SKRoundRect(line, 12 - row * 3));
                using var beads = path.Detach();
                // Colours run in groups of four: in row 0 beads 0 to 3 share the first, and bead
                // 20 starts the list anew. Row 1 adds place / 4, which makes its groups drift:
                // bead 8 gets (8 + 2 + 2) / 4 = 3.
                foreach (var (place, bead) in beads.Along(8.2f).Index())
                    canvas.Ball(bead.X, bead.Y, 4.4f, Beads[(place + row * 2 + (row == 1 ? place / 4 : 0)) / 4 % Beads.Length]);
            }

            foreach (var x in (float[])[area.Left + 13, area.Right - 13])
            foreach (var y in (float[])[area.Top + 13, area.Bottom - 22])
                canvas.Thing(x, y, 0.36f, x < area.MidX ? -24 : 24, KevranoSymbols.Ink, KevranoSymbols.Calabash);
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xFF9A3A), Palette.Of(0xFFE49A), Palette.Of(0xFFE49A), Palette.Of(0xF0702A)]
            : [Palette.Of(0xF0C890), Palette.Of(0xFFF8E8), Palette.Of(0xFFF8E8), Palette.Of(0xE8B070)];
}
