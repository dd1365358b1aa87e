/// <summary>Something that the engine on this machine can be told to bring.</summary>
public sealed class SlotToolItem : ToolItem
{
    public override void Setting()
    {
        GameToolProxy.Setting(_toolData);
        SlotToolProxy.Instance.Setting(_toolData);
    }
}

/// <summary>The rows of that engine's list.</summary>
public sealed class SlotToolPool : TemplatePool<SlotToolPool>;

/// <summary>Lists what that engine can be told to bring. The first row takes it back.</summary>
public sealed class SlotToolPage : ToolList
{
    const string Item = "ToolItem";

    public static SlotToolPage Build(SceneObject page, float width, float height)
    {
        var list = page.Add(new SlotToolPage { Rect = BuildRect(page, width, height) });
        list.AddTemplate<SlotToolPool>(page, Item, static (memo, light) => new SlotToolItem { Memo = memo, Light = light });
        return list;
    }

    public void ShowGameToolItem(SlotToolData[] datas) =>
        Show([new() { memo = "Clear" }, .. datas], () => SlotToolPool.Instance.GetGameObject(Item, Rect, Rect));
}
