using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.LudrevanSheet;

namespace Zelk.PlayServer;

/// <summary>
/// At the table the player draws a card for each place of a board, and may be offered another one for it; what the
/// board then
/// says is paid. At the wheel three numbers are found first, and the outer ring has to meet them.
/// </summary>
sealed class LudrevanRules : SlotRules<LudrevanRules.Trick>
{
    const int OfferOnceIn = 2,
        EqualOnceIn = 16;

    /// <summary>What the player is doing with the conjuror.</summary>
    public sealed record Trick
    {
        public bool IsWheel { get; init; }

        /// <summary>The cards on the board, and the places of the table that are empty.</summary>
        public int[] Board { get; init; } = [];

        public int[] Taken { get; init; } = [];

        /// <summary>Every card that was drawn.</summary>
        public int[] Drawn { get; init; } = [];

        /// <summary>The card that lies before the player, and the one that he is offered for it; -1 is none.</summary>
        public int Card { get; init; } = -1;

        public int Golden { get; init; } = -1;

        /// <summary>The last place has been opened.</summary>
        public bool IsOpen { get; init; }

        public int[] Inner { get; init; } = [];

        public int Left { get; init; }

        public long Won { get; init; }
    }

    public override SlotSheet Sheet => LudrevanSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(base.Moments)
        {
            ["cards"] = static result => result is { RoundsLeft: > 0, Memory: Trick { IsWheel: false } },
            ["wheel"] = static result => result is { RoundsLeft: > 0, Memory: Trick { IsWheel: true } },
        };

