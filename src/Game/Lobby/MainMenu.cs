/// <summary>The menu behind the three golden bars: settings, what there is to read, and in the lobby the way out.</summary>
public static class MainMenu
{
    const float Wide = 290, Row = 58, Shadow = 20;
    const int AboveScene = 55;

    public static void Build(ScenePlaces places)
    {
        var (scene, managers, isLobby) = (places.Scene, places.Managers, places.Kind == MeLightProxy.eMenuType.eLobby);
        var entrance = places.Top.Hang("☰", "menu", isLobby ? "loudPublic" : "entity");
        // The order counts: the steps and the tones below are matched to these keys by place. The
        // first four entries are there in each scene, the last two only in the lobby.
        string[] keys = ["settings.title", "paper.rules", "paper.terms", "paper.privacy", .. isLobby ? (string[])["settings.signOut", "menu.quit"] : []];
        // With six entries the panel is 6 * 58 + 24 = 372 high and slides 392; with four it is 256
        // high and slides 276.
        float high = keys.Length * Row + 24, way = high + Shadow;

        var room = scene.Child("Menu").Fill();
        room.Add(new Group { Layer = AboveScene });
        var outside = room.Child("Outside").Fill();
        outside.Active = false;
        var window = room.Child("Window").Corner(1, 1);
        (window.AnchoredPosition, window.Size) = (new Vector2(-6, -PlayerHeader.Height), new Vector2(Wide + 2 * Shadow, way));
        window.Add(new Group { Clips = true });
        // It waits one whole slide above its resting place, outside the window that clips it.
        // Sliding down by the same distance leaves it 10 above the window's middle, flush with the
        // top and with 20 left below for the shadow.
        var menu = window.Child("Entries").At(0, Shadow / 2 + way, Wide, high);
        menu.Draw(Look.Panel(Palette.Night));
        menu.Add(new Touchable());

        var papers = menu.Add(new RulePrivacyPolicy { _RpcRequester = managers.Requester });
        papers._OnLoadURL.To(static link => PageReader.Open(link));
        var slide = scene.Add(new InfoMenuButton { InfoMenuObject = menu });
        // The entrance and the area around the menu both switch it. That area is active only while
        // the menu is open.
        foreach (var button in (Button[])[entrance.Button, outside.Add(new Button { Key = Key.Escape })]) button.OnClick.To(slide, static s => s.SwitchActive());
        slide._OpenInfoMenu.To(papers, static p => p.GetRulePrivacyPolicy());
        slide._OpenInfoMenu.To(slide, s => s.PlayShift(-way));
        slide._OpenInfoMenu.To(outside, static o => o.Active = true);
        slide._CloseInfoMenu.To(slide, s => s.PlayShift(way));
        slide._CloseInfoMenu.To(outside, static o => o.Active = false);

        Dialog? settings = null;
        // There are six steps in each scene, but the loop runs over the keys, so outside the lobby
        // the last two get no entry.
        Action[] steps = [OpenSettings, papers.LoadGameRegulationsURL, papers.LoadTermOfServiceURL, papers.LoadPrivacyClauseURL, static () => LogoutProxy.Instance.Ask(), menu.Add(new BasicFunctionControl()).QuitGame];
        for (var i = 0; i < keys.Length; i++)
        {
            var step = steps[i];
            var entry = menu.Button(keys[i], i switch { 4 => Tone.Violet, 5 => Tone.Red, _ => Tone.Indigo }, 0, (keys.Length - 1) * Row / 2 - i * Row, Wide - 40, 48, 19);
            entry.OnClick.To(step);
            // Settings, signing out and quitting also fold the menu away; the three papers leave
            // it open.
            if (i is 0 or > 3) entry.OnClick.To(slide, static s => s.SwitchActive());
        }

        if (isLobby) places.Doors.Open(places.Doors.Face).To(OpenSettings);

        // The window is built when it is first asked for and kept, so the menu entry and the face
        // in the lobby open the same one.
        void OpenSettings() => (settings ??= SettingsWindow.Build(scene, managers)).Open();
    }
}
