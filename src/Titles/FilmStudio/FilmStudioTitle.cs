using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the film studio has: two spotlights that look for somebody.</summary>
sealed class FilmStudioTitle : SlotTitle
{
    public override SlotSheet Sheet => FilmStudioSheet.Sheet;

    protected override SlotTheme MakeTheme() => new FilmStudioTheme();

    public override void Build(SlotParts parts)
    {
        var backdrop = parts.Scene.FindObject("Backdrop")!;
        foreach (var side in (int[])[-1, 1])
        {
            var beam = backdrop.Child("Beam").At(side * FilmStudioSet.LampX, FilmStudioSet.LampY, 260, 660);
            beam.Pivot = new Vector2(0.5f, 1);
            beam.Draw(FilmStudioSet.Beam).IsLight = true;
            beam.Add(new StateMachine { Controller = new Controller().State("Look", new Clip(parts.IsFreeGame ? 4 : 9, loops: true).Move(Motions.Swing(side * 16))) });
        }
    }
}
