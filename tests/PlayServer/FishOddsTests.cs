/*
 * Plays the fish machine's odds over and over with seeded random numbers and checks that the mean
 * payback lands in a narrow band. One test fires bullets, one uses up held weapons catch by catch,
 * and the last adds up the shares of all that is paid back and averages one weapon's draw. The
 * seeds are fixed, so a failure points to changed odds or sheets and not to bad luck.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class FishOddsTests
{
    static readonly FishGroup Group = new("g", FishPaths.All[0], 0);

    /// <summary>Whatever a bullet nets, and however many, it brings back the same share of what it cost.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 1)]
    [InlineData(7, 2)]
    public void A_bullet_pays_the_same_whatever_it_hits(int most, int seed)
    {
        const int shots = 3_000_000;
        var (chance, won) = (new Random(seed), 0L);
        for (var shot = 0; shot < shots; shot++)
        {
            // Next leaves out its upper bound, so the count runs from 1 to most; with most at 1
            // each bullet hits exactly one fish.
            var count = chance.Next(1, most + 1);
            for (var i = 0; i < count; i++)
            {
                var kind = FishKinds.All[chance.Next(FishKinds.All.Length)];
                // The band holds when each of count fish brings BulletReturn / count on average:
                // three fish hit share one bullet's return, a third each.
                if (FishOdds.Catches(chance, FishSheet.BulletReturn, kind.Pays, count))
                    won += kind.Pays;
            }
        }

        Assert.InRange((double)won / shots, FishSheet.BulletReturn - 0.012, FishSheet.BulletReturn + 0.012);
    }

    /// <summary>What its catches can't use up is paid at the end.</summary>
    [Theory]
    [InlineData(FishWeapons.Bomb)]
    [InlineData(FishWeapons.FireCannon)]
    [InlineData(FishWeapons.FireLance)]
    public void A_weapon_is_worth_its_bets_however_full_the_sea_is(string spec)
    {
        const int weapons = 60_000;
        var (chance, won, kind) = (new Random(3), 0.0, FishWeapons.Find(spec)!);
        for (var i = 0; i < weapons; i++)
        {
            var weapon = new HeldWeapon
            {
                Uk = "w",
                Spec = spec,
                Bet = 1,
                Left = kind.Worth,
            };
            // The loop counts the catches itself but only reads Left, so what Sweep pays must come
            // off Left for the sum to stay at Worth.
            for (; weapon.Caught < weapon.Catches; weapon.Caught++)
            {
                // From 0 to 15 fish are touched, so some catches meet an empty sea.
                SeaFish[] touched =
                [
                    .. Enumerable
                        .Range(0, chance.Next(0, 16))
                        .Select(n => new SeaFish($"{n}", FishKinds.All[chance.Next(FishKinds.All.Length)], 1, Group)),
                ];
                won += FishOdds.Sweep(chance, weapon, touched).Sum(static fish => fish.Pays);
            }

            won += weapon.Left;
        }

        Assert.InRange(won / weapons, kind.Worth * 0.985, kind.Worth * 1.015);
    }

    [Fact]
    public void All_that_is_paid_back_is_less_than_all_that_is_shot()
    {
        var whole =
            FishSheet.BulletReturn
            + FishSheet.RebateShare
            + FishSheet.TreasureShare
            + FishSheet.PrizeShare
            + FishWeapons.All.Sum(static weapon => weapon.Share);
        // A sum of 1 or more would pay back all that is shot.
        Assert.InRange(whole, 0.95, 0.97);
        // Each seed makes one draw, and their mean must be near 3000, thirty times the 100 passed
        // in.
        Assert.InRange(
            Enumerable
                .Range(0, 400_000)
                .Select(static seed => (double)FishOdds.OfDraw(new Random(seed), FishWeapons.Find(FishWeapons.Pixiu)!, 100))
                .Average(),
            2950,
            3050
        );
    }
}
