/// <summary>A place that is held down repeats itself, ever faster. A short press is told once.</summary>
public sealed class LongPressEffect : Component, IFrame
{
    /// <summary>Seconds between two repeats, and after how many of them it goes faster.</summary>
    public readonly record struct PressTimeController(float HoldTime, int counter);

    /// <summary>Without any a press never repeats itself.</summary>
    public PressTimeController[] _pressTimeController = [];

    /// <summary>With 1; with the number of repeats before; and with the number of them all.</summary>
    public readonly IntEvent OnClick = new(),
        OnLongClick = new(),
        OnLongClickEnd = new();

    /// <summary>A press on a place that takes none.</summary>
    public readonly SceneEvent OnRefused = new();

    int _controllerIndex,
        _pressCounter;

    public bool PressDown { get; set; }

    public float PressDownTimer { get; set; }

    public bool CanClick { get; set; } = true;

    public void OnPointerDown() => PressDown = true;

    public void OnPointerUp()
    {
        if (CanClick && PressDown)
        {
            if (_pressCounter == 0)
                OnClick.Raise(1);
            else
                OnLongClickEnd.Raise(_pressCounter);
        }
        else if (PressDown)
            OnRefused.Raise();

        Reset();
    }

    public void EachFrame()
    {
        if (!PressDown || !CanClick || _pressTimeController.Length == 0)
            return;
        PressDownTimer += (float)Clock.Delta;
        if (_controllerIndex + 1 < _pressTimeController.Length && _pressTimeController[_controllerIndex].counter < _pressCounter)
            _controllerIndex++;
        if (PressDownTimer < _pressTimeController[_controllerIndex].HoldTime)
            return;
        OnLongClick.Raise(_pressCounter);
        PressDownTimer = 0;
        _pressCounter++;
    }

    public void Reset()
    {
        PressDown = false;
        BetOverLimitReset();
    }

    /// <summary>Ends a press that has repeated itself already.</summary>
    public void OnPressStop()
    {
        if (!CanClick || !PressDown || _pressCounter == 0)
            return;
        OnLongClickEnd.Raise(_pressCounter);
        Reset();
    }

    /// <summary>The press goes on from its beginning.</summary>
    public void BetOverLimitReset() => (PressDownTimer, _controllerIndex, _pressCounter) = (0, 0, 0);
}

/// <summary>A button that stays down when it is held, until it is pressed again.</summary>
public sealed class ButtonLongPress : Component
{
    readonly RoutineSlot _hold;

    public float HoldTime = 1;
    public readonly SceneEvent OnClick = new(),
        OnLongClick = new();

    string gameStatus = "";

    public ButtonLongPress() => _hold = new RoutineSlot(this);

    public bool LongPress { get; private set; }

    bool IsUsable => Owner.Get<Button>() is not { Usable: false };

    public void LongPressSet(bool isLatched) => LongPress = isLatched;

    /// <summary>A latched button acts again.</summary>
    public void Auto()
    {
        if (LongPress)
            OnClick.Raise();
    }

    public void CheckTableStatus(string status) => gameStatus = status;

    public void OnLongPress()
    {
        LongPress = true;
        OnLongClick.Raise();
    }

    public void OnPointerDown()
    {
        if (!IsUsable)
            return;
        if (LongPress)
            LongPress = false;
        else
            _hold.Replace(Wait.Seconds(HoldTime).Then(OnLongPress));
    }

    public void OnPointerUp()
    {
        if (!IsUsable || LongPress)
            return;
        if (gameStatus == "bet")
            OnClick.Raise();
        _hold.Stop();
    }

    public void OnPointerExit()
    {
        if (IsUsable && !LongPress)
            _hold.Stop();
    }
}

/// <summary>What a place on the cloth shows while it is pressed.</summary>
public sealed class BetEffectCtrl : Component
{
    public readonly BoolEvent _OnShowEvent = new();
    public readonly IntEvent _OnBetValueEvent = new();
    public readonly AnimatorCtrlInfoEvent _OnLongTriggerEvent = new();
    public readonly StringEvent _OnSendEvent = new();

    public bool IsLongPress { get; set; }

    public void ShowBetEffect() => _OnShowEvent.Raise(true);

    public void CloseBetEffect() => _OnShowEvent.Raise(false);

    public void SetPressBetValue(int value) => _OnBetValueEvent.Raise(value);

    public void SetPressBetValue(double value) => SetPressBetValue((int)Math.Round(value));

    public void SetLongTrigger(int trigger)
    {
        ShowBetEffect();
        _OnLongTriggerEvent.Raise(new AnimatorCtrlInfo { key = "LongTrigger", value = trigger });
    }

    public void OnLongPressEffect()
    {
        IsLongPress = true;
        SetLongTrigger(1);
    }

    public void OnBetEffect()
    {
        IsLongPress = false;
        SetLongTrigger(0);
        _OnSendEvent.Raise("Send");
    }
}
