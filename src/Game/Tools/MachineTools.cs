/*
 * Fits a slot machine's scene with tools for ordering results, replaying a spin and spinning by
 * itself. Add is the way in: it builds the components, ties them to the machine's spin event and
 * the button's state, and appends recipes from which the pages are filled. The AutoScript and the
 * stopwatch made there are handed to FillSpins, so page, lamp and arrow keys work on the same
 * script. KeepSpins stores each spin as it comes, and ShowAgain decides whether the stored one may
 * be replayed.
 */
using SlotModule;

/// <summary>What a slot machine can be told to bring, and how it spins by itself.</summary>
static class MachineTools
{
    public static void Add(List<(string, Recipe)> pages, ScenePlaces places, SpinButton button)
    {
        var scene = places.Scene;
        var item = scene.Child("Tools");
        var order = SlotToolProxy.Build(item, places.Managers.Requester);
        // The scene must hold a SlotsMachine, shown or hidden, since everything below is tied to
        // it.
        var machine = scene.Find<SlotsMachine>(hiddenToo: true)!;
        // NextStep returns at once unless a script of several spins is running and the main game
        // is on. Otherwise it moves on by one step and orders the next result without a prompt.
        machine.SlotModuleOnSpin.To(order, static (o, _) => o.NextStep());
        // One value goes to all three flags: true for a machine that isn't classic. On the order
        // proxy it lets chosen rows into the input, so it has to agree with the condition for the
        // rows page below.
        order.IsBonusRow = GameToolProxy.IsBonusRow = GameToolProxy.IsSpServer = !machine.Sheet.IsClassic;
        item.Add(new LastSpin());
        KeepSpins(item.Add(new ReserveDataProxy()), machine, button);
        var named = HackerGameAutoPlay.NameButton(scene, button);
        var lamp = scene.Child("Keeps spinning").Corner(0, 0);
        (lamp.Size, lamp.AnchoredPosition) = (new(34, 16), new(8, 8));
        lamp.Add(new Group { Layer = 30 });
        lamp.Draw(Look.Tab(false));
        var script = lamp.Add(
            new AutoScript
            {
                ButtonSwitcher = named,
                Button = true,
                Pressed = Look.Tab(true),
                Disabled = Look.Tab(false),
            }
        );
        script.Auto.To(named, static n => n.Click());
        item.Add(new KeyBoardController { ButtonSwitcher = named, AutoScript = script });
        var watch = item.Add(new AutoSpinCountDownPlayer { IsAutoTextSet = true });
        // Other states are passed over; only Spin and AutoSpin count as the end of a round. The
        // watch is stopped before the script goes on, so nothing that AutoSpin sets off is counted
        // in.
        button._OnState.To(state =>
        {
            if (state is not (SpinButton.Spin or SpinButton.AutoSpin))
                return;
            watch.TimeStop();
            script.AutoSpin();
        });
        pages.Add((ToolPage.Results, ResultTools.Fill));
        pages.Add((ToolPage.Window, FillWindow));
        if (!machine.Sheet.IsClassic)
            pages.Add((ToolPage.Rows, RowTools.Fill));
        // The lambda keeps this script and this watch, so a page that is filled later controls the
        // ones already at work in the scene.
        pages.Add(("tools.spin", page => FillSpins(page, script, watch)));
    }

    /// <summary>The last spin can be shown once more, as it was paid. One that has brought games would lead to games that nobody owes.</summary>
    static void KeepSpins(ReserveDataProxy kept, SlotsMachine machine, SpinButton button)
    {
        // The game that is on when the spin arrives decides where it is kept. Each new spin
        // replaces the last of its kind, and a free spin leaves the main game's one alone.
        machine.SlotModuleOnSpin.To(kept, static (k, spin) =>
        {
            if (GameProxy.Instance.IsInMainGame)
                k.ReserveData__Response = spin;
            else
                k.ReserveData_FreeGameResponse = spin;
        });
        // A replay starts only from the resting Spin state. The total is set to 0 before the
        // response is put in force, then the steps of a spin follow: sent, answered, shown.
        // GameProxy's owner must carry a ServerPlatformBackend, or PlayAgain can't be reached.
        kept.OnGameResponse.To(machine, (m, spin) =>
        {
            if (button.State != SpinButton.Spin)
                return;
            (spin.DllIndex, spin.TotalScore, spin.IsInSloting) = (0, 0, true);
            var game = GameProxy.Instance;
            game.SpinSent();
            game.SlotModule_Response = spin;
            game.Owner.Get<ServerPlatformBackend>()!.PlayAgain();
            m.ShowAgain(spin);
        });
    }

