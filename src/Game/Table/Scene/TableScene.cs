/*
 * Puts a table together and wires it up: TableScene.Build sets the proxies, requesters, spots,
 * seats and bar into the scene, gathers them in one TableParts, and hands that to the game's own
 * part at the end. From then on events do the work. Without a door, JoinRound lets the start send
 * the first requests and lets pushes change the table's status; entering and leaving a status then
 * opens the spots, clears stakes, plays sounds and starts shows. JoinBets, JoinJackpot and JoinEnd
 * hang on those same status events. WhenReady holds a show back until the table is ready.
 */
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>
/// Builds a table: all that every table game shares. A game's own part then hangs on the steps of the round.
/// </summary>
public static class TableScene
{
    /// <summary>Where the middle of every table lies.</summary>
    public const float Middle = 26;

    /// <summary>In every round, also while nobody sits before the screen. Older servers are asked for the player's money, too.</summary>
    static readonly string[] AskedByItself =
    [
        "/api/me/profile",
        .. new[] { "getTableInfo", "getTableHistory", "getResult", "join" }.Select(TableCommand.PathOf),
    ];

    /// <summary>
    /// The fade begins at 2 and takes 0.4, so it ends with the clip at 2.4. The item is switched
    /// off at 2.39, just inside the clip, so that the words are gone without anybody ending them.
    /// Messages switches the item on again for the next words.
    /// </summary>
    static readonly Controller Calling = new Controller().State(
        "Call",
        new Clip(2.4f)
            .Move(Motions.Pop(0.4f), length: 0.35f)
            .Move(Motions.Fade(1, 0), 2, 0.4f)
            .At(2.39f, static item => item.Active = false)
    );

    /// <summary>The player's own chips leap where they have won, and step back where they are lost.</summary>
    static readonly Controller Shining = new Controller()
        .State("Idle")
        .State("Hit", new Clip(0.7f, loops: true).Move(Motions.Slide(0, 0, 0, 7, Eases.Hump)).Move(Motions.Pulse(0.1f)))
        .State("NotHit", new Clip(0.3f).Move(Motions.Scale(1, 0.8f)).Move(Motions.Color(SkiaSharp.SKColors.White, Palette.Of(0x8C8C98))))
        .On("Stop", to: "Idle")
        .On("Hit", to: "Hit")
        .On("NotHit", to: "NotHit");

