/*
 * Adds green bursts and a fire to the base class's respins. DrawLater turns some plain chips into
 * one or the other as they fall, and Turn prices the fire after each respin from the greens then
 * lying. The fire is drawn with a worth of 0, so its prize is right only once Turn has run.
 */
using Zelk.Sheets;
using static Zelk.Sheets.KelvoroSheet;

namespace Zelk.PlayServer;

/// <summary>
/// In respins some bursts are green, and one may be a lit fuse: it takes twice the worth of every green one, also of
/// those that come later.
/// </summary>
sealed class KelvoroRules : HoldSpinRules
{
    public override SlotSheet Sheet => KelvoroSheet.Sheet;

    protected override Dictionary<string, Func<SlotResult, bool>> OwnMoments =>
        new(base.OwnMoments)
        {
            ["volley"] = Within(static course =>
                course[^1].Coins.Roll is var roll && roll.Contains(FireRoll) && roll.Count(static kind => kind == EmeraldRoll) > 1
            ),
        };

    protected override CoinSheet Coins => KelvoroSheet.Coins;

    protected override char LetterOf(int kind) =>
        kind switch
        {
            EmeraldRoll => 'E',
            FireRoll => 'S',
            _ => base.LetterOf(kind),
        };

    protected override (int Kind, long Worth) DrawLater(int[] lying, Random chance, Stake stake)
    {
        var (kind, worth) = Draw(lying, chance, stake);
        if (kind != CoinSheet.Chips)
            return (kind, worth);
        // While a fire lies, no other is drawn: Turn prices only the first it finds.
        if (!lying.Contains(FireRoll) && chance.Next(FireOnceIn) == 0)
            return (FireRoll, 0);
        return chance.Next(EmeraldOnceIn) == 0 ? (EmeraldRoll, worth) : (kind, worth);
    }

    protected override Respin Turn(Respin last, Random chance, Stake stake)
    {
        var respin = base.Turn(last, chance, stake);
        var (coins, fire) = (respin.Coins, Array.IndexOf(respin.Coins.Roll, FireRoll));
        if (fire < 0)
            return respin;
        var green = coins.Prize.Where((_, cell) => coins.Roll[cell] == EmeraldRoll).Sum();
        // The prize is built anew each time, not added to the last one, so no green counts twice.
        // At a bet of 100, greens of 300 and 500 make it FireBets * 100 + 1600.
        return respin with
        {
            Coins = coins with
            {
                Prize = [.. coins.Prize.Select((worth, cell) => cell == fire ? FireBets * stake.Bet + 2 * green : worth)],
            },
        };
    }
}
