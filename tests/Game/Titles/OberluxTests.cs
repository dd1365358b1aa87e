using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class OberluxTests
{
    /// <summary>
    /// Fifty bets and more are fought for; the win of the whole net counts before its parts, and 255 is none.
    /// </summary>
    [Theory]
    [InlineData(4990, 0, 0, "press 3")]
    [InlineData(5000, 0, 0, "× 50, 40, 50, 60, 70, 80, 90")]
    [InlineData(9000, 7, 100, "press 3")]
    [InlineData(6000, 255, 100, "× 60, 40, 50, 60, 70, 80, 90")]
    public void Only_a_large_catch_is_a_fight(double lines, int kind, double whole, string expected)
    {
        using var stage = new Stage();
        var told = new List<string>();
        Oberlux_BonusGameTypeCheck check = null!;
        stage.Show(scene =>
            check = scene.Add(
                new Oberlux_BonusGameTypeCheck { _fishingAnimation = scene.Child("Fight"), _gettingAnimation = scene.Child("Landed") }
            )
        );
        check._OnClickCount.Add(count => told.Add($"press {count}"));
        check._OnScoreTimes.Add(times => told.Add($"× {times}"));
        check._OnBigPrizePercent.Add(percent => told.Add($"{percent}"));
        check.Play(
            new SlotModule_SlotsResponse
            {
                Bet = 100,
                DllIndex = 1,
                LinePayResults = [new() { Prize = lines / 2 }, new() { Prize = lines / 2 }],
                KindOfKindResult = new() { KindID = kind, Prize = whole },
                SCRIPT_DATA_ST = [new() { sp = new() { ["second_press_count"] = 3L } }, new()],
            }
        );
        for (var pull = 0; pull < 7; pull++)
            check.CheckBigPrizeShow();
        Assert.Equal(expected, string.Join(", ", told));
    }
}
