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

    /// <summary>So many pixels are enough for the passage, where the picture changes most. The ends are painted no larger than that.</summary>
    const float Steps = 14;

    static readonly SKPaint Soften = new() { ImageFilter = SKImageFilter.CreateBlur(1.6f, 1.6f, SKShaderTileMode.Clamp) };
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    readonly (SKRect Box, SKImage? Picture)[] _ends = new (SKRect, SKImage?)[2];
    Sprite? _sprite;
    SKImage? _unfocused;
    (SKRect Bounds, SKRect Box) _for;

    /// <param name="bounds">The whole room.</param>
    /// <param name="box">Where the picture lies in it.</param>
    /// <param name="paint">How the picture was drawn.</param>
    public void Draw(SKCanvas canvas, Sprite sprite, SKRect bounds, SKRect box, SKPaint paint)
    {
        if (_sprite != sprite || _for != (bounds, box))
            Prepare(sprite, bounds, box);
        foreach (var (end, picture) in _ends)
            canvas.DrawImage(picture, end, Smooth, paint);
    }

    void Prepare(Sprite sprite, SKRect bounds, SKRect box)
    {
        // While the window is drawn larger, only its ends change.
        if (_sprite != sprite)
        {
            _unfocused?.Dispose();
            _unfocused = Unfocused(sprite);
        }

        (_sprite, _for) = (sprite, (bounds, box));
        var (start, isHigh) = (new SKPoint(bounds.Left, bounds.Top), bounds.Height > box.Height);
        var end = isHigh ? new SKPoint(bounds.Left, bounds.Bottom) : new SKPoint(bounds.Right, bounds.Top);
        var length = isHigh ? bounds.Height : bounds.Width;
        var room = isHigh ? box.Top - bounds.Top : box.Left - bounds.Left;
        var passage = MathF.Min(Passage, room * 0.6f);
        var (edge, inside) = (room / length, (room + passage) / length);
        using var colors = _unfocused!.ToShader(
            SKShaderTileMode.Mirror,
            SKShaderTileMode.Mirror,
            new SKSamplingOptions(SKCubicResampler.Mitchell),
            SKMatrix.CreateScaleTranslation(box.Width / _unfocused.Width, box.Height / _unfocused.Height, box.Left, box.Top)
        );
        var (full, none) = (SKColors.Black, SKColors.Transparent);
        using var mask = SKShader.CreateLinearGradient(
            start,
            end,
            [full, full, none, none, full, full],
            [0, edge, inside, 1 - inside, 1 - edge, 1],
            SKShaderTileMode.Clamp
        );
        using var place = SKShader.CreateCompose(colors, mask, SKBlendMode.DstIn);
        var dark = SKColors.Black.WithAlpha((byte)(200 * MathF.Min(1, room / Reach)));
        using var shade = SKShader.CreateLinearGradient(
            start,
            end,
            [dark, dark.WithAlpha(0), dark.WithAlpha(0), dark],
            [0, inside, 1 - inside, 1],
            SKShaderTileMode.Clamp
        );
        SKRect[] boxes = isHigh
            ? [bounds with { Bottom = box.Top + passage }, bounds with { Top = box.Bottom - passage }]
            : [bounds with { Right = box.Left + passage }, bounds with { Left = box.Right - passage }];
        foreach (var (side, part) in boxes.Index())
        {
            _ends[side].Picture?.Dispose();
            _ends[side] = (part, Paint(part, MathF.Min(1, Steps / passage), place, shade));
        }
    }

    static SKImage Paint(SKRect part, float scale, params ReadOnlySpan<SKShader> shaders)
    {
        var (width, height) = ((int)MathF.Ceiling(part.Width * scale), (int)MathF.Ceiling(part.Height * scale));
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Scale(width / part.Width, height / part.Height);
        surface.Canvas.Translate(-part.Left, -part.Top);
        using var paint = new SKPaint();
        foreach (var shader in shaders)
        {
            paint.Shader = shader;
            surface.Canvas.DrawRect(part, paint);
        }

        return surface.Snapshot();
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
