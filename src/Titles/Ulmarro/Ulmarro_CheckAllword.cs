namespace SlotModule;

/// <summary>Lets the deep sing while one symbol fills all portholes: once for each turn of their show.</summary>
public sealed class Ulmarro_CheckAllword : SpinStep
{
    public required KindOfKindPayResultPlayer _KindPayResultPlayer { get; init; }

    /// <summary>Knows the symbols' sounds.</summary>
    public required WinPlayer _WinPlayer { get; init; }

    /// <summary>Between two sounds.</summary>
    public float _DelayTimeAudio = 1.7f;

    public readonly AudioClipEvent _OnAudio = new();

    /// <summary>One symbol fills the window, or it does not.</summary>
    public readonly SlotModule_SlotsResponseEvent _Allword = new(),
        _Normal = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        (response.KindOfKindResult.IsWon ? _Allword : _Normal).Raise(response);
        if (response.KindOfKindResult.IsWon)
            Run(Sing(ClipOf(response)));
        return null;
    }

    IEnumerator<Wait> Sing(AudioClip? clip)
    {
        var (player, delay) = (_KindPayResultPlayer, _KindPayResultPlayer._effectDelayTime);
        for (var turn = 0; turn < player.PlayEffectTime; turn++)
        {
            if (clip is not null)
                _OnAudio.Raise(clip);
            // The last show ends without a rest.
            if (turn == player.PlayEffectTime - 2)
                player._effectDelayTime = 0;
            yield return Wait.Seconds(_DelayTimeAudio);
        }

        player._effectDelayTime = delay;
    }

    /// <summary>That of the best line; where the window is paid as one, that of its symbol.</summary>
    AudioClip? ClipOf(SlotModule_SlotsResponse response)
    {
        if (!_WinPlayer._SortDescends._DescendType.HasFlag(DescendType.Rank))
            return null;
        var (sounds, lines) = (
            _WinPlayer.Sounds,
            response.LinePayResults.Where(line => line.LineSymbolRanks.Length >= _WinPlayer._SortDescends._theSmallestPrizeCount).ToArray()
        );
        return sounds.OfRank(
            lines.Length > 0 ? lines.MaxBy(static line => line.Rank).Rank : response.WindowSymbolAndAttachementRanks[0].Rank
        ) ?? sounds._DefaultClip;
    }
}

/// <summary>Sounds for columns that are waited for, and one for a player who does not wait.</summary>
public sealed class Ulmarro_ReelListenAudioController : Component
{
    /// <summary>One for each column that can be waited for.</summary>
    public required AudioClip[] _scartterReelListenClip { get; init; }

    public required AudioClip _reelSkipClip { get; init; }

    public required AudioSource _reelSource { get; init; }

    public required SpinPlayer _spinPlayer { get; init; }

    public readonly SceneEvent _OnStart = new();

    /// <summary>The first cells of the last three columns, one after the other; any other cell is its own number.</summary>
    public static int ReelCountCheck(int reel) =>
        reel switch
        {
            6 => 0,
            9 => 1,
            12 => 2,
            _ => reel,
        };

    public void ReelListenPlay(int reelIndex)
    {
        var place = ReelCountCheck(reelIndex);
        if (place >= 0 && place < _scartterReelListenClip.Length)
            _reelSource.PlayOnce(_scartterReelListenClip[place]);
    }

    public void Play(SlotModule_SlotsResponse response) => Run(WaitForStop(response));

    /// <summary>Reels that divers have turned wild stop in their own time.</summary>
    IEnumerator<Wait> WaitForStop(SlotModule_SlotsResponse response)
    {
        _OnStart.Raise();
        if (Array.Find(SlotsMachine.Instance.SlotModule_Reels, reel => !response.Fills(Scheme.Wild_Row, reel)) is not { } first)
            yield break;
        yield return Wait.Until(() => !first.IsSpin);
        if (_spinPlayer.Skip)
            _reelSource.PlayOnce(_reelSkipClip);
    }
}
