/*
 * Follows the free games of one machine from the posters, where their number is chosen, to the
 * place where they are played, and through a power cut. The place is known by its sprite: PlaceIn
 * reads it before and after, and the two are compared by reference. ComeBackAfterPowerCut returns
 * the evening to go on with, so objects found earlier must be looked up again. The last test stays
 * in one evening and watches that the reels rest while added games are announced.
 */
using SlotModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class RastoloEveningTests
{
    [Fact]
    public void Four_tickets_offer_longer_trips_and_the_chosen_place_is_there_again_after_a_power_cut()
    {
        // This can't be a using variable, because the evening after the power cut is assigned to
        // it; the last one is disposed of at the end.
        var evening = new Evening().Sit("Rastolo");
        evening.Server.Wish = "four tickets";
        evening.Press("SPIN");
        evening.WaitFor("the posters", () => evening.IsIn("Rastolo_SelectFreeGame"));
        Assert.Equal(
            ["8", "14", "20"],
            evening.Stage.World.Scenes.FindAll<Rastolo_ButtonController>()[0]._Number.Select(static label => label.Text)
        );
        evening.Press("14");
        var size = 0f; // of the poster that becomes the place
        // The condition also measures: as long as the posters are shown, each look overwrites the
        // size, so what remains is the scale at the last look before the scene changed.
        evening.WaitFor("the white town", () =>
        {
            if (evening.Scene == "Rastolo_SelectFreeGame")
                size = evening.Stage.World.Scenes.FindAll<StateMachine>().Find(static m => m.Owner.Name == "Place")!.Owner.LocalScale.X;
            return evening.IsIn("Rastolo_FreeGame");
        });
        // The poster must have reached full size, to within 0.02, when the free games take over; a
        // smaller one would be seen to jump.
        Assert.Equal(1, size, 0.02f);
        var place = PlaceIn(evening);
        Assert.Equal(14, GameProxy.Instance.FreeGameTotalCount);

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("the white town again", () => evening.IsIn("Rastolo_FreeGame"));
        Assert.Same(place, PlaceIn(evening));

        // As on a device that has never heard of this trip.
        var trip = evening.Stage.World.Scenes.FindAll<Rastolo_FreeGameTimesCheck>()[0];
        // With the choice set back to 0, CheckGoTo first shows some other place. The right one may
        // only follow later, which is why it is waited for and not compared at once.
        trip.SelectType = 0;
        trip.CheckGoTo();
        Assert.NotSame(place, PlaceIn(evening));
        evening.WaitFor("the place that the server means", () => PlaceIn(evening) == place);
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>Also where the reels were turning, and that game comes once more.</summary>
    [Fact]
    public void The_chosen_place_is_there_again_after_a_power_cut_in_the_middle_of_a_game()
    {
        var evening = new Evening().Sit("Rastolo");
        evening.Server.Wish = "free games";
        evening.Press("SPIN");
        evening.WaitFor("the posters", () => evening.IsIn("Rastolo_SelectFreeGame"));
        evening.Press("6");
        evening.WaitFor("the lake", () => evening.IsIn("Rastolo_FreeGame"));
        var place = PlaceIn(evening);
        // Without this check two missing places would count as the same one, for Same accepts null
        // and null.
        Assert.NotNull(place);
        // Both are needed for the cut to fall into a running game: the spin is under way and the
        // reels are turning. Half a second more takes it away from the very start.
        evening.WaitFor("a game", static () => GameProxy.IsInSloting && SlotsMachine.Instance.SlotModule_IsSpin);
        evening.Stage.Run(0.5);

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("the lake again", () => evening.IsIn("Rastolo_FreeGame"));
        Assert.Same(place, PlaceIn(evening));
        evening.Dispose();
    }

    /// <summary>Nothing turns behind the curtain that tells of them.</summary>
    [Fact]
    public void Games_that_a_free_game_adds_are_announced_before_the_next_one_begins()
    {
        using var evening = new Evening(server: Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName, hasTools: true));
        // Switched on before the player sits down, together with a server that has the tools,
        // because the second wish goes through the tool proxy during the free games.
        DeveloperTools.AreOn = true;
        evening.Sit("Rastolo").Server.Wish = "free games";
        evening.Press("SPIN");
        evening.WaitFor("the posters", () => evening.IsIn("Rastolo_SelectFreeGame"));
        evening.Press("8");
        evening.WaitFor("the lake", () => evening.IsIn("Rastolo_FreeGame"));
        SlotToolProxy.Instance.Bring("{\"wish\":\"free games\"}");
        var news = evening.Stage.World.Scenes.FindAll<HighScoreEffect>()[0];
        // Eight games were chosen, so a total above 8 means that the added ones are already
        // counted while the announcement plays.
        evening.WaitFor("the announcement", () => news.IsPlaying && GameProxy.Instance.FreeGameTotalCount > 8);
        evening.WaitFor("its end", () =>
        {
            // Standing inside the condition, this is checked at every look until the announcement
            // is over, not just once at its end.
            Assert.False(SlotsMachine.Instance.SlotModule_IsSpin);
            return !news.IsPlaying;
        });
    }

    /// <summary>Whatever lies above all other places.</summary>
    static Sprite? PlaceIn(Evening evening) =>
        evening
            .Stage.World.Scenes.FindAll<Image>()
            .FindLast(static image => image.Owner.Name.StartsWith("Place ", StringComparison.Ordinal))
            ?.Sprite;
}
