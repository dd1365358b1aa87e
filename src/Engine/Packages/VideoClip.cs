using SkiaSharp;

namespace Zelk.Engine;

/// <summary>A short film without sound: pictures one after the other, as moving WebP and GIF files hold them.</summary>
public sealed class VideoClip
{
    const int LongestSide = 1280,
        MostPictures = 600;

    readonly Sprite[] _pictures;
    readonly double[] _ends;

    VideoClip(Sprite[] pictures, double[] ends) => (_pictures, _ends) = (pictures, ends);

    /// <summary>In seconds.</summary>
    public double Length => _ends[^1];

    /// <summary>What is seen after so many seconds; the film begins anew when it is over.</summary>
    public Sprite At(double seconds) => _pictures[Math.Max(0, Array.FindIndex(_ends, end => end > seconds % Length))];

    /// <summary>Null for what does not move, and for a film that is too long or too large.</summary>
    public static VideoClip? Decode(ReadOnlySpan<byte> bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        if (codec is null || codec.FrameCount is < 2 or > MostPictures || Math.Max(codec.Info.Width, codec.Info.Height) > LongestSide)
            return null;
        var (pictures, ends) = (new Sprite[codec.FrameCount], new double[codec.FrameCount]);
        // Each picture may only say what has changed since the one before.
        using var canvas = new SKBitmap(codec.Info.WithAlphaType(SKAlphaType.Premul));
        for (var i = 0; i < pictures.Length; i++)
        {
            if (codec.GetPixels(canvas.Info, canvas.GetPixels(), new SKCodecOptions(i, i - 1)) is not SKCodecResult.Success)
                return null;
            pictures[i] = new Sprite(SKImage.FromBitmap(canvas));
            ends[i] = (i > 0 ? ends[i - 1] : 0) + Math.Max(codec.FrameInfo[i].Duration, 10) / 1000.0;
        }

        return new VideoClip(pictures, ends);
    }
}
