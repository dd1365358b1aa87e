/*
 * Paints the scenery behind the machine, as a full house or as a paper sea, and hangs a swaying
 * puppet beside it. Picture asks for either version under a name of its own and leaves the drawing
 * to Paint. Paint works from far to near: sky, stars, clouds and sea, then the two sides, the
 * footlights and the audience. One random generator is handed through the helpers, so adding,
 * dropping or moving a draw changes whatever is drawn after it.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The theatre around the machine: the evening's house, and the paper sea when it has rolled in.</summary>
static class VelmiraStage
{
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// Swing and slide share one looping clip of 5.5, so they stay in step with each other.
    /// </summary>
    static readonly Controller Dangling = new Controller().State(
        "Dangle",
        new Clip(5.5f, loops: true).Move(Motions.Swing(4)).Move(Motions.Slide(0, 0, 0, -10, Eases.Hump))
    );

    public static Sprite Picture(bool isSea) =>
        Look.Get($"Velmira stage {isSea}", () => new Sprite(Width, Height, canvas => Paint(canvas, isSea)));

    /// <summary>The prince waits for his turn beside the machine.</summary>
    public static void AddPuppet(SceneObject scene)
    {
        // The hook carries the movement and the figure hangs from it as a child, 114 lower, so the
        // puppet swings about the hook and not about its own middle.
        var hook = scene.Child("Puppet").At(566, 300, 10, 10);
        hook.SiblingIndex = 1;
        hook.Child("Figure")
            .At(0, -114, 120, 180)
            .Draw(
                Look.Get("Velmira puppet", static () =>
                    new Sprite(150, 225, static canvas => canvas.Thing(75, 75, 1, 0, VelmiraSymbols.Ink, VelmiraSymbols.Puppet, 150))
                    {
                        Margin = 70,
                    }
                )
            );
        hook.Add(new StateMachine { Controller = Dangling });
    }

    static void Paint(SKCanvas canvas, bool isSea)
    {
        // The fixed seed gives the same picture at each painting. The stars also agree between
        // house and sea, since they take their numbers before the two versions part.
        var chance = new Random(31);
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            Palette.Of(isSea ? 0x14205Au : 0x1A0614u),
            Palette.Of(isSea ? 0x3A6AB8u : 0x5A1034u),
            Palette.Of(isSea ? 0xFFC88Au : 0xA8385Au)
        );

        // Far: what is painted on the back cloth.
        canvas.Ball(Width - 150, 150, 58, Palette.Of(0xFFE8B0));
        // The upper bounds of Next are left out: the sizes run from 3 to 9 and the alphas from 90
        // to 229.
        for (var i = 0; i < 40; i++)
            canvas.Star(
                chance.NextSingle() * Width,
                74 + chance.NextSingle() * 260,
                5,
                3 + chance.Next(7),
                2,
                Palette.Of(0xFFE0A0).WithAlpha((byte)chance.Next(90, 230))
            );
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(110, 190), (330, 96), (1010, 94), (1170, 250)])
            Cloud(canvas, x, y, (byte)(isSea ? 255 : 130));
        if (isSea)
            Sea(canvas);

        // The helpers know only the left side; the second pass mirrors it. The random numbers run
        // on, so the two sides differ in their onlookers or string lengths.
        foreach (var side in (int[])[1, -1])
        {
            canvas.Save();
            // It has to come before the scaling: x = 40 then lands on 1280 - 40 = 1240. The other
            // way round, everything would fall off the left edge.
            if (side < 0)
                canvas.Translate(Width, 0);
            canvas.Scale(side, 1);
            if (isSea)
                Strings(canvas, chance);
            else
                Box(canvas, chance);
            // After the boxes or strings, because the velvet hangs nearer and covers their outer
            // edge.
            Wing(canvas, isSea);
            canvas.Restore();
        }

        Footlights(canvas);
        if (!isSea)
            Heads(canvas, chance);
    }

    static void Cloud(SKCanvas canvas, float x, float y, byte strength)
    {
        // The strings end 10 above the cloud's middle and are drawn first, so the cloud hides
        // their ends.
        canvas.Stroke(
            FormattableString.Invariant($"M{x - 20} 0 L{x - 20} {y - 10} M{x + 24} 0 L{x + 24} {y - 10}"),
            Palette.Of(0xF4C870).WithAlpha(150),
            1.6f
        );
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Shape(
            "M-62 16 C-78 -10 -40 -26 -30 -12 C-24 -40 22 -40 26 -14 C44 -28 76 -8 60 16 Z",
            SKColors.White.WithAlpha(strength),
            Palette.Of(0xD8C8E8).WithAlpha(strength)
        );
        canvas.Restore();
    }

    /// <summary>Row after row of cut paper.</summary>
    static void Sea(SKCanvas canvas)
    {
        // From the farthest row to the nearest, one colour for each of the five rows.
        uint[] colors = [0x7AC0E8, 0x4A9AD8, 0x2E74C0, 0x1E509A, 0x143A78];
        // The rows start at y = 400 and step down by 48 to 592. Each reaches the bottom of the
        // picture, so a nearer row covers the lower part of the one behind.
        for (var row = 0; row < 5; row++)
        {
            using var builder = new SKPathBuilder();
            var y = 400 + row * 48f;
            builder.MoveTo(-40, Height);
            builder.LineTo(-40, y);
            // Odd rows begin at -70 instead of -40, so their crests do not stand under those of
            // the row behind. The step of 62 is also where a wave ends, which joins it to the
            // next; the ends lie outside the picture.
            for (var x = -40f + row % 2 * -30; x < Width + 60; x += 62)
            {
                builder.QuadTo(x + 10, y - 34, x + 36, y - 30);
                builder.QuadTo(x + 22, y - 12, x + 62, y);
            }

            builder.LineTo(Width + 60, Height);
            builder.Close();
            using var path = builder.Detach();
            using var shader = Brushes.Downward(
                SKRect.Create(0, y - 34, Width, 110),
                Palette.Of(colors[row]).Lighter(0.35f),
                Palette.Of(colors[row]),
                Palette.Of(colors[row]).Darker(0.6f)
            );
            using var shadow = new SKPaint
            {
                IsAntialias = true,
                Color = SKColors.Black.WithAlpha(70),
                MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7),
            };
            using var paint = new SKPaint { IsAntialias = true, Shader = shader };
            // The blurred shadow goes first, so only its soft edge shows above the paper, on the
            // row behind.
            canvas.DrawPath(path, shadow);
            canvas.DrawPath(path, paint);
        }
    }

    static void Strings(SKCanvas canvas, Random chance)
    {
        // The nine strings spread a little downwards, from 15 apart at the top to 17 apart at the
        // bottom, and end at heights between 250 and 509.
        for (var i = 0; i < 9; i++)
            canvas.Stroke(
                FormattableString.Invariant($"M{66 + i * 15} 60 L{60 + i * 17} {250 + chance.Next(260)}"),
                Palette.Of(0xFFD870).WithAlpha(210),
                2
            );
    }

    /// <summary>Middle: the best seats of the house.</summary>
    static void Box(SKCanvas canvas, Random chance)
    {
        // Each height is the top of a balustrade. The arch and the two onlookers come before it,
        // so it hides their lower parts. These heights are whole numbers, so the paths need no
        // invariant formatting.
        foreach (var y in (int[])[210, 420])
        {
            canvas.FillDown(SKRect.Create(40, y - 120, 160, 132), 60, Palette.Of(0x2A0814), Palette.Of(0x8A2A3A));
            canvas.Onlooker(88, y - 34, 32, Palette.Of(0x4A6AA8), 0.5f, chance);
            canvas.Onlooker(148, y - 38, 34, Palette.Of(0xC88A5A), 0.54f, chance);
            canvas.Shape(
                $"M30 {y} C70 {y + 18} 170 {y + 18} 216 {y} L208 {y + 62} C170 {y + 80} 70 {y + 80} 38 {y + 62} Z",
                VelmiraSymbols.Gold
            );
            canvas.Shape(
                $"M46 {y + 18} C80 {y + 30} 160 {y + 30} 200 {y + 18} L196 {y + 52} C160 {y + 64} 80 {y + 64} 50 {y + 52} Z",
                Palette.Of(0xC02A50),
                Palette.Of(0x6A0C2E)
            );
            canvas.Star(122, y + 42, 6, 15, 7, Palette.Of(0xFFE0A0));
        }
    }

    /// <summary>Near: the velvet at the stage's edge.</summary>
    static void Wing(SKCanvas canvas, bool isSea)
    {
        canvas.Save();
        // The house's curtain is 86 wide at the top and gathered in at the middle; the sea's is
        // only 60. The clip must stay between Save and Restore, or it would cut off what is
        // painted later.
        using (
            var path = SKPath.ParseSvgPathData(
                isSea ? "M0 60 L60 60 C56 200 14 300 30 720 L0 720 Z" : "M0 60 L86 60 C80 180 22 260 40 420 C46 520 34 640 44 720 L0 720 Z"
            )
        )
            canvas.ClipPath(path, antialias: true);
        VelmiraSymbols.Drape(canvas, SKRect.Create(0, 60, 92, 660), 4);
        // The cord is drawn inside the clip, so it stops where the cloth does.
        if (!isSea)
            canvas.Stroke("M-10 402 Q22 426 70 388", Palette.Of(0xF4C870), 9);
        canvas.Restore();
    }

    static void Footlights(SKCanvas canvas)
    {
        for (var x = 26f; x < Width; x += 58)
        {
            // Leaves the middle free: lamps stand at 26, 84, 142 and 200, then again from 1070 to
            // 1244.
            if (x is > 230 and < Width - 230)
                continue;
            // The glow comes first, so that the shell and the bulb lie over it.
            new Lamp(x, 612, 130, Palette.Of(0xFFB050)).Paint(canvas, 120, isDark: true);
            canvas.Shape(FormattableString.Invariant($"M{x - 21} 622 C{x - 21} 588 {x + 21} 588 {x + 21} 622 Z"), VelmiraSymbols.Gold);
            canvas.Ball(x, 600, 8, Palette.Of(0xFFF8D8));
        }
    }

    static void Heads(SKCanvas canvas, Random chance)
    {
        // Shoulders are 62 wide but only 46 apart, so neighbours overlap by 16 and the row has no
        // gaps. They also reach below the picture's edge, even for the highest head at 664.
        for (var x = 0f; x < Width; x += 46)
        {
            var y = 664 + chance.Next(22);
            canvas.Fill(SKRect.Create(x, y, 36, 44), 18, Palette.Of(0x16040C));
            canvas.Fill(SKRect.Create(x - 12, y + 34, 62, 60), 22, Palette.Of(0x16040C));
        }
    }
}
