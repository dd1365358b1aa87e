using SkiaSharp;

namespace BetGameModule;

/// <summary>Paints what has been as one picture, under a window that moves along it.</summary>
public abstract class HistoryDraw : Component
{
    public required Image _drawImage { get; init; }

    public required ScrollView _scrollRect { get; init; }

    /// <summary>The newest is at the right.</summary>
    public void SetScrollPosInHorizontal(bool isFull) => _scrollRect.AcrossPosition = isFull ? 1 : 0;

    /// <summary>For a new shoe, or a table where nobody has played: what stood there belongs to another.</summary>
    public void Clear()
    {
        var old = _drawImage.Sprite;
        (_drawImage.Sprite, _drawImage.Owner.Size) = (null, default);
        old?.Dispose();
    }

    /// <summary>Puts a mark on the picture, by its upper left corner.</summary>
    public static SKCanvas AddWatermark(SKCanvas background, Sprite watermark, float startPositionX, float startPositionY, float scale = 1)
    {
        using var paint = new SKPaint();
        var size = watermark.Size * scale;
        watermark.Draw(background, SKRect.Create(startPositionX, startPositionY, size.X, size.Y), paint);
        return background;
    }

    /// <param name="paint">Is called when the picture is first seen: what it tells of may be another by then.</param>
    protected void Show(float width, float height, Action<SKCanvas> paint)
    {
        Clear();
        _drawImage.Sprite = new Sprite(width, height, paint);
        _drawImage.Owner.Size = _drawImage.Sprite.Size;
    }
}
