/// <summary>Praises one game after the other. Pictures of the events that are on take turns with them.</summary>
sealed class LobbyHero : Component, IFrame
{
    /// <summary>
    /// Seconds of a turn that shows a game or an event. The banners' turn lasts BannersStay
    /// instead.
    /// </summary>
    const double Stays = 9;

    static readonly Controller Coming = new Controller().State(
        "Come",
        new Clip(0.5f).Move(Motions.Fade(0.2f, 1), length: 0.45f).Move(Motions.Scale(1.06f, 1), length: 0.45f)
    );

    /// <summary>
    /// Addresses of event pictures, without duplicates, in the order of their announcement. Emptied
    /// when the game list is called for, and filled again before Begin.
    /// </summary>
    readonly List<string> _events = [];
    /// <summary>
    /// The load begun by the latest event turn, kept so that the next turn or the hero's end can
    /// give it up.
    /// </summary>
    RemotePictures.Request? _coming;
    /// <summary>
    /// The time on Clock.Now at which the next turn is due. It is 0 until the first Begin, which
    /// keeps EachFrame idle before the games are there.
    /// </summary>
    double _next;
    /// <summary>
    /// Counts turns since the last Begin; its parity and its half pick what is shown.
    /// </summary>
    int _turn;

    public required LobbyMiddleLayout Lobby { get; init; }

    /// <summary>They lie over the games when it is their turn.</summary>
    public SceneObject? Banners { get; set; }

    /// <summary>How long their turn is; 0 while there are none.</summary>
    public double BannersStay { get; set; }

    /// <summary>With the picture of an event whose turn it is.</summary>
    public readonly SpriteEvent OnEvent = new();

    public static void Build(SceneObject scene, LobbyMiddleLayout lobby, Entrances board)
    {
        var item = scene.Child("Hot");
        (item.Pivot, item.AnchoredPosition, item.Size, item.Active) = (new Vector2(0, 1), LobbyLook.UpperLeft, LobbyLook.Hero, false);
        item.AtEdge(0);
        var hot = item.Add(new LobbyHotPanel());
        var picture = item.Child("Picture").Fill().Add(new Image());
        var coming = picture.Owner.Add(new StateMachine { Controller = Coming });
        item.Child("Glint").Fill(8, 8, 8, 8).Glint(LobbyLook.Hero, 18);
        var praise = item.Child("Praise").Fill();
        var words = praise.Child("Words").Corner(0.5f, 1);
        words.AnchoredPosition = new Vector2(0, -12);
        words.Size = new Vector2(230, 36);
        words.Write("", Styles.Golden.Sized(22)).Speak("lobby.tonight");
        var foot = praise.Child("Foot").Corner(0.5f, 0);
        foot.Size = new Vector2(LobbyLook.Hero.X, 150);
        var name = foot.Child("Name").At(0, 34, 236, 58).Write("", Styles.Title.Sized(44));
        var shared = praise.Child("Shared").Corner(0.5f, 1).Add(new Image());
        (shared.Owner.AnchoredPosition, shared.Owner.Size) = (new Vector2(76, -52), new Vector2(80, 32));
        var play = foot.Button("lobby.try", Tone.Red, 0, -30, 200, 56, 23);
        play.Owner.Add(new StateMachine { Controller = HallLook.Beckoning });
        play.OnClick.To(hot, static h => h.LoadBundleName());
        // The whole hero can be pressed, and what it does depends on what is seen: the current
        // banner, the praised game, or, with an event's picture, the event panel.
        item.Add(new Button())
            .OnClick.To(() =>
            {
                // The keys may be here when the banners come.
                if (scene.Get<LobbyHero>()!.Banners is { Active: true } banners)
                    banners.Get<BannerPlayLoopController>()!.Current?.Get<Button>()!.Click();
                else if (praise.Active)
                    hot.LoadBundleName();
                else
                    lobby.OpenLobbyEventPanel();
            });

        var hero = scene.Add(new LobbyHero { Lobby = lobby });
        lobby._StartCallGameList.To(hero, static h => h._events.Clear());
        // The single event and the list of them feed the same collection; Announce sorts out
        // repeats.
        foreach (var told in (StringEvent[])[lobby._LobbyEventPic, .. lobby._LobbyEventPics])
            told.To(hero, static (h, address) => h.Announce(address));
        lobby._EndCallGameList.To(hero, static h => h.Begin());
        lobby._OnChangeHotBanner.To(hot, static (h, game) => h.SetLobbyHotBanner(game));
        hot._OnInitialEvent.To(item, static i => i.Active = true);
        shared.Follow(hot._SetJpSprite);
        hot._SetGameID.To(name, static (label, id) => label.Text = MultilanguageManager.GetGameName(id));
        // The event picture now shown, or null while a game is praised. It is kept so that Paint
        // can draw it again when the size changes.
        Sprite? news = null;
        // A newly set game ends an event's picture and brings the words of praise back.
        hot._SetGameID.To(_ => Show(null));
        hero.OnEvent.To(Show);
        // While the hero is hidden only its size changes; the next Show paints with it.
        board.OnUse.To(isUsed =>
        {
            item.Size = isUsed ? LobbyLook.ShortHero : LobbyLook.Hero;
            if (item.Active)
                Paint();
        });

        void Show(Sprite? ofEvent)
        {
            (news, praise.Active) = (ofEvent, ofEvent is null);
            // Paint reads news, so it has to come after the assignment above.
            Paint();
            coming.Play("Come");
        }

        void Paint()
        {
            var isTall = item.Size == LobbyLook.Hero;
            var poster = news is null ? LobbyLook.Poster(GameFaces.Find(hot.CurrentGameID)!, isTall) : LobbyLook.Poster(news, item.Size);
            // The first one is there when the lobby is seen.
            if (picture.Sprite is null)
                picture.Sprite = poster;
            else
                picture.ShowPainted(poster);
        }
    }

