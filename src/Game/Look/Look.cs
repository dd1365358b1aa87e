/*
 * Draws the common pictures of the scenes in code and keeps them by name. A property or method
 * puts its arguments into a name and passes it to Get with a recipe; the recipe runs when the name
 * is new, and later calls share that Sprite. A recipe states the size, the callback that paints on
 * the canvas and, where needed, the Borders and Margin. Colors gives buttons and bar fills the
 * same pair of colours for a tone. PaintTile stands apart: it paints straight onto the caller's
 * canvas and keeps nothing.
 */
using SkiaSharp;

/// <summary>The pictures that every scene is built from. Each is drawn once and then shared.</summary>
public static partial class Look
{
    /// <summary>
    /// One store for all parts of this class and for whoever calls Get. A name that is already in
    /// it returns the earlier picture, whatever the new recipe would have drawn.
    /// </summary>
    static readonly SpriteCache Drawn = new();

    /// <summary>The picture of that name, made by the recipe when it is first asked for.</summary>
    public static Sprite Get(string name, Func<Sprite> make) => Drawn.GetOrAdd(name, make);

    /// <summary>A picture character with a soft shadow at its foot.</summary>
    public static Sprite Emoji(string character, float size, bool shadow = false) =>
        Get($"emoji {character} {size} {shadow}", () => new Sprite(size * 1.24f, size * 1.24f, canvas =>
            {
                // Half of the side of size * 1.24, so the character stands in the centre with some
                // room around it. At size 100 the side is 124 and the middle 62; the shadow's box
                // then spans 22 to 102 across and 104 to 118 down, still inside the picture.
                var middle = size * 0.62f;
                if (shadow)
                    canvas.Glow(
                        SKRect.Create(middle - size * 0.4f, size * 1.04f, size * 0.8f, size * 0.14f),
                        size,
                        SKColors.Black.WithAlpha(70),
                        size * 0.05f
                    );
                canvas.Emoji(character, middle, middle, size);
            }));

    /// <summary>The background of a scene: a lit middle, rays and stars.</summary>
    public static Sprite Backdrop(Palette palette, float width = 1280, float height = 720) =>
        Get($"backdrop {palette.Heart} {palette.Sky} {width}", () => new Sprite(width, height, canvas =>
            {
                // The light sits above the centre: at 1280 x 720 this is (640, 252). The
                // gradient's radius is then about 819, with the sky colour reached at about 451.
                // The lower corners are about 793 away, so they come out nearly, but not fully, in
                // the darkest colour.
                var middle = new SKPoint(width / 2, height * 0.35f);
                using (
                    var sky = SKShader.CreateRadialGradient(
                        middle,
                        width * 0.64f,
                        [palette.Heart, palette.Sky, Palette.Of(0x07030E)],
                        [0, 0.55f, 1],
                        SKShaderTileMode.Clamp
                    )
                )
                using (var paint = new SKPaint { Shader = sky, IsDither = true })
                    canvas.DrawRect(0, 0, width, height, paint);
                canvas.Rays(middle.X, middle.Y, 12, 1600, 0.04f, palette.Rays.WithAlpha(14));
                // The fixed seed gives the same stars each time. Every star takes its numbers in
                // the order opacity, x, y, radius, so one more call in the loop, or another order,
                // moves them all.
                var chance = new Random(4);
                using var star = new SKPaint { IsAntialias = true };
                for (var i = 0; i < 90; i++)
                {
                    // The upper bound is left out, so the opacity runs from 20 to 109.
                    star.Color = Palette.PaleGold.WithAlpha((byte)chance.Next(20, 110));
                    canvas.DrawCircle(chance.NextSingle() * width, chance.NextSingle() * height, chance.NextSingle() * 1.8f, star);
                }
            }));

