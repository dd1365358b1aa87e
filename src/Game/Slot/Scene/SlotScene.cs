/*
 * Builds the scene of a slot title, be it the machine itself or its free games, and joins the
 * parts so that one raises events that the next answers. Build runs the order: Assemble makes the
 * parts, the title changes them, and the Join methods then read them. A spin passes through the
 * chain of Steps, is checked for more to come, and goes on through the End chain to SpinEnd. From
 * there Enter gives the button back, while PlayFreeGames asks its controller for the next game.
 * Parts that a title replaces must therefore be in place before the joins, which hang on the
 * objects that they find.
 */
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// Builds a title's scenes: everything that its machine and its free games have in common with those of all other titles.
/// </summary>
public static class SlotScene
{
    /// <summary>
    /// The title's Build has its turn between Assemble and the joins: Start, Celebrate, Finish and
    /// HasOwnLead are read once by the joins, and steps are joined as they then lie in the chain.
    /// What is set in BuildHud comes too late for JoinSpin, JoinBridge and JoinFeatures, but still
    /// in time for the sound, the last roll and Finish.
    /// </summary>
    public static void Build(SceneObject scene, SlotTitle title, SlotType type)
    {
        scene.Child("Backdrop").Fill().Draw(title.Theme.Backdrop(type == SlotType.FreeGame)).GoesOn = true;
        var parts = Assemble(scene, title, type);
        title.Build(parts);

        var (game, button, end) = (parts.Machine.Owner, parts.Button, parts.Ending);
        JoinSpin(parts, button, end);
        JoinBridge(parts);
        JoinFeatures(parts);
        title.BuildHud(parts);
        foreach (var wins in parts.Chain.All<ICountedStep>())
        {
            // The frame of this moment is handed over at once, since the event tells only of later
            // changes. Without this the step would count with no frame of the bar until the first
            // change.
            wins.chipPoolFrame = parts.Bridge.CurrentFrame;
            parts.Bridge._SetChipPoolFrame.To(frame => wins.chipPoolFrame = frame);
        }

        // Whoever hurries sees all kinds of scatters with the lines.
        foreach (var lines in parts.Chain.All<CountedLineStep>())
        foreach (var scatter in title.Sheet.Scatters)
            lines.ScatterSymbolRank |= RandEngineProxy.ServerSymbolRank(title.Sheet)[scatter - 1];
        // The sound is joined after the title has built its bar, so both the title's own steps and
        // its settings are there to be read.
        SlotAudio.Join(parts);
        // Entry is asked for through the starter's event, so the handlers that the following calls
        // join are in place before a reply can use them, provided the starter begins after Build
        // has returned.
        AskForLastRoll(parts);
        TellEndOfRecords(game.Get<GameProxyStorage>()!, end);
        if (parts.FreeGames is { } games)
            PlayFreeGames(parts, games, end);
        else
            Enter(parts, game, button, end);
    }

