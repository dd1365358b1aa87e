/*
 * Plays the bonus games in which a light runs round a ring, on several machines. One test compares
 * the total of rounds before and after a power cut, one notes what each round shows as it is
 * played, and one measures how much time pressing saves. They share a pattern: wish for the bonus,
 * spin, wait for its scene, let it play, and wait until the main game is ready with no spin
 * running. Only then are the end results compared, since earlier the game may still be paying.
 */
using SlotModule;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class RingRoundsTests
{
    /// <summary>Rounds are counted once, whether the player sees the lamp that adds them or comes back after it.</summary>
    [Fact]
    public void A_lamp_adds_rounds_that_are_all_played()
    {
        var evening = new Evening().Sit("Telquisa");
        evening.Server.Wish = "more rounds";
        evening.Spin();
        evening.WaitForScene("Telquisa_BonusGame");
        var game = BonusGameProxy.Instance.TelquisaBonusGameData;
        // Index of the first round whose lamp adds games. With no such round it would be -1, and
        // reading that round below would throw, so the test depends on the wish being granted.
        var lamp = Array.FindIndex(game.data, static round => TelquisaSheet.Ring.Lamps[int.Parse(round.curLamp)].GamesOf(0) > 0);
        evening.WaitFor("the first round", static () => GameProxy.Instance.WheelTotalCount > 0, 60);
        // Before the lamp is reached only the rounds of the start may be counted; what it will add
        // must not be given away.
        Assert.Equal(game.times, GameProxy.Instance.WheelTotalCount);
        // The index has to be past the lamp's round, so that its games have been added. With 5
        // rounds and a lamp worth 3 the total goes from 5 to 8, and after the power cut it must be
        // 8 again, not 5 or 11.
        evening.WaitFor("the lamp", () => game.SingleDataIndex > lamp, 400);
        evening.Stage.SavePicture("out/telquisa-rounds.png");
        var total = GameProxy.Instance.WheelTotalCount;
        Assert.Equal(game.times + TelquisaSheet.Ring.Lamps[int.Parse(game.data[lamp].curLamp)].GamesOf(0), total);

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Telquisa_BonusGame");
        // The total is 0 until the bonus game has set it, so a positive one is awaited before
        // comparing.
        evening.WaitFor("the next round", static () => GameProxy.Instance.WheelTotalCount > 0, 60);
        Assert.Equal(total, GameProxy.Instance.WheelTotalCount);
        evening.WaitFor("the machine", () => evening.IsIn("Telquisa_MainGame") && evening.IsReady && !GameProxy.IsInSloting, 400);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>Four captains may also be a row like any other: by their gold the player knows the treasure.</summary>
    [Fact]
    public void A_treasure_is_told_from_a_row()
    {
        using var evening = new Evening().Sit("Mapesco");
        evening.Server.Wish = "treasure";
        evening.Spin();
        evening.WaitForScene("Mapesco_BonusGame");
        // Other servers only say how many rounds are left.
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(static reply => reply["spinData"]!["bg_script"]?.AsObject().Remove("next")),
            times: 100
        );
        // Each round is noted at the moment it is played: its first inner type beside the number
        // of Token children that are active just then. Read later, the tokens could belong to
        // another round.
        var (ring, rounds) = (evening.Stage.World.Scenes.FindAll<BonusMari>()[0], new List<(int Type, int Gold)>());
        ring.Pays._OnPlay.To(round =>
            rounds.Add(
                (round.WheelResultData.InnerObjType[0], ring.Owner.Children.Count(static item => item is { Name: "Token", Active: true }))
            )
        );
        // Starts at -1, which is no possible count, so the check for 0 also fails if _End is never
        // raised.
        var left = -1;
        ring._End.To(() => left = GameProxy.Instance.BonusGameCurrentCount);
        evening.WaitFor("the machine", () => evening.IsIn("Mapesco_MainGame") && evening.IsReady && !GameProxy.IsInSloting, 400);
        Assert.Equal(0, left);
        // Makes sure that a treasure with its four tokens did come; the next check alone would
        // also pass for a list without any.
        Assert.Contains((1, 4), rounds);
        // Type 0 must show no token and type 1 exactly four, so a row is never shown with gold.
        Assert.All(rounds, static round => Assert.Equal(round.Type * 4, round.Gold));
    }

    /// <summary>The same game twice: once he only looks on, and once he presses beside all buttons.</summary>
    [Theory]
    [InlineData("Brisvane", "ring")]
    [InlineData("Telquisa", "bonus")]
    public void A_press_lets_the_light_arrive(string name, string bonus)
    {
        // Both games must be played through. If looking on takes 20 seconds, the hasty one may
        // take 14 at most, and at least 1, so that the bonus isn't simply skipped.
        Assert.InRange(SecondsOf(isHasty: true), 1, SecondsOf(isHasty: false) * 0.7);

        double SecondsOf(bool isHasty)
        {
            using var evening = new Evening().Sit(name);
            evening.Server.Wish = bonus;
            evening.Spin();
            evening.WaitForScene($"{name}_BonusGame");
            // The pattern matches only a scene with exactly one such ring; otherwise the walk is
            // left out.
            if (evening.Stage.World.Scenes.FindAll<BonusMari>() is [var ring])
                Walk(ring, BrisvaneSheet.Table.Ring);
            // Taken after the walk, and from the clock of the stage, so neither the walk nor the
            // speed of the computer counts.
            var begin = evening.Stage.World.Clock.Now;
            while (evening.Scene == $"{name}_BonusGame")
            {
                if (isHasty)
                    evening.Press(new System.Numerics.Vector3(640, 360, 0));
                evening.Stage.Run(0.4);
            }

            var seconds = evening.Stage.World.Clock.Now - begin;
            evening.WaitFor("the machine", () => evening.IsIn($"{name}_MainGame") && evening.IsReady && !GameProxy.IsInSloting);
            evening.AssertSameAsServer();
            Assert.Empty(evening.Stage.Errors);
            return seconds;
        }

        // The light goes from place to place, and knows where a symbol stands.
        static void Walk(BonusMari ring, string places)
        {
            // Each of the three calls moves the light on by one place, past the end of the ring
            // too: from the last place it arrives at index 2.
            var place = ring.Light.Place;
            ring.Run();
            ring.RunFast();
            ring.RunFastWild();
            Assert.Equal((place + 3) % places.Length, ring.Light.Place);
            // A symbol may stand at several places, so the symbols at the two places are compared
            // and not the places themselves.
            foreach (var select in (Func<int, int>[])[ring.RandomObjectPositionSelect, ring.RandomWildObjectPositionSelect])
                Assert.Equal(places[5], places[select(BrisvaneSheet.Sheet.NumberOf(places[5]))]);
            // Half a ring further on from place 1: on a ring of 24 places that is 13.
            Assert.Equal(places.Length / 2 + 1, ring.SpecialCalc(1));
        }
    }
}
