/// <summary>Shows what <see cref="DebugLogProxy"/> has kept, to look through and to copy from.</summary>
public sealed class ConsoleView : Component
{
    public enum eLogType
    {
        DebugLog,
        SpecLog,
        BundleHashLog,
        TmpLog,
    }

    public TextField? _InputSearchString;
    public readonly SceneEvent _OnCloseEvent = new();

    Vector2 _downPos;

    public required LogLines Lines { get; init; }

    public eLogType logType
    {
        get;
        set
        {
            field = value;
            if (Owner is { ActiveInTree: true })
                Follow();
        }
    }

    static DebugLogProxy Captured => DebugLogProxy.Instance;

    List<Log> Current =>
        logType switch
        {
            eLogType.SpecLog => Captured.GetSpecLog(),
            eLogType.BundleHashLog => Captured.GetBundleHashLog(),
            eLogType.TmpLog => Captured.GetTempLog(),
            _ => Captured.GetDebugLog(),
        };

    protected override void Shown() => Follow();

    /// <summary>It is there as long as its window is.</summary>
    public void ShowConsole() { }

    public void GoToBottomLayout() => Lines.GoToFoot();

    public void CloseConsole() => _OnCloseEvent.Raise();

    public void Clear()
    {
        switch (logType)
        {
            case eLogType.SpecLog:
                Captured.ClearSpecLog();
                break;
            case eLogType.BundleHashLog:
                Captured.ClearHashLog();
                break;
            case eLogType.TmpLog:
                Captured.ClearTmpLog();
                break;
            default:
                Captured.ClearDebugLog();
                break;
        }
    }

    /// <summary>Where a press began in this frame; zero where none did.</summary>
    public Vector2 getDownPos()
    {
        foreach (var done in World.Input.Events)
            if (done.Kind == InputKind.Press)
                return _downPos = done.Point;
        return default;
    }

    /// <summary>How far the pointer has been dragged from there.</summary>
    public Vector2 getDrag() => World.Input.IsPressed ? World.Input.Pointer - _downPos : default;

    /// <summary>Shows the messages that hold the text of the search field; without one, all.</summary>
    public void SetTmpLog()
    {
        logType = eLogType.DebugLog;
        if (_InputSearchString is not { Text: { Length: > 0 } wanted })
            return;
        Captured.GetTmpLog(wanted);
        logType = eLogType.TmpLog;
    }

    void Follow() => Lines.Follow(hasColumns: logType == eLogType.BundleHashLog, Current);
}
