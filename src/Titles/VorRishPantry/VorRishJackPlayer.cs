using SlotModule;

/// <summary>
/// Five doors. Behind one there is always fire; as long as that isn't the boy's, he comes back with something.
/// </summary>
public sealed class VorRishJackPlayer : Component, IFrame
{
    const int FramesASecond = 60;

    /// <summary>Where he hides, where he drops what he has, and where he waits.</summary>
    const float Foot = -127,
        Home = -255,
        Middle = 50;

    public readonly SceneEvent _OnInit = new(),
        _OnBack = new(),
        _OnNext = new(),
        _OnSteal = new(),
        _OnJackBurn = new(),
        _OnBurn = new(),
        _OnPlayRunAudio = new();

    /// <summary>The boy has arrived.</summary>
    public readonly SceneEvent _OnStop = new();

    public readonly StringEvent _OnWinText = new();

    public readonly DoubleEvent _OnTotalWinText = new();

    public readonly SlotModule_BonusResponseEvent _OnCallNext = new(),
        _OnGameEnd = new();

    bool _startMove;
    Vector2 _endPos;

    public required SceneObject _jackobj { get; init; }

    public required StateMachine _jackhide { get; init; }

    public required SceneObject _fire { get; init; }

    public required StateMachine[] _Buttons { get; init; }

    public required Label Timer { get; init; }

    /// <summary>The boy has not come in yet.</summary>
    public bool IsInit { get; set; } = true;

    /// <summary>The next turn can begin.</summary>
    public bool IsApiFinish { get; set; }

    /// <summary>Where he stands in the row of doors.</summary>
    public float EndX { get; set; }

    /// <summary>In each of sixty steps a second.</summary>
    public float SpendTime { get; set; } = 1;

    public int ButtonIndex { get; set; }

    static SlotModule_BonusResponse Bonus => GameProxy.Instance.SlotModule_BonusGameResponse ?? new();

    StateMachine Animator => field ??= Get<StateMachine>()!;

    public void EachFrame()
    {
        if (!_startMove)
            return;
        var (now, step) = (_jackobj.AnchoredPosition, SpendTime * FramesASecond * (float)Clock.Delta);
        var way = _endPos - now;
        _jackobj.AnchoredPosition = way.Length() <= step ? _endPos : now + Vector2.Normalize(way) * step;
        if (_jackobj.AnchoredPosition != _endPos)
            return;
        _startMove = false;
        _OnStop.Raise();
    }

    public void SetInitState()
    {
        if (IsInit)
        {
            _OnInit.Raise();
            return;
        }

        _jackobj.AnchoredPosition = Vector2.Zero;
        _OnBack.Raise();
    }

    public void SetInitState(Dictionary<string, object?> lastRoll) => SetInitState();

    public void AnimationStart() => StartMove();

    /// <summary>The boy runs on until he is there, whatever he is seen doing.</summary>
    public void AnimationEnd() { }

    public void AnimationeExit() { }

    public void StartMove()
    {
        PlayRunAudio();
        Move(EndX);
    }

    public void PlayRunAudio()
    {
        if (Animator.State().Is("JackArrivalAnimation"))
            _OnPlayRunAudio.Raise();
    }

    public void JackBackCenter()
    {
        SpendTime = 11;
        Move(Middle);
    }

    public void JackReady() => _OnNext.Raise();

    /// <summary>The turn is known, and he stands at the door.</summary>
    public void JackSelect()
    {
        if (Bonus.BonusChooseData.Exit != 0)
        {
            Animator.Play("JackBurnAnimation");
            _OnJackBurn.Raise();
            return;
        }

        _jackhide.Owner.AnchoredPosition = new Vector2(EndX, Foot);
        _jackhide.Play("JackHide");
        IsApiFinish = false;
        Run(HideAndReturn());
    }

    public void JackStartSteal() => _OnSteal.Raise();

    public void ShowWinPrize()
    {
        var win = Bonus.BonusChooseData.Win;
        _OnWinText.Raise(win.ToString("N0"));
        _OnTotalWinText.Raise(win);
    }

    public void GameEnd() => _OnGameEnd.Raise(Bonus);

    public void ButtonIdle()
    {
        foreach (var door in _Buttons)
            door.Play("DoorIdleAnimation");
    }

    public void ButtonFlash()
    {
        _Buttons.TriggerAll("Select");
    }

    /// <summary>The chosen door opens, and another one where the fire is; at the end it is the same.</summary>
    public void OpenDoor()
    {
        var fire = ButtonIndex;
        if (Bonus.BonusChooseData.Exit != 0)
            _OnBurn.Raise();
        else
            fire = (ButtonIndex + World.Chance.Range(1, 4)) % _Buttons.Length;
        foreach (var (place, door) in _Buttons.Index())
            if (place == ButtonIndex || place == fire)
                door.Trigger("Open");
            else
                door.Play("DoorIdleAnimation");
        _fire.AnchoredPosition = new Vector2(_Buttons[fire].Owner.AnchoredPosition.X, Foot);
    }

    public void AutoSelece()
    {
        RandomPress.Among(_Buttons);
        Timer.Text = "";
    }

    void Move(float x)
    {
        _endPos = new Vector2(x, 0);
        _startMove = true;
    }

    IEnumerator<Wait> HideAndReturn()
    {
        _OnCallNext.Raise(Bonus);
        yield return Wait.Seconds(2.5);
        _jackhide.Enabled = false;
        yield return Wait.Until(() => IsApiFinish);
        _jackhide.Enabled = true;
        PlayRunAudio();
        SpendTime = 5;
        Move(Home);
        Animator.Play("JackArrivalAnimation");
    }
}
