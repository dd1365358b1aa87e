using System.Runtime.InteropServices;

namespace Zelk.App;

/// <summary>What a Linux system has to bring, so that the game can draw.</summary>
static class SystemLibraries
{
    static readonly (string File, string Package)[] Needed = [("libfontconfig.so.1", "libfontconfig1"), ("libGL.so.1", "libgl1")];

    /// <summary>In words for the player; null where all are there.</summary>
    public static string? Missing
    {
        get
        {
            if (!OperatingSystem.IsLinux())
                return null;
            foreach (var (file, package) in Needed)
                if (!NativeLibrary.TryLoad(file, out _))
                    return $"the system's {file} is missing (on Debian and Ubuntu, install {package})";
            return null;
        }
    }
}
