using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Beside the suns a drum may land in an open cell. It adds a respin, and is gone with the next.</summary>
sealed class SunoletRules : HoldSpinRules
{
    public override SlotSheet Sheet => SunoletSheet.Sheet;

    protected override Dictionary<string, Func<SlotResult, bool>> OwnMoments =>
        new(base.OwnMoments) { ["drum"] = Within(static course => Array.Exists(course, static respin => respin.Guests.Count > 0)) };

    protected override CoinSheet Coins => SunoletSheet.Coins;

    protected override Respin Turn(Respin last, Random chance, Stake stake)
    {
        var respin = base.Turn(last, chance, stake);
        int[] drums =
        [
            .. Enumerable.Range(0, Sheet.Cells).Where(cell => respin.Coins.Roll[cell] == 0 && chance.Next(SunoletSheet.DrumOnceIn) == 0),
        ];
        return respin with { Left = respin.Left + drums.Length, Guests = drums.ToDictionary(static cell => cell, static _ => 'S') };
    }
}