    /// <summary>Puts the machine up, with nothing joined yet.</summary>
    static SlotParts Assemble(SceneObject scene, SlotTitle title, SlotType type)
    {
        var (sheet, theme, isFree) = (title.Sheet, title.Theme, type == SlotType.FreeGame);
        // The scene does not open by itself. The curtain is opened by the handlers joined in
        // AskForLastRoll, Enter and PlayFreeGames, once it is known what the player is to see.
        var managers = Managers.Build(scene, opensAtStart: false);
        managers.ShortCuter.SetSpriteParameter(theme.LoadingPictures(sheet));
        HonorPictures.Build(scene, sheet, theme);
        var game = scene.Child("Game").Fill();
        game.Add(new GameStarter());
        var bridge = game.Add(new ZelkPlusModuleProxy { RpcRequester = managers.Requester, MarqueeRpcRequester = managers.Requester });
        var engine = game.Add(
            new RandEngineProxy
            {
                Sheet = sheet,
                GameSlotType = type,
                Engine = World.Current.Of<ResultSource>().EngineOf(sheet.GameId),
                // Free games win neither coins nor hearts, so none pass by. What a title has of its own does.
                IsUseReelExtra = !isFree || !sheet.SharesJackpots,
            }
        );
        game.Add(new GameProxy { GameId = sheet.GameId });
        // Calls nest from the inside out: the backend is made with the bar's requester and added
        // first, and the machine is then made around it.
        var machine = game.Add(title.MakeMachine(game.Add(title.MakeBackend(bridge.RpcRequester))));
        machine.FreeSpin = isFree;
        ResultSource.AddTo(machine);
        game.Add(new GameProxyStorage());
        game.Add(new PayTableProducer { SlotModule_FeatureGameSceneTable = ScenesOf(sheet.GameId) });
        var bets = game.Add(new BetLevelAPI());
        // The value is asked for at each call and not copied here, as the bets are filled in only
        // when the entry's reply has come.
        machine.MissingVip = () => bets.MissingVip;
        var window = SlotWindow.Build(scene, theme, machine, engine, title.Crown);
        var score = game.Add(title.MakeScore());
        // The score holds on while a large win is greeted. JoinSpin ends that wait, with
        // StopBigWinEffect when the player of the large win stops.
        score.WaitBigEffect = true;
        score.BigWinEffectGetDirectly = false; // not every cabinet shows the credit into which it pours
        var platform = game.Add(new ServerPlatformBackend { MarqueeRpcRequester = bridge.MarqueeRpcRequester });
        // Symbol numbers in the sheet count from 1 and the ranks from 0, hence the - 1. Place is
        // the position among the scatters, not the symbol's number, and serves later as the
        // ScatterID.
        var scatters = sheet
            .Scatters.Select(
                (number, place) => (Place: place, Rank: RandEngineProxy.ServerSymbolRank(sheet)[number - 1], sheet[number].Fewest)
            )
            .ToArray();
        var features = game.Add(title.MakeFeatures(window.Show.EffectRoot));
        features.HasChangeSceneEffect = true;
        // A win is counted before the features are played, so the scene is not left while the
        // score is still running. In free games one more step comes before the score, and
        // JoinBridge takes the bar's count from that step.
        var end = new SpinChain().Add(score).Add(features);
        if (isFree)
            end.Before<CommonScorePlayer>(game.Add(new FreeGameScorePlayer()));
        var chain = Steps(game, sheet, window, theme.Sounds, game.Add(title.MakeSpin()));
        // The step exists only where the sheet has attachments. JoinSpin looks for it in the chain
        // and joins the jackpots only when it finds it.
        if (sheet.Attachments.Length > 0)
            chain.Before<LinePayResultsPlayer>(
                game.Add(
                    new SlotModule_AttachPlayer
                    {
                        _ServerPlatformBackend = platform,
                        _EffectRoot = window.Show.EffectRoot,
                        // As long as the diamonds are seen.
                        _HeartTimeDuration = 1.5f,
                    }
                )
            );
        // Reels are listened to from one symbol short of the fewest that win: with Fewest = 3 the
        // wait begins at 2. A kind with Fewest of 1 or less is left out, as there is nothing to
        // wait for, though the hints still count it as at least 1. A kind whose reels lie apart
        // gets one entry for each run of neighbouring reels.
        return new SlotParts
        {
            Scene = scene,
            Managers = managers,
            Bridge = bridge,
            Theme = theme,
            Sheet = sheet,
            Machine = machine,
            Window = window,
            Chain = chain,
            End = end,
            Score = score,
            Features = features,
            Listen = game.Add(
                new ReelListenPlayer
                {
                    ListenSymbolRankList =
                    [
                        .. scatters
                            .Where(static kind => kind.Fewest > 1)
                            .SelectMany(kind =>
                                ReelsOf(sheet, sheet.Scatters[kind.Place], isFree)
                                    .Select(reels => new ListenSymbolRankStruct(kind.Rank, kind.Fewest - 1)
                                    {
                                        ScatterID = kind.Place,
                                        StartReelIndex = reels.First,
                                        EndReelIndex = reels.Last,
                                    })
                            ),
                    ],
                }
            ),
            Hints = game.Add(
                new ReelStopEventManager
                {
                    _scatterData =
                    [
                        .. scatters.Select(static kind => new ReelStopEventManager.ScatterData(kind.Rank, Math.Max(1, kind.Fewest))),
                    ],
                }
            ),
            Router = game.Add(new FeatureGameRouterPlayer()),
            HighScore = HighScoreEffect.Build(scene),
            Audio = SlotAudio.Build(scene, theme.Sounds, machine, isFree),
            FreeGames = isFree ? game.Add(title.MakeFreeGames()) : null,
            Button = game.Add(new SpinButton()),
            Ending = game.Add(new SpinEnd()),
            Platform = platform,
            Reconnect = game.Add(new ReconnectProxy { ServerPlatformBackend = platform }),
        };
    }

