/// <summary>Praises one game after the other, and the event that is announced between them.</summary>
sealed class LobbyHero : Component, IFrame
{
    /// <summary>
    /// How long a game is praised, measured on Clock.Now.
    /// </summary>
    const double Stays = 9;

    /// <summary>
    /// Played at each _OnInitialEvent: the picture fades in from 0.2 and shrinks from 1.06 to its
    /// true size, both within 0.45 of the clip's 0.5.
    /// </summary>
    static readonly Controller Coming = new Controller().State("Come", new Clip(0.5f).Move(Motions.Fade(0.2f, 1), length: 0.45f).Move(Motions.Scale(1.06f, 1), length: 0.45f));

    public required LobbyMiddleLayout Lobby { get; init; }

    /// <summary>
    /// When the next game is due. Zero means that Begin has not run yet, and EachFrame then does
    /// nothing.
    /// </summary>
    double _next;
    int _turn;

    public static void Build(SceneObject scene, LobbyMiddleLayout lobby, Entrances board)
    {
        var item = scene.Child("Hot").Corner(0, 1);
        (item.AnchoredPosition, item.Size, item.Active) = (new Vector2(LobbyLook.Edge, -136), LobbyLook.Hero, false);
        var hot = item.Add(new LobbyHotPanel());
        var picture = item.Child("Picture").Fill().Add(new Image());
        var coming = picture.Owner.Add(new StateMachine { Controller = Coming });
        item.Child("Glint").Fill(8, 8, 8, 8).Glint(LobbyLook.Hero, 18);
        var words = item.Child("Words").Corner(0.5f, 1);
        words.AnchoredPosition = new Vector2(0, -12);
        words.Size = new Vector2(230, 36);
        words.Write("", Styles.Golden.Sized(22)).Speak("lobby.tonight");
        var foot = item.Child("Foot").Corner(0.5f, 0);
        foot.Size = new Vector2(LobbyLook.Hero.X, 150);
        var name = foot.Child("Name").At(0, 34, 236, 58).Write("", Styles.Title.Sized(44));
        var shared = item.Child("Shared").At(0, 110, 110, 44).Add(new Image());
        var play = foot.Button("lobby.try", Tone.Red, 0, -30, 200, 56, 23);
        play.Owner.Add(new StateMachine { Controller = HallLook.Beckoning });
        foreach (var button in (Button[])[play, item.Add(new Button())]) button.OnClick.To(hot, static h => h.LoadBundleName());

        var hero = scene.Add(new LobbyHero { Lobby = lobby });
        // The end of a call for the games starts the round. From there each change goes from the
        // lobby's _OnChangeHotBanner to the panel, and from the panel's events to the name, the
        // jackpot and Paint.
        lobby._EndCallGameList.To(hero, static h => h.Begin());
        lobby._OnChangeHotBanner.To(hot, static (h, game) => h.SetLobbyHotBanner(game));
        hot._OnInitialEvent.To(item, static i => i.Active = true);
        hot._OnInitialEvent.To(coming, static c => c.Play("Come"));
        hot._SetJpSprite.To(shared, static (image, sprite) => image.Sprite = sprite);
        hot._SetGameID.To(name, static (label, id) => label.Text = Refusals.Text($"game{id}"));
        hot._SetGameID.To(Paint);
        // The poster is painted for one size, so a new size needs a new picture. Before the first
        // praise the item is inactive and there is no game to paint, so only the size is kept for
        // later.
        board.OnUse.To(isUsed =>
        {
            item.Size = isUsed ? LobbyLook.ShortHero : LobbyLook.Hero;
            if (item.Active) Paint(hot.CurrentGameID);
        });
        Announce(item, lobby);

        // Reads the item's size to choose the poster, so the size has to be set before this is
        // called. The id must be one of GameFaces.All, as the result of Find is used unchecked.
        void Paint(string id) => picture.Sprite = LobbyLook.Poster(GameFaces.Find(id)!, item.Size == LobbyLook.Hero);
    }

    /// <summary>
    /// Runs again after each later call for the games, and then starts over with the first game and
    /// a full stay.
    /// </summary>
    public void Begin()
    {
        _turn = 0;
        Lobby.ChangeHotBanner();
        _next = Clock.Now + Stays;
    }

    public void EachFrame()
    {
        if (_next == 0 || Clock.Now < _next) return;
        // Counts from now and not from the time that was due, so a long pause brings one change
        // and not several at once. Begun at 100, the first change is due at 109; if its frame
        // comes at 112, the next is due at 121.
        _next = Clock.Now + Stays;
        // Begin has shown turn 0, so the number is raised first and the first change asks for 1.
        Lobby.ChangeHotBanner(++_turn);
    }

    /// <summary>A picture of an event that is on, if there is one, below the game's praise.</summary>
    static void Announce(SceneObject hero, LobbyMiddleLayout lobby)
    {
        var news = hero.Child("Event").Corner(0.5f, 1);
        (news.AnchoredPosition, news.Size, news.Active) = (new Vector2(0, -52), new Vector2(226, 60), false);
        news.Add(new Group { Clips = true, Rounding = 12 });
        news.Add(new Image());
        var photo = news.Add(new PhotoSticker { canCancelLastRequest = true });
        news.Add(new Button()).OnClick.To(lobby, static l => l.OpenLobbyEventPanel());
        lobby._LobbyEventPic.To(news, static (n, address) => n.Active = address.Length > 0);
        lobby._LobbyEventPic.To(photo, static (p, address) => p.PhotoStickerUrl = address);
    }
}
