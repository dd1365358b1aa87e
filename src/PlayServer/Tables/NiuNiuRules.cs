using System.Text.Json;
using System.Text.Json.Nodes;
using Zelk.Sheets;
using static Zelk.Sheets.NiuNiuSheet;

namespace Zelk.PlayServer;

/// <summary>Five cards for everybody who has bet, and five for the dealer: the better bull takes the stakes.</summary>
sealed class NiuNiuRules : TableRules
{
    const string Dealer = "";

    /// <summary>What the house keeps of a win, in hundredths.</summary>
    const int Commission = 5;

    const int Remembered = 20;

    /// <summary>Seconds in which the quickest of the made-up players finds his niu.</summary>
    const int Quickest = 3;

    public override TableSheet Sheet => NiuNiuSheet.Sheet;

    public override Dictionary<string, Func<Drawn, bool>> Moments { get; } =
        new()
        {
            ["niu-niu"] = static drawn => HandsOf(drawn).Any(static hand => hand.Key != Dealer && hand.Value.BestRank == NiuNiu),
            ["five pictures"] = static drawn => HandsOf(drawn).Any(static hand => hand.Key != Dealer && hand.Value.BestRank == Special),
            ["no niu"] = static drawn => HandsOf(drawn).All(static hand => hand.Key == Dealer || hand.Value.BestRank == 0),
            ["three stakes lost"] = static drawn => HandsOf(drawn).All(static hand => hand.Key == Dealer == hand.Value.BestRank >= NiuNiu),
        };

    readonly record struct Card(int Value, int Suit, int Point)
    {
        public static Card Of(int number) => new(number % 13 + 1, number / 13 + 1, Math.Min(10, number % 13 + 1));

        /// <summary>Decides between bulls of the same strength.</summary>
        public int Weight => Value * 4 - Suit;
    }

    /// <param name="Best">The niu first; the card that decides is the last.</param>
    /// <param name="Chosen">As the player has laid it.</param>
    sealed record Hand(Card[] Dealt, Card[] Best, Card[] Chosen, bool IsSorted = false)
    {
        public int BestRank => RankOf(Best);

        public int Rank => RankOf(Chosen);

        /// <summary>The highest card outside the niu. Where there is none, it doesn't matter how the cards were laid.</summary>
        int Highest => (Rank is > 0 and < Special ? Chosen[Niu..] : Chosen).Max(static card => card.Weight);

        public bool Beats(Hand other) => (Rank, Highest).CompareTo((other.Rank, other.Highest)) > 0;
    }

    sealed record Past : IKept
    {
        public static string KeptAs => "NiuNiuRules.Past";

        /// <summary>For each round who won, the dealer or the players, and with what.</summary>
        public List<Column[]> Rounds { get; init; } = [];
    }

    sealed record Column(string Type, int Rank);

    /// <summary>Without stakes there is nothing to deal for.</summary>
    public override bool Skips(Turn turn, TablePlace place, Table table, string status) => status != Table.Bet && table.Stakes.Count == 0;

    public override int SecondsOf(TablePhase phase, Table table) =>
        phase.Status switch
        {
            "deal" => phase.Seconds + table.Stakes.Count / 3,
            "compare" => phase.Seconds + table.Stakes.Count,
            _ => base.SecondsOf(phase, table),
        };

    public override Drawn Draw(Turn turn, TablePlace place, Table table) =>
        new([200], [], JsonSerializer.SerializeToNode(Deal(turn.Chance("niu-niu"), table.Stakes.Keys))!.AsObject());

    static Dictionary<string, Hand> Deal(Random chance, IEnumerable<string> players)
    {
        var cards = Enumerable.Range(0, 52).ToArray();
        chance.Shuffle(cards);
        return players
            .Append(Dealer)
            .Select((uid, i) => (uid, Hand: Sorted([.. cards.Skip(i * NiuNiuSheet.Hand).Take(NiuNiuSheet.Hand).Select(Card.Of)])))
            .ToDictionary(static hand => hand.uid, static hand => hand.Hand);
    }

    /// <summary>What a round was is known only when all have laid their cards.</summary>
    public override void Keep(Turn turn, TablePlace place, Drawn drawn) { }

