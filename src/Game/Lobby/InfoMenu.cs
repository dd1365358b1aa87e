/// <summary>A menu under the lobby's header with all there is to read about the game.</summary>
public static class InfoMenu
{
    /// <summary>
    /// Way is how far the menu slides: 3 * 60 + 24 = 204 for its height and 20 for the shadow, 224
    /// in all.
    /// </summary>
    const float Wide = 270, Row = 60, High = 3 * Row + 24, Shadow = 20, Way = High + Shadow;

    public static void Build(SceneObject scene, SceneObject header, Managers managers)
    {
        var window = scene.Child("Info").Corner(1, 1);
        (window.AnchoredPosition, window.Size) = (new Vector2(-130, -PlayerHeader.Height), new Vector2(Wide + 2 * Shadow, Way));
        window.Add(new Group { Clips = true });
        // Starts one whole Way from its open place, at 10 + 224 = 234, where the clipping window
        // hides it until PlayShift(-Way) brings it to 10.
        var menu = window.Child("Menu").At(0, Shadow / 2 + Way, Wide, High);
        menu.Draw(Look.Panel(Palette.Night));
        menu.Add(new Touchable());

        var papers = menu.Add(new RulePrivacyPolicy { _RpcRequester = managers.Requester });
        papers._OnLoadURL.To(static link => World.Current.Device.OpenLink(link));
        Entry("paper.rules", 0).OnClick.To(papers, static p => p.LoadGameRegulationsURL());
        Entry("paper.terms", 1).OnClick.To(papers, static p => p.LoadTermOfServiceURL());
        Entry("paper.privacy", 2).OnClick.To(papers, static p => p.LoadPrivacyClauseURL());

        var info = header.Add(new InfoMenuButton { InfoMenuObject = menu });
        var button = header.IconButton("ℹ️", 380, 0, 34);
        button.OnClick.To(info, static i => i.SwitchActive());
        // The button holds Escape only while the menu is open, so that the key closes it but does
        // not open it.
        info._OpenInfoMenu.To(button, static b => b.Key = Key.Escape);
        info._CloseInfoMenu.To(button, static b => b.Key = Key.None);
        info._OpenInfoMenu.To(papers, static p => p.GetRulePrivacyPolicy());
        // Both shifts must stay equal and opposite, or the menu does not return to its hidden
        // place.
        info._OpenInfoMenu.To(info, static i => i.PlayShift(-Way));
        info._CloseInfoMenu.To(info, static i => i.PlayShift(Way));

        // Rows 0, 1 and 2 stand at 60, 0 and -60.
        Button Entry(string key, int row) => menu.Button(key, Tone.Indigo, 0, (1 - row) * Row, Wide - 40, 50, 19);
    }
}
