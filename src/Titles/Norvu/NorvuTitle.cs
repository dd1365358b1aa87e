/*
 * Ties the pumpkin house to the slot: its sheet, its theme, its title picture and the extra parts
 * of its scenes. Build works in the free game, where the pumpkins join the result chain, hear of
 * the last roll on reconnecting and play a sound when OnLight is raised. BuildBonus sets up the
 * floors and then the back door from the same parts.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the house of pumpkins has: doors to knock on, and candles that are lit row by row.</summary>
sealed class NorvuTitle : SlotTitle
{
    public override SlotSheet Sheet => NorvuSheet.Sheet;

    protected override SlotTheme MakeTheme() => new NorvuTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(NorvuHouse.Picture(false), width, height, 0.06f);
        canvas.ToFigure(width, height);
        canvas.Thing(-62, 16, 0.66f, -7, NorvuSymbols.Night, static c => NorvuSymbols.Pumpkin(c, 2, isLit: false));
        canvas.Thing(64, 18, 0.66f, 7, NorvuSymbols.Night, static c => NorvuSymbols.Pumpkin(c, 1, isLit: false));
        // Drawn between the pumpkins: the glow falls over the two dark ones and stays behind the
        // lit one.
        canvas.Glow(SKRect.Create(-78, -66, 156, 156), 78, NorvuSymbols.Candle, 26);
        canvas.Thing(0, 6, 1.15f, 0, NorvuSymbols.Night, static c => NorvuSymbols.Pumpkin(c, 0, isLit: true));
    }

    public override void Build(SlotParts parts)
    {
        if (!parts.IsFreeGame)
            return;
        var fog = parts.Scene.Child("Fog").At(0, -620, 1700, 900);
        fog.Draw(NorvuFloors.Fog).Alpha = 0.55f;
        fog.SiblingIndex = 1;
        var pumpkins = NorvuPumpkins.Build(parts.Scene.Child("Pumpkins").At(-558, 0), fog);
        parts.Chain.Before<KindOfKindPayResultPlayer>(pumpkins);
        parts.Reconnect.LastRollEvent.To(pumpkins, static (p, lastRoll) => p.Reconnect(lastRoll));
        var source = pumpkins.Owner.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        pumpkins.OnLight.To(source, s => s.PlayOnce(parts.Theme.Sounds.Own["light"]));
    }

    public override void BuildBonus(BonusParts parts, int number)
    {
        NorvuFloors.Build(parts);
        NorvuBgBackDoor.Build(parts);
    }
}
