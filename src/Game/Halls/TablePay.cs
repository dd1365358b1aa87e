/// <summary>Tells the player what a round at a table has brought or cost him while he was away from it.</summary>
public static class TablePay
{
    public static void Build(ScenePlaces places) =>
        places.Managers.Notices.OnTablePaid.To(static paid => Tell(paid.Text("gameId"), paid.Number("won"), paid.Number("lost")));

    /// <param name="lost">Read where nothing was won.</param>
    public static void Tell(string gameId, double won, double lost)
    {
        var (chips, words) = won > 0 ? (won, "table.paidAway") : (lost, "table.lostAway");
        if (chips > 0)
            NotificationProxy.Instance.Enqueue(
                new NotificationInfo
                {
                    class1 = NotificationProxy.News,
                    uid = PlayerProxy.Instance.Id,
                    content = Wording.Format(words, MultilanguageManager.GetGameName(gameId), $"{chips:N0}"),
                }
            );
    }
}
