using SlotModule;

/// <summary>Counts the seals on the last five cards: four win the machine's own jackpot, and five that of the hall.</summary>
public sealed class DragonTigerJackPotPlayer : Component
{
    const int Fewest = 4;

    /// <summary>The effect that shows it.</summary>
    public required string JPGame;

    public readonly SceneEvent _OnStart = new();

    /// <summary>Whichever is raised, the hand goes on: without a jackpot, after one, and while it plays by itself.</summary>
    public readonly DragonTigerDataEvent _JackPotSkip = new(),
        _JackPotStop = new(),
        _JackPotAuto = new();

    /// <summary>For a house that celebrates them itself: with the amount, and whether automatic play goes on.</summary>
    public readonly HighScoreAutoEvent _OnJackpot4 = new(),
        _OnJackpot5 = new();

    DragonTigerData DtagonTiger;

    public bool Platform { get; init; }

    public required SceneObject EffectRoot { get; init; }

    public bool AutoSpinState { get; set; }

    public void Play(DragonTigerData data)
    {
        var seals = data.attach_pos?.Sum() ?? 0;
        if (seals >= Fewest)
            Show(data, seals);
        else
            (AutoSpinState ? _JackPotAuto : _JackPotSkip).Raise(data);
    }

    /// <summary>The jackpot has been seen.</summary>
    public void Stop() => (AutoSpiner.Instance.isInAutoSpinState ? _JackPotAuto : _JackPotStop).Raise(DtagonTiger);

    /// <summary>Nobody sends it away, and it does not leave by itself.</summary>
    public static void PlayScore(KindOfKindEffect effect, string keyString, double score)
    {
        (effect.KeyString, effect.Score, effect.CanSkip) = (keyString, score, false);
        effect.Play();
    }

    void Show(DragonTigerData data, int seals)
    {
        _OnStart.Raise();
        DtagonTiger = data;
        var auto = AutoSpiner.Instance;
        var goesOn = !auto.isInAutoSpinState || !auto.isStopAtJpWin;
        if (!goesOn)
            auto.Stop();
        if (!Platform)
        {
            var effect = (KindOfKindEffect)EffectPool.Instance.GetEffect(JPGame, EffectRoot, EffectRoot);
            effect.OnStop.Add(Stop);
            PlayScore(effect, seals == Fewest ? "龍虎鬥JP" : "大廳JP", data.jpWin);
            effect.Run(Wait.Seconds(effect.TimeDuration).Then(effect.ExitAnimation));
        }
        else if (data.jpWin > 0)
            (seals == Fewest ? _OnJackpot4 : _OnJackpot5).Raise(data.jpWin, goesOn);
        else
            Stop();
    }
}
