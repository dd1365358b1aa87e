/*
 * Plays a fixed little game on a given sheet, so that a test can reach each stage without a
 * title's own rules. A main spin leads to a choice of free games, to a plain win or, when it
 * brings neither, to a bonus of two rounds. Join enters the rules under the sheet's id and Dispose
 * takes them out again, so a test joins first and disposes at its end.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

/// <summary>Rules that exist for one test, in place of a title's own: with a choice before the free games, and two rounds of the second bonus game.</summary>
sealed class TrialRules(SlotSheet sheet) : SlotRules<TrialRules.Rounds>, IDisposable
{
    public const string Choice = "choice",
        Bonus = "rounds";

    /// <summary>
    /// SelectType is an index into these pairs: 1 gives six free games whose wins are paid with 2.
    /// </summary>
    static readonly (int Games, int Times)[] Offers = [(3, 5), (6, 2)];

    public sealed record Rounds(int Left = 0)
    {
        /// <summary>
        /// A constructor with only optional parameters does not satisfy a new() constraint, so this
        /// one is written out.
        /// </summary>
        public Rounds()
            : this(0) { }
    }

    public override SlotSheet Sheet => sheet;

    /// <summary>
    /// The last bonus round leaves RoundsLeft at 0 and so no longer counts as a bonus moment.
    /// </summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new() { [Choice] = static result => result.Choices.Length > 0, [Bonus] = static result => result.RoundsLeft > 0 };

    public TrialRules Join()
    {
        Own[sheet.Id] = this;
        return this;
    }

    public void Dispose() => Own.Remove(sheet.Id);

    protected override SlotResult Play(SlotSpin spin, Rounds memory)
    {
        switch (spin.Game)
        {
            case SlotGame.Choice:
                return new() { ChosenGames = Offers[spin.SelectType].Games };
            case SlotGame.Free:
                return new(
                    SlotMaths.Pay(sheet, SlotMaths.Fall(sheet, spin.Chance, isFree: true), spin.Bet, Offers[spin.SelectType].Times) with
                    {
                        Features = [],
                    }
                );
            case SlotGame.Bonus:
                // Memory counts down from 2. With a bet of 100 the first round wins 300 for a
                // total of 300 and leaves 1; the second makes the total 600, leaves 0 and sets
                // exit.
                var (left, win) = (memory.Left - 1, spin.Bet * 3);
                return new()
                {
                    RoundsLeft = left,
                    Memory = new Rounds(left),
                    RoundWin = win,
                    Round = new
                    {
                        id = spin.SelectItem,
                        win,
                        total_win = win * (2 - left),
                        next = left,
                        exit = left == 0 ? 1 : 0,
                    },
                };
        }

        var outcome = SlotMaths.Spin(sheet, spin.Chance, spin.Bet, isFree: false);
        // Free games are asked for first, so a spin that brings them offers the choice even if it
        // also wins.
        if (outcome.FreeGames > 0)
            return new(outcome) { Choices = [.. Offers.Select(static offer => new { games = offer.Games, times = offer.Times })] };
        if (outcome.Win > 0)
            return new(outcome);
        return new(
            outcome with
            {
                Features = [new(SlotSheet.BonusGameFeature + 1, 2, [0, 1])],
                Sp = new() { ["doors"] = 7 },
            }
        )
        {
            RoundsLeft = 2,
            Memory = new Rounds(2),
        };
    }
}
