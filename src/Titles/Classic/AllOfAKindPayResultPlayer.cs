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
public sealed class AllOfKindEffectPlayer : KindOfKindEffectControl
{
    public readonly SceneEvent _OnEffectDespawn = new();

    public AllOfKindEffectPlayer()
    {
        _OnStop.Add(_ => Stop());
        _OnPass.Add(_ => Stop());
    }

    /// <summary>The words have been read.</summary>
    public void Stop() => _OnEffectDespawn.Raise();
}
