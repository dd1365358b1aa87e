using SkiaSharp;

/// <summary>Tells the player's own page all that it shows.</summary>
public sealed class ProfileAccount : Component
{
    public required VIPLevelParameter VIPLevelParameter { get; init; }

    /// <summary>Leads to the social network, for whoever is not linked with it yet.</summary>
    public SceneObject? FbGameObject { get; set; }

    /// <summary>What stands on the page's tab, where that is written in another colour while the page is closed.</summary>
    public Label? ButtonText { get; init; }

    public readonly SceneEvent OpenAccount = new(),
        CloseAccount = new(),
        TopLevel = new(),
        BottomLevel = new();

    public readonly DoubleEvent PlayerQuarvel = new(),
        PlayerChip = new();
    public readonly FloatEvent PlayerTicket = new();
    public readonly StringEvent PlayerName = new(),
        PlayerIntro = new(),
        PlayerUID = new(),
        PlayerHeaderPic = new(),
        PlayerLocate = new(),
        PlayerTelBinding = new(),
        PlayerTel = new();
    public readonly IntEvent PlayerLv = new(),
        PlayerCredit = new(),
        PlayerLvRequest = new(),
        PlayerLvExp = new();
    public readonly BoolEvent PlayerFBAccount = new(),
        PlayerFBConnected = new(),
        PlayerLineConnected = new();

    /// <summary>With a time in Unix seconds.</summary>
    public readonly LongEvent PlayerLastLogin = new();

    /// <summary>With the time in Unix seconds, and where the player is.</summary>
    public readonly LongStringEvent PlayerLastLogout = new();

    public readonly StringEvent OnRichRankEvent = new(),
        OnActiveRankEvent = new();

    public readonly IntEvent PlayerVipStatus = new(),
        PlayerVip = new(),
        PlayerVipRequest = new(),
        PlayerNextVip = new(),
        PlayerVipRemain = new();
    public readonly BoolEvent PlayerHiddenVIP6 = new();

    public void OpenProfileAccount()
    {
        OpenAccount.Raise();
        ShowPlayerProperty();
        ShowPlayerVip();
        TabText.Show(ButtonText, isOpen: true);
        var player = PlayerProxy.Instance;
        if (player is { RegType: "AN", GetTelStatus: "unverified", getIsFacebookConnected: false })
            Refusals.Prompt("06066");
    }

    public void CloseProfileAccount()
    {
        CloseAccount.Raise();
        TabText.Show(ButtonText, isOpen: false);
    }

    protected override void Hidden() => CloseProfileAccount();

    /// <param name="isConnected">1 where the account is linked, 0 where it isn't.</param>
    public void ShowFBConnectBtn(int isConnected)
    {
        if (isConnected is 0 or 1)
            FbGameObject?.Active = isConnected == 0;
    }

    /// <summary>Gives a list of the player's last games a row for each.</summary>
    public void SetItemCount(DynamicScrollContent list)
    {
        list.ElementCount = PlayerProxy.Instance.GameRecordDates.Length;
        list.ReloadItmes();
    }

    public void ShowRanks()
    {
        OnRichRankEvent.Raise(Rank(PlayerProxy.Instance.RichRank));
        OnActiveRankEvent.Raise(Rank(PlayerProxy.Instance.ActiveRank));
    }

    public void ShowPlayerProperty()
    {
        var player = PlayerProxy.Instance;
        PlayerQuarvel.Raise(player.Gold);
        PlayerChip.Raise(player.Chip);
        PlayerTicket.Raise(player.Dimond);
        PlayerName.Raise(player.Name);
        PlayerIntro.Raise(player.Intro);
        PlayerLv.Raise(player.Level);
        PlayerCredit.Raise(player.Credit);
        PlayerLvRequest.Raise(player.maxExp);
        PlayerLvExp.Raise(player.Exp);
        PlayerUID.Raise(player.Id);
        PlayerHeaderPic.Raise(player.Pic);
        PlayerLocate.Raise(player.Locate);
        PlayerFBAccount.Raise(player.RegType == "AF");
        PlayerFBConnected.Raise(player.getIsFacebookConnected);
        PlayerLineConnected.Raise(player.GetIsLineConnected);
        PlayerTelBinding.Raise(player.GetTelStatus);
        PlayerTel.Raise(player.GetTel);
        PlayerLastLogin.Raise(player.LastLogin);
        PlayerLastLogout.Raise(player.LastLogout < 0 ? player.LastLogin : player.LastLogout, player.onlineStatus);
        ShowRanks();
    }