    /// <summary>On which reels one more such symbol may land, side by side. What lies on no strip is brought by the title's rules, anywhere.</summary>
    static IEnumerable<(int First, int Last)> ReelsOf(SlotSheet sheet, int symbol, bool isFree)
    {
        // Strips are compared by letter, so the symbol's number is turned into its letter first.
        var letter = sheet[symbol].Letter;
        // A reel shows the symbol if any of its strips has the letter. The modes run from 0 up to
        // and including Modes.Length, so a sheet with 2 modes has 3 strips looked at for each
        // reel.
        bool[] shows =
        [
            .. Enumerable
                .Range(0, sheet.Reels)
                .Select(reel =>
                    Enumerable.Range(0, sheet.Modes.Length + 1).Any(mode => sheet.StripOf(reel, isFree, mode).Contains(letter))
                ),
        ];
        // One distinct value means that either all reels show it or none does. Both give one range
        // without an end, the second because the title's rules may bring the symbol to any reel.
        if (shows.Distinct().Count() == 1)
            return [(0, int.MaxValue)];
        // A run begins where a reel shows the symbol and the one before does not. For no, yes,
        // yes, no, yes the runs are (1, 2) and (4, 4): from reel 1 two reels follow on, and 1 + 2
        // - 1 = 2. Reel 0 has none before it, and ElementAtOrDefault gives false for -1, so it can
        // begin a run too.
        return Enumerable
            .Range(0, shows.Length)
            .Where(reel => shows[reel] && !shows.ElementAtOrDefault(reel - 1))
            .Select(first => (first, first + shows.Skip(first).TakeWhile(static isShown => isShown).Count() - 1));
    }

    /// <summary>
    /// Lays out the spin's show in the order in which it is played. The result and its pay table
    /// come before the reels turn, changes of the window after them, and wins last. Titles and
    /// joins find their place by a step's type, so taking out PayTableProducer, ReSpinCheckPlayer
    /// or the spin breaks the Get calls that ask for them.
    /// </summary>
    static SpinChain Steps(SceneObject game, SlotSheet sheet, SlotWindow window, SlotSounds sounds, SpinPlayer spin)
    {
        var show = window.Show;
        // With a reel for each cell there are many more starts and stops in a spin, so both
        // durations are set to small fractions of a second.
        if (sheet.HasCellReels)
        {
            (spin._StartSpinDuration, spin._StopSpinDuration) = (0.02f, 0.08f);
            // The cells of a column turn through one strip, but not side by side.
            spin._OutReelStartSpin.To(spin, static (_, place) =>
            {
                // The machine is looked up when a reel starts, as it has not been handed to this
                // method. The first strip's length bounds the random place for any cell.
                var machine = SlotsMachine.Instance;
                machine.SlotModule_Reels[place].ReelStartPos = World.Current.Chance.Range(0, machine.Sheet.Strips[0].Length);
            });
        }

        return new SpinChain()
            .Add(game.Add(new WindowSymbolResult()))
            .Add(game.Get<PayTableProducer>()!)
            .Add(game.Add(new ReSpinCheckPlayer()))
            .Add(spin)
            .Add(game.Add(new WindowChangePlayer()))
            .Add(
                game.Add(
                    new KindOfKindPayResultPlayer
                    {
                        Show = show,
                        PlayWinEffect = true,
                        WaitWinEffect = true,
                        KindOfKindClip = sounds.LargeWin,
                    }
                )
            )
            .Add(game.Add(new KindOfKindEffectControl { _effectRoot = show.EffectRoot, Clip = sounds.LargeWin }))
            .Add(game.Add(new LinePayResultsPlayer { Show = show, Lines = window.Lines }))
            .Add(game.Add(new ScatterPayResultsPlayer { Show = show, _disregardRank = true }));
    }

