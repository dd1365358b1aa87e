using SlotModule;

/// <summary>Tells when a button has been held for a while, and when it is let go.</summary>
public sealed class LongClick : Touchable
{
    public float _pressSec = 1;

    /// <summary>The end comes after every press, also after one that was too short for the start.</summary>
    public readonly SceneEvent _longStart = new(),
        _longEnd = new();

    readonly RoutineSlot _timer;
    bool _isPressed,
        _wasLong;

    public LongClick() => _timer = new RoutineSlot(this);

    protected override void PointerDown(Vector2 point) => OnEnter();

    protected override void PointerUp(Vector2 point) => OnExit();

    protected override void PointerExit()
    {
        OnExit();
        _wasLong = false;
    }

    public void OnEnter()
    {
        (_isPressed, _wasLong) = (true, false);
        _timer.Replace(Count());
    }

    public void OnExit()
    {
        if (!_isPressed)
            return;
        _isPressed = false;
        _timer.Stop();
        _longEnd.Raise();
    }

    /// <summary>The click that follows a long press; that one has done its work before the finger let go.</summary>
    public bool TakeClick()
    {
        var wasLong = _wasLong;
        _wasLong = false;
        return wasLong;
    }

    IEnumerator<Wait> Count()
    {
        yield return Wait.Seconds(_pressSec);
        _wasLong = true;
        _longStart.Raise();
    }
}

/// <summary>Clicks a button again and again while it is held.</summary>
public sealed class LongClickFreeGame : Touchable
{
    public required Button _buttonSwitcher { get; init; }

    public float _nextTimeClickSec = 0.25f;

    readonly RoutineSlot _loop;

    public LongClickFreeGame() => _loop = new RoutineSlot(this);

    protected override void PointerDown(Vector2 point) => _loop.Replace(Click());

    protected override void PointerUp(Vector2 point) => _loop.Stop();

    protected override void PointerExit() => _loop.Stop();

    IEnumerator<Wait> Click()
    {
        while (_buttonSwitcher.Usable)
        {
            _buttonSwitcher.OnClick.Raise();
            yield return Wait.Seconds(_nextTimeClickSec);
        }
    }
}

/// <summary>Runs through the bets, up or down.</summary>
public sealed class BetSwithcher : Component
{
    public float _nextBetSec = 0.15f;

    /// <summary>With the place of the next bet.</summary>
    public readonly IntEvent _OnBetIndex = new();

    /// <summary>The bar whose buttons are held. While a spin is under way, its bet stands.</summary>
    public required BetLevelControl Control { get; init; }

    readonly RoutineSlot _run;
    double[] _Bets = [];

    public BetSwithcher() => _run = new RoutineSlot(this);

    public int BetIndex { get; private set; }

    public void Initialized(double[] Bets, int betIndex) => (_Bets, BetIndex) = (Bets, betIndex);

    public void BetUp() => _run.Replace(Step(1));

    public void BetDown() => _run.Replace(Step(-1));

    public void Stop() => _run.Stop();

    /// <summary>Lets a bar's buttons do it as long as they are held. Whoever has run through the bets wants no other one on top.</summary>
    public static void Join(BetLevelControl control)
    {
        var bets = control.Owner.Add(new BetSwithcher { Control = control });
        bets._OnBetIndex.To(control.OnSubBetLevel.Raise);
        foreach (
            var (button, run) in (ReadOnlySpan<(Button, Action)>)[(control.PlusButton!, bets.BetUp), (control.MinusButton!, bets.BetDown)]
        )
        {
            var (hold, click) = (button.Owner.Add(new LongClick { _pressSec = 0.5f }), button.OnClick);
            button.OnClick = new();
            button.OnClick.To(() =>
            {
                if (!hold.TakeClick())
                    click.Raise();
            });
            hold._longStart.To(() =>
            {
                bets.Initialized(PayTable.Instance.SubBets, control.SubBetLevel);
                run();
            });
            hold._longEnd.To(bets.Stop);
        }
    }

    IEnumerator<Wait> Step(int step)
    {
        while (!Control.IsLocked && BetIndex + step >= 0 && BetIndex + step < _Bets.Length)
        {
            _OnBetIndex.Raise(BetIndex += step);
            yield return Wait.Seconds(_nextBetSec);
        }
    }
}
