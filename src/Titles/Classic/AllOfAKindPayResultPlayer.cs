using SlotModule;
using Zelk.Sheets;

/// <summary>Pays a window of one symbol: each is struck while somebody says what was won, and then the bar counts it.</summary>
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

    /// <summary>The kind of window is one of this player's.</summary>
    protected virtual bool Pays(int kind) => kind < SlotFamily.First;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.KindOfKindResult is { IsWon: true, KindID: var kind } && Pays(kind) ? Pay(response) : null;

    IEnumerator<Wait> Pay(SlotModule_SlotsResponse response)
    {
        var (kind, prize) = (response.KindOfKindResult.KindID, response.KindOfKindResult.Prize);
        _effects.Root = Show.EffectRoot;
        for (var cell = 0; cell < response.WindowSymbolAndAttachementRanks.Length; cell++)
        {
            var symbol = Machine.SymbolAt(cell);
            if (kind < SlotFamily.First && symbol.Rank == SlotModule_SymbolRank.WildAll)
                symbol.Rank = ReelTool.TransFormToSymbolRank(kind);
            _effects.Play(cell, static identity => identity.HitEffectName);
        }

        EffectPool.Instance.GetEffect(Effects.Confetti, Show.EffectRoot, Show.EffectRoot).Play();
        _OnWinPrize.Raise(prize);
        yield return _IsStop.Reach(_OnAllOfKindEffect, response);
        yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
        _effects.EndAll();
        Win(response, prize);
    }
}

/// <summary>Pays a window of symbols that belong together.</summary>
public sealed class MixedKindPayResultsPlayer : AllOfAKindPayResultPlayer
{
    protected override bool Pays(int kind) => kind >= SlotFamily.First;
}

/// <summary>Says in large letters what was won with the whole window.</summary>
public sealed class AllOfKindEffectPlayer : Component
{
    public string _effectName = WinEffects.Banner;

    /// <summary>By kind, the keys of texts; all others share one.</summary>
    public IReadOnlyDictionary<int, string> ShowTexts = new Dictionary<int, string>();

    public readonly SceneEvent _OnEffectDespawn = new();

    readonly CellEffects _effects = new();

    public required AudioClip _Clip { get; init; }

    /// <summary>What it covers.</summary>
    public required SceneObject _effectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    public void Play(SlotModule_SlotsResponse response)
    {
        if (response.KindOfKindResult.IsWon)
            Run(Show(response.KindOfKindResult));
    }

    /// <summary>The words have been read.</summary>
    public void Stop() => _OnEffectDespawn.Raise();

    IEnumerator<Wait> Show(KindOfKindResult won)
    {
        if (_effects.Take(_effectName, _effectRoot, SlotsMachine.Instance.SymbolAt(0).Identity?.Sprite) is KindOfKindEffect banner)
        {
            (banner.KeyString, banner.Score) = (ShowTexts.GetValueOrDefault(won.KindID, "slot.wholeWindow"), won.Prize);
            banner.AudioSource.Clip = _Clip;
            yield return banner.PlayAmong(_effects);
        }

        Stop();
    }
}
