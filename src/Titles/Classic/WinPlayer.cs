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

    public WinPlayType _WinPlayType = WinPlayType.WinBet;

    /// <summary>Somebody else is not ready: the dance is over, and the spin waits.</summary>
    public bool NeedWaitOther { get; set; }

    /// <summary>Small wins have been seen long enough.</summary>
    public WinPlayer() => _theSmallestWinBet = 2;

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
        // A whole window has been announced already.
        if (response.KindOfKindResult.IsWon)
            return [];
        var clip = _WinPlayType switch
        {
            WinPlayType.WinBet => Sounds.OfAmount(response.CurrentScore / response.Bet),
            WinPlayType.WinCount => Sounds.OfLength(Math.Max(Fewest, response.LongestWin)),
            _ => (Sounds with { _WinBetAudios = [], _WinCountAudios = [] }).For(response, ScatterSymbolRank).FirstOrDefault(),
        };
        return (clip ?? Sounds._DefaultClip) is { } heard ? [heard] : [];
    }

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

/// <summary>The same where symbols win in whatever rows they lie. A length that has no sound is silent.</summary>
public sealed class AllWaysWinPlayer : WinPlayer
{
    protected override AudioClip[] ClipsOf(SlotModule_SlotsResponse response)
    {
        if (_WinPlayType != WinPlayType.WinCount || response.KindOfKindResult.IsWon)
            return base.ClipsOf(response);
        var longest = ((SlotsResponse)response).AllWaysPayResults.Select(static win => win.PayPrize.Count).DefaultIfEmpty().Max();
        return Sounds.OfLength(Math.Max(Fewest, longest)) is { } clip ? [clip] : [];
    }
}
