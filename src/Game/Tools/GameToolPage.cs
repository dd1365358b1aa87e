/// <summary>Lists what the server can be told to bring. The last row takes it back.</summary>
public sealed class GameToolPage : ToolList
{
    const string Item = "GameToolItem";

    /// <param name="tell">With what is to come from now on. Without a text, chance decides.</param>
    public static GameToolPage Build(SceneObject page, float width, float height, Action<SlotToolData> tell)
    {
        var list = page.Add(new GameToolPage { Rect = BuildRect(page, width, height) });
        list.AddTemplate<GameToolPool>(page, Item, (memo, light) => new GameToolItem
            {
                Memo = memo,
                Light = light,
                Tell = tell,
            });
        return list;
    }

    public void ShowGameToolItem(GameToolData[] datas) =>
        Show([.. datas, new() { memo = "Clean", key = "Clean" }], () => GameToolPool.Instance.GetGameObject(Item, Rect, Rect));
}
