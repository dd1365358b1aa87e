using SlotModule;

/// <summary>What chooses the sound of a whole win: its size, its best symbol, or its longest line.</summary>
public enum WinPlayType
{
    WinBet,
    SymbolRank,
    WinCount,
}

/// <summary>When all has been counted, every symbol that has won dances, to one sound for the whole win.</summary>
public class WinPlayer : SlotModule.WinPlayer
{
    /// <summary>No win is shorter.</summary>
    protected const int Fewest = 3;

    /// <summary>The cells on winning lines, with the length of the longest.</summary>
    readonly Dictionary<int, int> _winSymbols = [];

    public WinPlayType _WinPlayType = WinPlayType.SymbolRank;

    /// <summary>Lines of fewer symbols don't choose the sound of their symbol.</summary>
    public int _theSmallestPrizeCount = Fewest;

    /// <inheritdoc cref="SpinStep._OnStart"/>
    public SlotModule_SlotsResponseEvent _OnPlay => _OnStart;

    /// <summary>Somebody else is not ready: the dance is over, and the spin waits.</summary>
    public bool NeedWaitOther { get; set; }

    /// <summary>What no table knows is heard by the sound that all wins share.</summary>
    protected virtual bool SharesSound => true;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.KindOfKindResult.IsWon && Shows(response))
            ShowAllPlate();
        _winSymbols.Clear();
        foreach (var line in response.LinePayResults)
        foreach (var cell in line.Position)
            GetWinPrizeCount(cell, line.LineCountType);
        return base.Steps(response) is { } dance ? Dance(dance) : null;
    }

    protected override AudioClip[] ClipsOf(SlotModule_SlotsResponse response)
    {
        var clip = _WinPlayType switch
        {
            WinPlayType.WinBet => Sounds.OfAmount(response.CurrentScore / response.Bet) ?? Sounds._DefaultClip,
            WinPlayType.WinCount => OfLength(response),
            _ => OfSymbol(response),
        };
        return clip is null ? [] : [clip];
    }

    AudioClip? OfLength(SlotModule_SlotsResponse response)
    {
        var longest = response.LinePayResults.Select(static line => line.LineCountType).Append(Fewest).Max();
        return Sounds.OfLength(longest) ?? (SharesSound && !response.KindOfKindResult.IsWon ? Sounds._DefaultClip : null);
    }

    /// <summary>The symbol of a whole window, or the highest one of the lines; where that is silent, the scatters.</summary>
    AudioClip? OfSymbol(SlotModule_SlotsResponse response)
    {
        if (response is SlotsResponse { AllOfAKindPayResult.AllOfAKindPrize.SymbolRank: not 0 and var one })
            return Sounds.OfRank(one);
        var best = response
            .LinePayResults.Where(line => line.LineCountType >= _theSmallestPrizeCount)
            .Select(static line => line.Rank)
            .DefaultIfEmpty()
            .Max();
        if (best == 0 && !SharesSound)
            return Sounds._DefaultClip;
        var clip = best == 0 ? null : Sounds.OfRank(best);
        if (clip is not null || best != 0 && (!SharesSound || response.KindOfKindResult.IsWon))
            return clip;
        var scatters = response.FeatureGameResult.OrderByDescending(static result => result.Position.Length).FirstOrDefault();
        return (scatters.LineSymbolRanks is [var scatter, ..] ? Sounds.OfRank(scatter, scatters.Position.Length) : null)
            ?? Sounds._DefaultClip;
    }

    /// <inheritdoc cref="ClassicLineStep.Unseen"/>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override bool Shows(SlotModule_SlotsResponse response) =>
        response.KindOfKindResult.IsWon ? !Machine.Skip : base.Shows(response);

    /// <summary>A symbol lies on a winning line of such a length.</summary>
    public void GetWinPrizeCount(int cell, int winPrizeCount)
    {
        if (winPrizeCount >= Fewest)
            _winSymbols[cell] = Math.Max(PlayWinPrizeCount(cell), winPrizeCount);
    }

    /// <summary>A symbol on several lines dances for the longest; 0 where it lies on none.</summary>
    public int PlayWinPrizeCount(int cell) => _winSymbols.GetValueOrDefault(cell);

    protected override int CountOf(SlotModule_SlotsResponse response, int cell) =>
        response.KindOfKindResult.IsWon ? Machine.SlotModule_ReelCount : PlayWinPrizeCount(cell);

    IEnumerator<Wait> Dance(IEnumerator<Wait> dance)
    {
        yield return Wait.For(dance);
        yield return Wait.Until(() => !NeedWaitOther);
    }
}

/// <summary>The same where symbols win in whatever rows they lie. A length or a symbol that has no sound is silent, and scatters have none of their own.</summary>
public sealed class AllWaysWinPlayer : WinPlayer
{
    protected override bool SharesSound => false;
}
