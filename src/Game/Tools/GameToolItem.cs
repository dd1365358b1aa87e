/// <summary>Something that the server can be told to bring.</summary>
public sealed class GameToolItem : ToolItem
{
    /// <summary>With what is told.</summary>
    public readonly SceneEvent<GameToolBetKey> _OnDebugKeyEvent = new();

    /// <summary>Chance decides again.</summary>
    public readonly SceneEvent _OnClean = new();

    /// <summary>Chosen rows are told with it.</summary>
    public override void Setting()
    {
        var info = GameToolProxy.WithRows(_toolData.info);
        GameToolProxy.Setting(_toolData, info);
        if (info.Length > 0)
            _OnDebugKeyEvent.Raise(new() { key = _toolData.slottype, info = info });
        else
            _OnClean.Raise();
    }

    /// <summary>Whoever has chosen wants to see the game.</summary>
    public override void CloseConsole() => DebugLogProxy.Instance.CloseDebugConsole();
}

/// <summary>The rows of the server's list.</summary>
public sealed class GameToolPool : TemplatePool<GameToolPool>;
