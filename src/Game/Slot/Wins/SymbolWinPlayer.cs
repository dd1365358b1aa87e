namespace SlotModule;

/// <summary>Shows what a symbol has won that grew over marked cells. The script names the symbol and what it pays; others count it.</summary>
public sealed class SymbolWinPlayer : WinPlayer
{
    public Scheme _schemeType = Scheme.Symbol_Expand;

    protected override bool BeginsAtOnce => true;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var bets = response.sp.Amount("win") / response.Bet;
        return !response.Has(_schemeType) || Machine.Skip || bets < _theSmallestWinBet
            ? null
            : Show(response, ReelTool.TransFormToSymbolRank(response.sp.Int("obj", 0)), bets);
    }

    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) =>
        response.Has(_schemeType) ? _OnStop : _OnPass;

    /// <summary>Where symbols may speak, one that has no sound is heard as all others are, whatever it pays.</summary>
    AudioClip? ClipOf(SlotModule_SymbolRank rank, double bets) =>
        _WinPlayType.HasFlag(WinPlayType.SortDescend) && _SortDescends._DescendType.HasFlag(DescendType.Rank)
            ? Sounds.OfRank(rank)
            : Heard.OfAmount(bets);

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response, SlotModule_SymbolRank rank, double bets)
    {
        SkipAnimation = false;
        _OnAudio.Raise(ClipOf(rank, bets) ?? Sounds._DefaultClip ?? HouseSounds.None);
        foreach (var cell in response.Cells(_schemeType))
        {
            var symbol = Machine.SymbolAt(cell);
            if ((symbol.Rank & rank) == 0 || PlayEffect(symbol, cell) is not { } effect)
                continue;
            (effect as AnimationEffect)?.Boost = Speed;
            Effects.Play(effect, cell, _effectDelayTime);
        }

        yield return Wait.Until(() => Effects.AreOver || Machine.Skip);
        Effects.EndAll();
        SkipAnimation = true;
    }
}
