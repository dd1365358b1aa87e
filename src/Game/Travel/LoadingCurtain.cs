using SkiaSharp;
using SlotModule;

/// <summary>
/// Covers the change from one scene to the next. The old scene closes it, and the new one opens it when it is ready to be
/// seen.
/// </summary>
public sealed class LoadingCurtain : Component, IFrame
{
    const float OpensIn = 0.22f,
        Side = 194;

    /// <summary>The most that one frame opens: the first one after the scene was drawn may have come late.</summary>
    const double LongestFrame = 1 / 30.0;

    /// <summary>Pictures that are ready so soon cost no frame.</summary>
    static readonly TimeSpan Soon = TimeSpan.FromMilliseconds(8);

    public required LoadingScreen Screen { get; init; }

    public required Group Group { get; init; }

    public required LoadingSpriteProxy Pictures { get; init; }

    public required LoadingTipProxy Tips { get; init; }

    /// <summary>All that is seen first has been painted; what may be needed next can be now.</summary>
    public readonly SceneEvent OnOpen = new();

    /// <summary>The player is on his way to another scene.</summary>
    public readonly SceneEvent OnClose = new();

    /// <summary>The frame in which the scene was first drawn below.</summary>
    long _opens = long.MaxValue;

    readonly RoutineSlot _opening;

    public LoadingCurtain() => _opening = new RoutineSlot(this);

    /// <param name="isClosed">The scene is not to be seen before it says so.</param>
    public static (LoadingCurtain Curtain, ShortCuter ShortCuter) Build(SceneObject scene, bool isClosed)
    {
        var canvas = scene.Child("LoadingCanvas").Fill();
        var panel = canvas.Child("LoadingPanel").Fill();
        var group = panel.Add(new Group { Layer = 80, Covers = isClosed });
        panel.Add(new Touchable());
        var loader = canvas.Add(new SceneLoad());
        var control = canvas.Add(new LoadingControl());
        var shortCuter = canvas.Add(new ShortCuter { _loadingControl = control, _SceneLoad = loader });
        var screen = LoadingScreen.Build(panel);
        WayOut.Build(panel, screen.Foot, -304);
        var pictures = canvas.Add(new LoadingSpriteProxy { _loadingControl = control });
        canvas.Add(new LoadingInBoot { _loadingControl = control });
        var tips = canvas.Add(new LoadingTipProxy());
        tips._OnTipEvent.To(screen.Notice, static (label, tip) => label.Text = tip);
        var curtain = canvas.Add(
            new LoadingCurtain
            {
                Screen = screen,
                Group = group,
                Pictures = pictures,
                Tips = tips,
            }
        );
        panel.Active = isClosed;

        shortCuter._AddressableLoadSceneEvent.To(loader, static (l, name) => l.StartSceneLoad(name));
        loader._OnLoadProgreass.To(screen, static (s, share) => s.Progress = share);
        var megabytes = 0L;
        loader._OnDownloadMaxSize.To(size => megabytes = size);
        loader._OnDownloadCurrentSize.To(size => screen.Amount = size < megabytes ? $"{size} / {megabytes} MB" : null);
        curtain.JoinPictures(shortCuter);
        curtain.JoinWays(control, shortCuter);
        return (curtain, shortCuter);
    }

    void JoinPictures(ShortCuter shortCuter)
    {
        var image = Screen.Logo.Get<Image>()!;
        foreach (var shown in (SpriteEvent[])[Pictures._OnLoadingSpriteEvent, Pictures._OnSpriteEvent])
            shown.To(image, static (i, sprite) =>
            {
                if (sprite is { IsPainted: false })
                    i.Sprite = null;
                i.ShowPainted(sprite);
            });
        var adverts = Owner.Add(new AddressableTexture());
        var praised = "";
        adverts._OnSpEvent.To(Pictures, (p, picture) => p.LoadingSpr = Advert(praised, picture!));
        Pictures._OnDownloadSprite.To(this, (c, name) =>
        {
            c.Choose(name);
            // What is no game has an address.
            if (!name.Contains('/'))
                return;
            praised = name;
            adverts.DownloadTexture(name);
        });
        shortCuter._SetGameInfoSprite.To(Pictures, static (p, sprite) =>
        {
            p.LoadingSpr = sprite;
            p.ShowLoadingSprite();
        });
    }

