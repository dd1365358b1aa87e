/*
 * Answers a player's calls in the weekly walk: it loads his BoardWalker, checks whether the
 * request is allowed, changes the walker and replies with the board as it then stands. Count turns
 * plays into points; Go spends them and hands on to Step, which moves him, lets Land settle the
 * place and EarnTolls add income, and only then saves and builds the reply with Answer. Settle
 * puts him on a map first, which rolling, buying and changing maps depend on. The class holds no
 * state of its own: stars, points, places and pictures live in the walker, so changes have to be
 * kept before the reply goes out.
 */
using System.Globalization;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// The walk along the shore, a week at a time: each spin at a machine is a step point, rolls cost points, and on the way a player
/// buys places, pays and earns tolls, draws cards and finds pictures. All of it is decided here.
/// </summary>
static class BoardWalk
{
    /// <summary>
    /// These go to the client as status values, so their text is part of the protocol and can't be
    /// changed here alone.
    /// </summary>
    const string Ready = "normal",
        HasCard = "chance",
        FreeTolls = "freeTolls",
        NoBag = "noBag";

    /// <summary>
    /// The first four are step points: a day's 60 pay for twelve plain rolls or four chosen ones,
    /// and a full hoard of 300 takes at least five days to gather.
    /// </summary>
    const int Dice = 5,
        DiceControl = 15,
        MostPoints = 300,
        MostPointsADay = 60,
        Shown = 30;

    /// <summary>
    /// In seconds, as it is added to call.Now, which counts seconds too: 259,200 for a place bought
    /// now.
    /// </summary>
    public const int OwnSeconds = 72 * 3600;

    const int EndStars = 60,
        GiftStars = 20,
        GiftChips = 5_000,
        MoveStars = 50,
        PostcardStars = 25;

    /// <summary>Of so many gifts, one has a souvenir in it, five a chest, and ten something for the bag.</summary>
    const int Gifts = 60,
        WithSouvenir = 1,
        WithChest = 6,
        WithProp = 16;

    /// <summary>
    /// Of is called for what it does to a walk that has ended; the walker it returns isn't needed.
    /// </summary>
    [AddsTo("/api/theme/list", "monopoly")]
    static object IsOn(Call call)
    {
        // Pays for a walk that is over, also while there is none.
        BoardWalker.Of(call);
        return Seasons.IsOn(Seasons.BoardWalk, call.Now);
    }

    /// <summary>A new walk has begun without him.</summary>
    [Shines("monopoly")]
    static bool IsNew(Call call) => Seasons.IsOn(Seasons.BoardWalk, call.Now) && BoardWalker.Of(call).Map.Length == 0;

    /// <summary>
    /// EarnTolls raises this flag when a visitor pays, and Log lowers it once the player has read
    /// the entries. Entries he causes himself, such as a purchase, don't raise it.
    /// </summary>
    [Shines("monopolyLog")]
    static bool HasNewLog(Call call) => Seasons.IsOn(Seasons.BoardWalk, call.Now) && BoardWalker.Of(call).HasNewLog;

    /// <summary>
    /// Shines for pictures not yet looked at, or for a whole group whose reward still waits.
    /// Pictures holds two sorts of keys: the group's key with a place after it for a found picture,
    /// and the group's key alone once the reward was taken.
    /// </summary>
    [Shines("collectionBook")]
    static bool HasNewPicture(Call call) =>
        Seasons.IsOn(Seasons.BoardWalk, call.Now)
        && BoardWalker.Of(call) is var walker
        && (
            walker.NewPictures.Count > 0
            || Array.Exists(BoardMaps.Pictures, group => IsWhole(walker, group) && !walker.Pictures.Contains(group.Key))
        );

