namespace Zelk.Sheets;

/// <summary>A game that the lobby offers.</summary>
/// <param name="Kind">0 slot machine, 1 table, 2 fish machine.</param>
/// <param name="Scene">The scene of its main game.</param>
public sealed record Game(string Id, int Kind, string Scene)
{
    /// <summary>Shown on its tile, over its two colours.</summary>
    public string Emoji { get; init; } = "🎰";

    public uint Top { get; init; } = 0x7C4DC9;

    public uint Foot { get; init; } = 0x35186B;

    public int Rows { get; init; } = 3;

    public int Columns { get; init; } = 5;

    /// <summary>The scenes of its free games and of its bonus game, where it has them.</summary>
    public string FreeGameScene { get; init; } = "";

    public string BonusGameScene { get; init; } = "";

    /// <summary>Machines in each of its halls.</summary>
    public int Machines { get; init; } = 60;

    public bool IsNew { get; init; }

    /// <summary>The key of its name.</summary>
    public string NameKey => $"game{Id}";
}

/// <summary>All games, in the lobby's order.</summary>
public static class Games
{
    public static readonly Game[] All =
    [
        new("2001", 0, "Dunmora_MainGame") { Emoji = "🐉", Top = 0xE0455A, Foot = 0x7A1020, FreeGameScene = "Dunmora_FreeGame" },
        new("2002", 0, "Ostrevy_MainGame") { Emoji = "🎷", Top = 0x2F8CFF, Foot = 0x124A9B, FreeGameScene = "Ostrevy_FreeGame", IsNew = true },
    ];

    public static Game? Find(string id) => Array.Find(All, game => game.Id == id);
}
