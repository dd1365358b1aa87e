/*
 * Asks the server about gifts and turns its replies into events and into entries of GiftProxy's
 * lists. Each question has a key and an Ask, and runs through the Send overloads, which tell
 * "start" before it goes out and "end" once its reply has been taken; the RequestEvent row with
 * the same key passes that on to the scene. Refusals become words for the player and, for codes,
 * also events that lock or close the window. Finished gifts and gifts under way share one list in
 * GiftProxy, so it must be filled before anyone is told to read it.
 */
using System.Globalization;

/// <summary>A purchase whose gold can't be given away yet.</summary>
public sealed record FrozenDetailData(
    string id = "",
    string billingType = "",
    string dromelTradeSeq = "",
    long thawDate = 0,
    double frozenGold = 0
);

/// <summary>
/// Wraps the purchases so that one event can carry them together; each reply makes a new one.
/// </summary>
public sealed class FrozenDetailMain
{
    public List<FrozenDetailData> listFrozenDetailData = [];
}

public class FrozenDetailMainEvent : SceneEvent<FrozenDetailMain>;

/// <summary>All that players ask the server when they give, but for the gift password.</summary>
public sealed class GiftRequest : Component
{
    /// <summary>
    /// From the server's refusal code to the key of the words. The search for a player and the
    /// frozen gold share it.
    /// </summary>
    static readonly Dictionary<string, string> LookRefused = new()
    {
        ["050.001"] = "a080",
        ["050.002"] = "a076",
        ["050.003"] = "a078",
    };

    /// <summary>
    /// 051.002, 051.003 and 051.004 are not listed, because GetSendGift builds their words itself
    /// from the numbers that come with the error.
    /// </summary>
    static readonly Dictionary<string, string> SendRefused = new()
    {
        ["051.001"] = "a089",
        ["051.011"] = "a113",
        ["051.012"] = "a114",
        ["051.014"] = "a140",
        ["051.015"] = "a149",
        ["051.016"] = "a147",
        ["051.017"] = "a148",
        ["051.018"] = "a156",
        ["051.019"] = "a157",
        ["051.020"] = "a1571",
        ["051.023"] = "a163",
        ["051.024"] = "a164",
        ["051.100"] = "a146",
    };

    /// <summary>
    /// 056.001 and 056.002 have words here and also count as gone in IsGone, so they close the code
    /// window as well.
    /// </summary>
    static readonly Dictionary<string, string> ConfirmRefused = new()
    {
        ["056.001"] = "a120",
        ["056.002"] = "a121",
        ["056.004"] = "phonebind0002",
        ["056.005"] = "a016",
        ["056.100"] = "a122",
    };

    /// <summary>What a scene shows while one kind of question is under way.</summary>
    public sealed class RequestEvent
    {
        /// <summary>
        /// Has to equal the key that is given to Send, such as "gift/dl": rows are found by this
        /// text alone.
        /// </summary>
        public string name = "";

        /// <summary>It was sent; an entry of its list has come; it was answered; it can't be asked any more today.</summary>
        public readonly SceneEvent _OnStart = new(),
            _OnReceive = new(),
            _OnEnd = new(),
            _OnTimesOver = new();

        /// <summary>With the seconds until it can be asked again.</summary>
        public readonly IntEvent _OnTimesCD = new();
    }

    /// <summary>
    /// Keys of RequestEvent rows, not addresses: Log and LogMessage are told apart here although
    /// both are asked at /api/gift/log.
    /// </summary>
    public const string Log = "gift/log",
        LogMessage = "gift/log_message",
        Code = "gift/code/request",
        LastPlayers = "gift/dl";

    public required VIPLevelParameter _VIPLevelParameter { get; init; }

    public required RpcRequester _RpcRequester { get; init; }

    /// <summary>The text that a gift ends with, given its receiver's name and id.</summary>
    public string _MultiKeySendSuccess = "a087";

    /// <summary>For the questions that are shown.</summary>
    public RequestEvent[] _RequestEvent = [];

    public readonly FrozenDetailMainEvent _OnFrozenDetailMainEvent = new();
    /// <summary>
    /// Raised by TellGold only, and not at all when the reply lacks the player's own data.
    /// </summary>
    public readonly GiftGoldEvent _OnGoldData = new();
    /// <summary>
    /// A search raises the player's own data first, then the target's, and the gold last.
    /// </summary>
    public readonly GiftPlayerEvent _OnMyPlayerData = new(),
        _OnTargetPlayerData = new();
    /// <summary>
    /// Raised before the final alert, so the code window is told to close before the alert comes.
    /// </summary>
    public readonly SceneEvent _OnSuccessGiftSend = new();

