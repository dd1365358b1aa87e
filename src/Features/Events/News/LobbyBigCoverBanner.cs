/// <summary>
/// Tells what is new, one piece of news after the other, on the first visit to the lobby and on every other one from then on. It waits
/// its turn among the windows that open by themselves.
/// </summary>
public sealed class LobbyBigCoverBanner : PanelProxy
{
    const float Wide = 880,
        High = 500,
        Picture = 340;

    /// <summary>Whoever has looked around for so long, with nothing to read, is not interrupted any more.</summary>
    const double Patience = 3;

    /// <summary>There while the news are on their way.</summary>
    public required SceneObject LoadingWaitPanel { get; init; }

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new(),
        _CallerProxyCallBack = new();
    public readonly StringEvent _BannerImage = new();

    readonly RoutineSlot _routine;
    NewsListData[] _NewsListData = [];
    int _NewsListDataIndex;
    double _here;

    public LobbyBigCoverBanner() => _routine = new RoutineSlot(this);

    public required SceneObject _GoToButton { get; init; }

    static NewsListProxy News => NewsListProxy.Instance;

    NewsListData Current => _NewsListData[_NewsListDataIndex];

    public static void Build(ScenePlaces places)
    {
        var dialog = Dialog.Build(places.Scene, "news.title", Wide, High);
        var panel = dialog.Panel;
        var (left, right, room) = (-Wide / 2 + 50 + Picture / 2, Picture / 2 + 18, Wide - Picture - 130);
        var picture = panel.Child("Picture").At(left, -26, Picture, Picture);
        var name = panel.Child("Name").At(right, 98, room, 76).Write("", Styles.Golden.Sized(31) with { Wrap = true });
        var text = panel.Child("Text").At(right, -24, room, 150).Write("", Styles.Reading.Sized(20));
        var go = panel.Button("mail.go", Tone.Green, right, -158, 240, 60);
        var banner = places
            .Scene.Child("Cover banner")
            .Add(new LobbyBigCoverBanner { _GoToButton = go.Owner, LoadingWaitPanel = WaitPanel.Build(places.Scene) });
        banner._BannerImage.To(NewsLook.Show(picture.Add(new Image()), () => picture.Size));
        banner._OpenPanel.To(banner, b => (name.Text, text.Text) = (b.Current.name, b.Current.lineMessage));
        banner._OpenPanel.To(dialog, static d => d.Open());
        banner._ClosePanel.To(dialog, static d => d.Close());
        banner.OnOpenPanel.To(banner, static b => b.Tell());
        var close = panel.IconButton("❌", Wide / 2 - 46, High / 2 - 46, 30);
        close.Key = Key.Escape;
        close.OnClick.To(banner, static b => b.ClosePanel());
        go.OnClick.To(banner, static b => b.Click());
        // Whoever goes somewhere has read enough.
        banner._CallerProxyCallBack.To(banner, static b => b.Leave());
        places.Managers.Starter.OnStart.To(banner, static b => b.Arrive());
    }

    /// <summary>Counts the visit.</summary>
    public void Arrive()
    {
        var (count, division) = (++News.ShowLobbyBannerCount, News.ShowLobbyBannerDivision);
        if ((division == 0 ? count : count % division) == 1)
            _routine.Start(Begin());
    }

    public void OpenPanel()
    {
        _OpenPanel.Raise();
        _BannerImage.Raise(Current.picNews);
        _GoToButton.Active = Current.urlOpenBlank != "neither";
    }

    public void ClosePanel()
    {
        _ClosePanel.Raise();
        GetNextList();
    }

    public void GetNextList()
    {
        if (++_NewsListDataIndex < _NewsListData.Length)
        {
            OpenPanel();
            return;
        }

        _NewsListDataIndex = 0;
        End();
    }

    public void Click()
    {
        if (News.ClickButton(Current))
            _CallerProxyCallBack.Raise();
    }

    /// <summary>Its turn has come, perhaps only after other windows.</summary>
    void Tell()
    {
        if (Clock.Now > Math.Max(_here, PanelOrderManager.Instance.LastClosed) + Patience)
            End();
        else
            OpenPanel();
    }

    void Leave()
    {
        _NewsListDataIndex = _NewsListData.Length - 1;
        ClosePanel();
    }

    IEnumerator<Wait> Begin()
    {
        News.AskForLobby();
        yield return Zelk.Engine.Wait.Until(static () => PanelOrderManager.Instance.Curtain is not { ActiveInTree: true });
        LoadingWaitPanel.Active = News.IsAsking;
        // Where no list comes, there is no news.
        yield return Zelk.Engine.Wait.Until(static () => !News.IsAsking);
        LoadingWaitPanel.Active = false;
        _here = Clock.Now;
        _NewsListData = News.GetEventData("Lobby") ?? [];
        if (_NewsListData.Length > 0)
            Wait();
    }
}
