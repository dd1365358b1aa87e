/*
 * Builds the entrance tiles of the lobby by wiring a LobbyGameEntranceItem to what is seen of it.
 * Build lays out picture, name, button and heart, and calls ShowNamed for pictures told by
 * address, Frame for the coloured band and glow, and Marks for badges, jackpot plate and heart
 * time. Hardly anything about a game is known at that point: the tile's events bring it later. The
 * initial event puts frame, badges and heart time back to hidden, and the events after it switch
 * on what the game has, so handlers on the two sides must stay in pairs.
 */
using SkiaSharp;

/// <summary>The looks of the lobby's tiles.</summary>
static class LobbyTiles
{
    /// <summary>Slot games have none: they are the rule.</summary>
    static readonly (GameTypeSwitch.GameType Kind, SKColor Color)[] Kinds =
    [
        (GameTypeSwitch.GameType.TableGame, Palette.Of(0x1FBF6B)),
        (GameTypeSwitch.GameType.FishGame, Palette.Of(0x27A4FF)),
        (GameTypeSwitch.GameType.SingleGame, Palette.Of(0xFF5FB0)),
        (GameTypeSwitch.GameType.IslandJpGame, Palette.Of(0xA86BFF)),
    ];

    /// <summary>
    /// One glow colour for each jackpot family. Frame pairs these rows by position with the border
    /// types it makes from them.
    /// </summary>
    static readonly (GameJpClassType Family, SKColor Color)[] Families =
    [
        (GameJpClassType.slotGameJp, Palette.Of(0xFFD34D)),
        (GameJpClassType.betGameJp, Palette.Of(0x5BFFA6)),
        (GameJpClassType.fishGameJp, Palette.Of(0x63D2FF)),
    ];

    /// <summary>
    /// The size is set on the item first, and the places of the children are worked out from the
    /// same value. What depends on the game hangs on events, so this runs once for a tile while the
    /// events may come again for another game.
    /// </summary>
    public static void Build(SceneObject item, LobbyMiddleLayout lobby, bool isBig)
    {
        var size = isBig ? LobbyLook.Big : LobbyLook.Small;
        item.Size = size;
        var tile = item.Add(new LobbyGameEntranceItem());
        var picture = item.Add(new Image());
        // The room decides how wide a big one is, and its picture is painted for that.
        tile._SetGameID.To(picture, static (image, id) => image.Sprite = LobbyLook.Tile(GameFaces.Find(id)!, image.Owner.Size));
        // Only a small tile also takes the sprite that the tile itself tells. A big one keeps to
        // the picture made for its width.
        if (!isBig)
            picture.Follow(tile._SetGameSprite);
        ShowNamed(tile, picture);
        Frame(item, tile);
        if (isBig)
            item.Child("Glint").Fill(6, 6, 6, 6).Glint(size, 16);
        item.Add(new Button()).OnClick.To(tile, static t => t.LoadBundleName());
        // Preparation starts when the pointer enters, ahead of the click that loads. The id is
        // read at that moment, so it is that of the game now on the tile.
        item.Add(new TouchEvents()).OnEnter.To(tile, static t => LoadingCurtain.Prepare(t.CurrentGameID));
        tile._OnEnterGame.To(lobby, static (l, scene) => l.GoToGameMachine(scene));

        // Places count from the middle with y upwards, so half the height is taken off to reach
        // the lower edge: the name's centre is 86 above it on a big tile and 20 on a small one.
        var name = isBig
            ? item.Child("Name").At(0, -size.Y / 2 + 86, size.X - 30, 64).Write("", Styles.Title.Sized(44))
            : item.Child("Name").At(0, -size.Y / 2 + 20, size.X - 16, 28).Write("", Styles.Text.Sized(20));
        tile._SetGameID.To(name, static (label, id) => label.Text = MultilanguageManager.GetGameName(id));
        if (isBig)
            tile._OnDescription.To(
                item.Child("About").Fill(18, 8, 18, size.Y - 58).Write("", Styles.Reading.Sized(17)),
                static (label, text) => label.Text = text
            );

        var wide = isBig ? 38f : 26f;
        var heart = item.IconButton("🤍", 0, 0, wide);
        heart.Owner.Corner(0, 1).AnchoredPosition = isBig ? new Vector2(14, -14) : new Vector2(5, -5);
        heart.OnClick.To(tile, static t => t.SwitchFavorite());
        tile._OnAddGameId.To(lobby, static (l, id) => l.AddFavoriteList(id));
        tile._OnRemoveGameId.To(lobby, static (l, id) => l.RemoveFavoriteList(id));
        // The heart changes with this event and not with the click, so it shows the state that the
        // tile reports. Above 0 is a favourite. The lambda can't be static because it needs the
        // width.
        tile._OnFavorite.To(heart.Owner.Get<Image>()!, (image, on) => image.Sprite = Look.Emoji(on > 0 ? "❤️" : "🤍", wide));
        Marks(item, tile, picture, size);
    }