    /// <summary>The gift that was to be confirmed has ended meanwhile.</summary>
    public readonly SceneEvent OnGone = new();

    /// <summary>With the number of finished gifts, once they are all in the list.</summary>
    public readonly IntEvent _OnGiftMessageLogCount = new();

    /// <summary>
    /// _OnIDSet carries the gift for which a code has just been sent; it comes before the wait for
    /// the next code is worked out.
    /// </summary>
    public readonly StringEvent _OnSendSerial = new(),
        _OnIDSet = new(),
        _OnNameSetEvent = new();
    public readonly DoubleEvent _OnGold = new();

    static GiftProxy Gifts => GiftProxy.Instance;

    /// <summary>
    /// Made at first use, as an initializer could not reach _RpcRequester, and then kept, so that
    /// every later call goes through the same Ask.
    /// </summary>
    Ask AskFrozen => field ??= new(_RpcRequester, "/api/gift/frozenDetail", "GET") { Refused = LookRefused };

    /// <summary>
    /// Shared by LookAtOwn and the search by name, so IsOpen also covers a search that is still
    /// under way.
    /// </summary>
    Ask AskPlayer => field ??= new(_RpcRequester, "/api/gift/player", "GET") { Refused = LookRefused, IsRenewed = true };

    Ask AskSend => field ??= new(_RpcRequester, "/api/gift/initiate") { Refused = SendRefused };

    Ask AskAccept => field ??= new(_RpcRequester, "/api/gift/accept") { Refusing = Refusing.InPassing, IsForEach = true };

    Ask AskCancel => field ??= new(_RpcRequester, "/api/gift/cancel") { Refusing = Refusing.InPassing, IsForEach = true };

    /// <summary>
    /// Both codes lead to the same words. They are also the only two for which the words function
    /// in GiftCodeRequest returns null.
    /// </summary>
    Ask AskCode =>
        field ??= new(_RpcRequester, "/api/gift/code/request")
        {
            Refused = new Dictionary<string, string> { ["055.015"] = "a149", ["055.016"] = "a149" },
        };

    Ask AskConfirm => field ??= new(_RpcRequester, "/api/gift/code/confirm") { Refused = ConfirmRefused };

    Ask AskUsed => field ??= new(_RpcRequester, "/api/gift/dl", "GET") { Refusing = Refusing.InPassing };

    Ask AskExpired => field ??= new(_RpcRequester, "/api/gift/check", "GET") { Refusing = Refusing.InPassing };

    /// <summary>Both lists lie in one place: what was asked for last counts.</summary>
    Ask AskGifts => field ??= new(_RpcRequester, "/api/gift/log", "GET") { Refusing = Refusing.InPassing, IsRenewed = true };

    /// <summary>The events of one kind of question.</summary>
    public RequestEvent Of(string name) => Array.Find(_RequestEvent, row => row.name == name)!;

    /// <summary>Tells whoever shows this question how it goes: "start", "receive", "end", "over", or "CDTime" with the seconds.</summary>
    public void GetEvent(string type, string key, params object[] datas)
    {
        // A question without a row is still asked and answered; it just has nobody to tell.
        if (Array.Find(_RequestEvent, row => row.name == key) is not { } row)
            return;
        switch (type)
        {
            case "start":
                row._OnStart.Raise();
                break;
            case "receive":
                row._OnReceive.Raise();
                break;
            case "end":
                row._OnEnd.Raise();
                break;
            case "over":
                row._OnTimesOver.Raise();
                break;
            case "CDTime":
                // "CDTime" needs the seconds as its first extra value; without one, reading
                // datas[0] throws.
                row._OnTimesCD.Raise(Convert.ToInt32(datas[0], CultureInfo.InvariantCulture));
                break;
        }
    }

    public void GiftFrozenDetail()
    {
        // When something is missing, the check itself tells the player what, and nothing is asked.
        if (Gifts.CheckSelfQualifications())
            Send("gift/frozenDetail", AskFrozen, null, reply =>
                _OnFrozenDetailMainEvent.Raise(
                    new()
                    {
                        listFrozenDetailData =
                        [
                            .. reply
                                .Maps("list")
                                .Select(static one => new FrozenDetailData(
                                    one.Text("id"),
                                    one.Text("billingType"),
                                    one.Text("dromelTradeSeq"),
                                    one.Long("thawDate"),
                                    one.Number("frozenGold")
                                )),
                        ],
                    }
                )
            );
    }

