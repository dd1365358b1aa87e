/// <summary>Tells the player what he has won at a table that he left before the round was over.</summary>
public static class TablePay
{
    public static void Build(ScenePlaces places) =>
        places.Managers.Notices.OnTablePaid.To(static paid =>
        {
            NotificationProxy.Instance.Enqueue(
                new NotificationInfo
                {
                    class1 = NotificationProxy.News,
                    uid = PlayerProxy.Instance.Id,
                    content = Refusals.Format(
                        "table.paidAway",
                        MultilanguageManager.GetGameName(paid.Text("gameId")),
                        $"{paid.Number("gold") + paid.Number("chip"):N0}"
                    ),
                }
            );
        });
}
