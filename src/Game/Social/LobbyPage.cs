/// <summary>Where all players talk.</summary>
static class LobbyPage
{
    /// <summary>
    /// Height kept free at the top for the pinned title and the picture switch. The chat box takes
    /// the rest: on a page 600 high it is 566 high and centred at -17, so it reaches from -300 up
    /// to 266.
    /// </summary>
    const float Strip = 34;

    public static void Build(SceneObject page, CommunityParts parts, MeLightProxy lights)
    {
        var (lobby, frame, size) = (parts.Lobby, parts.Frame, page.Size);
        var pin = page.Child("Pin").At(-90, (size.Y - Strip) / 2 + 4, size.X - 190, Strip - 4).Write("", Styles.Left.Sized(16).Colored(Palette.PaleGold));
        // An empty title empties the label, so that no pin is left without words.
        lobby.OnTitle.To(pin, static (label, title) => label.Text = title.title.Length > 0 ? $"📌 {title.title}" : "");
        var small = page.Child("Small").At(size.X / 2 - 150, (size.Y - Strip) / 2 + 4, 170, Strip - 4);
        small.Write("", Styles.Text.Sized(14).Colored(Palette.PaleGold) with { Across = Align.End }).Speak("community.smallPictures");
        var toggle = page.Switch(size.X / 2 - 30, (size.Y - Strip) / 2 + 4, PlayerProxy.Instance.SmallPic);
        toggle.Owner.LocalScale = new Vector3(0.65f, 0.65f, 1);
        toggle.OnChange.To(static isSmall => PlayerProxy.Instance.SmallPic = isSmall);
        ChatBox.Build(page, lobby, 0, -Strip / 2, size.X, size.Y - Strip, "community.quiet", static uid => OtherProfileWindow.Open(uid));
        var wait = page.Child("Wait").At(0, 0, 60, 60);
        WaitPanel.BuildSmall(wait);
        wait.Active = false;
        lobby.OnShowLoadingUIEvent.To(wait, static (w, isWaiting) => w.Active = isWaiting);

        var seen = page.Add(new GameObjectActiveEvent());
        // The room follows the page's activity and not Build, so each return to the page runs
        // Initialize again before SendReadTo, and each departure closes the room.
        seen._OnEnableEvent.To(() =>
        {
            frame.IsSeen = true;
            lights.closeLight("chatRoom");
            lobby.Initialize();
            lobby.SendReadTo();
        });
        seen._OnDisableEvent.To(() =>
        {
            frame.IsSeen = false;
            lobby.CloseChatRoom();
        });
    }
}
