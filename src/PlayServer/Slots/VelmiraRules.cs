using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// When its rounds are over the player opens one of three curtains, and has found further rounds. That happens once.
/// </summary>
sealed class VelmiraRules : HoldSpinRules
{
    public override SlotSheet Sheet => VelmiraSheet.Sheet;

    protected override Dictionary<string, Func<SlotResult, bool>> OwnMoments =>
        new(base.OwnMoments) { ["three more rounds"] = Within(static course => Array.Exists(course, static respin => respin.Added == 3)) };

    protected override CoinSheet Coins => VelmiraSheet.Coins;

    protected override Respin Turn(Respin last, Random chance, Stake stake)
    {
        var respin = base.Turn(last, chance, stake) with { HasAdded = last.HasAdded };
        return respin.Left > 0 || respin.HasAdded || respin.Coins.IsFull
            ? respin
            : respin with
            {
                Added = VelmiraSheet.Curtains[chance.Next(VelmiraSheet.Curtains.Length)],
                HasAdded = true,
            };
    }
}
