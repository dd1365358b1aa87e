/// <summary>Tells the player what he has won at a table while he was away from it.</summary>
public static class TablePay
{
    public static void Build(ScenePlaces places) =>
        places.Managers.Notices.OnTablePaid.To(static paid => Tell(paid.Text("gameId"), paid.Number("gold") + paid.Number("chip")));

    public static void Tell(string gameId, double chips)
    {
        if (chips > 0)
            NotificationProxy.Instance.Enqueue(
                new NotificationInfo
                {
                    class1 = NotificationProxy.News,
                    uid = PlayerProxy.Instance.Id,
                    content = Refusals.Format("table.paidAway", MultilanguageManager.GetGameName(gameId), $"{chips:N0}"),
                }
            );
    }
}
