/*
 * Subscribes the machine's events to the objects that act on them, so that button, bridge, account
 * and automatic spins work together without calling one another directly. Join comes first, before
 * the bar or a title's own cabinet is built, since later steps look up the AutoSpiner that it
 * hangs on the bridge's owner. OfferDouble follows late in Build, when the win box and its counter
 * stand, and calls TakeByButton itself. A spin goes from button to bridge; its end comes back
 * through _ReadyNext, which resets the skip flags and opens a staked double game.
 */
namespace SlotModule;

/// <summary>What the bar hears from the machine, and what it makes of it.</summary>
public static partial class SlotHud
{
    static void Join(SlotParts parts)
    {
        JoinAccount(parts);
        JoinButton(parts, parts.Button, parts.Ending);
        JoinAutoSpin(parts, parts.Button, parts.Ending);
    }

    /// <summary>The player's half of a spin: read when the reply is there, booked before the score, paid after it.</summary>
    static void JoinAccount(SlotParts parts)
    {
        var (bridge, platform) = (parts.Bridge, parts.Platform);
        platform.HeartTimeGetEffectPosition = parts.Window.Show.EffectRoot;
        bridge.OnServerSlotBackendAPIResult.To(platform.SetPlatformBackend);
        bridge.OnScorePlayerStart.To(platform.SetTotalWinScore);
        bridge.OnScorePlayerStart.To(platform.GetJackpotWinScore);
        bridge.OnScorePlayerStart.To(platform.SetGameDataRecord);
        // Where symbols carry others, the diamonds have a step of their own.
        if (!parts.Chain.All<SlotModule_AttachPlayer>().Any())
            bridge.OnScorePlayerStart.To(platform, static p => p.HeartTimeGet());
        // The amount that the event carries is dropped: it tells the platform when to set the
        // credit, not what the credit is.
        parts.Score.OnPlayerChip.To(platform, static (p, _) => p.SetPlayerCredit());
        bridge.OnScorePlayerStop.To(platform, static p => p.SetPlayerValue());
        bridge.OnScorePlayerStop.To(platform, static p => p.CheckPlayLvEffect());
    }

    /// <summary>
    /// Presses reach the machine as calls on the bridge. What the bridge or the machine turns down
    /// comes back through Refuse, so the button need not know about credit or VIP levels.
    /// </summary>
    static void JoinButton(SlotParts parts, SpinButton spin, SpinEnd end)
    {
        var bridge = parts.Bridge;
        spin._OnState.To(bridge.SetButtonSwitcherState);
        spin._OnSpin.To(bridge, static b => b.SlotsMachineSpin());
        spin._OnHurry.To(bridge, static b => b.SpinPlayerSkip = b.SlotsMachineSkip = true);
        spin._OnHurry.To(bridge, static b => b.SkipAnimation());
        // Takes back both flags that a hurry has set. Without it the next spin would begin with
        // them still true.
        end._ReadyNext.To(bridge, static b => b.SpinPlayerSkip = b.SlotsMachineSkip = false);
        // By now the player has seen all that the spin has brought, also what was played beside the machine.
        end._ReadyNext.To(parts.Platform, static p => p.SendMarqueeSend());
        bridge.OnOutOfCoins.To(spin, static s => s.Refuse());
        bridge.OnOutOfCoins.To(static () => SlotsMachine.Instance.TellOutOfCredit());
        parts.Machine._OnVipMissing.To(spin, static (s, _) => s.Refuse());
        parts.Machine._OnVipMissing.To(static vip => WindowManager.Instance.Alert(Wording.Format("slot.vipBet", vip)));
    }

    static void JoinAutoSpin(SlotParts parts, SpinButton spin, SpinEnd end)
    {
        var bridge = parts.Bridge;
        // Hung on the bridge's owner because ChooseAutoSpin and TakeByButton fetch it from there.
        var auto = bridge.Owner.Add(
            new AutoSpiner
            {
                ExtremelyFast = true,
                ParticularSaveAutoInfo = true,
                Platform = parts.Platform,
            }
        );
        auto.OnSpin.To(bridge, static b => b.SlotsMachineSpin());
        auto.OnSpinPlayerSkip.To(bridge, static (b, skip) => b.SpinPlayerSkip = skip);
        auto.OnSlotMachineSkip.To(bridge, static (b, skip) => b.SlotsMachineSkip = skip);
        auto.OnStartAutoSpin.To(spin, static b => b.AutoSpinStarted());
        auto.OnStopAutoSpin.To(spin, static b => b.AutoSpinStopped());
        bridge.OnScorePlayerOnScoreTimes.To(auto.CheckAutoSpinSop);
        // What has ended it in free games is told when they are over.
        if (parts.IsFreeGame)
            return;
        end._ReadyNext.To(auto, static a => a.ShowStopPanel());
        // After a feature game, GameProxyInitial asks this trigger for the state, and its
        // OnFeatureGameBack hands the current response to the automatic spins. The response must
        // be there by then.
        var entry = bridge.Owner.Add(new MainGameGameEntryTrigger());
        parts.Machine.Owner.Get<GameProxy>()!.GameProxyInitial.To(entry, static e => e.CheckInMainGameState());
        entry.OnFeatureGameBack.To(auto, static a => a.CheckFeatureGame(GameProxy.Instance.SlotModule_Response!));
        bridge.ButtonSwitcherState.To(auto.CheckAutoSpin);
    }

