public sealed class ReportPanel : Component
{
    public void AddReportEvent()
    {
        if (FacebookProxy.IsExist())
            FacebookProxy.Instance.FBEvent("fb_report", 0);
    }
}
