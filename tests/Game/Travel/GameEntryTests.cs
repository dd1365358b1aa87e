/*
 * Enters a game twice through a GameEntryProxy while a player has a seat, and counts what its
 * events bring.
 */
namespace Zelk.Game.Tests;

public sealed class GameEntryTests
{
    [Fact]
    public void A_seat_says_enough_for_the_general_entry_and_owed_games_are_asked_for_once()
    {
        using var evening = new Evening().Sit();
        var (entry, asked, lists) = (
            new GameEntryProxy
            {
                RpcRequester = evening.Stage.World.Scenes.FindAll<RpcRequester>()[0],
                onlySendBetRecords = true,
                IsCheckOtherFeatureGame = true,
            },
            0,
            new List<double[][]>()
        );
        entry.OnCheckOtherFeatureGameEvent.To(() => asked++);
        // With onlySendBetRecords set, an entry brings the bets but must leave the pay table
        // alone.
        entry.OnPayTable.To(_ => Assert.Fail("The machine's own table is not to be touched"));
        entry.OnBetList.To(lists.Add);
        for (var i = 1; i <= 2; i++)
        {
            entry.GameEntry("gameSpin");
            // Waiting for each list before the next entry makes sure that lists[1] belongs to the
            // second one.
            evening.WaitFor("the bets", () => lists.Count == i);
        }

        // Two entries were made, but the question about other games is raised just once.
        Assert.Equal(1, asked);
        Assert.Equal(GameEntryProxy.betRecords[PlayerProxy.Instance.BetLevel], lists[1][PlayerProxy.Instance.BetLevel]);
        Assert.Empty(evening.Stage.Errors);
    }
}
