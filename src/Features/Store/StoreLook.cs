/*
 * Draws the store's pictures with SkiaSharp instead of loading them. Each public member hands
 * Look.Get a name and a recipe, and the name tells apart the variants of one picture. A card is
 * painted from the back to the front: Ground lays the shadow, the colour and the light, then
 * DrawHeap or Chest puts the goods on it, and GoldEdge closes the rim last, over whatever reached
 * it. DrawHeap picks rows of the Stacks table and has Stack paint them coin by coin. Nothing here
 * changes after start but what Look.Get does with the sprites.
 */
using SkiaSharp;

/// <summary>The store's own pictures.</summary>
static class StoreLook
{
    /// <summary>
    /// The drawings count from 0, 0 to these sizes, but several places in them are plain numbers,
    /// such as the heap's foot at 74 in Card or the chest at 104 in Pack. Whoever changes a size
    /// has to move those too.
    /// </summary>
    public static readonly Vector2 Card = new(218, 204),
        Pack = new(350, 408),
        Extra = new(190, 96),
        Side = new(190, 204);

    /// <summary>The stacks of a heap, from the back to the front: where they stand, and how many coins are in them.</summary>
    static readonly (float X, float Y, int Coins)[] Stacks =
    [
        (0, 0, 3),
        (-1, 0.16f, 2),
        (1, 0.2f, 4),
        (-0.45f, -0.5f, 7),
        (0.55f, -0.56f, 6),
        (-1.6f, -0.2f, 5),
        (1.65f, -0.24f, 3),
        (0.05f, -0.95f, 9),
        (-1.05f, -0.9f, 8),
        (1.15f, -0.95f, 8),
        (-2.1f, 0.1f, 2),
        (2.15f, 0.12f, 2),
    ];

    /// <summary>What a purchase adds to the way to the next VIP level; nothing where the server doesn't say.</summary>
    public static string Points(int points) => points > 0 ? $"👑 +{points:N0}" : "";

    /// <summary>A good on its ground. The more it brings, the more lies there.</summary>
    public static Sprite Good(int index) => Look.Get($"good {index}", () => new Sprite(Card.X, Card.Y, canvas =>
            {
                // The u on the numbers is needed: the variables take their type from the tuples,
                // and an int variable wouldn't pass for the uint that Ground wants. An index of 6
                // or more keeps the last pair of colours.
                var (top, foot) = index switch
                {
                    < 2 => (0x3F6BC8u, 0x152A66u),
                    < 4 => (0x7C4DC9u, 0x2A1259u),
                    < 6 => (0xB03A8Cu, 0x4A0E3Cu),
                    _ => (0xD8641Eu, 0x6E1410u),
                };
                Ground(canvas, Card, 18, top, foot, new(Card.X / 2, 66));
                // Whole-number division spreads the goods over the twelve stacks: index 0 gives 1,
                // index 3 gives 1 + 33 / 7 = 5, and index 7 gives 1 + 11 = 12. A higher index adds
                // nothing more, as the table ends there.
                DrawHeap(canvas, Card.X / 2, 74, 19, 1 + index * 11 / 7);
                canvas.GoldEdge(SKRect.Create(2, 2, Card.X - 4, Card.Y - 4), 18, 3);
            }) { Margin = 14 });

    /// <summary>The slim one of an extra offer.</summary>
    public static Sprite ExtraGround => Look.Get("extra good", () => new Sprite(Extra.X, Extra.Y, static canvas =>
            {
                // The light stands at the left, over the heap. Its glow begins at 42 - 62 = -20,
                // and only the clipping in Ground keeps it inside the card.
                Ground(canvas, Extra, 16, 0x1F7A6A, 0x08322E, new(42, 50));
                DrawHeap(canvas, 42, 60, 13, 4);
                canvas.GoldEdge(SKRect.Create(2, 2, Extra.X - 4, Extra.Y - 4), 16, 2.5f);
            }) { Margin = 14 });

