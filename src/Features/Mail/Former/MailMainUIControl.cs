/// <summary>The older mailbox's window: messages and pictures in one column.</summary>
public sealed class MailMainUIControl : Component
{
    const float Wide = 860,
        High = 620;
    const double Leaving = 0.6;

    readonly List<MailUIControl> _messages = [];
    readonly List<SceneObject> _rows = [];

    public required SceneObject Column { get; init; }

    public required CoinFlight Coins { get; init; }

    public required Pool MailSample { get; init; }

    public required Pool BannerSample { get; init; }

    /// <summary>Whether there is nothing in the box.</summary>
    public readonly BoolEvent _OnHaveLetter = new();

    /// <returns>Opens the window.</returns>
    public static Action Build(ScenePlaces places)
    {
        var scene = places.Scene;
        var box = scene.Child("Older mail").Add(new MailBoxProxy { _RpcRequester = places.Managers.Requester });
        var dialog = Dialog.Build(scene, "mail.board", Wide, High, d => Fill(d, box, places.Coins));
        box._OnOpenPanel.To(dialog, static d => d.Open());
        box._OnCollectResponse.To(places.Lights, static (l, _) => l.getLight());
        NewDay.Watch(dialog, box.Request);
        return box.Request;
    }

    public void OpenMailUI(MailBoxListResponse response)
    {
        _OnHaveLetter.Raise(response.IsEmpty);
        CreateMail(response);
    }

    public void CreateMail(MailBoxListResponse response)
    {
        ClearMailData();
        foreach (var one in response.InOrder())
        {
            var row = (one is MailMsg ? MailSample : BannerSample).Spawn(Column);
            _rows.Add(row);
            if (one is MailBanner banner)
                row.Get<BannerUIControl>()!.MailBannerSetting(banner);
            else if (row.Get<MailUIControl>() is { } message)
            {
                message.MailMsgSetting((MailMsg)one);
                _messages.Add(message);
            }
        }
    }

    public void ClearMailData()
    {
        foreach (var row in _rows)
            row.Despawn();
        _rows.Clear();
        _messages.Clear();
    }

    /// <summary>What was taken goes, but not at once: whoever presses twice doesn't mean the row below.</summary>
    public void DoCollectResponse(MailBoxCollectResponse response)
    {
        if (_messages.Find(message => message.MailId == response.id) is not { } row)
            return;
        MailBoxProxy.Instance.RemoveMail(response.id);
        _messages.Remove(row);
        row.Collect.Owner.Active = false;
        if (response.chip > 0)
            Coins.Fly(row.Collect.Owner, response.chip);
        Run(Leave(row, response.id));
    }

    IEnumerator<Wait> Leave(MailUIControl row, string id)
    {
        yield return Wait.Seconds(Leaving);
        // It may show another one by now.
        if (row.MailId != id || !_rows.Remove(row.Owner))
            yield break;
        row.Owner.Despawn();
        _OnHaveLetter.Raise(MailBoxProxy.Instance.CurrentMailBoxResponse.IsEmpty);
    }

    static void Fill(Dialog dialog, MailBoxProxy box, CoinFlight coins)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        var list = panel.List(0, -36, Wide - 92, High - 150);
        var none = panel.Child("None").At(0, -36, Wide - 160, 60).Write("", Styles.Text.Colored(Palette.PaleGold)).Speak("mail.none").Owner;
        none.Active = false;
        var window = panel.Add(
            new MailMainUIControl
            {
                Coins = coins,
                Column = list.Content,
                MailSample = panel.Child("Messages").Add(new Pool { Template = "MailSample", Build = MailUIControl.Build }),
                BannerSample = panel.Child("Banners").Add(new Pool { Template = "BannerSample", Build = BannerUIControl.Build }),
            }
        );
        window._OnHaveLetter.To(none, static (n, isEmpty) => n.Active = isEmpty);
        box._OnResponse.To(window, static (w, response) => w.OpenMailUI(response));
        box._OnCollectResponse.To(window, static (w, response) => w.DoCollectResponse(response));
    }
}

/// <summary>What all in the column have in common: their row, and the way to a page.</summary>
public abstract class MailBaseUI : Component
{
    protected const float Wide = 736;

    protected static void Begin(SceneObject row, float high)
    {
        row.Size = new Vector2(Wide, high);
        row.Draw(Look.Tab(false));
    }

    protected static void OpenURL(string url)
    {
        if (url.Length > 0)
            PageReader.Open(url);
    }
}

/// <summary>One message: who sends it, and what can be taken out.</summary>
public sealed class MailUIControl : MailBaseUI
{
    const float High = 104;

    MailMsg _MsgData = new();

    public required PhotoSticker Face { get; init; }

    public required Image Game { get; init; }

    public required Label Name { get; init; }

    public required Label Content { get; init; }

    public required RewardStrip Rewards { get; init; }

    public required Button Collect { get; init; }

    public required Button Go { get; init; }

    public string MailId => _MsgData.id;

    eMailClickState _MailClickState =>
        _MsgData.class1 is >= 0 and < (int)eMailClickState.eMailClickTypeNone
            ? (eMailClickState)_MsgData.class1
            : eMailClickState.eMailClickTypeNone;

