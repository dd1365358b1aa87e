namespace SlotModule;

/// <summary>Puts cells into the light: they get a frame and dance, all others step back.</summary>
public sealed class WinShow : Component
{
    /// <summary>Lies above the reels.</summary>
    public required SceneObject EffectRoot { get; init; }

    readonly List<Effect> _frames = [];
    readonly List<int> _cells = [];

    public void Light(IEnumerable<int> cells)
    {
        Clear();
        var machine = SlotsMachine.Instance;
        machine.SlotModule_BlackWindowSymbols(true);
        foreach (var cell in cells)
        {
            if (_cells.Contains(cell)) continue;
            _cells.Add(cell);
            var symbol = machine.SymbolAt(cell);
            symbol.Black = false;
            symbol.Dance(true);
            var frame = EffectPool.Instance.GetEffect(Effects.Frame, symbol.Owner, EffectRoot);
            frame.Play();
            _frames.Add(frame);
        }
    }

    public void Clear()
    {
        var machine = SlotsMachine.Instance;
        foreach (var cell in _cells) machine.SymbolAt(cell).Dance(false);
        foreach (var frame in _frames) frame.Despawn();
        _cells.Clear();
        _frames.Clear();
        machine.SlotModule_BlackWindowSymbols(false);
    }
}
