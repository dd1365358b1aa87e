/*
 * Builds a cabinet whose reels are stopped by hand, and ties its controller, stage and front
 * together through events. The controller's events make the machine spin or show a response
 * already at hand. While the reels turn, Order shows the order of the stops and Hand holds the
 * game until the reels have stopped or the machine may stop them; the answer, the pay table, the
 * wins and the feature follow. JoinStage wires the changes between kinds of game and their music.
 * Build must run before BuildHud, which looks up the cabinet made there.
 */
using SkiaSharp;
using Zelk.Sheets;
using static SlotModule.PachiSlotGameType;

namespace SlotModule;

/// <summary>An old cabinet: coins, a lever, and three reels that the player stops himself.</summary>
public sealed class SuvalricTitle : SlotTitle
{
    public override SlotSheet Sheet => SuvalricSheet.Sheet;

    protected override SlotTheme MakeTheme() => new SuvalricTheme();

    public override void AddTo(World world)
    {
        base.AddTo(world);
        MachineWinBoards.All[Sheet.Id] = SuvalricFront.BuildWins;
    }

    /// <summary>
    /// The regular bonus stands apart: it alone has a sub bet level and plays by the table One.
    /// That goes with the price of 1 which SuvalricUIController takes for it, against 3 for the
    /// other kinds.
    /// </summary>
    public override SlotsMachine MakeMachine(ServerSlotsMachineBackend backend) =>
        new PachiSlotsMachine
        {
            Sheet = Sheet,
            Backend = backend,
            _PachiGameTypeSubBetLevel = [new(RB, 1)],
            _PachiGameTypeMai =
            [
                new(NG, SuvalricSheet.Full),
                new(GD, SuvalricSheet.Full),
                new(BB, SuvalricSheet.Full),
                new(RB, SuvalricSheet.One),
            ],
        };

