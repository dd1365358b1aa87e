/*
 * Dresses the slot in cloth: colours, sounds, backdrop, reel, frame and symbols, handed out by
 * overriding what SlotTheme declares. The free-game flag runs through backdrop, reel and frame and
 * picks between two colourings of one drawing, while symbols do without it. Reel and frame are
 * painted by lambdas that lean on the Weave and Braid extensions of Stitching; threads, wool and
 * symbol drawings come from LotraviCloth and LotraviSymbols.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Linen and wool, and a thread of gold.</summary>
public sealed class LotraviTheme : SlotTheme
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xC8A070),
            Sky = Palette.Of(0x6A3428),
            Rays = LotraviSymbols.Gold,
            Bar = Palette.Of(0x7A3E30),
            DeepBar = Palette.Of(0x2E120E),
            Panel = Palette.Of(0x8A4A38),
            DeepPanel = Palette.Of(0x34160F),
        };

    protected override SlotSounds MakeSounds() => LotraviSounds.Make();

    public override Sprite Backdrop(bool isFreeGame) => LotraviCloth.Picture(isFreeGame);

    /// <summary>
    /// The flag is part of the sprite's name because ground and weave differ by it; one name for
    /// both would mix the two pictures up.
    /// </summary>
    public override Sprite Reel(bool isFreeGame) =>
        Look.Get($"Lotravi reel {isFreeGame}", () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3, canvas =>
            {
                var area = SKRect.Create(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3);
                canvas.Fill(area, 8, isFreeGame ? Palette.Of(0x2A3A78) : Palette.Of(0xE6D6B0));
                if (isFreeGame)
                    canvas.Weave(area, 6, Palette.Of(0x3E52A0), Palette.Of(0x2E4088));
                else
                    canvas.Weave(area, 6, Palette.Of(0xF6ECD0), Palette.Of(0xEADCB8));
                canvas.FillDown(SKRect.Create(area.Width, 26), 8, SKColors.Black.WithAlpha(90), SKColors.Black.WithAlpha(0));
                canvas.FillDown(
                    SKRect.Create(0, area.Height - 26, area.Width, 26),
                    8,
                    SKColors.Black.WithAlpha(0),
                    SKColors.Black.WithAlpha(90)
                );
            }));

    /// <summary>Plaited wool, and fringes at its foot.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Lotravi", isFreeGame, size, (canvas, whole) =>
        {
            var area = SKRect.Inflate(whole, -7, -7);
            var wool = isFreeGame ? LotraviCloth.Threads : LotraviCloth.Wool;
            canvas.Fill(area, 10, Palette.Of(0x4A2018));
            // Fringes stand 8 apart, so x / 8 grows by one each time and the three wools take
            // turns. With area.Left at 7, x = 13 gives 41 % 3 = 2 and x = 21 gives 42 % 3 = 0. The
            // 40 keeps the index from going negative for a little way left of zero.
            for (var x = area.Left + 6; x < area.Right; x += 8)
                canvas.Stroke($"M{x} {area.Bottom - 8} l{MathF.Sin(x) * 3} 20", wool[(int)(x / 8 + 40) % 3], 4.5f);
            var (left, top, right, bottom) = (area.Left + 12, area.Top + 12, area.Right - 12, area.Bottom - 12);
            canvas.Braid(left, top, right, top, 25, wool);
            canvas.Braid(left, bottom, right, bottom, 25, wool);
            canvas.Braid(left, top, left, bottom, 25, wool);
            canvas.Braid(right, top, right, bottom, 25, wool);
            // Knots go on last, to cover the corners where two braids run over each other.
            foreach (var x in (float[])[left, right])
            foreach (var y in (float[])[top, bottom])
                canvas.Ball(x, y, 17, wool[0]);
        });

    public override Sprite Symbol(char letter) =>
        Painting.Symbol("Lotravi", letter, LotraviSymbols.Ink, canvas => LotraviSymbols.Paint(canvas, letter));
}
