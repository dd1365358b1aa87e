using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Zelk.Tests;

/// <summary>Whatever tests put into temporary folders goes with the run.</summary>
static class TempFolders
{
    [ModuleInitializer]
    public static void Gather()
    {
        var all = Directory.CreateTempSubdirectory("zelk-tests").FullName;
        Environment.SetEnvironmentVariable("TMPDIR", all);
        // The runner ends this process a moment later, so somebody else has to do it.
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Process.Start("rm", ["-rf", all]);
    }

    /// <summary>A copy of what would lie in that folder if the power were cut now, while its game goes on.</summary>
    public static string AfterPowerCut(string folder)
    {
        var left = Directory.CreateTempSubdirectory("left").FullName;
        // A file that is being written is not there yet.
        foreach (var file in Directory.GetFiles(folder).Where(static file => !file.EndsWith(".new", StringComparison.Ordinal)))
            File.Copy(file, Path.Combine(left, Path.GetFileName(file)));
        return left;
    }
}