    /// <summary>From the request to the payment.</summary>
    static void JoinSpin(SlotParts parts, SpinButton button, SpinEnd end)
    {
        var (machine, chain, spin, score) = (parts.Machine, parts.Chain, parts.Spin, parts.Score);
        var check = machine.Owner.Add(new CheckPrizeDataPlayer());
        machine._OnAsked.To(button, static b => b.State = SpinButton.Asked);
        // The button goes from Asked, while the request is out, to Stop, once the spin has come.
        // It gets back to Spin or AutoSpin only through the score's events joined in Enter.
        machine.SlotModuleOnSpin.To(button, static (b, _) => b.State = SpinButton.Stop);
        machine.SlotModuleOnSpin.To(parts.Window.Show, static (show, _) => show.ClearPrizes());
        machine.SlotModuleOnSpin.To(chain.Play);
        var pays = chain.Get<PayTableProducer>();
        // The producer can hand a response on through either of two events. Both get the same
        // handler, so the jackpot is reported whichever way the step ends.
        foreach (var laidOut in (SlotModule_SlotsResponseEvent[])[pays.SlotModuleOnResponse, pays._SlotModule_OnPass])
            laidOut.To(parts.Platform, static (platform, response) =>
            {
                // It is paid with what the reels have stopped on. When more falls, it is in the total already.
                if (response.DllIndex == 0)
                    platform.GetJackpotWinScore(response);
            });
        // Reels may turn again within a spin; what was paid before lies there no longer.
        spin._OnStart.To(parts.Window.Show, static (show, _) => show.ClearPrizes());
        // The next step may let the reels turn again, and they are to be heard then.
        spin._OnStop.To(parts.Audio, static (a, _) => a.Stop(GameAudioList.SpinReel));
        // The end of the chain does not yet end the spin. The check either plays the chain again,
        // for a response that has more to show, or lets the End chain begin. The bar hears of the
        // score's start on that second way alone, so it is not told once for each fall.
        chain.Join(check.Check);
        check._PayTableProducer.To(chain.Play);
        check._OnResponse.To(parts.Bridge.OnScorePlayerStart.Raise);
        check._OnResponse.To(parts.End.Play);
        score.OnStop.To(parts.Bridge.OnScorePlayerStop.Raise);
        // SpinEnd raises _ReadyNext, the one event on which both the button's return and the next
        // free game depend.
        parts.End.Join(end.End);

        // Lights are put out when a spin is asked for and again when a line step starts, because
        // that step may be played more than once within a spin.
        machine._OnAsked.To(parts.Window.LineLights, static lights => lights.CloseAllLineLight());
        foreach (var lines in chain.All<LineStep>())
        {
            lines._OnStart.To(parts.Window.LineLights, static lights => lights.CloseAllLineLight());
            lines._OnPayLineIndex.To(parts.Window.LineLights, static (lights, place) => lights.PlayWinLineFlashAnimationAlone(place));
        }

        foreach (var whole in chain.All<WholeWindowPlayer>())
        foreach (var banner in chain.All<KindOfKindEffectControl>())
        {
            // Kinds without words of their own share these.
            whole._OnStart.To(banner, static (b, _) => b.KeyString = "slot.wholeWindow");
            // A key from the step itself replaces the shared one set at the start. This holds only
            // as long as the step raises its key after its start.
            whole._KindStringEvent.To(banner, static (b, key) => b.KeyString = key);
            whole._DurationEvent.To(banner, static (b, seconds) => b.TimeDuration = seconds);
            whole._AudioEvent.To(banner, static (b, clip) => b.Clip = clip);
        }

        var large = machine.Owner.Add(new HighScoreEffectPlayer { _HighScoreEffect = parts.HighScore });
        // The state is read when the score starts and not now, since it can differ from spin to
        // spin.
        score.Start.To(parts.HighScore, (h, _) => h.IsAddControlChip = !score.WaitGambleOrGetScoreState);
        // Celebrate is read once. A title that sets it takes the place of the usual player here,
        // and then large.Play is not called from these events.
        var celebrate = parts.Celebrate ?? large.Play;
        foreach (var level in score._BigWinEvent)
        {
            // Each pass of the loop has a level of its own, so the handler keeps the level for
            // which it was joined. The bar is told separately below, also where the title
            // celebrates by itself.
            level.Event.To(win => celebrate(win, level));
            level.Event.To(parts.Bridge, (b, win) =>
            {
                b.OnScorePlayerHighScoreEvent.Raise();
                b.OnHighScoreEffectName.Raise(level.Name);
                b.OnHighScorePlay.Raise(win, AutoSpiner.Instance.isInAutoSpinState);
            });
        }

        large._Stop.To(score, static s => s.StopBigWinEffect());
        parts.HighScore._PlayEffect.To(parts.Window.LineLights, static lights => lights.PlayWinLineFlashAnimtion());
        parts.HighScore.OnEnd.To(parts.Window.LineLights, static lights => lights.CloseAllLineLight());
        if (chain.All<SlotModule_AttachPlayer>().FirstOrDefault() is { } coins)
            JoinJackpots(parts, coins);
        // Where each cell turns by itself, a column still brings no more than one thing that is waited for.
        spin.ListenReelStopCount = Math.Max(spin.ListenReelStopCount, parts.Listen.StopReelOnes);
        spin.OnStart.To(parts.Hints, static (h, response) => h.Init(response));
        // The join hangs on the player that is in Listen now. ListenBy must have been called
        // before, or the spin would go on telling the player that was removed.
        spin._OnListen.To(parts.Listen, static (l, response) => l.Play(response));
        chain.Get<ReSpinCheckPlayer>()._OnPlay.To(parts.Window, static (w, response) => w.Await(response));
        // The window waits for the rest of the group that stops together. With 3 to a stop, place
        // 3 gives 3 cells, place 4 gives 2 and place 5 gives 1; with 1 to a stop it is always 1.
        parts.Listen._ReelListenPlay.To(parts.Window, (w, place) =>
            w.Await(place, parts.Listen.StopReelOnes - place % parts.Listen.StopReelOnes)
        );
        // A reel that has come to rest is counted by the hints, and the window stops waiting at
        // its place.
        foreach (var reel in machine.SlotModule_Reels)
        {
            reel._OnFeatureEvent.To(parts.Hints, static (h, place) => h.ReelStop(place));
            reel._OnFeatureEvent.To(parts.Window, static (w, place) => w.Await(place, false));
        }
    }

