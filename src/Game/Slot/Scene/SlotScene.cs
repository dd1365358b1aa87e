using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// Builds a title's scenes: everything that its machine and its free games have in common with those of all other titles.
/// </summary>
public static class SlotScene
{
    /// <param name="own">Adds what only this title has, and puts its steps between the others.</param>
    public static void Build(SceneObject scene, string gameId, SlotTheme theme, SlotType type, Action<SlotParts>? own = null)
    {
        var sheet = SlotSheets.Find(gameId)!;
        var isFree = type == SlotType.FreeGame;
        scene.Child("Backdrop").Fill().Draw(theme.Backdrop(isFree));
        var managers = Managers.Build(scene, opensAtStart: isFree);
        managers.ShortCuter.SetSpriteParameter(theme.LoadingPictures(sheet));
        var game = scene.Child("Game").Fill();
        var bridge = game.Add(new ZelkPlusModuleProxy { RpcRequester = managers.Requester, MarqueeRpcRequester = managers.Requester });
        var engine = game.Add(new RandEngineProxy { Sheet = sheet, GameSlotType = type });
        game.Add(new GameProxy { GameId = sheet.GameId });
        var machine = game.Add(new SlotsMachine { Sheet = sheet, FreeSpin = isFree, Backend = game.Add(new ServerSlotsMachineBackend { RpcRequester = bridge.RpcRequester }) });
        game.Add(new GameProxyStorage());
        game.Add(new PayTable());
        game.Add(new BetLevelAPI());
        var window = SlotWindow.Build(scene, theme, machine, engine);
        var (listen, highScore) = (game.Add(new ReelListenPlayer()), HighScoreEffect.Build(scene));
        var chain = Steps(game, window, theme.Sounds, highScore);
        if (sheet.HasCellReels && chain.Get<SpinPlayer>() is var spin) (spin._StartSpinDuration, spin._StopSpinDuration) = (0.02f, 0.08f);
        var parts = new SlotParts
        {
            Scene = scene, Managers = managers, Bridge = bridge, Theme = theme, Sheet = sheet, Machine = machine, Window = window, Chain = chain,
            Listen = listen, Hints = game.Add(new ReelStopEventManager()),
            HighScore = highScore, Score = game.Add(new ScorePlayer { HighScoreEffect = highScore }), Audio = SlotAudio.Build(scene, theme.Sounds, isFree),
            FreeGames = isFree ? game.Add(new FreeGameController()) : null,
        };
        own?.Invoke(parts);

        var button = game.Add(new SpinButton());
        var end = game.Add(new SpinEnd());
        var platform = game.Add(new ServerPlatformBackend { MarqueeRpcRequester = bridge.MarqueeRpcRequester });
        JoinSpin(parts, button, end);
        JoinBridge(parts, end);
        SlotHud.Build(parts, button, end, platform);
        SlotAudio.Join(parts);
        if (parts.FreeGames is { } games) PlayFreeGames(parts, games, end);
        else Enter(parts, game, platform, button, end);
    }

    static SpinChain Steps(SceneObject game, SlotWindow window, SlotSounds sounds, HighScoreEffect highScore)
    {
        var show = window.Show;
        return new SpinChain()
            .Add(game.Add(new WindowSymbolResult()))
            .Add(game.Add(new PayTableProducer()))
            .Add(game.Add(new ReSpinCheckPlayer()))
            .Add(game.Add(new SpinPlayer()))
            .Add(game.Add(new WindowChangePlayer()))
            .Add(game.Add(new KindOfKindPayResultPlayer { Show = show }))
            .Add(game.Add(new KindOfKindEffectControl { _effectRoot = show.EffectRoot, Clip = sounds.LargeWin }))
            .Add(game.Add(new LinePayResultsPlayer { Show = show, Lines = window.Lines }))
            .Add(game.Add(new ScatterPayResultsPlayer { Show = show }))
            .Add(game.Add(new FeatureGamePlayer { Show = show, HighScoreEffect = highScore }));
    }

    /// <summary>From the request to the payment.</summary>
    static void JoinSpin(SlotParts parts, SpinButton button, SpinEnd end)
    {
        var (machine, chain, score) = (parts.Machine, parts.Chain, parts.Score);
        var check = machine.Owner.Add(new CheckPrizeDataPlayer());
        machine._OnAsked.To(button, static b => b.State = SpinButton.Asked);
        machine._SlotModule_OnSpin.To(static response => GameProxy.Instance.ShownResponse = response);
        machine._SlotModule_OnSpin.To(button, static (b, _) => b.State = SpinButton.Stop);
        machine._SlotModule_OnSpin.To(chain.Play);
        chain.Join(check.Check);
        check._PayTableProducer.To(chain.Play);
        check._OnResponse.To(parts.Bridge.OnScorePlayerStart.Raise);
        check._OnResponse.To(score.Play);
        score._OnStop.To(end.End);
        score._OnPass.To(end.End);

        var spin = chain.Get<SpinPlayer>();
        machine._OnAsked.To(parts.Window.LineLights, static lights => lights.CloseAllLineLight());
        parts.HighScore.OnPlay.To(parts.Window.LineLights, static lights => lights.PlayWinLineFlashAnimtion());
        spin._OnStart.To(parts.Hints, static (h, response) => h.Init(response));
        spin._OnListen.To(parts.Listen, static (l, response) => l.Play(response));
        chain.Get<ReSpinCheckPlayer>()._OnPlay.To(parts.Window, static (w, response) => w.Await(response));
        parts.Listen._ReelListenPlay.To(parts.Window, static (w, place) => w.Await(place, true));
        foreach (var reel in machine.SlotModule_Reels)
        {
            reel._OnFeatureEvent.To(parts.Hints, static (h, place) => h.ReelStop(place));
            reel._OnFeatureEvent.To(parts.Window, static (w, place) => w.Await(place, false));
        }
    }