    /// <summary>
    /// Only "newer" is red; any other type gets the blue ground and the brown chest, though under a
    /// name of its own.
    /// </summary>
    public static Sprite PackGround(string type) => Look.Get($"pack {type}", () => new Sprite(Pack.X, Pack.Y, canvas =>
            {
                var isNew = type == "newer";
                Ground(canvas, Pack, 24, isNew ? 0xE23A5Eu : 0x3E7BE8u, isNew ? 0x5A0E2Eu : 0x101E5Cu, new(Pack.X / 2, 104));
                // The heap goes first because the chest stands before it. With all twelve stacks
                // it reaches about 104 to each side of the middle, the chest only 60, so the coins
                // show on both sides.
                DrawHeap(canvas, Pack.X / 2, 146, 24, 12);
                Chest(canvas, Pack.X / 2, 104, 120, isNew ? 0xB4262Eu : 0x7A4A1Eu, isNew ? 0x5E0C16u : 0x3E2208u);
                canvas.GoldEdge(SKRect.Create(3, 3, Pack.X - 6, Pack.Y - 6), 24, 4);
            }) { Margin = 18 });

    /// <summary>
    /// Two stacks for each step, so size 6 already shows all twelve and size 0 an empty picture.
    /// The outermost stack ends about 156 from the middle, within the 170 there are.
    /// </summary>
    public static Sprite Heap(int size) =>
        Look.Get($"gold heap {size}", () => new Sprite(340, 170, canvas => DrawHeap(canvas, 170, 116, 36, size * 2)));

    /// <summary>Light behind what was won.</summary>
    public static Sprite Glory => Look.Get("glory", () => new Sprite(620, 620, static canvas =>
            {
                // The rays have to be on the canvas before the fade, which works on what is
                // already drawn.
                canvas.Rays(310, 310, 18, 300, 0.09f, Palette.Gold.WithAlpha(90));
                // The rays end in the dark, not at an edge.
                using (
                    var fade = SKShader.CreateRadialGradient(
                        new SKPoint(310, 310),
                        300,
                        [SKColors.White, SKColors.White, SKColors.Transparent],
                        [0, 0.35f, 1],
                        SKShaderTileMode.Clamp
                    )
                )
                using (var paint = new SKPaint { Shader = fade, BlendMode = SKBlendMode.DstIn })
                    canvas.DrawRect(0, 0, 620, 620, paint);
                // Comes after the fade, since DstIn multiplies all that is there by the gradient's
                // alpha: full up to 105 from the middle, nothing from 300 on. Drawn earlier, this
                // glow would be thinned as well.
                canvas.Glow(SKRect.Create(180, 180, 260, 260), 130, Palette.Gold.WithAlpha(130), 60);
            }));

    public static Sprite LevelCard(VipLevelUpControl.eVipLevelStatus status) =>
        Look.Get($"vip {status}", () => new Sprite(620, 360, canvas =>
            {
                // Every status besides gold and black falls to the violet card.
                var (top, foot) = status switch
                {
                    VipLevelUpControl.eVipLevelStatus.eGold => (0xB8791Au, 0x4A2604u),
                    VipLevelUpControl.eVipLevelStatus.eBlack => (0x34323Cu, 0x08070Cu),
                    _ => (0x6A3FC0u, 0x1E0E4Eu),
                };
                Ground(canvas, new(620, 360), 28, top, foot, new(310, 150));
                canvas.GoldEdge(SKRect.Create(4, 4, 612, 352), 28, 6);
            }) { Margin = 20 });

    /// <summary>Behind the store's event.</summary>
    public static Sprite EventGround => SideGround("event", 0x4A3AA0, 0x1A1048, static _ => { });

    /// <summary>In place of news: for whoever has never bought anything, and for all others.</summary>
    public static Sprite FirstGround =>
        SideGround("first", 0xC42E6E, 0x4A0A34, static canvas => Chest(canvas, Side.X / 2, 74, 92, 0xB4262E, 0x5E0C16));

    /// <summary>
    /// Ten stacks leave out the two outermost of the table, so the heap stays within about 75 of
    /// the middle.
    /// </summary>
    public static Sprite ThanksGround =>
        SideGround("thanks", 0x2F7CC8, 0x0E2A5E, static canvas => DrawHeap(canvas, Side.X / 2, 104, 21, 10));

