namespace BetGameModule;

/// <summary>How roads are read, and how one bets by them. It lies over them until it is pressed again.</summary>
static class RoadGuide
{
    /// <param name="size">What it covers, around the panel's middle.</param>
    /// <param name="button">Where it is opened.</param>
    public static void Build(SceneObject panel, string text, Vector2 size, Vector2 button)
    {
        var guide = panel.Child("Guide").At(0, 0, size.X, size.Y);
        guide.AsPanel(Palette.Night);
        guide.Child("Text").Fill(26, 12, 26, 12).Write("", Styles.Reading.Sized(17) with { Across = Align.Start }).Speak(text);
        guide.Add(new Button { Key = Key.Escape }).OnClick.To(guide, static g => g.Active = false);
        guide.Active = false;
        // Whoever opens the panel again wants to see the roads.
        panel.WhenShown(() => guide.Active = false);
        panel.IconButton("❓", button.X, button.Y, 26).OnClick.To(guide, static g => g.Active = !g.Active);
    }
}
