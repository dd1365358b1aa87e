/// <summary>The number of this build.</summary>
public static class CurrentBundleVersion
{
    public const string code = "600150001";
}

/// <summary>When this build was made.</summary>
public static class LastBuildCode
{
    public const string code = "Code:1--2023-01-11-17";
}

/// <summary>Tells the game's version, and leads to the page where players say what they think of it.</summary>
public sealed class ApplicationVersion : Component
{
    public Label? VersionCode;

    /// <summary>For builds that are handed on as a file: tells its kind, too.</summary>
    public Label? VersionCodeType;

    public readonly StringEvent _OnVersion = new();

    /// <summary>What stands before the mark in the program's own names the edition.</summary>
    public string Version => $"{World.Device.AppVersion.Split('_', 2)[^1]}.{GetBuildCode()}";

    protected override void Started()
    {
        VersionCode?.Text = $"Version : {Version}";
        VersionCodeType?.Text = $"Version : {Version}.apk";
        _OnVersion.Raise(Version);
    }

    public string GetBuildCode() => CurrentBundleVersion.code;

    public void FeedBack() => PageReader.Open(SystemProxy.Instance.WebSiteUrl);
}
