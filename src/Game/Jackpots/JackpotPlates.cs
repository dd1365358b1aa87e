/*
 * Hangs the jackpot plates in a scene and keeps their amounts right when somebody wins. InLobby,
 * InHalls and InMachines call Begin first, which adds the components that hold the pools, let them
 * climb and follow the player's room; then they hang plates through Plate or Dress. Each plate has
 * a JackpotProxy that reads its amount from the JackpotUpdater by room, id and island. Wins of
 * other players arrive in Tell, the player's own at a machine with shared jackpots through the
 * slot module's event. Both can lead to Empty, which resets the pool or, on an island, asks for
 * the list again.
 */
using SlotModule;
using Zelk.Sheets;

/// <summary>How the jackpots stand that all slot machines fill: in the lobby, in every hall and at every machine the same.</summary>
public static class JackpotPlates
{
    const int AfterOthers = 5;

    /// <summary>From the greatest down.</summary>
    public static readonly Tone[] Tones = [Tone.Red, Tone.Violet, Tone.Green];

    /// <summary>The greatest of them, at the end of the lobby's foot.</summary>
    public static void InLobby(ScenePlaces places)
    {
        var item = Begin(places.Scene, places.Managers);
        // A width of 206 is above the 150 at which Dress changes to the short name, so this plate
        // carries the long one.
        Plate(item, Jackpots.IdOf(0), 0, 526, -328, new(206, 54)).AtEdge(1, 0);
    }

    /// <summary>Those that can be won in the hall's game, at its foot.</summary>
    public static void InHalls(ScenePlaces places)
    {
        var item = Begin(places.Scene, places.Managers);
        // Replaces the whole list of the switch with one entry for each game, so that the plates
        // are made only when the hall calls for its game.
        places.Scene.Find<GameTypeSwitch>(hiddenToo: true)!._GameIdNoneTypeEvents = [.. Games.All.Select(ShowIn)];

        GameTypeSwitch.GameIdNoneTypeEvent ShowIn(Game game)
        {
            var shown = new GameTypeSwitch.GameIdNoneTypeEvent { _GameId = game.Id };
            shown._OnCallAPI.To(() =>
            {
                // The hall says it with every list.
                if (item.FindObject("Jackpot 1") is not null)
                    return;
                // Tones has an entry for each place, so further pools have to be cut off here. The
                // plates start at -548, -396 and -244, which leaves 6 between them.
                foreach (var (place, id) in IdsOf(game).Take(Tones.Length).Index())
                    Plate(item, id, place, -548 + place * 152, -319, new(146, 56));
            });
            return shown;
        }
    }

    /// <summary>Islands show their own on each, and fish carry none.</summary>
    static IEnumerable<string> IdsOf(Game game) =>
        game switch
        {
            SlotSheet { SharesJackpots: true, IsOnIslands: false } => Tones.Select(static (_, place) => Jackpots.IdOf(place)),
            TableSheet { Jackpots: JackpotFamily.Table } => [Jackpots.Tables],
            _ => game.Pools.Select((_, place) => Jackpots.IdOf(game.Id, place)),
        };