    /// <summary>
    /// Without a map the reply carries only the event and the maps to choose from, free of charge,
    /// since Answer needs a place to describe. If an earlier walk has been settled, its result is
    /// added to either kind of reply.
    /// </summary>
    [Post("/api/monopoly/mapDetail")]
    static object Open(Call call)
    {
        if (!Seasons.IsOn(Seasons.BoardWalk, call.Now))
            return call.Refuse("532.000", "walk.over");
        var walker = BoardWalker.Of(call);
        var reply = walker.Map.Length == 0 ? Event(call) : Answer(call, walker);
        if (walker.Map.Length == 0)
            reply["selectMap"] = Maps(call, price: 0);
        if (walker.Last is not { } last)
            return reply;
        // Told once, with what the stars have brought.
        var (own, settled) = (BoardMaps.GroupOf(call.Player.Level), new Dictionary<string, Dictionary<string, object>>());
        // Ranks become the keys "1", "2" and so on, in the order of the lists. The player's own
        // group comes from First, the rest from Others, and a group without an entry there yields
        // an empty table.
        foreach (var group in BoardMaps.Groups)
            settled[group] = (group == own ? last.First : last.Others.GetValueOrDefault(group, []))
                .Index()
                .ToDictionary(static one => $"{one.Index + 1}", one => Person(one.Item.Uid, one.Index + 1, one.Item.Stars));
        // Added after the ranks, under a key that can't collide with a number. It needs GroupOf to
        // return one of the names in Groups, or the lookup fails.
        settled[own]["own"] = Person(call.Uid, last.Place, last.Stars);
        reply["settlementData"] = settled;
        reply["settlementDescription"] = string.Format(
            call.Say("walk.settled"),
            last.Place,
            last.Stars,
            $"{last.Stars * BoardWalker.ChipsForAStar:N0}"
        );
        // Cleared and kept only after the result has been copied into the reply, so that the next
        // opening finds no Last and tells nothing twice.
        walker.Last = null;
        walker.Keep(call);
        return reply;

        object Person(string uid, int rank, long stars)
        {
            // A ranked player may no longer be found. His row then stays, with a null nickname and
            // the picture for an empty avatar, so that the ranks have no gap.
            var player = Players.Find(call, uid);
            return new
            {
                nickname = player?.Nickname,
                uid,
                avatar = Players.PictureOf(call.House, player?.Avatar ?? ""),
                value = stars,
                rank,
            };
        }
    }

    /// <summary>
    /// The first map of a walk is free, but only while none is chosen. From then on the way to
    /// another map is Move, with its fare and its conditions.
    /// </summary>
    [Post("/api/monopoly/selectMap")]
    static object Begin(Call call)
    {
        var walker = BoardWalker.Of(call);
        if (walker.Map.Length > 0 || !Seasons.IsOn(Seasons.BoardWalk, call.Now))
            return call.Refuse("532.004", "walk.noMove");
        return Settle(call, walker);
    }

    [Post("/api/monopoly/changeMapList")]
    static object MapList(Call call)
    {
        var reply = Event(call);
        var fare = BoardWalker.Of(call).HasTram ? 0 : MoveStars;
        reply["selectMap"] = Maps(call, fare);
        reply["fareTable"] = BoardMaps.All.Select(map => new { name = call.Say(map.Name), price = fare });
        return reply;
    }

    /// <summary>
    /// Maps are changed from a rest place for 50 stars, or from anywhere for nothing while HasTram
    /// is set. Settle clears HasTram, so one tram serves for one change.
    /// </summary>
    [Post("/api/monopoly/changeMap")]
    static object Move(Call call)
    {
        var walker = BoardWalker.Of(call);
        if (walker.Map.Length == 0 || (walker.Here.Kind != BoardSite.Rest && !walker.HasTram))
            return call.Refuse("532.004", "walk.noMove");
        var fare = walker.HasTram ? 0 : MoveStars;
        if (walker.Stars < fare)
            return call.Refuse("532.007", "b177");
        // Taken off before Settle, whose Keep then stores the fare and the new place together.
        walker.Stars -= fare;
        return Settle(call, walker);
    }

    /// <summary>
    /// Checks everything before it changes anything, so a refused roll costs neither points nor a
    /// waiting free roll. The actual move is left to Step, which doesn't look at points.
    /// </summary>
    [Post("/api/monopoly/go")]
    static object Go(Call call)
    {
        if (!Seasons.IsOn(Seasons.BoardWalk, call.Now))
            return call.Refuse("532.000", "walk.over");
        var (walker, chosen) = (BoardWalker.Of(call), call.Body.Int("controlValue"));
        // A controlValue outside 1 to 6 isn't refused; it means an ordinary roll.
        var isChosen = chosen is >= 1 and <= 6;
        // A chosen number costs its 15 points even while a free roll waits, and the free roll then
        // stays for the next ordinary roll.
        var isFree = !isChosen && walker.IsFreeRoll;
        var cost =
            isFree ? 0
            : isChosen ? DiceControl
            : Dice;
        if (walker.Map.Length == 0 || walker.Points < cost)
            return call.Refuse("532.001", "walk.noPoints", new { status = Ready });
        // Leaving forfeits a card not yet drawn, because Land sets MayDraw anew for the next
        // place. So the player is warned first, and has to send forceRun to go on.
        if (walker.MayDraw && !call.Body.Flag("forceRun"))
            return call.Refuse("532.009", "walk.leave", new { status = HasCard });
        var chance = call.Chance("walk");
        (walker.Points, walker.IsFreeRoll) = (walker.Points - cost, walker.IsFreeRoll && !isFree);
        // The upper bound of Next is exclusive, so this gives 1 to 6.
        return Step(call, walker, isChosen ? chosen : chance.Next(1, 7));
    }

