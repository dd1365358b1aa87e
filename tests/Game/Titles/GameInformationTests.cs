/*
 * Checks the bookkeeping of GameInformControlDataManager: which replies it keeps, how it counts
 * spins since a large win, and when it announces news. A test feeds replies in, mostly built by
 * Spin, and reads the outcome from Record. News goes through two steps, first prepared with the
 * spin and later released to the board, and the tests look at the state between them. The
 * constructor makes a new stage and manager for every case, because xUnit creates the class anew
 * each time.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>What the board of an older machine keeps of the spins.</summary>
public sealed class GameInformationTests : IDisposable
{
    readonly Stage _stage = new();
    GameInformControlDataManager _manager = null!;

    public GameInformationTests() =>
        _stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            _manager = scene.Add(new GameInformControlDataManager { GameId = "1009" });
        });

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Read from the manager at each use, so it follows when a test puts another manager in the
    /// field.
    /// </summary>
    GameInformationRecord Record => _manager.GetGameInformationRecord;

    [Theory]
    [InlineData(100, 4_900, "1 1 mega False")]
    [InlineData(100, 5_000, "0 1 mega False")]
    [InlineData(100, 10_000, "0 1 mega True")]
    [InlineData(0, 0, "0 1 mega False")] // says nothing of large wins, and is kept
    [InlineData(0, 100, "0 1 mega True")]
    public void A_spin_counts_by_what_it_has_won_for_its_bet(double bet, double win, string told)
    {
        // For a bet of 100, 49 bets won raise the count since the last large win to 1, 50 leave it
        // at 0, and 100 are also news. A win without a bet is news too.
        _manager.AddGameSpinRecord(Spin(bet, win));
        Assert.Equal(told, $"{Record.LastSuperWinCount} {Record.LastFeatureCount} mega {Record.MEGAWINGreenHand}");
        // The history starts with 500 entries, and the new spin is put at its end.
        Assert.Equal((501, bet, win), (Record.GameRecord.Count, Record.GameRecord[^1].Bet, Record.GameRecord[^1].Win));
        Assert.False(_manager.ControlMainGameGreenHand || Record.JAPOTWINGreenHand); // the spin is still to be seen
        _manager.CheckMainGameGreenHandPrepare();
        Assert.Equal(Record.MEGAWINGreenHand, _manager.ControlMainGameGreenHand);
        Assert.Empty(_stage.Errors);
    }

    /// <summary>Their wins come one after the other, each with all that was won before.</summary>
    [Theory, InlineData(false, 200, 5_100, 9_900), InlineData(true, 200, 10_200)]
    public void A_great_win_in_a_free_game_is_news_too(bool isNews, params int[] sums)
    {
        _manager.AddGameSpinRecord(Spin(100, 0));
        // The sums replace the win of the last record and are not added to it, so the record ends
        // with 9,900 and not 15,200.
        foreach (var sum in sums)
            _manager.AddScoreToLastRecord(sum);
        // The count goes by the sum: 5,100 is over 50 bets although its own step is 4,900. In the
        // first case the sum stops at 99 bets, just short of news.
        Assert.Equal((isNews, 0), (Record.MEGAWINGreenHand, Record.LastSuperWinCount));
        Assert.Equal(sums[^1], Record.GameRecord[^1].Win);
    }

    [Fact]
    public void A_reply_without_its_amounts_is_an_error_and_one_that_is_no_spin_is_not_kept()
    {
        // The missing amounts are reported in this order, but the reply is still kept and its
        // jackpot noted. The keys fg and bg are present, though their values are null.
        _manager.AddGameSpinRecord(
            new()
            {
                ["fg"] = null,
                ["bg"] = null,
                ["jpResult"] = 1,
            }
        );
        Assert.Equal(["沒有回傳 totalBet", "沒有回傳 totalWin"], _stage.Errors.Select(static error => error.ToString()));
        Assert.Equal((501, true), (Record.GameRecord.Count, Record.JAPOTWINGreenHand));
        // Without bg and jpResult the reply leaves the history as it was, even though its amounts
        // are there.
        _manager.AddGameSpinRecord(
            new()
            {
                ["totalBet"] = 100,
                ["totalWin"] = 0,
                ["fg"] = null,
            }
        );
        Assert.Equal(501, Record.GameRecord.Count);
        // The 49 spins bring 501 to 550, at which point the oldest part of the history gives way
        // and 500 remain.
        for (var spin = 0; spin < 49; spin++)
            _manager.AddGameSpinRecord(Spin(100, 0));
        Assert.Equal(500, Record.GameRecord.Count);
    }

    [Fact]
    public void A_machine_may_keep_fewer_spins()
    {
        _manager = _manager
            .Owner.Child("Other")
            .Add(
                new GameInformControlDataManager
                {
                    GameId = "7",
                    TotalCountLimit = 20,
                    GroupCount = 5,
                }
            );
        // It starts at the limit less one group, 20 - 5, and is cut back by a group before it can
        // stay at 20.
        Assert.Equal(15, Record.GameRecord.Count);
        _manager.RandomData();
        Assert.InRange(Record.GameRecord.Count, 15, 19);
    }

    /// <summary>Also where the window was left before that.</summary>
    [Fact]
    public void News_is_told_when_the_spin_has_been_shown()
    {
        var told = 0;
        // A tip may also be told false, so just the true ones are counted.
        foreach (var tip in (BoolEvent[])[_manager.MainGameControlTip, _manager.MegaWinTip, _manager.JackpotTip])
            tip.To(isNew => told += isNew ? 1 : 0);
        _manager.AddGameSpinRecord(Spin(100, 10_000));
        Assert.True(_manager.MainGameGreenHandPrepare);
        // Saving releases the prepared news as CheckMainGameGreenHandPrepare does, but the tips
        // stay silent until TellNews.
        _manager._SaveData();
        Assert.Equal((0, true), (told, _manager.ControlMainGameGreenHand));
        _manager.TellNews();
        Assert.Equal(2, told); // at the board's entrance, and on its list of great wins
    }

    /// <summary>
    /// The null entries matter: a reply counts as a spin by having the keys, whatever they hold.
    /// </summary>
    static Dictionary<string, object?> Spin(double bet, double win) =>
        new()
        {
            ["totalBet"] = bet,
            ["totalWin"] = win,
            ["fg"] = null,
            ["bg"] = null,
            ["jpResult"] = null, // as some servers say it
        };
}