    /// <summary>
    /// The order of the steps follows what each one takes: requesters need the managers, spots need
    /// the bet controller, tips need the spots, seats need the tips, and TableParts needs them all.
    /// What a joining method or a game reads from the parts must therefore be built before they are
    /// filled.
    /// </summary>
    public static void Build(SceneObject scene, TableGame game)
    {
        var (sheet, theme) = (game.Sheet, game.Theme);
        scene.Child("Room").Fill().Draw(TableLook.Room(theme.Colors));
        // Nothing opens at the start. Without a door, JoinRound opens the curtain when a table
        // info has ended, so that no empty table is seen.
        var managers = Managers.Build(scene, opensAtStart: false);
        var requester = managers.Requester;
        var item = scene.Child("Table").At(0, Middle, TableLook.Wide, TableLook.High);
        item.Draw(TableLook.Table(theme.Colors));

        // Proxies and requesters sit on one object of their own, apart from what is drawn, and
        // find no place in the layout.
        var rules = scene.Child("Round").Fill();
        var (own, table) = (rules.Add(new BetGameSelfProxy()), rules.Add(new BetGameTableProxy()));
        var layout = item.Child("Layout").Fill();
        var bets = rules.Add(new BetGameSelfBetController { _BetButtonRect = layout });
        var entry = rules.Add(new BetGameEntry { RpcRequester = requester });
        var info = rules.Add(new BetGameGetTableInfo { RpcRequester = requester });
        // Null and an empty value both fail the pattern, so the storage is added only where
        // recorded results are ordered.
        if (SlotModule.GameProxyStorage.Ordered is { Length: > 0 } recorded)
            rules.Add(new BetGameGetTalbeInfoStorage { SpinDataAssetsRoot = recorded }).SetAllSpinResultByAssetsRoot();
        var history = rules.Add(new BetGameGetTableHistory { RpcRequester = requester });
        var bet = rules.Add(new BetGameBet { RpcRequester = requester });
        var pushes = rules.Add(new BetGameTableDataBaseProxy());
        var (line, chat) = (rules.Add(new BetGameDataBaseProxy()), rules.Add(new CannedMsgDataBaseProxy { _RpcRequester = requester }));
        var sounds = TableSounds.Build(scene, theme.Music, theme.Bells, theme.Sounds);

        var spots = TableSpot.Build(layout, sheet.Spots, theme.Spots, theme.IsOlder ? null : bets);
        // Stakes lie on the spots the player presses, so their group takes no touches and leaves
        // them to the spots.
        var stakes = layout.Child("Stakes").Fill();
        stakes.Add(new Group { Touchable = false });
        var first = sheet.NumberOf(1);
        // Seat 0 is the player's own and is left out here: at a table for four the range gives 1,
        // 2 and 3. His own stakes go to the bet controller below. An older table gets no stakes of
        // either kind.
        var tips = rules.Add(
            new BetGameBetTipsGroup
            {
                _PlayerTipsLayout = theme.IsOlder
                    ? []
                    : [.. Enumerable.Range(1, sheet.Seats - 1).Select(seat => StakesOf(stakes, spots, seat, first))],
                _BasicSpriteParameter = static color => Chips.Mark(TableLook.ColorOf(color)),
            }
        );
        if (!theme.IsOlder)
            (bets._SelfTipsLayout, bets.IsUseShineAnimator) = (StakesOf(stakes, spots, 0, first), true);
        var stage = item.Child("Stage").Fill();
        var dealer = item.Child("Dealer").At(0, TableLook.High / 2 - 46);
        var seats = TableSeats.Build(scene, sheet, tips, chat, NameOf, isSeen: !theme.IsOlder);
        var flights = Flights(scene);
        // Only a table on the socket line has a door. Several later steps ask whether it is null:
        // the announcing of bets, the end of the clock, JoinRound and the sending of bets are
        // joined only without it.
        var door = sheet.Line == GameLine.Socket ? TableDoor.Build(scene, managers, bets) : null;
        var clicks = TableBar.Join(rules, bet, history, requester, door, sheet.Spots.Length);
        if (door is null && !theme.IsOlder)
            AnnounceBets(bets, table, clicks.Says, seats);
        // Chips that lie there tell whose they are by their place.
        seats.Owner.Get<BetGameSeatOrder>()!._EndRefresh.To(clicks, static c => c.SeatEndRefreshEvent());
        clicks.OnSeatEndRefreshEvent.To(tips, static t => t.UpdateAllPlayerTipsColor());
        // The player's own stakes are kept by the bet controller and not among the tips, so a
        // changed condition has to be told to both, or his amounts would go by another rule than
        // those of the others.
        clicks.OnConvertConditionIndexEvent.To(tips, static (t, index, condition) => t.ChangeConvertCondition(index, condition));
        clicks.OnConvertConditionIndexEvent.To(bets, static (b, index, condition) =>
            b.SelfTipsLayout.ChangeConvertCondition(index, condition)
        );
        var bar = TableBar.Build(scene, theme, own, clicks, entry);
        // The player's own seat stands in the bar.
        bar.SiblingIndex = seats.Owner.SiblingIndex;
        if (!theme.IsOlder)
        {
            TableBar.AddButtons(bar, clicks, entry, bet, bets, table, door);
            var clock = TableClock.Build(scene, table, sounds);
            // Without a door, the end of the countdown is passed on to the table info, which is
            // told to expect what comes next.
            if (door is null)
                clock.OnEnd.To(info, static i => i.Expect());
        }

        var messages = Messages(scene, seats.Owner, table);
        TableEffects.Build(scene);
        var celebration = rules.Add(new BetCelebratePlayer { _BigWinEffectRoot = scene.Child("Celebration").Fill() });

        // This is what the joining methods below and the game's own part work with. The bet
        // requester is not in it, so JoinBets gets it separately.
        var parts = new TableParts
        {
            Scene = scene,
            Managers = managers,
            Sheet = sheet,
            Theme = theme,
            Table = table,
            Entry = entry,
            Info = info,
            History = history,
            Pushes = pushes,
            Seats = seats,
            Own = own,
            Bets = bets,
            Tips = tips,
            Messages = messages,
            Broadcast = rules.Add(new BetGameBroadcastMsg { RpcRequester = requester }),
            Sounds = sounds,
            Layout = layout,
            Spots = spots,
            Stage = stage,
            Dealer = dealer,
            Flights = flights,
            Bar = bar,
            Chat = chat,
            Door = door,
            Celebration = celebration,
        };
        // The door was given the bet controller when it was built. Only without one do the picked
        // chips go to the bet requester here.
        if (door is null)
        {
            JoinRound(parts, line);
            bets._BetChipListEvent.To(bet, static (b, chips) => b.Gather(chips));
        }

        // The spots begin closed and open only when the bet status is entered, so nothing can be
        // put down before the table has said that betting runs.
        Open(false);
        table.TableStatusEvents[TableStatus.bet].EnterEvent.To(() => Open(true));
        table.TableStatusEvents[TableStatus.bet].ExitEvent.To(() => Open(false));
        JoinBets(parts, bet);
        if (!theme.CallsEnd)
            table.TableStatusEvents[TableStatus.bet].ExitEvent.To(sounds, static s => s.PlayCustomizedAudio("close"));
        // Both kinds of player pass as a BetJackpotPlayer, so JoinJackpot treats an older table
        // like the others.
        JoinJackpot(parts, theme.IsOlder ? new JackPotPlayer() : new BetJackpotPlayer());
        if (!theme.IsOlder)
        {
            // The sheet tells in which status the game pays, and the celebration hangs on that
            // one. Head uses the same status to decide when leaving needs no warning.
            JoinEnd(table.TableStatusEvents[BetGameTableProxy.GetStatus(sheet.PaysIn)], celebration, sounds);
            var free = rules.Add(new BetGameCancelReserve { RpcRequester = requester });
            FreeKept(info, free.GameBetCancelReserve, free.OnCancelReserve);
        }

        var exit = Head(parts);
        if (door is not null)
            TableDoor.LeadOut(door, exit, scene.Find<MachineHoldUI_01_2>(hiddenToo: true)!);
        managers.Starter.OnStart.To(sounds, static s => s.PlayLoopCustomizedAudio("music"));
        // The game's own part comes after all shared steps, since it gets the finished parts. Its
        // history is added once it is built.
        game.Build(parts);
        game.AddHistory(parts);

        void Open(bool isOpen)
        {
            foreach (var spot in spots)
                spot.IsOpen = isOpen;
        }

        // The first name that is not empty wins: the text written on the theme's spot, then the
        // wording for the key, then the key in short. A place without a spot on the sheet gives an
        // empty name. In short, "1-2-3-4-5-6" becomes "1–6", because 6 - 1 equals the six parts
        // less one; "1-2-4" stays, because 3 is not 2, and "1-2" stays, because fewer than three
        // parts do not match. The theme must have a spot for each one on the sheet.
        string NameOf(int place) =>
            sheet.Spots.ElementAtOrDefault(place) is not { } spot ? ""
            : theme.Spots[place].Text is { Length: > 0 } written ? written
            : Wording.Of($"table.{spot.Key}") is { Length: > 0 } name ? name
            : InShort(spot.Key);

        // Six numbers in a row are too many for a ticket.
        static string InShort(string key) =>
            key.Split('-') is [var first, _, .., var last] numbers
            && int.TryParse(first, out var from)
            && int.TryParse(last, out var to)
            && to - from == numbers.Length - 1
                ? $"{from}–{to}"
                : key;
    }

