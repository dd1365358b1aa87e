namespace BetGameModule;

/// <summary>A finger of the other hand: where it lies, the card stays on the table.</summary>
public sealed class Pin : Component;

/// <summary>How far the card comes off the table, and how it falls back.</summary>
public sealed partial class Paper
{
    Pin[] pins = [];

    /// <summary>Along the fold of a card that was pulled from one point to another.</summary>
    public static Vector2 getNewDir(Vector2 cur, Vector2 beg) => new(cur.Y - beg.Y, beg.X - cur.X);

    /// <summary>Whether a pin lies on that side of a fold on which the card is lifted.</summary>
    public static bool isClockWise(Vector2 dir, Vector2 point, Vector2 pin) => Side(dir, point, pin) < 0;

    /// <summary>Whether it lies on the other one.</summary>
    public static bool isUntiClockWise(Vector2 dir, Vector2 point, Vector2 pin) => Side(dir, point, pin) > 0;

    /// <summary>Where the line through two points meets the line through two others.</summary>
    public static Vector2 IntersectionPoint(Vector2 one, Vector2 two, Vector2 three, Vector2 four)
    {
        var (way, other) = (two - one, four - three);
        return one + way * (Cross(three - one, other) / Cross(way, other));

        static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
    }

    public void updatePins() => pins = [.. Owner.FindAll<Pin>()];

    public bool isneedCalPin(Vector2 dir, Vector2 beginPoint) => Array.Exists(pins, pin => isClockWise(dir, beginPoint, PlaceOf(pin)));

    /// <summary>The pin that a fold comes to first; the card's middle where there is none.</summary>
    public Vector2 calNewDirBaseOnPin(Vector2 dir) =>
        Array.Find(pins, pin => !Array.Exists(pins, other => isClockWise(dir, PlaceOf(pin), PlaceOf(other)))) is { } first
            ? PlaceOf(first)
            : Vector2.Zero;

    static float Side(Vector2 dir, Vector2 point, Vector2 pin) => (point.X - pin.X) * dir.Y - (point.Y - pin.Y) * dir.X;

    static Vector2 PlaceOf(Pin pin) => pin.Owner.AnchoredPosition;

    /// <summary>Where the grabbed place of the card really is when it is pulled so far: no pin is lifted.</summary>
    Vector2 Held(Vector2 to)
    {
        var (way, dir) = (to - originPoint, getNewDir(to, originPoint));
        if (way == Vector2.Zero)
            return to;
        var fold = FoldOf(way);
        return isneedCalPin(dir, fold) ? Pulled(calNewDirBaseOnPin(dir), way) : to;
    }

    /// <summary>
    /// The card falls back to the corner that was lifted highest. From anywhere else its fold would not have left the card
    /// when it lies flat, and what was still lifted would jump.
    /// </summary>
    void LetGo()
    {
        newCurPos = Held(newCurPos);
        var way = newCurPos - originPoint;
        if (way.X == 0 || way.Y == 0)
            return;
        var fold = FoldOf(way);
        originPoint = new Vector2(way.X > 0 ? W / -2 : W / 2, way.Y > 0 ? H / -2 : H / 2);
        newCurPos = Pulled(fold, way);
    }

    /// <summary>A point of the line up to which the card is off the table.</summary>
    Vector2 FoldOf(Vector2 way) => originPoint + Vector2.Normalize(way) * CardCurl.FoldOf(way.Length(), Roll);

    /// <summary>How far the card is pulled that way when its fold goes through a point.</summary>
    Vector2 Pulled(Vector2 fold, Vector2 way)
    {
        var along = Vector2.Normalize(way);
        var at = IntersectionPoint(fold, fold + getNewDir(way, Vector2.Zero), originPoint, originPoint + along);
        return originPoint + along * CardCurl.PullOf(Math.Max(0, Vector2.Dot(at - originPoint, along)), Roll);
    }
}
