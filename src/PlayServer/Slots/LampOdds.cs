namespace Zelk.PlayServer;

/// <summary>
/// The odds of a ring of lamps: every place returns the same. What further lamps bring to a place is taken off the chance
/// that the light stops there.
/// </summary>
sealed class LampOdds
{
    /// <param name="pays">In stakes, by place.</param>
    /// <param name="further">How many lamps of each place are lit beside the first one in a play, on average.</param>
    /// <param name="special">The chance that the light stops on no place.</param>
    public LampOdds(IEnumerable<double> pays, double[] further, double special)
    {
        double[] times = [.. pays];
        Return = (1 - special + further.Sum()) / times.Sum(static pay => 1 / pay);
        Chances = [.. times.Select((pay, place) => Return / pay - further[place])];
    }

    /// <summary>What comes back of a stake in the long run.</summary>
    public double Return { get; }

    /// <summary>Of each place to be where the light stops.</summary>
    public double[] Chances { get; }

    /// <param name="left">From 0 up to the sum of the chances.</param>
    public int PlaceAt(double left)
    {
        var place = 0;
        while (place < Chances.Length - 1 && (left -= Chances[place]) >= 0)
            place++;
        return place;
    }
}
