/// <summary>How high its row is.</summary>
public sealed class ScrollRectElementTool : Component
{
    public SceneObject RectTransform => Owner;

    public float ElementHeight => RectTransform.Size.Y;
}
