/// <summary>All that the room of chests shows.</summary>
public sealed class StepExploreData
{
    public ExploreProgress progress = new();
    public ChestData chestData = new();
    public CombineZone combineZone = new();
}

/// <summary>How far it is to the next key.</summary>
public sealed class ExploreProgress
{
    public int exploreValue,
        exploreThreshold;

    /// <summary>A key was found since the player looked last.</summary>
    public bool showEffect;
}

public sealed class ChestData
{
    public List<CollectMethod> collectMethod = [];
}

/// <summary>So many keys at once; 0 for all.</summary>
public sealed class CollectMethod
{
    public int objKey;
    public string method = "";
}

/// <summary>What was found, by the colour of the stones that can be made of it.</summary>
public sealed class CombineZone
{
    public List<ElementSet> elementSetList = [];

    /// <summary>What has led to this: "normal", "chest" or "exchange".</summary>
    public string UpdateMethod = "";
}

/// <summary>So many finds of one kind.</summary>
public sealed record Element(string key = "", int amount = 0);

public sealed class ElementSet
{
    public string attributeIndex = "";
    public List<Element> elementSet = [];
    public ExchangeZone exchangeZone = new();
}

/// <summary>At most so many stones of a colour.</summary>
public sealed class ExchangeZone
{
    public int amount;
    public string attribute = "";
}

/// <summary>So many stones of a colour, as the player has chosen.</summary>
public sealed record CombineZoneAndGiftApiData(string attributeIndex = "", int amount = 0);

/// <summary>What is done when stones of that colour were made.</summary>
public sealed class CoinTypeEvent
{
    public string type = "";

    public readonly SceneEvent _OnTypeEffectEvent = new();
}

public class StepExploreDataEvent : SceneEvent<StepExploreData>;

public class CombineZoneEvent : SceneEvent<CombineZone>;

public class ExchangeZoneEvent : SceneEvent<ExchangeZone>;

public class CombineZoneAndGiftApiDataEvent : SceneEvent<CombineZoneAndGiftApiData>;

/// <summary>With a reply, and with what has led to it.</summary>
public class DicYStringEvent : SceneEvent<Dictionary<string, object?>, string>;

/// <summary>Knows how far the player has come, and what he has found.</summary>
public sealed class PetSystemStepExplore : PetAsk
{
    readonly StepExploreData exploreUIData = new();

    public readonly StepExploreDataEvent _OnPassStepExploreDataEvent = new();

    /// <summary>A key was found; there is something new to see.</summary>
    public readonly SceneEvent _OnKeyEffectEvent = new(),
        _OnShowEffectEvent = new();

    Ask List => field ??= Get("explore/list");

    public void CallApi() => List.Send(null, AnalyzeApiData);

    public void AnalyzeApiData(Dictionary<string, object?> result)
    {
        if (result.Has("exploreValue") && result.Has("exploreThreshold"))
        {
            exploreUIData.progress = new()
            {
                exploreValue = result.Int("exploreValue"),
                exploreThreshold = result.Int("exploreThreshold"),
                showEffect = result.Flag("exploreKeyShow"),
            };
            SetChsetAndCombineZone(result, "normal");
        }

        if (result.Flag("exploreKeyShow"))
            _OnKeyEffectEvent.Raise();
        if (result.Flag("exploreShow"))
            _OnShowEffectEvent.Raise();
    }

    /// <summary>Takes over what a reply tells; the rest stays as it was.</summary>
    public void SetChsetAndCombineZone(Dictionary<string, object?> DATA, string type)
    {
        if (DATA.ContainsKey("collectMethod"))
            exploreUIData.chestData = new()
            {
                collectMethod =
                [
                    .. DATA.Maps("collectMethod")
                        .Select(static way => new CollectMethod { objKey = way.Int("key"), method = way.Text("name") }),
                ],
            };
        if (DATA.ContainsKey("boxList"))
            exploreUIData.combineZone = new() { elementSetList = [.. DATA.Maps("boxList").Select(Read)] };
        exploreUIData.combineZone.UpdateMethod = type;
        _OnPassStepExploreDataEvent.Raise(exploreUIData);
    }

    static ElementSet Read(Dictionary<string, object?> box) =>
        new()
        {
            attributeIndex = box.Text("type"),
            elementSet = [.. box.Maps("content").Select(static find => new Element(find.Text("key"), find.Int("value")))],
            exchangeZone = new() { attribute = box.Text("type"), amount = box.Int("max") },
        };
}

/// <summary>Opens chests with keys.</summary>
public sealed class PetSystemExploreChestProxy : PetAsk
{
    /// <summary>With all that was answered.</summary>
    public readonly DictionaryEvent _UpdateUIEvent = new();

    public readonly DicYStringEvent _OnSetChestAndCombineZoneEvent = new();
    public readonly ChestRewardDataListEvent _OnPassChestRewardListEvent = new();

    Ask Collect => field ??= Post("explore/collect");

    public void CallApi(int method) => Collect.Send(new() { ["count"] = method }, AnalyzeApi);

    public void AnalyzeApi(Dictionary<string, object?> result)
    {
        _UpdateUIEvent.Raise(result);
        if (!result.ContainsKey("reward"))
            return;
        _OnPassChestRewardListEvent.Raise(
            new()
            {
                rewardList =
                [
                    .. result
                        .Maps("reward")
                        .Select(static one => new ChestRewardData
                        {
                            resource = "chest",
                            key = one.Text("key"),
                            value = one.Int("value"),
                        }),
                ],
            }
        );
        _OnSetChestAndCombineZoneEvent.Raise(result, "chest");
    }
}