    /// <summary>The strip behind a header or footer, with a golden line on its inner side.</summary>
    public static Sprite Bar(Palette palette, bool lineBelow) => Get($"bar {palette.Bar} {lineBelow}", () => new Sprite(32, 64, canvas =>
            {
                canvas.FillDown(SKRect.Create(32, 64), 0, palette.Bar, palette.DeepBar);
                // With lineBelow the line covers 62 to 64, the lower end of a header; otherwise it
                // covers 0 to 2, the upper end of a footer. Either way it lies within the border
                // of 4.
                canvas.Fill(SKRect.Create(0, lineBelow ? 62 : 0, 32, 2), 0, Palette.Gold.WithAlpha(170));
            }) { Borders = new Borders(4) });

    /// <summary>The golden frame of a machine, with light around it. Its inside is empty.</summary>
    public static Sprite GoldFrame => Get("gold frame", () => new Sprite(120, 120, canvas =>
            {
                // The inset of 5.5 is half of the edge's 11, so a line of that width, centred on
                // the area, just reaches the picture's rim.
                var area = SKRect.Create(5.5f, 5.5f, 109, 109);
                using var hole = new SKPathBuilder();
                // The hole lies 3 inside the area, and its rounding shrinks by the same 3, from 22
                // to 19, so both curves stay parallel. The light thus runs a little way in under
                // the gold and leaves no gap beside it.
                hole.AddRoundRect(new SKRoundRect(SKRect.Inflate(area, -3, -3), 19));
                using var path = hole.Detach();
                canvas.Save();
                // Difference keeps what is outside the hole, so the glow cannot fill the frame's
                // inside. The clip has to end before the edge is drawn, as it would cut away the
                // gold's inner part too.
                canvas.ClipPath(path, SKClipOperation.Difference, antialias: true);
                canvas.Glow(area, 22, Palette.Of(0xFFB300).WithAlpha(110), 14);
                canvas.Restore();
                canvas.GoldEdge(area, 22, 11);
            }) { Borders = new Borders(40), Margin = 30 });

    /// <summary>
    /// A window's ground in the palette's own colours, built up as shadow, fill, gloss and golden
    /// edge. The shadow lies 6 lower than the panel. The gloss ends at 9 + 26 = 35, within the
    /// border of 44.
    /// </summary>
    public static Sprite Panel(Palette palette) => Get($"panel {palette.Panel}", () => new Sprite(120, 120, canvas =>
            {
                var area = SKRect.Create(3, 3, 114, 114);
                canvas.Glow(SKRect.Create(3, 9, 114, 114), 22, SKColors.Black.WithAlpha(170), 10);
                canvas.FillDown(area, 22, palette.Panel, palette.DeepPanel);
                canvas.Fill(SKRect.Create(9, 9, 102, 26), 16, SKColors.White.WithAlpha(16));
                canvas.GoldEdge(area, 22, 5);
            }) { Borders = new Borders(44), Margin = 24 });

    /// <summary>A dark, sunken box for values and lists.</summary>
    public static Sprite Well => Get("well", () => new Sprite(60, 60, canvas =>
            {
                // The fill is translucent, so what is behind the box shows through darkened.
                canvas.Fill(SKRect.Create(1, 1, 58, 58), 12, SKColors.Black.WithAlpha(150));
                canvas.Line(SKRect.Create(1, 1, 58, 58), 12, Palette.Gold.WithAlpha(120), 1.5f);
            }) { Borders = new Borders(16) });

    /// <summary>Nothing, for a place that shows its own ground until a picture has come.</summary>
    public static Sprite NoPicture => Get("no picture", static () => new Sprite(4, 4, static _ => { }));

