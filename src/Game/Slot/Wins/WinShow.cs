using SkiaSharp;

namespace SlotModule;

/// <summary>Puts cells into the light: they get a frame and dance, all others step back.</summary>
public sealed class WinShow : Component
{
    /// <summary>Lies above the reels.</summary>
    public required SceneObject EffectRoot { get; init; }

    /// <summary>Holds symbols that step out of their cells, below the lines and all that is written.</summary>
    public SceneObject HitRoot
    {
        get => field ?? EffectRoot;
        init;
    }

    /// <summary>What lies over a cell, where something larger than a symbol does. It gets one frame for all its cells.</summary>
    public Func<int, SceneObject?> CoverOf { get; set; } = static _ => null;

    readonly List<Effect> _frames = [];
    readonly List<DynamicEffect> _prizes = [];
    readonly HashSet<SceneObject> _framed = [];
    readonly List<int> _cells = [];

    public void Light(IEnumerable<int> cells)
    {
        Clear();
        Add(cells);
    }

    /// <summary>Brings these cells into the light. Those that are there already stay.</summary>
    /// <param name="areFramed">Off where something else lies around the symbols. What covers several cells has its frame all the same.</param>
    public void Add(IEnumerable<int> cells, bool areFramed = true)
    {
        var machine = SlotsMachine.Instance;
        if (_cells.Count == 0)
            machine.SlotModule_BlackWindowSymbols(true);
        foreach (var cell in cells)
        {
            if (_cells.Contains(cell))
                continue;
            _cells.Add(cell);
            var symbol = machine.SymbolAt(cell);
            symbol.Black = false;
            symbol.Dance(true);
            var cover = CoverOf(cell);
            var framed = cover ?? symbol.Owner;
            if ((cover is null && !areFramed) || !_framed.Add(framed))
                continue;
            var frame = EffectPool.Instance.GetEffect(Effects.Frame, framed, EffectRoot);
            frame.Owner.Size = framed.Size;
            frame.Play();
            _frames.Add(frame);
        }
    }

    /// <summary>Writes what some cells pay on the middle one, in place of what was written on that symbol before.</summary>
    public void ShowPrize(int[] cells, double score)
    {
        if (cells.Length == 0)
            return;
        var cell = cells[cells.Length / 2];
        var middle = SlotsMachine.Instance.SymbolAt(cell).Owner;
        ClearPrize(cell);
        if (EffectPool.Instance.GetEffect(Effects.PopText, middle, EffectRoot) is not DynamicEffect prize)
            return;
        Write(prize, score);
    }

    /// <summary>Large amounts are wider than a cell: earlier ones end where this one would lie over them.</summary>
    public void Write(DynamicEffect prize, double score)
    {
        prize.Play(score);
        var words = WordsOf(prize);
        foreach (var earlier in _prizes.ToArray())
            if (WordsOf(earlier).IntersectsWith(words))
                earlier.End();
        _prizes.Add(prize);
        prize.OnDoubleDespawn.Add(_ => _prizes.Remove(prize));
    }

    /// <summary>Something else is to be written on that symbol.</summary>
    public void ClearPrize(int cell)
    {
        var whole = CoverOf(cell) ?? SlotsMachine.Instance.SymbolAt(cell).Owner;
        foreach (var earlier in EffectRoot.FindAll<DynamicEffect>())
            if (whole.Contains(new Vector2(earlier.Owner.Position.X, earlier.Owner.Position.Y)))
                earlier.End();
    }

    /// <summary>What others pay is to be read.</summary>
    public void ClearPrizes()
    {
        foreach (var earlier in _prizes.ToArray())
            earlier.End();
    }

    /// <summary>Something else plays on the symbols, while what they pay can still be read.</summary>
    public void KeepPrizesInFront()
    {
        foreach (var prize in _prizes)
            prize.Owner.SiblingIndex = int.MaxValue;
    }

    public void Clear()
    {
        var machine = SlotsMachine.Instance;
        foreach (var cell in _cells)
            machine.SymbolAt(cell).Dance(false);
        foreach (var frame in _frames)
            frame.Despawn();
        _cells.Clear();
        _frames.Clear();
        _framed.Clear();
        machine.SlotModule_BlackWindowSymbols(false);
    }

    static SKRect WordsOf(DynamicEffect prize)
    {
        var (label, middle) = (prize.Owner.Find<Label>()!, prize.Owner.AnchoredPosition);
        var half = Vector2.Min(label.Wanted(), label.Owner.Size) / 2;
        return new(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y);
    }
}
