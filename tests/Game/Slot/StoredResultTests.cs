/*
 * Checks GameProxyStorage, which keeps results that arrived early and hands them out one by one:
 * free games and bonus rounds across a change of scene, and recorded replies that are played
 * again. Machine builds a scene with a slots machine whose backend has no requester, so its free
 * game replies must come from the storage. Go changes the scene. The storage and the machine are
 * reached through their static Instance, which is read anew after a change.
 */
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>Results that came with the spin that brought their games.</summary>
public sealed class StoredResultTests : IDisposable
{
    /// <summary>
    /// A new folder for each test, because the test class is created anew for each of them.
    /// </summary>
    readonly Stage _stage = new(Directory.CreateTempSubdirectory("stored").FullName);

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Free_games_and_rounds_are_played_in_their_order_in_scenes_after_the_spin()
    {
        _stage.World.Scenes.Add("Main", static scene => Machine(scene, SlotType.MainGame));
        _stage.World.Scenes.Add("Free", static scene => Machine(scene, SlotType.FreeGame));
        Go("Main");
        // The results are set in Main but asked for in Free, so they have to outlive the scene in
        // which they were set.
        GameProxyStorage.Instance.SetFreeGameResult($"[{Result(3)},{Result(4)}]");
        GameProxyStorage.Instance.SetBonusGameResult("""[{"id":1},{"id":2,"exit":1}]""");

        Go("Free");
        var seen = "";
        for (var i = 0; i < 2; i++)
        {
            // Free is loaded again before the second round; the place in both lists must outlive
            // that too, or result 3 and round 1 would come back.
            if (i == 1)
                Go("Free");
            // The bet of 200 comes back from the request, the symbol from the stored result: 3 in
            // the first round, 4 in the second.
            SlotsMachine.Instance.Backend.Request(new(0, 1, 200), response =>
                seen += $"{response.Bet} {response.GetCurSCRIPT_DATA_ST().symbol[0]} "
            );
            seen += $"{GameProxyStorage.Instance.CallBonusGameData().Id}, ";
        }

        Assert.Equal("200 3 1, 200 4 2, ", seen);
        Assert.Equal((2, 2), (GameProxyStorage.Instance.BonusGameIndex, GameProxyStorage.Instance.BonusGameSingleDataLength));
        Assert.Empty(_stage.Errors);

        Assert.Equal(4, RandEngineProxy.Instance.FreeGameResult.ScriptDataST[0].symbol[0]);

        var (backend, failed) = (SlotsMachine.Instance.Backend, 0);
        backend.ApiError.Add(() => failed++);
        // Both results are used up, so a third request raises ApiError and then throws. The
        // callback must not run: it would set the counter to -9.
        Assert.Throws<IndexOutOfRangeException>(() => backend.Request(new(0, 1, 200), _ => failed = -9));
        Assert.Equal(1, failed);

        // A machine that may not spin refuses with ApiError and without the exception, although
        // the list is still used up.
        SlotsMachine.Instance.CanSpin = false;
        backend.Request(new(0, 1, 200), _ => failed = -9);
        Assert.Equal(2, failed);
        SlotsMachine.Instance.CanSpin = true;

        GameProxyStorage.Instance.Remove();
        backend.Request(new(0, 1, 200), _ => failed = -9);
        Assert.Equal((3, "請在FreeGame場景上,掛上GameProxyStorage"), (failed, Assert.Single(_stage.Errors)));
    }

    /// <summary>A gap in a list is no reply, and those behind it keep their places.</summary>
    [Fact]
    public void Recorded_replies_are_shown_one_by_one_until_none_is_left()
    {
        _stage.World.Scenes.Add("Main", static scene => Machine(scene, SlotType.MainGame));
        Go("Main");
        var (storage, heard) = (GameProxyStorage.Instance, new List<string>());
        storage._OnSpinDataStringTotalCountSet.Add(left => heard.Add($"{left}"));
        storage._OnAllSpinEndEvent.Add(() => heard.Add("last"));
        storage._OnAllSpinStop.Add(() => heard.Add("none"));
        // The gap counts: three entries give a total of 3, and the second call returns null but
        // still lowers the number left from 2 to 1.
        storage.SetAllSpinResultByString("""[{"d":1},null,{"d":3}]""");
        Assert.Empty(heard);
        Assert.Equal((3, true), (storage.SpinDataStringTotalCount, GameProxyStorage.isReproduceMode));
        Assert.Equal(1, storage.CallAllSpinData().Int("d"));
        Assert.Null(storage.CallAllSpinData());
        // One reply is still left here, so nothing is heard. The same call after the third reply
        // finds none.
        storage.CheckIsFinishSpin();
        // Saving, cleaning and loading keep the place in the list as well: the next reply is the
        // third, not the first.
        storage.SaveAllSpinData();
        storage.CleanAllSpinProxyStorage();
        storage.LoadAllSpinData();
        Assert.Equal((3, 3), (storage.CallAllSpinData().Int("d"), storage.GetCurrentSpinData().Int("d")));
        storage.CheckIsFinishSpin();
        Assert.Null(storage.CallAllSpinData());
        Assert.Equal(["2", "1", "0", "last", "none"], heard);
        Assert.Empty(_stage.Errors);
        var file = Path.GetTempFileName();
        // File and string hold different numbers, so 9 or 5 tells which of them was read.
        File.WriteAllText(file, """[{"d":9}]""");
        (storage.SpinDataAssetsRoot, storage.SpinDataString) = (file, """[{"d":5}]""");
        storage.SetAllSpinResultByAssetsRoot();
        File.Delete(file);
        Assert.Equal(9, storage.CallAllSpinData().Int("d"));
        storage.SetAllSpinResultByString();
        Assert.Equal(5, storage.CallAllSpinData().Int("d"));
        // Three bad inputs log one error each: an empty text, a file that has been deleted above,
        // and a round that is no map, which leaves the number of bonus rounds at 0.
        storage.SetAllSpinResultByString("");
        storage.SetAllSpinResultByAssetsRoot();
        storage.SetBonusGameData("[1]");
        Assert.Equal("SpinDataString不可為空", _stage.Errors[0]);
        Assert.StartsWith("The file could not be read:", _stage.Errors[1]);
        Assert.Equal((3, 0), (_stage.Errors.Count, storage.BonusGameSingleDataLength));
        // The mode is static and would otherwise stay on for tests that run later.
        GameProxyStorage.CloseReproduceMode();
    }

    /// <summary>
    /// All 15 cells hold one symbol, so looking at the first is enough to tell the results apart.
    /// </summary>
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
                _BackendType = BackendType.Server,
            }
        );
        scene.Add(new GameProxyStorage());
    }

    void Go(string scene)
    {
        _stage.World.Scenes.Load(scene);
        // The step lets the load take effect before the caller uses what the new scene holds.
        _stage.Step();
    }
}
