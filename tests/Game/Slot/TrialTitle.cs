using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>A title that exists for one test. It sits in another's place, whose symbols it has.</summary>
sealed class TrialTitle(SlotSheet sheet) : SlotTitle
{
    public Action<SlotParts> Adds { get; init; } = static _ => { };

    public override SlotSheet Sheet => sheet;

    protected override SlotTheme MakeTheme() => new PlainTheme();

    public override void Build(SlotParts parts) => Adds(parts);
}
