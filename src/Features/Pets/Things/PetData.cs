/// <summary>Something of the pets' bag.</summary>
public class PetBaseInfo
{
    /// <summary>Its element: "blue", "red", "green".</summary>
    public string type = "";

    public string id = "";
    public int level,
        count;

    /// <summary>"pet", "egg" or "disk", which is a nest.</summary>
    public string group = "";
}

public sealed class PetSystemItemData : PetBaseInfo
{
    /// <summary>What one of it gives when it is broken down.</summary>
    public int mana;

    public string expiredDate = "";
    public int expiredTimeStamp;
    public bool canBreakDown;

    /// <summary>What may come of the pair of egg and nest, in percent.</summary>
    public int potential;

    /// <summary>Tells stacks of the same thing apart.</summary>
    public string uniTag = "";

    public string name = "",
        no = "";
    public bool hasExpired,
        isNew;

    /// <summary>What every list tells of a thing.</summary>
    public static PetSystemItemData Read(Dictionary<string, object?> item, string group) =>
        new()
        {
            type = item.Text("type"),
            id = item.Text("id"),
            level = item.Int("level"),
            count = item.Int("count"),
            group = group,
        };
}

public sealed class PetSystemBagData
{
    public List<PetSystemItemData> petSystemItemDatas = [];
    public bool displaySpecial;
}

/// <summary>So many of something that is counted: finds, stones, keys.</summary>
public class PetCollection
{
    public string key = "";
    public long value;
}

public sealed class ChestRewardData : PetCollection
{
    /// <summary>The keys of chests begin so; then comes their level.</summary>
    public const string Treasure = "treasure";

    /// <summary>Where it came from.</summary>
    public string resource = "";

    /// <summary>What it is called, where its picture alone doesn't say so.</summary>
    public string name = "";

    /// <summary>Its own, where its key names none.</summary>
    public Sprite? picture;

    static readonly Dictionary<string, string> Names = new()
    {
        ["chip"] = "profile.chips",
        ["gold"] = "profile.gold",
        ["diamond"] = "profile.diamonds",
        ["freeSpin"] = "voucher.title",
        ["ticket"] = "bet.short",
        ["themePoint"] = "theme.points",
    };

    /// <summary>What is only counted. There is nothing to show of what is less than one.</summary>
    public static IEnumerable<ChestRewardData> Of(params (string Key, double Amount)[] all) =>
        from one in all
        where one.Amount >= 1
        select new ChestRewardData
        {
            key = one.Key,
            value = (long)one.Amount,
            name = Wording.Of(Names[one.Key]),
        };

    /// <summary>A chest that will be opened elsewhere. Below 0 there is none.</summary>
    public static IEnumerable<ChestRewardData> Chest(int level, string name = "") =>
        level < 0 ? [] : [new() { key = $"{Treasure}{level}", name = name.Length > 0 ? name : Wording.Of("letter.chest") }];
}

public sealed class ChestRewardDataList
{
    public List<ChestRewardData> rewardList = [];
}

/// <summary>What a letter holds for the pets' house.</summary>
public sealed class PetItemInMail
{
    public List<PetBaseInfo> playerPetDataList = [];
    public int redStone,
        greenStone,
        blueStone;
    public List<PetCollection> petCollectionList = [];

    public static PetItemInMail Read(Dictionary<string, object?> holds) =>
        new()
        {
            playerPetDataList = [.. holds.Maps("playerPetData").Select(static one => PetSystemItemData.Read(one, one.Text("class")))],
            petCollectionList =
            [
                .. holds
                    .Maps("petCollection")
                    .Select(static one => new ChestRewardData { key = one.Text("key"), value = one.Int("value") }),
            ],
            redStone = holds.Int("redStone"),
            greenStone = holds.Int("greenStone"),
            blueStone = holds.Int("blueStone"),
        };
}

/// <summary>With the chosen thing, or with none.</summary>
public class PetSystemItemDataEvent : SceneEvent<PetSystemItemData?>;

public class PetSystemBagDataEvent : SceneEvent<PetSystemBagData>;

public class ChestRewardDataListEvent : SceneEvent<ChestRewardDataList>;

/// <summary>With none where a letter holds nothing of theirs.</summary>
public class PetItemInMailEvent : SceneEvent<PetItemInMail?>;
