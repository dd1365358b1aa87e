using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A week of letters, or of pictures: each task brings one, and whole words pay.</summary>
static class Words
{
    /// <summary>The fifth letter at the latest is one that was missing.</summary>
    const int Patience = 5, LettersForABonus = 10, BonusChips = 30_000;

    [SetsGoals]
    static IEnumerable<Goal> Goals(Call call) => ThemeProgress.Goals(call, Seasons.Words, "scrabbleTask", ThemeTasks.Words);

    [AddsTo("/api/theme/list", "scrabble")]
    static object IsOn(Call call) => Seasons.IsOn(Seasons.Words, call.Now);

    [Get("/api/scrabble/checkCollect")]
    static object Check(Call call) => new { checkData = Seasons.IsOn(Seasons.Words, call.Now) && ThemeProgress.HasDone(call, Seasons.Words, ThemeTasks.Words) };

    [Get("/api/scrabble/list")]
    static object List(Call call) => new { data = new[] { new { title = call.Say("words.title"), id = Id(call), status = 1, type = TypeOf(Seasons.WeekOf(call.Now)) } }, rewardWebUrl = "" };

    [Post("/api/scrabble/detail")]
    static object Detail(Call call)
    {
        if (!Seasons.IsOn(Seasons.Words, call.Now) || call.Body.Text("scrabbleId") != Id(call)) return call.Refuse("523.001", "words.over");
        var (own, letters, deeds) = (ThemeProgress.Of(call, Seasons.Words), Letters.Of(call), Deeds.Of(call, call.Uid));
        return new
        {
            task = ThemeTasks.Words.Select(task => new
            {
                id = task.Id, title = call.Say(task.Name), status = (int)own.StageOf(task, deeds), type = "letter", threshold = task.Goal, value = Math.Min(task.Goal, deeds.Since(own.Day, task.Deed)),
            }),
            quest = WordsOf(call).Select((word, place) => new
            {
                id = word.Word, title = word.Word, description = $"🪙 {word.Chips:N0}", collectContent = word.Word.Select(static letter => $"{letter}"),
                playerCollectContent = letters.Held.Where(word.Word.Contains).Select(static letter => $"{letter}"),
                level = place + 1, limit = 1, over = letters.Paid.Contains(word.Word), rewardIcon = "", repeat = false,
            }),
            bonusQuest = new[]
            {
                new { id = "bonus", title = call.Say("words.bonus"), description = $"🪙 {BonusChips:N0}", value = letters.Drawn % LettersForABonus, threshold = LettersForABonus, over = false, receiptTimes = letters.Drawn / LettersForABonus },
            },
            repeat = 0, webUrl = "", remaining = Seasons.WeekOf(call.Now).Left(call.Now),
        };
    }

    [Post("/api/scrabble/collectReward")]
    static object Collect(Call call)
    {
        var own = ThemeProgress.Of(call, Seasons.Words);
        if (!Seasons.IsOn(Seasons.Words, call.Now) || call.Body.Text("scrabbleId") != Id(call) || own.Take(call, ThemeTasks.Words, call.Body.Text("taskId")) is null)
            return call.Refuse("523.002", "lesson.notDone");
        var letters = Letters.Of(call);
        var letter = Draw(call, letters);
        (letters.Held, letters.Drawn) = (letters.Held.Contains(letter) ? letters.Held : letters.Held + letter, letters.Drawn + 1);
        var done = WordsOf(call).Where(word => !letters.Paid.Contains(word.Word) && word.Word.All(letters.Held.Contains)).ToArray();
        letters.Paid.UnionWith(done.Select(static word => word.Word));
        var hasBonus = letters.Drawn % LettersForABonus == 0;
        call.Wallet.Give(Currency.Chip, done.Sum(static word => word.Chips) + (hasBonus ? BonusChips : 0), "words");
        call.Store.Save(call.Uid, letters);
        own.Keep(call, Seasons.Words);
        return new
        {
            key = $"{letter}",
            affectRow = WordsOf(call).Where(word => word.Word.Contains(letter)).Select(word => new
            {
                id = word.Word, playerCollectContent = letters.Held.Where(word.Word.Contains).Select(static one => $"{one}"), collectContent = word.Word.Select(static one => $"{one}"),
            }),
            affecctBonusQuest = new[] { new { id = "bonus", threshold = LettersForABonus, value = hasBonus ? LettersForABonus : letters.Drawn % LettersForABonus } },
            rewardList = done.Select(static word => new { id = word.Word, content = $"{word.Word}: 🪙 {word.Chips:N0}", type = "quest" })
                .Concat(hasBonus ? [new { id = "bonus", content = $"🪙 {BonusChips:N0}", type = "bonusQuest" }] : []),
            assetInfo = call.Wallet.Describe(),
        };
    }

    static string Id(Call call) => $"words{Seasons.WeekOf(call.Now).Number}";

    /// <summary>Pictures are shown another way than letters.</summary>
    public static string TypeOf(Season week) => WordsOf(week)[0].Word.All(char.IsAsciiLetter) ? "normal" : "special";

    static (string Word, int Chips)[] WordsOf(Season week) => ThemeTasks.Wanted[week.Number / 3 % ThemeTasks.Wanted.Length];

    static (string Word, int Chips)[] WordsOf(Call call) => WordsOf(Seasons.WeekOf(call.Now));

    static char Draw(Call call, Letters letters)
    {
        var all = string.Concat(WordsOf(call).Select(static word => word.Word)).Distinct().ToArray();
        var missing = all.Where(letter => !letters.Held.Contains(letter)).ToArray();
        letters.Waited = letters.Waited + 1;
        // What is missing counts double.
        char[] hat = missing.Length > 0 && letters.Waited >= Patience ? missing : [.. all, .. missing];
        var letter = hat[call.Chance("letters").Next(hat.Length)];
        if (missing.Contains(letter)) letters.Waited = 0;
        return letter;
    }

    /// <summary>The letters of a player's week.</summary>
    sealed record Letters
    {
        public long Week { get; init; }

        public string Held { get; set; } = "";

        public int Drawn { get; set; }

        /// <summary>Letters since the last one that was new.</summary>
        public int Waited { get; set; }

        public HashSet<string> Paid { get; init; } = [];

        public static Letters Of(Call call)
        {
            var (own, week) = (call.Store.Load<Letters>(call.Uid), Seasons.WeekOf(call.Now).Number);
            return own.Week == week ? own : new Letters { Week = week };
        }
    }
}
