/// <summary>Something that can be ordered. It lies in the light while it is in force.</summary>
public sealed class GameToolItem : Component
{
    public required GameToolData _toolData { get; init; }

    public required Toggle Light { get; init; }

    public readonly SceneEvent<GameToolData> _OnSetting = new();

    public static GameToolItem Build(SceneObject rows, Vector2 size, GameToolData data)
    {
        var row = rows.Child(data.memo);
        row.Size = size;
        var (off, on) = (row.Child("Off").Fill(), row.Child("On").Fill());
        off.Draw(Look.Tab(false));
        on.Draw(Look.Tab(true));
        row.Child("Text").Fill(14, 4, 14, 4).Write(data.memo, Styles.Text.Sized(20));
        var item = row.Add(new GameToolItem { _toolData = data, Light = row.Add(new Toggle { OffLook = off, OnLook = on }) });
        item.Light.OnClick.To(item, static i => i.Setting());
        return item;
    }

    public void Setting()
    {
        var order = _toolData;
        if (GameToolProxy.WithRows(order.info) is var info && info != order.info)
            order = new()
            {
                slottype = order.slottype,
                key = order.key,
                memo = order.memo,
                script = order.script,
                info = info,
            };
        GameToolProxy.Setting(order);
        _OnSetting.Raise(order);
    }

    public void Mark() => Light.SetQuietly(GameToolProxy.IsInForce(_toolData));
}
