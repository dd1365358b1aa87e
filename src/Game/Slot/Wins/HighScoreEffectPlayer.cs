namespace SlotModule;

/// <summary>Celebrates the large wins of a machine, and lets them pour into the credit on its bar.</summary>
public class HighScoreEffectPlayer : Component
{
    public required HighScoreEffect _HighScoreEffect { get; init; }

    /// <summary>The show is over.</summary>
    public readonly SceneEvent _Stop = new();

    /// <summary>The player's credit; none where a cabinet doesn't show it.</summary>
    public DoubleCounter? _CountrolChip { get; set; }

    public void Play(double value, BigWinEvent level) => _HighScoreEffect.Play(value, level, isOwed: true);

    /// <summary>Whoever else has the show play something is heard, too.</summary>
    protected override void Created()
    {
        _HighScoreEffect.OnEnd.Add(_Stop.Raise);
        _HighScoreEffect.OnAddControl.Add(Pour);
        _HighScoreEffect.OnEffectStop.Add(Skip);
    }

    protected override void Destroyed() => ClearListeners(_HighScoreEffect);

    /// <summary>Hears no more of a show.</summary>
    public void ClearListeners(HighScoreEffect effect)
    {
        effect.OnEnd.Remove(_Stop.Raise);
        effect.OnAddControl.Remove(Pour);
        effect.OnEffectStop.Remove(Skip);
    }

    void Skip()
    {
        if (_CountrolChip is { IsCounting: true } credit)
            credit.Skip = true;
    }

    void Pour(double amount, float seconds)
    {
        if (!SlotsMachine.Instance.IsPaid || _CountrolChip is not { } credit)
            return;
        credit.SetDuration(seconds);
        credit.PlayAdd(amount);
    }
}
