namespace SlotModule;

/// <summary>All that has won moves at once, each symbol in its own way; then the paying lines are shown one by one.</summary>
public class HoldSpinLines : LinePayResultsPlayer
{
    readonly CellEffects _effects = new(),
        _frames = new();

    /// <summary>These move first.</summary>
    public SlotModule_SymbolRank _ScatterSymbolRank = SlotModule_SymbolRank.ScatterA;

    /// <summary>The symbols move at least so long, and so many times as fast as elsewhere.</summary>
    public float _WinEffectPlaySec = 1.2f,
        _Speed = 1.5f;

    /// <summary>Lies around each of them besides; none without a name.</summary>
    public string _FrameEffectName = "";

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
        _effects.Root = _frames.Root = Show.EffectRoot;
        Machine.SlotModule_BlackWindowSymbols(true);
        foreach (var scatters in GameProxy.Instance.ShownResponse?.FeatureGameResult ?? [])
            Move(scatters.Position.Where(cell => (Machine.SymbolAt(cell).Rank & _ScatterSymbolRank) != 0));
        SetOnLines(lines);
        foreach (var line in lines)
            Move(line.Position);
        if (lines.Length == 1)
            Tell(lines, 0);
        yield return Wait.Until(() =>
            Clock.Now - start >= (Machine.Skip ? ShortTime : _WinEffectPlaySec) / Speed && (Machine.Skip || _effects.AreOver)
        );
        _effects.EndAll();
        _frames.EndAll();
        Machine.SlotModule_BlackWindowSymbols(false);
        _OnEndDespawnPointEvent.Raise();

        void Move(IEnumerable<int> cells)
        {
            foreach (var cell in cells.Where(moving.Add))
            {
                var symbol = Machine.SymbolAt(cell);
                if (_FrameEffectName.Length > 0 && _frames.Take(_FrameEffectName, symbol.Owner, null) is { } frame)
                    _frames.Play(frame, cell);
                if (
                    symbol.Identity is not { } identity
                    || _effects.Take(identity.WinEffectName, symbol.Owner, identity.Sprite) is not { } effect
                )
                    continue;
                symbol.Black = false;
                (effect as AnimationEffect)?.Animator.Speed = _Speed;
                _effects.Play(effect, cell);
            }
        }
    }
}
