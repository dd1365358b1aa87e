using System.Text.Json;
using System.Text.Json.Nodes;
using Zelk.Sheets;
using Spot = Zelk.Sheets.BaccaratSheet;

namespace Zelk.PlayServer;

/// <summary>Two hands from a real shoe, by the usual drawing rule.</summary>
sealed class BaccaratRules : TableRules
{
    static readonly string[] Corners = ["LD", "RD", "DD", "RR"];

    const string NewShoe = "new shoe";

    /// <summary>The cut card lies so deep that it ends the shoe: the number of rounds is only there for one that lasts.</summary>
    const int Decks = 8,
        LeastBehindCut = 105,
        MostBehindCut = 140,
        MostRounds = 66;

    /// <summary>Seconds in which everybody looks at a natural or a pair.</summary>
    const int Special = 2;

    /// <summary>A player has so many seconds to peel his cards open.</summary>
    const int LongestPeel = 7;

    public override TableSheet Sheet => Spot.Sheet;

    public override Dictionary<string, Func<Drawn, bool>> Moments { get; } =
        new()
        {
            ["natural"] = static drawn => drawn.Facts["natural"]!.GetValue<bool>(),
            ["tie"] = static drawn => drawn.Hits.Contains(Spot.Tie),
            [NewShoe] = static _ => true,
            ["pair"] = static drawn => drawn.Hits.Any(Spot.IsOnPair),
            ["third cards"] = static drawn => Hand(drawn, "player_result")[2] > 0 && Hand(drawn, "banker_result")[2] > 0,
        };

    /// <summary>Cards of one shoe, as numbers from 0 to 51. With the cut card in sight it plays its last round.</summary>
    sealed record Shoe : IKept
    {
        public static string KeptAs => "BaccaratRules.Shoe";

        public List<int> Cards { get; init; } = [];

        public int Cut { get; init; }

        public int[] Burnt { get; init; } = [];

        /// <summary>It has been shuffled, and nobody has seen it begin.</summary>
        public bool IsNew { get; init; }

        /// <summary>The oldest first.</summary>
        public List<BaccaratRound> Rounds { get; init; } = [];
    }

    static int[] Hand(Drawn drawn, string key) =>
        [.. drawn.Facts["script"]![key]!.AsArray().Select(static card => card!["value"]!.GetValue<int>())];

    /// <summary>A new shoe begins with a show of its own.</summary>
    public override bool Skips(Turn turn, TablePlace place, Table table, string status) =>
        status == "begin" ? !Open(turn, place).IsNew : base.Skips(turn, place, table, status);

    /// <summary>Whoever squeezes a hand takes his time, and made-up players take less.</summary>
    public override int SecondsOf(TablePhase phase, Table table)
    {
        if (phase.Status != Table.Show)
            return base.SecondsOf(phase, table);
        var isSpecial = table.Result!.Facts["natural"]!.GetValue<bool>() || table.Result.Hits.Any(Spot.IsOnPair);
        return phase.Seconds + (isSpecial ? Special : 0) + Slowness(Spot.Player, "player_result") + Slowness(Spot.Banker, "banker_result");

        int Slowness(int spot, string hand)
        {
            var (time, isThree) = (
                table
                    .Stakes.Where(stakes => stakes.Value[spot] > 0 && MayShow(table with { Status = Table.Show }, stakes.Key))
                    .Select(static stakes => Cast.Has(stakes.Key) ? 4 : 9)
                    .DefaultIfEmpty()
                    .Max(),
                Hand(table.Result!, hand)[2] > 0
            );
            return time + (isThree ? time + 1 : 0);
        }
    }