    /// <summary>The server may have another picture of a game, which is fetched as the banners' are. Until it has come the game's own is seen.</summary>
    static void ShowNamed(LobbyGameEntranceItem tile, Image picture)
    {
        // One fetcher serves the tile for good. It is made at the first address for which
        // LobbyLook has no picture of its own, and until then the initial event has nothing to
        // call off.
        Action<string>? fetch = null;
        // One that is still on its way belongs to the game that was seen here before.
        tile._OnInitialEvent.To(() => fetch?.Invoke(""));
        tile._SetGameBundleSprite.To(picture, (image, address) =>
        {
            // A picture found by its address is put up at once, and nothing is fetched.
            if (LobbyLook.Find(address, image.Owner.Size) is { } own)
            {
                image.Sprite = own;
                return;
            }

            // The sprite is remembered before the fetch and put back only if the fetch has left
            // the image empty, so a picture that is there at once is not overwritten.
            var game = image.Sprite;
            fetch ??= NewsLook.Fetch(image, found => image.Sprite = LobbyLook.Tile(found, image.Owner.Size));
            fetch(address);
            image.Sprite ??= game;
        });
    }

    /// <summary>A band in the colour of the game's kind, and a glow where it shares jackpots.</summary>
    static void Frame(SceneObject item, LobbyGameEntranceItem tile)
    {
        // Both images start each game switched off, so a band or glow from the game before can't
        // stay on.
        var (band, glow) = (item.Child("Band").Fill().Draw(LobbyLook.Band), item.Child("Glow").Fill().Draw(LobbyLook.Halo));
        foreach (var image in (Image[])[band, glow])
            tile._OnInitialEvent.To(image, static i => i.Enabled = false);
        // A row is known by the number of its kind, written as text. These arrays must keep the
        // order and length of Kinds and Families, because the loops below zip them again: the
        // first row, TableGame, gets 0x1FBF6B. Sorting or filtering one side alone would give
        // kinds the wrong colours.
        tile._GameTypeBorderType = [.. Kinds.Select(static row => new GameBorderType($"{(int)row.Kind}"))];
        tile._JackpotBorderType = [.. Families.Select(static row => new JackpotBorderType(row.Family))];
        foreach (var (row, (_, color)) in tile._GameTypeBorderType.Zip(Kinds))
            row.Border.To(() => Show(band, color));
        // The families share one glow image, so if several of these borders are raised for a game,
        // the colour of the last one stays.
        foreach (var (row, (_, color)) in tile._JackpotBorderType.Zip(Families))
            row.Border.To(() => Show(glow, color));

        static void Show(Image image, SKColor color) => (image.Color, image.Enabled) = (color, true);
    }

