/*
 * Checks how wild symbols, a row of sounds and changing scatters are played over the reels. The
 * players work on SlotsMachine.Instance, which the tests read through its reels and its Skip flag,
 * and on the scripts in the response, whose scheme marks the cells. Events are collected in lists
 * or strings and compared after Stage.Run has let enough time pass, except for the scatters, which
 * must answer within Play.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class OstrevyPlusTests
{
    [Fact]
    public void Reels_that_were_told_to_stop_can_be_told_to_turn_on()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        stage.Turn();
        // The order matters: StopReelAnimation takes back the stop that was just ordered, so two
        // seconds later the reels have IsKeep set. A later StopAllReel still brings them to rest.
        OstrevyPlusSpecialWildPlayer.StopAllReel();
        OstrevyPlusSpecialWildPlayer.StopReelAnimation();
        stage.Stage.Run(2);
        Assert.All(SlotsMachine.Instance.SlotModule_Reels, static reel => Assert.True(reel.IsKeep));
        OstrevyPlusSpecialWildPlayer.StopAllReel();
        stage.Stage.Run(2);
        Assert.All(SlotsMachine.Instance.SlotModule_Reels, static reel => Assert.False(reel.IsSpin));
    }

    /// <summary>Whoever asks again while it plays hears it once; afterwards it can be asked for anew.</summary>
    [Fact]
    public void A_row_of_steps_is_never_played_over_itself()
    {
        using var stage = new Stage();
        OstrevyPlusFeatureAudioPlayer steps = null!;
        var heard = 0;
        // One row is three sounds, 0.2 seconds apart. The second Play comes after 0.3 seconds, in
        // the middle of the row, and adds nothing: 3 are heard, not 6. Once the row is over, Play
        // gives three more.
        stage.Show(scene => steps = scene.Add(new OstrevyPlusFeatureAudioPlayer { _audioTime = 3, _audioPlayDuration = 0.2f }));
        steps._OnPlay.Add(() => heard++);
        steps.Play();
        stage.Run(0.3);
        steps.Play();
        stage.Run(1);
        Assert.Equal(3, heard);
        steps.Play();
        stage.Run(1);
        Assert.Equal(6, heard);
    }

    /// <summary>Single cells are announced once, and then stepped on one by one.</summary>
    [Theory]
    [InlineData(Scheme.Wild_Row, "columns")]
    [InlineData(Scheme.Wild_Rand, "")] // only columns are asked for
    [InlineData(Scheme.Wild_Row | Scheme.Wild_Rand, "columns, cells, 3, 4, 5")]
    public void Wild_cells_are_danced_over_as_they_are_marked(Scheme mark, string expected)
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var told = new List<string>();
        var wilds = stage.Show.Add(
            new OstrevyPlusSpecialWildPlayer
            {
                _WildDoubleAniDelayTime = 0,
                _WildRandAniDelayTime = 0,
                _WildSingleAniDelayTime = 0,
                _WildToDoubleAniDelayTime = 0,
                _EffectRoot = stage.Show,
                Layout = stage.Show.Child("Cells"),
                _WildRandEffectName = Effects.Sparkle,
                _EffectNames = [new() { _EffectName = Effects.Sparkle, _DelayEffect = 0.1f }],
            }
        );
        wilds._OnWildAniPlay.Add(_ => told.Add("columns"));
        wilds._OnSingleWildAniPlay.Add(_ => told.Add("cells"));
        wilds.OnStep.Add(cell => told.Add($"{cell}"));
        // Cells 3, 4 and 5 carry the mark. With both flags the columns are told first, then the
        // cells once, and then each of the three numbers as a step.
        stage.Response.SCRIPT_DATA_ST =
        [
            new() { symbol = new int[15], scheme = [.. Enumerable.Range(0, 15).Select(cell => cell is >= 3 and < 6 ? mark : Scheme.None)] },
        ];
        var kept = SlotsMachine.Instance.SlotModule_Reels[3];
        kept.StartSpin(); // whoever hurries has seen all before it is at speed
        wilds.Play(stage.Response);
        // Skip is set after Play, so the player is hurried while it is already at work, and what
        // it tells must still be complete and in order.
        SlotsMachine.Instance.Skip = true;
        stage.Stage.Run(3);
        Assert.Equal(expected, string.Join(", ", told));
        // Reel 3 is stopped where wilds were played. With Wild_Rand alone nothing is told, and the
        // reel has to be left spinning.
        Assert.Equal(expected.Length == 0, kept.IsSpin);
    }

    /// <summary>One script marks the cells, and with one of them they change.</summary>
    [Theory, InlineData(0, ""), InlineData(1, "begins, 2 7")]
    public void Kisses_are_blown_with_the_script_that_they_wait_for(int now, string expected)
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var (kisses, told) = (
            stage.Show.Add(
                new OstrevyPlusChangeScatterPlayer
                {
                    _EffectName = Effects.Sparkle,
                    _EffectRoot = stage.Show,
                    _DllIndex = 1,
                }
            ),
            ""
        );
        kisses._OnStart.Add(_ => told = "begins, ");
        kisses._OnChangeList.Add(cells => told += string.Join(' ', cells));
        var scheme = new Scheme[15];
        scheme[2] = scheme[7] = Scheme.Symbol_Change;
        // The marks at 2 and 7 lie in the first script, while the second keeps a default scheme.
        // With DllIndex 1, which equals _DllIndex, those two cells are told all the same; with 0
        // nothing begins.
        stage.Response.SCRIPT_DATA_ST =
        [
            new() { symbol = new int[15], scheme = scheme },
            new() { symbol = new int[15], scheme = new Scheme[15] },
        ];
        stage.Response.DllIndex = now;
        kisses.Play(stage.Response);
        Assert.Equal(expected, told);
    }
}
