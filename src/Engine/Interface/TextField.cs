/*
 * Edits one line of text and draws its caret and selection. Typed and pasted text comes through
 * TextEntered, keys through KeyDown; both change _text by Replace, while presses, drags and arrow
 * keys only move _caret and _anchor by Select. Both ways lead to Show, which builds _shown,
 * scrolls it and works out the x positions that At, EachFrame and the Caret read. Show therefore
 * has to run after a change to text, caret or composition.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>A line of text that the player writes. One that is longer than the field moves along in it.</summary>
public sealed class TextField : Touchable, IFrame
{
    const double DoubleClick = 0.3;

    /// <summary>
    /// _anchor stays where a selection began while _caret moves; when they are equal, nothing is
    /// selected. Both count chars and must lie within 0 and the length of _text, which is sliced at
    /// them.
    /// </summary>
    int _caret,
        _anchor;
    /// <summary>
    /// _composing is what an input method has not settled yet. It is shown at the caret but is not
    /// part of _text, so neither Text nor OnChange tells of it.
    /// </summary>
    string _text = "",
        _composing = "",
        _shown = "";
    double _blinkFrom,
        _pressedAt = double.NegativeInfinity;
    /// <summary>
    /// All in the coordinates of the Display's owner; _fromX and _toX are the ends of the
    /// selection, cut to the box.
    /// </summary>
    float _startX,
        _caretX,
        _fromX,
        _toX;

    /// <summary>Shows the text; the field keeps it up to date.</summary>
    public required Label Display { get; init; }

    /// <summary>Stands in while there is no text.</summary>
    public Label? Placeholder { get; init; }

    public bool IsPassword { get; set; }

    /// <summary>The most characters the field takes; 0 for any number.</summary>
    public int Limit { get; set; }

    /// <summary>Says of each character whether it may be entered.</summary>
    public Func<char, bool>? Allows { get; set; }

    public SceneEvent<string> OnChange { get; } = new();

    /// <summary>Raised by Enter and when the field loses the keys.</summary>
    public SceneEvent<string> OnEndEdit { get; } = new();

    /// <summary>Raised by Enter only, after <see cref="OnEndEdit"/>.</summary>
    public SceneEvent<string> OnSubmit { get; } = new();

    public bool HasFocus => World.Keys.Focus == this;

    public override bool TakesFocus => true;

    public override bool TakesDrag => true;

    public string Text
    {
        get => _text;
        set
        {
            // Text set from code passes by Allows and Limit; only TextEntered asks them.
            value ??= "";
            if (_text == value)
                return;
            // Whoever stands at the end writes on at the end.
            _caret = _anchor = _caret == _text.Length ? value.Length : Math.Min(_caret, value.Length);
            _text = value;
            Show();
            OnChange.Raise(value);
        }
    }

    int Start => Math.Min(_caret, _anchor);

    int End => Math.Max(_caret, _anchor);

    protected internal override void Created()
    {
        // What the player writes is no mark-up, and stays on its line.
        Display.Style = Display.Style with { Marks = false, Wrap = false };
        Display.Owner.Add(new Caret(this));
        Display.Owner.Resized.Add(Show);
        Show();
    }

    protected internal override void Destroyed() => Display.Owner.Resized.Remove(Show);

    protected internal override void Hidden()
    {
        if (HasFocus)
            World.Keys.SetFocus(null);
    }

    protected internal override void PointerDown(Vector2 point)
    {
        // Asked before SetFocus below, so a press that brings the focus does not count as the
        // second of two.
        var isDouble = HasFocus && Clock.Real - _pressedAt < DoubleClick;
        _pressedAt = Clock.Real;
        if (isDouble)
            SelectAll();
        else
            Select(At(point), At(point));
        // Comes after Select, so that a password which gains the focus ends up wholly selected,
        // not with a caret where it was pressed.
        World.Keys.SetFocus(this);
    }

    protected internal override bool Follows(Vector2 way) => Math.Abs(way.X) > Math.Abs(way.Y);

    protected internal override void Drag(Vector2 point, Vector2 delta) => Select(_anchor, At(point));

    public void EachFrame()
    {
        if (!HasFocus)
            return;
        // Done each frame, since the field may move on the screen while the caret keeps its place
        // in the text.
        var box = Display.Owner.Rect;
        var foot = Display.Owner.ToWorld(new Vector3(_caretX, box.Y, 0));
        World.Input.TextArea = (new Vector2(foot.X, foot.Y), new Vector2(1, box.W));
    }

    /// <summary>What can't be read can't be put right either: after a wrong password the next one takes its place.</summary>
    protected internal override void FocusGained()
    {
        if (IsPassword)
            SelectAll();
        else
            Show();
    }

    protected internal override void FocusLost()
    {
        World.Input.TextArea = null;
        // Unsettled text is dropped and the selection closed before OnEndEdit, so that listeners
        // find the field at rest.
        _composing = "";
        _anchor = _caret;
        Show();
        OnEndEdit.Raise(_text);
    }

    protected internal override void TextComposed(string text)
    {
        _composing = text;
        Show();
    }

    protected internal override void TextEntered(string text)
    {
        _composing = "";
        // Pasted text comes this way too; its line breaks are control characters and fall out
        // here.
        var allowed = string.Concat(text.Where(c => !char.IsControl(c) && Allows?.Invoke(c) != false));
        // The selection makes room: with a Limit of 10 and 3 of 10 characters selected, 10 - (10 -
        // 3) lets 3 in.
        if (Limit > 0)
            allowed = Cut(allowed, Limit - (_text.Length - (End - Start)));
        // When nothing gets through, the selection stays and Show merely clears the composition
        // away.
        if (allowed.Length > 0)
            Replace(Start, End, allowed);
        else
            Show();
    }

    /// <summary>
    /// Only Tab and Escape get false; other keys get true even if nothing is done. Letters without
    /// Control match no case, for they arrive through TextEntered.
    /// </summary>
    protected internal override bool KeyDown(Key key, KeyModifiers modifiers)
    {
        // An input method has the keys while it composes.
        if (_composing.Length > 0)
            return true;
        // Both together write letters, such as á on many keyboards.
        var control = (modifiers & (KeyModifiers.Control | KeyModifiers.Alt)) == KeyModifiers.Control;
        var shift = (modifiers & KeyModifiers.Shift) != 0;
        var hasSelection = End > Start;
        switch (key)
        {
            case Key.Tab:
                return false;
            case Key.Escape:
                // Closes the window, too.
                World.Keys.SetFocus(null);
                return false;
            case Key.Enter or Key.KeypadEnter:
                // The focus goes first, because losing it is what raises OnEndEdit, which has to
                // come before OnSubmit.
                World.Keys.SetFocus(null);
                // One of several fields: what is written there is sent from the last.
                if (!OnSubmit.IsHeard)
                    World.Keys.MoveFocus(1);
                OnSubmit.Raise(_text);
                break;
            case Key.A when control:
                SelectAll();
                break;
            case Key.C when control:
                Copy();
                break;
            case Key.X when control:
                // Copy refuses a password, so cutting one removes nothing either.
                if (Copy())
                    Replace(Start, End, "");
                break;
            case Key.V when control:
                TextEntered(World.Device.Clipboard);
                break;
            case Key.Backspace or Key.Delete when hasSelection:
                Replace(Start, End, "");
                break;
            case Key.Backspace:
                // At the start of the text both places are 0, and Replace returns without raising
                // OnChange.
                Replace(Before(_caret, control), _caret, "");
                break;
            case Key.Delete:
                Replace(_caret, After(_caret, control), "");
                break;
            case Key.Left:
                // With 2 to 5 selected and no Shift, Left closes the selection at 2 and Right at
                // 5, rather than going a step further.
                Go(hasSelection && !shift ? Start : Before(_caret, control), shift);
                break;
            case Key.Right:
                Go(hasSelection && !shift ? End : After(_caret, control), shift);
                break;
            case Key.Home:
                Go(0, shift);
                break;
            case Key.End:
                Go(_text.Length, shift);
                break;
        }

        return true;
    }

    /// <summary>What is written next takes the text's place.</summary>
    public void SelectAll() => Select(0, _text.Length);

    void Go(int place, bool keepsSelection) => Select(keepsSelection ? _anchor : place, place);

    void Select(int anchor, int caret)
    {
        (_anchor, _caret) = (anchor, caret);
        Show();
    }

    bool Copy()
    {
        if (End == Start || IsPassword)
            return false;
        World.Device.Clipboard = _text[Start..End];
        return true;
    }

    /// <summary>
    /// Needs from to be no greater than to. Putting "x" for 1 to 3 of "abcd" gives "axd" with the
    /// caret at 2.
    /// </summary>
    void Replace(int from, int to, string by)
    {
        if (from == to && by.Length == 0)
            return;
        _text = _text[..from] + by + _text[to..];
        _caret = _anchor = from + by.Length;
        Show();
        OnChange.Raise(_text);
    }

    /// <summary>
    /// Steps by text elements, so a letter goes together with its combining marks. By words it
    /// passes spaces first, then the word: in "one two" from 7 to 4, and from 4 to 0. Only a space
    /// parts words.
    /// </summary>
    int Before(int place, bool wholeWord)
    {
        if (!wholeWord)
            return place <= 0 ? 0 : StringInfo.ParseCombiningCharacters(_text).Last(i => i < place);
        while (place > 0 && _text[place - 1] == ' ')
            place--;
        while (place > 0 && _text[place - 1] != ' ')
            place--;
        return place;
    }

    /// <summary>
    /// By words it passes the word first and then the spaces, so that it stops where the next word
    /// starts: in "one two" from 0 to 4.
    /// </summary>
    int After(int place, bool wholeWord)
    {
        if (!wholeWord)
            return place >= _text.Length ? _text.Length : place + StringInfo.GetNextTextElementLength(_text, place);
        while (place < _text.Length && _text[place] != ' ')
            place++;
        while (place < _text.Length && _text[place] == ' ')
            place++;
        return place;
    }

    static string Cut(string text, int length)
    {
        if (text.Length <= length)
            return text;
        // The room is negative when code has set a text longer than Limit.
        length = Math.Max(length, 0);
        // A cut between the halves of a surrogate pair would leave a broken character, so the
        // first half goes as well.
        return length > 0 && char.IsHighSurrogate(text[length - 1]) ? text[..(length - 1)] : text[..length];
    }

    void Show()
    {
        // Text may be set before the field has an owner; Created calls this again.
        if (Owner is null)
            return;
        _blinkFrom = Clock.Real;
        // One dot stands for each char, so that places in _text also fit _shown as far as the
        // caret.
        _shown = (IsPassword ? new string('•', _text.Length) : _text).Insert(_caret, _composing);
        Display.Text = _shown;
        if (Placeholder is not null)
            Placeholder.Owner.Active = _shown.Length == 0;

        // The text moves only as far as it must for the caret to be seen. Whoever does not write reads it from its beginning.
        var box = Display.Owner.Rect;
        var (whole, caret) = (Width(_shown.Length), Width(_caret + _composing.Length));
        var beyond = Math.Max(0, whole - box.Z);
        // In a box 100 wide, with text 250 wide and the caret at 180, the inner clamp takes 0 to
        // 80, which puts the caret at the right edge. If the caret then goes back to 60, 80
        // becomes 60, the left edge. The outer clamp pulls the text along when it gets shorter, so
        // that no gap opens at its end.
        Display.Scrolled = HasFocus ? Math.Clamp(Math.Clamp(Display.Scrolled ?? 0, caret - box.Z, caret), 0, beyond) : 0;
        _startX =
            box.X
            - Display.Scrolled.Value
            + (
                beyond > 0
                    ? 0
                    : Display.Style.Across switch
                    {
                        Align.Start => 0,
                        Align.End => box.Z - whole,
                        _ => (box.Z - whole) / 2,
                    }
            );
        _caretX = _startX + caret;
        _fromX = Math.Max(box.X, _startX + Width(Start));
        _toX = Math.Min(box.X + box.Z, _startX + Width(End));
    }

    float Width(int length) => length == 0 ? 0 : TextLayout.Measure(_shown[..length], Display.Style);

    /// <summary>
    /// Finds the nearest place between characters by comparing with the middle of each. With two
    /// letters 10 wide, x = 6 is past 5 but short of 15, which gives 1. Relies on _startX and
    /// _shown from the last Show.
    /// </summary>
    int At(Vector2 point)
    {
        var x = Display.Owner.ToLocal(new Vector3(point, 0)).X - _startX;
        for (var place = 0; place < _text.Length; )
        {
            var next = After(place, wholeWord: false);
            if (x < (Width(place) + Width(next)) / 2)
                return place;
            place = next;
        }

        return _text.Length;
    }

    /// <summary>The place of the next character, and what is marked.</summary>
    sealed class Caret(TextField field) : Visual
    {
        static readonly SKPaint Marker = new() { Color = new SKColor(0x6F, 0xA8, 0xFF, 0x90) };
        static readonly SKPaint Stroke = new() { Color = SKColors.White, StrokeWidth = 2 };

        /// <summary>
        /// Inside an accessor, plain field means the property's own storage; the @ makes it the
        /// constructor's parameter.
        /// </summary>
        protected internal override int Appearance => @field.HasFocus ? base.Appearance : 0;

        public override void Draw(SKCanvas canvas, float alpha)
        {
            if (!field.HasFocus)
                return;
            var middle = Bounds.MidY;
            var half = field.Display.Style.Size * 0.62f;
            if (field.End > field.Start)
                canvas.DrawRect(new SKRect(field._fromX, middle - half, field._toX, middle + half), Marker);
            // Seconds count from the last Show, so the caret is lit right after typing or moving,
            // then dark for the last 0.45 of each second.
            if ((Clock.Real - field._blinkFrom) % 1 < 0.55)
                canvas.DrawLine(field._caretX, middle - half, field._caretX, middle + half, Stroke);
        }
    }
}
