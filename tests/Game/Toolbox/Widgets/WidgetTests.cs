using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class WidgetTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

    void AssertHeard(string expected)
    {
        Assert.Equal(expected, string.Join(' ', _heard));
        _heard.Clear();
    }

    Action Hear(string word) => () => _heard.Add(word);

    Action<T> Hear<T>(string word, T _) => value => _heard.Add($"{word}{value}");

    SceneEvent[] Heard(string word, int count) =>
        [
            .. Enumerable
                .Range(0, count)
                .Select(i =>
                {
                    var told = new SceneEvent();
                    told.To(Hear($"{word}{i}"));
                    return told;
                }),
        ];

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
        button.Click();
        foreach (var state in (string[])["Spin", "Spin", "nothing"])
            button.State = state;
        button.Click();
        AssertHeard("enterSpin nowSpin clickSpin");
    }

    [Fact]
    public void What_looks_at_the_viewer_does_not_turn_along()
    {
        SceneObject wheel = null!,
            name = null!;
        _stage.Show(scene =>
        {
            wheel = scene.Child("Wheel");
            name = wheel.Child("Name");
            name.Add(new LookAtCamera());
        });
        wheel.Angle = 70;
        _stage.Step();
        Assert.Equal((0, 70), ((int)MathF.Round(Turn(name)), (int)MathF.Round(Turn(wheel))));

        static float Turn(SceneObject item) => 2 * MathF.Atan2(item.Rotation.Z, item.Rotation.W) * 180 / MathF.PI;
    }

    [Fact]
    public void A_drop_down_list_tells_what_was_chosen_and_keeps_it()
    {
        DropDownController list = null!;
        _stage.Show(scene => list = scene.DropDown(0, 0, 200));
        list.OnSendIndex.To(Hear("chose", 0));
        list.SetDropDownData(["a", "b", "c"], 5);
        Assert.Equal(0, list.index);
        list.Get<Button>()!.Click();
        list.root.Children[2].Get<Button>()!.Click();
        AssertHeard("chose2");
        Assert.Equal((false, "c  ▾"), (list.Popup.Active, list.Get<Button>()!.TextOf().Text));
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
        control.OpenSelectPanel();
        _stage.World.Device.ChosenPicture = file;
        control.OpenSelectPanel(100);
        Assert.True(_stage.RunUntil(() => chosen is not null));
        Assert.Equal((100, 50), (chosen!.Width, chosen.Height));
        control._OpenSelectPanel("no address");
        _stage.Run(0.1);
        Assert.Equal(100, chosen.Width);
        File.Delete(file);
        Assert.Empty(_stage.Errors);
    }

    static Sprite Named(string name, float size = 10) => new(size, size, static _ => { }) { Name = name };

    [Theory]
    [InlineData(BookPageController.ReadType.LeftToRight, "left2 right3")]
    [InlineData(BookPageController.ReadType.RightToLeft, "left3 right2")]
    public void A_book_shows_two_pages_in_the_order_of_reading(BookPageController.ReadType order, string pages)
    {
        var book = new BookPageController { readType = order };
        book.ArrayLengthToTotalPageCount(5);
        book.OnCurrentPage.To(Hear("page", 0));
        book.OnPageLeftIndex.To(Hear("left", 0));
        book.OnPageRightIndex.To(Hear("right", 0));
        book.OnInEndPage.To(Hear("end", false));
        book.ChangePage(1);
        book.ChangePage(-2);
        book.ChangePage(2);
        book.CheckStartEndPage();
        AssertHeard($"page2 {pages} endFalse");
        book.ChangePage(1);
        book.CheckStartEndPage();
        Assert.Equal("endTrue", _heard[^1]);
    }

    [Fact]
    public void An_object_flies_to_its_target_and_is_gone()
    {
        var root = _stage.Show(scene =>
        {
            var creator = scene.Add(
                new FlyObjectCreator
                {
                    rect = scene.Child("From").At(-100, 0),
                    targetTransform = scene.Child("To").At(100, 0),
                    obj = static coin => coin.Add(new FlyToTargetPosCtrl()),
                }
            );
            creator.OnEndEvent.To(Hear("there"));
        });
        var from = root.Children[0];
        root.Get<FlyObjectCreator>()!.CreatorObject();
        _stage.Step();
        Assert.Equal(from.Position + new Vector3(40, 0, 0), from.Children[0].Position);
        _stage.Run(1);
        AssertHeard("there");
        Assert.Empty(from.Children);
    }

    [Fact]
    public void A_row_slides_by_steps_and_no_further_than_its_end()
    {
        var slide = new ScrollViewPositionController { onceValue = 0.3f, slipDuration = 0.5f };
        _stage.Show(scene =>
        {
            var window = scene.Child("Window").At(0, 0, 100, 100);
            window.Add(
                new ScrollView
                {
                    Content = window.Child("Content").At(0, 0, 300, 100),
                    Across = true,
                    Down = false,
                }
            );
            window.Add(slide);
        });
        slide.scrollRect.AcrossPosition = 0.8f;
        slide.Play(1);
        _stage.Run(0.25);
        Assert.InRange(slide.scrollRect.AcrossPosition, 0.88f, 0.92f);
        _stage.Run(0.5);
        Assert.Equal(1, slide.scrollRect.AcrossPosition);
        slide.Play(-1);
        _stage.Run(0.6);
        Assert.Equal(0.7f, slide.scrollRect.AcrossPosition, 0.001f);
    }

    [Fact]
    public void Only_the_other_pages_can_be_opened()
    {
        var pages = new NewPageControl
        {
            _button = [new(), new(), new()],
            StartIndex = 1,
            BunntoClickEvent = Heard("open", 2),
            _OnBeforeClickClosePage = Heard("leave", 3),
        };
        pages._OnUpdatePageEvent.To(Hear("update"));
        pages._OpenButtonIntEvent.To(Hear("start", 0));
        pages.OpenButton();
        AssertHeard("leave1 update open1 start1");
        pages.ButtonClickAndRunEvent(2);
        pages.CloseButton();
        AssertHeard("leave1 update leave2");
        Assert.Equal([true, true, false], pages._button.Select(static button => button.Usable));
        pages._ResetIndexPage = false;
        pages.OpenButton();
        AssertHeard("start1");
        Assert.Equal([true, false, true], pages._button.Select(static button => button.Usable));
        pages.OpenButtonByIndex(2);
        AssertHeard("start2");
    }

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
        AssertHeard("leave0 leave1");
        pages.DynamicCreateImageEvent(made);
        Assert.Equal((false, true), (made[0].Active, made[1].Active));
        // So do their tabs.
        Toggle[] tabs = [made[0].Add(new Toggle()), made[1].Add(new Toggle())];
        pages.DynamicCreateBtnEvent(tabs);
        pages.ButtonClickAndRunEvent(0);
        Assert.Equal((true, false, true), (made[0].Active, made[1].Active, tabs[0].IsOn));
    }

    [Fact]
    public void A_layout_is_put_right_at_once_or_in_its_turn()
    {
        SceneObject first = null!;
        var layout = new ForceRebuildLayoutControl();
        _stage.Show(scene =>
        {
            var row = scene.Child("Row").At(0, 0, 300, 100);
            row.Add(new RowLayout());
            row.Add(layout);
            first = row.Child("First").At(0, 0, 50, 50);
        });
        var place = first.LocalPosition;
        first.LocalPosition = new(7, 7, 0);
        _stage.Step();
        Assert.Equal(7, first.LocalPosition.X);
        layout.ResetDefaultLayoutByScale();
        Assert.Equal(7, first.LocalPosition.X);
        _stage.Step();
        Assert.Equal(place, first.LocalPosition);
    }
}
