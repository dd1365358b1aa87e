using SkiaSharp;

namespace Zelk.Engine;

/// <summary>
/// Small sprites that are often seen side by side, such as a shoal. They also lie in one large picture, from which neighbours are
/// drawn together. It is made when one of them is first drawn, and given back when none has been for a while.
/// </summary>
public sealed class SpriteSheet
{
    /// <summary>Clear pixels around each picture: drawn smaller, none reaches into another.</summary>
    const int Gap = 4;

    const int Wide = 2048,
        Highest = 4096;

    /// <summary>Frames, ten seconds of them.</summary>
    const int LongestRest = 600;

    SKImage? _image;
    float _fineness;
    bool _isSeen;
    int _rest;

    public SpriteSheet(params IEnumerable<Sprite> sprites)
    {
        Sprites = [.. sprites.OrderByDescending(static sprite => sprite.Size.Y)];
        foreach (var sprite in Sprites)
            sprite.Sheet = this;
    }

    public IReadOnlyList<Sprite> Sprites { get; }

    internal bool IsPacked => _image is not null;

    /// <summary>For who draws from it now. With it the sprites know their cells.</summary>
    internal SKImage Image
    {
        get
        {
            if (!_isSeen && !World.Current.Renderer.Sheets.Contains(this))
                World.Current.Renderer.Sheets.Add(this);
            _isSeen = true;
            if (_image is null || _fineness < Sprite.Fineness)
                Pack();
            return _image!;
        }
    }

    /// <summary>Called after each frame; false when the picture has been given back.</summary>
    internal bool Lasts()
    {
        _rest = _isSeen ? 0 : _rest + 1;
        _isSeen = false;
        if (_rest > LongestRest)
            GiveBack();
        return IsPacked;
    }

    void GiveBack()
    {
        _image?.Dispose();
        _image = null;
    }

    void Pack()
    {
        GiveBack();
        Sprite.Prepare(Sprites);
        var (x, y, row) = (Gap, Gap, 0);
        foreach (var sprite in Sprites)
        {
            var (width, height) = (sprite.Image.Width, sprite.Image.Height);
            if (x + width + Gap > Wide)
                (x, y, row) = (Gap, y + row, 0);
            // What finds no room is drawn by itself.
            var fits = x + width + Gap <= Wide && y + height + Gap <= Highest;
            sprite.Cell = fits ? SKRect.Create(x, y, width, height) : default;
            if (!fits)
                continue;
            x += Room(width);
            row = Math.Max(row, Room(height));
        }

        using var surface = SKSurface.Create(new SKImageInfo(Wide, Math.Min(y + row, Highest)));
        foreach (var sprite in Sprites)
            if (sprite.Cell.Width > 0)
                surface.Canvas.DrawImage(sprite.Image, sprite.Cell, SKSamplingOptions.Default);
        _image = surface.Snapshot();
        _fineness = Sprite.Fineness;

        static int Room(int length) => (length + 2 * Gap - 1) / Gap * Gap;
    }
}