    /// <summary>
    /// Replays the kept main game spin if it has scripts, belongs to the response now in force and
    /// brought no feature games; otherwise a prompt refuses. One script with a feature of 8 times
    /// is enough to refuse, while a script without features passes. The length is checked because
    /// TrueForAll is true for an empty array.
    /// </summary>
    static void ShowAgain()
    {
        var kept = ReserveDataProxy.Instance;
        if (
            kept.ReserveData__Response is { SCRIPT_DATA_ST: { Length: > 0 } scripts } spin
            // That of another machine says nothing here.
            && spin.SpinId == GameProxy.Instance.SlotModule_Response?.SpinId
            && Array.TrueForAll(scripts, static script => script.prize.featureGame.All(static feature => feature.times == 0))
        )
            kept.OnMainGameResponse();
        else
            Refusals.Prompt("tools.noAgain");
    }

    static void FillWindow(SceneObject page)
    {
        // Height kept free for the buttons. The window loses 70 and its middle rises by 35, so its
        // upper edge stays where it was and only the lower one moves up.
        const float foot = 70;
        var door = BackDoorProxy.Build(
            page.Child("Window").At(0, ToolsWindow.Middle + foot / 2),
            ToolsWindow.Inside,
            ToolsWindow.Tall - foot
        );
        door.Initialize();
        Press("tools.seen", Tone.Indigo, -428, door.Initialize);
        Press("tools.noWin", Tone.Indigo, -214, page.Add(new NoScoreBtn { Door = door, GameID = SlotsMachine.Instance.GameId }).NoScore);
        Press("tools.empty", Tone.Indigo, 0, door.Empty);
        Press("tools.order", Tone.Green, 214, page.Add(new DoneBtn { Door = door }).btnclick);
        Press("tools.chance", Tone.Grey, 428, door.Clear);

        void Press(string key, Tone tone, float x, Action press) => page.Button(key, tone, x, -262, 205, 50, 18).OnClick.To(press);
    }

    static void FillSpins(SceneObject page, AutoScript script, AutoSpinCountDownPlayer watch)
    {
        page.Child("Keys").At(0, 110, 860, 60).Write("", Styles.Reading).Speak("tools.keysText");
        page.Child("Name").At(-60, 40, 400, 40).Write("", Styles.Text.Sized(20)).Speak("tools.keepsSpinning");
        // A click only asks the script to change over, and OnSpin then sets the switch. That keeps
        // it right when the Up key, which calls the same AutoSpinCheck, changes the script
        // instead.
        var keeps = page.Switch(200, 40, script.Spin);
        keeps.OnClick.To(script, static s => s.AutoSpinCheck());
        script.OnSpin.To(keeps, static (toggle, isOn) => toggle.SetQuietly(isOn));
        page.Button("tools.once", Tone.Green, 0, -40, 240, 56).OnClick.To(script, static s => s.SpinOnce());
        // An older machine's spin keeps account of its steps, and has none left.
        if (!SlotsMachine.Instance.Sheet.IsClassic && GameProxy.Instance.IsInMainGame)
            page.Button("tools.again", Tone.Blue, 0, -112, 300, 56).OnClick.To(ShowAgain);
        // This button takes the same place as the replay button above. The two conditions exclude
        // each other, so they can't overlap.
        if (SlotsMachine.Instance.Sheet.IsClassic)
            page.Button("tools.states", Tone.Blue, 0, -112, 240, 56)
                .OnClick.To(static () =>
                {
                    DebugState.SlotsState();
                    DebugState.SlotsSecendState();
                    DebugState.WheelState();
                    DebugState.WheelSlotsState();
                    DebugLogProxy.Instance.ShowDebugConsole();
                });
        // The watch was built in Add, before there was a page, and gets its label only here.
        watch._AutoText = page.Child("Measured").At(0, -190, 900, 50).Write("", Styles.Golden.Sized(24));
        ChooseSource(page);
        var auto = AutoSpiner.Instance;
        auto.OnStartAutoSpin.To(watch, static w => w.TimeStart());
        auto.OnStopAutoSpin.To(watch, static w => w.AutoStop());
    }

    /// <summary>The machine is entered anew with each choice.</summary>
    static void ChooseSource(SceneObject page)
    {
        const float y = -255;
        var source = World.Current.Of<ResultSource>();
        page.Child("Source").At(-380, y, 300, 40).Write("", Styles.Text.Sized(20)).Speak("tools.source");
        var choices = page.Tabs(-210, y, "tools.fromServer", "tools.preset", "tools.engine");
        // A tab's place is the number of its BackendType, here and in the loop below. The tabs
        // must therefore keep the order of that enum's values.
        choices[(int)source.Type].IsOn = true;
        foreach (var (type, choice) in choices.Index())
            choice.OnClick.To(() =>
            {
                // What one source was told to bring, the others know nothing of.
                if ((BackendType)type != source.Type && !GameToolProxy.IsInForce(new()))
                    SlotToolProxy.Instance.Bring("");
                // Choosing comes after the clearing above, because Bring speaks to the source that
                // is still in force. A click on the current source clears nothing but is still
                // passed on.
                source.Choose((BackendType)type);
            });
    }
}