    /// <summary>The player opens his gifts: he is told what he lacks, or shown what he has.</summary>
    public void GiftEntry()
    {
        // The check raises _OnShowLayout before the question goes out, so the layout is called up
        // before the gold is known.
        if (Gifts.CheckGiftQualifications())
            LookAtOwn();
    }

    /// <summary>Each gift changes what else may be given. An answer that is on its way tells that, too.</summary>
    public void LookAtOwn()
    {
        // FindMissing is used rather than CheckSelfQualifications, so a player who may not give is
        // not told so at each refresh. The question is the same as in a search, with an empty
        // nickname, and only "me" is read from the reply.
        if (GiftProxy.FindMissing() is null && !AskPlayer.IsOpen)
            Send("gift/player_entry", AskPlayer, new() { ["nickname"] = "" }, reply => TellGold(reply.Map("me")));
    }

    public void GetGiftBothDataRequest(string nickName)
    {
        if (Gifts.CheckSelfQualifications())
            Send("gift/player", AskPlayer, new() { ["nickname"] = nickName }, reply =>
            {
                // Without the player's own data nothing is raised and, by the false, no "end"
                // either.
                if (reply.Map("me") is not { } me)
                    return false;
                _OnMyPlayerData.Raise(Read(me));
                // Here the player's own data has already gone out, but target, gold and "end" do
                // not follow.
                if (reply.Map("target") is not { } target)
                    return false;
                _OnTargetPlayerData.Raise(Read(target));
                // Gold comes last, when both players are already set; its result decides whether
                // "end" is told.
                return TellGold(me);
            });
    }

    /// <summary>
    /// For 051.002 and 051.003 the words name the player's level and what is left, for 051.004 the
    /// nickname from the error and what is left. A negative balance is shown as 0, so -500 reads as
    /// 0.
    /// </summary>
    public void GetSendGift(string uid, long gold) =>
        Send(
            "gift/initiate",
            AskSend,
            new() { ["uid"] = uid, ["gold"] = gold },
            reply =>
            {
                _OnSendSerial.Raise(reply.Text("serial"));
                // A reply without playerData leaves the gold on the screen as it was.
                if (reply.Map("playerData") is { } left)
                    _OnGold.Raise(left.Number("gold"));
            },
            words: error =>
                error.Code switch
                {
                    "051.002" or "051.003" => Wording.Format(
                        "a081",
                        Wording.Of(_VIPLevelParameter.GetVipLevel(PlayerProxy.Instance.Vip).LevelName),
                        Math.Max(0, error.errorData.Long("balance"))
                    ),
                    "051.004" => Wording.Format("a083", error.errorData.Text("nickname"), Math.Max(0, error.errorData.Long("balance"))),
                    _ => null,
                }
        );

    /// <summary>All gifts come at once, from whichever on they are asked for.</summary>
    public void GetGiftMessage(int offset) => GetGiftMessage();

    public void GetGiftLog(int offset) => GetGiftLog();

    public void GetGiftMessage() => GetGifts(GiftProxy.GiftMessageData.LOGTYPE.eMessageLog);

    public void GetGiftLog() => GetGifts(GiftProxy.GiftMessageData.LOGTYPE.eGiftLog);

    /// <summary>
    /// The last argument is the key of the prompt that is shown once the server has agreed.
    /// </summary>
    public void AcceptGift(string id) => Answer("gift/accept", AskAccept, id, "gift0001");

    public void CancelGift(string id) => Answer("gift/cancel", AskCancel, id, "gift0002");

    /// <summary>Not every server tells a player over the line what he has just done himself.</summary>
    void Answer(string key, Ask ask, string id, string done) =>
        Send(
            key,
            ask,
            new() { ["id"] = id },
            _ =>
            {
                // Because of endsFirst, "end" has been told before this prompt and before the page
                // is asked to renew itself.
                Refusals.Prompt(done);
                Gifts.CheckPageOpen();
            },
            words: Numbered,
            endsFirst: true
        );

