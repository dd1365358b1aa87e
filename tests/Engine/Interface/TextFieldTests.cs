/*
 * Checks typing, editing, focus and the keys that press buttons. Text comes through Input.Type and
 * Input.Compose, while keys come through KeyDown and KeyUp, as a real keyboard delivers both
 * separately. A tap or World.Keys gives a field the focus, and after a step the tests look at
 * Text, at what the Display label shows and at what listeners wrote into _told. The stage and the
 * list are new for each test.
 */
using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine.Tests;

public sealed class TextFieldTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _told = [];

    Input Input => _stage.World.Input;

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Marks are switched on here on purpose: the field has to switch them off in its label, or
    /// typed text could change its own look.
    /// </summary>
    static TextField Add(SceneObject parent, float y = 0, float width = 300)
    {
        var box = parent.Child("Field").At(0, y, width, 40);
        return box.Add(
            new TextField
            {
                Display = box.Child("Text")
                    .Fill()
                    .Add(
                        new Label
                        {
                            Style = new TextStyle { Across = Align.Start, Marks = true },
                        }
                    ),
                Placeholder = box.Child("Hint").Fill().Add(new Label { Text = "Your name" }),
            }
        );
    }

    /// <summary>
    /// Down and up fall into one frame, so a key must work even if it is never seen held.
    /// </summary>
    void Press(Key key, KeyModifiers modifiers = KeyModifiers.None)
    {
        Input.KeyDown(key, modifiers);
        Input.KeyUp(key);
        _stage.Step();
    }

    void Tap(float x, float y)
    {
        Input.Press(x, y);
        Input.Release(x, y);
        _stage.Step();
    }

    [Fact]
    public void Text_is_entered_corrected_copied_and_handed_over()
    {
        TextField field = null!,
            last = null!;
        _stage.Show(o =>
        {
            var box = o.Child("Field").At(0, 0, 300, 40);
            // Without a listener on OnSubmit, enter leads from this field to the next one.
            field = box.Add(new TextField { Display = box.Child("Text").Fill().Add(new Label()), Limit = 6 });
            field.OnEndEdit.To(_told, static (t, text) => t.Add(text));
            last = Add(o, y: -60);
            last.OnSubmit.To(_told, static (t, text) => t.Add(text));
        });
        Tap(640, 360);
        Assert.True(field.HasFocus);
        Assert.NotNull(Input.TextArea);
        Input.Type("b🎉c");
        // On many keyboards a letter such as á is written with control and alt.
        Input.KeyDown(Key.Home);
        // Taken as control and A, this would select everything, and the next letter would replace
        // the text.
        Input.KeyDown(Key.A, KeyModifiers.Control | KeyModifiers.Alt);
        Input.Type("á");
        Input.KeyDown(Key.End);
        Input.KeyDown(Key.Left);
        // The emoji takes two chars in a string but must go as one sign, which leaves "ábc" with
        // the caret before the c.
        Input.KeyDown(Key.Backspace);
        // With three of six places taken only "123" fits. The rest is dropped, and the c behind
        // the caret is not pushed out.
        Input.Type("12345");
        _stage.Step();
        Assert.Equal("áb123c", field.Text);

        // Select all, cut and paste give the same text back, which proves the way through the
        // clipboard and the limit at once.
        Input.KeyDown(Key.A, KeyModifiers.Control);
        Input.KeyDown(Key.X, KeyModifiers.Control);
        Input.KeyDown(Key.V, KeyModifiers.Control);
        Press(Key.Enter);
        Assert.Equal(["áb123c"], _told);
        // What is sent from the last field is sent by enter alone.
        Assert.True(last.HasFocus);
        Input.Type("d");
        Press(Key.Enter);
        Assert.Equal(["áb123c", "d"], _told);
        Assert.False(last.HasFocus);
        Assert.Null(Input.TextArea);
    }

    [Fact]
    public void An_input_method_composes_in_place_and_keeps_the_keys_meanwhile()
    {
        TextField field = null!;
        _stage.Show(o => field = Add(o));
        field.OnSubmit.Add(_told.Add);
        Tap(640, 360);
        Input.Type("你們");
        // The caret now stands between the two signs, where the composition has to appear.
        Press(Key.Left);
        Input.Compose("ha");
        // While composing, enter belongs to the input method. The field must not submit, and Text
        // stays without the unfinished "ha" that the label already shows.
        Press(Key.Enter);
        Assert.Equal(("你們", "你ha們"), (field.Text, field.Display.Text));
        // The finished sign takes the place of the composition instead of being added to it.
        Input.Type("好");
        Press(Key.Enter);
        Assert.Equal(["你好們"], _told);
        Assert.False(field.Placeholder!.Owner.Active);
    }

    [Fact]
    public void A_text_that_is_put_back_into_the_field_goes_on_at_its_end()
    {
        TextField field = null!;
        _stage.Show(o => field = Add(o));
        Tap(640, 360);
        Input.Type("Are you");
        _stage.Step();
        // Clearing puts the caret at 0. It must not stay there when the text comes back, or "
        // there?" would be written in front.
        field.Text = "";
        field.Text = "Are you";
        Input.Type(" there?");
        _stage.Step();
        Assert.Equal("Are you there?", field.Text);
    }

    [Fact]
    public void Marks_are_plain_text_to_a_field_and_a_password_is_seen_nowhere()
    {
        TextField field = null!;
        _stage.Show(o => field = Add(o));
        field.IsPassword = true;
        Tap(640, 360);
        Input.Type("<size=90>a");
        Press(Key.A, KeyModifiers.Control);
        Press(Key.C, KeyModifiers.Control);
        // One dot for each of the ten typed characters, the mark included.
        Assert.Equal("••••••••••", field.Display.Text);
        // Copying a password must leave the clipboard as it was.
        Assert.Equal("", _stage.World.Device.Clipboard);
        // Nobody can put right what he can't read: he who comes back writes it anew.
        _stage.World.Keys.SetFocus(null);
        Tap(640, 360);
        Input.Type("b");
        _stage.Step();
        Assert.Equal("b", field.Text);
        field.IsPassword = false;
        field.Text = "<size=90>b";
        // The mark is now visible text, so the label has to show it letter by letter.
        Assert.False(field.Display.Style.Marks);
    }

    /// <summary>The caret is found as the only pure white column in a field whose letters are red.</summary>
    [Fact]
    public void A_long_text_moves_along_so_that_the_caret_stays_inside()
    {
        TextField field = null!;
        _stage.Show(o => field = Add(o, width: 200));
        field.Display.Color = SKColors.Red;
        Tap(640, 360);
        Input.Type("A name that is far longer than the field is wide");
        _stage.Step();
        // The field spans 540 to 740, so the caret stands at its right end although the text is
        // longer.
        Assert.InRange(CaretAt(), 730, 741);
        Press(Key.Home);
        Assert.InRange(CaretAt(), 539, 545);
        // Jumps over "A " to the start of "name", and the next key deletes that word together with
        // the space after it.
        Press(Key.Right, KeyModifiers.Control);
        Press(Key.Delete, KeyModifiers.Control);
        Assert.StartsWith("A that is", field.Text, StringComparison.Ordinal);
        Press(Key.End);
        _stage.Run(1);
        // A tap at the left edge while the text is moved along: it must find the letter seen
        // there, not the first one of the text.
        Tap(541, 360);
        Input.Type("|");
        _stage.Step();
        Assert.InRange(field.Text.IndexOf('|'), 10, 30);
        Press(Key.End);
        _stage.World.Keys.SetFocus(null);
        // Without the focus the field shows its beginning again.
        Assert.Equal(0, field.Display.Scrolled);
        _stage.World.Keys.SetFocus(field);
        Assert.InRange(CaretAt(), 730, 741);

        // Looks along the middle row of the picture. Red letters have little green and blue, so
        // only the caret passes; First throws if there is none.
        int CaretAt()
        {
            using var picture = _stage.Picture();
            using var pixels = SKBitmap.FromImage(picture);
            return Enumerable.Range(500, 300).First(x => pixels.GetPixel(x, 360) is { Green: > 240, Blue: > 240 });
        }
    }

    [Fact]
    public void Tab_goes_round_the_fields_that_no_window_covers()
    {
        TextField first = null!,
            second = null!;
        _stage.Show(o =>
        {
            // This field lies behind the window, which reaches from -250 to 250, and must be left
            // out of the round.
            Add(o, -200);
            var window = o.Child("Window").At(0, 0, 500, 500);
            window.Add(new Touchable());
            first = Add(window, 50);
            first.OnSubmit.Add(_told.Add);
            second = Add(window, -50);
        });
        Press(Key.Tab);
        Assert.True(first.HasFocus);
        Press(Key.Tab);
        Assert.True(second.HasFocus);
        Press(Key.Tab);
        Assert.True(first.HasFocus);
        Press(Key.Tab, KeyModifiers.Shift);
        Assert.True(second.HasFocus);
        Press(Key.Tab);
        // With a listener on OnSubmit the focus does not move on by enter, so the next tab leads
        // from the first field to the second.
        Press(Key.Enter);
        Press(Key.Tab);
        Assert.True(second.HasFocus);
    }

    [Fact]
    public void Keys_press_their_button_unless_it_is_covered_or_text_is_entered()
    {
        SceneObject window = null!;
        _stage.Show(o =>
        {
            o.Child("Spin").At(0, 0, 200, 60).Add(new Button { Key = Key.Space }).OnClick.To(_told, static t => t.Add("spin"));
            Add(o, 200);
            window = o.Child("Window").Fill();
            window.Add(new Touchable());
            window
                .Child("Close")
                .At(100, 100, 50, 50)
                .Add(new Button { Key = Key.Escape })
                .OnClick.To(window, static w => w.Active = false);
        });
        _stage.World.Keys.Pressed.To(_told, static (t, key) => t.Add($"{key}"));
        // The window covers the spin button, so the key is not used there and is told through
        // Pressed instead.
        Press(Key.Space);
        // Closes the window and is used up by that. The second escape finds no button and is told.
        Press(Key.Escape);
        Press(Key.Escape);
        // With alt held the key neither presses the button nor is told.
        Press(Key.Space, KeyModifiers.Alt);
        Input.KeyDown(Key.Space);
        // A second down without an up is the repeat of a held key and may not spin again.
        Input.KeyDown(Key.Space);
        Input.KeyUp(Key.Space);
        _stage.Step();
        // Puts the focus into the field at 200 above the middle; from then on space is a letter.
        Tap(640, 560);
        Press(Key.Space);
        Assert.Equal(["Space", "Escape", "spin"], _told);

        // Escape leaves the field and is told as well. Tab then goes on to the spin button, which
        // enter presses.
        Press(Key.Escape);
        Press(Key.Tab);
        Press(Key.Enter);
        // Whoever was writing has closed the window behind the field by the same press.
        Assert.Equal(["Space", "Escape", "spin", "Escape", "spin"], _told);
    }

    [Fact]
    public void Enter_taps_a_place_once_for_each_press_however_quick_or_long()
    {
        _stage.Show(o =>
        {
            var touch = o.Child("Place").At(0, 0, 200, 60).Add(new TouchEvents { HearsKeys = true });
            touch.OnDown.To(_told, static (t, _) => t.Add("down"));
            touch.OnUp.To(_told, static (t, _) => t.Add("up"));
        });
        Press(Key.Tab);
        // Down and up come in the same frame, and the place must still hear both.
        Press(Key.Enter);
        Input.KeyDown(Key.Enter);
        Input.KeyDown(Key.Enter);
        Input.KeyUp(Key.Enter);
        _stage.Step();
        Assert.Equal(["down", "up", "down", "up"], _told);
    }

    [Fact]
    public void Enter_goes_on_where_nothing_else_can_be_pressed()
    {
        SceneObject choice = null!;
        _stage.Show(o =>
        {
            o.Child("Go on").At(0, 0, 200, 60).Add(new Button { Key = Key.Escape }).OnClick.To(_told, static t => t.Add("on"));
            choice = o.Child("Choice").At(0, 200, 200, 60);
            choice.Add(new Button());
        });
        // Choice can be pressed as well, so enter does not decide for the button of the escape
        // key.
        Press(Key.Enter);
        Assert.Empty(_told);
        choice.Active = false;
        // Whoever presses twice has not seen yet what the first press has changed.
        Press(Key.Enter);
        Assert.Empty(_told);
        // The same press works once the changed screen has been there for a moment.
        _stage.Run(0.3);
        Press(Key.Enter);
        Assert.Equal(["on"], _told);
    }

    /// <summary>A small panel in the middle lies over the button that closes it, which fills the screen.</summary>
    [Fact]
    public void Escape_closes_a_panel_with_whatever_lies_beside_it()
    {
        _stage.Show(o =>
        {
            o.Child("Outside").Fill().Add(new Button { Key = Key.Escape }).OnClick.To(_told, static t => t.Add("closed"));
            // The panel hides only the middle of the button. A button still counts as reachable
            // while some of it lies free, unlike one behind a window that fills the screen.
            o.Child("Panel").At(0, 0, 400, 300).Add(new Touchable());
        });
        Press(Key.Escape);
        Assert.Equal(["closed"], _told);
    }
}
