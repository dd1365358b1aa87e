/// <summary>A country in the list of those whose phones can be used.</summary>
public sealed class CellPhoneNumberItem : Component
{
    /// <summary>With the whole line, the prefix, the country, or both of these.</summary>
    public readonly StringEvent _OnText = new(),
        _OnNumber = new(),
        _OnCountry = new(),
        _OnCombineText = new();

    public required SceneObject ItemLight { get; init; }

    public required SceneObject ItemDark { get; init; }

    string _Country = "";

    public string Number { get; private set; } = "";

    public static CellPhoneNumberItem Build(SceneObject row, CellPhoneParameter.KeyPair country)
    {
        row.Size = new Vector2(0, 44);
        var (dark, light) = (row.Child("Dark").Fill(), row.Child("Light").Fill());
        dark.Draw(Look.Tab(false));
        light.Draw(Look.Tab(true));
        var text = row.Child("Text").Fill(24, 0, 24, 0).Write("", Styles.Left.Sized(19));
        var item = row.Add(new CellPhoneNumberItem { ItemLight = light, ItemDark = dark });
        row.Add(new TextFormator { _Format = "{0}" })._OnFormat.To(text, static (label, line) => label.Text = line);
        item._OnText.To(item, static (i, line) => i.GetTextFormator().String = line);
        row.Add(new Button()).OnClick.To(item, static i => i.DoClick());
        row.Add(new GameObjectActiveEvent())
            ._OnEnableEvent.To(item, i => i.SetItemDataText(Wording.Of(country.MultilanguageKey), country.Number));
        return item;
    }

    public void SetItemDataText(string countyName, string number)
    {
        (_Country, Number) = (countyName, number);
        _OnText.Raise($"{countyName} {number}".TrimEnd());
    }

    /// <summary>The line is written as soon as it is seen.</summary>
    public void SetText(string countyName, string number) { }

    public void SetTextContent() { }

    public void CheckButtonIsClick(bool isSelect) => (ItemLight.Active, ItemDark.Active) = (isSelect, !isSelect);

    /// <summary>What writes the entry's line.</summary>
    public TextFormator GetTextFormator() => Get<TextFormator>()!;

    /// <summary>The entries around it stand in their places at once.</summary>
    public static void ResetLayout(SceneObject container) => container.Arrange();

    public void DoClick()
    {
        _OnNumber.Raise(Number);
        _OnCountry.Raise(_Country);
        _OnCombineText.Raise($"{_Country} {Number}");
    }
}