    public override object History(Turn turn, TablePlace place) => new { history = Rounds(turn, place).AsEnumerable().Reverse() };

    public override long WinOf(Table table, string uid, long[] stakes)
    {
        var hands = HandsOf(table.Result!);
        var (own, dealer, stake) = (hands[uid], hands[Dealer], stakes.Sum());
        return own.Beats(dealer) ? stake + stake * TimesOf(own.Rank) * (100 - Commission) / 100 : stake - stake * TimesOf(dealer.Rank);
    }

    public override int Favourite(Random chance) => 0;

    /// <summary>Everybody sees the cards when they are dealt, and again when they are compared.</summary>
    public override void Entered(Turn turn, TablePlace place, Table table)
    {
        if (table.Status is "deal" or "compare")
            turn.Say(place.Line, "round", Round(turn, place, table));
        if (table.Status != Sheet.PaysIn)
            return;
        turn.Say(
            place.Line,
            "settlement",
            new
            {
                prize = Prizes(turn, place, table),
                playerList = TableLine.PlayersOf(turn, place, table),
                table.SpinId,
            }
        );
        Remember(turn, place, HandsOf(table.Result!));
    }

    /// <summary>Others have played here before anybody looked.</summary>
    static List<Column[]> Rounds(Turn turn, TablePlace place)
    {
        var past = turn.Store.Load<Past>($"{place}").Rounds;
        if (past.Count > 0)
            return past;
        var chance = turn.Chance("niu-niu before");
        past =
        [
            .. Enumerable
                .Range(0, Remembered)
                .Select(_ => ColumnOf(Deal(chance, Enumerable.Range(1, chance.Next(1, 4)).Select(static player => $"{player}")))),
        ];
        turn.Store.Save($"{place}", new Past { Rounds = past });
        return past;
    }

    static void Remember(Turn turn, TablePlace place, Dictionary<string, Hand> hands) =>
        turn.Store.Save($"{place}", new Past { Rounds = [ColumnOf(hands), .. Rounds(turn, place).Take(Remembered - 1)] });

    static Column[] ColumnOf(Dictionary<string, Hand> hands)
    {
        var dealer = hands[Dealer];
        return
        [
            new("dealer", dealer.Rank),
            .. hands
                .Where(static hand => hand.Key != Dealer)
                .Select(hand => new Column(hand.Value.Beats(dealer) ? "player" : "none", hand.Value.Rank)),
        ];
    }

    /// <summary>
    /// Takes the hand in the order in which the player has laid it. When all have, nobody waits for the clock.
    /// </summary>
    public override object? Sort(Call call, TablePlace place, Table table)
    {
        if (table.Status != "sort" || !table.Stakes.ContainsKey(call.Uid))
            return null;
        var hands = HandsOf(table.Result!);
        Card[] laid =
        [
            .. call.Body.Maps("sortHand").Select(static card => new Card(card.Int("value"), card.Int("suit"), card.Int("point"))),
        ];
        if (!laid.OrderBy(static card => card.Weight).SequenceEqual(hands[call.Uid].Dealt.OrderBy(static card => card.Weight)))
            return call.Refuse("258.003", "BET0004");
        hands[call.Uid] = hands[call.Uid] with { Chosen = laid, IsSorted = true };
        table = table with { Result = table.Result! with { Facts = JsonSerializer.SerializeToNode(hands)!.AsObject() } };
        TableRounds.Keep(call, place, table);
        call.Say(place.Line, "sorted", new { uid = call.Uid });
        if (hands.All(static hand => hand.Key == Dealer || hand.Value.IsSorted || Cast.Has(hand.Key)))
            TableRounds.Next(call, place, table with { Until = call.Now });
        return new { };
    }

    /// <summary>One takes longer than the other, and all lay the best hand.</summary>
    public override void Lay(Turn turn, TablePlace place, Table table, string uid)
    {
        if (table.Status == "sort" && turn.Now - table.Since == Quickest + uid[^1] % 5)
            turn.Say(place.Line, "sorted", new { uid });
    }

