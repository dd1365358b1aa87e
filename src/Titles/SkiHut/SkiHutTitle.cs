using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the hut has: snow before its windows, and a fire that breathes.</summary>
sealed class SkiHutTitle : SlotTitle
{
    static readonly BurstStyle Snow = BurstStyles.Sparks with { Sprite = Look.Light, Colors = [SKColors.White, Palette.Of(0xDCE8FF)],
        Size = 11, Life = 5, Speed = 46, Angle = 265, Spread = 20, Gravity = 0, Spin = 0, Area = new Vector2(150, 6) };

    static readonly Controller Breathing = new Controller().State("Burn", new Clip(2.3f, loops: true)
        .Move(Motions.Pulse(0.12f), length: 0.9f).Move(Motions.Pulse(0.07f), start: 1.1f, length: 0.5f));

    public override SlotSheet Sheet => SkiHutSheet.Sheet;

    protected override SlotTheme MakeTheme() => new SkiHutTheme();

    public override void Build(SlotParts parts)
    {
        var backdrop = parts.Scene.FindObject("Backdrop")!;
        if (parts.IsFreeGame) backdrop.Child("Snow").At(0, 330).Add(new Burst(Snow with { Area = new Vector2(1280, 6), Life = 10, Speed = 62, Size = 16 }, 200)).Stream(20);
        else
        {
            backdrop.Child("Snow").At(SkiHutRoom.WindowX, 212).Add(new Burst(Snow with { Life = 4 }, 60)).Stream(14);
            var fire = backdrop.Child("Fire").At(SkiHutRoom.StoveX, -128, 330, 330).Draw(Look.Light);
            (fire.Color, fire.IsLight) = (Palette.Of(0xB8480E), true);
            fire.Owner.Add(new StateMachine { Controller = Breathing });
        }
    }
}
