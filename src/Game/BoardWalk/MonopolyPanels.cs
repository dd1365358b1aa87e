/*
 * Builds the dialogs around the walking board and fills them from what MonopolyProxy holds. The
 * ranks, log, friends and book follow one path: opening the dialog sends a request, and the
 * handler on Answered for that request's name redraws it from the proxy's data. Choices travel the
 * other way through shared properties of the proxy, such as PropsId, TargetUid, MapId and Sort,
 * which are set just before a call that takes no arguments. MonopolyPanels.Build wires the doors,
 * the map choice and the settlement, while a seat's detail is built apart and shown by its own
 * SetData.
 */
using Zelk.Sheets;

/// <summary>A place in detail.</summary>
public sealed class MonopolySeatDetailItem : Component
{
    public required Dialog Dialog { get; init; }

    public required Image Picture { get; init; }

    public required Label Name { get; init; }

    public required Label Text { get; init; }

    /// <summary>
    /// Makes the dialog with empty picture and texts; SetData has to run before there is anything
    /// to see.
    /// </summary>
    public static MonopolySeatDetailItem Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "walk.place", 600, 420);
        dialog.AddClose();
        var panel = dialog.Panel;
        return dialog.Owner.Add(new MonopolySeatDetailItem
        {
            Dialog = dialog, Picture = panel.Child("Picture").At(-190, -10, 130, 130).Add(new Image()),
            Name = panel.Child("Name").At(70, 70, 360, 38).Write("", Styles.Golden.Sized(27)),
            Text = panel.Child("Text").At(70, -50, 360, 170).Write("", Styles.Reading.Sized(19)),
        });
    }

    /// <summary>
    /// Joins two sources: the proxy's seat detail gives prices and owner, the board map gives emoji
    /// and name. The proxy must therefore hold the wanted seat before this is called.
    /// </summary>
    public void SetData()
    {
        var seat = MonopolyProxy.Instance.GetSeatDetailData;
        var site = Array.Find(BoardMaps.Of(MonopolyProxy.Instance.GetMapDetailData.MapType).Sites, site => site.Id == seat.Site);
        // A seat whose site is not on the current map leaves the dialog unopened.
        if (site is null) return;
        Dialog.Open();
        (Picture.Sprite, Name.Text) = (Look.Emoji(site.Emoji, 104), Refusals.Text(site.Name));
        // Only land has prices, tolls and an owner. Remaining is divided by 3600 and rounded up,
        // so 3601 shows 2 and 3600 shows 1; zero or less shows the text for nobody instead.
        Text.Text = seat.Type == BoardSite.Land
            ? $"{seat.Descriptions}\n\n{Refusals.Format("walk.prices", seat.Price, seat.Tolls)}\n{(seat.Remaining > 0 ? Refusals.Format("walk.owner", seat.Owner, Math.Ceiling(seat.Remaining / 3600.0)) : Refusals.Text("walk.nobody"))}"
            : seat.Descriptions;
    }
}

/// <summary>What stands around the board: ranks, log, bag, book, and the choice of a map.</summary>
static class MonopolyPanels
{
    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    /// <summary>
    /// Called once per scene: it builds the dialogs, then a door for four of them in a row at
    /// height y. The map choice has no door and is opened by events alone.
    /// </summary>
    public static void Build(SceneObject scene, SceneObject panel, float y)
    {
        var (ranks, log, bag, book, maps) = (Ranks(scene), Log(scene), Bag(scene), Book(scene), Maps(scene));
        var lights = PlayerProxy.Instance.PlayerRedDotData;
        (string Emoji, Dialog Dialog, BoolEvent? Light, bool IsLit)[] doors =
            [("🏆", ranks, null, false), ("📖", book, Proxy._OnCollectionBookRedPoint, lights.collectionBook), ("🎒", bag, null, false), ("📜", log, Proxy._OnMonopolyLogRedPoint, lights.monopolyLog)];
        foreach (var (place, (emoji, dialog, light, isLit)) in doors.Index())
        {
            // Doors stand 64 apart from 240 on, so the four come to 240, 304, 368 and 432.
            var door = panel.IconButton(emoji, 240 + place * 64, y, 38);
            door.OnClick.To(dialog, static d => d.Open());
            // Ranks and bag have no light, so they get no dot.
            if (light is null) continue;
            var dot = door.Owner.Child("Dot").At(18, 17, 18, 18);
            dot.Draw(EntranceLook.Dot);
            // The first state comes from the player's red dot data, because the event only reports
            // what is raised after this.
            dot.Active = isLit;
            light.To(dot, static (d, isOn) => d.Active = isOn);
            // Looking is enough to put the dot out; a later event can light it again.
            dialog.OnOpen.To(dot, static d => d.Active = false);
        }

        MonopolySettlementController.Build(scene);
        Proxy._OnSelectMap.To(maps, static d => d.Open());
        // The map choice opens by two ways, the select event and the reply to changeMapList, and
        // neither needs the other.
        Proxy.Answered("changeMapList").To(maps, static d => d.Open());
    }

