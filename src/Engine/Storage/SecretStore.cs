/*
 * Keeps the base store's values on the disk as one AES-GCM block, under a random key in a file
 * beside it. The base calls Seal before each full write and Open while loading, and both take the
 * key from Key, which reads or creates it on first use and then holds it. Fits tries a stored key
 * on the vaults before Key accepts it.
 */
using System.Security.Cryptography;

namespace Zelk.Engine;

/// <summary>
/// Credentials by key. On the disk they are encrypted with a key that only the player's own account on this machine can
/// read.
/// </summary>
public sealed class SecretStore : KeyValueStore
{
    const int NonceLength = 12,
        TagLength = 16,
        KeyLength = 32;

    byte[]? _key;

    public SecretStore(string folder, LogStream log)
        : base(log, folder)
    {
        if (folder.Length > 0)
            Load(new SafeFile(Path.Combine(folder, "vault"), log));
    }

    /// <summary>
    /// Appended changes would bypass Seal, so each flush rewrites everything.
    /// </summary>
    private protected override bool IsSealed => true;

    private protected override byte[] Seal(byte[] content)
    {
        // Nonce, tag, then ciphertext: 100 bytes become 128.
        var sealedBytes = new byte[NonceLength + TagLength + content.Length];
        var nonce = sealedBytes.AsSpan(0, NonceLength);
        // GCM breaks down if a nonce repeats under one key, so each write draws a new one.
        RandomNumberGenerator.Fill(nonce);
        using var cipher = new AesGcm(Key(), TagLength);
        cipher.Encrypt(nonce, content, sealedBytes.AsSpan(NonceLength + TagLength), sealedBytes.AsSpan(NonceLength, TagLength));
        return sealedBytes;
    }

    private protected override byte[]? Open(byte[] content) => Open(content, Key());

    static byte[]? Open(byte[] content, byte[] key)
    {
        if (content.Length < NonceLength + TagLength)
            return null;
        var opened = new byte[content.Length - NonceLength - TagLength];
        try
        {
            using var cipher = new AesGcm(key, TagLength);
            cipher.Decrypt(
                content.AsSpan(0, NonceLength),
                content.AsSpan(NonceLength + TagLength),
                content.AsSpan(NonceLength, TagLength),
                opened
            );
            return opened;
        }
        catch (CryptographicException)
        {
            return null;
        }
    }

    byte[] Key()
    {
        if (_key is not null)
            return _key;
        var file = new SafeFile(Path.Combine(Folder, "vault.key"), Log);
        // Refusing a key makes SafeFile set it aside and try the spare copy.
        _key = file.Read(key => key.Length == KeyLength && Fits(key) ? key : null);
        if (_key is not null)
            return _key;
        _key = RandomNumberGenerator.GetBytes(KeyLength);
        file.Write(_key);
        file.Finish();
        return _key;
    }

    /// <summary>A key that the disk has changed looks like any other: what it opens shows the right one.</summary>
    bool Fits(byte[] key)
    {
        string[] vaults = [.. new[] { "vault", "vault.old" }.Select(name => Path.Combine(Folder, name)).Where(File.Exists)];
        // Without a vault any key fits; otherwise opening one is enough, as the other may be
        // damaged.
        return vaults.Length == 0 || Array.Exists(vaults, vault => Open(File.ReadAllBytes(vault), key) is not null);
    }
}
