namespace BetGameModule;

/// <summary>
/// For developers: machines without reels can have their results from functions on this machine, too. Nothing of that is charged or paid.
/// </summary>
public static class LocalResults
{
    public static bool AreOn => DeveloperTools.AreOn && World.Current.Of<ResultSource>().Type == BackendType.Dll;

    /// <summary>The functions that play a game on this machine. Players have none.</summary>
    public static Dictionary<string, Func<string, string>> EngineOf(string gameId) =>
        DeveloperTools.AreOn ? World.Current.Of<ResultSource>().EngineOf(gameId) : [];

    /// <summary>A page on which the source is chosen. The machine is entered anew then.</summary>
    public static void AddPage(SceneObject scene)
    {
        if (DeveloperTools.AreOn)
            scene.Add(new ToolPage { Title = "tools.source", Fill = Fill });
    }

    static void Fill(SceneObject page)
    {
        var choices = page.Tabs(-190, 40, "tools.fromServer", "tools.engine");
        choices[AreOn ? 1 : 0].IsOn = true;
        foreach (var (type, choice) in ((BackendType[])[BackendType.Server, BackendType.Dll]).Zip(choices))
            choice.OnClick.To(() => World.Current.Of<ResultSource>().Choose(type));
    }
}
