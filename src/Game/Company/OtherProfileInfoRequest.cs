/// <summary>
/// Looks up another player by uid or nickname and spreads the answer over many events, one for each
/// value, so that a page can show it without knowing the request. A lookup raises OnAsk, sends the
/// question and ends in Show, which stores uid, name and phone status, raises the values and raises
/// _OpenPanel last. The later steps (befriend, block, chat, gift) work on those stored fields, so
/// they need an answer that has been shown first. Friend and block changes are requests of their
/// own; their reply updates the page and asks for the lists to be fetched again.
/// </summary>
public enum eAddFriendType
{
    NickName,
    ID,
}

/// <summary>Whom to look for, by name or by uid.</summary>
public sealed class FriendAddorRemoveData
{
    public eAddFriendType type = eAddFriendType.ID;
    public string value = "";
}

public class FriendAddorRemoveDataEvent : SceneEvent<FriendAddorRemoveData>;

/// <summary>Shows what the server tells of another player, and what can be done with him.</summary>
public sealed class OtherProfileInfoRequest : Component
{
    static readonly Dictionary<string, string> Unknown = new() { ["012.001"] = "a080", ["012.002"] = "a078" };

    static readonly Dictionary<string, string> NoFriend = new()
    {
        ["017.002"] = "07004",
        ["017.005"] = "a078",
        ["017.006"] = "a094",
        ["017.007"] = "a093",
        ["017.008"] = "a095",
    };

    static readonly Dictionary<string, string> NotBlocked = new() { ["018.0022"] = "07020", ["018.004"] = "a078" };

    /// <summary>
    /// Empty until Show fills them. While a new lookup is on its way they still hold the last
    /// player shown.
    /// </summary>
    public string OtherPlayerUId = "",
        OtherPlayerTelStatus = "",
        OtherPlayerName = "";

    public required RpcRequester RpcRequester { get; init; }

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    /// <summary>Somebody is to be shown; what shows him must stand before the answer comes.</summary>
    public readonly SceneEvent OnAsk = new();

    public readonly StringEvent OnOtherNickName = new(),
        OnOtherAvatar = new(),
        OnOtherIntro = new(),
        OnOtherLocate = new(),
        OnOtherUID = new();
    public readonly BoolEvent OnFBConnect = new(),
        OnOtherFBAccount = new(),
        OnLineConnect = new();
    public readonly IntEvent OnOtherLevel = new(),
        OnOtherCredit = new();
    public readonly DoubleEvent OnOtherGold = new(),
        OnOtherChip = new();
    public readonly FloatEvent OnOtherDiamond = new();
    public readonly IntEvent OnOtherLevelExp = new(),
        OnOtherLevelNextExp = new();
    public readonly StringEvent OnOtherTelStatus = new();
    public readonly IntEvent OnOtherVip = new(),
        OnOtherVipExp = new();
    public readonly LongEvent OnOtherLastLogin = new();
    public readonly LongStringEvent OnOtherLastLogout = new();
    public readonly BoolEvent OnOtherIsFriend = new(),
        OnOtherIsBlocked = new();

    /// <summary>The lists of friends and of blocked players are to be fetched again.</summary>
    public readonly SceneEvent OnUpLoadFriendList = new();

    /// <summary>With "offline", "lobby" or the id of the game that he plays.</summary>
    public readonly StringEvent OnOtherStatus = new();

    /// <summary>With the uid, but for a gift: that takes the name.</summary>
    public readonly StringEvent OnPrivateChatEvent = new(),
        OnOtherAchievementEvent = new(),
        OnOtherGiftEvent = new(),
        OnAddBlackList = new(),
        OnRemoveBlackList = new();

    public readonly BoolEvent OnShowPrivateChatEvent = new();

    /// <summary>The player wants to link his own phone.</summary>
    public readonly SceneEvent OnVerify = new();

    public readonly StringEvent OnRichRankEvent = new(),
        OnActiveRankEvent = new();

    /// <summary>He may be given gifts.</summary>
    public bool isTrx;

    public bool isChat;

    /// <summary>
    /// Built at the first lookup, because a field initializer could not reach RpcRequester; the one
    /// request then serves lookups by uid and by name alike.
    /// </summary>
    Ask AskInfo => field ??= new(RpcRequester, "/api/player/info", "GET") { Refused = Unknown, IsRenewed = true };

    /// <summary>Each page has its own: the answer for the last one may still be on its way.</summary>
    Ask? _askFriend,
        _askBlock;

    public void GetOtherUserData(string uid) => Find("uid", uid);

    public void GetOtherUserDataByName(string name) => Find("nickName", name);

