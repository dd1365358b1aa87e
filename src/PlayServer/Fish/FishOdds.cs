using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// A bullet brings back the same share of its cost on average, whatever it hits and however many: the fish in its net share
/// its chance. A sweeping weapon is worth so many bets, whatever it meets.
/// </summary>
static class FishOdds
{
    /// <summary>A hit that a growing fish survives makes it grow this often; it costs nothing, since a larger one is harder to catch.</summary>
    public const double Growth = 0.12;

    /// <summary>What bosses lose before they are caught: how many pieces, what each pays, and their share of the odds.</summary>
    public const int Cracks = 3,
        CrackPays = 15;

    /// <summary>Every hit makes a fish drop what it has.</summary>
    public const string DropWish = "find";

    /// <summary>What a fish may drop pays so many bets.</summary>
    public const int DropPays = 4;

    const double DropShare = 0.06,
        CrackShare = 0.3,
        JackpotShare = 0.05;

    /// <summary>Below the least bet for rebates, their share comes back with the bullets.</summary>
    public static double ReturnOf(Bullet bullet) =>
        FishSheet.BulletReturn + (bullet.Weapon is null && !bullet.FeedsRebate ? FishSheet.RebateShare : 0);

    /// <param name="worth">What the fish brings, in bets.</param>
    public static bool Catches(Random chance, double share, double worth, int inNet) => chance.NextDouble() < share / (worth * inNet);

    /// <summary>A boss shares its odds with the jackpot that it carries and, while that holds, with its armour.</summary>
    public static (double Whole, double Crack, double Jackpot) OfBoss(SeaFish boss, double share)
    {
        var (crack, jackpot) = (boss.Cracks < Cracks ? share * CrackShare : 0, share * JackpotShare);
        return (share - crack - jackpot, crack, jackpot);
    }

    /// <summary>What a fish drops comes out of its own odds.</summary>
    public static (double Whole, double Drop) OfDropping(double share) => (share * (1 - DropShare), share * DropShare);

    /// <summary>
    /// One catch of a sweeping weapon: who dies, and what is left of its worth. Whatever it can't use up is paid with the last.
    /// </summary>
    public static List<SeaFish> Sweep(Random chance, HeldWeapon weapon, IReadOnlyList<SeaFish> touched)
    {
        var dead = new List<SeaFish>();
        var share = weapon.Left / (weapon.Catches - weapon.Caught) / Math.Max(1, touched.Count);
        foreach (var fish in touched)
        {
            var odds = Math.Min(1, share / fish.Pays);
            weapon.Left -= odds * fish.Pays;
            if (chance.NextDouble() < odds)
                dead.Add(fish);
        }

        return dead;
    }

    /// <summary>The weapon that a paid shot wins beside what it hits, now and then.</summary>
    public static FishWeapon? Draw(Random chance, string? wish)
    {
        if (Array.Find(FishWeapons.All, weapon => weapon.Name == wish) is { Share: > 0 } wished)
            return chance.Next(6) == 0 ? wished : null;
        var drawn = chance.NextDouble();
        foreach (var weapon in FishWeapons.All)
        {
            if (weapon.Share <= 0)
                continue;
            drawn -= weapon.Chance;
            if (drawn < 0)
                return weapon;
        }

        return null;
    }

    /// <summary>What a draw brings: its worth on average, seldom much more.</summary>
    public static long OfDraw(Random chance, FishWeapon weapon, long bet)
    {
        // 0.4, 0.8, 1.2 and 3 times, with an average of 1.
        var factor = chance.Next(20) switch
        {
            < 7 => 0.4,
            < 13 => 0.8,
            < 18 => 1.24,
            _ => 3.1,
        };
        return (long)Math.Round(weapon.Worth * factor * bet / 10) * 10;
    }
}
