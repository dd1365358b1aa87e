/*
 * Runs the word hunts of a words week side by side. Running builds them from the calendar, and the
 * place in that list gives each its own names for stored progress, letters and prize counts.
 * Collect is the centre: it takes a done task, draws a letter, finds the words it completes,
 * checks the prizes left, pays and keeps both records. List, Detail and Check read the same
 * records and save nothing. The prize count is shared by the players, while letters and progress
 * belong to one.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A week of letters, or of pictures: each task brings one, and whole words pay. Each hunt has tasks and letters of its own.</summary>
static class Words
{
    /// <summary>The fifth letter at the latest is one that was missing.</summary>
    const int Patience = 5,
        LettersForABonus = 10;

    const string RewardPath = "/collector";

    /// <summary>What the cast takes of a hunt's prizes in its week.</summary>
    const double ShareOfOthers = 0.9;

    enum Status
    {
        Running = 1,
        AllPaid,
    }

    /// <summary>
    /// The theme's name serves only to ask whether the event is on, so the hunts share it here;
    /// progress is looked up by hunt.Name instead.
    /// </summary>
    [SetsGoals]
    static IEnumerable<Goal> Goals(Call call) =>
        Running(call).SelectMany(hunt => ThemeProgress.Goals(call, Seasons.Words, "scrabbleTask", hunt.What.Tasks));

    [AddsTo("/api/theme/list", "scrabble")]
    static object IsOn(Call call) => Seasons.IsOn(Seasons.Words, call.Now);

    [Get("/api/scrabble/checkCollect")]
    static object Check(Call call) =>
        new { checkData = Running(call).Any(hunt => ThemeProgress.HasDone(call, hunt.Name, hunt.What.Tasks)) };

    /// <summary>
    /// A repeating hunt enters nothing in Paid, so it stays Running.
    /// </summary>
    [Get("/api/scrabble/list")]
    static object List(Call call) =>
        new
        {
            data = Running(call)
                .Select(hunt => new
                {
                    title = TitleOf(call, hunt),
                    id = hunt.Id,
                    type = hunt.What.IsOfPictures ? "special" : "normal",
                    status = (int)(
                        Letters.Of(call, hunt).Paid.IsSupersetOf(hunt.What.Wanted.Select(static word => word.Row))
                            ? Status.AllPaid
                            : Status.Running
                    ),
                }),
            rewardWebUrl = PageOf(call),
        };

    /// <summary>
    /// Detail appends another query value to this, so the address has to carry a query already.
    /// </summary>
    static string PageOf(Call call) => $"{call.House.Address}{RewardPath}?lang={Uri.EscapeDataString(call.Query.Text("lang"))}";

    /// <summary>What the week's words bring, or those of one hunt.</summary>
    [Page(RewardPath)]
    static Page ShowRewards(Call call)
    {
        return PrintedPage.Print(
            call.Say("words.title"),
            Running(call)
                .Where(hunt => call.Query.Text("hunt") is var named && (named.Length == 0 || named == hunt.Id))
                .SelectMany(Describe)
                .DefaultIfEmpty($"<p>{call.Say("words.over")}</p>")
        );

        IEnumerable<string> Describe(Hunt hunt) =>
            [
                $"<h2>{TitleOf(call, hunt)}</h2>",
                .. hunt.What.Wanted.Select(static word => $"<p>{word.Row}: 🪙 {word.Chips:N0}</p>"),
                hunt.What.Repeats ? $"<p>{call.Say("words.again")}</p>" : "",
                hunt.What.Prizes > 0 ? $"<p>{string.Format(call.Say("words.first"), hunt.What.Prizes)}</p>" : "",
                $"<p>{string.Format(call.Say("words.tenth"), LettersForABonus)}: 🪙 {hunt.What.Bonus:N0}</p>",
            ];
    }

    [Post("/api/scrabble/detail")]
    static object Detail(Call call)
    {
        // The id holds the week's number, so one from a past week finds nothing and is refused.
        if (Asked(call) is not { } hunt)
            return call.Refuse("523.001", "words.over");
        var (own, letters, deeds) = (ThemeProgress.Of(call, hunt.Name), Letters.Of(call, hunt), Deeds.Of(call, call.Uid));
        // A word lists only the held letters that occur in it. The bonus bar starts over after
        // each ten: 23 letters show 3 of 10, with 2 received.
        return new
        {
            task = hunt.What.Tasks.Select(task => new
            {
                id = task.Id,
                title = call.Say(task.Name),
                status = (int)own.StageOf(task, deeds),
                type = hunt.What.IsOfPictures ? "picture" : "letter",
                threshold = task.Goal,
                value = Math.Min(task.Goal, deeds.Since(own.Day, task.Deed)),
            }),
            quest = hunt.What.Wanted.Select(
                (word, place) =>
                    new
                    {
                        id = word.Row,
                        title = word.Row,
                        description = $"🪙 {word.Chips:N0}",
                        collectContent = word.Row.Select(static letter => $"{letter}"),
                        playerCollectContent = letters.Held.Where(word.Row.Contains).Select(static letter => $"{letter}"),
                        level = place + 1,
                        limit = hunt.What.Prizes,
                        over = letters.Paid.Contains(word.Row),
                        showReadyHand = hunt.What.Prizes > 0 && !letters.Paid.Contains(word.Row),
                        readyHand = PrizesLeft(call, hunt),
                        rewardIcon = "",
                        repeat = hunt.What.Repeats,
                    }
            ),
            bonusQuest = new[]
            {
                new
                {
                    id = "bonus",
                    title = call.Say("words.bonus"),
                    description = $"🪙 {hunt.What.Bonus:N0}",
                    value = letters.Drawn % LettersForABonus,
                    threshold = LettersForABonus,
                    over = false,
                    receiptTimes = letters.Drawn / LettersForABonus,
                },
            },
            repeat = 0,
            // Where only one runs, the page of all of them says the same.
            webUrl = Running(call).Count() > 1 ? $"{PageOf(call)}&hunt={Uri.EscapeDataString(hunt.Id)}" : "",
            remaining = Seasons.WeekOf(call.Now).Left(call.Now),
        };
    }

    [Post("/api/scrabble/collectReward")]
    static object Collect(Call call) =>
        Asked(call) is { } hunt ? Collect(call, hunt, call.Body.Text("taskId")) : call.Refuse("523.002", "words.over");

    public static void CollectAll(Call call)
    {
        // LateCollection calls this at a moment before midnight, so a hunt that ended with that
        // day is still running. Each task loads and keeps the letters anew, so every draw sees the
        // one before it.
        foreach (var hunt in Running(call))
        foreach (var task in hunt.What.Tasks)
            Collect(call, hunt, task.Id);
    }

    static object Collect(Call call, Hunt hunt, string id)
    {
        var own = ThemeProgress.Of(call, hunt.Name);
        // Take pays the task's own chips and diamonds and enters it as taken; a task that isn't
        // done or was taken ends here, before a letter is drawn.
        if (own.Take(call, hunt.What.Tasks, id) is null)
            return call.Refuse("523.002", "lesson.over");
        var letters = Letters.Of(call, hunt);
        // Has to come before Held changes, as it reads the letters held so far. It also changes
        // Waited, which the Keep below stores.
        var letter = Draw(call, hunt.What, letters);
        var isNew = hunt.What.Repeats || !letters.Held.Contains(letter);
        // A letter drawn twice isn't added, so an ordinary hunt holds each once. A repeating hunt
        // adds it regardless, as its word may need the same letter again.
        var held = letters.Held.Contains(letter) && !hunt.What.Repeats ? letters.Held : letters.Held + letter;
        // Words already paid are left out, so in an ordinary hunt each pays once.
        var done = hunt.What.Wanted.Where(word => !letters.Paid.Contains(word.Row) && hunt.What.IsWhole(word.Row, held)).ToArray();
        if (hunt.What.Prizes > 0 && done.Length > 0)
        {
            // With no prize left the word brings nothing and isn't entered in Paid either.
            // Otherwise the count for the whole hunt goes up before the chips are given.
            if (PrizesLeft(call, hunt) == 0)
                done = [];
            else
                call.Store.Save(hunt.Id, new Winners { Count = call.Store.Load<Winners>(hunt.Id).Count + 1 });
        }

        (letters.Held, letters.Drawn) = (hunt.What.Repeats && done.Length > 0 ? "" : held, letters.Drawn + 1);
        // A finished repeating word has emptied Held instead, so the next draw starts over at its
        // first letter.
        if (!hunt.What.Repeats)
            letters.Paid.UnionWith(done.Select(static word => word.Row));
        // Drawn was raised just above, so the tenth letter gives 10 % 10 = 0 and the bonus.
        // Letters drawn twice count as well.
        var hasBonus = letters.Drawn % LettersForABonus == 0;
        call.Wallet.Give(Currency.Chip, done.Sum(static word => word.Chips) + (hasBonus ? hunt.What.Bonus : 0), "words");
        call.IsOnce = true;
        letters.Keep(call, hunt);
        // Without this the task would still count as done, and could bring another letter.
        own.Keep(call, hunt.Name);
        // The answer goes by held and not by letters.Held, which a finished repeating word has
        // emptied, so the game can still show the whole word.
        return new
        {
            key = $"{letter}",
            showContent = new { type = hunt.What.IsOfPictures || !isNew ? "spec" : "", isGet = isNew },
            affectRow = hunt
                .What.Wanted.Where(word => word.Row.Contains(letter))
                .Select(word => new
                {
                    id = word.Row,
                    playerCollectContent = held.Where(word.Row.Contains).Select(static one => $"{one}"),
                    collectContent = word.Row.Select(static one => $"{one}"),
                }),
            affecctBonusQuest = new[]
            {
                new
                {
                    // On the tenth letter the bar shows 10 and not the remainder 0.
                    id = "bonus",
                    threshold = LettersForABonus,
                    value = hasBonus ? LettersForABonus : letters.Drawn % LettersForABonus,
                },
            },
            rewardList = done.Select(static word => new
                {
                    id = word.Row,
                    content = $"{word.Row}: 🪙 {word.Chips:N0}",
                    type = "quest",
                    chip = word.Chips,
                })
                .Concat(
                    hasBonus
                        ?
                        [
                            new
                            {
                                id = "bonus",
                                content = $"🪙 {hunt.What.Bonus:N0}",
                                type = "bonusQuest",
                                chip = hunt.What.Bonus,
                            },
                        ]
                        : []
                ),
            assetInfo = call.Wallet.Describe(),
        };
    }

    /// <summary>What is collected that week; the great hunt comes first.</summary>
    public static WordHunt[] HuntsOf(Season week) => ThemeTasks.Hunts[week.Number / 3 % ThemeTasks.Hunts.Length];

    static string TitleOf(Call call, Hunt hunt) => call.Say(hunt.What.IsOfPictures ? "words.pictures" : "words.letters");

    static IEnumerable<Hunt> Running(Call call)
    {
        // HuntsOf changes its row every three week numbers: 9 to 11 all give 3, which is then
        // wrapped by the number of rows. The first hunt in the row gets place 0.
        var week = Seasons.WeekOf(call.Now);
        return Seasons.IsOn(Seasons.Words, call.Now) ? HuntsOf(week).Select((what, place) => new Hunt(what, place, week.Number)) : [];
    }

    static Hunt? Asked(Call call) => Running(call).FirstOrDefault(hunt => hunt.Id == call.Body.Text("scrabbleId"));

    static int PrizesLeft(Call call, Hunt hunt)
    {
        // The cast's part grows with the week and is rounded down. Of 100 prizes, half the week
        // takes 45, and with 2 winners here 53 are left.
        var others = (int)(hunt.What.Prizes * ShareOfOthers * Seasons.WeekOf(call.Now).Share(call.Now));
        return Math.Max(0, hunt.What.Prizes - others - call.Store.Load<Winners>(hunt.Id).Count);
    }

    static char Draw(Call call, WordHunt hunt, Letters letters)
    {
        // No chance here: the letters come in the word's order, and the number held is the index
        // of the next. Collect empties Held once the word is paid.
        if (hunt.Repeats)
            return hunt.Wanted[0].Row[letters.Held.Length];
        var all = string.Concat(hunt.Wanted.Select(static word => word.Row)).Distinct().ToArray();
        var missing = all.Where(letter => !letters.Held.Contains(letter)).ToArray();
        // Counted up before the test, so after four draws without a new letter the fifth sees 5
        // and draws from the missing alone.
        letters.Waited = letters.Waited + 1;
        // What is missing counts double.
        char[] hat = missing.Length > 0 && letters.Waited >= Patience ? missing : [.. all, .. missing];
        // With 8 letters of which 3 are missing the hat holds 11, and 6 of those are missing ones.
        // When nothing is missing it holds just the whole set.
        var letter = hat[call.Chance("letters").Next(hat.Length)];
        if (missing.Contains(letter))
            letters.Waited = 0;
        return letter;
    }

    /// <summary>One of the hunts that run side by side.</summary>
    sealed record Hunt(WordHunt What, int Place, long Week)
    {
        /// <summary>What belongs to it is kept under this name.</summary>
        public string Name => $"{Seasons.Words}{Beside}";

        /// <summary>
        /// Carries the week, unlike Name, so each week's hunt has a prize count of its own: the
        /// second hunt of week 41 is words41-1.
        /// </summary>
        public string Id => $"words{Week}{Beside}";

        /// <summary>The great hunt has none.</summary>
        public string Beside => Place == 0 ? "" : $"-{Place}";
    }

    /// <summary>The players of this house who have won one of a hunt's prizes.</summary>
    internal sealed record Winners : IKept
    {
        /// <summary>
        /// Saved under the hunt's Id and not a player's, so all players draw on one count.
        /// </summary>
        public static string KeptAs => "Words.Winners";

        public int Count { get; init; }
    }

    /// <summary>The letters of a player's week.</summary>
    sealed record Letters : IKept, IOfATime<Letters>
    {
        public static string KeptAs => "Words.Letters";

        public long Week { get; init; }

        public Letters? Aside { get; set; }

        long IOfATime<Letters>.Time => Week;

        /// <summary>
        /// Distinct letters in an ordinary hunt; in a repeating one the beginning of the word, as
        /// far as it has come.
        /// </summary>
        public string Held { get; set; } = "";

        /// <summary>
        /// Goes on through finished words, as the bonus doesn't depend on them.
        /// </summary>
        public int Drawn { get; set; }

        /// <summary>Letters since the last one that was new.</summary>
        public int Waited { get; set; }

        public HashSet<string> Paid { get; init; } = [];

        /// <summary>
        /// The great hunt is kept under the plain uid and the others with their suffix, so the
        /// hunts don't overwrite each other. Keep has to use the same key.
        /// </summary>
        public static Letters Of(Call call, Hunt hunt) =>
            IOfATime<Letters>.Of(call.Store.Load<Letters>(call.Uid + hunt.Beside), hunt.Week, () => new() { Week = hunt.Week });

        public void Keep(Call call, Hunt hunt) => call.Store.Save(call.Uid + hunt.Beside, this);
    }
}