    /// <summary>
    /// The board is filled by the reply to leaderBoard, not by the opening itself, which only sends
    /// the request.
    /// </summary>
    static Dialog Ranks(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "walk.ranks", 860, 600, static d =>
        {
            d.AddClose();
            var board = RankBoard.Build(d.Panel, 0, -40, 770, 430);
            board.OnPlayer.To(static uid => OtherProfileWindow.Open(uid));
            Proxy.Answered("leaderBoard").To(board, static b =>
            {
                // The player's own line takes rank and stars from the leaderboard, but name and
                // picture from PlayerProxy. A rank below 1 means no line of his own, so null is
                // passed.
                var (own, player) = (Proxy.GetLeaderboardPlayerData, PlayerProxy.Instance);
                b.Show([.. Proxy.GetLeaderboardData.Select(static row => new RankLine(row.Rank, row.Uid, row.Nickname, row.Avatar, $"{row.Token:N0} ⭐"))],
                    own.Rank < 1 ? null : new(own.Rank, player.Id, player.Name, player.Pic, $"{own.Token:N0} ⭐"));
            });
        });
        dialog.OnOpen.To(static () => Proxy.LeaderBoard());
        return dialog;
    }

    static Dialog Log(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "walk.log", 760, 560, static d =>
        {
            d.AddClose();
            // The outer function builds a row's objects, and the function it returns writes one
            // line into them.
            var rows = d.Panel.Rows<string>(0, -36, 670, 400, 54, "walk.noLog", static row =>
            {
                row.Draw(Look.Tab(false));
                var text = row.Child("Text").Fill(20, 4, 20, 4).Write("", Styles.Left.Sized(18));
                return line => text.Text = line;
            });
            Proxy.Answered("playerLog").To(rows, static r => r.Show(Proxy.GetPlayerLogData));
        });
        dialog.OnOpen.To(static () => Proxy.GetPlayerLog());
        return dialog;
    }

    /// <summary>
    /// Two dialogs work together here: the bag itself, and the list of friends that a postcard
    /// needs before it can be used.
    /// </summary>
    static Dialog Bag(SceneObject scene)
    {
        var friends = Dialog.Build(scene, "walk.toWhom", 620, 520, static d =>
        {
            d.AddClose();
            var rows = d.Panel.Rows<MonopolyProxy.Friend>(0, -36, 530, 370, 62, "walk.noFriends", row =>
            {
                row.Draw(Look.Tab(false));
                var name = row.Child("Name").Fill(24, 4, 24, 4).Write("", Styles.Left.Sized(20));
                // Holds the friend whom this row shows now. The click reads it when pressed, so
                // the setter below must change it together with the name, or the card would go to
                // someone else.
                MonopolyProxy.Friend shown = default;
                row.Add(new Button()).OnClick.To(() =>
                {
                    (Proxy.PropsId, Proxy.TargetUid) = (BoardMaps.Postcard, shown.Uid);
                    Proxy.UseProps();
                    d.Close();
                });
                return friend => (shown, name.Text) = (friend, friend.Nickname);
            });
            Proxy.Answered("friendList").To(rows, static r => r.Show(Proxy.GetFriendListData));
        });
        friends.OnOpen.To(static () => Proxy.GetFriendList());
        return Dialog.Build(scene, "walk.bag", 760, 470, d =>
        {
            d.AddClose();
            string[] pictures = ["👟", "☂️", "💌"];
            // Props and pictures are matched by place, so a further prop needs a further picture
            // or the index runs out of range. The three places give x of -224, 0 and 224.
            var items = BoardMaps.Props.Select((prop, place) =>
            {
                var item = d.Panel.Child(prop).At((place - 1) * 224, -18, 208, 300);
                item.Draw(Look.Well);
                item.Emoji(pictures[place], 0, 84, 74);
                item.Child("Name").At(0, 26, 190, 28).Write("", Styles.Golden.Sized(19)).Speak($"walk.prop.{prop}");
                item.Child("Text").At(0, -34, 186, 84).Write("", Styles.Reading.Sized(15)).Speak($"walk.use.{prop}");
                var use = item.Button("", Tone.Green, 0, -114, 160, 46, 17);
                use.OnClick.To(() =>
                {
                    // A postcard only opens the friends; its PropsId is set there, once a friend
                    // is pressed.
                    if (prop == BoardMaps.Postcard)
                    {
                        friends.Open();
                        return;
                    }

                    Proxy.PropsId = prop;
                    Proxy.UseProps();
                });
                // ToArray builds the items once. Left lazy, the query would build them again at
                // each Show.
                return (prop, use);
            }).ToArray();
            // Counts are written now, after each reply to useProps and at each opening, as they
            // may change while the bag is shut.
            Show();
            Proxy.Answered("useProps").To(d, _ => Show());
            d.OnOpen.To(Show);

            void Show()
            {
                // A prop missing from the player's props counts as 0, and its button cannot be
                // used.
                foreach (var (prop, use) in items) (use.TextOf().Text, use.Usable) = (Refusals.Format("walk.useIt", Proxy.Props.GetValueOrDefault(prop)), Proxy.Props.GetValueOrDefault(prop) > 0);
            }
        });
    }

    static Dialog Book(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "walk.book", 980, 600, static d =>
        {
            d.AddClose();
            // Rows go down by 142 from 110, in the order of BoardMaps.Pictures.
            var rows = BoardMaps.Pictures.Select((group, place) => MonopolyCollectionBookGroupItem.Build(d.Panel, 110 - place * 142, group)).ToArray();
            Proxy.Answered("collectionBook/list").To(d, _ =>
            {
                // Groups are paired by order, not by id, so the list must come in the order of
                // BoardMaps.Pictures. Zip ends with the shorter one, and rows beyond it stay as
                // they were.
                foreach (var (row, group) in rows.Zip(Proxy.GetCollectionBookListData)) row.SetData(group);
            });
            // A collected reward changes no row directly; the list is asked for again and its
            // reply redraws them.
            Proxy.Answered("collectionBook/collectReward").To(static () => Proxy.GetCollectionBookList());
        });
        dialog.OnOpen.To(static () => Proxy.GetCollectionBookList());
        return dialog;
    }

    /// <summary>At the beginning, and wherever a walk ends: each map can be walked from both sides.</summary>
    static Dialog Maps(SceneObject scene) => Dialog.Build(scene, "walk.where", 860, 440, static d =>
    {
        foreach (var (place, map) in BoardMaps.All.Index())
        {
            // Made for two maps: place 0 gives x of -200 and place 1 gives 200, while a third
            // would land at 600.
            var item = d.Panel.Child(map.Id).At((place * 2 - 1) * 200, -26, 380, 270);
            item.Draw(Look.Well);
            var players = item.Child("Players").At(136, 104, 90, 28).Write("", Styles.Small.Sized(16));
            // Written at each opening, since the number of players comes from the proxy's latest
            // map data.
            d.OnOpen.To(players, label => label.Text = $"👥 {Choice(map).TotalPlayers}");
            item.Child("Name").At(0, 104, 350, 36).Write("", Styles.Golden.Sized(25)).Speak(map.Name);
            item.Child("Sites").At(0, 54, 350, 44).Write(string.Concat(map.Sites.Where(static site => site.Kind == BoardSite.Land).Select(static site => site.Emoji)), Styles.Text.Sized(26));
            // The first and last sites are the two ends to start from; end is 0 or 1 and also
            // picks the fare from PriceList.
            foreach (var (end, site) in ((BoardSite[])[map.Sites[0], map.Sites[^1]]).Index())
            {
                var begin = item.Button("", Tone.Green, 0, -14 - end * 66, 320, 56, 18);
                // The fare is added only when above zero. With a PriceList of 0 and 50 the first
                // button shows none and the second shows 50; a missing or shorter list shows none
                // either.
                d.OnOpen.To(begin, b => b.TextOf().Text = $"{site.Emoji}  {Refusals.Format("walk.from", Refusals.Text(site.Name))}{(Choice(map).PriceList is { } fares && fares.ElementAtOrDefault(end) is > 0 and var fare ? $"  ·  {fare} ⭐" : "")}");
                begin.OnClick.To(() =>
                {
                    (Proxy.MapId, Proxy.Sort) = (map.Id, site.Id);
                    // Map and starting site must be set before either call. An empty SiteList
                    // leads to SelectTargetMap, one with sites to ChangeMap, judged at the moment
                    // of the press.
                    if (Proxy.GetMapDetailData.SiteList.Length == 0) Proxy.SelectTargetMap();
                    else Proxy.ChangeMap();
                    d.Close();
                });
            }
        }

        d.AddClose();

        static MonopolyProxy.SelectMap Choice(BoardMap map) => Array.Find(Proxy.GetMapDetailData.SelectMap, one => one.Id == map.Id);
    });
}

