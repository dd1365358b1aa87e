/*
 * Builds the windows around the board and the doors that open them: ranks, log, bag with its
 * choice of a friend, picture book, and map choice. Data passes through the shared MonopolyProxy:
 * opening a window or page sends a request, the proxy raises an event or an answer, and the rows
 * then read their entries from it by index. The small components at the end turn one such entry
 * into events or into a RankLine. Choices go the other way, as PropsId and TargetUid are set on
 * the proxy before UseProps is called. Red dots on the doors start from the player's data and
 * follow the proxy's events.
 */
using Zelk.Sheets;

/// <summary>What stands around the board: ranks, log, bag, book, and the choice of a map.</summary>
static class MonopolyPanels
{
    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    /// <summary>
    /// The panel must already lie inside a Dialog, since that is looked for above it and used
    /// without a null check.
    /// </summary>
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
        // Tells which dots are lit at the start; later changes come through the proxy's events.
        var lights = PlayerProxy.Instance.PlayerRedDotData;
        (string Emoji, Dialog Dialog, BoolEvent? Light, bool IsLit)[] doors =
        [
            ("🏆", ranks, null, false),
            ("📖", book, Proxy._OnCollectionBookRedPoint, lights.collectionBook),
            ("🎒", bag, null, false),
            ("📜", log, Proxy._OnMonopolyLogRedPoint, lights.monopolyLog),
        ];
        // The doors stand 64 apart in the order of the array, at 240, 304, 368 and 432.
        foreach (var (place, (emoji, dialog, light, isLit)) in doors.Index())
        {
            var door = panel.IconButton(emoji, 240 + place * 64, y, 38);
            door.OnClick.To(dialog, static d => d.Open());
            // Ranks and bag have no light, so they get neither a dot nor its listeners.
            if (light is null)
                continue;
            var dot = door.Owner.Child("Dot").At(18, 17, 18, 18);
            dot.Draw(EntranceLook.Dot);
            dot.Active = isLit;
            light.To(dot, static (d, isOn) => d.Active = isOn);
            // The dot goes out as soon as the door is opened, without waiting for an answer. On
            // closing, the lights are asked again, which can light it anew if something is left.
            dialog.OnOpen.To(dot, static d => d.Active = false);
            dialog.OnClose.To(places.Lights, static l => l.getLight());
        }

