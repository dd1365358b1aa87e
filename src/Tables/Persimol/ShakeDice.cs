/*
 * Runs the opening and the end of the betting as routines that share one slot, so a call for
 * either stops whatever still runs there, even if the table status then forbids a new start. The
 * opening needs the status bet, the end needs show. The opening resets the player's totals, then
 * either skips the shake or plays it and follows with a tip; the end plays its own tip and raises
 * _OnNext.
 */
using BetGameModule;

namespace BetGame;

/// <summary>Begins the betting with a shake of the dice, and ends it.</summary>
public sealed class ShakeDice : Component
{
    public readonly SceneEvent _OnInitializationGame = new(),
        _ShakeDicePlay = new(),
        _ShakeDiceDontPlay = new(),
        _OnTips1Play = new(),
        _OnTips1PlayFinish = new(),
        _OnTips2Play = new(),
        _OnNext = new(),
        _OnBetTimeFinish = new();

    readonly RoutineSlot _phase;

    public ShakeDice() => _phase = new RoutineSlot(this);

    public int _LessShakeTime { get; init; } = -10;

    /// <summary>With less time left nobody waits for a shake.</summary>
    public int CheckShakeDiceTime { get; set; } = 20;

    public int MaxCountDownTime
    {
        get;
        // The initializer fills the field without this setter, so CheckShakeDiceTime keeps its own
        // 20 until a value is assigned; assigning 40 with -10 makes it 30.
        set => CheckShakeDiceTime = (field = value) + _LessShakeTime;
    } = 30;

    public int CountDownTime { get; set; }

    public required PersimolManager PersimolManager { get; init; }

    public string WQManShakeName { get; init; } = "";

    public required SceneObject EffectRoot { get; init; }

    static TableStatus Status => BetGameTableProxy.Instance.Status;

    public void StartBetGame()
    {
        _phase.Stop();
        if (Status == TableStatus.bet)
            _phase.Start(Begin());
    }

    public void PlayBetFinish()
    {
        _phase.Stop();
        if (Status == TableStatus.show)
            _phase.Start(Finish());
    }

    public void Initial() => _OnInitializationGame.Raise();

    public void BetTimeFinishInvoke() => _OnBetTimeFinish.Raise();

    IEnumerator<Wait> Begin()
    {
        Initial();
        BetGameSelfProxy.Instance.PlayerTotalWin = 0;
        // Whoever comes back in the middle of the betting has his chips on the cloth already.
        BetGameSelfProxy.Instance.PlayerTotalBet = PersimolManager
            .BetManager.PlayerBet[0]
            .BetInformation.Sum(static stake => stake.BetValue);
        // A time equal to the limit still gets its shake: with a limit of 20, 19 skips it and 20
        // does not.
        if (CountDownTime < CheckShakeDiceTime)
        {
            _ShakeDiceDontPlay.Raise();
            yield break;
        }

        // The shake runs beside this routine, so _ShakeDicePlay goes out while it plays; a null
        // shake counts as finished.
        var shake = Run(EffectSteps.Play(WQManShakeName, EffectRoot));
        _ShakeDicePlay.Raise();
        yield return Wait.Until(() => shake is not { IsRunning: true });
        // Whatever ends the shake does not take the tip away.
        Run(Tip());
    }

    IEnumerator<Wait> Tip()
    {
        _OnTips1Play.Raise();
        yield return Wait.Until(() => PersimolManager.TipsController.EffectStop);
        _OnTips1PlayFinish.Raise();
    }

    IEnumerator<Wait> Finish()
    {
        _OnTips2Play.Raise();
        yield return Wait.Until(() => PersimolManager.TipsController.EffectStop);
        _OnNext.Raise();
    }
}
