/*
 * Builds the surroundings of a machine and ties them to its events. Build makes the house's own
 * bar, and Surround serves a title that brings its own cabinet; both call Join first, then set up
 * the header, the exit and the win counter. The private methods add one piece each and subscribe
 * it on the spot. Their order matters where one looks up what another has made, such as the
 * AutoSpiner from Join or the voucher frame before the double game. The amount won goes to
 * whichever frame the bridge holds as current, the usual one or the voucher's.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What stands around a machine: above it the player and a line with whatever concerns him there, and below it credit, win, bet
/// and the buttons. Beside the reels all is the title's own.
/// </summary>
public static partial class SlotHud
{
    /// <summary>
    /// The bar's height is also the way it slides when it leaves, and the measure from which the
    /// bet panel's foot is reckoned.
    /// </summary>
    const float Height = 98;

    static readonly SKColor Silver = Palette.Of(0x9A94A8);

    /// <summary>
    /// Pops up at once, then fades from 0.8 to 1.2. At 1.19, just inside the clip, the item is
    /// switched off, and ShowFreeGames switches it on again for the next addition.
    /// </summary>
    static readonly Controller Rising = new Controller().State(
        "Rise",
        new Clip(1.2f)
            .Move(Motions.Pop(0.3f), length: 0.35f)
            .Move(Motions.Fade(1, 0), 0.8f, 0.4f)
            .At(1.19f, static item => item.Active = false)
    );

    /// <summary>Another hall is open: its button wants to be seen.</summary>
    static readonly Controller HallName = new Controller()
        .State("Still")
        .State("Unlock", new Clip(2.4f).Move(Motions.Pulse(0.2f), 0.6f, 0.9f).Move(Motions.Pulse(0.2f), 1.5f, 0.9f))
        .On("Unlock", to: "Unlock")
        .AtEnd("Unlock", to: "Still");

    /// <summary>
    /// In free games the hall, the voucher frame, the bet, automatic spins and the double game are
    /// left out, since nothing is staked there; the bet is merely shown.
    /// </summary>
    public static void Build(SlotParts parts)
    {
        var (scene, theme, spin, end, platform) = (parts.Scene, parts.Theme, parts.Button, parts.Ending, parts.Platform);
        // Comes first because ChooseAutoSpin and OfferDouble need the AutoSpiner that is added
        // here.
        Join(parts);
        var header = PlayerHeader.Build(scene, theme.Palette);
        scene
            .Child("Title")
            .At(0, 263, 236, 44)
            .Write("", Styles.Golden.Sized(32) with { Outline = 3.6f })
            .Speak($"game{parts.Sheet.GameId}");
        var number = scene.Child("Number").At(178, 263, 112, 30).Write("", Styles.Golden.Sized(17) with { Outline = 2 });
        var seat = number.Owner.Add(new PlayerMachineInfoInvoke());
        // The number in the event is ignored; the text is made afresh by SeatTexts.
        seat._OnNumber.To(number, static (label, _) => label.Text = SeatTexts.OfOwn());
        parts.Managers.Starter.OnStart.To(seat, static s => s.SetNumber());
        var exit = Exit(header, parts);
        if (!parts.IsFreeGame)
            ChooseHall(parts, spin, exit, platform);

        // Fill stretches it over the scene. Bringing the upper anchor down and the pivot to the
        // lower edge leaves a strip along the foot, whose width is kept while the height becomes
        // 98.
        var bar = scene.Child("Controls").Fill();
        (bar.AnchorMax, bar.Pivot) = (new Vector2(1, 0), new Vector2(0.5f, 0));
        bar.Size = new Vector2(bar.Size.X, Height);
        bar.Draw(Look.Bar(theme.Palette, lineBelow: false));
        LeadBar(parts.Bridge, bar);
        var credit = Box(bar, "slot.balance", -436, 160, Styles.Text.Sized(26)).Counted(0.5f);
        bar.Add(new CreditView()).OnCredit.To(credit, static (c, value) => c.PlayPurse(value));
        // The large win show gets two counters, the credit in the bar and the chips in the header.
        // The latter is looked for among hidden objects too, so it is found even while it is not
        // shown.
        var large = parts.Machine.Owner.Get<HighScoreEffectPlayer>()!;
        (large._CountrolChip, large._InfoChip) = (
            credit,
            header.Get<HeaderDoors>()!.Chips.Owner.Parent!.Find<DoubleCounter>(hiddenToo: true)
        );
        var win = Box(bar, "slot.win", -175, 330, Styles.Golden.Sized(36));
        var counted = ShowWin(parts, win);
        if (!parts.IsFreeGame)
            AddVoucherFrame(parts, win.Owner.Parent!);
        ThrowCoins(parts, win.Owner.Parent!);
        FlyDiamonds(parts, header);
        var bet = Box(bar, "slot.bet", 91, 170, Styles.Text.Sized(26));
        Press(bar, spin, parts);
        // Lies on the reels' window, so a touch on the reels can hurry a spin as the button does.
        var touch = parts.Window.Owner.Add(new TouchEvents());
        if (parts.FreeGames is { } games)
            ShowFreeGames(bar, bet, games);
        else
        {
            ChooseBet(parts, bar, bet, spin);
            ChooseAutoSpin(parts, bar, spin);
            bar.Button("slot.pays", Tone.Indigo, -577, 0, 94, 54)
                .OnClick.To(PayTableUIControl.Build(scene, theme, parts.Sheet), static c => c.OpenGameInfoPanel());
        }

        // The touch gets one of two meanings. Where a win can be staked it has to pass through the
        // double game's panel, which also has to know of it; elsewhere it hurries the spin
        // directly.
        if (parts.Sheet.HasDoubleGame && !parts.IsFreeGame)
            OfferDouble(parts, counted, end, platform, touch);
        else
            touch.OnClick.To(spin, static (s, _) => s.Hurry());
        LevelUpEffect.Build(scene, platform);
    }

    /// <summary>The bar goes out of the way of what follows.</summary>
    static void LeadBar(ZelkPlusModuleProxy bridge, SceneObject bar)
    {
        // One word names both the state and its trigger. The controller has no transition back to
        // Here, so a bar that has slid down its 98 stays down.
        const string leave = "Leave";
        var motion = bar.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .State("Here")
                    .State(leave, new Clip(0.35f).Move(Motions.Slide(0, 0, 0, -Height), length: 0.35f))
                    .On(leave, to: leave),
            }
        );
        bridge.OnHudCanvasSetTrigger.To(motion, static (m, name) => m.Trigger(name));
        // Raises the general trigger instead of moving the bar itself, so that others who raise it
        // with the same word get the same motion.
        bridge.OnFeatureGameLoading.To(bridge, static b => b.OnHudCanvasSetTrigger.Raise(leave));
    }

    /// <summary>
    /// For a cabinet of a title's own: the player's account, what he has won, himself above the machine, and the way out. The
    /// cabinet presses <see cref="SlotParts.Button"/>, or starts the machine itself.
    /// </summary>
    /// <param name="chat">Where the chat covers nothing, if that is not over the foot of the reels.</param>
    /// <returns>The strip with the player.</returns>
    public static SceneObject Surround(SlotParts parts, Label win, (float X, float Y, float Width)? chat = null)
    {
        // As in Build, this has to come before the rest. The choice of hall and bet, the voucher
        // frame, the coins and the double game are not set up here; a cabinet that wants them has
        // to see to them itself.
        Join(parts);
        var header = PlayerHeader.Build(parts.Scene, parts.Theme.Palette);
        Exit(header, parts, chat);
        ShowWin(parts, win);
        LevelUpEffect.Build(parts.Scene, parts.Platform);
        return header;
    }

    /// <summary>Lays what a title announces over its name, where it hides neither entrances nor jackpots.</summary>
    public static void LayOverName(SceneObject banner)
    {
        banner.AnchoredPosition = new Vector2(0, 258);
        // Shrinks what is wider than 472 and never enlarges: a banner of 590 is scaled by 0.8, one
        // of 400 keeps its size.
        banner.LocalScale = new Vector3(Math.Min(1, 472 / banner.Size.X));
    }

    /// <summary>
    /// Registers the label as the bridge's usual frame. Totals are written to the frame that is
    /// current when they arrive, so they land in the voucher's frame while that one is in use.
    /// </summary>
    static DoubleCounter ShowWin(SlotParts parts, Label win)
    {
        var counter = CountWin(parts, win);
        parts.Bridge.ChipPoolFrame = win.Owner;
        parts
            .Machine.Owner.Get<GameProxy>()!
            ._OnTotalScore.To(parts.Bridge, static (b, total) => b.CurrentFrame.Get<DoubleCounter>()!.Value = total);
        return counter;
    }

    /// <summary>
    /// Serves the usual amount and the voucher's alike, so each has its own counter, coin flight
    /// and clearing. The counter sits on the label's owner, where others find it with Get.
    /// </summary>
    static DoubleCounter CountWin(SlotParts parts, Label win)
    {
        var counter = win.Counted(0.5f);
        win.Owner.Add(
            new DynamicEffectPlayer
            {
                EffectName = Effects.CoinFlight,
                SpeedTime = 0.6f,
                _Transform = parts.Scene.Child("Prize").At(0, 0),
                _AttachChild = true,
            }
        );
        // Free games get no such handler: their amount is not cleared when the next spin is asked
        // for.
        if (!parts.IsFreeGame)
            parts.Machine._OnAsked.To(() =>
            {
                // Automatic spins go on as soon as the win is there, and others may before it is counted: nobody could read it.
                if (AutoSpiner.Instance.isInAutoSpinState || counter.IsCounting)
                    counter.Clear(0.7);
                else
                    counter.PlayUp(0);
            });
        return counter;
    }

    /// <summary>While a voucher pays, its wins are counted in a frame of their own, which lies over the other one.</summary>
    static void AddVoucherFrame(SlotParts parts, SceneObject box)
    {
        var frame = box.Child("Voucher").Fill();
        frame.Draw(Look.VoucherFrame);
        frame.Child("Name").At(0, 25, box.Size.X - 16, 22).Write("", Styles.Small.Colored(Palette.PaleGold)).Speak("slot.voucherWin");
        var win = frame.Child("Value").At(0, -10, box.Size.X - 16, 46).Write("0", Styles.Golden.Sized(36));
        // Gives this label the counter that the handler below reads and writes; without it the
        // lookup on this frame would fail.
        CountWin(parts, win);
        frame.Active = false;
        var bridge = parts.Bridge;
        bridge.FreeSpinChipPoolFrame = win.Owner;
        // A change of payer makes the bridge choose its frame again; its answer arrives in the
        // handler below, which swaps what is seen.
        parts.Machine.Owner.Get<BetLevelAPI>()!.OnPayer.To(bridge, static (b, _) => b.SetChipPoolFrame());
        bridge._SetChipPoolFrame.To(used =>
        {
            var isVoucher = used == win.Owner;
            // Nothing has changed, so nothing may be carried over: the amount would otherwise be
            // overwritten from the frame that is not in use.
            if (frame.Active == isVoucher)
                return;
            // What stands there has been won, whoever pays the next spin. A voucher that has just been chosen has won nothing yet.
            var last = (isVoucher ? bridge.ChipPoolFrame : win.Owner).Get<DoubleCounter>()!.Value;
            frame.Active = isVoucher;
            // With 500 in the usual frame, a voucher chosen while the button stands at Spin begins
            // at 0; if it takes over in any other state, the 500 moves along. On the way back the
            // voucher's amount, say 300, is carried into the usual frame.
            used.Get<DoubleCounter>()!.Value = isVoucher && parts.Button.State == SpinButton.Spin ? 0 : last;
        });
    }

    /// <summary>Diamonds that a spin brings in heart time fly into the purse.</summary>
    static void FlyDiamonds(SlotParts parts, SceneObject header)
    {
        const int most = 8;
        var (platform, purse) = (parts.Platform, header.Get<HeaderDoors>()!.Diamonds.Owner.Parent!);
        // Hangs on the purse in the header, and its gems start from the show's effect root above
        // the reels.
        var flight = purse.Add(
            new DynamicEffectPlayer
            {
                EffectName = WinEffects.GemFlight,
                SpeedTime = 0.8f,
                _Transform = parts.Window.Show.EffectRoot,
                _AttachChild = true,
            }
        );
        platform.CollectDimondStartPos = parts.Window.Show.EffectRoot;
        // A count of 250 sends 8 gems, a count of 3 sends 3, and zero sends none. The limit is
        // applied before the cast, so a very large count cannot overflow.
        platform.CollectDimond.To(flight, (f, _, count) => f.Run(Follow(f, (int)Math.Min(count, most))));
        var voice = parts.Scene.Child("Diamonds won").Add(new AudioSource { Group = HouseSounds.SoundGroup, FollowsKey = true });
        // Sounds once for the whole collection, not for each gem.
        platform.CollectDimond.To(voice, static (v, _, _) => v.PlayOnce(HouseSounds.Coins));

        // Spreads the gems over time: the first leaves after 0.5 seconds and the others 0.09
        // apart, so with 8 of them the last leaves at about 1.13.
        static IEnumerator<Wait> Follow(DynamicEffectPlayer flight, int count)
        {
            // Their number is read first.
            yield return Wait.Seconds(0.5);
            for (var gem = 0; gem < count; gem++)
            {
                flight.PlayMoveEffect(flight._Transform!);
                yield return Wait.Seconds(0.09);
            }
        }
    }

    /// <summary>Wins that are too small for a show of their own are not without joy.</summary>
    static void ThrowCoins(SlotParts parts, SceneObject win)
    {
        var coins = win.Child("Coins").Add(new Burst(BurstStyles.Coins));
        // The steps at 1, 3 and 6 throw 5, 12 and 24 coins. They are tied by index below, so a
        // step put in between moves the others and needs its own line.
        var size = win.Add(new ScoreTimesPlayer { scoreTimesAndEvents = [new(1, new()), new(3, new()), new(6, new())] });
        size.scoreTimesAndEvents[0].ScoreTimesEvent.To(coins, static c => c.Emit(5));
        size.scoreTimesAndEvents[1].ScoreTimesEvent.To(coins, static c => c.Emit(12));
        size.scoreTimesAndEvents[2].ScoreTimesEvent.To(coins, static c => c.Emit(24));
        parts.Score._OnNormalScore.To(size, static (s, score) => s.Play(score));
    }

    /// <summary>Names the hall, and leads to the same game in another one.</summary>
    static void ChooseHall(SlotParts parts, SpinButton spin, MachineGameReserved exit, ServerPlatformBackend platform)
    {
        // The panel, the exit and the locks are separate objects here, joined only by events:
        // choosing a hall closes the panel and then leaves through the same exit as the door.
        var halls = HallChooser.Build(parts.Scene, parts.Managers, -178, 263, showsBet: false);
        // Another hall can be chosen only while the button stands ready to spin, so nobody changes
        // halls in the middle of one.
        spin._OnState.To(halls.Button, static (button, state) => button.Usable = state == SpinButton.Spin);
        parts.Managers.Rooms._OnSuccessEvent.To(halls.Panel, static p => p.CloseLobbyHallPanel());
        parts.Managers.Rooms._OnSuccessEvent.To(exit, static (e, place) => e.ExitMachineToOherGame(place));
        var (own, name) = (halls.Button.Owner.Add(new BetLevelManager()), halls.Button.TextOf());
        var frame = halls.Button.Owner.Add(new MainGameControl { Animator1 = name.Owner.Add(new StateMachine { Controller = HallName }) });
        own.OnText.To(name, static (label, text) => label.Text = text);
        // A click takes several steps: the manager opens, its OnOpen moves the frame, and the
        // frame's own event opens the panel. Closing the dialog has to tell the frame as well, or
        // it would still count as open.
        halls.Button.OnClick.To(own, static o => o.OpenBetPanel());
        own.OnOpen.To(frame, static (f, opens) =>
        {
            if (opens)
                f.OpenBetChoose();
            else
                f.CloseBetChoose();
        });
        frame._OpenBetChoose.To(halls.Panel, static p => p.OpenLobbyHallPanel());
        halls.Dialog.OnClose.To(frame, static f => f.CloseBetChoose());
        // Compares the player's VIP level with what the halls ask for. The levels stand in the
        // order of Rooms.All, which the places for the effect below follow too.
        var locks = halls.Button.Owner.Add(
            new BetFrame_ChangeUI
            {
                Animator = frame.Animator1,
                BetFocus = halls.Panel.NowHallType,
                VipLevels = [.. Rooms.All.Select(static hall => hall.MinVip)],
            }
        );
        parts.Managers.Visit.OnLockEvent.To(locks, static (l, levels) => l.SetBets(levels));
        platform.OnLevelUp.To(locks, static (l, _, _) => l.CheckBetLock());
        // A VIP level may have been bought since the last spin, in a window that covers the reels.
        parts.Ending._ReadyNext.To(locks, static l => l.CheckBetLock());
        var opened = parts.Scene.Child("Opened halls").Fill();
        // Lies in a high layer but takes no touches, so that an unlocking effect does not block
        // the buttons beneath it.
        opened.Add(new Group { Layer = 30, Touchable = false });
        locks.UnLockBetFrame = HallFrame.Effect;
        // The first hall is left out, so this list is one shorter than VipLevels: the place at
        // index 0 belongs to the second hall.
        locks.BetRectTransform = [.. Rooms.All.Skip(1).Select(hall => opened.Child($"Hall {hall.Number}").At(0, 20))];
        var voice = opened.Add(
            new AudioSource
            {
                Group = HouseSounds.SoundGroup,
                Leads = true,
                FollowsKey = true,
            }
        );
        locks._OnUnlock.To(voice, static (v, _) => v.PlayOnce(HouseSounds.LevelUp));
    }

    static void ChooseBet(SlotParts parts, SceneObject bar, Label shown, SpinButton spin)
    {
        // The machine's owner must already carry the BetLevelAPI; it is shared with the voucher
        // frame and the automatic spins.
        var bets = parts.Machine.Owner.Get<BetLevelAPI>()!;
        // The whole well with the bet becomes a button that opens the list, besides the buttons
        // for less, more and most.
        var list = shown.Owner.Parent!.Add(new Button());
        bets._OpenMainStore.To(parts.Managers.Caller, static c => c.Analysis("/buyChip"));
        // The list opens above the box it belongs to, at the same X. Its foot comes to 98 − 356 =
        // −258.
        list.OnClick.To(BetPanel.Build(parts.Scene, bets, list.Owner.AnchoredPosition.X, foot: Height - 356), static d => d.Open());
        // Whether the bet may be changed hangs on two things, the button's state and the payer, so
        // the question is asked again when either changes. The same holds for the control below.
        spin._OnState.To(list, (button, _) => button.Enabled = MayChoose());
        bets.OnPayer.To(list, (button, _) => button.Enabled = MayChoose());
        (bets.BetText, bets.Mechanism) = (
            shown,
            [new("default", SKColors.White, SKColors.White), new("locked", Silver, Silver), new("propcard", Palette.PaleGold, Palette.Gold)]
        );
        bets.OnBet.To(shown, static (label, value) => label.Text = value.ToString("N0"));
        // The caption names whoever pays instead of the player, and goes back to the usual word
        // when the name is empty. It relies on the child called Name that Box creates.
        bets.OnPayer.To(shown.Owner.Parent!.FindObject("Name")!.Get<Label>()!, static (label, payer) =>
            label.Text = payer.Length > 0 ? payer : Wording.Of("slot.bet")
        );
        var less = bar.Button("−", Tone.Violet, 208, 0, 52, 54, 30);
        var more = bar.Button("+", Tone.Violet, 264, 0, 52, 54, 30);
        var most = bar.Button("slot.max", Tone.Violet, 323, 0, 58, 54, 18);
        var control = bar.Add(
            new BetLevelControl
            {
                MinusButton = less,
                PlusButton = more,
                MaxBetButton = most,
            }
        );
        less.OnClick.To(control, static c => c.BetLevelDown());
        more.OnClick.To(control, static c => c.BetLevelUp());
        most.OnClick.To(control, static c => c.BetMax());
        // Ties the three buttons to the levels: the control passes on the clicks, and the bet
        // itself stays with the BetLevelAPI.
        bets.Join(control);
        spin._OnState.To(control, (c, _) => c.IsLocked = !MayChoose());
        bets.OnPayer.To(control, (c, _) => c.IsLocked = !MayChoose());

        // Once another payer stands in, the bet is not the player's to change, even between spins.
        bool MayChoose() => spin.State == SpinButton.Spin && bets.PaidBy == SpinPayer.Player;
    }

    static void ChooseAutoSpin(SlotParts parts, SceneObject bar, SpinButton spin)
    {
        var button = bar.Button("slot.auto", Tone.Blue, 403, 0, 92, 54);
        // Needs the AutoSpiner from JoinAutoSpin, so Join must have run.
        var (auto, bets) = (parts.Bridge.Owner.Get<AutoSpiner>()!, parts.Machine.Owner.Get<BetLevelAPI>()!);
        AutoSpinerPanel.Lead(button, auto, AutoSpinerPanel.Build(parts.Scene));
        // Three events can change the answer, so Follow is called for each. While automatic spins
        // run the button stays usable even in the middle of a spin, or nobody could stop them.
        spin._OnState.To(button, (b, _) => Follow(b));
        bets.OnPayer.To(button, (b, _) => Follow(b));
        auto.OnStopAutoSpin.To(button, Follow);
        parts.Managers.Starter.OnStart.To(auto, static a => a.Initial());

        // A card pays for one spin only.
        void Follow(Button b) => b.Usable = auto.isInAutoSpinState || (spin.State == SpinButton.Spin && bets.PaidBy != SpinPayer.Card);
    }

    /// <summary>
    /// Here the bet is a mere display, fed by the view, and the box for the remaining games stands
    /// where the bet's buttons would be.
    /// </summary>
    static void ShowFreeGames(SceneObject bar, Label bet, FreeGameController games)
    {
        var left = Box(bar, "slot.freeLeft", 345, 190, Styles.Golden.Sized(32));
        bar.Add(new FreeGamesView()).OnLeft.To(left, static (label, text) => label.Text = text);
        bar.Get<FreeGamesView>()!.OnBet.To(bet, static (label, value) => label.Text = value.ToString("N0"));
        var added = left.Owner.Parent!.Child("Added").At(0, 150, 190, 64).Write("", Styles.Golden.Sized(50));
        added.Owner.Add(new StateMachine { Controller = Rising });
        added.Owner.Active = false;
        games._OnAddTimes.To(added, static (label, count) =>
        {
            // The text is set before the label is switched on, so the previous number does not
            // flash up.
            label.Text = $"+{count}";
            label.Owner.Active = true;
        });
    }

    static void Press(SceneObject bar, SpinButton spin, SlotParts parts)
    {
        var button = bar.Button("slot.spin", Tone.Red, 541, 0, 156, 76, 36);
        (button.Key, button.Sound) = (Key.Space, parts.Theme.Sounds.Press);
        button.OnClick.To(spin, static s => s.Press());
        // A plain click presses, while down, exit and a hold of 0.7 seconds are reported
        // separately, so the button itself can tell a press from a hold.
        var touch = button.Owner.Add(new TouchEvents { HoldTime = 0.7 });
        touch.OnDown.To(spin, static (s, _) => s.Touch());
        touch.OnExit.To(spin, static s => s.Leave());
        touch.OnHold.To(spin, static s => s.Hold());
        // Keys travel here, not finished texts: TakeByButton raises "double.collect" on the same
        // event to rename the button while a win is on offer.
        spin._OnWord.To(button.TextOf(), static (label, key) => label.Text = Wording.Of(key));
        parts.Managers.Starter.OnStart.To(spin, static s => s.Tell());
    }

    /// <summary>Sound, and the way out when no spin is under way.</summary>
    static MachineGameReserved Exit(SceneObject header, SlotParts parts, (float X, float Y, float Width)? chat = null)
    {
        var (top, reels) = (PlayerHeader.Top(header), parts.Window.Owner);
        parts.Bridge.JackpotHintRoot = parts.Scene.Child("Jackpot hint").At(278, 266, 76, 44);
        // Without a place of its own the chat lies at the foot of the reels, as wide as they
        // appear: a size of 1000 at a scale of 0.9 gives 900.
        new ScenePlaces
        {
            Scene = parts.Scene,
            Managers = parts.Managers,
            Header = header,
            Top = top,
            Shelf = Shelf(parts),
            Kind = MeLightProxy.eMenuType.eGame,
            Chat = chat ?? (0, -249, reels.Size.X * reels.LocalScale.X),
        }.Open();
        // Hints of theme events were held back for so long, also those of automatic spins.
        foreach (var rest in (SceneEvent[])[parts.Ending._ReadyNext, parts.Reconnect.OnReady])
            rest.To(static () =>
            {
                // The theme list need not exist, and asking for its instance is left until that is
                // known.
                if (ThemeListProxy.IsExist())
                    ThemeListProxy.Instance.StopInSpinningState();
            });
        var exit = SeatExit.Build(parts.Scene, parts.Managers);
        var door = top.Owner.IconButton("🚪", 0, 0, 34);
        door.OnClick.To(exit, static e => e.ExitMachineToMachineHall());
        SeatExit.Mark(door);
        // Marked and guarded like the entrances on the shelf, so that the door also gives way to a
        // spin. A kick for idleness goes straight to the exit and does not pass this guard.
        Guard(door);
        var idle = parts.Machine.Owner.Add(new GameIdleProxy { methods = ["/api/heartbeat/do", WebRequestErrorLog.Path] });
        idle.OnKickEvent.To(exit, static e => e.ExitMachineByKick());
        return exit;
    }

    /// <summary>The left end of the line above the reels. Who plays free games is left in peace.</summary>
    static Entrances Shelf(SlotParts parts)
    {
        var shelf = parts.Scene.Child("Shelf").At(-438, 266, 396, 44);
        // Hidden in free games but still built, because ScenePlaces is given the shelf in either
        // case.
        shelf.Active = !parts.IsFreeGame;
        // All halls but the first say there by how much their amounts are multiplied.
        var entrances = Entrances.Plates(shelf, most: PlayerProxy.IsExist() && PlayerProxy.Instance.BetLevel > 0 ? 6 : 7);
        // Guards are put on when an entrance is hung, so those that arrive later get one too.
        entrances.OnHang.To(static entrance => Guard(entrance.Button));
        return entrances;
    }

    /// <summary>A spin that is under way comes first.</summary>
    static void Guard(Button button) => button.Owner.Add(new CheckStateMahcine());

    /// <summary>
    /// Returns the label called Value, whose parent is the well. Callers count on this when they
    /// reach the box through Owner.Parent, and ChooseBet on the child called Name. In a height of
    /// 82, the caption spans 14 to 36 above the middle and the value −33 to 13, so the two do not
    /// touch.
    /// </summary>
    static Label Box(SceneObject bar, string key, float x, float width, TextStyle style)
    {
        var box = bar.Child(key).At(x, 0, width, 82);
        box.Draw(Look.Well);
        box.Child("Name").At(0, 25, width - 16, 22).Write("", Styles.Small).Speak(key);
        return box.Child("Value").At(0, -10, width - 16, 46).Write("0", style);
    }
}