    /// <summary>
    /// Whatever is not NickName is taken as a uid, which is also the default type. A NickName with
    /// the value "Bob" is sent as nickName=Bob.
    /// </summary>
    public void CheckGetDataType(FriendAddorRemoveData data)
    {
        if (data.type == eAddFriendType.NickName)
            GetOtherUserDataByName(data.value);
        else
            GetOtherUserData(data.value);
    }

    /// <summary>
    /// Adding asks for no confirmation, unlike removing and both block steps. Before the first
    /// answer _askFriend is null, and nothing is sent.
    /// </summary>
    public void FriendAdd() => Change(_askFriend, "add", () => OnOtherIsFriend.Raise(true));

    /// <summary>
    /// The lambda reads the request and the uid when the player agrees, not when he presses the
    /// button.
    /// </summary>
    public void FriendRemove() => Confirm("a065", () => Change(_askFriend, "remove", () => OnOtherIsFriend.Raise(false)));

    /// <summary>
    /// OnAddBlackList goes in as the last argument and not into the lambda: the local list must
    /// learn of the block even if the page has moved on to somebody else.
    /// </summary>
    public void BlacklistAdd() => Confirm("a067", () => Change(
                _askBlock,
                "add",
                () =>
                {
                    OnOtherIsBlocked.Raise(true);
                    // Chat follows the block here as it does in Show: whoever is blocked can't be
                    // chatted with.
                    OnShowPrivateChatEvent.Raise(false);
                },
                OnAddBlackList
            ));

    public void BlacklistRemove() => Confirm("a069", () => Change(
                _askBlock,
                "remove",
                () =>
                {
                    OnOtherIsBlocked.Raise(false);
                    OnShowPrivateChatEvent.Raise(true);
                },
                OnRemoveBlackList
            ));

    /// <summary>Not all of the chat is open to players without a phone.</summary>
    public void CheckCommunity()
    {
        // This is the player's own phone status, not that of the one shown. Any status but
        // Verified brings the question, and only agreeing raises OnVerify.
        if (PlayerProxy.Instance.GetTelStatus != PhoneBindRequest.Verified)
            WindowManager.Instance.Confirm(
                Wording.Of("community.verify"),
                Wording.Of("community.verifyNow"),
                Wording.Of("community.verifyLater"),
                OnVerify.Raise
            );
    }

    /// <summary>
    /// Takes the status from the field, so the field must be set before this is called. A status
    /// that PhoneState doesn't know empties the label.
    /// </summary>
    public void CheckPhoneConfirmBtn(Label text) => text.Text = PlayerProfileInfoPanel.PhoneState(OtherPlayerTelStatus);

    public void CopyText(Label text) => PlayerProfileInfoPanel.Copy(text.Text);

    public void PrivateChat() => OnPrivateChatEvent.Raise(OtherPlayerUId);

    public void ClickAchievement() => OnOtherAchievementEvent.Raise(OtherPlayerUId);

    /// <summary>
    /// Checks the scene first and the other player second, each with its own alert, and closes the
    /// page only once the gift event has been raised.
    /// </summary>
    public void ClickGift()
    {
        var scene = World.Scenes.ActiveName;
        // "LuckyWheel" and "Lobby" must match in full, while "MachineHall" may stand anywhere in
        // the name: "MachineHall2" passes, "Lobby2" doesn't.
        if (scene is not ("LuckyWheel" or "Lobby") && !scene.Contains("MachineHall", StringComparison.Ordinal))
        {
            WindowManager.Instance.Alert(Wording.Of("06067"));
            return;
        }

        if (!CheckPlayerQualifications())
            return;
        OnOtherGiftEvent.Raise(OtherPlayerName);
        ClosePanel();
    }

    /// <summary>
    /// Answers with isTrx from the last reply, which is false before any, and shows the alert
    /// itself, so that a caller only has to stop.
    /// </summary>
    public bool CheckPlayerQualifications()
    {
        if (!isTrx)
            WindowManager.Instance.Alert(Wording.Of("a143"));
        return isTrx;
    }

    public void ClosePanel() => _ClosePanel.Raise();

    void Find(string by, string value)
    {
        // Must come before sending: the window is built and subscribed on the first OnAsk, and
        // values raised before that would reach nobody.
        OnAsk.Raise();
        AskInfo.Send(new() { [by] = value }, Show);
    }

    static void Confirm(string key, Action step) => WindowManager.Instance.Confirm(Wording.Of(key), step);

