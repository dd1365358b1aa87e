/// <summary>The pictures with which the house leads players on. They slide through the lobby's hero.</summary>
public sealed class LobbyBannerProxy : CallAPISingletion<LobbyBannerProxy>
{
    public record struct BannerData(string ImageUrl, string Url, string UrlOpenBlank);

    const string Path = "/api/lobby/banner";

    /// <summary>
    /// Seconds that one banner stays. The page loop gets it as its pace, and the hero multiplies it
    /// by the number of banners, so both must go on using the same value or the strip would be
    /// hidden in mid-round.
    /// </summary>
    const double Each = 5;

    /// <summary>
    /// Replaced as a whole by each reply. Its order is that of _bannerItems: the item at position i
    /// shows the entry at position i.
    /// </summary>
    BannerData[] _bannerData = [];
    SceneObject[] _bannerItems = [];

    public required Pool _bannerSample { get; init; }

    public required SceneObject _bannerRoot { get; init; }

    public readonly SceneEvent _OnNoData = new();

    /// <summary>With how many there are, when they stand.</summary>
    public readonly IntEvent OnShown = new();

    /// <summary>
    /// Needs the scene's "Hot" object and its LobbyHero to exist already, so LobbyHero.Build has to
    /// run first; both lookups are taken as not null.
    /// </summary>
    public static void Build(ScenePlaces places)
    {
        var strip = places.Scene.FindObject("Hot")!.Child("Banners").Fill();
        // Hidden until the hero gives the banners their turn; LobbyHero alone switches the strip
        // on and off after this.
        strip.Active = false;
        strip.Add(new Group { Clips = true, Rounding = 24 });
        var row = strip.Child("Row").Fill();
        var (backs, lights) = (Lamps("Lamps"), Lamps("Lit lamps"));
        var pages = strip.Add(
            new BannerPlayLoopController
            {
                PageRoot = row,
                SampleWidth = strip,
                NewsPlayDuration = (float)Each,
                PageLightRoot = lights,
                PageLightBackRoot = backs,
                LightSampleItem = Lamp(isLit: true),
                LightBackSampleItem = Lamp(isLit: false),
            }
        );
        var samples = places
            .Scene.Child("Banner samples")
            .Add(new Pool { Template = "Banner", Build = item => LobbyBannerItem.Build(item, places.Managers.Caller) });
        var proxy = places
            .Scene.Child("Banner list")
            .Add(
                new LobbyBannerProxy
                {
                    _rpcRequester = places.Managers.Requester,
                    _apiEventSwitchers = [new() { EventName = Path, IsQuiet = true }],
                    _bannerSample = samples,
                    _bannerRoot = row,
                }
            );
        var hero = places.Scene.Get<LobbyHero>()!;
        hero.Banners = strip;
        proxy.OnShown.To(pages, static (p, _) => p.OnInitial());
        // The turn is just long enough for one round: with 3 banners it is 3 * 5 = 15 seconds.
        proxy.OnShown.To(count => hero.BannersStay = count * Each);
        // Zero takes the banners out of the hero's turns. A strip that is showing at that moment
        // stays until the next turn hides it.
        proxy._OnNoData.To(() => hero.BannersStay = 0);
        places.Managers.Starter.OnStart.To(proxy, static p => p.GetBannerData());

        SceneObject Lamps(string name)
        {
            var lamps = strip.Child(name).Corner(0.5f, 0);
            (lamps.AnchoredPosition, lamps.Size) = (new(0, 10), new(200, 14));
            lamps.Add(new RowLayout { Spacing = new(6, 0), Across = Align.Middle });
            return lamps;
        }

        Pool Lamp(bool isLit) =>
            strip
                .Child($"Lamp {isLit}")
                .Add(new Pool { Template = "Lamp", Build = item => item.At(0, 0, 12, 12).Draw(NewsLook.Lamp(isLit)) });
    }

