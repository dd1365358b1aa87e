/// <summary>Leaves the game, once the player has said that he means it.</summary>
public static class BasicFunctionControl
{
    public static void QuitGame() => WindowManager.Instance.Confirm(Refusals.Text("QuitGame"), World.Current.Notices.Quit);
}
