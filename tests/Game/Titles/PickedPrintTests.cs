/*
 * Checks a board of prints that are turned over to show what they hide. Hang builds it with four
 * buttons and a stock of three kinds, and _seen records the places that were turned. A touch
 * through Show waits for the server's answer, which comes in by SetResponse and is released by
 * IsApiDone. InitState and InitBonusWin restore a board from the last roll instead.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class PickedPrintTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<int> _seen = [];

    public void Dispose() => _stage.Dispose();

    BonusChooseImagePlayer Hang()
    {
        BonusChooseImagePlayer board = null!;
        // The counts 2, 1 and 1 add up to the four prints, so a full board has one print left for
        // each place.
        _stage.Show(scene =>
            board = scene.Add(
                new BonusChooseImagePlayer
                {
                    _resultAndCounts = [new(0, 2), new(1, 1), new(2, 1)],
                    Items =
                    [
                        .. Enumerable
                            .Range(0, 4)
                            .Select(place =>
                            {
                                var item = scene.Child($"Print {place}").At(place * 100, 0, 80, 80);
                                item.Draw(Look.Coin);
                                return item.Add(new Button());
                            }),
                    ],
                    Face = static _ => Look.Coin,
                }
            )
        );
        board._OnShowIndex.Add(_seen.Add);
        return board;
    }

    /// <summary>
    /// Gives what is left of each kind in the order of the stock, such as "2 1 1" for an untouched
    /// board.
    /// </summary>
    static string Left(BonusChooseImagePlayer board) => string.Join(' ', board._resultAndCounts.Select(static print => print.Count));

    /// <summary>The player has touched it, and the answer takes its time.</summary>
    [Fact]
    public void A_print_is_turned_over_when_the_server_has_said_what_it_is()
    {
        var board = Hang();
        board.Show(3);
        _stage.Run(1);
        Assert.Empty(_seen);
        board.SetResponse(
            new()
            {
                BonusChooseData = new() { Result = 2, Win = 500 },
            }
        );
        // SetResponse says what the print is, and this flag lets the waiting touch go on. The
        // board sets it back to false itself, so that the next touch waits for its own answer.
        board.IsApiDone = true;
        _stage.Run(1);
        Assert.Equal([3], _seen);
        Assert.False(board.IsApiDone);
        // Result 2 was found, so the third count falls from 1 to 0. Reset fills the stock up and
        // closes the prints again.
        Assert.Equal("2 1 0", Left(board));
        board.Reset();
        Assert.Equal(("2 1 1", 4), (Left(board), board.Closed.Length));
    }

    [Fact]
    public void Whoever_comes_back_finds_the_prints_as_he_left_them()
    {
        var board = Hang();
        Assert.True(
            JsonText.TryRead(
                """{"symbolRecord":{"bg":{"game2":{"selectedItemList":[0,1,0,1],"itemList":[1,0]}}},"bg_script":{"item_collect":[2,255,1]}}""",
                out var lastRoll
            )
        );
        var found = "";
        board._Init.Add((result, count) => found += $"{result}: {count} ");
        board.InitState((Dictionary<string, object?>)lastRoll!);
        Assert.Equal("0: 2 1: 1 ", found); // 255 only fills the list up
        _stage.Run(0.2);
        // The 1s in selectedItemList stand at 1 and 3, so prints 0 and 2 are still closed.
        Assert.Equal([0, 2], board.Closed);
        // The kinds 1 and 0 in itemList are taken from the stock of 2, 1 and 1, which leaves 1, 0
        // and 1.
        Assert.Equal("1 0 1", Left(board));
        // The second argument names the places to leave out: without 1 and 3, "abcd" becomes "ac".
        Assert.Equal("ac", string.Concat(BonusChooseImagePlayer.SetNotUsedImage("abcd", [1, 3])));
    }

    /// <summary>What was won before counts only where the server tells it.</summary>
    [Theory]
    [InlineData("{}", "7")]
    [InlineData("""{"bg_script":{"sp":{"screen_score":null}}}""", "7")]
    [InlineData("""{"bg_script":{"sp":{"screen_score":300}}}""", "300 7")]
    public void The_prints_tell_what_has_been_won(string lastRoll, string expected)
    {
        var (board, told) = (Hang(), new List<double>());
        board._OnBonusPrize.Add(told.Add);
        board.InitBonusWin(JsonText.ReadMap(lastRoll)!);
        board.SetResponse(new() { BonusChooseData = new() { Win = 7 } });
        board.SetBonusPrize();
        // The stored 300 is told by itself and not added to the new 7. A missing score and a null
        // one are both passed over.
        Assert.Equal(expected, string.Join(' ', told));
    }
}