        // The log counts as read once it has arrived, however many entries it has.
        Proxy._OnPlayerLogCount.To(places.Lights, static (l, _) => l.closeLight("monopolyLog"));
        // The book's light stays on while any row of any theme and group is complete but not yet
        // received. One such row is enough, even on a page the player has not opened.
        Proxy
            .Answered("collectionBook/list")
            .To(places.Lights, static l =>
                l.CloseUnless(
                    Proxy
                        .GetCollectionBookListData.SelectMany(static theme => theme.Group.Values)
                        .Any(static page => Array.Exists(page, static row => row is { Collected: true, Received: false })),
                    "collectionBook"
                )
            );
        MonopolySettlementController.Build(scene);
        // Whoever has closed the shore before the answer came is not asked where to go, nor while he reads another of its windows.
        panel.FindUp<Dialog>()!.OnOpen.To(maps, static d => d.Await());
        Proxy._OnSelectMap.To(maps, static d => d.OpenAnswer());
        Proxy
            .Answered("changeMapList")
            .To(maps, d =>
            {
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

    /// <summary>
    /// Fills one page of the ranks. The pages listen to the same event of the proxy, so each must
    /// find out for itself whether an answer is meant for it.
    /// </summary>
    static void FillRanks(SceneObject page, string group)
    {
        var board = RankBoard.Build(page, 0, -60, 770, 430);
        board.OnPlayer.To(static uid => OtherProfileWindow.Open(uid));
        // One reader serves all lines of the page: SetIndex replaces its Line, which is why that
        // is taken right after each call.
        var (others, own) = (page.Add(new MonopolyLeaderboardItem()), page.Add(new MonopolyLeaderboardPlayerItem()));
        Proxy._OnLeaderboardItemCount.To(board, (b, count) =>
        {
            // A page out of sight leaves the answer alone; otherwise it would draw another group's
            // ranks or ask for its own without need.
            if (!b.Owner.ActiveInTree)
                return;
            // The player has turned the page before the answer came.
            if (Proxy.LeaderboardGroup != group)
            {
                // The answer belongs to another group, so nothing is drawn. The new request comes
                // back to this same listener, and then the groups match.
                Proxy.LeaderBoard(group);
                return;
            }

            // Has to run before own.Line is read below, or the board would show the player's place
            // from the answer before.
            own.SetData();
            b.Show(
                [
                    .. Enumerable
                        .Range(0, count)
                        .Select(index =>
                        {
                            others.SetIndex(index);
                            return others.Line;
                        }),
                ],
                own.Line,
                group == Proxy.GetMapDetailData.Group ? "rank.notYet" : "walk.others"
            );
        });
        // Ranks are requested when the page is shown, not when it is built, so a page never turned
        // to costs no request.
        page.WhenShown(() => Proxy.LeaderBoard(group));
    }

    static Dialog Log(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "walk.log", 760, 560, static d =>
        {
            d.AddClose();
            // The rows carry only indexes. The returned SetIndex fetches the text from the proxy,
            // so the log there must be the one whose count was raised.
            var rows = d.Panel.Rows<int>(0, -36, 670, 400, 54, "walk.noLog", static row =>
            {
                row.Draw(Look.Tab(false));
                var item = row.Add(new MonopolyLogItem());
                item._OnLog.To(row.Child("Text").Fill(20, 4, 20, 4).Write("", Styles.Left.Sized(18)), static (text, log) =>
                    text.Text = log
                );
                return item.SetIndex;
            });
            Proxy._OnPlayerLogCount.To(rows, static (r, count) => r.Show([.. Enumerable.Range(0, count)]));
        });
        // Each opening asks for the log again, and the count that comes back redraws the rows.
        dialog.OnOpen.To(static () => Proxy.GetPlayerLog());
        return dialog;
    }

    /// <summary>A friend is chosen first, and gets what is sent when that is said again.</summary>
    static Dialog Friends(SceneObject scene)
    {
        var friends = Dialog.Build(scene, "walk.toWhom", 620, 580, static d =>
        {
            d.AddClose();
            // Tells the rows that the choice has changed, so that the friend chosen before loses
            // his mark as well.
            var choice = new SceneEvent();
            var send = d.Panel.Button("walk.friend", Tone.Green, 0, -240, 400, 56);
            var rows = d.Panel.Rows<int>(0, -4, 530, 380, 62, "walk.noFriends", row =>
            {
                var ground = row.Draw(Look.Tab(false));
                var item = row.Add(new MonopolyFriendListItem());
                item._OnNickName.To(row.Child("Name").Fill(24, 4, 170, 4).Write("", Styles.Name), static (l, name) => l.Text = name);
                item._OnDisplayUid.To(row.Child("Uid").At(168, 0, 150, 26).Write("", Styles.Small.Sized(15)), static (l, uid) =>
                    l.Text = uid
                );
                item._OnTargetEvent.To(ground, static (g, isChosen) => g.Sprite = Look.Tab(isChosen));
                // The uid must be stored before choice is raised, because the rows compare
                // themselves with the proxy's TargetUid.
                item._OnUid.To(uid =>
                {
                    Proxy.TargetUid = uid;
                    choice.Raise();
                });
                choice.To(item, static i => i.CheckTargetType());
                // The button becomes usable only here, once a friend is chosen, and names him: a
                // second press is needed to send.
                item._OnSelectName.To(send, static (s, name) => (s.Usable, s.TextOf().Text) = (true, Wording.Format("walk.send", name)));
                row.Add(new Button()).OnClick.To(item, static i => i.SetSelectName());
                return item.SetIndex;
            });
            Proxy._OnFriendCount.To(rows, static (r, count) => r.Show([.. Enumerable.Range(0, count)]));
            send.OnClick.To(() =>
            {
                // UseProps takes no arguments; what is sent and to whom has to be on the proxy
                // before the call. TargetUid was put there when the friend was chosen.
                Proxy.PropsId = BoardMaps.Postcard;
                Proxy.UseProps();
                d.Close();
            });
            // Takes back the name and the use of the button from the last visit, so nothing can be
            // sent before a friend is chosen anew.
            d.OnOpen.To(send, static s => (s.Usable, s.TextOf().Text) = (false, Wording.Of("walk.friend")));
        });
        friends.OnOpen.To(static () =>
        {
            // Cleared before the list is asked for, so that the new rows do not mark the friend of
            // the last visit.
            Proxy.TargetUid = "";
            Proxy.GetFriendList();
        });
        return friends;
    }

    /// <summary>
    /// Shows a card for each prop with its picture, text and button. A postcard leads on to the
    /// choice of a friend; the others are used on the player himself.
    /// </summary>
    static Dialog Bag(SceneObject scene)
    {
        var friends = Friends(scene);
        return Dialog.Build(scene, "walk.bag", 760, 500, d =>
        {
            d.AddClose();
            var away = d.Panel.Child("Away").At(0, 152, 690, 28).Write("", Styles.Text.Sized(18).Colored(Palette.PaleGold));
            // The countdown writes into the same label that Show empties, and its end calls Show
            // again to free the buttons.
            var left = away.Owner.LongCountDown(away, "walk.away");
            var items = BoardMaps
                .Props.Select(
                    (prop, place) =>
                    {
                        // Places 0, 1 and 2 come to -224, 0 and 224, so a row of three lies
                        // centred.
                        var item = d.Panel.Child(prop).At((place - 1) * 224, -18, 208, 300);
                        item.Draw(Look.Well);
                        item.Child("Name").At(0, 26, 190, 28).Write("", Styles.Golden.Sized(19)).Speak($"walk.prop.{prop}");
                        var thing = item.Add(new MonopolyPropItem());
                        thing._OnSprite.To(item.Child("Picture").At(0, 84, 90, 90).Add(new Image()), static (i, picture) =>
                            i.Sprite = picture
                        );
                        thing._OnDescriptionKey.To(
                            item.Child("Text").At(0, -34, 186, 84).Write("", Styles.Reading.Sized(15)),
                            static (l, key) => l.Text = Wording.Of(key)
                        );
                        // The key and data follow only now because SetData raises its events once;
                        // picture and text must be listening by then.
                        thing.SetKey(prop);
                        thing.SetData();
                        var use = item.Button("", Tone.Green, 0, -114, 160, 46, 17);
                        use.OnClick.To(() =>
                        {
                            // A postcard needs someone to go to, so nothing is sent yet: the
                            // friends' window sets PropsId itself and calls UseProps.
                            if (prop == BoardMaps.Postcard)
                            {
                                friends.Open();
                                return;
                            }

                            // The prop and its target are set first, as UseProps is called without
                            // either.
                            Proxy.PropsId = prop;
                            Proxy.UsePropsOnSelf();
                            Proxy.UseProps();
                        });
                        return (prop, use);
                    }
                )
                .ToArray();
            // Draws the buttons for the first time, as they were made without a caption. It has to
            // stand after items is filled, and is repeated on an answer, an opening and the end of
            // the countdown.
            Show();
            Proxy.Answered("useProps").To(d, _ => Show());
            d.OnOpen.To(Show);
            left._OnTimeEnd.To(Show);

            void Show()
            {
                // Emptied before the restart, so that no old time is left standing if the
                // countdown writes nothing.
                away.Text = "";
                left.Restart(Proxy.PropsFreeze);
                // A button works if the count is not 0 or less and no freeze is running: 2 in the
                // bag with PropsFreeze 0 is usable, 0 in the bag is not. While the bag is still
                // null the count is null too, which passes the test, so the button stays usable
                // with a caption that names no number.
                foreach (var (prop, use) in items)
                    (use.TextOf().Text, use.Usable) = (
                        Proxy.Props is { } bag ? Wording.Format("walk.useIt", bag.GetValueOrDefault(prop)) : Wording.Of("voucher.use"),
                        Proxy.Props?.GetValueOrDefault(prop) is not <= 0 && Proxy.PropsFreeze == 0
                    );
            }
        });
    }
}

/// <summary>A thing of the bag.</summary>
public sealed class MonopolyPropItem : Component
{
    public readonly StringEvent _OnKey = new(),
        _OnDescriptionKey = new();

