namespace Zelk.Sheets;

/// <summary>The dragon-boat race: small suns that stay, and a drum that adds strokes.</summary>
public static class SunoletSheet
{
    public static readonly CoinSheet Coins = new()
    {
        OnceIn = 20,
        Strip = "C..C.C..S.C..C.C..C.C..C.C..S.C..C.C..C.",
        ScoreList = [new(1, 6200), new(2, 2200), new(3, 900), new(5, 400), new(8, 150)],
        Jackpots = [new(0, 3), new(0, 5), new(50, 30), new(20, 50), new(10, 67)],
    };

    /// <summary>Once in so many respins a cell stops on the drum, which adds one.</summary>
    public const int DrumOnceIn = 90;

    public static readonly SlotSheet Sheet = CoinSheet.Machine(
        "1017",
        "Sunolet",
        new("🛶", 0x3FA67E, 0x10483A),
        "sunolet.sun",
        [
            "LHCCCDKKKSKQJHQPAJQPAKAJSQQLPADJJHQLJQCCJPA",
            "SWHJKPAQJPAPKKCQJJCCCWQDKHLWQJKDJQLQLHLAADP",
            "CDPKDWQQSJCCCHALPQJSWHKKJAAALQWKAJQLJLKJPHQHP",
            "AJPSQLCKKDLWQCCAKJQHJDJDQKJJPAPAQKWHQLHWLAP",
            "AJPCCCKHPACJQQQKQKJSDKJDHAPSQHLJLJPQKJKLQPLAA",
        ],
        [
            "DHPHQJKKAQJAJLKPQAPSKLHDQKJCCCPQAAHLDJQ",
            "JLKPDHQDQHADPHDQQPWCCCAQLKWSJJLHKWKPLAKJA",
            "JAQKHWDQJLDJPAQHLAWHAJKQWLPDHQKSACCCLPHKPQ",
            "JDJPDJJLDPWKCCCHAWLHQQALHKJDQLKSJPKHQAWPKA",
            "PKKKQQPDHJADPJAAQKJPLDHQALJJCCCHPLQLQAKHSK",
        ]
    );
}
