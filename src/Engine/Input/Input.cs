using System.Numerics;

namespace Zelk.Engine;

public enum InputKind
{
    Move,
    Press,
    Release,
    Leave,
    LetGo,
    Wheel,
    KeyDown,
    KeyUp,
    Text,
    Composition,
}

/// <summary>One thing the player did, in the order in which it happened.</summary>
public readonly record struct InputEvent(
    InputKind Kind,
    Vector2 Point = default,
    Key Key = Key.None,
    KeyModifiers Modifiers = KeyModifiers.None,
    string Text = ""
)
{
    /// <summary>The keyboard sends a key again and again while it is held.</summary>
    public bool IsRepeat { get; init; }
}

/// <summary>
/// What the player does with pointer and keyboard. The window feeds it, and so do tests by hand. Points are in design
/// units from the lower left corner of the screen.
/// </summary>
public sealed class Input
{
    readonly HashSet<Key> _down = [];
    List<InputEvent> _coming = [];
    List<InputEvent> _now = [];

    public Vector2 Pointer { get; private set; }

    public bool IsPressed { get; private set; }

    /// <summary>Everything since the last frame.</summary>
    public IReadOnlyList<InputEvent> Events => _now;

    /// <summary>Where text is being entered, for the window of an input method; null while nothing takes text.</summary>
    public (Vector2 Corner, Vector2 Size)? TextArea { get; set; }

    public void Move(float x, float y) => Add(new InputEvent(InputKind.Move, new Vector2(x, y)));

    public void Press(float x, float y) => Add(new InputEvent(InputKind.Press, new Vector2(x, y)));

    public void Release(float x, float y) => Add(new InputEvent(InputKind.Release, new Vector2(x, y)));

    /// <summary>The pointer left the window.</summary>
    public void Leave() => Add(new InputEvent(InputKind.Leave));

    /// <summary>The player looks into another window: where he raises his finger is not told here.</summary>
    public void LetGo() => Add(new InputEvent(InputKind.LetGo));

    /// <summary>Positive y turns the wheel away from the player.</summary>
    public void Wheel(float x, float y) => Add(new InputEvent(InputKind.Wheel, new Vector2(x, y)));

    public void KeyDown(Key key, KeyModifiers modifiers = KeyModifiers.None) =>
        Add(new InputEvent(InputKind.KeyDown, Key: key, Modifiers: modifiers));

    public void KeyUp(Key key) => Add(new InputEvent(InputKind.KeyUp, Key: key));

    public void Type(string text) => Add(new InputEvent(InputKind.Text, Text: text));

    /// <summary>What an input method has not yet turned into text.</summary>
    public void Compose(string text) => Add(new InputEvent(InputKind.Composition, Text: text));

    internal void BeginFrame()
    {
        (_now, _coming) = (_coming, _now);
        _coming.Clear();
        for (var i = 0; i < _now.Count; i++)
        {
            var done = _now[i];
            switch (done.Kind)
            {
                case InputKind.Move:
                    Pointer = done.Point;
                    break;
                case InputKind.Press:
                    (Pointer, IsPressed) = (done.Point, true);
                    break;
                case InputKind.Release:
                    (Pointer, IsPressed) = (done.Point, false);
                    break;
                case InputKind.LetGo:
                    IsPressed = false;
                    break;
                case InputKind.KeyDown when !_down.Add(done.Key):
                    _now[i] = done with { IsRepeat = true };
                    break;
                case InputKind.KeyUp:
                    _down.Remove(done.Key);
                    break;
            }
        }
    }

    void Add(InputEvent done) => _coming.Add(done);
}
