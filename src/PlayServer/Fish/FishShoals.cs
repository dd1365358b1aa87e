/*
 * Keeps the sea of each machine alive while a real player sits there. On each timed turn Live
 * clears groups whose time is over, lets Run move the scene one step, tops up the fish and tells
 * the table's topic what is new. The scene goes round from NORMAL to BOSS, EXIT, TRANSITION and
 * back to NORMAL in the next sea. Fish enter through Send, which files them both in their group
 * and in table.Fish; a shot fish leaves only the latter. Machines without real players get no
 * turns, so Wake has to clear up and fill the sea when play begins again.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Sends fish through the sea, now and then a boss, and after it the way to another sea.</summary>
static class FishShoals
{
    /// <summary>
    /// A threshold and not a ceiling: below it a turn sends one more whole group. With 47 fish and
    /// a path for 10, the sea holds 57.
    /// </summary>
    const int Crowd = 48;
    /// <summary>
    /// Counted from the start of NORMAL, so the time that boss, exit and wave take comes on top.
    /// </summary>
    const double BossEvery = 75,
        ExitSeconds = 5;

    /// <summary>The next fish come in behind the wave, while it still leaves.</summary>
    const double TransitionSeconds = 3.5;

    /// <summary>The key of what stands above a boss.</summary>
    const string JackpotWord = "fish.jackpot";

    /// <summary>The kinds that come alone or two by two.</summary>
    const int LargeFrom = 15;

    [Every(0.25)]
    static void Live(Turn turn)
    {
        var now = FishShots.Now(turn);
        foreach (var table in turn.House.Of<FishTables>().Awake)
        {
            // OfType also passes over empty chairs, which are null in Seats.
            foreach (var seat in table.Seats.OfType<FishSeat>())
                FishPurses.Guard(turn, table, seat);
            // A group whose fish were all shot stays here until its time is over, and SendAny
            // counts on that to see which paths are still busy. A boss that swam out goes here
            // too, before Run looks for it.
            foreach (var group in table.Groups.Values.Where(group => group.Until < now).ToArray())
                table.Remove(group);
            FishTreasure.Run(table, now);
            var fresh = new List<FishGroup>();
            // Run comes before the top-up, which thus sees the new scene: once the boss is gone
            // and EXIT begins, no more fish are sent, not even in this turn.
            var isNews = Run(turn, table, now, fresh);
            if (table.Scenario is "NORMAL" or "BOSS" && table.Fish.Count < Crowd)
                fresh.Add(SendAny(turn, table, now));
            // What changes the scene is read no further than that: fish follow with the next message.
            if (isNews)
            {
                turn.Say(table.Topic, "director_update", Describe(table, [], now));
                if (table.Scenario is "EXIT" or "TRANSITION")
                    turn.Say(table.Topic, table.Scenario == "EXIT" ? "scene_prepare" : "scene_change", new { table.Sea.Key });
            }

            // A boss and an ordinary group can go out together here, since the turn that begins
            // BOSS may also top up the sea.
            if (fresh.Count > 0)
                turn.Say(table.Topic, "director_update", Describe(table, fresh, now));
            FishGuests.Play(turn, table, now);
            FishShots.GiveBack(turn, table);
        }
    }

    /// <summary>Who comes first finds the sea full already.</summary>
    public static void Wake(Turn turn, FishTable table)
    {
        var now = FishShots.Now(turn);
        // Groups may have been left from when the last player went, and fish whose time is over
        // would make the sea look full to the test below.
        foreach (var group in table.Groups.Values.Where(group => group.Until < now).ToArray())
            table.Remove(group);
        FishPurses.FillJackpot(turn, table);
        // While a wave brings the next sea, nothing swims here either.
        if (table.Fish.Count > 0 || table.Scenario == "TRANSITION")
            return;
        // An empty sea starts over: a BOSS or EXIT left behind is dropped, and the 75 seconds
        // until the next boss count from now.
        Change(table, "NORMAL", now);
        table.HuntSince = now;
        // Groups are dated back from nine seconds ago in steps of 0.9, so they already lie spread
        // along their paths. It ends at 39 fish or more (48 * 0.8 = 38.4); should that take more
        // than about ten groups, Min keeps the later ones from starting in the future.
        for (var since = now - 9; table.Fish.Count < Crowd * 0.8; since += 0.9)
            SendAny(turn, table, Math.Min(since, now));
    }

    public static bool IsSeen(SeaFish fish, double now)
    {
        // The place is measured from the middle of the sea, and a fish counts as seen only when it
        // is more than 40 inside each edge.
        var (place, _) = fish.Group.Path.At(fish.Order, now - fish.Group.Since);
        return MathF.Abs(place.X) < FishSheet.Half.X - 40 && MathF.Abs(place.Y) < FishSheet.Half.Y - 40;
    }

    /// <summary>What lies in the jackpot that a boss carries; other fish have none.</summary>
    public static long JackpotOf(FishTable table, SeaFish fish) => fish.Kind.IsBoss ? (long)table.Jackpot : 0;

    /// <summary>
    /// Builds the scene as clients are told it, with the given groups under scripts. Fish already
    /// shot are left out of fishList, yet Fish[0] can still decide the type, for a group's own list
    /// keeps its dead. A group sent at 100 on a path of 20 seconds and described at 112 has
    /// currentSec 12 and endTs 120, so a client can join in midway.
    /// </summary>
    public static object Describe(FishTable table, IEnumerable<FishGroup> groups, double now) =>
        new
        {
            isActivity = table.HuntUntil > now,
            activityExitTs = table.HuntUntil,
            scenarioSec = (int)(now - table.ScenarioSince),
            currentScenario = new { config = table.Scenario, bgKey = table.Sea.Key },
            transitionInfo = table.Scenario == "TRANSITION" ? new { bgKey = table.Sea.Next.Key } : null,
            scripts = groups.ToDictionary(
                static group => group.Id,
                group => new
                {
                    directorId = group.Path.Key,
                    type = group.IsBoss ? "5"
                    : group.Fish[0].Pays >= LargeFrom ? "1"
                    : "0",
                    name = group.Path.Key,
                    startSec = 0,
                    endSec = (int)group.Path.Seconds,
                    currentSec = Math.Max(0, now - group.Since),
                    startTs = group.Since,
                    endTs = group.Until,
                    fishList = group
                        .Fish.Where(fish => table.Fish.ContainsKey(fish.Id))
                        .ToDictionary(
                            static fish => fish.Id,
                            fish => new
                            {
                                fish.Id,
                                name = fish.Kind.Type,
                                fish.Kind.Type,
                                size = $"{fish.Kind.Size}",
                                status = "active",
                                order = fish.Order,
                                growthMulti = fish.Stage < 0 ? -1 : fish.Pays,
                                fishStage = fish.Stage,
                                display = fish.Kind.IsBoss ? JackpotWord : "",
                                exitTs = (long)group.Until,
                                exitSec = 0,
                                frontTypes = fish.Cracks,
                                crackStage = fish.Cracks,
                                fishJp = JackpotOf(table, fish),
                            }
                        ),
                }
            ),
        };

    /// <summary>Normal times, a boss, the last fish leave, another sea. True when the times have changed.</summary>
    static bool Run(Turn turn, FishTable table, double now, List<FishGroup> fresh)
    {
        // Both are read before the switch, as Change overwrites them. A call takes one step at
        // most.
        var (before, since) = (table.Scenario, now - table.ScenarioSince);
        switch (table.Scenario)
        {
            case "NORMAL" when since > BossEvery:
                Change(table, "BOSS", now);
                // The boss is in table.Fish from this moment, so the case below cannot hold before
                // a later turn.
                fresh.Add(Send(turn, table, FishPaths.Find(FishPaths.OfBosses), FishKinds.Find(table.Sea.Boss)!, now));
                break;
            // Holds whether the boss was shot or has swum out with its group.
            case "BOSS" when !table.Fish.Values.Any(static fish => fish.Kind.IsBoss):
                Change(table, "EXIT", now);
                break;
            case "EXIT" when since > ExitSeconds:
                Change(table, "TRANSITION", now);
                // In the games they have all been hurried out.
                foreach (var group in table.Groups.Values.ToArray())
                    table.Remove(group);
                // Begin is given the moment at which the wave is due to be over.
                FishTreasure.Begin(table, now + TransitionSeconds);
                break;
            case "TRANSITION" when since > TransitionSeconds:
                // The sea moves on only now; during the wave Describe still gives the old one as
                // the current scene and the next one in transitionInfo. As the scene is NORMAL
                // again on return, Live sends the first fish in the same turn.
                table.Sea = table.Sea.Next;
                Change(table, "NORMAL", now);
                break;
        }

        return table.Scenario != before;
    }

    /// <summary>
    /// Chooses a path first and then a kind that fits it. The time may lie in the past, as it does
    /// for Wake, and both the lag and the hunt are judged by it.
    /// </summary>
    static FishGroup SendAny(Turn turn, FishTable table, double since)
    {
        var chance = turn.Chance("fish");
        // No group on the heels of another, no fish on another's tail, and large ones where they swim alone.
        var open = FishPaths.All.Where(static path => path.Key != FishPaths.OfBosses).ToArray();
        // With a lag of 0.5 and 8 fish, a path is closed for 0.5 * 8 + 5 = 9 seconds after a group
        // has set out on it.
        var free = open.Where(path =>
                !table.Groups.Values.Any(group => group.Path == path && since - group.Since < path.Lag * path.Actors + 5)
            )
            .ToArray();
        // When each path is still busy, any of the open ones will do, so a group is sent in any
        // case.
        var path = free.Length > 0 ? free[chance.Next(free.Length)] : open[chance.Next(open.Length)];
        // Paths for more than two take kinds without trigger that are not hunted; the others take
        // what pays 15 or more, has a trigger or is hunted. A plain kind that pays 20 therefore
        // fits both, if there is room for its length.
        var kinds = FishKinds
            .All.Where(kind =>
                !kind.IsBoss
                && (!kind.IsHunted || table.HuntUntil > since)
                && kind.Length <= path.Room
                && (
                    path.Actors > 2
                        ? kind.Trigger.Length == 0 && !kind.IsHunted
                        : kind.Pays >= LargeFrom || kind.Trigger.Length > 0 || kind.IsHunted
                )
            )
            .ToArray();
        // The sheets must hold at least one fitting kind for each open path, also outside a hunt,
        // or the index fails on an empty array.
        return Send(turn, table, path, kinds[chance.Next(kinds.Length)], since);
    }

    static FishGroup Send(Turn turn, FishTable table, FishPath path, FishKind kind, double since)
    {
        var group = new FishGroup(table.NewId("g"), path, since);
        // Order counts from 1, and IsSeen hands it to the path to find where each fish swims.
        for (var order = 1; order <= path.Actors; order++)
        {
            var fish = new SeaFish(table.NewId("f"), kind, order, group);
            group.Fish.Add(fish);
            table.Fish.Add(fish.Id, fish);
        }

        table.Groups.Add(group.Id, group);
        return group;
    }

    static void Change(FishTable table, string scenario, double now) => (table.Scenario, table.ScenarioSince) = (scenario, now);
}
