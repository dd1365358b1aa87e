using SlotModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public abstract partial class GivenReelPlayer
{
    public float _StartSpinDuration
    {
        get => Spin!._StartSpinDuration;
        set => Spin!._StartSpinDuration = value;
    }

    /// <inheritdoc cref="SlotModule.SpinPlayer.ListenReelStopCount"/>
    public int ListenReelStopCount
    {
        get => Spin!.ListenReelStopCount;
        set => Spin!.ListenReelStopCount = value;
    }

    public float _ListenDuration
    {
        get => Listen!._ListenDuration;
        set => Listen!._ListenDuration = value;
    }

    /// <summary>What makes the other reels worth waiting for, and how many of it do.</summary>
    public SymbolRank ListenSymbolRank => Rules.Aggregate(SymbolRank.None, static (all, rule) => all | rule.ListenSymbolRank);

    public int AtLeastScatterCount
    {
        get => Rules.Select(static rule => rule.AtLeastScatterCount).DefaultIfEmpty(2).Min();
        set => Listen!.ListenSymbolRankList = [.. Rules.Select(rule => rule with { AtLeastScatterCount = value })];
    }

    /// <summary>A scatter has come to rest on one of them, or a coin of a jackpot.</summary>
    public SceneEvent? _OnHint => Older?._OnHint;

    public SceneEvent? _jackpotGetting => Spin?._AttachSymbolGet;

    ListenSymbolRankStruct[] Rules => Listen?.ListenSymbolRankList ?? [];
}
