/// <summary>What of the bag is asked for.</summary>
public sealed class PetSystemBagBodyData
{
    /// <summary>
    /// An empty sortType is left out of the request; the group is sent as it is.
    /// </summary>
    public string group = "",
        sortType = "";

    /// <summary>-1 for all.</summary>
    public int level = -1;
}

public sealed record PetSystemBreakDownBodyData(string group = "", string id = "", int count = 0, string uniTag = "");

public class PetSystemBagBodyDataEvent : SceneEvent<PetSystemBagBodyData>;

public class PetSystemBreakDownBodyDataEvent : SceneEvent<PetSystemBreakDownBodyData>;

/// <summary>Asks for the things in the bag, and turns them into mana.</summary>
public sealed partial class PetSystemBagProxy : PetAsk
{
    /// <summary>
    /// The group last asked for, which TakeMana asks for again after a break-down.
    /// </summary>
    string _currentPage = "";

    /// <summary>The bag is opened, and perhaps for one level only.</summary>
    public readonly SceneEvent _OnInitialize = new();

    public readonly IntEvent _OnLevelEvent = new();

    public readonly PetSystemBagDataEvent _OnPetSystemBagDataEvent = new();
    public readonly SceneEvent _OnBreakDownEvent = new();

    /// <summary>With the mana that was gained.</summary>
    public readonly IntEvent _OnBreakManaCountEvent = new();

    /// <summary>
    /// Made at first use and then kept, as is BreakDown below.
    /// </summary>
    Ask Bag => field ??= Leaf("bag");

    Ask BreakDown => field ??= Post("breakDown");

    public void Initialize() => _OnInitialize.Raise();

    public void Initialize(int level)
    {
        // The level goes first, so that a listener can put it into the wish before Initialize
        // makes the page ask.
        _OnLevelEvent.Raise(level);
        Initialize();
    }

    public void CallApiPetSystemBag(PetSystemBagBodyData body)
    {
        _currentPage = body.group;
        // Only what was set goes along. With group egg, no sortType and level -1, the group is the
        // one field; level 0 counts as a level and is sent.
        var fields = new Dictionary<string, object?> { ["group"] = body.group };
        if (body.sortType.Length > 0)
            fields["sortType"] = body.sortType;
        if (body.level >= 0)
            fields["level"] = body.level;
        Bag.Send(fields, _analyzeApiBagData);
    }

    public void CallApiPetSystemBreakDown(PetSystemBreakDownBodyData body) =>
        BreakDown.Send(
            new()
            {
                ["group"] = body.group,
                ["id"] = body.id,
                ["count"] = body.count,
                ["uniTag"] = body.uniTag,
            },
            TakeMana
        );

    void _analyzeApiBagData(Dictionary<string, object?> reply)
    {
        // A reply without typeList raises nothing, so what was shown before stays. An empty
        // typeList does raise, and empties the bag.
        if (reply.ContainsKey("typeList"))
            _OnPetSystemBagDataEvent.Raise(
                new() { petSystemItemDatas = [.. reply.Maps("typeList").Select(ReadThing)], displaySpecial = reply.Flag("displaySpecial") }
            );
    }

    static PetSystemItemData ReadThing(Dictionary<string, object?> told)
    {
        // Read makes the thing with its group, and the rest is set here. The reply's key is
        // expireTimestamp, without the d of the field.
        var thing = PetSystemItemData.Read(told, told.Text("group"));
        thing.mana = told.Int("mana");
        thing.expiredDate = told.Text("expiredDate");
        thing.expiredTimeStamp = told.Int("expireTimestamp");
        thing.uniTag = told.Text("uniTag");
        thing.canBreakDown = told.Flag("canBreakDown");
        thing.hasExpired = told.Flag("hasExpired");
        return thing;
    }

    void TakeMana(Dictionary<string, object?> reply)
    {
        // Without collect there is no gain to tell, and the bag isn't asked for again.
        if (reply.Map("collect") is not { } got)
            return;
        // The bag has changed, so the same group is asked for anew. Only the group was remembered;
        // sortType and level go out with their defaults.
        CallApiPetSystemBag(new() { group = _currentPage });
        _OnBreakManaCountEvent.Raise(got.Int("manaStone"));
        _OnBreakDownEvent.Raise();
    }
}

/// <summary>Gathers what is asked for: the buttons set a part of it each.</summary>
public sealed class PetSystemBodyIntermediary : Component
{
    /// <summary>
    /// This one object goes along with each event and changes with the setters, so a listener must
    /// read it at once, as CallApiPetSystemBag does.
    /// </summary>
    readonly PetSystemBagBodyData _petSystemBagBodyData = new();

    public readonly PetSystemBagBodyDataEvent _OnBagBodyDataEvent = new();

    /// <summary>
    /// The setters only note their part; nothing is asked for until SendBagBodyData.
    /// </summary>
    public void SetType(string type) => _petSystemBagBodyData.group = type;

    public void SetSortType(string sortType) => _petSystemBagBodyData.sortType = sortType;

    public void SetLevel(int level) => _petSystemBagBodyData.level = level;

    public void SendBagBodyData() => _OnBagBodyDataEvent.Raise(_petSystemBagBodyData);
}

/// <summary>Keeps the things as they came, and shows some of them in another order.</summary>
public sealed class PetSystemSortManager : Component
{
    public const string All = "all";

    /// <summary>
    /// The place is the number for SetSortType. The words are also the cases in SortData and the
    /// ends of the wording keys on the order button.
    /// </summary>
    static readonly string[] Orders = ["level", "time", "count"];

    public PetSystemBagData PetSystemBagData { get; set; } = new();

    /// <summary>An element, or "all".</summary>
    public string Filter { get; set; } = All;

    public string Sort { get; set; } = Orders[0];

    public readonly PetSystemBagDataEvent _OnPetSystemBagDataEvent = new();

    public void SetSortType(int value)
    {
        // A number outside 0 to 2 leaves the order as it was.
        if (value >= 0 && value < Orders.Length)
            Sort = Orders[value];
    }

    public void FilterAndSortBagData()
    {
        // FilterData makes a new list, so sorting it in place leaves the kept things in the order
        // in which they came.
        var things = FilterData(PetSystemBagData.petSystemItemDatas);
        SortData(things);
        _OnPetSystemBagDataEvent.Raise(new() { petSystemItemDatas = things });
    }

    public List<PetSystemItemData> FilterData(List<PetSystemItemData> items) =>
        [.. items.Where(item => Filter == All || item.type == Filter)];

    /// <summary>The highest level, the latest date or the largest number first.</summary>
    public void SortData(List<PetSystemItemData> items)
    {
        // An unknown word gives no key, and the list keeps its order. By time, things with
        // timestamp 0, which have no date, come after the dated ones.
        Func<PetSystemItemData, int>? key = Sort switch
        {
            "level" => static item => item.level,
            "time" => static item => item.expiredTimeStamp,
            "count" => static item => item.count,
            _ => null,
        };
        if (key is null)
            return;
        // ToArray must run before Clear, since the query reads from items itself. The sort is
        // stable: levels 2, 5, 2 become 5, 2, 2, with the two equal ones in their old order.
        var sorted = items.OrderByDescending(key).ToArray();
        items.Clear();
        items.AddRange(sorted);
    }

    /// <summary>
    /// Puts in a new, empty object and raises nothing, so the caller must clear the view itself.
    /// </summary>
    public void CleanData() => PetSystemBagData = new();
}
