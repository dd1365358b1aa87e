/*
 * Builds the common footing of a scene that stands beside the machine, and hands it back as one
 * record. Build puts the engine, the proxies, a backend and a machine under one game object, then
 * joins their events: the starter's start leads to GameEntry, whose reply feeds the engine, while
 * a refusal leads to the lobby. A bonus reply raises OnReady, which opens the curtain. BonusScene
 * and ChoiceScene build on the returned record, and Leave leads back to the machine's scene.
 */
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What every scene has that belongs to a machine but is not played on it: the title's place, and the way to the server.</summary>
public sealed record SideScene(
    SceneObject Game,
    Managers Managers,
    SlotsMachine Machine,
    ServerPlatformBackend Platform,
    ReconnectProxy Reconnect,
    GameEntryProxy Entry
)
{
    /// <summary>
    /// Read from the machine, so a machine made by makeMachine must carry the backend that was
    /// handed to it; otherwise callers talk to another one than Build has added.
    /// </summary>
    public ServerSlotsMachineBackend Backend => Machine.Backend;

    /// <param name="makeMachine">Makes the small machine that stands here, if one does.</param>
    public static SideScene Build(
        SceneObject scene,
        SlotSheet sheet,
        SlotTheme theme,
        Func<RpcRequester, ServerSlotsMachineBackend>? makeBackend = null,
        Func<ServerSlotsMachineBackend, SlotsMachine?>? makeMachine = null
    )
    {
        scene.Child("Backdrop").Fill().Draw(theme.Backdrop(isFreeGame: true)).GoesOn = true;
        var managers = Managers.Build(scene, opensAtStart: false);
        // Here a notice would come down over what the player is asked. It waits until he is back at his machine.
        scene.Find<NotificationProxy>(hiddenToo: true)!.Enabled = false;
        var game = scene.Child("Game").Fill();
        // The engine is looked up by the sheet's GameId, while the game proxy and the scene table
        // below go by its Id.
        var engine = game.Add(
            new RandEngineProxy
            {
                Sheet = sheet,
                GameSlotType = SlotType.BonusGame,
                Engine = World.Current.Of<ResultSource>().EngineOf(sheet.GameId),
            }
        );
        var bridge = game.Add(new ZelkPlusModuleProxy { RpcRequester = managers.Requester, MarqueeRpcRequester = managers.Requester });
        game.Add(new GameProxy { GameId = sheet.Id }).SlotModule_OnBonusGameResponse.To(bridge.BonusResponseInitial.Raise);
        game.Add(new PayTableProducer { SlotModule_FeatureGameSceneTable = SlotScene.ScenesOf(sheet.Id) });
        var backend = game.Add(
            makeBackend?.Invoke(bridge.RpcRequester) ?? new ServerSlotsMachineBackend { RpcRequester = bridge.RpcRequester }
        );
        // No maker, and a maker that returns null, both lead to a plain machine on this sheet.
        // BonusScene compares the machine's sheet with its own to see whether a window is needed.
        var machine = game.Add(
            makeMachine?.Invoke(backend)
                ?? new SlotsMachine
                {
                    Sheet = sheet,
                    FreeSpin = true,
                    Backend = backend,
                }
        );
        ResultSource.AddTo(machine);
        game.Add(new GameProxyStorage());
        var platform = game.Add(new ServerPlatformBackend { MarqueeRpcRequester = bridge.MarqueeRpcRequester });
        machine.Backend._APIResultBackend.To(platform, static (p, reply) => p.SetPlatformBackend(reply));

        var side = new SideScene(
            game,
            managers,
            machine,
            platform,
            game.Add(new ReconnectProxy { ServerPlatformBackend = platform }),
            game.Add(new GameEntryProxy { RpcRequester = managers.Requester })
        );
        // After a failed call the scene is entered anew, once the loading type is reset.
        machine.Backend.ApiError.To(managers.ShortCuter, static s =>
        {
            s.ResetSetLoadingType();
            SlotScene.EnterAgain(s);
        });
        // GameEntry is only joined here, not called, as the callers add their own OnGameEntry
        // handlers after Build has returned.
        managers.Starter.OnStart.To(side.Entry, static e => e.GameEntry());
        side.Entry.OnRefused.To(managers.Caller, static c => c.OnOpenLobby());
        side.Entry.OnReply.To(engine, static (e, reply) => e.TakeEntry(reply));
        side.Entry.OnGameEntry.To(RandEngineProxy.TakeLastRoll);
        side.Reconnect.OnReady.To(managers.Curtain, static c => c.Open());
        bridge.BonusResponseInitial.To(side.Reconnect, static (r, _) => r.OnReady.Raise());
        GuestList<SideScene>.LetIn(side);
        return side;
    }

    /// <summary>The machine knows what is still owed.</summary>
    public void Leave()
    {
        Managers.ShortCuter.ResetSetLoadingType();
        // The game's id must have a row in the games table, since its BundleName tells where to
        // go.
        Managers.ShortCuter.GoTo(GameTables.Games.Find(SlotsMachine.Instance.GameId)!.BundleName);
    }
}
