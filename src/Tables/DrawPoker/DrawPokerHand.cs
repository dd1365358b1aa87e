/*
 * Wires the events of button, backend, engine, cards, slate and win display into one loop; after
 * Join, these handlers drive the play. A deal runs from the button through slate, engine and
 * machine to a reply, whose cards are opened, and End then offers the draw. The second reply runs
 * through the jackpot and score players to End again. IsDrawOwed tells the two halves apart, and
 * Button.State decides what a click does. Several steps count on handlers running in the order
 * they were joined, and a second Join would attach everything twice.
 */
using BetGameModule;
using SlotModule;

/// <summary>Joins the parts of the machine: a hand from the deal over the player's choice and the draw to its win.</summary>
sealed class DrawPokerHand
{
    /// <summary>
    /// What the large button does: nothing while cards are asked for, and when a hand is over but still being shown. In the last
    /// two states it shortens the counting of a win.
    /// </summary>
    const string Deal = "Spin",
        Asked = "Asked",
        Over = "Over",
        Draw = "Draw",
        Bet = "Bet",
        BigWin = "BigWin";

    /// <summary>
    /// The pause before automatic play takes its next step, be it a draw or a new deal.
    /// </summary>
    const double BetweenHands = 0.5;

    /// <summary>So many seconds a second click still belongs to the first. It takes a win, and does not deal the next hand.</summary>
    const double SameClick = 0.35;

    public required SoloParts Parts { get; init; }

    public required SlotsMachine Machine { get; init; }

    public required DrawPokerBackend Backend { get; init; }

    public required ServerPlatformBackend Platform { get; init; }

    public required BetLevelAPI Bets { get; init; }

    /// <summary>Where the bet is read.</summary>
    public required Label Amount { get; init; }

    public required AutoSpiner Auto { get; init; }

    public required DragonTigerRandEngine Engine { get; init; }

    public required ButtonSwitcher Button { get; init; }

    public required ReconnectProxy Reconnect { get; init; }

    public required DrawPokerSlate Slate { get; init; }

    public required DragonTigerCardsController Cards { get; init; }

    /// <summary>The draw belongs to the deal: no bet is taken for it.</summary>
    public bool IsDrawOwed => Backend.CustomGameType == "fg";

    public void Join()
    {
        JoinEntry();
        JoinBets();
        JoinButton();
        JoinCards();
        JoinWin();
        JoinAuto();
    }

    void JoinEntry()
    {
        var entry = Parts.Entry;
        entry.OnPayTable.To(Machine.Owner.Get<PayTable>()!, static (table, rooms) => table.SetData(rooms));
        entry.SetGameEntryPayTableEvent.To(Bets, static (bets, rules) => bets.Initialize(rules));
        entry.OnGameEntry.To(Reconnect, static (r, lastRoll) => r.GoToReconnectScene(lastRoll));
        entry.OnGameEntryRawData.To(Slate.Odds, static (odds, _) => odds.IsEntryDone = true);
        entry.OnGameEntryRawData.To(Slate.Odds, static (odds, _) => odds.SetHall = PlayerProxy.Instance.BetLevel);
        // Restores which half of a hand the player left, so that IsDrawOwed is right for Pay and
        // Ready after an entry.
        Engine._ReconnectGameType.To(Backend, static (b, type) => b.CustomGameType = type);
        Engine._OnGetReconnect.To(Cards.ReconnectSelect);
        Reconnect.LastRollEvent.To(lastRoll =>
        {
            // A dealt hand is marked in the column of its own bet.
            if (DragonTigerRandEngine.randTypeSet(lastRoll.Text("randType")) == DragonTigerRandEngine.Draw)
                Bets.SetPlayerBetLevel(lastRoll);
            // Comes before Pay, because parsing can raise the event that sets the game type, and
            // Pay decides by that type.
            Engine.GetReconnectParser(lastRoll);
            Pay();
        });
        Reconnect.OnReady.To(Ready);
    }

