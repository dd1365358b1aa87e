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
        WheelResponse round = new() { WheelPayResult = new(SlotModule_SymbolRank.King, 3, new(global::ReflectionType.WinPrize, 100)) };
        prize.Play(round);
        stage.Stage.Run(2);
        Assert.Empty(won);
        prize.WheelStop();
        stage.Stage.Run(2);
        Assert.False(round.HasState(WheelResponse.WheelState.OnPrize));
        prize.PlayNew(round); // nothing is left to be paid
        round.WheelStates = WheelResponse.WheelState.OnPrize;
        prize.PlayNew(round);
        stage.Stage.Run(2);
        Assert.Equal([100, 100], won);
        Assert.Empty(stage.Stage.Errors);
    }

    [Fact]
    public void A_lamp_that_leads_on_sparkles_unless_each_place_has_an_effect_of_its_own()
    {
        MaryParameter ring = new(TelquisaSheet.Ring) { WheelState = (WheelResponse.WheelState)(-1) };
        Assert.Equal(WheelResponse.WheelState.All, ring.WheelState);
        var lucky = ring.SymbolIdentities.First(static lamp => lamp.Reflection.Type == global::ReflectionType.Lucky).GridIndex[0];
        ring.IndexAndPosition[lucky] = ring.IndexAndPosition[lucky] with { GridPrefabName = "Own" };
        Assert.Equal((Effects.Sparkle, "Own"), (ring.EffectAt(lucky, isRotary: false), ring.EffectAt(lucky, isRotary: true)));
        var plain = ring.SymbolIdentities.First(static lamp => lamp.Reflection.Type == global::ReflectionType.WinPrize).GridIndex[0];
        Assert.Equal(("", ""), (ring.EffectAt(plain, isRotary: false), ring.EffectAt(plain, isRotary: true)));
    }
}