    /// <summary>
    /// The empty map is tested first, so that the place is looked at only when there is a map. The
    /// conditions match those of CanBuy, which tells the client whether to offer the purchase;
    /// change both together.
    /// </summary>
    [Post("/api/monopoly/buyLand")]
    static object Buy(Call call)
    {
        var walker = BoardWalker.Of(call);
        if (
            walker.Map.Length == 0
            || walker.Here.Kind != BoardSite.Land
            || OwnerOf(call, walker, walker.Site) is not null
            || walker.Stars < walker.Here.Price
        )
            return call.Refuse("532.002", "walk.noBuy");
        walker.Stars -= walker.Here.Price;
        // Holds the moment at which ownership ends, not the time of purchase. OwnerOf compares it
        // with the clock, so a place falls free by itself: bought at second 1,000, it is his up to
        // second 260,199 and no longer at 260,200.
        walker.Lands[walker.Here.Id] = call.Now + OwnSeconds;
        walker.Write(call, "walk.log.bought", call.Say(walker.Here.Name));
        walker.Keep(call);
        return Answer(call, walker);
    }

    /// <summary>Only who stands on a card's place draws one, and only once.</summary>
    [Post("/api/monopoly/chanceCard")]
    static object Draw(Call call)
    {
        var walker = BoardWalker.Of(call);
        if (!walker.MayDraw)
            return call.Refuse("532.003", "walk.noCard");
        // Cleared before the card takes effect. Should a card lead on to Step, Land may grant a
        // new draw, and clearing the flag afterwards would take that one away.
        walker.MayDraw = false;
        return ChanceCards.Draw(call, walker);
    }

    [Post("/api/monopoly/useProps")]
    static object Use(Call call)
    {
        var (walker, prop, target) = (BoardWalker.Of(call), call.Body.Text("propsId"), call.Body.Text("targetUid"));
        // An unknown or missing prop counts as zero and is refused here, so the subtraction below
        // finds its entry. A postcard also needs a friend as its target; for other props the
        // target is ignored.
        if (walker.Props.GetValueOrDefault(prop) < 1 || (prop == BoardMaps.Postcard && !Friends.Of(call, call.Uid).Contains(target)))
            return call.Refuse("532.005", "walk.noProp");
        if (walker.FrozenFor(call) > 0)
            return call.Refuse("532.010", "walk.bagGone");
        // Both effects are flags and don't add up, so a second roll or umbrella would be used up
        // for nothing.
        if ((prop == BoardMaps.FreeRoll && walker.IsFreeRoll) || (prop == BoardMaps.Umbrella && walker.IsFreeToll))
            return call.Refuse("532.011", "walk.inUse");
        walker.Props[prop]--;
        // The roll and the umbrella only set a flag, which Go and PayToll spend later. Whatever
        // else is used brings its 25 stars at once.
        if (prop == BoardMaps.FreeRoll)
            walker.IsFreeRoll = true;
        else if (prop == BoardMaps.Umbrella)
            walker.IsFreeToll = true;
        else
            walker.Stars += PostcardStars;
        if (prop == BoardMaps.Postcard)
        {
            // A block only holds back the greeting. The postcard is still used up, and the stars
            // and the log entry stay.
            if (!Friends.HasBlocked(call, target, call.Uid))
                Chat.Tell(call, call.Uid, target, Chat.Words, call.Say("walk.greeting"));
            walker.Write(call, "walk.log.card", Players.Find(call, target)!.Nickname, PostcardStars);
        }

        walker.Keep(call);
        return Answer(call, walker);
    }

