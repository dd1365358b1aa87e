/*
 * Turns presses, swipes, typed text and switch states into events for others to hear, and sizes a
 * grid's container to its rows. The components work independently of each other and keep their own
 * state. Those built on Touchable react to pointer callbacks, while held presses are measured in
 * EachFrame. ButtonGroup, InputFieldTool and LayoutGroupResize do their first work in Started, so
 * their fields should be filled in before that.
 */
using System.Numerics;

/// <summary>Passes a click on, and switches its object on and off.</summary>
public sealed class ButtonClick : Component
{
    public readonly SceneEvent _OnClick = new();
    public readonly SceneEvent _gameObjectActive = new();
    public readonly SceneEvent _gameObjectNotActive = new();

    public void ClickEvent() => _OnClick.Raise();

    /// <summary>
    /// Goes by what ActiveInTree tells, not by the object's own Active, and sets the opposite of
    /// that.
    /// </summary>
    public void SetActiveSwitch() => Owner.Active = !Owner.ActiveInTree;

    /// <summary>
    /// Only reports the present state through one of two events; it switches nothing.
    /// </summary>
    public void GameObjectActiveEvent() => (Owner.ActiveInTree ? _gameObjectActive : _gameObjectNotActive).Raise();
}

/// <summary>Tells in every frame whether it is held down.</summary>
public sealed class ButtonPointer : Touchable, IFrame
{
    public readonly SceneEvent _OnDownState = new();
    public readonly SceneEvent _OnUpState = new();

    public bool DownState { get; private set; }

    /// <summary>How long it has been held.</summary>
    public float timer { get; private set; }

    protected override void PointerDown(Vector2 point) => DownState = true;

    protected override void PointerUp(Vector2 point) => DownState = false;

    /// <summary>
    /// Sliding off ends the hold, and it takes a new press to begin another.
    /// </summary>
    protected override void PointerExit() => DownState = false;

    public void EachFrame()
    {
        // Counted before the event is raised, so listeners read a time that includes this frame.
        // Once released it is back at 0 when they hear of it, and _OnUpState then comes in every
        // frame.
        timer = DownState ? timer + (float)Clock.Delta : 0;
        (DownState ? _OnDownState : _OnUpState).Raise();
    }
}

/// <summary>Tells once when a press has lasted long enough.</summary>
public sealed class ButtonClickCheck : Component, IFrame
{
    /// <summary>
    /// Seconds a press must exceed; zero or less turns the check off.
    /// </summary>
    public float Ping;
    public readonly SceneEvent _OnLongPress = new();

    double _since;
    bool _isPressed;

    /// <summary>
    /// True starts the count from now, even if one was running; false calls it off before it is
    /// reported.
    /// </summary>
    public void LongPress(bool start)
    {
        _isPressed = start;
        _since = Clock.Now;
    }

    public void EachFrame()
    {
        // The limit itself is not enough: with Ping 0.5 and a press at 10.0, a frame at 10.5 stays
        // silent and the next one tells.
        if (!_isPressed || Ping <= 0 || Clock.Now - _since <= Ping)
            return;
        // Cleared first, so that one press is told once and a listener may begin a new one by
        // LongPress.
        _isPressed = false;
        _OnLongPress.Raise();
    }
}

/// <summary>Makes several buttons usable or not at once.</summary>
public sealed class ButtonGroup : Component
{
    public bool _GroupEnabled;
    public readonly SceneEvent _OnStartEvent = new();
    public readonly BoolEvent _OnGroupEnable = new();
    public readonly BoolEvent _OnGroupOpposite = new();
    public Button[] _Buttons = [];

    public bool GroupEnable
    {
        get => _GroupEnabled;
        set
        {
            _GroupEnabled = value;
            // Entries whose button no longer exists are passed over; the two events are raised
            // even with no buttons at all.
            foreach (var button in _Buttons)
                if (button.Exists())
                    button.Usable = value;
            _OnGroupEnable.Raise(value);
            _OnGroupOpposite.Raise(!value);
        }
    }

    protected override void Started()
    {
        // Assigning the value to itself looks idle, but sends the configured state through the
        // setter to the buttons and listeners, before _OnStartEvent.
        GroupEnable = _GroupEnabled;
        _OnStartEvent.Raise();
    }
}

public sealed class SwitchButton : Component
{
    public enum eSwitchState
    {
        eTurnOff,
        eTurnOn,
    }

    public sealed class SwitchStateEvent
    {
        public eSwitchState State;

        /// <summary>The look of the state.</summary>
        public readonly SceneEvent OnUIState = new();

        public readonly BoolEvent OnEvent = new();
    }

    public SwitchStateEvent[] _OnStateEvents = [];

    SwitchStateEvent _OnCurrentStatus = new();

