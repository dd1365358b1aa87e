using SlotModule;

/// <summary>Ends the play where what a spin has shown is not what the server has paid, and tells of what it has reached.</summary>
public sealed class ScoreGuard : SpinStep
{
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response is not SlotsResponse spin || spin.HasMoreScripts)
            return null;
        Check(spin.TotalScore + spin.CurrentScore, spin.ServerTotalScore);
        if (spin.NotificationInfos.Count > 0)
            NotificationProxy.Instance.Enqueue([.. spin.NotificationInfos]);
        return null;
    }

    public static void Check(double shown, double paid)
    {
        if (Math.Abs(shown - paid) < 0.01)
            return;
        Debug.LogErrorFormat("{0} was shown, and {1} paid", shown, paid);
        if (AutoSpiner.IsExist())
            AutoSpiner.Instance.Stop();
        WindowManager.Instance.Alert(Refusals.Text("00-01-1001"), static () =>
        {
            GameProxy.Instance.ClearAll();
            CallerProxy.Instance.Analysis("/");
        });
    }
}