    /// <summary>
    /// Finds the place by its id on the player's present map; an id from another map gives -1 and
    /// is refused.
    /// </summary>
    [Post("/api/monopoly/seatDetail")]
    static object Site(Call call)
    {
        var walker = BoardWalker.Of(call);
        var place = Array.FindIndex(walker.Sites, site => site.Id == call.Body.Text("site"));
        if (place < 0)
            return call.Refuse("532.006", "walk.noBuy");
        var (site, owner) = (walker.Sites[place], OwnerOf(call, walker, place));
        // The time left depends on the owner: his own place runs to the end of its 72 hours, a
        // made-up player's only to the end of the day, when OwnerOf draws anew.
        return new
        {
            siteData = new
            {
                monopolyId = Id(call),
                mapId = walker.Map,
                site = site.Id,
                title = call.Say(site.Name),
                iconId = site.Id,
                type = site.Kind,
                owner = owner is null
                    ? null
                    : new
                    {
                        nickname = Players.Find(call, owner)!.Nickname,
                        remaining = owner == call.Uid ? walker.LeftOf(call, site.Id) : Seasons.DayOf(call.Now).Left(call.Now),
                    },
                changeMapPrice = site.Kind == BoardSite.Rest ? MoveStars : 0,
                site.Price,
                tolls = site.Toll,
                canBuy = CanBuy(call, walker, place) ? 1 : 0,
                descriptions = call.Say($"walk.about.{site.Kind}"),
            },
        };
    }

    [Post("/api/monopoly/leaderBoard")]
    static object Ranks(Call call)
    {
        var (week, today) = (Seasons.WeekOf(call.Now), Seasons.DayOf(call.Now).Begins);
        // A group that isn't known, or none at all, falls back to the one for the player's level.
        var group = Array.Find(BoardMaps.Groups, group => group == call.Body.Text("group")) ?? BoardMaps.GroupOf(call.Player.Level);
        // The same week's standings twice, as of now and as of the start of today, to compare
        // places. Who was fifth then and is third now gets "up", because a smaller number is the
        // better place.
        var (standings, before) = (BoardWalker.Standing(call, week, call.Now, group), BoardWalker.Standing(call, week, today, group));
        // Zero stands for no place, and then playerData is null.
        var own = standings.PlaceOf(call.Uid);
        return new { data = standings.First(Shown, (place, player, stars) => new
                {
                    rank = place,
                    lift = LiftOf(before.PlaceOf(player.Uid), place),
                    nickname = player.Nickname,
                    token = stars,
                    uid = player.Uid,
                    avatar = Players.PictureOf(call.House, player.Avatar),
                }), playerData = own > 0 ? new { rank = own, token = standings.AmountOf(call.Uid) } : null };
    }

    /// <summary>Since midnight; nothing of those who had no place then.</summary>
    static string LiftOf(int before, int place) =>
        before == 0 || before == place ? ""
        : before > place ? "up"
        : "down";

    [Post("/api/monopoly/playerLog")]
    static object Log(Call call)
    {
        var walker = BoardWalker.Of(call);
        // Saves only when there is a flag to lower, so that reading the log again writes nothing.
        if (walker.HasNewLog)
        {
            walker.HasNewLog = false;
            walker.Keep(call);
        }

        return new { logList = walker.Log };
    }

    /// <summary>
    /// Asks HasBlocked with the player first and the friend second, the other way round from Use.
    /// OfType drops the uids for which no player is found.
    /// </summary>
    [Post("/api/monopoly/friendList")]
    static object Company(Call call) =>
        new
        {
            friendList = Friends
                .Of(call, call.Uid)
                .Where(uid => !Friends.HasBlocked(call, call.Uid, uid))
                .Select(uid => Players.Find(call, uid))
                .OfType<Player>()
                .Select(friend => new
                {
                    uid = friend.Uid,
                    nickname = friend.Nickname,
                    avatar = Players.PictureOf(call.House, friend.Avatar),
                }),
        };

    [Get("/api/monopoly/collectionBook/list")]
    static object Book(Call call)
    {
        var walker = BoardWalker.Of(call);
        // ToLookup runs at once and Found returns finished arrays, so galleryNew still lists the
        // new pictures although NewPictures is cleared further down. A lazy query here would show
        // them as already seen.
        var groups = BoardMaps.Pictures.ToLookup(
            static group => group.Theme,
            group => new
            {
                title = call.Say(group.Name),
                groupId = group.Id,
                type = group.Page,
                galleryGet = Found(group, walker.Pictures),
                galleryNew = Found(group, walker.NewPictures),
                itemCount = group.Pictures.Length,
                reward = new
                {
                    chip = group.Chips,
                    gold = 0,
                    diamond = group.Diamonds,
                },
                collected = IsWhole(walker, group) && !walker.Pictures.Contains(group.Key),
                received = walker.Pictures.Contains(group.Key),
            }
        );
        var data = BoardMaps
            .All.Select(map => new
            {
                title = call.Say(map.Name),
                themeId = map.Id,
                group = groups[map.Id].ToArray(),
            })
            .ToArray();
        if (walker.NewPictures.Count > 0)
        {
            walker.NewPictures.Clear();
            walker.Keep(call);
        }

        return new { data };

