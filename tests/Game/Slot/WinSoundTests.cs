using Zelk.Engine;
using static SlotModule.CommonWinPlayer;
using static SlotModule.WinPlayer;

namespace SlotModule.Tests;

public sealed class WinSoundTests
{
    const SlotModule_SymbolRank Low = SlotModule_SymbolRank.Two,
        High = SlotModule_SymbolRank.King,
        Scatter = SlotModule_SymbolRank.ScatterA;

    static readonly WinSounds Sounds = new()
    {
        _SortDescends = new() { _SymbolAudios = [new(Low, Clip("low")), new(High, Clip("high")), new(Scatter, Clip("scatter"))] },
        _WinBetAudios = [new(1, Clip("x1")), new(5, Clip("x5")), new(10, Clip("x10"))],
        _WinCountAudios = [new(3, Clip("three")), new(5, Clip("five"))],
        _rankAndLineTypes = [new(High | Scatter, new WinCountAudioClipPair(3, Clip("high three")))],
        _DefaultClip = Clip("any"),
    };

    static readonly WinSounds OnlySymbols = new()
    {
        _SortDescends = Sounds._SortDescends with { _addScatterOrderByDescend = true },
        _DefaultClip = Sounds._DefaultClip,
    };

    static readonly WinSounds Counted = new()
    {
        _SortDescends = new() { _SymbolAudios = [new(High, Clip("high five"), 5), new(High, Clip("high"))] },
    };

    public static TheoryData<string, WinSounds, double, SlotModule_LinePayResult[], SlotModule_FeatureGameResult[]> Wins =>
        new()
        {
            { "high x5 five high three", Sounds, 700, [Line(Low, 5, 500), Line(High, 3, 200)], [] },
            { "high", Sounds with { _partPlay = true }, 700, [Line(Low, 5, 500), Line(High, 3, 200)], [] },
            { "low three", Sounds, 50, [Line(Low, 3, 50)], [Feature(2, 0)] },
            {
                "low",
                OnlySymbols with
                {
                    _SortDescends = Sounds._SortDescends with { _DescendType = DescendType.Prize },
                },
                700,
                [Line(High, 3, 200), Line(Low, 5, 500)],
                []
            },
            {
                "low",
                OnlySymbols with
                {
                    _SortDescends = Sounds._SortDescends with { _theSmallestPrizeCount = 4 },
                },
                700,
                [Line(High, 3, 200), Line(Low, 5, 500)],
                []
            },
            { "scatter", OnlySymbols, 700, [Line(High, 3, 200)], [Feature(3, 100)] },
            {
                "high",
                OnlySymbols with
                {
                    _SortDescends = OnlySymbols._SortDescends with { _isFeatureRankAudioNone = true },
                },
                700,
                [Line(High, 3, 200)],
                [Feature(3, 100)]
            },
            {
                "high",
                OnlySymbols with
                {
                    _SortDescends = OnlySymbols._SortDescends with { _DescendType = DescendType.Prize },
                },
                700,
                [Line(High, 3, 200)],
                [Feature(3, 200)]
            },
            {
                "scatter",
                OnlySymbols with
                {
                    _SortDescends = OnlySymbols._SortDescends with { _DescendType = DescendType.Prize },
                },
                700,
                [Line(High, 3, 200)],
                [Feature(3, 201)]
            },
            {
                "any",
                OnlySymbols with
                {
                    _SortDescends = OnlySymbols._SortDescends with { _DescendType = DescendType.Prize },
                },
                700,
                [],
                [Feature(3, 0)]
            },
            {
                "scatter",
                OnlySymbols with
                {
                    _SortDescends = OnlySymbols._SortDescends with { _DescendType = DescendType.Rank | DescendType.Prize },
                },
                700,
                [],
                [Feature(3, 0)]
            },
            { "high five", Counted, 700, [Line(High, 5, 200)], [] },
            { "high", Counted, 700, [Line(High, 4, 200)], [] },
            {
                "high five",
                Counted with
                {
                    _SortDescends = Counted._SortDescends with { _DescendType = DescendType.Prize },
                },
                700,
                [Line(High, 5, 200)],
                [Feature(6, 0)]
            },
            { "any", OnlySymbols, 700, [Line(SlotModule_SymbolRank.Jack, 3, 200)], [] },
            { "", new WinSounds(), 700, [Line(High, 3, 200)], [] },
        };

    [Theory]
    [MemberData(nameof(Wins))]
    public void The_sounds_fit_the_win(
        string expected,
        WinSounds sounds,
        double score,
        SlotModule_LinePayResult[] lines,
        SlotModule_FeatureGameResult[] features
    )
    {
        var response = new SlotModule_SlotsResponse
        {
            Bet = 100,
            CurrentScore = score,
            LinePayResults = lines,
            FeatureGameResult = features,
        };
        Assert.Equal(expected, string.Join(' ', sounds.For(response, Scatter).Select(static clip => clip.Name)));
    }

    static AudioClip Clip(string name) => new(name, 0.1f, static _ => { });

    static SlotModule_LinePayResult Line(SlotModule_SymbolRank rank, int count, double prize) =>
        new()
        {
            Rank = rank,
            LineCountType = count,
            Position = new int[count],
            LineSymbolRanks = [.. Enumerable.Repeat(rank, count)],
            Prize = prize,
        };

    static SlotModule_FeatureGameResult Feature(int count, double prize) =>
        new()
        {
            Position = new int[count],
            LineSymbolRanks = [.. Enumerable.Repeat(Scatter, count)],
            Prize = prize,
        };
}
