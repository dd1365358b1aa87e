using SkiaSharp;

/// <summary>The lobby's own pictures.</summary>
static class LobbyLook
{
    public static readonly Vector2 Small = new(166, 246), Big = new(304, 504);

    public static Sprite Tile(GameFace face, bool isBig) => isBig ? BigTile(face) : SmallTile(face);

    static Sprite SmallTile(GameFace face) => Look.Get($"tile {face.GameId}", () => new Sprite(Small.X, Small.Y, canvas =>
    {
        Look.PaintTile(canvas, face.TopColor, face.FootColor, Small.X, Small.Y);
        canvas.Glow(SKRect.Create(38, 168, 90, 12), 6, SKColors.Black.WithAlpha(80), 5);
        canvas.Emoji(face.Emoji, Small.X / 2, 98, 112);
    })
    { Margin = 16 });

    static Sprite BigTile(GameFace face) => Look.Get($"big tile {face.GameId}", () => new Sprite(Big.X, Big.Y, canvas =>
    {
        Look.PaintTile(canvas, face.TopColor, face.FootColor, Big.X, Big.Y);
        using (var light = SKShader.CreateRadialGradient(new SKPoint(Big.X / 2, 196), 150, [Palette.PaleGold.WithAlpha(150), SKColors.Transparent], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = light, IsDither = true })
            canvas.DrawRect(0, 0, Big.X, 400, paint);
        canvas.Glow(SKRect.Create(66, 306, 172, 20), 10, SKColors.Black.WithAlpha(90), 8);
        canvas.Emoji(face.Emoji, Big.X / 2, 196, 206);
        canvas.GoldEdge(SKRect.Create(3, 3, Big.X - 6, Big.Y - 6), 20, 7);
    })
    { Margin = 16 });
}
