namespace SlotModule;

/// <summary>All that has won moves at once, each symbol in its own way; then the paying lines are shown one by one.</summary>
public class HoldSpinLines : LinePayResultsPlayer
{
    readonly CellEffects _frames = new();

    /// <summary>The symbols move at least so long, and so many times as fast as elsewhere.</summary>
    public float _WinEffectPlaySec = 1.2f,
        _Speed = 1.5f;

    protected override IEnumerator<Wait> ShowLines(SlotModule_LinePayResult[] lines)
    {
        var isCounted = lines.Length == 1 || IsAtOnce;
        if (lines.Length > 1 && isCounted)
            CountAll();
        yield return Wait.For(MoveAll(lines));
        if (isCounted)
            yield break;
        if (IsAtOnce)
            CountAll();
        else
            yield return Wait.For(base.ShowLines(lines));
    }

    IEnumerator<Wait> MoveAll(SlotModule_LinePayResult[] lines)
    {
        var (start, moving) = (Clock.Now, new HashSet<int>());
        _frames.Root = Show.EffectRoot;
        Machine.SlotModule_BlackWindowSymbols(true);
        foreach (var scatters in GameProxy.Instance.ShownResponse?.FeatureGameResult ?? [])
            Move(scatters.Position.Where(cell => (Machine.SymbolAt(cell).Rank & ScatterSymbolRank) != 0));
        SetOnLines(lines);
        foreach (var line in lines)
            Move(line.Position);
        if (lines.Length == 1)
            Tell(lines, 0);
        else
            _OnPayLineCount.Raise(lines.Max(static line => line.LineCountType));
        _OnSiblingIndex.Raise();
        yield return Wait.Until(() =>
            Clock.Now - start >= (Machine.Skip ? ShortTime : _WinEffectPlaySec) / Speed && (Machine.Skip || Effects.AreOver)
        );
        Effects.EndAll();
        _frames.EndAll();
        Machine.SlotModule_BlackWindowSymbols(false);
        _OnEndDespawnPointEvent.Raise();

        void Move(IEnumerable<int> cells)
        {
            foreach (var cell in cells.Where(moving.Add))
            {
                var symbol = Machine.SymbolAt(cell);
                if (hasFrameAndEffectDifferent && _frames.Take(_LinePayStruct._FrameEffectName, symbol.Owner, null) is { } frame)
                    _frames.Play(frame, cell, _effectDelayTime);
                if (
                    symbol.Identity is not { } identity
                    || Effects.Take(identity.WinEffectName, symbol.Owner, identity.Sprite) is not { } effect
                )
                    continue;
                symbol.Black = false;
                (effect as AnimationEffect)?.Animator.Speed = _Speed;
                Effects.Play(effect, cell, _effectDelayTime);
            }
        }
    }
}
