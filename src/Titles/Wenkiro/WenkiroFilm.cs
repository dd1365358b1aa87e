/*
 * Lays out and draws a ring of 22 film frames round a table. PlaceOf turns a frame's number into
 * its position, Frame draws a single one, dark or lit, and Loop draws the strip beneath them. The
 * sizes belong together: the steps in PlaceOf, the 108 by 84 of a frame and the insets in Loop
 * must be changed as one, or the frames run over the holes.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A film that runs in a ring round the table. Where the light falls, its frame becomes a picture.</summary>
static class WenkiroFilm
{
    /// <summary>Frames above and below, and between these on each side.</summary>
    const int Across = 8,
        Down = 3;

    const float StepX = 124,
        StepY = 112;

    /// <summary>
    /// Counts clockwise from the upper left. Frame 0 lies at -434, 224, frame 7 at 434, 224, frame
    /// 8 one step below it, frame 11 in the lower right corner, 18 in the lower left and 21 just
    /// below the start. The corners belong to the long rows. Valid numbers are 0 to 21.
    /// </summary>
    public static Vector2 PlaceOf(int frame)
    {
        float right = (Across - 1) / 2f * StepX,
            top = (Down + 1) / 2f * StepY;
        return frame switch
        {
            < Across => new(frame * StepX - right, top),
            < Across + Down => new(right, top - (frame - Across + 1) * StepY),
            < 2 * Across + Down => new(right - (frame - Across - Down) * StepX, -top),
            _ => new(-right, (frame - 2 * Across - Down + 1) * StepY - top),
        };
    }

    public static Sprite Frame(char letter, int pays, bool isLit, SlotTheme theme) =>
        Look.Get($"Wenkiro frame {letter} {isLit}", () => new Sprite(108, 84, canvas =>
            {
                var area = SKRect.Create(108, 84);
                if (isLit)
                    canvas.Glow(area, 8, Palette.Of(0xFFE0B0), 9);
                canvas.FillDown(area, 6, isLit ? [SKColors.White, Palette.Of(0xFFE8C8)] : [Palette.Of(0x7A2A26), Palette.Of(0x3A0C10)]);
                canvas.Save();
                canvas.ClipRect(area);
                // A digit with a price is shown as the price alone; otherwise the symbol is drawn,
                // with a small price in its corner if there is one. Without a price the symbol
                // sits in the middle, at (108 - 84) / 2 = 12; with one it moves left to 2.
                if (pays > 0 && char.IsDigit(letter))
                    canvas.LargeText(
                        $"×{pays}",
                        54,
                        58,
                        44,
                        WenkiroSymbols.Ink,
                        isLit ? [Palette.Of(0xFF7A5A), Palette.Of(0xC01A1E)] : [Palette.Of(0xFFB09A), Palette.Of(0xD05A4A)]
                    );
                else
                {
                    canvas.Cover(theme.Symbol(letter), SKRect.Create(pays > 0 ? 2 : 12, 0, 84, 84));
                    if (pays > 0)
                        canvas.LargeText($"×{pays}", 84, 78, 25, WenkiroSymbols.Ink, SKColors.White, Palette.Of(0xFFD8A8));
                    if (!isLit)
                        canvas.Fill(area, 0, Palette.Of(0x5A0A10).WithAlpha(95));
                }

                // Lifts the clip first, so that the outline is drawn whole and over the picture's
                // edge.
                canvas.Restore();
                canvas.Line(area, 6, WenkiroSymbols.Ink, 3);
            }) { Margin = 14 });

    /// <summary>The strip itself, with its two rows of holes.</summary>
    public static Sprite Loop => Look.Get("Wenkiro loop", static () => new Sprite(1080, 560, static canvas =>
            {
                var area = SKRect.Create(38, 4, 1004, 552);
                canvas.Glow(area, 40, SKColors.Black.WithAlpha(190), 14);
                canvas.FillDown(area, 40, Palette.Of(0x2E1216), Palette.Of(0x12060A));
                canvas.Line(area, 40, Palette.Of(0xFF7A68).WithAlpha(120), 3);
                // The two rows enclose the frames: measured from the middle, the holes run 494 and
                // 373 to the side, while the side frames reach from 380 to 488.
                foreach (var (across, down, round) in (ReadOnlySpan<(float, float, float)>)[(8, 7, 34), (129, 101, 12)])
                {
                    using var outline = new SKPathBuilder();
                    outline.AddRoundRect(new SKRoundRect(SKRect.Inflate(area, -across, -down), round));
                    using var path = outline.Detach();
                    foreach (var place in path.Along(17))
                        canvas.Fill(SKRect.Create(place.X - 4, place.Y - 4, 8, 8), 2.5f, Palette.Of(0xE8B8AC));
                }

                var table = SKRect.Inflate(area, -138, -110);
                canvas.FillDown(table, 10, Palette.Of(0x7A1A1E), Palette.Of(0x2A060A));
                canvas.LineGlow(table, 10, WenkiroSymbols.Red.WithAlpha(150), 5, 3);
            }) { Margin = 30 });
}
