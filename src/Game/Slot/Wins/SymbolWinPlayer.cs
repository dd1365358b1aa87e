namespace SlotModule;

/// <summary>Shows what a symbol has won that grew over marked cells. The script names the symbol and what it pays; others count it.</summary>
public sealed class SymbolWinPlayer : SpinStep
{
    public Scheme _schemeType = Scheme.Symbol_Expand;

    /// <summary>The sound is chosen by the symbol where it has one, or else by how many bets it pays.</summary>
    public WinSounds Sounds = new();

    /// <summary>Wins of fewer bets are not shown.</summary>
    public double _theSmallestWinBet = -1;

    public readonly AudioClipEvent _OnAudio = new();

    readonly CellEffects _effects = new();

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _EffectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    public void StopAllEffect() => _effects.EndAll();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var bets = response.sp.Amount("win") / response.Bet;
        return !response.Has(_schemeType) || Machine.Skip || bets < _theSmallestWinBet
            ? null
            : Show(response, ReelTool.TransFormToSymbolRank(response.sp.Int("obj", 0)), bets);
    }

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response, SlotModule_SymbolRank rank, double bets)
    {
        if ((Sounds.OfRank(rank) ?? Sounds.OfAmount(bets) ?? Sounds._DefaultClip) is { } clip)
            _OnAudio.Raise(clip);
        foreach (var cell in response.Cells(_schemeType))
            if ((Machine.SymbolAt(cell).Rank & rank) != 0)
                _effects.Play(cell, static identity => identity.WinEffectName);
        yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
        StopAllEffect();
    }
}