        // Places count from zero here, while the collectionId that Land sends counts from one.
        static int[] Found(PictureGroup group, HashSet<string> pictures) =>
            [.. Enumerable.Range(0, group.Pictures.Length).Where(place => pictures.Contains($"{group.Key}{place}"))];
    }

    /// <summary>
    /// Adding the bare group key both marks the reward as taken and tests for it: Add returns false
    /// the second time. IsWhole has to come first, or an unfinished group would be marked as paid.
    /// </summary>
    [Post("/api/monopoly/collectionBook/collectReward")]
    static object Reward(Call call)
    {
        var (walker, group) = (BoardWalker.Of(call), Array.Find(BoardMaps.Pictures, group => group.Id == call.Body.Text("groupId")));
        if (group is null || !IsWhole(walker, group) || !walker.Pictures.Add(group.Key))
            return call.Refuse("532.008", "lesson.notDone");
        call.Wallet.Give(Currency.Chip, group.Chips, "walk");
        call.Wallet.Give(Currency.Diamond, group.Diamonds, "walk");
        walker.Keep(call);
        return new
        {
            reward = new
            {
                chip = group.Chips,
                gold = 0,
                diamond = group.Diamonds,
            },
            assetInfo = call.Wallet.Describe(),
        };
    }

    /// <summary>Play at the machines pays for the steps. However small the bets are, so that a day has only so many.</summary>
    [CountsPlays]
    static void Count(Call call, Play play)
    {
        if (play.IsFree || !Seasons.IsOn(Seasons.BoardWalk, call.Now))
            return;
        var walker = BoardWalker.Of(call);
        var today = Seasons.DayOf(call.Now).Number;
        // The right side is read in full before anything is assigned, so today's count moves to
        // the day before. If the day goes back, the two change places: from day 101 with 40 points
        // and day 100 with 60, a play on day 100 finds its 60 again instead of a fresh allowance.
        // On day 102 the count starts at 0.
        if (walker.Day != today)
            (walker.Day, walker.PointsToday, walker.DayBefore, walker.PointsBefore) = (
                today,
                walker.DayBefore == today ? walker.PointsBefore : 0,
                walker.Day,
                walker.PointsToday
            );
        // Plays beyond either limit are lost, not saved up for later.
        if (walker.Points >= MostPoints || walker.PointsToday >= MostPointsADay)
            return;
        walker.Points++;
        walker.PointsToday++;
        call.Store.Save(call.Uid, walker);
    }

    /// <summary>
    /// Puts the player at one end of the map, as Maps offers them in sortList. With 20 places, the
    /// last one's id in sort starts him at index 19 walking down; anything else starts him at 0
    /// walking up. It isn't a landing: no gift, rest stars or toll. Callers check beforehand that
    /// he may come here.
    /// </summary>
    static Dictionary<string, object?> Settle(Call call, BoardWalker walker)
    {
        var map = BoardMaps.Of(call.Body.Text("mapId"));
        var isFromEnd = call.Body.Text("sort") == map.Sites[^1].Id;
        (walker.Map, walker.Site, walker.IsRising, walker.MayDraw, walker.HasTram) = (
            map.Id,
            isFromEnd ? map.Sites.Length - 1 : 0,
            !isFromEnd,
            false,
            false
        );
        walker.Keep(call);
        return Answer(call, walker);
    }

    /// <summary>
    /// Moves without charging points, which is the caller's part. An unused tram lapses with the
    /// step.
    /// </summary>
    public static Dictionary<string, object?> Step(Call call, BoardWalker walker, int distance)
    {
        walker.HasTram = false;
        (walker.Site, walker.IsRising) = BoardMaps.Walk(walker.Sites.Length, walker.Site, walker.IsRising, distance).Last();
        // Land comes before EarnTolls, so stars earned in this step can't help to pay its toll.
        // Answer comes last, so that the reply shows the stars after both.
        var outcome = Land(call, walker);
        outcome["distance"] = outcome["oriDistance"] = distance;
        EarnTolls(call, walker);
        walker.Keep(call);
        return Answer(call, walker, outcome);
    }

