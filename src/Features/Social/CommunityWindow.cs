/// <summary>The lobby's chat, private messages, friends and customer service, a page each.</summary>
static class CommunityWindow
{
    const float Wide = 1040,
        High = 650;
    /// <summary>
    /// Positions in the list given to d.Pages, counted from 0, and the tabs' positions in Mark as
    /// well; whoever reorders the pages has to change these.
    /// </summary>
    const int Talks = 1,
        Service = 3;

    /// <summary>What the tabs leave to a page.</summary>
    static readonly Vector2 Page = new(Wide - 92, High - 196);

    const float PageDown = -50;

    public static void Build(ScenePlaces places)
    {
        var parts = CommunityParts.Build(places);
        // Stays null until the dialog's recipe has run, by which OpenPage tells whether the window
        // is built.
        Action<int>? open = null;
        Dialog dialog = null!;
        dialog = Dialog.Build(places.Scene, "community.title", Wide, High, d =>
        {
            d.AddClose();
            open = d.Pages(
                ("community.lobby", page => Fill(page, eCommunityStatus.eChatRoom, room => LobbyPage.Build(room, parts, places.Lights))),
                ("community.private", page => Fill(page, eCommunityStatus.eChatList, room => TalksPage.Build(room, parts))),
                ("community.friends", page => Fill(page, eCommunityStatus.eFriendList, room => FriendsPage.Build(room, parts, Write))),
                ("community.service", page => Fill(page, eCommunityStatus.eGM, room => ServicePage.Build(room, parts)))
            );
            // Measured from the window's middle: -520 + 46 = -474 for the left edge and -325 + 108
            // = -217 for the foot.
            PickerPanels.Build(d.Panel, -Wide / 2 + 46, -High / 2 + 108);
            Mark(d, parts.Manager);
        });
        // Without this the page last open would go on counting as seen after closing, and its news
        // would raise no light.
        dialog.OnClose.To(parts.Manager, static m => m.ResetPage());
        if (places.Kind == MeLightProxy.eMenuType.eGame)
        {
            parts.Lobby.OnChatRoomEvent.To(ChatRoomLiteProxy.Build(places.Scene, places.Chat), static (lite, said) =>
                lite.ShowChatLite(said)
            );
            PhotoWindow.Build(places, parts.Lobby, parts.Player);
        }

        (places.Foot ?? places.Top)
            .Hang("👥", "community.title", "chatList|gmList|chatRoom")
            .Button.OnClick.To(() =>
            {
                // Somebody has written to the player himself.
                var news = parts.Manager.DicStatus;
                // Private messages come before service. With neither marked, even if the lobby is,
                // the window opens without a page being chosen.
                if (news.GetValueOrDefault(eCommunityStatus.eChatList))
                    OpenPage(Talks);
                else if (news.GetValueOrDefault(eCommunityStatus.eGM))
                    OpenPage(Service);
                else
                    dialog.Open();
            });
        parts.Player.OnPrivateChatEvent.To(uid =>
        {
            parts.Player.ClosePanel();
            Write(uid);
        });
        parts.Service.OnService.To(() => OpenPage(Service));

        void OpenPage(int page)
        {
            // The page that was open last is not looked at meanwhile.
            var isBuilt = open is not null;
            // In a built window the page is switched before it shows. The first time there is
            // nothing to switch yet: Open runs the recipe, which sets open, and the page is chosen
            // right after.
            open?.Invoke(page);
            dialog.Open();
            if (!isBuilt)
                open!(page);
        }

        void Fill(SceneObject page, eCommunityStatus status, Recipe build)
        {
            // Each page reports itself when shown; the manager goes by this to tell news that is
            // seen from news that needs a light.
            page.WhenShown(() => parts.Manager.SetCurPage((int)status));
            // The room is 1040 - 92 = 948 wide and 650 - 196 = 454 high.
            build(page.Child("Room").At(0, PageDown, Page.X, Page.Y));
        }

        // The page comes first: OpenPage builds the window if need be, so that TalksPage is there
        // before Initialize asks for the log and raises its events.
        void Write(string uid)
        {
            OpenPage(Talks);
            parts.Talk.Initialize(uid);
        }
    }

    /// <summary>A red dot on each tab behind which something is new.</summary>
    static void Mark(Dialog dialog, CommunityManager manager)
    {
        var (dots, tabs) = (RedDotProxy.Instance, dialog.Panel.Children.First(static item => item.Name == "Tabs").Children);
        foreach (
            var (tab, page, told) in ((int, eCommunityStatus, BoolEvent)[])
                [
                    (0, eCommunityStatus.eChatRoom, dots.OnChatRoomEvent),
                    (Talks, eCommunityStatus.eChatList, dots.OnPrivateChatEvent),
                    (Service, eCommunityStatus.eGM, dots.OnGMChatEvent),
                ]
        )
        {
            var dot = tabs[tab].Child("Dot").Corner(1, 1);
            dot.AnchoredPosition = new Vector2(2, 4);
            dot.Draw(EntranceLook.Dot);
            dot.Add(new LayoutSize { Ignored = true });
            // Marks that came before the window was built raised events that this dot could not
            // hear, so the state is read once from DicStatus; from then on the event keeps it.
            dot.Active = manager.DicStatus.GetValueOrDefault(page);
            told.To(dot, static (d, shines) => d.Active = shines);
        }
    }
}
