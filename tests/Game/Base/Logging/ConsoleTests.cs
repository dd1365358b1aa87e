/*
 * Drives the in-game log console through a Stage and reads it back as a player would see it.
 * Messages enter through the world's log, through Debug or straight through HandleLog; the
 * DebugLogProxy singleton captures them, and the tests look either at its lists or at the rows
 * that ConsoleView shows. The test framework makes a new instance for each case, so the
 * constructor builds the console and clears captured lists, and Dispose ends the stage. Input and
 * clicks take effect when the stage steps, which is why the helpers run it before or after they
 * act.
 */
using System.Threading.Tasks;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class ConsoleTests : IDisposable
{
    readonly Stage _stage = new();

    /// <summary>
    /// Clears after the scene is built, so that lines logged during the building do not turn up in
    /// a test's expected rows.
    /// </summary>
    public ConsoleTests()
    {
        _stage.Show(scene => Consoles.Build(scene));
        DebugLogProxy.Instance.ClearDebugLog();
        DebugLogProxy.Instance.ClearSpecLog();
    }

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Takes the first T of all scenes and throws when there is none, so a missing part fails here
    /// and not in a later assertion.
    /// </summary>
    T The<T>()
        where T : class => _stage.World.Scenes.FindAll<T>()[0];

    /// <summary>The texts of the lines in view.</summary>
    string[] Seen()
    {
        // Gives the view time to catch up with the last change. Rows that are not active are then
        // left out, the row with the highest Y comes first, and only the text before the first
        // line break is kept, because a row may hold more than its message.
        _stage.Run(0.1);
        return
        [
            .. _stage
                .World.Scenes.FindAll<LogRow>()
                .Where(row => row.Owner.ActiveInTree)
                .OrderBy(row => -row.Owner.Position.Y)
                .Select(row => row.Text.Text.Split('\n')[0]),
        ];
    }

    void Click(string name)
    {
        // Hidden buttons do not count, so a click on a button that cannot be seen throws here, as
        // does a wrong name.
        _stage.World.Scenes.FindAll<Button>().First(b => b.Owner.ActiveInTree && b.Owner.Name == name).Click();
        _stage.Step();
    }

    [Fact]
    public void The_console_shows_what_was_logged_and_finds_copies_and_clears_it()
    {
        foreach (var message in (string[])["spin", "spin", "spin", "win", "spin"])
            _stage.World.Log.Info(message);
        // A warning is logged among the others to show that it is left out: seven messages go in
        // and six rows are expected.
        _stage.World.Log.Warning("hush");
        Debug.LogError("[Plate Error] no plate");
        DebugLogProxy.Instance.ShowDebugConsole();
        Assert.Equal(["spin", "spin", "spin", "win", "spin", "[Plate Error] no plate"], Seen());

        // Collapsing joins equal neighbours only. The first three "spin" become one row, but the
        // one after "win" keeps its own, so six rows become four.
        The<LogLines>().collapse = true;
        Assert.Equal(["spin", "win", "spin", "[Plate Error] no plate"], Seen());
        _stage.World.Scenes.FindAll<LogRow>().First(row => row.Text.Text.StartsWith("[Plate")).Copy();
        Assert.StartsWith("[Plate Error] no plate\n", _stage.World.Device.Clipboard);
        // The copied text goes on after the message and names this method, which called
        // Debug.LogError, as a stack trace does.
        Assert.Contains(nameof(The_console_shows_what_was_logged_and_finds_copies_and_clears_it), _stage.World.Device.Clipboard);

        var view = The<ConsoleView>();
        // A new search text is applied by SetTmpLog, hence the call after each change. Of the four
        // collapsed rows only "win" contains "wi", and none contains "jackpot".
        view._InputSearchString!.Text = "wi";
        view.SetTmpLog();
        Assert.Equal(["win"], Seen());
        view._InputSearchString.Text = "jackpot";
        view.SetTmpLog();
        Assert.Empty(Seen());
        view._InputSearchString.Text = "";
        view.SetTmpLog();
        Assert.Equal(4, Seen().Length);

        // This list takes only the messages with the "[Plate Error]" tag, so one row is left of
        // the four.
        DebugLogProxy.Instance.ShowSpecDebugConsole();
        Assert.Equal(["[Plate Error] no plate"], Seen());
        // The title serves as a hint too: it tells what the button under the pointer does, and
        // goes back to "Console" when the pointer leaves. The button's position is used as the
        // pointer's, as both count in the same units.
        var (title, clear) = (view.Owner.FindObject("Title")!.Get<Label>()!, view.Owner.FindObject("Button Clear")!.Position);
        _stage.World.Input.Move(clear.X, clear.Y);
        _stage.Step();
        Assert.Equal("Clear the contents of the console.", title.Text);
        _stage.World.Input.Move(640, 360);
        _stage.Step();
        Assert.Equal("Console", title.Text);
        // Clear works on the list that is in view, so the full list must be back before the click.
        DebugLogProxy.Instance.ShowDebugConsole();
        Click("Button Clear");
        Assert.Empty(Seen());
        Click("Button Close");
        Assert.False(view.Owner.ActiveInTree);
    }

    [Fact]
    public void A_key_opens_the_scenes_own_console_which_can_be_dragged_by_its_title()
    {
        _stage.World.Log.Info("first");
        // The hash is added after "first" was logged, yet its row stands above it.
        DebugConsole.AddHashToList("slots", "1f3a");
        _stage.World.Input.KeyDown(Key.BackQuote);
        Assert.Equal(["[]slots, Hash: 1f3a", "first"], Seen());

        var window = The<DebugConsole>().Window;
        // The window must follow the pointer exactly: from (640, 632) to (700, 600) is 60 to the
        // right and 32 down. Only the difference is compared, so the place where the window opens
        // does not matter.
        var place = window.Position;
        _stage.World.Input.Press(640, 632);
        _stage.World.Input.Move(700, 600);
        _stage.World.Input.Release(700, 600);
        _stage.Step();
        Assert.Equal(new(60, -32, 0), window.Position - place);

        // The key is let go first, so that the next KeyDown is a press of its own; that second
        // press closes the window.
        _stage.World.Input.KeyUp(Key.BackQuote);
        _stage.World.Input.KeyDown(Key.BackQuote);
        _stage.Step();
        Assert.False(window.Active);
    }

    /// <summary>
    /// With Error both calls of Print arrive in order, first the code and message of the ErrorInfo,
    /// then the typer's own _Message. With the other types neither does, for which null stands.
    /// </summary>
    [Theory]
    [InlineData(DebugTyper.MessageType.Error, "Code: 204.002, Message: too late")]
    [InlineData(DebugTyper.MessageType.Warning, null)]
    [InlineData(DebugTyper.MessageType.Log, null)]
    public void Only_errors_reach_the_log(DebugTyper.MessageType type, string? logged)
    {
        var typer = new DebugTyper { _Type = type, _Message = "again" };
        typer.Print(new ErrorInfo { Code = "204.002", Message = "too late" });
        typer.Print();
        Assert.Equal(logged is null ? [] : [logged, "again"], _stage.Errors);
    }

    [Fact]
    public async Task Freeing_memory_forgets_only_the_pictures_that_nothing_shows()
    {
        var shown = Draw("shown", _stage.World.Scenes.On[0].Root);
        var idle = Draw("idle", null);
        // Freeing is started but not yet awaited when "next" is made, so a picture that comes
        // while memory is being freed must live on. "idle" was made before and is drawn by
        // nothing, so it must go.
        var freed = MemoryTool.FreeMemory();
        var next = Draw("next", null);
        await freed;
        Assert.True(next.IsAlive);
        // Getting the name again must give the very sprite that the scene draws; a new one would
        // mean that the cache had dropped it.
        Assert.Same(shown.Target, Look.Get("shown", static () => new Sprite(1, 1, static _ => { })));
        Assert.False(idle.IsAlive);

        // Without inlining the sprite's local variable ends with this call. Otherwise it could
        // stay reachable from the test's own frame, and "idle" would seem to be in use.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        static WeakReference Draw(string name, SceneObject? on)
        {
            var sprite = Look.Get(name, static () => new Sprite(1, 1, static _ => { }));
            on?.Draw(sprite);
            return new WeakReference(sprite);
        }
    }

    /// <summary>
    /// Six messages go in with a limit of three. The warning "f" is not kept, so "]c[Plate Error]",
    /// "[plate error] d" and "e" are the newest. The last of the special list is still "b [Plate
    /// Error]": the tag in small letters does not count, nor does the one in the message that
    /// begins with a bracket.
    /// </summary>
    [Fact]
    public void The_capture_keeps_the_newest_when_it_is_limited()
    {
        var captured = DebugLogProxy.Instance;
        (captured.maxLogs, captured.restrictLogCount) = (3, true);
        foreach (var text in (string[])["a", "b [Plate Error]", "]c[Plate Error]", "[plate error] d", "e"])
            captured.HandleLog(text, "", LogKind.Info);
        captured.HandleLog("f", "", LogKind.Warning);
        Assert.Equal(["]c[Plate Error]", "[plate error] d", "e"], captured.GetDebugLog().Select(static log => log.message));
        Assert.Equal("b [Plate Error]", captured.GetSpecLog()[^1].message);
    }

    [Fact]
    public void Each_list_is_cleared_by_itself_and_whoever_asks_knows_how_far_the_pointer_was_dragged()
    {
        var (captured, view) = (DebugLogProxy.Instance, The<ConsoleView>());
        captured.AddHashLog("slots", "1f3a");
        captured.HandleLog("[Plate Error] a", "", LogKind.Info);
        captured.GetTmpLog("");
        captured.ShowDebugConsole();
        // Clear empties the list that logType names. The "[Plate Error]" message is in the special
        // and the full list at once, so the full one must still hold it when the other three are
        // empty.
        foreach (
            var type in (ConsoleView.eLogType[])
                [ConsoleView.eLogType.BundleHashLog, ConsoleView.eLogType.TmpLog, ConsoleView.eLogType.SpecLog]
        )
        {
            view.logType = type;
            view.Clear();
        }

        Assert.Equal(
            (0, 0, 0, 1),
            (captured.GetBundleHashLog().Count, captured.GetTempLog().Count, captured.GetSpecLog().Count, captured.GetDebugLog().Count)
        );
        captured.CloseDebugConsole();
        Assert.False(view.Owner.Active);

        // The view is closed by now and still answers. The down position is given in the step of
        // the press only; the drag is counted from there, 160 - 100 = 60 upwards, and is zero
        // again after the release.
        _stage.World.Input.Press(100, 100);
        _stage.Step();
        Assert.Equal(new(100, 100), view.getDownPos());
        _stage.World.Input.Move(100, 160);
        _stage.Step();
        Assert.Equal((default, new(0, 60)), (view.getDownPos(), view.getDrag()));
        _stage.World.Input.Release(100, 160);
        _stage.Step();
        Assert.Equal(default, view.getDrag());
    }

    /// <summary>What only developers read costs players nothing, and leaves no trace.</summary>
    [Fact]
    public void Players_logs_hold_errors_alone()
    {
        // Nothing up to the first assertion may be captured, as the developer tools are not yet
        // on, not even the exception.
        Debug.LogWarningFormat("{0}", "careful");
        Debug.LogException(new InvalidOperationException());
        Debug.Assert(false, "no");
        Debug.LogFormat(DebugLogProxy.Instance, "{0}", "here");
        Debug.LogWarningFormat(DebugLogProxy.Instance, "{0}", "careful here");
        // These are for an editor.
        Debug.Break();
        Debug.DebugBreak();
        Debug.ClearDeveloperConsole();
        Debug.DrawLine(default, default);
        Debug.DrawRay(default, default);
        Assert.Empty(DebugLogProxy.Instance.GetDebugLog());
        DeveloperTools.AreOn = true;
        Debug.LogException(new InvalidOperationException("broken"));
        Debug.LogErrorFormat(DebugLogProxy.Instance, "{0}!", "gone");
        // Steps while isShowLog is still true, so that "gone!" is taken in before the switch goes
        // off. "unseen" comes after it and is dropped, and the exception does not appear in this
        // list either.
        _stage.Step();
        DebugLogProxy.Instance.isShowLog = false;
        Debug.LogError("unseen");
        _stage.Step();
        Assert.Equal(["gone!"], DebugLogProxy.Instance.GetDebugLog().Select(static log => log.message));
    }
}
