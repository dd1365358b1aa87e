using Zelk.Sheets;

namespace SlotModule;

public sealed class Pruvelle_BonusGameController : WheelGameController;

public sealed class Pruvelle_BonusNextPlayer : WheelNextPlayer;

/// <summary>Hands the scene a number that the spin tells, and waits until it has been shown.</summary>
public sealed class Pruvelle_SpPlayer : SpinStep
{
    public readonly IntEvent _OnObj = new();

    public readonly SlotModule_SlotsResponseEvent _OnPlay = new();

    readonly Hold _wait = new();

    public void EndWait() => _wait.Release();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => response.sp.Int("hint") == 1 ? Show(response) : null;

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response)
    {
        _wait.Close(_OnPlay.IsHeard || _OnObj.IsHeard);
        _OnPlay.Raise(response);
        _OnObj.Raise(response.sp.Int("obj"));
        yield return _wait.Passed;
    }
}

/// <summary>An effect that stays on a reel of one cell as long as that shows what it is meant for.</summary>
public class Pruvelle_BonusLoopEffect : Component
{
    public required SceneObject _effectRoot { get; init; }

    public required SmallReel _reel { get; init; }

    /// <summary>What the reel has to show.</summary>
    public required int _targetSymbol { get; init; }

    public required string _effectName { get; init; }

    public readonly SceneEvent _OnStartLoop = new(),
        _OnEndLoop = new();

    Effect? _effect;

    protected bool ShowsTarget => _reel.GetWindowSymbols()[0] == _targetSymbol;

    public void ShowLoop()
    {
        if (!ShowsTarget || _reel.IsSpin)
            return;
        DespawnEffect();
        _effect = Take(_effectName);
        _effect.Play();
        _OnStartLoop.Raise();
    }

    public void DespawnEffect()
    {
        if (_effect is null)
            return;
        _effect.Despawn();
        _effect = null;
        _OnEndLoop.Raise();
    }

    protected virtual Effect Take(string name) => EffectPool.Instance.GetEffect(name, _reel.Owner, _effectRoot);
}

/// <summary>The sixth reel: a full jar says how many games it brings.</summary>
public sealed class Pruvelle_ReelBonusController : Pruvelle_BonusLoopEffect
{
    public required string _timesBonusHintEffectName { get; init; }

    public required string _timesBonusWinEffectName { get; init; }

    /// <summary>Written on the jar, as long as it is full.</summary>
    public required Label _symbolTimesText { get; init; }

    int _times = 1;

    public void CheckSymbol() => SpinStopBonus(_reel.GetWindowSymbols()[0]);

    public void SpinStopBonus(int symbol)
    {
        var isTarget = symbol == _targetSymbol;
        if (isTarget)
            _times = GameProxy.Instance.ShownResponse?.SCRIPT_DATA_ST is [{ prize.featureGame: [var first, ..] }, ..] ? first.times : 1;
        _symbolTimesText.Text = isTarget ? $"{_times}" : "";
    }

    /// <summary>Steps back while others win.</summary>
    public void Dark() => _reel.Get<Group>()!.Tint = new(0.55f, 0.55f, 0.55f);

    public void White() => _reel.Get<Group>()!.Tint = new(1, 1, 1);

    /// <summary>Greets a full jar; what stays on it follows.</summary>
    public void Hint()
    {
        if (!ShowsTarget)
            return;
        var hint = Take(_timesBonusHintEffectName);
        hint.OnStop.Add(Loop);
        hint.Play();
    }

    public void Loop() => ShowLoop();

    public void DespawnLoopEffect() => DespawnEffect();

    /// <summary>Tells how many games a full jar has won.</summary>
    public Effect? Win()
    {
        if (!ShowsTarget)
            return null;
        var won = Take(_timesBonusWinEffectName);
        won.Play();
        return won;
    }

    protected override Effect Take(string name)
    {
        var effect = base.Take(name);
        if (effect.Owner.Find<Label>(hiddenToo: true) is { } label)
            label.Text = $"{_times}";
        return effect;
    }
}

/// <summary>Stops the sixth reel when the others lie still.</summary>
public sealed class Pruvelle_JarPlayer : SpinStep
{
    public required SmallReel Reel { get; init; }

    /// <summary>The jar lies still, and shows this.</summary>
    public readonly IntEvent _OnSymbol = new();

    public Tease Suspense { get; set; }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Stop(response.sp.Int("obj", HasWon(response) ? PruvelleSheet.FullJar : 0));

    /// <summary>No cell of the window has brought the games, so the jar has.</summary>
    static bool HasWon(SlotModule_SlotsResponse response) =>
        Array.Exists(response.GetCurSCRIPT_DATA_ST().prize.featureGame, static games => games is { times: > 0, pos: null or [] });

    IEnumerator<Wait> Stop(int symbol)
    {
        Reel.StopAt(symbol, IsSkipped ? Tease.None : Suspense, symbol > 0 ? symbol - 1 : 1);
        yield return Wait.Until(() => !Reel.IsSpin);
        Suspense = Tease.None;
        _OnSymbol.Raise(symbol);
    }
}

/// <summary>A jackpot of the bonus game: its jars dance wave after wave, and then the prize is told.</summary>
public sealed class Pruvelle_MariJackpotPlayer : Component
{
    public int _PlayEffectTime = 1;

    /// <summary>Before each wave but the last.</summary>
    public float _DelayTime;

    /// <summary>The prize is told by itself.</summary>
    public bool _specailEffect;

    public required float _SpecialDelayTime;

    public required WheelPayResultPlayer Reels { get; init; }

    public readonly SlotModule_BonusResponseEvent _OnPlay = new(),
        _OnStop = new(),
        _OnPass = new();

    /// <summary>With the prize: when it is known, and when it is told.</summary>
    public readonly DoubleEvent _OnJPType = new(),
        _OnEffectStop = new();

    readonly Hold _wait = new();
    int _jPType;
    double _jPScore;

    public void CheckPvJP(Dictionary<string, object?> reply)
    {
        if (!reply.ContainsKey("spinData"))
            return;
        var spin = reply.Map("spinData");
        (_jPType, _jPScore) = (spin.Int("pvPrizeType"), spin.Number("pvWin"));
        if (_jPScore > 0)
            _OnJPType.Raise(_jPScore);
    }

    /// <summary>The prize has been told to its end.</summary>
    public void EndWait() => _wait.Release();

    public void Play(SlotModule_BonusResponse response)
    {
        if (_jPType > 0 && _jPScore > 0)
            Run(Celebrate(response));
        else
            _OnPass.Raise(response);
    }

    IEnumerator<Wait> Celebrate(SlotModule_BonusResponse response)
    {
        _wait.Close(_specailEffect && _OnEffectStop.IsHeard);
        _OnPlay.Raise(response);
        var round = response.WheelResultData;
        for (var wave = 1; wave <= _PlayEffectTime; wave++)
        {
            if (wave < _PlayEffectTime)
                yield return Wait.Seconds(_DelayTime);
            yield return Wait.For(Reels.Dance(round.InnerPos, cell => round.InnerObj[cell]));
        }

        if (_specailEffect)
        {
            _OnEffectStop.Raise(_jPScore);
            yield return Wait.Seconds(_SpecialDelayTime);
        }

        yield return _wait.Passed;
        // No round tells of it: the game's win is counted up here.
        (response.CurrentScore, response.TotalScore) = (response.CurrentScore + _jPScore, response.TotalScore + _jPScore);
        (_jPType, _jPScore) = (0, 0);
        _OnStop.Raise(response);
    }
}
