/*
 * Plays a slot whose bonus game first reveals a code and then turns a wheel of pictures. A spin
 * that brings the bonus feature creates a Case, which travels from round to round as the result's
 * Memory. While its Code is empty, Play calls FindCode; after that it calls Turn. Both end in
 * Answer, which adds up the winnings and tells the round, and PriceAgain works the win out again
 * from what was told there.
 */
using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.CaspiroSheet;

namespace Zelk.PlayServer;

/// <summary>Three locks lead to the code. It is found in the first round; in the others the wheel of pictures turns.</summary>
sealed class CaspiroRules : SlotRules<CaspiroRules.Case>
{
    public sealed record Case
    {
        /// <summary>Empty until it is found.</summary>
        public int[] Code { get; init; } = [];

        /// <summary>
        /// Rounds still to play, the one that finds the code included.
        /// </summary>
        public int Left { get; init; }

        public long Won { get; init; }

        /// <summary>The code that will be found has equal numbers.</summary>
        public bool IsWeak { get; init; }
    }

    public override SlotSheet Sheet => CaspiroSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(base.Moments)
        {
            ["code"] = static result => result is { RoundsLeft: > 0, Memory: Case { IsWeak: false } },
            ["cracked code"] = static result => result is { RoundsLeft: > 0, Memory: Case { IsWeak: true } },
        };

    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        if (result.Round is null)
            return 0;
        var round = JsonSerializer.SerializeToElement(result.Round);
        var code = round.GetProperty("item_collect").Deserialize<int[]>()!;
        var picture = round.GetProperty("result").GetInt32();
        // A negative picture marks the round that found the code, as FindCode passes -1; otherwise
        // it is an index into Pictures.
        return picture < 0 ? code.Sum() * spin.Bet / SumsInBet : Pictures[picture].Bets * TimesOf(code) * spin.Bet;
    }

    protected override SlotResult Play(SlotSpin spin, Case now)
    {
        if (spin.Game == SlotGame.Bonus)
            return now.Code.Length == 0 ? FindCode(spin, now) : Turn(spin, now);
        var script = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, spin.Game == SlotGame.Free);
        if (!Array.Exists(script.Features, static feature => feature.Id == SlotSheet.BonusGameFeature))
            return new(script);
        // Whether the code will be weak is settled here, before any of its numbers is drawn.
        now = new() { Left = Turns + 1, IsWeak = spin.Chance.Next(CrackedOnceIn) == 0 };
        return new(script)
        {
            RoundsLeft = now.Left,
            Memory = now,
            Record = Describe(now),
        };
    }

    static SlotResult FindCode(SlotSpin spin, Case now)
    {
        var first = spin.Chance.Next(10);
        int[] code = [first, .. Enumerable.Range(1, Numbers - 1).Select(_ => now.IsWeak ? first : spin.Chance.Next(10))];
        // Multiplied before dividing, so only the last remainder is lost: numbers adding up to 15
        // at a bet of 100 pay 150 if SumsInBet is 10.
        return Answer(now with { Code = code, Left = now.Left - 1 }, -1, code.Sum() * spin.Bet / SumsInBet);
    }

    static SlotResult Turn(SlotSpin spin, Case now)
    {
        var letter = Wheel[spin.Chance.Next(Wheel.Length)];
        // Each letter on the wheel needs a picture, or the index is -1 and the lookup below
        // throws. A letter that stands on the wheel more often comes up more often.
        var picture = Array.FindIndex(Pictures, picture => picture.Letter == letter);
        return Answer(
            now with
            {
                Left = now.Left - 1 + (Pictures[picture].Bets == 0 ? MoreTurns : 0),
            },
            picture,
            Pictures[picture].Bets * TimesOf(now.Code) * spin.Bet
        );
    }

    static SlotResult Answer(Case now, int picture, long win)
    {
        now = now with { Won = now.Won + win };
        return new()
        {
            Round = new
            {
                item_collect = now.Code,
                result = picture,
                win,
                total_win = now.Won,
                times = now.Left,
                next = now.Left > 0 ? 1 : 0,
                exit = now.Left > 0 ? 0 : 1,
            },
            RoundWin = win,
            RoundsLeft = now.Left,
            Memory = now,
            Record = Describe(now),
        };
    }

    /// <summary>
    /// Goes by the numbers themselves, not by IsWeak.
    /// </summary>
    static int TimesOf(int[] code) => code.Distinct().Count() == 1 ? CrackedTimes : 1;

    /// <summary>
    /// Until the code is found, each of its numbers is told as -1.
    /// </summary>
    static object Describe(Case now) =>
        new
        {
            innerResult = now.Code.Length > 0 ? now.Code : [.. Enumerable.Repeat(-1, Numbers)],
            innerFlag = now.Code.Length > 0 ? 1 : 0,
            clientScene = 0,
        };
}
