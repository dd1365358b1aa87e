/// <summary>How many stones may be sent and received in a day, and how many were; -1 is no limit.</summary>
public sealed class GiftGachaCoinUI
{
    public int giftMaxAmount,
        getMaxAmount,
        giftCurrentAmount,
        getCurrentAmount;
}

/// <summary>Stones for somebody.</summary>
public sealed class GiftGachaCoinSummary
{
    /// <summary>
    /// The uid of the receiver, not his name. An empty one keeps the gift from being sent.
    /// </summary>
    public string Recipient = "";
    public int RedGachaCoinAmount,
        BlueGachaCoinAmount,
        GreenGachaCoinAmount;

    /// <summary>
    /// Worked out at each reading, so it follows the amounts: 2 red, 0 blue and 1 green give 3. The
    /// page lets a gift go when it is above 0.
    /// </summary>
    public int Count => RedGachaCoinAmount + BlueGachaCoinAmount + GreenGachaCoinAmount;
}

/// <summary>Another player, with what has passed between him and this one.</summary>
public sealed class PlayerInfomation
{
    /// <summary>
    /// How much is filled in depends on the source: a written name comes alone, a player who was
    /// looked up has these three, and a row of a list has the fields below as well.
    /// </summary>
    public string name = "",
        uid = "",
        avatar = "";
    public int time;
    /// <summary>
    /// Stays empty for a player who was looked up. In a list, an empty one leaves the uid in sight
    /// instead.
    /// </summary>
    public string content = "";

    /// <summary>"send" or "receive".</summary>
    public string type = "";
}

public sealed class PlayerInfoList
{
    /// <summary>"common" for the last receivers, "record" for all gifts.</summary>
    public string type = "";

    public List<PlayerInfomation> playerInfoList = [];
}

public class GiftGachaCoinUIEvent : SceneEvent<GiftGachaCoinUI>;

public class GiftGachaCoinSummaryEvent : SceneEvent<GiftGachaCoinSummary>;

public class PlayerInfomationEvent : SceneEvent<PlayerInfomation>;

public class PlayerInfoListEvent : SceneEvent<PlayerInfoList>;

/// <summary>Asks how much may be given, of whoever may give at all.</summary>
public sealed class PetSystemExploreGiftProxy : PetAsk
{
    public readonly GiftGachaCoinUIEvent _OnPassApiDataEvent = new();

    /// <summary>With the stones that there are.</summary>
    public readonly DictionaryEvent _OnPassCoinDataEvent = new();

    /// <summary>
    /// Made at the first use and then kept, so later calls go through the same one.
    /// </summary>
    Ask List => field ??= Get("giftList");

    /// <summary>
    /// For a player who does not qualify nothing is sent and neither event is raised, so the page
    /// keeps what it showed before.
    /// </summary>
    public void CallApi()
    {
        if (GiftProxy.Instance.CheckSelfQualifications())
            List.Send(null, AnalyzeApiData);
    }

    public void AnalyzeApiData(Dictionary<string, object?> result)
    {
        // A number that the reply lacks is read as 0, which is a real limit and not the same as
        // -1.
        _OnPassApiDataEvent.Raise(
            new()
            {
                giftMaxAmount = result.Int("quotaSend", 0),
                getMaxAmount = result.Int("quotaReceive", 0),
                giftCurrentAmount = result.Int("currentSend", 0),
                getCurrentAmount = result.Int("currentReceive", 0),
            }
        );
        // The stones are optional in the reply. Without them the event is not raised and the
        // amounts that can be chosen stay as they were.
        if (result.Map("assetInfo") is { } assets)
            _OnPassCoinDataEvent.Raise(assets);
    }
}

/// <summary>Looks for a player by his name.</summary>
public sealed class PetSystemExploreGiftPlayer : PetAsk
{
    /// <summary>
    /// Raised for a reply without a match too; the page itself drops an empty uid and a name that
    /// is no longer wanted.
    /// </summary>
    public readonly PlayerInfomationEvent _OnPassRecipientInfoEvent = new();

