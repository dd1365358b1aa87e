/*
 * Checks scrolling by drag, flick, wheel, keys and bar, and the turning of pages. Swipe plays a
 * finger over several frames, because speed and direction only come from moves spread over time;
 * the tests then let the stage run until the motion is over. Offset.Y is the way from the top in
 * units, while DownPosition runs from 1 at the top to 0 at the end. Ranges are checked where
 * motion is under way, exact values where it must have settled.
 */
using System.Numerics;

namespace Zelk.Engine.Tests;

public sealed class ScrollTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _told = [];

    Input Input => _stage.World.Input;

    public void Dispose() => _stage.Dispose();

    /// <summary>A list in the middle of the screen.</summary>
    static ScrollView List(SceneObject parent, float height = 300, float content = 10_000)
    {
        // The window reaches from 490 to 790 across and, at the default height, from 210 to 510
        // upwards; swipes have to begin inside it.
        var window = parent.Child("Window").At(0, 0, 300, height);
        return window.Add(new ScrollView { Content = window.Child("Content").At(0, 0, 300, content) });
    }

    /// <summary>
    /// The path and the number of frames stay the same however many moves share a frame, since the
    /// stage steps only after the last move of each. The pointer is released where it already is,
    /// without a pause.
    /// </summary>
    void Swipe(Vector2 from, Vector2 to, int frames = 6, int movesInAFrame = 1)
    {
        Input.Press(from.X, from.Y);
        _stage.Step();
        for (var i = 1; i <= frames * movesInAFrame; i++)
        {
            var at = Vector2.Lerp(from, to, i / (float)(frames * movesInAFrame));
            Input.Move(at.X, at.Y);
            if (i % movesInAFrame == 0)
                _stage.Step();
        }

        Input.Release(to.X, to.Y);
        _stage.Step();
    }

    [Fact]
    public void A_drag_over_a_button_scrolls_and_does_not_click()
    {
        ScrollView view = null!;
        var positions = new List<float>();
        _stage.Show(o =>
        {
            var window = o.Child("Window").At(0, 0, 200, 100);
            var content = window.Child("Content");
            content.Size = new Vector2(200, 500);
            // The row lies 20 to 80 below the top of the content and the window is 100 high, so
            // the press in its middle starts on this button.
            content.Child("Row").At(0, 200, 200, 60).Add(new Button()).OnClick.To(_told, static t => t.Add("click"));
            view = window.Add(new ScrollView { Content = content });
            view.OnScroll.To(positions, static (p, at) => p.Add(at.Y));
        });
        _stage.Step();
        Assert.Equal(1, view.DownPosition);

        Input.Press(640, 360);
        _stage.Step();
        for (var i = 1; i <= 5; i++)
        {
            Input.Move(640, 360 + i * 8);
            _stage.Step();
        }

        Input.Release(640, 400);
        _stage.Step();
        Assert.Empty(_told);
        // All 40 units of the drag must arrive, including those that were needed to tell it from a
        // tap.
        Assert.True(view.Offset.Y >= 40, $"moved {view.Offset.Y}");
        _stage.Run(3);
        Assert.InRange(view.DownPosition, 0, 0.95f);

        view.DownPosition = 0;
        // The farthest offset is the content less the window: 500 - 100.
        Assert.Equal(400, view.Offset.Y);
        Input.Move(640, 360);
        // One notch is worth 60 and is not jumped but glided: after one frame the list is on its
        // way, after half a second it is at 340.
        Input.Wheel(0, 1);
        _stage.Step();
        Assert.InRange(view.Offset.Y, 341, 399);
        _stage.Run(0.5);
        Assert.Equal(340, view.Offset.Y, 0.01f);
        Assert.Equal(view.DownPosition, positions[^1]);
        // The second key comes before the first has had any effect, and both count: 340 - 2 * 60 =
        // 220.
        Input.KeyDown(Key.Up);
        Input.KeyDown(Key.Up);
        _stage.Run(0.5);
        Assert.Equal(220, view.Offset.Y, 0.01f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(16)]
    public void A_flick_runs_out_however_often_the_mouse_tells_of_it(int movesInAFrame)
    {
        ScrollView view = null!;
        _stage.Show(o => view = List(o));
        Swipe(new(640, 260), new(640, 380), movesInAFrame: movesInAFrame);
        var atRelease = view.Offset.Y;
        _stage.Run(3);
        // Both rows must end in the same range. A speed taken from the last move alone would be
        // far too small with 16 moves in a frame.
        Assert.InRange(view.Offset.Y - atRelease, 250, 450);
    }

    [Fact]
    public void A_press_anywhere_inside_stops_a_list_that_runs()
    {
        ScrollView view = null!;
        _stage.Show(o =>
        {
            view = List(o);
            view.Content.Child("Row").Fill().Add(new Button());
        });
        Swipe(new(640, 260), new(640, 380));
        // The press lands on a button that fills the content, and yet the list beneath has to hear
        // of it and stop.
        Input.Press(640, 360);
        _stage.Step();
        var stopped = view.Offset.Y;
        _stage.Run(1);
        Assert.Equal(stopped, view.Offset.Y);
    }

    [Fact]
    public void The_way_of_a_swipe_says_whether_the_list_or_the_pages_in_it_are_meant()
    {
        ScrollView list = null!;
        PageView pages = null!;
        _stage.Show(o =>
        {
            list = List(o);
            var banner = list.Content.Child("Banner").Fill();
            var row = banner.Child("Pages").Fill();
            row.Child("1").Fill();
            row.Child("2").Fill();
            pages = banner.Add(new PageView { Content = row });
        });
        Swipe(new(640, 300), new(645, 400));
        // A way of 100 upwards and 5 sideways belongs to the list, though it begins on the pages.
        Assert.True(list.Offset.Y > 90);
        Assert.Equal(0, pages.Current);
        list.DownPosition = 1;
        Swipe(new(700, 300), new(600, 305));
        // Now 100 sideways and 5 upwards: the list may not move even by those 5.
        Assert.Equal((0, 1), (list.Offset.Y, pages.Current));
        // The pointer is still over the pages, which have no use for a wheel turned downwards, so
        // it goes on to the list.
        Input.Wheel(0, -1);
        _stage.Step();
        Assert.True(list.Offset.Y > 0);
    }

    [Fact]
    public void The_end_gives_way_and_comes_back_and_a_position_can_be_set_before_the_list_is_shown()
    {
        ScrollView view = null!;
        _stage.Show(o =>
        {
            view = List(o, content: 500);
            view.Owner.Active = false;
        });
        // The list is hidden and has to keep the wish until it is laid out. The end is at 500 -
        // 300 = 200.
        view.DownPosition = 0;
        view.Owner.Active = true;
        _stage.Step();
        Assert.Equal(200, view.Offset.Y);

        Input.Press(640, 260);
        Input.Move(640, 400);
        _stage.Step();
        // The pull of 140 would lead to 340; beyond the end the list follows only in part.
        Assert.InRange(view.Offset.Y, 210, 300);
        Input.Release(640, 400);
        _stage.Run(1);
        Assert.Equal(200, view.Offset.Y, 1);
    }

    [Fact]
    public void The_knob_of_a_bar_stays_under_the_pointer()
    {
        ScrollView view = null!;
        Scrollbar bar = null!;
        _stage.Show(o =>
        {
            var groove = o.Child("Bar").At(200, 0, 20, 300);
            bar = groove.Add(new Scrollbar { Knob = groove.Child("Knob") });
            var window = o.Child("Window").At(0, 0, 300, 300);
            view = window.Add(new ScrollView { Content = window.Child("Content").At(0, 0, 300, 900), DownBar = bar });
        });
        // The knob takes the share of the groove that the window shows of its content: 300 * 300 /
        // 900.
        Assert.Equal(100, bar.Knob.Size.Y, 2);
        // The knob starts at 410 to 510, so it is gripped near its upper end and must not jump to
        // put its middle under the pointer. It has 300 - 100 = 200 to go, and 100 of them are half
        // the way.
        Swipe(new(840, 505), new(840, 405));
        Assert.Equal(0.5f, view.DownPosition, 2);
        Assert.Equal(0, bar.Knob.LocalPosition.Y, 1);
    }

    [Fact]
    public void Pages_turn_by_swipe_and_tell_their_number()
    {
        PageView pages = null!;
        _stage.Show(o =>
        {
            var window = o.Child("Window").At(0, 0, 400, 200);
            var content = window.Child("Content").Fill();
            for (var i = 0; i < 3; i++)
                content.Child($"{i}").At(0, 0, 400, 200);
            pages = window.Add(new PageView { Content = content });
            pages.OnPage.To(_told, static (t, page) => t.Add($"{page}"));
        });
        // A quarter of the page's width is enough to turn it. The third swipe finds no page after
        // the last, so nothing is told for it.
        foreach (var (from, to) in new[] { (700, 600), (700, 600), (700, 600), (600, 700) })
        {
            Swipe(new(from, 360), new(to, 360));
            _stage.Run(1);
        }

        Assert.Equal(["1", "2", "1"], _told);
        Assert.Equal(0, pages.Content.Children[1].AnchoredPosition.X, 1);
    }
}