    /// <summary>All at the table hear which places the player has picked, each once in a round.</summary>
    static void AnnounceBets(BetGameSelfBetController bets, BetGameTableProxy table, BetGameCannedMsg says, BetGamePlayerController seats)
    {
        // Holds the places already told in this round; a new spin id empties it.
        HashSet<int> picked = [];
        table.RefreshSpinIdEvent.To(picked.Clear);
        bets._BetChipListEvent.To(chips =>
        {
            // Only the first chip of the list is looked at. The order of the tests matters: Add
            // comes last, so a place counts as told only when it really is. While the player is
            // alone nothing is noted, and his place can still be told once somebody else sits
            // down. A second chip on place 5 makes Add return false and stays silent.
            if (chips is [var chip, ..] && seats.TotalPlayerCount() > 1 && picked.Add(chip.Index))
                says.SendBetChip(chip);
        });
    }

    /// <summary>
    /// Joins the requests of a table without a door. The start asks for entry, table info and
    /// history. After that a topic goes from the table to the line, from there as a push to the
    /// room data, and its change of status both asks for a new table info and changes the table's
    /// status.
    /// </summary>
    static void JoinRound(TableParts parts, BetGameDataBaseProxy line)
    {
        var (managers, entry, info, history, table, pushes) = (
            parts.Managers,
            parts.Entry,
            parts.Info,
            parts.History,
            parts.Table,
            parts.Pushes
        );
        managers.Starter.OnStart.To(entry, static e => e.GameBetEntry());
        managers.Starter.OnStart.To(info, static i => i.GetTableInfo());
        managers.Starter.OnStart.To(history, static h => h.GameBetGetTableHistory());
        entry.OnRefused.To(managers.Caller, static c =>
        {
            // If the scene is already changing, the way to the lobby is not taken a second time.
            if (RpcRequester.isChangeScene)
                return;
            WindowManager.Instance.TakeAlong();
            c.OnOpenLobby();
        });
        info.OnGetTableInfoEndEvent.To(managers.Curtain, static c => c.Open());
        // Rounds that were played while he had no line are among the last ones too. In a show they would tell its end.
        info.OnGetTableInfoEndEvent.To(history, static h =>
        {
            // The history is asked for again only in the bet status and while IsFirstGetTableInfo
            // is false. A null Instance fails the pattern as well, so it needs no test of its own.
            if (BetGameTableProxy.Instance is { IsFirstGetTableInfo: false, Status: TableStatus.bet })
                h.GameBetGetTableHistory();
        });
        table.TopicEvent.To(line, static (l, topic) => l.TopicListen(topic));
        table.ChatTopicEvent.To(parts.Chat, static (c, topic) => c.TopicListen(topic));
        line._OnTableChange.To(pushes, static (p, push) => p.UpdateRoomData(push));
        // Countdown and result stand only in a snapshot, and a show that begins waits for it.
        pushes.ChangeTableStatus.To(info, static (i, _) => i.GetTableInfo());
        pushes.ChangeTableStatus.To(table, static (t, status) => t.ChangeStatus(status));
        // Where the scene has no socket proxy, hidden ones included, there is no connection to
        // wait for and nothing is joined.
        parts.Scene.Find<SocketDataBaseProxy>(hiddenToo: true)?.OnConnected.To(info, static i => i.Return());
    }

