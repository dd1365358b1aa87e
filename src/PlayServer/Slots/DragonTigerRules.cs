using Zelk.Sheets;
using Spot = Zelk.Sheets.DragonTigerSheet;

namespace Zelk.PlayServer;

/// <summary>Every player has a shoe of his own in each room. A red card in it ends it.</summary>
sealed class DragonTigerRules : BetMachineRules
{
    /// <summary>What can be wished for.</summary>
    const string ATie = "tie",
        NewShoe = "new shoe";

    /// <summary>So many cards may lie behind the red one.</summary>
    const int Fewest = 52,
        Most = 104;

    public override MachineSheet Sheet => Spot.Sheet;

    public override IEnumerable<string> Wishes => [ATie, NewShoe];

    /// <summary>Cards as numbers from 0 to 51, the next one last.</summary>
    sealed record Shoe : IKept
    {
        public static string KeptAs => "DragonTigerRules.Shoe";

        public List<int> Cards { get; init; } = [];

        /// <summary>The red card comes when so many others are left.</summary>
        public int Red { get; init; }

        /// <summary>The places that have won, the oldest first.</summary>
        public List<int> Results { get; init; } = [];

        public bool ShowsRed => Cards.Count == Red;

        public Card Take(CardGoes to)
        {
            var card = Cards[^1];
            Cards.RemoveAt(Cards.Count - 1);
            return new(card % Spot.Ranks + 1, 1 << card / Spot.Ranks, card % Spot.Ranks + 1, (int)to, Cards.Count);
        }
    }

    enum CardGoes
    {
        Dragon = 1,
        Tiger,
        Away,
        Red,
    }

    /// <param name="Suit">A bit for each.</param>
    /// <param name="Residue">How many are left in the shoe after it.</param>
    readonly record struct Card(int Value, int Suit, int Point, int Belong, int Residue);

    /// <summary>Half of a side's stake comes back when nobody wins.</summary>
    public static long[] WinsOf(long[] stakes, int dragon, int tiger)
    {
        var winner = WinnerOf(dragon, tiger);
        return
        [
            .. stakes.Select(
                (stake, place) =>
                    place == winner ? stake * Spot.Sheet.Spots[place].Pays / 100
                    : winner == Spot.Tie ? stake / 2
                    : 0
            ),
        ];
    }

    public override BetRound Draw(BetDesk desk, long[] stakes)
    {
        var (chance, wish) = (desk.Chance("dragon tiger"), desk.Wish);
        var shoe = Open(desk);
        if (wish == NewShoe)
            shoe = shoe with { Red = shoe.Cards.Count - 1 };
        while (wish == ATie && shoe.Cards[^1] % Spot.Ranks != shoe.Cards[^2] % Spot.Ranks)
            chance.Shuffle(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(shoe.Cards));

        List<Card> dealt = [];
        var (dragon, tiger) = (Next(CardGoes.Dragon), Next(CardGoes.Tiger));
        var (cards, isOver) = (dealt.Count, dealt.Exists(static card => card.Belong == (int)CardGoes.Red));
        if (shoe.ShowsRed)
            dealt.Add(Red());
        var wins = WinsOf(stakes, dragon.Value, tiger.Value);
        var winner = WinnerOf(dragon.Value, tiger.Value);
        shoe.Results.Add(winner);
        List<Card> burnt = [];
        if (isOver)
            (shoe, burnt) = Shuffle(chance);
        desk.Save(shoe, inRoom: true);
        var prize = new
        {
            hit_flag = wins.Select((_, place) => place == winner ? 1 : 0),
            win_condition = wins,
            total_win = wins.Sum(),
        };
        return new(
            wins,
            new
            {
                poker_info = new
                {
                    cycle_flag = isOver ? 1 : 0,
                    cycle_idx = 0,
                    first_game_flag = shoe.Results.Count == 1 ? 1 : 0,
                    round_num = cards,
                    round_seq = dealt,
                    burn_num = burnt.Count,
                    burn_seq = burnt,
                },
                script = new
                {
                    player_point = dragon.Point,
                    player_result = dragon,
                    banker_point = tiger.Point,
                    banker_result = tiger,
                },
                total_bet = stakes.Sum(),
                poker = new { prize },
            }
        )
        {
            Prize = new { script = new { prize, total_bet = stakes.Sum() } },
        };

        Card Next(CardGoes to)
        {
            if (shoe.ShowsRed)
                dealt.Add(Red());
            dealt.Add(shoe.Take(to));
            return dealt[^1];
        }

        Card Red() => new(0, 0, 0, (int)CardGoes.Red, shoe.Cards.Count);
    }

    public override object RecordOf(BetDesk desk)
    {
        var shoe = Open(desk);
        return new { cardTotal = shoe.Cards.Count, history = shoe.Results.Select(static result => new { result }) };
    }

    static int WinnerOf(int dragon, int tiger) =>
        dragon > tiger ? Spot.Dragon
        : dragon < tiger ? Spot.Tiger
        : Spot.Tie;

    /// <summary>Others have played here before, so that there is a road to look at.</summary>
    static Shoe Open(BetDesk desk)
    {
        if (desk.Load<Shoe>(inRoom: true) is { Cards.Count: > 0 } shoe)
            return shoe;
        var chance = desk.Chance("dragon tiger");
        (shoe, _) = Shuffle(chance);
        for (var rounds = chance.Next(8, 36); rounds > 0; rounds--)
            shoe.Results.Add(WinnerOf(shoe.Take(CardGoes.Dragon).Value, shoe.Take(CardGoes.Tiger).Value));
        desk.Save(shoe, inRoom: true);
        return shoe;
    }

    /// <summary>The first card is turned over, and tells how many more are put away unseen.</summary>
    static (Shoe Shoe, List<Card> Burnt) Shuffle(Random chance)
    {
        int[] cards = [.. Enumerable.Range(0, Spot.Cards).Select(static card => card % (Spot.Ranks * Spot.Suits))];
        chance.Shuffle(cards);
        var shoe = new Shoe { Cards = [.. cards], Red = chance.Next(Fewest, Most) };
        List<Card> burnt = [shoe.Take(CardGoes.Away)];
        for (var left = Math.Min(burnt[0].Value, 10); left > 0; left--)
            burnt.Add(shoe.Take(CardGoes.Away));
        return (shoe, burnt);
    }
}
