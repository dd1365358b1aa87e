using SlotModule;

namespace Zelk.Walker;

/// <summary>Whether each spin has a reason, and automatic ones go on and end as the player has set it.</summary>
sealed class Rounds(Watch watch, Action<string> tell)
{
    /// <summary>An answer may be on its way for so long after the press that ended a run.</summary>
    const double Late = 2;

    int _asked,
        _wished,
        _level;
    SpinPayer _payer;
    double _credit,
        _endedAt = double.MinValue;
    bool _isOver;

    static AutoSpiner Auto => AutoSpiner.Instance;

    /// <summary>Automatic spins have ended in this moment, and the player is told why.</summary>
    public bool HaveJustEnded => World.Current.Clock.Real - _endedAt < 1;

    /// <summary>
    /// All that was won at the machine has been played and shown: nothing may begin it again but a new spin. A window may still ask
    /// whether to try again, and what was cut off then comes after it.
    /// </summary>
    public void Rest() => _isOver = Screen.Windows().Count == 0;

    public void Enter(Scene scene)
    {
        if (Screen.IsFeature(scene.Name) && _isOver)
            tell($"over, and came again: {scene.Name}");
        if (!scene.Name.EndsWith("_MainGame", StringComparison.Ordinal) || scene.Root.Find<AutoSpiner>(hiddenToo: true) is not { } auto)
            return;
        // What was cut off goes on, however long he has rested elsewhere.
        _isOver = false;
        auto.OnStopAutoSpin.Add(() => _endedAt = World.Current.Clock.Real);
        if (scene.Root.Find<SlotsMachine>(hiddenToo: true) is not { } machine)
            return;
        machine._OnAsked.Add(Asked);
        auto.OnStartAutoSpin.Add(() =>
            (_asked, _wished, _credit) = (0, Auto.isStopAtCount ? Auto.StopAtCount : int.MaxValue, machine.Credit)
        );
        auto.OnStopAutoSpin.Add(() => Stopped(machine));
    }

    void Asked()
    {
        _isOver = false;
        // What was cut off is shown once more by itself, and says so.
        if (!GameProxy.Instance.IsInMainGame || watch.Sees(Wording.Of("slot.again")))
            return;
        if (!Auto.isInAutoSpinState)
        {
            if (watch.SincePress > Late + World.Current.Of<SlowLine>().Longest)
                tell($"spun by itself: {watch.Pressed} was pressed {watch.SincePress:0} seconds before");
            else if (watch.Pressed is not ("SPIN" or "Pull" or "DEAL" or "DRAW" or "Start" or "key"))
                tell($"spun by a press on {watch.Pressed}");
            return;
        }

        (var before, _payer) = (_payer, BetLevelAPI.Instance.PaidBy);
        if (_asked > 0 && before == SpinPayer.Voucher && _payer == SpinPayer.Player)
            tell("automatic spins went on with the player's own chips after his voucher's last one");
        // Cards that are drawn belong to the hand that was dealt; the first ones may have lain there already.
        if (_asked > 0 && _payer == SpinPayer.Title && World.Current.Scenes.FindAll<DrawPokerBackend>().Count > 0)
            return;
        // What the line has swallowed is asked again.
        if (++_asked > _wished && !watch.WasOffline)
            tell($"automatic spins: {_asked} of {_wished}");
        // The first one begins with what the player has. What a new level brings comes once the last one has been judged.
        (var level, _level) = (_level, PlayerProxy.Instance.Level);
        if (_asked > 1 && _level == level && ReasonToStop() is { Length: > 0 } reason)
            tell($"automatic spins went on: {reason}");
    }

    void Stopped(SlotsMachine machine)
    {
        (var asked, _asked) = (_asked, 0);
        if (asked == 0 || asked >= _wished || watch.SincePress < Late || watch.WasOffline)
            return;
        if (machine.Credit >= PayTable.Instance.Bet && !MayStop(machine) && ReasonToStop().Length == 0)
            tell($"automatic spins ended after {asked} of {_wished}, and nothing had been set that ends them");
    }

    /// <summary>What the last spin has brought, where the settings end a run by it.</summary>
    static bool MayStop(SlotsMachine machine) =>
        GameProxy.Instance.ShownResponse is not { } last
        || Auto.isStopAtFeatureGame
        || (
            Auto.isStopAtJpWin
            && (last.JackpotPayResult.Score > 0 || World.Current.Scenes.FindAll<ServerPlatformBackend>().Exists(static p => p.HasJackpot))
        )
        || (
            Auto.isStopAtWinTimes
            && Math.Max(last.TotalScore, GameProxy.Instance.FeatureGameWin) >= Auto.StopAtWinTimes * PayTable.Instance.Bet
        )
        || (Auto.isStopAtMostValue && machine.Credit + last.TotalScore >= Auto.StopAtMostValue)
        || BetLevelAPI.Instance.PaidBy == SpinPayer.Voucher
        || machine.MissingVip() > 0;

    /// <summary>A limit that the player had passed before the run is none for it.</summary>
    string ReasonToStop()
    {
        var (credit, least, most) = (SlotsMachine.Instance.Credit, Auto.StopAtLeastValue, Auto.StopAtMostValue);
        return Auto.isStopAtLeastValue && credit <= least && _credit >= least ? $"{credit:N0} is no more than {least:N0}"
            : Auto.isStopAtMostValue && credit >= most && _credit <= most ? $"{credit:N0} is no less than {most:N0}"
            : "";
    }
}
