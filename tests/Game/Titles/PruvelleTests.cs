/*
 * Checks two bonus steps of one title: a jackpot that is added to the total of the bonus game, and
 * a step that tells a number and then holds the spin until EndWait.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class PruvelleTests
{
    [Fact]
    public void A_jackpot_counts_in_what_the_whole_bonus_game_has_won()
    {
        using var stage = new Stage();
        Pruvelle_MariJackpotPlayer jackpot = null!;
        stage.Show(scene =>
        {
            var reels = scene.Add(
                new WheelPayResultPlayer
                {
                    _maryParameter = null!,
                    Cells = [],
                    Picture = static _ => null!,
                    _effectRoot = scene,
                }
            );
            jackpot = scene.Add(new Pruvelle_MariJackpotPlayer { _SpecialDelayTime = 0, Reels = reels });
        });
        var bonus = new SlotModule_BonusResponse
        {
            TotalScore = 500,
            WheelResultData = new() { InnerPos = [] },
        };
        // CheckPvJP has to come before Play, as it reads the prize from the last roll and Play
        // gets just the bonus. The 60000 is then added to the 500 that were already won.
        jackpot.CheckPvJP(JsonText.ReadMap("""{"spinData":{"pvPrizeType":2,"pvWin":60000}}""")!);
        jackpot.Play(bonus);
        stage.Run(5);
        Assert.Equal(60_500, bonus.TotalScore);
    }

    [Fact]
    public void Whoever_hears_only_the_number_is_waited_for()
    {
        using var stage = new Stage();
        Pruvelle_SpPlayer player = null!;
        stage.Show(scene => player = scene.Add(new Pruvelle_SpPlayer()));
        var heard = "";
        player._OnObj.To(number => heard += number);
        player._OnStop.To(_ => heard += " over");
        player.Play(
            new()
            {
                SCRIPT_DATA_ST =
                [
                    new()
                    {
                        sp = new() { ["hint"] = 1, ["obj"] = 3 },
                    },
                ],
            }
        );
        stage.Run(0.5);
        // After half a second the number has been told but the stop hasn't: the step waits for its
        // listener, and without EndWait it would stay there.
        Assert.Equal("3", heard);
        player.EndWait();
        stage.Run(0.1);
        Assert.Equal("3 over", heard);
    }
}
