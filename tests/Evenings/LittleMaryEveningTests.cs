/*
 * Follows Little Mary from her coming to her prize, with the clock moved by hand so that her hours
 * and midnight fall where a test needs them. She opens after ten spins in a day, which Count
 * enters without playing them. A turn of the ring goes to the server, the light runs to the prize,
 * and the prize stays open until it is collected, even across a new start. AtHerRing brings a
 * player as far as the ring.
 */
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class LittleMaryEveningTests
{
    [Fact]
    public void The_light_stops_at_the_prize_and_an_unseen_one_is_shown_at_the_next_start()
    {
        using var evening = new Evening();
        evening.SkipToTomorrow(TimeSpan.FromHours(12.5));
        evening.EnterLobby();
        evening.WaitFor("Mary");
        evening.Press("Mary");
        evening.WaitFor("Little Mary opens to whoever has spun ten times today.");
        evening.Press("Got it");
        var entrance = evening.Stage.World.Scenes.FindAll<Entrance>().Single(static one => one.Owner.Name == "To mary.short");
        Assert.False(entrance.Dot.Active);
        // Entered only after the refusal above, so the same player is seen on both sides of the
        // ten spins.
        evening.Count(new Play("1011", 0, 100, 200, IsFree: false), 10);
        evening.Stage.World.Scenes.FindAll<MeLightProxy>()[0].getLight();
        evening.WaitFor("the dot of her run", () => entrance.Dot.Active);
        evening.Press("Mary");
        evening.WaitFor("Turn the ring!");
        evening.Stage.Run(1);
        Look(evening, "ring");
        var run = evening.Stage.World.Scenes.FindAll<LittleMaryWheelRunPlayer>().Single();
        LittleMarySpinResponse? won = null;
        // Listens before the press, so that the stop can't be missed; until then the result stays
        // null.
        run._WheelStop.To(result => won = result);
        evening.Press("Turn the ring!");
        evening.Stage.Run(2);
        Look(evening, "run");
        evening.WaitFor("the prize", () => won is not null);
        // Where the light stands must be the field of the prize that the server gave, compared by
        // id.
        Assert.Equal(won!.id, LittleMaryProxy.Instance._LittleMaryAwardData[run._startIndex].id);
        evening.WaitFor("Little Mary gives you");
        evening.Stage.Run(0.5);
        Look(evening, "prize");
        var again = new List<LittleMarySpinResponse>();
        LittleMaryProxy.Instance._OnSpinResponse.Add(again.Add);
        // A second click after the prize must hand out the very same answer and not win another,
        // hence the check for the same object.
        LittleMaryProxy.Instance.ButtonClick();
        Assert.Same(won, Assert.Single(again));
        // A place beyond the ring gives null and doesn't throw.
        Assert.Equal([true, false], new[] { 0, 99 }.Select(static place => LittleMaryProxy.Instance.GetItem(place) is not null));

        // The prize was shown but not collected, so the next start must bring it again. Once it is
        // collected there, the third start must not.
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("Lobby");
        next.WaitFor("Little Mary gives you");
        next.Stage.Run(0.5);
        next.Press("Collect");
        next.Stage.Run(1);
        Assert.False(next.Sees("Mary"));
        next.AssertSameAsServer();
        Assert.Empty(next.Stage.Errors);

        using var third = next.ComeBackAfterPowerCut();
        third.WaitFor("Dunmora");
        // That something doesn't come can only be seen after giving it time to come.
        third.Stage.Run(2);
        Assert.False(third.Sees("Little Mary gives you"));
    }

    [Fact]
    public void Whoever_is_in_the_lobby_sees_her_come_and_go()
    {
        using var evening = new Evening();
        evening.SkipToTomorrow(TimeSpan.FromHours(11.5));
        evening.EnterLobby();
        evening.Stage.Run(1);
        Assert.False(evening.Sees("Mary"));
        // From half past eleven to half past twelve. With her hours ending at four, three and a
        // half are left, so the clock soon shows 03:29.
        evening.Skip(TimeSpan.FromHours(1));
        evening.WaitFor("Mary");
        // Until four o'clock.
        evening.WaitFor("03:29:", 5);
        evening.Count(new Play("1011", 0, 100, 200, IsFree: false), 10);
        evening.Press("Mary");
        evening.WaitFor("Turn the ring!");
        // Half past twelve and four hours make half past four, after her time, while the ring
        // still stands on the screen.
        evening.Skip(TimeSpan.FromHours(4));
        evening.Press("Turn the ring!");
        evening.WaitFor("Little Mary isn’t in.");
        evening.Press("OK");
        evening.WaitFor("her to leave", () => !evening.Sees("Turn the ring!") && !evening.Sees("Mary"));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Whoever_has_her_ring_before_him_at_midnight_may_still_turn_it()
    {
        using var evening = AtHerRing(23.9);
        evening.WaitFor("Turn the ring!");
        // 23.9 hours are 23:54, so eight minutes lead to 00:02. The ten spins were counted on the
        // day before and must still do.
        evening.Skip(TimeSpan.FromMinutes(8));
        // A ring that doesn't turn just now can be tried again.
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Refuse("413"));
        evening.Press("Turn the ring!");
        evening.WaitFor("This feature is resting");
        evening.Press("OK");
        evening.Press("Turn the ring!");
        evening.WaitFor("Little Mary gives you");
        evening.Press("Collect");
        evening.Stage.Run(1);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Whoever_leaves_while_the_light_runs_sees_at_once_what_he_has_won()
    {
        using var evening = AtHerRing(12.5);
        evening.Press("Turn the ring!");
        var first = -1;
        // The first check stores where the light stands and gives false; a later one gives true
        // when it has moved. Starting at 3, the wait ends when 4 is seen.
        evening.WaitFor("the light to run", () =>
            evening.Stage.World.Scenes.FindAll<LittleMaryWheelRunPlayer>().Single()._startIndex is var at
            && (first = first < 0 ? at : first) != at
        );
        // Closed while the light is still running, so the prize has to come without the stop that
        // normally brings it.
        LittleMaryProxy.Instance.ClosePanel();
        evening.WaitFor("Little Mary gives you");
        evening.Press("Collect");
        evening.Stage.Run(1);
        Assert.False(evening.Sees("Little Mary"));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <param name="hours">After the next midnight.</param>
    static Evening AtHerRing(double hours)
    {
        // Whoever calls this owns the evening and disposes it, as nothing here does.
        var evening = new Evening();
        evening.SkipToTomorrow(TimeSpan.FromHours(hours));
        evening.EnterLobby();
        evening.WaitFor("Mary");
        // Must come before the press, for with fewer spins she only says when she opens and no
        // ring appears.
        evening.Count(new Play("1011", 0, 100, 200, IsFree: false), 10);
        evening.Press("Mary");
        return evening;
    }

    static void Look(Evening evening, string name) => evening.Stage.SavePicture($"out/mary-{name}.png");
}
