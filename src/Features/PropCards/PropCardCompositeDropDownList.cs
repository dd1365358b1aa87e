/// <summary>The ways to lay scraps: by hand, or all at once.</summary>
public sealed class PropCardCompositeDropDownList : Component
{
    static readonly string[] _CompositeType = ["card.byHand", "card.bestFirst", "card.plainFirst"];

    PropCardCompositeScrapData _curData = new();

    public required DropDownController _CompositeDropdown { get; init; }

    /// <summary>One for each way, with the scraps that there are.</summary>
    public readonly PropCardCompositeScrapDataEvent[] _DropDownInfo = [new(), new(), new()];

    public int dropDownValue { get; private set; }

    public static PropCardCompositeDropDownList Build(SceneObject page, float x, float y)
    {
        var picker = page.DropDown(x, y, 220);
        var list = picker.Owner.Add(new PropCardCompositeDropDownList { _CompositeDropdown = picker });
        picker.OnSendIndex.To(list, static (l, place) => l.DropDownClick(place));
        return list;
    }

    /// <summary>Whoever comes anew begins by hand.</summary>
    public void Initialize(PropCardCompositeScrapData data)
    {
        dropDownValue = 0;
        _CompositeDropdown.SetDropDownData([.. _CompositeType.Select(static key => Refusals.Text(key))], 0);
        SetData(data);
    }

    public void SetData(PropCardCompositeScrapData data) => _DropDownInfo[dropDownValue].Raise(_curData = data);

    public void DropDownClick(int index)
    {
        dropDownValue = index;
        SetData(_curData);
    }
}
