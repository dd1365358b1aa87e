/*
 * Turns the answer for a round into PersimolData and has it played. GetPersimolResult reads it,
 * stamps it with ThroughTime, which must therefore be set before, and hands it to the manager.
 * StartTimeline waits until the show may run and the table is ready, then raises the normal or the
 * reconnect event. If a check fails in one throw, the whole round is dropped; what remains has no
 * throws, and Begin raises nothing for it.
 */
using BetGameModule;

/// <summary>Reads a round as the server tells it, and has it shown.</summary>
public sealed partial class WQProbability : Component
{
    /// <summary>A show that has gone on for longer is not seen from its start.</summary>
    const int Late = 3;

    public readonly PersimolDataEvent NormalTimelinePlay = new(),
        ReconnectTimelinePlay = new();

    readonly RoutineSlot _start;

    public WQProbability() => _start = new RoutineSlot(this);

    public required PersimolManager PersimolManager { get; init; }

    /// <summary>Without throws when the last round could not be read.</summary>
    public PersimolData WQResult { get; private set; } = new();

    /// <summary>Seconds that the show has gone on.</summary>
    public long ThroughTime { get; set; }

    /// <summary>A show waits for it.</summary>
    public bool CanPlay { get; set; } = true;

    public void GetPersimolResult(Dictionary<string, object?> result)
    {
        // Should the reading fail, nothing of the last round is left to be shown again.
        WQResult = new();
        WQResult = Read(result) ?? WQResult;
        if (WQResult.ResultCount == 0)
            World.Log.Error("A round of dice could not be read");
        // Short delays count as none: 2 becomes 0, while 3 stays 3 and later selects the reconnect
        // event.
        WQResult.Time = ThroughTime >= Late ? ThroughTime : 0;
        PersimolManager.Take(WQResult);
    }

    public void StartTimeline() => _start.Replace(Begin());

    /// <summary>Null for what is no whole round: half of one is never shown.</summary>
    static PersimolData? Read(Dictionary<string, object?> result)
    {
        // A missing count reads as 0 and is refused. Scripts beyond the count are ignored.
        var (count, scripts) = (result.Int("script_count", 0), result.Maps("script"));
        if (count is < 1 or > PersimolData.Throws || scripts.Length < count)
            return null;
        // The first script sets the multiplier for the whole round; a missing one is 1, and 5
        // becomes 3.
        var round = new PersimolData { ResultCount = count, Multi = Math.Clamp(scripts[0].Int("multi", 1), 1, 3) };
        // Multi 2 with three throws gives WQFaFaFa; multi 1 with one throw leaves it empty and
        // becomes Normal.
        round.ShowType = (round.Multi > 1 ? "WQ" : "") + (count > 1 ? "FaFaFa" : "");
        if (round.ShowType.Length == 0)
            round.ShowType = "Normal";
        // The order matters: later throws overwrite the totals and awards of earlier ones.
        for (var index = 0; index < count; index++)
            if (!Read(round, index, scripts[index]))
                return null;
        // One winning seat is enough, whether or not it is the player's own.
        round.WinType = Array.Exists(round.PlayerTotalWin, static win => win > 0) ? "Win" : "Lose";
        return round;
    }

    static bool Read(PersimolData round, int index, Dictionary<string, object?> script)
    {
        var (pips, seats, prizes) = (script.List<int>("result"), script.Maps("player_progress"), script.Maps("player_prize"));
        var (hits, awards) = (script.Map("progress").List<int>("main_hit_times"), script.Map("progress").List<int>("sub_hit_times"));
        // Prizes are needed only when there are several throws, and then for each seat.
        if (
            pips.Length < PersimolData.Dice
            || Array.Exists(pips, static pip => pip is < 1 or > 6)
            || hits.Length < PersimolData.Places
            || seats.Length is 0 or > PersimolData.Seats
            || (round.ResultCount > 1 && prizes.Length < seats.Length)
        )
            return false;
        for (var die = 0; die < PersimolData.Dice; die++)
            round.DiceAllResult[index, die] = pips[die];
        // Hits and wins of the throws before are in these.
        round.AwardHit = awards;
        // Flags are set and not cleared here, so hits gather over the throws.
        for (var place = 0; place < PersimolData.Places; place++)
            if (hits[place] > 0)
                round.HitFlag[place] = 1;
        for (var seat = 0; seat < seats.Length; seat++)
        {
            var wins = seats[seat].List<long>("main_win");
            // The round may be half filled by now; the caller discards it on false.
            if (wins.Length < PersimolData.Places)
                return false;
            // Assigned, not added, as the totals already run up: 50 after the first throw and 80
            // after the second leave 80.
            round.PlayerTotalWin[seat] = seats[seat].Long("total_win");
            for (var place = 0; place < PersimolData.Places; place++)
                round.PlayerPointTotalWin[seat, place] = wins[place];
            if (round.ResultCount == 1)
                continue;
            var flags = prizes[seat].List<int>("hit_flag");
            if (flags.Length < PersimolData.Places)
                return false;
            round.PlayerFaFaFaWin[seat, index] = prizes[seat].Long("total_win");
            for (var place = 0; place < PersimolData.Places; place++)
                round.PlayerFaFaFaHitFlag[seat, index, place] = flags[place];
        }

        if (round.ResultCount == 1)
            return true;
        // The flags and the win of a throw for the table are those of seat 0. A flag of exactly 1
        // also marks the place as hit for the whole round.
        round.FaFaFaWin[index] = round.PlayerFaFaFaWin[0, index];
        for (var place = 0; place < PersimolData.Places; place++)
            if ((round.FaFaFaHitFlag[index, place] = round.PlayerFaFaFaHitFlag[0, index, place]) == 1)
                round.HitFlag[place] = 1;
        return true;
    }

    IEnumerator<Wait> Begin()
    {
        // WQResult is read after the wait, so a round that arrives meanwhile is the one shown.
        yield return Wait.Until(() => CanPlay && BetGameTableProxy.Instance.IsTableReady);
        if (WQResult.ResultCount > 0)
            (WQResult.Time >= Late ? ReconnectTimelinePlay : NormalTimelinePlay).Raise(WQResult);
    }
}
