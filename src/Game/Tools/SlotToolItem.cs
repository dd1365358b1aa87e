/// <summary>Something that the engine on this machine can be told to bring.</summary>
public sealed class SlotToolItem : ToolItem
{
    /// <summary>The member of an entry in which its order stands, and that under which the engine looks for it; without one, that is the whole.</summary>
    public string SpecialPackageData { get; init; } = "";

    public string SpecialInputData { get; init; } = "";

    public override void Setting()
    {
        GameToolProxy.Setting(_toolData, _toolData.info);
        SlotToolProxy.Instance.Setting(_toolData.slottype, SpecialPackageData, SpecialInputData);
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
        list.AddTemplate<SlotToolPool>(page, Item, static light => new SlotToolItem { Light = light });
        return list;
    }

    public void ShowGameToolItem(SlotToolData[] datas) =>
        Show([new() { memo = "Clear" }, .. datas], () => SlotToolPool.Instance.GetGameObject(Item, Rect, Rect));
}
