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
        Assert.Equal((view, winType), BexoltHero_ShowPlayer.SpecialOf(new() { _SpecialType = kind, _OuterWildWinObj = beasts,
            _OuterWildWinColor = metals,
            _OuterWinObj = 1, _OuterWinObjColor = 1 }));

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
        results.SetServerMainGameResult(JsonText.ReadMap("""
            {"spinData": {"transmit": {"main": {"result": {"special_type": 1, "circle_hit_pos": [4, 9, 12], "obj_color": [0, 2, 2],
                "obj_type": [1, 3, 4],
                "prize_pays": [0, 8, 5]}}, "baccarat": {"result": {"prize_type": 2}}},
                "main": {"totalBet": 20, "prize": {"hitFlag": [1], "winCondition": [300], "totalWin": 300}},
                "baccarat": {"totalBet": 10, "prize": {"hitFlag": [0], "winCondition": [50], "totalWin": 50}}}}
            """)!);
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
}
