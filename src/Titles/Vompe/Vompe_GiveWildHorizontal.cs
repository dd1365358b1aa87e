namespace SlotModule;

/// <summary>Lets the painters walk along their rows, and what they have passed is wild.</summary>
public sealed class Vompe_GiveWildHorizontal : SymbolModifier
{
    /// <summary>By this an effect's clips know how far its painter goes.</summary>
    public const string WildNum = nameof(WildNum);

    /// <summary>Before the first cell is reached.</summary>
    public float StartTime = 0.35f;

    readonly RoutineSlot _painters;

    public Vompe_GiveWildHorizontal()
    {
        (SchemeType, delayTime, ReelPause, _EffectName) = (Scheme.Wild_Row, 0, 0.24f, "");
        _painters = new RoutineSlot(this);
    }

    /// <summary>The short painter and the tall one.</summary>
    public string ManEffectName = "",
        WomanEffectName = "";

    /// <summary>The rows that are painted now.</summary>
    public List<int> RowEffectList { get; } = [];

    /// <summary>For each of them the reel on which it begins, how many cells it has, and whose it is.</summary>
    public List<int> RowEffectStartSymbolList { get; } = [];

    public List<int> RowEffectWildNumList { get; } = [];

    public List<string> RowEffectNameList { get; } = [];

    /// <summary>The painters who are at work.</summary>
    public IReadOnlyList<Effect> RowEffect => Effects.Running;

    /// <summary>Finds the stretches that are to be painted. The painter lies right of the first cell of his.</summary>
    public void CheckHorizontalEffect(SlotModule_SlotsResponse response)
    {
        Clear();
        RowEffectStartSymbolList.Clear();
        RowEffectWildNumList.Clear();
        RowEffectNameList.Clear();
        var (rows, symbols) = (Machine.SlotModule_WindowRowCount, response.SCRIPT_DATA_ST[0].symbol);
        foreach (var row in response.Cells(SchemeType).GroupBy(cell => cell % rows).OrderBy(static row => row.Key))
        {
            var first = row.Min();
            RowEffectList.Add(row.Key);
            RowEffectStartSymbolList.Add(first / rows);
            RowEffectWildNumList.Add(row.Count());
            RowEffectNameList.Add(
                symbols.ElementAtOrDefault(first + rows) == Zelk.Sheets.VompeSheet.Tall ? WomanEffectName : ManEffectName
            );
        }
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
        var painted = RowEffectStartSymbolList.Zip(RowEffectWildNumList, Enumerable.Range).SelectMany(static reels => reels);
        foreach (var reel in painted.Distinct().Order())
        {
            for (var place = 0; place < RowEffectList.Count; place++)
                if (RowEffectStartSymbolList[place] == reel)
                    SetOut(place);
            if (!Machine.Skip)
                yield return Wait.Seconds(ReelPause);
        }
    }

    /// <summary>Takes a painter out for the cell at which he begins.</summary>
    public Effect? SpownEffect(string EffectName, SceneObject EffectRoot) => PlayEffect(EffectName, EffectRoot);

    /// <param name="place">Of the row, among those that are painted.</param>
    void SetOut(int place)
    {
        var cell = RowEffectList[place] + RowEffectStartSymbolList[place] * Machine.SlotModule_WindowRowCount;
        if (SpownEffect(RowEffectNameList[place], Machine.SymbolAt(cell).Owner) is not { } effect)
            return;
        (effect as AnimationEffect)?.Animator.Set(WildNum, RowEffectWildNumList[place]);
        Effects.Play(effect, cell);
    }
}