    /// <summary>Behind what a voucher wins: a ticket, notched at both ends.</summary>
    public static Sprite VoucherFrame => Get("voucher frame", () => new Sprite(100, 82, static canvas =>
            {
                canvas.ClipRect(SKRect.Create(100, 82)); // for its notches
                canvas.FillDown(SKRect.Create(3, 3, 94, 76), 12, Palette.Of(0x1E7A5A), Palette.Of(0x0A3A30));
                canvas.Fill(SKRect.Create(8, 5, 84, 22), 8, SKColors.White.WithAlpha(22));
                canvas.GoldEdge(SKRect.Create(3, 3, 94, 76), 12, 3);
                // A box of 16 with a rounding of 8 is a circle, here centred on each end at half
                // the height (33 + 8 = 41 of 82). The clip leaves its inner half, a notch 8 deep
                // and well within the side borders of 20. Notches are painted in a dark colour,
                // not cut out, and come after the edge so that they interrupt it.
                foreach (var x in (ReadOnlySpan<float>)[0, 100])
                    canvas.Fill(SKRect.Create(x - 8, 33, 16, 16), 8, Palette.Of(0x140A1E));
            }) { Borders = new Borders(20, 0, 20, 0) });

    /// <summary>The rounded box behind an amount.</summary>
    public static Sprite Pill => Get("pill", () => new Sprite(72, 36, canvas =>
            {
                // The rounding of 17 is half the height of 34, so the ends are half circles.
                canvas.Fill(SKRect.Create(1, 1, 70, 34), 17, SKColors.Black.WithAlpha(130));
                canvas.Line(SKRect.Create(1, 1, 70, 34), 17, Palette.Gold.WithAlpha(150), 1.5f);
            }) { Borders = new Borders(18, 17, 18, 17) });

    /// <summary>
    /// A switch's ground, kept as two pictures: glowing orange when chosen, otherwise a faint white
    /// veil. Both share size, rounding and borders, so changing the choice does not change the
    /// shape. The borders of 18 above and below leave a middle of 2 out of 38.
    /// </summary>
    public static Sprite Tab(bool chosen) => Get($"tab {chosen}", () => new Sprite(60, 38, canvas =>
            {
                if (chosen)
                    canvas.FillDown(SKRect.Create(60, 38), 19, Palette.Of(0xFFC94A), Palette.Of(0xE07A12));
                else
                    canvas.Fill(SKRect.Create(60, 38), 19, SKColors.White.WithAlpha(24));
            }) { Borders = new Borders(19, 18, 19, 18) });

    /// <summary>
    /// A button's ground. Tone and height are both in the name, so each pairing has a picture of
    /// its own. It is twice as wide as high, and upright borders of height / 2 - 1 leave a middle 2
    /// high at any height: at 52 they take 25 each.
    /// </summary>
    public static Sprite Button(Tone tone, float height = 52) => Get($"button {tone} {height}", () =>
        {
            var (top, foot) = Colors(tone);
            var rounding = height / 2.4f;
            return new Sprite(height * 2, height, canvas =>
            {
                var area = SKRect.Create(1.5f, 1.5f, height * 2 - 3, height - 3);
                // The shadow is the button's shape moved down by 4. At a height of 52 it ends at
                // 50.5 + 4 = 54.5, below the picture itself, even before it is softened.
                canvas.Glow(SKRect.Create(area.Left, area.Top + 4, area.Width, area.Height), rounding, SKColors.Black.WithAlpha(150), 4);
                canvas.FillDown(area, rounding, top, foot);
                canvas.Shine(area, 4.5f);
                canvas.GoldEdge(area, rounding, 3);
            }) { Borders = new Borders(rounding + 4, height / 2 - 1, rounding + 4, height / 2 - 1), Margin = 12 };
        });

    /// <summary>The trough of a bar, and what fills it.</summary>
    public static Sprite BarTrough =>
        Get("bar trough", () =>
            new Sprite(32, 14, canvas => canvas.Fill(SKRect.Create(32, 14), 7, SKColors.Black.WithAlpha(160)))
            {
                Borders = new Borders(7, 6, 7, 6),
            }
        );

    /// <summary>
    /// What lies in the trough. Size, rounding and borders equal those of BarTrough, so the two fit
    /// over each other and have to be changed together. The tone's upper colour is lightened more
    /// than its lower one, and a gloss lies on the upper half.
    /// </summary>
    public static Sprite BarFill(Tone tone) => Get($"bar fill {tone}", () => new Sprite(32, 14, canvas =>
            {
                var (top, foot) = Colors(tone);
                canvas.FillDown(SKRect.Create(32, 14), 7, top.Lighter(0.3f), foot.Lighter(0.1f));
                canvas.Fill(SKRect.Create(4, 2, 24, 4), 2, SKColors.White.WithAlpha(90));
            }) { Borders = new Borders(7, 6, 7, 6) });

