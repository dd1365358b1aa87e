/*
 * Draws straight stretches between points, all of them or only up to a share, over a wider and
 * fainter line if Glow is set. Setting Points makes room for as many canvas points, Draw fills
 * them from the object's present rectangle, and Trace joins them once for each paint used.
 */
using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>A line through points, given as shares of the object's rectangle from its lower left corner.</summary>
public sealed class Polyline : Visual
{
    readonly SKPaint _paint = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeJoin = SKStrokeJoin.Round,
        StrokeCap = SKStrokeCap.Round,
        StrokeWidth = 4,
        Color = SKColors.White,
    };
    readonly SKPaint _glow = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeJoin = SKStrokeJoin.Round,
        StrokeCap = SKStrokeCap.Round,
    };
    SKPoint[] _points = [];

    public float Width
    {
        get => _paint.StrokeWidth;
        set => _paint.StrokeWidth = value;
    }

    public SKColor Color
    {
        get => _paint.Color;
        set => _paint.Color = value;
    }

    /// <summary>Width of the soft light along the line; 0 for none.</summary>
    public float Glow { get; set; }

    /// <summary>The share of the points that is joined, from the first on.</summary>
    public float Drawn { get; set; } = 1;

    public IReadOnlyList<Vector2> Points
    {
        get;
        set
        {
            // Draw goes by the length taken here, so a list whose length changes must be set
            // again.
            field = value;
            _points = new SKPoint[value.Count];
        }
    } = [];

    protected internal override int Appearance => HashCode.Combine(Points, Width, Color, Glow, Drawn);

    public override void Draw(SKCanvas canvas, float alpha)
    {
        if (_points.Length < 2)
            return;
        var box = Bounds;
        // Shares count upwards but the canvas counts downwards, so y is taken off the bottom edge.
        for (var i = 0; i < _points.Length; i++)
            _points[i] = new SKPoint(box.Left + Points[i].X * box.Width, box.Bottom - Points[i].Y * box.Height);
        // Counted in stretches, whatever their length: five points with Drawn at 0.6 give 2.4,
        // which is two whole stretches and 0.4 of the third.
        var reach = Math.Clamp(Drawn, 0, 1) * (_points.Length - 1);
        if (Glow > 0)
        {
            _glow.StrokeWidth = Width + Glow;
            _glow.Color = Color.WithAlpha((byte)(70 * alpha));
            Trace(canvas, reach, _glow);
        }

        // The paint itself stores Color, so the full colour is put back after drawing; otherwise
        // each call would fade it further.
        var full = _paint.Color;
        _paint.Color = full.WithAlpha((byte)(full.Alpha * alpha));
        Trace(canvas, reach, _paint);
        _paint.Color = full;
    }

    void Trace(SKCanvas canvas, float reach, SKPaint paint)
    {
        // The reach is at most the number of points less one, so i + 1 stays within the array.
        for (var i = 0; i < reach; i++)
        {
            var share = Math.Min(1, reach - i);
            var end = new SKPoint(
                _points[i].X + (_points[i + 1].X - _points[i].X) * share,
                _points[i].Y + (_points[i + 1].Y - _points[i].Y) * share
            );
            canvas.DrawLine(_points[i], end, paint);
        }
    }
}