    /// <summary>
    /// The name given to Look.Get holds neither the colours nor the drawing, so each look needs a
    /// name of its own. What draw paints lies over the ground and under the gold edge.
    /// </summary>
    static Sprite SideGround(string name, uint top, uint foot, Action<SKCanvas> draw) =>
        Look.Get($"side {name}", () => new(Side.X, Side.Y, canvas =>
            {
                Ground(canvas, Side, 16, top, foot, new(Side.X / 2, 70));
                draw(canvas);
                canvas.GoldEdge(SKRect.Create(2, 2, Side.X - 4, Side.Y - 4), 16, 2.5f);
            }) { Margin = 12 });

    /// <summary>A chest of wood, silver or gold.</summary>
    public static Sprite Treasure(int level) => Look.Get($"treasure {level}", () => new Sprite(150, 118, canvas =>
            {
                // Level 1 and below is brown, 2 is grey blue, 3 and above is red. The bands and
                // the lock are gold at every level.
                var (light, dark) = level switch
                {
                    <= 1 => (0x8A5A2Au, 0x4A2A0Au),
                    2 => (0x9AA8C8u, 0x4A5676u),
                    _ => (0xD8302Eu, 0x6E0C16u),
                };
                Chest(canvas, 75, 56, 130, light, dark);
            }));

    /// <summary>
    /// Paints the card's bottom layer, 2 in from each side. The gold edge is left to the callers,
    /// because it must lie over what they put on the ground.
    /// </summary>
    static void Ground(SKCanvas canvas, Vector2 size, float rounding, uint top, uint foot, Vector2 light)
    {
        var area = SKRect.Create(2, 2, size.X - 4, size.Y - 4);
        // The shadow sits 5 lower than the card and so ends 3 below the given size, even before it
        // blurs. The sprites that use this ground all set a Margin.
        canvas.Glow(SKRect.Create(2, 7, size.X - 4, size.Y - 4), rounding, SKColors.Black.WithAlpha(140), 6);
        canvas.FillDown(area, rounding, Palette.Of(top), Palette.Of(foot));
        // The clip holds rays and glow within the rounded corners. It must be undone before
        // returning, or the heap, the chest and the edge drawn next would be cut too.
        canvas.Save();
        using (var round = new SKRoundRect(area, rounding))
            canvas.ClipRoundRect(round, antialias: true);
        // Width plus height is longer than the card's diagonal, so the rays get to every corner
        // wherever in the card the light stands.
        canvas.Rays(light.X, light.Y, 14, size.X + size.Y, 0.08f, Palette.PaleGold.WithAlpha(30));
        canvas.Glow(SKRect.Create(light.X - 62, light.Y - 46, 124, 92), 46, Palette.Gold.WithAlpha(110), 24);
        canvas.Restore();
    }

    /// <param name="y">Of the foremost stack's foot.</param>
    static void DrawHeap(SKCanvas canvas, float x, float y, float radius, int stacks)
    {
        // Take goes by the table's order, which therefore decides what a small heap is made of.
        // Sorting by falling depth then paints the far stacks first, so that nearer ones cover
        // them.
        foreach (var (place, depth, coins) in Stacks.Take(stacks).OrderBy(static stack => -stack.Y))
            Stack(canvas, x + place * radius * 1.55f, y - depth * radius * 0.9f - radius * 0.9f, radius, coins);
    }

