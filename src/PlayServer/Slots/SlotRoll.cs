namespace Zelk.PlayServer;

/// <summary>A player's last spin on a title, and the free games that are still to come. What is open here is owed.</summary>
sealed record SlotRoll
{
    public string SpinId { get; init; } = "";

    public long Bet { get; init; }

    /// <summary>Of the spin itself, or of the whole series when it was a free game.</summary>
    public long Win { get; init; }

    public bool WasFree { get; init; }

    public int FreeTotal { get; init; }

    public int FreeLeft { get; init; }

    /// <summary>How often the win has been doubled, or tried to.</summary>
    public int Doubles { get; init; }

    /// <summary>What the machine showed, and the last free game, row by row.</summary>
    public int[] Window { get; init; } = [];

    public int[] FreeWindow { get; init; } = [];

    public bool IsInFreeGames => FreeLeft > 0;

    public static SlotRoll Of(Turn turn, string uid, string gameId) => turn.Store.Load<SlotRoll>($"{uid}/{gameId}");

    public static string NewId(Turn turn, Random chance) => $"{turn.Now:x}{chance.NextInt64(1L << 40):x10}";

    public void Keep(Turn turn, string uid, string gameId)
    {
        turn.IsOnce = true;
        turn.Store.Save($"{uid}/{gameId}", this);
    }

    /// <summary>As the game wants to hear of it when it comes back.</summary>
    public object? Describe() => SpinId.Length == 0 ? null : new
    {
        randType = Doubles > 0 ? "dg" : WasFree ? "fg" : "mg",
        fgRemainder = FreeLeft,
        fgTotalTimes = FreeTotal,
        bgRemainder = 0,
        bgTotalTimes = 0,
        allTotalWin = Win,
        bet = Bet,
        spinId = SpinId,
        symbolRecord = new { mg = new { symbol = Window }, fg = new { symbol = FreeWindow } },
    };
}
