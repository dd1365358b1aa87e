/// <summary>Asks how many of a thing become mana.</summary>
public sealed class PetSystemBagBreakDownLayout : Component
{
    PetSystemItemData _petSystemItemData = new();
    int _breakDownCount;
    /// <summary>
    /// Null until Fill has run, so ShowUI has to open the dialog before CreateItem uses it.
    /// </summary>
    PetSystemItemCtrl _ItemDataObject = null!;

    public readonly SceneEvent _OnShowUIEvent = new(),
        _OnCloseUIEvent = new();

    /// <summary>What the chosen number gives.</summary>
    public readonly IntEvent _OnManaEvent = new();

    /// <summary>How many there are to choose from.</summary>
    public readonly NumberKitEvent _OnNumberKitEvent = new();

    public readonly PetSystemBreakDownBodyDataEvent _OnSendBreakDownEvent = new();

    public static PetSystemBagBreakDownLayout Build(SceneObject scene, PetSystemBagProxy bag)
    {
        // Declared before the dialog because the lambda captures it. Fill must not run until the
        // next lines have assigned it.
        PetSystemBagBreakDownLayout layout = null!;
        var dialog = Dialog.Build(scene, "bag.breakDown", 560, 430, d => layout.Fill(d));
        layout = dialog.Owner.Add(new PetSystemBagBreakDownLayout());
        layout._OnShowUIEvent.To(dialog, static d => d.Open());
        layout._OnCloseUIEvent.To(dialog, static d => d.Close());
        layout._OnSendBreakDownEvent.To(bag, static (b, wish) => b.CallApiPetSystemBreakDown(wish));
        // A click on the button leaves the dialog open; it closes when the bag reports that the
        // thing was broken down.
        bag._OnBreakDownEvent.To(layout, static l => l.CloseUI());
        return layout;
    }

    public void ShowUI(PetSystemItemData item)
    {
        // Kept first, since SetTotalMana multiplies by this item's mana as soon as the picker
        // passes a number.
        _petSystemItemData = item;
        ShowUI();
        CreateItem();
        // With five things the choice goes from 1 to 5 and begins at 1; with none all three
        // numbers are 0.
        var least = Math.Min(1, item.count);
        _OnNumberKitEvent.Raise(new(least, item.count, least));
    }

    public void ShowUI() => _OnShowUIEvent.Raise();

    public void CloseUI() => _OnCloseUIEvent.Raise();

    public void SetTotalMana(int value)
    {
        _breakDownCount = value;
        // Three things of 20 mana show 60.
        _OnManaEvent.Raise(value * _petSystemItemData.mana);
    }

    public void CreateItem()
    {
        _ItemDataObject.Initialize(_petSystemItemData);
        // The thing is just shown here, so it can't be toggled.
        _ItemDataObject.Toggle.Enabled = false;
    }

    /// <summary>
    /// Sends the count that SetTotalMana kept last, not one read from the picker.
    /// </summary>
    public void BreakDownClick() =>
        _OnSendBreakDownEvent.Raise(new(_petSystemItemData.group, _petSystemItemData.id, _breakDownCount, _petSystemItemData.uniTag));

    void Fill(Dialog dialog)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        _ItemDataObject = PetSystemItemCtrl.Build(panel.Child("Thing").At(-130, 20));
        panel.Child("Word").At(104, 80, 250, 28).Write("", Styles.Text.Sized(18).Colored(Palette.PaleGold)).Speak("bag.howMany");
        var number = panel.NumberPicker(104, 36, 200);
        panel.Child("Mana").At(104, -26, 250, 44).Write("", Styles.Golden.Sized(32)).Follow(_OnManaEvent, static mana => $"🔮 {mana:N0}");
        _OnNumberKitEvent.To(number, static (n, kit) => n.Init(kit));
        number._OnPassFinalNumEvent.To(this, static (l, count) => l.SetTotalMana((int)count));
        // Zero comes by an event of its own, so the number is read from the picker to keep count
        // and mana in step.
        number._OnValueZeroEvent.To(() => SetTotalMana(number.FinalNumInt));
        panel.Button("b001", Tone.Green, 0, -138, 240, 62, 23).OnClick.To(this, static l => l.BreakDownClick());
    }
}