    /// <summary>
    /// Applies what the place does and returns the fields to add to the reply. It doesn't save;
    /// Step does that.
    /// </summary>
    static Dictionary<string, object?> Land(Call call, BoardWalker walker)
    {
        var (site, chance) = (walker.Here, call.Chance("walk"));
        // Set on every landing, so a draw left unused at the last place ends here.
        walker.MayDraw = site.Kind == BoardSite.Chance;
        Dictionary<string, object?> outcome = new() { ["playerStatus"] = walker.MayDraw && walker.FrozenFor(call) > 0 ? NoBag : Ready };
        if (site.Kind == BoardSite.Gift)
        {
            call.Wallet.Give(Currency.Chip, GiftChips, "walk");
            walker.Stars += GiftStars;
            var group = WantedPictures(walker, BoardMaps.GroupOf(call.Player.Level), chance);
            var missing = group
                .Pictures.Index()
                .Where(picture => !walker.Pictures.Contains($"{group.Key}{picture.Index}"))
                .Select(static picture => picture.Index)
                .ToArray();
            // WantedPictures returns a whole group only when all are whole, so -1 means that there
            // is nothing left to find. The chips and stars are given all the same.
            var picture = missing.Length > 0 ? missing[chance.Next(missing.Length)] : -1;
            if (picture >= 0 && walker.Pictures.Add($"{group.Key}{picture}"))
            {
                walker.NewPictures.Add($"{group.Key}{picture}");
                call.Push(TopicNames.OfPlayer(call, call.Uid), new { action = "collectionBook" });
            }

            var find = chance.Next(Gifts);
            // One draw from 0 to 59 decides, so a gift holds at most one of the three: 0 is a
            // souvenir, 1 to 5 a chest, 6 to 15 a prop, and 16 to 59 nothing more.
            var (hasSouvenir, hasChest) = (find < WithSouvenir, find is >= WithSouvenir and < WithChest);
            var prop = find is >= WithChest and < WithProp ? BoardMaps.Props[chance.Next(BoardMaps.Props.Length)] : "";
            if (hasSouvenir)
                Souvenirs.Give(call, "mug", "walk.title");
            if (hasChest)
                Goods.SendChest(call, call.Uid, level: 1);
            if (prop.Length > 0)
                walker.Put(prop);
            outcome["reward"] = new
            {
                asset = new
                {
                    chip = GiftChips,
                    gold = 0,
                    diamond = 0,
                    treasure = hasChest
                        ? new
                        {
                            typeId = "chest",
                            level = 1,
                            name = call.Say("letter.chest"),
                        }
                        : null,
                    entity = hasSouvenir ? call.Say("souvenir.one") : "",
                },
                props = prop,
                token = GiftStars,
                collection = picture < 0
                    ? null
                    : new
                    {
                        themeId = group.Theme,
                        groupId = group.Id,
                        collectionId = $"{picture + 1}",
                        groupName = call.Say(group.Name),
                    },
            };
        }
        else if (site.Kind == BoardSite.Rest)
        {
            // Resting brings more than the fare of 50, so whoever lands here can pay for a change
            // of map at once.
            walker.Stars += EndStars;
            outcome["reward"] = new
            {
                asset = new
                {
                    chip = 0,
                    gold = 0,
                    diamond = 0,
                },
                token = EndStars,
            };
        }
        else if (site.Kind == BoardSite.Land && OwnerOf(call, walker, walker.Site) is { } owner)
        {
            if (owner == call.Uid)
                (outcome["myLand"], outcome["ownTime"]) = (true, walker.LeftOf(call, site.Id));
            else
                PayToll(call, walker, owner, outcome);
        }

        return outcome;
    }

    /// <summary>Nobody loses his last star: who can't pay sells a place, and who has none walks on for free.</summary>
    static void PayToll(Call call, BoardWalker walker, string owner, Dictionary<string, object?> outcome)
    {
        var (host, toll) = (Players.Find(call, owner)!, walker.Here.Toll);
        // With 12 stars, a toll of 30 and no place of his own he passes for free and keeps the 12.
        // If he owns a place, Charge sells it instead.
        var isFree = walker.IsFreeToll || (walker.Stars < toll && walker.Own(call.Now).Length == 0);
        outcome["toolFeedback"] = walker.IsFreeToll ? call.Say("walk.underUmbrella") : "";
        // An umbrella covers one toll. The flag is lowered only after isFree and the message have
        // read it.
        walker.IsFreeToll = false;
        if (!isFree)
            (outcome["bankruptcySellLand"], outcome["Bankruptcy"]) = Charge(call, walker, toll);
        outcome["playerStatus"] = isFree ? FreeTolls : Ready;
        outcome["tolls"] = toll;
        outcome["tollPlayerData"] = new
        {
            uid = owner,
            nickname = host.Nickname,
            avatar = Players.PictureOf(call.House, host.Avatar),
        };
        if (!isFree)
            walker.Write(call, "walk.log.paid", host.Nickname, toll);
    }

