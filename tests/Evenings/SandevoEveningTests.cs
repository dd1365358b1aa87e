/*
 * Plays the two halls of mirrors that the wish "keys" leads to. The first test opens a mirror in
 * the second hall, cuts the power and looks at which ones are left. The other goes on looking in
 * the queen's hall until the princess is found, and writes a word into a string for each event, so
 * that one comparison checks both the events and their order. Enter has to come before the first
 * Pick: it waits until the scene is there and its mirrors can be used.
 */
using SlotModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SandevoEveningTests
{
    /// <summary>What has been seen can't be looked into twice.</summary>
    [Fact]
    public void Mirrors_of_the_second_hall_that_were_seen_are_gone_after_a_power_cut()
    {
        var evening = new Evening().Sit("Sandevo");
        evening.Server.Wish = "keys";
        evening.Spin();
        evening.WaitFor("the doors", () => evening.IsIn("Sandevo_SelectBonusGame"), 60);
        evening.WaitFor("The queen’s hall");
        // Reading Value also demands that both names are on the screen, for if one had no place
        // the difference would be null and this would throw.
        Assert.Equal(480, (evening.PlaceOf("The princess’s hall") - evening.PlaceOf("The queen’s hall"))!.Value.X, 0.5f);
        evening.Press("The princess’s hall");
        var hall = Enter(evening);
        hall.Pick(3);
        // The cut may only come after the look has been answered, which shows in nine mirrors
        // being left and the first one being usable again.
        evening.WaitFor("the next look", () => hall.Items[0].Usable && hall.Closed.Length == 9);

        evening = evening.ComeBackAfterPowerCut();
        // The earlier hall belongs to the evening before the cut, so it is fetched anew.
        hall = Enter(evening);
        Assert.Equal([0, 1, 2, 4, 5, 6, 7, 8, 9], hall.Closed);
        Assert.False(hall.Items[3].Owner.Active);
        // No further mirror is picked here; the hall has to come to its end by itself.
        evening.WaitFor("the machine", () => evening.IsIn("Sandevo_MainGame") && evening.IsReady, 400);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>Whoever was in a mirror is heard as it turns, and only seen after that; then all mirrors are empty for another look.</summary>
    [Fact]
    public void In_the_queens_hall_somebody_stirs_at_each_look()
    {
        using var evening = new Evening().Sit("Sandevo");
        evening.Server.Wish = "keys";
        evening.Spin();
        evening.WaitFor("the doors", () => evening.IsIn("Sandevo_SelectBonusGame"), 60);
        evening.WaitFor("The queen’s hall");
        evening.Press("The queen’s hall");
        var (hall, heard) = (Enter<Sandevo_BonusGamePlayer>(evening, "Sandevo_BonusGame"), "");
        var stirs = hall._AfterSelectItem;
        stirs._SelectQueenAudio.To(() => heard += "queen ");
        stirs._SelectPrincessAudio.To(() => heard += "princess ");
        hall.OnSeen.To(() => heard += "seen ");
        // Both events add the same word, since the sound before them has already told who it is.
        foreach (var stir in (SceneEvent[])[stirs._SelectQueen, stirs._SelectPrincess])
            stir.To(() => heard += "stirs ");
        hall._ResetMirror.To(() => heard += "empty");
        // Mirrors are tried in turn, 0 to 4 and then 0 again, which works because all five are
        // closed after each look. The princess ends the loop, and the limit of 30 looks keeps it
        // from going on for ever.
        for (var (look, goesOn) = (0, true); goesOn && look < 30; look++)
        {
            heard = "";
            hall.Pick(look % 5);
            evening.WaitFor("an answer", () => heard.Length > 0);
            // This needs the sound to be alone at first: had anything else been heard by now, the
            // text would be longer and the look would be taken for the last.
            goesOn = heard == "queen ";
            for (var moment = 0; moment < 4 && look == 0; moment++)
            {
                evening.Stage.Run(0.4);
                evening.Stage.SavePicture($"out/queens-hall-{moment}.png");
            }

            // The word "empty" is the last to be written and has no space after it, so the text
            // ends with it once the look is over.
            evening.WaitFor("the others", () => heard.EndsWith("empty", StringComparison.Ordinal));
            Assert.Equal(goesOn ? "queen seen stirs empty" : "princess seen stirs empty", heard);
            if (goesOn)
                evening.WaitFor("the next look", () => hall.Items[0].Usable && hall.Closed.Length == 5);
        }

        evening.WaitFor("the machine", () => evening.IsIn("Sandevo_MainGame") && evening.IsReady, 60);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    static Sandevo_BonusGame2Player Enter(Evening evening) => Enter<Sandevo_BonusGame2Player>(evening, "Sandevo_BonusGame2");

    static T Enter<T>(Evening evening, string scene)
        where T : SandevoMirrors
    {
        // The scene is checked first, because before it is there the search may find nothing and
        // taking the first result would throw.
        evening.WaitFor("the hall", () => evening.IsIn(scene) && evening.Stage.World.Scenes.FindAll<T>()[0].Items[0].Usable, 60);
        return evening.Stage.World.Scenes.FindAll<T>()[0];
    }
}
