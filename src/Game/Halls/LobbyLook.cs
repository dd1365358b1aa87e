/*
 * Draws the pictures of the lobby and keeps the sizes they share. Posters and tiles are built
 * alike: a glow, then the picture clipped to rounded corners by Inside, a shade within the same
 * clip, and the golden edge last, over the rim of the clip. Pictures that belong to a game, and
 * the fixed ones, go through Look.Get under a name that tells them apart. Those made from a given
 * Sprite do not, so each call builds a new one.
 */
using SkiaSharp;

/// <summary>The lobby's own pictures and measures.</summary>
public static class LobbyLook
{
    public const float Gap = 14,
        Edge = 24;

    /// <summary>
    /// Big is as high as three small tiles with the two gaps between them (3 * 159 + 2 * 14 = 505),
    /// and Hero takes its height from Big. The values are set from the top down, so each has to
    /// stay below those it uses.
    /// </summary>
    public static readonly Vector2 Small = new(152, 159),
        Big = new(304, 3 * Small.Y + 2 * Gap),
        Hero = new(262, Big.Y),
        ShortHero = new(262, 276),
        /// <summary>Where the hero hangs, from the screen's middle.</summary>
        UpperLeft = new(Edge - 640, 224);

    /// <summary>The picture behind an address; null for one that this version does not have.</summary>
    public static Sprite? Find(string address, Vector2? size = null) =>
        Array.Find(GameFaces.All, face => face.BigPicture == address) is { } face ? Tile(face, size ?? Big) : null;

    /// <summary>Praises a game.</summary>
    public static Sprite Poster(GameFace face, bool isTall = true)
    {
        var size = isTall ? Hero : ShortHero;
        // The name holds isTall because the same game has a poster in both sizes.
        return Look.Get($"poster {face.GameId} {isTall}", () => new Sprite(size.X, size.Y, canvas =>
            {
                var area = SKRect.Create(3, 3, size.X - 6, size.Y - 6);
                canvas.Glow(area, 24, Palette.Of(0xFFB300).WithAlpha(130), 12);
                Inside(canvas, area, 22, () =>
                {
                    GamePictures.Paint(canvas, face, size.X, size.Y);
                    // Darkens the top 70 and the bottom 190. On the short poster (276 high) only
                    // 16 between them stay clear, so larger shades would meet there.
                    canvas.FillDown(SKRect.Create(size.X, 70), 0, SKColors.Black.WithAlpha(170), SKColors.Black.WithAlpha(0));
                    canvas.FillDown(
                        SKRect.Create(0, size.Y - 190, size.X, 190),
                        0,
                        SKColors.Black.WithAlpha(0),
                        SKColors.Black.WithAlpha(215)
                    );
                });
                canvas.GoldEdge(area, 22, 7);
            }) { Margin = 24 });
    }

    /// <summary>Announces something: its picture fills the place, whatever its shape.</summary>
    public static Sprite Poster(Sprite picture, Vector2 size)
    {
        return new Sprite(size.X, size.Y, canvas =>
        {
            var area = SKRect.Create(3, 3, size.X - 6, size.Y - 6);
            canvas.Glow(area, 24, Palette.Of(0xFFB300).WithAlpha(130), 12);
            Inside(canvas, area, 22, () =>
            {
                var (width, height) = (picture.Size.X, picture.Size.Y);
                // The larger ratio makes the picture cover the place both ways, and the clip cuts
                // off what hangs over. A picture of 400 by 200 in 262 by 505 grows by 2.525 to
                // 1010 by 505 and loses 374 on each side. A tall one of 262 by 1000 keeps its
                // size; its point at 0.38 of the height goes to the middle, which puts its top at
                // -127.5. The clamp below keeps the upper and lower ends from leaving a gap.
                var scale = Math.Max(size.X / width, size.Y / height);
                // What it shows stands above its middle, over the words: a flat place keeps that.
                var top = Math.Clamp(size.Y / 2 - height * scale * 0.38f, size.Y - height * scale, 0);
                canvas.DrawImage(
                    picture.Image,
                    SKRect.Create((size.X - width * scale) / 2, top, width * scale, height * scale),
                    new SKSamplingOptions(SKCubicResampler.Mitchell)
                );
            });
            canvas.GoldEdge(area, 22, 7);
        }) { Margin = 24 };
    }

    public static Sprite Tile(GameFace face) => Tile(face, Small);

