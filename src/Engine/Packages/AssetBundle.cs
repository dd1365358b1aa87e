using System.Collections.Concurrent;
using System.IO.Compression;

namespace Zelk.Engine;

/// <summary>A package that is here: assets by name in an ordinary zip file.</summary>
public sealed class AssetBundle
{
    /// <summary>A small file may claim to hold anything.</summary>
    const long LongestAsset = 64 << 20;

    const string Scenes = "scenes/";

    readonly Lock _gate = new();
    readonly ConcurrentDictionary<(string Name, Type Kind), object?> _taken = [];
    readonly AssetKinds _kinds;
    ZipArchive? _file;

    /// <exception cref="InvalidDataException">The bytes are no package.</exception>
    public AssetBundle(string name, byte[] bytes, AssetKinds kinds)
    {
        (Name, _kinds) = (name, kinds);
        _file = new ZipArchive(new MemoryStream(bytes));
        AssetNames = [.. _file.Entries.Select(static entry => entry.FullName)];
    }

    public string Name { get; }

    public IReadOnlyList<string> AssetNames { get; }

    /// <summary>The scenes in it, by the names under which they are loaded.</summary>
    public string[] GetAllScenePaths() => [.. AssetNames.Where(static name => name.StartsWith(Scenes, StringComparison.Ordinal))];

    /// <summary>Null when there is no asset of that name and kind.</summary>
    public T? Load<T>(string name)
        where T : class => (T?)_taken.GetOrAdd((name, typeof(T)), _ => Bytes(name) is { } bytes ? _kinds.Read<T>(bytes, this) : null);

    /// <summary>Makes all assets of a kind beside the game, so that they are at hand.</summary>
    public void Prepare<T>()
        where T : class => Task.Run(() => AssetNames.Count(name => Load<T>(name) is not null));

    /// <summary>What was taken out of it lives on.</summary>
    public void Unload()
    {
        lock (_gate)
            _file = null;
        _taken.Clear();
    }

    byte[]? Bytes(string name)
    {
        lock (_gate)
        {
            if (_file?.GetEntry(name) is not { Length: <= LongestAsset } entry)
                return null;
            var bytes = new byte[entry.Length];
            using var stream = entry.Open();
            stream.ReadExactly(bytes);
            return bytes;
        }
    }
}
