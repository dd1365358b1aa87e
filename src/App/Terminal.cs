using System.Runtime.InteropServices;

namespace Zelk.App;

/// <summary>
/// Where the game tells what is no part of it. For a start from the desktop, Windows opens one, which would stand beside the game's window
/// until the end.
/// </summary>
static class Terminal
{
    const uint Error = 0x10;

    static bool _isGone;

    /// <summary>Closes it, unless somebody reads there.</summary>
    public static void LeaveOwn()
    {
        if (
            !OperatingSystem.IsWindows()
            || Console.IsOutputRedirected
            || Console.IsErrorRedirected
            || GetConsoleProcessList(new uint[2], 2) != 1
        )
            return;
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        _isGone = FreeConsole();
    }

    /// <summary>Why the game can't start.</summary>
    public static void SayLast(string why) => SayLast($"Zelk Slots can't start: {why}", Console.Error);

    /// <summary>What has to be read although no game follows.</summary>
    public static void SayLast(string text, TextWriter where)
    {
        where.WriteLine(text);
        if (_isGone)
            MessageBoxW(0, text, "Zelk Slots", Error);
    }

    [DllImport("kernel32")]
    static extern uint GetConsoleProcessList(uint[] processes, uint count);

    [DllImport("kernel32")]
    static extern bool FreeConsole();

    [DllImport("user32", CharSet = CharSet.Unicode)]
    static extern int MessageBoxW(nint owner, string text, string title, uint kind);
}
