namespace SlotModule;

/// <summary>
/// Plays a note for each reel that stops: a rising one as long as their top symbols match, a muted one when they don't.
/// </summary>
public class Jiv_ReelListenAudioController : Component
{
    /// <summary>Reels with a cell that turns wild get no note.</summary>
    public Scheme Silent = Scheme.Wild_Row;

    /// <summary>Between two stops while the notes play.</summary>
    public required float _StopSpinDuration;

    /// <summary>One for each reel.</summary>
    public required AudioClip[] _reelWinClip { get; init; }

    public required AudioClip _reelLoseClip { get; init; }

    public required AudioClip _reelSkipClip { get; init; }

    public required AudioSource _reelSource { get; init; }

    public required SpinPlayer _spinPlayer { get; init; }

    /// <summary>The first reel is waited for; it has stopped; and all have.</summary>
    public readonly SceneEvent _OnPlay = new(),
        _OnStart = new(),
        _OnStop = new();

    readonly RoutineSlot _notes;

    /// <summary>The reels' own pace, while they stop at that of the notes.</summary>
    float? _RecordDuration;

    public Jiv_ReelListenAudioController() => _notes = new RoutineSlot(this);

    public void Play(SlotModule_SlotsResponse response)
    {
        var reels = SlotsMachine.Instance.SlotModule_Reels.Where(reel => !IsSilent(reel)).ToArray();
        if (_notes.IsRunning)
            return;
        if (reels.Length == 0)
        {
            StopSpinResetDuration();
            return;
        }

        StopSpinSetDuration();
        if (!_notes.Start(Listen(response, reels)))
            StopSpinResetDuration();

        bool IsSilent(SlotModule_Reel reel) =>
            Enumerable.Range(reel.Place * reel.ReelSymbolCount, reel.ReelSymbolCount).Any(cell => response.Has(Silent, cell));
    }

    /// <summary>The reels stop at the pace of the notes. <see cref="Play"/> sees to it, too.</summary>
    public void StopSpinSetDuration()
    {
        _RecordDuration ??= _spinPlayer._StopSpinDuration;
        _spinPlayer._StopSpinDuration = _StopSpinDuration;
    }

    public void StopSpinResetDuration()
    {
        _spinPlayer._StopSpinDuration = _RecordDuration ?? _spinPlayer._StopSpinDuration;
        _RecordDuration = null;
    }

    /// <summary>Whether each reel continues what the ones before it have begun.</summary>
    public static bool[] Matches(SlotModule_SymbolRank[] tops, bool isWholeWindow) =>
        [
            .. tops.Select(
                (top, i) =>
                    isWholeWindow
                    || i == 0
                    || top == tops[i - 1]
                    || top == SlotModule_SymbolRank.WildAll
                    || (tops[i - 1] == SlotModule_SymbolRank.WildAll && i >= 2 && tops[i - 2] == top)
            ),
        ];

    IEnumerator<Wait> Listen(SlotModule_SlotsResponse response, SlotModule_Reel[] reels)
    {
        _OnPlay.Raise();
        yield return Wait.Until(() => !reels[0].IsSpin);
        _OnStart.Raise();
        if (_spinPlayer.Skip && RandEngineProxy.Instance.GameSlotType == SlotType.FreeGame)
        {
            _reelSource.PlayOnce(_reelSkipClip);
            StopSpinResetDuration();
            yield break;
        }

        var matches = Matches([.. reels.Select(static reel => reel.FinalSymbols[0].Rank)], response.KindOfKindResult.IsWon);
        for (var i = 0; i < reels.Length; i++)
        {
            var reel = reels[i];
            yield return Wait.Until(() => !reel.IsSpin || reels[0].IsSpin);
            if (reels[0].IsSpin)
                break; // the next spin has begun
            _reelSource.PlayOnce(matches[i] ? _reelWinClip[Math.Min(i, _reelWinClip.Length - 1)] : _reelLoseClip);
        }

        StopSpinResetDuration();
        _OnStop.Raise();
    }
}