    /// <summary>By the numbers that the player sees.</summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        if (result.Round is null)
            return 0;
        var (round, record) = (JsonSerializer.SerializeToElement(result.Round), JsonSerializer.SerializeToElement(result.Record));
        if (round.TryGetProperty("bg3", out var cards))
            return cards.GetProperty("times").GetInt32() > 0
                ? 0
                : long.Parse(string.Concat(record.GetProperty("item").Deserialize<int[]>()!.Where(static card => card >= 0)))
                    * spin.Bet
                    / PartsOfBet;
        var (inner, outer) = (round.GetProperty("inner_result").Deserialize<int[]>()!, round.GetProperty("outer_result").GetInt32());
        return spin.Bet
            * (
                outer < 0
                    ? inner.Distinct().Count() == 1
                        ? Equal
                        : 0
                    : outer == Star
                        ? StarBets
                        : Met[inner.Count(number => number == outer)]
            );
    }

    protected override SlotResult Play(SlotSpin spin, Trick now)
    {
        if (spin.Game == SlotGame.Bonus)
            return now.IsWheel ? Turn(spin, now)
                : now.Card < 0 ? Draw(spin, now)
                : Reveal(spin, now);
        var script = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, spin.Game == SlotGame.Free);
        if (!Array.Exists(script.Features, static feature => feature.Id == SlotSheet.BonusGameFeature))
            return new(script);
        var isWheel = spin.Chance.Next(2) == 0;
        now = new Trick { IsWheel = isWheel, Left = isWheel ? Turns + 1 : 2 * (Places - 1) };
        // The wheel is the second of his games, and has the next number.
        return new(
            script with
            {
                Features =
                [
                    .. script.Features.Select(feature =>
                        feature.Id == SlotSheet.BonusGameFeature && isWheel ? feature with { Id = feature.Id + 1 } : feature
                    ),
                ],
            }
        )
        {
            RoundsLeft = now.Left,
            Memory = now,
            Record = Describe(now),
        };
    }

    /// <summary>A card is taken from the table, and perhaps another one is offered for it.</summary>
    static SlotResult Draw(SlotSpin spin, Trick now)
    {
        var card = spin.Chance.Weighted([.. Deck.Select((count, number) => count - now.Drawn.Count(drawn => drawn == number))]);
        now = now with
        {
            Card = card,
            Drawn = [.. now.Drawn, card],
            Golden = spin.Chance.Next(OfferOnceIn) == 0 ? spin.Chance.Next(2, 10) : -1,
            Left = now.Left - 1,
        };
        // Who has a choice is not told what he would give away.
        return Answer(
            now,
            Hidden,
            0,
            new
            {
                golden_chance_flag = now.Golden < 0 ? 0 : 1,
                golden_result = Math.Max(0, now.Golden),
                player_result = now.Golden < 0 ? card : -1,
            }
        );
    }

    /// <summary>The player has kept his card, or has taken the other one.</summary>
    static SlotResult Reveal(SlotSpin spin, Trick now)
    {
        var (own, card) = (now.Card, now.Golden >= 0 && spin.SelectType == 1 ? now.Golden : now.Card);
        now = now with
        {
            Card = -1,
            Golden = -1,
            IsOpen = now.IsOpen || card == KeyCard,
            Board = card == KeyCard ? now.Board : [.. now.Board, card],
            Taken = (uint)spin.SelectItem < Cards ? [.. now.Taken, spin.SelectItem] : now.Taken,
        };
        now = now with { Left = 2 * (Places - (now.IsOpen ? 0 : 1) - now.Board.Length) };
        // Now that it is decided, he may see what he has given away.
        return Answer(
            now,
            card,
            now.Left > 0 ? 0 : long.Parse(string.Concat(now.Board)) * spin.Bet / PartsOfBet,
            new
            {
                golden_chance_flag = 0,
                golden_result = 0,
                player_result = own,
            }
        );
    }

    static SlotResult Answer(Trick now, int card, long win, object oneround)
    {
        now = now with { Won = now.Won + win };
        var bg3 = new Dictionary<string, object>
        {
            ["digit"] = card is Hidden or KeyCard ? now.Board.Length + 1 : now.Board.Length,
            ["result"] = card,
            ["rounds"] = now.Drawn.Length,
            ["times"] = now.Left,
            ["total_win"] = now.Won,
            ["win"] = win,
            ["oneround"] = oneround,
        };
        return new()
        {
            Round = new
            {
                bg3,
                win,
                total_win = now.Won,
                next = now.Left > 0 ? 1 : 0,
                exit = now.Left > 0 ? 0 : 1,
            },
            RoundWin = win,
            RoundsLeft = now.Left,
            Memory = now,
            Record = Describe(now),
        };
    }

    /// <summary>First the numbers within, and then the outer ring again and again.</summary>
    static SlotResult Turn(SlotSpin spin, Trick now)
    {
        var (chance, outer, isFirst) = (spin.Chance, -1, now.Inner.Length == 0);
        if (isFirst)
        {
            var number = chance.Next(10);
            var isEqual = chance.Next(EqualOnceIn) == 0;
            now = now with { Inner = [number, .. Enumerable.Range(1, Numbers - 1).Select(_ => isEqual ? number : chance.Next(10))] };
        }
        else // nobody leaves the wheel with nothing
            outer = now is { Left: 1, Won: 0 } ? now.Inner[chance.Next(Numbers)] : chance.Next(Star + 1);

        var met = now.Inner.Count(number => number == outer);
        var isAll = isFirst && now.Inner.Distinct().Count() == 1;
        var (type, bets) = isFirst
            ? isAll
                ? (1, Equal)
                : (0, 0)
            : outer == Star
                ? (3, StarBets)
                : met == Numbers
                    ? (3, Met[met])
                    : met > 0
                        ? (2, Met[met])
                        : (0, 0);
        now = now with { Left = now.Left - 1, Won = now.Won + bets * spin.Bet };
        return new()
        {
            Round = new
            {
                inner_result = now.Inner,
                outer_result = outer,
                prize_type = type,
                times = now.Left,
                win = bets * spin.Bet,
                total_win = now.Won,
                next = now.Left > 0 ? 1 : 0,
                exit = now.Left > 0 ? 0 : 1,
            },
            RoundWin = bets * spin.Bet,
            RoundsLeft = now.Left,
            Memory = now,
            Record = Describe(now),
        };
    }

    static object Describe(Trick now) =>
        now.IsWheel
            ? new
            {
                innerResult = now.Inner.Length > 0 ? now.Inner : [.. Enumerable.Repeat(-1, Numbers)],
                innerFlag = now.Inner.Length > 0 ? 1 : 0,
            }
            : new
            {
                selectedItemList = Enumerable.Range(0, Cards).Select(place => now.Taken.Contains(place) ? 1 : 0),
                item = Enumerable.Range(0, Places).Select(place => place < now.Board.Length ? now.Board[place] : -1),
                isOpen = now.IsOpen,
            };
}
