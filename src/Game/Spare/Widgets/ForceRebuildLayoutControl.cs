/// <summary>Brings layouts up to date before their turn in the frame.</summary>
public sealed class ForceRebuildLayoutControl : Component
{
    public SceneObject rctLayout
    {
        get => field ?? Owner;
        set;
    } = null!;

    public void ResetDefaultLayoutByForceRebuild() => rctLayout.Arrange();

    public void ResetLayoutByForceRebuild(SceneObject rect) => rect.Arrange();

    public void ResetDefaultLayoutByScale() => ResetLayoutByForceRebuildScale(rctLayout);

    /// <summary>Leaves it to the layout's own turn in the frame.</summary>
    public void ResetLayoutByForceRebuildScale(SceneObject rect) => rect.AskForLayout();

    public void ResetLayoutRectTransformY() => rctLayout.LocalPosition = rctLayout.LocalPosition with { Y = 0 };
}
