using SlotModule;

/// <summary>Pays a window of one symbol: each is struck while somebody says what was won, and the bar counts it.</summary>
public class AllOfAKindPayResultPlayer : WinStep
{
    readonly CellEffects _effects = new();
    readonly Hold _IsStop = new();

    /// <summary>With the prize, before it is counted.</summary>
    public readonly DoubleEvent _OnWinPrize = new();

    /// <summary>Whoever hears it celebrates, and calls <see cref="Stop"/> at its end.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnAllOfKindEffect = new();

    public AllOfAKindPayResultPlayer() => HasOwnSound = true;

    public void Stop() => _IsStop.Release();

    /// <summary>What a window pays of the kind that this player shows, and by which symbol it is known; without one it is only counted.</summary>
    protected virtual (SlotModule_SymbolRank Symbol, double Prize) PrizeOf(SlotsResponse response)
    {
        var won = response.AllOfAKindPayResult.AllOfAKindPrize;
        return (won.SymbolRank, won.Prize);
    }

    /// <inheritdoc cref="ClassicLineStep.Unseen"/>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response is not SlotsResponse spin)
            return null;
        var (symbol, prize) = PrizeOf(spin);
        if (symbol != 0)
            return Pay(spin, prize);
        Win(spin, prize);
        return null;
    }

    IEnumerator<Wait> Pay(SlotsResponse response, double prize)
    {
        var kind = response.AllOfAKindPayResult.AllOfAKindPrize.SymbolRank;
        _effects.Root = _EffectRoot ?? Show.EffectRoot;
        for (var cell = 0; cell < response.WindowSymbolAndAttachementRanks.Length; cell++)
        {
            var symbol = Machine.SymbolAt(cell);
            if (kind != 0 && symbol.Rank == SlotModule_SymbolRank.WildAll)
                symbol.Rank = kind;
            _effects.Play(cell, static identity => identity.HitEffectName, count: Machine.SlotModule_ReelCount);
        }

        EffectPool.Instance.GetEffect(Effects.Confetti, Show.EffectRoot, Show.EffectRoot).Play();
        _OnWinPrize.Raise(prize);
        // The bar counts it while it is read.
        if (prize > 0)
            _OnPlayerPrize.Raise(prize);
        // Nobody celebrates a window that pays nothing.
        yield return _IsStop.Reach(_OnAllOfKindEffect, response, waits: prize > 0);
        yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
        _effects.EndAll();
        response.CurrentScore += prize;
    }
}

/// <summary>Pays a window of symbols that belong together.</summary>
public sealed class MixedKindPayResultsPlayer : AllOfAKindPayResultPlayer
{
    /// <summary>The window begins to be celebrated.</summary>
    public readonly SceneEvent _OnAudio = new();

    public MixedKindPayResultsPlayer() => _OnStart.To(_ => _OnAudio.Raise());

    protected override (SlotModule_SymbolRank Symbol, double Prize) PrizeOf(SlotsResponse response)
    {
        var won = response.MixedKindPayResult.MixedKindPrize;
        return (won.SymbolRank, won.Prize);
    }
}

/// <summary>Says in large letters what was won with the whole window.</summary>
public sealed class AllOfKindEffectPlayer : Component
{
    public string _effectName = WinEffects.Banner;

    /// <summary>Has the words for each window; what isn't there brings its own.</summary>
    public PayTableParameter _PayTableParameter { get; init; } = new();

    public readonly SceneEvent _OnEffectDespawn = new();

    readonly CellEffects _effects = new();

    public required AudioClip Clip { get; set; }

    /// <summary>The symbols that dance after it bring a sound before its own has ended.</summary>
    public Func<SlotModule_SlotsResponse, bool> IsSilent { get; init; } = static _ => false;

    /// <summary>What the banner covers.</summary>
    public required SceneObject _effectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    public void Play(SlotModule_SlotsResponse response)
    {
        var spin = (SlotsResponse)response;
        if (spin.AllOfAKindPayResult.AllOfAKindPrize is { Prize: > 0 } one)
            Run(
                Show(
                    Array.Find(_PayTableParameter.AllOfAKindPrizes, row => row.SymbolRank == one.SymbolRank).MultiLanguageKey
                        ?? one.MultiLanguageKey,
                    one.Prize,
                    IsSilent(response)
                )
            );
        else if (spin.MixedKindPayResult.MixedKindPrize is { Prize: > 0 } mixed)
            Run(
                Show(
                    Array.Find(_PayTableParameter.MixedKindPrizes, row => row.SymbolRank == mixed.SymbolRank).MultiLanguageKey
                        ?? mixed.MultiLanguageKey,
                    mixed.Prize,
                    IsSilent(response)
                )
            );
    }

    /// <summary>The words have been read.</summary>
    public void Stop() => _OnEffectDespawn.Raise();

    IEnumerator<Wait> Show(string key, double prize, bool isSilent)
    {
        if (_effects.Take(_effectName, _effectRoot, SlotsMachine.Instance.SymbolAt(0).Identity?.Sprite) is KindOfKindEffect banner)
        {
            (banner.KeyString, banner.Score) = (key, prize);
            banner.AudioSource.Clip = isSilent ? null : Clip;
            yield return banner.PlayAmong(_effects);
        }

        Stop();
    }
}