    public override Drawn Draw(Turn turn, TablePlace place, Table table)
    {
        var (shoe, chance) = (Open(turn, place), turn.Chance("baccarat"));
        List<int> left = [.. shoe.Cards];
        List<Card> sequence = [];
        List<Card> player = [Next(), default, default],
            banker = [Next(), default, default];
        (player[1], banker[1]) = (Next(), Next());
        var (p, b) = (Points(player), Points(banker));
        var isNatural = p >= 8 || b >= 8;
        if (!isNatural)
        {
            if (p <= 5)
                player[2] = Next();
            if (Draws(b, p <= 5 ? player[2].Point : null))
                banker[2] = Next();
        }

        (p, b) = (Points(player), Points(banker));
        List<int> hits =
        [
            p > b ? Spot.Player
            : p < b ? Spot.Banker
            : Spot.Tie,
        ];
        if (player[0].Value == player[1].Value)
            hits.Add(Spot.PlayerPair);
        if (banker[0].Value == banker[1].Value)
            hits.Add(Spot.BankerPair);
        int[] pays =
        [
            .. Sheet.Spots.Select(
                (spot, i) =>
                    hits.Contains(i) ? spot.Pays
                    : p == b && i <= Spot.Banker ? 100
                    : 0
            ),
        ];
        return new Drawn(
            pays,
            [.. hits],
            JsonSerializer
                .SerializeToNode(
                    new
                    {
                        natural = isNatural,
                        script = new
                        {
                            player_point = p,
                            banker_point = b,
                            player_result = player,
                            banker_result = banker,
                        },
                        poker_info = new { round_num = sequence.Count, round_seq = sequence.Append(default) },
                        deck = Deck(shoe),
                    },
                    Names
                )!
                .AsObject()
        );

        Card Next()
        {
            // The cut card comes out where the shoe was cut, and is no card of either hand.
            if (left.Count == shoe.Cut)
                sequence.Add(new Card(14, 0, 0, left.Count));
            var at = chance.Next(left.Count);
            var card = Card.Of(left[at], left.Count - 1);
            left.RemoveAt(at);
            sequence.Add(card);
            return card;
        }
    }

    public override void Keep(Turn turn, TablePlace place, Drawn drawn)
    {
        var shoe = Open(turn, place);
        List<int> left = [.. shoe.Cards];
        foreach (var card in drawn.Facts["poker_info"]!["round_seq"]!.Deserialize<Card[]>(Names)!)
            if (card.Suit > 0)
                left.Remove(card.Number);
        var round = new BaccaratRound(
            drawn.Hits[0],
            drawn.Hits.Contains(Spot.PlayerPair),
            drawn.Hits.Contains(Spot.BankerPair),
            drawn.Facts["script"]!["player_point"]!.GetValue<int>(),
            drawn.Facts["script"]!["banker_point"]!.GetValue<int>()
        );
        var next = shoe with { Cards = left, IsNew = false, Rounds = [.. shoe.Rounds, round] };
        var isEmpty = left.Count < shoe.Cut || next.Rounds.Count >= MostRounds || turn.House.Wish == NewShoe;
        turn.Store.Save($"{place}", isEmpty ? Shuffle(turn) : next);
    }

    public override object History(Turn turn, TablePlace place) => BaccaratRoads.Of(Open(turn, place).Rounds);

    /// <summary>No card of the coming round, but how many are left.</summary>
    public override JsonObject? TellBefore(Turn turn, TablePlace place)
    {
        var shoe = Open(turn, place);
        return JsonSerializer
            .SerializeToNode(
                new { script = new { player_result = (Card[])[new Card(0, 0, 0, shoe.Cards.Count)] }, deck = Deck(shoe) },
                Names
            )!
            .AsObject();
    }

    /// <summary>Whoever bets most on a side squeezes its cards.</summary>
    public override bool MayShow(Table table, string uid) =>
        table.Status == Table.Show
        && new[] { Spot.Player, Spot.Banker }.Any(spot =>
            table.Stakes.GetValueOrDefault(uid)?[spot] is > 0 and var own && table.Stakes.Values.All(stakes => stakes[spot] <= own)
        );

