/// <summary>Asks which theme events the server has switched on. Their features hang or hide their entrances by it.</summary>
public sealed class ThemeListProxy : MonoSingleton<ThemeListProxy>
{
    public required RpcRequester _RpcRequester { get; init; }

    public readonly SceneEvent _StartGetThemeList = new(),
        _EndGetThemeList = new();

    /// <summary>Full-screen events bring music of their own.</summary>
    public readonly SceneEvent _CloseBGMEvent = new(),
        _OpenBGMEvent = new();

    /// <summary>Whether each event is on: told in this order, whenever the server has answered.</summary>
    public readonly BoolEvent OnScrabble = new(),
        OnSiege = new(),
        OnMonopoly = new(),
        OnTask = new();

    /// <summary>All entrances stand by now, and the siege is on.</summary>
    public readonly SceneEvent OnCheckSiege = new();

    /// <summary>An event holds its hint back until the spin is over.</summary>
    public bool InSpinningState { get; set; }

    /// <summary>An answer is awaited.</summary>
    public bool IsAsking { get; private set; }

    public void StartGetThemeList()
    {
        _StartGetThemeList.Raise();
        IsAsking = true;
        _RpcRequester.Request(
            "/api/theme/list",
            "GET",
            null,
            null,
            Take,
            static error => WindowManager.Instance.Alert(error.Message),
            finished: StopGetThemeList,
            lost: static _ => { }
        );
    }

    public void ReloadGetThemeList() => StartGetThemeList();

    /// <summary>Nobody waits any more. An answer that comes all the same still counts.</summary>
    public void StopGetThemeList() => IsAsking = false;

    public void EndGetThemeList()
    {
        StopGetThemeList();
        _EndGetThemeList.Raise();
    }

    public void StopInSpinningState() => InSpinningState = false;

    public void CloseBGM() => _CloseBGMEvent.Raise();

    public void OpenBGM() => _OpenBGMEvent.Raise();

    void Take(Dictionary<string, object?> reply)
    {
        OnScrabble.Raise(reply.Flag("scrabble"));
        OnSiege.Raise(reply.Flag("siege"));
        OnMonopoly.Raise(reply.Flag("monopoly"));
        OnTask.Raise(reply.Flag("task"));
        if (reply.Flag("siege"))
            OnCheckSiege.Raise();
    }
}
