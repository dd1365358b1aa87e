/*
 * Checks which object a press, move or release reaches and what buttons, touch listeners, toggles
 * and sliders make of it. Tests build a scene in Show, feed Input with made-up pointer events and
 * step the stage, after which the listeners have written what they heard into _told, whose order
 * is compared as well. Input counts from the lower left corner of a screen of 1280 by 720, so an
 * object at (0, 0) has its middle at (640, 360). Stage and list are new for each test, as xUnit
 * makes an instance for each.
 */
using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine.Tests;

public sealed class PointerTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _told = [];

    Input Input => _stage.World.Input;

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// The button writes its name into _told at each click. With the default size and x and y of 0
    /// it covers 590 to 690 across and 335 to 385 upwards.
    /// </summary>
    Button Add(SceneObject parent, string name, float x, float y, float width = 100, float height = 50)
    {
        var button = parent.Child(name).At(x, y, width, height).Add(new Button());
        button.OnClick.To(_told, told => told.Add(name));
        return button;
    }

    /// <summary>
    /// Press and release both come before the step, so this is also the case of a tap that begins
    /// and ends within one frame.
    /// </summary>
    void Tap(float x, float y)
    {
        Input.Press(x, y);
        Input.Release(x, y);
        _stage.Step();
    }

    [Fact]
    public void A_tap_reaches_the_topmost_button_only()
    {
        Button below = null!,
            above = null!,
            raised = null!;
        _stage.Show(o =>
        {
            // The layer is the first child and would lie below the other buttons; only the Layer
            // of its group lifts it above them.
            var layer = o.Child("Layer");
            layer.Add(new Group { Layer = 1 });
            raised = Add(layer, "raised", 0, 0, 20, 20);
            below = Add(o, "below", 0, 0);
            above = Add(o, "above", 20, 0);
        });
        // At 640 all three overlap, as raised covers 630 to 650. At 655 only above and below do,
        // and 600 belongs to below alone, because above begins at 610.
        Tap(640, 360);
        Tap(655, 360);
        Tap(600, 360);
        raised.Enabled = false;
        above.Usable = false;
        // Nothing is told this time: a button that is not usable still keeps the tap from the one
        // below it, while the disabled one no longer counts.
        Tap(640, 360);
        Assert.Equal(["raised", "above", "below"], _told);
        Assert.False(above.Click());
        Assert.True(below.Click());
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_pressed_button_answers_at_its_edge_though_it_has_shrunk(bool clips, bool hasListener)
    {
        _stage.Show(o =>
        {
            var button = Add(o, "x", 0, 0).Owner;
            button.Add(new Group { Clips = clips });
            if (hasListener)
                button.Add(new TouchEvents());
        });
        // One unit inside the upper right corner. The point is 49 from the middle and half the
        // width is 50, so once the button is smaller than 0.98 of its size the pointer is outside
        // what is drawn, and the release has to count all the same.
        Input.Press(689, 384);
        _stage.Run(0.3);
        Input.Release(689, 384);
        _stage.Step();
        Assert.Equal(["x"], _told);
    }

    /// <summary>A window opens over the button or goes from above it; or one view takes another's place.</summary>
    [Theory]
    [InlineData("opens", 0.15, 0.02)]
    [InlineData("closes", 0.15, 0.02)]
    [InlineData("is replaced", 0.15, 0.02)]
    // Both presses were quick, but the first frame wasn't.
    [InlineData("closes", 0, 1)]
    public void The_second_of_two_quick_presses_is_not_for_what_the_first_has_brought(string how, double pause, double length)
    {
        _stage.Show(o =>
        {
            var (first, second) = (Add(o, "first", 0, 0).Owner, Add(o, "second", 0, 0).Owner);
            // The group lifts whichever object plays the window: the second when it opens over the
            // first, the first when it goes from above the second. Views that replace each other
            // need no layer.
            if (how != "is replaced")
                (how == "opens" ? second : first).Add(new Group { Layer = 1 });
            // Only a window that closes has the second button waiting beneath it from the start;
            // otherwise the first click brings it.
            second.Active = how == "closes";
            first
                .Get<Button>()!
                .OnClick.To(() =>
                {
                    (first.Active, second.Active) = (how == "opens", true);
                    // Here nothing has covered or uncovered anything, so the pointer must be told
                    // that another view has come.
                    if (how == "is replaced")
                        _stage.World.Pointer.Replaced();
                });
        });
        Tap(640, 360);
        _stage.Run(pause);
        Input.Press(642, 361);
        Input.Release(642, 361);
        // In the last row this one frame takes a whole second. The press must still be taken as
        // quick, so the length of the frame that handles it may not count as time to look.
        _stage.Step(length);
        Assert.Equal(["first"], _told);
        // After this wait the new button is open to presses, and two taps in direct succession
        // both count, since the first of them changes nothing on the screen.
        _stage.Run(0.2);
        Tap(642, 361);
        Tap(642, 361);
        Assert.Equal(["first", "second", "second"], _told);
    }

    [Theory]
    [InlineData("released elsewhere")]
    [InlineData("hidden while pressed")]
    [InlineData("another window came")]
    [InlineData("group not touchable")]
    [InlineData("outside the clip")]
    public void These_are_no_clicks(string how)
    {
        SceneObject box = null!;
        Button button = null!;
        _stage.Show(o =>
        {
            box = o.Child("Box").At(0, 0, 60, 60);
            // The clip shows the button only from 610 to 670, though it reaches from 590 to 690; a
            // press at 680 is on the button but not on anything visible.
            box.Add(new Group { Clips = true, Touchable = how != "group not touchable" });
            button = Add(box, "x", 0, 0);
        });
        var x = how == "outside the clip" ? 680 : 640;
        Input.Press(x, 360);
        _stage.Step();
        if (how == "hidden while pressed")
            box.Active = false;
        if (how == "another window came")
            Input.LetGo();
        Input.Release(how == "released elsewhere" ? 900 : x, 360);
        _stage.Step();
        Assert.Empty(_told);
        // A press that comes to nothing must not leave the button shrunk either.
        Assert.Equal(Vector3.One, button.Owner.LocalScale);
    }

    [Fact]
    public void A_press_whose_end_was_lost_ends_with_the_next_one()
    {
        _stage.Show(o =>
        {
            foreach (var (name, x) in new[] { ("card", 0), ("coin", 200) })
            {
                var item = o.Child(name).At(x, 0, 80, 80).Add(new TouchEvents { Draggable = name == "coin" });
                item.OnDown.To(_told, (t, _) => t.Add($"{name} down"));
                item.OnUp.To(_told, (t, _) => t.Add($"{name} up"));
                item.OnDragEnd.To(_told, (t, _) => t.Add($"{name} dropped"));
            }
        });
        Input.Press(640, 360);
        _stage.Step();
        // The release of the card is missing. The new press has to end the old one first, or the
        // card would stay pressed for good.
        Input.Press(840, 360);
        Input.Move(860, 360);
        // The coin was being dragged, so its lost end tells both "up" and "dropped". The card is
        // not draggable and is never dropped.
        Input.Press(640, 360);
        Input.Release(640, 360);
        _stage.Step();
        Assert.Equal(["card down", "card up", "coin down", "coin up", "coin dropped", "card down", "card up"], _told);
    }

    [Fact]
    public void Every_component_of_the_object_hears_of_the_press_and_once_of_its_end()
    {
        _stage.Show(o =>
        {
            var window = o.Child("Window").At(0, 0, 300, 300);
            var content = window.Child("Content").At(0, 0, 300, 900);
            // The list starts at the top of its content, so the upper third, where this button
            // lies, fills the window and is under the pointer.
            var events = Add(content, "click", 0, 300, 300, 300).Owner.Add(new TouchEvents());
            events.OnDown.To(_told, static t => t.Add("down"));
            events.OnUp.To(_told, static t => t.Add("up"));
            window.Add(new ScrollView { Content = content });
        });
        Tap(640, 360);
        Assert.Equal(["down", "up", "click"], _told);

        _told.Clear();
        Input.Press(640, 360);
        // The moves turn the press into scrolling. That ends it for the listener and the button,
        // and the later release must not tell "up" a second time or click.
        Input.Move(640, 380);
        Input.Move(640, 390);
        Input.Release(640, 390);
        _stage.Step();
        Assert.Equal(["down", "up"], _told);
    }

    [Fact]
    public void A_button_gives_way_without_slipping_from_under_the_pointer_or_out_of_an_animation()
    {
        Button button = null!;
        _stage.Show(o => button = Add(o, "x", 0, 0, 300, 50));
        // One unit inside the left edge of a button that is 300 wide, where even a slight
        // shrinking would move the edge past the pointer.
        Input.Press(640 - 149, 360);
        _stage.Run(0.3);
        Assert.InRange(button.Owner.WorldMatrix.M11, 0.9f, 0.97f);
        Input.Release(640 - 149, 360);
        _stage.Step();
        Assert.Equal(["x"], _told);

        button.Run(Motions.Pop(0.5f).Over(button.Owner, 0.3));
        _stage.Run(0.1);
        // This tap falls into the running animation, which also sets the scale. Both have to work
        // together so that exactly 1 remains when they are over.
        Tap(640, 360);
        Input.Leave();
        _stage.Run(0.5);
        Assert.Equal(["x", "x"], _told);
        Assert.Equal(1, button.Owner.WorldMatrix.M11);
    }

    [Fact]
    public void An_unusable_button_is_grey_with_all_that_is_on_it_and_keeps_its_colours()
    {
        using var white = new Sprite(10, 10, static canvas => canvas.Clear(SKColors.White));
        Button button = null!;
        _stage.Show(o =>
        {
            var item = o.Child("Button").At(0, 0, 100, 100);
            item.Add(new Image { Sprite = white, Color = new SKColorF(1, 0.2f, 0) });
            item.Child("Icon").At(20, 0, 20, 20).Add(new Image { Sprite = white });
            button = item.Add(new Button { Usable = false });
        });
        // Each channel is multiplied by about 0.45: 255 becomes 115 and 51 becomes 23. The point
        // 620 shows the button's own image and 660 the icon, which spans 650 to 670.
        Assert.Equal([new(115, 23, 0), new(115, 115, 115)], [At(620), At(660)]);
        button.Usable = true;
        // The full colours come back without being set again, so the shade was never written into
        // the images.
        Assert.Equal([new(255, 51, 0), new(255, 255, 255)], [At(620), At(660)]);

        // Takes a new picture at each call, so a change is seen without a step. The row 360 runs
        // through the middle of button and icon.
        SKColor At(int x)
        {
            using var picture = _stage.Picture();
            using var pixels = SKBitmap.FromImage(picture);
            return pixels.GetPixel(x, 360);
        }
    }

    [Fact]
    public void A_click_event_can_be_taken_away_and_raised_later()
    {
        Button button = null!;
        _stage.Show(o => button = Add(o, "kept", 0, 0));
        // The listener from Add hangs on this event and goes with it, so the tap reaches only the
        // guard until the kept event is raised by hand.
        var kept = button.OnClick;
        button.OnClick = new SceneEvent();
        button.OnClick.Add(() => _told.Add("guard"));
        Tap(640, 360);
        kept.Raise();
        Assert.Equal(["guard", "kept"], _told);
    }

    /// <summary>What the player sees at a point is what the pointer reaches there, however things are grouped.</summary>
    [Fact]
    public void The_pointer_reaches_what_is_drawn_on_top()
    {
        var colors = new Dictionary<SKColor, SceneObject>();
        _stage.Show(o =>
        {
            // The fixed seed builds the same tree in each run, so a failure can be repeated.
            var chance = new Random(7);
            for (var i = 0; i < 60; i++)
            {
                var parent = o;
                // Goes one level deeper with a chance of two in three for as long as there are
                // children, which gives nested trees as well as neighbours.
                while (parent.Children.Count > 0 && chance.Next(3) > 0)
                    parent = parent.Children[chance.Next(parent.Children.Count)];
                var item = parent
                    .Child($"{i}")
                    .At(chance.Next(-200, 200), chance.Next(-150, 150), chance.Next(60, 300), chance.Next(60, 300));
                // Red alone tells the items apart, as it rises by 3 from 40 to 217 without
                // overflow, so a pixel leads back to exactly one item.
                var color = new SKColor((byte)(40 + i * 3), (byte)(i * i * 7), (byte)(i * 101));
                colors[color] = item;
                item.Add(new Image { Sprite = new Sprite(4, 4, canvas => canvas.Clear(color)) });
                item.Add(new Touchable());
                // About a third of the items get a group. Half of those clip, and half get a layer
                // from 0 to 3, so that clips and layers also occur within each other.
                if (chance.Next(3) == 0)
                    item.Add(new Group { Clips = chance.Next(2) == 0, Layer = chance.Next(2) == 0 ? chance.Next(4) : null });
            }
        });
        using var picture = _stage.Picture();
        using var pixels = SKBitmap.FromImage(picture);
        var different = new List<string>();
        // Pixels of no known colour, such as the background, are skipped. For the others the
        // middle of the pixel is asked for, with y turned round because pictures count from the
        // top. The pattern with var also matches null, so a seen item that nothing reaches is
        // reported too.
        for (var x = 5; x < 1280; x += 23)
        for (var y = 5; y < 720; y += 23)
            if (
                colors.TryGetValue(pixels.GetPixel(x, y), out var seen)
                && _stage.World.Pointer.At(new Vector2(x + 0.5f, 720 - y - 0.5f)) is var hit
                && hit != seen
            )
                different.Add($"({x}, {y}): seen {seen}, reached {hit}");
        Assert.Empty(different);
    }

    [Fact]
    public void Only_the_seen_part_of_a_picture_is_touched()
    {
        using var half = new Sprite(100, 100, static canvas =>
            canvas.DrawRect(0, 0, 50, 100, new SKPaint { Color = SKColors.White.WithAlpha(150) })
        )
        {
            Margin = 25,
        };
        Touchable button = null!;
        _stage.Show(o =>
        {
            button = Add(o, "x", 0, 0, 200, 200);
            button.OnlyWhereSeen = button.Owner.Add(new Image { Sprite = half });
        });
        Tap(560, 360);
        // The button spans 540 to 740, so this point is on it but in the clear right half of its
        // picture.
        Tap(730, 360);
        Assert.Equal(["x"], _told);
        // The white half has an alpha of 150 / 255, about 0.59. That was enough before, but a
        // threshold of 1 shuts it out.
        button.SeenFrom = 1;
        Tap(560, 360);
        Assert.Equal(["x"], _told);
    }

    [Fact]
    public void What_is_dragged_can_be_dropped_and_a_long_press_is_no_click()
    {
        TouchEvents coin = null!;
        _stage.Show(o =>
        {
            o.Child("Slot").At(200, 0, 80, 80).Add(new TouchEvents()).OnDrop.To(_told, static (t, item) => t.Add($"got {item.Owner.Name}"));
            coin = o.Child("Coin").At(0, 0, 50, 50).Add(new TouchEvents { Draggable = true, HoldTime = 0.4 });
            coin.OnDrag.To(coin.Owner, static (c, _, by) => c.AnchoredPosition += by);
            coin.OnHold.To(_told, static t => t.Add("held"));
            coin.OnClick.To(_told, static t => t.Add("click"));
        });
        // Held for 0.5 seconds with a HoldTime of 0.4, so the hold is told and the release that
        // follows is no click. The tap after it is a click again.
        Input.Press(640, 360);
        _stage.Run(0.5);
        Input.Release(640, 360);
        Tap(640, 360);
        Assert.Equal(["held", "click"], _told);

        Input.Press(640, 360);
        Input.Move(700, 360);
        Input.Move(840, 360);
        // The coin has followed the pointer and lies over the slot, but what is dragged must not
        // catch its own drop.
        Input.Release(840, 360);
        _stage.Step();
        Assert.Equal("got Coin", _told[^1]);
        // The whole way arrives, 60 + 140, so nothing is lost at the start of the drag.
        Assert.Equal(new Vector2(200, 0), coin.Owner.AnchoredPosition);
    }

    [Fact]
    public void Being_over_something_ends_when_that_moves_away()
    {
        TouchEvents item = null!;
        _stage.Show(o =>
        {
            item = o.Child("Item").At(0, 0, 50, 50).Add(new TouchEvents());
            item.OnEnter.To(_told, static t => t.Add("enter"));
            item.OnExit.To(_told, static t => t.Add("exit"));
        });
        Input.Move(640, 360);
        _stage.Step();
        item.Owner.AnchoredPosition = new Vector2(300, 0);
        // The pointer has not moved since. What lies under it must be looked up in each step, not
        // only on a move.
        _stage.Step();
        Assert.Equal(["enter", "exit"], _told);
    }

    [Fact]
    public void Of_a_group_one_toggle_is_on_whoever_joins_or_leaves()
    {
        Toggle a = null!,
            b = null!;
        ToggleGroup group = null!;
        _stage.Show(o =>
        {
            group = o.Add(new ToggleGroup());
            a = o.Child("A").At(0, 0, 50, 50).Add(new Toggle { Group = group, IsOn = true });
            b = o.Child("B").At(100, 0, 50, 50).Add(new Toggle { IsOn = true });
            a.OnChange.To(_told, static (t, on) => t.Add($"a {on}"));
        });
        // A toggle that is on when it joins takes the place of the one chosen so far, so a goes
        // off and tells it.
        b.Group = group;
        Assert.Same(b, group.Chosen);
        // Tapping the chosen toggle leaves it on, because a group may not be left without a
        // choice.
        Tap(740, 360);
        Assert.True(b.IsOn);
        Tap(640, 360);
        Assert.Same(a, group.Chosen);
        // Outside the group a keeps its state and no longer goes off when b is chosen.
        a.Group = null;
        Tap(740, 360);
        Assert.True(a.IsOn && b.IsOn);
        Assert.Equal(["a False", "a True"], _told);
    }

    [Fact]
    public void A_slider_keeps_its_value_in_its_range()
    {
        Slider slider = null!;
        _stage.Show(o =>
        {
            var item = o.Child("Slider").At(0, 0, 200, 20);
            // Value is set before Min and Max here and must come out as 30 all the same.
            slider = item.Add(
                new Slider
                {
                    Value = 30,
                    Min = 10,
                    Max = 60,
                    WholeNumbers = true,
                    Knob = item.Child("Knob").At(0, 0, 20, 30),
                }
            );
        });
        slider.OnChange.Add(value => _told.Add($"{value}"));
        Assert.Equal(30, slider.Value);
        slider.Value = 99;
        // The lower limit pulls the value from 60 down to 50 and the knob to the right end, half
        // of 200. This is not told, as the list at the end has no "50".
        slider.Max = 50;
        Assert.Equal((50, 100), (slider.Value, slider.Knob!.LocalPosition.X));
        // The middle of the slider stands for (10 + 50) / 2 = 30. The move then leaves it to the
        // left and below; the drag still holds and stops at Min.
        Input.Press(640, 360);
        Input.Move(300, 300);
        Input.Release(300, 300);
        _stage.Step();
        Assert.Equal(["60", "30", "10"], _told);
    }
}