    /// <summary>Who is back at the table that was kept for him needs it kept no longer.</summary>
    public static void FreeKept(BetGameGetTableInfo info, Action free, SceneEvent isFree)
    {
        const int Kind = (int)GameTypeSwitch.GameType.TableGame;
        // Go by how the flag is used and not by its name: here, in JoinRound and in JoinBets the
        // work is done while IsFirstGetTableInfo is false, but JoinJackpot plays only while it is
        // true.
        info.OnGetTableInfoEndEvent.To(() =>
        {
            // Later he may just be keeping it to go.
            if (BetGameTableProxy.Instance.IsFirstGetTableInfo)
                return;
            var (held, seat) = (PlayerProxy.Instance.GetHoldMachineInfoByType(Kind), PlayerProxy.Instance._PlayerMachineInfo);
            // Game, room and number must all agree. If table 15 is kept and he sits at table 16 of
            // the same room, the kept one stays kept.
            if ((held.GameId, held.Room, held.Number) == (seat.GameId, seat.Room, seat.Number))
                free();
        });
        // The kept table is forgotten here only when the release is reported by isFree, not
        // already when it is asked for.
        isFree.To(static () => PlayerProxy.Instance.ClearHoldMachine(Kind));
    }

    /// <summary>
    /// Joins all that stakes do in a round: they are entered at the seats, fly to their spots, and
    /// are cleared when the next betting begins. The others' stakes come through pushes, the
    /// player's own straight from his bet controller.
    /// </summary>
    static void JoinBets(TableParts parts, BetGameBet bet)
    {
        var (info, bets, seats, sounds, table, tips) = (parts.Info, parts.Bets, parts.Seats, parts.Sounds, parts.Table, parts.Tips);
        // Nobody knows whether a bet that was not answered lies on the table.
        bet.OnFailEvent.To(info, static i => i.Return());
        parts.Pushes.OnBet.To(seats, static (s, stakes) => s.AddBetChipList(stakes));
        parts.Pushes.OnClearBet.To(seats, static (s, uid) => s.ClearBetChipList(uid));
        // The same push is heard twice: above, the stakes are entered at the seat, and here the
        // chips are seen flying from it.
        parts.Pushes.OnBet.To(stakes => Throw(stakes.PlayerId, stakes.BetChipList));
        // Until the answer comes he sees them lie there, or he would put down more.
        bets._BetChipListEvent.To(chips =>
            Throw(PlayerProxy.Instance.Id, chips, () => bet.IsOnItsWay || parts.Door is { IsOnItsWay: true })
        );
        var open = table.TableStatusEvents[TableStatus.bet];
        // The last win stands until the new round has its spin id, and is set to nothing then.
        table.RefreshSpinIdEvent.To(parts.Own, static o => o.PlayerTotalWin = 0);
        // The others' stakes and the player's own are kept in two places, so each clearing in this
        // method needs both calls.
        open.EnterEvent.To(tips, static t => t.ClearAllPlayerAllTips());
        open.EnterEvent.To(bets, static b => b.SelfTipsLayout.Clear());
        // The snapshot of the new round may be late, and others bet before it comes.
        open.EnterEvent.To(seats, static s => s.ClearAllBetChips());
        open.EnterEvent.To(seats, static s => s.ResetAllPlayerStatus());
        // Who was ready for the round has nothing more to say with it.
        open.ExitEvent.To(seats, static s => s.ResetAllPlayerStatus());
        open.EnterEvent.To(sounds, static s => s.PlayCustomizedAudio("open"));
        // A snapshot still has the stakes of a round that has been paid.
        info.OnGetTableInfoEndEvent.To(() =>
        {
            // Only in these two statuses are the stakes of a table info dropped. In any other,
            // such as bet, they are still in play and stay.
            if (table.Status is not (TableStatus.jp or TableStatus.celebrate))
                return;
            tips.ClearAllPlayerAllTips();
            bets.SelfTipsLayout.Clear();
        });
        // Rounds that were paid while he was away have no show that his money could wait for.
        info.OnGetTableInfoEndEvent.To(() =>
        {
            if (!table.IsFirstGetTableInfo)
                PlayerProxy.Instance.ShowPurse();
        });
        table.RefreshSpinIdEvent.To(bets, static b => b.KeepLastStakes());
        open.DoEvent.To(bets, static b => b.CheckSpecialBtn());
        // A press held down when betting ends would otherwise run on past it. The special buttons
        // are then checked once more, since they depend on whether bets are open.
        open.ExitEvent.To(bets, static b => b.StopAllLongPress());
        open.ExitEvent.To(bets, static b => b.CheckSpecialBtn());

        void Throw(string uid, List<BetChip> chips, Func<bool>? stays = null)
        {
            // Without chips, or without a seat for this player, there is nowhere to fly from, and
            // no sound is played either.
            if (chips.Count == 0 || seats.GetBetGamePlayerItem(uid) is not { } seat)
                return;
            sounds.PlayCustomizedAudio("chip");
            // Chips are summed by place, so each place gets one flight: 10 and 50 on place 3 and
            // 20 on place 7 make two flights, of 60 and of 20. The sound above is heard once for
            // all. The chip's Index is used directly as an index into the spots.
            foreach (var place in chips.GroupBy(static chip => chip.Index))
                parts.Flights.Fly(seat.Owner, parts.Spots[place.Key].Owner, place.Sum(static chip => chip.Value), 0.28, stays: stays);
        }
    }

