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

    /// <summary>What the disk did not take.</summary>
    readonly ConcurrentDictionary<string, byte[]> _unwritten = [];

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
        if (folder.Length > 0)
            try
            {
                Directory.CreateDirectory(folder);
                var fresh = $"{FileOf(hash)}.{Guid.NewGuid():N}.new";
                File.WriteAllBytes(fresh, bytes);
                File.Move(fresh, FileOf(hash), overwrite: true);
                return;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                log.Warning($"A package can't be kept: {fault.Message}");
            }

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
            foreach (var file in Directory.GetFiles(folder).Where(file => !hashes.Contains(Path.GetFileName(file))))
                File.Delete(file);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            log.Warning($"Old packages can't be deleted: {fault.Message}");
        }
    }

    string FileOf(string hash) => Path.Combine(folder, hash);
}
