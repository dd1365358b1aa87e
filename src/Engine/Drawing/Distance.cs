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

    /// <summary>Over so many units the picture dissolves at its ends, and so far it is to the dark. Where there is less room, both are less.</summary>
    const float Passage = 56,
        Reach = 200;

    static readonly SKPaint Soften = new() { ImageFilter = SKImageFilter.CreateBlur(1.6f, 1.6f, SKShaderTileMode.Clamp) };
    static readonly SKPaint Shade = new();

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
        var room = isHigh ? box.Top - bounds.Top : box.Left - bounds.Left;
        var passage = MathF.Min(Passage, room * 0.6f);
        var (edge, inside) = (room / length, (room + passage) / length);
        _ends = isHigh
            ? [bounds with { Bottom = box.Top + passage }, bounds with { Top = box.Bottom - passage }]
            : [bounds with { Right = box.Left + passage }, bounds with { Left = box.Right - passage }];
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
        var dark = SKColors.Black.WithAlpha((byte)(200 * MathF.Min(1, room / Reach)));
        _shade = SKShader.CreateLinearGradient(
            start,
            end,
            [dark, dark.WithAlpha(0), dark.WithAlpha(0), dark],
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
