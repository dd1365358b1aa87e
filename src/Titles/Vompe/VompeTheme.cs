using SkiaSharp;

namespace SlotModule;

/// <summary>A scaffold in the sun: planks, pots and wet paint.</summary>
public sealed class VompeTheme : SlotTheme
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x4A8AE0),
            Sky = Palette.Of(0x1E3A7E),
            Rays = Palette.Of(0xFFF08A),
            Bar = Palette.Of(0x2A4EA0),
            DeepBar = Palette.Of(0x14285A),
            Panel = Palette.Of(0x3A62B8),
            DeepPanel = Palette.Of(0x1C2A58),
        };

    protected override SlotSounds MakeSounds() => VompeSounds.Make();

    /// <summary>Grey in both: in the free games its colours come with every game.</summary>
    public override Sprite Backdrop(bool isFreeGame) => VompeStreet.Picture(isPainted: false);

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Vompe", isFreeGame, size, (canvas, area) =>
        {
            foreach (var x in (float[])[area.Left, area.Right - 25])
                VompeStreet.Plank(canvas, SKRect.Create(x, area.Top + 6, 25, area.Height - 12), (int)x);
            foreach (var y in (float[])[area.Top, area.Bottom - 25])
                VompeStreet.Plank(canvas, SKRect.Create(area.Left - 5, y, area.Width + 10, 25), (int)y);
            foreach (var x in (float[])[area.Left + 10, area.Right - 10])
            foreach (var y in (float[])[area.Top + 12, area.Bottom - 12])
                canvas.Ball(x, y, 5, Palette.Of(0x9AA4B4));
            // What has run down from the strokes above.
            var chance = new Random(isFreeGame ? 5 : 3);
            SKColor[] colors = [VompeSymbols.Red, VompeSymbols.Yellow, VompeSymbols.Green, Palette.Of(0x3A9AE8), Palette.Of(0xE86AA8)];
            for (var x = area.Left + 30; x < area.Right - 40; x += isFreeGame ? 34 : 74)
            {
                var (color, width) = (colors[chance.Next(colors.Length)], 18 + chance.Next(26));
                canvas.Fill(SKRect.Create(x, area.Top - 1, width, 9), 4, color);
                for (var drip = x + 5; drip < x + width; drip += 10)
                    canvas.Stroke(FormattableString.Invariant($"M{drip} {area.Top + 4} v{5 + chance.Next(14)}"), color, 6);
            }
        });

    public override Sprite Reel(bool isFreeGame) =>
        isFreeGame
            ? Painting.Reel("Vompe", true, Palette.Of(0xFFE88A), Palette.Of(0xFFFCEC), Palette.Of(0xFFFCEC), Palette.Of(0xFFC88A))
            : Painting.Reel("Vompe", false, Palette.Of(0xD8DEE8), Palette.Of(0xFBFCFE), Palette.Of(0xFBFCFE), Palette.Of(0xCCD4E0));

    public override Sprite Symbol(char letter) =>
        Painting.Symbol("Vompe", letter, VompeSymbols.Ink, canvas => VompeSymbols.Paint(canvas, letter));
}