    /// <summary>The spin waits until the player has taken his win, or staked it.</summary>
    static void OfferDouble(SlotParts parts, DoubleCounter win, SpinEnd end, ServerPlatformBackend platform, TouchEvents touch)
    {
        // The box is the well around the amount, 330 wide. The buttons, 62 wide at 126 to either
        // side, begin 95 from its middle, so an amount 186 wide, reaching 93, just fits between
        // them. Build calls AddVoucherFrame earlier so that the voucher's amount is narrowed as
        // well; a frame that is null is passed over.
        var (box, bridge, backend, score) = (win.Owner.Parent!, parts.Bridge, parts.Machine.Backend, parts.Score);
        // Both buttons stand beside the amount.
        foreach (var amount in (SceneObject?[])[win.Owner, parts.Bridge.FreeSpinChipPoolFrame])
            amount?.Size = amount.Size with { X = 186 };
        // The two pairs lie in the same places, so the panel must not show both at once. Choice
        // leaves all four inactive.
        var panel = box.Add(
            new GameControlPanel
            {
                SkipGetScoreBtn = Choice(box, "✓", Tone.Green, -126),
                SkipGambleBtn = Choice(box, "×2", Tone.Gold, 126),
                GetScoreBtn = Choice(box, "✓", Tone.Green, -126),
                GambleBtn = Choice(box, "×2", Tone.Gold, 126),
                HighScoreEffect = parts.HighScore,
                ServerPlatformBackend = platform,
            }
        );
        // Panel and score hear the same answer, so the score does not wait for a choice that the
        // panel cannot offer.
        platform.CanDoubleGameEvent.To(panel, static (p, isAllowed) => p.hasGambleGame = isAllowed);
        platform.CanDoubleGameEvent.To(score, static (s, isAllowed) => s.WaitGambleOrGetScoreState = isAllowed);
        panel.SkipGetScoreBtn.OnClick.To(panel, static p => p.ClickSkipGetScoreButton());
        panel.SkipGambleBtn.OnClick.To(panel, static p => p.ClickSkipGambleButton());
        // Goes round by the bridge's event, so that whoever raises ClickGetScoreBtn takes the win
        // in the same way as this button.
        panel.GetScoreBtn.OnClick.To(bridge, static b => b.ClickGetScoreBtn.Raise());
        bridge.ClickGetScoreBtn.To(panel, static p => p.ClickNormalGetScoreButton());
        panel.GambleBtn.OnClick.To(panel, static p => p.ClickNormalGambleButton());
        foreach (var hurry in (SceneEvent[])[panel._ClickSkipGetScoreButton, panel._ClickSkipGambleButton])
        {
            // Skips the machine's show but leaves SpinPlayerSkip as it is, unlike a hurry from the
            // large button.
            hurry.To(bridge, static b => b.SlotsMachineSkip = true);
            hurry.To(bridge, static b => b.SkipAnimation());
        }

        touch.OnClick.To(panel, static (p, _) =>
        {
            // The panel is told whether the reels still turn. Both of its answers end in Hurry on
            // the button, through the loop that follows.
            if (SlotsMachine.Instance.IsSpin)
                p.ClickBackGroundStopState();
            else
                p.ClickBackGroundSkipState();
        });
        foreach (var touched in (SceneEvent[])[panel.BackgroundStopState, panel.BackgroundSkipState])
            touched.To(parts.Button, static b => b.Hurry());
        parts.Machine._OnAsked.To(panel, static p => p.Clear());
        parts.Machine._OnAsked.To(panel, static p => p.CloseGuideFinger());
        parts.Machine._OnAsked.To(static () => GameControlPanel.IsSlotSpinningState(true));
        end._ReadyNext.To(static () => GameControlPanel.IsSlotSpinningState(false));
        // The spinning state is static and outlives this machine. Leaving in the middle of a spin
        // never reaches _ReadyNext, so the end of the starter has to clear it too.
        parts.Machine.Owner.Get<GameStarter>()!._OnDestroy.To(static () => GameControlPanel.IsSlotSpinningState(false));
        parts.Spin._OnStop.To(panel, static p =>
        {
            // A choice made while the reels were turning stands, and the buttons are not offered
            // again.
            if (!p.ClickGetScore && !p.ClickGamble)
                p.CheckShowSkipButton();
        });

        var check = box.Add(parts.DoubleCheck ?? new DoubleGameCheckPlayer());
        check.Button = panel;
        var game = box.Add(new DoubleGame { ServerPlatformBackend = platform, Backend = backend });
        var table = parts.DoubleTable?.Invoke(game) ?? DoubleGamePanel.Build(parts.Scene, game, parts.Audio);
        score._OnGamState.To(check, static (c, _) => c.DoubleGameCheck(GameProxy.Instance.ShownResponse!));
        // The choice reaches the check as 0 for taking and 1 for staking; the check's own events
        // then release the score from waiting.
        panel.ClickNoramlGetScoreButton.To(check, static c => c.Choose(0));
        panel.ClickNoramlGambleButton.To(check, static c => c.Choose(1));
        check._OnGetScore.To(score, static (s, _) => s.StopGetScoreState());
        check._OnDoubleGame.To(score, static (s, _) => s.StopWaitGambleState());
        // What is staked is in the purse when it has been played for, or taken after all.
        panel.ClickNoramlGambleButton.To(game, static g =>
        {
            g.IsOwed = true;
            // Passes a condition, not a value: it turns false when the stake is no longer owed or
            // the game is gone, so a game destroyed halfway does not hold the purse.
            PlayerProxy.Instance.HoldPurse(() => g.Exists() && g.IsOwed);
        });
        TakeByButton(parts, panel);
        // The table waits for the end of the spin, though the choice may fall earlier. The panel
        // is cleared in either case, and the score stops waiting before the table opens.
        end._ReadyNext.To(panel, p =>
        {
            p.Clear();
            if (!score.PlayerPressGamble)
                return;
            score.StopGetScoreState();
            table.Open();
        });
        // The counter is looked up when the result comes, since a voucher may have put another
        // frame in place of the usual one.
        game.OnResult.To(bridge, static (b, value) => b.CurrentFrame.Get<DoubleCounter>()!.PlayUp(value));
        backend._DoubleGameAPIResult.To(game, static (g, result) => g.CheckDoubleGameResult(result));
        backend._ServerPlatformBackend = platform;
        // A refused double also ends the spin here, while an ApiError merely closes the table, if
        // it is open.
        backend._CantDoubleGameResult.To(static () => GameProxy.Instance.SpinEnded());
        foreach (var none in (SceneEvent[])[backend._CantDoubleGameResult, backend.ApiError])
            none.To(table, static t =>
            {
                if (t.Owner.Active)
                    t.Close();
            });
    }

