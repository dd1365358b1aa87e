using Zelk.Sheets;

namespace SlotModule;

/// <summary>What every scene has that belongs to a machine but is not played on it: the title's place, and the way to the server.</summary>
sealed record SideScene(SceneObject Game, Managers Managers, ServerSlotsMachineBackend Backend, ServerPlatformBackend Platform, ReconnectProxy Reconnect, GameEntryProxy Entry)
{
    public static SideScene Build(SceneObject scene, SlotSheet sheet, SlotTheme theme)
    {
        scene.Child("Backdrop").Fill().Draw(theme.Backdrop(isFreeGame: true));
        var managers = Managers.Build(scene, opensAtStart: false);
        var game = scene.Child("Game").Fill();
        var engine = game.Add(new RandEngineProxy { Sheet = sheet, GameSlotType = SlotType.BonusGame });
        game.Add(new GameProxy { GameId = sheet.Id });
        game.Add(new PayTable { SlotModule_FeatureGameSceneTable = SlotScene.ScenesOf(sheet.Id) });
        var machine = game.Add(new SlotsMachine { Sheet = sheet, FreeSpin = true, Backend = game.Add(new ServerSlotsMachineBackend { RpcRequester = managers.Requester }) });
        machine.Backend.Join(engine, machine);
        game.Add(new GameProxyStorage());
        var platform = game.Add(new ServerPlatformBackend { MarqueeRpcRequester = managers.Requester });
        machine.Backend._APIResultBackend.To(platform, static (p, reply) => p.SetPlatformBackend(reply));
        platform.OnPlayerChip.To(static chip => PlayerProxy.Instance.Chip = chip);

        var side = new SideScene(game, managers, machine.Backend, platform, game.Add(new ReconnectProxy { ServerPlatformBackend = platform }), game.Add(new GameEntryProxy { RpcRequester = managers.Requester }));
        machine.Backend._APIError.To(side.Leave);
        managers.Starter.OnStart.To(side.Entry, static e => e.GameEntry());
        side.Entry.OnRefused.To(managers.Caller, static c => c.OnOpenLobby());
        side.Reconnect.OnReady.To(managers.Curtain, static c => c.Open());
        return side;
    }

    /// <summary>The machine knows what is still owed, here too when an answer was lost.</summary>
    public void Leave()
    {
        Managers.ShortCuter.ResetSetLoadingType();
        Managers.ShortCuter.GoTo(GameTables.Games.Find(SlotsMachine.Instance.GameId)!.BundleName);
    }
}