    /// <summary>
    /// Joins the jackpot show: shares come by push, the jp status starts it through WhenReady, and
    /// leaving that status stops it. Hidden seats are among the targets, because a seat is switched
    /// off while nobody sits there and may be taken later.
    /// </summary>
    static void JoinJackpot(TableParts parts, BetJackpotPlayer jackpot)
    {
        var (celebration, table) = (parts.Celebration, parts.Table);
        celebration.Owner.Add(jackpot)._EffectRoot = parts.Scene.Child("Jackpot").Fill();
        // An envelope flies to whoever sits there.
        jackpot.ShareTargetPoint = [.. parts.Seats.Owner.FindAll<BetGamePlayerItem>(hiddenToo: true).Select(static seat => seat.Owner)];
        jackpot.Speed = 14;
        parts.Pushes.OnJpBonus.To(jackpot, static (j, shares) => j.GetShareScore(shares));
        jackpot._OnPlay.To(parts.Sounds, static s => s.PlayCustomizedAudio("jackpot"));
        table
            .TableStatusEvents[TableStatus.jp]
            .EnterEvent.To(celebration.Owner.Add(new WhenReady { Then = jackpot.Play }), static w =>
            {
                // Who comes in its middle would see it begin and not end.
                if (BetGameTableProxy.Instance.IsFirstGetTableInfo)
                    w.Play();
            });
        table.TableStatusEvents[TableStatus.jp].ExitEvent.To(jackpot, static j => j.StopJackpotPlayer());
    }

