/// <summary>How the last walk ended: who had most stars, and what the player's own have brought.</summary>
public static class MonopolySettlementController
{
    public static void Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "walk.ended", 760, 560);
        dialog.AddClose();
        var text = dialog.Panel.Child("Text").At(0, 162, 640, 60).Write("", Styles.Reading.Sized(19));
        var board = RankBoard.Build(dialog.Panel, 0, -66, 670, 330);
        MonopolyProxy.Instance._OnSettlementData.To(dialog, d =>
        {
            var settled = MonopolyProxy.Instance.GetMapDetailData.Settlement;
            d.Open();
            text.Text = settled.SettlementDescription;
            board.Show(
                [.. settled.SettlementData.Where(static one => one.Title != "own").Select(Line)],
                Array.Find(settled.SettlementData, static one => one.Title == "own") is { Rank: > 0 } own ? Line(own) : null
            );
        });

        static RankLine Line(MonopolyProxy.SettlementData one) => new(one.Rank, one.Uid, one.NickName, one.Avatar, $"{one.Value:N0} ⭐");
    }
}
