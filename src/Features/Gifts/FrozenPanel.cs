/// <summary>The gold that was bought and can't be given away yet, purchase by purchase.</summary>
static class FrozenPanel
{
    public static void Build(SceneObject page, GiftRequest request)
    {
        page.Child("Why")
            .At(0, 146, GiftWindow.Inner - 40, 56)
            .Write("", Styles.Reading.Sized(18).Colored(Palette.PaleGold))
            .Speak("gift.why");
        var rows = page.Rows<FrozenDetailData>(
            0,
            (GiftWindow.Foot + 104) / 2,
            GiftWindow.Inner,
            104 - GiftWindow.Foot,
            56,
            "gift.noFrozen",
            static row =>
            {
                row.Draw(Look.Tab(false));
                var (id, gold, until) = (
                    Cell(row, -270, 300, Styles.Small.Sized(15)),
                    Cell(row, 20, 200, Styles.Golden.Sized(21)),
                    Cell(row, 270, 240, Styles.Text.Sized(17))
                );
                return one =>
                    (id.Text, gold.Text, until.Text) = (
                        Refusals.Format("gift.purchase", one.dromelTradeSeq),
                        $"{one.frozenGold:N0}",
                        $"🧊 {UTC.GetDate(one.thawDate)}"
                    );
            }
        );
        request._OnFrozenDetailMainEvent.To(rows, static (r, all) => r.Show(all.listFrozenDetailData));
        page.WhenShown(request.GiftFrozenDetail);

        static Label Cell(SceneObject row, float x, float width, TextStyle style) => row.Child("Cell").At(x, 0, width, 36).Write("", style);
    }
}
