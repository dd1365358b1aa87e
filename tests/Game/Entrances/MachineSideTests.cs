/*
 * Tests what surrounds the reels of a machine: the shelf of entrances, the part that "More" opens,
 * the way out and the chat. Most tests sit down at a machine through Evening, hang extra entrances
 * with Hang and then press buttons by their labels. Layout is checked by comparing the rectangles
 * that Box works out. New entrances get a short run of the stage before anything is pressed or
 * measured.
 */
using BetGameModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class MachineSideTests
{
    [Fact]
    public void What_hangs_above_a_machine_waits_for_the_end_of_a_spin()
    {
        using var evening = new Evening().Sit();
        var opened = 0;
        // All three share one counter, so a press that lands on a neighbour would count as well.
        foreach (var key in (string[])["settings.codes", "settings.music", "slot.pays"])
            Hang(evening, key).Button.OnClick.Add(() => opened++);
        evening.Stage.Run(0.3);
        Open();
        Assert.Equal(1, opened);
        evening.Press("SPIN");
        Open();
        // The press during the spin is answered with a message, and the counter must still be 1
        // when that has come.
        evening.WaitFor("let the spin finish");
        Assert.Equal(1, opened);
        Assert.Empty(evening.Stage.Errors);

        // What is on this week may have taken its place above.
        void Open()
        {
            if (!evening.Sees("Music"))
                evening.Press("More");
            evening.Press("Music");
        }
    }

    [Fact]
    public void Escape_closes_what_hangs_below_before_it_leads_out_of_the_machine()
    {
        using var evening = new Evening().Sit();
        for (var i = 0; i < 7; i++)
            Hang(evening, "settings.codes");
        evening.Stage.Run(0.3);
        var below = evening.Stage.World.Scenes.Find("More entrances")!;
        evening.Press("More");
        Assert.Equal(1, below.Opacity);
        Escape();
        Assert.Equal(0, below.Opacity);
        Assert.False(Leaves());
        Escape();
        Assert.True(Leaves());

        // The half second after the key lets a fade end, because the opacity is compared with
        // exactly 0.
        void Escape()
        {
            evening.Stage.World.Input.KeyDown(Key.Escape);
            evening.Stage.World.Input.KeyUp(Key.Escape);
            evening.Stage.Run(0.5);
        }

        // Only a dialog that is active in the tree counts, not one that merely exists in a scene.
        bool Leaves() => evening.Stage.World.Scenes.FindAll<Dialog>().Exists(static dialog => dialog.Owner.ActiveInTree);
    }

    [Fact]
    public void What_hangs_below_a_line_at_the_edge_of_the_screen_is_seen_too()
    {
        using var stage = new Stage();
        // The side is built without Evening here, so no machine has to be entered to measure it.
        var side = TableScene.Side(stage.Show(static scene => Managers.Build(scene, isOnline: false)));
        for (var i = 0; i < 9; i++)
            side.Hang("🎯", "settings.codes");
        stage.Run(0.3);
        var below = stage.World.Scenes.Find("More entrances")!;
        Assert.Equal(3, below.Children.Count);
        Assert.True(below.Position.X + below.Size.X / 2 <= stage.World.Size.X);
    }

    [Fact]
    public void Whoever_wants_to_leave_free_games_hears_that_they_come_first()
    {
        using var evening = new Evening().Sit();
        // The wish has to be set before the spin that is to bring the free games.
        evening.Server.Wish = "free games";
        evening.Press("SPIN");
        evening.WaitForScene("Dunmora_FreeGame");
        evening.Stage.World.Scenes.Find("🚪")!.Get<Button>()!.Click();
        evening.WaitFor("Please let the free or bonus games finish first.", 5);
    }

    /// <summary>All halls but the first say before their name by how much their amounts are multiplied.</summary>
    [Theory, InlineData(0), InlineData(1)]
    public void However_much_is_on_the_title_has_the_place_beside_its_reels_to_itself(int room)
    {
        using var evening = new Evening().EnterLobby();
        evening.Server.House.Do(static turn => turn.Store.Run($"UPDATE player SET level = 10"));
        CallerProxy.Instance.Analysis($"/machine/1011/{room}");
        evening.WaitForScene("MachineHall_Slot");
        evening.Press("05");
        evening.WaitForScene("Dunmora_MainGame");
        var entrances = Enumerable.Range(0, 6).Select(_ => Hang(evening, "settings.codes")).ToArray();
        // News lights the dot of each entrance, and it is the dots that are measured against the
        // title below.
        foreach (var entrance in entrances)
            entrance.HasNews = true;
        evening.Stage.Run(0.3);
        evening.Stage.SavePicture("out/machine-shelf.png");
        var scenes = evening.Stage.World.Scenes;
        var name = scenes.Find("Halls")!.Find<Button>()!.Owner;
        // The badge, where it is active, stands before the name and so marks the left end of the
        // title; otherwise the name itself does.
        var (reels, hall) = (Box(scenes.Find("Machine")!), Box(name.FindObject("Badge") is { ActiveInTree: true } ratio ? ratio : name));
        Assert.All(scenes.Find("Shelf")!.FindAll<Entrance>(), entrance => Assert.InRange(Box(entrance.Dot).Right, 0, hall.Left));
        // Y grows upwards, so an image keeps clear of the reels when its foot is no lower than
        // their top.
        foreach (var place in (string[])["Shelf", "Jackpots"])
            Assert.All(scenes.Find(place)!.FindAll<Image>(), image =>
                Assert.True(Box(image.Owner).Foot >= reels.Top, $"{image.Owner.Name} hangs down to the reels")
            );
        evening.Press("More");
        // After "More" all six have to be visible, whether they found room on the shelf or below
        // it.
        Assert.All(entrances, static entrance => Assert.Equal(1, entrance.Owner.Opacity));
    }

    [Theory]
    [InlineData("Selquin2")]
    [InlineData("Suvalric")]
    public void The_chat_runs_between_what_is_pressed(string title)
    {
        using var evening = new Evening().Sit(title);
        var scenes = evening.Stage.World.Scenes;
        var (chat, reels) = (Box(scenes.Find("Chat")!), Box(scenes.Find("Machine")!));
        // The chat must not leave the screen at the foot, and it may reach left of the reels only
        // if it lies wholly beneath them.
        Assert.True(chat.Foot >= 0 && (chat.Left >= reels.Left || chat.Top < reels.Foot));
        var buttons = scenes.FindAll<Button>().Where(static button => button.Owner.Opacity > 0).Select(static button => Box(button.Owner));
        // Two boxes overlap only if they do so in both directions. The comparisons are strict, so
        // a button ending at 100 may touch a chat that begins at 100.
        Assert.DoesNotContain(buttons, button =>
            button.Left < chat.Right && button.Right > chat.Left && button.Foot < chat.Top && button.Top > chat.Foot
        );
    }

    /// <summary>
    /// Needs a scene with a shelf to be open already, otherwise the lookup fails.
    /// </summary>
    static Entrance Hang(Evening evening, string key) =>
        evening.Stage.World.Scenes.Find("Shelf")!.Find<Entrances>()!.Hang("🎁", key, tone: Tone.Red);

    /// <summary>
    /// Rect holds an offset from the position in X and Y and the width and height in Z and W, all
    /// scaled. At position 100 with offset -50, width 100 and scale 0.5, the box runs from 75 to
    /// 125.
    /// </summary>
    static (float Left, float Right, float Foot, float Top) Box(SceneObject item)
    {
        var (place, scale, own) = (item.Position, item.Scale, item.Rect);
        return (
            place.X + own.X * scale.X,
            place.X + (own.X + own.Z) * scale.X,
            place.Y + own.Y * scale.Y,
            place.Y + (own.Y + own.W) * scale.Y
        );
    }
}