    static void JoinJackpots(SlotParts parts, SlotModule_AttachPlayer coins)
    {
        // The large effect is shared by jackpots, large wins and the lead to features. Its end is
        // therefore told to the coins whichever of them was played.
        parts.HighScore.OnEnd.To(coins, static c => c.Stop());
        coins._OnStart.To(parts.Bridge, static (b, _) => b.OnAttachPlayer.Raise());
        // The greater the jackpot, the greater its greeting.
        coins._gettingJackpot3.To(parts.Audio, static a => a.Play(GameAudioList.Jackpot3));
        coins._gettingJackpot4.To(parts.Audio, static a => a.Play(GameAudioList.Jackpot4));
        coins._gettingJackpot5.To(parts.Audio, static a => a.Play(GameAudioList.Jackpot5));
        // The list runs from the greatest down, so place 0 is the fifth jackpot. It gives
        // "jackpot.1" with 9 and rank 4, the fourth gives "jackpot.2" with 7 and rank 3, and the
        // third gives "jackpot.3" with 5 and rank 2. Changing the order of the list changes titles
        // and ranks with it.
        foreach (var (place, award) in ((HighScoreAutoEvent[])[coins._OnJackpot5, coins._OnJackpot4, coins._OnJackpot3]).Index())
            award.To(parts.HighScore, (effect, prize, _) =>
                effect.Play(prize, new BigWinEvent($"jackpot.{place + 1}", 1, 9 - 2 * place, Rank: 4 - place))
            );
    }

    /// <summary>Announces the games that were won, and opens their scene.</summary>
    static void JoinFeatures(SlotParts parts)
    {
        var (features, router, shortCuter) = (parts.Features, parts.Router, parts.Managers.ShortCuter);
        // The producer stands before the spin in the chain, so a scene can be prepared while the
        // reels still turn.
        parts.Chain.Get<PayTableProducer>().PreloadingFeatureGame.To(static name => World.Current.Scenes.Prepare(name));
        var transition = parts.Scene.Child("Transition").Add(new PlayEffectObject());
        // Whether there is an effect is asked anew each time, because the handler on
        // _OnStartResponse below may change it for each response.
        features._OnFeatureGameEffect.To(transition, (t, response) =>
        {
            if (features.HasChangeSceneEffect)
                t.Play(response);
        });
        foreach (
            var (won, title) in (ReadOnlySpan<(SceneEvent, string)>)
                [
                    (transition.OnPlayFreeGameTrans, "free.won"),
                    (transition.OnPlayBonusGameTrans, "bonus.won"),
                    (transition._OnPass, "bonus.won"),
                ]
        )
            won.To(parts.HighScore, effect => effect.Play(transition.PlayTimes, new BigWinEvent(title, 0, 0.8f, Rank: 0)));
        // The end of the large effect lets the features go on to their scene. With a lead of its
        // own, the title has to call StopTheFeatureGameEffect itself, as nothing else here does.
        if (!parts.HasOwnLead)
            parts.HighScore.OnEnd.To(features, static f => f.StopTheFeatureGameEffect());
        features._OnFeatureEffect.To(parts.Window.Show, static (show, _) => show.KeepPrizesInFront());
        // How many games there are is not known before the choice, and that scene speaks for itself. What free games add asks for none.
        if (parts.Sheet is { HasFreeGameChoice: true } or { HasBonusChoice: true })
            features._OnStartResponse.To(response =>
                features.HasChangeSceneEffect =
                    !parts.Sheet.HasChoice(response.FeatureKind)
                    || (parts.IsFreeGame && response.FeatureKind == SlotModule_FeatureGameResult.FreeGame)
            );
        // Any kind other than the free games leads to a bonus scene, so the further bonus kinds,
        // counted on from the first, need no entry of their own here.
        router.featureRouters =
        [
            .. ScenesOf(parts.Sheet.Id)
                .Select(static row => new FeatureGameRouterPlayer.FeatureRouter(
                    row.KindID,
                    row.KindID == SlotModule_FeatureGameResult.FreeGame ? SlotType.FreeGame : SlotType.BonusGame
                )),
        ];
        // The kind is noted when the features start, because the later call to Play brings only
        // the scene's name.
        features._OnStartResponse.To(router, static (r, response) => r.ResultID = response.FeatureKind);
        features._GoToFeatureScene.To(router, static (r, name) => r.Play(name));
        features._OnLeft.To(static _ => GameProxy.Instance.SpinEnded());
        var bridge = parts.Bridge;
        router[SlotType.FreeGame].To(bridge, static (b, _) => b.ChangeFreeGameSceneType.Raise());
        router[SlotType.BonusGame].To(bridge, static (b, _) => b.ChangeBonusGameSceneType.Raise());
        // What is kept of the machine is on the disk before its games begin.
        router[SlotType.FreeGame].To(bridge, static (b, _) => b.SaveFreeOrBonusGame.Raise(nameof(SlotType.FreeGame)));
        router[SlotType.BonusGame].To(bridge, static (b, _) => b.SaveFreeOrBonusGame.Raise(nameof(SlotType.BonusGame)));
        // The game's state is taken down first and the storage is saved after it, so that the save
        // holds the state of this spin.
        bridge.SaveFreeOrBonusGame.To(static _ =>
        {
            GameProxy.Instance.SaveData();
            GameProxyStorage.Instance.Save();
        });
        bridge.ChangeFreeGameSceneType.To(shortCuter, static s => s.SetLoadingType(LoadingData.FreeGame));
        bridge.ChangeBonusGameSceneType.To(shortCuter, static s => s.SetLoadingType(LoadingData.BonusGame));
        // The scene changes only when the router has stopped. By then its events have set the
        // loading type and saved the game.
        router._OnStop.To(parts.Bridge.GoToLoadingScene.Raise);
        parts.Bridge.GoToLoadingScene.To(SceneLoaderProxy.Build(parts.Machine.Owner, parts.Managers));
        parts.Bridge.GoToLoadingScene.To(bridge, static (b, _) => b.OnFeatureGameLoading.Raise());
    }

