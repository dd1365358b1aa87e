namespace Zelk.Sheets;

/// <summary>The dragon-boat race: small suns that stay, and a drum that adds strokes.</summary>
public static class SunoletSheet
{
    public static readonly CoinSheet Coins = new()
    {
        OnceIn = 21, Prizes = [new(1, 6200), new(2, 2200), new(3, 900), new(5, 400), new(8, 150)],
        Jackpots = [new(0, 3), new(0, 12), new(50, 30), new(20, 50), new(10, 60)],
    };

    /// <summary>Once in so many respins a cell stops on the drum, which adds one.</summary>
    public const int DrumOnceIn = 90;

    public static readonly SlotSheet Sheet = new("1017", "Sunolet")
    {
        Face = new("🛶", 0x3FA67E, 0x10483A),
        Symbols =
        [
            new('W', SymbolKind.Wild), new('C', SymbolKind.Scatter) { Games = CoinSheet.Games, Feature = SlotSheet.BonusGameFeature, Rank = "Jackpot", Words = "sunolet.sun" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20] },
            new('D', SymbolKind.Plain, 50, 180, 750), new('H', SymbolKind.Plain, 30, 110, 400),
            new('L', SymbolKind.Plain, 22, 85, 320), new('P', SymbolKind.Plain, 18, 65, 240),
            new('A', SymbolKind.Plain, 11, 40, 130), new('K', SymbolKind.Plain, 10, 30, 100),
            new('Q', SymbolKind.Plain, 7, 25, 80), new('J', SymbolKind.Plain, 6, 20, 65),
        ],
        Strips =
        [
            "LHCCCDKKKSKQJHQPAJQPAKAJSQQLPADJJHQLJQCCJPA",
            "SWHJKPAQJPAPKKCQJJCCCWQDKHLWQJKDJQLQLHLAADP",
            "CDPKDWQQSJCCCHALPQJSWHKKJAAALQWKAJQLJLKJPHQHP",
            "AJPSQLCKKDLWQCCAKJQHJDJDQKJJPAPAQKWHQLHWLAP",
            "AJPCCCKHPACJQQQKQKJSDKJDHAPSQHLJLJPQKJKLQPLAA",
        ],
        FreeStrips =
        [
            "DHPHQJKKAQJAJLKPQAPSKLHDQKJQJJPQAAHLDJQ",
            "JLKPDHQDQHADPHDQQPWQJJAQLKWSJJLHKWKPLAKJA",
            "JAQKHWDQJLDJPAQHLAWHAJKQWLPDHQKSAJJKLPHKPQ",
            "JDJPDJJLDPWKQAQHAWLHQQALHKJDQLKSJPKHQAWPKA",
            "PKKKQQPDHJADPJAAQKJPLDHQALJJQJJHPLQLQAKHSK",
        ],
        Attachments = [],
        Pools = CoinSheet.Pools,
        WholeWindowOnceIn = 4000,
        WholeWindowPays = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