    void JoinBets()
    {
        var bar = Parts.Bar;
        Bets.OnBet.To(Amount, static (label, bet) => label.Text = bet.ToString("N0"));
        var (less, more, most) = (
            bar.Button("−", Tone.Violet, 14, 0, 50, 52, 30),
            bar.Button("+", Tone.Violet, 70, 0, 50, 52, 30),
            bar.Button("slot.max", Tone.Violet, 129, 0, 60, 52, 18)
        );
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
        Bets.Join(control);
        // The bet can be changed only while a new hand may be dealt. Between deal and draw it must
        // stay as it was, since the draw is played at the bet of the deal.
        Button.OnStateChanged.To(control, static (c, state) => c.IsLocked = state != Deal);
        Bets.OnSubBetLevelEvent.To(Slate.Tips, static (tips, place) => tips.SetIndex = place);
        Bets.OnSubBetLevelEvent.To(Slate.Odds, static (odds, _) => odds.DTWinChange());
        // The places count from the lowest bet, TipCheck from the other end. With five bets, place
        // 0 becomes 4 and place 4 becomes 0.
        Bets.OnSubBetLevelEvent.To(place => Slate.Bets.TipCheck(PayTable.Instance.SubBets.Length - 1 - place));
        Slate.Bets._TipCheckAudio.To(Parts.Sounds, static (s, key) => s.PlayCustomizedAudio(key));
    }

    void JoinButton()
    {
        var button = Parts.Bar.Button("machine.deal", Tone.Red, 462, 0, 250, 72, 30);
        button.Key = Key.Space;
        // The start values let the first click through: the time since negative infinity is never
        // below SameClick.
        var (clicked, at) = ("", double.NegativeInfinity);
        button.OnClick.To(Button, b =>
        {
            var now = World.Current.Clock.Real;
            // Drops a click that comes soon after another but meets a different state. A click at
            // 10.0 in Bet takes the win; one at 10.2 that finds Deal is ignored, one at 10.4
            // deals. Quick clicks in the same state pass, and an ignored click does not lengthen
            // the span.
            if (b.State != clicked && now - at < SameClick)
                return;
            (clicked, at) = (b.State, now);
            // State and time are stored before this call, because the click itself may change the
            // state.
            b.Click();
        });
        // Has to be set before On is used below, which searches this array and expects to find the
        // name.
        Button.StateEvents =
        [
            State(Deal, "machine.deal"),
            State(Asked, ""),
            State(Over, "machine.deal", isUsable: false),
            State(Draw, "poker.draw"),
            State(Bet, "poker.take"),
            State(BigWin, "poker.take"),
        ];
        On(Deal).To(Slate.Bets, static b => b.InitializeGame());
        On(Draw).To(Cards, static c => c.PlayerKeepCheck());
        foreach (var counting in (string[])[Bet, BigWin])
            On(counting).To(Parts.Win, static w => w.Stop());

        // The path of a deal: the slate raises this, the engine's FirstPlay follows, and
        // _OnCallServer makes the machine spin.
        Slate.Bets._Initialize.To(Engine, static e => e.FirstPlay());
        Engine._OnCallServer.To(Machine, static m => m.SlotModule_Spin());
        Machine.MissingVip = () => Bets.MissingVip;
        // Runs before the reply, so IsDrawOwed still speaks of what is being asked for. A new deal
        // sets the shown win back to 0, a draw leaves it. Cards and button are locked until Ready
        // or a win unlocks them.
        Machine._OnAsked.To(() =>
        {
            if (!IsDrawOwed)
                Parts.Win.PlayUp(0);
            Cards.CardsButtonEnable(false);
            Button.State = Asked;
        });
        // By now the reply has set the game type, so this opens or ends the time in which play
        // costs nothing.
        Machine.SlotModuleOnSpin.To(_ => Pay());
        Machine.OnOutOfCoins.To(_ => Machine.TellOutOfCredit());
        Machine.OnOutOfCoins.To(Auto, static (a, _) => a.Stop());
        Backend.ApiError.To(Auto, static a => a.Stop());
        Backend.ApiError.To(static () => GameProxy.Instance.SpinEnded());
        // After a failed call the game type decides where the player stands: a draw still owed can
        // be asked for again, otherwise a new hand can be dealt.
        Backend.ApiError.To(Ready);
        Backend._OnLost.To(static () => GameProxy.Instance.SpinLost());
        Backend._OnLost.To(Parts.Managers.ShortCuter, SlotScene.EnterAgain);

        ButtonSwitcher.StateEventPair State(string name, string word, bool isUsable = true)
        {
            var state = new ButtonSwitcher.StateEventPair { State = name };
            state.OnEnter.To(() =>
            {
                // An empty word locks the button and leaves its old text standing, so the label
                // does not flicker while cards are asked for.
                button.Usable = isUsable && word.Length > 0;
                if (word.Length > 0)
                    button.TextOf().Text = Wording.Of(word);
            });
            return state;
        }

        SceneEvent On(string name) => Array.Find(Button.StateEvents, state => state.State == name)!.OnClick;
    }

