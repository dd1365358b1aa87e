using System.Numerics;

namespace Zelk.Engine;

/// <summary>Gives the keys to what has the focus, then to the button they belong to, then to whoever listens.</summary>
public sealed class KeyDispatch(World world)
{
    /// <summary>Where a button that fills the screen is free beside the small panel that it closes.</summary>
    const float Corner = 0.01f;

    /// <summary>Where the player was when a window came over it or it went away, the last one at the end.</summary>
    readonly List<Touchable> _behind = [];

    /// <summary>Had the focus last: tab goes on from there, also when it is hidden by now.</summary>
    Touchable? _last;

    Moment _entered = Moment.Never;

    /// <summary>What has the focus was pressed last, and may be pressed again at once.</summary>
    bool _isPressed;

    /// <summary>A click elsewhere lets go of it.</summary>
    public Touchable? Focus { get; private set; }

    /// <summary>The player goes from one thing to the next by the keys, and must see where he is.</summary>
    public bool LeadsByKeys { get; private set; }

    /// <summary>A window has opened over the button that the keys are on, or the place is closed for a while.</summary>
    public bool IsCovered =>
        Focus is TouchEvents { HearsKeys: false } || (Focus is Button { Enabled: true } or TouchEvents && !IsReachable(Focus));

    /// <summary>A key that nothing on the screen took.</summary>
    public SceneEvent<Key> Pressed { get; } = new();

    public void SetFocus(Touchable? item)
    {
        if (Focus == item)
            return;
        var old = Focus;
        if (item is null && old is Button or TouchEvents)
            Remember(old);
        (Focus, _last, _isPressed) = (item, item ?? old, false);
        if (old.Exists())
            old.FocusLost();
        if (Focus == item)
            item?.FocusGained();
    }

    /// <summary>Goes on into a window that has opened. Once it is closed, the keys are on the same button as before.</summary>
    public void Enter(Touchable item)
    {
        if ((Focus ?? _last) is { } place)
            Remember(place);
        _behind.Remove(item);
        SetFocus(item);
    }

    /// <summary>What has opened behind a window waits until that is answered.</summary>
    public void EnterLater(Touchable item) => Remember(item);

    /// <summary>The pointer leads from now on.</summary>
    internal void LeaveTo(SceneObject? pressed)
    {
        LeadsByKeys = false;
        if (Focus?.Owner != pressed)
            SetFocus(null);
        _last = null;
        // Whoever answers windows goes on writing where they have interrupted him.
        _behind.RemoveAll(place => place is not TextField { Owner.ActiveInTree: true } || IsReachable(place));
    }

    /// <summary>Brings the player back to the last place that can be pressed again, or to the field in which he was writing.</summary>
    internal void Return()
    {
        if (!_last.Exists())
            _last = null;
        _behind.RemoveAll(static place => !place.Exists());
        for (var i = _behind.Count - 1; i >= 0 && Focus is null; i--)
        {
            var place = _behind[i];
            if (!IsReachable(place))
                continue;
            _behind.RemoveRange(i, _behind.Count - i);
            SetFocus(place);
            return;
        }
    }

    void Remember(Touchable place)
    {
        _behind.Remove(place);
        _behind.Add(place);
    }

    internal void Pass(InputEvent done)
    {
        if (Focus is { Owner.ActiveInTree: false })
            SetFocus(null);
        switch (done.Kind)
        {
            case InputKind.Text:
                _entered = Moment.Never;
                Focus?.TextEntered(done.Text);
                break;
            case InputKind.Composition:
                Focus?.TextComposed(done.Text);
                break;
            case InputKind.KeyDown:
                Pass(done.Key, done.Modifiers, done.IsRepeat);
                break;
        }
    }

