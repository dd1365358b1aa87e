namespace Zelk.PlayServer;

/// <summary>
/// Rounds that were paid while their players were away. They count, and stand in the player's history, when he is back.
/// </summary>
sealed record MissedRounds : IKept
{
    public static string KeptAs => "MissedRounds";

    public List<Round> All { get; init; } = [];

    public sealed record Round(string Place, string SpinId, LastWin Win);

    public static void Keep(Turn turn, TablePlace place, Table table)
    {
        foreach (var (uid, win) in table.Paid)
            if (!win.IsCounted && !Cast.Has(uid))
                turn.Store.Save(
                    uid,
                    new MissedRounds { All = [.. turn.Store.Load<MissedRounds>(uid).All, new($"{place}", table.SpinId, win)] }
                );
    }

    /// <summary>Tells the last of them, where the game can write it down as one of the table at which the player sits.</summary>
    public static object? Tell(Call call, TablePlace? seat)
    {
        var missed = call.Store.Load<MissedRounds>(call.Uid).All;
        if (missed.Count == 0)
            return null;
        foreach (var (at, _, win) in missed)
            TableCalls.Count(call, TablePlace.Parse(at).GameId, TablePlace.Parse(at).Room, win);
        call.Store.Save(call.Uid, new MissedRounds());
        return missed.FindLast(round => round.Place == $"{seat}") is { } last ? last.Win.Tell(seat!.Value, last.SpinId) : null;
    }

    [AddsTo("/api/lobby/login", "lastWin")]
    static object? TellAtLogin(Call call) =>
        Seats.Of(call, call.Uid, Sheets.GameKind.Table) is { } seat ? Tell(call, TablePlace.Of(seat)) : null;

    /// <summary>Whose seat is gone hears of the last of them wherever he is.</summary>
    [TellsListeners(TopicNames.Player)]
    static void TellElsewhere(Call call)
    {
        if (
            Seats.Of(call, call.Uid, Sheets.GameKind.Table) is not null
            || call.Store.Load<MissedRounds>(call.Uid).All is not [.., var (place, _, win)]
        )
            return;
        Tell(call, null);
        if (!win.IsTold)
            TableRounds.TellPaid(call, call.Uid, TablePlace.Parse(place), win.TotalWin + win.JpWin, win.TotalBet - win.TotalWin);
    }
}
