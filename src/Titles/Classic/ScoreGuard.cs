using SlotModule;

/// <summary>Ends the play where what a spin has shown is not what the server has paid.</summary>
public sealed class ScoreGuard : SpinStep
{
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response is not SlotsResponse { HasMoreScripts: false } spin)
            return null;
        Check(spin.TotalScore + spin.CurrentScore, spin.ServerTotalScore);
        // Whatever was shown, what was paid is told, and counts for the games that go on.
        spin.CurrentScore = spin.ServerTotalScore - spin.TotalScore;
        return null;
    }

    public static void Check(double shown, double paid)
    {
        if (Math.Abs(shown - paid) < 0.01)
            return;
        Debug.LogErrorFormat("{0} was shown, and {1} paid", shown, paid);
        if (AutoSpiner.IsExist())
            AutoSpiner.Instance.Stop();
        // Beside the machine a run only rests.
        GameProxy.Instance.AutoCurrentCount = GameProxy.Instance.AutoTotalCount = 0;
        WindowManager.Instance.Alert(Wording.Of("00-01-1001"), static () =>
        {
            GameProxy.Instance.ClearAll();
            CallerProxy.Instance.Analysis("/");
        });
    }
}
