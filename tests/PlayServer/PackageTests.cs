/*
 * Checks when Package.Keep calls its packer again: not for the same version with a sound file, but
 * for another version or a damaged file. The counter in Pack tells the cases apart, 1 for reading
 * back and 2 for packing anew.
 */
using System.Text;

namespace Zelk.PlayServer.Tests;

public sealed class PackageTests
{
    [Theory]
    [InlineData("1", false, 1)]
    [InlineData("2", false, 2)]
    [InlineData("1", true, 2)]
    public void What_the_same_program_has_packed_is_found_again(string version, bool isDamaged, int packed)
    {
        var file = Path.Combine(Directory.CreateTempSubdirectory("packages").FullName, "kept");
        var times = 0;
        var first = Package.Keep(file, "1", Pack);
        if (isDamaged)
        {
            var bytes = File.ReadAllBytes(file);
            // One flipped bit leaves the file's length as it was, so only its content can betray
            // the damage.
            bytes[bytes.AsSpan().IndexOf("words"u8) + 8] ^= 1;
            File.WriteAllBytes(file, bytes);
        }

        var second = Package.Keep(file, version, Pack);
        Assert.Equal(packed, times);
        Assert.Equal([("texts", first[0].Hash, "words")], second.Select(static package => (package.Name, package.Hash, package.Assets[0])));

        Package[] Pack()
        {
            times++;
            return [Package.Of("texts", ("words", Encoding.UTF8.GetBytes("hello")))];
        }
    }
}
