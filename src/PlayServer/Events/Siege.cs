/*
 * Reckons a shared siege from three sources: time gone by, the player's own points and those of
 * the other players. The bosses' health isn't stored; BossOf works it out anew at each call.
 * Collect turns a done task into points, compares the boss before and after, and mails a chest
 * when one falls. PayForTheGate handles the last boss and also runs from the theme list and the
 * detail, so the prize reaches players who come back after the week. ShowBoard prints the
 * standings.
 */
using System.Net;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>All players storm five bosses together for a week. The made-up ones strike by the clock, a real one by what he plays.</summary>
static class Siege
{
    /// <summary>The others alone don't bring down the last boss; who does the three sure tasks each day does.</summary>
    const double ShareOfOthers = 0.92;

    const string BoardFolder = "/siege/";
    const int Listed = 30,
        Blow = 200;

    [SetsGoals]
    static IEnumerable<Goal> Goals(Call call) => ThemeProgress.Goals(call, Seasons.Siege, "siegeTask", ThemeTasks.Siege);

    [AddsTo("/api/theme/list", "siege")]
    static object IsOn(Call call)
    {
        // Also when it is over.
        PayForTheGate(call);
        return Seasons.IsOn(Seasons.Siege, call.Now);
    }

    [Get("/api/siege/checkCollect")]
    static object Check(Call call) =>
        new { checkData = Seasons.IsOn(Seasons.Siege, call.Now) && ThemeProgress.HasDone(call, Seasons.Siege, ThemeTasks.Siege) };

    [Get("/api/siege/detail")]
    static object Detail(Call call)
    {
        // Paid before asking whether the siege is on, so a prize from a week that has ended isn't
        // lost behind the refusal.
        PayForTheGate(call);
        return Seasons.IsOn(Seasons.Siege, call.Now)
            ? new { detail = Describe(call, ThemeProgress.Of(call, Seasons.Siege)) }
            : call.Refuse("520.001", "siege.over");
    }

    [Post("/api/siege/collectReward")]
    static object Collect(Call call) => Collect(call, call.Body.Text("taskId"));

    /// <summary>
    /// LateCollection runs this with the clock set just before midnight, so the tasks of the day
    /// that ended still count. Collect itself turns away what isn't done or was taken, and its
    /// answers are dropped.
    /// </summary>
    public static void CollectAll(Call call) => Array.ForEach(ThemeTasks.Siege, task => Collect(call, task.Id));

    static object Collect(Call call, string id)
    {
        var own = ThemeProgress.Of(call, Seasons.Siege);
        // Take marks the task and pays its chips and diamonds at once, so the test for the season
        // stands before it. The mark lasts only through the Keep below.
        if (!Seasons.IsOn(Seasons.Siege, call.Now) || own.Take(call, ThemeTasks.Siege, id) is not { } task)
            return call.Refuse("519.006", "op001");
        // Read before the points are added, as the comparison below needs both states.
        var before = BossOf(call, own);
        own.Points += task.Points;
        own.Keep(call, Seasons.Siege);
        Tickets.Give(call, call.Uid, 1, "siege.title");
        // Whoever strikes the last blow finds what the boss has guarded.
        if (BossOf(call, own).Round > before.Round)
            SendChest(call, "siege.fallen", "siege.fallenText", before.Round);
        // This loads the record again, so the new points have to be kept first. The last boss pays
        // only here, since Round stops at the last index and can't rise past it.
        PayForTheGate(call);
        return new
        {
            detail = Describe(call, own),
            score = task.Points,
            lottery = 1,
            reward = new
            {
                gold = 0,
                chip = task.Chips,
                diamond = task.Diamonds,
            },
            assetInfo = call.Wallet.Describe(),
        };
    }

    /// <summary>Who has struck most. The game adds to the address whose own place is asked for, so the language stands before that.</summary>
    [Page(BoardFolder)]
    static Page ShowBoard(Call call)
    {
        var (language, uid, week) = (call.Name.Split('/')[^1], call.Query.Text("uid"), Seasons.WeekOf(call.Now));
        if (!Seasons.IsOn(Seasons.Siege, call.Now))
            return PrintedPage.Print(Texts.In("siege.board", language), [$"<p>{Texts.In("siege.over", language)}</p>"]);
        // Players count with their points for the season. The made-up members' amounts are cut
        // down to whole blows of 200, so 2,345 becomes 2,200.
        var standings = Standings.Of(
            call,
            player => ThemeProgress.Of(call, player.Uid, Seasons.Siege).Points,
            member => Standings.Gathered(member, week, call.Now, Seasons.Siege, most: 50_000, least: 2_000) / Blow * Blow
        );
        var lines = standings.First(Listed, (place, player, points) => Line(place, player.Nickname, points, player.Uid == uid)).ToList();
        // A player within the first 30 is already marked in the list, so the extra line is only
        // for a later place.
        if (standings.PlaceOf(uid) is > Listed and var own)
            lines.Add(Line(own, Players.Find(call, uid)!.Nickname, standings.AmountOf(uid), isOwn: true));
        return PrintedPage.Print(Texts.In("siege.board", language), lines.DefaultIfEmpty($"<p>{Texts.In("siege.nobody", language)}</p>"));

        static string Line(int place, string name, long points, bool isOwn) =>
            $"<p>{(isOwn ? "<b>➤ " : "")}{place}. {WebUtility.HtmlEncode(name)}: {points:N0}{(isOwn ? "</b>" : "")}</p>";
    }

