/// <summary>Brings the player what he has won at a table that he left before the round was over.</summary>
public static class TablePay
{
    public static void Build(ScenePlaces places) => places.Managers.Notices.OnTablePaid.To(static paid =>
    {
        var player = PlayerProxy.Instance;
        var (gold, chip) = (paid.Number("gold"), paid.Number("chip"));
        (player.Gold, player.Chip) = (player.Gold + gold, player.Chip + chip);
        NotificationProxy.Instance.Enqueue(new NotificationInfo { class1 = NotificationProxy.News, uid = player.Id,
            content = Refusals.Format("table.paidAway", Refusals.Text($"game{paid.Text("gameId")}"), $"{gold + chip:N0}") });
    });
}
