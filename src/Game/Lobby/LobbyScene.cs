/// <summary>The lobby: the player's games, hall and wallet.</summary>
public static class LobbyScene
{
    const float Top = 506, Gap = 14;

    public static void Build(SceneObject scene)
    {
        var palette = Palette.Night;
        scene.Backdrop(palette);
        var header = PlayerHeader.Build(scene, palette);
        var managers = Managers.Build(scene);
        var lobby = Games(scene, managers);
        Tabs(scene, lobby);
        Buttons(header, SettingsWindow.Build(scene, managers));
        SeatDoors.Build(scene, managers);
        var halls = HallChooser.Build(scene, managers, 410, 257);
        halls._OnCurRatioEvent.To(lobby, static l => l.CallGameListAPI());
        lobby._ChangeHallType.To(halls, static (h, hall) => h.ChangeHallType(hall));
        managers.Starter.OnStart.To(lobby, static l => l.CallGameListAPI());
    }

    static LobbyMiddleLayout Games(SceneObject scene, Managers managers)
    {
        // Badges reach up over their tiles.
        var view = scene.Child("Games").Fill(0, 66, 0, 136 - Gap);
        var content = view.Child("Content").Corner(0, 1);
        content.Size = new Vector2(1280, Top + Gap);
        var row = content.Add(new RowLayout { Spacing = new Vector2(Gap), Left = 40, Right = 40, Top = Gap, FitsWidth = true, Down = Align.Start });
        view.Add(new ScrollView { Content = content, Across = true, Down = false });

        var pools = scene.Child("Tiles");
        LobbyMiddleLayout lobby = null!;
        var small = pools.Child("Small").Add(new Pool { Template = "Tile", Build = item => Tile(item, lobby, isBig: false) });
        var big = pools.Child("Big").Add(new Pool { Template = "BigTile", Build = item => Tile(item, lobby, isBig: true) });
        var columns = pools.Child("Columns").Add(new Pool
        {
            Template = "Column",
            Build = static item => item.Add(new RowLayout { Upright = true, Spacing = new Vector2(Gap), FitsWidth = true, FitsHeight = true, Down = Align.Start }),
        });
        lobby = view.Add(new LobbyMiddleLayout { _RpcRequester = managers.Requester, GameEntranceRoot = content, Tiles = small, BigTiles = big, Columns = columns });
        var none = scene.Child("None").At(0, 0, 800, 80).Write("", Styles.Text.Sized(24).Colored(Palette.PaleGold)).Speak("hall.none");
        none.Owner.Active = false;
        lobby.OnShown.To(row, (r, _) => r.LeastWidth = view.Size.X);
        lobby.OnShown.To(none.Owner, (item, count) => item.Active = count == 0 && lobby.OnlyFavorites);
        return lobby;
    }

    static void Tile(SceneObject item, LobbyMiddleLayout lobby, bool isBig)
    {
        var size = isBig ? LobbyLook.Big : LobbyLook.Small;
        item.Size = size;
        var tile = item.Add(new LobbyGameEntranceItem { Lobby = lobby, IsBig = isBig });
        var picture = item.Add(new Image());
        tile._SetGameSprite.To(picture, static (image, sprite) => image.Sprite = sprite);
        item.Add(new Button()).OnClick.To(tile, static t => t.LoadBundleName());
        var name = isBig
            ? item.Child("Name").At(0, -size.Y / 2 + 86, size.X - 30, 64).Write("", Styles.Title.Sized(44))
            : item.Child("Name").At(0, -size.Y / 2 + 31, size.X - 16, 40).Write("", Styles.Text.Sized(21));
        tile.OnName.To(name, static (label, text) => label.Text = text);
        var fresh = item.Child("New").At(size.X / 2 - 34, size.Y / 2 - 8, 64, 26);
        fresh.Draw(Look.Badge);
        fresh.Child("Text").Fill().Write("", Styles.Text.Sized(15)).Speak("hall.new");
        tile.OnNew.To(fresh, static (badge, shown) => badge.Active = shown);
        var heart = item.IconButton("❤️", -size.X / 2 + 28, size.Y / 2 - 28, isBig ? 34 : 26);
        heart.OnClick.To(tile, static t => t.SwitchFavorite());
        tile._OnFavorite.To(heart.Owner.Get<Image>()!, static (image, on) => image.Alpha = on ? 1 : 0.28f);
        tile._IsOnline.To(picture, static (image, on) => image.Alpha = on ? 1 : 0.45f);
    }

    static void Tabs(SceneObject scene, LobbyMiddleLayout lobby)
    {
        var tabs = scene.Tabs(-600, 257, "hall.all", "hall.favourites");
        tabs[0].OnClick.To(lobby, static l => l.ShowAll());
        tabs[1].OnClick.To(lobby, static l => l.GetFavoriteList());
    }

    /// <summary>Sound and the way out.</summary>
    static void Buttons(SceneObject header, Dialog settings)
    {
        SoundSwitch.Build(header, 450);
        header.IconButton("⚙️", 520, 0, 34).OnClick.To(settings, static s => s.Open());
        header.IconButton("🚪", 590, 0, 34).OnClick.To(static () =>
            WindowManager.Instance.Confirm(Refusals.Text("lobby.signOut"), Refusals.Text("seat.leave"), Refusals.Text("seat.stay"), static () => LogoutProxy.Instance.LogoutToBoot()));
    }
}
