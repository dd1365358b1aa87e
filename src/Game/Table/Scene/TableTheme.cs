using Zelk.Sheets;

namespace BetGameModule;

/// <summary>Where a place to bet lies on the cloth, and what is written there.</summary>
/// <param name="Color">0 for a place without a look of its own, such as a line between two numbers.</param>
/// <param name="Text">Empty for the name that the sheet's key has.</param>
/// <param name="Lift">How much higher than usual the player's own stake lies, so that nothing is hidden below it.</param>
/// <param name="Spread">Between the stakes of two others, as a share of the width.</param>
/// <param name="Row">At a table for so many the others' stakes lie beside the player's own, each on the side of its seat.</param>
/// <param name="HasHeaps">The others' stakes are small heaps beside the player's own, so that none hides another.</param>
/// <param name="Label">So much of a low place's left is written on. Its heaps lie in one row along the lower edge.</param>
public readonly record struct SpotPlace(
    float X,
    float Y,
    float Width,
    float Height,
    uint Color,
    string Text = "",
    float Lift = 0,
    float Spread = 0.17f,
    int Row = 0,
    bool HasHeaps = false,
    float Label = 0
)
{
    /// <summary>Every player's stakes have room beside each other.</summary>
    public bool IsWide => Width >= 110;

    /// <summary>Chips can't lie under its name, only beside it.</summary>
    public bool IsLow => Height < 80 && Color > 0;

    /// <summary>A name and chips have hardly room beside each other.</summary>
    public bool IsTight => IsLow && Width is >= 110 and < 200;
}

/// <summary>How a table looks and sounds; its rules stand in its sheet.</summary>
public sealed record TableTheme
{
    public required TableColors Colors { get; init; }

    /// <summary>Of the strip above, and of panels.</summary>
    public required Palette Palette { get; init; }

    /// <summary>In the sheet's order.</summary>
    public required SpotPlace[] Spots { get; init; }

    public required AudioClip Music { get; init; }

    /// <summary>At which pitch the bells of wins are in its key.</summary>
    public float Bells { get; init; } = 1;

    /// <summary>What only this game sounds like, by the names under which it asks for it.</summary>
    public (string Key, AudioClip Clip)[] Sounds { get; init; } = [];

    /// <summary>The game itself calls the end of the bets, and no bell is heard beside it.</summary>
    public bool CallsEnd { get; init; }

    /// <summary>An older table: seats, chips, clock and buttons are those of its own generation, and its game brings them.</summary>
    public bool IsOlder { get; init; }
}

/// <summary>A table's parts, as they stand before a game adds its own.</summary>
public sealed record TableParts
{
    public required SceneObject Scene { get; init; }

    public required Managers Managers { get; init; }

    public required TableSheet Sheet { get; init; }

    public required TableTheme Theme { get; init; }

    public required BetGameTableProxy Table { get; init; }

    public required BetGameEntry Entry { get; init; }

    public required BetGameGetTableInfo Info { get; init; }

    public required BetGameGetTableHistory History { get; init; }

    /// <summary>What is pushed while the player sits there.</summary>
    public required BetGameTableDataBaseProxy Pushes { get; init; }

    public required BetGameBroadcastMsg Broadcast { get; init; }

    public required BetGamePlayerController Seats { get; init; }

    public required BetGameSelfProxy Own { get; init; }

    public required BetGameSelfBetController Bets { get; init; }

    public required BetGameBetTipsGroup Tips { get; init; }

    public required TipsManager Messages { get; init; }

    public required BetAudioManager Sounds { get; init; }

    /// <summary>
    /// The places to bet on, in the sheet's order. It stands aside while a game shows something else on the table.
    /// </summary>
    public required SceneObject Layout { get; init; }

    public required TableSpot[] Spots { get; init; }

    /// <summary>Above the cloth and what is bet on it.</summary>
    public required SceneObject Stage { get; init; }

    /// <summary>Where chips come from and go to that no player has.</summary>
    public required SceneObject Dealer { get; init; }

    public required ChipFlights Flights { get; init; }

    /// <summary>Below, beside the chips.</summary>
    public required SceneObject Bar { get; init; }

    /// <summary>What the players say to each other.</summary>
    public required CannedMsgDataBaseProxy Chat { get; init; }

    /// <summary>The table's own line; none where it is spoken to as all else is.</summary>
    public BetGameSocketIOProxy? Door { get; init; }

    /// <summary>Ends the celebration; the next step of a round's show can be hung there.</summary>
    public required BetCelebratePlayer Celebration { get; init; }

    /// <summary>Takes the result while the table is in that status, which some servers write in capitals.</summary>
    public DictionaryEvent ResultIn(TableStatus status)
    {
        if (Info.StatusCallBacks.Find(entry => entry.Status == $"{status}") is { } known)
            return known.OnEvent;
        BetGameGetTableInfo.StatusCallBack plain = new() { Status = $"{status}" },
            capital = new() { Status = $"{status}".ToUpperInvariant() };
        capital.OnEvent.To(plain.OnEvent.Raise);
        Info.StatusCallBacks.AddRange([plain, capital]);
        return plain.OnEvent;
    }

    public TableStatusEvent On(TableStatus status) => Table.TableStatusEvents[status];

    /// <summary>Who has looked away during a show, or comes to it alone, has missed its beginning and sees no more of it.</summary>
    public void TellMissed() => Messages.Run(TellWhenKnown());

    /// <summary>By now another round may have begun.</summary>
    IEnumerator<Wait> TellWhenKnown()
    {
        yield return Wait.Until(() => Table.IsTableReady);
        if (Table.Status is TableStatus.show or TableStatus.compare)
            Messages.StartTipsStatusEvent("gameReady");
    }
}
