using SlotModule;

/// <summary>Celebrates the large wins of an older machine: the more bets one is worth, the longer it is counted.</summary>
public sealed partial class HighScoreEffectPlayer : Component
{
    /// <summary>How quickly a room's wins are counted.</summary>
    public readonly record struct DeltaTimes(int BetLevel, double Factor);

    const float Shortest = 2.5f;

    /// <summary>All other rooms share <see cref="Factor"/>.</summary>
    public DeltaTimes[] _deltaTimes = [];

    public double Factor = 8;

    public required HighScoreEffect _HighScoreEffect { get; init; }

    /// <summary>A win leaves by itself. Off, it does so only while the machine plays by itself: otherwise the player takes it.</summary>
    public bool AutoSkip = true;

    /// <summary>A large win begins to be celebrated; its amount is full; and it can be kept as a picture.</summary>
    public readonly SceneEvent _PlayStartEffect = new(),
        _readyToWashScore = new(),
        _preparingAddChip = new();

    /// <summary>The show is over.</summary>
    public readonly SceneEvent _Stop = new();

    public bool isBigWinState { get; private set; }

    /// <summary>The win has been counted in full.</summary>
    public bool isInWashState { get; private set; }

    /// <summary>For each hundred bets half as quickly again.</summary>
    public static double GetWinBetFactor(double value, double bet) =>
        1 + (Math.Round(bet) is > 0 and var whole ? Math.Floor(Math.Round(value) / whole / 100) / 2 : 0);

    public float SecondsOf(double value, double bet)
    {
        var room = Array.Find(_deltaTimes, times => times.BetLevel == PlayerProxy.Instance.BetLevel).Factor;
        return Math.Max(Shortest, (float)(value / (bet * GetWinBetFactor(value, bet) * (room > 0 ? room : Factor))));
    }

    public void Play(double value, BigWinEvent level)
    {
        _PlayStartEffect.Raise();
        (isBigWinState, isInWashState) = (true, false);
        ClearListeners(_HighScoreEffect);
        _HighScoreEffect._ReadyWashScore.Add(TellFull);
        _HighScoreEffect._WaitTakePic.Add(_preparingAddChip.Raise);
        _HighScoreEffect.OnEnd.Add(End);
        _HighScoreEffect.Play(value, level with { Seconds = SecondsOf(value, PayTable.Instance.Bet) }, isOwed: true, LeavesByItself);
    }

    /// <summary>What has come with a jackpot stays until the player takes it, if he wants to see those.</summary>
    bool LeavesByItself =>
        !(AutoSpiner.IsExist() && AutoSpiner.Instance.isStopAtJpWin && GameProxy.Instance.SlotModule_Response?.JackpotPayResult.Score > 0)
        && (AutoSkip || AutoSpiner.IsExist() && AutoSpiner.Instance.CurrentCount > 0);

    /// <summary>Hears no more of a show; whatever it shows next is not for this player.</summary>
    public void ClearListeners(HighScoreEffect effect)
    {
        effect._ReadyWashScore.Remove(TellFull);
        effect._WaitTakePic.Remove(_preparingAddChip.Raise);
        effect.OnEnd.Remove(End);
    }

    void TellFull()
    {
        isInWashState = true;
        _readyToWashScore.Raise();
    }

    void End()
    {
        isBigWinState = isInWashState = false;
        _Stop.Raise();
        ClearListeners(_HighScoreEffect);
    }
}
