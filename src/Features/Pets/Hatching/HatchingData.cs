/// <summary>What runs when a window's question is answered with yes.</summary>
public delegate void RunFunc();

/// <summary>Takes what a nest has brought.</summary>
public delegate void RunFinishHatch(DevFinalReward reward);

/// <summary>A place for a nest.</summary>
public class SingleHoleBase
{
    public int holeId;
    public string title = "";
    public int vipLimit;

    /// <summary>Percent by which eggs hatch sooner there; below 0 at once.</summary>
    public int speed;

    /// <summary>Egg and nest, joined by "_"; empty where there is none.</summary>
    public string mixId = "";

    public int seconds;

    public string Egg => mixId.Split('_')[0];

    public string Nest => mixId.Split('_').ElementAtOrDefault(1) ?? "";
}

public sealed class SingleHole : SingleHoleBase
{
    public UnLock unLock = new();

    /// <summary>1 is closed.</summary>
    public int status;

    public bool used;
}

public sealed class UnLock
{
    public int diamond;
}

/// <summary>All about an egg that is being hatched.</summary>
public sealed class InfoPageData : SingleHoleBase
{
    public string potentialContent = "";
    public int potential;
    public bool canStregnthen;

    /// <summary>What the pet brings along, and what it costs, when the egg is strengthened once more.</summary>
    public int potentialGold,
        manaStone;

    public int costDiamond;
}

/// <summary>A place with what is about to be put there.</summary>
public sealed class Production
{
    public SingleHole singleHole = new();

    /// <summary>Why it is closed.</summary>
    public int unLockStatus = -1;

    /// <summary>"egg" or "disk": what is asked for.</summary>
    public string apiType = "";

    public PetSystemItemData eggItem = new(),
        diskItem = new();
    public RunFunc? runFunc;

    /// <summary>The question stays there when it was answered with yes.</summary>
    public bool windowStill;
}

public sealed class ProductionList
{
    public List<Production> productionList = [];
}

public sealed class DevelopUIData
{
    public ProductionList productionList = new();
}

/// <summary>One wish about a hatching egg. Each request has its own, so that no answer can do what another one asked for.</summary>
public sealed record CallPreviewApiNeeded(
    int holeIndex = 0,
    string type = "",
    string apiName = "",
    RunFunc? runPreviewClickFunc = null,
    RunFinishHatch? runFinishFunc = null,
    bool windowStill = false
);

public sealed class RewardPreview
{
    public int gold,
        diamond;
}

public sealed class PreviewData
{
    public RewardPreview reward = new();
    public RunFunc? runFunc;

    /// <summary>As in <see cref="Production"/>.</summary>
    public bool windowStill;
}

public sealed record StregnthenPreviewData(
    int manaStone = 0,
    int gold = 0,
    int potential = 0,
    RunFunc? runFunc = null,
    bool windowStill = false
);

public sealed class DevFinalReward
{
    /// <summary>Nobody, where the egg was given up.</summary>
    public PetSystemItemData? petInfo;

    /// <summary>Better than its egg.</summary>
    public bool petUpgrade;

    public bool isNew;
    public int gold;
}

public class DevFinalRewardEvent : SceneEvent<DevFinalReward>;

public class SingleHoleBaseDataEvent : SceneEvent<SingleHoleBase>;

public class DevelopUIDataEvent : SceneEvent<DevelopUIData>;

public class ProductionEvent : SceneEvent<Production>;

public class CallPreviewApiNeededEvent : SceneEvent<CallPreviewApiNeeded>;

public class InfoPageDataEvent : SceneEvent<InfoPageData>;

public class PreviewDataEvent : SceneEvent<PreviewData>;

public class StregnthenPreviewDataEvent : SceneEvent<StregnthenPreviewData>;
