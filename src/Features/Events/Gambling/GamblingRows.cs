/// <summary>Tickets of one type, as they are chosen for a bet.</summary>
public static class GamblingTicketItem
{
    public static string SetIndex(int index)
    {
        var ticket = GamblingProxy.Instance.GetGamblingDetailData.Me.Tickets[index];
        return Refusals.Format("bet.type", ticket.Type, ticket.Count);
    }
}

/// <summary>Tickets that the player holds, and until when.</summary>
public static class GamblingMeTicketItem
{
    public static string SetIndex(int index)
    {
        var batch = GamblingProxy.Instance.GetMeTicketsData[index];
        return $"{Count(batch.Type, $"{batch.Holded}", $"🎟️ {batch.Holded}")}  →  {UTC.GetDate(batch.EndTime)}";
    }

    /// <summary>Tickets of another type than the usual one say so.</summary>
    public static string Count(int type, string count, string usual) => type > 1 ? Refusals.Format("bet.type", type, count) : usual;
}

/// <summary>Tickets that have come or gone.</summary>
public static class GamblingMeQuantityItem
{
    public static string[] SetIndex(int index)
    {
        var one = GamblingProxy.Instance.GetMeQuantitiesData[index];
        return [UTC.GetDate(one.TradeDate), one.Caused, Count(one.Type, one.Input > 0 ? $"+{one.Input}" : $"−{one.Output}")];
    }

    static string Count(int type, string count) => GamblingMeTicketItem.Count(type, count, count);
}

/// <summary>A bet of the player's, and what became of it.</summary>
public static class GamblingMeHistoryItem
{
    public static string[] SetIndex(int index)
    {
        var one = GamblingProxy.Instance.GetMeHistoriesData[index];
        var won =
            one.Win > 0 ? $"🪙 {one.Win:N0}"
            : UTC.GetRemainTime(one.EndTime) > 0 ? "…"
            : "–";
        return [one.Name, $"{one.BetName}  🎟️ {one.Count} · 🪙 {one.Amount:N0}", $"{UTC.GetDate(one.StartTime, "{0:MM/dd}")}   {won}"];
    }
}

/// <summary>One of the best wins, its day, and the way to whose it was.</summary>
public static class GamblingLeaderboardBigWinItem
{
    public static string[] SetIndex(int index)
    {
        var one = GamblingProxy.Instance.GetLeaderboardBigWinData[index];
        return [$"{one.SeqNo}.  {one.NickName}", one.Title, $"{UTC.GetDate(one.AwardTime, "{0:MM/dd}")}   🪙 {one.Win:N0}"];
    }

    public static void OpenProfile(int index) => OpenProfile(GamblingProxy.Instance.GetLeaderboardBigWinData[index].Uid);

    /// <summary>The player's own rows lead nowhere.</summary>
    internal static void OpenProfile(string uid)
    {
        if (uid.Length > 0 && uid != PlayerProxy.Instance.Id)
            GamblingProxy.Instance.OpenProfile(uid);
    }
}

/// <summary>One who has bet on an answer, and how much.</summary>
public static class GamblingLeaderboardBetItem
{
    public static string[] SetIndex(int index) => SetData(GamblingProxy.Instance.GetLeaderboardBetData[index]);

    public static string[] SetData(GamblingProxy.LeaderboardBet one) =>
        [$"{one.Rank}.  {one.NickName}", $"🎟️ {one.Count}", $"{one.Amount:N0}"];

    public static void OpenProfile(int index) =>
        GamblingLeaderboardBigWinItem.OpenProfile(GamblingProxy.Instance.GetLeaderboardBetData[index].Uid);
}
