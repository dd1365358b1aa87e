using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What goes on beside the machines: a race for the day's most winning spins, and gates that they break open.</summary>
static class Activities
{
    const string Race = "race",
        Gate = "gate";

    const int Shown = 8;

    /// <summary>Winning spins that the first gate of a day takes, and how many more each further one.</summary>
    const int FirstGate = 30,
        MoreForEach = 20,
        GateChips = 12_000;

    /// <summary>The first places have medals: pictures that the game knows by these names.</summary>
    static readonly string[] Medals = ["allPlate_first", "allPlate_second", "allPlate_third"];

    /// <summary>Chips for the first places of a day.</summary>
    static readonly int[] RacePrizes = [60_000, 40_000, 30_000, 20_000, 20_000, 10_000, 10_000, 10_000, 10_000, 10_000];

    [Post("/api/activity/getActivityList")]
    static object List(Call call) => new { data = All(call) };

    [AddsTo("/api/game/slot/play", "activityList")]
    static object AfterASpin(Call call)
    {
        var (own, wins) = (Own.Of(call), Wins(call));
        for (; own.Gates < GatesIn(wins).Open; own.Gates++)
            Mails.Send(
                call,
                call.Uid,
                new("activity.gateWon", "activity.gateLetter")
                {
                    Kind = "treasureBox",
                    TreasureLevel = 1,
                    Chip = GateChips + own.Gates * GateChips / 2,
                }
            );
        call.Store.Save(call.Uid, own);
        return All(call).Append(VipReward.AfterASpin(call));
    }

    [Post("/api/activity/getActivityData")]
    static object Detail(Call call)
    {
        if (call.Body.Text("eventId") == Gate)
        {
            var (gate, left, goal) = GatesIn(Wins(call));
            return new
            {
                data = new
                {
                    title = call.Say("activity.gate"),
                    eventId = Gate,
                    info = call.Say("activity.gateInfo"),
                    barDetail = new[]
                    {
                        new
                        {
                            title = string.Format(call.Say("activity.gateNumber"), gate + 1),
                            type = "strip",
                            threshold = goal,
                            value = left,
                        },
                    },
                    treasureType = new { typeId = "chest", level = 0 },
                },
            };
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
                    new { title = call.Say("activity.best"), type = "lattice" },
                    new { title = call.Say("activity.own"), type = "lattice" },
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

    /// <summary>Whoever comes back finds what he has won in the last race that he was in.</summary>
    static void PayYesterday(Call call)
    {
        var (today, last) = (Seasons.DayOf(call.Now), call.Store.Load<LastRace>(call.Uid));
        if (last.Day == today.Number)
            return;
        call.Store.Save(call.Uid, new LastRace { Day = today.Number });
        if (last.Day == 0)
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

    /// <summary>How many gates are open by then, and how much of the next one still stands.</summary>
    static (int Open, long Left, long Goal) GatesIn(long wins)
    {
        var (open, goal) = (0, FirstGate);
        for (; wins >= goal; goal += MoreForEach, open++)
            wins -= goal;
        return (open, goal - wins, goal);
    }

    /// <summary>The gates that a player has been paid for on a day.</summary>
    sealed record Own : IKept
    {
        public static string KeptAs => "Activities.Own";

        public long Day { get; init; }

        public int Gates { get; set; }

        public static Own Of(Call call)
        {
            var (own, today) = (call.Store.Load<Own>(call.Uid), Seasons.DayOf(call.Now).Number);
            return own.Day == today ? own : new Own { Day = today };
        }
    }

    sealed record LastRace : IKept
    {
        public static string KeptAs => "Activities.LastRace";

        public long Day { get; init; }
    }
}