    public void EachFrame()
    {
        if (_next > 0 && Clock.Now >= _next)
            Turn();
    }

    protected override void Destroyed() => _coming?.Dispose();

    void Announce(string address)
    {
        // A repeated address would get more turns than the others, and an empty one would use up a
        // turn with nothing to load.
        if (address.Length > 0 && !_events.Contains(address))
            _events.Add(address);
    }

    void Begin()
    {
        _turn = 0;
        Turn();
    }

    /// <summary>Every other turn is an event's or the banners', as long as there are any. Until its picture has come the game stays.</summary>
    void Turn()
    {
        // Set before the choice below, because ShowBanners overwrites it with a time of its own.
        _next = Clock.Now + Stays;
        // A picture still on its way belongs to the turn that has just ended.
        _coming?.Dispose();
        // Even turns show games, odd ones go round the others, with the banners after the last
        // event. With 2 events and banners, others is 3: turns 0, 2 and 4 show games 0, 1 and 2;
        // turns 1 and 3 show events 0 and 1; turn 5 gives 5 / 2 % 3 = 2, which is no event, so the
        // banners come. Turn 7 is event 0 again. Without others the turn number itself picks the
        // game.
        var (turn, others) = (_turn++, _events.Count + (BannersStay > 0 ? 1 : 0));
        Banners?.Active = false;
        if (others == 0)
            Lobby.ChangeHotBanner(turn);
        else if (turn % 2 == 0)
            Lobby.ChangeHotBanner(turn / 2);
        else if (turn / 2 % others < _events.Count)
            ShowEvent(_events[turn / 2 % others]);
        else
            ShowBanners();
    }

    void ShowBanners()
    {
        // Reached only with BannersStay above 0, which LobbyBannerProxy sets after it has handed
        // over Banners.
        Banners!.Active = true;
        // They begin anew, or the one that was cut off last time would be seen for a moment.
        Banners.Get<BannerPlayLoopController>()!.OnInitial();
        // Replaces the 9 seconds that Turn has just set, so that each banner is seen once.
        _next = Clock.Now + BannersStay;
    }

    void ShowEvent(string address)
    {
        // A picture that is already loaded appears at once; otherwise the load runs while the
        // turn's time is already passing.
        if (RemotePictures.Get(address) is { } known)
            OnEvent.Raise(known);
        else
            _coming = RemotePictures.Load(address, picture =>
            {
                // When the load fails, what was shown before simply stays until the next turn.
                if (picture is not null)
                    OnEvent.Raise(picture);
            });
    }
}
