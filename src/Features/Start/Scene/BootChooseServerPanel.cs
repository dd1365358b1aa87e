/// <summary>Lets developers go to any server of the gate list, or give its platform another address. Players go to the live one.</summary>
public sealed class BootChooseServerPanel : Component
{
    /// <summary>A server was chosen.</summary>
    public readonly SceneEvent _OnGiveServer = new();

    /// <summary>
    /// Build ties both events to the dialog, so this component asks for opening and closing without
    /// holding the dialog itself.
    /// </summary>
    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    /// <summary>
    /// Holds the wait for the gate list. OpenPanel puts a new wait in place of the old one, so that
    /// calling it twice doesn't leave two waits that both end in Fill.
    /// </summary>
    readonly RoutineSlot _opening;

    public BootChooseServerPanel() => _opening = new RoutineSlot(this);

    public required SceneObject ItemRoot { get; init; }

    public required TextField Address { get; init; }

    public static BootChooseServerPanel Build(SceneObject parent)
    {
        var dialog = Dialog.Build(parent, "login.servers", 660, 460);
        var list = dialog.Panel.List(0, 6, 540, 210);
        var panel = parent.Add(
            new BootChooseServerPanel { ItemRoot = list.Content!, Address = dialog.Panel.Field("login.address", 0, -146, 540) }
        );
        panel._OpenPanel.To(dialog, static d => d.Open());
        panel._ClosePanel.To(dialog, static d => d.Close());
        return panel;
    }

    /// <summary>Opens as soon as there are servers to choose from.</summary>
    public void OpenPanel() => _opening.Replace(Wait.Until(static () => GateManager.Instance.GateDataList.Count > 0).Then(Fill));

    public void ClosePanel()
    {
        Clear();
        _ClosePanel.Raise();
    }

    void Fill()
    {
        // Fill can run again for a newer list. Without this step the items of the last run would
        // stay and servers would be listed twice.
        Clear();
        foreach (var (index, server) in GateManager.Instance.GateDataList.Index())
        {
            var item = BootChooseItem.Build(ItemRoot.Child(server.serverType), Address);
            item.Initial(server, index);
            item._OnGiveServer.To(this, static p => p.Choose());
        }

        _OpenPanel.Raise();
    }

    void Clear()
    {
        // Hidden items are searched too, otherwise those not shown at the moment would survive.
        foreach (var item in ItemRoot.FindAll<BootChooseItem>(hiddenToo: true))
            item.Owner.DestroyNow();
    }

    void Choose()
    {
        // The panel closes before the choice is told, because the listener in BootScene opens the
        // next panel at once.
        ClosePanel();
        _OnGiveServer.Raise();
    }
}
