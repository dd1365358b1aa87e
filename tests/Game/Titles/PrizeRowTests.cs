/*
 * Checks a row of three prize displays that remembers its prizes, and a player that adds a won
 * prize to the round. Show puts a new PrizeRow on the same scene object with each call, so one row
 * can save what a later one loads. The displays write into _shown, and Told makes the map that the
 * server would send, with the prizes, the number of the won one and its win.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class PrizeRowTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _shown = [];
    SceneObject? _scene;

    public void Dispose() => _stage.Dispose();

    PrizeRow Show()
    {
        // The scene object is made once per test, and later calls add their row to it.
        if (_scene is null)
            _stage.Show(scene => _scene = scene.Child("Prizes"));
        return _scene!.Add(
            new PrizeRow
            {
                _saveData = true,
                _loadData = true,
                _prizeInvokes = [.. Enumerable.Range(1, 3).Select(Display)],
            }
        );

        PrizeRow.PrizeInvoke Display(int number)
        {
            var display = new PrizeRow.PrizeInvoke();
            display.OnScore.Add(score => _shown.Add($"{number}: {score}"));
            // The type is appended to the last entry, so a display has to tell its score first; on
            // an empty list this would throw.
            display.OnType.Add(type => _shown[^1] += $" as {type}");
            return display;
        }
    }

    /// <summary>
    /// The kind counts from 1, and 0 means that no prize was won. Kind 2 is thus the second prize,
    /// which is listed at 50.
    /// </summary>
    static Dictionary<string, object?> Told(int kind, double win) =>
        new()
        {
            ["prize_list"] = new List<object?> { Prize(900, 3), Prize(50, 1), Prize(20, 1) },
            ["kind"] = kind,
            ["win"] = win,
        };

    static Dictionary<string, object?> Prize(double score, int type) => new() { ["score"] = score, ["type"] = type };

    /// <summary>All prizes are shown first, and then the one that was won, with the symbol of the whole window.</summary>
    [Theory]
    [InlineData(0, "1: 900 as 3, 2: 50 as 1, 3: 20 as 1")]
    [InlineData(2, "1: 900 as 3, 2: 50 as 1, 3: 20 as 1, 2: 5000 as 7")]
    public void The_prize_that_is_won_shows_what_it_pays(int kind, string shown)
    {
        Show()
            .SetPrizeList(
                new()
                {
                    SCRIPT_DATA_ST = [new() { sp = Told(kind, 5000) }],
                    KindOfKindResult = new() { KindID = 7 },
                }
            );
        // With kind 2 the second display is told twice: first 50 as 1 from the list, then 5000
        // from win, with 7 from KindID in place of its own type.
        Assert.Equal(shown, string.Join(", ", _shown));
    }

    [Fact]
    public void Whoever_comes_back_sees_what_the_prizes_were_worth()
    {
        Show().LoadData();
        // Nothing has been saved yet, and LoadData then leaves the displays alone.
        Assert.Empty(_shown);
        Show().SetPrizeList(new() { SCRIPT_DATA_ST = [new() { sp = Told(2, 5000) }] });
        _shown.Clear();
        var back = Show();
        Dictionary<string, object?>? told = null;
        back._OnSp.Add(sp => told = sp);
        back.LoadData();
        // A row that loads shows the list alone. The won prize isn't shown again, although kind 2
        // and its win are still in the map that _OnSp hands on.
        Assert.Equal("1: 900 as 3, 2: 50 as 1, 3: 20 as 1", string.Join(", ", _shown));
        Assert.Equal((2, 5000), (told.Map("sp").Int("kind"), told.Map("sp").Number("win")));
    }

    /// <summary>The spin goes on when the prize has been seen, and counts it then.</summary>
    [Fact]
    public void A_prize_of_a_round_is_counted_when_it_has_been_seen()
    {
        var (player, ends) = (new BonusWonPrizePlayer(), new List<string>());
        _stage.Show(scene => scene.Add(player));
        player._OnPass.Add(_ => ends.Add("pass"));
        player._OnStop.Add(round => ends.Add($"{round.CurrentScore}"));
        player._OnWin.Add(win => ends.Add($"win {win}"));
        // Kind 0 has nothing to show, so this round is passed on at once and doesn't wait.
        player.Play(new() { WheelResultData = new() { sp = Told(0, 0) } });
        player.Play(
            new()
            {
                CurrentScore = 100,
                WheelResultData = new() { sp = Told(3, 20) },
            }
        );
        _stage.Run(1);
        Assert.Equal(["pass", "win 20"], ends);
        // The player has told the win and now holds the round. EndWait lets it go, and then 20 is
        // added to the 100 that the round had.
        player.EndWait();
        _stage.Run(1);
        Assert.Equal("120", ends[^1]);
    }
}
