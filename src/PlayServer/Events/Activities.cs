using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// What goes on beside machines and tables: a race for the day's most wins, and gates that they break open. At fish machines there are
/// baskets for great catches.
/// </summary>
static class Activities
{
    const string Race = "race",
        Gate = "gate",
        Basket = "basket";

    const int Shown = 8;

    /// <summary>Winning spins that the first gate of a day takes, and how many more each further one.</summary>
    const int FirstGate = 30,
        MoreForEach = 20,
        GateChips = 12_000;

    /// <summary>Great catches that the first basket of a day takes, and how many more each further one.</summary>
    const int FirstBasket = 6,
        MoreCatches = 4;

    /// <summary>The first places have medals: pictures that the game knows by these names.</summary>
    static readonly string[] Medals = ["allPlate_first", "allPlate_second", "allPlate_third"];

    /// <summary>Chips for the first places of a day.</summary>
    static readonly int[] RacePrizes = [60_000, 40_000, 30_000, 20_000, 20_000, 10_000, 10_000, 10_000, 10_000, 10_000];

    [Post("/api/activity/getActivityList")]
    static object List(Call call)
    {
        if (Games.Find(call.Body.Text("gameId")) is { Kind: GameKind.Fish })
            return new { data = AtFish(call) };
        OpenGates(call);
        return new { data = All(call) };
    }

    /// <summary>What goes on where the player sits, as his profile says it. Slot machines ask for themselves.</summary>
    public static object[] WherePlayerSits(Call call) =>
        Seats.Of(call, call.Uid) switch
        {
            { Kind: GameKind.Table } => All(call),
            { Kind: GameKind.Fish } => AtFish(call),
            _ => [],
        };

    [AddsTo("/api/game/slot/play", "activityList")]
    [AddsTo("game.spin", "activityList")]
    static object AfterASpin(Call call)
    {
        OpenGates(call);
        return All(call).Append(VipReward.AfterASpin(call));
    }

    /// <summary>A player has caught something great. A full basket becomes a chest.</summary>
    public static void Land(Turn turn, string uid)
    {
        var own = Own.Of(turn, uid);
        own.Catches++;
        if (StepsIn(own.Catches, FirstBasket, MoreCatches).Done > own.Baskets)
            SendChest(turn, uid, "activity.basketWon", "activity.basketLetter", own.Baskets++);
        turn.Store.Save(uid, own);
    }

    static void OpenGates(Call call)
    {
        var (own, wins) = (Own.Of(call, call.Uid), Wins(call));
        for (; own.Gates < GatesIn(wins).Done; own.Gates++)
            SendChest(call, call.Uid, "activity.gateWon", "activity.gateLetter", own.Gates);
        call.Store.Save(call.Uid, own);
    }

    /// <param name="before">How many of the kind the player has had that day.</param>
    static void SendChest(Turn turn, string uid, string title, string text, int before) =>
        Mails.Send(
            turn,
            uid,
            new(title, text)
            {
                Kind = "treasureBox",
                TreasureLevel = 1,
                Chip = GateChips + before * GateChips / 2,
            }
        );

    [Post("/api/activity/getActivityData")]
    static object Detail(Call call)
    {
        switch (call.Body.Text("eventId"))
        {
            case Gate:
                var (open, left, strength) = GatesIn(Wins(call));
                return Describe(call, Gate, open, left, strength);
            case Basket:
                var (full, free, room) = StepsIn(Own.Of(call, call.Uid).Catches, FirstBasket, MoreCatches);
                return Describe(call, Basket, full, room - free, room);
        }

        var standings = Standing(call, Seasons.DayOf(call.Now), call.Now);
        return new
        {
            data = new
            {
                title = call.Say("activity.race"),
                eventId = Race,
                info = call.Say("activity.raceInfo"),
                barDetail = new[]
                {
                    Tell("activity.best", standings.First(1, static (_, _, wins) => wins).FirstOrDefault()),
                    Tell("activity.own", Wins(call)),
                },
                list = new
                {
                    head = new[] { "#", call.Say("activity.player"), call.Say("activity.wins"), call.Say("activity.prize") },
                    body = standings.First(Shown, (place, player, wins) =>
                        new[]
                        {
                            place <= Medals.Length ? Medals[place - 1] : $"{place}",
                            player.Nickname,
                            $"{wins:N0}",
                            place <= RacePrizes.Length ? $"{RacePrizes[place - 1]:N0}" : "",
                        }
                    ),
                },
            },
        };

        // The others win on while the player looks elsewhere: what his last spin has told would no longer fit the list.
        object Tell(string title, long value) =>
            new
            {
                title = call.Say(title),
                type = "lattice",
                threshold = 0,
                value,
            };
    }

