/*
 * Checks the box of free spin vouchers, the rooms and bets a voucher may be used for, and the
 * prizes of a wheel. Where a room asks for VIP rank, a high level does not make up for it: in room
 * 5 at max, level 50 with VIP 2 is refused and level 1 with VIP 3 passes, while a game on the list
 * handed in last passes with VIP 2. Tests that go through an Instance add that proxy to a scene
 * first.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class VoucherBoxTests
{
    [Fact]
    public void Developers_see_vouchers_of_all_kinds()
    {
        using var stage = new Stage();
        FreeSpinBoxRequest request = null!;
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(new FreeSpinBoxProxy());
            request = scene.Add(new FreeSpinBoxRequest { RpcRequester = null! });
        });
        // Starts at -1, so the 0 expected below can only have come from the event.
        var page = -1;
        request._OnEnd.Add(opened => page = opened);
        request.SetFakeData();
        // A second call must not pile vouchers up: the box still holds ten afterwards.
        request.SetFakeData();
        var box = FreeSpinBoxProxy.Instance.FreeSpinPlayInfoDic;
        Assert.Equal((0, 10, 4), (page, box.Count, box.Select(FreeSpinBoxItem.TypeOf).Distinct().Count()));
        Assert.All(box, static voucher => Assert.Equal(20, voucher.total));
    }

    /// <summary>The two highest rooms are not open to everybody.</summary>
    [Theory]
    [InlineData(5, "min", 0, 50, false)]
    [InlineData(5, "min", 1, 1, true)]
    [InlineData(5, "max", 2, 50, false)]
    [InlineData(5, "max", 2, 1, true, "special")]
    [InlineData(5, "max", 3, 1, true)]
    [InlineData(4, "min", 0, 19, false)]
    [InlineData(4, "min", 0, 20, true)]
    [InlineData(4, "max", 0, 50, false)]
    [InlineData(4, "max", 1, 1, true)]
    [InlineData(3, "max", 0, 1, true)]
    public void A_voucher_may_take_a_level(int room, string bet, int vip, int level, bool isMet, string game = "1004") =>
        Assert.Equal(isMet, FreeSpinBoxItem.MeetsCondition(Voucher(room, game, bet), vip, level, ["special"]));

    [Fact]
    public void Every_stage_has_its_bet()
    {
        // A level is the number of its stage less one, so betStage5 gives 4. The name min shares 0
        // with the first stage and max shares 5 with the sixth, while betStage7 and an empty name
        // give -1.
        string[] stages = ["min", "betStage1", "betStage2", "betStage5", "betStage6", "max", "betStage7", ""];
        Assert.Equal([0, 0, 1, 4, 5, 5, -1, -1], stages.Select(FreeSpinGameProxy.GetCurrentSubLevel));
    }

    /// <summary>The player has come to the third room with a voucher of the second.</summary>
    [Fact]
    public void A_voucher_for_this_very_game_stands_in_before_all_others()
    {
        using var stage = new Stage();
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(new FreeSpinBoxProxy());
        });
        var box = FreeSpinBoxProxy.Instance;
        PlayerProxy.Instance.BetLevel = 2;
        // With no voucher in use and none in the box, the answer is null and not an error.
        Assert.Null(box.GetCurUseFreeSpinPlayInfo());
        box.CurUseFreeSpinInfo = Voucher(1, "1004", "min");
        // Each of these differs in one thing from a voucher for room 2, game 1004 and min: the
        // first in its bet, the second in its room of -1, the third in being for all games. The
        // one with room -1 is taken, though it was not added first, and it gives way to the exact
        // match, though that comes last.
        FreeSpinPlayInfo[] others = [Voucher(2, "1004", "max"), Voucher(-1, "1004", "min"), Voucher(2, FreeSpinPlayInfo.AllGames, "min")];
        foreach (var other in others)
            box.AddPlay(other);
        Assert.Equal(others[1], box.GetCurUseFreeSpinPlayInfo());
        var own = Voucher(2, "1004", "min");
        box.AddPlay(own);
        Assert.Equal(own, box.GetCurUseFreeSpinPlayInfo());
    }

    [Fact]
    public void A_field_of_their_wheel_knows_its_place()
    {
        using var stage = new Stage();
        FreeSpinRewardItem field = null!;
        stage.Show(scene => field = scene.Child("Field", FreeSpinRewardItem.BuildSpins).Get<FreeSpinRewardItem>()!);
        field.Show(3, new(FreeSpinLittleMarryProxy.FreeSpins, "1004", 10), null);
        Assert.Equal((3, "×10"), (field.index, field.Count.Text));
    }

    /// <summary>Its field would stay empty.</summary>
    [Theory]
    [InlineData("freeSpin", "", FreeSpinLittleMarryProxy.FreeSpins)]
    [InlineData("fs", "1004", FreeSpinLittleMarryProxy.FreeSpins)]
    [InlineData("chips", "", FreeSpinLittleMarryProxy.Chips)]
    public void No_prize_of_their_wheel_has_a_name_that_is_unknown(string type, string gameId, string known)
    {
        using var stage = new Stage();
        stage.Show(static scene => scene.Add(new FreeSpinLittleMarryProxy()));
        FreeSpinLittleMarryProxy.Instance.AddRewardInfo(
            new()
            {
                ["type"] = type,
                ["gameId"] = gameId,
                ["value"] = 5,
            }
        );
        // Both fs and freeSpin end up under the same name. The whole prize is compared, so the
        // game, even an empty one, and the value have to come through unchanged.
        Assert.Equal(new(known, gameId, 5), FreeSpinLittleMarryProxy.Instance._FreeSpinRewardInfoList[0]);
    }

    /// <summary>
    /// Fields other than these three keep their defaults, so a test that depends on another one has
    /// to set it itself.
    /// </summary>
    static FreeSpinPlayInfo Voucher(int room, string game, string bet) =>
        new()
        {
            roomType = room,
            gameType = game,
            bet = bet,
        };
}
