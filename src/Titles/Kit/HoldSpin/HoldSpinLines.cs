namespace SlotModule;

/// <summary>All that has won moves at once, each symbol in its own way, and is counted in one go; then the paying lines are shown one by one.</summary>
public class HoldSpinLines : LinePayResultsPlayer
{
    readonly CellEffects _frames = new();

    /// <summary>The symbols move at least so long, and so many times as fast as elsewhere.</summary>
    public float _WinEffectPlaySec,
        _Speed = 1;

    /// <summary>What is heard of a win.</summary>
    public WinSounds Sounds = new();

    public readonly AudioClipEvent _OnAudio = new();

    public HoldSpinLines() => HasOwnSound = true;

    /// <summary>How the symbol is found whose sound that is.</summary>
    public WinPlayer.SortDescends _SortDescends
    {
        get => Sounds._SortDescends;
        set => Sounds = Sounds with { _SortDescends = value };
    }

    protected override bool CountsLines => false;

    protected override bool IsShown(SlotModule_LinePayResult line) => line.Prize > 0;

    protected override void Count(SlotModule_SlotsResponse response, double prize)
    {
        base.Count(response, prize);
        if (prize <= 0)
            return;
        foreach (var clip in Sounds.For(response, ScatterSymbolRank))
            _OnAudio.Raise(clip);
    }

    protected override IEnumerator<Wait> ShowLines(SlotModule_LinePayResult[] lines)
    {
        CountAll();
        yield return Wait.For(MoveAll(lines));
        if (lines.Length > 1 && !IsAtOnce)
            yield return Wait.For(base.ShowLines(lines));
        SkipAnimation = true;
    }

    /// <summary>All of it has been seen, and counted.</summary>
    protected override IEnumerator<Wait> ShowTogether(SlotModule_LinePayResult[] lines)
    {
        yield break;
    }

    IEnumerator<Wait> MoveAll(SlotModule_LinePayResult[] lines)
    {
        var (start, moving) = (Clock.Now, new HashSet<int>());
        _frames.Root = _LinePayStruct._FrameRoot ?? Show.EffectRoot;
        Machine.SlotModule_BlackWindowSymbols(true);
        // Scatters are as large as ever, whatever the lines' effects are.
        var (size, scales) = (Effects.Size, Effects.Scales);
        (Effects.Size, Effects.Scales) = (Vector2.Zero, null);
        foreach (var scatters in Response.FeatureGameResult)
            Move(
                Array.FindAll(scatters.Position, cell => (Machine.SymbolAt(cell).Rank & ScatterSymbolRank) != 0),
                scatters.Position.Length
            );
        (Effects.Size, Effects.Scales) = (size, scales);
        SetOnLines(lines);
        foreach (var line in lines)
            Move(line.Position, line.Position.Length, line.LineSymbolRanks)?.OnStop.Add(_OnEndDespawnPointEvent.Raise);
        if (lines.Length == 1)
            Tell(lines, 0);
        else
            _OnPayLineCount.Raise(lines.Max(static line => line.LineCountType));
        _OnSiblingIndex.Raise();
        yield return Wait.Until(() =>
            Clock.Now - start >= (Machine.Skip ? ShortTime : _WinEffectPlaySec) / Speed
            && (Machine.Skip || SkipAnimation || Effects.AreOver)
        );
        Effects.EndAll();
        _frames.EndAll();
        Machine.SlotModule_BlackWindowSymbols(false);

        // The last of those that begin to play.
        Effect? Move(int[] cells, int count, SlotModule_SymbolRank[]? ranks = null)
        {
            Effect? last = null;
            for (var place = 0; place < cells.Length; place++)
            {
                var cell = cells[place];
                if (!moving.Add(cell))
                    continue;
                if (
                    hasFrameAndEffectDifferent
                    && _frames.Take(_LinePayStruct._FrameEffectName, Machine.SymbolAt(cell).Owner, null) is { } frame
                )
                {
                    (frame as AnimationEffect)?.Boost = _Speed;
                    _frames.Play(frame, cell, _effectDelayTime);
                }

                var effect = Effects.Play(
                    cell,
                    static identity => identity.WinEffectName,
                    _effectDelayTime,
                    count,
                    ("Boost", _Speed),
                    ranks?.ElementAtOrDefault(place)
                );
                last = effect ?? last;
            }

            return last;
        }
    }
}
