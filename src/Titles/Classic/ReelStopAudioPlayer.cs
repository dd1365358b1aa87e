using SlotModule;

/// <summary>Lets a reel of a small machine be heard when it stops; where the player is in a hurry, in another way.</summary>
public sealed class ReelStopAudioPlayer : Component
{
    public required SlotModule.SpinPlayer _spinPlayer { get; init; }

    public required AudioClip _OnStopAudio { get; init; }

    public required AudioClip _OnSkipAudio { get; init; }

    public readonly AudioClipEvent _OnAudio = new();

    /// <summary>Between the stop and the sound.</summary>
    public float delaySec { get; set; }

    public void Play() => Run(Sound());

    IEnumerator<Wait> Sound()
    {
        if (delaySec > 0)
            yield return Wait.Seconds(delaySec);
        _OnAudio.Raise(_spinPlayer.Skip ? _OnSkipAudio : _OnStopAudio);
    }
}

/// <summary>Symbols that make the next reels worth waiting for: any of those that it names.</summary>
public sealed record ListenSymbolRankData(ListenSymbolRankStruct Rule) : ListenSymbolRankStruct(Rule)
{
    /// <summary>How many of them have landed in this spin.</summary>
    public uint ScatterCount { get; set; }

    public override bool Counts(SlotModule_SymbolRank rank) => (rank & ListenSymbolRank) > 0 || base.Counts(rank);

    /// <summary>Each awaited symbol counts, also where several lie on one reel.</summary>
    public override int CountOf(IEnumerable<SlotModule_SymbolAndAttachementRank> reel) => reel.Count(cell => Counts(cell.Rank));
}
