using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>
/// How a painted place goes on where the screen is longer than its picture: in the colours of its ends, out of focus and
/// into the dark, so that nothing that stands there is seen a second time.
/// </summary>
sealed class Distance
{
    /// <summary>Design units that a pixel of the unfocused picture stands for.</summary>
    const float Grain = 24;

    /// <summary>Over so many units the picture dissolves at its ends.</summary>
    const float Passage = 56;

    static readonly SKPaint Soften = new() { ImageFilter = SKImageFilter.CreateBlur(1.6f, 1.6f, SKShaderTileMode.Clamp) };
    static readonly SKPaint Shade = new();
    static readonly SKColor Dark = SKColors.Black.WithAlpha(200);

    Sprite? _sprite;
    (SKRect Bounds, SKRect Box) _for;
    SKRect[] _ends = [];
    SKShader? _place,
        _shade;

    /// <param name="bounds">The whole room.</param>
    /// <param name="box">Where the picture lies in it.</param>
    /// <param name="paint">How the picture was drawn.</param>
    public void Draw(SKCanvas canvas, Sprite sprite, SKRect bounds, SKRect box, SKPaint paint)
    {
        if (_sprite != sprite || _for != (bounds, box))
            Prepare(sprite, bounds, box);
        (paint.Shader, Shade.Shader) = (_place, _shade);
        foreach (var end in _ends)
        {
            canvas.DrawRect(end, paint);
            canvas.DrawRect(end, Shade);
        }

        paint.Shader = null;
    }

    void Prepare(Sprite sprite, SKRect bounds, SKRect box)
    {
        (_sprite, _for) = (sprite, (bounds, box));
        _place?.Dispose();
        _shade?.Dispose();
        var isHigh = bounds.Height > box.Height;
        var (start, end) = (
            new SKPoint(bounds.Left, bounds.Top),
            isHigh ? new SKPoint(bounds.Left, bounds.Bottom) : new SKPoint(bounds.Right, bounds.Top)
        );
        var length = isHigh ? bounds.Height : bounds.Width;
        var edge = (isHigh ? box.Top - bounds.Top : box.Left - bounds.Left) / length;
        var inside = edge + Passage / length;
        _ends = isHigh
            ? [bounds with { Bottom = box.Top + Passage }, bounds with { Top = box.Bottom - Passage }]
            : [bounds with { Right = box.Left + Passage }, bounds with { Left = box.Right - Passage }];
        using var picture = Unfocused(sprite);
        using var colors = picture.ToShader(
            SKShaderTileMode.Mirror,
            SKShaderTileMode.Mirror,
            new SKSamplingOptions(SKCubicResampler.Mitchell),
            SKMatrix.CreateScaleTranslation(box.Width / picture.Width, box.Height / picture.Height, box.Left, box.Top)
        );
        var (full, none) = (SKColors.Black, SKColors.Transparent);
        using var mask = SKShader.CreateLinearGradient(
            start,
            end,
            [full, full, none, none, full, full],
            [0, edge, inside, 1 - inside, 1 - edge, 1],
            SKShaderTileMode.Clamp
        );
        _place = SKShader.CreateCompose(colors, mask, SKBlendMode.DstIn);
        _shade = SKShader.CreateLinearGradient(
            start,
            end,
            [Dark, Dark.WithAlpha(0), Dark.WithAlpha(0), Dark],
            [0, inside, 1 - inside, 1],
            SKShaderTileMode.Clamp
        );
    }

    static SKImage Unfocused(Sprite sprite)
    {
        var size = Vector2.Max(sprite.Size / Grain, Vector2.One);
        using var surface = SKSurface.Create(new SKImageInfo((int)size.X, (int)size.Y));
        var whole = SKRect.Create((int)size.X, (int)size.Y);
        surface.Canvas.SaveLayer(whole, Soften);
        using var paint = new SKPaint();
        sprite.Draw(surface.Canvas, whole, paint);
        surface.Canvas.Restore();
        return surface.Snapshot();
    }
}