    /// <summary>A spin leads to the first scene of its kind: that of the choice, where there is one.</summary>
    public static FeatureGameSceneTable[] ScenesOf(string gameId)
    {
        var game = GameTables.Games.Find(gameId)!;
        const int free = SlotModule_FeatureGameResult.FreeGame,
            bonus = SlotModule_FeatureGameResult.BonusGame;
        // The choice stands before the game it leads to, so whoever takes the first row of a kind
        // gets the choice. The first bonus shares its kind with the bonus choice, and the next
        // ones count on from there.
        FeatureGameSceneTable[] scenes =
        [
            new(free, game.SelectFreeGameBundleName),
            new(free, game.FreeGameBundleName),
            new(bonus, game.SelectBonusGameBundleName),
            .. game.BonusGameBundleInfo.Select(static (info, place) => new FeatureGameSceneTable(bonus + place, info.GameBundleName)),
        ];
        // A scene that the game does not have has an empty name and is dropped. This comes after
        // the counting, so with an empty second bonus the third still has the kind bonus + 2.
        return Array.FindAll(scenes, static row => row.FeatureGameScene.Length > 0);
    }

    /// <summary>What the machine hears from the bar, and what it tells.</summary>
    static void JoinBridge(SlotParts parts)
    {
        // No hand is quicker.
        const double glance = 0.3;
        var (bridge, machine) = (parts.Bridge, parts.Machine);
        // A title's own Start is taken here once, so it must be set in the title's Build.
        // Otherwise the bar starts the machine directly.
        bridge.OnSlotsMachineSpin.To(parts.Start ?? machine.SlotModule_Spin);
        bridge.OnSlotsMachineSkip.To(machine, static (m, skip) => m.Skip = skip);
        bridge.OnSpinPlayerSkip.To(parts.Spin, static (s, skip) => s.Skip = skip);
        bridge.OnSkipAnimation.To(parts.HighScore, static h => h.Skip());
        machine.Backend._APIResultBackend.To(bridge.ServerSlotBackendAPIResult);
        // Free games leave the stored series alone; it is taken from replies at the machine
        // itself.
        if (!parts.IsFreeGame)
            machine.Backend._APIResultBackend.To(machine.Owner.Get<GameProxyStorage>()!, static (s, reply) => s.TakeSeries(reply));
        machine.OnOutOfCoins.To(bridge, static b => b.OnOutOfCoins.Raise());
        parts.Score.OnScoreTimes.To(bridge.OnScorePlayerOnScoreTimes.Raise);
        foreach (var step in parts.Chain.All<WinStep>())
            bridge.OnPayResultSpeed.To(step, static (s, speed) => s.Speed = speed);
        foreach (var step in parts.Chain.All<LinePayResultsAndWinPlayer>())
            bridge.OnPayResultSpeed.To(step, static (s, speed) => s._Speed = speed);
        // A counted step tells its prize through one event when it is played out and through
        // another when it is skipped. Both are joined, so the bar's sum is right either way; other
        // steps have a single event.
        foreach (var step in parts.Chain.All<PrizeStep>())
        foreach (var counted in step is ICountedStep wins ? (DoubleEvent[])[wins._OnLineWinPrize, wins._OnSkip] : [step._OnPlayerPrize])
        {
            counted.To(bridge, static (b, won) =>
            {
                // No coin flies for a window that pays nothing by itself.
                if (won <= 0)
                    return;
                b.DynamicEffectPlayerPlay(won);
                b.DoubleCounterPlayAdd(won);
            });
        }

        // A title may have no scatter step, and then the lines are given null.
        foreach (var lines in parts.Chain.All<LineStep>())
            lines.Scatters = parts.Chain.All<ScatterPayResultsPlayer>().FirstOrDefault();
        foreach (var lines in parts.Chain.All<CountedLineStep>())
            bridge.OnSkipAnimation.To(lines, static l => l.StopAllEffect());

        // In free games the bar counts up to the sum won in the whole feature, not to the win of
        // the one game.
        if (parts.IsFreeGame)
            parts.End.Get<FreeGameScorePlayer>()._OnGetScore.To(bridge, static b => b.DoubleCounterPlay(GameProxy.Instance.FeatureGameWin));
        else
            parts.Score._OnGetScore.To(won =>
            {
                // The count must be started before its time is read: Left then tells how long this
                // very count still runs. With 2 seconds left the score's end is put off by 1.7, so
                // the player can spin on just before the count is done.
                bridge.DoubleCounterPlay(won);
                // What was won last is counted last. Who plays in peace has read it when he can spin on.
                if (!machine.Skip && !AutoSpiner.Instance.isInAutoSpinState)
                    parts.Score.DelayEndTime = (float)(bridge.CurrentFrame.Get<DoubleCounter>()!.Left - glance);
            });
    }