    public eSwitchState SwitchState
    {
        get => _OnCurrentStatus.State;
        // Takes the first entry with this state. Where there is none, a fresh entry without
        // listeners stands in, so the state still reads back correctly while its events reach
        // nobody.
        set => _OnCurrentStatus = _OnStateEvents.First(value, static e => e.State) ?? new SwitchStateEvent { State = value };
    }

    /// <summary>Sets the look only.</summary>
    public void Initialize(bool on)
    {
        // The state comes first, since the event raised next belongs to the entry it selects.
        SwitchState = on ? eSwitchState.eTurnOn : eSwitchState.eTurnOff;
        _OnCurrentStatus.OnUIState.Raise();
    }

    /// <summary>
    /// Shows the look first, then tells the consequence; use Initialize where the consequence must
    /// not follow.
    /// </summary>
    public void Switch(bool on)
    {
        Initialize(on);
        _OnCurrentStatus.OnEvent.Raise(on);
    }
}

/// <summary>Notices one swipe to the left, or down, and then waits to be armed again.</summary>
public sealed class SwipeGesture : Touchable
{
    public enum SwpieDirection
    {
        Horizontal,
        Vertical,
    }

    public SwpieDirection _swpieDirection;
    /// <summary>
    /// The least distance of a swipe, in the units of the pointer's coordinates.
    /// </summary>
    public float _length;
    public readonly SceneEvent _swipeSuccess = new();

    float _startPosistion;

    public bool CanSwipe { get; set; } = true;

    protected override void PointerDown(Vector2 point) => _startPosistion = Along(point);

    protected override void PointerUp(Vector2 point)
    {
        // Only a falling coordinate counts: from 300 to 180 is 120, enough for a _length of 100,
        // while from 180 to 300 gives -120 and fails.
        if (!CanSwipe || _length > _startPosistion - Along(point))
            return;
        // Disarmed before the event, so that a listener can set CanSwipe again at once.
        CanSwipe = false;
        _swipeSuccess.Raise();
    }

    float Along(Vector2 point) => _swpieDirection == SwpieDirection.Horizontal ? point.X : point.Y;
}

public sealed class PointerEvents : Touchable
{
    public readonly SceneEvent _OnPointerClick = new();

    protected override void PointerClick(Vector2 point) => _OnPointerClick.Raise();
}

/// <summary>Tells an entered text from one that was left empty.</summary>
public sealed class InputFieldTool : Component
{
    public readonly StringEvent _OnEndEditor = new();
    public readonly SceneEvent _OnEmptyEditor = new();
    public readonly StringEvent _OnCancel = new();

    /// <summary>Whether an empty text counts as entered.</summary>
    public bool _clickEmptyEvent;

    /// <summary>
    /// Adds _OnEmptyEditor for an empty text, after whichever of the other two events was raised.
    /// </summary>
    public bool _checkEmpty;

    public TextField InputField => field ??= Get<TextField>()!;

    protected override void Started() => InputField.OnEndEdit.Add(End);

    /// <summary>
    /// Blanks alone count as entered; only null and the empty text depend on _clickEmptyEvent.
    /// </summary>
    public bool CheckEnter(string? text) => _clickEmptyEvent || !string.IsNullOrEmpty(text);

    void End(string text)
    {
        if (CheckEnter(text))
            _OnEndEditor.Raise(text);
        else
            _OnCancel.Raise(text);
        if (_checkEmpty && text.Length == 0)
            _OnEmptyEditor.Raise();
    }
}

/// <summary>Gives a grid's container the room that its rows take.</summary>
public sealed class LayoutGroupResize : Component
{
    public enum StartAxis
    {
        Horizontal,
        Vertical,
    }

    public bool ResizeOnStart = true;
    public SceneObject? ChildRoot;
    public StartAxis Axis;
    public float CellSize;
    public float SpacingSize;
    public int GridColumnCount = 1;
    public int BottomLine;

    protected override void Started()
    {
        if (ResizeOnStart)
            Resize();
    }

    public void Resize()
    {
        // Rounds up to whole lines: 7 children in 3 columns give (7 + 2) / 3 = 3. The Math.Max
        // keeps a column count of 0 from dividing by zero.
        var lines = (ChildRoot!.Children.Count + GridColumnCount - 1) / Math.Max(GridColumnCount, 1);
        // Half a spacing at the edge, the cells, and a spacing between lines: 3 lines of 100 with
        // spacing 10 make 5 + 300 + 20 = 325, before BottomLine is added.
        var size = MathF.Round(SpacingSize / 2 + CellSize * lines + SpacingSize * (lines - 1)) + BottomLine;
        // Only the side along Axis changes; the other keeps its size.
        ChildRoot.SizeDelta = Axis == StartAxis.Horizontal ? ChildRoot.SizeDelta with { X = size } : ChildRoot.SizeDelta with { Y = size };
    }
}

/// <summary>A key and what follows from it.</summary>
public sealed class KeyEvent
{
    public string key = "";
    public readonly SceneEvent _OnSceneEvent = new();
}
