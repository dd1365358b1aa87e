namespace Zelk.PlayServer;

static class Chances
{
    /// <summary>Draws a place from a list of weights, such as what is left of each kind on a board.</summary>
    public static int Weighted(this Random chance, params int[] weights)
    {
        var drawn = chance.Next(weights.Sum());
        return Array.FindIndex(weights, weight => (drawn -= weight) < 0);
    }
}
