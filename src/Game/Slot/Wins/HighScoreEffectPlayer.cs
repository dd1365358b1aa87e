namespace SlotModule;

/// <summary>Celebrates the large wins of a machine, and lets them pour into the credit on its bar.</summary>
public class HighScoreEffectPlayer : Component
{
    public required HighScoreEffect _HighScoreEffect { get; init; }

    readonly List<(DoubleCounter, float)> _own = [];

    /// <summary>The show is over.</summary>
    public readonly SceneEvent _Stop = new();

    /// <summary>The player's credit; none where a cabinet doesn't show it.</summary>
    public DoubleCounter? _CountrolChip { get; set; }

    /// <summary>The money that counts along in the header.</summary>
    public DoubleCounter? _InfoChip { get; set; }

    /// <summary>What the show of a win pours into, as it is counted.</summary>
    protected virtual DoubleCounter?[] Purses => [_CountrolChip, _InfoChip];

    /// <summary>How the next win is announced.</summary>
    public BigWinEvent Level { get; set; } = new("win.big", 10, 3.5f);

    /// <summary>The name of the effect.</summary>
    public string EffectName
    {
        get => Level.Name;
        set => Level = Level with { Name = value };
    }

    public void Play(double value, BigWinEvent level)
    {
        Level = level;
        Play(value, AutoSkip: true);
    }

    /// <param name="AutoSkip">Seen in full, the win leaves by itself.</param>
    public virtual void Play(double value, bool AutoSkip) => _HighScoreEffect.Play(value, Level, isOwed: true, AutoSkip);

    /// <summary>Whoever else has the show play something is heard, too.</summary>
    protected override void Created()
    {
        _HighScoreEffect.OnEnd.Add(End);
        _HighScoreEffect.OnAddControl.Add(Pour);
        _HighScoreEffect.OnEffectStop.Add(Skip);
    }

    protected override void Destroyed() => ClearListeners(_HighScoreEffect);

    /// <summary>Hears no more of a show.</summary>
    public void ClearListeners(HighScoreEffect effect)
    {
        effect.OnEnd.Remove(End);
        effect.OnAddControl.Remove(Pour);
        effect.OnEffectStop.Remove(Skip);
    }

    void Skip()
    {
        foreach (var money in Purses)
            money?.Skip = true;
    }

    void Pour(double amount, float seconds)
    {
        if (!SlotsMachine.Instance.IsPaid)
            return;
        foreach (var money in Purses)
            Pour(money, amount, seconds);
    }

    void Pour(DoubleCounter? money, double amount, float seconds)
    {
        if (money is null)
            return;
        _own.Add((money, money.Duration));
        money.Duration = seconds;
        money.PlayAdd(amount);
    }

    /// <summary>The money counts again at its own pace.</summary>
    void End()
    {
        foreach (var (money, duration) in _own)
            money.Duration = duration;
        _own.Clear();
        _Stop.Raise();
    }
}