    public void ShowPlayerVip()
    {
        var (player, levels) = (PlayerProxy.Instance, VIPLevelParameter.VIPLevels);
        var (level, isHidden) = (player.Vip, player.HiddenVIP6);
        PlayerVipStatus.Raise(player.VipExp);
        PlayerVip.Raise(isHidden ? level - 1 : level);
        PlayerHiddenVIP6.Raise(isHidden);
        if (levels.Length == level + 1)
        {
            TopLevel.Raise();
            return;
        }

        if (level == levels[0].Level)
            BottomLevel.Raise();
        PlayerVipRequest.Raise(player.maxVipExp);
        PlayerNextVip.Raise(player.nextVipLevel);
        PlayerVipRemain.Raise(player.maxVipExp - player.VipExp);
    }

    public static string Rank(int rank) => rank == 0 ? "--" : $"{rank}";
}

/// <summary>What stands on a tab, where the colour says whether its page is open.</summary>
public static class TabText
{
    static readonly SKColor Closed = new(241, 174, 254, 150);

    public static void Show(Label? text, bool isOpen) => text?.Style = text.Style with { Color = isOpen ? SKColors.White : Closed };
}

/// <summary>The tabs of the player's own page.</summary>
public sealed class PlayerProfilePanel : Component
{
    public readonly SceneEvent OpenProfile = new(),
        CloseProfile = new();

    public void OpenPanel() => OpenProfile.Raise();

    public void ClosePanel() => CloseProfile.Raise();

    /// <summary>The tabs, where they lie over each other.</summary>
    public SceneObject? AccountBtn,
        GameRecordBtn,
        LuckyTimeRecordBtn;

    /// <summary>Lays the chosen tab over the others: 0 for the account, 1 for the games, 2 for the lucky times.</summary>
    public void ChangeButtonLayoutOrder(int Index)
    {
        var chosen = Index switch
        {
            0 => AccountBtn,
            1 => GameRecordBtn,
            2 => LuckyTimeRecordBtn,
            _ => null,
        };
        chosen?.SiblingIndex = int.MaxValue;
    }

    /// <summary>For developers: the notice of a game that has become free to play.</summary>
    public void TestGameUnlock() => NotificationProxy.Instance.Enqueue(new NotificationInfo { class1 = NotificationProxy.GameUnlock });

    /// <summary>A lucky time has no notice of its own that could be tried.</summary>
    public void TestLuckyTimeUnlock() { }

    /// <summary>All tabs are open from the first level on.</summary>
    public void CheckUnlockLv(int level) { }
}

/// <summary>The small things on a profile that can be pressed or that count time.</summary>
public sealed class PlayerProfileInfoPanel : Component
{
    public required Label PhoneConfrimkStateText { get; init; }

    public required Label AccountIdentifyText { get; init; }

    /// <summary>What the player has written to link his phone, where the page itself asks for it.</summary>
    public string CellPhoneCountryNumerText = "",
        CellPhoneNumerText = "",
        CellPhoneCodeText = "";

    public readonly StringEvent OnCellPhoneNumerSend = new(),
        OnCellPhoneCodeSend = new();

    public void GetPhoneCode() => OnCellPhoneNumerSend.Raise(CellPhoneCountryNumerText + CellPhoneNumerText);

    public void SendPhoneCode() => OnCellPhoneCodeSend.Raise(CellPhoneCodeText);

    public static string PhoneState(string status) =>
        status switch
        {
            "unverified" => Wording.Of("06041"),
            "verifying" => Wording.Of("06061"),
            "verified" => Wording.Of("06035"),
            _ => "",
        };

    public void CheckPhoneConfirmBtn() => PhoneConfrimkStateText.Text = PhoneState(PlayerProxy.Instance.GetTelStatus);

    public void CopyText() => Copy(AccountIdentifyText.Text);

    /// <summary>With the seconds since the player came, and since he went; and whether he is away at all.</summary>
    public readonly LongEvent OnLastLoginTimeSet = new(),
        OnLastLogoutTimeSet = new();

    public readonly BoolEvent OnLastLogoutBoolSet = new();

    public void SetLastLoginTime(long timeStamp) => OnLastLoginTimeSet.Raise(UTC.GetPeriodTime(timeStamp));

    public void SetLastLogoutTime(long timeStamp, string onlineStatus)
    {
        var isAway = onlineStatus == "offline";
        OnLastLogoutBoolSet.Raise(isAway);
        if (isAway)
            OnLastLogoutTimeSet.Raise(UTC.GetPeriodTime(timeStamp));
    }

    /// <summary>Whoever the player gives the text to finds him in the game.</summary>
    public void Invite()
    {
        SystemProxy.Instance.ShareText(
            Wording.Of("profile.inviteTitle"),
            Wording.Format("profile.invite", PlayerProxy.Instance.Name, AccountIdentifyText.Text)
        );
        Refusals.Prompt("profile.invited");
    }

    public static void Copy(string text)
    {
        World.Current.Device.Clipboard = text;
        Refusals.Prompt("a060");
    }
}
