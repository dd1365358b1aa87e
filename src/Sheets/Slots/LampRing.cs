namespace Zelk.Sheets;

/// <summary>Lamps in a ring around a small machine. A light runs over them, and the one that it stops on brings something.</summary>
/// <param name="Cells">The lamps' letters along the ring.</param>
/// <param name="Lamps">What a lamp of each letter brings, in whole bets. A lucky one lets the small machine spin; a wild one stands for all; a scatter's games are more rounds.</param>
/// <param name="Machine">The small machine. A lamp whose letter it has too is the same thing.</param>
public sealed record LampRing(string Cells, SlotSymbol[] Lamps, SlotSheet Machine)
{
    /// <summary>By its place, results name a lamp.</summary>
    public int PlaceOf(char letter) => Array.FindIndex(Lamps, lamp => lamp.Letter == letter);
}