/// <summary>How the last walk ended: who had most stars, and what the player's own have brought.</summary>
public static class MonopolySettlementController
{
    /// <summary>
    /// Listens for the settlement event, so it must be built before that is raised. The handler
    /// reads the result from the map detail, not from the event.
    /// </summary>
    public static void Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "walk.ended", 760, 560);
        dialog.AddClose();
        var text = dialog.Panel.Child("Text").At(0, 162, 640, 60).Write("", Styles.Reading.Sized(19));
        var board = RankBoard.Build(dialog.Panel, 0, -66, 670, 330);
        MonopolyProxy.Instance._OnSettlementData.To(dialog, d =>
        {
            var settled = MonopolyProxy.Instance.GetMapDetailData.Settlement;
            d.Open();
            text.Text = settled.SettlementDescription;
            // The entry titled "own" is kept out of the list and shown as the player's line, but
            // only with a rank above 0.
            board.Show([.. settled.SettlementData.Where(static one => one.Title != "own").Select(Line)], Array.Find(settled.SettlementData, static one => one.Title == "own") is { Rank: > 0 } own ? Line(own) : null);
        });

        static RankLine Line(MonopolyProxy.SettlementData one) => new(one.Rank, one.Uid, one.NickName, one.Avatar, $"{one.Value:N0} ⭐");
    }
}

