/// <summary>Something that the server can be told to bring.</summary>
public sealed class GameToolItem : ToolItem
{
    /// <summary>With the entry that is in force now.</summary>
    public readonly GameToolBetKeyEvent _OnDebugKeyEvent = new();

    /// <summary>Chance decides again.</summary>
    public readonly SceneEvent _OnClean = new();

    /// <summary>The entry's text with the rows that were chosen.</summary>
    public string info { get; private set; } = "";

    public override void Setting()
    {
        info = GameToolProxy.WithRows(_toolData.info);
        GameToolProxy.Setting(_toolData, info);
        if (info.Length > 0)
            _OnDebugKeyEvent.Raise(new() { key = _toolData.slottype, info = _toolData.info });
        else
            _OnClean.Raise();
    }

    /// <summary>Whoever has chosen wants to see the game.</summary>
    public override void CloseConsole() => DebugLogProxy.Instance.CloseDebugConsole();
}

/// <summary>The rows of the server's list.</summary>
public sealed class GameToolPool : TemplatePool<GameToolPool>;
