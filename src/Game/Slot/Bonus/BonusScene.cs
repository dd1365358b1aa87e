using Zelk.Sheets;

namespace SlotModule;

/// <summary>Builds the scene of a bonus game that is not played on the machine.</summary>
public static class BonusScene
{
    /// <param name="own">Builds what is seen, and joins it to the rounds.</param>
    public static void Build(SceneObject scene, SlotSheet sheet, SlotTheme theme, Action<BonusParts> own)
    {
        scene.Child("Backdrop").Fill().Draw(theme.Backdrop(isFreeGame: true));
        var managers = Managers.Build(scene, opensAtStart: false);
        var game = scene.Child("Game").Fill();
        var engine = game.Add(new RandEngineProxy { Sheet = sheet, GameSlotType = SlotType.BonusGame });
        game.Add(new GameProxy { GameId = sheet.Id });
        var machine = game.Add(new SlotsMachine { Sheet = sheet, FreeSpin = true, Backend = game.Add(new ServerSlotsMachineBackend { RpcRequester = managers.Requester }) });
        machine.Backend.Join(engine, machine);
        game.Add(new GameProxyStorage());
        var platform = game.Add(new ServerPlatformBackend { MarqueeRpcRequester = managers.Requester });
        machine.Backend._APIResultBackend.To(platform, static (p, reply) => p.SetPlatformBackend(reply));
        platform.OnPlayerChip.To(static chip => PlayerProxy.Instance.Chip = chip);
        Effects.Build(scene, SlotTheme.Cell, root => WinEffects.Add(root, SlotTheme.Cell));

        var rounds = game.Add(new BonusGameChooseDataController { Backend = machine.Backend });
        var (score, highScore) = (game.Add(new BonusGameScorePlayer()), HighScoreEffect.Build(scene));
        var parts = new BonusParts
        {
            Scene = scene, Managers = managers, Theme = theme, Sheet = sheet, Rounds = rounds, Backend = machine.Backend, HighScore = highScore,
            Finish = () =>
            {
                platform.SetPlayerCredit();
                highScore.Play(rounds.Bonus.TotalScore, new BigWinEvent("free.total", 0, 2));
            },
        };
        SlotAudio.BuildBonus(parts);
        own(parts);
        highScore.OnEnd.To(score, s => s.Play(rounds.Bonus));
        score._OnStop.To(_ => Leave(managers, sheet));
        machine.Backend._APIError.To(() => Leave(managers, sheet));

        var entry = game.Add(new GameEntryProxy { RpcRequester = managers.Requester });
        managers.Starter.OnStart.To(entry, static e => e.GameEntry());
        entry.OnRefused.To(managers.Caller, static c => c.OnOpenLobby());
        entry.OnGameEntry.To(lastRoll =>
        {
            parts.LastRollEvent.Raise(lastRoll);
            rounds.Initialize(JsonValueCheck.Getdouble(lastRoll, "bet"), Math.Max(0, JsonValueCheck.Getdouble(JsonValueCheck.GetMap(lastRoll, "bg_script") ?? [], "total_win")));
            managers.Curtain.Open();
        });
    }

    /// <summary>The machine knows what is still owed, here too when an answer was lost.</summary>
    static void Leave(Managers managers, SlotSheet sheet)
    {
        managers.ShortCuter.ResetSetLoadingType();
        managers.ShortCuter.GoTo(GameTables.Games.Find(sheet.Id)!.BundleName);
    }
}
