/// <summary>A small button with a country's prefix. It opens the list of countries, where another prefix can be written too.</summary>
public sealed class PrefixChooser : Component
{
    const float Wide = 460,
        High = 520;

    public readonly StringEvent OnPrefix = new();

    public required Label Display { get; init; }

    public required Dialog List { get; init; }

    static CellPhoneParameter Countries => GameTables.Countries;

    public static PrefixChooser Build(SceneObject panel, float x, float y)
    {
        var button = panel.Button("", Tone.Violet, x, y, 112, 48, 18);
        var list = Dialog.Build(panel.Parent!, "login.country", Wide, High);
        list.AddClose();
        var chooser = button.Owner.Add(new PrefixChooser { Display = button.TextOf(), List = list });
        button.OnClick.To(chooser, static c => c.Open());

        var rows = list.Panel.List(0, 18, Wide - 70, High - 204, spacing: 4);
        foreach (var country in Countries.CellPhoneNumberTable)
        {
            if (country.CountryCode == CellPhoneParameter.Other)
                continue;
            var item = CellPhoneNumberItem.Build(rows.Content!.Child(country.CountryCode), country);
            item._OnNumber.To(chooser, static (c, number) => c.Choose(number));
        }

        var other = list.Panel.Field("login.otherPrefix", 0, -High / 2 + 60, Wide - 70);
        other.Allows = static letter => char.IsAsciiDigit(letter) || letter == '+';
        other.Limit = 5;
        other.OnSubmit.To(chooser, static (c, text) => c.Choose($"+{text.TrimStart('+')}"));
        list.OnOpen.To(other, static o => o.Text = "");
        return chooser;
    }

    /// <summary>Begins with the player's own country.</summary>
    protected override void Started() =>
        Choose(
            Countries.Of(SystemProxy.Instance.CountryCode).Number is { Length: > 0 } own ? own : Countries.CellPhoneNumberTable[0].Number
        );

    /// <summary>Says the chosen prefix again.</summary>
    public void Tell() => OnPrefix.Raise(Display.Text);

    void Open()
    {
        List.Open();
        foreach (var item in List.Owner.FindAll<CellPhoneNumberItem>())
            item.CheckButtonIsClick(item.Number == Display.Text);
    }

    void Choose(string prefix)
    {
        List.Close();
        if (prefix.Length < 2)
            return;
        Display.Text = prefix;
        Tell();
    }
}
