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
}
