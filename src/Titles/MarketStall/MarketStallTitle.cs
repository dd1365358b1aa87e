using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The stall itself needs nothing but its fruit, and leaves that the morning wind carries by.</summary>
sealed class MarketStallTitle : SlotTitle
{
    static readonly BurstStyle Leaves = BurstStyles.Confetti with { Colors = [Palette.Of(0x8AC84A), Palette.Of(0xE8B83A), Palette.Of(0x5AA04A)],
        Size = 15, Life = 9, Speed = 78, Angle = 290, Spread = 14, Gravity = 0, Drag = 0, Area = new Vector2(1280, 10) };

    public override SlotSheet Sheet => MarketStallSheet.Sheet;

    protected override SlotTheme MakeTheme() => new MarketStallTheme();

    public override void Build(SlotParts parts) =>
        parts.Scene.FindObject("Backdrop")!.Child("Leaves").At(0, 380).Add(new Burst(Leaves)).Stream(parts.IsFreeGame ? 7 : 3);
}
