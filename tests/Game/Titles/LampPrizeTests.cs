/*
 * Checks when a lamp's prize is paid, which event each kind of lamp leads to, and which effect is
 * shown at a place on the ring. The player is given a round through Play and holds it until
 * WheelStop says that the light stands; about the length of the prize sound later it raises its
 * closing event. Time passes by running the stage, so the tests can look both before and after
 * that moment.
 */
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>What a lamp pays in the bonus games of older machines, and what is played there.</summary>
public sealed class LampPrizeTests
{
    [Fact]
    public void Nothing_is_paid_before_the_light_stands()
    {
        using var stage = new WinStage("DDD DDD AKQ KWJ HLP");
        List<double> won = [];
        var prize = stage.Show.Add(
            new global::WheelPayResultPlayer { Window = stage.Window.Show, _winPrizeAudio = new AudioClip("prize", 1, static _ => { }) }
        );
        prize._OnWinPrize.To(won.Add);
        WheelResponse round = new() { WheelPayResult = new(SlotModule_SymbolRank.King, 3, new(ReflectionType.WinPrize, 100)) };
        prize.Play(round);
        stage.Stage.Run(2);
        Assert.Empty(won);
        // Releases the first payment of 100. Afterwards the round no longer has OnPrize, so the
        // next PlayNew adds nothing.
        prize.WheelStop();
        stage.Stage.Run(2);
        Assert.False(round.HasState(WheelResponse.WheelState.OnPrize));
        prize.PlayNew(round); // nothing is left to be paid
        // Setting the state by hand makes the same round payable once more, which accounts for the
        // second 100.
        round.WheelStates = WheelResponse.WheelState.OnPrize;
        prize.WheelStop();
        prize.PlayNew(round);
        stage.Stage.Run(2);
        Assert.Equal([100, 100], won);
        Assert.Empty(stage.Stage.Errors);
    }

    /// <summary>Each kind of lamp has an end of its own; one that pays nothing is looked at as long as any other.</summary>
    [Theory]
    [InlineData(ReflectionType.WinPrize, 0, "stop")]
    [InlineData(ReflectionType.Exit, 0, "exit stop")]
    [InlineData(ReflectionType.FreeGame, 3, "3 more")]
    [InlineData(ReflectionType.Lucky, 0, "lucky")]
    [InlineData(ReflectionType.Wild, 0, "lucky")]
    public void A_lamp_leads_where_its_kind_says(ReflectionType kind, double value, string told)
    {
        using var stage = new WinStage("DDD DDD AKQ KWJ HLP");
        List<string> heard = [];
        var prize = stage.Show.Add(
            new global::WheelPayResultPlayer { Window = stage.Window.Show, _winPrizeAudio = new AudioClip("prize", 1, static _ => { }) }
        );
        prize._OnWinPrize.To(_ => heard.Add("won"));
        prize._OnExit.To(() => heard.Add("exit"));
        prize._OnStop.To(_ => heard.Add("stop"));
        prize._OnLucky.To(_ => heard.Add("lucky"));
        prize._OnFreeGame.To(round => heard.Add($"{((WheelResponse)round).ExtraRoundTimes} more"));
        prize.Play(new WheelResponse { WheelPayResult = new(SlotModule_SymbolRank.King, 3, new(kind, value)) });
        prize.WheelStop();
        stage.Stage.Run(1.2);
        // The closing event must still be missing at 1.2 seconds and be there by 1.5, even for a
        // prize of 0, which raises stop but not won.
        Assert.DoesNotContain(told.Split(' ')[^1], heard);
        stage.Stage.Run(0.3);
        Assert.Equal(told, string.Join(' ', heard));
    }

    [Fact]
    public void A_lamp_that_leads_on_sparkles_unless_each_place_has_an_effect_of_its_own()
    {
        // Setting -1 turns on every bit, and what is read back is cut down to All.
        MaryParameter ring = new(TelquisaSheet.Ring) { WheelState = (WheelResponse.WheelState)(-1) };
        Assert.Equal(WheelResponse.WheelState.All, ring.WheelState);
        var lucky = ring.SymbolIdentities.First(static lamp => lamp.Reflection.Type == ReflectionType.Lucky).GridIndex[0];
        // The entry is changed as a copy, so it has to be written back to its index. A lucky lamp
        // then shows its own effect if isRotary is true and the common sparkle if not; a plain
        // prize shows neither.
        ring.IndexAndPosition[lucky] = ring.IndexAndPosition[lucky] with { GridPrefabName = "Own" };
        Assert.Equal((Effects.Sparkle, "Own"), (ring.EffectAt(lucky, isRotary: false), ring.EffectAt(lucky, isRotary: true)));
        var plain = ring.SymbolIdentities.First(static lamp => lamp.Reflection.Type == ReflectionType.WinPrize).GridIndex[0];
        Assert.Equal(("", ""), (ring.EffectAt(plain, isRotary: false), ring.EffectAt(plain, isRotary: true)));
    }
}
