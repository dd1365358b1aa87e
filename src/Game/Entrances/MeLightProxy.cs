using System.Reflection;

/// <summary>The red dot of one entrance.</summary>
public sealed class MeLightRedDotItem : Component
{
    public string RedDotEventName = "";

    /// <summary>Switched by its own feature.</summary>
    public bool IsException;

    public void SetRedDotActive(bool active)
    {
        if (!IsException)
            Owner.Active = active;
    }
}

/// <summary>A light as the server is to keep it.</summary>
public sealed class MeLightUpdateInfo
{
    public string name = "";
    public bool value;
}

public class MeLightUpdateInfoEvent : SceneEvent<MeLightUpdateInfo>;

/// <summary>Shows what the player has not looked at yet, on all entrances of the scene.</summary>
public sealed class MeLightProxy : Component
{
    public enum eMenuType
    {
        eLobby,
        eMachineHall,
        eGame,
        eLuckyWheel,
    }

    static readonly FieldInfo[] Lights = typeof(PlayerProxy.RedDotData).GetFields();

    public required RpcRequester _RpcRequester { get; init; }

    public eMenuType curType;

    /// <summary>Each is told its light whenever all are shown.</summary>
    public readonly BoolEvent OnBoxEvent = new(),
        OnGiftLogEvent = new(),
        OnGiftMessageEvent = new(),
        OnChatListEvent = new(),
        OnGmListEvent = new(),
        OnChatRoomEvent = new(),
        OnAchievementEvent = new(),
        OnEntityEvent = new(),
        OnLoudPublicEvent = new(),
        OnPetTreasureHunterEvent = new(),
        OnPetGiftEvent = new(),
        OnPetAlbumEvent = new(),
        OnPetCultureEvent = new(),
        OnBagEvent = new(),
        OnPresentsEvent = new();

    /// <summary>Whether anything of that kind is new: a gift, a message, something behind the menu.</summary>
    public readonly BoolEvent OnGiftEvent = new(),
        OnSocialEvent = new(),
        OnMenuEvent = new();

    /// <summary>The board walk's lights: its own, its log's and its book's.</summary>
    public readonly SceneEvent<bool, bool, bool> OnMonopolyEvent = new();

    List<MeLightRedDotItem> _dots = [];

    static PlayerProxy.RedDotData Data => PlayerProxy.Instance.PlayerRedDotData;

    protected override void Started() => _dots = World.Scenes.FindAll<MeLightRedDotItem>();

    public void getLight() =>
        _RpcRequester.Request(
            "/api/me/light",
            "GET",
            null,
            new() { ["lastActivityStartTime"] = PlayerProxy.Instance.LookActivityStartTime },
            Take,
            static error => error.Log(),
            isQuiet: true
        );

    public void rpcUpdateLight(MeLightUpdateInfo info) =>
        _RpcRequester.Request(
            "/api/me/light",
            new() { ["name"] = info.name, ["value"] = info.value },
            reply =>
            {
                Take(reply);
                // Some servers only say that it was done.
                if (reply.Map("light") is null)
                    getLight();
            },
            null,
            isQuiet: true
        );

    /// <summary>The player has looked at it. Not every server knows that by itself.</summary>
    public void closeLight(string key)
    {
        if (key is "chatRoom" or "loudPublic")
            Set(key, false);
        else
            rpcUpdateLight(new() { name = key });
    }

    /// <summary>The player has looked, too; but the dot of something that he can still do or fetch there stays until that is done.</summary>
    public void CloseUnless(bool waits, string key)
    {
        if (!waits)
            closeLight(key);
    }

    public void showLight(string key) => Set(key, true);

    /// <summary>It shines when all are shown next.</summary>
    public void setLight(string key) => Find(key)?.SetValue(Data, true);

    public void changeChatListState(bool chg) => Set("chatList", chg);

    /// <summary>All activities that have begun by now count as seen.</summary>
    public void UpdateLookADTime() => PlayerProxy.Instance.LookActivityStartTime = PlayerProxy.Instance.LastActivityStartTime;

    public void CheckPlayerLight(Dictionary<string, object?> lights)
    {
        foreach (var name in lights.Keys)
            Find(name)?.SetValue(Data, lights.Flag(name));
        RunLightState();
    }

    public void RunLightState()
    {
        var data = Data;
        foreach (var dot in _dots)
        {
            // One dot may stand for several lights.
            var lights = dot.RedDotEventName.Split('|').Select(Find).OfType<FieldInfo>().ToArray();
            if (lights.Length > 0)
                dot.SetRedDotActive(Array.Exists(lights, light => light.GetValue(data) is true));
        }

        OnBoxEvent.Raise(data.box);
        OnGiftLogEvent.Raise(data.giftLog);
        OnGiftMessageEvent.Raise(data.giftMessage);
        OnGiftEvent.Raise(data.giftLog || data.giftMessage);
        if (curType != eMenuType.eLobby)
            OnMenuEvent.Raise(data.entity);
        OnAchievementEvent.Raise(data.achievement);
        OnChatListEvent.Raise(data.chatList);
        OnGmListEvent.Raise(data.gmList);
        OnChatRoomEvent.Raise(data.chatRoom);
        OnEntityEvent.Raise(data.entity);
        OnSocialEvent.Raise(data.chatList || data.gmList || data.chatRoom);
        OnLoudPublicEvent.Raise(data.loudPublic);
        OnMonopolyEvent.Raise(data.monopoly, data.monopolyLog, data.collectionBook);
        OnPetTreasureHunterEvent.Raise(data.petTreasureHunter);
        OnPetGiftEvent.Raise(data.petGift);
        OnPetCultureEvent.Raise(data.petCulture);
        OnPetAlbumEvent.Raise(data.petAlbum);
        OnBagEvent.Raise(data.bag);
        OnPresentsEvent.Raise(data.presents);
    }

    void Set(string key, bool value)
    {
        Find(key)?.SetValue(Data, value);
        RunLightState();
    }

    void Take(Dictionary<string, object?> reply)
    {
        if (reply.Map("light") is { } lights)
            CheckPlayerLight(lights);
    }

    static FieldInfo? Find(string name) => Array.Find(Lights, light => light.Name == name);
}

/// <summary>Hands the lights of chats on to whoever shows them.</summary>
public sealed class RedDotProxy : MonoSingleton<RedDotProxy>
{
    public readonly BoolEvent OnSocialEvent = new(),
        OnChatRoomEvent = new(),
        OnGMChatEvent = new(),
        OnPrivateChatEvent = new();

    /// <summary>What the server tells is shown by the lights themselves.</summary>
    public void Initialize(Dictionary<string, object?> Rpcresult) { }

    public void ShowSocialRedDot(bool ctrl) => OnSocialEvent.Raise(ctrl);

    public void ShowChatRoomRedDot(bool ctrl) => OnChatRoomEvent.Raise(ctrl);

    public void ShowGMChatRedDot(bool ctrl) => OnGMChatEvent.Raise(ctrl);

    public void ShowPrivateChatRedDot(bool ctrl) => OnPrivateChatEvent.Raise(ctrl);
}
