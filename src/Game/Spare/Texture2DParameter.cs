/// <summary>Pictures that can be drawn into others.</summary>
public sealed class Texture2DParameter
{
    public Texture? _texture2DSample;

    /// <summary>
    /// The lookups by kind, key and index and the count all go to this one table; the sample is
    /// held apart from it in _texture2DSample.
    /// </summary>
    public KindTable<Texture> Table { get; init; } = new();

    public Texture? GetSampleTexture2D() => _texture2DSample;

    public Texture? GetTexture2D(string kind, string key) => Table.Get(kind, key);

    public Texture? GetTexture2D(string key) => Table.Get(key);

    public Texture? GetTexture2D(int index) => Table.Get(index);

    public int GetTexture2dLengh() => Table.Count;
}