    /// <param name="show">On his page, if that is still the one before the player.</param>
    void Change(Ask? ask, string action, Action show, StringEvent? done = null)
    {
        // Kept from the moment of sending, since the page may change before the reply. If "17" is
        // blocked and "23" is opened meanwhile, show is skipped, but done still gets "17".
        var uid = OtherPlayerUId;
        ask?.Send(new() { ["action"] = action, ["uid"] = uid }, reply =>
        {
            if (uid == OtherPlayerUId)
                show();
            done?.Raise(uid);
            OnUpLoadFriendList.Raise();
            WindowManager.Instance.PromptSuccess(reply.Text("message"));
        });
    }

    void Show(Dictionary<string, object?> reply)
    {
        // A reply without data leaves fields, labels and window as they were.
        if (reply.Map("data") is not { } data)
            return;
        _askFriend = new(RpcRequester, "/api/friend") { Refused = NoFriend };
        _askBlock = new(RpcRequester, "/api/blacklist") { Refused = NotBlocked };
        OnOtherNickName.Raise(OtherPlayerName = data.Text("nickname"));
        OnOtherAvatar.Raise(data.Text("avatar"));
        // An empty intro is replaced by a standard text, so the label is not left bare.
        OnOtherIntro.Raise(data.Text("intro") is { Length: > 0 } intro ? intro : Wording.Of("06060"));
        OnOtherLocate.Raise(data.Text("locate"));
        OnOtherUID.Raise(OtherPlayerUId = data.Text("uid"));
        // OnLineConnect has to be the last of these three: FollowLinks only remembers the other
        // two and writes its label when this one comes. Raised earlier, it would show the links of
        // the player before.
        OnFBConnect.Raise(data.Flag("fbConnected"));
        OnOtherFBAccount.Raise(data.Text("regType") == "AF");
        OnLineConnect.Raise(data.Flag("lineConnected"));
        OnOtherLevel.Raise(data.Whole("lv"));
        OnOtherCredit.Raise(data.Int("credit"));
        // Cut down, not rounded: the window prints without decimals, and 1999.9 would otherwise
        // read as 2,000.
        OnOtherGold.Raise(Math.Floor(data.Amount("gold")));
        OnOtherChip.Raise(Math.Floor(data.Amount("chip")));
        OnOtherDiamond.Raise(data.Whole("diamond"));
        OnOtherLevelExp.Raise(data.Int("lvExp"));
        OnOtherLevelNextExp.Raise(data.Int("lvNextExp"));
        // The assignment runs before the hearers do. The window's handler ignores the value it is
        // given and reads the field through CheckPhoneConfirmBtn.
        OnOtherTelStatus.Raise(OtherPlayerTelStatus = data.Text("telStatus"));
        OnOtherVip.Raise(data.Whole("vip"));
        OnOtherVipExp.Raise(data.Int("vipExp"));
        OnOtherLastLogin.Raise(data.Long("lastLogin"));
        var isBlocked = data.Flag("isBlocked");
        OnOtherIsFriend.Raise(data.Flag("isFriend"));
        OnOtherIsBlocked.Raise(isBlocked);
        OnRichRankEvent.Raise(ProfileAccount.Rank(data.Whole("richRank")));
        OnActiveRankEvent.Raise(ProfileAccount.Rank(data.Whole("activeRank")));
        OnShowPrivateChatEvent.Raise(!isBlocked);
        var status = data.Text("status");
        // For a game, only what stands before the first underscore goes on: "12_3" becomes "12",
        // and "12" stays as it is.
        if (status is not ("offline" or "lobby"))
            status = status.Split('_')[0];
        (isTrx, isChat) = (data.Flag("isTrx"), data.Flag("isChat"));
        // Must precede OnOtherLastLogout: the window writes the status label on this event and
        // appends the time away on the next one. The other way round, the time would be
        // overwritten.
        OnOtherStatus.Raise(status);
        OnOtherLastLogout.Raise(data.Long("lastLogout"), status);
        // Last, so that the window opens with its labels already filled.
        _OpenPanel.Raise();
    }
}

/// <summary>Turns where another player is, and since when, into words.</summary>
public sealed class OtherProfileAccountPanel : Component
{
    public required MultiLanguageTextParameter Parameter { get; init; }

    public required Label StatusText { get; init; }

    /// <summary>With the seconds since the player came.</summary>
    public readonly LongEvent OnLastLoginTimeSet = new();

    public void SetLastLoginTime(long timeStamp) => OnLastLoginTimeSet.Raise(UTC.GetPeriodTime(timeStamp));

    /// <summary>
    /// Two steps: Parameter turns the status into a wording key, and Wording turns that into text.
    /// The whole label is replaced, including a time appended for the player before.
    /// </summary>
    public void GetStatus(string status) => StatusText.Text = Wording.Of(Parameter.GetValue(status));
}
