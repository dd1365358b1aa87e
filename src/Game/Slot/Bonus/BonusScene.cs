using Zelk.Sheets;

namespace SlotModule;

/// <summary>Builds the scene of a bonus game that is not played on the machine.</summary>
public static class BonusScene
{
    /// <param name="own">Builds what is seen, and joins it to the rounds.</param>
    /// <param name="makeMachine">Makes the small machine that stands here, if one does.</param>
    public static void Build(
        SceneObject scene,
        SlotSheet sheet,
        SlotTheme theme,
        Action<BonusParts> own,
        Func<RpcRequester, ServerSlotsMachineBackend>? makeBackend = null,
        Func<ServerSlotsMachineBackend, SlotsMachine?>? makeMachine = null
    )
    {
        var side = SideScene.Build(scene, sheet, theme, makeBackend, makeMachine);
        var window = side.Machine.Sheet == sheet ? null : SlotWindow.Build(scene, theme, side.Machine, side.Game.Get<RandEngineProxy>()!);
        if (window is null)
            Effects.Build(scene, SlotTheme.Cell, root => WinEffects.Add(root, SlotTheme.Cell));
        var rounds = side.Game.Add(
            new BonusGameChooseDataController
            {
                Backend = side.Backend,
                IsFirstApi = true,
                _waitBeforeCallApi = true,
                _nextRoundDelay = 0.3f,
            }
        );
        var spinId = "";
        var (score, highScore) = (side.Game.Add(new BonusGameScorePlayer()), HighScoreEffect.Build(scene));
        var parts = new BonusParts
        {
            Scene = scene,
            Managers = side.Managers,
            Theme = theme,
            Sheet = sheet,
            Rounds = rounds,
            Backend = side.Backend,
            Reconnect = side.Reconnect,
            HighScore = highScore,
            Machine = side.Machine,
            Window = window,
            Finish = () =>
            {
                side.Platform.SetPlayerCredit();
                side.Platform.SetBonusGameRecord(spinId, rounds.Bonus);
                if (rounds.Bonus.TotalScore > 0)
                    highScore.Play(rounds.Won, new BigWinEvent("FeatureGame Win", 0, 2));
                else // who has won nothing sees so, and is not cheered for it
                    rounds.Run(Wait.Seconds(1).Then(() => score.Play(rounds.Bonus)));
            },
        };
        SlotAudio.BuildSide(scene, side.Managers, theme.Sounds, highScore);
        own(parts);
        highScore.OnEnd.To(score, s => s.Play(rounds.Bonus));
        // Until its end has been seen, the machine tells of the game to whoever comes back some other way.
        foreach (var controller in scene.FindAll<BonusGameController>(hiddenToo: true))
            controller._GetBonusSpinAPI.To(static _ => GameProxy.Instance.SpinLost());
        score._OnStop.To(_ =>
        {
            parts.OnSeen.Raise();
            GameProxy.Instance.SpinEnded();
            side.Leave();
        });
        side.Entry.OnGameEntry.To(lastRoll =>
        {
            var last = lastRoll.Map("bg_script");
            rounds._currentState = last.Int("state", 0);
            spinId = lastRoll.Text("spinId") is { Length: > 0 } told ? told : GameProxy.Instance.AnsweredSpinId;
            var spin = GameProxy.Instance.SlotModule_Response ??= new();
            // A server that has paid the whole game with its spin may have nothing more to tell.
            if (lastRoll.Has("bet"))
                spin.Bet = lastRoll.Number("bet");
            side.Reconnect.GoOnBesideTheMachine(lastRoll);
            side.Platform.ClearSimpleData(); // the spin that has brought the game is paid
            foreach (var controller in scene.FindAll<BonusGameController>(hiddenToo: true))
                controller.InBonusGameCallAPI = !GameProxyStorage.Instance.HasBonusGame;
            rounds.Initialize(GameProxy.Instance.SlotModule_Response, last.Amount("total_win"));
        });
    }
}
