using Zelk.Sheets;

/// <summary>What stands around the board: ranks, log, bag, book, and the choice of a map.</summary>
static class MonopolyPanels
{
    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    public static void Build(ScenePlaces places, SceneObject panel, float y)
    {
        var scene = places.Scene;
        var (ranks, log, bag, book, maps) = (
            Ranks(scene),
            Log(scene),
            Bag(scene),
            MonopolyCollectionBookItem.Build(scene),
            MonopolySelectMapContorller.Build(scene)
        );
        var lights = PlayerProxy.Instance.PlayerRedDotData;
        (string Emoji, Dialog Dialog, BoolEvent? Light, bool IsLit)[] doors =
        [
            ("🏆", ranks, null, false),
            ("📖", book, Proxy._OnCollectionBookRedPoint, lights.collectionBook),
            ("🎒", bag, null, false),
            ("📜", log, Proxy._OnMonopolyLogRedPoint, lights.monopolyLog),
        ];
        foreach (var (place, (emoji, dialog, light, isLit)) in doors.Index())
        {
            var door = panel.IconButton(emoji, 240 + place * 64, y, 38);
            door.OnClick.To(dialog, static d => d.Open());
            if (light is null)
                continue;
            var dot = door.Owner.Child("Dot").At(18, 17, 18, 18);
            dot.Draw(EntranceLook.Dot);
            dot.Active = isLit;
            light.To(dot, static (d, isOn) => d.Active = isOn);
            dialog.OnOpen.To(dot, static d => d.Active = false);
            dialog.OnClose.To(places.Lights, static l => l.getLight());
        }

        MonopolySettlementController.Build(scene);
        foreach (var told in (SceneEvent[])[Proxy._OnSelectMap, Proxy.Answered("changeMapList")])
            told.To(maps, d =>
            {
                // Whoever has closed the shore before the answer came is not asked where to go.
                if (panel.ActiveInTree)
                    d.Open();
            });
        Proxy._ClosePanel.To(maps, static d => d.Close());
    }

    /// <summary>A page for each group, the player's own first.</summary>
    static Dialog Ranks(SceneObject scene) => Dialog.Build(scene, "walk.ranks", 860, 640, static d =>
        {
            d.AddClose();
            d.Pages([
                .. BoardMaps
                    .Groups.OrderByDescending(static group => group == Proxy.GetMapDetailData.Group)
                    .Select(static group => ($"walk.{group}", (Recipe)(page => FillRanks(page, group)))),
            ]);
        });

    static void FillRanks(SceneObject page, string group)
    {
        var board = RankBoard.Build(page, 0, -60, 770, 430);
        board.OnPlayer.To(static uid => OtherProfileWindow.Open(uid));
        Proxy
            .Answered("leaderBoard")
            .To(board, b =>
            {
                if (!b.Owner.ActiveInTree)
                    return;
                // The player has turned the page before the answer came.
                if (Proxy.LeaderboardGroup != group)
                {
                    Proxy.LeaderBoard(group);
                    return;
                }

                var (own, player) = (Proxy.GetLeaderboardPlayerData, PlayerProxy.Instance);
                b.Show(
                    [
                        .. Proxy.GetLeaderboardData.Select(static row => new RankLine(
                            row.Rank,
                            row.Uid,
                            row.Nickname,
                            row.Avatar,
                            $"{LiftOf(row)}{row.Token:N0} ⭐"
                        )),
                    ],
                    own.Rank < 1 ? null : new(own.Rank, player.Id, player.Name, player.Pic, $"{own.Token:N0} ⭐"),
                    group == Proxy.GetMapDetailData.Group ? "rank.notYet" : "walk.others"
                );
            });
        page.WhenShown(() => Proxy.LeaderBoard(group));
    }

    static string LiftOf(MonopolyProxy.Leaderboard row) =>
        row.Lift switch
        {
            "up" => "▲  ",
            "down" => "▼  ",
            _ => "",
        };

    static Dialog Log(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "walk.log", 760, 560, static d =>
        {
            d.AddClose();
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

    static Dialog Bag(SceneObject scene)
    {
        var friends = Dialog.Build(scene, "walk.toWhom", 620, 520, static d =>
        {
            d.AddClose();
            var rows = d.Panel.Rows<MonopolyProxy.Friend>(0, -36, 530, 370, 62, "walk.noFriends", row =>
            {
                row.Draw(Look.Tab(false));
                var name = row.Child("Name").Fill(24, 4, 24, 4).Write("", Styles.Left.Sized(20));
                MonopolyProxy.Friend shown = default;
                row.Add(new Button())
                    .OnClick.To(() =>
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
        return Dialog.Build(scene, "walk.bag", 760, 500, d =>
        {
            d.AddClose();
            var away = d.Panel.Child("Away").At(0, 152, 690, 28).Write("", Styles.Text.Sized(18).Colored(Palette.PaleGold));
            var left = away.Owner.LongCountDown(away, "walk.away");
            string[] pictures = ["👟", "☂️", "💌"];
            var items = BoardMaps
                .Props.Select(
                    (prop, place) =>
                    {
                        var item = d.Panel.Child(prop).At((place - 1) * 224, -18, 208, 300);
                        item.Draw(Look.Well);
                        item.Emoji(pictures[place], 0, 84, 74);
                        item.Child("Name").At(0, 26, 190, 28).Write("", Styles.Golden.Sized(19)).Speak($"walk.prop.{prop}");
                        item.Child("Text").At(0, -34, 186, 84).Write("", Styles.Reading.Sized(15)).Speak($"walk.use.{prop}");
                        var use = item.Button("", Tone.Green, 0, -114, 160, 46, 17);
                        use.OnClick.To(() =>
                        {
                            if (prop == BoardMaps.Postcard)
                            {
                                friends.Open();
                                return;
                            }

                            Proxy.PropsId = prop;
                            Proxy.UseProps();
                        });
                        return (prop, use);
                    }
                )
                .ToArray();
            Show();
            Proxy.Answered("useProps").To(d, _ => Show());
            d.OnOpen.To(Show);
            left._OnTimeEnd.To(Show);

            void Show()
            {
                away.Text = "";
                left.Restart(Proxy.PropsFreeze);
                foreach (var (prop, use) in items)
                    (use.TextOf().Text, use.Usable) = (
                        Refusals.Format("walk.useIt", Proxy.Props.GetValueOrDefault(prop)),
                        Proxy.Props.GetValueOrDefault(prop) > 0 && Proxy.PropsFreeze == 0
                    );
            }
        });
    }
}