    void Pass(Key key, KeyModifiers modifiers, bool isRepeat)
    {
        var isEnter = key is Key.Enter or Key.KeypadEnter;
        var isEnteredTwice = isEnter && world.Clock.IsSoonAfter(_entered, PointerDispatch.DoublePress);
        if (isEnter)
            _entered = world.Clock.Moment;
        // A button that has opened a window is not pressed once more behind it. When that is closed, the player is there again.
        var focus = IsCovered ? null : Focus;
        // Whoever presses enter twice, or holds it, doesn't send the form that the first press has led to.
        if (isEnter && (isEnteredTwice || isRepeat) && focus is TextField)
            return;
        // What is held with control or alt is meant for the desktop, such as for another language or window.
        if (focus?.KeyDown(key, modifiers) == true || key == Key.None || (modifiers & ~KeyModifiers.Shift) != 0)
            return;
        if (key == Key.Tab)
        {
            MoveFocus((modifiers & KeyModifiers.Shift) != 0 ? -1 : 1);
            return;
        }

        var isOnFocus = isEnter && focus is Button or TouchEvents;
        var button = isOnFocus ? null : ButtonOf(key, isEnter);
        if ((button is null && Turn(key, focus)) || isRepeat)
            return;
        if (!isOnFocus && button is null)
            Pressed.Raise(key);
        // As with the pointer: whoever presses twice doesn't answer the question that the first press has opened.
        else if (!isEnteredTwice || (isOnFocus && _isPressed))
        {
            _isPressed = isOnFocus;
            if (isOnFocus)
                world.Pointer.Tap(focus!.Owner);
            else
                button!.Click();
        }
    }

    /// <summary>The arrow keys turn the list that the player is in, or the one in the middle, as the wheel does.</summary>
    bool Turn(Key key, Touchable? focus)
    {
        var way = key switch
        {
            Key.Up => Vector2.UnitY,
            Key.Down => -Vector2.UnitY,
            Key.Left => -Vector2.UnitX,
            Key.Right => Vector2.UnitX,
            _ => Vector2.Zero,
        };
        return way != Vector2.Zero && (world.Pointer.Turn(focus?.Owner, way) || world.Pointer.Turn(world.Pointer.At(world.Size / 2), way));
    }

    Button? ButtonOf(Key key, bool isEnter)
    {
        var buttons = world.Scenes.FindAll<Button>();
        // Escape closes what lies on top before it leads out of the room.
        return (key == Key.Escape ? Upper(buttons.FindAll(IsMeant)) : buttons.Find(IsMeant)) ?? (isEnter ? OnlyWayOn() : null);

        bool IsMeant(Button b) => (b.Key == key || (isEnter && b.IsDefault)) && b.Usable && (IsReachable(b) || IsReachable(b, Corner));
    }

    /// <summary>The one in the highest layer, and among several there the last.</summary>
    static Button? Upper(List<Button> buttons) => buttons.OrderBy(static b => LayerOf(b.Owner)).LastOrDefault();

    static int LayerOf(SceneObject item)
    {
        var layer = item.Group?.Layer ?? 0;
        for (var above = item.Parent; above is not null; above = above.Parent)
            layer = Math.Max(layer, above.Group?.Layer ?? 0);
        return layer;
    }

    /// <summary>Where there is only something to read, enter goes on as escape does.</summary>
    Button? OnlyWayOn() =>
        world.Scenes.FindAll<Touchable>().FindAll(t => t.TakesFocus && IsReachable(t)) is [Button { Key: Key.Escape } only] ? only : null;

    /// <summary>Goes on to the next place, or back with -1.</summary>
    internal void MoveFocus(int step)
    {
        LeadsByKeys = true;
        var items = world.Scenes.FindAll<Touchable>();
        var from = (Focus ?? _last) is { } place ? items.IndexOf(place) : -1;
        if (from < 0 && step < 0)
            from = 0;
        for (var i = 1; i <= items.Count; i++)
            if (items[(from + (step * i) + items.Count) % items.Count] is { TakesFocus: true } next && IsReachable(next))
            {
                if (IsCovered)
                    Enter(next);
                else
                    SetFocus(next);
                (next as TextField)?.SelectAll();
                return;
            }
    }

    /// <summary>What the pointer can't get at, such as a button behind a window, the keys can't either.</summary>
    /// <param name="at">Where the item must be free, as a share of its sides.</param>
    bool IsReachable(Touchable item, float at = 0.5f)
    {
        if (!item.Enabled || !item.Owner.ActiveInTree)
            return false;
        var rect = item.Owner.Rect;
        var place = item.Owner.ToWorld(new Vector3(rect.X + rect.Z * at, rect.Y + rect.W * at, 0));
        for (var hit = world.Pointer.At(new Vector2(place.X, place.Y)); hit is not null; hit = hit.Parent)
            if (hit == item.Owner)
                return true;
        return false;
    }
}
