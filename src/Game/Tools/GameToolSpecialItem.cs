using SlotModule;

/// <summary>Chooses for each reel on which row a bonus symbol lies, and where a scatter does. The server hears of it with every order.</summary>
public class GameToolSpecialItem : Component
{
    /// <summary>Rows beyond the window leave a reel to chance; free games have fewer to draw from.</summary>
    const int MostRows = 10,
        MostRowsInOtherGames = 8;

    const int ScatterRows = 3;

    /// <summary>Whether bonus symbols are settled, and scatters by their own lists.</summary>
    public required Toggle SpecialToggle { get; init; }

    public required Toggle ScatterToggle { get; init; }

    /// <summary>A list of rows for each reel. The first entry leaves it to chance.</summary>
    public required DropDownController[] Speciallayout { get; init; }

    public required DropDownController[] Scatterlayout { get; init; }

    protected List<int> bonusroll { get; } = [];

    protected List<int> scatterroll { get; } = [];

    /// <summary>A 1 for each reel on which a scatter is to lie.</summary>
    protected List<int> autoscatterroll { get; } = [];

    public void Btnclick()
    {
        bonusroll.Clear();
        scatterroll.Clear();
        autoscatterroll.Clear();
        var (isSpecial, isScatter) = (SpecialToggle.IsOn, ScatterToggle.IsOn);
        if (isSpecial)
        {
            var most = RandEngineProxy.Instance.GameSlotType == SlotType.MainGame ? MostRows : MostRowsInOtherGames;
            bonusroll.AddRange(Speciallayout.Select(list => list.index > 0 ? list.index - 1 : World.Chance.Range(0, most)));
            bonusroll.AddRange([0, 1, 2, 3, 4]);
        }

        foreach (var (reel, list) in Scatterlayout.Index())
        {
            var own = isScatter ? list.index : 0;
            var isWanted = own > 0 || isSpecial && Speciallayout[reel].index > 0;
            if (isSpecial || isScatter)
                scatterroll.Add(
                    own > 0 ? own
                    : isWanted ? World.Chance.Range(1, ScatterRows + 1)
                    : 0
                );
            autoscatterroll.Add(isWanted ? 1 : 0);
        }

        HandOver(isSpecial || isScatter);
    }

    /// <summary>At a server the rows hold until others are chosen.</summary>
    public virtual void CloseTool() { }

    /// <param name="isChosen">Anything of it; otherwise chance decides again.</param>
    protected virtual void HandOver(bool isChosen)
    {
        GameToolProxy.AutoScatterRow = autoscatterroll;
        GameToolProxy.IsHackerBonus = isChosen;
        if (isChosen)
            (GameToolProxy.BonusRow, GameToolProxy.ScatterRow) = (bonusroll, scatterroll);
    }
}

/// <summary>Orders rows from the engine on this machine, which is asked by it alone.</summary>
public sealed class SlotToolSpecialItem : GameToolSpecialItem
{
    static DllSlotMachineBackend? Dll => SlotsMachine.Instance._DllBackend;

    public void Setting()
    {
        if (Dll is not { } dll)
            return;
        dll.OpenTestMode = true;
        Btnclick();
        dll.InputData = SlotToolProxy.Instance.RowsInput();
        Debug.Log(JsonText.Write(dll.InputData));
    }

    public override void CloseTool() => Dll?.OpenTestMode = false;

    protected override void HandOver(bool isChosen)
    {
        var tools = SlotToolProxy.Instance;
        tools.AutoScatterRow = autoscatterroll;
        if (isChosen)
            (tools.BonusRow, tools.ScatterRow) = (bonusroll, scatterroll);
        else
            CloseTool();
    }
}

/// <summary>Says for which game the chosen rows are.</summary>
public sealed class SlotToolSpecialPage : Component
{
    public readonly BoolEvent MGLayout = new(),
        FGLayout = new();

    public void ShowGameLayout(bool check) =>
        (RandEngineProxy.Instance.GameSlotType == SlotType.MainGame ? MGLayout : FGLayout).Raise(check);
}
