namespace SlotModule;

/// <summary>Shows all wins at once, row by row: lower cells lie above higher ones.</summary>
public sealed class SQNWinPlayer : WinPlayer
{
    public SQNWinPlayer() => _OrderBySymbolPos = true;

    protected override int LayerOf(int cell) => SiblingIndexSet.Of(cell);
}

/// <summary>In which order the window's effects lie above each other.</summary>
static class SiblingIndexSet
{
    public static int Of(int cell)
    {
        var (reel, row) = Math.DivRem(cell, SlotsMachine.Instance.SlotModule_WindowRowCount);
        return row * SlotsMachine.Instance.SlotModule_WindowColumnCount + reel;
    }
}

public sealed class SQNKindOfKindPayResultPlayer : KindOfKindPayResultPlayer;

/// <summary>A whole window is a festival: the swarm comes first, then the drums play as long as the amount is seen.</summary>
public sealed class SQNKindOfKindEffectControl : KindOfKindEffectControl
{
    const float SwarmTime = 2.4f;

    public readonly SceneEvent _OnSwarm = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } banner ? Announce(banner) : null;

    IEnumerator<Wait> Announce(IEnumerator<Wait> banner)
    {
        if (!Machine.Skip)
        {
            _OnSwarm.Raise();
            EffectPool.Instance.GetEffect(SelquinLogoPlayer.SelquinLogo, _effectRoot, _effectRoot).Play();
            yield return Pause(SwarmTime);
        }

        while (banner.MoveNext())
            yield return banner.Current;
    }
}

public sealed class CheckAllword : AllHandle;

/// <summary>Counts what embers and dragons have brought, to the beat of the drum.</summary>
public sealed class SQNHighScoreEffectPlayer : SpinStep
{
    /// <summary>Larger wins have a show of their own.</summary>
    public double Most = 10;

    /// <summary>Between two beats.</summary>
    public float NextTime = 0.1f;

    public required AudioSource ScoreAudioSource { get; init; }

    /// <summary>The beat, and the last one.</summary>
    public required AudioClip[] ScoreAudioClip { get; init; }

    /// <summary>What is counted on.</summary>
    public required SceneObject Drum { get; init; }

    public required SQNDoubleCounter Counter { get; init; }

    Routine? _beats;

    protected override void Created() => Counter.SQNHighScoreEffectPlayer = this;

    public void PlayScoreAudio(int number) => _beats = Run(Beat(number));

    /// <summary>The count is full.</summary>
    public void PlayScoreAudioStop()
    {
        _beats?.Stop();
        ScoreAudioSource.PlayOnce(ScoreAudioClip[1]);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex > 0 && response.CurrentScore > 0 && response.CurrentScore < Most * response.Bet
            ? Count(response.CurrentScore)
            : null;

    IEnumerator<Wait> Count(double won)
    {
        Counter.Value = Machine.Skip ? won : 0;
        Drum.Active = true;
        yield return Wait.For(Motions.Pop(0.3f).Over(Drum, 0.3));
        Counter.PlaySound(won);
        yield return Pause(Counter.Duration + 0.9);
        Counter.Stop();
        // Whoever hurries still reads what it has come to.
        if (Machine.Skip)
            yield return Wait.Seconds(0.4);
        Drum.Active = false;
    }

    IEnumerator<Wait> Beat(int number)
    {
        for (var i = 0; i <= number; i++)
        {
            yield return Wait.Seconds(NextTime);
            ScoreAudioSource.PlayOnce(ScoreAudioClip[0]);
        }
    }
}
