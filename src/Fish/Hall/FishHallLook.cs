/*
 * Draws the fish hall's pictures with SkiaSharp: a backdrop for each row of the light table, a
 * machine's tank in a free and a full version, and the round place of a cannon. Pier, Tank and
 * Place each give Look.Get a text key and a way to make the sprite, and the key names whatever
 * changes the picture. Pier leaves the work to Paint, which goes from the back to the front.
 * Random numbers come from fixed seeds, so a picture painted again comes out the same. Prepare
 * covers the backdrops and both tanks, but not the places.
 */
using SkiaSharp;

/// <summary>The hall of the fish machines: an aquarium beneath an old pier, and in it a round tank for every machine.</summary>
public static class FishHallLook
{
    /// <summary>
    /// Posts, planks and lamps stand at plain numbers made for this size, so a new size needs them
    /// moved too.
    /// </summary>
    const int Wide = 1280,
        High = 720;

    /// <summary>The light of each room: morning, moon, evening, and lanterns at night.</summary>
    static readonly (uint Top, uint Middle, uint Foot, uint Lamp)[] Lights =
    [
        (0x8FE0E8, 0x1E88B8, 0x0A3A6A, 0xFFF0B8),
        (0x5A78B8, 0x24407E, 0x0A1838, 0xDCE8FF),
        (0xFFB870, 0xB05A6A, 0x3A1E4E, 0xFFE07A),
        (0x4A2A8A, 0x241058, 0x0A0420, 0xFF8AE0),
    ];

    public static Sprite Pier(int room)
    {
        // A room below 0 gets the first light and one past the end the last. The key is made from
        // the clamped number, so rooms 3 and 9 share "pier 3".
        var place = Math.Clamp(room, 0, Lights.Length - 1);
        return Look.Get($"pier {place}", () => new Sprite(Wide, High, canvas => Paint(canvas, Lights[place], place)));
    }

    public static void Prepare(Preparation preparation) =>
        Sprite.Prepare([.. Enumerable.Range(0, Lights.Length).Select(Pier), Tank(isFree: true), Tank(isFree: false)]);

