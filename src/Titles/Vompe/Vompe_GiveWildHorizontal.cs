namespace SlotModule;

/// <summary>Lets the painters walk along their rows, and what they have passed is wild.</summary>
public sealed class Vompe_GiveWildHorizontal : SymbolModifier
{
    /// <summary>A stretch of a row, and whose it is.</summary>
    public readonly record struct RowEffect(int Row, int Start, int WildNum, string Name);

    /// <summary>Before the first cell is reached.</summary>
    public float StartTime = 0.35f;

    readonly RoutineSlot _painters;

    public Vompe_GiveWildHorizontal()
    {
        (SchemeType, delayTime, ReelPause, _EffectName) = (Scheme.Wild_Row, 0, 0.24f, "");
        _painters = new RoutineSlot(this);
    }

    /// <summary>The short painter and the tall one.</summary>
    public required string ManEffectName { get; init; }

    public required string WomanEffectName { get; init; }

    /// <summary>What is painted now, row by row.</summary>
    public List<RowEffect> RowEffectList { get; } = [];

    /// <summary>Finds the stretches that are to be painted. The painter lies right of the first cell of his.</summary>
    public void CheckHorizontalEffect(SlotModule_SlotsResponse response)
    {
        Clear();
        var (rows, symbols) = (Machine.SlotModule_WindowRowCount, response.SCRIPT_DATA_ST[0].symbol);
        RowEffectList.AddRange(
            response
                .Cells(SchemeType)
                .GroupBy(cell => cell % rows)
                .OrderBy(static row => row.Key)
                .Select(row =>
                {
                    var first = row.Min();
                    return new RowEffect(
                        row.Key,
                        first / rows,
                        row.Count(),
                        symbols.ElementAtOrDefault(first + rows) == Zelk.Sheets.VompeSheet.Tall ? WomanEffectName : ManEffectName
                    );
                })
        );
    }

    public void Clear() => RowEffectList.Clear();

    public void DespownEffect()
    {
        _painters.Stop();
        Effects.EndAll();
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } change ? Paint(response, change) : null;

    IEnumerator<Wait> Paint(SlotModule_SlotsResponse response, IEnumerator<Wait> change)
    {
        CheckHorizontalEffect(response);
        _painters.Replace(SetOut());
        if (!Machine.Skip)
            yield return Wait.Seconds(StartTime);
        while (change.MoveNext())
            yield return change.Current;
        DespownEffect();
        Clear();
    }

    /// <summary>The cells change reel by reel, so whoever begins further right sets out later.</summary>
    IEnumerator<Wait> SetOut()
    {
        foreach (var reel in RowEffectList.SelectMany(static row => Enumerable.Range(row.Start, row.WildNum)).Distinct().Order())
        {
            foreach (var row in RowEffectList.Where(row => row.Start == reel))
                SetOut(row);
            yield return Wait.Seconds(ReelPause);
        }
    }

    /// <summary>Takes a painter out for the cell at which he begins.</summary>
    public Effect? SpownEffect(string EffectName, SceneObject EffectRoot) => PlayEffect(EffectName, EffectRoot);

    void SetOut(RowEffect row)
    {
        var cell = row.Row + row.Start * Machine.SlotModule_WindowRowCount;
        if (SpownEffect(row.Name, Machine.SymbolAt(cell).Owner) is not { } effect)
            return;
        (effect as AnimationEffect)?.Animator.Set(nameof(RowEffect.WildNum), row.WildNum);
        Effects.Play(effect, cell);
    }
}