    /// <summary>What a game may have on it: news, jackpots, a heart time, or that it can't be played.</summary>
    static void Marks(SceneObject item, LobbyGameEntranceItem tile, Image picture, Vector2 size)
    {
        // Any size other than the small one counts as big.
        var isBig = size != LobbyLook.Small;
        var fresh = Badge(item, 0, 0, 64, "hall.new");
        fresh.Corner(1, 1).AnchoredPosition = new Vector2(-2, 6);
        tile._OnInitialEvent.To(fresh, static badge => badge.Active = false);
        tile._IsNew.To(fresh, static badge => badge.Active = true);

        var hot = item.Emoji("🔥", 0, 0, isBig ? 44 : 28);
        hot.Corner(1, 1).AnchoredPosition = isBig ? new Vector2(-14, -40) : new Vector2(-6, -26);
        tile._OnInitialEvent.To(hot, static mark => mark.Active = false);
        // The value that comes with the event is ignored: being raised is enough to show the
        // flame.
        tile._IsHot.To(hot, static (mark, _) => mark.Active = true);

        var (soon, resting) = (Badge(item, 0, 0, 130, "lobby.soon"), Badge(item, 0, 0, 130, "lobby.resting"));
        Closed(tile._IsComingSoon, soon);
        Closed(tile._IsOffline, resting);
        // The initial event hides the two badges but leaves the picture's opacity alone. This
        // event is what brings it back to 1.
        tile._IsOnline.To(picture, static image => image.Alpha = 1);

        var jackpot = isBig
            ? item.Child("Jackpot").At(0, -size.Y / 2 + 138, 230, 40)
            : item.Child("Jackpot").At(0, -size.Y / 2 + 45, 122, 23);
        jackpot.Draw(Look.JackpotPlate(Tone.Red));
        var amount = jackpot.Child("Amount").Fill(8, 1, 8, 1).Write("", Styles.Golden.Sized(isBig ? 26 : 16));
        // Zero or less leaves the plate without a number. A larger score is written with group
        // separators and no decimals, as 1,234,567 in an English culture.
        jackpot.Add(new JackpotProxy())._OnScore.To(amount, static (label, score) => label.Text = score > 0 ? score.ToString("N0") : "");
        tile._OnHaveJp.To(jackpot, static (j, count) => j.Active = count > 0);
        var shared = item.Child("Shared").At(0, size.Y / 2 - (isBig ? 40 : 26), isBig ? 90 : 70, isBig ? 40 : 30).Add(new Image());
        shared.Follow(tile._SetJpSprite);

        // The tile holds this same panel. Its CloseHeartTimePnl is called from two places: when
        // the clock runs out and at the initial event.
        var time = tile._HeartTimePnl = item.Child("HeartTime").At(0, isBig ? 170 : 22, 116, 34);
        time.Draw(Look.Pill);
        time.Emoji("💗", -38, 0, 24);
        time.Active = false;
        var clock = time.CountDown(time.Child("Clock").At(14, 0, 70, 30).Write("", Styles.Text.Sized(18)));
        clock._OnTimeEnd.To(tile, static t => t.CloseHeartTimePnl());
        tile._OnInitialEvent.To(tile, static t => t.CloseHeartTimePnl());
        tile._HeartTime.To(time, static (panel, _) => panel.Active = true);
        tile._HeartTime.To(clock, static (c, seconds) =>
        {
            // The reset comes before the start, so the clock runs from the seconds just told and
            // not from what an earlier heart time left.
            c.TimeReset(seconds);
            c.Play();
        });

        // Ties a badge to the event that closes a game: hidden at the initial event, then shown
        // together with a picture dimmed to 0.45.
        void Closed(SceneEvent told, SceneObject badge)
        {
            tile._OnInitialEvent.To(badge, static b => b.Active = false);
            told.To(badge, static b => b.Active = true);
            told.To(picture, static image => image.Alpha = 0.45f);
        }
    }

    /// <summary>
    /// The words are a text key and also the name of the child, so two badges on one item need
    /// different keys. The text is written empty and filled through Speak.
    /// </summary>
    static SceneObject Badge(SceneObject item, float x, float y, float width, string words)
    {
        var badge = item.Child(words).At(x, y, width, 26);
        badge.Draw(Look.Badge);
        badge.Child("Text").Fill(6, 0, 6, 0).Write("", Styles.Text.Sized(15)).Speak(words);
        return badge;
    }
}
