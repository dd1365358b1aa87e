/*
 * Paints the egg machines, their chosen frame and buttons, and lays out the stones of the pets'
 * elements. Machine builds its picture from the inside out: the foot, the glass, the eggs clipped
 * to the glass, then the rim and shine over them. The eggs come from NestLook, so they look as
 * they do in a nest. A picture is asked of Look.Get under a name, and that name has to carry
 * whatever its painter depends on, as the kind does in Machine.
 */
using SkiaSharp;
using Zelk.Sheets;

/// <summary>The machines that give eggs.</summary>
static class LotteryLook
{
    public static Sprite Chosen => Look.Get("egg machine chosen", static () => new Sprite(60, 60, static canvas =>
            {
                canvas.FillDown(SKRect.Create(1, 1, 58, 58), 12, Palette.Of(0x7A4FC4), Palette.Of(0x3A2278));
                canvas.GoldEdge(SKRect.Create(3, 3, 54, 54), 11, 4);
            }) { Borders = new Borders(18) });

    /// <summary>
    /// Both logos write to the same picture, so it shows the machine whose status came last. The
    /// status itself is not read; the kind caught by the lambda decides, and a kind other than
    /// "gold" gets the colours of "egg".
    /// </summary>
    public static MachineLogoStatus[] Logos(Image picture) =>
        [
            .. ((string[])["egg", "gold"]).Select(kind =>
            {
                var logo = new MachineLogoStatus(kind);
                logo.OnStatus.To(picture, p => p.Sprite = Machine(kind));
                return logo;
            }),
        ];

    /// <summary>A glass ball full of eggs on a painted foot, by the machine's class.</summary>
    public static Sprite Machine(string kind) => Look.Get($"egg machine {kind}", () => new Sprite(222, 350, canvas =>
            {
                var isGold = kind == "gold";
                var color = Palette.Of(isGold ? 0xE2A21Cu : 0xE0476Au);
                canvas.Glow(SKRect.Create(20, 322, 182, 22), 11, SKColors.Black.WithAlpha(150), 6);
                canvas.FillDown(SKRect.Create(24, 198, 174, 136), 26, color.Lighter(0.3f), color, color.Darker(0.55f));
                canvas.FillDown(SKRect.Create(12, 186, 198, 30), 12, Palette.PaleGold, Palette.Gold, Palette.Of(0x9A6414));
                canvas.Fill(SKRect.Create(52, 262, 78, 56), 16, Palette.Of(0x1C0D2E));
                canvas.Line(SKRect.Create(52, 262, 78, 56), 16, Palette.Gold, 3);
                canvas.Ball(164, 264, 25, Palette.Of(0xF4E3BE));
                canvas.Fill(SKRect.Create(158, 240, 12, 48), 6, Palette.Of(0xB67A22));
                canvas.Star(76, 238, 5, 13, 6, Palette.PaleGold);
                canvas.Star(111, 238, 5, 13, 6, Palette.PaleGold);
                canvas.Star(146, 232, 5, 9, 4, Palette.PaleGold);

                using var glass = new SKPathBuilder();
                glass.AddOval(SKRect.Create(11, 6, 200, 192));
                using var ball = glass.Detach();
                canvas.FillPath(ball, Palette.Of(0x8FD3FF).WithAlpha(90), Palette.Of(0x3D4FA8).WithAlpha(150));
                canvas.Save();
                canvas.ClipPath(ball, antialias: true);
                // A fixed seed for each kind heaps the eggs alike whenever the picture is painted.
                // Adding or moving a call to it changes the heap.
                var chance = new Random(isGold ? 5 : 4);
                using var paint = new SKPaint { IsAntialias = true };
                for (var egg = 0; egg < 22; egg++)
                {
                    canvas.Save();
                    // Six eggs to a row, so egg 8 starts in column 2 of row 1, at 94 and 112, and
                    // is then shaken by up to 5 across and 4 down. The last row has only four.
                    canvas.Translate(26 + egg % 6 * 34 + chance.Next(-5, 6), 84 + egg / 6 * 28 + chance.Next(-4, 5));
                    canvas.RotateDegrees(chance.Next(-60, 61));
                    // Gold holds levels 2 and 3 by chance. The other holds level 1, but level 2
                    // where egg % 5 is 4, thus for eggs 4, 9, 14 and 19.
                    NestLook
                        .Egg(Pets.EggOf(Pets.Elements[chance.Next(3)], isGold ? 2 + chance.Next(2) : 1 + egg % 5 / 4))
                        .Draw(canvas, SKRect.Create(-22, -27, 44, 54), paint);
                    canvas.Restore();
                }

                // Ends the clip, which would otherwise cut off the outer half of the rim.
                canvas.Restore();
                canvas.StrokePath(ball, SKColors.White.WithAlpha(170), 4);
                canvas.Stroke("M38 74C46 48 62 32 86 24", SKColors.White.WithAlpha(200), 9);
                NestLook.Egg(Pets.EggOf(isGold ? Pets.Red : Pets.Blue, isGold ? 3 : 1)).Draw(canvas, SKRect.Create(70, 268, 40, 48), paint);
            }) { Margin = 4 });

    /// <summary>The stone of one colour, or a little heap of all.</summary>
    public static void Stones(this SceneObject item, StringEvent color, float x, float y, float size)
    {
        Image[] stones = [.. Pets.Elements.Select(_ => item.Child("Stone").Add(new Image()))];
        color.To(type =>
        {
            // A type that is no element means the heap. For a single colour the first stone takes
            // that colour, whichever it is, and the others are hidden.
            var isHeap = !Pets.Elements.Contains(type);
            for (var i = 0; i < stones.Length; i++)
            {
                var stone = stones[i].Owner;
                stone.Active = isHeap || i == 0;
                stones[i].Sprite = Look.Stone(isHeap ? Pets.Elements[i] : type);
                // With a size of 100 the stones are 66 wide and stand at -42, 0 and 42, the middle
                // one 18 up and the outer ones 12 down. This counts on three elements.
                if (isHeap)
                    stone.At(x + (i - 1) * size * 0.42f, y + (i == 1 ? size * 0.18f : -size * 0.12f), size * 0.66f, size * 0.66f);
                else
                    stone.At(x, y, size, size);
            }
        });
    }

    /// <summary>The button for one egg, and that for several.</summary>
    public static BasicSpriteParameter Draws =>
        new()
        {
            Sprites =
            [
                new("lotteryRunNomalBackGround", Look.Button(Tone.Green, 72)),
                new("lotteryRunSpecBackGround", Look.Button(Tone.Gold, 72)),
            ],
        };
}
