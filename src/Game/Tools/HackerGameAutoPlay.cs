using SlotModule;

/// <summary>
/// Plays recorded spins on one machine after the other, without a hand. It goes on through all scenes that it comes to, and
/// presses what a player would press.
/// </summary>
public sealed class HackerGameAutoPlay : MonoSingletonDontDestroyOnLoad<HackerGameAutoPlay>
{
    /// <summary>A set of games. An id may have a room with it: "1011_2".</summary>
    public sealed record TitleAndGameId(string title, string[] gameId);

    /// <summary>The catalogue.</summary>
    public sealed record Data(params TitleAndGameId[] data);

    const string Catalogue = "optionList",
        SpinButtonName = "Btn_Spin";

    /// <summary>Seconds between two looks at a transfer, and between two of anything else.</summary>
    const double Poll = 1,
        Pause = 2;

    /// <summary>So many pauses a scene may take to come. Whoever was refused at a machine would wait for ever.</summary>
    const int MostPauses = 30,
        FixedSpins = 10;

    readonly RoutineSlot _run;

    public HackerGameAutoPlay() => _run = new RoutineSlot(this);

    /// <summary>The catalogue is there, or could not be had.</summary>
    public readonly SceneEvent OnLoad = new();

    public Data _data { get; private set; } = new();

    /// <summary>Where catalogue and lists lie.</summary>
    public string StorageUrl = Servers.RecordedSpins;

    /// <summary>The games of the fixed tests.</summary>
    public string FixedGame { get; set; } = "1076";

    public string FirstFixedGame { get; set; } = "1003";

    /// <summary>What is chosen among <see cref="Options"/>; 0 is none of the sets.</summary>
    public int Index { get; set; } = -1;

    public string[] Options => ["None", .. _data.data.Select(static set => set.title)];

    static string Scene => World.Scenes.ActiveName;

    static ButtonSwitcher? SpinSwitch => World.Scenes.Find(SpinButtonName)?.Get<ButtonSwitcher>();

    /// <summary>Gives the machine's spin button the name by which testers find it.</summary>
    public static ButtonSwitcher NameButton(SceneObject scene, SpinButton button)
    {
        var named = scene
            .Child(SpinButtonName)
            .Add(
                new ButtonSwitcher
                {
                    StateEvents =
                    [
                        .. ((string[])[SpinButton.Spin, SpinButton.Asked, SpinButton.Stop, SpinButton.AutoSpin]).Select(
                            static state => new ButtonSwitcher.StateEventPair { State = state }
                        ),
                    ],
                }
            );
        foreach (var state in named.StateEvents)
            state.OnClick.To(button, static b => b.Press());
        button._OnState.To(named, static (n, state) => n.State = state);
        return named;
    }

    public void LoadAutoPlayData() => Run(GetJson(Catalogue, text =>
            {
                if (text.Length > 0)
                    (_data, Index) = (
                        new([
                            .. JsonText
                                .ReadMap(text)
                                .Maps("data")
                                .Select(static set => new TitleAndGameId(set.Text("title"), set.List<string>("gameId"))),
                        ]),
                        -1
                    );
                OnLoad.Raise();
            }));

    public void StartAutoPlay()
    {
        if (Index < 1 || Index > _data.data.Length)
            Debug.Log("[HackerGameAutoPlay]index < 0");
        else
            _run.Start(Play(_data.data[Index - 1].gameId, static () =>
                {
                    if (WindowManager.IsExist())
                        WindowManager.Instance.Alert("自動遊玩已經結束了。");
                }));
    }

    /// <summary>Ends the run where it is; the machine goes on with the server's own spins.</summary>
    public void Stop()
    {
        _run.Stop();
        GameProxyStorage.CloseReproduceMode();
    }

    public void TestSpin10() => _run.Start(Press(FixedSpins));

    /// <summary>One game with its recorded spins.</summary>
    public void Test1076() => _run.Start(Play([FixedGame], TellEnd));

    /// <summary>Two of them, and then back to the lobby.</summary>
    public void Test1003SpinTo1076SpinToLobby() => _run.Start(Play([FirstFixedGame, FixedGame], TellEnd));

    public void TestEntry1001() => _run.Start(GotoScene("1001"));

    public void TestExitTo1002() => _run.Start(GotoScene("1002"));

    public void ExitMachine() => _run.Start(Leave());

    static void TellEnd() => Debug.Log("[HackerGameAutoPlay]AutoSpin End.");

    /// <param name="end">Not called where a machine has nothing to press: the run ends there, and the developer sees where.</param>
    IEnumerator<Wait> Play(string[] games, Action end)
    {
        var isStuck = false;
        foreach (var game in games)
        {
            var list = "";
            yield return Wait.For(GetJson(game, text => list = text));
            if (list.Length == 0)
                continue;
            yield return Wait.For(GoToSpin(game, list, () => isStuck = true));
            if (isStuck)
                yield break;
            Debug.Log($"[HackerGameAutoPlay]Game: {game}, AutoSpin End.");
        }

        end();
    }

