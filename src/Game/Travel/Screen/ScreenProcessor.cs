/// <summary>
/// Gives the screen the shape of the scene: wide, or upright. It waits for the scene's first answers, so that the player
/// sees one change and not two.
/// </summary>
public sealed partial class ScreenProcessor : MonoSingleton<ScreenProcessor>
{
    /// <summary>What a window leaves free of a screen that has no room for all of it.</summary>
    public const float SafeProportion = 0.9f;

    public static readonly Vector2 DefaultHorizontal = new(1280, 720),
        DefaultVertical = new(720, 1280);

    /// <summary>True when the screen had the shape already, false when it is being turned.</summary>
    public readonly BoolEvent OnVertical = new();

    readonly RoutineSlot _turning;

    public ScreenProcessor() => _turning = new RoutineSlot(this);

    static bool IsUpright => World.Size.Y > World.Size.X;

    public void Screenorientation(bool isVertical) => _turning.Replace(Turn(isVertical));

    /// <summary>The window takes the new shape, in the size that the player gave it there.</summary>
    static void TurnTo(bool isVertical)
    {
        RotationNecessary();
        Shape(isVertical);
    }

    static void Shape(bool isVertical)
    {
        World.Resize(isVertical ? DefaultVertical : DefaultHorizontal);
        if (ShortCuter.IsExist())
            ShortCuter.Instance.CheckOrientation();
        Settled();
    }

    /// <summary>Covers the scene, where it has something for that, and watches for the new shape.</summary>
    public static void RotationNecessary()
    {
        if (ShortCuter.IsExist())
            ShortCuter.Instance.RotationMask?.Active = true;
        if (RectTransformDetector.IsExist())
            RectTransformDetector.Instance.IsRotation = true;
    }

    IEnumerator<Wait> Turn(bool isVertical)
    {
        if (IsUpright == isVertical)
        {
            OnVertical.Raise(true);
            Settled();
            yield break;
        }

        yield return Wait.Until(static () => !WaitRpcProxy.IsExist() || WaitRpcProxy.Instance.IsWaitEnd);
        OnVertical.Raise(false);
        TurnTo(isVertical);
    }

    static void Settled()
    {
        if (ShortCuter.IsExist())
            ShortCuter.Instance.IsRotation = true;
    }
}
