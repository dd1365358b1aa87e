/*
 * Runs a daily betting pool in which the tickets on the right choice share the value of the whole
 * pot. The answer and the made-up players' bets are computed anew from the day number whenever
 * they are needed, while real bets are rows in ticketBet. BetsOf joins the two kinds, and AnswerOf
 * and WinOf turn them into a result. Settle pays a player's bets of past days by mail when he
 * opens certain pages. The Own record keeps the days he looked in, which also decides what is
 * closed to him, and his count towards keys.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Each day has a question on which tickets can be bet. All tickets make one pot, and whoever was right shares it. What the
/// made-up players think follows from the clock.
/// </summary>
static class Gambling
{
    /// <summary>
    /// BetsForAKey counts tickets, not separate bets. Shown caps the history and both leaderboards.
    /// </summary>
    const int Shown = 30,
        BetsForAKey = 10,
        FreeTickets = 2,
        DaysKept = 40;

    /// <summary>For so many days it is told who has won.</summary>
    const int DaysTold = 7;

    /// <summary>Nobody bets in a day's last minutes.</summary>
    const int ClosesBefore = 10 * 60;

    /// <summary>
    /// Marks a bet that Settle hasn't handled yet, and has to equal the column's default in the
    /// table below. A settled loss is 0, so the two can be told apart.
    /// </summary>
    const long Undecided = -1;

    [Tables("Gambling.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE ticketBet (id INTEGER PRIMARY KEY, uid TEXT NOT NULL, day INTEGER NOT NULL, choice INTEGER NOT NULL, count INTEGER NOT NULL, at INTEGER NOT NULL, win INTEGER NOT NULL DEFAULT -1)",
        "CREATE INDEX ticketBetOf ON ticketBet (day, uid)",
    ];

    /// <summary>There is a question every day. Whoever comes in is paid for those that he has answered, whether he asks or not.</summary>
    [AddsTo("/api/theme/list", "question")]
    static object IsOn(Call call)
    {
        Settle(call);
        return true;
    }

    [Get("/api/gambling/list")]
    static object List(Call call)
    {
        // GiveDaily comes first so that the free tickets are already in the list of tickets below.
        // It also notes today as seen, which closes yesterday's question to this player through
        // EndOf.
        GiveDaily(call);
        Settle(call);
        var today = Seasons.DayOf(call.Now);
        return new
        {
            list = new[] { today, today.Later(-1) }.Select(day => Describe(call, day)),
            me = Me(call),
            reissueKey = Keys(call),
        };
    }

    [Get("/api/gambling/detail")]
    static object Detail(Call call)
    {
        if (DayOf(call, call.Query.Text("id")) is not { } day)
            return call.Refuse("521.001", "bet.over");
        // The bets are those placed up to now, so the totals grow while the day runs.
        var (question, bets, isOver) = (EveningQuestions.Of(day.Number), BetsOf(call, day), call.Now >= day.Ends);
        // The answer can be computed before the day is over. Everything that would reveal it,
        // detailStatus and result, must therefore stay behind isOver.
        var answer = AnswerOf(day);
        var fields = Describe(call, day);
        fields["description"] = call.Say("bet.about");
        fields["startTime"] = day.Begins;
        fields["period"] = $"{day.Number}";
        fields["single"] = EveningQuestions.Single;
        fields["bottom"] = 0;
        fields["me"] = Me(call);
        // A choice is known by its index in Chances, which serves as betId, as the stored choice
        // and as the end of the text key. Reordering Chances would change the meaning of stored
        // bets.
        fields["betList"] = question.Chances.Select(
            (_, choice) =>
            {
                var (all, own) = (
                    bets.Sum(bet => bet.Choice == choice ? bet.Count : 0),
                    bets.Sum(bet => bet.Choice == choice && bet.Uid == call.Uid ? bet.Count : 0)
                );
                return new
                {
                    betId = $"{choice}",
                    betName = call.Say($"bet.{question.Key}.{choice}"),
                    betTotalCount = all,
                    betTotalAmount = all * EveningQuestions.Single,
                    meCount = own,
                    meAmount = own * EveningQuestions.Single,
                    betStatus = IsOpen(call, day) ? 1 : 0,
                    detailStatus = isOver && choice == answer ? 1 : 0,
                };
            }
        );
        if (isOver)
            fields["result"] = new
            {
                answer = call.Say($"bet.{question.Key}.{answer}"),
                singleWin = WinOf(bets, answer),
                ownWin = WinOf(bets, answer) * bets.Sum(bet => bet.Choice == answer && bet.Uid == call.Uid ? bet.Count : 0),
            };
        return fields;
    }

    [Post("/api/gambling/bet")]
    static object Bet(Call call)
    {
        // The cast to uint below lets one comparison reject both ends: -1 becomes 4294967295,
        // which is beyond any length.
        var choice = call.Body.Int("betId");
        if (
            DayOf(call, call.Body.Text("id")) is not { } day
            || !IsOpen(call, day)
            || (uint)choice >= EveningQuestions.Of(day.Number).Chances.Length
        )
            return call.Refuse("521.001", "bet.over");
        // All stops at the first kind that can't be taken, when earlier kinds may already be gone.
        // That is why this refusal is thrown, while the one above, before anything has changed, is
        // returned.
        var tickets = call.Body.Maps("tickets").Select(static ticket => (Kind: ticket.Int("type"), Count: ticket.Int("count"))).ToArray();
        // One kind that is missing undoes the others, too.
        if (tickets.Length == 0 || !tickets.All(ticket => Tickets.Take(call, call.Uid, ticket.Kind, ticket.Count, "bet.placed")))
            throw call.Refuse("521.002", "bet.noTicket");
        var count = tickets.Sum(static ticket => ticket.Count);
        // The win column is left out, so the row starts as undecided and Settle will find it once
        // the day has passed.
        call.Store.Run(
            $"INSERT INTO ticketBet (uid, day, choice, count, at) VALUES ({call.Uid}, {day.Number}, {choice}, {count}, {call.Now})"
        );
        var own = call.Store.Load<Own>(call.Uid);
        call.Store.Save(call.Uid, own with { Bets = own.Bets + count });
        return new { playerData = call.Wallet.Describe(), reissueKey = Keys(call) };
    }

    [Get("/api/gambling/me/ticket")]
    static object Held(Call call) =>
        new
        {
            list = Tickets
                .Of(call, call.Uid)
                .Select(static batch => new
                {
                    type = batch.Kind,
                    holded = batch.Held,
                    endTime = batch.Ends,
                }),
        };

    /// <summary>
    /// Each line of the book holds one signed change, which is split in two for the page: -3
    /// becomes input 0 and output 3.
    /// </summary>
    [Get("/api/gambling/me/quantity")]
    static object Book(Call call) =>
        new
        {
            list = Tickets
                .Book(call, call.Uid)
                .Select(line => new
                {
                    type = line.Kind,
                    caused = call.Say(line.Reason),
                    input = Math.Max(0, line.Change),
                    output = Math.Max(0, -line.Change),
                    tradeDate = line.At,
                }),
        };

    [Get("/api/gambling/me/history")]
    static object History(Call call)
    {
        // Settling first lets the bets of past days show their result. Today's are still at -1,
        // which is shown as 0.
        Settle(call);
        return new
        {
            list = call
                .Store.All<Placed>(
                    $"SELECT id, uid, day, choice, count, at, win FROM ticketBet WHERE uid = {call.Uid} ORDER BY id DESC LIMIT {Shown}"
                )
                .Select(bet =>
                {
                    // The day is taken from the time of the bet, which works because IsOpen
                    // accepts bets only within the question's own day.
                    var (question, day) = (EveningQuestions.Of(bet.Day), Seasons.DayOf(bet.At));
                    return new
                    {
                        id = $"{bet.Day}",
                        title = call.Say($"bet.{question.Key}"),
                        betName = call.Say($"bet.{question.Key}.{bet.Choice}"),
                        count = bet.Count,
                        amount = bet.Count * EveningQuestions.Single,
                        win = Math.Max(0, bet.Win),
                        startTime = day.Begins,
                        endTime = day.Ends,
                    };
                }),
        };
    }

    /// <summary>
    /// Counting back starts at 1, so today is left out and its answer stays hidden. Each winning
    /// bet is a line of its own, so a player who bet twice on the right choice can appear twice.
    /// </summary>
    [Get("/api/gambling/leaderboard/bigwin")]
    static object BigWins(Call call) =>
        new
        {
            list = Enumerable
                .Range(1, DaysTold)
                .Select(back => Seasons.DayOf(call.Now).Later(-back))
                .SelectMany(day =>
                {
                    var (bets, answer) = (BetsOf(call, day), AnswerOf(day));
                    return bets.Where(bet => bet.Choice == answer)
                        .Select(bet => (Bet: bet, Day: day, Win: WinOf(bets, answer) * bet.Count));
                })
                .OrderByDescending(static win => win.Win)
                .Take(Shown)
                .Select(
                    (win, place) =>
                        new
                        {
                            seqNo = $"{place + 1}",
                            title = call.Say($"bet.{EveningQuestions.Of(win.Day.Number).Key}"),
                            uid = win.Bet.Uid,
                            nickname = Players.NameOf(call, win.Bet.Uid),
                            win = win.Win,
                            rewardTime = win.Day.Ends,
                        }
                ),
        };

    [Get("/api/gambling/leaderboard/bet")]
    static object Bettors(Call call)
    {
        if (DayOf(call, call.Query.Text("id")) is not { } day)
            return call.Refuse("521.001", "bet.over");
        // Several bets by one player on this choice are added up before ranking.
        var bettors = BetsOf(call, day)
            .Where(bet => $"{bet.Choice}" == call.Query.Text("betId"))
            .GroupBy(static bet => bet.Uid)
            .Select(static own => (Uid: own.Key, Count: own.Sum(static bet => bet.Count)))
            .OrderByDescending(static own => own.Count)
            .ToList();
        // The place is sought in the full list, before it is cut to Shown, so a player in place 50
        // still gets his own row. Without a bet on this choice the index is -1 and he gets null.
        var place = bettors.FindIndex(own => own.Uid == call.Uid);
        return new { list = bettors.Take(Shown).Select(Row), me = place < 0 ? null : Row(bettors[place], place) };

        object Row((string Uid, int Count) own, int place) =>
            new
            {
                rank = $"{place + 1}",
                uid = own.Uid,
                nickname = Players.NameOf(call, own.Uid),
                count = own.Count,
                amount = own.Count * EveningQuestions.Single,
            };
    }

    /// <summary>Keys from here make up missed days of the calendar.</summary>
    [Get("/api/gambling/collectreissueKey")]
    static object CollectKeys(Call call)
    {
        // Only the keys won since the last visit are given, and KeysTaken then catches up, so
        // asking again gives 0. With 35 tickets bet and 1 key taken, KeysWon is 3 and 2 keys are
        // given.
        var own = call.Store.Load<Own>(call.Uid);
        DailyLesson.GiveKeys(call, own.KeysWon - own.KeysTaken);
        call.Store.Save(call.Uid, own with { KeysTaken = own.KeysWon });
        return new { reissueKey = Keys(call) };
    }

    /// <summary>
    /// Status 1 means open to this player, 2 closed while the day still runs, and 3 over. As IsOpen
    /// depends on the player, two players can see different states of the same day.
    /// </summary>
    static Dictionary<string, object?> Describe(Call call, Season day)
    {
        var question = EveningQuestions.Of(day.Number);
        return new()
        {
            ["id"] = $"{day.Number}",
            ["title"] = call.Say($"bet.{question.Key}"),
            ["content"] = call.Say($"bet.{question.Key}.about"),
            ["totalAmount"] = BetsOf(call, day).Sum(static bet => bet.Count) * EveningQuestions.Single,
            ["endTime"] = EndOf(call, day),
            ["status"] =
                IsOpen(call, day) ? 1
                : call.Now < day.Ends ? 2
                : 3,
        };
    }

    static object Me(Call call) =>
        new
        {
            tickets = Tickets
                .Of(call, call.Uid)
                .GroupBy(static batch => batch.Kind)
                .OrderBy(static kind => kind.Key)
                .Select(static kind => new { type = kind.Key, count = kind.Sum(static batch => batch.Held) }),
        };

    static object Keys(Call call)
    {
        // Tickets beyond a full key carry over: 35 bet show as 5 of 10 towards the next.
        var own = call.Store.Load<Own>(call.Uid);
        return new
        {
            value = own.Bets % BetsForAKey,
            threshold = BetsForAKey,
            count = own.KeysWon - own.KeysTaken,
        };
    }

    /// <summary>
    /// When EndOf closes a day to a player it returns the day's beginning, so the two conditions
    /// exclude each other and no moment is open. Having been seen on days 101 to 107 closes day
    /// 100, while day 108 is too far off to count.
    /// </summary>
    static bool IsOpen(Call call, Season day) => call.Now < EndOf(call, day) && call.Now >= day.Begins;

    /// <summary>It is closed to whoever comes back from a later day, by his clock or by a journey: he may have read the answer.</summary>
    static long EndOf(Call call, Season day) =>
        call.Store.Load<Own>(call.Uid).Days.Any(seen => seen > day.Number && seen <= day.Number + DaysTold)
        || call.Store.One<string>($"SELECT uid FROM ticketBet WHERE day = {day.Number} AND uid = {call.Uid} AND win <> {Undecided}")
            is not null
            ? day.Begins
            : day.Ends - ClosesBefore;

    /// <summary>Only this day and the one before can be asked for.</summary>
    static Season? DayOf(Call call, string id)
    {
        // The id is compared as text with two known numbers, so anything malformed simply gives
        // null.
        var today = Seasons.DayOf(call.Now);
        return id == $"{today.Number}" ? today
            : id == $"{today.Number - 1}" ? today.Later(-1)
            : null;
    }

    /// <summary>
    /// The draw depends only on the day number, the fixed text and the day's chances. The detail
    /// page, the leaderboard and Settle each repeat it and must agree, so a change to the text or
    /// to the chances would alter the answers of past days as well.
    /// </summary>
    static int AnswerOf(Season day) =>
        House.ChanceOf((int)day.Number, "evening question").Weighted(EveningQuestions.Of(day.Number).Chances);

    /// <summary>Chips for each ticket that was right.</summary>
    static long WinOf(List<Placed> bets, int answer) =>
        bets.Sum(bet => bet.Choice == answer ? bet.Count : 0) is > 0 and var right
            ? bets.Sum(static bet => bet.Count) * EveningQuestions.Single / right
            : 0;

    /// <summary>Real players' bets, and those of made-up ones, who have come by then.</summary>
    static List<Placed> BetsOf(Turn turn, Season day)
    {
        // Rows from the table come first, and the made-up bets are added to this list only and
        // never stored.
        var bets = turn.Store.All<Placed>($"SELECT id, uid, day, choice, count, at, win FROM ticketBet WHERE day = {day.Number}");
        var chances = EveningQuestions.Of(day.Number).Chances;
        foreach (var member in Cast.All)
        {
            // The day and the member fix the draws, so the same bets come back on every call.
            // Time, choice and count are drawn in this order, and swapping them would change the
            // pots of past days.
            var chance = House.ChanceOf((int)day.Number, $"{member.Uid} tickets");
            // The time falls between the day's beginning and the closing time. In a day of 86400
            // seconds a draw of 0.5 gives 42900 seconds after the beginning. By the time results
            // are shown every made-up bet is therefore in, and the pot no longer changes.
            var at = day.Begins + (long)(chance.NextDouble() * (day.Ends - ClosesBefore - day.Begins));
            var choice = chance.Weighted(chances);
            if (at <= turn.Now)
                bets.Add(new(0, member.Uid, day.Number, choice, chance.Next(1, 9), at, Undecided));
        }

        return bets;
    }

    /// <summary>A player finds in his mail what his tickets have won.</summary>
    static void Settle(Call call)
    {
        // Only days before today are settled, since today's pot can still grow.
        var today = Seasons.DayOf(call.Now);
        foreach (
            var bet in call.Store.All<Placed>(
                $"SELECT id, uid, day, choice, count, at, win FROM ticketBet WHERE uid = {call.Uid} AND win = {Undecided} AND day < {today.Number}"
            )
        )
        {
            // The difference is zero or less, and here below zero: a bet of day 98 settled on day
            // 100 steps back by 2.
            var day = today.Later((int)(bet.Day - today.Number));
            var answer = AnswerOf(day);
            // WinOf gives whole chips for one ticket, rounded down. If 10 tickets at 100 each make
            // the pot and 3 were right, each is worth 333, and a bet of 2 wins 666.
            var win = bet.Choice == answer ? WinOf(BetsOf(call, day), answer) * bet.Count : 0;
            // Losses are written too, as 0, so the query above won't find the bet again and a win
            // is mailed only once. A settled bet also keeps its day closed to the player in EndOf.
            call.Store.Run($"UPDATE ticketBet SET win = {win} WHERE id = {bet.Id}");
            if (win > 0)
                Mails.Send(call, call.Uid, new("bet.won", "bet.wonText") { Picture = "question", Chip = win });
        }
    }

    /// <summary>The player has not looked at today's question.</summary>
    public static bool IsNew(Call call)
    {
        // Only GiveDaily adds to Days, so a question stops being new when the list is opened,
        // whether or not a bet follows.
        var today = Seasons.DayOf(call.Now);
        return IsOpen(call, today) && !call.Store.Load<Own>(call.Uid).Days.Contains(today.Number);
    }

    /// <summary>Everybody can have his say each day.</summary>
    static void GiveDaily(Call call)
    {
        // Days doubles as the record of who has had his free tickets, so a second visit on the
        // same day ends here.
        var (own, today) = (call.Store.Load<Own>(call.Uid), Seasons.DayOf(call.Now).Number);
        if (own.Days.Contains(today))
            return;
        // Today goes in front and the oldest day drops out, which keeps at most 40: today and 39
        // before it.
        call.Store.Save(call.Uid, own with { Days = [today, .. own.Days.Take(DaysKept - 1)] });
        Tickets.Give(call, call.Uid, FreeTickets, "bet.daily");
    }

    /// <summary>
    /// Made-up bets have Id 0 and stay Undecided, as no row stands behind them.
    /// </summary>
    sealed record Placed(long Id, string Uid, long Day, int Choice, int Count, long At, long Win);

    sealed record Own : IKept
    {
        public static string KeptAs => "Gambling.Own";

        /// <summary>On which he was here, the last one first: the machine's clock may have been wrong for a while.</summary>
        public long[] Days { get; init; } = [];

        /// <summary>All that older records tell of them.</summary>
        public long Day
        {
            init => Days = [value];
        }

        /// <summary>
        /// The number of tickets bet over time. It only grows, as keys are taken off through
        /// KeysTaken instead.
        /// </summary>
        public int Bets { get; init; }

        public int KeysTaken { get; init; }

        /// <summary>
        /// Rounded down, so 9 tickets give no key and 10 give the first. It is derived from Bets,
        /// so changing BetsForAKey would also change the keys already counted as won.
        /// </summary>
        public int KeysWon => Bets / BetsForAKey;
    }
}