    /// <summary>What everybody has won.</summary>
    static void JoinEnd(TableStatusEvent end, BetCelebratePlayer celebration, BetAudioManager sounds)
    {
        // Entering the status only starts the wait; the celebration plays when the table is ready.
        // Leaving the status stops it.
        end.EnterEvent.To(celebration.Owner.Add(new WhenReady { Then = celebration.Play }), static w => w.Play());
        end.ExitEvent.To(celebration, static c => c.StopCelebratePlayer());
        celebration._OnBigWin.To(sounds, static (s, _) => s.PlayCustomizedAudio("bigWin"));
        celebration._OnStartScoreWash.To(sounds, static (s, _) => s.PlayCustomizedAudio("chips"));
    }

    /// <param name="first">The number of the player's own place.</param>
    internal static PlayerTips StakesOf(SceneObject stakes, TableSpot[] spots, int seat, int first) =>
        new()
        {
            SeatIndex = first + seat,
            Layout = stakes,
            Make = place => Stake(stakes.Child($"Stake {seat} {place}"), spots[place], seat, place),
        };

    /// <summary>A stack of chips; what the player himself has there is written on it.</summary>
    static BetGameTipsItem Stake(SceneObject item, TableSpot spot, int seat, int place)
    {
        // Seat 0 is the player himself, as in StakesOf. The spot decides where the stack of each
        // seat lies, so that several can share it.
        var (at, isOwn) = (spot.StakeOf(seat), seat == 0);
        item.At(at.X, at.Y);
        var isRoomy = spot.Place is { IsWide: true, IsLow: false, HasHeaps: false };
        // The player's own stack is larger than the others' on the same spot: 1.15 against 0.82 on
        // a roomy one, otherwise 0.86 against 0.6 or less. Heaps take room from the others'
        // stacks, and a label takes more: seat 2 gets 0.52 on a spot with heaps, and 0.42 if its
        // Label is above 0.
        item.LocalScale = new Vector3(
            isRoomy
                ? isOwn
                    ? 1.15f
                    : 0.82f
                : isOwn
                    ? 0.86f
                    : spot.Place is { HasHeaps: true, Label: > 0 }
                        ? 0.42f
                        : spot.Place.HasHeaps
                            ? 0.52f
                            : 0.6f
        );
        // Only the player's own chips get the controller that makes them leap or step back.
        if (isOwn)
            item.Add(new StateMachine { Controller = Shining });
        // The amount is written on his own stack, and on another's only where the spot is roomy.
        // Elsewhere the colour is null, and Stack leaves the amount out, as it could not be read
        // at that scale.
        var tip = Stack(
            item,
            isOwn || isRoomy
                ? isOwn
                    ? Palette.PaleGold
                    : SkiaSharp.SKColors.White
                : null
        );
        tip.TipsIndex = place;
        tip._GameObjectEvent.To(spot, (s, isSeen) => s.Cover(seat, isSeen));
        var mark = item.Child("Whose").Add(new Image());
        tip._SpriteEvent.To(mark, static (image, sprite) =>
        {
            // Without a sprite the mark shrinks to no size, so nothing of the last one stays.
            image.Sprite = sprite;
            image.Owner.Size = sprite?.Size ?? default;
        });
        // The mark moves with the height of the stack and sits one chip face below its top. The
        // height is that of the item, which Stack sets in its own listener to this event, joined
        // before this one.
        tip._ShowValueEvent.To(mark, (image, _) => image.Owner.AnchoredPosition = new Vector2(0, item.Size.Y / 2 - Chips.Face));
        return tip;
    }