/// <summary>A group of pictures in the book.</summary>
public sealed class MonopolyCollectionBookGroupItem : Component
{
    /// <summary>
    /// Gallery, New and Pictures share one index: the same place means the same picture in each.
    /// </summary>
    public required Image[] Gallery { get; init; }

    /// <summary>Marks of those that were found since the player looked last.</summary>
    public required SceneObject[] New { get; init; }

    public required string[] Pictures { get; init; }

    public required Button Collect { get; init; }

    /// <summary>
    /// Stands where the Collect button stands; SetData shows one of the two at a time.
    /// </summary>
    public required SceneObject Received { get; init; }

    public static MonopolyCollectionBookGroupItem Build(SceneObject panel, float y, PictureGroup group)
    {
        var item = panel.Child(group.Id).At(0, y, 900, 130);
        item.Draw(Look.Well);
        item.Child("Name").At(-190, 44, 480, 28).Write("", Styles.Left.Sized(20).Colored(Palette.PaleGold)).Speak(group.Name);
        RewardStrip.Build(item, 330, 30, 220, 30).Show([new("🪙", group.Chips), new("💎", group.Diamonds)]);
        Image[] gallery = [.. group.Pictures.Select((_, place) => item.Child("Picture").At(-386 + place * 92, -16, 74, 74).Add(new Image()))];
        var row = item.Add(new MonopolyCollectionBookGroupItem
        {
            Pictures = group.Pictures, Gallery = gallery, New = [.. gallery.Select(static picture => picture.Owner.Child("New").At(28, 26, 18, 18).Draw(EntranceLook.Dot).Owner)],
            Collect = item.Button("task.collect", Tone.Green, 330, -24, 170, 50), Received = item.Emoji("✅", 330, -24, 40),
        });
        row.Collect.OnClick.To(() => MonopolyProxy.Instance.GetCollectReward(group.Id));
        // Starts with nothing found, so the row shows question marks and an unusable button until
        // the list arrives. The empty arrays are needed because SetData searches both.
        row.SetData(new() { GalleryGet = [], GalleryNew = [] });
        return row;
    }

    /// <summary>
    /// GalleryGet and GalleryNew hold places counted from 0, not picture names. Collected makes the
    /// button usable, and Received replaces it with the tick.
    /// </summary>
    public void SetData(MonopolyProxy.Group group)
    {
        for (var i = 0; i < Gallery.Length; i++)
        {
            // Finding place 2 shows the third picture in full; the others stay question marks at
            // 0.4 alpha.
            var isFound = group.GalleryGet.Contains(i);
            (Gallery[i].Sprite, Gallery[i].Alpha) = (Look.Emoji(isFound ? Pictures[i] : "❔", 56), isFound ? 1 : 0.4f);
            New[i].Active = group.GalleryNew.Contains(i);
        }

        (Received.Active, Collect.Owner.Active, Collect.Usable) = (group.Received, !group.Received, group.Collected);
    }
}
