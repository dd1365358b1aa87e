using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The sewing machine makes the same of all folded cloth.</summary>
sealed class TuvessaRules : OneSymbolRules
{
    public override SlotSheet Sheet => TuvessaSheet.Sheet;

    protected override int Hidden => TuvessaSheet.Cloth;

    public override SlotResult Play(SlotSpin spin) => TellEarly(spin, base.Play(spin));
}
