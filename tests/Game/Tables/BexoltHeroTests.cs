using BetGameModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class BexoltHeroTests
{
    /// <summary>
    /// Few sparks have one name. One beast is called by its number, one metal by its own after the beasts', and many lamps
    /// after these.
    /// </summary>
    [Theory]
    [InlineData(4, new[] { 2, 3 }, new[] { 1, 2 }, 1, 0)]
    [InlineData(5, new[] { 2, 3 }, new[] { 1, 2 }, 2, 2)]
    [InlineData(6, new[] { 2, 3, 4, 5 }, new[] { 3, 3, 3, 3 }, 2, 7)]
    [InlineData(6, new int[0], new int[0], 2, 5)]
    [InlineData(8, new[] { 2 }, new[] { 3 }, 2, 9)]
    public void What_the_goat_master_has_done_has_a_name(int kind, int[] beasts, int[] metals, int view, int winType) =>
        Assert.Equal(
            (view, winType),
            BexoltHero_ShowPlayer.SpecialOf(
                new()
                {
                    _SpecialType = kind,
                    _OuterWildWinObj = beasts,
                    _OuterWildWinColor = metals,
                    _OuterWinObj = 1,
                    _OuterWinObjColor = 1,
                }
            )
        );

    [Fact]
    public void Reply_without_lamps_of_this_ring_is_not_shown_as_the_play_before_it()
    {
        using var stage = new Stage();
        BexoltHero_GameProbability results = null!;
        stage.Show(scene =>
        {
            scene.Add(new BexoltHero_GameController());
            results = scene.Add(new BexoltHero_GameProbability());
        });
        results.SetServerMainGameResult(
            JsonText.ReadMap(
                """
                {"spinData": {"transmit": {"main": {"result": {"special_type": 1, "circle_hit_pos": [4, 9, 12], "obj_color": [0, 2, 2],
                    "obj_type": [1, 3, 4],
                    "prize_pays": [0, 8, 5]}}, "baccarat": {"result": {"prize_type": 2}}},
                    "main": {"totalBet": 20, "prize": {"hitFlag": [1], "winCondition": [300], "totalWin": 300}},
                    "baccarat": {"totalBet": 10, "prize": {"hitFlag": [0], "winCondition": [50], "totalWin": 50}}}}
                """
            )!
        );
        var response = BexoltHero_GameController.Instance.GameResponse!;
        Assert.Equal((4, 2, 350), (response._OuterWinPos, response._InnerWinObjIndex, response._TotalWin));
        Assert.Equal([9, 12], response._OuterWildWinPos);
        Assert.Equal([2, 2], response._OuterWildWinColor);
        Assert.Equal([1, 0], response._BetHitFlag);
        const string Elsewhere = """
            "transmit": {"main": {"result": {"circle_hit_pos": [25], "obj_color": [1], "obj_type": [2], "prize_pays": [5]}}}
            """;
        foreach (var lamps in (string[])["", Elsewhere])
        {
            results.SetServerMainGameResult(JsonText.ReadMap("{\"spinData\": {" + lamps + "}}")!);
            Assert.Null(BexoltHero_GameController.Instance.GameResponse);
        }
    }

    [Fact]
    public void Past_plays_stand_with_the_newest_first_and_the_goat_master_among_them()
    {
        using var stage = new Stage();
        BexoltHero_HistoryController history = null!;
        stage.Show(scene => history = scene.Add(new BexoltHero_HistoryController { _HistoryParameter = new(), _HistoryCount = 2 }));
        history.ReceiveHistoryData(JsonText.ReadMap("""{"symbolRecord": {"history": [{"main": 3}, {"main": 12, "bacc": 1}]}}"""));
        Assert.Equal([(1, 4), (0, 11)], history._CurrentHistoryList);
        history.GameSpinHistory(2, 9);
        Assert.Equal([(2, 9), (1, 4)], history._CurrentHistoryList);
    }

    [Fact]
    public void A_small_reel_begins_at_its_own_place_of_the_strip_and_goes_round()
    {
        using var stage = new Stage();
        Sprite[] strip = [.. Enumerable.Range(0, 5).Select(static _ => new Sprite(1, 1, static _ => { }))];
        BexoltHero_InnerReel reel = null!;
        stage.Show(scene => reel = BexoltHero_InnerReel.Build(scene, 0, 0, 3, strip[0], strip[0], strip));
        reel.StartSpin();
        List<int> seen = [];
        for (var i = 0; i < 4; i++)
        {
            reel.TurnSymbol();
            seen.Add(Array.IndexOf(strip, reel.BackSymbols.Sprite));
        }

        Assert.Equal([3, 4, 0, 1], seen);
    }
}
