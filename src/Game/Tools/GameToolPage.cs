/// <summary>Lists what the server can be told to bring. The last row takes it back.</summary>
public sealed class GameToolPage : ToolList
{
    const string Item = "GameToolItem";

    /// <param name="order">With what is to come from now on.</param>
    /// <param name="clean">Chance decides again.</param>
    public static GameToolPage Build(SceneObject page, float width, float height, Action<GameToolBetKey> order, Action clean)
    {
        var list = page.Add(new GameToolPage { Rect = BuildRect(page, width, height) });
        list.AddTemplate<GameToolPool>(page, Item, light =>
        {
            var item = new GameToolItem { Light = light };
            item._OnDebugKeyEvent.Add(order);
            item._OnClean.Add(clean);
            return item;
        });
        return list;
    }

    public void ShowGameToolItem(GameToolData[] datas) =>
        Show([.. datas, new() { memo = "Clean", key = "Clean" }], () => GameToolPool.Instance.GetGameObject(Item, Rect, Rect));
}