    /// <summary>A machine, seen from above: water in a rim of brass.</summary>
    public static Sprite Tank(bool isFree) => Look.Get($"fish tank {isFree}", () => new Sprite(380, 420, canvas =>
            {
                // The shadow comes first and ends at 388, 8 lower than the brass painted over it,
                // so it shows at the foot.
                canvas.Glow(SKRect.Create(22, 52, 336, 336), 60, SKColors.Black.WithAlpha(170), 14);
                canvas.FillDown(
                    SKRect.Create(18, 40, 344, 340),
                    64,
                    Palette.PaleGold,
                    Palette.Gold,
                    Palette.DeepGold,
                    Palette.Of(0x5A360A)
                );
                // The water lies 16 inside the brass on each side, and what is left uncovered is
                // the rim.
                canvas.FillDown(
                    SKRect.Create(34, 56, 312, 308),
                    50,
                    isFree
                        ? [Palette.Of(0x6AE8F0), Palette.Of(0x1E8AC8), Palette.Of(0x0A3A80)]
                        : [Palette.Of(0x3A7A98), Palette.Of(0x12466E), Palette.Of(0x06203E)]
                );
                // Until Restore, light, fish and bubbles are cut to the shape of the water, or
                // they would spill over the brass. The clip must keep the same rectangle and
                // radius as the fill above.
                canvas.Save();
                using (var water = new SKRoundRect(SKRect.Create(34, 56, 312, 308), 50))
                    canvas.ClipRoundRect(water, antialias: true);
                using (var light = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(isFree ? (byte)40 : (byte)18) })
                    for (var i = 0; i < 4; i++)
                        canvas.DrawOval(80 + i * 70, 84 + i % 2 * 26, 50, 9, light);
                // Only the bubbles draw from this seed, so they stay in place when a tank changes
                // between free and full.
                var chance = new Random(4);
                foreach (
                    var (type, x, y) in (ReadOnlySpan<(string, float, float)>)
                        [("FISH_02", 120, 176), ("FISH_03", 232, 250), ("FISH_05", 196, 146), ("FISH_01", 140, 276)]
                )
                {
                    // The type must be one that FishKinds knows, as the result is used without a
                    // test for null. The two numbers beside it are the middle of the fish, not its
                    // corner.
                    var kind = FishKinds.Find(type)!;
                    var picture = FishLook.Swim(kind)[0];
                    // At a full machine the fish are about half seen, 130 of 255, which fits the
                    // darker water.
                    using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(isFree ? (byte)255 : (byte)130) };
                    picture.Draw(
                        canvas,
                        SKRect.Create(x - picture.Size.X / 2, y - picture.Size.Y / 2, picture.Size.X, picture.Size.Y),
                        paint
                    );
                }

                // A bubble is 5 to 15 wide and its radius is half of that, which makes a circle.
                // The farthest one ends before 334 across and 354 down, still inside the water.
                for (var i = 0; i < 12; i++)
                {
                    var size = 5 + chance.NextSingle() * 10;
                    canvas.Line(
                        SKRect.Create(50 + chance.Next(270), 80 + chance.Next(260), size, size),
                        size / 2,
                        SKColors.White.WithAlpha(130),
                        1.4f
                    );
                }

                canvas.Restore();
            }));

    /// <summary>A cannon's place at the rim.</summary>
    public static Sprite Place(int seat) => Look.Get($"fish place {seat}", () => new Sprite(96, 96, canvas =>
            {
                canvas.Glow(SKRect.Create(8, 10, 80, 80), 40, SKColors.Black.WithAlpha(150), 5);
                // The seat is an index into SeatColors and so counts from 0; a number outside it
                // fails when the sprite is made. Radius 42 is half of 84, hence the circle.
                canvas.FillDown(
                    SKRect.Create(6, 6, 84, 84),
                    42,
                    FishLook.SeatColors[seat].Lighter(0.35f),
                    FishLook.SeatColors[seat],
                    FishLook.SeatColors[seat].Darker(0.5f)
                );
                canvas.GoldEdge(SKRect.Create(6, 6, 84, 84), 42, 5);
            }));

    /// <summary>
    /// Later layers hide earlier ones: water, rays, far fish, posts with mussels, planks, lamps,
    /// then a dark veil. The fish and the mussels draw in turn from one Random, so an extra draw
    /// for a fish moves the mussels as well.
    /// </summary>
    static void Paint(SKCanvas canvas, (uint Top, uint Middle, uint Foot, uint Lamp) light, int seed)
    {
        canvas.FillDown(SKRect.Create(Wide, High), 0, Palette.Of(light.Top), Palette.Of(light.Middle), Palette.Of(light.Foot));
        var chance = new Random(seed + 2);
        using (var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 16))
        using (
            var ray = new SKPaint
            {
                IsAntialias = true,
                MaskFilter = blur,
                BlendMode = SKBlendMode.Plus,
                Color = Palette.Of(light.Lamp).WithAlpha(34),
            }
        )
            for (var i = 0; i < 9; i++)
            {
                // A beam is 40 wide above and 230 at the foot: the first goes from 30–70 to
                // -30–200. It starts at 60, where the planks later cover its upper end.
                using var beam = FishPainter.Path(b =>
                {
                    var x = i * 150 + 30;
                    b.MoveTo(x, 60);
                    b.LineTo(x + 40, 60);
                    b.LineTo(x + 170, High);
                    b.LineTo(x - 60, High);
                    b.Close();
                });
                canvas.DrawPath(beam, ray);
            }

        // Far fish are only shadows.
        foreach (var kind in FishKinds.All[8..13])
            for (var i = 0; i < 2; i++)
            {
                var picture = FishLook.Swim(kind)[0];
                // SrcIn keeps the outline of the fish but swaps its colours for the foot of the
                // water.
                using var far = new SKPaint
                {
                    IsAntialias = true,
                    ColorFilter = SKColorFilter.CreateBlendMode(Palette.Of(light.Foot).WithAlpha(150), SKBlendMode.SrcIn),
                };
                var (size, x, y) = (0.5f + chance.NextSingle() * 0.4f, chance.Next(1180), 150 + chance.Next(430));
                picture.Draw(canvas, SKRect.Create(x, y, picture.Size.X * size, picture.Size.Y * size), far);
            }

        foreach (var x in (int[])[30, 420, 812, 1200])
        {
            // The post runs to 760, past the lower edge, so its rounded foot is out of sight.
            canvas.FillDown(SKRect.Create(x, 40, 52, High), 10, Palette.Of(0x6A4A2E), Palette.Of(0x2A1C14));
            for (var i = 0; i < 9; i++)
                canvas.Fill(SKRect.Create(x + 6 + i % 3 * 14, 90 + i * 70, 3, 54), 1, SKColors.Black.WithAlpha(70));
            // Mussels grow where the water stands.
            for (var i = 0; i < 26; i++)
                canvas.FillDown(
                    SKRect.Create(x - 5 + chance.Next(52), 420 + chance.Next(300), 12, 16),
                    6,
                    Palette.Of(0x8A92B8),
                    Palette.Of(0x1E2238)
                );
        }

        // Planks of 62 at a step of 66 leave gaps of 4. The twentieth ends at 1308, beyond the
        // right edge.
        for (var i = 0; i < 20; i++)
            canvas.FillDown(SKRect.Create(i * 66 - 8, 62, 62, 30), 4, Palette.Of(0x9A6E42), Palette.Of(0x4A2E18));
        canvas.FillDown(SKRect.Create(0, 88, Wide, 16), 0, Palette.Of(0x3A2412), Palette.Of(0x1A0E08));
        foreach (var x in (int[])[250, 640, 1030])
        {
            canvas.Fill(SKRect.Create(x - 2, 100, 4, 34), 2, Palette.Of(0x2A1C14));
            canvas.Glow(SKRect.Create(x - 60, 100, 120, 120), 60, Palette.Of(light.Lamp).WithAlpha(120), 30);
            canvas.FillDown(SKRect.Create(x - 14, 132, 28, 36), 10, SKColors.White, Palette.Of(light.Lamp));
            canvas.GoldEdge(SKRect.Create(x - 16, 130, 32, 40), 11, 4);
        }

        // The veil is weakest in the middle and comes last, so that it dims the lamps too.
        canvas.FillDown(
            SKRect.Create(Wide, High),
            0,
            SKColors.Black.WithAlpha(40),
            SKColors.Black.WithAlpha(20),
            SKColors.Black.WithAlpha(120)
        );
    }
}