    /// <summary>Coins upon each other, seen a little from above.</summary>
    static void Stack(SKCanvas canvas, float x, float foot, float radius, int coins)
    {
        // Both follow the radius, so a coin keeps its shape at any size: at radius 36 the oval is
        // 14.4 high from its middle, and a coin 8.64 thick.
        var (flat, thick) = (radius * 0.4f, radius * 0.24f);
        // The gradient is laid between the stack's own left and right ends in canvas coordinates,
        // so it can't be shared between stacks.
        using var rim = SKShader.CreateLinearGradient(
            new SKPoint(x - radius, 0),
            new SKPoint(x + radius, 0),
            [Palette.Of(0x9A5A08), Palette.Of(0xFFD75A), Palette.Of(0xE89A12), Palette.Of(0x7A4404)],
            [0, 0.3f, 0.65f, 1],
            SKShaderTileMode.Clamp
        );
        using var side = new SKPaint { IsAntialias = true, Shader = rim };
        using var edge = new SKPaint
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = 1,
            Color = Palette.Of(0x6A3A02).WithAlpha(170),
        };
        using var gloss = SKShader.CreateLinearGradient(
            new SKPoint(x - radius, 0),
            new SKPoint(x + radius, 0),
            [Palette.Of(0xFFF3B0), Palette.Of(0xFFC93A), Palette.Of(0xE0930E)],
            SKShaderTileMode.Clamp
        );
        using var face = new SKPaint { IsAntialias = true, Shader = gloss };
        // From the bottom up, as each coin hides the face of the one below. The shift runs through
        // -1, 0, 1 and starts again, in twentieths of the radius.
        for (var coin = 0; coin < coins; coin++)
        {
            // No stack is quite straight.
            var (middle, top) = (x + (coin * 7 % 3 - 1) * radius * 0.05f, foot - coin * thick);
            canvas.DrawOval(middle, top, radius, flat, side);
            canvas.DrawRect(middle - radius, top - thick, radius * 2, thick, side);
            canvas.DrawOval(middle, top - thick, radius, flat, face);
            canvas.DrawOval(middle, top - thick, radius, flat, edge);
        }

        // A smaller ring on the topmost face. It repeats the shift of the last coin, number coins
        // - 1, to sit in its middle.
        var head = foot - coins * thick;
        canvas.DrawOval(x + ((coins - 1) * 7 % 3 - 1) * radius * 0.05f, head, radius * 0.68f, flat * 0.68f, edge);
    }

    /// <summary>
    /// Here y is the middle of the chest, not its foot. The parts overlap, and each hides the joint
    /// of those before it, so their order counts.
    /// </summary>
    static void Chest(SKCanvas canvas, float x, float y, float width, uint light, uint dark)
    {
        var (high, left) = (width * 0.72f, x - width / 2);
        var top = y - high / 2;
        canvas.Glow(SKRect.Create(left, top + 8, width, high), 12, SKColors.Black.WithAlpha(130), 8);
        canvas.FillDown(SKRect.Create(left, top, width, high * 0.52f), width * 0.16f, Palette.Of(light).Lighter(0.2f), Palette.Of(light));
        // The body begins at 0.42 of the height while the lid goes on to 0.52, which hides the
        // lid's rounded lower corners.
        canvas.FillDown(SKRect.Create(left, top + high * 0.42f, width, high * 0.58f), width * 0.05f, Palette.Of(light), Palette.Of(dark));
        // The bands cover 0.08 to 0.2 and 0.8 to 0.92 of the width, equally far from both sides.
        foreach (var band in (float[])[0.08f, 0.8f])
            canvas.FillDown(
                SKRect.Create(left + width * band, top, width * 0.12f, high),
                3,
                Palette.PaleGold,
                Palette.Gold,
                Palette.Of(0xB06A0C)
            );
        // Lies over the joint at 0.42 and over the bands, and stands out by 2 on each side.
        canvas.FillDown(
            SKRect.Create(left - 2, top + high * 0.4f, width + 4, high * 0.1f),
            3,
            Palette.PaleGold,
            Palette.Gold,
            Palette.DeepGold
        );
        canvas.FillDown(
            SKRect.Create(x - width * 0.1f, top + high * 0.34f, width * 0.2f, high * 0.28f),
            5,
            Palette.PaleGold,
            Palette.Of(0xC07A10)
        );
        canvas.Fill(SKRect.Create(x - width * 0.025f, top + high * 0.43f, width * 0.05f, high * 0.11f), 3, Palette.Ink);
        canvas.GoldEdge(SKRect.Create(left, top, width, high), width * 0.12f, 2);
    }
}
