/*
 * Shows one server as a row and reports when it is chosen. Build creates the row's parts, then an
 * Initial overload must fill in name, index and type before a click means anything. A click with
 * an empty address field selects the listed server; a filled field first puts its address into the
 * gate list. Either way the type is stored in SharedInformationProxy before _OnGiveServer is
 * raised.
 */
using SkiaSharp;

/// <summary>A server that can be chosen. It is joined at the address in the field, where there is one.</summary>
public sealed class BootChooseItem : Component
{
    /// <summary>The server was chosen.</summary>
    public readonly SceneEvent _OnGiveServer = new();

    public required Label _text { get; init; }

    public required TextField _inputField { get; init; }

    public required Image Color { get; init; }

    /// <summary>
    /// Position in GateManager's GateDataList, needed when another address is typed; it must fit
    /// the list as it is then.
    /// </summary>
    public int ServerIndex { get; private set; }

    public string ServerType { get; private set; } = "";

    public static BootChooseItem Build(SceneObject row, TextField address)
    {
        var button = row.At(0, 0, 490, 56).Button("", Tone.Indigo, 0, 0, 470, 50, 20);
        var item = row.Add(
            new BootChooseItem
            {
                _text = button.TextOf(),
                _inputField = address,
                Color = row.Child("Color").At(-204, 0, 24, 24).Draw(Look.Knob),
            }
        );
        button.OnClick.To(item, static i => i.Choose());
        return item;
    }

    public void Initial(GateManager.GateServerData server, int index)
    {
        Initial(server.serverInformation.title, index, server.serverType);
        // A hex value that can't be parsed leaves the knob's colour unchanged.
        if (SKColor.TryParse(server.serverInformation.hex, out var color))
            Color.Color = color;
    }

    /// <summary>A server that is called by its kind.</summary>
    public void Initial(string text, int index) => Initial(text, index, text);

    public void Initial(string text, int index, string type) => (_text.Text, ServerIndex, ServerType) = (text, index, type);

    public void Click()
    {
        SharedInformationProxy.Instance.RpcServerString = ServerType;
        _OnGiveServer.Raise();
    }

    /// <summary>Joins the server at another address than the list gives.</summary>
    public void SpecificUriClick()
    {
        if (!Uri.TryCreate(_inputField.Text, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
        {
            Refusals.Prompt("login.badAddress");
            return;
        }

        (GateManager.Instance.GateDataList[ServerIndex].serverInformation.severEndpointInfo ??= new()).plantformUrl = address.AbsoluteUri;
        // Runs after the address is in the list, where GetSelectServerUri will find it.
        Click();
    }

    void Choose()
    {
        if (_inputField.Text.Length > 0)
            SpecificUriClick();
        else
            Click();
    }
}
