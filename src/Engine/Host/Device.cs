using System.Globalization;
using System.Numerics;

namespace Zelk.Engine;

/// <summary>
/// What the game asks of the machine it runs on. This one answers by itself and keeps what it was told, for a
/// <see cref="Stage"/>; the window brings the real one.
/// </summary>
public class Device
{
    string _clipboard = "";

    /// <summary>The language and country the player has set, such as "zh-TW".</summary>
    public CultureInfo Culture { get; set; } = CultureInfo.CurrentCulture;

    public string Model { get; set; } = "Desktop";

    public string OsVersion { get; set; } = Environment.OSVersion.VersionString;

    public string AppVersion { get; set; } = "1.0.0";

    /// <summary>What kind of system this is, as servers name it that have something of its own for each.</summary>
    public string Platform { get; set; } =
        OperatingSystem.IsWindows() ? "Windows"
        : OperatingSystem.IsMacOS() ? "OSX"
        : "Linux";

    /// <summary>Where the game keeps what must outlive it; empty where nothing is kept.</summary>
    public string DataFolder { get; set; } = "";

    public string PictureFolder { get; set; } =
        Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify),
            "ZelkSlots"
        );

    /// <summary>Whether anything shows web pages here.</summary>
    public bool HasBrowser { get; set; } = true;

    /// <summary>Whether the system has a window of its own to choose files.</summary>
    public bool HasFileDialog { get; set; } = true;

    /// <summary>Links that were asked to be opened.</summary>
    public List<string> OpenedLinks { get; } = [];

    /// <summary>The picture file that the player chooses; empty for none.</summary>
    public string ChosenPicture { get; set; } = "";

    public virtual string Clipboard
    {
        get => _clipboard;
        set => _clipboard = value;
    }

    public virtual bool FullScreen { get; set; }

    /// <summary>A minimised window goes on as if it was seen. Otherwise the game is told that it is away.</summary>
    public bool RunsInBackground { get; set; }

    public virtual Vector2 ScreenSize { get; set; } = new(1920, 1080);

    /// <summary>What the game wants its window to measure, which takes it and forgets the wish.</summary>
    public Vector2? WishedSize { get; set; }

    /// <summary>Opens a page in the player's browser; false where that can't be. Only http and https go through; all else is refused.</summary>
    public bool OpenLink(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var link) || link.Scheme is not ("http" or "https"))
        {
            World.Current.Log.Error("A link was not opened: it is no web address");
            return false;
        }

        if (!HasBrowser)
            return false;
        OpenedLinks.Add(link.AbsoluteUri);
        return Open(link);
    }

    /// <summary>Asks the player for a picture file. Who chooses none is not heard of.</summary>
    /// <param name="cannotAsk">The system has no dialog for that.</param>
    public virtual void ChoosePicture(string title, Action<string> chosen, Action cannotAsk)
    {
        if (!HasFileDialog)
            cannotAsk();
        else if (ChosenPicture.Length > 0)
            chosen(ChosenPicture);
    }

    protected virtual bool Open(Uri link) => true;
}
