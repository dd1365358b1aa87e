/*
 * Turns passwords into salted PBKDF2 hashes written as "rounds.salt.key" and checks passwords
 * against them. Base64 has no dot, so the split gives exactly three parts.
 */
using System.Security.Cryptography;
using System.Text;

namespace Zelk.PlayServer;

static class Passwords
{
    const int Rounds = 210_000,
        SaltLength = 16,
        KeyLength = 32;

    public static bool IsFit(string password) => password.Length is >= 6 and <= 20;

    public static string Hash(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltLength);
        return $"{Rounds}.{Convert.ToBase64String(salt)}.{Convert.ToBase64String(Key(password, salt, Rounds, KeyLength))}";
    }

    public static bool IsRight(string password, string? hash)
    {
        // No hash at all, as with a guest, counts as a wrong password.
        if (hash?.Split('.') is not [var rounds, var salt, var key])
            return false;
        var wanted = Convert.FromBase64String(key);
        // Rounds and length come from the stored hash, so older hashes still match after the
        // constants change.
        return CryptographicOperations.FixedTimeEquals(
            wanted,
            Key(password, Convert.FromBase64String(salt), int.Parse(rounds), wanted.Length)
        );
    }

    static byte[] Key(string password, byte[] salt, int rounds, int length) =>
        Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, rounds, HashAlgorithmName.SHA512, length);
}
