using System.Numerics;
using BetGameModule;

namespace Zelk.Game.Tests;

/// <summary>Where stakes lie on a cloth with many places.</summary>
public sealed class StakeTests
{
    /// <summary>Six players may bet on one place, and everybody's chips can be seen there.</summary>
    [Fact]
    public void No_stake_hides_another()
    {
        const int Seats = 6,
            Own = 30,
            Heap = 14;
        SpotPlace[] places =
        [
            .. new PersimolGame().Theme.Spots,
            .. new VantrossaGame().Theme.Spots,
            .. new BaccaratGame().Theme.Spots.Take(2),
        ];
        Assert.Equal(40, places.Length);
        foreach (var place in places)
        {
            var spot = new TableSpot { Item = new BetGameBetItem(), Place = place };
            for (var seat = 1; seat < Seats; seat++)
            for (var other = 0; other < seat; other++)
            {
                var (here, there) = (spot.StakeOf(seat), spot.StakeOf(other));
                Assert.True(Vector2.Distance(here, there) > (other == 0 ? Own : Heap), $"{place}: {seat} at {here}, {other} at {there}");
                Assert.InRange(here.X, place.X - place.Width / 2, place.X + place.Width / 2);
            }
        }
    }
}
