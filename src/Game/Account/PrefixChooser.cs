/// <summary>A small button with a country's prefix. It opens the list of countries, where another prefix can be written too.</summary>
public sealed class PrefixChooser : Component
{
    const float Wide = 460,
        High = 520;

    /// <summary>
    /// Also raised for the starting prefix, without any choice by the player. Listeners should be
    /// attached before Started runs, or else call Tell to hear the current one.
    /// </summary>
    public readonly StringEvent OnPrefix = new();

    public required Label Display { get; init; }

    public required Dialog List { get; init; }

    public required ForgetAccountPasswordControl Countries { get; init; }

    public static PrefixChooser Build(SceneObject panel, float x, float y)
    {
        var button = panel.Button("", Tone.Violet, x, y, 112, 48, 18);
        // Built under the panel's parent, so the list is a dialog beside the panel and not a part
        // of it.
        var list = Dialog.Build(panel.Parent!, "login.country", Wide, High);
        list.AddClose();
        var countries = list.Owner.Add(
            new ForgetAccountPasswordControl
            {
                _Root = list.Panel.List(0, 18, Wide - 70, High - 204, spacing: 4).Content,
                _CurrentNumberText = button.TextOf(),
            }
        );
        // The chooser and the list of countries share the button's one label. That label is the
        // only place where the chosen prefix is kept, and Tell reads it from there.
        var chooser = button.Owner.Add(
            new PrefixChooser
            {
                Display = button.TextOf(),
                List = list,
                Countries = countries,
            }
        );
        button.OnClick.To(chooser, static c => c.Open());
        countries.CreateNumberItem();
        countries._OnNumberSet.To(chooser, static (c, prefix) => c.Choose(prefix));

        var other = list.Panel.Field("login.otherPrefix", 0, -High / 2 + 60, Wide - 70);
        // A plus is allowed at any place here; those in front are cut off at submission and
        // exactly one is put back. "886", "+886" and "++886" all become "+886".
        other.Allows = static letter => char.IsAsciiDigit(letter) || letter == '+';
        // The limit counts a typed plus too, so "+" leaves room for four digits.
        other.Limit = 5;
        other.OnSubmit.To(countries, static (c, text) => c.CheckOtherInput($"+{text.TrimStart('+')}"));
        list.OnOpen.To(other, static o => o.Text = "");
        return chooser;
    }

    /// <summary>Begins with the player's own country, or that of his language.</summary>
    protected override void Started() =>
        Choose(
            ((string[])[SystemProxy.Instance.CountryCode, LanguageDec._OriginalCountryCodes[SystemProxy.Instance.Language]])
                .Select(code => Countries._CellPhoneParameter.Of(code).Number)
                .FirstOrDefault(static number => number is { Length: > 0 }, Countries._CellPhoneParameter.CellPhoneNumberTable[0].Number)
        );

    /// <summary>Says the chosen prefix again.</summary>
    public void Tell() => OnPrefix.Raise(Display.Text);

    void Open()
    {
        List.Open();
        Countries.MarkCurrent();
    }

    /// <summary>
    /// Every choice comes through here: the starting one, one from the list and one written by
    /// hand. The list closes in each case, even if the prefix is then turned down.
    /// </summary>
    void Choose(string prefix)
    {
        List.Close();
        // A prefix needs a plus and at least one more character. A lone "+", which is what an
        // empty field yields, leaves the former prefix in place and tells nobody.
        if (prefix.Length < 2)
            return;
        Display.Text = prefix;
        Tell();
    }
}
