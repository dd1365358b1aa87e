public static partial class Kit
{
    /// <summary>
    /// Pages under tabs, of which one is open: the first, whenever the window is opened anew. A page is built when it is opened for the
    /// first time. What comes back opens one of them.
    /// </summary>
    public static Action<int> Pages(this Dialog dialog, params (string Title, Recipe Build)[] pages) =>
        dialog.Pages(dialog.PageTabs([.. pages.Select(static page => page.Title)]), [.. pages.Select(static page => page.Build)]);

    /// <summary>The tabs alone, for pages that need theirs first.</summary>
    public static Toggle[] PageTabs(this Dialog dialog, params string[] titles)
    {
        var panel = dialog.Panel;
        var tabs = panel.Tabs(-panel.Size.X / 2 + 54, panel.Size.Y / 2 - 118, titles);
        tabs[0].Owner.Parent!.FitInto(panel.Size.X - 108);
        return tabs;
    }

    /// <summary>Words are longer in some languages, and some windows have many pages: a row of tabs that is too long is smaller.</summary>
    static void FitInto(this SceneObject row, float room) => row.Resized.To(row, r =>
        {
            var scale = Math.Min(1, room / r.Size.X);
            r.LocalScale = new(scale, scale, 1);
        });

    public static Action<int> Pages(this Dialog dialog, Toggle[] tabs, Recipe[] pages)
    {
        var panel = dialog.Panel;
        var control = panel.Add(
            new PageControl { Tabs = tabs, Build = page => panel.Child(tabs[page].Owner.Name, item => pages[page](item.Fill())) }
        );
        foreach (var (page, tab) in tabs.Index())
            tab.OnClick.To(control, c => c.ButtonClickAndRunEvent(page));
        control.OpenButton();
        // Out of sight it asks for nothing.
        dialog.OnClose.To(control, static c => c.ResetPageIndex());
        return control.OpenButtonByIndex;
    }

    /// <summary>Whenever the player comes to the page, from the first time on.</summary>
    /// <param name="leave">Whenever he turns away from it.</param>
    public static void WhenShown(this SceneObject page, Action load, Action? leave = null)
    {
        var seen = page.Add(new ActiveEvent());
        seen._OnEnable.To(load);
        if (leave is not null)
            seen._OnDisable.To(leave);
    }
}
