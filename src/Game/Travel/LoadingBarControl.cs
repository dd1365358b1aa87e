public readonly record struct LoadingBarInfo(int curValue, int beginVal, int endVal)
{
    public float Share => curValue < endVal ? (curValue - beginVal) / (float)(endVal - beginVal) : 1;
}

public class LoadingBarInfoEvent : SceneEvent<LoadingBarInfo>;

/// <summary>Draws a bar as long as its share, by filling its picture or by its width.</summary>
public sealed class LoadingBarControl : Component
{
    /// <summary>That of the whole bar.</summary>
    public float width;

    public SceneObject RectTf => Owner;

    public void UpdateBarByFill(LoadingBarInfo info) => Get<Image>()!.FillAmount = info.Share;

    public void UpdateBarByWidth(LoadingBarInfo info) => RectTf.Size = RectTf.Size with { X = width * info.Share };
}
