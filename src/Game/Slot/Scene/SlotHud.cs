namespace SlotModule;

/// <summary>What stands around a machine: the player above it, and below it credit, win, bet and the buttons.</summary>
public static class SlotHud
{
    const float Height = 98;

    public static void Build(SlotParts parts, SpinButton spin, ServerPlatformBackend platform)
    {
        var (scene, theme) = (parts.Scene, parts.Theme);
        var header = PlayerHeader.Build(scene, theme.Palette);
        scene.Child("Title").At(0, 263, 700, 44).Write("", Styles.Golden.Sized(32)).Speak($"game{parts.Sheet.GameId}");
        Exit(header, parts);

        var bar = scene.Child("Controls").Fill();
        (bar.AnchorMax, bar.Pivot) = (new Vector2(1, 0), new Vector2(0.5f, 0));
        bar.Size = new Vector2(bar.Size.X, Height);
        bar.Draw(Look.Bar(theme.Palette, lineBelow: false));
        var credit = Counted(Box(bar, "slot.balance", -421, 190, Styles.Text.Sized(26)));
        bar.Add(new CreditView()).OnCredit.To(credit, static (c, value) => c.Play(value));
        ShowWin(parts, Counted(Box(bar, "slot.win", -145, 330, Styles.Golden.Sized(36))));
        var bet = Box(bar, "slot.bet", 131, 190, Styles.Text.Sized(26));
        Press(bar, spin);
        if (parts.IsFreeGame) ShowFreeGames(bar, bet);
        else ChooseBet(bar, parts.Machine.Owner.Get<SlotBets>()!, bet, spin);
        LevelUpEffect.Build(scene, platform);
    }

    static void ShowWin(SlotParts parts, DoubleCounter win)
    {
        if (parts.IsFreeGame)
        {
            parts.Managers.Starter.OnStart.To(win, static c => c.Value = GameProxy.Instance.FreeGameWin);
            parts.Score._OnGetScore.To(win, static (c, value) => c.Play(GameProxy.Instance.FreeGameWin + value));
            return;
        }

        parts.Machine._OnAsked.To(win, static c => c.Value = 0);
        foreach (var step in parts.Chain.All<WinStep>()) step._OnPlayerPrize.To(win, static (c, value) => c.PlayAdd(value));
        parts.Score._OnGetScore.To(win, static (c, value) => c.Play(value));
    }

    static void ChooseBet(SceneObject bar, SlotBets bets, Label shown, SpinButton spin)
    {
        bets.OnBet.To(shown, static (label, value) => label.Text = value.ToString("N0"));
        var less = bar.Button("−", Tone.Violet, 265, 0, 52, 54, 30);
        var more = bar.Button("+", Tone.Violet, 323, 0, 52, 54, 30);
        less.OnClick.To(bets, static b => b.BetLevelDown());
        more.OnClick.To(bets, static b => b.BetLevelUp());
        bets.OnEnds.To(less, static (button, lower, _) => button.Usable = lower);
        bets.OnEnds.To(more, static (button, _, higher) => button.Usable = higher);
        var auto = bar.Button("slot.auto", Tone.Blue, 403, 0, 92, 54);
        auto.OnClick.To(static () => AutoSpiner.Instance.StartAutoSpin());
        spin._OnState.To(bets, static (b, state) => b.IsLocked = state != SpinButton.Spin);
        spin._OnState.To(auto, static (button, state) => button.Usable = state == SpinButton.Spin);
    }

    static void ShowFreeGames(SceneObject bar, Label bet)
    {
        var left = Box(bar, "slot.freeLeft", 345, 190, Styles.Golden.Sized(32));
        bar.Add(new FreeGamesView()).OnLeft.To(left, static (label, text) => label.Text = text);
        bar.Get<FreeGamesView>()!.OnBet.To(bet, static (label, value) => label.Text = value.ToString("N0"));
    }

    static void Press(SceneObject bar, SpinButton spin)
    {
        var button = bar.Button("slot.spin", Tone.Red, 541, 0, 156, 76, 36);
        button.Key = Key.Space;
        button.OnClick.To(spin, static s => s.Press());
        spin._OnWord.To(button.TextOf(), static (label, key) => label.Text = Refusals.Text(key));
    }

    /// <summary>Sound, and the way out when no spin is under way.</summary>
    static void Exit(SceneObject header, SlotParts parts)
    {
        SoundSwitch.Build(header, 520);
        var exit = SeatExit.Build(parts.Scene, parts.Managers);
        header.IconButton("🚪", 590, 0, 34).OnClick.To(exit, static e =>
        {
            if (SceneCheck.CheckIsSlotSpinningState(true) || !GameProxy.Instance.IsInMainGame) WindowManager.Instance.Prompt(Refusals.Text("slot.finishFirst"));
            else e.ExitMachineToMachineHall();
        });
        var idle = parts.Machine.Owner.Add(new GameIdleProxy { methods = ["/api/heartbeat/do"] });
        idle.OnKickEvent.To(exit, static e => e.ExitMachineByKick());
    }

    static Label Box(SceneObject bar, string key, float x, float width, TextStyle style)
    {
        var box = bar.Child(key).At(x, 0, width, 82);
        box.Draw(Look.Well);
        box.Child("Name").At(0, 25, width - 16, 22).Write("", Styles.Small).Speak(key);
        return box.Child("Value").At(0, -10, width - 16, 46).Write("0", style);
    }

    static DoubleCounter Counted(Label label)
    {
        var counter = label.Owner.Add(new DoubleCounter { Duration = 0.5f });
        counter._OnValue.To(label, static (l, value) => l.Text = value.ToString("N0"));
        return counter;
    }
}
