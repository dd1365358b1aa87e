/// <summary>The menu behind the three golden bars: settings, what there is to read, and in the lobby the way out.</summary>
public static class MainMenu
{
    /// <summary>
    /// A button is 48 high in a row of 58, which leaves 10 between two. Shadow is the margin that
    /// the clipping window keeps beside and below the panel.
    /// </summary>
    const float Wide = 290,
        Row = 58,
        Shadow = 20;

    /// <summary>
    /// Puts the entries in a panel that slides inside a clipping window, and joins the parts
    /// through events: the entrance and the area outside switch the slide, the slide's open and
    /// close events move the panel, and papers and questions send their addresses to one web
    /// reader.
    /// </summary>
    public static void Build(ScenePlaces places)
    {
        var (scene, managers, isLobby) = (places.Scene, places.Managers, places.Kind == MeLightProxy.eMenuType.eLobby);
        var entrance = places.Top.Hang("☰", "menu", "entity");
        var pages = Servers.Pages;
        Dialog? settings = null;
        var papers = scene.Add(new RulePrivacyPolicy { _RpcRequester = managers.Requester });
        // The entries below catch this variable, not its value, so it may stay empty while they
        // are listed. It has to be set before the first click.
        InfoMenuButton slide = null!;
        (string Key, Tone Tone, Action Step, bool IsThere)[] entries =
        [
            ("settings.title", Tone.Indigo, OpenSettings, true),
            ("souvenir.title", Tone.Violet, managers.Caller.OpenEntity, true),
            ("settings.questions", Tone.Indigo, () => slide.OpenFAQ(), pages.GetAddress("FAQ").Length > 0),
            ("menu.service", Tone.Violet, AskService, true),
            ("paper.rules", Tone.Indigo, papers.LoadGameRegulationsURL, true),
            ("paper.terms", Tone.Indigo, papers.LoadTermOfServiceURL, true),
            ("paper.privacy", Tone.Indigo, papers.LoadPrivacyClauseURL, true),
            ("settings.signOut", Tone.Violet, FeatureMainUI_Setting_SignOut.Build(scene).SignOut, isLobby),
            ("menu.quit", Tone.Red, scene.Add(new BasicFunctionControl()).QuitGame, isLobby),
        ];
        // Questions fall out where no address is known, and signing out and quitting outside the
        // lobby. The steps of those two are still built there, because the whole list is evaluated
        // before it is filtered.
        entries = [.. entries.Where(static entry => entry.IsThere)];
        // Nine entries give 9 * 58 + 24 = 546 for the panel and 566 for the way it slides, which
        // is also the window's height.
        float high = entries.Length * Row + 24,
            way = high + Shadow;

        var room = scene.Child("Menu").Fill();
        room.Add(new Group { Layer = Layers.Menu });
        var outside = room.Outside();
        outside.Owner.Active = false;
        var window = room.Child("Window").Corner(1, 1);
        (window.AnchoredPosition, window.Size) = (new Vector2(-6, -PlayerHeader.Height), new Vector2(Wide + 2 * Shadow, way));
        window.Add(new Group { Clips = true });
        // The panel waits just above the window, where it is clipped. With nine entries its centre
        // is at 10 + 566 = 576 and its lower edge at 303, over the window's top at 283. Opening
        // shifts it by -566 to 10, so its top meets 283 and 20 remain below for the shadow.
        var menu = window.Child("Entries").At(0, Shadow / 2 + way, Wide, high);
        menu.AsPanel(Palette.Night);

        // The scene must already hold a PageReader, hidden or not, since a missing one is not
        // handled here.
        var (reader, page) = (scene.Add(new NewWebViewSwitcher()), scene.Find<PageReader>(hiddenToo: true)!.AddPanel(scene));
        reader.OnOpenWebUrl.To(page, static (p, link) => p.OpenWebViewPanel(link));
        reader.OnCloseWebUrl.To(page, static (p, _) => p.CloseWebViewPanel());
        scene.Add(new NewWebViewController());
        slide = scene.Add(new InfoMenuButton { InfoMenuObject = menu, _WebAddressPathParameter = pages });
        foreach (var opened in (StringEvent[])[papers._OnLoadURL, slide._OpenFAQ])
            opened.To(reader, static (r, link) => r.OpenWebViewPanel(link));
        foreach (var button in (Button[])[entrance.Button, outside])
            button.OnClick.To(slide, static s => s.SwitchActive());
        slide._OpenInfoMenu.To(papers, static p => p.GetRulePrivacyPolicy());
        slide._OpenInfoMenu.To(slide, s => s.PlayShift(-way));
        slide._OpenInfoMenu.To(outside.Owner, static o => o.Active = true);
        // Opening the menu closes the web pages that are still open, so they don't stand along
        // with it.
        slide._OpenInfoMenu.To(static () => NewWebViewController.Instance.CloseAllWebViewSwitcher());
        slide._CloseInfoMenu.To(slide, s => s.PlayShift(way));
        slide._CloseInfoMenu.To(outside.Owner, static o => o.Active = false);

        for (var i = 0; i < entries.Length; i++)
        {
            // The tone decides more than the colour: violet and red entries also close the menu,
            // while indigo ones leave it open, except the first. Giving an entry another tone
            // changes what a click does.
            var (key, tone, step, _) = entries[i];
            // The rows are centred on the panel: nine of them run from 4 * 58 = 232 down to -232.
            var entry = menu.Button(key, tone, 0, (entries.Length - 1) * Row / 2 - i * Row, Wide - 40, 48, 19);
            entry.OnClick.To(step);
            // Who reads one paper may want the next.
            if (tone != Tone.Indigo || i == 0)
                entry.OnClick.To(slide, static s => s.SwitchActive());
            if (key == "souvenir.title")
                AddDot(entry);
        }

        // The inner hook waits for the start, so PlayerProxy.Instance is not touched while the
        // scene is being built.
        if (isLobby && FacebookProxy.IsThere)
            managers.Starter.OnStart.To(places.Coins, static coins =>
                PlayerProxy.Instance._FirstTimeConnectFB.To(coins, static (c, place, chips) => c.Fly(place, chips))
            );

        // The one thing that the entrance's own dot stands for.
        void AddDot(Button entry)
        {
            var dot = entry.Owner.Child("Dot").At(Wide / 2 - 24, 18, 18, 18).Draw(EntranceLook.Dot).Owner;
            dot.Active = false;
            places.Lights.OnEntityEvent.To(dot, static (d, isNew) => d.Active = isNew);
        }

        // The window is built when it is first asked for and then opened again as it is.
        void OpenSettings() => (settings ??= SettingsWindow.Build(scene, managers, TellUs)).Open();

        // Who has something to say need not wait for somebody to talk to.
        void TellUs()
        {
            if (PlayNetwork.IsThere)
                slide.OpenFaceBookMessager();
            else
                AskService();
        }

        static void AskService() => GMChatProxy.Instance.OpenService();
    }
}