    /// <param name="action">Hears the file's text; an empty one where it could not be had.</param>
    IEnumerator<Wait> GetJson(string jsonName, Action<string> action)
    {
        using var transfer = World.Http.Send(new($"{StorageUrl}{jsonName}.json"), static _ => { });
        while (!transfer.IsDone)
            yield return Wait.RealSeconds(Poll);
        if (transfer.Error.Length > 0)
            Debug.Log($"code = {transfer.Status}");
        // A server without tools answers all the same, and says no in its own way.
        var text = transfer.Status == 200 ? System.Text.Encoding.UTF8.GetString(transfer.Bytes) : "";
        action(JsonText.TryRead(text, out _) ? text : "");
    }

    /// <summary>Whoever was refused at a machine stays where he is, and the next game comes.</summary>
    /// <param name="stick">This machine has no spin button.</param>
    static IEnumerator<Wait> GoToSpin(string game, string list, Action stick)
    {
        yield return Wait.For(GotoScene(game));
        if (!MachineExit.IsExist())
            yield break;
        for (var pauses = 0; !GameProxyStorage.IsExist() && pauses < MostPauses; pauses++)
            yield return Wait.RealSeconds(Pause);
        if (GameProxyStorage.IsExist())
            Debug.Log("[HackerGameAutoPlay]Get GameProxyStorage");
        if (!GameProxyStorage.IsExist() || SpinSwitch is null)
        {
            Debug.Log("[HackerGameAutoPlay]Spin == null");
            stick();
            yield break;
        }

        GameProxyStorage.Instance.SpinDataString = list;
        GameProxyStorage.Instance.SetAllSpinResultByString();
        yield return Wait.For(Spin());
        yield return Wait.For(Leave());
    }

    /// <summary>It may be the very game that the developer sits at.</summary>
    static IEnumerator<Wait> GotoScene(string game)
    {
        yield return Wait.For(Leave());
        var before = Scene;
        World.Scenes.FindAll<MachineEntry>()[0].RandomEntry(game);
        yield return Wait.For(Arrive(before, game));
    }

    static IEnumerator<Wait> Leave()
    {
        if (!MachineExit.IsExist())
            yield break;
        var before = Scene;
        MachineExit.Instance.Exit();
        yield return Wait.For(Arrive(before));
    }

    /// <param name="place">What the log calls it; the scene's own name where there is none.</param>
    static IEnumerator<Wait> Arrive(string before, string? place = null)
    {
        for (var pauses = 0; Scene == before && pauses < MostPauses; pauses++)
            yield return Wait.RealSeconds(Pause);
        yield return Wait.RealSeconds(Pause);
        Debug.Log($"[HackerGameAutoPlay]In {place ?? Scene}");
    }

    /// <summary>Presses the button until all spins of the list have been shown, free games and all, or nothing moves any more.</summary>
    static IEnumerator<Wait> Spin()
    {
        Debug.Log("[HackerGameAutoPlay]Get spin ButtonSwitcher");
        var isOver = false;
        var stop = () =>
        {
            isOver = true;
        };
        for (var idle = 0; !isOver && idle < MostPauses; idle++)
        {
            // Free games have a scene of their own, and another store in it.
            if (GameProxyStorage.IsExist())
            {
                GameProxyStorage.Instance._OnAllSpinStop.RemoveAll();
                GameProxyStorage.Instance._OnAllSpinStop.Add(stop);
            }

            if (SpinSwitch is { State: SpinButton.Spin } button)
                button.Click();
            TakeWin();
            if (GameProxy.IsInSloting)
                idle = 0;
            yield return Wait.RealSeconds(Pause);
        }

        GameProxyStorage.CloseReproduceMode();
        Debug.Log("[HackerGameAutoPlay]Spin stop");
    }

    static IEnumerator<Wait> Press(int times)
    {
        for (var (pressed, idle) = (0, 0); pressed < times && idle < MostPauses; idle++)
        {
            if (SpinSwitch is not { } button)
            {
                Debug.Log("Spin == null");
                yield break;
            }

            if (!Stake() && button.State == SpinButton.Spin)
            {
                button.Click();
                pressed++;
                idle = 0;
            }

            yield return Wait.RealSeconds(Pause);
        }

        Debug.Log("SpinStop");
    }

    /// <summary>Where a win may be staked, it is, once: the first colour is chosen, and whatever comes of it is taken.</summary>
    /// <returns>There was something to press.</returns>
    static bool Stake()
    {
        if (World.Scenes.FindAll<DoubleGamePanel>().Find(static panel => panel.Owner.ActiveInTree) is { } game)
        {
            var isFresh = game.Game.Past.Count == 0 && game.Choices[0].Usable;
            (isFresh ? game.Choices[0] : game.Collect).Click();
            return true;
        }

        if (!SlotsMachine.IsExist() || SlotsMachine.Instance.Owner.Get<CommonScorePlayer>() is not { IsOffered: true })
            return false;
        var panel = World.Scenes.FindAll<GameControlPanel>()[0];
        if (panel.ServerPlatformBackend.CanDoubleGame)
            panel.ClickNormalGambleButton();
        else
            panel.ClickNormalGetScoreButton();
        return true;
    }

    /// <summary>Where a win is offered to be staked, it is taken.</summary>
    static void TakeWin()
    {
        if (SlotsMachine.IsExist() && SlotsMachine.Instance.Owner.Get<CommonScorePlayer>() is { IsOffered: true })
            ZelkPlusModuleProxy.Instance.ClickGetScoreBtn.Raise();
    }
}