    /// <summary>
    /// Registers a payer for as long as the draw is owed and releases it afterwards. Called after
    /// each reply and each reconnect, so that the two cannot drift apart.
    /// </summary>
    void Pay()
    {
        if (IsDrawOwed)
            Bets.LetPay(SpinPayer.Title, "");
        else
            Bets.Release(SpinPayer.Title);
    }

    void JoinCards()
    {
        // The platform gets the reply before the engine, whose parsing sets the cards going and
        // with them all that later asks the platform for its figures.
        Backend._APIResultBackend.To(Platform.SetPlatformBackend);
        Backend._APIResultBackend.To(Engine, static (e, reply) => e.GetServerParser(reply));
        // Joined ahead of FirstOpen and SecondOpen: Begin raises _OnAsked, which clears away the
        // old hand, and that must happen before new cards are laid.
        if (Engine.UseDll)
            JoinEngine();
        Engine._OnGetFirstDragonTigerData.To(Cards.FirstOpen);
        Engine._OnGetSecondDragonTigerData.To(Cards.SecondOpen);
        Cards._FirstOpenStart.To(Slate.Tips, static t => t.Initialize());
        Cards._FirstOpenStart.To(Cards, static c => c.CardsInitialize(1));
        Cards._FirstOpenStart.To(Cards, static c => c.CardsInitializeJP(false));
        Cards._CardsJackPotShow.To(Cards.CardsJP);
        // Lights and beats the row of a hand. A rank of 0 or less lights nothing.
        Cards._BaseType.To(Slate.Tips, static (t, rank) => t.AnimationPlay(rank));
        foreach (var sound in (StringEvent[])[Cards._CardsOpen, Cards._WinTipAudio])
            sound.To(Parts.Sounds, static (s, key) => s.PlayCustomizedAudio(key));
        // The draw belongs to the deal: nothing is bet between them.
        Cards._FirstOpenFinish.To(Slate.Bets, static (b, _) => b.FirstOpenSkipCheck());
        // This is how a deal ends. The draw is then owed, so End leaves the button at Draw and the
        // cards open to clicks.
        Slate.Bets._SkipBet.To(End);
        // The server must know what stays before it is asked for the rest.
        Cards._HeldCheck.To(held => Backend.PlayerHoldPos = held);
        Cards._HeldCheck.To(Engine, static (e, held) => e.SecondPlay(held));
        Cards._SecondOpenStart.To(Slate.Tips, static t => t.Initialize());
        Cards._SecondOpenStart.To(Cards, static c => c.CardsInitialize(0));
    }

    /// <summary>A developer's engine says nothing of what comes next, and no server is asked.</summary>
    void JoinEngine()
    {
        // Begin is joined before the game type is changed, so that _OnAsked sees the old type,
        // just as it does when a server is asked. Turned round, a new deal would look like a draw
        // and the last hand would stay on the table.
        Engine._OnGetFirstDragonTigerData.To(Begin);
        Engine._OnGetFirstDragonTigerData.To(_ => Backend.CustomGameType = "fg");
        Engine._OnGetSecondDragonTigerData.To(Begin);
        Engine._OnGetSecondDragonTigerData.To(_ => Backend.CustomGameType = "mg");

        void Begin(DragonTigerData hand)
        {
            Machine._OnAsked.Raise();
            Pay();
        }
    }

