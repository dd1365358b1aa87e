using SlotModule;

/// <summary>What chooses the sound of a whole win: its size, its best symbol, or its longest line.</summary>
public enum WinPlayType
{
    WinBet,
    SymbolRank,
    WinCount,
}

/// <summary>When all has been counted, every symbol that has won dances, to one sound for the whole win.</summary>
public class WinPlayer : CommonWinPlayer
{
    /// <summary>No win is shorter, and none is longer.</summary>
    protected const int Fewest = 3,
        Most = 5;

    /// <summary>The cells on winning lines, with the length of the longest.</summary>
    readonly Dictionary<int, int> _winSymbols = [];

    public WinPlayType _WinPlayType = WinPlayType.SymbolRank;

    /// <summary>By symbol, or by how many of them win together.</summary>
    public SymbolRankAudioClipPair[] _SymbolAudios = [];

    /// <summary>By how many bets the spin has won; the gates rise.</summary>
    public WinBetAudioClipPair[] _WinBetAudios = [];

    /// <summary>Heard where no table knows the win.</summary>
    public AudioClip? _DefaultAudioClip;

    /// <summary>Lines of fewer symbols don't choose the sound of their symbol.</summary>
    public int _theSmallestPrizeCount = Fewest;

    /// <summary>Scatters of every kind dance with the others.</summary>
    public WinPlayer() => _disregardRank = true;

    /// <inheritdoc cref="SpinStep._OnStart"/>
    public SlotModule_SlotsResponseEvent _OnPlay => _OnStart;

    /// <summary>Nothing is seen any longer than it plays.</summary>
    public override void StopAllEffect() => Stop(static effects => effects.DropDelays());

    /// <summary>Somebody else is not ready: the dance is over, and the spin waits.</summary>
    public bool NeedWaitOther { get; set; }

    /// <summary>A symbol or a length that has no sound leaves the word to the scatters, or to the sound that all wins share.</summary>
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

    /// <inheritdoc cref="ClassicLineStep.Unseen"/>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override AudioClip[] ClipsOf(SlotModule_SlotsResponse response)
    {
        var clip = _WinPlayType switch
        {
            WinPlayType.WinBet => _WinBetAudios.TakeWhile(entry => entry.BetGate <= TimesOf(response)).LastOrDefault().AudioClip
                ?? _DefaultAudioClip,
            WinPlayType.SymbolRank => OfSymbol(response),
            WinPlayType.WinCount => OfLength(response),
            _ => _DefaultAudioClip,
        };
        return clip is null ? [] : [clip];
    }

    /// <summary>What the whole spin has won, in bets.</summary>
    static double TimesOf(SlotModule_SlotsResponse response) =>
        (response is SlotsResponse spin ? spin.ServerTotalScore : response.CurrentScore) / response.Bet;

    AudioClip? OfLength(SlotModule_SlotsResponse response)
    {
        var longest = response.KindOfKindResult.IsWon
            ? Machine.SlotModule_ReelCount
            : response.LinePayResults.Select(static line => line.LineCountType).Append(Fewest).Max();
        return Array.Find(_SymbolAudios, audio => audio.HitCount == longest).AudioClip
            ?? (SharesSound && !response.KindOfKindResult.IsWon ? _DefaultAudioClip : null);
    }

    /// <summary>The symbol of a whole window, or the highest one of the lines; where that is silent, the scatters.</summary>
    AudioClip? OfSymbol(SlotModule_SlotsResponse response)
    {
        if (response is SlotsResponse { AllOfAKindPayResult.AllOfAKindPrize.SymbolRank: not 0 and var one })
            return OfRank(one);
        var best = response
            .LinePayResults.Where(line => line.LineCountType >= _theSmallestPrizeCount)
            .Select(static line => line.Rank)
            .DefaultIfEmpty()
            .Max();
        if (!SharesSound || response.KindOfKindResult.IsWon)
            return best == 0 ? _DefaultAudioClip : OfRank(best);
        if (best != 0 && OfRank(best) is { } clip)
            return clip;
        var scatters = (response as SlotsResponse)?.ScatterPayResults ?? [];
        var most = scatters.Select(static result => result.PayPrize).OrderByDescending(static prize => prize.Count).FirstOrDefault();
        return Array
            .Find(_SymbolAudios, audio => most.Count > 0 && audio.SymbolRank == most.SymbolRank && audio.HitCount == most.Count)
            .AudioClip
            ?? _DefaultAudioClip;
    }

    AudioClip? OfRank(SlotModule_SymbolRank rank) => Array.Find(_SymbolAudios, audio => audio.SymbolRank == rank).AudioClip;

    /// <summary>A whole window is seen by whoever hurries, too.</summary>
    protected override bool Shows(SlotModule_SlotsResponse response) =>
        response.KindOfKindResult.IsWon || !Machine.Skip && response.LongestWin > 0 && TimesOf(response) >= _theSmallestWinBet;

    /// <summary>A symbol lies on a winning line of such a length.</summary>
    public void GetWinPrizeCount(int cell, int winPrizeCount)
    {
        if (winPrizeCount is >= Fewest and <= Most)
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

/// <summary>Shows wins of symbols in whatever rows they lie. A length or a symbol that has no sound is silent, and scatters have none of their own.</summary>
public sealed class AllWaysWinPlayer : WinPlayer
{
    protected override bool SharesSound => false;
}
