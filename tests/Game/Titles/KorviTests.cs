/*
 * Exercises three Korvi players on a WinStage: the one that stops the reels while listening for
 * wilds, the bonus board with its sacks, and the one that sends out planes. Each test builds its
 * own stage, sets the player's data, starts it and compares what it reported or left behind.
 * Callbacks write into a string or a variable, so the order of events is checked along with the
 * values.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class KorviTests
{
    [Fact]
    public void Columns_stop_as_a_whole_until_one_of_them_is_mixed()
    {
        using var stage = new WinStage("DDD HHH LPL PPP AAA", WinStage.Sheet with { HasCellReels = true });
        SlotsMachine.Instance.Owner.Add(new SpinPlayer());
        var (listen, told) = (
            stage.Show.Add(
                new Korvi_ReelListenWildPlayer
                {
                    _ListenDuration = 0,
                    _StopSpinDuration = 0,
                    _wildReelCount = 2,
                    _reelMulti = 1.5f,
                }
            ),
            ""
        );
        listen._OnStart.Add(_ => told += "start ");
        listen._OnOneLintenReelStart.Add(() => told += "( ");
        listen._StopReelSpin.Add(cell => told += $"{cell} ");
        listen._OnOneLintenReelStop.Add(() => told += ") ");
        listen._OnLintenReelAllStop.Add(() => told += "all ");
        listen._OnStop.Add(_ => told += "over");
        // Cells are numbered down the columns, three to a reel. The six Wild_Row cells are
        // therefore the first two reels, the same count as _wildReelCount.
        stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = new int[15],
                scheme = [.. Enumerable.Range(0, 15).Select(static cell => cell < 6 ? Scheme.Wild_Row : Scheme.None)],
            },
        ];
        stage.Turn();
        listen.Play(stage.Response);
        stage.Stage.Run(5);
        // The third reel, cells 6 to 8, still stops as one bracketed group although its scheme is
        // None; 9 to 14 then stop singly, without brackets.
        Assert.Equal("start ( 0 1 2 ) ( 3 4 5 ) ( 6 7 8 ) 9 10 11 12 13 14 all ", told);
        // OnStop waits for this call, even though the reels have all stopped long before.
        listen.IsListenReelIsStopState(true);
        stage.Stage.Run(0.1);
        Assert.EndsWith("all over", told);
    }

    /// <summary>They were opened for the bet of that game.</summary>
    [Theory]
    [InlineData("100", "2,000", 2000)]
    [InlineData("null", "", 0)]
    public void Sacks_lie_open_as_the_player_has_left_them(string bet, string shown, double expected)
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var (place, sound) = (stage.Show.Child("Grass"), new AudioClip("mail", 0.1f, static _ => { }));
        var data = new Korvi_BonusGameDataParameter(sound, sound) { magnificationArray = [new(5, 20)] };
        Korvi_BonusGameItem[] sacks = [.. Enumerable.Range(0, 4).Select(Sack)];
        var board = place.Add(
            new Korvi_BonusGamePlayer
            {
                _ListKorvi_BonusGameItem = sacks,
                _BonusGameDataParameter = data,
                Items = [.. sacks.Select(static sack => sack.Owner.Get<Button>()!)],
            }
        );
        // Starts at -1 so that a reported sum of 0, as with a null bet, differs from no report.
        var won = -1d;
        board._OnReconnectWin.Add(sum => won = sum);
        // The bet is pasted in as bare JSON, so the text null becomes a JSON null. Sack 1 holds 5,
        // which the table pairs with 20: 100 times 20 is 2000, and multi has no part in it. Sack 3
        // holds 9, which has no pair, so its score stays blank.
        board.ReconnectInit(
            JsonText.ReadMap(
                $$$"""{"bet":{{{bet}}},"symbolRecord":{"bg":{"selectedItemList":[-1,5,-1,9]}},"bg_script":{"times":3,"multi":2}}"""
            )!
        );
        stage.Stage.Run(0.1);
        Assert.Equal((expected, 3, shown, ""), (won, board.CurrectPlayCount, sacks[1].Score.Text, sacks[3].Score.Text));
        // The places recorded as -1 are the ones still closed.
        Assert.Equal([0, 2], board.Closed);

        Korvi_BonusGameItem Sack(int number)
        {
            var item = place.Child("Sack").At(number * 100, 0, 90, 90);
            var (picture, score) = (item.Draw(Look.Coin), item.Child("Score").At(0, 0, 80, 40));
            score.Add(new Group());
            item.Add(new Button());
            return item.Add(
                new Korvi_BonusGameItem
                {
                    _selectItemIndex = number,
                    Picture = picture,
                    Score = score.Write(""),
                    Audio = item.Add(new AudioSource()),
                    Data = data,
                }
            );
        }
    }

    [Fact]
    public void No_two_planes_of_a_spin_come_in_the_same_way()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var ways = stage.Show.Add(new Korvi_RandomGiveWildPlayer { EffectIndex = [1, 2, 3], FadeinEffectRoot = stage.Show });
        for (var spin = 0; spin < 2; spin++)
        {
            int[] flown =
            [
                .. Enumerable
                    .Range(0, 4)
                    .Select(_ =>
                    {
                        var item = stage.Show.Child("Plane");
                        // The planes get 0 to 3, never 9, so this condition is not met.
                        var controller = new Controller().State("Wait").State("Fly").When("WinCount", Compare.Equal, 9, to: "Fly");
                        item.Add(new StateMachine { Controller = controller });
                        var plane = item.Add(new AnimationEffect());
                        ways.Play(plane);
                        return plane.Animator.GetInt("WinCount");
                    }),
            ];
            // Sorted, because the test leaves the order of the draw open. The fourth plane gets 0,
            // as the three numbers are used up.
            Assert.Equal([1, 2, 3], flown[..3].Order());
            Assert.Equal(0, flown[3]);
            // Gives the numbers back, or the second round would have none left to hand out.
            ways.ClearData();
        }
    }
}