    /// <param name="color">Of the amount, where it is written on the chips.</param>
    public static BetGameTipsItem Stack(SceneObject item, SkiaSharp.SKColor? color)
    {
        var chips = item.Add(new Image());
        var tip = item.Add(new BetGameTipsItem());
        tip._ShowValueEvent.To(chips, static (image, value) =>
        {
            // Nothing is drawn for zero or less: the last picture stays, and whether it is seen is
            // decided by _GameObjectEvent alone.
            if (value <= 0)
                return;
            image.Sprite = Chips.Stack(value, BetGameSelfProxy.Instance.GameBetList);
            image.Owner.Size = image.Sprite.Size;
        });
        tip._GameObjectEvent.To(item, static (i, isSeen) => i.Active = isSeen);
        // Without a colour the item is only the stack, with no plate, amount or conversion.
        if (color is null)
            return tip;
        var box = item.Child("Amount").At(0, -23, 54, 19);
        var plate = box.Draw(Look.Pill);
        // There is one condition for each kind of chip, still empty here; the real ones come later
        // through _ConvertConditionIndexEvent. The number of a condition is also that of its
        // plate, so their order must be kept.
        var sizes = item.Add(
            new SpecificDigitalConverter
            {
                ConvertConditions = [.. Enumerable.Range(0, Chips.Kinds).Select(static _ => new ConvertCondition())],
            }
        );
        foreach (var (kind, size) in sizes.ConvertConditions.Index())
            size.OnLayout.To(plate, (image, _) => image.Sprite = Chips.Plate(kind));
        tip._ConvertConditionIndexEvent.To(sizes, static (s, index, condition) => s.ChangeConvertCondition(index, condition));
        tip._ShowValueEvent.To(sizes, static (s, value) => s.CheckCondition(value));
        tip._ShowStringEvent.To(
            box.Child("Text").Fill(4, 0, 4, 0).Write("", Styles.Text.Sized(14).Colored(color.Value)),
            static (label, words) => label.Text = words
        );
        return tip;
    }

    /// <summary>
    /// Builds the layer on which chips fly, untouchable so that it never blocks the table beneath.
    /// Flying chips come from a pool, and each is built by Stack like those that lie on the table,
    /// with its amount in pale gold.
    /// </summary>
    static ChipFlights Flights(SceneObject scene)
    {
        var item = scene.Child("Flights").Fill();
        item.Add(new Group { Layer = ChipFlights.Layer, Touchable = false });
        return item.Add(
            new ChipFlights
            {
                Chips = scene
                    .Child("Flying chips")
                    .Add(
                        new Pool
                        {
                            Template = "Flying chips",
                            Build = static chip =>
                                Stack(chip, Palette.PaleGold).ShineAnimator = chip.Add(new StateMachine { Controller = Shining }),
                        }
                    ),
            }
        );
    }

    /// <summary>Large words over the table, for a moment.</summary>
    static TipsManager Messages(SceneObject scene, SceneObject below, BetGameTableProxy table)
    {
        var item = scene.Child("Message").At(0, 60, 760, 84);
        item.Add(new Group { Layer = 12, Touchable = false });
        item.Draw(TableLook.Plate);
        var words = item.Child("Words").Fill(24, 4, 24, 4).Write("", Styles.Golden.Sized(36));
        item.Add(new StateMachine { Controller = Calling });
        item.Active = false;
        // The manager sits on the object of the seats and not on the message itself, which is
        // switched off between two messages.
        var tips = below.Add(
            new TipsManager
            {
                _TipsStatusEvents =
                [
                    .. new[] { "bet", "show", "gameReady" }.Select(static key => new TipsManager.TipsStatusEvent { key = key }),
                ],
            }
        );
        foreach (var tip in tips._TipsStatusEvents)
        {
            tip.StartEvent.To(() =>
            {
                // Two of the keys name their own wording, "table.bet" and "table.show"; only
                // "gameReady" is shown as "table.wait".
                words.Text = Wording.Of(tip.key == "gameReady" ? "table.wait" : $"table.{tip.key}");
                // Shown anew, it begins anew.
                item.Active = false;
                item.Active = true;
            });
            tip.ExitEvent.To(item, static i => i.Active = false);
        }

        tips._OnStopCurrentAnimator.To(item, static i => i.Active = false);
        // What was said before he looked away is old when he is back.
        table.TablePauseEvent.To(tips, static t =>
        {
            t.StopCurrentAnimator();
            t.StopTipsStatusEvent();
        });
        return tips;
    }

