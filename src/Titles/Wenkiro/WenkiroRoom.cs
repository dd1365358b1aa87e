/*
 * Paints the darkroom background, lit or dark, and a bare dark one without furniture. The public
 * sprites lead to the same Paint, which works from back to front: tiles, table, furniture,
 * lamplight and at last the shaded edges. One Lamp is passed down through the helpers, so that
 * tiles, wood, glass and paper take their light from the same source. Later steps cover earlier
 * ones, so their order matters.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// The darkroom: prints hang on a line before the wall, bottles stand on a shelf, and one lamp glows above all.
/// </summary>
static class WenkiroRoom
{
    const float Width = 1280,
        Height = 720;

    public static Sprite Picture(bool isLit) =>
        Look.Get($"Wenkiro room {isLit}", () => new Sprite(Width, Height, canvas => Paint(canvas, isLit)));

    /// <summary>In the dark, and cleared for what a game lays there.</summary>
    public static Sprite Bare =>
        Look.Get("Wenkiro bare room", static () => new Sprite(Width, Height, static c => Paint(c, false, isBare: true)));

    static void Paint(SKCanvas canvas, bool isLit, bool isBare = false)
    {
        // The light is there in the bare room too, although the lamp itself is drawn only by
        // Furnish.
        var lamp = new Lamp(640, 60, 980, isLit ? Palette.Of(0xFFF0D0) : Palette.Of(0xFF2A1E));
        // This ground shows through as the joints: a tile fills 77 by 43 of its 80 by 46 field.
        canvas.Fill(SKRect.Create(Width, Height), 0, Palette.Of(isLit ? 0x3A3A34u : 0x0C0102u));
        // Tiles, lit from above.
        for (var row = 0; row < 13; row++)
        for (var column = -1; column < 17; column++)
        {
            // Odd rows are shifted by half a tile. Starting at column -1 closes the gap this
            // leaves on the left: in row 1 that tile begins at x = -40.
            var (x, y) = (column * 80 + row % 2 * 40f, row * 46f);
            // The light is taken once for a whole tile, at its middle.
            var color = Lamp.Light(Palette.Of(isLit ? 0xA8B8A8u : 0xB08A84u), x + 40, y + 23, isLit ? 0.42f : 0.06f, lamp);
            canvas.FillDown(SKRect.Create(x + 1.5f, y + 1.5f, 77, 43), 4, color.Lighter(0.08f), color, color.Darker(0.18f));
        }

        // Covers the foot of the lowest tiles, which reach down to 598 while the table begins at
        // 560.
        Table(canvas, lamp, isLit);
        if (!isBare)
            Furnish(canvas, lamp, isLit);
        // Comes after the furniture so that the glow falls over it as well. The two dark bands
        // below then fade out towards the middle of the room.
        lamp.Paint(canvas, (byte)(isLit ? 90 : 110));
        canvas.FillDown(SKRect.Create(0, 620, Width, 100), 0, WenkiroSymbols.Ink.WithAlpha(0), WenkiroSymbols.Ink.WithAlpha(190));
        canvas.FillDown(SKRect.Create(Width, 110), 0, WenkiroSymbols.Ink.WithAlpha(210), WenkiroSymbols.Ink.WithAlpha(0));
    }

    static void Furnish(SKCanvas canvas, Lamp lamp, bool isLit)
    {
        Shelf(canvas, lamp, isLit);
        Line(canvas, lamp, isLit);
        canvas.Thing(118, 470, 1.55f, 0, WenkiroSymbols.Ink, WenkiroSymbols.Enlarger);
        canvas.Thing(1168, 566, 1.25f, 0, WenkiroSymbols.Ink, WenkiroSymbols.Tray);
        // Cord, cap and bulb are centred on x = 640, the same as the lamp above; move them
        // together.
        canvas.Stroke("M640 0 L640 30", WenkiroSymbols.Ink, 7);
        canvas.FillDown(SKRect.Create(590, 24, 100, 26), 10, Palette.Of(0x8A8A90), Palette.Of(0x2A2A30));
        canvas.FillDown(
            SKRect.Create(598, 44, 84, 44),
            16,
            isLit ? [SKColors.White, Palette.Of(0xFFF4C8)] : [Palette.Of(0xFFD0C0), WenkiroSymbols.Red, Palette.Of(0xB00A14)]
        );
    }

    /// <summary>Pictures hang by pegs; in the dark they are hardly more than shapes.</summary>
    static void Line(SKCanvas canvas, Lamp lamp, bool isLit)
    {
        canvas.Stroke("M0 128 C320 176 960 176 1280 128", WenkiroSymbols.Ink, 4);
        foreach (
            var (x, y, turn, place) in (ReadOnlySpan<(float, float, float, int)>)
                [(54, 188, -4, 0), (164, 202, 3, 1), (1118, 202, -3, 2), (1226, 188, 4, 3)]
        )
        {
            if (isLit && x < 640)
                continue; // there hangs what the free games are about
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(turn);
            canvas.Glow(SKRect.Create(-44, -46, 92, 112), 4, SKColors.Black.WithAlpha(150), 8);
            var paper = Lamp.Light(SKColors.White, x, y, isLit ? 0.7f : 0.25f, lamp);
            canvas.FillDown(SKRect.Create(-46, -50, 92, 112), 3, paper, paper.Darker(0.15f));
            // This inner save holds only for the picture, which shrinks from 130 by 136 to about
            // 68 by 71 to fit the paper. The peg is drawn after the restore, at full size but
            // still moved and turned with its print.
            canvas.Save();
            canvas.Translate(0, 4);
            canvas.Scale(0.52f);
            // Adding 1 skips picture 0, the black one, so the four places show pictures 1 to 4.
            WenkiroPictures.Paint(canvas, place + 1, isLit);
            canvas.Restore();
            canvas.FillDown(SKRect.Create(-5, -64, 10, 28), 3, Palette.Of(0xE8B070), Palette.Of(0x7A4A1E));
            canvas.Restore();
        }
    }

    static void Shelf(SKCanvas canvas, Lamp lamp, bool isLit)
    {
        var board = Lamp.Light(Palette.Of(0x9A6A48), 1180, 370, isLit ? 0.5f : 0.15f, lamp);
        foreach (
            var (x, height, color) in (ReadOnlySpan<(float, float, uint)>)
                [(1084, 86, 0x6A3A1A), (1136, 64, 0x2A5A4A), (1186, 96, 0x7A4A1E), (1240, 70, 0x3A3A6A)]
        )
        {
            var glass = Lamp.Light(Palette.Of(color), x, 330, isLit ? 0.7f : 0.3f, lamp);
            // The bottles stand on y = 372, the top of the board. For a height of 86 the neck runs
            // from 266 to 292 and the body from 286 to 372, so the body, drawn later, hides the
            // neck's lower end.
            canvas.FillDown(SKRect.Create(x - 8, 372 - height - 20, 16, 26), 4, Palette.Of(0x3A2A20));
            canvas.FillDown(SKRect.Create(x - 20, 372 - height, 40, height), 8, glass.Lighter(0.35f), glass, glass.Darker(0.5f));
            canvas.Fill(SKRect.Create(x - 14, 380 - height, 5, height - 18), 3, SKColors.White.WithAlpha(70));
            // The label is placed by shares of the height, so it sits alike on tall and short
            // bottles.
            canvas.Fill(
                SKRect.Create(x - 17, 372 - height * 0.55f, 34, height * 0.3f),
                2,
                Lamp.Light(Palette.Of(0xF0E0C8), x, 330, 0.3f, lamp)
            );
        }

        canvas.FillDown(SKRect.Create(1040, 372, 240, 16), 4, board.Lighter(0.25f), board.Darker(0.4f));
    }

    static void Table(SKCanvas canvas, Lamp lamp, bool isLit)
    {
        var wood = Lamp.Light(Palette.Of(0x8A5A3A), 640, 600, isLit ? 0.6f : 0.22f, lamp);
        canvas.FillDown(SKRect.Create(0, 560, Width, 160), 0, wood.Lighter(0.2f), wood, wood.Darker(0.7f));
        // Draws six lines of grain, from 584 to 714. The bend of 8 up and then down keeps them
        // from looking ruled.
        for (var y = 584; y < 720; y += 26)
            canvas.Stroke($"M0 {y} C400 {y - 8} 800 {y + 8} 1280 {y}", SKColors.Black.WithAlpha(45), 3);
        // A thin line in the lamp's own colour marks the far edge, so it turns red in the dark
        // room.
        canvas.Fill(SKRect.Create(0, 560, Width, 4), 0, lamp.Color.WithAlpha(120));
    }
}