    /// <summary>With the last boss the gate falls, by whose blow ever. All who have struck in that week find a chest behind it.</summary>
    static void PayForTheGate(Call call)
    {
        var own = ThemeProgress.Of(call, Seasons.Siege);
        // Aside can hold another season's record whose gate has fallen since; the pattern passes
        // over it when it is null. One record is paid at a time, so a second one waits for the
        // next call.
        if (Array.Find([own, own.Aside], one => one is { Points: > 0, HasPrize: false } && BossOf(call, one).Left == 0) is not { } won)
            return;
        // The record found is either own or the one inside it, so keeping own stores the mark in
        // both cases, before the chest is sent.
        won.HasPrize = true;
        own.Keep(call, Seasons.Siege);
        SendChest(call, "siege.open", "siege.openText", ThemeTasks.Bosses.Length - 1);
    }

    /// <summary>
    /// The round counts from zero: the first boss brings 20,000 chips, the third 60,000.
    /// </summary>
    static void SendChest(Call call, string title, string text, int round) =>
        Mails.Send(
            call,
            call.Uid,
            new(title, text)
            {
                Picture = "siege",
                Kind = "treasureBox",
                TreasureLevel = 3,
                Chip = 20_000 * (round + 1),
                CardPack = CardPacks.Gold,
                Tickets = 2,
            }
        );

    /// <summary>The one that was stormed last in that player's season. Nothing is left of the last one when all have fallen.</summary>
    static (int Round, long Left) BossOf(Call call, ThemeProgress own)
    {
        var now = Seasons.WeekOf(call.Now);
        // Shifts to the week of the given record, so an earlier siege is measured by its own time
        // and not by the present week's.
        var week = now.Later((int)(own.Season - now.Number));
        // The made-up ones strike on a schedule: with 10,000 health in all and half the week gone
        // they have dealt 4,600. The other players' points are counted for the same season, also
        // where they stand in Aside.
        var struck =
            (long)(ThemeTasks.Bosses.Sum(static boss => boss.Health) * ShareOfOthers * week.Share(call.Now))
            + own.Points
            + StruckBeside(call, own.Season);
        var round = 0;
        // Each fallen boss takes its health from the sum. With healths of 100, 200 and 300, a sum
        // of 250 leaves round 1 with 50; a sum of 700 stops at round 2 with 0, as the last boss is
        // never passed and Max holds off a negative rest.
        for (; round < ThemeTasks.Bosses.Length - 1 && struck >= ThemeTasks.Bosses[round].Health; round++)
            struck -= ThemeTasks.Bosses[round].Health;
        return (round, Math.Max(0, ThemeTasks.Bosses[round].Health - struck));
    }

    /// <summary>By the other players of flesh and blood.</summary>
    static long StruckBeside(Call call, long season) =>
        call
            .Store.All<string>($"SELECT uid FROM player WHERE uid <> {call.Uid}")
            .Select(uid => ThemeProgress.Of(call, uid, Seasons.Siege))
            .Sum(other => new[] { other, other.Aside }.Sum(one => one?.Season == season ? one.Points : 0));

    static object Describe(Call call, ThemeProgress own)
    {
        var ((round, left), deeds, week) = (BossOf(call, own), Deeds.Of(call, call.Uid), Seasons.WeekOf(call.Now));
        return new
        {
            eventId = $"siege{week.Number}",
            title = call.Say("siege.title"),
            description = call.Say(left > 0 ? "siege.about" : "siege.won"),
            totalDamages = own.Points,
            lottery = Tickets.Of(call, call.Uid).Sum(static batch => batch.Held),
            totalRound = ThemeTasks.Bosses.Length,
            leaderboardUrl = $"{call.House.Address}{BoardFolder}{Uri.EscapeDataString(call.Query.Text("lang"))}",
            close = false,
            remaining = week.Left(call.Now),
            bossData = new
            {
                round = round + 1,
                hpValue = left,
                hpThreshold = ThemeTasks.Bosses[round].Health,
                name = call.Say(left > 0 ? ThemeTasks.Bosses[round].Name : "siege.open"),
            },
            tasks = ThemeTasks.Siege.Select(
                (task, place) =>
                    new
                    {
                        taskId = task.Id,
                        title = call.Say(task.Name),
                        status = (int)own.StageOf(task, deeds),
                        threshold = task.Goal,
                        value = Math.Min(task.Goal, deeds.Since(own.Day, task.Deed)),
                        groupId = place,
                        lotteryCount = 1,
                        damage = task.Points,
                        reward = new
                        {
                            gold = 0,
                            chip = task.Chips,
                            diamond = task.Diamonds,
                        },
                    }
            ),
        };
    }
}