    public readonly SpriteEvent _OnSprite = new();

    string _key = "";

    /// <summary>
    /// Only stores the key; nothing is shown until SetData is called.
    /// </summary>
    public void SetKey(string key) => _key = key;

    public void SetData()
    {
        var things = MonopolyProxy.Instance.PropsParameter;
        // A key the parameters do not know raises nothing, so the listeners keep what they had.
        if (!things.CheckKey(_key))
            return;
        _OnKey.Raise(_key);
        _OnSprite.Raise(things.GetSprite(_key));
        _OnDescriptionKey.Raise(things.GetDescriptionKey(_key)!);
    }
}

/// <summary>A friend to whom a postcard may go.</summary>
public sealed class MonopolyFriendListItem : Component
{
    public readonly StringEvent _OnNickName = new(),
        _OnDisplayUid = new();

    /// <summary>He is the one who is to get it.</summary>
    public readonly BoolEvent _OnTargetEvent = new();

    /// <summary>The player has chosen him.</summary>
    public readonly StringEvent _OnUid = new(),
        _OnSelectName = new();

    /// <summary>
    /// Kept so that the row can compare itself again when another friend is chosen, without being
    /// filled anew.
    /// </summary>
    MonopolyProxy.Friend _friend;

    /// <summary>
    /// The index must lie within the friends the proxy holds now, as nothing checks it here.
    /// </summary>
    public void SetIndex(int index) => SetData(MonopolyProxy.Instance.GetFriendListData[index]);