    /// <summary>Nobody waits for the time that a quick hand has left. The first two cards are peeled in one go.</summary>
    public override Table After(Table table, string uid, Fields gesture)
    {
        var card = gesture.Text("dragPoint").LastOrDefault();
        if (!gesture.Flag("open") || card is < '0' or > '2' || table.Opened.Contains($"{uid} {card}"))
            return table;
        var isLast = card == '2' || table.Opened.Contains($"{uid} {(card == '0' ? 1 : 0)}");
        var taken = Math.Clamp(gesture.Int("processTime") + 1, 1, LongestPeel);
        return table with { Opened = [.. table.Opened, $"{uid} {card}"], Until = table.Until - (isLast ? LongestPeel - taken : 0) };
    }

    public override IEnumerable<object> Gestures(Random chance) =>
        Enumerable
            .Range(0, 3)
            .Select(card => new
            {
                dragPoint = $"{Corners[chance.Next(Corners.Length)]}{card}",
                open = chance.Next(2) == 0,
                rotate = false,
                processTime = chance.Next(1, 4),
            });

    public override int Favourite(Random chance) =>
        chance.Next(10) switch
        {
            < 4 => Spot.Player,
            < 8 => Spot.Banker,
            8 => Spot.Tie,
            _ => chance.Next(Spot.PlayerPair, Spot.BankerPair + 1),
        };

    public override bool IsOtherSide(int spot, long[] stakes) =>
        (spot == Spot.Player && stakes[Spot.Banker] > 0) || (spot == Spot.Banker && stakes[Spot.Player] > 0);

    /// <summary>Whether the banker takes a third card; the player's is null when he stands.</summary>
    public static bool Draws(int banker, int? third) =>
        third is null
            ? banker <= 5
            : banker switch
            {
                <= 2 => true,
                3 => third != 8,
                4 => third is >= 2 and <= 7,
                5 => third is >= 4 and <= 7,
                6 => third is 6 or 7,
                _ => false,
            };

    static int Points(List<Card> hand) => hand.Sum(static card => card.Point) % 10;

    static readonly JsonSerializerOptions Names = new() { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower };

    /// <summary>Others have played here before anybody looked, so that the first shoe is half gone.</summary>
    Shoe Open(Turn turn, TablePlace place)
    {
        var shoe = turn.Store.Load<Shoe>($"{place}");
        if (shoe.Cards.Count > 0)
            return shoe;
        turn.Store.Save($"{place}", Shuffle(turn));
        for (var rounds = turn.House.Wish == NewShoe ? 0 : turn.Chance("baccarat").Next(8, 36); rounds > 0; rounds--)
            Keep(turn, place, Draw(turn, place, new Table()));
        return turn.Store.Load<Shoe>($"{place}");
    }

    /// <summary>The first card is turned over, and tells how many more are put away unseen.</summary>
    static Shoe Shuffle(Turn turn)
    {
        var chance = turn.Chance("baccarat");
        List<int> cards = [.. Enumerable.Range(0, 52 * Decks).Select(static card => card % 52)];
        var first = cards[chance.Next(cards.Count)];
        List<int> burnt = [first];
        cards.Remove(first);
        for (var i = Card.Of(first, 0).Point is 0 ? 10 : Card.Of(first, 0).Point; i > 0; i--)
        {
            var at = chance.Next(cards.Count);
            burnt.Add(cards[at]);
            cards.RemoveAt(at);
        }

        return new Shoe
        {
            Cards = cards,
            Cut = chance.Next(LeastBehindCut, MostBehindCut),
            Burnt = [.. burnt],
            IsNew = true,
        };
    }

    static object Deck(Shoe shoe) =>
        new { burn_num = shoe.Burnt.Length, burn_seq = shoe.Burnt.Select(static (card, i) => Card.Of(card, 52 * Decks - 1 - i)) };

    /// <summary>Residue: how many are left in the shoe. No card at all has none.</summary>
    readonly record struct Card(int Value, int Suit, int Point, int Residue)
    {
        public int Number => (Suit - 1) * 13 + Value - 1;

        public static Card Of(int number, int residue) =>
            new(number % 13 + 1, number / 13 + 1, number % 13 < 9 ? number % 13 + 1 : 0, residue);
    }
}

/// <param name="Winner">The place that won.</param>
sealed record BaccaratRound(int Winner, bool PlayerPair, bool BankerPair, int PlayerPoint, int BankerPoint);
