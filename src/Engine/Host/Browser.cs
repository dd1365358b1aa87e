namespace Zelk.Engine;

/// <summary>Whether anything on this machine shows web pages. Linux takes a link and never tells when nobody opens it.</summary>
public static class Browser
{
    const string Opener = "xdg-open",
        Default = "x-www-browser",
        Handler = "x-scheme-handler/https=";

    public static bool IsInstalled() =>
        !OperatingSystem.IsLinux()
        || IsInstalled(
            Folders("PATH", ""),
            [
                .. Folders("XDG_DATA_DIRS", "/usr/local/share:/usr/share"),
                Environment.GetEnvironmentVariable("XDG_DATA_HOME")
                    ?? Path.Combine(Environment.GetEnvironmentVariable("HOME") ?? "", ".local/share"),
            ],
            Environment.GetEnvironmentVariable("BROWSER")
        );

    /// <param name="programs">Where programs lie.</param>
    /// <param name="data">Where programs say what they open.</param>
    /// <param name="chosen">The player's own choice.</param>
    public static bool IsInstalled(string[] programs, string[] data, string? chosen)
    {
        if (!Has(Opener))
            return false;
        return !string.IsNullOrEmpty(chosen)
            || Has(Default)
            || Array.Exists(data, static folder =>
                Path.Combine(folder, "applications", "mimeinfo.cache") is var list
                && File.Exists(list)
                && File.ReadLines(list).Any(static line => line.StartsWith(Handler, StringComparison.Ordinal))
            );

        bool Has(string program) => Array.Exists(programs, folder => File.Exists(Path.Combine(folder, program)));
    }

    static string[] Folders(string name, string otherwise) =>
        (Environment.GetEnvironmentVariable(name) is { Length: > 0 } given ? given : otherwise).Split(
            ':',
            StringSplitOptions.RemoveEmptyEntries
        );
}
