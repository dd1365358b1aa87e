/*
 * Builds the strip of latest results and the dialog with both roads, and returns the history proxy
 * that feeds them. The proxy is made first, since the marks, road papers, counters and dialog all
 * hang on it or on its events. After that nothing here is called again: new data reaches the
 * pictures through those events, and the button asks the proxy to open the panel.
 */
namespace BetGameModule;

/// <summary>The strip above the cards, and the panel with the shoe's roads behind it.</summary>
static class DragonTigerHistoryPanel
{
    /// <summary>
    /// From the middle of one result to the next; with marks 28 wide this leaves a gap of 4.
    /// </summary>
    const float Mark = 32;

    /// <summary>
    /// Pops once at "Win" and falls back to "Still", ready for the next.
    /// </summary>
    static readonly Controller Newest = new Controller()
        .State("Still")
        .State("Win", new Clip(0.5f).Move(Motions.Pop(0.2f)))
        .On("Win", to: "Win")
        .AtEnd(from: "Win", to: "Still");

    public static DragonTiger_HistoryProxy Build(SceneObject scene, SceneObject stage, DragonTiger_HistoryParameter marks)
    {
        var strip = stage.Child("Strip").At(-24, 194, 372, 38);
        strip.Draw(Look.Well);
        var history = strip.Add(
            new DragonTiger_HistoryProxy
            {
                _HistoryLayout = strip,
                _HistoryCount = 12,
                _pageMaxShowCount = [0, 0],
            }
        );
        // A count of 12 gives 11 marks, at x from 164 down to -156, which fit into the strip's
        // half width of 186.
        for (var i = 0; i < history._HistoryCount - 1; i++)
            Result(strip, i);
        var dialog = Dialog.Build(scene, "table.roads", 760, 470);
        dialog.AddClose();
        // Both papers take their cell size from one sample, which holds as long as the marks are
        // equally wide.
        var (panel, size) = (dialog.Panel, DragonTiger_HistoryParameter.GetSampleTexture2D().Size.X);
        RoadPaper.Build(
            panel,
            history,
            DragonTiger_HistoryProxy.BeadPlate,
            0,
            92,
            660,
            size,
            history._OnDrawBeadPlateRoad,
            history._OnScrollControl[DragonTiger_HistoryProxy.BeadPlate],
            (image, view) =>
                Keep(
                    new DragonTigerHistoryBeadPlateDraw
                    {
                        _proxy = history,
                        _parameter = marks,
                        _drawImage = image,
                        _scrollRect = view,
                    }
                )
        );
        RoadPaper.Build(
            panel,
            history,
            DragonTiger_HistoryProxy.BigRoad,
            0,
            -62,
            660,
            size,
            history._OnDrawBigRoad,
            history._OnScrollControl[DragonTiger_HistoryProxy.BigRoad],
            (image, view) =>
                Keep(
                    new DragonTigerHistoryBigRoadDraw
                    {
                        _proxy = history,
                        _parameter = marks,
                        _drawImage = image,
                        _scrollRect = view,
                    }
                )
        );
        // Each number stands right beside what it counts: the rounds, then who has won them.
        float[] counts = [-146, -10, 110, 230];
        panel
            .Child("Name")
            .At(counts[0] - 74, -172, 90, 26)
            .Write("", Styles.Small.Sized(17) with { Across = Align.End })
            .Speak("table.rounds");
        // Place 0 counts the rounds and has no picture. Places 1 to 3 belong to winners 0 to 2,
        // hence place - 1: the last counter stands at 230 with the mark of winner 2 at 190.
        foreach (var (place, x) in counts.Index())
        {
            if (place > 0)
                panel.Child("Mark").At(x - 40, -172, 28, 28).Draw(DragonTigerLook.Mark(place - 1));
            history
                ._OnResultCount[place]
                .To(panel.Child("Count").At(x, -172, 46, 30).Write("", Styles.Golden.Sized(22)), static (label, count) =>
                    label.Text = $"{count}"
                );
        }

        RoadGuide.Build(panel, "roads9305", new Vector2(700, 316), new Vector2(-334, 189));
        // The dialog follows the event, so whoever raises it, the button's proxy or the developer
        // tools, needs no dialog at hand.
        history._OnPanel.To(dialog, static (d, isOpen) =>
        {
            if (isOpen)
                d.Open();
            else
                d.Close();
        });
        stage.IconButton("📜", 190, 194, 30).OnClick.To(history, static h => h.OpenHistoryPanel());
        return history;

        // Lists the road's picture with the history and has the road scroll into position whenever
        // the history is initialised. It reads _drawImage, so the road must come with that already
        // set.
        DragonTigerHistoryDrawBasic Keep(DragonTigerHistoryDrawBasic road)
        {
            history._HistoryImage.Add(road._drawImage.Owner);
            history._OnInit.To(road, static r => r.Set());
            return road;
        }
    }

    /// <summary>
    /// Place 0 is the newest; a higher place lies further left.
    /// </summary>
    static void Result(SceneObject strip, int place)
    {
        // The newest stands at the right end.
        var item = strip.Child($"Result {place}").At(164 - place * Mark, 0, 28, 28);
        var picture = item.Add(new Image());
        item.Add(new StateMachine { Controller = Newest });
        // SetView raises the sprite, and this link brings it to the image.
        item.Add(new DragonTiger_HistoryRecordItem())._OnSprite.To(picture, static (image, sprite) => image.Sprite = sprite);
    }
}
