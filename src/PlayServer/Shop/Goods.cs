namespace Zelk.PlayServer;

/// <summary>Something that the store sells, with what it brings.</summary>
sealed record Good(string Id, int Price, long Gold)
{
    const int PointsPerUnit = 10;

    public long Diamond { get; init; }

    /// <summary>More gold than the price alone would bring.</summary>
    public int Percent { get; init; }

    public bool IsHot { get; init; }

    /// <summary>The level of the chest that comes by mail; 0 for none.</summary>
    public int Chest { get; init; }

    /// <summary>Free spins, which come by mail, too.</summary>
    public Voucher? Voucher { get; init; }

    public long GoldBonus => Gold * Percent / 100;

    public long AllGold => Gold + GoldBonus;

    public int VipPoint => Price * PointsPerUnit;
}

static class Goods
{
    /// <summary>As prices are written, and by its code.</summary>
    public const string Currency = "US$",
        CurrencyCode = "USD";

    public static readonly Good[] Gold =
    [
        new("gold1", 1, 100_000),
        new("gold2", 3, 320_000),
        new("gold3", 5, 550_000) { Percent = 10 },
        new("gold4", 10, 1_150_000)
        {
            Percent = 15,
            IsHot = true,
            Voucher = new(Room: 0, Voucher.AllGames, "betStage4", Remaining: 20, Total: 20),
        },
        new("gold5", 20, 2_400_000) { Percent = 20, Diamond = 50 },
        new("gold6", 50, 6_300_000) { Percent = 25, Diamond = 150 },
        new("gold7", 75, 9_800_000)
        {
            Percent = 30,
            Diamond = 250,
            Chest = 2,
        },
        new("gold8", 100, 13_500_000)
        {
            Percent = 40,
            Diamond = 400,
            Chest = 3,
        },
    ];

    /// <summary>Beside the others, for who wants only a little.</summary>
    public static readonly Good[] Extras = [new("extra1", 2, 200_000) { Percent = 5 }, new("extra2", 7, 800_000) { Percent = 12 }];

    public static Good? Find(string id) =>
        Array.Find(Gold, good => good.Id == id) ?? Array.Find(Extras, good => good.Id == id) ?? Packs.Find(id)?.Good;

    /// <summary>Chests are letters that have to be opened.</summary>
    public static void SendChest(Turn turn, string uid, int level) =>
        Mails.Send(
            turn,
            uid,
            new Letter("letter.chest", "letter.chestText")
            {
                Kind = "treasureBox",
                TreasureLevel = level,
                Chip = level * 50_000,
                Diamond = level * 15,
            }
        );
}
