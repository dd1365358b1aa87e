using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Zelk.Engine;

/// <summary>
/// Keeps packages on the disk under the hash of their content, so that one that was cut off, garbled or damaged is never taken for whole.
/// </summary>
/// <param name="folder">Empty to keep them only as long as the game runs.</param>
public sealed class PackageCache(string folder, LogStream log)
{
    const int HashLength = 32;

    /// <summary>The one file that is no package.</summary>
    const string ListName = "catalogs";

    /// <summary>What the disk did not take.</summary>
    readonly ConcurrentDictionary<string, byte[]> _unwritten = [];

    /// <summary>What the last server that answered had, for starts at which none does; empty where nothing is known.</summary>
    public byte[] List
    {
        get
        {
            try
            {
                return folder.Length > 0 && File.Exists(FileOf(ListName)) ? File.ReadAllBytes(FileOf(ListName)) : [];
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                return [];
            }
        }
        set => Write(ListName, value);
    }

    /// <summary>128 bits as hexadecimal digits.</summary>
    public static string HashOf(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes).AsSpan(0, HashLength / 2));

    /// <summary>A server's word for one may hold anything.</summary>
    public static bool IsHash(string text) => text.Length == HashLength && text.All(char.IsAsciiHexDigitLower);

    public bool Has(string hash) => _unwritten.ContainsKey(hash) || (folder.Length > 0 && IsHash(hash) && File.Exists(FileOf(hash)));

    /// <summary>Null when it is not there, or no longer whole.</summary>
    public byte[]? Read(string hash)
    {
        if (_unwritten.TryGetValue(hash, out var unwritten))
            return unwritten;
        if (!Has(hash))
            return null;
        try
        {
            var bytes = File.ReadAllBytes(FileOf(hash));
            if (HashOf(bytes) == hash)
                return bytes;
            log.Warning($"The package {hash} is damaged and will be fetched again");
            File.Delete(FileOf(hash));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            log.Warning($"The package {hash} can't be read: {fault.Message}");
        }

        return null;
    }

    public void Keep(string hash, byte[] bytes)
    {
        if (!Write(hash, bytes))
            _unwritten[hash] = bytes;
    }

    /// <summary>Deletes all others, such as former versions.</summary>
    public void KeepOnly(IReadOnlySet<string> hashes)
    {
        foreach (var hash in _unwritten.Keys.Where(hash => !hashes.Contains(hash)))
            _unwritten.TryRemove(hash, out _);
        if (!Directory.Exists(folder))
            return;
        try
        {
            foreach (var name in Directory.GetFiles(folder).Select(Path.GetFileName).OfType<string>())
                if (name != ListName && !hashes.Contains(name))
                    File.Delete(FileOf(name));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            log.Warning($"Old packages can't be deleted: {fault.Message}");
        }
    }

    bool Write(string name, byte[] bytes)
    {
        if (folder.Length == 0)
            return false;
        try
        {
            Directory.CreateDirectory(folder);
            var fresh = $"{FileOf(name)}.{Guid.NewGuid():N}.new";
            File.WriteAllBytes(fresh, bytes);
            File.Move(fresh, FileOf(name), overwrite: true);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            log.Warning($"A package can't be kept: {fault.Message}");
            return false;
        }
    }

    string FileOf(string name) => Path.Combine(folder, name);
}
