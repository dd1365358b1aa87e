using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>A line of text that the player writes.</summary>
public sealed class TextField : Touchable, IFrame
{
    static readonly SKPaint Marker = new() { Color = new SKColor(0x6F, 0xA8, 0xFF, 0x90) };

    int _caret, _anchor;
    string _text = "", _composing = "";
    double _blinkFrom;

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

    public bool HasFocus => World.Pointer.Focus == this;

    public string Text
    {
        get => _text;
        set
        {
            value ??= "";
            if (_text == value) return;
            _text = value;
            _caret = _anchor = Math.Min(_caret, value.Length);
            Show();
            OnChange.Raise(value);
        }
    }

    int Start => Math.Min(_caret, _anchor);

    int End => Math.Max(_caret, _anchor);

    protected internal override void Created()
    {
        Display.Owner.Add(new Caret(this));
        Show();
    }

    protected internal override void Hidden()
    {
        if (HasFocus) World.Pointer.SetFocus(null);
    }

    protected internal override void PointerDown(Vector2 point)
    {
        World.Pointer.SetFocus(this);
        _caret = _anchor = At(point);
        _blinkFrom = Clock.Real;
    }

    public override bool TakesDrag => true;

    protected internal override void Drag(Vector2 point, Vector2 delta) => _caret = At(point);

    public void EachFrame()
    {
        if (!HasFocus) return;
        var corner = Owner.ToWorld(new Vector3(Owner.Rect.X, Owner.Rect.Y, 0));
        World.Input.TextArea = (new Vector2(corner.X, corner.Y), Owner.Size);
    }

    internal void FocusGained()
    {
        _caret = _text.Length;
        _anchor = 0;
        _blinkFrom = Clock.Real;
        Show();
    }

    internal void FocusLost()
    {
        World.Input.TextArea = null;
        _composing = "";
        _anchor = _caret;
        Show();
        OnEndEdit.Raise(_text);
    }

    internal void Compose(string text)
    {
        _composing = text;
        Show();
    }

    internal void Enter(string text)
    {
        _composing = "";
        var allowed = string.Concat(text.Where(c => !char.IsControl(c) && Allows?.Invoke(c) != false));
        if (Limit > 0) allowed = Cut(allowed, Limit - (_text.Length - (End - Start)));
        if (allowed.Length > 0 || End > Start) Replace(Start, End, allowed);
    }

    /// <summary>Whether the key was meant for the field.</summary>
    internal bool Take(Key key, KeyModifiers modifiers)
    {
        _blinkFrom = Clock.Real;
        var keeps = (modifiers & KeyModifiers.Shift) != 0;
        if (_composing.Length > 0) return true;
        if ((modifiers & KeyModifiers.Control) != 0)
        {
            switch (key)
            {
                case Key.A: (_anchor, _caret) = (0, _text.Length); return true;
                case Key.C or Key.X when End > Start && !IsPassword:
                    World.Device.Clipboard = _text[Start..End];
                    if (key == Key.X) Replace(Start, End, "");
                    return true;
                case Key.V: Enter(World.Device.Clipboard); return true;
            }
        }

        switch (key)
        {
            case Key.Enter or Key.KeypadEnter:
                World.Pointer.SetFocus(null);
                OnSubmit.Raise(_text);
                return true;
            case Key.Escape: World.Pointer.SetFocus(null); return true;
            case Key.Tab: Next(keeps ? -1 : 1); return true;
            case Key.Backspace when End > Start: Replace(Start, End, ""); return true;
            case Key.Backspace: Replace(Before(_caret), _caret, ""); return true;
            case Key.Delete when End > Start: Replace(Start, End, ""); return true;
            case Key.Delete: Replace(_caret, After(_caret), ""); return true;
            case Key.Left: Go(!keeps && End > Start ? Start : Before(_caret), keeps); return true;
            case Key.Right: Go(!keeps && End > Start ? End : After(_caret), keeps); return true;
            case Key.Home: Go(0, keeps); return true;
            case Key.End: Go(_text.Length, keeps); return true;
            default: return key is >= Key.Space and < Key.Delete;
        }
    }

    void Next(int step)
    {
        var fields = World.Scenes.FindAll<TextField>().FindAll(static f => f.Owner.ActiveInTree && f.Enabled);
        World.Pointer.SetFocus(fields[(fields.IndexOf(this) + step + fields.Count) % fields.Count]);
    }

    void Go(int place, bool keepsSelection)
    {
        _caret = place;
        if (!keepsSelection) _anchor = place;
    }

    void Replace(int from, int to, string by)
    {
        if (from == to && by.Length == 0) return;
        var text = _text[..from] + by + _text[to..];
        _caret = _anchor = from + by.Length;
        _text = text;
        Show();
        OnChange.Raise(text);
    }

    int Before(int place) => place <= 0 ? 0 : StringInfo.ParseCombiningCharacters(_text).Where(i => i < place).DefaultIfEmpty(0).Max();

    int After(int place) => place >= _text.Length ? _text.Length : place + StringInfo.GetNextTextElementLength(_text, place);

    static string Cut(string text, int length)
    {
        if (text.Length <= length) return text;
        length = Math.Max(length, 0);
        return length > 0 && char.IsHighSurrogate(text[length - 1]) ? text[..(length - 1)] : text[..length];
    }

    string Seen(int length) => IsPassword ? new string('•', length) : _text[..length];

    void Show()
    {
        var text = IsPassword ? new string('•', _text.Length) : _text;
        Display.Text = _composing.Length > 0 ? text.Insert(_caret, _composing) : text;
        if (Placeholder is not null) Placeholder.Owner.Active = Display.Text.Length == 0;
    }

    float XOf(int place)
    {
        var box = Display.Owner.Rect;
        // The label draws a text smaller that is too wide for its box.
        var wanted = TextLayout.Measure(Display.Text, Display.Style);
        var whole = Math.Min(wanted, box.Z);
        var start = Display.Style.Across switch
        {
            Align.Start => box.X,
            Align.End => box.X + box.Z - whole,
            _ => box.X + (box.Z - whole) / 2,
        };
        return start + (place == 0 ? 0 : TextLayout.Measure(Seen(place), Display.Style) * whole / wanted);
    }

    int At(Vector2 point)
    {
        var x = Display.Owner.ToLocal(new Vector3(point, 0)).X;
        var best = 0;
        for (var place = 0; place <= _text.Length; place = place == _text.Length ? place + 1 : After(place))
            if (Math.Abs(XOf(place) - x) < Math.Abs(XOf(best) - x)) best = place;
        return best;
    }

    /// <summary>The place of the next character, and what is marked.</summary>
    sealed class Caret(TextField field) : Visual
    {
        static readonly SKPaint Stroke = new() { Color = SKColors.White, StrokeWidth = 2 };

        public override void Draw(SKCanvas canvas, float alpha)
        {
            if (!field.HasFocus) return;
            var box = Bounds;
            var half = field.Display.Style.Size * 0.62f;
            if (field.End > field.Start)
                canvas.DrawRect(new SKRect(field.XOf(field.Start), box.MidY - half, field.XOf(field.End), box.MidY + half), Marker);
            if ((Clock.Real - field._blinkFrom) % 1 > 0.55) return;
            var x = field.XOf(field._caret);
            canvas.DrawLine(x, box.MidY - half, x, box.MidY + half, Stroke);
        }
    }
}