    /// <summary>The large button takes the win, too, and whoever lets the machine play by itself has taken it.</summary>
    static void TakeByButton(SlotParts parts, GameControlPanel panel)
    {
        // Who was hurrying the show a moment ago has not chosen yet.
        const double tooSoon = 0.4;
        // Both handlers below share the moment of the offer. With an offer at 10.0 a press at 10.3
        // takes nothing, and one at 10.5 takes the win.
        var (score, button, since) = (parts.Score, parts.Button, 0.0);
        score._OnGamState.To(button, (b, _) =>
        {
            since = World.Current.Clock.Now;
            b._OnWord.Raise("double.collect");
        });
        button._OnHurry.To(panel, p =>
        {
            if (score.IsOffered && !p.HighScoreEffect.IsPlaying && World.Current.Clock.Now > since + tooSoon)
                p.ClickNormalGetScoreButton();
        });
        // No delay applies here, as starting automatic spins is a choice in itself. Join must have
        // added the AutoSpiner before.
        parts
            .Bridge.Owner.Get<AutoSpiner>()!
            .OnStartAutoSpin.To(panel, p =>
            {
                if (score.IsOffered)
                    p.ClickNormalGetScoreButton();
            });
    }

    static Button Choice(SceneObject box, string word, Tone tone, float x)
    {
        var button = box.Button(word, tone, x, 0, 62, 56, 26);
        button.Owner.Active = false;
        return button;
    }
}
