/*
 * Plays the Kevrano machine through its calabash bonus and its flock of birds over wild reels. The
 * bonus tests cut the power in the middle and go on with the evening that ComeBackAfterPowerCut
 * returns, so objects found before the cut must be looked up again. The flock tests spin with a
 * wish and then read the scale of the symbols: 1 means that a symbol is seen, and a reel may lack
 * it only while the flock covers it.
 */
using System.Numerics;
using SlotModule;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class KevranoEveningTests
{
    /// <summary>The calabashes are there again, and the one that is opened pays once.</summary>
    [Fact]
    public void Calabashes_wait_for_a_player_whose_power_fails_before_he_opens_one()
    {
        var evening = new Evening().Sit("Kevrano");
        evening.Server.Wish = "calabashes";
        evening.Spin();
        evening.WaitFor("the mat", () => Bonus(evening).IsOpen, 60);

        evening = evening.ComeBackAfterPowerCut();
        // The scene is checked first, because Bonus takes the first player it finds and would
        // throw in a scene that has none.
        evening.WaitFor("the mat again", () => evening.IsIn("Kevrano_MainGame") && Bonus(evening).IsOpen, 60);
        var items = evening.Stage.World.Scenes.FindAll<Kevrano_BonusGameItem>();
        Assert.InRange(items.Count, 3, 5);
        var chips = PlayerProxy.Instance.Chip;
        evening.Press(items[1].Owner.Position);
        // The second press comes after a calabash has been chosen and must change nothing:
        // SelectIndex stays at 1, the place of the first one pressed.
        evening.Press(items[2].Owner.Position);
        Assert.Equal(1, Bonus(evening).SelectIndex);
        evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady, 60);
        Assert.True(PlayerProxy.Instance.Chip > chips);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>Whoever has not seen the end reads what it has paid, and the machine says the same.</summary>
    [Fact]
    public void What_a_calabash_has_paid_before_a_power_cut_stands_at_the_machine()
    {
        var evening = new Evening().Sit("Kevrano");
        evening.Server.Wish = "calabashes";
        evening.Spin();
        evening.WaitFor("the mat", () => Bonus(evening).IsOpen, 60);
        evening.Press(evening.Stage.World.Scenes.FindAll<Kevrano_BonusGameItem>()[1].Owner.Position);
        evening.Stage.Run(1);

        evening = evening.ComeBackAfterPowerCut();
        evening.Press("Got it");
        evening.WaitFor("the machine", () => evening.IsReady);
        var won = 0L;
        // One spin is made in this evening, so the sum of all bookings that begin with "win " is
        // what that spin has paid, the calabash included. It is compared with the machine's label,
        // separators and all.
        evening.Server.House.Do(turn => won = turn.Store.One<long>($"SELECT SUM(change) FROM book WHERE reason LIKE 'win %'"));
        Assert.True(won > 0);
        Assert.Equal(
            won.ToString("N0"),
            evening.Stage.World.Scenes.FindAll<Zelk.Engine.Label>().Find(static label => label.Owner.Path.EndsWith("slot.win/Value"))!.Text
        );
        evening.Dispose();
    }

    /// <summary>The reels are empty below it, and fill as they turn.</summary>
    [Fact]
    public void Whoever_hurries_on_after_the_flock_sees_no_empty_reel()
    {
        using var evening = new Evening().Sit("Kevrano");
        evening.Server.Wish = "three wild reels";
        evening.Spin();
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady);
        evening.Server.Wish = "nothing";
        evening.Spin();
        evening.WaitFor("the next reels", static () => SlotsMachine.Instance.IsSpin);
        // The reels get a moment to start before they are hurried, and a little longer after it,
        // so that the symbols are looked at in mid-turn.
        evening.Stage.Run(0.05);
        SlotsMachine.Instance.Owner.Get<SpinButton>()!.Hurry();
        evening.Stage.Run(0.2);
        // Were the reels already standing, the check of the scales below would say nothing about
        // turning ones.
        Assert.True(SlotsMachine.Instance.IsSpin);
        Assert.All(SlotsMachine.Instance.SlotModule_GetWindowSymbols(), static symbol =>
            Assert.Equal(Vector3.One, symbol.Owner.LocalScale)
        );
    }

    /// <summary>The flock hides what lies below it. When it has flown, whether or not the player is in a hurry, nothing stays hidden.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_symbol_is_seen_again_when_the_flock_has_flown(bool isHurried)
    {
        using var evening = new Evening().Sit("Kevrano");
        Assert.All(Kevrano_SpecialPlayerData.Instance.ListSymbolImage, static wild => Assert.Equal(wild.Parent!.Size, wild.Size));
        // The four wishes follow one another in one evening, so each spin also begins with
        // whatever the one before has left on the reels.
        foreach (var wish in (string[])["three wild reels", "both dances", "animals", "win"])
        {
            evening.Server.Wish = wish;
            evening.Spin();
            evening.WaitFor($"{wish}: the reels", static () => GameProxy.IsInSloting);
            evening.WaitFor(
                $"{wish}: the end",
                () =>
                {
                    // The condition is asked again and again while waiting, so the player hurries
                    // at each step up to the end, not just once.
                    if (isHurried)
                        SlotsMachine.Instance.Owner.Get<SpinButton>()?.Hurry();
                    return !GameProxy.IsInSloting && evening.IsReady;
                },
                60
            );
            var flock = evening.Stage.World.Scenes.FindAll<Kevrano_HideWindowSymbol>()[0].Flock;
            // A reel passes if the flock still lies over it, or if each of its symbols, and not
            // only those in the window, is back at scale 1.
            Assert.All(SlotsMachine.Instance.SlotModule_Reels, reel =>
                Assert.True(flock.Covers(reel.Place) || Array.TrueForAll(reel.Symbols, static symbol => symbol.Owner.LocalScale.X == 1))
            );
        }

        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Other servers may let wild reels stand apart. What turns between them is seen.</summary>
    [Fact]
    public void Each_wild_reel_has_birds_on_it_wherever_it_stands()
    {
        using var evening = new Evening().Sit("Kevrano");
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(static reply =>
            {
                var scheme = reply["spinData"]!["reel"]!["script"]![0]!["scheme"]!.AsArray();
                // The cells run row by row, five to a row, so cell % 5 is the reel. The wild bit
                // is first cleared and then set on reels 1, 2 and 4, while other bits stay: cell 7
                // is on reel 2 and becomes wild, cell 8 is on reel 3 and does not.
                for (var cell = 0; cell < scheme.Count; cell++)
                    scheme[cell] = ((int)scheme[cell]! & ~(int)Scheme.Wild_Row) | (cell % 5 is 1 or 2 or 4 ? (int)Scheme.Wild_Row : 0);
            })
        );
        evening.Server.Wish = "three wild reels";
        evening.Spin();
        evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady, 60);
        var reels = SlotsMachine.Instance.SlotModule_Reels;
        var flocks = evening.Stage.World.Scenes.FindAll<Kevrano_Wild3ChangeRoot>().FindAll(static flock => flock.Owner.ActiveInTree);
        // Neighbouring reels share a flock and a lone one has its own. The texts are sorted, so
        // the order in which the flocks are found does not matter.
        Assert.Equal(["1 2", "4"], flocks.Select(static flock => string.Join(' ', flock.Reels)).Order());
        // Each flock stands at the average of its reels, give or take 1: the one for reels 1 and 2
        // is midway between them, the one for reel 4 right on it.
        Assert.All(flocks, flock => Assert.Equal(flock.Reels.Average(reel => reels[reel].Owner.Position.X), flock.Owner.Position.X, 1f));
        Assert.All(reels[3].GetWindowSymbols(), static symbol => Assert.Equal(Vector3.One, symbol.Owner.LocalScale));

        evening.Server.Wish = "nothing";
        evening.Spin();
        evening.WaitFor("the next end", () => !GameProxy.IsInSloting && evening.IsReady, 60);
        // These are the flocks found after the first spin. Searching anew for visible ones would
        // not show what became of them.
        Assert.DoesNotContain(flocks, static flock => flock.Owner.Active);
        Assert.All(SlotsMachine.Instance.SlotModule_GetWindowSymbols(), static symbol =>
            Assert.Equal(Vector3.One, symbol.Owner.LocalScale)
        );
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The next spin takes the flock along with the reels below it, which have nothing else to show yet.</summary>
    [Fact]
    public void No_reel_lies_empty_when_the_flock_leaves()
    {
        using var evening = new Evening().Sit("Kevrano");
        evening.Server.Wish = "three wild reels";
        evening.Spin();
        evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady, 60);
        var flock = evening.Stage.World.Scenes.FindAll<Kevrano_HideWindowSymbol>()[0].Flock;
        // The reels are noted before the spin, while the flock still names those it lies on.
        var covered = Array.ConvertAll(flock.Reels, static place => SlotsMachine.Instance.SlotModule_Reels[place]);
        evening.Server.Wish = "nothing";
        evening.Press("SPIN");
        evening.WaitFor(
            "the flock to leave",
            () =>
            {
                // This is checked at each step of the wait, so it also holds at the very moment
                // the flock goes: by then each reel it covered must have at least one symbol in
                // the window at full scale.
                Assert.True(
                    flock.Owner.Active
                        || Array.TrueForAll(covered, static reel => reel.GetWindowSymbols().Any(static s => s.Owner.LocalScale.X == 1))
                );
                return !flock.Owner.Active;
            },
            5
        );
        Assert.True(Array.TrueForAll(covered, static reel => reel.IsSpin));
    }

    /// <summary>
    /// Searches the current scenes at each call instead of keeping the player, so it also works
    /// with the evening that follows a power cut. It needs a scene with a bonus player in it.
    /// </summary>
    static Kevrano_BonusGamePlayer Bonus(Evening evening) => evening.Stage.World.Scenes.FindAll<Kevrano_BonusGamePlayer>()[0];
}
