/// <summary>Tells the player what he has won at a table while he was away from it.</summary>
public static class TablePay
{
    public static void Build(ScenePlaces places) =>
        places.Managers.Notices.OnTablePaid.To(static paid =>
        {
            var (game, won) = (paid.Text("gameId"), paid.Number("won"));
            if (won > 0)
                Tell(game, won);
            else
                Tell(game, paid.Number("lost"), "table.lostAway");
        });

    public static void Tell(string gameId, double chips, string words = "table.paidAway")
    {
        if (chips > 0)
            NotificationProxy.Instance.Enqueue(
                new NotificationInfo
                {
                    class1 = NotificationProxy.News,
                    uid = PlayerProxy.Instance.Id,
                    content = Refusals.Format(words, MultilanguageManager.GetGameName(gameId), $"{chips:N0}"),
                }
            );
    }
}