    /// <summary>
    /// The key is the same constant that is used for "over" and "CDTime" below, so the start, the
    /// end and the limits of this question all reach one row.
    /// </summary>
    public void GiftCodeRequest(string id) =>
        Send(
            Code,
            AskCode,
            new() { ["id"] = id },
            reply =>
            {
                _OnIDSet.Raise(id);
                // The proxy turns the time of sending into a wait or a release: with the usual 180
                // seconds, a code sent just now gives 180, while -1 frees the button at once.
                Gifts.UpdateLastSendTime(id, reply.Long("snsLastSendTime"));
            },
            error =>
            {
                // No more codes for now: the code window answers "over" with its own text and a
                // locked button.
                if (error.Code == "055.005")
                    GetEvent("over", Code);
                // At least one second is told, so 0 or a negative number still starts the
                // countdown, whose end frees the button again.
                if (error.Code == "055.017")
                    GetEvent("CDTime", Code, Math.Max(1, error.errorData.Int("secs")));
                // Closes the code window, since no code can help this gift any more.
                if (IsGone(error))
                    OnGone.Raise();
            },
            static error =>
                error.Code is "055.005" or "055.017" ? ""
                : error.Code is "055.015" or "055.016" ? null
                : Wording.Of("a0171")
        );

    /// <param name="targetName">Whoever confirms knows the receiver; the server does, too.</param>
    public void GiftCodeConfirm(string id, string code, string targetName, string targetIndex) =>
        Send(
            "gift/code/confirm",
            AskConfirm,
            new() { ["id"] = id, ["code"] = code },
            reply =>
            {
                // "end" has already been told by now; this event closes the window before the
                // alert below is shown.
                _OnSuccessGiftSend.Raise();
                // The "id" in this reply is used as the receiver's uid, unlike the "id" in the
                // question, which is the gift's.
                var (uid, gold) = (reply.Text("id"), reply.Int("gold"));
                // Both trackers get the same receiver and the same gold, under event names of
                // their own.
                AppsFlyerProxy.Instance.AppFlyerEvent("af_send_gift", "af_gift_receiver_uid", uid, "af_gift_value", gold);
                FacebookProxy.Instance.FBEvent("fb_send_gift", gold, "af_gift_receiver_uid", uid);
                WindowManager.Instance.Alert(Wording.Format(_MultiKeySendSuccess, reply.Text("nickname"), uid));
            },
            error =>
            {
                // A wrong code is no reason to close: only the codes that IsGone knows do that,
                // and the player can try again after the others.
                if (IsGone(error))
                    OnGone.Raise();
            },
            endsFirst: true
        );

    /// <summary>
    /// One test for two questions: 055.001 belongs to asking for a code, the 056 codes to
    /// confirming one.
    /// </summary>
    public static bool IsGone(ErrorInfo error) => error.Code is "055.001" or "056.001" or "056.002";

    /// <summary>To whom the player gave last.</summary>
    public void GiftPlayerList() =>
        Send(
            LastPlayers,
            AskUsed,
            null,
            reply =>
            {
                // A missing list keeps the earlier players and tells no "end". A list that is
                // there but empty does clear them and ends normally.
                if (reply.GetValueOrDefault("data") is null)
                    return false;
                Gifts.ClearGiftUsedPlayer();
                foreach (var last in reply.Maps("data"))
                {
                    Gifts.AddGiftUsedPlayer(new(last.Text("uid"), last.Text("nickname"), last.Long("time")));
                    // Told after each single entry, when that entry is the last in the list: three
                    // players give three "receive" and then one "end".
                    GetEvent("receive", LastPlayers);
                }

                return true;
            },
            words: Numbered
        );

    /// <summary>
    /// The reply itself is not read: success tells only "start" and "end", and a refusal is shown
    /// with its number.
    /// </summary>
    public void GiftCheckExpire() => Send("gift/check", AskExpired, null, words: Numbered);

    public static void TestPrompt() => WindowManager.Instance.Prompt("Test");

    public void InputNameSet(string nickName) => _OnNameSetEvent.Raise(nickName);

    /// <summary>For lists and single steps, a refusal is told with its number.</summary>
    static string Numbered(ErrorInfo error) => $"[{error.Code}] {error.Message}";

    /// <param name="endsFirst">The end is told before what has come of it.</param>
    void Send(
        string key,
        Ask ask,
        Dictionary<string, object?>? fields,
        Action<Dictionary<string, object?>>? answered = null,
        Action<ErrorInfo>? refused = null,
        Func<ErrorInfo, string?>? words = null,
        bool endsFirst = false
    ) =>
        Send(
            key,
            ask,
            fields,
            reply =>
            {
                // "end" is told just once either way: here, ahead of the result, or by the other
                // Send after it. Returning !endsFirst keeps the second one from repeating it.
                if (endsFirst)
                    GetEvent("end", key);
                // Null for questions whose reply nobody needs, such as the check for expired
                // gifts.
                answered?.Invoke(reply);
                return !endsFirst;
            },
            refused,
            words
        );