    /// <summary>The ground of a game's tile: its own two colours in a golden edge, with a dark foot for the name.</summary>
    public static void PaintTile(SKCanvas canvas, SKColor top, SKColor foot, float width, float height)
    {
        var area = SKRect.Create(1.5f, 1.5f, width - 3, height - 3);
        // The shadow is drawn before the clip below is set, since it has to reach 6 beyond the
        // tile's lower side.
        canvas.Glow(SKRect.Create(area.Left, area.Top + 6, area.Width, area.Height), 18, SKColors.Black.WithAlpha(140), 7);
        canvas.FillDown(area, 18, top, foot);
        // The rays and the square-cornered foot would stick out at the round corners without this
        // clip. It ends before the gloss and the edge, so the edge keeps its full width.
        canvas.Save();
        using (var round = new SKRoundRect(area, 18))
            canvas.ClipRoundRect(round, antialias: true);
        canvas.Rays(width / 2, height * 0.4f, 12, height * 1.3f, 0.07f, SKColors.White.WithAlpha(16));
        // The foot is 60 high whatever the tile's height: on a tile of 200 it begins at 140. It
        // darkens the tile's own colours without hiding them.
        canvas.FillDown(SKRect.Create(0, height - 60, width, 60), 0, SKColors.Black.WithAlpha(70), SKColors.Black.WithAlpha(150));
        canvas.Restore();
        canvas.Fill(SKRect.Create(6, 6, width - 12, height * 0.3f), 14, SKColors.White.WithAlpha(22));
        canvas.GoldEdge(area, 18, 3);
    }

    /// <summary>A small red mark: "HOT", a number of news.</summary>
    public static Sprite Badge =>
        Get("badge", () =>
            new Sprite(40, 26, canvas => canvas.FillDown(SKRect.Create(40, 26), 13, Palette.Of(0xFF6A6A), Palette.Of(0xC01030)))
            {
                // Of the 26 in height, 12 above and 12 below leave a middle of 2; the side borders
                // of 13 hold the round ends.
                Borders = new Borders(13, 12, 13, 12),
            }
        );

    /// <summary>A crowned number.</summary>
    public static Sprite VipBadge(int level) => Get($"vip {level}", () => new Sprite(52, 26, canvas =>
            {
                canvas.FillDown(SKRect.Create(1, 1, 50, 24), 12, Palette.PaleGold, Palette.Gold, Palette.Of(0xC07A10));
                canvas.Line(SKRect.Create(1, 1, 50, 24), 12, Palette.DeepGold, 1.5f);
                canvas.Emoji("👑", 15, 12, 20);
                using var font = new SKFont(Fonts.Face(FontRole.Display), 17);
                using var ink = new SKPaint { Color = Palette.Ink, IsAntialias = true };
                // The number is centred on 36, to the right of the crown, and 19 is its baseline,
                // not its top.
                canvas.DrawText($"{level}", 36, 19, SKTextAlign.Center, font, ink);
            }));

