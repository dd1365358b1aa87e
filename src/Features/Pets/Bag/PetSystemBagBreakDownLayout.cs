/// <summary>Asks how many of a thing become mana.</summary>
public sealed class PetSystemBagBreakDownLayout : Component
{
    PetSystemItemData _petSystemItemData = new();
    int _breakDownCount;
    PetSystemItemCtrl _ItemDataObject = null!;
    NumberAdjustmentTool _number = null!;
    Label _mana = null!;

    public required Dialog Dialog { get; init; }

    public readonly PetSystemBreakDownBodyDataEvent _OnSendBreakDownEvent = new();

    public static PetSystemBagBreakDownLayout Build(SceneObject scene, PetSystemBagProxy bag)
    {
        PetSystemBagBreakDownLayout layout = null!;
        var dialog = Dialog.Build(scene, "bag.breakDown", 560, 430, d => layout.Fill(d));
        layout = dialog.Owner.Add(new PetSystemBagBreakDownLayout { Dialog = dialog });
        layout._OnSendBreakDownEvent.To(bag, static (b, wish) => b.CallApiPetSystemBreakDown(wish));
        bag._OnBreakDownEvent.To(layout, static l => l.CloseUI());
        return layout;
    }

    public void ShowUI(PetSystemItemData item)
    {
        _petSystemItemData = item;
        ShowUI();
        CreateItem();
        var least = Math.Min(1, item.count);
        _number.Init(new(least, item.count, least));
    }

    public void ShowUI() => Dialog.Open();

    public void CloseUI() => Dialog.Close();

    public void SetTotalMana(int value)
    {
        _breakDownCount = value;
        _mana.Text = $"🔮 {value * _petSystemItemData.mana:N0}";
    }

    public void CreateItem()
    {
        _ItemDataObject.Initialize(_petSystemItemData);
        _ItemDataObject.Toggle.Enabled = false;
    }

    public void BreakDownClick() =>
        _OnSendBreakDownEvent.Raise(new(_petSystemItemData.group, _petSystemItemData.id, _breakDownCount, _petSystemItemData.uniTag));

    void Fill(Dialog dialog)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        _ItemDataObject = PetSystemItemCtrl.Build(panel.Child("Thing").At(-130, 20));
        panel.Child("Word").At(104, 80, 250, 28).Write("", Styles.Text.Sized(18).Colored(Palette.PaleGold)).Speak("bag.howMany");
        _number = panel.NumberPicker(104, 36, 200);
        _mana = panel.Child("Mana").At(104, -26, 250, 44).Write("", Styles.Golden.Sized(32));
        _number._OnPassFinalNumEvent.To(this, static (l, count) => l.SetTotalMana((int)count));
        panel.Button("b001", Tone.Green, 0, -138, 240, 62, 23).OnClick.To(this, static l => l.BreakDownClick());
    }
}
