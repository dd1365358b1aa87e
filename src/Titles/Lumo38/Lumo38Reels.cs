using Zelk.Sheets;

namespace SlotModule;

/// <summary>Lights the lines that have won one after the other, and a crown on every king that lies on them.</summary>
public sealed class Lumo38LinePayResultPlayer : CountedLineStep
{
    /// <summary>So long is each line seen by itself, and all of them at the end.</summary>
    public float _LineTime = 0.1f,
        _DelayTime = 1;

    /// <summary>The spin has won nothing.</summary>
    public readonly SceneEvent _OnNoScore = new();

    /// <summary>The crowns, one for each cell, reel by reel.</summary>
    public required SceneObject[] _Objects { get; init; }

    static SlotModule_SlotsResponse? Spin => GameProxy.Instance.ShownResponse;

    public void SetObject(bool check) => SetActive(_Objects, check);

    public void SetLine(bool check) => SetActive(Lines, check);

    public void SetLineObject(bool check)
    {
        SetObject(check);
        SetLine(check);
    }

    /// <summary>The whole window has won: all lines shine, or all crowns where it is the highest fruit.</summary>
    public void PlayKindOfKindPayResult() => PlayKindOfKindPayResult(Spin);

    public void PlayKindOfKindPayResult(SlotModule_SlotsResponse? response)
    {
        if (response is null)
            return;
        if (response.KindOfKindResult.KindID == Highest)
            SetObject(true);
        else
            SetLine(true);
    }

    /// <summary>Shines where a jackpot was won: 0 for kings, 1 for cherries.</summary>
    public void PlayJackpotPayResult(int index)
    {
        if (index is not (0 or 1))
            return;
        SlotModule_LinePayResult[] lines = Array.FindAll(
            Spin?.LinePayResults ?? [],
            index == 0 ? HasKings : static line => line.Rank == SlotModule_SymbolRank.Queen
        );
        SetOnLines(lines);
        if (index > 0)
            return;
        Crown(lines);
        Crown(Spin?.FeatureGameResult ?? []);
    }

    static int Highest => Lumo38Sheet.Sheet.OneSymbolKinds.First().Kind;

    /// <summary>Bells have won, too, but they were seen before.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) =>
        response.FeatureGameResult.Length > 0 ? _OnStop : _OnPass;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var lines = base.Steps(response);
        if (response.LinePayResults.Length + response.FeatureGameResult.Length == 0)
            _OnNoScore.Raise();
        return lines ?? (Array.Exists(response.FeatureGameResult, IsCrowned) ? ShowLines([]) : null);
    }

    protected override IEnumerator<Wait> ShowLines(SlotModule_LinePayResult[] lines)
    {
        SlotModule_FeatureGameResult[] crowned = Array.FindAll(Response.FeatureGameResult, static feature =>
            feature.Prize > 0 && IsCrowned(feature)
        );
        for (var index = 0; index < crowned.Length && !IsAtOnce; index++)
        {
            Crown([crowned[index]]);
            yield return SeenAlone();
            SetObject(false);
        }

        for (var index = 0; index < lines.Length && !IsAtOnce; index++)
        {
            if (lines[index].Prize <= 0)
                continue;
            Draw(lines[index]);
            Crown([lines[index]]);
            Tell(lines, index);
            if (lines.Length == 1)
                break; // it is seen below
            yield return SeenAlone();
            SetLineObject(false);
            Show.Clear();
        }

        if (IsAtOnce)
        {
            CountAll();
            WritePrizes(lines);
        }

        foreach (var line in lines)
            Draw(line);
        Crown(lines);
        Crown(crowned);
        yield return Pause(_DelayTime / Speed, Moment / Speed);
        SetObject(false);
        SkipAnimation = true;
    }

    Wait SeenAlone()
    {
        var end = Clock.Now + _LineTime / Speed;
        return Wait.Until(() => IsAtOnce || Clock.Now >= end);
    }

    static bool HasKings(SlotModule_LinePayResult line) =>
        line.Rank == SlotModule_SymbolRank.King
        || Array.TrueForAll(line.LineSymbolRanks, static rank => rank == SlotModule_SymbolRank.King);

    void Crown(SlotModule_LinePayResult[] lines)
    {
        foreach (var line in lines)
        foreach (var (cell, rank) in line.Position.Zip(line.LineSymbolRanks))
            if (rank == SlotModule_SymbolRank.King)
                _Objects[cell].Active = true;
    }

    void Crown(SlotModule_FeatureGameResult[] features)
    {
        foreach (var cell in features.Where(IsCrowned).SelectMany(static feature => feature.Position))
            _Objects[cell].Active = true;
    }

    static bool IsCrowned(SlotModule_FeatureGameResult feature) =>
        Array.TrueForAll(feature.LineSymbolRanks, static rank => rank == SlotModule_SymbolRank.King);

    static void SetActive(SceneObject[] items, bool active)
    {
        foreach (var item in items)
            item.Active = active;
    }
}

/// <summary>Each symbol lights up in the window itself, and does not come from above it. Only the result does.</summary>
public sealed class Lumo38SlotModuleReel : SlotModule_Reel
{
    public override void TurnSymbol()
    {
        base.TurnSymbol();
        // The uppermost has been seen there already.
        FrontSymbols = [WindoiwTopSymbol, .. FrontSymbols[1..]];
    }

    /// <summary>Before the result comes, one more symbol waits above the window, which shows what it did.</summary>
    protected override void _InternalOnLoopStop()
    {
        base._InternalOnLoopStop();
        var (window, below) = (FrontSymbols, BottonSymbol);
        base.TurnSymbol();
        (FrontSymbols, BottonSymbol) = (window, below);
    }
}

public sealed class Lumo38Machine : SlotsMachine
{
    public override SlotModule_Reel MakeReel(SceneObject column, int place, SlotModule_Symbol[] symbols) =>
        new Lumo38SlotModuleReel
        {
            Column = column,
            Place = place,
            OrderIndex = place,
            CellHeight = SlotTheme.Cell.Y,
            Symbols = symbols,
        };
}
