/// <summary>All that one can hunt for.</summary>
public sealed class TrasureHuntListDataArray
{
    public List<SingleTreasureHunt> dataList = [];
    public string rewardUrl = "",
        rewardRecord = "",
        rewardContent = "";
}

public sealed class SingleTreasureHunt
{
    /// <summary>The picture's name.</summary>
    public string pic = "";

    public string title = "";
    public bool running;
    public List<HuntGroup> huntGroup = [];
    /// <summary>
    /// Names the hunt and its level; the groups and places below carry copies that name more.
    /// </summary>
    public ChestHuntApiNeeded apiNeeded = new();
}

/// <summary>Pets that go together, and what they go for.</summary>
public sealed class HuntGroup
{
    public List<Hunter> petList = [];

    /// <summary>There is a treasure.</summary>
    public bool isUsed;

    public Treasure treasure = new();
    public ChestHuntApiNeeded apiNeeded = new();
}

/// <summary>One place in a group.</summary>
public sealed class Hunter
{
    public ChestHuntApiNeeded apiNeeded = new();

    /// <summary>Empty while the place is free.</summary>
    public string petId = "";

    public string name = "";
}

public sealed class Treasure
{
    public const int Available = 1,
        Done = 2,
        Waiting = 3;

    public ChestHuntApiNeeded apiNeeded = new();
    public string treasureType = "";

    /// <summary><see cref="type"/> is 0 where nobody hunts.</summary>
    public int treasureLevel,
        type,
        collectTreshold,
        collectValue;

    /// <summary>What is in it, and the minutes until it is found: 0 where nobody is on his way, or where the server doesn't say.</summary>
    public int chip,
        minutesLeft;
}

/// <summary>What a hunt has brought.</summary>
public sealed class HuntRewardInfo
{
    public string content = "",
        petId = "";
    public Treasure treasure = new();
}

/// <summary>Names a hunt, a group and a place to the server.</summary>
public sealed record ChestHuntApiNeeded(string treasureHuntId = "", int level = 0, string groupId = "", int seatNo = 0, string petId = "");

public class TrasureHuntListDataArrayEvent : SceneEvent<TrasureHuntListDataArray>;

public class ChestHuntApiNeededEvent : SceneEvent<ChestHuntApiNeeded>;

public class HuntRewardInfoEvent : SceneEvent<HuntRewardInfo>;

public sealed class PetSystemStepTreasureHunt : PetAsk
{
    const string Path = "treasureHunt/list";

    /// <summary>
    /// The last list that was read. It starts empty and is raised again when a reply brings no
    /// list, so listeners get an object and not null.
    /// </summary>
    TrasureHuntListDataArray _treaureHuntUIData = new();

    public readonly TrasureHuntListDataArrayEvent _PassDataToLayOut = new();

    /// <summary>
    /// Built on first use, since a field initializer can't read the instance's _RpcRequester, and
    /// kept after that, so Forget reaches the same Ask that Send was called on.
    /// </summary>
    Ask List => field ??= Get(Path);

    /// <summary>
    /// A second Ask for the same path, so that looking again unasked can treat refusals differently
    /// from a request by the player. Both end in AnalyzeApiData.
    /// </summary>
    Ask Look => field ??= new(_RpcRequester, $"/api/petSystem/{Path}", "GET") { Refusing = Refusing.NotAtAll };

    public void CallApi() => List.Send(null, AnalyzeApiData);

    /// <summary>Of its own accord, while the player only looks on.</summary>
    public void CallAgain() => Look.Send(null, AnalyzeApiData);

    /// <summary>A reply that tells of no hunts leaves the last ones in sight. What was asked before a pet went is no news after it.</summary>
    public void AnalyzeApiData(Dictionary<string, object?> reply)
    {
        List.Forget();
        Look.Forget();
        // Goes by the key, not by its content: a "list" with nothing in it does empty the hunts,
        // while a reply without the key keeps them.
        if (reply.ContainsKey("list"))
        {
            _treaureHuntUIData = new()
            {
                dataList = [.. reply.Maps("list").Select(ReadHunt)],
                rewardUrl = reply.Text("rewardUrl"),
                rewardRecord = reply.Text("rewardRecord"),
                rewardContent = reply.Text("rewardContent"),
            };
        }

        _PassDataToLayOut.Raise(_treaureHuntUIData);
    }

    static SingleTreasureHunt ReadHunt(Dictionary<string, object?> hunt)
    {
        // The address grows on the way down: hunt h1 at level 3 gives (h1, 3), its group g2 adds
        // the groupId, and place 1 in it adds seatNo and petId, which makes (h1, 3, g2, 1, petId).
        // Each "with" makes a copy, so neighbours don't disturb one another.
        var names = new ChestHuntApiNeeded(hunt.Text("treasureHuntId"), hunt.Int("level"));
        return new()
        {
            apiNeeded = names,
            pic = hunt.Text("pic"),
            running = hunt.Flag("running"),
            title = hunt.Text("title"),
            huntGroup = [.. hunt.Maps("group").Select(group => ReadGroup(group, names with { groupId = group.Text("groupId") }))],
        };
    }

