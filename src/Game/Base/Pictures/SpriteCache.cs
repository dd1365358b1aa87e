using System.Collections.Concurrent;

/// <summary>Pictures by name. Each stays until memory is freed at a moment when nothing shows it.</summary>
public sealed class SpriteCache
{
    static readonly ConcurrentBag<SpriteCache> All = [];

    readonly ConcurrentDictionary<string, Sprite> _sprites = [];

    /// <summary>While it is being found out who uses them. Whoever asks for one of them has it stay.</summary>
    readonly ConcurrentDictionary<string, WeakReference<Sprite>> _loose = [];

    public SpriteCache() => All.Add(this);

    public IEnumerable<string> Names => _sprites.Keys.Union(_loose.Keys);

    public Sprite? Get(string name) =>
        _sprites.GetValueOrDefault(name) ?? (Find(name) is { } loose ? _sprites.GetOrAdd(name, loose) : null);

    public Sprite GetOrAdd(string name, Func<Sprite> make) =>
        _sprites.GetOrAdd(name, static (name, its) => its.Cache.Find(name) ?? its.Make(), (Cache: this, Make: make));

    /// <summary>Whoever shows it has it still.</summary>
    public void Remove(string name)
    {
        _sprites.TryRemove(name, out _);
        _loose.TryRemove(name, out _);
    }

    /// <summary>Until <see cref="KeepUsed"/> the caches hold only what somebody asks for. What nobody uses goes when memory is collected.</summary>
    public static void Loosen()
    {
        foreach (var cache in All)
        foreach (var known in cache._sprites)
        {
            cache._loose[known.Key] = new(known.Value);
            cache._sprites.TryRemove(known);
        }
    }

    public static void KeepUsed()
    {
        foreach (var cache in All)
        {
            foreach (var (name, picture) in cache._loose)
                if (picture.TryGetTarget(out var sprite))
                    cache._sprites.TryAdd(name, sprite);
            cache._loose.Clear();
        }
    }

    Sprite? Find(string name) => _loose.TryGetValue(name, out var picture) && picture.TryGetTarget(out var sprite) ? sprite : null;
}