    Ask Find => field ??= Post("giftPlayer");

    public void CallApi(string nickName) => Find.Send(new() { ["nickname"] = nickName }, AnalyzeApiData);

    public void AnalyzeApiData(Dictionary<string, object?> result) =>
        _OnPassRecipientInfoEvent.Raise(
            new()
            {
                name = result.Text("nickname"),
                uid = result.Text("uid"),
                avatar = result.Text("avatar"),
            }
        );
}

/// <summary>
/// Sends the gift and reports its end. It checks neither receiver nor amounts; the page does so
/// before it raises the event that leads here.
/// </summary>
public sealed class PetSystemExploreGiftAction : PetAsk
{
    /// <summary>The stones have arrived, and the player has read it.</summary>
    public readonly SceneEvent _OnEndEvent = new();

    Ask Gift => field ??= Post("giftSend");

    /// <summary>
    /// All three colours are sent, those with 0 as well. The amounts are read from the object right
    /// here, before the page replaces it for the next gift.
    /// </summary>
    public void AskGachaGiftingApiData(GiftGachaCoinSummary data) =>
        Gift.Send(
            new()
            {
                ["uid"] = data.Recipient,
                ["blueStone"] = data.BlueGachaCoinAmount,
                ["redStone"] = data.RedGachaCoinAmount,
                ["greenStone"] = data.GreenGachaCoinAmount,
            },
            AnalyzeApiData
        );

    /// <summary>
    /// Nothing is read from the reply. The end is handed to the message as its action, so the form
    /// is not emptied and reloaded before the player has dealt with the message.
    /// </summary>
    public void AnalyzeApiData(Dictionary<string, object?> result) =>
        WindowManager.Instance.Alert(Wording.Of("b348"), Wording.Of("b189"), _OnEndEvent.Raise);
}

/// <summary>To whom the player gave last.</summary>
public sealed class PetSystemGiftPlayerList : PetAsk
{
    public readonly PlayerInfoListEvent _OnSetPlayerListEvent = new();

    Ask List => field ??= Get("giftDl");

    public void AskApiData() => List.Send(null, AnalyzeApiData);

    /// <summary>
    /// The word goes along with the list, and the component that shows it accepts "common" and
    /// "record" alone.
    /// </summary>
    public void AnalyzeApiData(Dictionary<string, object?> result) => PlayerLists.Tell(result, "common", _OnSetPlayerListEvent);
}

/// <summary>All that was sent and received.</summary>
public sealed class PetSystemGiftRecord : PetAsk
{
    public readonly PlayerInfoListEvent _OnSetPlayerListEvent = new();

    Ask List => field ??= Get("giftLog");

    public void AskApiData() => List.Send(null, AnalyzeApiData);

    public void AnalyzeApiData(Dictionary<string, object?> result) => PlayerLists.Tell(result, "record", _OnSetPlayerListEvent);
}

/// <summary>
/// Shared by both lists of players, whose replies have the same form; they differ in the word that
/// goes with them.
/// </summary>
static class PlayerLists
{
    /// <summary>Nothing is told of a reply without a list.</summary>
    public static void Tell(Dictionary<string, object?> reply, string type, PlayerInfoListEvent told)
    {
        // A missing "data" and one that is null are treated alike: no event, so a list in sight
        // keeps its rows and a hidden one stays hidden. An empty list is told, and clears the
        // rows.
        if (reply.GetValueOrDefault("data") is null)
            return;
        told.Raise(
            new()
            {
                type = type,
                playerInfoList =
                [
                    .. reply
                        .Maps("data")
                        .Select(static row => new PlayerInfomation
                        {
                            uid = row.Text("uid"),
                            name = row.Text("nickname"),
                            avatar = row.Text("avatar"),
                            time = row.Int("time"),
                            content = row.Text("content"),
                            type = row.Text("type"),
                        }),
                ],
            }
        );
    }
}
