/// <summary>A paper over the table, such as what has been or what pays what. One is read at a time.</summary>
public sealed class TablePaper : Component
{
    const float Side = -606,
        Step = 45;

    public readonly SceneEvent OnOpen = new();

    /// <param name="sign">On its button below the header.</param>
    /// <param name="place">The button's, counted from the edge.</param>
    public static TablePaper Build(SceneObject scene, string name, string sign, int place, float y, Vector2 size)
    {
        var item = scene.Child(name).At(0, y, size.X, size.Y);
        item.Add(new Group { Layer = 13 });
        var cross = item.IconButton("❌", size.X / 2 - 2, size.Y / 2 - 2, 26);
        cross.Key = Key.Escape;
        var paper = item.Add(new TablePaper());
        cross.OnClick.To(paper, static p => p.Close());
        // It is written on when it is opened, and the cross stays above.
        paper.OnOpen.To(cross.Owner, static c => c.SiblingIndex = int.MaxValue);
        item.Active = false;
        scene.IconButton(sign, Side + place * Step, 268, 34).OnClick.To(paper, static p => p.Switch());
        return paper;
    }

    public void Close() => Owner.Active = false;

    void Switch()
    {
        var isOpen = Owner.Active;
        foreach (var paper in Owner.Parent!.FindAll<TablePaper>())
            paper.Close();
        if (isOpen)
            return;
        Owner.Active = true;
        OnOpen.Raise();
    }
}
