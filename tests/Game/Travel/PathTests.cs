/*
 * Checks what CallerProxy makes of paths and command strings. The constructor registers four
 * scenes, each with a CallerProxy of its own whose events write a word into _told, then starts in
 * Boot. A test loads a scene through GoTo, hands CallerProxy.Instance a path or command and
 * compares _told. What can't be done in the present scene is told only after the next one has
 * loaded and Initialize has run there.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>Where paths and commands lead, from the lobby and from elsewhere.</summary>
public sealed class PathTests : IDisposable
{
    readonly Stage _stage = new();
    /// <summary>
    /// Handlers of all four scenes write here, so entries outlive a change of scene until a test
    /// clears them.
    /// </summary>
    readonly List<string> _told = [];

    public PathTests()
    {
        foreach (var name in (string[])["Lobby", "Hall", "Boot", "ExitRoom"])
        {
            _stage.World.Scenes.Add(name, scene =>
            {
                scene.Add(new SystemProxy());
                scene.Add(new PlayerProxy());
                var caller = scene.Add(new CallerProxy());
                caller.OnOpenLobbyEvent.To(() => _told.Add("lobby"));
                caller.OnOpenBox.To(() => _told.Add("box"));
                caller.OnOpenEntity.To(() => _told.Add("entity"));
                caller.OnChangeHallTypeEvent.To(hall => _told.Add($"hall {hall}"));
                caller.OnOpenMachineEvent.To(game => _told.Add($"machine {game}"));
                caller.OnGoToShortCuter.To(address => _told.Add($"to {address}"));
            });
        }

        GoTo("Boot");
        CallerProxy.Instance.testStr = "/";
        // A lone "/" tells nothing, so _told is still empty when a test begins and its first
        // comparison needs no Clear.
        CallerProxy.Instance.TestAnalysis();
    }

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// From the Hall, "/box" first tells "lobby"; "box" follows once the Lobby is initialized.
    /// "/machine/1012/2" is split even in the Lobby: the machine at once, hall 2 later.
    /// </summary>
    [Theory]
    [InlineData("Lobby", "/box", "box", "")]
    [InlineData("Lobby", "/box/1", "box", "")]
    [InlineData("Hall", "/box", "lobby", "box")]
    [InlineData("Lobby", "/lobby/2", "hall 2", "")]
    [InlineData("Hall", "/lobby/2", "lobby", "hall 2")]
    [InlineData("Hall", "/lobby/1/2", "lobby", "")]
    [InlineData("Hall", "/lobby/1)&/Game/CallerProxy/CallerProxy.OpenBox(", "lobby", "")]
    [InlineData("Lobby", "/game/1012", "to Ostrevy_MainGame", "")]
    [InlineData("Lobby", "/machine/1012", "machine 1012", "")]
    [InlineData("Lobby", "/machine/1012/2", "machine 1012", "hall 2")]
    [InlineData("Lobby", "/machine/nowhere", "", "")]
    public void A_path_leads_there_at_once_or_over_the_next_scene(string from, string path, string now, string then)
    {
        GoTo(from);
        CallerProxy.Instance.Analysis(path);
        Assert.Equal(now, string.Join(", ", _told));
        _told.Clear();
        GoTo("Lobby");
        CallerProxy.Instance.Initialize();
        Assert.Equal(then, string.Join(", ", _told));
    }

    /// <summary>
    /// Case counts: "/box" opens the box, while "/Box" ends in Boot like an empty path.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("/")]
    [InlineData("/Box")]
    public void What_leads_nowhere_leads_back_to_the_start(string path)
    {
        GoTo("Lobby");
        CallerProxy.Instance.Analysis(path);
        _stage.Run(0.1);
        Assert.Equal("Boot", _stage.World.Scenes.ActiveName);
    }

    [Fact]
    public void All_commands_of_a_chain_are_done_and_none_that_is_not_for_others()
    {
        const string Caller = "/Game/CallerProxy/CallerProxy.";
        GoTo("Lobby");
        CallerProxy.Instance.ReceiveCommand($"{Caller}OpenBox()&{Caller}OpenEntity()&{Caller}OnOpenMachine(1012)");
        CallerProxy.Instance.Initialize();
        Assert.Equal(["box", "entity", "machine 1012"], _told);
        // The handler takes one value, so "1,2" is one too many and is logged as an error, not
        // thrown.
        CallerProxy.Instance.DoCommand($"{Caller}OnChangeHallType(1,2)");
        CallerProxy.Instance.DoCommand("/Game/SystemProxy/SystemProxy.DeleteServiceData()");
        Assert.Equal(["Param Length Error !", "There is no command '/Game/SystemProxy/SystemProxy.DeleteServiceData()'"], _stage.Errors);
    }

    /// <summary>
    /// Runs 0.1 seconds after the request, so that the scene is built and Instance is its own
    /// before the caller goes on.
    /// </summary>
    void GoTo(string scene)
    {
        _stage.World.Scenes.Load(scene);
        _stage.Run(0.1);
    }
}
