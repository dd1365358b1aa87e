namespace Zelk.Sheets;

/// <summary>What can be counted of a player's games.</summary>
public enum Deed
{
    Spins,
    Wins,
    BigWins,
    FreeGames,
    Games,
    Bet,
    Won,
}
