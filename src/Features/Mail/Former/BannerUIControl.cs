/// <summary>One picture that sells something, or leads to a page or to a place in the game.</summary>
public sealed class BannerUIControl : MailBaseUI
{
    const float High = 150;

    static readonly Vector2 Picture = new(300, 134);

    /// <summary>
    /// Blank until MailBannerSetting is called, so BannerId and MailClickTypeState can be read
    /// before that.
    /// </summary>
    MailBanner _BannerData = new();

    public required BannerButtonSwitcher Switcher { get; init; }

    public required Label Name { get; init; }

    public required Button Button { get; init; }

    /// <summary>What the button buys.</summary>
    string _product = "";

    public readonly MailBannerResponseEvent _OnStart = new();

    public readonly StringEvent _OnPicByUrl = new(),
        _OnBuyItem = new();

    public readonly SceneEvent OnClick = new();

    public string BannerId => _BannerData.id;

    public eMailBannerClickState MailClickTypeState => _BannerData.MailClickTypeState;

    /// <summary>
    /// A press goes from the button through ButtonClick, OnClick and RunEvent to Switcher.Click,
    /// and from there to one of the ways below. All listeners are tied here, before
    /// MailBannerSetting raises the first data.
    /// </summary>
    public static void Build(SceneObject row)
    {
        Begin(row, High);
        var picture = row.Child("Picture").At((Picture.X - Wide) / 2 + 10, 0, Picture.X, Picture.Y);
        picture.Add(new Group { Clips = true, Rounding = 14 });
        var button = row.Button("", Tone.Gold, Wide / 2 - 214, -34, 240, 52, 18);
        var banner = row.Add(
            new BannerUIControl
            {
                Switcher = row.Add(new BannerButtonSwitcher()),
                Button = button,
                Name = row.Child("Name").At(Wide / 2 - 214, 30, 390, 60).Write("", Styles.Golden.Sized(23) with { Wrap = true }),
            }
        );
        // A banner that sells and has an offer shows the gold of its first offer here and the
        // price on its button. Any other shows the name of its picture; gold that can't be read
        // counts as 0.
        banner.Name.Follow(banner._OnStart, static data => WordsOf(data).Name);
        button.TextOf().Follow(banner._OnStart, static data => WordsOf(data).Way);
        banner._OnPicByUrl.To(NewsLook.Show(picture.Child("Image").Fill().Add(new Image()), static () => Picture));
        // Zip pairs these with Switcher._StateEvents by position alone, so both must keep the same
        // order: buy, web view, browser, place in the game. A surplus entry on either side would
        // be dropped without an error.
        Action<BannerUIControl>[] ways =
        [
            static b => b._OnBuyItem.Raise(b._BannerData.refId),
            static b => MailBoxProxy.ShowWebView(b._BannerData.url, b._BannerData.goUrl, b._BannerData.goPath),
            static b => OpenURL(b._BannerData.url),
            static b => CallerProxy.Instance.Analysis(b._BannerData.path),
        ];
        foreach (var (way, state) in ways.Zip(banner.Switcher._StateEvents))
            state.OnClick.To(banner, way);
        // The refId that the event carries is ignored: what is bought is _product, which
        // SetIAPButtonID has set.
        banner._OnBuyItem.To(banner, static (b, _) => CallerProxy.Instance.IAPClick(b._product, ""));
        banner.OnClick.To(banner, static b => b.RunEvent());
        button.OnClick.To(banner, static b => b.ButtonClick());
    }

    /// <summary>
    /// Raises nothing, so the picture and the words stay. The blank data has the click type None
    /// while Switcher keeps its former state, so a press on a former offer no longer runs its way.
    /// </summary>
    public void Init() => _BannerData = new();

    public void MailBannerSetting(MailBanner? data)
    {
        // Without data the row keeps what it showed before.
        if (data is null)
            return;
        // Must be set before SetBannerClickType, because SetIAPButtonID reads the click type from
        // _BannerData and not from the argument.
        _BannerData = data;
        _OnStart.Raise(data);
        _OnPicByUrl.Raise(data.pic);
        SetBannerClickType(data);
    }

    /// <summary>What it is called, and what its button says.</summary>
    static (string Name, string Way) WordsOf(MailBanner data) =>
        data is { MailClickTypeState: eMailBannerClickState.eBannerClickStateBuy, buy: [var offer, ..] }
            ? ($"🥇 {(double.TryParse(offer.chip, out var gold) ? gold : 0):N0}", $"{offer.currency} {offer.price}")
            : (
                NewsLook.NameOf(data.pic),
                Wording.Of(data.MailClickTypeState == eMailBannerClickState.eBannerClickStateWebView ? "mail.view" : "mail.go")
            );

    public void SetBannerClickType(MailBanner data)
    {
        Switcher.State = data.MailClickTypeState;
        // The first offer counts, which MailBanner.Read takes from "google". With no offer the
        // product is empty, and a banner that sells gets an unusable button; the other kinds stay
        // usable.
        SetIAPButtonID(data.buy.FirstOrDefault()?.productId ?? "");
    }

    /// <summary>One that has nothing to sell can't be bought.</summary>
    public void SetIAPButtonID(string ID) =>
        (_product, Button.Usable) = (ID, ID.Length > 0 || MailClickTypeState != eMailBannerClickState.eBannerClickStateBuy);

    /// <summary>The row may have shown another picture before. One that leads nowhere doesn't take its way.</summary>
    public void RunEvent()
    {
        if (Switcher.State == MailClickTypeState)
            Switcher.Click();
    }

    public void ButtonClick() => OnClick.Raise();
}