    /// <summary>The crowned ribbon of a VIP level; from the third on in silver, from the sixth in gold.</summary>
    public static Sprite VipBanner(int level) => Get($"vip banner {level}", () => new Sprite(240, 64, canvas =>
            {
                // The arms are tried from the top, so the second takes 3 to 5 and the last takes 6
                // and above. Zero and negative levels fall into the first.
                var (top, foot) = level switch
                {
                    < 3 => (Palette.Of(0x8A5BE0), Palette.Of(0x3A1A86)),
                    < 6 => (Palette.Of(0xE9F0FF), Palette.Of(0x7384B8)),
                    _ => (Palette.PaleGold, Palette.Of(0xC07A10)),
                };
                // The ribbon's two ends, 4 to 34 and 206 to 236, are drawn first so that the body
                // from 18 to 222 covers 16 of each. They reach down to 58, 6 below the body, and
                // so look folded behind it.
                foreach (var side in (float[])[4, 206])
                    canvas.FillDown(SKRect.Create(side, 22, 30, 36), 4, foot, foot.Darker(0.7f));
                var area = SKRect.Create(18, 8, 204, 44);
                canvas.Glow(SKRect.Create(18, 12, 204, 44), 10, SKColors.Black.WithAlpha(150), 4);
                canvas.FillDown(area, 10, top, foot);
                canvas.Fill(SKRect.Create(24, 11, 192, 16), 8, SKColors.White.WithAlpha(50));
                canvas.GoldEdge(area, 10, 3);
                canvas.Emoji("👑", 56, 29, 36);
                using var font = new SKFont(Fonts.Face(FontRole.Display), 30);
                // White is for the violet ribbon, dark ink for the silver and golden ones. The 3
                // is the same limit as in the first arm above, so the two have to change together.
                using var ink = new SKPaint { Color = level < 3 ? SKColors.White : Palette.Ink, IsAntialias = true };
                canvas.DrawText($"VIP {level}", 138, 41, SKTextAlign.Center, font, ink);
            }));

    /// <summary>Dims what is behind a window.</summary>
    public static Sprite Shade => Get("shade", () => new Sprite(8, 8, static canvas => canvas.Clear(SKColors.Black.WithAlpha(165))));

    /// <summary>A soft round light, to be coloured where it is used.</summary>
    public static Sprite Light => LightOf(SKColors.White);

    /// <summary>
    /// The light in a colour of its own; Light is this one in white. The colour is part of the
    /// name, so each colour asked for is kept as a further picture.
    /// </summary>
    public static Sprite LightOf(SKColor color) => Get($"light {color}", () => new Sprite(128, 128, canvas =>
            {
                // The radius is half the side of 128, so the light is gone where it meets the
                // sides, and Clamp keeps the corners clear; no square shows. It fades to the same
                // colour at opacity 0, which keeps the rim from turning grey. The colour's own
                // opacity counts only at the centre: at 35% of the way, about 22 out, it is 90
                // whatever was passed.
                using var shader = SKShader.CreateRadialGradient(
                    new SKPoint(64, 64),
                    64,
                    [color, color.WithAlpha(90), color.WithAlpha(0)],
                    [0, 0.35f, 1],
                    SKShaderTileMode.Clamp
                );
                using var paint = new SKPaint { Shader = shader, IsDither = true };
                canvas.DrawRect(0, 0, 128, 128, paint);
            }));

    /// <summary>A billow of steam or smoke, to be coloured where it is used.</summary>
    public static Sprite Puff =>
        Get("puff", static () => new Sprite(80, 80, static canvas => canvas.Puff(40, 40, 34, Palette.Of(0xE8E4EE), 2)));

    /// <summary>
    /// The upper and lower colour of a tone, for Button and BarFill alike, so a change here alters
    /// both. A tone without an arm of its own gets grey instead of an exception.
    /// </summary>
    public static (SKColor Top, SKColor Foot) Colors(Tone tone) =>
        tone switch
        {
            Tone.Green => (Palette.Of(0x57C84D), Palette.Of(0x1B7A2A)),
            Tone.Red => (Palette.Of(0xFF8A3D), Palette.Of(0xC41E1E)),
            Tone.Blue => (Palette.Of(0x2F8CFF), Palette.Of(0x124A9B)),
            Tone.Violet => (Palette.Of(0x7C4DC9), Palette.Of(0x35186B)),
            Tone.Gold => (Palette.Of(0xFFC94A), Palette.Of(0xC96A0A)),
            Tone.Indigo => (Palette.Of(0x5A6BD8), Palette.Of(0x232C7A)),
            _ => (Palette.Of(0x8C8C99), Palette.Of(0x4A4A57)),
        };
}
