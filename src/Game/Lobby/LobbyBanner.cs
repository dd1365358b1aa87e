/// <summary>One game is praised beside all others, and below them an event may be announced.</summary>
static class LobbyBanner
{
    public static void Build(SceneObject scene, LobbyMiddleLayout lobby, float edge)
    {
        // Inactive until the panel raises _OnInitialEvent, because name and pictures are still
        // empty before a game has been chosen.
        var item = scene.Child("Hot").Corner(0, 0);
        (item.AnchoredPosition, item.Size, item.Active) = (new Vector2(edge, 80), LobbyLook.Big, false);
        var hot = item.Add(new LobbyHotPanel());
        var picture = item.Add(new Image());
        item.Child("Tonight").At(0, 206, 270, 36).Write("", Styles.Golden.Sized(24)).Speak("lobby.tonight");
        var name = item.Child("Name").At(0, -120, 270, 60).Write("", Styles.Title.Sized(46));
        var shared = item.Child("Shared").At(0, 168, 110, 44).Add(new Image());
        var play = item.Button("lobby.try", Tone.Red, 0, -196, 220, 62, 26);
        play.Owner.Add(new StateMachine { Controller = HallLook.Beckoning });
        // The whole banner is a button too, and leads to the same game as the one with the words
        // on it.
        foreach (var button in (Button[])[play, item.Add(new Button())]) button.OnClick.To(hot, static h => h.LoadBundleName());
        // When the call for the games has ended, ChangeHotBanner picks one that is online, new
        // ones first, and raises _OnChangeHotBanner. That hands its row to the panel, whose own
        // events then fill in picture, jackpot and name. With no such game or no row for it
        // nothing is raised, and the banner stays as it was.
        lobby._EndCallGameList.To(lobby, static l => l.ChangeHotBanner());
        lobby._OnChangeHotBanner.To(hot, static (h, game) => h.SetLobbyHotBanner(game));
        hot._OnInitialEvent.To(item, static i => i.Active = true);
        hot._SetGameSprite.To(picture, static (image, sprite) => image.Sprite = sprite);
        hot._SetJpSprite.To(shared, static (image, sprite) => image.Sprite = sprite);
        // The id is only a part of the text's key, which is "game" followed by the id.
        hot._SetGameID.To(name, static (label, id) => label.Text = Refusals.Text($"game{id}"));
        Announce(scene, lobby, edge);
    }

    /// <summary>A picture of an event that is on, if there is one.</summary>
    static void Announce(SceneObject scene, LobbyMiddleLayout lobby, float edge)
    {
        var news = scene.Child("Event").Corner(1, 0);
        (news.AnchoredPosition, news.Size, news.Active) = (new Vector2(-edge, 8), new Vector2(320, 64), false);
        news.Add(new Group { Clips = true, Rounding = 14 });
        news.Add(new Image());
        var photo = news.Add(new PhotoSticker { canCancelLastRequest = true });
        news.Add(new Button()).OnClick.To(lobby, static l => l.OpenLobbyEventPanel());
        // An empty address means that there is no event, so a later empty one hides the picture
        // again.
        lobby._LobbyEventPic.To(news, static (n, address) => n.Active = address.Length > 0);
        lobby._LobbyEventPic.To(photo, static (p, address) => p.PhotoStickerUrl = address);
    }
}
