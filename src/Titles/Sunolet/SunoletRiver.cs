/*
 * Paints the backdrop, 1280 by 720, and sends a small boat across it. Picture hands out one sprite
 * for each state of the game, and its painter Paint works from far to near: sky, hills, water,
 * then each bank with pavilion, pennants, surf and bamboo. One seeded Random runs through hills,
 * glints and leaves, so the order of its draws is part of the picture. AddBoat is separate and
 * needs a scene that already holds a Backdrop.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The river around the machine: at noon before the race, and in the middle of it.</summary>
static class SunoletRiver
{
    /// <summary>
    /// Water is the height of the waterline, measured from the top: hills stand on it and glints
    /// start just below it.
    /// </summary>
    const float Width = 1280,
        Height = 720,
        Water = 430;

    /// <summary>
    /// One crossing takes the clip's whole length at even speed. The boat turns back to its start
    /// at 820, beyond the 640 + 104 of half the picture and half the boat, so on a backdrop of that
    /// size the jump is out of sight.
    /// </summary>
    static readonly Controller Rowing = new Controller().State(
        "Row",
        new Clip(26, loops: true).Move(Motions.Cross(-820, 0, 820, 0, Eases.Linear))
    );

    /// <summary>
    /// The flag is part of the key, since noon and race need a sprite each.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Sunolet river {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>Rows past behind the machine.</summary>
    public static void AddBoat(SceneObject scene)
    {
        // The size is 0.4 of the sprite's 520 by 230 on both axes, which keeps the boat's
        // proportions. Change the two together.
        var boat = scene.FindObject("Backdrop")!.Child("Boat").At(0, -112, 208, 92);
        boat.Draw(Look.Get("Sunolet boat", static () => new Sprite(520, 230, SunoletPicture.Boat) { Margin = 20 }));
        boat.Add(new StateMachine { Controller = Rowing });
    }

    static void Paint(SKCanvas canvas, bool isRace)
    {
        // Both states take the same number of draws, so hills, glints and bamboo stand in the same
        // places at noon and in the race. A draw added for one state alone would shift all that
        // follows it.
        var chance = new Random(11);
        // The sky reaches 20 below the waterline; the river is painted over that strip, so no gap
        // can show between them.
        canvas.FillDown(
            SKRect.Create(Width, Water + 20),
            0,
            Palette.Of(isRace ? 0x4ABCD0u : 0x7AD0C8u),
            Palette.Of(0xD8F4D8),
            Palette.Of(0xFFF6C8)
        );
        canvas.Glow(SKRect.Create(Width / 2 - 130, -60, 260, 260), 130, Palette.Of(0xFFF8D0), 60);
        canvas.Rays(Width / 2, 70, 26, 900, 0.05f, SKColors.White.WithAlpha(70));

        // Far: steep hills in the haze, paler the farther they are.
        for (var row = 0; row < 3; row++)
        for (var x = -60f; x < Width + 60; x += 92 + chance.Next(50))
        {
            // Each nearer row is 34 lower on the whole: the first is 150 to 279 high, the last 82
            // to 211. Nearer rows are painted later and so leave the tops of the far ones in view.
            var (height, half) = (150 + row * 6 + chance.Next(130) - row * 40, 46 + chance.Next(30));
            var color = Palette.Of(new[] { 0xA8D8C0u, 0x74BC9Eu, 0x3F947Au }[row]);
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x - half} {Water} C{x - half} {Water - height * 0.7f} {x - half * 0.5f} {Water - height} {x} {Water - height} C{x + half * 0.6f} {Water - height} {x + half * 0.9f} {Water - height * 0.5f} {x + half} {Water} Z"
                ),
                color.Lighter(0.25f),
                color
            );
        }

        canvas.FillDown(
            SKRect.Create(0, Water, Width, Height - Water),
            0,
            Palette.Of(isRace ? 0x6AE0C0u : 0x5AC4A0u),
            Palette.Of(0x1E8A6C),
            Palette.Of(0x0A4A3A)
        );
        for (var i = 0; i < 170; i++)
        {
            // The power draws the glints towards the horizon: half of them fall in the first 38%
            // of the depth. Length and thickness grow with the distance from the waterline, which
            // makes the water seem to lie flat.
            var y = Water + 6 + MathF.Pow(chance.NextSingle(), 1.4f) * 280;
            var (x, wide) = (chance.NextSingle() * Width, 14 + (y - Water) * 0.22f + chance.Next(30));
            canvas.Fill(
                SKRect.Create(x, y, wide, 1.5f + (y - Water) * 0.008f),
                1,
                SKColors.White.WithAlpha((byte)chance.Next(30, isRace ? 200 : 110))
            );
        }

        foreach (var side in (int[])[1, -1])
        {
            // The right bank is the left one mirrored: x becomes 1280 - x, so the pavilion at 104
            // lands at 1176. Its leaves still differ, because the generator simply runs on.
            canvas.Save();
            if (side < 0)
                canvas.Translate(Width, 0);
            canvas.Scale(side, 1);
            Pavilion(canvas, side);
            if (isRace)
            {
                Pennants(canvas);
                Surf(canvas, side);
            }

            Bamboo(canvas, chance);
            canvas.Restore();
        }
    }

    /// <summary>Middle: where the judges sit.</summary>
    static void Pavilion(SKCanvas canvas, int side)
    {
        canvas.Save();
        // The two pavilions stand 24 apart in height, so the mirroring is less plain.
        canvas.Translate(104, side > 0 ? 360 : 384);
        canvas.Shape("M-92 96 L92 96 L104 118 L-104 118 Z", Palette.Of(0xD8B080), Palette.Of(0x7A4E28));
        // Posts come before the roof, whose eaves cover their upper ends.
        foreach (var x in (int[])[-62, -22, 18, 58])
            canvas.FillDown(SKRect.Create(x, 22, 9, 76), 2, Palette.Of(0xF0502A), Palette.Of(0x8A1414));
        canvas.Shape(
            "M-104 30 C-70 22 -40 -4 -30 -24 L30 -24 C40 -4 70 22 104 30 L92 38 L-92 38 Z",
            Palette.Of(0x5AC8A0),
            Palette.Of(0x1A6A54),
            Palette.Of(0x0C4034)
        );
        canvas.Shape(
            "M-58 -24 C-36 -32 -14 -52 0 -76 C14 -52 36 -32 58 -24 L50 -18 L-50 -18 Z",
            Palette.Of(0x6AD8B0),
            Palette.Of(0x1A6A54)
        );
        canvas.Ball(0, -80, 7, Palette.Of(0xFFC83A));
        canvas.Stroke("M-92 36 L92 36 M-50 -19 L50 -19", Palette.Of(0xFFC83A), 3);
        foreach (var x in (int[])[-76, -4, 70])
        {
            canvas.Ball(x, 54, 11, Palette.Of(0xE8301E));
            canvas.Stroke($"M{x} 64 l0 12", Palette.Of(0xFFC83A), 3);
        }

        canvas.Restore();
    }

    static void Pennants(SKCanvas canvas)
    {
        canvas.Stroke("M0 170 Q110 250 236 180", Palette.Of(0x7A3A10), 3);
        uint[] colors = [0xE8301E, 0xFFC83A, 0x2A8AF0, 0xFFFFFF, 0x2EAA7C];
        for (var i = 0; i < 9; i++)
        {
            var x = 8 + i * 25;
            // Half a sine wave stands in for the sag of the rope: 172 at both ends and 209 at the
            // fifth pennant, where the rope hangs at about 212. If the rope's curve changes, this
            // must follow.
            var y = 172 + MathF.Sin(i / 8f * MathF.PI) * 37;
            canvas.Shape(
                FormattableString.Invariant($"M{x} {y} l22 2 l-12 32 Z"),
                Palette.Of(colors[i % 5]).Lighter(0.3f),
                Palette.Of(colors[i % 5])
            );
        }
    }

    /// <summary>The wake of the boats runs in to the bank.</summary>
    static void Surf(SKCanvas canvas, int side)
    {
        // Waves are listed from far to near, so that each nearer one overlaps those behind it.
        foreach (
            var (x, y, wide) in (ReadOnlySpan<(float, float, float)>)
                [(96, 506, 60), (22, 530, 74), (118, 548, 84), (40, 576, 104), (150, 596, 96), (4, 614, 130)]
        )
        {
            // Runs from 0.24 at the farthest wave to 0.96 at the nearest, which raises the height
            // from about 9 to 18. The invariant format below keeps a decimal comma out of the path
            // data.
            var near = (y - 470) / 150;
            var high = 6 + near * 13;
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x - wide * 0.6f} {y + high * 0.5f} C{x - wide * 0.3f} {y - high} {x + wide * 0.2f} {y - high} {x + wide * 0.6f} {y + high * 0.5f} Z"
                ),
                Palette.Of(0x9AF0D4),
                Palette.Of(0x3ABC98),
                Palette.Of(0x2A9A7C).WithAlpha(0)
            );
            using var crest = SKPath.ParseSvgPathData(
                FormattableString.Invariant(
                    $"M{x - wide * 0.42f} {y + high * 0.1f} C{x - wide * 0.2f} {y - high * 0.62f} {x + wide * 0.14f} {y - high * 0.5f} {x + wide * 0.46f} {y + high * 0.2f}"
                )
            );
            // The side makes the last number differ between the banks: 97 and 95 for the first
            // wave.
            canvas.Foam(crest, 4 + near * 5, SKColors.White, Palette.Of(0xA8E8D8), (int)x + side);
        }
    }

    /// <summary>Near: dark, and cut off by the edge.</summary>
    static void Bamboo(SKCanvas canvas, Random chance)
    {
        ReadOnlySpan<(float Foot, float Lean)> canes = [(6, 16), (34, 30), (64, 48)];
        foreach (var (x, lean) in canes)
            for (var joint = 0; joint < 6; joint++)
            {
                // Each piece starts 62 above the last and moves a sixth of the lean sideways, but
                // is only 58 long, which marks the joints.
                var (y, at) = (720 - joint * 62f, x + joint * lean / 6);
                canvas.Stroke(FormattableString.Invariant($"M{at} {y} l{lean / 6} -58"), Palette.Of(0x0C4A30), 13);
                canvas.Stroke(FormattableString.Invariant($"M{at - 3} {y} l{lean / 6} -58"), Palette.Of(0x3A9A5A), 3);
            }

        for (var i = 0; i < 34; i++)
        {
            // They grow from the joints, to either side.
            var ((foot, lean), joint, turn) = (canes[i % 3], i / 3 % 6, chance.Next(-62, 50));
            // The index runs through three canes, then six joints, then starts again: leaf 20
            // shares cane and joint with leaf 2. The foot of a leaf repeats the sum used for the
            // canes, so both must change together.
            canvas.Save();
            canvas.Translate(foot + joint * lean / 6, 720 - joint * 62);
            // Every fourth leaf is turned over to point left, with its tilt mirrored.
            canvas.RotateDegrees(i % 4 == 1 ? 180 - turn : turn);
            canvas.Shape("M0 0 C14 -9 38 -9 62 0 C38 9 14 9 0 0 Z", Palette.Of(i % 3 == 0 ? 0x4AA860u : 0x1E7A4Au), Palette.Of(0x0A3A26));
            canvas.Restore();
        }
    }
}
