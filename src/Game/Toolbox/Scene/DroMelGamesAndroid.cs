using System.Globalization;

/// <summary>
/// What the game asks of the machine beyond its screen. A desktop has no share sheet: a shared picture goes among the
/// player's own, and a text to where he can paste it.
/// </summary>
public static class DroMelGamesAndroid
{
    static Device Device => World.Current.Device;

    /// <summary>The player's country in two letters; empty where the machine names none.</summary>
    public static string GetCountry() =>
        Device.Culture is { IsNeutralCulture: false, Name.Length: > 0 } culture ? new RegionInfo(culture.Name).TwoLetterISORegionName : "";

    /// <summary>The player's offset from UTC in seconds, without summer time.</summary>
    public static int GetUtcOffset() => (int)World.Current.Clock.Calendar.LocalTimeZone.BaseUtcOffset.TotalSeconds;

    /// <summary>Puts a picture among the player's own, and tells where it lies; empty when it could not be written.</summary>
    public static string SavePicture(Texture image, string filename) => Save(image.ToPng(), filename);

    /// <summary>Shares the picture, or the file where there is no picture. Tells where it lies now; empty when it could not be written.</summary>
    public static string ShareImage(string path, Texture? image) =>
        Save(image?.ToPng() ?? File.ReadAllBytes(path), $"ZelkSlots-{World.Current.Clock.Local:yyyyMMdd-HHmmss}.png");

    public static void ShareMessage(string title, string message) => Device.Clipboard = $"{title}\n{message}";

    static string Save(byte[] picture, string filename)
    {
        try
        {
            var path = Path.Combine(Device.PictureFolder, Path.GetFileName(filename));
            Directory.CreateDirectory(Device.PictureFolder);
            File.WriteAllBytes(path, picture);
            return Path.GetFullPath(path);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Debug.LogError($"The picture could not be kept: {fault.Message}");
            return "";
        }
    }
}
