/*
 * Plays the Sandevo scene pieces on a small WinStage and checks what they tell their listeners and
 * what they write back. Each test builds a stage from a window string of five reels with three
 * letters each, and where a piece reads a server response, a GameProxy holding one is added before
 * the piece is triggered. Handlers are attached before the trigger, because the assertions compare
 * the collected calls. The stage's clock moves only through Run, so whatever is asserted without a
 * Run must have happened within the call itself.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class SandevoTests
{
    [Fact]
    public void What_is_at_stake_counts_what_the_halls_have_brought()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        stage.Show.Add(
            new GameProxy
            {
                GameId = "",
                SlotModule_Response = new() { TotalScore = 20, CurrentScore = 5 },
            }
        );
        // The proxy holds a total of 20 and a current score of 5, so the first Init tells 25. The
        // second adds the bonus response's 7 and tells 32.
        var (layout, told) = (stage.Show.Add(new Sandevo_BonusSelectLayoutInit()), new List<double>());
        layout._OnTotalWin.Add(told.Add);
        layout.Init();
        layout.Init(new SlotModule_BonusResponse { TotalScore = 7 });
        Assert.Equal([25, 32], told);
    }

    /// <summary>
    /// Chances of 0 and 1 leave nothing to luck, so one call of the trigger is enough.
    /// LookAroundProb holds the chance in thousandths: 1 becomes 1000.
    /// </summary>
    [Theory, InlineData(0, "stands"), InlineData(1, "looks")]
    public void The_queen_looks_around_as_often_as_she_is_told(float chance, string expected)
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var (hall, told) = (stage.Show.Add(new Sandevo_BonusGamePlayer { Items = [], QueenLookAroundProb = chance }), "");
        hall._QueenRandState._QueenIdle.Add(() => told += "stands");
        hall._QueenRandState._QueenLookAround.Add(() => told += "looks");
        hall.QueenRandTrigger();
        Assert.Equal((expected, (int)(chance * 1000)), (told, hall.LookAroundProb));
    }

    /// <summary>The look with which the game ends shows sand. Nothing but a prize is told of the mirrors that nobody has looked into.</summary>
    [Theory, InlineData(0, false, 54, "good"), InlineData(1, false, 55, "bad"), InlineData(1, true, 54, "")]
    public void A_mirror_of_the_second_hall_shows_whether_the_game_goes_on(int exit, bool isLeftOver, int expected, string news)
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        stage.Show.Add(
            new GameProxy
            {
                GameId = "",
                SlotModule_BonusGameResponse = new()
                {
                    Bet = 10,
                    BonusChooseData = new()
                    {
                        Result = Zelk.Sheets.SandevoSheet.Princess,
                        Exit = exit,
                        Win = 50,
                        RemainWin = [50],
                    },
                },
            }
        );
        // The face number reaches the test only through the player's Face callback, which keeps it
        // here. It starts at 0, so a mirror that never asks for a face fails the comparison.
        var (place, face, told) = (stage.Show.Child("Mirror"), 0, "");
        place.Draw(Look.Mystery);
        var mirror = place.Add(new Sandevo_BonusGame2Item { _selectItemIndex = 0 });
        mirror._SelectEvent._Good.Add(() => told += "good");
        mirror._SelectEvent._Bad.Add(() => told += "bad");
        stage.Show.Add(
            new Sandevo_BonusGame2Player
            {
                AutomaticAfter = 0,
                Items = [place.Add(new Button())],
                Face = shown =>
                {
                    face = shown;
                    return Look.Light;
                },
            }
        );
        stage.Stage.Run(0.1);
        // An Exit of 1 makes the chosen mirror show 55 and tell bad news. The same Exit on a
        // mirror left over shows 54 and tells nothing.
        if (isLeftOver)
            mirror.PlayNonSelect(0);
        else
            mirror.PlaySelect();
        // Turning the mirror takes time: the effect must still be running right after the call and
        // be over within the next second.
        Assert.False(mirror.CurrentEffectStop);
        stage.Stage.Run(1);
        Assert.Equal((true, expected, news), (mirror.CurrentEffectStop, face, told)); // somebody, with five bets
    }

    /// <summary>The game that was won counts as the chosen one from then on.</summary>
    [Theory]
    [InlineData(0, "queen", 2)]
    [InlineData(1, "princess", 3)]
    [InlineData(2, "", 4)]
    public void Each_hall_has_its_scene(int hall, string expected, int kind)
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        // The table knows only kinds 2 and 3. Hall 2 leads to kind 4, so no scene is told, yet the
        // kind is still stored.
        PayTable.Instance.SlotModule_FeatureGameSceneTable = [new(2, "queen"), new(3, "princess")];
        var response = new SlotModule_SlotsResponse { FeatureGameResult = [new() { FeatureID = 2 }] };
        stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = response });
        var (way, told) = (stage.Show.Add(new Sandevo_BonusSelectGame { BonusID = hall }), new List<string>());
        way._GoToFeatureScene.Add(told.Add);
        way.GoToScene();
        Assert.Equal(expected, string.Join(", ", told));
        // GoToScene overwrites the id in the same response object the proxy holds: hall 1 turns
        // the won 2 into 3.
        Assert.Equal(kind, response.FeatureGameResult[0].FeatureID);
    }

    /// <summary>A mirror that has grown shows the whole next window at its end.</summary>
    [Fact]
    public void The_window_becomes_the_next_one()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        // The two windows differ only in the third reel, so leaving the old window in place would
        // show there.
        var (now, next) = (WinStage.Numbers("DDD AKQ KWJ HLP AKQ"), WinStage.Numbers("DDD AKQ WWW HLP AKQ"));
        stage.Response.SCRIPT_DATA_ST =
        [
            new() { symbol = now, scheme = [.. Enumerable.Repeat(Scheme.StartRoll, 15)] },
            new() { symbol = next, scheme = new Scheme[15] },
        ];
        // The method gets only the response and changes the machine reached through
        // SlotsMachine.Instance, which is why the stage must exist first.
        Sandevo_ExpandPlayer.ChangeWindowsSymbol(stage.Response);
        Assert.Equal(
            ReelTool.TransFormToSymbolRank(next),
            SlotsMachine.Instance.SlotModule_GetWindowSymbols().Select(static symbol => symbol.Rank)
        );
    }
}
