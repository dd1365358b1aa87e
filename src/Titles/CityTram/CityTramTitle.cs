using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the tram has: the rain that it drives through.</summary>
sealed class CityTramTitle : SlotTitle
{
    static readonly BurstStyle Rain = BurstStyles.Sparks with { Sprite = CityTramStreet.Drop, Colors = [Palette.Of(0xC8DCFF), Palette.Of(0x8AB0F0)],
        Size = 6, Life = 0.9f, Speed = 940, Angle = 264, Spread = 2, Gravity = 0, LiesAlong = true, Area = new Vector2(1500, 20) };

    public override SlotSheet Sheet => CityTramSheet.Sheet;

    protected override SlotTheme MakeTheme() => new CityTramTheme();

    public override void Build(SlotParts parts) =>
        parts.Scene.FindObject("Backdrop")!.Child("Rain").At(0, 380).Add(new Burst(Rain, 160)).Stream(parts.IsFreeGame ? 20 : 110);
}