    /// <summary>What the machine hears from the bar, and what it tells.</summary>
    static void JoinBridge(SlotParts parts, SpinEnd end)
    {
        var (bridge, machine) = (parts.Bridge, parts.Machine);
        bridge.OnSlotsMachineSpin.To(machine, static m => m.SlotModule_Spin());
        bridge.OnSlotsMachineSkip.To(machine, static (m, skip) => m.Skip = skip);
        bridge.OnSpinPlayerSkip.To(parts.Chain.Get<SpinPlayer>(), static (s, skip) => s.Skip = skip);
        bridge.OnSkipAnimation.To(parts.HighScore, static h => h.Skip());
        machine.Backend._APIResultBackend.To(bridge.OnServerSlotBackendAPIResult.Raise);
        machine._OnOutOfCoins.To(bridge, static b => b.OnOutOfCoins.Raise());
        parts.Score._OnScoreTimes.To(bridge.OnScorePlayerOnScoreTimes.Raise);
        end._OnEnd.To(bridge, static b => b.OnScorePlayerStop.Raise(GameProxy.Instance.ShownResponse!.TotalScore));
        foreach (var step in parts.Chain.All<WinStep>())
        {
            bridge.OnPayResultSpeed.To(step, static (s, speed) => s.Speed = speed);
            step._OnPlayerPrize.To(bridge.DynamicEffectPlayerPlay);
            if (!parts.IsFreeGame) step._OnPlayerPrize.To(bridge.DoubleCounterPlayAdd);
        }

        if (parts.IsFreeGame) parts.Score._OnGetScore.To(bridge, static (b, score) => b.DoubleCounterPlay(GameProxy.Instance.FreeGameWin + score));
        else parts.Score._OnGetScore.To(bridge.DoubleCounterPlay);
    }

    /// <summary>Announces the player at the machine, and picks up what was left of the last time.</summary>
    static void Enter(SlotParts parts, SceneObject game, ServerPlatformBackend platform, SpinButton button, SpinEnd end)
    {
        var managers = parts.Managers;
        var entry = game.Add(new GameEntryProxy { RpcRequester = managers.Requester });
        var reconnect = game.Add(new ReconnectProxy { ServerPlatformBackend = platform });
        managers.Starter.OnStart.To(entry, static e => e.GameEntry());
        entry.OnPayTable.To(game.Get<PayTable>()!, static (table, bets) => table.SetData(bets));
        entry.SetGameEntryPayTableEvent.To(game.Get<BetLevelAPI>()!, static (api, rules) => api.Initialize(rules));
        entry.OnGameEntry.To(reconnect, static (r, lastRoll) => r.GameLastSpin(lastRoll));
        entry.OnRefused.To(managers.Caller, static c => c.OnOpenLobby());
        reconnect.OnReady.To(managers.Curtain, static c => c.Open());
        reconnect.OnReady.To(button, static b => b.Ready());
        var scenes = GameTables.Games.Find(parts.Sheet.GameId)!;
        parts.Chain.Get<FeatureGamePlayer>()._OnFeatureID.To(_ => World.Current.Scenes.Prepare(scenes.FreeGameBundleName));
        foreach (var toFreeGames in (SceneEvent[])[reconnect.GoToFreeGames, end._GoToFreeGames]) toFreeGames.To(() => GoTo(scenes.FreeGameBundleName, LoadingData.FreeGame));
        foreach (var toBonusGame in (SceneEvent[])[reconnect.GoToBonusGame, end._GoToBonusGame]) toBonusGame.To(() => GoTo(scenes.BonusGameBundleInfo[0].GameBundleName, LoadingData.BonusGame));
        parts.Machine.Backend._APIError.To(end, static e => e.Fail());
        end._ReadyNext.To(button, static b => b.Ready());

        void GoTo(string scene, int games)
        {
            managers.ShortCuter.SetLoadingType(games);
            managers.ShortCuter.GoTo(scene);
        }
    }

    static void PlayFreeGames(SlotParts parts, FreeGameController controller, SpinEnd end)
    {
        var managers = parts.Managers;
        var finish = controller.Owner.Add(new FeatureGameFinish { HighScoreEffect = parts.HighScore });
        var mainScene = GameTables.Games.Find(parts.Sheet.GameId)!.BundleName;
        managers.Starter.OnStart.To(parts.Machine, static m => m.SlotModule_Initialize([]));
        managers.Starter.OnStart.To(controller, static c => c.Initialize());
        controller._OnSpin.To(parts.Machine, static m => m.SlotModule_Spin());
        end._ReadyNext.To(controller, static c => c.Next());
        controller._OnFinish.To(finish, static f => f.Play());
        finish._OnFinish.To(managers.ShortCuter, static s => s.ResetSetLoadingType());
        finish._OnFinish.To(() => managers.ShortCuter.GoTo(mainScene));
        // What is still owed, the machine hears when it is entered again.
        parts.Machine.Backend._APIError.To(() => managers.ShortCuter.GoTo(mainScene));
    }
}