    public static void Build(SceneObject row)
    {
        Begin(row, High);
        var (collect, go) = (
            row.Button("mail.collect", Tone.Green, Wide / 2 - 84, 0, 132, 48, 17),
            row.Button("mail.go", Tone.Blue, Wide / 2 - 84, 0, 132, 48, 17)
        );
        var message = row.Add(
            new MailUIControl
            {
                Face = TalksPage.Photo(row.Child("Face").At(-Wide / 2 + 56, 0, 68, 68), 68),
                Game = row.Child("Game").At(-Wide / 2 + 84, -26, 34, 34).Add(new Image()),
                Name = row.Child("Name").At(-66, 32, 360, 26).Write("", Styles.Name.Sized(19)),
                Content = row.Child("Content").At(-66, 6, 360, 26).Write("", Styles.Left.Sized(15).Colored(Palette.PaleGold)),
                Rewards = RewardStrip.Build(row, -66, -27, 360, 30),
                Collect = collect,
                Go = go,
            }
        );
        message.Rewards.Owner.Get<RowLayout>()!.Across = Align.Start;
        foreach (var button in (Button[])[collect, go])
            button.OnClick.To(message, static m => m.RunEvent());
    }

    public void MailMsgSetting(MailMsg data)
    {
        _MsgData = data;
        var isShared = data.class1 == (int)eMailMsgType.eMailTypeMsgShare;
        Face.SpriteBasicPicture = MailBoxProxy.Instance.GetGameSpriteFromMailParameter(data.class1 == 0 ? "OfficialGM" : "giftPic");
        Face.PhotoStickerUrl = isShared ? data.from?.pic ?? "" : data.pic;
        (Game.Sprite, Name.Text, Content.Text) = (
            isShared ? MailBoxProxy.GetGameSprite(data.pic) : null,
            isShared ? data.from?.nickname ?? "" : data.title,
            data.body
        );
        Rewards.Show(Reward.Read(new() { ["chip"] = data.chip, ["diamond"] = data.ticket }));
        Collect.Owner.Active =
            _MailClickState is eMailClickState.eMailClickTypeMsgOfficialGift or eMailClickState.eMailClickTypeMsgShareGift;
        Go.Owner.Active = _MailClickState == eMailClickState.eMailClickStateMsgAnnouncement && data.go is not null;
    }

    public void RunEvent()
    {
        switch (_MailClickState)
        {
            case eMailClickState.eMailClickTypeMsgOfficialGift or eMailClickState.eMailClickTypeMsgShareGift:
                MailBoxProxy.Instance.RequestClick(MailId);
                break;
            case eMailClickState.eMailClickStateMsgAnnouncement when _MsgData.go is { url.Length: > 0 } link:
                OpenURL(link.url);
                break;
            case eMailClickState.eMailClickStateMsgAnnouncement when _MsgData.go is { path.Length: > 0 } way:
                CallerProxy.Instance.Analysis(way.path);
                break;
        }
    }
}

/// <summary>One picture that sells something, or leads to a page or to a place in the game.</summary>
public sealed class BannerUIControl : MailBaseUI
{
    const float High = 150;

    static readonly Vector2 Picture = new(300, 134);

    MailBanner _BannerData = new();

    public required Action<string> ShowPicture { get; init; }

    public required Label Name { get; init; }

    public required Button Button { get; init; }

    public static void Build(SceneObject row)
    {
        Begin(row, High);
        var picture = row.Child("Picture").At((Picture.X - Wide) / 2 + 10, 0, Picture.X, Picture.Y);
        picture.Add(new Group { Clips = true, Rounding = 14 });
        var button = row.Button("", Tone.Gold, Wide / 2 - 214, -34, 240, 52, 18);
        var banner = row.Add(
            new BannerUIControl
            {
                ShowPicture = NewsLook.Show(picture.Child("Image").Fill().Add(new Image()), static () => Picture),
                Button = button,
                Name = row.Child("Name").At(Wide / 2 - 214, 30, 390, 60).Write("", Styles.Golden.Sized(23) with { Wrap = true }),
            }
        );
        button.OnClick.To(banner, static b => b.RunEvent());
    }

    public void MailBannerSetting(MailBanner data)
    {
        _BannerData = data;
        ShowPicture(data.pic);
        (Name.Text, Button.TextOf().Text) = data is { MailClickTypeState: eMailBannerClickState.eBannerClickStateBuy, buy: [var offer, ..] }
            ? ($"🥇 {(double.TryParse(offer.chip, out var gold) ? gold : 0):N0}", $"{offer.currency} {offer.price}")
            : (
                NewsLook.NameOf(data.pic),
                Refusals.Text(data.MailClickTypeState == eMailBannerClickState.eBannerClickStateWebView ? "mail.view" : "mail.go")
            );
    }

    public void RunEvent()
    {
        switch (_BannerData.MailClickTypeState)
        {
            case eMailBannerClickState.eBannerClickStateBuy when _BannerData.buy is [var offer, ..]:
                CallerProxy.Instance.IAPClick(offer.productId, "");
                break;
            case eMailBannerClickState.eBannerClickStateWebView:
                MailBoxProxy.ShowWebView(_BannerData.url, _BannerData.goUrl, _BannerData.goPath);
                break;
            case eMailBannerClickState.eBannerClickStateBrowser:
                OpenURL(_BannerData.url);
                break;
            case eMailBannerClickState.eBannerClickStateAppOpen:
                CallerProxy.Instance.Analysis(_BannerData.path);
                break;
        }
    }
}
