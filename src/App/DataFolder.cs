namespace Zelk.App;

/// <summary>Where a player's records lie. No other user of the machine may look in, and one game at a time writes there.</summary>
public sealed class DataFolder : IDisposable
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>In milliseconds.</summary>
    const int Patience = 3000;

    readonly FileStream _claim;
    readonly Timer _listening;

    DataFolder(FileStream claim, string knock)
    {
        _claim = claim;
        File.Delete(knock);
        _listening = new Timer(_ => Listen(knock), null, 500, 500);
    }

    /// <summary>Raised, on another thread, when the game was started once more: with the link that did it, or an empty text.</summary>
    public event Action<string>? StartedAgain;

    /// <summary>The player's own folder on this machine, which may be yet to be made.</summary>
    public static string Usual =>
        Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "ZelkSlots"
        );

    /// <summary>Null when a game runs there already; that one is told, and gets the link.</summary>
    /// <exception cref="IOException">Nothing can be kept there.</exception>
    public static DataFolder? Open(string folder, string link)
    {
        var knock = Path.Combine(folder, "started-again");
        try
        {
            Close(folder);
            for (long since = 0; ; Thread.Sleep(50))
                try
                {
                    return new DataFolder(
                        new FileStream(Path.Combine(folder, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None),
                        knock
                    );
                }
                catch (IOException)
                {
                    // A game that runs takes the link. One that is just ending lets go.
                    if (since > 0 && (!File.Exists(knock) || Environment.TickCount64 - since > Patience))
                        return null;
                    if (since > 0)
                        continue;
                    // On a disk that takes nothing this fails too.
                    File.WriteAllText(knock + ".new", link);
                    File.Move(knock + ".new", knock, overwrite: true);
                    since = Environment.TickCount64;
                }
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            throw new IOException($"nothing can be saved in {Path.GetFullPath(folder)} ({fault.Message})", fault);
        }
    }

    public void Dispose()
    {
        _listening.Dispose();
        _claim.Dispose();
    }

    /// <summary>A folder that the player has chosen and that was there before keeps its rights.</summary>
    static void Close(string folder)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(folder);
        else if (!Directory.Exists(folder))
            Directory.CreateDirectory(folder, OwnerOnly);
        else if (folder == Usual)
            File.SetUnixFileMode(folder, OwnerOnly);
    }

    void Listen(string knock)
    {
        if (!File.Exists(knock))
            return;
        var link = File.ReadAllText(knock);
        File.Delete(knock);
        StartedAgain?.Invoke(link);
    }
}
