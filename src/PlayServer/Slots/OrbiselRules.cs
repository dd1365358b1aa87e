/*
 * Binds one slot sheet and its coins to HoldSpinRules, which supplies the play itself.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

sealed class OrbiselRules : HoldSpinRules
{
    public override SlotSheet Sheet => OrbiselSheet.Sheet;

    protected override CoinSheet Coins => OrbiselSheet.Coins;
}
