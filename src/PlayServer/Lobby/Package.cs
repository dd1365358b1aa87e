/*
 * Wraps a zip archive together with its name, a hash of its bytes and the names of its entries,
 * and keeps a set of such archives in one outer zip file between runs. Of builds a single package
 * from raw assets. Keep gives back the saved set if its version and hashes fit, and otherwise
 * calls pack and tries to save the result. Zip and Open serve the packages and the outer file
 * alike.
 */
using System.IO.Compression;
using System.Security.Cryptography;

namespace Zelk.PlayServer;

/// <summary>Assets by name in a zip file.</summary>
sealed record Package(string Name, byte[] Bytes)
{
    /// <summary>How the game knows that it is whole.</summary>
    public string Hash { get; } = Convert.ToHexStringLower(SHA256.HashData(Bytes).AsSpan(0, 16));

    public string[] Assets { get; } = [.. Open(Bytes).Entries.Select(static entry => entry.FullName)];

    public static Package Of(string name, params (string Name, byte[] Bytes)[] assets) => new(name, Zip(assets, CompressionLevel.Fastest));

    /// <summary>Packing takes a moment. What the same program has packed before is found again.</summary>
    /// <param name="version">Names the program.</param>
    public static Package[] Keep(string file, string version, Func<Package[]> pack)
    {
        try
        {
            if (File.Exists(file) && Open(File.ReadAllBytes(file)) is { } kept && kept.Comment == version)
            {
                // An entry is called by hash and name, so "<hash> lobby" yields "lobby". The name
                // of a package must therefore hold no space.
                Package[] found = [.. kept.Entries.Select(static entry => new Package(entry.FullName.Split(' ')[1], Read(entry)))];
                // Each new Package has hashed the bytes just read. If they differ from what was
                // saved, the entry's name no longer begins with that hash, and the whole set is
                // packed anew.
                if (found.Zip(kept.Entries).All(static pair => pair.Second.FullName.StartsWith(pair.First.Hash, StringComparison.Ordinal)))
                    return found;
            }
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            // It is made anew.
        }

        var packed = pack();
        try
        {
            // Stored without compression, since the packages are zip files already. The version
            // becomes the archive's comment, which the check above compares.
            File.WriteAllBytes(
                file,
                Zip(
                    [.. packed.Select(static package => ($"{package.Hash} {package.Name}", package.Bytes))],
                    CompressionLevel.NoCompression,
                    version
                )
            );
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // The next start packs again.
        }

        return packed;
    }

    static ZipArchive Open(byte[] bytes) => new(new MemoryStream(bytes));

    static byte[] Read(ZipArchiveEntry entry)
    {
        var bytes = new byte[entry.Length];
        using var stream = entry.Open();
        stream.ReadExactly(bytes);
        return bytes;
    }

    static byte[] Zip((string Name, byte[] Bytes)[] files, CompressionLevel level, string comment = "")
    {
        using var file = new MemoryStream();
        using (var zip = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
        {
            zip.Comment = comment;
            foreach (var (name, bytes) in files)
            {
                var entry = zip.CreateEntry(name, level);
                // The same content has the same hash, whenever it was packed.
                entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
                // The time has to be set before this: in Create mode it can't be changed once
                // writing has begun.
                using var stream = entry.Open();
                stream.Write(bytes);
            }
        }

        // Only closing the archive writes its directory, so the bytes are taken after the inner
        // using block.
        return file.ToArray();
    }
}