    public override JsonNode? TellOf(Table table, string uid) =>
        table.Result is { } drawn && HandsOf(drawn).GetValueOrDefault(uid) is { } hand
            ? new JsonObject
            {
                ["bestRank"] = hand.BestRank,
                ["hand"] = Tell(Seen(table, hand)),
                ["bestHand"] = Tell(hand.Best),
            }
            : new JsonObject();

    public override object? TellOpen(Turn turn, TablePlace place, Table table) =>
        table.Status == "compare" || table.Status == Sheet.PaysIn ? Round(turn, place, table) : null;

    /// <summary>The best order of a hand: a niu first where there is one, and the strongest card at the end.</summary>
    static Hand Sorted(Card[] dealt)
    {
        var best = (
            from i in Enumerable.Range(0, dealt.Length)
            from j in Enumerable.Range(i + 1, dealt.Length - i - 1)
            let two = new[] { dealt[i], dealt[j] }.OrderBy(static card => card.Weight)
            select (Card[])[.. dealt.Where((_, place) => place != i && place != j), .. two]
        ).MaxBy(static order => (RankOf(order), order[^1].Weight))!;
        return new Hand(dealt, best, best);
    }

    /// <summary>What a hand is worth in the order in which it lies.</summary>
    static int RankOf(Card[] cards)
    {
        if (Array.TrueForAll(cards, static card => card.Value > 10))
            return Special;
        if (cards.Take(Niu).Sum(static card => card.Point) % 10 != 0)
            return 0;
        return cards.Sum(static card => card.Point) % 10 is > 0 and var points ? points : NiuNiu;
    }

    static Dictionary<string, Hand> HandsOf(Drawn drawn) => drawn.Facts.Deserialize<Dictionary<string, Hand>>()!;

    /// <summary>The cards lie as they were dealt until they are laid: else the first three would always be the niu.</summary>
    static Card[] Seen(Table table, Hand hand) => table.Status is "deal" or "sort" && !hand.IsSorted ? hand.Dealt : hand.Chosen;

    static JsonArray Tell(Card[] cards) =>
        new([
            .. cards.Select(static card => new JsonObject
            {
                ["value"] = card.Value,
                ["suit"] = card.Suit,
                ["point"] = card.Point,
            }),
        ]);

    /// <summary>By the numbers of the seats, and the dealer behind them.</summary>
    static object Round(Turn turn, TablePlace place, Table table)
    {
        var hands = HandsOf(table.Result!);
        var bySeat = BySeat(turn, place).Append(Dealer).Select(uid => uid is null ? null : hands.GetValueOrDefault(uid)).ToArray();
        return new
        {
            deal = bySeat.Select(static hand => hand is null ? null : new { hand = Tell(hand.Dealt) }),
            hand_info = bySeat.Select(hand =>
                hand is null
                    ? null
                    : new
                    {
                        cur_type_rank = RankOf(Seen(table, hand)),
                        best_type_rank = hand.BestRank,
                        cur_hand = Tell(Seen(table, hand)),
                        best_hand = Tell(hand.Best),
                    }
            ),
            prize = Prizes(turn, place, table),
            bankerWin = -table.Stakes.Sum(pair => place.Rules.WinOf(table, pair.Key, pair.Value) - pair.Value.Sum()),
        };
    }

    /// <summary>1 is paid by the dealer, 2 pays him. What all have won and lost, the dealer too, adds up to nothing.</summary>
    static object[] Prizes(Turn turn, TablePlace place, Table table) =>
        [
            .. BySeat(turn, place)
                .Select(uid =>
                    uid is not null
                    && table.Stakes.GetValueOrDefault(uid) is { } stakes
                    && place.Rules.WinOf(table, uid, stakes) - stakes.Sum() is var won
                        ? new { type = won > 0 ? 1 : 2, total_win = won }
                        : new { type = 0, total_win = 0L }
                ),
        ];

    static IEnumerable<string?> BySeat(Turn turn, TablePlace place)
    {
        var people = Sitter.Around(turn, place);
        return Enumerable.Range(1, place.Sheet.Seats).Select(chair => people.Find(person => person.Chair == chair)?.Uid);
    }
}
