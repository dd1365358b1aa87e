/// <summary>The store: one window whose content is one of several. Whatever leads here names the content by a tag.</summary>
public sealed class MainStoreUI : Component
{
    public enum eStoreUIState
    {
        None,
        Deposit,
        MyVIP,
        VIPInfo,
        Novice,
        New_Deposit,
        PeriodPack,
    }

    public sealed class StoreStateEvent
    {
        public eStoreUIState UIState;
        public readonly SceneEvent OnOpenEvent = new(),
            OnCloseEvent = new();
    }

    /// <summary>What the store can show.</summary>
    public StoreStateEvent[] _StateEvents = [];

    public readonly SceneEvent _OpenMainStoreUI = new(),
        _CloseMainStoreUI = new();

    /// <summary>What a press in the store sounds like, and its end.</summary>
    public readonly SceneEvent _OnClickAudio = new(),
        _OnCloseAudio = new();

    /// <summary>With a ticket that is good for one look at the store's page.</summary>
    public required Ask Ticket { get; init; }

    StoreStateEvent _CurrentState = new();

    public eStoreUIState CurrentState
    {
        get => _CurrentState.UIState;
        set
        {
            if (_CurrentState.UIState == value || Find(value) is not { } next)
                return;
            _CurrentState.OnCloseEvent.Raise();
            _CurrentState = next;
            next.OnOpenEvent.Raise();
        }
    }

    public static eStoreUIState GetEStoreUIState(string tag) =>
        tag.ToUpperInvariant() switch
        {
            "MYVIP" => eStoreUIState.MyVIP,
            "NOVICE" => eStoreUIState.Novice,
            "VIPINFO" => eStoreUIState.VIPInfo,
            "PERIODPACK" => eStoreUIState.PeriodPack,
            _ => eStoreUIState.Deposit,
        };

    public void OpenMainStoreUI() => Open(eStoreUIState.Deposit);

    public void OpenMainStoreUI(string tag) => Open(GetEStoreUIState(tag));

    public void OpenSpecialPanel(string tag) => CurrentState = GetEStoreUIState(tag);

    public void CloseMainStoreUI()
    {
        _CurrentState.OnCloseEvent.Raise();
        _CloseMainStoreUI.Raise();
    }

    public void ClickAudio() => _OnClickAudio.Raise();

    public void CloseAudio() => _OnCloseAudio.Raise();

    /// <summary>
    /// Goes on in the browser. The page gets a ticket that works once, never what the player signs in with; only an older server's page
    /// knows nothing else.
    /// </summary>
    public void OpenPaymentRedirectProxy()
    {
        if (PlayerProxy.IsPurseCounted)
            Ticket.Send([], static reply => OpenPage(reply.Text("ticket")));
        else
            OpenPage(SystemProxy.Instance._ZelkToken);

        static void OpenPage(string key) =>
            OpenCheckout($"{SharedInformationProxy.Instance.PaymentRedirectServer}?zelkToken={Uri.EscapeDataString(key)}");
    }

    /// <summary>A page can only be paid at in a browser. Who has none is told so.</summary>
    public static void OpenCheckout(string address) =>
        Refusals.Prompt(World.Current.Device.OpenLink(address) ? "pay.browser" : "pay.noBrowser");

    public void MainStoreUIPromt(string key = "BET0020") => Refusals.Prompt(key);

    void Open(eStoreUIState state)
    {
        if (Find(state) is not { } entry)
        {
            MainStoreUIPromt("BET0035");
            return;
        }

        _CurrentState = entry;
        _OpenMainStoreUI.Raise();
        entry.OnOpenEvent.Raise();
    }

    StoreStateEvent? Find(eStoreUIState state) => Array.Find(_StateEvents, entry => entry.UIState == state);
}

/// <summary>The strip below all of it: the player's VIP level, and how far the next one is.</summary>
public sealed class MainStoreUI_UIBelow : Component
{
    public enum eMyVIPType
    {
        eTop,
        eNomal,
    }

    public sealed class MyVIPStateEvent
    {
        public eMyVIPType Status = eMyVIPType.eNomal;
        public readonly SceneEvent OnEvent = new();
    }

    public required MyVIPStateEvent[] _OnStateEvents { get; init; }

    public required VIPLevelParameter _VIPLevelParameter { get; init; }

    public readonly SpriteEvent _VipNowLevelSprite = new();
    public readonly StringEvent _VipNowLevelText = new(),
        _VipNextLevelText = new();
    public readonly IntEvent _TotalVipPoint = new(),
        _RemainVipPoint = new(),
        _OnVip = new();
    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    MyVIPStateEvent _OnCurrentStatus = new();

    public eMyVIPType MyVIPType
    {
        get => _OnCurrentStatus.Status;
        set => _OnCurrentStatus = Array.Find(_OnStateEvents, state => state.Status == value) ?? _OnCurrentStatus;
    }

    public void OpenPanel()
    {
        var (player, rows) = (PlayerProxy.Instance, _VIPLevelParameter.VIPLevels.Length);
        var next = Math.Clamp(player.Vip + 1, 0, rows - 1);
        var (now, then) = (
            _VIPLevelParameter.GetVipLevel(player.HiddenVIP6 ? player.Vip - 1 : player.Vip),
            _VIPLevelParameter.GetVipLevel(next)
        );
        _TotalVipPoint.Raise(player.VipExp);
        _RemainVipPoint.Raise(player.GetVipUpgradeRule(next) - player.VipExp);
        MyVIPType = rows == player.Vip + 1 ? eMyVIPType.eTop : eMyVIPType.eNomal;
        _OnVip.Raise(player.Vip);
        _OnCurrentStatus.OnEvent.Raise();
        _VipNowLevelSprite.Raise(now.Icon);
        _VipNowLevelText.Raise(now.MemberName);
        _VipNextLevelText.Raise(then.MemberName);
        _OpenPanel.Raise();
    }

    public void ClosePanel() => _ClosePanel.Raise();
}
