namespace Zelk.Engine;

/// <summary>The one source of chance, so that a run can be repeated from its seed.</summary>
public sealed class Chance(int seed)
{
    readonly Random _random = new(seed);

    /// <summary>A whole number from <paramref name="from"/> up to, but not including, <paramref name="below"/>.</summary>
    public int Range(int from, int below) => below <= from ? from : _random.Next(from, below);

    public float Range(float from, float to) => from + (to - from) * _random.NextSingle();

    /// <summary>From 0 up to, but not including, 1.</summary>
    public double Unit() => _random.NextDouble();

    public T Pick<T>(IReadOnlyList<T> items) => items[_random.Next(items.Count)];

    public void Shuffle<T>(Span<T> items) => _random.Shuffle(items);
}
