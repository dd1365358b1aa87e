/*
 * Supplies the look and sounds of one title: palette, sound set, pay table page, backdrop, reel
 * strip, frame and symbols. The backdrop and the page come ready from Selquin2Workshop and
 * Selquin2Paytable, while the reel, frame and symbols are drawn here on a canvas. The free-game
 * flag travels into the picture keys or helpers, so the two moods stay separate pictures.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>White and cobalt, and one warm colour that comes through the cracks.</summary>
public sealed class Selquin2Theme : SlotTheme
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xDCE8F6),
            Sky = Selquin2Symbols.Cobalt,
            Rays = Selquin2Symbols.Ember,
            Bar = Palette.Of(0x2448A4),
            DeepBar = Palette.Of(0x0C1E52),
            Panel = Palette.Of(0x2E56B8),
            DeepPanel = Palette.Of(0x10265E),
        };

    protected override SlotSounds MakeSounds() => Selquin2Sounds.Make();

    public override Sprite[] PayTablePictures => [Selquin2Paytable.Page];

    public override Sprite Backdrop(bool isFreeGame) => Selquin2Workshop.Picture(isFreeGame);

    /// <summary>
    /// The flag has to be in the key, because the drawing depends on it: under one key both games
    /// would share a picture.
    /// </summary>
    public override Sprite Reel(bool isFreeGame) =>
        Look.Get($"Selquin2 reel {isFreeGame}", () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y * 4, canvas =>
            {
                var area = SKRect.Create(SlotTheme.Cell.X, SlotTheme.Cell.Y * 4);
                if (isFreeGame)
                    canvas.FillDown(area, 8, Palette.Of(0xC8501E), Palette.Of(0xFFC88A), Palette.Of(0xFFD8A0), Palette.Of(0xD8602A));
                else
                    canvas.FillDown(area, 8, Palette.Of(0x8AA8D8), Palette.Of(0xDCE9F8), Palette.Of(0xE4EEFA), Palette.Of(0x94B0DC));
            }));

    /// <summary>Porcelain, painted by hand; where it has cracked, the fire shows.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Selquin2", isFreeGame, size, (canvas, whole) =>
        {
            var area = SKRect.Inflate(whole, -4, -4);
            canvas.FillDown(area, 20, SKColors.White, Palette.Of(0xEEF4FC), Palette.Of(0xB4C6E0));
            canvas.Line(SKRect.Inflate(area, -4, -4), 16, Selquin2Symbols.Cobalt, 3);
            canvas.Line(SKRect.Inflate(area, -20, -20), 10, Selquin2Symbols.Cobalt, 2.5f);
            // The two cobalt lines lie 4 and 20 inside the area, so 12 is the middle of the band
            // between them, where the waves run.
            var middle = SKRect.Inflate(area, -12, -12);
            // With a band 200 wide the waves stand at 20, 50, 80, 110, 140 and 170; the margins
            // keep them out of the corners.
            for (var x = middle.Left + 20; x < middle.Right - 10; x += 30)
                foreach (var y in (float[])[middle.Top, middle.Bottom])
                    Wave(x, y, 0);
            for (var y = middle.Top + 20; y < middle.Bottom - 10; y += 30)
                foreach (var x in (float[])[middle.Left, middle.Right])
                    Wave(x, y, 90);
            canvas.Save();
            // Cracks start on an edge and may wander outwards; the clip cuts off what leaves the
            // porcelain.
            canvas.ClipRect(area);
            // The fixed seed gives the same cracks for the same size, and one more or one fewer
            // draw shifts those that follow.
            var chance = new Random(5);
            for (var i = 0; i < 13; i++)
            {
                // Even numbers start on the top or bottom edge, odd ones on the left or right.
                var (x, y) =
                    i % 2 == 0
                        ? (area.Left + chance.Next((int)area.Width), chance.Next(2) == 0 ? area.Top : area.Bottom)
                        : (chance.Next(2) == 0 ? area.Left : area.Right, area.Top + chance.Next((int)area.Height));
                var crack = $"M{x} {y}";
                // The upper bound is exclusive, so each step is -14 to 14 and four of them stay
                // within 56 of the start on either axis.
                for (var j = 0; j < 4; j++)
                    crack += $" l{chance.Next(-14, 15)} {chance.Next(-14, 15)}";
                canvas.Neon(crack, Selquin2Symbols.Ember, isFreeGame ? 4.5f : 2.6f);
            }

            canvas.Restore();

            void Wave(float x, float y, float turn)
            {
                canvas.Save();
                // Moving before turning makes the wave turn about its own middle and not about the
                // corner of the frame.
                canvas.Translate(x, y);
                canvas.RotateDegrees(turn);
                canvas.Stroke("M-14 3 C-8 -6 -2 -4 0 1 C2 5 -4 6 -4 2 M0 1 C6 -6 12 -4 14 3", Palette.Of(0x2A5AC0), 2.6f);
                canvas.Restore();
            }
        });

    public override Sprite Symbol(char letter) => Painting.Symbol("Selquin2", letter, Selquin2Symbols.Deep, canvas =>
        {
            canvas.Translate(0, 2);
            canvas.Scale(0.92f);
            Selquin2Symbols.Paint(canvas, letter);
        });
}
