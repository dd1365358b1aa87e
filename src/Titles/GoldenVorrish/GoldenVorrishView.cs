namespace SlotModule;

/// <summary>Moves the tall reels, and the garden behind them, to the floor that it is told.</summary>
sealed class GoldenVorrishView : Component, IFrame
{
    public readonly SceneEvent OnArrived = new();

    float _from,
        _floor,
        _way;
    int _target;
    Vector2 _ground;

    public required StateMachine Animator { get; init; }

    public required SceneObject Tower { get; init; }

    public required SceneObject Sky { get; init; }

    public void EachFrame()
    {
        var floor = Animator.GetInt("Floor");
        if (Animator.GetBool("Reconnect"))
        {
            Animator.ResetTrigger("Reconnect");
            (_from, _floor, _target) = (floor, floor, floor);
            Place();
            return;
        }

        if (floor != _target)
            (_from, _target, _way) = (_floor, floor, 0);
        if (_floor == _target)
            return;
        _way += (float)Clock.Delta * Animator.GetFloat("Boost") / Math.Abs(_target - _from);
        _floor = _way >= 1 ? _target : _from + (_target - _from) * Eases.InOut(_way);
        Place();
        if (_floor == _target)
            OnArrived.Raise();
    }

    protected override void Created()
    {
        _ground = Tower.AnchoredPosition;
        Place();
    }

    void Place()
    {
        Tower.AnchoredPosition = _ground - new Vector2(0, _floor * SlotTheme.Cell.Y);
        Sky.AnchoredPosition = new Vector2(
            0,
            (GoldenVorrishGarden.Height - GoldenVorrishGarden.Screen) / 2 - _floor * GoldenVorrishGarden.Step
        );
    }
}

/// <summary>Keeps a spin waiting until the view has arrived where it leads.</summary>
sealed class GoldenVorrishClimb : SpinStep
{
    bool _isOver;

    public required GoldenVorrish_SceneController View { get; init; }

    /// <summary>Begins the way.</summary>
    public required Action<SlotModule_SlotsResponse> Begin { get; init; }

    public void EndWait() => _isOver = true;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        _isOver = false;
        // The ground is 0, which a server may leave out. Free games come there from the first floor.
        if (View.CurrentFloor == 1 || View.CurrentFloor > 1 && GameProxy.Instance.IsInMainGame)
            response.sp.TryAdd("roll_state", 0L);
        Begin(response);
        return _isOver ? null : Climb();
    }

    IEnumerator<Wait> Climb()
    {
        yield return Wait.Until(() => _isOver);
    }
}

/// <summary>Opens beans for a player who does not, the first after a while, and then one after the other.</summary>
sealed class GoldenVorrishPatience : Component
{
    const float First = 6,
        Next = 0.55f;

    readonly RoutineSlot _wait;
    bool _isLeftToChance;

    public GoldenVorrishPatience() => _wait = new RoutineSlot(this);

    public required GoldenVorrish_SpecialGamePlayer Player { get; init; }

    /// <summary>Shows how long he is waited for.</summary>
    public required PickClock Seconds { get; init; }

    public void Begin() => _isLeftToChance = AutoSpiner.IsExist() && AutoSpiner.Instance.isInAutoSpinState;

    public void Start()
    {
        _wait.Replace(Open());
        if (!_isLeftToChance)
            Seconds.Begin(First);
    }

    public void Stop()
    {
        _wait.Stop();
        Seconds.Stop();
        _isLeftToChance = false;
    }

    IEnumerator<Wait> Open()
    {
        yield return Wait.Seconds(_isLeftToChance ? Next : First);
        _isLeftToChance = true;
        Player.RandOpenGold();
    }
}