    public void GetBannerData() => GetRequest(Path, "GET", null, new() { ["osType"] = "a" }, reply =>
        {
            _bannerData =
            [
                .. reply
                    .Maps("data")
                    .Select(static banner => new BannerData(banner.Text("image"), banner.Text("url"), banner.Text("urlOpenBlank"))),
            ];
            // The old items have to go back before the array is overwritten, as it holds the only
            // list of what is to be despawned; otherwise they would stay in the row beside the new
            // ones.
            DespawnObject();
            _bannerItems = new SceneObject[_bannerData.Length];
            for (var i = 0; i < _bannerItems.Length; i++)
            {
                _bannerItems[i] = _bannerSample.Spawn(_bannerRoot).Fill();
                // SetData reads entry i back through the proxy, so _bannerData must be filled
                // before this loop.
                _bannerItems[i].Get<LobbyBannerItem>()!.SetData(i);
            }

            // Raised only after the row is filled, since the page loop begins anew on OnShown. A
            // reply without banners raises _OnNoData instead, never both.
            if (_bannerItems.Length == 0)
                _OnNoData.Raise();
            else
                OnShown.Raise(_bannerItems.Length);
        });

    public BannerData[] GetBannerDataArray() => _bannerData;

    public void DespawnObject()
    {
        foreach (var item in _bannerItems)
            item.Despawn();
        // Emptied so that a second call finds nothing and no item is despawned twice.
        _bannerItems = [];
    }
}

/// <summary>One banner. A press leads to a page on the web or to a place in the game.</summary>
public sealed class LobbyBannerItem : Component
{
    /// <summary>
    /// Until SetData has run this is a default struct, whose strings are null despite their type.
    /// </summary>
    LobbyBannerProxy.BannerData _bannerData;

    public readonly StringEvent _OnImage = new(),
        _OnUrlOpenBlank = new(),
        _OnOpenUrl = new(),
        _OnInAppPath = new();

    public static void Build(SceneObject item, CallerProxy caller)
    {
        var banner = item.Add(new LobbyBannerItem());
        // Where no picture comes, nobody takes the banner for the game that lies under it.
        item.Child("Ground").Fill().Draw(Look.Panel(Palette.Night));
        var picture = item.Child("Picture").Fill().Add(new Image());
        var name = item.Child("Name").Corner(0.5f, 0);
        (name.AnchoredPosition, name.Size) = (new(0, 30), new(LobbyLook.Hero.X - 30, 70));
        var words = name.Write("", Styles.Golden.Sized(27) with { Wrap = true });
        var show = NewsLook.Show(picture, () => item.Size);
        // The picture is fetched for the item's size, so a new size asks for it again. That can
        // happen before SetData, hence the fallback for a null address.
        item.Resized.To(banner, static b => b._OnImage.Raise(b._bannerData.ImageUrl ?? ""));
        banner._OnImage.To(show);
        banner._OnImage.To(words, static (label, address) => label.Text = NewsLook.NameOf(address));
        // "y" passes Url on as a web address, "n" as a path inside the game. Any other value
        // leaves the press without effect.
        banner._OnUrlOpenBlank.To(banner, static (b, way) =>
        {
            if (way == "y")
                b.OpenUrl();
            else if (way == "n")
                b.OpenInAppPath();
        });
        // An address that doesn't pass the check is dropped silently.
        banner._OnOpenUrl.To(static address =>
        {
            if (RemotePictures.IsWebAddress(address))
                PageReader.OpenOutside(address);
        });
        banner._OnInAppPath.To(caller, static (c, path) => c.Analysis(path));
        item.Add(new Button()).OnClick.To(banner, static b => b.CheckUrlOpenBlank());
    }

    public void SetData(int index)
    {
        // The index must lie within the proxy's present list. The entry is copied, so a later
        // reply changes this banner only through another SetData.
        _bannerData = LobbyBannerProxy.Instance.GetBannerDataArray()[index];
        _OnImage.Raise(_bannerData.ImageUrl);
    }

    public void CheckUrlOpenBlank() => _OnUrlOpenBlank.Raise(_bannerData.UrlOpenBlank);

    public void OpenUrl() => _OnOpenUrl.Raise(_bannerData.Url);

    public void OpenInAppPath() => _OnInAppPath.Raise(_bannerData.Url);
}
