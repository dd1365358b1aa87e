/// <summary>Something that the server can be told to bring.</summary>
public sealed class GameToolItem : ToolItem
{
    /// <summary>With what is told.</summary>
    public required Action<SlotToolData> Tell { get; init; }

    /// <summary>Chosen rows are told with it.</summary>
    public override void Setting()
    {
        var info = GameToolProxy.WithRows(_toolData.info);
        var order =
            info == _toolData.info
                ? _toolData
                : new GameToolData
                {
                    slottype = _toolData.slottype,
                    key = _toolData.key,
                    memo = _toolData.memo,
                    script = _toolData is GameToolData { script: true },
                    info = info,
                };
        GameToolProxy.Setting(order);
        Tell(order);
    }
}

/// <summary>The rows of the server's list.</summary>
public sealed class GameToolPool : TemplatePool<GameToolPool>;
