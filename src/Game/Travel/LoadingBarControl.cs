public readonly record struct LoadingBarInfo(int curValue, int beginVal, int endVal)
{
    public float Share => curValue < endVal ? (curValue - beginVal) / (float)(endVal - beginVal) : 1;
}

/// <summary>Draws a bar as long as its share, by filling its picture.</summary>
public sealed class LoadingBarControl : Component
{
    public void UpdateBarByFill(LoadingBarInfo info) => Get<Image>()!.FillAmount = info.Share;
}
