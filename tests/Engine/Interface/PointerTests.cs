using System.Numerics;

namespace Zelk.Engine.Tests;

public sealed class PointerTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _told = [];

    Input Input => _stage.World.Input;

    public void Dispose() => _stage.Dispose();

    Button Add(SceneObject parent, string name, float x, float y, float width = 100, float height = 50)
    {
        var button = parent.Child(name).At(x, y, width, height).Add(new Button());
        button.OnClick.To(_told, told => told.Add(name));
        return button;
    }

    void Tap(float x, float y)
    {
        Input.Press(x, y);
        Input.Release(x, y);
        _stage.Step();
    }

    [Fact]
    public void A_tap_reaches_the_topmost_button_only()
    {
        Button below = null!, above = null!, raised = null!;
        _stage.Show(o =>
        {
            var layer = o.Child("Layer");
            layer.Add(new Group { Layer = 1 });
            raised = Add(layer, "raised", 0, 0, 20, 20);
            below = Add(o, "below", 0, 0);
            above = Add(o, "above", 20, 0);
        });
        Tap(640, 360);
        Tap(655, 360);
        Tap(600, 360);
        raised.Enabled = false;
        above.Usable = false;
        Tap(640, 360);
        Assert.Equal(["raised", "above", "below"], _told);
        Assert.False(above.Click());
        Assert.True(below.Click());
    }

    [Theory]
    [InlineData("released elsewhere")]
    [InlineData("hidden while pressed")]
    [InlineData("group not touchable")]
    [InlineData("outside the clip")]
    public void These_are_no_clicks(string how)
    {
        SceneObject box = null!;
        Button button = null!;
        _stage.Show(o =>
        {
            box = o.Child("Box").At(0, 0, 60, 60);
            box.Add(new Group { Clips = true, Touchable = how != "group not touchable" });
            button = Add(box, "x", 0, 0);
        });
        var x = how == "outside the clip" ? 680 : 640;
        Input.Press(x, 360);
        _stage.Step();
        if (how == "hidden while pressed") box.Active = false;
        Input.Release(how == "released elsewhere" ? 900 : x, 360);
        _stage.Step();
        Assert.Empty(_told);
        Assert.Equal(Vector3.One, button.Owner.LocalScale);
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
            Add(content, "row", 0, 200, 200, 60);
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
        Assert.True(view.Offset.Y >= 40, $"moved {view.Offset.Y}");
        _stage.Run(3);
        Assert.InRange(view.DownPosition, 0, 0.95f);

        view.DownPosition = 0;
        Assert.Equal(400, view.Offset.Y);
        Input.Move(640, 360);
        Input.Wheel(0, 1);
        _stage.Step();
        Assert.Equal(340, view.Offset.Y);
        Assert.Equal(view.DownPosition, positions[^1]);
    }

    [Fact]
    public void Text_is_entered_corrected_copied_and_handed_over()
    {
        TextField field = null!;
        _stage.Show(o =>
        {
            var box = o.Child("Field").At(0, 0, 300, 40);
            field = box.Add(new TextField { Display = box.Child("Text").Fill().Add(new Label()), Limit = 6 });
            field.OnEndEdit.To(_told, static (t, text) => t.Add(text));
        });
        Tap(640, 360);
        Assert.True(field.HasFocus);
        Assert.NotNull(Input.TextArea);
        Input.Type("ab🎉c");
        Input.KeyDown(Key.Left);
        Input.KeyDown(Key.Backspace);
        Input.Type("12345");
        _stage.Step();
        Assert.Equal("ab123c", field.Text);

        Input.KeyDown(Key.A, KeyModifiers.Control);
        Input.KeyDown(Key.X, KeyModifiers.Control);
        Input.KeyDown(Key.V, KeyModifiers.Control);
        Input.KeyDown(Key.Enter);
        _stage.Step();
        Assert.Equal(["ab123c"], _told);
        Assert.False(field.HasFocus);
        Assert.Null(Input.TextArea);
    }

    [Fact]
    public void Pages_turn_by_swipe_and_tell_their_number()
    {
        PageView pages = null!;
        _stage.Show(o =>
        {
            var window = o.Child("Window").At(0, 0, 400, 200);
            var content = window.Child("Content").Fill();
            for (var i = 0; i < 3; i++) content.Child($"{i}").At(0, 0, 400, 200);
            pages = window.Add(new PageView { Content = content });
            pages.OnPage.To(_told, static (t, page) => t.Add($"{page}"));
        });
        void Swipe(float from, float to)
        {
            Input.Press(from, 360);
            Input.Move((from + to) / 2, 360);
            Input.Move(to, 360);
            Input.Release(to, 360);
            _stage.Run(1);
        }

        Swipe(700, 600);
        Swipe(700, 600);
        Swipe(700, 600);
        Swipe(600, 700);
        Assert.Equal(["1", "2", "1"], _told);
        Assert.Equal(0, pages.Content.Children[1].AnchoredPosition.X, 1);
    }
}
