using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>The parts of a picture that keep their size when it is stretched.</summary>
public readonly record struct Borders(float Left, float Top, float Right, float Bottom)
{
    public Borders(float all)
        : this(all, all, all, all) { }
}

/// <summary>
/// A picture that is drawn once, in the pixels the screen really has, and shown many times. It is made from a drawing of
/// a given size in design units, or from pixels.
/// </summary>
public sealed class Sprite : IDisposable
{
    readonly Action<SKCanvas>? _paint;
    readonly Lock _painting = new();
    SKImage? _image;
    SKBitmap? _pixels;
    float _scale;

    /// <summary>The drawing is called when the picture is first seen, and again when the screen has got finer.</summary>
    public Sprite(float width, float height, Action<SKCanvas> paint)
    {
        Size = new Vector2(width, height);
        _paint = paint;
    }

    public Sprite(SKImage image)
    {
        Size = new Vector2(image.Width, image.Height);
        _image = image;
        _scale = 1;
    }

    /// <summary>How many pixels a design unit has on the screen; set by the renderer.</summary>
    public static float PixelScale { get; internal set; } = 1;

    /// <summary>How many pixels a design unit has in a picture that is painted now.</summary>
    internal static float Fineness => Math.Clamp(MathF.Ceiling(PixelScale * 2) / 2, 1, 3);

    /// <summary>Off where nobody looks, as in most tests: a picture is painted only when it is drawn.</summary>
    public static bool ArePrepared { get; internal set; } = true;

    /// <summary>In design units.</summary>
    public Vector2 Size { get; }

    public string Name { get; init; } = "";

    /// <summary>Set, only what lies between is stretched.</summary>
    public Borders? Borders { get; init; }

    /// <summary>What reaches out around the own rectangle when it is drawn into one, such as a glow or a shadow.</summary>
    public float Margin { get; init; }

    public bool IsPainted => _image is not null;

    /// <summary>Set, the picture also lies there, beside its neighbours.</summary>
    internal SpriteSheet? Sheet { get; set; }

    /// <summary>Where it lies in the sheet, in pixels; empty where it found no room.</summary>
    internal SKRect Cell { get; set; }

    public SKImage Image
    {
        get
        {
            var wanted = Fineness;
            if (_image is not null && (_paint is null || _scale >= wanted))
                return _image;
            // It may be on its way already, away from the game's thread.
            lock (_painting)
            {
                if (_image is not null && _scale >= wanted)
                    return _image;
                var coarse = _image;
                _image = Paint(wanted);
                _scale = wanted;
                coarse?.Dispose();
                return _image;
            }
        }
    }

    /// <summary>Paints pictures side by side before they are first seen. None of them may need another that is not painted yet.</summary>
    public static void Prepare(IEnumerable<Sprite> sprites)
    {
        if (ArePrepared)
            Parallel.ForEach(sprites, static sprite => _ = sprite.Image);
    }

    /// <summary>Decodes PNG, JPEG, WebP and the like; null for what is no picture.</summary>
    public static Sprite? Decode(ReadOnlySpan<byte> bytes, int longestSide = 4096)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        if (codec is null || codec.Info.Width > longestSide || codec.Info.Height > longestSide)
            return null;
        return SKImage.FromEncodedData(data) is { } image ? new Sprite(image) : null;
    }

    /// <summary>The same drawing in another size, and as sharp. Pixels stay what they are.</summary>
    public Sprite Scaled(float by) => _paint is null ? this : new Sprite(Size.X * by, Size.Y * by, canvas =>
            {
                canvas.Scale(by);
                _paint(canvas);
            }) { Margin = Margin * by };

    public void Draw(SKCanvas canvas, SKRect into, SKPaint paint)
    {
        var image = Image;
        if (Margin > 0)
            into.Inflate(Margin, Margin);
        if (Borders is not { } borders)
        {
            canvas.DrawImage(image, into, Smooth, paint);
            return;
        }

        var edge = Margin;
        var center = new SKRectI(
            (int)((borders.Left + edge) * _scale),
            (int)((borders.Top + edge) * _scale),
            image.Width - (int)((borders.Right + edge) * _scale),
            image.Height - (int)((borders.Bottom + edge) * _scale)
        );
        canvas.Save();
        canvas.Translate(into.Left, into.Top);
        canvas.Scale(1 / _scale);
        canvas.DrawImageNinePatch(image, center, SKRect.Create(into.Width * _scale, into.Height * _scale), SKFilterMode.Linear, paint);
        canvas.Restore();
    }

    /// <summary>The colour that stands out in the picture; white as long as that is not painted.</summary>
    public SKColor Tone
    {
        get
        {
            if (_image is null || field != default)
                return field == default ? SKColors.White : field;
            using var small = new SKBitmap(12, 12);
            using (var canvas = new SKCanvas(small))
            using (var paint = new SKPaint())
                canvas.DrawImage(_image, SKRect.Create(12, 12), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
            var (sum, weights) = (Vector3.Zero, 0.001f);
            foreach (var pixel in small.Pixels)
            {
                pixel.ToHsv(out _, out var saturation, out _);
                var weight = pixel.Alpha / 255f * (saturation * saturation / 10_000 + 0.02f);
                sum += new Vector3(pixel.Red, pixel.Green, pixel.Blue) * weight;
                weights += weight;
            }

            sum /= weights;
            new SKColor((byte)sum.X, (byte)sum.Y, (byte)sum.Z).ToHsv(out var hue, out var depth, out _);
            return field = SKColor.FromHsv(hue, Math.Min(100, depth * 1.3f), 100);
        }
    }

    /// <summary>How opaque the picture is at a point, given as shares of its width and height from the upper left.</summary>
    public float OpacityAt(float x, float y)
    {
        _pixels ??= SKBitmap.FromImage(Image);
        var place = (new Vector2(x, y) * Size + new Vector2(Margin)) / (Size + new Vector2(2 * Margin));
        var (column, row) = ((int)(place.X * _pixels.Width), (int)(place.Y * _pixels.Height));
        return column >= 0 && row >= 0 && column < _pixels.Width && row < _pixels.Height ? _pixels.GetPixel(column, row).Alpha / 255f : 0;
    }

    public void Dispose()
    {
        _image?.Dispose();
        _pixels?.Dispose();
        (_image, _pixels) = (null, null);
    }

    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    SKImage Paint(float scale)
    {
        var all = Size + new Vector2(2 * Margin);
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(all.X * scale), (int)MathF.Ceiling(all.Y * scale)));
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(Margin, Margin);
        _paint!(surface.Canvas);
        return surface.Snapshot();
    }
}