    void JoinWin()
    {
        var scene = Parts.Scene;
        // The music's source is found by its key among the sounds of the game and must be there;
        // the score player gets it as its BGM.
        var (calls, music) = (
            scene.Child("Calls").At(-94, 110),
            Array.Find(Parts.Sounds._CustomizedAudios, static sound => sound.Key == "music")!.AudioSource
        );
        calls.Add(new Group { Layer = 20 });
        var wins = calls.Add(
            new AudioSource
            {
                Group = HouseSounds.SoundGroup,
                Leads = true,
                Clip = DrawPokerSounds.Award,
            }
        );
        var jackpot = calls.Add(new DragonTigerJackPotPlayer { EffectRoot = calls, JPGame = DrawPokerEffects.Jackpot });
        // Takes effects by the names under which DrawPokerEffects built them. Hand, dragon and
        // tiger share one title banner; the roaring heads are separate effects.
        var score = calls.Add(
            new DragonTigerScorePlayer
            {
                EffectRoot = calls,
                ButtonSwitch = Button,
                BGM = music,
                BigWinSource = wins,
                BigWinClip = DrawPokerSounds.BigWins,
                _delay = 0.25,
                _LastWait = 0.5,
                TitleScore = DrawPokerEffects.Title,
                DragonTitleEffect = DrawPokerEffects.Title,
                TigerTitleEffect = DrawPokerEffects.Title,
                Dragon = DrawPokerEffects.Dragon,
                Tiger = DrawPokerEffects.Tiger,
                Royal = Shower(calls, BurstStyles.Confetti),
                Fireworks = Shower(calls, BurstStyles.Sparks with { Speed = 900, Life = 1.3f }),
            }
        );
        Cards._SecondOpenFinish.To(Cards, static (c, data) => c.CardsJP(data.attach_pos));
        // A hand that was given out for a test is worth something, and pays nothing.
        var isWorthless = false;
        // Noted before the jackpot player starts, since that player may pass straight on to the
        // score, and _OnSkip reads this flag.
        Cards._SecondOpenFinish.To(data => isWorthless = data.total_win < 1);
        Cards._SecondOpenFinish.To(jackpot, static (j, data) => j.Play(data));
        Cards._OnAutoSpinStateEvent.To(jackpot, static (j, isAuto) => j.AutoSpinState = isAuto);
        jackpot._OnStart.To(Parts.Sounds, static s => s.PlayCustomizedAudio("jackpot"));
        jackpot._OnStart.To(score.Royal, static shower => shower.Active = true);
        // However the jackpot step ends, skipped, stopped or by itself, the score of the same hand
        // follows. Without all three, a hand would hang here.
        foreach (var goesOn in (DragonTigerDataEvent[])[jackpot._JackPotSkip, jackpot._JackPotStop, jackpot._JackPotAuto])
            goesOn.To(score, static (s, data) => s.Play(data));
        var lit = 0;
        // Keeps the rank as well, because the row has to be lit again after its beating stops.
        score._ScoreTip.To(rank => Slate.Tips.AnimationPlay(lit = rank));
        score._WinPosition.To(Cards.CardsWin);
        score._DTTip.To(Slate.Tips, static (t, rank) => t.TipPlay(rank));
        score._DTWin.To(Slate.Tips, static (t, award) => t.DTPlay(award));
        score._ScoreAdd.To(Parts.Win, static (w, amount) => w.PlayAdd(amount));
        score._OnNormalWinAudio.To(Parts.Sounds, static s => s.PlayCustomizedAudio("win"));
        score._OnPlatformWin.To(Platform.SetGameDataRecord);
        score._OnPlatformWin.To(response =>
        {
            // Set before the counting starts, so that a click during it finds a state whose
            // handler stops the count.
            Button.State = score.IsLarge ? BigWin : Bet;
            Parts.Win.Play(response.TotalScore);
        });
        // Reached when the counting ends, also when a click cut it short. The score player then
        // raises one of the finish events below, which lock the button and go on with the hand.
        Parts.Win._OnStop.To(score, static (s, _) => s.ScoreFinishCheck());
        foreach (var counted in (SceneEvent[])[score._OnJPScoreFinish, score._OnBigWinScoreFinish])
        {
            counted.To(() => Button.State = Over);
            counted.To(score, static s => s.GetScoreProcess());
        }

        // Joined before End further down, so the effects are cleared before End can start the next
        // hand.
        foreach (var end in (SceneEvent[])[score._OnStateChange, score._OnAutoProcess])
            end.To(score, static s => s.EffectInitialize());
        // It beats no more, and is read as long as the hand lies there.
        score._OnCardsClose.To(() =>
        {
            // Stopping also puts out the images of the row, so TipPlay has to light them again
            // afterwards.
            Slate.Tips.AnimationStop();
            Slate.Tips.TipPlay(lit);
        });
        // The whole stands there, however short its counting was.
        score._TotalScoreAdd.To(Parts.Win, static (w, total) => w.Value = total);
        score._OnGetScoreProcess.To(Parts.Sounds, static s => s.PlayCustomizedAudio("chips"));
        // A hand lies there until the next one is wanted, whatever it has brought.
        var liesOpen = false;
        Cards._SecondOpenFinish.To(_ => liesOpen = true);
        Machine._OnAsked.To(() =>
        {
            // There is nothing to clear before the first hand, and when the draw is asked for the
            // dealt cards must stay. Otherwise the finished hand is closed once, and the flag
            // keeps it from being closed again.
            if (!liesOpen || IsDrawOwed)
                return;
            liesOpen = false;
            Slate.Tell(false);
            Cards.CardsClose();
            Cards.CardsInitializeJP(false);
        });
        score._OnSkip.To(() => Slate.Tell(isWorthless));
        foreach (var end in (SceneEvent[])[score._OnStop, score._OnStateChange, score._OnAutoProcess])
            end.To(End);
    }