    /// <summary>
    /// The friend is stored first because the mark is worked out from him. It is set at every
    /// filling, since a row used again may still bear that of another.
    /// </summary>
    public void SetData(MonopolyProxy.Friend friend)
    {
        _friend = friend;
        CheckTargetType();
        _OnNickName.Raise(friend.Nickname);
        _OnDisplayUid.Raise(friend.Uid);
    }

    public void CheckTargetType() => SetSelectEffect(MonopolyProxy.Instance.TargetUid == _friend.Uid);

    public void SetSelectEffect(bool show) => _OnTargetEvent.Raise(show);

    /// <summary>
    /// The uid goes first, so that the target is stored and the marks are redrawn before the button
    /// offers to send to that name.
    /// </summary>
    public void SetSelectName()
    {
        _OnUid.Raise(_friend.Uid);
        _OnSelectName.Raise(_friend.Nickname);
    }
}

/// <summary>
/// Passes one line of the proxy's log on as an event, looked up by index; the index must lie within
/// the log that is held.
/// </summary>
public sealed class MonopolyLogItem : Component
{
    public readonly StringEvent _OnLog = new();

    public void SetIndex(int index) => SetLog(MonopolyProxy.Instance.GetPlayerLogData[index]);

    public void SetLog(string log) => _OnLog.Raise(log);
}

/// <summary>Reads the walk's ranks, place by place.</summary>
public sealed class MonopolyLeaderboardItem : Component
{
    public readonly IntEvent _OnRank = new(),
        _OnToken = new();

    public readonly StringEvent _OnLift = new(),
        _OnAvatar = new(),
        _OnNickName = new();

    public readonly SceneEvent _OnStart = new(),
        _OnEnd = new();

    /// <summary>The last one that was read, as boards show it.</summary>
    public RankLine Line { get; private set; } = null!;

    /// <summary>
    /// Reads from the ranks the proxy holds at that moment, so the index must be below the count
    /// that was raised with them.
    /// </summary>
    public void SetIndex(int index) => SetData(MonopolyProxy.Instance.GetLeaderboardData[index]);

    /// <summary>
    /// Line is replaced after the single values are raised and before _OnEnd, so a listener that
    /// wants the whole line should wait for _OnEnd.
    /// </summary>
    public void SetData(MonopolyProxy.Leaderboard entry)
    {
        _OnStart.Raise();
        _OnRank.Raise(entry.Rank);
        _OnLift.Raise(entry.Lift);
        _OnAvatar.Raise(entry.Avatar);
        _OnNickName.Raise(entry.Nickname);
        _OnToken.Raise(entry.Token);
        // Only up and down get an arrow; any other word leaves the number bare. A lift of up with
        // 15 tokens reads "▲  15 ⭐".
        var lift = entry.Lift switch
        {
            "up" => "▲  ",
            "down" => "▼  ",
            _ => "",
        };
        Line = new(entry.Rank, entry.Uid, entry.Nickname, entry.Avatar, $"{lift}{entry.Token:N0} ⭐");
        _OnEnd.Raise();
    }
}

/// <summary>The player's own place among them.</summary>
public sealed class MonopolyLeaderboardPlayerItem : Component
{
    public readonly IntEvent _OnRank = new(),
        _OnToken = new();

    /// <summary>Null where he has none.</summary>
    public RankLine? Line { get; private set; }

    /// <summary>
    /// Takes rank and tokens from the walk's answer, but id, name and picture from PlayerProxy. It
    /// must be called again after each answer, as Line does not follow the proxy by itself.
    /// </summary>
    public void SetData()
    {
        var (own, player) = (MonopolyProxy.Instance.GetLeaderboardPlayerData, PlayerProxy.Instance);
        _OnRank.Raise(own.Rank);
        _OnToken.Raise(own.Token);
        // Ranks count from 1, so a rank of 0 means no place and gives null.
        Line = own.Rank < 1 ? null : new(own.Rank, player.Id, player.Name, player.Pic, $"{own.Token:N0} ⭐");
    }
}
