using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// What a player has won that all may hear of. A machine says when it has shown it; a table has done so by the time that it counts the round.
/// </summary>
sealed record GreatWins : IKept
{
    public static string KeptAs => "GreatWin";

    /// <summary>So many bets, with all free games and rounds that the spin has brought.</summary>
    const int Great = 50;

    /// <summary>The text that names where it was won.</summary>
    public string Place { get; init; } = "";

    public int Room { get; init; }

    public long Win { get; init; }

    /// <summary>Still to be told.</summary>
    public bool IsGreat { get; init; }

    /// <summary>The part of the play that is just being counted of which everybody hears as of a jackpot.</summary>
    public long Told { get; init; }

    /// <summary>A jackpot has a notice of its own, and nobody shall be named twice for one win.</summary>
    [HearsOfJackpots]
    static void LeaveOut(Turn turn, JackpotWon won)
    {
        // What a fish brings is told apart from the other plays.
        if (Cast.Has(won.Winner.Uid) || won.Game.Kind == GameKind.Fish)
            return;
        var last = turn.Store.Load<GreatWins>(won.Winner.Uid);
        turn.Store.Save(won.Winner.Uid, last with { Told = last.Told + won.Amount });
    }

    /// <returns>What the game sends back once it has shown the win.</returns>
    public static string[] Promise(Call call, string place, int room, long win)
    {
        call.Store.Save(
            call.Uid,
            new GreatWins
            {
                Place = place,
                Room = room,
                Win = win,
                IsGreat = true,
            }
        );
        return [call.Say(place)];
    }

    [CountsPlays]
    static void Count(Call call, Play play)
    {
        var last = call.Store.Load<GreatWins>(call.Uid);
        var (place, win) = ($"game{play.GameId}", Math.Max(0, play.Win - last.Told) + (play.IsFree ? last.Win : 0));
        var isGreat = play.Bet > 0 && win >= play.Bet * Great;
        // Whoever takes his win from a suitcase has seen it, too.
        if (isGreat && (Games.Find(play.GameId) is TableSheet || play.GameId == KantivoSheet.Sheet.Id))
        {
            Marquee.Praise(call, call.Player, place, play.Room, win);
            isGreat = false;
        }

        if (win != last.Win || isGreat != last.IsGreat || last.Told > 0)
            call.Store.Save(
                call.Uid,
                new GreatWins
                {
                    Place = place,
                    Room = play.Room,
                    Win = win,
                    IsGreat = isGreat,
                }
            );
    }

    /// <summary>Not before the last of its games.</summary>
    [AddsTo("/api/game/slot/play", "marquee")]
    [AddsTo("game.spin", "marquee")]
    static object Announce(Call call) =>
        call.Store.Load<GreatWins>(call.Uid) is { IsGreat: true } great
        && SlotRoll.Of(call, call.Uid, call.Body.Text("gameId")).Next == SlotGame.Main
            ? new[] { call.Say(great.Place) }
            : [];

    /// <summary>A game asks to have its player's luck told. The words are the server's own, and only for luck that it knows of.</summary>
    [Post("/api/marquee/send")]
    static object? Tell(Call call)
    {
        var great = call.Store.Load<GreatWins>(call.Uid);
        if (!great.IsGreat)
            return null;
        Marquee.Praise(call, call.Player, great.Place, great.Room, great.Win);
        call.Store.Save(call.Uid, new GreatWins());
        return null;
    }
}
