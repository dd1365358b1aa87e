public static class ReportPanel
{
    /// <summary>Counts that a player has something to say.</summary>
    public static void AddReportEvent() => FacebookProxy.Instance.FBEvent("fb_report", 0);
}
