using static SlotModule.CommonWinPlayer;
using static SlotModule.WinPlayer;

namespace SlotModule;

/// <summary>A symbol's sound; with a count, only where the longest win has so many symbols.</summary>
public readonly record struct SymbolRankAudioClipPair(SlotModule_SymbolRank SymbolRank, AudioClip AudioClip, int HitCount = 0);

/// <summary>The sound of a window that is won as a whole, by its kind.</summary>
public readonly record struct IntAudioClipPair(int KindID, AudioClip AudioClip)
{
    public static AudioClip? Of(IntAudioClipPair[] pairs, int kind) => Array.Find(pairs, pair => pair.KindID == kind).AudioClip;
}

/// <summary>Chooses the sounds of a win. Each table that is filled may add one.</summary>
public sealed record WinSounds
{
    public SortDescends _SortDescends { get; init; } = new();

    /// <summary>By how many bets the win is worth; the gates rise.</summary>
    public WinBetAudioClipPair[] _WinBetAudios { get; init; } = [];

    /// <summary>By the length of the longest win.</summary>
    public WinCountAudioClipPair[] _WinCountAudios { get; init; } = [];

    /// <summary>By the length of the line with the highest symbol.</summary>
    public RankAndLineType[] _rankAndLineTypes { get; init; } = [];

    /// <summary>For a win that no table knows.</summary>
    public AudioClip? _DefaultClip { get; init; }

    /// <summary>The first sound is enough.</summary>
    public bool _partPlay { get; init; }

    /// <summary>These sounds without the tables that are not asked for.</summary>
    public WinSounds Of(WinPlayType asked) =>
        this with
        {
            _SortDescends = asked.HasFlag(WinPlayType.SortDescend) ? _SortDescends : new(),
            _WinBetAudios = asked.HasFlag(WinPlayType.WinBet) ? _WinBetAudios : [],
            _WinCountAudios = asked.HasFlag(WinPlayType.LineType) ? _WinCountAudios : [],
            _rankAndLineTypes = asked.HasFlag(WinPlayType.RankLineType) ? _rankAndLineTypes : [],
        };

    /// <param name="fewestScatters">So many may speak; without a number, as many as of a line's symbols.</param>
    public AudioClip[] For(SlotModule_SlotsResponse response, SlotModule_SymbolRank scatter, int? fewestScatters = null)
    {
        AudioClip?[] found =
        [
            OfSymbol(response, scatter, fewestScatters),
            OfAmount(response.CurrentScore / response.Bet),
            OfLength(response.LongestWin),
            OfTopLine(response.LinePayResults),
        ];
        AudioClip[] clips = [.. found.OfType<AudioClip>()];
        if (clips.Length == 0)
            return _DefaultClip is null ? [] : [_DefaultClip];
        return _partPlay ? clips[..1] : clips;
    }

    public AudioClip? OfLength(int longest) => _WinCountAudios.LastOrDefault(entry => entry.WinCount == longest).AudioClip;

    /// <summary>Without a count the symbol's first sound.</summary>
    public AudioClip? OfRank(SlotModule_SymbolRank rank, int? count = null) =>
        _SortDescends
            ._SymbolAudios.FirstOrDefault(entry =>
                entry.SymbolRank == rank && (count is null || entry.HitCount == 0 || entry.HitCount == count)
            )
            .AudioClip;

    public AudioClip? OfAmount(double bets) => _WinBetAudios.TakeWhile(entry => bets >= entry.BetGate).LastOrDefault().AudioClip;

    AudioClip? OfTopLine(SlotModule_LinePayResult[] lines)
    {
        if (lines.Length == 0)
            return null;
        var top = lines.MaxBy(static line => line.Rank);
        return Array
            .Find(_rankAndLineTypes, entry => (entry.Rank & top.Rank) != 0)
            ?.WinCountAudios.FirstOrDefault(entry => entry.WinCount == top.LineCountType)
            .AudioClip;
    }

    /// <summary>The sound of the symbol that speaks for the whole win.</summary>
    public AudioClip? OfSymbol(SlotModule_SlotsResponse response, SlotModule_SymbolRank scatter, int? fewestScatters = null)
    {
        var order = _SortDescends;
        var lines = Array.FindAll(response.LinePayResults, line => line.LineSymbolRanks.Length >= order._theSmallestPrizeCount);
        var scatters = Array.FindAll(response.FeatureGameResult, result =>
            order._addScatterOrderByDescend
            && result.LineSymbolRanks is [var first, ..] ranks
            && (first & scatter) != 0
            && ranks.Length >= (fewestScatters ?? order._theSmallestPrizeCount)
        );
        AudioClip? clip = null;
        if (order._DescendType.HasFlag(DescendType.Rank))
        {
            if (lines.Length > 0)
                clip = OfRank(lines.MaxBy(static line => line.Rank).Rank, response.LongestWin);
            if (scatters.Length > 0 && !(order._isFeatureRankAudioNone && response.LinePayResults.Length > 0))
                clip = OfRank(scatters[0].LineSymbolRanks[0]) ?? clip;
        }

        if (!order._DescendType.HasFlag(DescendType.Prize))
            return clip;
        var top = lines.DefaultIfEmpty().MaxBy(static line => line.Prize);
        if (lines.Length > 0)
            clip = OfRank(top.Rank, response.LinePayResults.Max(static line => line.LineSymbolRanks.Length));
        var best = scatters.DefaultIfEmpty().MaxBy(static result => result.Prize);
        return best.Prize > top.Prize ? OfRank(best.LineSymbolRanks[0]) ?? clip : clip;
    }
}