    /// <summary>
    /// The presence of "treasure" alone decides isUsed, whatever its type. The treasure's address
    /// sets the level back to 0, while the places keep it, as PetSystemTreasureHuntPetListAction
    /// passes it on to the bag.
    /// </summary>
    static HuntGroup ReadGroup(Dictionary<string, object?> group, ChestHuntApiNeeded names) =>
        new()
        {
            apiNeeded = names,
            isUsed = group.Map("treasure") is not null,
            treasure = group.Map("treasure") is { } treasure ? ReadTreasure(treasure, names with { level = 0 }) : new(),
            petList =
            [
                .. group
                    .Maps("petList")
                    .Select(seat => new Hunter
                    {
                        petId = seat.Text("petId"),
                        name = seat.Text("name"),
                        apiNeeded = names with { seatNo = seat.Int("seatNo"), petId = seat.Text("petId") },
                    }),
            ],
        };

    /// <summary>
    /// chip and minutesLeft name 0 as the value to fall back on, which is what minutesLeft promises
    /// where the server doesn't say.
    /// </summary>
    static Treasure ReadTreasure(Dictionary<string, object?> treasure, ChestHuntApiNeeded names) =>
        new()
        {
            apiNeeded = names,
            treasureLevel = treasure.Int("treasureLevel"),
            treasureType = treasure.Text("treasureType"),
            type = treasure.Int("type"),
            collectTreshold = treasure.Int("collectTreshold"),
            collectValue = treasure.Int("collectValue"),
            chip = treasure.Int("chip", 0),
            minutesLeft = treasure.Int("minutesLeft", 0),
        };
}

/// <summary>Opens the bag for a free place: who goes?</summary>
public sealed class PetSystemTreasureHuntPetListAction : Component
{
    /// <summary>With the level of the pets that may go.</summary>
    public readonly IntEvent _OnPetPackbagEvent = new();

    public readonly ChestHuntApiNeededEvent _SelectedPlaceData = new();

    /// <summary>
    /// Sends nothing to the server in spite of its name: it raises the level and then the place,
    /// and leaves the rest to the listeners.
    /// </summary>
    public void CallApi(ChestHuntApiNeeded seat)
    {
        _OnPetPackbagEvent.Raise(seat.level);
        _SelectedPlaceData.Raise(seat);
    }
}

/// <summary>Sends a pet to the chosen place.</summary>
public sealed class PetSystemTreasureHuntPetGoAction : PetAsk
{
    /// <summary>
    /// Place and pet come from separate calls: GetPositionData must note the place before CallApi
    /// is given the pet. Without it the request would go out with empty hunt and group ids and
    /// place 0.
    /// </summary>
    ChestHuntApiNeeded _pos = new();

    public readonly DictionaryEvent _UpdateMainUIEvent = new();
    public readonly SceneEvent _ApiBackEvent = new();

    Ask Go => field ??= Post("treasureHunt/run");

    public void GetPositionData(ChestHuntApiNeeded seat) => _pos = seat;

    /// <summary>
    /// The petId is the chosen pet's, not the one in _pos, which tells who had the place when it
    /// was listed.
    /// </summary>
    public void CallApi(PetSystemItemData pet) =>
        Go.Send(
            new()
            {
                ["treasureHuntId"] = _pos.treasureHuntId,
                ["groupId"] = _pos.groupId,
                ["seatNo"] = _pos.seatNo,
                ["petId"] = pet.id,
                ["uniTag"] = pet.uniTag,
            },
            AnalyzeApi
        );

    public void AnalyzeApi(Dictionary<string, object?> reply)
    {
        _UpdateMainUIEvent.Raise(reply);
        _ApiBackEvent.Raise();
    }
}

/// <summary>Opens a chest that is full.</summary>
public sealed class PetSystemTreasureHuntChestCollectAction : PetAsk
{
    public readonly DictionaryEvent _UpdateMainUIEvent = new();
    public readonly HuntRewardInfoEvent _OnRewardWindowEvent = new();
    public readonly SceneEvent _ApiBackEvent = new();

    Ask Collect => field ??= Post("treasureHunt/collect");

    /// <summary>
    /// Hunt and group are enough to name a chest; the place, level and pet in the address aren't
    /// sent.
    /// </summary>
    public void CallApi(ChestHuntApiNeeded chest) =>
        Collect.Send(new() { ["treasureHuntId"] = chest.treasureHuntId, ["groupId"] = chest.groupId }, AnalyzeApi);

    public void AnalyzeApi(Dictionary<string, object?> reply)
    {
        // chip is read from "collect" itself, type and level from the "treasure" inside it, and
        // content and petId from the top of the reply. Without a treasure an empty one is passed
        // on, so chip stays 0 even if "collect" names it.
        var (got, treasure) = (reply.Map("collect"), reply.Map("collect").Map("treasure"));
        _OnRewardWindowEvent.Raise(
            new()
            {
                content = reply.Text("content"),
                petId = reply.Text("petId"),
                treasure = treasure is null
                    ? new()
                    : new()
                    {
                        treasureType = treasure.Text("treasureType"),
                        treasureLevel = treasure.Int("treasureLevel"),
                        chip = got.Int("chip", 0),
                    },
            }
        );
        // The same reply also serves the main view, after the reward has been raised, and
        // _ApiBackEvent comes last.
        _UpdateMainUIEvent.Raise(reply);
        _ApiBackEvent.Raise();
    }
}
