/*
 * Spins on the Marquelle machine with a result wished from the server, and checks what the reels
 * and the register do with it. Both tests sit down, set Wish before Spin, and wait until the spin
 * is over and the evening is ready again. The first then reads the state of the row player, the
 * second compares a list of events written down as they came.
 */
using SlotModule;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class MarquelleEveningTests
{
    /// <summary>A parcel hides the reels below it as long as it lies there, and not longer.</summary>
    [Fact]
    public void Reels_are_seen_again_when_the_large_parcel_is_taken_away()
    {
        using var evening = new Evening().Sit("Marquelle");
        evening.Server.Wish = "large parcel";
        evening.Spin();
        // The start has to be seen first. The condition for the end can already hold before the
        // spin has begun.
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady, 60);
        var row = evening.Stage.World.Scenes.FindAll<MarquelleRowPlayer>()[0];
        Assert.Equal((true, 9), (row.EffectReel is not null, Hidden()));
        row.EffectStop();
        Assert.Equal((false, 0), (row.EffectReel is not null, Hidden()));
        // Hides the nine symbols once more, which shows that they could still be hidden and that
        // EffectStop had freed them.
        row.SetSymbolTransparent();
        Assert.Equal(9, Hidden());
        Assert.Empty(evening.Stage.Errors);

        static int Hidden() => SlotsMachine.Instance.SlotModule_GetWindowSymbols().Count(static symbol => symbol.Transparent);
    }

    /// <summary>No reel turns before its paper is on it, and the spin goes on when the register has paid what it rolled.</summary>
    [Theory]
    [InlineData("the register")]
    [InlineData("all gold")]
    public void The_register_pays_what_it_has_rolled(string wish)
    {
        using var evening = new Evening().Sit("Marquelle");
        evening.Server.Wish = wish;
        var (gold, told, prize) = (evening.Stage.World.Scenes.FindAll<MarquelleSpecialPlayer>()[0], new List<string>(), 0.0);
        gold.OnSpinStop.Add(_ => told.Add($"wrapped, turning: {SlotsMachine.Instance.SlotModule_IsSpin}"));
        // Either of the two ways to open may come, depending on the wish. The prize is noted at
        // that moment, to be compared with what is paid later.
        foreach (var opened in (SlotModule_SlotsResponseEvent[])[gold.OnNormalStart, gold.OnSpStart])
            opened.Add(_ =>
            {
                prize = gold.GoldWin;
                told.Add("open");
            });
        gold._OnPlayerPrize.Add(paid => told.Add($"paid: {paid > 0 && paid == prize}"));
        // The digits are kept with the lowest first, so they are reversed to be read as a number.
        foreach (var register in (MarquelleSpecialGamePlayer[])[gold._NormalObj, gold._SpObj])
            register._OnScore.Add(_ => told.Add(string.Concat(register.Digits.Reverse().Select(static digit => digit.finalNumber))));
        gold.OnSpStop.Add(_ => told.Add("closed"));
        foreach (var late in (SlotModule_SlotsResponseEvent[])[gold.OnPayResultPass, gold.OnPayResultStop])
            late.Add(_ => told.Add("nothing late"));
        // In this win each digit occurs once, so a wheel that stops wrong or in the wrong place
        // changes the text.
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(static reply => reply["spinData"]!["reel"]!["script"]![0]!["sp"]!["win"] = 1_234_567_890)
        );
        evening.Spin();
        evening.WaitFor("the register", () => told.Contains("open"), 60);
        evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady, 90);
        // The late events are left out because their place and number are not fixed. They only
        // have to come at all.
        Assert.Equal(
            ["wrapped, turning: False", "open", "1234567890", "paid: True", "closed"],
            told.Where(static word => word != "nothing late")
        );
        Assert.Contains("nothing late", told);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }
}
