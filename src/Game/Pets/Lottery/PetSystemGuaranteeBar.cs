/// <summary>Fills with every egg. Full, it gives one of the best.</summary>
public sealed class PetSystemGuaranteeBar : Component
{
    GuaranteeBar bar = new();

    public required Image Fill { get; init; }

    public required Label Value { get; init; }

    public required Label About { get; init; }

    public required Button Take { get; init; }

    public readonly RunLotteryAPINeededEvent _OnChoseGuaranteeEvent = new();

    /// <summary>The player wants it.</summary>
    public readonly SceneEvent OnTake = new();

    public static PetSystemGuaranteeBar Build(SceneObject page, float x, float y)
    {
        var item = page.Child("Certain").At(x, y, 560, 152);
        item.Draw(Look.Well);
        item.Child("Egg").At(-220, 0, 88, 108).Draw(NestLook.Egg("egg-red-3"));
        var fill = item.Bar(Tone.Gold, 44, -14, 400, 30);
        var view = item.Add(new PetSystemGuaranteeBar
        {
            Fill = fill, Value = fill.Owner.Parent!.Child("Value").Fill().Write("", Styles.Text.Sized(17) with { Outline = 2 }), About = item.Child("About").At(44, 38, 410, 50).Write("", Styles.Reading.Sized(17).Colored(Palette.PaleGold)),
            Take = item.Button("lottery.take", Tone.Gold, 44, -20, 260, 62, 23),
        });
        view.Take.OnClick.To(view, static v => v.OnTake.Raise());
        // A threshold of 1 with nothing collected makes the bar start as not full. With 0 the test
        // 0 >= 0 would hold and show the Take button before any data is there.
        view.SetValue(new() { guaranteeThreshold = 1 });
        return view;
    }

    public void SetValue(GuaranteeBar value)
    {
        bar = value;
        // 30 of 120 fills a quarter, and 150 of 120 is held at 1, while the label still says "150
        // / 120". The 1f avoids whole-number division and a division by zero.
        Fill.FillAmount = Math.Min(1, bar.guaranteeValue / Math.Max(1f, bar.guaranteeThreshold));
        (Value.Text, About.Text) = ($"{bar.guaranteeValue} / {bar.guaranteeThreshold}", bar.gachaValueDescription);
        CheckMax(bar.guaranteeThreshold);
    }

    public void CheckMax(int max)
    {
        // The button and the trough lie in the same spot, so exactly one of them is shown.
        var isFull = bar.guaranteeValue >= max;
        (Take.Owner.Active, Fill.Owner.Parent!.Active) = (isFull, !isFull);
    }

    /// <summary>
    /// The bar does not know which machine is open, so the caller names it. The type stays null,
    /// because no colour is chosen for this egg.
    /// </summary>
    public void Chosen(string machinceClass) => _OnChoseGuaranteeEvent.Raise(new(type: null, machineClass: machinceClass, guarantee: true));
}
