using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>All sums on the board have the same answer.</summary>
sealed class ExampleRules : OneSymbolRules
{
    public override SlotSheet Sheet => ExampleSheet.Sheet;

    protected override int Hidden => ExampleSheet.Sum;
}