    /// <summary>Announces the player, and picks up what was left of the last time.</summary>
    static void AskForLastRoll(SlotParts parts)
    {
        var (managers, reconnect, game) = (parts.Managers, parts.Reconnect, parts.Machine.Owner);
        var entry = game.Add(new GameEntryProxy { RpcRequester = managers.Requester });
        // Nothing is asked for until the starter says so. The reply then goes to the engine and
        // the pay table, and the last roll goes to the reconnect, which decides how the scene
        // opens.
        managers.Starter.OnStart.To(entry, static e => e.GameEntry());
        entry.OnRefused.To(managers.Caller, static c => c.OnOpenLobby());
        var engine = game.Get<RandEngineProxy>()!;
        entry.OnReply.To(engine, static (e, reply) => e.TakeEntry(reply));
        (parts.IsFreeGame ? engine.OnFreeGameWindows : engine.OnMainGameWindows).To(parts.Machine, static (m, idle) => m.Idle = idle);
        entry.OnPayTable.To(game.Get<PayTable>()!, static (table, bets) => table.SetData(bets));
        entry.OnGameEntry.To(RandEngineProxy.TakeLastRoll);
        if (parts.IsFreeGame)
        {
            // Free games go on with the bet with which they were won, so the levels are not set up
            // afresh from the rules as they are at the machine.
            entry.SetGameEntryPayTableEvent.To(game.Get<BetLevelAPI>()!, static (bets, _) => bets.GoOnWithFreeGames());
            entry.OnGameEntry.To(reconnect, static (r, lastRoll) => r.GoOnWithFreeGames(lastRoll));
        }
        else
        {
            entry.SetGameEntryPayTableEvent.To(game.Get<BetLevelAPI>()!, static (api, rules) => api.Initialize(rules));
            entry.OnGameEntry.To(reconnect, static (r, lastRoll) => r.GoToReconnectScene(lastRoll));
            // The window of the double game may be hidden at this time, so hidden objects are
            // searched too. Titles without one skip its history.
            if (parts.Scene.Find<DoubleGame>(hiddenToo: true) is { } doubles)
                entry.OnDoubleGameInfo.To(doubles, static (d, past) => d.SetServerHistoryInformation(past));
        }

        reconnect.WindowSymbolInitial.To(parts.Bridge.WindowSymbolInitial.Raise);
        parts.Bridge.WindowSymbolInitial.To(parts.Machine, static (m, window) => m.ShowLast(window));
        // The backend rebuilds its response from the last roll, so a spin that was broken off can
        // be shown without being asked for again.
        reconnect.ReBuildResponseEvent.To(parts.Machine.Backend, static (b, lastRoll) => b.ReBuildResponse(lastRoll));
        reconnect.OnReady.To(managers.Curtain, static c => c.Open());
    }

