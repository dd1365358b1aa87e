using SlotModule;

/// <summary>Tells when a button has been held for a while, and when it is let go.</summary>
public sealed class LongClick : Touchable
{
    public float _pressSec = 1;

    /// <summary>The end comes after every press, also after one that was too short for the start.</summary>
    public readonly SceneEvent _longStart = new(), _longEnd = new();

    readonly RoutineSlot _timer;
    bool _isPressed;

    public LongClick() => _timer = new RoutineSlot(this);

    protected override void PointerDown(Vector2 point) => OnEnter();

    protected override void PointerUp(Vector2 point) => OnExit();

    protected override void PointerExit() => OnExit();

    public void OnEnter()
    {
        _isPressed = true;
        _timer.Replace(Count());
    }

    public void OnExit()
    {
        if (!_isPressed) return;
        _isPressed = false;
        _timer.Stop();
        _longEnd.Raise();
    }

    IEnumerator<Wait> Count()
    {
        yield return Wait.Seconds(_pressSec);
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

    readonly RoutineSlot _run;
    double[] _Bets = [];

    public BetSwithcher() => _run = new RoutineSlot(this);

    public int BetIndex { get; private set; }

    public void Initialized(double[] Bets, int betIndex) => (_Bets, BetIndex) = (Bets, betIndex);

    public void BetUp() => _run.Replace(Step(1));

    public void BetDown() => _run.Replace(Step(-1));

    public void Stop() => _run.Stop();

    /// <summary>Lets a bar's buttons do it as long as they are held.</summary>
    public static void Join(BetLevelControl control)
    {
        var bets = control.Owner.Add(new BetSwithcher());
        bets._OnBetIndex.To(control.OnSubBetLevel.Raise);
        foreach (var (button, run) in (ReadOnlySpan<(Button, Action)>)[(control.PlusButton, bets.BetUp),
            (control.MinusButton, bets.BetDown)])
        {
            var hold = button.Owner.Add(new LongClick { _pressSec = 0.5f });
            hold._longStart.To(() =>
            {
                if (control.IsLocked) return;
                bets.Initialized(PayTable.Instance.SubBets, control.SubBetLevel);
                run();
            });
            hold._longEnd.To(bets.Stop);
        }
    }

    IEnumerator<Wait> Step(int step)
    {
        while (BetIndex + step >= 0 && BetIndex + step < _Bets.Length)
        {
            _OnBetIndex.Raise(BetIndex += step);
            yield return Wait.Seconds(_nextBetSec);
        }
    }
}
