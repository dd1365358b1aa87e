namespace SlotModule;

/// <summary>Lets the best line be heard while one symbol fills all portholes: once for each turn of their show.</summary>
public sealed class Ulmarro_CheckAllword : SpinStep
{
    readonly RoutineSlot _song;

    public required KindOfKindPayResultPlayer _KindPayResultPlayer { get; init; }

    /// <summary>Knows the symbols' sounds.</summary>
    public required WinPlayer _WinPlayer { get; init; }

    /// <summary>Between two sounds.</summary>
    public required float _DelayTimeAudio;

    /// <summary>With the sound of the best line's symbol; null where that has none, or no line is long enough.</summary>
    public readonly AudioClipEvent _OnAudio = new();

    /// <summary>One symbol fills the window, or it does not.</summary>
    public readonly SlotModule_SlotsResponseEvent _Allword = new(),
        _Normal = new();

    public Ulmarro_CheckAllword() => _song = new RoutineSlot(this);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        (response.KindOfKindResult.IsWon ? _Allword : _Normal).Raise(response);
        if (response.KindOfKindResult.IsWon)
            _song.Start(Sing(response.LinePayResults));
        return null;
    }

    IEnumerator<Wait> Sing(SlotModule_LinePayResult[] lines)
    {
        var (player, delay) = (_KindPayResultPlayer, _KindPayResultPlayer._effectDelayTime);
        for (var turn = 0; turn < player.PlayEffectTime; turn++)
        {
            if (lines.Length > 0 && _WinPlayer._SortDescends._DescendType.HasFlag(WinPlayer.DescendType.Rank))
                _OnAudio.Raise(ClipOf(lines)!);
            // The last show ends without a rest.
            if (turn == player.PlayEffectTime - 2)
                player._effectDelayTime = 0;
            yield return Wait.Seconds(_DelayTimeAudio);
        }

        player._effectDelayTime = delay;
    }

    AudioClip? ClipOf(SlotModule_LinePayResult[] lines) =>
        Array.FindAll(lines, line => line.LineSymbolRanks.Length >= _WinPlayer._SortDescends._theSmallestPrizeCount) is { Length: > 0 } best
            ? _WinPlayer.Sounds.OfRank(best.MaxBy(static line => line.Rank).Rank)
            : null;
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

    /// <summary>Silent: a sound ends by itself.</summary>
    public readonly SceneEvent _OnStop = new();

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
        if (
            Array.Find(SlotsMachine.Instance.SlotModule_Reels, reel =>
                !Enumerable.Range(reel.Place * reel.ReelSymbolCount, reel.ReelSymbolCount).Any(cell => response.Has(Scheme.Wild_Row, cell))
            )
            is not { } first
        )
            yield break;
        yield return Wait.Until(() => !first.IsSpin);
        if (_spinPlayer.Skip)
            _reelSource.PlayOnce(_reelSkipClip);
    }
}