    /// <summary>Takes stars. Whoever lacks them sells places, the cheapest first, and then gives what he has.</summary>
    public static (bool HasSold, bool IsBankrupt) Charge(Call call, BoardWalker walker, int stars)
    {
        var hasSold = false;
        // Places are sold one at a time, and only until the stars suffice. OrderBy takes in the
        // whole list before the first sale, so selling doesn't disturb the loop.
        foreach (var land in walker.Own(call.Now).OrderBy(static id => BoardMaps.Site(id).Price))
        {
            if (walker.Stars >= stars)
                break;
            walker.Sell(land);
            walker.Write(call, "walk.log.sold", call.Say(BoardMaps.Site(land).Name));
            hasSold = true;
        }

        // Measured after the sales and before the stars are taken: owing 40 with 25 left makes him
        // bankrupt and leaves 0, not -15. The caller has to keep the walker.
        var isBankrupt = walker.Stars < stars;
        walker.Stars = Math.Max(0, walker.Stars - stars);
        return (hasSold, isBankrupt);
    }

    /// <summary>Others walk too: each own place is visited now and then.</summary>
    static void EarnTolls(Call call, BoardWalker walker)
    {
        var chance = call.Chance("walk");
        foreach (var id in walker.Own(call.Now))
        {
            // Only a draw of 0 goes on, so each place earns in one step out of five on average.
            if (chance.Next(5) > 0)
                continue;
            var site = BoardMaps.Site(id);
            walker.Stars += site.Toll;
            // The visitor is just a name for the log; his stars aren't touched.
            walker.Write(call, "walk.log.earned", Cast.AnyHere(call, "walk").Nickname, site.Toll);
            walker.HasNewLog = true;
            call.Push(TopicNames.OfPlayer(call, call.Uid), new { action = "monopolyLog" });
        }
    }

    static bool IsWhole(BoardWalker walker, PictureGroup group) =>
        Enumerable.Range(0, group.Pictures.Length).All(place => walker.Pictures.Contains($"{group.Key}{place}"));

    /// <summary>Of which one is missing, as long as any is: first what lies on this map for players like him.</summary>
    static PictureGroup WantedPictures(BoardWalker walker, string page, Random chance)
    {
        // Ranks the unfinished groups: 3 for the right page and this map, 2 for the page alone, 1
        // for the map alone, 0 for neither. One group is drawn from the best rank that has any.
        // When all are whole, MaxBy gives null and the first group is returned, in which Land
        // finds nothing missing.
        var open = BoardMaps
            .Pictures.Where(group => !IsWhole(walker, group))
            .GroupBy(group => (group.Page == page ? 2 : 0) + (group.Theme == walker.Map ? 1 : 0))
            .MaxBy(static nearest => nearest.Key)
            ?.ToArray();
        return open is null ? BoardMaps.Pictures[0] : open[chance.Next(open.Length)];
    }

    /// <summary>The made-up players hold two places in five, others each day.</summary>
    static string? OwnerOf(Turn turn, BoardWalker walker, int place)
    {
        var site = walker.Sites[place];
        if (site.Kind != BoardSite.Land)
            return null;
        // Tested before the draw, so a place he bought stays his on later days, even if that day's
        // draw would give it to a made-up player.
        if (walker.Lands.GetValueOrDefault(site.Id) > turn.Now)
            return walker.Uid;
        // Drawn from the day, the place and the player instead of being stored. Buying, paying and
        // showing the board each ask again and have to get the same owner all day, so the key and
        // the order of the draws matter.
        var draw = House.ChanceOf((int)Seasons.DayOf(turn.Now).Number, $"{site.Id} {walker.Uid}");
        return turn.House.Options.Guests > 0 && draw.Next(5) < 2 ? Cast.All[draw.Next(Cast.All.Length)].Uid : null;
    }

    static bool CanBuy(Turn turn, BoardWalker walker, int place) =>
        place == walker.Site
        && walker.Here.Kind == BoardSite.Land
        && OwnerOf(turn, walker, place) is null
        && walker.Stars >= walker.Here.Price;

    static string Id(Call call) => $"walk{Seasons.WeekOf(call.Now).Number}";

    /// <summary>
    /// The two ids in sortList are the ends to start from, and the chosen one comes back to Settle
    /// as sort. Both cost the same. The walkers shown are a drawn number from 8 to 31, or 0 when
    /// the house has no guests.
    /// </summary>
    public static IEnumerable<object> Maps(Turn turn, int price) =>
        BoardMaps.All.Select(map => new
        {
            id = map.Id,
            title = "",
            totalPlayer = WalkersOn(turn, map.Id),
            sortList = new[] { map.Sites[0].Id, map.Sites[^1].Id },
            mapType = map.Id,
            priceList = new[] { price, price },
            disable = false,
        });

