/*
 * Paints simple shapes into a grid of colours and writes it out as a PNG without an image library.
 * A Shape is a distance function, built by Shapes; Paint asks it about each pixel and blends the
 * colour in by how far inside the pixel lies. Ground overwrites the whole picture, so it has to
 * come before the shapes. ToPng can be called at any point, since it only reads the pixels.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Numerics;
using System.Text;

namespace Zelk.PlayServer;

/// <summary>How far a point lies outside a shape; below 0 inside it.</summary>
delegate float Shape(Vector2 point);

static class Shapes
{
    public static Shape Circle(float x, float y, float radius) => point => (point - new Vector2(x, y)).Length() - radius;

    /// <summary>
    /// Width and height are half axes. The distance is exact on the rim, where it is 0, and an
    /// approximation elsewhere, which is enough for a soft edge.
    /// </summary>
    public static Shape Oval(float x, float y, float width, float height) =>
        point => (((point - new Vector2(x, y)) / new Vector2(width, height)).Length() - 1) * Math.Min(width, height);

    /// <summary>
    /// The nearest of the segments counts, which rounds ends and joints. At least two corners are
    /// needed, as Min throws on an empty sequence.
    /// </summary>
    public static Shape Stroke(float width, params Vector2[] corners) =>
        point => Enumerable.Range(1, corners.Length - 1).Min(i => ToLine(point, corners[i - 1], corners[i])) - width / 2;

    static float ToLine(Vector2 point, Vector2 from, Vector2 to)
    {
        var (line, start) = (to - from, point - from);
        // The clamp keeps the nearest point between both ends. The ends must differ, because the
        // squared length is the divisor.
        return (start - line * Math.Clamp(Vector2.Dot(start, line) / line.LengthSquared(), 0, 1)).Length();
    }
}

/// <summary>A small picture, painted shape by shape with soft edges.</summary>
sealed class Painting(int width, int height)
{
    /// <summary>Begins the addresses of pictures that the game has painted itself, or finds in the packages.</summary>
    public const string Folder = "news/";

    /// <summary>
    /// The CRC-32 table that PNG checksums need, one entry for each byte value. Entry 128 is
    /// shifted down to 1 in seven steps, and the eighth leaves 0xEDB88320 itself.
    /// </summary>
    static readonly uint[] Sums =
    [
        .. Enumerable
            .Range(0, 256)
            .Select(static n => Enumerable.Range(0, 8).Aggregate((uint)n, static (sum, _) => (sum >> 1) ^ ((sum & 1) * 0xEDB88320))),
    ];

    /// <summary>
    /// Red, green and blue from 0 to 1, row by row: the pixel at x, y is at y * width + x.
    /// </summary>
    readonly Vector3[] _points = new Vector3[width * height];

    /// <summary>
    /// Converts hue, saturation and lightness to RGB; a hue of 1 is a full turn. Hue 0, saturation
    /// 1 and light 0.5 give (1, 0, 0), red.
    /// </summary>
    public static Vector3 Colour(float hue, float saturation, float light)
    {
        float Part(float shift) =>
            light
            - saturation
                * Math.Min(light, 1 - light)
                * Math.Clamp(Math.Min((shift + hue * 12) % 12 - 3, 9 - (shift + hue * 12) % 12), -1, 1);
        return new Vector3(Part(0), Part(8), Part(4));
    }

    public void Ground(Vector3 top, Vector3 bottom)
    {
        for (var i = 0; i < _points.Length; i++)
            _points[i] = Vector3.Lerp(top, bottom, (float)(i / width) / height);
    }

    public void Paint(Vector3 colour, Shape shape)
    {
        // A pixel right on the rim takes half of the colour, and one 0.2 inside takes 0.7. From
        // half a pixel inside or outside it is all or nothing.
        for (var i = 0; i < _points.Length; i++)
            _points[i] = Vector3.Lerp(_points[i], colour, Math.Clamp(0.5f - shape(new Vector2(i % width, i / width)), 0, 1));
    }

    public byte[] ToPng()
    {
        var png = new MemoryStream();
        png.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10]);
        // After the two sizes come 8 bits per channel and colour type 2, plain RGB. The last three
        // bytes stay 0: standard compression and filtering, no interlacing.
        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), height);
        (header[8], header[9]) = (8, 2);
        WriteChunk(png, "IHDR", header);
        WriteChunk(png, "IDAT", Packed());
        WriteChunk(png, "IEND", []);
        return png.ToArray();
    }

    byte[] Packed()
    {
        var packed = new MemoryStream();
        // The inner block has to close the zip stream before ToArray, or the end of the compressed
        // data would be missing.
        using (var zip = new ZLibStream(packed, CompressionLevel.Fastest))
        {
            // Each row begins with its filter byte, which stays 0 for unfiltered.
            var row = new byte[1 + width * 3];
            for (var y = 0; y < height; y++)
            {
                for (var x = 0; x < width; x++)
                {
                    var point = Vector3.Clamp(_points[y * width + x], Vector3.Zero, Vector3.One) * 255;
                    (row[1 + x * 3], row[2 + x * 3], row[3 + x * 3]) = ((byte)point.X, (byte)point.Y, (byte)point.Z);
                }

                zip.Write(row);
            }
        }

        return packed.ToArray();
    }

    static void WriteChunk(Stream png, string kind, byte[] data)
    {
        // The checksum covers the kind and the data, but the length written before them counts the
        // data alone.
        byte[] named = [.. Encoding.ASCII.GetBytes(kind), .. data];
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        png.Write(number);
        png.Write(named);
        BinaryPrimitives.WriteUInt32BigEndian(
            number,
            ~named.Aggregate(uint.MaxValue, static (sum, part) => Sums[(byte)(sum ^ part)] ^ (sum >> 8))
        );
        png.Write(number);
    }
}
