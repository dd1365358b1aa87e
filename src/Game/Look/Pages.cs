public static partial class Kit
{
    /// <summary>Pages under tabs, of which one is open. A page is built when it is opened for the first time. What comes back opens one of them.</summary>
    public static Action<int> Pages(this Dialog dialog, params (string Title, Recipe Build)[] pages)
    {
        var panel = dialog.Panel;
        var tabs = panel.Tabs(-panel.Size.X / 2 + 54, panel.Size.Y / 2 - 118, [.. pages.Select(static page => page.Title)]);
        var (built, open) = (new SceneObject?[pages.Length], 0);
        for (var i = 0; i < tabs.Length; i++)
        {
            var page = i;
            tabs[i].OnClick.To(() => Open(page));
        }

        Open(0);
        return page =>
        {
            tabs[page].IsOn = true;
            Open(page);
        };

        void Open(int page)
        {
            if (built[open] is { } last)
                last.Active = false;
            open = page;
            if (built[page] is { } known)
                known.Active = true;
            else
                built[page] = panel.Child(pages[page].Title, item => pages[page].Build(item.Fill()));
        }
    }

    /// <summary>Whenever the player comes to the page, from the first time on.</summary>
    public static void WhenShown(this SceneObject page, Action load) => page.Add(new GameObjectActiveEvent())._OnEnableEvent.To(load);
}
