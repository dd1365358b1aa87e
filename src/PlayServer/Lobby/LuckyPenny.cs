using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Who can't pay the lowest bet any more finds a few chips in the next scene: fewer each time on one day, never none, and
/// nothing for who has still enough to play.
/// </summary>
static class LuckyPenny
{
    public const int Most = 100,
        Fewest = 10;

    const int TellSeconds = 5;

    /// <summary>What lies in a cannon or on a table's cloth is still the player's, though not in his purse.</summary>
    public static bool IsBroke(Call call) =>
        call.Wallet.Credit < Games.LowestBet
        && Seats.Of(call, call.Uid, GameKind.Fish) is null
        && Seats.Of(call, call.Uid, GameKind.Table) is null;

    public static void Help(Call call)
    {
        if (!IsBroke(call))
            return;
        var today = Seasons.DayOf(call.Now).Number;
        var found = call.Store.Load<Found>(call.Uid);
        var times = found.Day == today ? found.Times : 0;
        var chips = Games.LowestBet * Math.Max(Most >> Math.Min(times, 30), Fewest);
        call.Wallet.Give(Currency.Chip, chips, "lucky penny");
        // The scene in which he finds them is only just opening.
        var uid = call.Uid;
        SaidLater.Add(call, call.Now + TellSeconds, turn => Marquee.Tell(turn, uid, "chips.found", $"{chips:N0}"));
        call.Store.Save(call.Uid, new Found { Day = today, Times = times + 1 });
    }

    sealed record Found : IKept
    {
        public static string KeptAs => "LuckyPenny.Found";

        public long Day { get; init; }

        public int Times { get; init; }
    }
}