    /// <summary>
    /// Finishes the machine's own scene. The player arrives in one of three ways: with nothing
    /// open, where the button becomes ready; back from a game with more features to come, where the
    /// button stays at Stop; or back with a finished spin, which is shown again.
    /// </summary>
    static void Enter(SlotParts parts, SceneObject game, SpinButton button, SpinEnd end)
    {
        var (managers, reconnect) = (parts.Managers, parts.Reconnect);
        reconnect.OnReady.To(button, static b => b.Ready());
        reconnect.GoToScene.To(parts.Router, static (r, name) => r.Enter(name));
        var state = game.Get<GameProxy>()!;
        state.MainGameCheckOtherFeatureGame.To(managers.Curtain, static c => c.Open());
        // The spin is not over yet: nobody plays another, or chooses its bet, before the next of its games.
        state.MainGameCheckOtherFeatureGame.To(button, static (b, _) => b.State = SpinButton.Stop);
        state.MainGameCheckOtherFeatureGame.To(reconnect, static (r, spin) => r.ComeBackToSelectScene(spin));
        reconnect.OnFeatureGamePlay.To(parts.Features.Play);
        reconnect.GameEntryEvent.To(game.Get<GameEntryProxy>()!, static e => e.GameEntry());
        state.OnMainGameResponse.To(managers.Curtain, static c => c.Open());
        state.OnMainGameResponse.To(parts.Bridge.ResponseInitial.Raise);
        parts.Bridge.ResponseInitial.To(parts.Machine, static (m, spin) => m.ShowAgain(spin));
        // At the machine an error ends the spin where it is. A lost spin goes further: it is given
        // up first, and then the scene is entered again.
        parts.Machine.Backend.ApiError.To(end, static e => e.Fail());
        parts.Machine.Backend._OnLost.To(static () => GameProxy.Instance.SpinLost());
        parts.Machine.Backend._OnLost.To(managers.ShortCuter, EnterAgain);
        // The score, not the end of the spin, decides what the button becomes: Spin for a single
        // spin, or AutoSpin during a run.
        end._ReadyNext.To(parts.Score, static s => s.TellNext());
        parts.Score.ReadyNext.To(button, static b => b.State = SpinButton.Spin);
        parts.Score.AutoNext.To(button, static b => b.State = SpinButton.AutoSpin);
    }

    /// <summary>A developer who has recorded spins shown hears when he has seen the last one, also where that is a free game.</summary>
    static void TellEndOfRecords(GameProxyStorage storage, SpinEnd end)
    {
        // The mode is looked up at the end of each spin, so the handler can stay joined when no
        // records are shown.
        end._ReadyNext.To(storage, static s =>
        {
            if (GameProxyStorage.isReproduceMode)
                s.CheckIsFinishSpin();
        });
        storage._OnAllSpinEndEvent.To(static () => Refusals.Prompt("tools.replayed"));
    }

    public static void EnterAgain(ShortCuter shortCuter) => shortCuter.EnterAgain(SlotsMachine.Instance.GameId);

    /// <summary>
    /// Runs the free games as a loop: the controller asks for a spin, the machine plays it through
    /// both chains, and the spin's end calls Next. That leads to another spin or to the finish,
    /// which goes back to the machine's scene.
    /// </summary>
    static void PlayFreeGames(SlotParts parts, FreeGameController controller, SpinEnd end)
    {
        var managers = parts.Managers;
        (controller.AddTimesDuration, controller.PauseTime) = (1.2f, 0.5f);
        var finish = parts.Finish ?? controller.Owner.Add(new FeatureGameFinish { HighScoreEffect = parts.HighScore });
        var mainScene = GameTables.Games.Find(parts.Sheet.GameId)!.BundleName;
        // Whoever comes back into a game may ask for the next one before the scene is ready.
        parts.Machine.Backend.InFreeGameCallAPI = true;
        // Once the scene is ready, the flag stays set only if the storage has no free game of its
        // own to play from.
        parts.Reconnect.OnReady.To(parts.Machine.Backend, static b => b.InFreeGameCallAPI = !GameProxyStorage.Instance.HasFreeGame);
        parts.Reconnect.OnReady.To(controller, static c =>
        {
            if (GameProxy.Instance.FreeGameTotalCount > 0)
                c.InitializeNull();
            else
                c.Initialize();
        });
        var state = controller.Owner.Get<GameProxy>()!;
        state._FreeGameCheckOtherFeatureGame.To(managers.Curtain, static c => c.Open());
        state._FreeGameCheckOtherFeatureGame.To(parts.Features.Play);
        state.SlotModule_OnFreeGameResponse.To(managers.Curtain, static c => c.Open());
        state.SlotModule_OnFreeGameResponse.To(controller, static c => c._OnInit.Raise(new()));
        state.SlotModule_OnFreeGameResponse.To(parts.Machine, static (m, game) => m.ShowAgain(game));
        controller._OnSpin.To(parts.Machine, static m => m.SlotModule_Spin());
        end._ReadyNext.To(controller, static c => c.Next());
        controller._OnFinish.To(finish, static f => f.Play());
        // The loading type was set on the way into the free games. It is reset before the way back
        // begins, or the machine's scene would load under the type of the free games.
        finish._OnFinish.To(managers.ShortCuter, static s => s.ResetSetLoadingType());
        finish._OnFinish.To(() => managers.ShortCuter.GoTo(mainScene));
        // An error in a free game does not just end the spin as at the machine: the game is
        // entered again, and the last roll leads back to where it was.
        parts.Machine.Backend.ApiError.To(managers.ShortCuter, EnterAgain);
    }
}
