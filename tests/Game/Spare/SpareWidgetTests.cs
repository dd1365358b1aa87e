/*
 * Checks widgets that turn, page, fly, scroll, switch pages or lay out a row, by calling them and
 * letting the stage's time run. The stage and the helpers for listening come from PartTests.
 * Listeners write a word, with the value of the event where there is one, and each AssertHeard
 * compares what was heard since the one before. Movement is checked on the way as well as at its
 * end, since the way shows which target was chosen.
 */
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SpareWidgetTests : PartTests
{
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
        // The wheel is turned by 70 and its child should follow, so a turn of 0 means that
        // LookAtCamera has undone the parent's. Rounding takes away float noise.
        Assert.Equal((0, 70), ((int)MathF.Round(Turn(name)), (int)MathF.Round(Turn(wheel))));

        // Twice the arc tangent of Z over W gives the angle in degrees, which holds for a turn
        // about the Z axis alone, as here.
        static float Turn(SceneObject item) => 2 * MathF.Atan2(item.Rotation.Z, item.Rotation.W) * 180 / MathF.PI;
    }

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
        // Five entries make three double pages, and the book opens at page 1. The step to 2 is
        // heard; -2 would lead to 0 and +2 to 4, so both are refused and not shortened. Page 2
        // shows the entries 2 and 3.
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
        // "From" is created before "To" and is therefore the first child. The flying coins become
        // its children, so its empty list at the end means that the coin was removed.
        var from = root.Children[0];
        root.Get<FlyObjectCreator>()!.CreatorObject();
        _stage.Step();
        // Start and target lie 200 apart, and the first step covers 40 of that.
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
            // The test doesn't set scrollRect; the slide finds the ScrollView that sits on the
            // same object.
            window.Add(slide);
        });
        slide.scrollRect.AcrossPosition = 0.8f;
        slide.Play(1);
        // 0.8 + 0.3 would be 1.1 and is limited to 1 before the slide begins, so halfway it stands
        // at 0.9. Limiting it only on arrival would give 0.95 here.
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
        // There are open events for the pages 0 and 1 only, so going to page 2 tells of no opening
        // and must not fail.
        pages.ButtonClickAndRunEvent(2);
        pages.CloseButton();
        AssertHeard("leave1 update leave2");
        Assert.Equal([true, true, false], pages._button.Select(static button => button.Usable));
        // Without the reset, opening raises the start event alone, yet it goes back to page 1 and
        // locks that button instead of the one for page 2.
        pages._ResetIndexPage = false;
        pages.OpenButton();
        AssertHeard("start1");
        Assert.Equal([true, false, true], pages._button.Select(static button => button.Usable));
        pages.OpenButtonByIndex(2);
        AssertHeard("start2");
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
        // This call only asks for the layout: the object stays at 7 until the next step puts it
        // back. The plain step before has shown that nothing is laid out unasked.
        layout.ResetDefaultLayoutByScale();
        Assert.Equal(7, first.LocalPosition.X);
        _stage.Step();
        Assert.Equal(place, first.LocalPosition);
    }
}
