/*
 * Plays a slot whose tickets let the player choose among free games. A paid spin with a feature
 * offers the trips and remembers the number of tickets. The choice then looks up how many games
 * that number and the chosen trip give, and the free games pay by the trip's multiplier.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Boarding tickets offer three trips: a few games with high wins, or many with lower ones.</summary>
sealed class RastoloRules : SlotRules<RastoloRules.Booking>
{
    /// <summary>How many tickets the player has to choose with.</summary>
    public sealed record Booking(int Tickets)
    {
        public Booking()
            : this(0) { }
    }

    public override SlotSheet Sheet => RastoloSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(RastoloSheet.Sheet))
        {
            ["four tickets"] = static result => result.Choices.Length > 0 && result.Scripts[0].Features[0].Cells.Length == 4,
        };

    protected override SlotResult Play(SlotSpin spin, Booking booking)
    {
        // Depends on the Booking left by the spin that made the offer. SelectType indexes both
        // Games and Times, so the two must keep the same order.
        if (spin.Game == SlotGame.Choice)
            return new() { ChosenGames = RastoloSheet.Games[booking.Tickets][spin.SelectType] };
        var isFree = spin.Game == SlotGame.Free;
        var outcome = SlotMaths.Pay(
            Sheet,
            SlotMaths.Fall(Sheet, spin.Chance, isFree),
            spin.Bet,
            isFree ? RastoloSheet.Times[spin.SelectType] : 1
        );
        // A feature that falls during free games makes no new offer.
        if (isFree || outcome.Features.Length == 0)
            return new(outcome);
        // The number of cells in the first feature is the number of tickets, and it directly
        // indexes Games.
        var tickets = outcome.Features[0].Cells.Length;
        return new(outcome)
        {
            Choices = [.. RastoloSheet.Games[tickets].Zip(RastoloSheet.Times, static (games, times) => new { games, times })],
            Memory = new Booking(tickets),
        };
    }
}