    /// <param name="answered">False for a reply that lacks what was asked for: that ends nothing.</param>
    void Send(
        string key,
        Ask ask,
        Dictionary<string, object?>? fields,
        Predicate<Dictionary<string, object?>> answered,
        Action<ErrorInfo>? refused = null,
        Func<ErrorInfo, string?>? words = null
    )
    {
        // Told before the question goes out, so it comes ahead of anything the reply sets off.
        GetEvent("start", key);
        ask.Send(
            fields,
            reply =>
            {
                // The reply is worked in first, so whoever hears "end" finds lists and data
                // already renewed. A refusal tells no "end" from here; it goes to refused and
                // words.
                if (answered(reply))
                    GetEvent("end", key);
            },
            refused,
            words
        );
    }

    /// <summary>
    /// The values are passed by position, and the server's names differ: currentGold becomes
    /// currentAssets and frozenGold becomes frozenAssets. needToReserve is not passed and stays 0.
    /// </summary>
    bool TellGold(Dictionary<string, object?>? me)
    {
        if (me is not null)
            _OnGoldData.Raise(
                new(
                    me.Int("vip"),
                    me.Amount("quotaToday"),
                    me.Amount("currentGold"),
                    me.Amount("frozenGold"),
                    me.Whole("grantConsumed"),
                    me.Int("grantMax")
                )
            );
        // Callers hand this on as their own result, so a reply without the player tells no "end".
        return me is not null;
    }

    /// <summary>
    /// The number of the LOGTYPE member is what the server gets: 0 for gifts under way, 1 for
    /// finished ones. Changing the order of that enum would therefore swap the lists.
    /// </summary>
    void GetGifts(GiftProxy.GiftMessageData.LOGTYPE kind) =>
        Send(
            kind == GiftProxy.GiftMessageData.LOGTYPE.eGiftLog ? Log : LogMessage,
            AskGifts,
            new() { ["type"] = $"{(int)kind}" },
            reply => Take(reply, kind),
            words: Numbered
        );

    void Take(Dictionary<string, object?> reply, GiftProxy.GiftMessageData.LOGTYPE kind)
    {
        // This is the proxy's own list, not a copy, so its count follows the clearing and adding
        // below and numbers the gifts 0, 1, 2 in the order of the reply.
        var list = Gifts.GiftMessageDataList;
        // A reply without a list leaves the last one.
        if (reply.GetValueOrDefault("data") is not null)
            Gifts.ClearGiftMessageList();
        foreach (var gift in reply.Maps("data"))
        {
            var data = new GiftProxy.GiftMessageData
            {
                index = list.Count,
                uid = gift.Text("uid"),
                nickname = gift.Text("nickname"),
                type = gift.Text("type"),
                gold = gift.Number("gold"),
                serial = gift.Text("serial"),
                time = gift.Long("time"),
                createDate = gift.Long("createDate"),
                status = gift.Text("status"),
                logtype = kind,
            };
            // What is finished takes no more steps.
            if (kind == GiftProxy.GiftMessageData.LOGTYPE.eMessageLog)
                (data.id, data.snsLastSendTime, data.snsSecCount) = (gift.Int("id"), gift.Long("snsLastSendTime"), gift.Int("snsSecCount"));
            // Added only after the fields for gifts under way are set. A finished gift keeps 0 in
            // id, snsLastSendTime and snsSecCount.
            Gifts.AddGiftMessageData(data);
        }

        // Once true it stays true: an empty list later does not take it back.
        GiftProxy.HasSeenGifts |= list.Count > 0;
        // Only the log page listens for a count; the message page redraws at the "end" of
        // LogMessage, which Send tells after this method.
        if (kind == GiftProxy.GiftMessageData.LOGTYPE.eGiftLog)
            _OnGiftMessageLogCount.Raise(list.Count);
    }

    /// <summary>
    /// Used for "me" and "target" alike, so both need the same field names in the reply.
    /// </summary>
    static GiftProxy.GiftPlayerData Read(Dictionary<string, object?> player) =>
        new(player.Text("uid"), player.Text("nickname"), player.Text("avatar"), player.Number("credit"));
}
