/// <summary>A small button with a country's prefix; each press takes the next country.</summary>
public sealed class PrefixChooser : Component
{
    public readonly StringEvent OnPrefix = new();

    public required Label Display { get; init; }

    int _row;

    static CellPhoneParameter.KeyPair[] Countries => GameTables.Countries.CellPhoneNumberTable;

    public static PrefixChooser Build(SceneObject parent, float x, float y)
    {
        // This text stands only until Started shows the player's own row.
        var button = parent.Button("+886", Tone.Violet, x, y, 112, 48, 18);
        var chooser = button.Owner.Add(new PrefixChooser { Display = button.TextOf() });
        button.OnClick.To(chooser, static c => c.Next());
        return chooser;
    }

    /// <summary>Begins with the player's own country.</summary>
    protected override void Started() => Show(Math.Max(0, Array.FindIndex(Countries, static row => row.CountryCode == SystemProxy.Instance.CountryCode)));

    /// <summary>
    /// The last row, "Other", has no prefix, so the modulus leaves it out: with 10 rows, row 8
    /// (+52) is followed by 9 % 9 = 0, which is +886.
    /// </summary>
    void Next() => Show((_row + 1) % (Countries.Length - 1));

    /// <summary>
    /// Keeps the row, the text and the listeners in step, so a change of country must go through
    /// here.
    /// </summary>
    void Show(int row)
    {
        _row = row;
        Display.Text = Countries[row].Number;
        OnPrefix.Raise(Countries[row].Number);
    }
}
