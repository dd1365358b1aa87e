/// <summary>Nobody whose chips are used up is left without a way to go on: free ones wait in the lobby.</summary>
public static class NoChipsLeft
{
    public static void Tell() =>
        WindowManager.Instance.Confirm(Refusals.Text("slot.broke"), Refusals.Text("slot.toLobby"), static () =>
            CallerProxy.Instance.Analysis("/lobby")
        );
}
