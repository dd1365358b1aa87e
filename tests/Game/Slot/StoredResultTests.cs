using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>Results that came with the spin that brought their games.</summary>
public sealed class StoredResultTests : IDisposable
{
    readonly Stage _stage = new(Directory.CreateTempSubdirectory("stored").FullName);

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Free_games_and_rounds_are_played_in_their_order_in_scenes_after_the_spin()
    {
        _stage.World.Scenes.Add("Main", static scene => Machine(scene, SlotType.MainGame));
        _stage.World.Scenes.Add("Free", static scene => Machine(scene, SlotType.FreeGame));
        Go("Main");
        GameProxyStorage.Instance.SetFreeGameResult($"[{Result(3)},{Result(4)}]");
        GameProxyStorage.Instance.SetBonusGameResult("""[{"id":1},{"id":2,"exit":1}]""");

        Go("Free");
        var seen = "";
        for (var i = 0; i < 2; i++)
        {
            if (i == 1)
                Go("Free");
            SlotsMachine.Instance.Backend.Request(new(0, 1, 200), response =>
                seen += $"{response.Bet} {response.GetCurSCRIPT_DATA_ST().symbol[0]} "
            );
            seen += $"{GameProxyStorage.Instance.CallBonusGameData().Id}, ";
        }

        Assert.Equal("200 3 1, 200 4 2, ", seen);
        Assert.Equal((2, 2), (GameProxyStorage.Instance.BonusGameIndex, GameProxyStorage.Instance.BonusGameSingleDataLength));
        Assert.Empty(_stage.Errors);

        var (backend, failed) = (SlotsMachine.Instance.Backend, 0);
        backend._APIError.Add(() => failed++);
        Assert.Throws<IndexOutOfRangeException>(() => backend.Request(new(0, 1, 200), _ => failed = -9));
        Assert.Equal(1, failed);

        GameProxyStorage.Instance.Remove();
        backend.Request(new(0, 1, 200), _ => failed = -9);
        Assert.Equal((2, "請在FreeGame場景上,掛上GameProxyStorage"), (failed, Assert.Single(_stage.Errors)));
    }

    static string Result(int symbol) => $$"""{"script":[{"scheme":[64],"symbol":[{{string.Join(',', Enumerable.Repeat(symbol, 15))}}]}]}""";

    static void Machine(SceneObject scene, SlotType type)
    {
        var sheet = SlotSheets.Find(Games.Dunmora)!;
        scene.Add(new GameProxy { GameId = sheet.Id });
        scene.Add(new RandEngineProxy { Sheet = sheet, GameSlotType = type });
        scene.Add(
            new SlotsMachine
            {
                Sheet = sheet,
                Backend = scene.Add(new ServerSlotsMachineBackend { RpcRequester = null!, InFreeGameCallAPI = false }),
            }
        );
        scene.Add(new GameProxyStorage());
    }

    void Go(string scene)
    {
        _stage.World.Scenes.Load(scene);
        _stage.Step();
    }
}