    /// <summary>
    /// The size is part of the name, since a game is shown both small and big.
    /// </summary>
    public static Sprite Tile(GameFace face, Vector2 size) =>
        Look.Get($"tile {face.GameId} {size}", () => Tile(size, canvas => GamePictures.Paint(canvas, face, size.X, size.Y)));

    /// <summary>A game's tile with another picture than its own.</summary>
    public static Sprite Tile(Sprite picture, Vector2 size) => Tile(size, canvas => canvas.Cover(picture, size.X, size.Y, 0.5f));

    static Sprite Tile(Vector2 size, Action<SKCanvas> paint) => new(size.X, size.Y, canvas =>
        {
            // Below a height of 200 a tile gets a tighter rounding, a thinner edge and a shade of
            // 58 in place of 190, which would cover all of a small tile of 159.
            var isSmall = size.Y < 200;
            var (area, rounding, dark) = (SKRect.Create(1.5f, 1.5f, size.X - 3, size.Y - 3), isSmall ? 16 : 20, isSmall ? 58 : 190);
            // Moved down by 6, the black glow falls below the tile as its shadow.
            canvas.Glow(SKRect.Create(area.Left, area.Top + 6, area.Width, area.Height), rounding, SKColors.Black.WithAlpha(150), 7);
            Inside(canvas, area, rounding, () =>
            {
                paint(canvas);
                canvas.FillDown(
                    SKRect.Create(0, size.Y - dark, size.X, dark),
                    0,
                    SKColors.Black.WithAlpha(0),
                    SKColors.Black.WithAlpha(170),
                    SKColors.Black.WithAlpha(210)
                );
            });
            canvas.GoldEdge(area, rounding, isSmall ? 3 : 5);
        }) { Margin = 16 };

    /// <summary>A place for a game that is still to come.</summary>
    public static Sprite Empty => Look.Get("tile empty", () => new Sprite(Small.X, Small.Y, static canvas =>
            {
                var area = SKRect.Create(1.5f, 1.5f, Small.X - 3, Small.Y - 3);
                canvas.FillDown(area, 16, SKColors.Black.WithAlpha(70), SKColors.Black.WithAlpha(120));
                canvas.Line(SKRect.Inflate(area, -2, -2), 15, Palette.PaleGold.WithAlpha(70), 2);
                canvas.Emoji("✨", Small.X / 2, Small.Y / 2, 44);
                // Laid over rim and sparkles as well, to dim them, so that it has to come last.
                canvas.FillDown(area, 16, Palette.Of(0x140A2A).WithAlpha(150), Palette.Of(0x140A2A).WithAlpha(170));
            }));

    /// <summary>Enamel between a tile's picture and its golden edge, to be coloured.</summary>
    public static Sprite Band => Look.Get("tile band", () => new Sprite(60, 60, static canvas =>
            {
                // White takes on whatever colour it is given, while the black line stays dark. The
                // rounding ends at 19.5 from the side (6.5 + 13), within the Borders of 22; a
                // larger one would outgrow them.
                canvas.Line(SKRect.Create(6.5f, 6.5f, 47, 47), 13, SKColors.White, 5);
                canvas.Line(SKRect.Create(9, 9, 42, 42), 11, SKColors.Black.WithAlpha(90), 1.5f);
            }) { Borders = new Borders(22) });

    /// <summary>Light around a tile, to be coloured.</summary>
    public static Sprite Halo => Look.Get("tile halo", () => new Sprite(60, 60, static canvas =>
            {
                // A wide faint stroke under a narrow strong one gives a bright line with a soft
                // fringe.
                canvas.Line(SKRect.Create(0, 0, 60, 60), 17, SKColors.White.WithAlpha(70), 8);
                canvas.Line(SKRect.Create(0, 0, 60, 60), 17, SKColors.White.WithAlpha(200), 3);
            }) { Borders = new Borders(24), Margin = 10 });

    static void Inside(SKCanvas canvas, SKRect area, float rounding, Action paint)
    {
        // Save and Restore confine the clip to paint, so the golden edge drawn afterwards is not
        // cut. Only the clip changes, not the coordinates: paint still counts from the corner of
        // the whole sprite, not from area.
        canvas.Save();
        using (var round = new SKRoundRect(area, rounding))
            canvas.ClipRoundRect(round, antialias: true);
        paint();
        canvas.Restore();
    }
}
