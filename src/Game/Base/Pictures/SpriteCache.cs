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

    /// <param name="collect">Collects the memory, and so finds out which pictures are in use. The game may go on meanwhile.</param>
    public static void ForgetUnused(Action collect)
    {
        foreach (var cache in All)
            cache.Loosen();
        collect();
        foreach (var cache in All)
            cache.KeepUsed();
    }

    Sprite? Find(string name) => _loose.TryGetValue(name, out var picture) && picture.TryGetTarget(out var sprite) ? sprite : null;

    void Loosen()
    {
        foreach (var known in _sprites)
        {
            _loose[known.Key] = new(known.Value);
            _sprites.TryRemove(known);
        }
    }

    void KeepUsed()
    {
        foreach (var (name, picture) in _loose)
            if (picture.TryGetTarget(out var sprite))
                _sprites.TryAdd(name, sprite);
        _loose.Clear();
    }
}
