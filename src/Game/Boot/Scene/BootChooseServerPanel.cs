/*
 * Shows a dialog with a button for each server of the gate list and a field for an address. Build
 * makes the dialog, OpenPanel fills the list and shows it, and a press on a row leads to Choose.
 * Choose stores the typed address, if there is one, and the server's type, and only then closes
 * the dialog and raises _OnGiveServer. Listeners can therefore read the choice from
 * SharedInformationProxy.
 */
using SkiaSharp;

/// <summary>Lets developers go to any server of the gate list, or give its platform another address. Players go to the live one.</summary>
public sealed class BootChooseServerPanel : Component
{
    /// <summary>A server was chosen.</summary>
    public readonly SceneEvent _OnGiveServer = new();

    public required Dialog Panel { get; init; }

    public required SceneObject ItemRoot { get; init; }

    public required TextField Address { get; init; }

    public static BootChooseServerPanel Build(SceneObject parent)
    {
        var dialog = Dialog.Build(parent, "login.servers", 660, 460);
        var list = dialog.Panel.List(0, 6, 540, 210);
        var address = dialog.Panel.Field("login.address", 0, -146, 540);
        return dialog.Owner.Parent!.Add(new BootChooseServerPanel { Panel = dialog, ItemRoot = list.Content!, Address = address });
    }

    public void OpenPanel()
    {
        foreach (var server in GateManager.Instance.GateDataList) AddItem(server);
        Panel.Open();
    }

    void AddItem(GateManager.GateServerData server)
    {
        var info = server.serverInformation;
        var item = ItemRoot.Child(server.serverType).At(0, 0, 490, 56);
        var button = item.Button($"{info.title}  ·  {server.serverType}", Tone.Indigo, 0, 0, 470, 50, 20);
        // A hex that can't be read leaves the row without its colour dot.
        if (SKColor.TryParse(info.hex, out var color)) item.Child("Color").At(-204, 0, 24, 24).Draw(Look.Knob).Color = color;
        button.OnClick.To(this, p => p.Choose(server));
    }

    void Choose(GateManager.GateServerData server)
    {
        // An empty field leaves the server's own address as it is.
        if (Address.Text.Length > 0)
        {
            // Schemes such as file or ftp also count as absolute, so the scheme is tested too. A
            // refusal returns before anything is stored, and the dialog stays open for another
            // try.
            if (!Uri.TryCreate(Address.Text, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            {
                Refusals.Prompt("login.badAddress");
                return;
            }

            (server.serverInformation.severEndpointInfo ??= new()).plantformUrl = address.AbsoluteUri;
        }

        SharedInformationProxy.Instance.RpcServerString = server.serverType;
        Panel.Close();
        _OnGiveServer.Raise();
    }
}
