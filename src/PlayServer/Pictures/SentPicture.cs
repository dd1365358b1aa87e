namespace Zelk.PlayServer;

/// <summary>A picture that a game has sent along, as a data address.</summary>
static class SentPicture
{
    const int Largest = 64 << 10;
    const string Jpeg = "data:image/jpeg;base64,";

    /// <summary>Null for what is no picture, or one that is too large.</summary>
    public static byte[]? Read(string address)
    {
        var jpeg = new byte[Largest];
        return
            address.StartsWith(Jpeg, StringComparison.Ordinal)
            && Convert.TryFromBase64String(address[Jpeg.Length..], jpeg, out var length)
            && jpeg is [0xFF, 0xD8, ..]
            ? jpeg[..length]
            : null;
    }
}
