/// <summary>
/// Drives one pooled window through its events and two stored answers. Show sends out the texts,
/// stores the answers and raises _Show; of the types, only the two prompts make it hide by itself.
/// Confirm and Cancel merely run the stored answers, so hiding is up to those answers or to the
/// caller. Hide announces itself and gives the object back to the pool.
/// </summary>
public enum WindowType
{
    TypeAlert,
    TypeConfirm,
    TypePrompt,
    TypePromptSuccess,
    TypeNone,
}

/// <summary>A window over the game: its texts, its answers, and its way back to the pool.</summary>
public sealed partial class Window : Component, IPooled
{
    public readonly StringEvent _ContentSet = new();
    public readonly StringEvent _TitleSet = new();
    public readonly StringEvent _FirstButtonNameSet = new();
    public readonly StringEvent _SecondButtonNameSet = new();
    public readonly BoolEvent _OnTitleObjShow = new();

    /// <summary>Whether the second answer leads on to something else, so that the first is the way back.</summary>
    public readonly BoolEvent _OnSecondLeadsOn = new();

    public readonly SceneEvent _Show = new(),
        _OnHideAlert = new();

    /// <summary>How long a prompt stays.</summary>
    public float CloseTime = 3;

    Action? _confirm,
        _cancel;

    public string Content { get; private set; } = "";

    public string ButtonName { get; private set; } = "";

    public void Show(
        WindowType type,
        object? title,
        object? content,
        object? btnText,
        object? btnText2,
        Action? confirmRes,
        Action? cancelRes
    )
    {
        var titleText = title?.ToString() ?? "";
        _TitleSet.Raise(titleText);
        _OnTitleObjShow.Raise(titleText.Length > 0);
        // A null name raises nothing, so ButtonName keeps its value from an earlier use until
        // SetButtonName is called.
        if (btnText is not null)
            SetButtonName(btnText.ToString()!);
        if (btnText2 is not null)
            SetButtonName2(btnText2.ToString()!);
        SetContent(content?.ToString() ?? "");
        (_confirm, _cancel) = (confirmRes, cancelRes);
        // Comes after the texts and answers, so listeners find the window complete.
        _Show.Raise();
        if (type is WindowType.TypePrompt or WindowType.TypePromptSuccess)
            Run(Wait.RealSeconds(CloseTime).Then(Hide));
    }

    public void Show(WindowType type, object? title, object? content, Action? confirmRes, Action? cancelRes) =>
        Show(type, title, content, null, null, confirmRes, cancelRes);

    /// <summary>
    /// An answer may hide the window while it runs. Actions added by AddToConfirm still follow,
    /// because clearing the field does not change the delegate already being invoked.
    /// </summary>
    public void Confirm() => _confirm?.Invoke();

    /// <summary>The first button does that, too.</summary>
    public void AddToConfirm(Action? next) => _confirm += next;

    public void Cancel() => _cancel?.Invoke();

    public void Hide()
    {
        // Raised before the object is given back, so that a listener such as WindowManager can
        // take the window off its list first.
        _OnHideAlert.Raise();
        Owner.Despawn();
    }

    public void SetContent(string text) => _ContentSet.Raise(Content = text);

    public void SetButtonName(string text) => _FirstButtonNameSet.Raise(ButtonName = text);

    public void SetButtonName2(string text) => _SecondButtonNameSet.Raise(text);

    public void OnSpawn() { }

    /// <summary>
    /// Without this, a pooled window would hold on to the answers of its last use.
    /// </summary>
    public void OnDespawn() => (_confirm, _cancel) = (null, null);
}