    /// <summary>One step after the other, each with a chest behind it.</summary>
    static object Describe(Call call, string id, int done, long value, long threshold) =>
        new
        {
            data = new
            {
                title = call.Say($"activity.{id}"),
                eventId = id,
                info = call.Say($"activity.{id}Info"),
                barDetail = new[]
                {
                    new
                    {
                        title = string.Format(call.Say($"activity.{id}Number"), done + 1),
                        type = "strip",
                        threshold,
                        value,
                    },
                },
                treasureType = new { typeId = "chest", level = 0 },
            },
        };

    static object[] AtFish(Call call)
    {
        var (_, left, goal) = StepsIn(Own.Of(call, call.Uid).Catches, FirstBasket, MoreCatches);
        return
        [
            new
            {
                type = Basket,
                eventId = Basket,
                provider = "fishGameThreshold",
                display = 0,
                rank = 0,
                data = new { value = goal - left, threshold = goal },
            },
        ];
    }

    static object[] All(Call call)
    {
        PayYesterday(call);
        var (standings, wins) = (Standing(call, Seasons.DayOf(call.Now), call.Now), Wins(call));
        var (_, left, goal) = GatesIn(wins);
        var place = standings.PlaceOf(call.Uid);
        return
        [
            new
            {
                type = Race,
                eventId = Race,
                provider = "winSpin",
                display = 0,
                rank = place == 0 ? -1 : place,
                data = new
                {
                    value = wins,
                    threshold = 0,
                    score = wins,
                    topScore = standings.First(1, static (_, _, best) => best).FirstOrDefault(),
                },
            },
            new
            {
                type = Gate,
                eventId = Gate,
                provider = "rushCity",
                display = 0,
                rank = 0,
                data = new
                {
                    value = left,
                    threshold = goal,
                    score = 0,
                    topScore = 0L,
                },
            },
        ];
    }

    /// <summary>Whoever comes in is paid for the last race, also if he plays no more.</summary>
    [AddsTo("/api/theme/list", "race")]
    static object IsOn(Call call)
    {
        PayYesterday(call);
        return true;
    }

    /// <summary>Whoever comes back finds what he has won in the last race that he was in.</summary>
    static void PayYesterday(Call call)
    {
        var (today, last) = (Seasons.DayOf(call.Now), call.Store.Load<LastRace>(call.Uid));
        if (last.Day == today.Number)
            return;
        call.Store.Save(call.Uid, new LastRace { Day = today.Number, Paid = last.Day < today.Number ? last.Day : last.Paid });
        // The machine's clock may have been ahead for a while.
        if (last.Day == 0 || last.Day > today.Number || last.Day == last.Paid)
            return;
        var day = today.Later((int)(last.Day - today.Number));
        var place = Standing(call, day, day.Ends).PlaceOf(call.Uid);
        if (place is > 0 && place <= RacePrizes.Length)
            Mails.Send(
                call,
                call.Uid,
                new("activity.raceWon", "activity.raceLetter") { Chip = RacePrizes[place - 1], Words = [$"{place}"] }
            );
    }

    static Standings Standing(Turn turn, Season day, long at) =>
        Standings.Of(
            turn,
            player => Deeds.Of(turn, player.Uid).On(day.Number, Deed.Wins),
            member => Standings.Gathered(member, day, at, Race, 300, 6)
        );

    static long Wins(Call call) => Deeds.Of(call, call.Uid).On(Seasons.DayOf(call.Now).Number, Deed.Wins);

    static (int Done, long Left, long Goal) GatesIn(long wins) => StepsIn(wins, FirstGate, MoreForEach);

    /// <summary>How many steps are done by then, and how much of the next one is still to do. Each takes more than the last.</summary>
    static (int Done, long Left, long Goal) StepsIn(long amount, int first, int more)
    {
        var (done, goal) = (0, first);
        for (; amount >= goal; goal += more, done++)
            amount -= goal;
        return (done, goal - amount, goal);
    }

    /// <summary>What a player has been paid for on a day, and what he has caught.</summary>
    sealed record Own : IKept, IOfATime<Own>
    {
        public static string KeptAs => "Activities.Own";

        public long Day { get; init; }

        public Own? Aside { get; set; }

        long IOfATime<Own>.Time => Day;

        public int Gates { get; set; }

        public int Baskets { get; set; }

        public int Catches { get; set; }

        public static Own Of(Turn turn, string uid)
        {
            var today = Seasons.DayOf(turn.Now).Number;
            return IOfATime<Own>.Of(turn.Store.Load<Own>(uid), today, () => new() { Day = today });
        }
    }

    sealed record LastRace : IKept
    {
        public static string KeptAs => "Activities.LastRace";

        public long Day { get; init; }

        /// <summary>The last day whose winners he has heard of.</summary>
        public long Paid { get; init; }
    }
}
