/// <summary>Notices one swipe to the left, or down, and then waits to be armed again.</summary>
public sealed class SwipeGesture : Touchable
{
    public enum SwpieDirection
    {
        Horizontal,
        Vertical,
    }

    public SwpieDirection _swpieDirection;
    public float _length;
    public readonly SceneEvent _swipeSuccess = new();

    float _startPosistion;

    /// <summary>
    /// A successful swipe turns this off; whoever wants to notice another must set it to true
    /// again.
    /// </summary>
    public bool CanSwipe { get; set; } = true;

    protected override void PointerDown(Vector2 point)
    {
        _startPosistion = Along(point);
        Debug.Log("[Log] OnPointerDown");
    }

    protected override void PointerUp(Vector2 point)
    {
        Debug.Log("[Log] OnPointerUp");
        // The way is start minus end, so only movement towards smaller coordinates counts. With a
        // _length of 50, going from 200 to 140 gives 60 and succeeds, while going from 140 to 200
        // gives -60 and does not.
        if (!CanSwipe || _length > _startPosistion - Along(point))
            return;
        // Disarmed before the event, so that a listener can arm it again at once without being
        // overruled.
        CanSwipe = false;
        _swipeSuccess.Raise();
    }

    float Along(Vector2 point) => _swpieDirection == SwpieDirection.Horizontal ? point.X : point.Y;
}
