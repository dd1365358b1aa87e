using System.Globalization;

/// <summary>Numbers that come as text from a server are written the same way everywhere.</summary>
static class ServerNumber
{
    public static int Int(string? text) => text is null ? 0 : int.Parse(text, CultureInfo.InvariantCulture);

    public static float Float(string? text) => text is null ? 0 : float.Parse(text, CultureInfo.InvariantCulture);
}
