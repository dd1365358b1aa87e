/// <summary>Fills with every egg. Full, it gives one of the best.</summary>
public sealed class PetSystemGuaranteeBar : Component
{
    /// <summary>
    /// Replaced as a whole by SetValue. Handlers in Build read the threshold from it, so it must be
    /// set before the events are raised.
    /// </summary>
    GuaranteeBar bar = new();

    public readonly IntEvent _OnSetMaxEvent = new(),
        _OnSetCurrentEvent = new();
    public readonly StringEvent _OnDescriptionEvent = new();

    /// <summary>Whether there is something to take, and whether the bar has given way to it.</summary>
    public readonly BoolEvent _OnClickMeEvent = new(),
        _OnBarIsFullEvent = new();

    public readonly RunLotteryAPINeededEvent _OnChoseGuaranteeEvent = new();

    /// <summary>The player wants it.</summary>
    public readonly SceneEvent OnTake = new();

    public static PetSystemGuaranteeBar Build(SceneObject page, float x, float y)
    {
        var item = page.Child("Certain").At(x, y, 560, 152);
        item.Draw(Look.Well);
        item.Child("Egg").At(-220, 0, 88, 108).Draw(NestLook.Egg("egg-red-3"));
        var view = item.Add(new PetSystemGuaranteeBar());
        item.Child("About")
            .At(44, 38, 410, 50)
            .Write("", Styles.Reading.Sized(17).Colored(Palette.PaleGold))
            .Follow(view._OnDescriptionEvent);
        var fill = item.Bar(Tone.Gold, 44, -14, 400, 30);
        // The bar's fill lies in a trough; the trough carries the figures and is what disappears
        // when the bar is full.
        var trough = fill.Owner.Parent!;
        trough
            .Child("Value")
            .Fill()
            .Write("", Styles.Text.Sized(17) with { Outline = 2 })
            .Follow(view._OnSetCurrentEvent, value => $"{value} / {view.bar.guaranteeThreshold}");
        // The 1f makes this a division of floats and keeps the divisor from being zero: 30 of 40
        // gives 0.75.
        view._OnSetCurrentEvent.To(fill, (f, value) => f.FillAmount = value / Math.Max(1f, view.bar.guaranteeThreshold));
        var take = item.Button("lottery.take", Tone.Gold, 44, -20, 260, 62, 23);
        take.OnClick.To(view.OnTake, static wanted => wanted.Raise());
        view._OnClickMeEvent.To(take.Owner, static (t, isOffered) => t.Active = isOffered);
        view._OnBarIsFullEvent.To(trough, static (t, isFull) => t.Active = !isFull);
        // Comes after the wiring so that the handlers hear it. The threshold of 1 matters: a value
        // of 0 against a threshold of 0 would already count as full.
        view.SetValue(new() { guaranteeThreshold = 1 });
        return view;
    }

    public void SetValue(GuaranteeBar value)
    {
        bar = value;
        CheckMax(bar.guaranteeThreshold);
        _OnSetMaxEvent.Raise(bar.guaranteeThreshold);
        _OnSetCurrentEvent.Raise(bar.guaranteeValue);
        _OnDescriptionEvent.Raise(bar.gachaValueDescription);
    }

    /// <summary>
    /// Reaching the threshold is enough: 40 of 40 shows the button and hides the trough, 39 of 40
    /// does the reverse.
    /// </summary>
    public void CheckMax(int max)
    {
        var isFull = bar.guaranteeValue >= max;
        _OnClickMeEvent.Raise(isFull);
        _OnBarIsFullEvent.Raise(isFull);
    }

    /// <summary>
    /// A guaranteed wish names no colour, only the machine, which OnTake's handler supplies.
    /// </summary>
    public void Chosen(string machinceClass) => _OnChoseGuaranteeEvent.Raise(new(type: null, machineClass: machinceClass, guarantee: true));
}
