using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the foundry has: bronze that throws sparks as it runs into the mould.</summary>
sealed class BellFoundryTitle : SlotTitle
{
    static readonly BurstStyle Sparks = BurstStyles.Sparks with { Colors = [Palette.Of(0xFFF4B0), Palette.Of(0xFFA030), Palette.Of(0xFF5A1E)],
        Size = 15, Life = 1.3f, Speed = 260, Spread = 60, Gravity = -420 };

    public override SlotSheet Sheet => BellFoundrySheet.Sheet;

    protected override SlotTheme MakeTheme() => new BellFoundryTheme();

    public override void Build(SlotParts parts)
    {
        var backdrop = parts.Scene.FindObject("Backdrop")!;
        foreach (var side in parts.IsFreeGame ? (int[])[-1, 1] : [1])
            backdrop.Child("Sparks").At(side * BellFoundryHall.PourX, -196).Add(new Burst(Sparks)).Stream(parts.IsFreeGame ? 34 : 20);
    }
}
