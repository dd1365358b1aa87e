using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>Reels that an older machine gives to the player.</summary>
public sealed class GivenReelTests
{
    [Theory]
    [InlineData("1", "", "one 1", "")]
    [InlineData("1 3", "", "two 1 3", "")]
    [InlineData("0 2 4", "", "three 0 2 4", "1 3")]
    [InlineData("0 2 4", "1 2 3", "three 1 2 3", "0 4")]
    public void Given_reels_stop_first_and_from_three_on_the_others_race(string given, string always, string told, string races)
    {
        using var stage = new WinStage("DDD DDD AKQ KWJ HLP");
        var (spin, heard, racing) = (stage.AddSpin(), new List<string>(), new List<int>());
        spin.WaitSpecialEffect = true;
        var moles = stage.Show.Add(
            new GiveWildSpinPlayer([new(WinEffects.Hit)], [new(Effects.Sparkle, 0.3f), new(WinEffects.Hit)], [new(WinEffects.Hit)])
            {
                _EffectRoot = stage.Window.Show.EffectRoot,
                GiveThreeUpWild = Numbers(always),
            }
        );
        moles._PlayOneWildEvent.To(() => heard.Add("one"));
        moles._PlayTwoWildEvent.To(() => heard.Add("two"));
        moles._PlayThreeWildEvent.To(() => heard.Add("three"));
        moles._StopReelSpin.To(reel => heard.Add($"{reel}"));
        moles._OnRace.To(racing.Add);
        var fastest = 0f;
        moles._OnStop.To(_ => fastest = SlotsMachine.Instance.SlotModule_Reels.Max(static reel => reel.Boost));
        spin._OnPlaySpecialEffect.To(moles.Play);
        foreach (var end in (SlotModule_SlotsResponseEvent[])[moles._OnStop, moles._OnPass])
            end.To(_ => spin.StopSpecailEffectStop());
        spin.Play(
            new SlotsResponse
            {
                GiveWildIndices = Numbers(given),
                SCRIPT_DATA_ST = [new() { scheme = [Scheme.StartRoll], symbol = new int[15] }],
            }
        );
        stage.Stage.Run(10);
        Assert.Equal(told, string.Join(' ', heard.Order().OrderBy(static word => char.IsDigit(word[0]))));
        Assert.Equal(races, string.Join(' ', racing));
        Assert.Equal(races.Length > 0, fastest > spin.InitialReelSpeed);
        Assert.DoesNotContain(SlotsMachine.Instance.SlotModule_Reels, static reel => reel.IsSpin);
        Assert.Empty(stage.Stage.Errors);
    }

    static int[] Numbers(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
}
