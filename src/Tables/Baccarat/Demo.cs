/*
 * Draws a card whose lower left corner follows a drag, with _lifted as the one value that the
 * input writes and Draw reads. The player's touches, passed on by the listener, and the
 * demonstration in Peel take the same path: onBeginDrag, onDrag, then onEndDrag, which starts the
 * slide back. A drag counts only between begin and end, and none can begin while the card slides
 * back. Two routine slots keep demonstration and slide apart, so that a touch can stop the first
 * alone.
 */
using SkiaSharp;

namespace BetGameModule;

/// <summary>A small card that is lifted at its lower left corner, and slides back when it is let go.</summary>
public sealed class Demo : Visual
{
    /// <summary>Lets the player lift the corner himself.</summary>
    public sealed class XEventTriggerListener : Touchable
    {
        /// <summary>
        /// Where the finger went down; each drag is measured from here, so the corner need not be
        /// hit exactly.
        /// </summary>
        Vector2 _press;

        public override bool TakesDrag => true;

        Demo Card => Get<Demo>()!;

        protected override void PointerDown(Vector2 point) => Card.OnPointerDown(_press = point);

        protected override void Drag(Vector2 point, Vector2 delta) => Card.onDrag(_press, point);

        protected override void PointerUp(Vector2 point) => Card.OnPointerUp(_press, point);
    }

    /// <summary>Units in a second.</summary>
    const float BackSpeed = 200;

    readonly RoutineSlot _back,
        _play;
    /// <summary>
    /// How far the corner is from its resting place, y upwards; zero means that the card lies flat.
    /// </summary>
    Vector2 _lifted;
    bool hasBeginDrag;

    public Demo() => (_back, _play) = (new RoutineSlot(this), new RoutineSlot(this));

    bool isBackPlaying => _back.IsRunning;

    Vector2 Corner => Owner.Size / -2;

    public void onBeginDrag()
    {
        if (!isBackPlaying)
            hasBeginDrag = true;
    }

    public void onDrag(Vector2 press, Vector2 pos)
    {
        if (hasBeginDrag)
            Calc(press, pos);
    }

    public void onEndDrag(Vector2 press, Vector2 pos)
    {
        // Takes over the last position while the drag still counts, so this must come before the
        // flag is cleared.
        onDrag(press, pos);
        hasBeginDrag = false;
        _back.Replace(BackPlaying(press, AdjustDrag(press, pos)));
    }

    public void OnPointerDown(Vector2 press)
    {
        // The demonstration has to stop first, or it would go on moving the corner against the
        // finger.
        _play.Stop();
        onBeginDrag();
        onDrag(press, press);
    }

    public void OnPointerUp(Vector2 press, Vector2 pos) => onEndDrag(press, pos);

    /// <summary>It can only be lifted up and to the right, and no further than it is long.</summary>
    public Vector2 AdjustDrag(Vector2 press, Vector2 pos)
    {
        // Each axis is cut at zero, then the length is limited. On a card of 60 by 80 the longest
        // way is 100, so a pull of (120, -30) becomes (120, 0) and then (100, 0).
        var (way, longest) = (Vector2.Max(pos - press, Vector2.Zero), Owner.Size.Length());
        return press + (way.Length() > longest ? Vector2.Normalize(way) * longest : way);
    }

    public void Calc(Vector2 press, Vector2 pos) => _lifted = AdjustDrag(press, pos) - press;

    /// <summary>Shows how it is done, unless the player is trying it.</summary>
    public void Play()
    {
        if (!hasBeginDrag && !isBackPlaying)
            _play.Replace(Peel());
    }

    public override void Draw(SKCanvas canvas, float alpha)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha((byte)(255 * alpha)) };
        // Below one unit the card is drawn flat, which also keeps CardCurl from normalizing a way
        // of length zero.
        if (_lifted.LengthSquared() < 1)
        {
            Cards.Back.Draw(canvas, Bounds, paint);
            return;
        }

        var (from, to) = (Corner, Corner + _lifted);
        // The canvas counts y downwards and the layout upwards, hence the changed signs: a corner
        // at (-30, -40) is drawn at (-30, 40).
        CardCurl.Draw(
            canvas,
            new Vector2(from.X, -from.Y),
            new Vector2(to.X, -to.Y),
            isBelow =>
            {
                canvas.Save();
                // CardCurl mirrors the part that is folded over; mirroring the face beforehand
                // makes it readable again.
                if (isBelow)
                    canvas.Scale(-1, 1);
                (isBelow ? Cards.Face(Suit.Heart, 9, hasCorners: false) : Cards.Back).Draw(canvas, Bounds, paint);
                canvas.Restore();
            },
            dark =>
            {
                using var shade = new SKPaint { IsAntialias = true, Color = SKColors.Black.WithAlpha((byte)(255 * dark * alpha)) };
                canvas.DrawRoundRect(Bounds, 7, 7, shade);
            }
        );
    }

    IEnumerator<Wait> Peel()
    {
        // Slightly past the middle of the card, as 0.5 would be the centre itself.
        var goal = Corner + Owner.Size * 0.52f;
        onBeginDrag();
        yield return Wait.For(Motions.Over(1, share => onDrag(Corner, Vector2.Lerp(Corner, goal, Eases.InOut(share)))));
        yield return Wait.Seconds(0.25);
        onEndDrag(Corner, goal);
    }

    public IEnumerator<Wait> BackPlaying(Vector2 press, Vector2 end)
    {
        // The time follows from the way, so the speed stays the same: 100 units take half a
        // second. Without any way no motion is started.
        var length = (end - press).Length();
        if (length > 0)
            yield return Wait.For(Motions.Over(length / BackSpeed, share => Calc(press, Vector2.Lerp(end, press, share))));
        // Ends with exactly zero, whatever the last step of the motion was.
        Calc(press, press);
    }
}

/// <summary>Lets an animation tell the scene that it has come to a certain moment.</summary>
public sealed class Baccarat_AnimationPlayer : Component
{
    public readonly SceneEvent _OnEvent1 = new();

    public void Event1() => _OnEvent1.Raise();
}