    /// <summary>The right end of the line above the reels; stars say how near the bet is to them.</summary>
    public static void InMachines(ScenePlaces places)
    {
        // Without a sheet, or with one that neither shares jackpots nor has pools, nothing is set
        // up. The && binds before the ||.
        if (places.Scene.Find<RandEngineProxy>(hiddenToo: true)?.Sheet is not { } sheet || !sheet.SharesJackpots && sheet.Pools.Length == 0)
            return;
        var item = Begin(places.Scene, places.Managers);
        places.Managers.Starter.OnStart.To(() =>
        {
            if (places.Scene.Find<PayTableUIControl>(hiddenToo: true)?.Jackpots is not { } page)
                return;
            // JackpotPage has already made and placed the object, so it is only dressed. Pools of
            // the machine's own bring their words; shared ones pass none and get the name by
            // place.
            JackpotPage.Fill(page, sheet, (plate, place, size) =>
                Dress(plate, IdOf(place), place, size, sheet.SharesJackpots ? "" : sheet.Pools[place].Words)
            );
            // They are this hall's, too.
            item.Get<ControlGameEnterJackpot>()!.Views.AddRange(page.FindAll<JackpotProxy>(hiddenToo: true));
            if (sheet.IsOnIslands)
                JpInfoProxy.Instance.GameJackpotProxySetIslandId(PlayerProxy.Instance._PlayerMachineInfo.islandId);
        });
        // Pools of the machine's own are shown only in the pay table. The start handler above is
        // attached before this return, so it serves both kinds of machine.
        if (!sheet.SharesJackpots)
            return;
        // Tell passes over what the player has won himself, so his own win is reset from here.
        places.Scene.Find<SlotModule_AttachPlayer>(hiddenToo: true)?._OnJackpotEvent.To(static pool => Empty(pool));
        var head = places.Scene.Find<ZelkPlusModuleProxy>(hiddenToo: true)!.JackpotHintRoot!;
        head.Draw(Look.Well);
        head.Add(new RowLayout { Upright = true });
        var name = head.Child("Group").At(0, 0, 66, 18).Write("", Styles.Small.Sized(13));
        // Jackpots of the title's own hang elsewhere.
        item.Add(new GameGroupJpProxy())
            .SetMultiKey.To(name, (label, key) => label.Text = Wording.Of(sheet.Pools.Length > 0 ? "jackpot.shared" : key));
        // The plates stand at 370, 476 and 582, each 104 wide and thus with the short name.
        for (var place = 0; place < Tones.Length; place++)
            PayTableUIControl.Explain(Plate(item, IdOf(place), place, 370 + place * 106, 266, new(104, 44)));
        PayTableUIControl.Explain(head);
        if (places.Scene.Find<BetLevelAPI>(hiddenToo: true) is { } bets)
            ShowNearness(head.Child("Near").At(0, 0, 66, 18), bets);

        string IdOf(int place) =>
            !sheet.SharesJackpots ? Jackpots.IdOf(sheet.Id, place)
            : sheet.IsOnIslands ? Jackpots.IdOnIsland(place)
            : Jackpots.IdOf(place);
    }

    static void ShowNearness(SceneObject item, BetLevelAPI bets)
    {
        var near = item.Add(
            new JpInSlotGameManager
            {
                _jpDataStructs =
                [
                    .. Enumerable.Range(0, Jackpots.Nearest + 1).Select(static level => new JpInSlotGameManager.jpDataStruct(level)),
                ],
            }
        );
        var stars = item.Write("", Styles.Golden.Sized(16));
        // One row for each level from 0 to Nearest. The row that matches shows the item and fills
        // level + 1 stars: if Nearest were 3, level 1 would give two full and two empty ones.
        foreach (var row in near._jpDataStructs)
        {
            row.jpObjectEvent.To(item, static (i, isNear) => i.Active = isNear);
            row.jpObjectEvent.To(stars, (label, _) => label.Text = new string('★', row.level + 1).PadRight(Jackpots.Nearest + 1, '☆'));
        }

        // In free games no bet is chosen.
        item.Active = false;
        // The records are taken anew with each choice, because CheckBet uses the place as an index
        // into them. A place outside them, or a rule without a row, leaves the stars as they are.
        bets.OnSubBetLevelEvent.To(near, static (n, place) =>
        {
            n.jpRuleRecords = GameEntryProxy.jpRuleRecords;
            n.CheckBet(place);
        });
    }

    static bool IsOnIsland => PlayerProxy.Instance._PlayerMachineInfo.island;

    /// <summary>What every scene needs that shows them. It also hears of those who win one.</summary>
    public static SceneObject Begin(SceneObject scene, Managers managers)
    {
        // Comes before any plate: until a JackpotUpdater exists, a JackpotProxy reads 0 and its
        // plate shows no amount.
        var item = scene.Child("Jackpots").Fill();
        var provider = item.Add(new JackpotProvider());
        var updater = item.Add(new JackpotUpdater { _Provider = provider });
        var list = item.Add(new JpInfoProxy { RpcRequester = managers.Requester });
        list._OnJpEvent.To(list, static (l, pools) => l.UpdateJackpot(pools));
        var rooms = item.Add(new ControlGameEnterJackpot());
        // The plates follow the room.
        var inRoom = item.Add(new JpInSlotGameManager());
        // A level set early is not lost. ControlGameEnterJackpot holds it back until Stop has been
        // called and the views are collected, and then hands on the latest one.
        inRoom._JackpotBetLevel.To(rooms, static (r, level) => r.BetLevel = level);
        managers.Starter.OnStart.To(inRoom, static r => r.SetJackpotBetLevel(PlayerProxy.Instance.BetLevel));
        managers.Starter.OnStart.To(rooms, static r => r.Stop());
        if (item.Parent!.Find<HallManager>(hiddenToo: true) is { } halls)
        {
            halls._OnChangeSuccess.To(inRoom, static (r, _) => r.SetJackpotBetLevel(PlayerProxy.Instance.BetLevel));
            // Saves the shown pools while the updater still has the level of the hall being left,
            // which is part of the name they are kept under, such as IslandJackpot_2. The new list
            // is asked for only once the change has succeeded.
            halls.OnLeaving.To(updater, static (u, _) =>
            {
                if (IsOnIsland)
                    u.IslandChangeHall();
            });
            halls._OnChangeSuccess.To(list, static (l, _) =>
            {
                if (IsOnIsland)
                    l.ChangeHallGetJpListAPI();
            });
        }

        managers.Notices.OnJackpotWon.To(item, (_, won) => Tell(won, managers.Notices));
        return item;
    }

