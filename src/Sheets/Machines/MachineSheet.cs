namespace Zelk.Sheets;

/// <summary>
/// A game without reels that one plays alone. It stands among the slot machines, at a number of its own.
/// </summary>
public record MachineSheet(string Id, string Name) : Game(Id, Name)
{
    public override GameKind Kind => GameKind.Slot;
}
