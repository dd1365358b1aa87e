/*
 * Draws what activities show: the gate that breaks, the walls between a bar's cells, the chests
 * and the icons. Gate turns a share into one of six stages, which is part of the picture's key,
 * and has Wall, Doors and Torch paint on one canvas from back to front. ActivityBar rounds by the
 * same Cells that Lattice draws, so lit cells end at a wall.
 */
using SkiaSharp;

/// <summary>What activities at the machines are about.</summary>
static class ActivityLook
{
    /// <summary>So many times a gate looks worse before it falls.</summary>
    const int Blows = 5;

    /// <summary>A bar of cells has so many.</summary>
    public const int Cells = 12;

    /// <summary>The walls between them.</summary>
    public static Sprite Lattice => Look.Get("activity lattice", static () => new Sprite(380, 24, static canvas =>
            {
                // Starts at 1 and stops before Cells: eleven walls part twelve cells, and none
                // stands at an edge. The first is centred at 31.67.
                for (var wall = 1; wall < Cells; wall++)
                    canvas.Fill(SKRect.Create(380f * wall / Cells - 1.5f, 2, 3, 20), 0, Palette.Of(0x1A1240));
            }));

    /// <summary>What there is to win: baskets hold a better chest than gates hide.</summary>
    public static SpriteParameter Treasures
    {
        // Builds a new table at each reading, so whoever needs it often should keep it.
        get
        {
            var pictures = new SpriteParameter();
            // A gate of level 0 gets chest 0, a basket of level 0 gets chest 1. At the top level
            // both get the same one, since Chest stops at the best.
            for (var level = 0; level < Look.Chests; level++)
                foreach (var (type, more) in ((string, int)[])[("gate", 0), ("basket", 1)])
                    pictures.Table.Add(type, $"{level}", Chest(level + more));
            return pictures;
        }
    }

    /// <summary>The activities themselves, by their type.</summary>
    public static SpriteParameter Icons =>
        new()
        {
            SpriteList = new()
            {
                ["race"] = Look.Emoji("🏁", 40),
                ["gate"] = Look.Emoji("🏰", 40),
                ["basket"] = Look.Emoji("🧺", 40),
            },
        };

    /// <summary>
    /// Levels above the last picture get the last.
    /// </summary>
    public static Sprite Chest(int level) => Look.Chest(Math.Min(level, Look.Chests - 1), isOpen: false);

    /// <summary>
    /// One path for each blow, in the order they appear. Whoever raises Blows must add paths, or
    /// the last stages look alike.
    /// </summary>
    static readonly string[] Cracks =
    [
        "M150 120 L162 146 L152 162 L170 190",
        "M268 96 L250 124 L262 140 L240 168 L246 186",
        "M196 212 L210 182 L198 160 L216 138 L208 112",
        "M140 196 L168 206 L184 196 L206 216 L232 204",
        "M272 214 L252 196 L230 176 L236 150 L224 126",
    ];

    /// <summary>The gate that wins shake. The more it has suffered, the more gold shines through.</summary>
    /// <param name="left">The share of its strength.</param>
    public static Sprite Gate(float left)
    {
        // Rounded up, so the first loss already shows a crack: 0.95 left gives 0.25, thus 1 blow;
        // 0.65 gives 1.75, thus 2. A share above 1 or below 0 is held to 0 or 5 blows.
        var blows = Math.Clamp((int)MathF.Ceiling((1 - left) * Blows), 0, Blows);
        return Look.Get($"activity gate {blows}", () => new Sprite(420, 260, canvas =>
            {
                var area = SKRect.Create(420, 260);
                using (var round = new SKRoundRect(area, 18))
                    canvas.ClipRoundRect(round, antialias: true);
                canvas.FillDown(area, 0, Palette.Of(0x2A1A5A), Palette.Of(0xA04468), Palette.Of(0xF0A05A));
                Wall(canvas);
                Doors(canvas);
                // Cracks come after the doors, to lie on them, and before the ground and the
                // torches, which cover them.
                foreach (var crack in Cracks.Take(blows))
                {
                    using var path = SKPath.ParseSvgPathData(crack);
                    canvas.Neon(path, Palette.Of(0xFFC84A), 5);
                }

                // Hides the lower ends of wall and doors, which reach below 226.
                canvas.FillDown(SKRect.Create(0, 226, 420, 34), 0, Palette.Of(0x6A4A3A), Palette.Of(0x2E1E22));
                foreach (var x in (float[])[84, 336])
                    Torch(canvas, x);
                canvas.GoldEdge(area, 18, 4);
            }));
    }

