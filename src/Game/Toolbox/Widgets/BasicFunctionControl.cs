/// <summary>A button's plain press, and the way out of the game for whoever says that he means it.</summary>
public sealed class BasicFunctionControl : Component
{
    public readonly SceneEvent OnClick = new(),
        OnQuit = new();

    public void ButtonClick() => OnClick.Raise();

    public void QuitGame() => WindowManager.Instance.Confirm(Wording.Of("QuitGame"), () =>
        {
            OnQuit.Raise();
            World.Notices.Quit();
        });
}
