using SkiaSharp;

namespace Zelk.Engine;

/// <summary>A picture made of pixels that the game reads and writes. Rows count from the bottom.</summary>
public sealed class Texture : IDisposable
{
    readonly SKBitmap _pixels;

    public Texture(int width, int height) =>
        _pixels = new SKBitmap(Math.Max(width, 1), Math.Max(height, 1), SKColorType.Rgba8888, SKAlphaType.Unpremul);

    Texture(SKBitmap pixels) => _pixels = pixels;

    public int Width => _pixels.Width;

    public int Height => _pixels.Height;

    /// <summary>Null for what is no picture.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> bytes)
    {
        using var sprite = Zelk.Engine.Sprite.Decode(bytes);
        return sprite is null ? null : From(sprite.Image);
    }

    /// <summary>
    /// Reads a picture file away from the game's thread, and hands it over on it; null for what is no picture.
    /// </summary>
    /// <param name="longestSide">A larger picture is made smaller; -1 for any size.</param>
    public static void Load(string file, int longestSide, Action<Texture?> done)
    {
        var main = World.Current.MainThread;
        Task.Run(() =>
        {
            using var data = SKData.Create(file);
            using var image = data is null ? null : SKImage.FromEncodedData(data);
            var texture = image is null ? null : Scaled(image, longestSide);
            main.Post(() => done(texture));
        });
    }

    public static Texture From(SKImage image)
    {
        var texture = new Texture(image.Width, image.Height);
        image.ReadPixels(texture._pixels.Info, texture._pixels.GetPixels());
        return texture;
    }

    public SKColor this[int x, int y]
    {
        get => _pixels.GetPixel(x, Height - 1 - y);
        set
        {
            // The bitmap's own way draws each point, which is too slow for whole pictures.
            var pixel = _pixels.GetPixelSpan()[((Height - 1 - y) * _pixels.RowBytes + x * 4)..];
            (pixel[0], pixel[1], pixel[2], pixel[3]) = (value.Red, value.Green, value.Blue, value.Alpha);
        }
    }

    public void Fill(SKColor color) => _pixels.Erase(color);

    /// <summary>A part of the picture as one of its own.</summary>
    public Texture Copy(int x, int y, int width, int height)
    {
        using var block = new SKBitmap();
        if (
            x >= 0
            && y >= 0
            && x + width <= Width
            && y + height <= Height
            && _pixels.ExtractSubset(block, SKRectI.Create(x, Height - y - height, width, height))
        )
            return new Texture(block.Copy());
        var part = new Texture(width, height);
        part.Paste(this, 0, 0, x, y, width, height);
        return part;
    }

    /// <summary>Copies a block of another picture here; what reaches over an edge is left out.</summary>
    public void Paste(Texture from, int atX, int atY, int x, int y, int width, int height)
    {
        for (var row = 0; row < height; row++)
        {
            if (atY + row < 0 || atY + row >= Height || y + row < 0 || y + row >= from.Height)
                continue;
            for (var column = 0; column < width; column++)
            {
                if (atX + column < 0 || atX + column >= Width || x + column < 0 || x + column >= from.Width)
                    continue;
                this[atX + column, atY + row] = from[x + column, y + row];
            }
        }
    }

    /// <summary>A smoothly scaled copy, made away from the game's thread and handed over on it.</summary>
    public void Resize(int width, int height, Action<Texture> done)
    {
        var main = World.Current.MainThread;
        var source = _pixels.Copy();
        Task.Run(() =>
        {
            using (source)
            {
                var scaled = new Texture(
                    source.Resize(
                        new SKSizeI(Math.Max(width, 1), Math.Max(height, 1)),
                        new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
                    )
                );
                main.Post(() => done(scaled));
            }
        });
    }

    public byte[] ToPng() => Encode(SKEncodedImageFormat.Png, 100);

    public byte[] ToJpeg(int quality = 75) => Encode(SKEncodedImageFormat.Jpeg, quality);

    /// <summary>What can be shown of it now; later changes need a new one.</summary>
    public Sprite ToSprite() => new(SKImage.FromBitmap(_pixels));

    public void Dispose() => _pixels.Dispose();

    static Texture Scaled(SKImage image, int longestSide)
    {
        var share = longestSide < 0 ? 1 : Math.Min(1, longestSide / (float)Math.Max(image.Width, image.Height));
        var texture = new Texture((int)MathF.Round(image.Width * share), (int)MathF.Round(image.Height * share));
        using var pixels = texture._pixels.PeekPixels();
        image.ScalePixels(pixels, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return texture;
    }

    byte[] Encode(SKEncodedImageFormat form, int quality)
    {
        using var image = SKImage.FromBitmap(_pixels);
        using var data = image.Encode(form, quality);
        return data.ToArray();
    }
}
