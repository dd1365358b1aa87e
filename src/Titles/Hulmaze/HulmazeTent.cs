/*
 * Makes the scenery around the reels: the background, small sprites, the style for drifting
 * flowers and an acrobat in endless motion. Picture goes through Paint, which works from back to
 * front with stripes, seats, sand, fence, spotlights, garland, performers and at last a dark veil
 * under the text. The flag for free games changes the colours, brightens the crowd and adds
 * spotlights. Random numbers start from fixed seeds, so that the crowd and the sand come out alike
 * each time they are painted.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The ring around the machine: before the show, and with all spotlights on and flowers in the air.</summary>
static class HulmazeTent
{
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// The flag is part of the name, which gives each of the two pictures its own key.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Hulmaze tent {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    public static Sprite Flower => Look.Get("Hulmaze flower", static () => new Sprite(44, 44, static canvas =>
            {
                canvas.Translate(22, 22);
                // Six petals 60 degrees apart. A distance of 12 plus a radius of 9 reaches 21,
                // just inside the sprite's half side of 22.
                for (var i = 0; i < 6; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
                    canvas.Ball(cos * 12, sin * 12, 9, Palette.Of(0xF4F0FF));
                }

                // Painted after the petals to cover their inner ends.
                canvas.Ball(0, 0, 8, Palette.Of(0xFFC83A));
            }));

    /// <summary>
    /// HulmazeShots throws this in ordinary games and Flower in free games.
    /// </summary>
    public static Sprite CannonBall => Look.Get("Hulmaze ball", static () => Painting.Small(54, static canvas =>
            {
                canvas.Ball(0, 0, 66, Palette.Of(0x3A4468));
                canvas.Star(0, 0, 5, 40, 17, HulmazeSymbols.Cream);
            }));

    public static Sprite Rope => Look.Get("Hulmaze rope", static () => new Sprite(740, 5, static canvas =>
            {
                canvas.FillDown(SKRect.Create(740, 5), 2, Palette.Of(0xF0D8A0), Palette.Of(0x7A5020));
                // Marks 3 wide at every 9 make the twist. The last starts at 738, so the edge at
                // 740 cuts it short.
                for (var x = 0; x < 740; x += 9)
                    canvas.Fill(SKRect.Create(x, 0, 3, 5), 1, Palette.Of(0x5A3414).WithAlpha(150));
            }));

    /// <summary>
    /// Flower is a property and not a field, so it can be read here while the static fields are
    /// being set, whatever the order of the members.
    /// </summary>
    public static readonly BurstStyle Flowers = new()
    {
        Sprite = Flower,
        Size = 32,
        Life = 6,
        Speed = 60,
        Angle = -90,
        Spread = 40,
        Gravity = -24,
        Spin = 0.3f,
        Area = new Vector2(1240, 20),
        Colors = [SKColors.White, Palette.Of(0xFF9AB8), Palette.Of(0xFFE27A), Palette.Of(0x9AC0FF)],
    };

    /// <summary>High above the seats he flies to and fro.</summary>
    public static void LetAcrobatFly(SceneObject tent)
    {
        var acrobat = tent.Child("Acrobat").At(546, 10, 180, 160);
        acrobat.Draw(
            Look.Get("Hulmaze acrobat", static () =>
                new Sprite(180, 160, static canvas => canvas.Thing(90, 80, 0.92f, -12, HulmazeSymbols.Night, HulmazeSymbols.Acrobat))
            )
        );
        // Slide and swing sit in one looping clip and therefore come round together.
        var flight = new Clip(4, loops: true).Move(Motions.Slide(0, 0, 12, 34, Eases.Hump)).Move(Motions.Swing(5));
        acrobat.Add(new StateMachine { Controller = new Controller().State("Fly", flight) });
    }

    /// <summary>Stripes of canvas that meet at the mast.</summary>
    static void Paint(SKCanvas canvas, bool isShow)
    {
        // The stripes meet 190 above the picture and are already spread when they come into view.
        // The outermost cross the sides at about y 127, so the upper corners show nothing but the
        // Night that Clear puts there.
        const float mast = Width / 2,
            top = -190;
        // The names fit the ordinary game only: during the show blue holds a red.
        SKColor blue = isShow ? Palette.Of(0xA81E3C) : Palette.Of(0x2450A8),
            cream = isShow ? Palette.Of(0xFFD8A0) : Palette.Of(0xC8C4D0);
        canvas.Clear(HulmazeSymbols.Night);
        // Twenty-four stripes reach from x -656 to 1937 at the hem. For odd negative numbers i % 2
        // is -1, so the test against 0 keeps alternating to the left of the mast.
        for (var i = -12; i < 12; i++)
        {
            var color = i % 2 == 0 ? blue : cream;
            // The half makes both sides alike: i = 0 and i = -1 give 1 - 0.5 / 17, about 0.97, and
            // the outermost, 11 and -12, about 0.32.
            var light = 1 - Math.Abs(i + 0.5f) / 17;
            // Stripes are 109 wide at a step of 108, and the overlap of 1 keeps the background
            // from showing through the seams.
            float left = mast + i * 108,
                right = left + 109;
            canvas.Shape(
                FormattableString.Invariant($"M{mast} {top} L{left} 452 Q{(left + right) / 2} 482 {right} 452 Z"),
                color.Darker(0.42f * light),
                color.Darker(0.62f * light),
                color.Darker(light)
            );
        }

        Seats(canvas, isShow);
        canvas.FillDown(SKRect.Create(0, 560, Width, 160), 0, Palette.Of(0xD89A56), Palette.Of(0x8A4E22));
        // One call to chance more or fewer would move all the grains that come after it.
        var chance = new Random(4);
        for (var i = 0; i < 260; i++)
            canvas.Fill(
                SKRect.Create(chance.Next(1280), 566 + chance.Next(150), 4 + chance.Next(12), 2),
                1,
                (i % 2 == 0 ? Palette.Of(0xF8C888) : Palette.Of(0x6A3414)).WithAlpha(90)
            );
        // The fence spans y 536 to 578 and hides the seam between the seats, which end at 566, and
        // the sand, which begins at 560. The fifteenth board starts at 1268 and runs past the
        // right edge.
        for (var x = -20; x < Width; x += 92)
        {
            canvas.FillDown(SKRect.Create(x, 536, 92, 42), 6, Palette.Of(0xE84A5A), Palette.Of(0x8A1428));
            canvas.Star(x + 46, 557, 5, 15, 6, HulmazeSymbols.Cream);
        }

        canvas.FillDown(SKRect.Create(0, 530, Width, 9), 4, Palette.Of(0xFFF2B8), Palette.Of(0xC8861E));
        if (isShow)
            foreach (
                var (x, goal, color) in (ReadOnlySpan<(float, float, uint)>)
                    [
                        (0, 560, 0xFFF0C0),
                        (1280, 720, 0xFFF0C0),
                        (300, 60, 0x9AC0FF),
                        (980, 1220, 0x9AC0FF),
                        (620, 380, 0xFFA8C0),
                        (660, 900, 0xFFA8C0),
                    ]
            )
                Spot(canvas, x, goal, Palette.Of(color));
        else
        {
            Spot(canvas, 90, 1130, HulmazeSymbols.Cream);
            Spot(canvas, 1190, 150, HulmazeSymbols.Cream);
        }

        Garland(canvas);
        canvas.Thing(78, 606, isShow ? 0.92f : 0.86f, 0, HulmazeSymbols.Night, HulmazeArtists.StrongWoman, reach: 232);
        canvas.Thing(196, 612, 0.62f, 0, HulmazeSymbols.Night, HulmazeArtists.Poodle, reach: 220);
        // The machine's name and number are written on it.
        canvas.FillDown(
            SKRect.Create(Width, 190),
            0,
            HulmazeSymbols.Night.WithAlpha(215),
            HulmazeSymbols.Night.WithAlpha(120),
            HulmazeSymbols.Night.WithAlpha(0)
        );
    }

    /// <summary>Heads beside heads, the lower rows nearer to the light.</summary>
    static void Seats(SKCanvas canvas, bool isShow)
    {
        var chance = new Random(9);
        canvas.FillDown(SKRect.Create(0, 446, Width, 120), 0, Palette.Of(0x3A0C1A), Palette.Of(0x6A1830));
        // Odd rows shift by 19, half the spacing of 38, so heads appear in the gaps of the row
        // behind. Each row lies 28 lower, over the one before, and its light goes 0.44, 0.58,
        // 0.72, with 0.12 more during the show.
        for (var row = 0; row < 3; row++)
        for (var x = row % 2 * 19f - 10; x < Width + 20; x += 38)
        {
            var color = Palette.Of(
                chance.Next(4) switch
                {
                    0 => 0x6A3A5E,
                    1 => 0x5A2A36,
                    2 => 0x4A3470,
                    _ => 0x7A4030,
                }
            );
            // Next leaves out its upper bound, so a head moves by -4 to 4 sideways and by -3 to 2
            // up or down.
            canvas.Onlooker(
                x + chance.Next(-4, 5),
                454 + row * 28 + chance.Next(-3, 3),
                21,
                color.Lighter(0.3f),
                0.44f + row * 0.14f + (isShow ? 0.12f : 0),
                chance
            );
        }
    }

    static void Spot(SKCanvas canvas, float from, float to, SKColor color)
    {
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(from, 40),
            new SKPoint(to, 600),
            [color.WithAlpha(100), color.WithAlpha(14)],
            SKShaderTileMode.Clamp
        );
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7);
        // Plus adds the beam to what lies beneath, so beams that overlap grow brighter instead of
        // hiding one another.
        using var paint = new SKPaint
        {
            Shader = shader,
            BlendMode = SKBlendMode.Plus,
            MaskFilter = soft,
            IsAntialias = true,
        };
        // The beam opens from 18 at the lamp to 260 at its foot, as wide as the pool of light
        // painted below. With to = 560 the foot spans 430 to 690.
        using var path = SKPath.ParseSvgPathData(FormattableString.Invariant($"M{from - 9} 40 H{from + 9} L{to + 130} 610 H{to - 130} Z"));
        canvas.DrawPath(path, paint);
        canvas.Glow(SKRect.Create(to - 130, 580, 260, 46), 23, color.WithAlpha(90), 14);
    }

    static void Garland(SKCanvas canvas)
    {
        // Two separate strings, with the space between x 290 and 990 left free.
        using var path = SKPath.ParseSvgPathData("M-20 176 Q130 300 290 150 M990 150 Q1150 300 1300 176");
        canvas.StrokePath(path, HulmazeSymbols.Night, 4);
        foreach (var (place, point) in path.Along(38).Index())
        {
            var color = Palette.Of(
                (place % 3) switch
                {
                    0 => 0xFFE27A,
                    1 => 0xFF7A6A,
                    _ => 0x8AB8FF,
                }
            );
            // Glow and bulb share a centre 9 below the string, as -8 + 17 = 9. With its radius of
            // 9 the bulb just touches the string from below.
            canvas.Glow(SKRect.Create(point.X - 17, point.Y - 8, 34, 34), 17, color.WithAlpha(120), 9);
            canvas.Ball(point.X, point.Y + 9, 9, color);
        }
    }
}
