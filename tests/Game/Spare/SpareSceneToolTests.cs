/*
 * Checks small scene components, among them layout helpers, pointer gestures, switches, value
 * repeaters and colour controls. Those that need input or time are shown on the inherited stage,
 * where Press imitates a whole press or swipe; the others are called directly. Events are logged
 * through Hear or into _heard, and AssertHeard compares the log and starts it afresh, so each
 * check covers what was told since the last.
 */
using System.Numerics;
using SkiaSharp;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SpareSceneToolTests : PartTests
{
    void Press(float x, float y, float toX, float toY, double seconds = 0)
    {
        _stage.World.Input.Press(x, y);
        // A step between press and release lets the components see the pointer down for at least
        // one frame.
        _stage.Step();
        _stage.Run(seconds);
        // A press that stays in place sends no move, so it can't be taken for a swipe.
        if ((x, y) != (toX, toY))
            _stage.World.Input.Move(toX, toY);
        _stage.World.Input.Release(toX, toY);
        _stage.Step();
    }

    [Fact]
    public void A_spacer_follows_the_second_visible_item()
    {
        var row = _stage.Show(static scene =>
        {
            foreach (var name in (string[])["a", "b", "c", "d"])
                scene.Child(name).Add(new GameObjectActiveEvent());
            // With a hidden, the second visible item is c, and the spacer goes behind it.
            scene.Children[0].Active = false;
            scene.Child("space");
        });
        var group = new GameObjectActiveEventGroup { _controlLayout = row, _controlSpaceItem = row.Children[4] };
        group.ObjectEnabled();
        Assert.Equal(["a", "b", "c", "space", "d"], row.Children.Select(static c => c.Name));
        // With b hidden too, c and d are the visible ones, so the spacer moves behind d. It stands
        // between them at this moment and is not counted itself.
        row.Children[1].Active = false;
        group.ObjectDisabled();
        Assert.Equal(["a", "b", "c", "d", "space"], row.Children.Select(static c => c.Name));
    }

    [Fact]
    public void Presses_are_told_by_their_length_and_swipes_by_their_way()
    {
        var (check, swipe, held) = (new ButtonClickCheck { Ping = 0.5f }, new SwipeGesture { _length = 100 }, new ButtonPointer());
        _stage.Show(scene =>
        {
            var area = scene.Child("Area").At(0, 0, 600, 400);
            area.Add(check);
            area.Add(swipe);
            area.Add(held);
        });
        check._OnLongPress.To(Hear("long"));
        swipe._swipeSuccess.To(Hear("swipe"));
        // Let go after 0.4 seconds, short of the 0.5 in Ping, the press is dropped and nothing
        // follows later.
        check.LongPress(true);
        _stage.Run(0.4);
        check.LongPress(false);
        _stage.Run(0.4);
        AssertHeard("");
        check.LongPress(true);
        // Held for three times the length of Ping, the press is still told once.
        _stage.Run(1.5);
        AssertHeard("long");

        // Neither of these counts: the first goes 150 to the right, and the second goes left but
        // only 80 of the 100 needed.
        Press(600, 360, 750, 360);
        Press(600, 360, 520, 360);
        AssertHeard("");
        // Both go 120 to the left, far enough, yet only one swipe is told for the two.
        Press(600, 360, 480, 360);
        Press(600, 360, 480, 360);
        AssertHeard("swipe");

        var most = 0f;
        // The timer is read while the button is down, because letting go sets it back to 0.
        held._OnDownState.To(() => most = held.timer);
        Press(600, 360, 600, 360, seconds: 0.5);
        Assert.InRange(most, 0.5f, 0.55f);
        Assert.Equal(0, held.timer);

        check._mainCamera = new(new(0, 0, 7), Vector3.Zero, 1, Vector2.Zero);
        check._OnCameraEvent.To(camera => _heard.Add($"{camera.Eye.Z}"));
        check.CheckTarget(true);
        _stage.Step();
        // Once the check is turned off a further step tells no camera, so "7" is heard once.
        check.CheckTarget(false);
        _stage.Step();
        AssertHeard("7");
    }

    [Fact]
    public void Small_parts_pass_on_what_they_are_told()
    {
        var (model, click, shown, items) = (new DeviceModel(), new PointerEvents(), new ActiveEvent(), (StringToArrayItems)null!);
        // The handlers are attached before the scene is shown, as the model and the enabling are
        // told while it comes up.
        model.OnDeviceEvent.To(name => _heard.Add($"{name == _stage.World.Device.Model}"));
        click._OnPointerClick.To(Hear("click"));
        shown._OnEnable.To(Hear("on"));
        shown._OnDisable.To(Hear("off"));
        _stage.Show(scene =>
        {
            var area = scene.Child("Area").At(0, 0, 600, 400);
            area.Add(model);
            area.Add(click);
            area.Add(shown);
            items = scene.Add(
                new StringToArrayItems
                {
                    _splitKey = ",",
                    _root = scene.Child("Row"),
                    _sampleItem = scene
                        .Child("Pool")
                        .Add(
                            new Pool
                            {
                                Template = "Word",
                                Build = item => item.Add(new TextFormator { _Format = "<{0}>" })._OnFormat.To(text => _heard.Add(text)),
                            }
                        ),
                }
            );
        });
        Press(600, 360, 600, 360);
        shown.Owner.Active = false;
        AssertHeard("True on click off");
        // Empty pieces are left out, so "a,,b," gives two words. The same text again tells
        // nothing, and "c" takes the place of both words, leaving one active child.
        foreach (var text in (string[])["a,,b,", "a,,b,", "c"])
            items.SetString(text);
        Assert.Single(items._root.Children, static item => item.Active);
        AssertHeard("<a> <b> <c>");

        var turned = _stage.World.Scenes.On[0].Root.Child("Turned");
        turned.Angle = 40;
        turned.Add(new RectTransformController()).ResetRotation();
        Assert.Equal(Quaternion.Identity, turned.LocalRotation);
        // A desktop keeps what is there for all but one kind of build.
        foreach (var kind in Enum.GetValues<DebugToolCtrl.DefineType>())
            Assert.Equal(
                kind == DebugToolCtrl.DefineType.Not_STANDALONE_WIN,
                turned.Child($"{kind}").Add(new DebugToolCtrl { _DefineType = kind }).Owner.Active
            );
    }

    [Fact]
    public void A_group_of_buttons_a_switch_and_a_field_tell_their_state()
    {
        var (button, field) = (new Button(), (TextField)null!);
        _stage.Show(scene =>
        {
            scene.Child("Button").Add(button);
            field = scene.Field("Name", 0, 0, 200);
        });
        var group = _stage.World.Scenes.On[0].Root.Add(new ButtonGroup { _Buttons = [button] });
        // A new group starts disabled and takes its buttons with it, but setting GroupEnable acts
        // on them at once.
        _stage.Step();
        Assert.False(button.Usable);
        group.GroupEnable = true;
        Assert.True(button.Usable && group.GroupEnable);

        var states = new SwitchButton { _OnStateEvents = [new(), new() { State = SwitchButton.eSwitchState.eTurnOn }] };
        states._OnStateEvents[1].OnUIState.To(Hear("look"));
        states._OnStateEvents[1].OnEvent.To(on => _heard.Add($"{on}"));
        // Initialize shows the state without raising OnEvent. Switch raises both, even though the
        // state is on already, so there are two looks and one True.
        states.Initialize(true);
        states.Switch(true);
        Assert.Equal(SwitchButton.eSwitchState.eTurnOn, states.SwitchState);
        AssertHeard("look look True");

        var tool = field.Owner.Add(new InputFieldTool { _checkEmpty = true });
        tool._OnEndEditor.To(text => _heard.Add($"end({text})"));
        tool._OnCancel.To(text => _heard.Add($"cancel({text})"));
        tool._OnEmptyEditor.To(Hear("empty"));
        _stage.Step();
        // Losing the focus ends the editing. A filled field raises the end event; an empty one
        // raises cancel and, as _checkEmpty is set, the empty event.
        foreach (var text in (string[])["Ann", ""])
        {
            field.Text = text;
            _stage.World.Keys.SetFocus(field);
            _stage.World.Keys.SetFocus(null);
        }

        AssertHeard("end(Ann) cancel() empty");
    }

    /// <summary>
    /// The heights fit rows times 100, plus spacing times half a row less than the rows, plus the
    /// foot. Five cells in two columns make 3 rows: 300 + 2.5 × 10 + 3 = 328. No cells give 0 - 0.5
    /// × 10 = -5. Halves go to the even number: 100.5 becomes 100 and 101.5 becomes 102.
    /// </summary>
    [Theory]
    [InlineData(5, 2, 10, 3, 328)]
    [InlineData(0, 1, 10, 0, -5)]
    [InlineData(1, 1, 1, 0, 100)]
    [InlineData(1, 1, 3, 0, 102)]
    public void A_container_takes_the_room_of_its_rows(int children, int columns, float spacing, int foot, float height)
    {
        // The width of 7 must come through untouched, since only the height is worked out.
        var root = new SceneObject("Root") { SizeDelta = new Vector2(7, 7) };
        for (var i = 0; i < children; i++)
            root.Child("Cell");
        new LayoutGroupResize
        {
            ChildRoot = root,
            Axis = LayoutGroupResize.StartAxis.Vertical,
            CellSize = 100,
            SpacingSize = spacing,
            GridColumnCount = columns,
            BottomLine = foot,
        }.Resize();
        Assert.Equal(new Vector2(7, height), root.SizeDelta);
    }

    [Fact]
    public void Values_are_repeated_as_the_type_that_is_asked_for()
    {
        var repeater = new ParameterRepeater { Key = "a" };
        repeater.OnDoubleEvent.To(v => _heard.Add($"double({v})"));
        repeater.OnIntEvent.To(v => _heard.Add($"int({v})"));
        repeater.OnStringEvent.To(v => _heard.Add($"text({v})"));
        repeater.OnFloatEvent.To(v => _heard.Add($"float({v})"));
        repeater.OnLongEvent.To(v => _heard.Add($"long({v})"));
        // A value is kept under the current Key, and Play turns it into the type named. "int" in
        // small letters names no type, so nothing is heard for it.
        repeater.SetInt(5);
        repeater.Play("Double");
        repeater.Play("int");
        // Nothing has been stored under "b" yet, so the first Play is silent; the 5 stays with
        // "a".
        repeater.Key = "b";
        repeater.Play("Int");
        repeater.SetString("12");
        repeater.Play("Int");
        // "x" can't be read as a number, so Int is silent, while String still passes it on.
        repeater.SetString("x");
        repeater.Play("Int");
        repeater.Play("String");
        AssertHeard("double(5) int(12) text(x)");
        // Five billion is too large for an int, so that Play is silent; as a float it comes out as
        // 5E+09.
        repeater.SetLong(5_000_000_000);
        repeater.Play("Float");
        repeater.Play("Int");
        repeater.SetDouble(2.5);
        repeater.Play("Long");
        repeater.SetFloat(0.5f);
        repeater.Play("String");
        AssertHeard("float(5E+09) long(2) text(0.5)");
    }

    [Fact]
    public void Colours_are_changed_whole_by_channel_and_by_their_written_form()
    {
        var item = _stage.Show(static scene => scene.Child("Item")).Children[0];
        var (text, image) = (item.Write("Ann"), item.Add(new Image()));
        var control = item.Add(new UIColorContorl());
        _stage.Step();
        control.ChangeTextColor(SKColors.Black);
        // Each call changes one channel and keeps the others. Shares of one become bytes: 0.6 ×
        // 255 = 153 and 0.2 × 255 = 51. An alpha of 2 counts as full.
        control.ChangeTextColorRedModel(1);
        control.ChangeTextColorGreenModel(0.6f);
        control.ChangeTextColorBlueModel(0.2f);
        control.ChangeTextColorAlphaModel(2);
        Assert.Equal(new SKColor(255, 153, 51), text.Color);
        // The image keeps its colour as floats, so the channels are compared without rounding to
        // bytes.
        control.ChangeImageColor(new SKColorF(0, 0, 0, 0));
        control.ChangeImageColorRedModel(0.1f);
        control.ChangeImageColorGreenModel(0.2f);
        control.ChangeImageColorBlueModel(0.3f);
        control.ChangeImageColorAlphaModel(0.4f);
        Assert.Equal(new SKColorF(0.1f, 0.2f, 0.3f, 0.4f), image.Color);

        var written = new TextColorCtrl { _text = text };
        written.Color("#00FF00");
        // A text that is no colour leaves the last one, the green, in place.
        written.Color("no colour");
        Assert.Equal(new SKColor(0, 255, 0), text.Color);
    }
}
