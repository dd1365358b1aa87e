using System.Collections.Concurrent;
using System.Text;

namespace Zelk.Engine;

/// <summary>Makes out of an asset's bytes what is asked for. It may be asked away from the game's thread.</summary>
public sealed class AssetKinds
{
    readonly ConcurrentDictionary<Type, Func<byte[], AssetBundle, object?>> _readers = [];

    public AssetKinds()
    {
        Add(static (bytes, _) => bytes);
        Add(static (bytes, _) => new StreamReader(new MemoryStream(bytes), Encoding.UTF8).ReadToEnd());
        Add(static (bytes, _) => JsonText.TryRead(bytes, out var value) ? value as Dictionary<string, object?> : null);
        Add(static (bytes, _) => Sprite.Decode(bytes));
        Add(static (bytes, _) => Texture.Decode(bytes));
        Add(static (bytes, bundle) => AudioClip.FromWav(bundle.Name, bytes));
        Add(static (bytes, _) => VideoClip.Decode(bytes));
    }

    /// <summary>A reader answers null for what is none of its kind. The package is there for what an asset names in turn.</summary>
    public void Add<T>(Func<byte[], AssetBundle, T?> read)
        where T : class => _readers[typeof(T)] = read;

    internal T? Read<T>(byte[] bytes, AssetBundle bundle)
        where T : class => _readers.TryGetValue(typeof(T), out var read) ? (T?)read(bytes, bundle) : null;
}
