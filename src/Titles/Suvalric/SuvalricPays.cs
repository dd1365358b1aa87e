/*
 * Builds the dialog that lists the pays and joins it to the button that opens it. Each symbol of
 * the sheet gets a card in a grid of three columns, and its letter leads to its picture, its pays
 * and the phrase that some letters carry. The rules of play stand beneath the grid, in the same
 * panel.
 */
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The card that tells what three of a kind are worth, and how the cabinet is played.</summary>
static class SuvalricPays
{
    public static void Build(SlotParts parts, Button open)
    {
        var dialog = Dialog.Build(parts.Scene, "pays.title", 1040, 640, dialog => Fill(dialog.Panel, parts.Theme));
        dialog.AddClose();
        open.OnClick.To(dialog, static d => d.Open());
    }

    static void Fill(SceneObject panel, SlotTheme theme)
    {
        foreach (var (place, symbol) in SuvalricSheet.Sheet.Symbols.Index())
        {
            // Places run from left to right, then on by 112 for each row: place 4 gives x 0 and y
            // 58. Nine symbols fill three rows; a tenth would land at y -166 and run into the text
            // at the foot.
            var (x, y) = ((place % 3 - 1) * 320f, 170 - place / 3 * 112f);
            var card = panel.Child("Card").At(x, y, 310, 98);
            card.Draw(Look.Well);
            var picture = card.Child("Picture").At(-100, 0, 97, 90);
            picture.Add(new Group { Clips = true, Rounding = 10 });
            picture.Draw(theme.Reel(isFreeGame: false));
            picture.Child("Symbol").Fill().Draw(theme.Symbol(symbol.Letter));
            var (normal, regular, big) = SuvalricSheet.Pays[symbol.Letter];
            var special = symbol.Letter switch
            {
                SuvalricSheet.Seven => "big",
                SuvalricSheet.RedDragon or SuvalricSheet.Bar => "regular",
                SuvalricSheet.Spiral => "replay",
                _ => "",
            };
            card.Child("Pays")
                .At(50, special.Length > 0 ? 20 : 0, 180, 40)
                .Write(normal > 0 ? $"{normal}" : "", Styles.Golden.Sized(30) with { Across = Align.Start });
            // A phrase takes the place of the bonus figures, so regular and big pays of these
            // letters are not listed. It sits in the middle when there is no normal pay, else at
            // -18 under the number.
            if (special.Length > 0)
                card.Child("Brings").At(50, normal > 0 ? -18 : 0, 180, 34).Write("", Styles.Left.Sized(18)).Speak($"suvalric.{special}");
            else if (regular + big > 0)
                card.Child("Bonus")
                    .At(78, 0, 150, 60)
                    .Write(
                        string.Join(
                            '\n',
                            ((string, int)[])[("rb", regular), ("bb", big)] is var more
                                ? more.Where(static pay => pay.Item2 > 0)
                                    .Select(static pay => $"{Wording.Of($"suvalric.{pay.Item1}")} {pay.Item2}")
                                : []
                        ),
                        Styles.Text.Sized(18).Colored(Palette.Gold)
                    );
        }

        panel.Child("How").At(0, -226, 950, 120).Write("", Styles.Reading.Sized(19) with { Across = Align.Start }).Speak("suvalric.how");
    }
}
