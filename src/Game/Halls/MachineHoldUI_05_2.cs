/// <summary>Says that a seat's password was wrong, and how many tries are left.</summary>
public sealed class MachineHoldUI_05_2 : Component
{
    public readonly SceneEvent _OpenPanel = new();
    public readonly SceneEvent _ClosePanel = new();
    public readonly StringEvent _TryAgain = new();
    public readonly SceneEvent _ErrorTooMuch = new();

    /// <summary>No more passwords are taken for that seat.</summary>
    public readonly SceneEvent _CloseInputPanel = new();

    public bool IsTooMuch { get; set; }

    public void OpenPanel(ErrorInfo error)
    {
        _OpenPanel.Raise();
        var (used, most) = (Count("holdRetry"), Count("holdRetryMax"));
        IsTooMuch = used <= 0 || used >= most;
        if (IsTooMuch)
            ErrorTooMuch();
        else
            TryAgain(used, most);

        int Count(string key) => error.errorData is { } data ? data.Int(key) : 0;
    }

    public void TryAgain(int holdRetry, int holdRetryMax)
    {
        var text = Wording.Format("a034", holdRetryMax - holdRetry, holdRetryMax);
        Debug.LogError(text);
        _TryAgain.Raise(text);
    }

    public void ErrorTooMuch() => _ErrorTooMuch.Raise();

    /// <summary>Says so again, where no more passwords are taken.</summary>
    public void CheckTooMuchPanel()
    {
        if (!IsTooMuch)
            return;
        _OpenPanel.Raise();
        _ErrorTooMuch.Raise();
    }

    public void ClosePanel()
    {
        _ClosePanel.Raise();
        if (IsTooMuch)
            _CloseInputPanel.Raise();
    }
}