    void JoinAuto()
    {
        var button = Parts.Bar.Button("slot.auto", Tone.Blue, 248, 0, 140, 52, 20);
        AutoSpinerPanel.Lead(button, Auto, AutoSpinerPanel.Build(Parts.Scene, hasFeatures: false));
        Auto.OnStartAutoSpin.To(GoOn);
        // Automatic play draws by the same path as the button: the cards report what is held, and
        // SecondPlay follows.
        Slate.Bets._Auto.To(Cards, static c => c.PlayerKeepCheck());
    }

    /// <summary>A deal or a hand has been seen: it is booked, and the player may go on.</summary>
    void End()
    {
        Platform.SetPlayerCredit();
        Platform.SetPlayerValue();
        Platform.SendMarqueeSend();
        Platform.CheckPlayLvEffect();
        GameProxy.Instance.SpinEnded();
        // End runs after the deal and after the draw. The type is back from "fg" only after the
        // draw, so a hand is counted there and nowhere else.
        if (!IsDrawOwed && Auto.isInAutoSpinState)
        {
            // A hand is two plays, and counts as one.
            Auto.AddCurrentCount(-1);
            // Passes the win as a multiple of the bet: 500 won at a bet of 100 is 5.
            Auto.CheckAutoBetStop(Platform.AllTotalWin / PayTable.Instance.Bet, hasJackpot: Platform.JpWin > 0);
        }

        Auto.ShowStopPanel();
        // Must come before GoOn, whose routine reads the state of the button to choose between
        // draw and deal.
        Ready();
        GoOn();
    }

    void Ready()
    {
        // Cards can be clicked only between deal and draw, when there is something to hold.
        Cards.CardsButtonEnable(IsDrawOwed);
        Button.State = IsDrawOwed ? Draw : Deal;
    }

    /// <summary>
    /// May be called after every hand: the routine ends at once when automatic play is off.
    /// </summary>
    void GoOn() => Cards.Run(PlayByItself());

    IEnumerator<Wait> PlayByItself()
    {
        if (!Auto.isInAutoSpinState)
            yield break;
        yield return Wait.Seconds(BetweenHands);
        yield return AutoSpiner.UntilNothingIsBought;
        // Asked a second time, because the player may have stopped automatic play during the
        // waits.
        if (!Auto.isInAutoSpinState)
            yield break;
        // In any other state nothing is started, so a hand that was asked for meanwhile is not
        // asked for twice.
        if (Button.State == Draw)
            Slate.Bets.AutoCheck();
        else if (Button.State == Deal)
            Slate.Bets.InitializeGame();
    }

    static SceneObject Shower(SceneObject parent, BurstStyle style)
    {
        // Takes back the -94 of its parent "Calls", which stands at (-94, 110), so the shower
        // comes to (0, 50) in the scene.
        var item = parent.Child("Shower").At(94, -60);
        item.Add(new Burst(style));
        item.Add(new StateMachine { Controller = Showering });
        // Waits switched off until a player needs it; the jackpot's start, for one, switches Royal
        // on.
        item.Active = false;
        return item;
    }

    static readonly Controller Showering = new Controller().State(
        "Pour",
        new Clip(0.9f, loops: true).At<Burst>(0.1f, static b => b.Emit(44))
    );
}
