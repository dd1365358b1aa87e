/// <summary>One way to lay scraps.</summary>
public sealed class PropCardCompositeDropDownInfo
{
    /// <summary>Its place in the list.</summary>
    public string key = "";

    /// <summary>With the scraps that there are.</summary>
    public readonly PropCardCompositeScrapDataEvent invoke = new();
}

/// <summary>The ways to lay scraps: by hand, or all at once.</summary>
public sealed class PropCardCompositeDropDownList : Component
{
    PropCardCompositeScrapData _curData = new();

    public required DropDownController _CompositeDropdown { get; init; }

    /// <summary>What the ways are called.</summary>
    public string[] _CompositeType = [];

    public PropCardCompositeDropDownInfo[] _DropDownInfo = [];

    /// <summary>Another way is about to be shown, or the same one with other scraps.</summary>
    public readonly SceneEvent _OnInit = new();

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
        _CompositeDropdown.SetDropDownData(_CompositeType, 0);
        SetData(data);
    }

    public void SetData(PropCardCompositeScrapData data)
    {
        _OnInit.Raise();
        _curData = data;
        Array.Find(_DropDownInfo, way => way.key == $"{dropDownValue}")?.invoke.Raise(data);
    }

    public void DropDownClick(int index)
    {
        dropDownValue = index;
        SetData(_curData);
    }
}