    /// <summary>The right end of the line below the header.</summary>
    public static Entrances Side(SceneObject scene)
    {
        var side = Entrances.Plates(scene.Child("Side").At(566, 262, 124, 44));
        // A third one stands before the others, since the screen ends behind them.
        side.Owner.Corner(1, 0.5f);
        return side;
    }

    static MachineExit Head(TableParts parts)
    {
        var (scene, managers, sheet, table, own) = (parts.Scene, parts.Managers, parts.Sheet, parts.Table, parts.Own);
        var header = PlayerHeader.Build(scene, parts.Theme.Palette);
        var top = PlayerHeader.Top(header);
        new ScenePlaces
        {
            Scene = scene,
            Managers = managers,
            Header = header,
            Top = top,
            Side = Side(scene),
            Kind = MeLightProxy.eMenuType.eGame,
        }.Open();
        var number = scene.Child("Number").At(-430, 258, 200, 30).Write("", Styles.Golden.Sized(20));
        // Who watches without a seat.
        var watching = scene.Child("Watching").At(-296, 258, 60, 24).Write("", Styles.Small.Sized(15));
        // With nobody watching the label is emptied, so no zero is shown.
        table.SpectatorCountsEvent.To(watching, static (label, count) => label.Text = count > 0 ? $"👁 {count}" : "");
        // The table's number is written at the start and not when the label is built, as it is
        // read from the player's machine info at that moment.
        managers.Starter.OnStart.To(number, label =>
            label.Text =
                $"{MultilanguageManager.GetGameName(sheet.Id)} · {SeatTexts.OfTable(sheet.Id, PlayerProxy.Instance._PlayerMachineInfo.Number)}"
        );
        var exit = SeatExit.Build(scene, managers);
        var door = top.Owner.IconButton("🚪", 0, 0, 34);
        door.OnClick.To(exit, static e => e.ExitMachineToMachineHall());
        var paid = BetGameTableProxy.GetStatus(sheet.PaysIn);
        // He is warned only while he has a stake that has not come to its end: with 100 on the
        // table in the bet status the note is there, in the paying status it is empty. It depends
        // on both the status and the bet, so the two listeners below raise OnNote when either
        // changes.
        exit.Note = () => own.PlayerTotalBet > 0 && table.Status != paid ? Wording.Of("table.leaving") : "";
        table.TableStatusEvents[paid].EnterEvent.To(exit, static e => e.OnNote.Raise());
        own.PlayerTotalBetEvent.To(exit, static (e, _) => e.OnNote.Raise());
        SeatExit.Mark(door);
        LevelUpEffect.Build(scene, managers.Notices, y: -214);
        // The table sends the listed requests without the player's doing, so they must not pass
        // for a sign that he is there. A new request that is sent by itself belongs in the list,
        // too.
        var idle = scene
            .Child("Idle")
            .Add(
                new GameIdleProxy
                {
                    methods = ["/api/heartbeat/do", WebRequestErrorLog.Path, .. AskedByItself],
                    // Also said at the end of each round that others have played.
                    webSocketMethods = ["ready"],
                }
            );
        idle.OnKickEvent.To(exit, static e => e.ExitMachineByKick());
        return exit._MachineExit;
    }
}

/// <summary>Waits for the table's own word before a show that begins with a status.</summary>
sealed class WhenReady : Component
{
    readonly RoutineSlot _wait;

    public WhenReady() => _wait = new RoutineSlot(this);

    public required Action Then { get; init; }

    /// <summary>
    /// A new call takes the place of one that still waits, so Then does not run twice for both.
    /// </summary>
    public void Play() => _wait.Replace(Later());

    IEnumerator<Wait> Later()
    {
        yield return Wait.NextUntil(static () => BetGameTableProxy.Instance.IsTableReady);
        Then();
    }
}