    /// <summary>They come and go by the quarter of an hour.</summary>
    static int WalkersOn(Turn turn, string map) =>
        turn.House.Options.Guests > 0 ? House.ChanceOf((int)(turn.Now / 900), map).Next(8, 32) : 0;

    /// <summary>
    /// The fields common to the replies about the walk. The map is left empty for players who have
    /// none yet; Answer fills it in.
    /// </summary>
    static Dictionary<string, object?> Event(Call call)
    {
        var week = Seasons.WeekOf(call.Now);
        // One second is taken off the end, so that a week ending at midnight prints its last day
        // and not the one after.
        var (first, last, day) = (Seasons.ClockAt(week.Begins), Seasons.ClockAt(week.Ends - 1), call.Say("monthAndDay"));
        return new()
        {
            ["activityTime"] = $"{first.ToString(day, CultureInfo.InvariantCulture)} – {last.ToString(day, CultureInfo.InvariantCulture)}",
            ["status"] = Ready,
            ["monopolyId"] = Id(call),
            ["group"] = BoardMaps.GroupOf(call.Player.Level),
            ["mapId"] = "",
            ["mapType"] = "",
            ["awardPage"] = PrintedPage.AddressOf(call, "walk"),
            ["expiredTime"] = week.Left(call.Now),
            ["groupDescription"] = call.Say("walk.worth"),
            ["roundName"] = string.Format(CultureInfo.InvariantCulture, call.Say("walk.round"), week.Number),
        };
    }

    /// <summary>
    /// Needs a walker with a map. The fields in more are written last, so they replace any of the
    /// same name.
    /// </summary>
    public static Dictionary<string, object?> Answer(Call call, BoardWalker walker, Dictionary<string, object?>? more = null)
    {
        var reply = Event(call);
        (reply["mapId"], reply["mapType"]) = (walker.Map, walker.Map);
        // Friends who aren't on this map gather under -1, which no place asks for. A friend's
        // walker is loaded straight from the store and may date from another week, so PlaceOf
        // compares the week as well as the map.
        var friends = Friends.Of(call, call.Uid).ToLookup(uid => PlaceOf(call, walker, uid));
        reply["siteList"] = walker.Sites.Select((site, place) => Describe(call, walker, site, place, friends[place])).ToArray();
        reply["currentData"] = new
        {
            status = walker.MayDraw ? HasCard : Ready,
            currentSite = walker.Here.Id,
            direction = walker.IsRising ? "asc" : "desc",
            token = walker.Stars,
            diceSetting = new { dice = walker.IsFreeRoll ? 0 : Dice, diceControl = DiceControl },
            questPoint = walker.Points,
            propsFreezeRemaining = walker.FrozenFor(call),
            props = walker.Props,
        };
        reply["assetInfo"] = call.Wallet.Describe();
        foreach (var (name, value) in more ?? [])
            reply[name] = value;
        return reply;
    }

    /// <summary>Where a friend is on the same map; nowhere, if he walks elsewhere. The made-up ones go by the clock.</summary>
    static int PlaceOf(Call call, BoardWalker walker, string friend) =>
        Cast.Has(friend) ? House.ChanceOf((int)(call.Now / 600), friend).Next(walker.Sites.Length)
        : call.Store.Load<BoardWalker>(friend) is var other && (other.Week, other.Map) == (walker.Week, walker.Map) ? other.Site
        : -1;

    /// <summary>
    /// For canChangeMap the tram is tested first, so the place he stands on with one gives 2, even
    /// a rest place. Other rest places give 1, wherever he is; Move decides whether he may really
    /// go.
    /// </summary>
    static object Describe(Call call, BoardWalker walker, BoardSite site, int place, IEnumerable<string> friends)
    {
        var owner = OwnerOf(call, walker, place);
        return new
        {
            site = site.Id,
            title = "",
            type = site.Kind,
            owner = owner is null ? "" : Players.Find(call, owner)!.Nickname,
            iconId = site.Id,
            canChangeMap = walker.HasTram && place == walker.Site ? 2
            : site.Kind == BoardSite.Rest ? 1
            : 0,
            site.Price,
            tolls = site.Toll,
            canBuy = CanBuy(call, walker, place) ? 1 : 0,
            friendList = friends
                .Select(uid => new { uid, avatar = Players.PictureOf(call.House, Players.Find(call, uid)!.Avatar) })
                .ToArray(),
        };
    }
}
