using Zelk.Sheets;

/// <summary>The player's token, which walks along the places while the view follows.</summary>
public sealed class MonopolyPlayerController : Component
{
    const float Step = 150,
        Edge = 110,
        Wide = 1100;

    const double _moveWait = 0.34;

    static readonly Controller Hopping = new Controller()
        .State("Rest")
        .State("Hop", new Clip(0.3f).Move("Face", Motions.Slide(0, 34, ease: Eases.Hump), length: 0.28f))
        .AtEnd(from: "Hop", to: "Rest");

    public required MonopolySiteController Sites { get; init; }

    public required SceneObject _playerItem { get; init; }

    public required ScrollView View { get; init; }

    /// <summary>For all that is heard on the way.</summary>
    public required AudioSource Voice { get; init; }

    int _currentMapSiteIndex;
    string _currentDirection = "";

    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    float Goal => Math.Clamp((Edge + Step * _currentMapSiteIndex - Wide / 2) / Math.Max(1, View.Range.X), 0, 1);

    public static MonopolyPlayerController Build(SceneObject panel, Action<string> open)
    {
        var count = BoardMaps.All.Max(static map => map.Sites.Length);
        var shore = panel.Child("Shore").At(0, 46, Wide, 390);
        shore.Draw(WalkLook.Shore);
        var window = shore.Child("Window").Fill();
        window.Add(new Group { Clips = true, Rounding = 14 });
        var content = window.Child("Content").At(0, 0, Edge * 2 + Step * (count - 1), 390);
        for (var i = 0; i + 1 < count; i++)
            MonopolySiteItem.Hang(content, "Planks", Edge + Step * i, 300, Step, 34).Draw(WalkLook.Planks);
        MonopolySiteItem[] sites = [.. Enumerable.Range(0, count).Select(i => MonopolySiteItem.Build(content, Edge + Step * i, open))];
        var token = MonopolySiteItem.Hang(content, "Token", 0, 0, 70, 90);
        var face = token.Child("Face").At(0, 0, 64, 64);
        face.Draw(Look.Knob);
        var inside = face.Child("Inside").At(0, 0, 54, 54);
        inside.Add(new Group { Clips = true, Rounding = 27 });
        var photo = inside.Child("Photo").Fill();
        photo.Add(new Image());
        photo.Add(new PhotoSticker()).PhotoStickerUrl = PlayerProxy.Instance.Pic;
        token.Add(new StateMachine { Controller = Hopping });
        return shore.Add(
            new MonopolyPlayerController
            {
                Sites = shore.Add(new MonopolySiteController { _siteItems = sites }),
                _playerItem = token,
                Voice = shore.Add(new AudioSource { Group = HouseSounds.SoundGroup }),
                View = window.Add(
                    new ScrollView
                    {
                        Content = content,
                        Across = true,
                        Down = false,
                    }
                ),
            }
        );
    }

    public void InitPlayerSite()
    {
        _playerItem.Active = Proxy.Place >= 0;
        Put(Proxy.Place);
        _currentDirection = Proxy.GetMapDetailData.CurrentData.Direction;
        View.AcrossPosition = Goal;
    }

    /// <summary>From where the player saw himself last. The server's word on the end counts, wherever the steps have led.</summary>
    public IEnumerator<Wait> PlayerMove(int distance)
    {
        foreach (
            var (index, _) in BoardMaps.Walk(
                Proxy.GetMapDetailData.SiteList.Length,
                _currentMapSiteIndex,
                _currentDirection == "asc",
                distance
            )
        )
        {
            Put(index);
            _playerItem.Get<StateMachine>()!.Play("Hop");
            Voice.PlayOnce(WalkSounds.Steps[index % 2]);
            var from = View.AcrossPosition;
            yield return Wait.For(Run(Motions.Over(_moveWait, share => View.AcrossPosition = from + (Goal - from) * share)));
        }

        InitPlayerSite();
    }

    void Put(int index)
    {
        _currentMapSiteIndex = Math.Max(0, index);
        _playerItem.AnchoredPosition = new Vector2(Edge + Step * _currentMapSiteIndex - 35, -106);
    }
}
