/*
 * Runs a ladder of rewards for buying, open in weeks of even number. The score is not kept here:
 * it is the week's VIP points by buying, which Vip holds. Show tells the game the ladder and the
 * player's place on it, and Reward sends the rungs that a purchase has just passed. Reward reads
 * the score after the gain, so the points must be booked in Vip before it is called.
 */
namespace Zelk.PlayServer;

/// <summary>The store's event: whoever buys in a week climbs a ladder, and finds what each rung brings in his mailbox.</summary>
static class StoreEvents
{
    const int WeeksBetween = 2;

    /// <summary>
    /// Thresholds must rise, for LevelAt counts the rungs reached and Reward takes that count as a
    /// place in this list.
    /// </summary>
    static readonly Rung[] Ladder =
    [
        new(50, "chip", 100_000),
        new(150, "diamond", 60),
        new(400, "gold", 400_000),
        new(1_000, "treasure", 3),
    ];

    [Get("/api/buy/getEvent")]
    static object Show(Call call)
    {
        var (week, score) = (Seasons.WeekOf(call.Now), Score(call, call.Uid));
        if (!IsOn(week))
            return new { data = (object?)null };
        return new
        {
            data = new
            {
                startTime = week.Begins,
                endTime = week.Ends - 1,
                title = call.Say("store.event"),
                score,
                level = LevelAt(score),
                bonus = Ladder.Select(rung => new
                {
                    rung.Threshold,
                    rung.Type,
                    reward = rung.Type == "treasure"
                        ? new
                        {
                            level = rung.Amount,
                            title = call.Say("letter.chest"),
                            content = call.Say("letter.chestText"),
                        }
                        : (object)rung.Amount,
                }),
            },
        };
    }

    /// <summary>Sends what the last purchase has reached, if anything.</summary>
    public static bool Reward(Turn turn, string uid, int gained)
    {
        if (!IsOn(Seasons.WeekOf(turn.Now)))
            return false;
        var score = Score(turn, uid);
        // The level before the purchase is worked out from gained, which must not be negative. A
        // score of 160 after a gain of 120 was 40 before: levels 0 and 2, so the rungs at 50 and
        // 150 are sent.
        var reached = Ladder[LevelAt(score - gained)..LevelAt(score)];
        foreach (var rung in reached)
        {
            if (rung.Type == "treasure")
                Goods.SendChest(turn, uid, rung.Amount);
            else
                Mails.Send(
                    turn,
                    uid,
                    new Letter("store.event", "letter.event")
                    {
                        Chip = Of("chip"),
                        Gold = Of("gold"),
                        Diamond = Of("diamond"),
                    }
                );

            int Of(string type) => rung.Type == type ? rung.Amount : 0;
        }

        return reached.Length > 0;
    }

    static bool IsOn(Season week) => week.Number % WeeksBetween == 0;

    static int LevelAt(int score) => Ladder.Count(rung => rung.Threshold <= score);

    static int Score(Turn turn, string uid) => Vip.PointsOf(turn, uid, Seasons.WeekOf(turn.Now), Vip.ByBuying);

    /// <param name="Amount">Of a chest, its level.</param>
    sealed record Rung(int Threshold, string Type, int Amount);
}