    static SceneObject Plate(SceneObject parent, string id, int place, float x, float y, Vector2 size)
    {
        // InHalls looks for the name that place 0 gets here, "Jackpot 1", to see whether the
        // plates are there already; change both together.
        var item = parent.Child($"Jackpot {place + 1}").At(x, y, size.X, size.Y);
        Dress(item, id, place, size);
        return item;
    }

    /// <summary>
    /// Sizes follow the plate: at a height of 54 the amount is written at 22.68 and the name at
    /// 14.58. The place must lie within Tones.
    /// </summary>
    static void Dress(SceneObject item, string id, int place, Vector2 size, string words = "")
    {
        item.Draw(Look.JackpotPlate(Tones[place]));
        item.Child("Name")
            .At(0, size.Y * 0.24f, size.X - 16, size.Y * 0.36f)
            .Write("", Styles.Small.Sized(size.Y * 0.27f))
            .Speak(
                words.Length > 0 ? words
                : size.X > 150 ? $"jackpot.{place + 1}"
                : $"jackpotShort{place + 1}"
            );
        var amount = item.Child("Amount").At(0, -size.Y * 0.14f, size.X - 16, size.Y * 0.5f).Write("", Styles.Golden.Sized(size.Y * 0.42f));
        // A pool that the updater does not know scores 0, so the plate stays blank instead of
        // showing a zero.
        item.Add(new JackpotProxy { ID = id })
            ._OnScore.To(amount, static (label, score) => label.Text = score > 0 ? score.ToString("N0") : "");
    }

    /// <summary>Everybody reads who has won a pool, and sees it begin anew: the greatest has a banner, others run by. The winner himself sees more than a notice, and before that.</summary>
    static void Tell(Dictionary<string, object?> won, ActionAllDataBaseProxy notices)
    {
        var (pool, winner, player) = (
            new Jackpot { BetLevel = won.Int("room"), Id = won.Text("id") },
            won.Map("playerInfo"),
            PlayerProxy.Instance
        );
        if (winner.Text("uid") == player.Id)
            return;
        // Resets only pools of the kind the player sees now: an island's while he is on one, the
        // others while he is not. It comes before the check of the room because pools are kept by
        // room, and those of other rooms must begin anew too.
        if (IsOnIsland == pool.Id.StartsWith(Jackpots.Island, StringComparison.Ordinal))
            Empty(pool);
        // From here on it is only about telling, and even the greatest jackpot is told only to
        // players in the same room.
        if (pool.BetLevel != player.BetLevel)
            return;
        // An explicit false in "isNews" keeps a smaller win quiet; a missing value counts as news.
        // The greatest pool gets its banner without that question.
        var (name, amount, game) = (winner.Text("nickname"), won.Number("win").ToString("N0"), $"game{won.Text("gameId")}");
        if (pool.Id == Jackpots.IdOf(0))
            NotificationProxy.Instance.Enqueue(
                new NotificationInfo
                {
                    class1 = NotificationProxy.Jackpot,
                    uid = winner.Text("uid"),
                    title = name,
                    content = Wording.Format("jackpot.wonBy", amount, Wording.Of(game)),
                }
            );
        else if (won.GetValueOrDefault("isNews") is not false)
            notices.OnMarqueeDataEvent.Raise(
                new MarqueeData
                {
                    type = "white",
                    id = winner.Text("uid"),
                    priority = AfterOthers,
                    Words = () => Wording.Format("jackpot.news", name, amount, Wording.Of(game)),
                    timeStamp = UTC.GetUtcTimeStamp(),
                }
            );
    }

    static void Empty(Jackpot pool)
    {
        if (IsOnIsland)
        {
            // Only the server knows what an island's pools begin with again. The others go on from where they are.
            JackpotUpdater.Instance.IslandChangeHall();
            JpInfoProxy.Instance.ChangeHallGetJpListAPI();
            return;
        }

        // Both need it. The updater regularly takes the provider's list as its next goal, so with
        // the old amount left there the pool would climb back to it; the updater's own reset
        // changes what is shown at once.
        JackpotProvider.Instance.setJpakpot(pool);
        JackpotUpdater.Instance.setJpakpot(pool);
    }
}
