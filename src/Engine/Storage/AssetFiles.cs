using System.Text;

namespace Zelk.Engine;

/// <summary>The files that come with the program. Their address is their path below its folder, such as <c>texts/es.json</c>.</summary>
public sealed class AssetFiles(string folder, MainThread main, LogStream log)
{
    readonly string _root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;

    /// <summary>Reads beside the game; the end is told on the game's thread in a later frame.</summary>
    public AssetLoad Load(string address, Action<AssetLoad> done)
    {
        var load = new AssetLoad(address);
        _ = Task.Run(() =>
        {
            var bytes = Read(address);
            main.Post(() =>
            {
                if (load.IsReleased)
                    return;
                if (bytes is null)
                    log.Error($"There is no asset '{address}'");
                load.End(bytes);
                done(load);
            });
        });
        return load;
    }

    byte[]? Read(string address)
    {
        try
        {
            var file = Path.GetFullPath(address, _root);
            return file.StartsWith(_root, StringComparison.Ordinal) ? File.ReadAllBytes(file) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return null;
        }
    }
}

/// <summary>One asset, on its way or there.</summary>
public sealed class AssetLoad(string address) : IDisposable
{
    public string Address => address;

    public bool IsDone { get; private set; }

    /// <summary>Null until it is there, when there is none, and after the release.</summary>
    public byte[]? Bytes { get; private set; }

    public string? Text => Bytes is null ? null : new StreamReader(new MemoryStream(Bytes), Encoding.UTF8).ReadToEnd();

    public bool IsReleased { get; private set; }

    /// <summary>Gives the asset back; one that is still on its way is told to nobody.</summary>
    public void Dispose()
    {
        IsReleased = true;
        Bytes = null;
    }

    internal void End(byte[]? bytes)
    {
        Bytes = bytes;
        IsDone = true;
    }
}
