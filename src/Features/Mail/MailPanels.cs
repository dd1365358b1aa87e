/// <summary>Words and pictures that all letters share.</summary>
static class MailLook
{
    public static Sprite IconOf(string icon, float size = 44) =>
        Look.Emoji(
            icon switch
            {
                "chip" or "0" => "🪙",
                "gold" or "1" => "🥇",
                "gift" or "2" => "🎁",
                "diamond" or "3" => "💎",
                _ => "✉️",
            },
            size
        );

    /// <summary>What marks a special letter.</summary>
    public static Sprite MarkOf(MailData mail) => Look.Emoji(mail.isNew ? "🌟" : "🔥", 44);

    public static string SenderOf(MailData mail) => Wording.Of(mail.class1 == "operation" ? "13004" : "13003");

    /// <summary>The key of the question whether a letter is to be thrown away.</summary>
    public const int Delete = 13012;

    public static void AskToDelete(string id, StringEvent told, int key = Delete) =>
        WindowManager.Instance.Confirm(Wording.Of($"{key}"), () => told.Raise(id));

    public static void Go(MailData mail)
    {
        if (mail.goData.path.Length > 0)
            CallerProxy.Instance.Analysis(mail.goData.path);
        else
            MailProxy.OpenURL(mail.goData.url);
    }
}

/// <summary>The window's list: whether there is anything in it.</summary>
public sealed class MailPanel : Component
{
    public readonly SceneEvent _OnOpenMailPanel = new(),
        _OnCloseMailPanel = new(),
        _OnShowMail = new(),
        _OnShowEmptyMail = new();

    public void OpenMailPanel() => _OnOpenMailPanel.Raise();

    public void CloseMailPanel() => _OnCloseMailPanel.Raise();

    public bool CheckHaveMail() => MailProxy.Instance.MailDataList.Count > 0;

    /// <summary>With the place of the letter that is read: a special one lies on other paper.</summary>
    public readonly IntEvent _NormalMailDetail = new(),
        _SpecialMailDetail = new();

    public void ShowNormalMailPanel(int index) => _NormalMailDetail.Raise(index);

    public void ShowSpecialMailPanel(int index) => _SpecialMailDetail.Raise(index);

    /// <summary>What is laid out anew with the list.</summary>
    public SceneObject? _BoardPanel { get; set; }

    public void ResetViewport()
    {
        if (_BoardPanel is { } board)
            ResetLayout(board);
    }

    public static void ResetLayout(SceneObject rect) => rect.Arrange();

    public void ShowMailPanel() => (CheckHaveMail() ? _OnShowMail : _OnShowEmptyMail).Raise();
}

/// <summary>Marks a letter in the list.</summary>
public sealed class MailItem : Component;

/// <summary>One letter in the list.</summary>
public sealed class MailItemPanel : Component
{
    public required Image _HeaderImage { get; init; }

    public required Label _TitleText { get; init; }

    public required SceneObject _CollectButton { get; init; }

    public required SceneObject _OpenBoxButton { get; init; }

    public required SceneObject _GoButton { get; init; }

    public required SceneObject _ViewButton { get; init; }

    public required SceneObject _DeleteButton { get; init; }

    /// <summary>Seen in place of the icon where a special letter has a picture.</summary>
    public required SceneObject _TitleBanner { get; init; }

    public readonly IntEvent _OnOpenDetailPanelClick = new(),
        _OnSetItemTime = new();

    /// <summary>With the letter's id.</summary>
    public readonly StringEvent _OnCollectClick = new(),
        _OnDeleteClick = new(),
        _OnViewClick = new();

    /// <summary>The player follows the letter's way.</summary>
    public readonly SceneEvent _DoBeforeGo = new();

    /// <summary>What it is about; of a special letter its second title, which a picture leaves empty.</summary>
    public readonly StringEvent _OnContent = new(),
        _OnContentDetail = new();
    public readonly StringEvent _OnSetBannerPic = new();
    public readonly BoolEvent _OnRead = new();

    int _MailIndex;

    /// <summary>None at a place beyond the list.</summary>
    MailData? Mail => MailProxy.Instance.MailDataList.ElementAtOrDefault(_MailIndex);

    /// <summary>Which letter the row's buttons mean from now on.</summary>
    public void CheckMailType(int index) => _MailIndex = index;

    public void CheckIconType(int index) => CheckMailType(index);

