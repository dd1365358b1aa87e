/*
 * Paints the lobby's posters and tiles from a game's colours and emoji. Each goes through Look.Get
 * under a name made of its kind and the game's id, which keeps the pictures apart. Find leads from
 * an address to the big tile, while posters and small tiles are asked for by face.
 */
using SkiaSharp;

/// <summary>The lobby's own pictures.</summary>
static class LobbyLook
{
    /// <summary>
    /// A big tile is as high as two small ones and 12 more: 2 * 246 + 12 = 504.
    /// </summary>
    public static readonly Vector2 Small = new(166, 246), Big = new(304, 504);

    /// <summary>The picture behind an address; null for one that this version does not have.</summary>
    public static Sprite? Find(string address) => Array.Find(GameFaces.All, face => face.BigPicture == address) is { } face ? BigTile(face) : null;

    /// <summary>Praises a game in the banner.</summary>
    public static Sprite Poster(GameFace face) => Look.Get($"poster {face.GameId}", () => new Sprite(Big.X, Big.Y, canvas =>
    {
        var area = SKRect.Create(4, 4, Big.X - 8, Big.Y - 8);
        canvas.Glow(area, 26, Palette.Of(0xFFB300).WithAlpha(120), 12);
        canvas.FillDown(area, 24, Palette.Of(0x2A1052), face.FootColor, Palette.Of(0x12041F));
        // The clip keeps rays and coins inside the rounded corners; the rays, 520 long, would
        // otherwise run over the edge. It must be lifted again before the emoji and the gold edge
        // are drawn.
        canvas.Save();
        using (var round = new SKRoundRect(area, 24)) canvas.ClipRoundRect(round, antialias: true);
        canvas.Rays(Big.X / 2, 230, 16, 520, 0.1f, Palette.PaleGold.WithAlpha(46));
        canvas.Glow(SKRect.Create(Big.X / 2 - 90, 140, 180, 180), 90, face.TopColor.WithAlpha(220), 34);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(44, 276, 44), (84, 316, 34), (264, 272, 40), (222, 314, 46), (150, 322, 38), (40, 118, 22), (270, 128, 26)])
            canvas.Emoji("🪙", x, y, size);
        canvas.Restore();
        canvas.Emoji(face.Emoji, Big.X / 2, 204, 190);
        canvas.GoldEdge(area, 24, 8);
    })
    { Margin = 24 });

    public static Sprite Tile(GameFace face) => Look.Get($"tile {face.GameId}", () => new Sprite(Small.X, Small.Y, canvas =>
    {
        Look.PaintTile(canvas, face.TopColor, face.FootColor, Small.X, Small.Y);
        // A shadow on the ground, centred at 38 + 45 = 83, half the width. It is drawn first so
        // that the emoji stands above it.
        canvas.Glow(SKRect.Create(38, 168, 90, 12), 6, SKColors.Black.WithAlpha(80), 5);
        canvas.Emoji(face.Emoji, Small.X / 2, 98, 112);
    })
    { Margin = 16 });

    static Sprite BigTile(GameFace face) => Look.Get($"big tile {face.GameId}", () => new Sprite(Big.X, Big.Y, canvas =>
    {
        Look.PaintTile(canvas, face.TopColor, face.FootColor, Big.X, Big.Y);
        // The light ends at 196 + 150 = 346, within the 400 that are painted. Beyond its radius
        // Clamp goes on with the last colour, which is transparent, so no border shows.
        using (var light = SKShader.CreateRadialGradient(new SKPoint(Big.X / 2, 196), 150, [Palette.PaleGold.WithAlpha(150), SKColors.Transparent], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = light, IsDither = true })
            canvas.DrawRect(0, 0, Big.X, 400, paint);
        canvas.Glow(SKRect.Create(66, 306, 172, 20), 10, SKColors.Black.WithAlpha(90), 8);
        canvas.Emoji(face.Emoji, Big.X / 2, 196, 206);
        // Comes last, so that nothing covers the edge.
        canvas.GoldEdge(SKRect.Create(3, 3, Big.X - 6, Big.Y - 6), 20, 7);
    })
    { Margin = 16 });
}
