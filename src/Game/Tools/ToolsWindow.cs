/*
 * Gathers pages as pairs of a title and a recipe, and makes a dialog with a tab for each. In an
 * ordinary scene Build waits for HackerCheckEvent, then BuildFor picks the pages by the kind of
 * scene and lets HackerToolProxy open and close the dialog. A bonus game comes in through
 * InBonusGame instead, with its own check and a button that opens the dialog directly. Both end in
 * BuildDialog, which adds the pages that titles have left in the scene as ToolPage components, and
 * lets events lead to a tab by its title.
 */
using SlotModule;

/// <summary>The developers' window. It is there only when the program was started with its tools, and has what its scene can use.</summary>
public static class ToolsWindow
{
    public const float Wide = 1240,
        High = 640;

    const int AboveScene = 50;

    /// <summary>
    /// A float, so that the scale is not divided in whole numbers: 12 pages give 9 / 12 = 0.75,
    /// where integers would give 0. Up to 9 pages keep their full size.
    /// </summary>
    const float MostTabs = 9;

    /// <summary>What is left for a page below the tabs.</summary>
    public const float Middle = -62,
        Inside = Wide - 90,
        Tall = 456;

    public static void Build(ScenePlaces places)
    {
        // The window is built only when _OnHacker is raised, so callers cannot count on it once
        // Build returns.
        places.Scene.Add(new HackerCheckEvent())._OnHacker.Add(() => BuildFor(places));
    }

    static void BuildFor(ScenePlaces places)
    {
        var (scene, managers) = (places.Scene, places.Managers);
        scene.Child("Auto play").Add(new HackerGameAutoPlay());
        scene.Find<LoadingSpriteProxy>(hiddenToo: true)!.IgnoreTime = HackerToolProxy.IsIgnoringTime;
        var hacker = scene.Child("Hacker").Add(new HackerToolProxy { _RpcRequester = managers.Requester });
        var pages = new List<(string, Recipe)>();
        // The spin button decides before the kind of scene does: only a game without one gets its
        // results page here.
        if (scene.Find<SpinButton>(hiddenToo: true) is { } button)
            MachineTools.Add(pages, places, button);
        else if (places.Kind == MeLightProxy.eMenuType.eGame)
            AddResults(pages, scene, managers);
        pages.Add(("tools.player", page => PlayerTools.Fill(page, hacker)));
        pages.Add(("tools.house", page => HouseTools.Fill(page, hacker, Singles.Find<IPrizeRing>())));
        pages.Add(("tools.messages", MessageTools.Fill));
        pages.Add(("tools.counts", CountTools.Fill));
        pages.Add(("tools.autoPlay", AutoPlayTools.Fill));
        pages.Add(("tools.texts", TextTools.Fill));
        if (places.Kind != MeLightProxy.eMenuType.eGame)
            pages.Add(("tools.server", page => ServerTools.Fill(page, scene)));
        var dialog = BuildDialog(scene, pages);
        // The tool button below only calls Initialize on the proxy; the dialog itself follows this
        // event.
        hacker._OnShowEvent.To(dialog, static (d, isShown) =>
        {
            if (isShown)
                d.Open();
            else
                d.Close();
        });
        // A red dot may be among what has changed.
        hacker._OnSuccessEvent.To(places.Lights, static l => l.getLight());
        places.Top.Hang("🛠️", "tools.title").Button.OnClick.To(hacker, static h => h.Initialize());
        // That is one more than the header has room for.
        places.Top.Get<RowLayout>()?.Spacing = new(2, 0);
    }

    /// <summary>A bonus game has no header, and only results to order.</summary>
    public static void InBonusGame(SideScene side)
    {
        if (!DeveloperTools.AreOn)
            return;
        var (scene, pages) = (side.Game.Parent!, new List<(string, Recipe)>());
        AddResults(pages, scene, side.Managers);
        var dialog = BuildDialog(scene, pages);
        var opener = scene.IconButton("🛠️", 0, 0, 32);
        opener.Owner.Corner(0, 0).AnchoredPosition = new Vector2(8, 8);
        opener.Owner.Add(new Group { Layer = AboveScene });
        opener.OnClick.To(dialog, static d => d.Open());
    }

    static Dialog BuildDialog(SceneObject scene, List<(string, Recipe)> pages)
    {
        var dialog = Dialog.Build(scene, "tools.title", Wide, High, dialog =>
        {
            // A title may be built after this.
            if (
                pages.Exists(static page => page.Item1 == ToolPage.Rows)
                && !scene.FindAll<ToolPage>(hiddenToo: true).Exists(static page => page.Title == ToolPage.Tests)
            )
                TestBtn.Build(scene, SlotsMachine.Instance.Sheet);
            // Searched after TestBtn.Build, so that the page it has just added is found as well.
            var own = scene.FindAll<ToolPage>(hiddenToo: true);
            // The first page stays in front: Results, Player with an own page Tests becomes
            // Results, Tests, Player. The list itself is changed, so Lead finds the same positions
            // as the tabs have, and at least one page must be there already.
            pages.InsertRange(1, own.Select(static page => (page.Title, page.Fill)));
            var open = dialog.Pages([.. pages]);
            // A machine has more of them than fit.
            dialog.Panel.FindAll<ToggleGroup>(hiddenToo: true)[0].Owner.LocalScale = new(Math.Min(1, MostTabs / pages.Count));
            foreach (var page in own)
                page._OnLead.To(Lead);
            dialog
                .Panel.Child("Version")
                .At(Wide / 2 - 120, -High / 2 + 24, 200, 24)
                .Write("", Styles.Small with { Across = Align.End })
                .Follow(dialog.Panel.Add(new AppVersion()).Version);
            // Scenes without slot tools stop here; the leads of their own pages are tied already.
            if (!SlotToolProxy.IsExist())
                return;
            SlotToolProxy.Instance._OnLayoutEvent.To(isShown =>
            {
                if (isShown)
                    Lead(ToolPage.Results);
            });
            // Unlike the event above, this one acts on false too, and goes back to the results.
            SlotToolProxy.Instance._OnSpecialLayoutEvent.To(isShown => Lead(isShown ? ToolPage.Rows : ToolPage.Results));

            // The first page of that title is taken; one that is not listed gives -1.
            void Lead(string title) => open(pages.FindIndex(page => page.Item1 == title));
        });
        dialog.AddClose();
        return dialog;
    }

    static void AddResults(List<(string, Recipe)> pages, SceneObject scene, Managers managers)
    {
        // Has to come before the dialog's pages are made, as they ask whether SlotToolProxy exists
        // before tying its events.
        SlotToolProxy.Build(scene.Child("Tools"), managers.Requester);
        pages.Add((ToolPage.Results, ResultTools.Fill));
    }
}
