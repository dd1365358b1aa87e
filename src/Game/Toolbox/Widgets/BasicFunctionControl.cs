/// <summary>Leaves the game, once the player has said that he means it.</summary>
public sealed class BasicFunctionControl : Component
{
    public readonly SceneEvent OnClick = new(),
        OnQuit = new();

    public void ButtonClick() => OnClick.Raise();

    public void QuitGame() => WindowManager.Instance.Confirm(Refusals.Text("QuitGame"), () =>
        {
            OnQuit.Raise();
            World.Notices.Quit();
        });
}
