namespace SlotModule;

/// <summary>Celebrates the large wins of a machine, and lets them pour into the credit on its bar.</summary>
public sealed class HighScoreEffectPlayer : Component
{
    public required HighScoreEffect _HighScoreEffect { get; init; }

    /// <summary>The show is over.</summary>
    public readonly SceneEvent _Stop = new();

    /// <summary>The player's credit; none where a cabinet doesn't show it.</summary>
    public DoubleCounter? _CountrolChip { get; set; }

    /// <summary>Off, the win isn't paid yet: the player may still stake it.</summary>
    public bool IsAddControlChip { get; set; } = true;

    public void Play(double value, BigWinEvent level) => _HighScoreEffect.Play(value, level, IsAddControlChip);

    protected override void Created()
    {
        _HighScoreEffect.OnEnd.To(_Stop.Raise);
        _HighScoreEffect.OnAddControl.To(this, static (p, amount, seconds) => p.Pour(amount, seconds));
        _HighScoreEffect.OnEffectStop.To(this, static p =>
        {
            if (p._CountrolChip is { IsCounting: true } credit)
                credit.Skip = true;
        });
    }

    void Pour(double amount, float seconds)
    {
        if (!SlotsMachine.Instance.IsPaid || _CountrolChip is not { } credit)
            return;
        credit.SetDuration(seconds);
        credit.PlayAdd(amount);
    }
}
