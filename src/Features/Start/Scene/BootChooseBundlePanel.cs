/// <summary>Lets developers choose whose packages the game takes. Players get those of the live one.</summary>
public sealed class BootChooseBundlePanel : Component
{
    public readonly SceneEvent _OpenBundlePanel = new(),
        _CloseBundlePanel = new();

    /// <summary>
    /// The panel's events open and close the dialog, so OpenPanel and ClosePanel need no reference
    /// to it.
    /// </summary>
    public static BootChooseBundlePanel Build(SceneObject parent)
    {
        var dialog = Dialog.Build(parent, "login.bundles", 460, 360);
        var panel = parent.Add(new BootChooseBundlePanel());
        // Buttons are 56 high and 72 apart, which leaves gaps of 16: the first three sit at 34,
        // -38 and -110.
        foreach (var (i, name) in AssetBundleUrl.All.Index())
            dialog
                .Panel.Button($"login.bundles.{name}", Tone.Indigo, 0, 34 - i * 72, 340, 56, 20)
                .OnClick.To(panel, p =>
                {
                    p.OnSelectBundleName(name);
                    p.ClosePanel();
                });
        panel._OpenBundlePanel.To(dialog, static d => d.Open());
        panel._CloseBundlePanel.To(dialog, static d => d.Close());
        return panel;
    }

    public void OpenPanel()
    {
        // Opening alone already selects "rd", so it stays selected if the dialog is closed without
        // a choice.
        AssetBundleUrl.Bundle = "rd";
        _OpenBundlePanel.Raise();
    }

    public void ClosePanel() => _CloseBundlePanel.Raise();

    /// <summary>Any other name changes nothing.</summary>
    public void OnSelectBundleName(string name)
    {
        // AssetBundleUrl.All also supplies the buttons, so their names pass.
        if (AssetBundleUrl.All.Contains(name))
            AssetBundleUrl.Bundle = name;
    }
}