    /// <summary>Nose to nose.</summary>
    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        SuvalricCabinet.Storm(canvas, SKRect.Create(width, height), isBonus: false);
        // The storm fills the canvas in its own width and height; what follows is placed in figure
        // units, so this has to stand between them.
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-60, -70, 120, 120), 60, Palette.Of(0xFFCC40).WithAlpha(200), 26);
        canvas.Thing(-52, 4, 0.78f, -8, SuvalricSymbols.Ink, SuvalricDragon.Red.Head);
        canvas.Save();
        // Mirrors the axis, so the same -52 and -8 put the green head on the right and tilt it the
        // other way. Restore ends this before the seven is drawn, or that would be mirrored too.
        canvas.Scale(-1, 1);
        canvas.Thing(-52, 4, 0.78f, -8, SuvalricSymbols.Ink, SuvalricDragon.Green.Head);
        canvas.Restore();
        canvas.Thing(0, -50, 0.56f, 0, SuvalricSymbols.Ink, SuvalricSymbols.Seven);
    }

    public override void Build(SlotParts parts)
    {
        if (parts.IsFreeGame)
            return; // it has none
        var (machine, window, spin) = ((PachiSlotsMachine)parts.Machine, parts.Window.Owner, parts.Spin);
        window.At(0, SuvalricFront.ReelY, window.Size.X, window.Size.Y);
        window.LocalScale = new Vector3(SuvalricFront.Scale);
        // With no jerk, no overshoot and no start or loop time, the length of a spin is left to
        // the steps given to WhileTurning below.
        foreach (var reel in machine.SlotModule_Reels)
            (reel.Jerk, reel.Overshoot) = (0, 0);
        (spin._StartSpinDuration, spin._LoopDuration, spin._FinalDuration, parts.Score.WaitBigEffect) = (0, 0, 0.05f, false);
        var wins = new WinPlayer
        {
            _EffectRoot = parts.Window.Show.EffectRoot,
            Speed = 1.5f,
            _regardlessFeaturePlay = true,
            _WinPlayType = WinPlayer.WinPlayType.SortDescend,
        };
        parts.ShowWinsBy(wins);

        var cabinet = parts.Scene.Child("Cabinet").Fill();
        // The controller gets the same WinPlayer that ShowWinsBy was given, so both work on one
        // player of wins.
        var controller = cabinet.Add(
            new SuvalricGameController
            {
                Machine = machine,
                _WinPlayer = wins,
                _CZDelayTime = 1.6f,
                _GameWinSetting = Sounds(parts.Theme.Sounds),
                _GameParameterSetting = Looks(parts),
            }
        );
        var stage = SuvalricStage.Build(cabinet, controller);
        var listen = parts.ListenBy(new PachiReelListenPlayer());
        // Every call adds a new step with its own delegate. The delegate may return null, as Order
        // does, when there is no routine to run.
        SuvalricStep Step(Func<SlotModule_SlotsResponse, IEnumerator<Wait>?> show) =>
            cabinet.Child("Step").Add(new SuvalricStep { Show = show });

        // While the reels turn: what the game promises, the order of the stops, and the player's hand.
        parts.WhileTurning(stage.Dragons, Step(_ => Order()), Step(_ => Hand(controller, listen)));
        // What it has won is known when the hand has decided, and not before.
        parts.Chain.After<SpinPlayer>(Step(_ => controller.Answer()));
        var pays = cabinet.Child("Pays").Add(new PayTableProducer());
        // The place is named by type, so the step that calls Answer has to be in the chain before
        // the pay table can follow it.
        parts.Chain.After<SuvalricStep>(pays);
        parts.Chain.After<WinPlayer>(controller.Feature);

        // CheckResponse is bound here and again to _OnStop, so it is called both when a spin
        // begins and when it stops, and has to bear that.
        machine.SlotModuleOnSpin.To(controller, static (c, response) => c.CheckResponse(response));
        spin._OnStop.To(controller, static (c, response) => c.CheckResponse(response));
        spin._OnStop.To(stage, static s => s.BBDragonSpinStopPlay());
        // The order is over before its pointer dances over the win.
        spin._OnStop.To(static _ => SuvalricUIController.Instance.StopAtEffect());
        spin._OnStop.To(static _ => SuvalricUIController.Instance.StopAtLight());
        pays._OnPass.To(stage, static (s, response) => s.PayResultBarEffect(response));
        // What the last game has won shines until the next one begins.
        machine._OnAsked.To(stage, static s => s.StopBarEffect());
        machine.SlotModule_OnResponseEvent.To(controller, static (c, response) => c.TakePaid(response));
        machine.Backend._APIResultBackend.To(controller, static (c, reply) => c.GameResult = reply);
        listen._StopReelSpin.To(controller, static (c, index) => c.ATOrder(index));
        listen._StopReelSpin.To(controller, static (c, index) => c.ReelStopAudio(index));
        listen._StopReelSpin.To(controller, static (c, index) => c.FollowStrip(index));
        controller._OnPrepareSpin.To(controller, static c => c.Spin());
        controller._OnSpin.To(machine, static m => m.SlotModule_Spin());
        // A response already at hand is shown without SlotModule_Spin, so SpinSent and _OnAsked
        // are raised here by hand. StopBarEffect above hangs on _OnAsked and puts out the last
        // win.
        controller._OnResponseSpin.To(machine, static (m, response) =>
        {
            GameProxy.Instance.SpinSent();
            m._OnAsked.Raise();
            m.Show(response);
        });
        parts.Start = controller.AutoSpin;
        parts.Reconnect.MayPlayAgain = SuvalricGameController.MayPlayAgain;
        // Each game tells what it began with.
        parts.Reconnect.LastRollEvent.To(controller, static (c, lastRoll) =>
            c.ReconnectGameEntry(ReconnectProxy.Instance.ShownAgain ?? lastRoll)
        );
        JoinStage(stage, controller, parts);
    }

    public override void BuildHud(SlotParts parts)
    {
        // For a free game Build returns before it makes a cabinet, so only the other branch may
        // look for one; there Build must have run first.
        if (parts.IsFreeGame)
            base.BuildHud(parts);
        else
            SuvalricFront.Build(parts, parts.Scene.FindObject("Cabinet")!);
    }

    static IEnumerator<Wait>? Order()
    {
        // In a big bonus ATPlay starts a routine of its own to show the order, so there is nothing
        // to wait for here. Hand does the waiting, by way of AwaitATStop.
        SuvalricUIController.Instance.ATPlay();
        return null;
    }

    /// <summary>
    /// The reels turn until the player has stopped the last of them; automatic games stop them as they should be, and so does a run
    /// that he begins meanwhile: he has left the rest to the machine.
    /// </summary>
    static IEnumerator<Wait> Hand(SuvalricGameController controller, PachiReelListenPlayer listen)
    {
        var front = SuvalricUIController.Instance;
        // Three things end the wait: the game began as an automatic one, a run has been started
        // meanwhile, or the reels no longer turn.
        yield return Wait.Until(() => front.IsAutomatic || GameProxy.Instance.AutoCurrentCount > 0 || !SlotsMachine.Instance.IsSpin);
        // The player has stopped the last reel himself, so nothing is left for the machine to
        // stop.
        if (!SlotsMachine.Instance.IsSpin)
            yield break;
        // Automatic games wait as well, until the order has been shown; in a big bonus ShowOrder
        // sets this flag only after its delay.
        yield return Wait.Until(() => front.AwaitATStop);
        // The hint counts reels from 1 and the listener from 0, so 3, 1, 2 becomes 2, 0, 1. Other
        // kinds of game leave the listener's order as it is.
        if (controller.CurrentGameType == BB)
            listen.StopReelOrder = [.. controller.GameData.buttonHintOrder.Select(static place => place - 1)];
    }

    /// <summary>From one kind of game to another: what is written over the stage, who flies there, and the music.</summary>
    static void JoinStage(SuvalricAnimatorController stage, SuvalricGameController controller, SlotParts parts)
    {
        // The first three announce a change in words, the others move the dragons. Each table
        // below only picks an event by the kinds of game left and entered; what happens is bound
        // further down.
        SceneEvent big = new(),
            regular = new(),
            over = new(),
            bigComes = new(),
            regularComes = new(),
            regularLeaves = new(),
            calm = new();
        controller._GameTypeInvoke =
        [
            new(NG, BB, big),
            new(GD, BB, big),
            new(RB, BB, big),
            new(NG, RB, regular),
            new(GD, RB, regular),
            new(BB, RB, regular),
            new(RB, NG, over),
            new(BB, NG, over),
        ];
        // From a regular to a big bonus is the one change with two entries: the regular one takes
        // its leave before the big one comes.
        stage._DragonGameType =
        [
            new(NG, BB, new SuvalricDragonInfo(0, bigComes)),
            new(GD, BB, new SuvalricDragonInfo(0, bigComes)),
            new(RB, BB, new SuvalricDragonInfo(0, regularLeaves), new SuvalricDragonInfo(0, bigComes)),
            new(NG, RB, new SuvalricDragonInfo(0, regularComes)),
            new(GD, RB, new SuvalricDragonInfo(0, regularComes)),
            new(BB, RB, new SuvalricDragonInfo(0, regularComes)),
        ];
        stage._DragonChangeGameType = [new(RB, NG, new SuvalricDragonInfo(0, calm)), new(BB, NG, new SuvalricDragonInfo(0, calm))];
        big.To(stage, static s => s.Announce(Wording.Of("suvalric.big")));
        regular.To(stage, static s => s.Announce(Wording.Of("suvalric.regular")));
        // The total is read when the event is raised, not when it is bound, and a negative one is
        // written as 0.
        over.To(stage, s => s.Announce(Wording.Format("suvalric.won", Math.Max(0, controller.GameData.bonusTotalWin))));
        foreach (var comes in (SceneEvent[])[bigComes, regularComes])
        {
            comes.To(stage, static s => s.PutOut());
            // Both bonuses pull the trigger "RB" on these dragons, the big one too, whatever its
            // name suggests.
            comes.To(stage._MGDragonAni, static dragons => dragons.Trigger("RB"));
        }

        stage._OnStartBB.To(parts.Window.Show.EffectRoot, static root =>
            EffectPool.Instance.GetEffect(Effects.Confetti, root, root).Play()
        );
        // Raised only on the way from a regular to a big bonus; a regular bonus that ends in the
        // normal game goes through calm instead.
        regularLeaves.To(stage._DragonBallAni, static pearls => pearls.Trigger("RBExit"));
        bigComes.To(stage, static s => s.BarRBBBType("BB"));
        bigComes.To(stage._BBGoldDragonAni, static dragon => dragon.Trigger("In"));
        // Exactly 10 calls the gold dragon, any other value the green one. The value is read as
        // the bonus comes, which is why the lambda captures the controller.
        regularComes.To(stage, s => (controller.GameData.nextScreen == 10 ? s._RBGoldDragonAni : s._RBGreenDragonAni).Trigger("In"));
        calm.To(stage, static s => s.Calm());
        // The event does not say which announcement has ended, so all four flags are set,
        // whichever game is about to begin.
        stage._OnAnnounced.To(controller, static c => c.RBProcess = c.BBProcess = c.NGProcess = c.CZProcess = true);
        controller._OnCZStart.To(stage, s => s.Announce(Wording.Format("suvalric.more", controller.GameData.bbAddTimes)));
        controller._OnCZStop.To(static () =>
        {
            // Adds CZCount to BBCount, so it must come before the reset: with 5 and 10 the count
            // becomes 15, but after the reset it would stay 5.
            SuvalricUIController.Instance.PlusCZToBB();
            SuvalricUIController.Instance.CZCount = 0;
        });
        controller._OnCurrent.To(stage, static (s, games) =>
        {
            s.ShowBalls(games);
            if (s.Controller.NextGameType == RB)
                s.PlayRBBGM();
        });

        stage._MGDragonAni.Get<SuvalricAnimatorInvoke>()!._EventInfos[0].invoke.To(controller, static c => c.NGFireProcess = true);
        // While GDProcess is set, StopSpinButton ignores the stops, so this event of the animation
        // gives them back to the player.
        stage._GoldDragonAni.Get<SuvalricAnimatorInvoke>()!._EventInfos[0].invoke.To(controller, static c => c.GDProcess = false);
        stage
            ._GoldDragonAni.Get<SuvalricAnimatorInvoke>()!
            ._EventInfos[0]
            .invoke.To(stage._GoldDragonAni, static dragon => dragon.Owner.Active = false);
        // The order of the events in the animation matters here. ShowOrder waits for the flag set
        // by the first; without it AwaitATStop would stay false and Hand would go on waiting.
        var breath = stage._BBGoldDragonFrontAni.Get<SuvalricAnimatorInvoke>()!._EventInfos;
        breath[0].invoke.To(static () => SuvalricUIController.Instance.AwaitATSpin = true);
        breath[1].invoke.To(controller, static c => c.BBCanSpinProcess = true);

        var (audio, sounds) = (parts.Audio, parts.Theme.Sounds);
        // The two named clips go to the music group, the rest to the sounds. Both names must also
        // stand in the list in Play, or other music would not silence them.
        foreach (var (name, clip) in sounds.Own)
            audio.Add(name, name is "regular" or "promise" ? HouseSounds.MusicGroup : HouseSounds.SoundGroup, clip);
        audio.Add("big", HouseSounds.MusicGroup, sounds.FreeMusic);
        parts.HasOwnMusic = true;
        parts.Managers.Starter.OnStart.To(() => Play(audio, "Music"));
        bigComes.To(() => Play(audio, "big"));
        bigComes.To(audio, static a => a.PlayCustomizedAudio("bonus"));
        regularComes.To(audio, static a => a.PlayCustomizedAudio("bonus"));
        regularComes.To(() => Play(audio, "regular"));
        stage.OnCalm.To(() => Play(audio, "Music"));
        stage._OnBGMAudio.To(_ => Play(audio, "promise"));
        stage._OnRBBGMAudio.To(_ => Play(audio, "regular"));
        stage._OnFireAudio.To(audio, static a => a.PlayCustomizedAudio("fire"));
        stage._OnBigFireAudio.To(audio, static a => a.PlayCustomizedAudio("great fire"));
        stage._OnHowl.To(audio, static a => a.PlayCustomizedAudio("howl"));
        controller._OnAlmostStop.To(audio, static a => a.PlayCustomizedAudio("reach"));
        controller._OnCZStart.To(audio, static a => a.PlayCustomizedAudio("bonus"));
        // Only a hand above 0 is heard as missed; with zero or less the reset is silent.
        controller._OnReset.To(audio, static (a, hand, _) =>
        {
            if (hand > 0)
                a.PlayCustomizedAudio("missed");
        });
    }

    /// <summary>
    /// Keeps to one piece of music at a time: "big" stops "Music", "promise" and "regular" before
    /// it starts. The piece asked for is not stopped, so asking for it again does not cut it off
    /// here.
    /// </summary>
    static void Play(AudioManager audio, string music)
    {
        foreach (var other in (string[])["Music", "promise", "regular", "big"])
            if (other != music)
                audio.StopCustomizedAudio(other);
        audio.CheckPlayLoopCustomizedAudio(music);
    }

    /// <summary>The reels are the same in all games; what pays only in a bonus shines there.</summary>
    static SuvalricGameController.SuvalricGameParameterSetting[] Looks(SlotParts parts)
    {
        var normal = parts.Machine.SlotModule_SlotMachineParameter;
        return
        [
            new(NG, normal),
            new(GD, normal),
            new(BB, Shining(static pays => pays.Big > 0)),
            new(RB, Shining(static pays => pays.Regular > 0)),
        ];

        SlotModule_SlotsMachineParameter Shining(Func<(int Normal, int Regular, int Big), bool> shines)
        {
            // A copy, because the normal games go on using the dictionary it is taken from;
            // writing there would make their symbols shine too.
            var looks = new Dictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity>(normal.SymbolIdentities);
            // Symbols and ranks are paired by position, so both must come in the order of the
            // sheet. Pays is read by the letter as it stands, while its lower case picks the
            // shining picture; a symbol that does not pay keeps its normal look.
            foreach (var (symbol, rank) in parts.Sheet.Symbols.Zip(RandEngineProxy.ServerSymbolRank(parts.Sheet)))
                if (shines(SuvalricSheet.Pays[symbol.Letter]) && char.ToLowerInvariant(symbol.Letter) is var letter)
                    looks[rank] = SlotModule_SymbolIdentity.Of(rank, parts.Theme.Symbol(letter), parts.Theme.Rolling(letter));
            // Only the looks are new; the reel infos and the win count setting are those of the
            // normal games.
            return new()
            {
                SymbolIdentities = looks,
                IsWinCountTrigger = normal.IsWinCountTrigger,
                SlotModule_MainGame_ReelRankInfos = normal.SlotModule_MainGame_ReelRankInfos,
                SlotModule_FreeGame_ReelRankInfos = normal.SlotModule_FreeGame_ReelRankInfos,
            };
        }
    }

    /// <summary>What a line says: in a bonus the same symbols have more to say.</summary>
    static SuvalricGameController.SuvalricWinSetting[] Sounds(SlotSounds sounds)
    {
        var (small, large) = (sounds.Win, sounds.LargeWin);
        WinPlayer.SortDescends Of(params SymbolRankAudioClipPair[] clips) => new() { _SymbolAudios = clips };
        // Ten rises from the small sound to the large one in a bonus. Ranks that are not listed,
        // such as King or Five, have no clip of their own here.
        var bonus = Of(
            new(SlotModule_SymbolRank.Ten, large),
            new(SlotModule_SymbolRank.Seven, small),
            new(SlotModule_SymbolRank.Eight, sounds.Own["coin"])
        );
        var normal = Of(
            new(SlotModule_SymbolRank.King, large),
            new(SlotModule_SymbolRank.Queen, large),
            new(SlotModule_SymbolRank.Jack, large),
            new(SlotModule_SymbolRank.Six, large),
            new(SlotModule_SymbolRank.Ten, small),
            new(SlotModule_SymbolRank.Seven, small),
            new(SlotModule_SymbolRank.Eight, sounds.Own["coin"]),
            new(SlotModule_SymbolRank.Five, sounds.Own["coin"]),
            new(SlotModule_SymbolRank.Nine, sounds.Own["order"])
        );
        return [new(NG, normal), new(GD, normal), new(BB, bonus), new(RB, bonus)];
    }
}
