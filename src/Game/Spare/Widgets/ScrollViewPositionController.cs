/// <summary>Slides a row on or back by a step.</summary>
public sealed class ScrollViewPositionController : Component
{
    /// <summary>One step, as a share of the whole way.</summary>
    public float onceValue { get; init; }

    public float slipDuration { get; init; }

    readonly RoutineSlot _slide;

    /// <summary>
    /// The slot needs this component, which a field initializer cannot refer to, so it is made
    /// here.
    /// </summary>
    public ScrollViewPositionController() => _slide = new RoutineSlot(this);

    public ScrollView scrollRect
    {
        get => field ??= Get<ScrollView>()!;
        set;
    } = null!;

    /// <summary>
    /// The value counts steps, negative ones going back, from where the row stands at the call.
    /// From 0.5 with steps of 0.25, -1 aims at 0.25 and 3 is held at 1.
    /// </summary>
    public void Play(float value) => _slide.Replace(Slide(Math.Clamp(scrollRect.AcrossPosition + onceValue * value, 0, 1)));

    IEnumerator<Wait> Slide(float next)
    {
        var origin = scrollRect.AcrossPosition;
        // Skipped when the row is already there or the duration is 0, so the division below never
        // meets a zero.
        for (var elapsed = 0f; next != origin && elapsed < slipDuration; elapsed += (float)Clock.Delta)
        {
            scrollRect.AcrossPosition = origin + elapsed / slipDuration * (next - origin);
            yield return Wait.Frame;
        }

        // The loop ends without having set the full way, since its share stays below 1; this puts
        // the row exactly on its aim.
        scrollRect.AcrossPosition = next;
    }
}