    static void Wall(SKCanvas canvas)
    {
        var stone = Palette.Of(0x6E6484);
        // The battlements reach down to 58 and the wall begins at 52, so no gap opens between
        // them.
        for (var i = 0; i < 7; i++)
            canvas.FillDown(SKRect.Create(10 + i * 60, 28, 38, 30), 4, stone.Lighter(0.25f), stone);
        canvas.FillDown(SKRect.Create(0, 52, 420, 200), 0, stone.Lighter(0.15f), stone.Darker(0.4f));
        // Odd rows are shifted by 33, half a stone's step. Counting from -1 fills the space this
        // leaves at the left edge.
        for (var row = 0; row < 6; row++)
        for (var i = -1; i < 7; i++)
            canvas.Line(SKRect.Create(i * 66 + row % 2 * 33, 58 + row * 30, 62, 26), 5, SKColors.Black.WithAlpha(46), 2);
    }

    static void Doors(SKCanvas canvas)
    {
        var (wood, iron) = (Palette.Of(0x9A5C2E), Palette.Of(0x3C3A4A));
        canvas.Shape("M112 240 V128 Q112 66 210 66 Q308 66 308 128 V240 Z", Palette.Of(0xA49AB8), Palette.Of(0x5A5070));
        // Saved because the clip below would otherwise also cut off the rings and all that Gate
        // draws afterwards.
        canvas.Save();
        using (var arch = SKPath.ParseSvgPathData("M126 240 V132 Q126 80 210 80 Q294 80 294 132 V240 Z"))
            canvas.ClipPath(arch, antialias: true);
        // Eight planks, 21 apart, fill the arch from 126 to 294.
        for (var i = 0; i < 8; i++)
            canvas.FillDown(SKRect.Create(126 + i * 21, 76, 19.5f, 170), 2, wood.Lighter(i % 2 * 0.1f + 0.1f), wood.Darker(0.35f));
        canvas.Fill(SKRect.Create(207.5f, 76, 5, 170), 0, iron.Darker(0.4f));
        foreach (var y in (float[])[122, 192])
        {
            canvas.FillDown(SKRect.Create(120, y, 180, 15), 3, iron.Lighter(0.3f), iron);
            for (var i = 0; i < 8; i++)
                canvas.Ball(136 + i * 21, y + 7.5f, 3.5f, Palette.Of(0xB8B4C8));
        }

        // The rings come after this, free of the arch's clip.
        canvas.Restore();
        foreach (var x in (float[])[198, 222])
            canvas.Line(SKRect.Create(x - 6, 158, 12, 12), 6, Palette.Gold, 3);
    }

    /// <summary>
    /// The flame is built around x and reaches down to about 150, over the top of the shaft at 146,
    /// so it has to be drawn last.
    /// </summary>
    static void Torch(SKCanvas canvas, float x)
    {
        canvas.Glow(SKRect.Create(x - 34, 96, 68, 68), 34, Palette.Of(0xFFA03A).WithAlpha(150), 16);
        canvas.Fill(SKRect.Create(x - 4, 146, 8, 40), 3, Palette.Of(0x4A2E1A));
        canvas.Shape(
            $"M{x} 104 Q{x + 18} 130 {x + 9} 146 Q{x} 154 {x - 9} 146 Q{x - 18} 130 {x} 104 Z",
            Palette.Of(0xFFE27A),
            Palette.Of(0xFF6A2A)
        );
    }
}
