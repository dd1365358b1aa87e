/*
 * Tests a banner whose pages turn by time, by finger or by setting Page. Build lays out pages 100
 * wide with gaps of 10, so page n is shown when the row stands at -110 * n, and then calls
 * OnInitial, which the banner needs before use and again after Reset. Drag and the pointer methods
 * play the finger, and running the stage lets the row settle. Shown then compares the row's
 * position, the lit light and the page number, which must agree.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class BannerTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<int> _turned = [];
    BannerPlayLoopController _banner = null!;

    public void Dispose() => _stage.Dispose();

    void Build(int pages)
    {
        _stage.Show(scene =>
        {
            var window = scene.Child("Banner").At(0, 0, 100, 50);
            var row = window.Child("Row");
            for (var i = 0; i < pages; i++)
                row.Child($"Page {i}").At(0, 0, 100, 50);
            var lights = scene.Child("Lights");
            // Four lights for at most three pages: the banner has to take as many as it has pages
            // and leave the rest alone.
            for (var i = 0; i < 4; i++)
                lights.Child($"Light {i}").Add(new Image());
            _banner = window.Add(
                new BannerPlayLoopController
                {
                    PageRoot = row,
                    SampleWidth = window,
                    SpacingWidth = 10,
                    PageLightRoot = lights,
                }
            );
            _banner.OnPage.To(_turned.Add);
        });
        _banner.OnInitial();
    }

    /// <summary>How far the row is from showing a page, the lit page, and the page itself.</summary>
    (float, int, int) Shown() =>
        (MathF.Round(_banner.PageRoot!.AnchoredPosition.X), Array.FindIndex(_banner.Light, static l => l.Enabled), _banner.Page);

    /// <summary>
    /// Moves in ten steps with a frame after each, so that the banner follows a finger and sees no
    /// single jump, and then gives the row 0.3 seconds to settle.
    /// </summary>
    void Drag(float way)
    {
        _stage.World.Input.Press(640, 360);
        for (var i = 1; i <= 10; i++)
        {
            _stage.World.Input.Move(640 + way * i / 10, 360);
            _stage.Step();
        }

        _stage.World.Input.Release(640 + way, 360);
        _stage.Run(0.3);
    }

    [Fact]
    public void Pages_turn_by_themselves_and_go_around()
    {
        Build(3);
        Assert.Equal((0, 0, 0), Shown());
        // 5.3 seconds hold one wait and the movement after it; the 10.6 below hold two more, the
        // last of which leads from page 2 around to 0.
        _stage.Run(5.3);
        Assert.Equal((-110, 1, 1), Shown());
        _stage.Run(10.6);
        Assert.Equal((0, 0, 0), Shown());
        Assert.Equal([1, 2, 0], _turned);
    }

    /// <summary>
    /// 40 units turn a page, and to the right they lead from page 0 around to 2. 12 units are too
    /// few, and the row goes back. 500 units, more than four pages, still turn just one.
    /// </summary>
    [Theory]
    [InlineData(-40, 1)]
    [InlineData(40, 2)]
    [InlineData(-12, 0)]
    [InlineData(500, 2)]
    public void A_finger_turns_them_by_one(float way, int page)
    {
        Build(3);
        Drag(way);
        Assert.Equal((-110 * page, page, page), Shown());
    }

    [Fact]
    public void A_finger_that_has_moved_a_whole_page_has_turned_it()
    {
        Build(3);
        _stage.World.Input.Press(640, 360);
        // The finger travels 340 units, over three pages, without letting go. The page turns once
        // while it is held, and letting go must not turn it a second time.
        for (var x = 600; x >= 300; x -= 20)
        {
            _stage.World.Input.Move(x, 360);
            _stage.Step();
        }

        _stage.Run(0.3);
        Assert.Equal((-110, 1, 1), Shown());
        _stage.World.Input.Release(300, 360);
        _stage.Run(0.3);
        Assert.Equal((-110, 1, 1), Shown());
        Assert.Equal(1, _turned[^1]);
    }

    [Fact]
    public void A_row_that_is_held_waits_and_one_that_is_let_go_where_it_was_stays()
    {
        Build(3);
        _banner.OnPointerDown();
        // Longer than the wait after which a free row turns, so page 0 shows that holding stops
        // the clock.
        _stage.Run(6);
        Assert.Equal((0, 0, 0), Shown());
        _banner.PageRoot!.AnchoredPosition = new(-14, 0);
        _banner.OnPointerUp();
        _stage.Run(0.3);
        Assert.Equal((0, 0, 0), Shown());
        // The wait starts again when the row is let go: 0.3 and 5.2 seconds after that, the next
        // page is there.
        _stage.Run(5.2);
        Assert.Equal((-110, 1, 1), Shown());

        // Whoever looks away while it moves does not find it between two pages.
        _banner.Page = 2;
        _stage.Run(0.1);
        _banner.Owner.Active = false;
        _stage.Run(1);
        _banner.Owner.Active = true;
        _stage.Run(0.3);
        Assert.Equal((-220, 2, 2), Shown());
    }

    [Fact]
    public void A_finger_that_comes_while_the_row_goes_around_finds_no_gap()
    {
        Build(3);
        // Pages outside the range go around: -1 is page 2, -2 is page 1 and 3 is page 0. Each new
        // target comes 0.1 seconds into a movement, before the row has settled.
        _banner.Page = -1;
        _stage.Run(0.1);
        _banner.Page = -2;
        _stage.Run(0.3);
        Assert.Equal((-110, 1, 1), Shown());

        _banner.Page = 3;
        _stage.Run(0.1);
        Drag(-60);
        // The drag began while the row was still on its way around to page 0, and that is where it
        // ends, not on page 1.
        Assert.Equal((0, 0, 0), Shown());
    }

    [Fact]
    public void Lights_and_what_is_behind_them_come_for_each_page_and_go()
    {
        Build(3);
        Assert.Equal(["Light 0", "Light 1", "Light 2"], _banner.Light.Select(static light => light.Owner.Name));
        _banner.Reset();
        _banner.LightSampleItem = _banner
            .Owner.Child("Lights")
            .Add(new Pool { Template = "Light", Build = static light => light.Add(new Image()) });
        _banner.LightBackSampleItem = _banner.Owner.Child("Backs").Add(new Pool { Template = "Back", Build = static _ => { } });
        _banner.PageLightRoot = _banner.PageLightBackRoot = _banner.Owner.Child("Row of lights");
        // The second round shows that OnInitial replaces the pooled lights: if it added to them,
        // twelve children would stand here. Both roots are one object, so the order also shows
        // that the backs come before the lights.
        for (var times = 0; times < 2; times++)
        {
            _banner.OnInitial();
            Assert.Equal(["Back", "Back", "Back", "Light", "Light", "Light"], _banner.PageLightRoot.Children.Select(static c => c.Name));
        }

        _banner.Reset();
        Assert.Empty(_banner.PageLightRoot.Children);
    }

    [Fact]
    public void One_page_stays_and_none_is_no_fault()
    {
        Build(1);
        Drag(-60);
        _stage.Run(6);
        Assert.Equal((0, 0, 0), Shown());
        // Takes the only page away, so that the banner starts with none; dragging, pressing and
        // waiting must then raise no error.
        _banner.PageRoot!.Children[0].DestroyNow();
        _banner.Reset();
        _banner.OnInitial();
        Drag(-60);
        _banner.OnPointerDown();
        _banner.OnPointerUp();
        _stage.Run(6);
        Assert.Empty(_stage.Errors);
    }
}
