/*
 * Turns a slot sheet into the pay table of an older machine, with symbols named by rank instead of
 * by their place in the sheet. Of pairs symbols with ranks, parts the plain ones from the
 * scatters, and derives the prizes and games from these two groups. SymbolRankParameter lists the
 * same ranks under their places written as text, and RankOf finds one by such a key.
 */
using SlotModule;
using Zelk.Sheets;

/// <summary>The bets of a room, from the lowest to the highest.</summary>
public readonly record struct ChildBets(double[] Bet);

/// <summary>What an older machine pays, and which games it brings.</summary>
public sealed record PayTableParameter
{
    /// <summary>
    /// One entry for each room, in the order of Rooms.All.
    /// </summary>
    public ChildBets[] Bets { get; init; } = [];

    public PayLine[] PayLines { get; init; } = [];

    /// <summary>In parts of the bet that falls on a line; scatters, and whole windows, in whole bets.</summary>
    public PayPrize[] LinePrizes { get; init; } = [];

    public PayPrize[] ScatterPrizes { get; init; } = [];

    public AllOfAKindPrize[] AllOfAKindPrizes { get; init; } = [];

    public MixedKindPrize[] MixedKindPrizes { get; init; } = [];

    /// <summary>
    /// Of doesn't fill this, so it stays empty in a table made from a sheet.
    /// </summary>
    public FeatureGame[] LineFeatureGames { get; init; } = [];
    public FeatureGame[] ScatterFeatureGames { get; init; } = [];

    public static PayTableParameter Of(SlotSheet sheet)
    {
        // Runs parallel to the sheet's symbols: the rank at a place belongs to the symbol at that
        // place.
        var ranks = RandEngineProxy.ServerSymbolRank(sheet);
        // A sheet without a row in the games table has no scenes, and its feature games then get
        // an empty scene name.
        var scenes = GameTables.Games.Find(sheet.Id) is null ? [] : SlotScene.ScenesOf(sheet.Id);
        var symbols = sheet.Symbols.Select((symbol, place) => (symbol, rank: ranks[place])).ToArray();
        var (plain, scatters) = (
            Array.FindAll(symbols, static row => row.symbol.Kind == SymbolKind.Plain),
            Array.FindAll(symbols, static row => row.symbol.Kind == SymbolKind.Scatter)
        );
        // Whole-window pays are matched to the plain symbols by order, and Zip drops what is left
        // over on the longer side. A family takes the rank of its first letter; NumberOf counts
        // from 1, hence the 1 taken off. For scatters the place in Games is the number of symbols:
        // 0, 0, 0, 10 means that three of them bring 10 games.
        return new()
        {
            Bets = [.. Rooms.All.Select(room => new ChildBets([.. sheet.BetsIn(room)]))],
            PayLines = [.. SlotModule.PayTable.LinesOf(sheet).Select(static cells => new PayLine(cells))],
            LinePrizes = [.. plain.SelectMany(row => Prizes(row.rank, row.symbol, sheet.Fewest))],
            ScatterPrizes = [.. scatters.SelectMany(static row => Prizes(row.rank, row.symbol, 0))],
            AllOfAKindPrizes =
            [
                .. plain.Zip(sheet.WholeWindowPays, static (row, pays) => new AllOfAKindPrize(row.rank, pays, "slot.wholeWindow")),
            ],
            MixedKindPrizes =
            [
                .. sheet.Families.Select(family => new MixedKindPrize(
                    ranks[sheet.NumberOf(family.Letters[0]) - 1],
                    family.Pays,
                    family.Words
                )),
            ],
            ScatterFeatureGames =
            [
                .. scatters.SelectMany(row =>
                    row.symbol.Games.Index()
                        .Where(static games => games.Item > 0)
                        .Select(games => new FeatureGame(
                            row.symbol.Feature == SlotSheet.FreeGameFeature
                                ? FeatureGame.FeatureGameType.FreeGame
                                : FeatureGame.FeatureGameType.BonusGame,
                            row.rank,
                            games.Index,
                            games.Item,
                            scenes.FirstOrDefault(scene => scene.KindID == row.symbol.Feature).FeatureGameScene ?? ""
                        ))
                ),
            ],
        };

        // Places are counted before the zeros are dropped, so each prize keeps its right count.
        // With fewest 3, pays of 5, 0, 50 give 5 for three symbols and 50 for five. Scatters pass
        // 0, so their place is the count itself.
        static IEnumerable<PayPrize> Prizes(SymbolRank rank, SlotSymbol symbol, int fewest) =>
            symbol.Pays.Index().Where(static pays => pays.Item > 0).Select(pays => new PayPrize(rank, fewest + pays.Index, pays.Item));
    }
}

/// <summary>A symbol as an older server writes it.</summary>
public readonly record struct ServerSymbolRank(string KeyString, SymbolRank Rank);

/// <summary>All of a machine's symbols.</summary>
public sealed record SymbolRankParameter(params ServerSymbolRank[] ServerSymbolRank)
{
    /// <summary>The sheet's symbols, numbered from 0 on.</summary>
    public static SymbolRankParameter Of(SlotSheet sheet) =>
        new([.. RandEngineProxy.ServerSymbolRank(sheet).Select(static (rank, place) => new ServerSymbolRank($"{place}", rank))]);

    /// <summary>None for a key that no symbol has.</summary>
    public SymbolRank RankOf(string key) => Array.Find(ServerSymbolRank, symbol => symbol.KeyString == key).Rank;
}