    public void GetDate(int index)
    {
        CheckMailType(index);
        if (Mail is not { } mail)
            return;
        SetItem(mail);
        CheckListButtonType(index);
    }

    /// <summary>Takes up a special letter by its place in the list.</summary>
    public void GetSpDate(int index)
    {
        CheckIconType(index);
        if (Mail is not { } mail)
            return;
        SetSpItem(mail);
        CheckListButtonType(index);
    }

    public void SetItem(MailData mail) => Fill(mail, MailLook.IconOf(mail.icon), MailLook.SenderOf(mail), _OnContent, mail.title, "");

    /// <summary>Special letters have a title of their own in place of the sender, and a picture in place of words.</summary>
    public void SetSpItem(MailData mail) => Fill(mail, MailLook.MarkOf(mail), mail.title, _OnContentDetail, mail.title2, mail.pic2);

    void Fill(MailData mail, Sprite icon, string title, StringEvent told, string words, string picture)
    {
        (_HeaderImage.Sprite, _TitleText.Text, _TitleBanner.Active) = (icon, title, picture.Length > 0);
        if (picture.Length > 0)
            _OnSetBannerPic.Raise(picture);
        told.Raise(picture.Length > 0 ? "" : words);
        _OnRead.Raise(mail.isRead);
        _OnSetItemTime.Raise(UTC.GetPeriodTime(mail.publishDate));
    }

    public void CheckListButtonType(int index)
    {
        var mail = MailProxy.Instance.MailDataList[index];
        var isChest = mail.class1 == "treasureBox";
        _CollectButton.Active = mail.listButton == "collect" && !isChest;
        _OpenBoxButton.Active = mail.listButton == "collect" && isChest;
        _GoButton.Active = mail.listButton == "go";
        _ViewButton.Active = mail.listButton == "view";
        _DeleteButton.Active = mail.listButton == "delete";
    }

    /// <summary>Those stand beside the letter that is read, not in its row.</summary>
    public void CheckDetailButtonType(int index) { }

    public void ButtonClickOpenDetailPanel() => _OnOpenDetailPanelClick.Raise(_MailIndex);

    public void CollectRequest()
    {
        if (Mail is { } mail)
            _OnCollectClick.Raise(mail.id);
    }

    /// <summary>A letter is read once.</summary>
    public void ViewRequest()
    {
        if (Mail is { isRead: false } mail)
            _OnViewClick.Raise(mail.id);
    }

    /// <param name="key">Of the question's text.</param>
    public void DeleteRequest(int key)
    {
        if (Mail is { } mail)
            MailLook.AskToDelete(mail.id, _OnDeleteClick, key);
    }

    public void GoClick()
    {
        if (Mail is not { } mail)
            return;
        _DoBeforeGo.Raise();
        MailLook.Go(mail);
    }
}

/// <summary>The letter that is being read.</summary>
public sealed class MailOpenPanel : Component
{
    public required Image _HeaderImage { get; init; }

    /// <summary>Whether a special letter is new or much asked for.</summary>
    public required Image _HeaderImage2 { get; init; }

    public required SceneObject _BannerImage { get; init; }

    public required Label _TitleText { get; init; }

    /// <summary>By what a letter's button does: "collect", "open" for a chest, "delete", "go", "join", "joined", "view".</summary>
    public required Dictionary<string, SceneObject> Buttons { get; init; }

    /// <summary>Lead back to the list; the second one where a letter has no other button.</summary>
    public required SceneObject _BackButton { get; init; }

    public required SceneObject _SingleBackButton { get; init; }

    public readonly StringEvent _OnSetBanner = new(),
        _OnContent = new(),
        _OnDetailContent = new();

    /// <summary>With the letter's id.</summary>
    public readonly StringEvent _OnDeleteClick = new(),
        _OnJoinClick = new(),
        _OnCollectClick = new(),
        _OnViewClick = new();

    public readonly IntEvent _OnSetDiffTime = new();

    /// <summary>With the letter's place in the list.</summary>
    public readonly IntEvent _OnOpenDetailPanelClick = new();

    public readonly SceneEvent _OnCloseDetailDetailPanel = new();

    /// <summary>Another letter fills the panel, which wants to be laid out.</summary>
    public readonly SceneEvent _OnResetLayout = new();

    /// <summary>With what it holds.</summary>
    public readonly SceneEvent<MailCollectData> OnRewards = new();

