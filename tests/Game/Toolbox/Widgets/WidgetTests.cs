/*
 * Tests widgets that a player touches or looks at: a button with states, a drop-down list, a
 * picture chosen by number, a picture taken from the device, and pages with tabs. Each test builds
 * the widget, often inside a scene on the inherited stage, works it as a player or a caller would,
 * and checks the events heard and what is then shown.
 */
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class WidgetTests : PartTests
{
    [Fact]
    public void A_button_does_what_its_state_says()
    {
        var button = new ButtonSwitcher { StateEvents = [new() { State = "Spin" }, new() { State = "Stop" }] };
        foreach (var state in button.StateEvents)
        {
            state.OnEnter.To(Hear($"enter{state.State}"));
            state.OnClick.To(Hear($"click{state.State}"));
        }

        button.OnStateChanged.To(Hear("now", ""));
        // No state has been entered yet, so this click is not heard.
        button.Click();
        // Setting Spin a second time raises nothing, and a name without an entry is refused: the
        // click after the loop still goes to Spin.
        foreach (var state in (string[])["Spin", "Spin", "nothing"])
            button.State = state;
        button.Click();
        AssertHeard("enterSpin nowSpin clickSpin");
    }

    [Fact]
    public void A_drop_down_list_tells_what_was_chosen_and_keeps_it()
    {
        DropDownController list = null!;
        _stage.Show(scene => list = scene.DropDown(0, 0, 200));
        list.OnSendIndex.To(Hear("chose", 0));
        // Index 5 lies outside the three entries and falls back to 0. Filling the list raises no
        // event, so chose2 is the first word heard.
        list.SetDropDownData(["a", "b", "c"], 5);
        Assert.Equal(0, list.index);
        list.Get<Button>()!.Click();
        // Choosing an entry sends its index, closes the popup and puts the entry's text on the
        // button.
        list.root.Children[2].Get<Button>()!.Click();
        AssertHeard("chose2");
        Assert.Equal((false, "c  ▾"), (list.Popup.Active, list.Get<Button>()!.TextOf().Text));
        // The kept index 2 has no entry in the shorter list, so the first one is shown again.
        list.SetDropDownData(["a", "b"], list.index);
        Assert.Equal("a  ▾", list.Get<Button>()!.TextOf().Text);
    }

    [Theory]
    [InlineData(9, "s4 s4", 44)]
    [InlineData(-2, "s0 s0", 40)]
    [InlineData(3, "table s3", 43)]
    [InlineData(2, "", 0)]
    public void A_picture_is_shown_by_its_number(int level, string shown, float size)
    {
        var (main, other) = (new Image(), new Image());
        _stage.Show(scene =>
        {
            scene.Child("Main").Add(main);
            scene.Child("Other").Add(other);
        });
        // The key is the number after the shift. The table's picture replaces that of TargetItem
        // alone; the other item keeps s3 from the list.
        var table = new SpriteParameter { SpriteList = { ["3"] = Named("table") } };
        var control = new ImageControl
        {
            TargetItem = main,
            _targetItems = [other],
            FitTextureSize = true,
            ScaleSize = 2,
            ShiftIndex = 1,
            ImageSample = [.. Enumerable.Range(0, 5).Select(static i => i == 2 ? null : Named($"s{i}", 20 + i / 2f))],
            _parameter = level == 3 ? table : null,
        };
        // ShiftIndex adds the 1 that is taken off here, so level itself is the index, held within
        // 0 to 4. Level 9 becomes 4: s4 is 22 wide, and ScaleSize makes it 44. At level 3 the
        // width is 43, twice the 21.5 of s3, even though the table's picture is shown. Index 2
        // holds null, so nothing is shown and the object is switched off.
        control.Level = level - 1;
        Assert.Equal(
            (shown, shown.Length > 0, size),
            ($"{main.Sprite?.Name} {other.Sprite?.Name}".Trim(), main.Owner.Active, main.Owner.Size.X)
        );
    }

    [Fact]
    public void Players_choose_a_picture_of_their_own()
    {
        var file = Path.GetTempFileName();
        using (var large = new Texture(400, 200))
            File.WriteAllBytes(file, large.ToPng());
        var control = _stage.Show(static scene => scene.Add(new SystemProxy())).Add(new PictureControl());
        Texture? chosen = null;
        control._OnTexture2D.To(texture => chosen = texture);
        // The device has no picture to give yet; the call must pass without an error.
        control.OpenSelectPanel();
        _stage.World.Device.ChosenPicture = file;
        control.OpenSelectPanel(100);
        Assert.True(_stage.RunUntil(() => chosen is not null));
        // The limit of 100 holds for the longer side and the shape is kept, so 400 by 200 becomes
        // 100 by 50.
        Assert.Equal((100, 50), (chosen!.Width, chosen.Height));
        // A path that leads to no picture leaves the former texture in place and puts nothing into
        // Errors.
        control._OpenSelectPanel("no address");
        _stage.Run(0.1);
        Assert.Equal(100, chosen.Width);
        File.Delete(file);
        Assert.Empty(_stage.Errors);
    }

    static Sprite Named(string name, float size = 10) => new(size, size, static _ => { }) { Name = name };

    [Fact]
    public void Pages_that_are_made_later_take_the_places_of_the_former_ones()
    {
        SceneObject[] made = [];
        PageControl pages = null!;
        _stage.Show(scene =>
        {
            Toggle[] tabs = [scene.Child("0").Add(new Toggle()), scene.Child("1").Add(new Toggle())];
            pages = scene.Add(
                new PageControl
                {
                    Tabs = tabs,
                    Build = page => scene.Child($"built {page}"),
                    StartIndex = 1,
                    _OnBeforeClickClosePage = Heard("leave", 2),
                }
            );
            made = [scene.Child("a"), scene.Child("b")];
        });
        pages.OpenButton();
        pages.CloseButton();
        // Closing raises the leave event of both pages, in the order of their indexes, not just
        // that of the open one.
        AssertHeard("leave0 leave1");
        pages.DynamicCreateImageEvent(made);
        // The new objects take over the indexes of the built pages, so page 1, where StartIndex
        // pointed, is the one shown.
        Assert.Equal((false, true), (made[0].Active, made[1].Active));
        // So do their tabs.
        Toggle[] tabs = [made[0].Add(new Toggle()), made[1].Add(new Toggle())];
        pages.DynamicCreateBtnEvent(tabs);
        // Index 0 now means made[0] and the first new tab: the page is shown, the other is hidden,
        // and the toggle is turned on.
        pages.ButtonClickAndRunEvent(0);
        Assert.Equal((true, false, true), (made[0].Active, made[1].Active, tabs[0].IsOn));
    }
}
