/*
 * Ties together the sheet, theme and backdrop of one machine, its two bonus games, and the two
 * symbols that sway at the left and right in free games. BuildBonus builds the card table for
 * bonus 0 and the wheel for other numbers, then hands the same choice to the result tester. Build
 * adds nothing outside a free game.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the conjuror has: a table of cards, a wheel of two rings, and things that float.</summary>
public sealed class LudrevanTitle : SlotTitle
{
    const int Cards = 0;

    static readonly Controller Floating = new Controller().State(
        "Float",
        new Clip(3.4f, loops: true).Move(Motions.Slide(0, 0, 0, 24, Eases.Hump)).Move(Motions.Swing(7))
    );

    public override SlotSheet Sheet => LudrevanSheet.Sheet;

    protected override SlotTheme MakeTheme() => new LudrevanTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => LudrevanFair.PaintPicture(canvas, width, height);

    public override void BuildBonus(BonusParts parts, int number)
    {
        if (number == Cards)
            LudrevanTable.Build(parts);
        else
            LudrevanWheel.Build(parts);
        Eskoval_TestResult.Build(parts, isWheel: number != Cards);
    }

    public override void Build(SlotParts parts)
    {
        if (!parts.IsFreeGame)
            return;
        foreach (var (x, letter) in (ReadOnlySpan<(float, char)>)[(-560, 'L'), (560, 'H')])
        {
            var thing = parts.Scene.Child("Floating").At(x, 130, 120, 112);
            thing.Draw(parts.Theme.Symbol(letter));
            thing.SiblingIndex = 1;
            // Both things share the one Floating controller, but each gets a StateMachine of its
            // own.
            thing.Add(new StateMachine { Controller = Floating });
        }
    }
}