    /// <summary>What is seen and said on the way, by the type that the loading rules name.</summary>
    void JoinWays(LoadingControl control, ShortCuter shortCuter)
    {
        control._OnGoLobbyText.To(() => Say("loading.lobby"));
        control._OnGoMachineHallText.To(() => Say("loading.hall"));
        control._OnGoGameText.To(() => Say("loading.game"));
        control._OnGoLuckyWheelText.To(() => Say("loading.wheel"));
        shortCuter._CheckLoadingPassingStatus.To(() =>
            Say(
                Singles.Find<IAnnouncedGame>() is { LoadingDatas.PassingTypeInLoading: LoadingData.FreeGame }
                    ? "loadingFree"
                    : "loadingBonus"
            )
        );
        (string Type, bool IsGame, Action Say)[] ways =
        [
            ("Lobby", false, control.SetGoLobbyText),
            ("LuckyWheel", false, control.SetGoLuckyWheelText),
            ("MachineHall", true, control.SetGoMachineHallText),
            ("Game", true, control.SetGoGameText),
            ("Return", true, () => Say("loading.back")),
            ("Feature", true, shortCuter.SetPassingDataSprite),
            ("Other", false, static () => { }),
        ];
        control._SceneEntryEvent = [.. ways.Select(static way => On(way.Type, way.Say))];
        control._SceneLeaveEvent = [.. ways.Select(way => On(way.Type, () =>
                {
                    if (way.Type == "Return")
                        LoadingInBoot.Instance.GetCurLoadingSprite();
                    if (way.IsGame)
                        Choose(PlayerProxy.Instance._PlayerMachineInfo.GameId);
                    Close();
                    shortCuter.ShowLoadingUI();
                    way.Say();
                }))];

        void Say(string key) => Screen.Title.Text = Wording.Of(key);
    }

    static KeyEvent On(string type, Action step)
    {
        var way = new KeyEvent { key = type };
        way._OnSceneEvent.To(step);
        return way;
    }

    protected override void Started()
    {
        if (Screen.Owner.Active)
        {
            Screen.Progress = 1;
            // The server has not answered yet.
            World.Scenes.PreparePictures();
        }

        Pictures.SetSprite();
    }

    public void Close()
    {
        _opening.Stop();
        _opens = long.MaxValue;
        (Group.Alpha, Group.Covers) = (1, true);
        Tips.changeTip();
        Screen.Owner.Active = true;
        OnClose.Raise();
    }

    /// <summary>The scene's pictures are painted, and drawn once out of sight, so that it comes without a jerk.</summary>
    public void Open()
    {
        if (Screen.Owner.Active)
            _opening.Replace(Reveal());
    }

    IEnumerator<Wait> Reveal()
    {
        // Whoever hears that the scene is ready may still change what it shows.
        yield return Wait.Frame;
        var pictures = World.Scenes.PreparePictures();
        if (!pictures.IsDoneWithin(Soon))
            yield return Wait.Until(() => pictures.IsDone);
        (Group.Covers, _opens) = (false, World.IsUnseen ? Clock.Frame + 1 : Clock.Frame);
        OnOpen.Raise();
    }

    public void EachFrame()
    {
        if (Clock.Frame <= _opens)
            return;
        Group.Alpha = Math.Max(0, Group.Alpha - (float)Math.Min(Clock.RealDelta, LongestFrame) / OpensIn);
        if (Group.Alpha > 0)
            return;
        _opens = long.MaxValue;
        Screen.Owner.Active = false;
        Screen.Rewind();
        Pictures.ReleaseLoadingSprite();
    }

    /// <summary>The next picture is that of a game; the common one where there is no such game.</summary>
    void Choose(string gameId) =>
        Pictures.LoadingSpr = GameFaces.Find(gameId) is { } face ? Advert(face) : Pictures._loadingConfigParameter.DefaultTable.sprite;

    /// <summary>The player looks at a game: its picture is painted beside the game, to be there when he chooses it.</summary>
    public static void Prepare(string gameId)
    {
        if (GameFaces.Find(gameId) is { } face && Advert(face) is { IsPainted: false } card)
            Task.Run(() => Sprite.Prepare([card]));
    }

    /// <summary>A game's own picture, and its name as the player knows it.</summary>
    public static Sprite Advert(GameFace face) =>
        Advert(
            face.GameId,
            MultilanguageManager.GetGameName(face.GameId) is { Length: > 0 } own ? own : face.Title,
            face.TopColor,
            face.FootColor,
            canvas => GamePictures.Paint(canvas, face, Side, Side)
        );

    /// <summary>What the house praises; its name has the picture's address as a key.</summary>
    static Sprite Advert(string address, Sprite picture) =>
        Advert(address, Wording.Of(address.Replace('/', '.')), Palette.Of(0x6A3FB0), Palette.Of(0x24104A), canvas =>
        {
            using var paint = new SKPaint();
            picture.Draw(canvas, SKRect.Create(Side, Side), paint);
        });

    static Sprite Advert(string id, string name, SKColor top, SKColor foot, Action<SKCanvas> paint)
    {
        name = name.ToUpperInvariant();
        return Look.LoadingCard($"{id} {name}", top, foot, canvas =>
        {
            var picture = SKRect.Create(66, 130 - Side / 2, Side, Side);
            canvas.Save();
            using (var round = new SKRoundRect(picture, 24))
                canvas.ClipRoundRect(round, antialias: true);
            canvas.Translate(picture.Left, picture.Top);
            paint(canvas);
            canvas.Restore();
            canvas.GoldEdge(picture, 24, 5);
            using var words = TextLayout.Create(name.Replace(' ', '\n'), Styles.Title.Sized(52), 290, Side);
            canvas.Translate(picture.Right + 20, picture.Top);
            words.Draw(canvas, 1);
        });
    }
}
