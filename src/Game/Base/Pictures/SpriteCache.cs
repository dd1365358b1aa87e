using System.Collections.Concurrent;

/// <summary>Pictures by name. Each stays until memory is freed at a moment when nothing shows it.</summary>
public sealed class SpriteCache
{
    static readonly List<SpriteCache> All = [];

    readonly ConcurrentDictionary<string, Sprite> _sprites = [];

    public SpriteCache() => All.Add(this);

    public IEnumerable<string> Names => _sprites.Keys;

    public Sprite? Get(string name) => _sprites.GetValueOrDefault(name);

    public Sprite GetOrAdd(string name, Func<Sprite> make) => _sprites.GetOrAdd(name, static (_, make) => make(), make);

    public Sprite Keep(string name, Sprite picture) => _sprites[name] = picture;

    /// <param name="collect">Collects the memory, and so finds out which pictures are in use.</param>
    public static void ForgetUnused(Action collect)
    {
        var loose = All.ConvertAll(static cache => cache.Loosen());
        collect();
        foreach (var (cache, pictures) in All.Zip(loose))
        {
            foreach (var (name, picture) in pictures)
                if (picture.TryGetTarget(out var sprite))
                    cache.Keep(name, sprite);
        }
    }

    List<(string Name, WeakReference<Sprite> Picture)> Loosen()
    {
        var loose = _sprites.Select(static known => (known.Key, new WeakReference<Sprite>(known.Value))).ToList();
        _sprites.Clear();
        return loose;
    }
}