    string _id = "";

    MailData? Mail => MailProxy.Instance.Find(_id);

    public void OpenPanel(int index) => _OnOpenDetailPanelClick.Raise(index);

    public void ClosePanel() => _OnCloseDetailDetailPanel.Raise();

    public void GetDate(int index)
    {
        if (MailProxy.Instance.MailDataList.ElementAtOrDefault(index) is not { } mail)
            return;
        Debug.LogFormat("[MAILBOX] normal open getData index:{0}.", index);
        _id = mail.id;
        // Some letters want to be told that they were read.
        if (mail is { isRead: false, detailButton: not "view" })
            MailProxy.Instance.DoSendServerRead(index);
        Refresh();
    }

    /// <summary>The list has changed. A letter that has gone is not shown any more.</summary>
    public void Refresh()
    {
        Owner.Active = Mail is not null;
        if (Mail is not { } mail)
            return;
        SetItem(mail);
        CheckDetailButtonType(mail);
        CheckDetailTopButtonType(mail);
        DoResetLayout();
    }

    public void DoResetLayout() => _OnResetLayout.Raise();

    public void ResetThisLayout() => ResetLayout(Owner);

    public static void ResetLayout(SceneObject rect) => rect.Arrange();

    public static void GameObjActive(SceneObject? item) => item?.Active = true;

    public static void GameObjInActive(SceneObject? item) => item?.Active = false;

    public void Close()
    {
        _id = "";
        Refresh();
    }

    public void SetItem(MailData mail)
    {
        _HeaderImage.Sprite = MailLook.IconOf(mail.icon, 56);
        _HeaderImage2.Sprite = MailLook.MarkOf(mail);
        _TitleText.Text = MailLook.SenderOf(mail);
        _OnContent.Raise(mail.title);
        _OnSetDiffTime.Raise(UTC.GetPeriodTime(mail.publishDate));
        if (mail.pic.Length > 0)
        {
            GameObjActive(_BannerImage);
            _OnSetBanner.Raise(mail.pic);
        }
        else
        {
            GameObjInActive(_BannerImage);
        }

        OnRewards.Raise(mail.detailButton == "collect" ? mail.collectData : default);
        _OnDetailContent.Raise(mail.body);
    }

    public void CheckDetailButtonType(MailData mail)
    {
        (_SingleBackButton.Active, _BackButton.Active) = (mail.detailButton == "hide", mail.detailButton != "hide");
        ShowButton(mail, mail.detailButton);
    }

    /// <summary>What the letter's row offers, where that is to take something out of it or to throw it away.</summary>
    public void CheckListButtonType(MailData mail) => ShowButton(mail, mail.listButton is "collect" or "delete" ? mail.listButton : "");

    void ShowButton(MailData mail, string type)
    {
        var shown = type == "collect" && mail.class1 == "treasureBox" ? "open" : type;
        foreach (var (kind, button) in Buttons)
            button.Active = kind == shown;
    }

    /// <summary>A letter that can be thrown away, or that asks to join, may lead somewhere all the same. One that is read has been viewed.</summary>
    public void CheckDetailTopButtonType(MailData mail)
    {
        Buttons["go"].Active |= mail is { detailButton: "delete" or "join" or "joined", listButton: "go" };
        Buttons["view"].Active |= mail is { detailButton: "delete", listButton: "view", isRead: false };
    }

    public void CollectRequest()
    {
        if (Mail is not { } mail)
            return;
        var holds = mail.collectData;
        var full = holds switch
        {
            { gold: -1 } => "a101",
            { chip: -1 } => "a102",
            { diamond: -1 } => "a103",
            { freespin: -1 } => "a104",
            _ => "",
        };
        if (full.Length > 0)
            WindowManager.Instance.PromptSuccess(Wording.Of(full));
        else
            _OnCollectClick.Raise(mail.id);
    }

    public void DeleteRequest()
    {
        if (Mail is { } mail)
            MailLook.AskToDelete(mail.id, _OnDeleteClick);
    }

    public void ViewRequest()
    {
        if (Mail is { isRead: false } mail)
            _OnViewClick.Raise(mail.id);
    }

    public void JoinRequest()
    {
        if (Mail is { } mail)
            _OnJoinClick.Raise(mail.id);
    }

    public void GoClick()
    {
        if (Mail is { } mail)
            MailLook.Go(mail);
    }
}
