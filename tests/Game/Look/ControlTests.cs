/*
 * Puts the controls of the kit into a window and works them through the input as a player would:
 * by tapping, typing and dragging. The steps share one stage and one focus, and their results are
 * partly checked on the way and partly at the end, after the picture is saved. The second test has
 * tabs whose number and names are known late, and asks whether the last one still lies within the
 * width given and can be reached.
 */
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class ControlTests
{
    /// <summary>A window with every control, used as a player would, and drawn to be looked at.</summary>
    [Fact]
    public void Every_control_answers_the_player()
    {
        using var stage = new Stage();
        var chosen = new List<string>();
        Toggle music = null!;
        Slider volume = null!;
        Toggle[] tabs = [];
        ScrollView list = null!;
        TextField name = null!;
        Button grey = null!;
        stage.Show(scene =>
        {
            scene.Backdrop(Palette.Night);
            var panel = scene.Child("Panel").At(0, 0, 1120, 640);
            panel.Draw(Look.Panel(Palette.Night));
            panel.Child("Title").At(0, 268, 500, 60).Write("Settings", Styles.Golden.Sized(40));
            panel.IconButton("❌", 512, 272, 34).Key = Key.Escape;

            tabs = panel.Tabs(-530, 200, "All", "Favourites", "Slots", "遊戲紀錄");
            // A tab is known by the name of its object, which is the word it was made with.
            foreach (var tab in tabs)
                tab.OnClick.Add(() => chosen.Add(tab.Owner.Name));
            Row("Music", 130);
            music = panel.Switch(-90, 130, isOn: true);
            Row("Vibration", 70);
            panel.Switch(-90, 70);
            Row("Volume", 10);
            volume = panel.Slider(Tone.Gold, -140, 10, 240, 0, 100);
            // Set away from the middle, so that the later tap there has something to change.
            volume.Value = 60;
            Row("Name", -56);
            name = panel.Field("Your name", -140, -56, 260);
            Row("Code", -120);
            panel.Field("Code from a friend", -140, -120, 260);
            panel.Button("Save", Tone.Green, -400, -230, 200);
            grey = panel.Button("Claim", Tone.Red, -180, -230, 200);
            // It is tapped later on to show that a control out of use takes a tap without an
            // error.
            grey.Usable = false;

            list = panel.List(290, -30, 460, 500);
            for (var i = 1; i <= 40; i++)
            {
                var row = list.Content.Child($"Row {i}").At(0, 0, 0, 64);
                row.Draw(Look.Pill);
                row.Emoji(
                    i % 3 == 0 ? "🐲"
                        : i % 3 == 1 ? "🪙"
                        : "🎁",
                    -180,
                    0,
                    40
                );
                row.Child("Text").Fill(76, 0, 130, 0).Write($"{i}. Dragon Gate", Styles.Left.Sized(20));
                row.Button("Go", Tone.Blue, 150, 0, 90, 44);
            }

            // Called above its declaration, which a local function allows; it places the word to
            // the left of the control at the same height.
            void Row(string word, float y) => panel.Child(word).At(-440, y, 180, 40).Write(word, Styles.Left.Sized(22));
        });
        var input = stage.World.Input;

        // Presses and releases at the middle of the object, then lets 0.4 seconds pass so that the
        // control can settle before the next step.
        void Tap(SceneObject item)
        {
            input.Press(item.Position.X, item.Position.Y);
            input.Release(item.Position.X, item.Position.Y);
            stage.Run(0.4);
        }

        Tap(tabs[2].Owner);
        Assert.Equal(["Slots"], chosen);
        Tap(music.Owner);
        Assert.False(music.IsOn);
        // A second tap turns the music on again, so the saved picture shows the switch as it
        // began.
        Tap(music.Owner);
        Tap(volume.Owner);
        // The middle of a slider from 0 to 100 is 50, whatever it stood at before.
        Assert.Equal(50, volume.Value, 1);
        Tap(grey.Owner);
        // The tap gives the field the focus, without which the typed text would have nowhere to
        // go.
        Tap(name.Owner);
        input.Type("Lucky 金龍 🐉");
        // Taken once before the drag, as the row itself moves along with the list. The point 100
        // to the left stays clear of the row's "Go" button.
        var row = list.Content.Children[3].Position;
        input.Press(row.X - 100, row.Y);
        // Ten moves of 15 end at 135, where the button is let go. They come one to a step, so the
        // list sees a drag and not a jump.
        for (var i = 0; i < 10; i++)
        {
            input.Move(row.X - 100, row.Y + i * 15);
            stage.Step();
        }

        input.Release(row.X - 100, row.Y + 135);
        stage.Run(0.5);
        // Less than the full 135 is asked for, which leaves room for a stretch at the start that
        // doesn't scroll.
        Assert.True(list.Offset.Y > 100);
        stage.SavePicture("out/controls.png");
        Assert.Equal("Lucky 金龍 🐉", name.Text);
        Assert.Empty(stage.Errors);
    }

    /// <summary>How many pages there are, and what they are called, the server says.</summary>
    [Fact]
    public void The_last_of_many_tabs_stays_within_the_window()
    {
        using var stage = new Stage();
        DynamicPageController tabs = null!;
        var opened = "";
        stage.Show(scene => tabs = scene.ChangingTabs(-400, 0, 800, page => opened += $"{page} "));
        // Nine long names must share a width of 800, which leaves each tab about 89.
        tabs.CreatePages(9, [.. Enumerable.Range(1, 9).Select(static page => $"Winter evening {page}")]);
        stage.Run(0.1);
        var last = tabs._root.FindAll<PageIndexItem>()[^1].Owner.Position;
        // The strip ends 400 right of the centre, at 640 + 400 = 1040. The middle of the last tab
        // must lie within the last 100 before that.
        Assert.InRange(last.X, 940, 1040);
        stage.World.Input.Press(last.X, last.Y);
        stage.World.Input.Release(last.X, last.Y);
        stage.Step();
        // Pages are told from 0, so the ninth is 8. Comparing the whole text also shows that
        // creating the pages opened none and that the tap counted once.
        Assert.Equal("8 ", opened);
    }
}
