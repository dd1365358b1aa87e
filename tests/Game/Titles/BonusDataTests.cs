/*
 * Feeds parsed JSON scripts to the bonus proxies and checks the typed data they make of them,
 * including what a later script resets and what can be loaded again. The constructor puts a
 * SystemProxy and a BonusGameProxy on a stage that the test instance owns, and Dispose takes the
 * stage down. xUnit makes a new instance for each case, so no case sees another's indexes.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>How the bonus games of older machines are read, and kept.</summary>
public sealed class BonusDataTests : IDisposable
{
    readonly Stage _stage = new();
    BonusGameProxy _games = null!;

    public BonusDataTests() =>
        _stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            _games = scene.Add(new BonusGameProxy());
        });

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_ring_of_lamps_begins_anew_with_each_script_and_stays_without_one()
    {
        _games.SetBonusServerData(
            Script("""{"times":1,"bgWin":9,"data":[{"curLamp":8,"lampPrize":{"result":5,"type":5},"win":9}]}"""),
            "1001"
        );
        // The numbers 8 and 5 come out as text for curLamp and type, while the numeric result of
        // the prize is read as an empty string.
        var prize = Assert.Single(_games.ZelkBonusGameData.data).lampPrize;
        Assert.Equal(("8", "", "5"), (_games.ZelkBonusGameData.data[0].curLamp, prize.result, prize.type));

        _games.CreateWenkiroBonusGameFakeData();
        Assert.Equal((3, 3), (_games.WenkiroBonusGameData.times, _games.WenkiroBonusGameData.Left));
        (_games.NowBonusGameIndex, _games.WenkiroBonusGameData.SingleDataIndex, _games.WenkiroBonusGameData.WildDataIndex) = (2, 2, 1);
        // Neither a null script nor one for another game may disturb a ring under way, so the
        // index stays at 2 and Left at 1.
        _games.SetBonusServerData(null, "1009");
        _games.SetBonusServerData(Script("""{"data":[]}"""), "1002"); // not by this way
        Assert.Equal((2, 1), (_games.NowBonusGameIndex, _games.WenkiroBonusGameData.Left));
        _games.SetBonusServerData(Script("""{"times":1,"data":[{"result":{"curLamp":"2"}}]}"""), "1009");
        var game = _games.WenkiroBonusGameData;
        // A new script for the ring sets the running index and the single index back to 0, but the
        // wild index keeps its 1.
        Assert.Equal((0, 0, 1), (_games.NowBonusGameIndex, game.SingleDataIndex, game.WildDataIndex));

        _games.ClearAll();
        Assert.Empty(_games.WenkiroBonusGameData.data);
        _games.Load();
        // The entry returns after ClearAll, so Load can't depend on what the proxy still held in
        // memory.
        Assert.Single(_games.WenkiroBonusGameData.data);
    }

    [Theory]
    [InlineData("[2,3]", "[0,4]", "[5,6]", "5 6")]
    [InlineData("[2,3]", "[0,4]", "[1,0]", "2 3")]
    public void The_clocks_that_nobody_picked_show_the_last_whole_times(string first, string second, string third, string shown)
    {
        _games.SetBonusServerDataForSeperateData(
            Script(
                $$"""{"bgWin":60,"data":[{"win":10,"showTimes":{{first}}},{"win":20,"showTimes":{{second}}},{"win":30,"showTimes":{{third}}}]}"""
            ),
            "1002"
        );
        var game = _games.VorrishBonusGameData;
        // The last entry without a zero in showTimes wins: [1,0] and [0,4] are passed over, which
        // leaves [2,3].
        Assert.Equal((3, shown), (game.Times, string.Join(' ', game.showTimes)));
        Assert.Equal([10, 20, 30], game.win);
    }

    [Fact]
    public void A_pick_and_a_show_tell_what_they_have_in_whole_chips()
    {
        var proxy = _games.Owner.Add(
            new BonusGameNewProxy
            {
                GameId = "1009",
                _BonusGameType = [BonusGameNewProxy.BonusGameType.ClickSelect, BonusGameNewProxy.BonusGameType.PerformancePlay],
            }
        );
        proxy.SetBonusServerData(
            Script("""{"data":[{"win":250.7,"result":{"jpWin":99.9}},{"win":1,"result":{"win":250.7,"result":4}}]}"""),
            0
        );
        var picks = proxy.GetBonusGameData<ClickSelectBonusGameData>().data;
        // A win inside result replaces the outer one and is rounded, 250.7 to 251; the outer win
        // keeps its fraction, and jpWin is cut from 99.9 to 99.
        Assert.Equal((250.7, 99, 251, 4), (picks[0].win, picks[0].jpwin, picks[1].win, picks[1].result));

        proxy.SetBonusServerData(
            Script(
                """{"data":[{"win":5,"result":{"multi":[3],"prize":[7],"worth":160,"path":[[1,2]]}},{"win":6,"result":{"path":[[4]]}}]}"""
            ),
            1
        );
        var show = proxy.GetBonusGameData<PerformanceBonusGameData>();
        // The last entry gives win 6 and path 4. It has no multi, prize or worth, so those stay
        // from the first, with 160 read as 1.6.
        Assert.Equal((2, 6, 1.6, 3, 7, 4), (show.times, show.win, show.worth, show.multi[0], show.prize[0], show.path[0].pathdata[0]));
    }

    static Dictionary<string, object?> Script(string json) => JsonText.ReadMap(json)!;
}
