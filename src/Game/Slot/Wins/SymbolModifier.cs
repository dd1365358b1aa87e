namespace SlotModule;

/// <summary>Shows how the cells that a script marks become what they are in the next one. Which marks, and how, the title says.</summary>
public class SymbolModifier : SpinStep
{
    public required Scheme Scheme { get; init; }

    /// <summary>Played on each marked cell.</summary>
    public string EffectName = WinEffects.Hit;

    /// <summary>Between two cells, and between two reels.</summary>
    public float CellPause = 0.06f, ReelPause = 0.25f;

    /// <summary>With each cell, when its effect begins.</summary>
    public readonly IntEvent _OnEffectIndex = new();

    /// <summary>With each reel whose cells begin to change.</summary>
    public readonly IntEvent _OnReel = new();

    readonly CellEffects _effects = new();

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _EffectRoot { get => _effects.Root; init => _effects.Root = value; }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => response.Has(Scheme) && response.HasMoreScripts ? Change(response) : null;

    IEnumerator<Wait> Change(SlotModule_SlotsResponse response)
    {
        var next = ReelTool.TransFormToSymbolRank(response.SCRIPT_DATA_ST[response.DllIndex + 1].symbol);
        var rows = Machine.SlotModule_ReelSymbolCount;
        foreach (var reel in response.Cells(Scheme).GroupBy(cell => cell / rows))
        {
            _OnReel.Raise(reel.Key);
            foreach (var cell in reel)
            {
                var symbol = Machine.SymbolAt(cell);
                symbol.Rank = next[cell];
                if (_effects.Take(EffectName, symbol.Owner, symbol.Identity?.Sprite) is { } effect) _effects.Play(effect, cell);
                _OnEffectIndex.Raise(cell);
                if (!Machine.Skip) yield return Wait.Seconds(CellPause);
            }

            if (!Machine.Skip) yield return Wait.Seconds(ReelPause);
        }

        yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
    }
}
