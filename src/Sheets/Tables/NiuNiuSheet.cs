namespace Zelk.Sheets;

public static class NiuNiuSheet
{
    /// <summary>Cards in a hand, and how many of them make a niu.</summary>
    public const int Hand = 5,
        Niu = 3;

    /// <summary>What a hand of pictures is called; one above a plain niu-niu.</summary>
    public const int NiuNiu = 10,
        Special = 11;

    public static readonly TableSheet Sheet = new("9006", "NiuNiu")
    {
        Face = new("🐂", 0xA8382A, 0x4A120C),
        Machines = 12,
        Seats = 4,
        Line = GameLine.Socket,
        Jackpots = JackpotFamily.None,
        MostBet = 50_000,
        Cover = 3,
        Spots = [new("stake", 0, 50_000)],
        Round = [new("bet", 15), new("deal", 3), new("sort", 14), new("compare", 4), new("prize", 7)],
        DrawsIn = "deal",
        PaysIn = "prize",
    };

    /// <summary>How many stakes the better hand brings.</summary>
    public static int TimesOf(int type) =>
        type switch
        {
            >= NiuNiu => 3,
            >= 7 => 2,
            _ => 1,
        };
}
