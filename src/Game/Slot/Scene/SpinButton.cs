namespace SlotModule;

/// <summary>The large button. It starts a spin, hurries the one that runs, and ends a run of automatic ones.</summary>
public sealed class SpinButton : Component
{
    /// <summary>The states: ready, waiting for the server, being shown, and ready for the next automatic spin.</summary>
    public const string Spin = "Spin",
        Asked = "Asked",
        Stop = "Stop",
        AutoSpin = "AutoSpin";

    /// <summary>Whoever ends a run may press twice in his hurry: for so long a press on what has become SPIN still means STOP.</summary>
    const double Late = 1 / 3.0;

    public readonly SceneEvent _OnSpin = new(),
        _OnHurry = new();

    /// <summary>With one of the names above.</summary>
    public readonly StringEvent _OnState = new();

    /// <summary>With the key of the word on the button.</summary>
    public readonly StringEvent _OnWord = new();

    /// <summary>The finger that lets go now has already done its work.</summary>
    bool _wasHeld;

    /// <summary>What the button meant when the finger came down.</summary>
    string _meant = "";

    /// <summary>When STOP became SPIN after the last run; not yet while one goes on.</summary>
    double _runEnd = double.NegativeInfinity;

    public string State
    {
        get;
        set
        {
            field = value;
            if (value == AutoSpin)
                _runEnd = double.PositiveInfinity;
            else if (value == Spin)
                _runEnd = Math.Min(_runEnd, Clock.Now);
            _OnState.Raise(value);
            Tell();
        }
    } = Asked;

    string Meaning => State == Spin && Clock.Now < _runEnd + Late ? Stop : State;

    /// <summary>A spin is over; a run of automatic ones goes on.</summary>
    public void Ready() => State = AutoSpiner.Instance.CurrentCount > 0 ? AutoSpin : Spin;

    /// <summary>The machine takes no spin at this bet.</summary>
    public void Refuse()
    {
        AutoSpiner.Instance.Stop();
        Ready();
    }

    public void AutoSpinStarted()
    {
        if (State == Spin)
            Ready();
        else
            Tell();
    }

    /// <summary>Whoever has ended the run, between two spins the player may go on at once.</summary>
    public void AutoSpinStopped()
    {
        if (State == AutoSpin)
            State = Spin;
        else
            Tell();
    }

    public void Tell() =>
        _OnWord.Raise(
            State == Stop || AutoSpiner.Instance.isInAutoSpinState || !GameProxy.Instance.IsInMainGame ? "slot.stop" : "slot.spin"
        );

    /// <summary>A finger came down; it may stay.</summary>
    public void Touch() => (_wasHeld, _meant) = (false, Meaning);

    /// <summary>The finger has gone elsewhere, and means nothing here.</summary>
    public void Leave() => _meant = "";

    public void Hold()
    {
        // Whoever came to stop the reels begins no run because they stood still meanwhile. A card pays for one spin only.
        if (_meant != Spin || State != Spin || BetLevelAPI.Instance.PaidBy == SpinPayer.Card)
            return;
        _wasHeld = true;
        AutoSpiner.Instance.SetLongPress();
    }

    public void Press()
    {
        // Whoever came to stop the reels does not want to pay for others because they stood still before he let go.
        (var meant, _meant) = (_meant.Length > 0 ? _meant : Meaning, "");
        if (meant == Stop && State == Spin)
            return;
        if (_wasHeld)
        {
            _wasHeld = false;
            return;
        }

        if (AutoSpiner.Instance.isInAutoSpinState)
        {
            AutoSpiner.Instance.Stop();
            // Free games go on by themselves. Nothing there would show that the run has ended, and he may only have meant the reels.
            if (GameProxy.Instance.IsInMainGame)
                return;
            Refusals.Prompt("auto.over");
            Hurry();
            return;
        }

        if (State == Spin)
            _OnSpin.Raise();
        else
            Hurry();
    }

    /// <summary>The player is in a hurry, which a tap on the machine says, too. Automatic spins go on.</summary>
    public void Hurry()
    {
        if (State == Stop)
            _OnHurry.Raise();
    }
}
