/*
 * Shows a score as text and moves it from where it stands to its parent's origin, then hands the
 * score to _OnTarget. Play starts the Fly routine in a slot, so that a new play replaces a flight
 * under way. Listeners of _OnTarget last for one use from the pool only.
 */
using System.Globalization;

/// <summary>A score that flies to its parent's middle.</summary>
public sealed class ScoreEffect : Effect, IPooled
{
    public float _Score;
    public float _Duration = 0.6f;
    public Ease _Curve = Eases.Linear;
    public readonly FloatEvent _OnTarget = new();

    readonly RoutineSlot _flight;

    public ScoreEffect() => _flight = new RoutineSlot(this);

    public SceneObject RectTransform => Owner;

    public Label Text => field ??= Get<Label>()!;

    public void Play(float score)
    {
        _Score = score;
        Play();
    }

    public override void Play()
    {
        Owner.Active = true;
        Text.Text = _Score.ToString(CultureInfo.CurrentCulture);
        _flight.Replace(Fly());
    }

    /// <summary>A score always runs to its end.</summary>
    public override void Stop() => throw new NotSupportedException("a score flies to its end");

    public void OnSpawn() { }

    public void OnDespawn()
    {
        Forget();
        // The object is used again, and its next user must not reach the listeners of the last.
        _OnTarget.RemoveAll();
    }

    IEnumerator<Wait> Fly()
    {
        OnPlay.Raise();
        OnPlayEffect.Raise(this);
        var start = Owner.LocalPosition;
        for (double t = 0; t <= _Duration; t += Clock.Delta)
        {
            // A duration of zero still enters the loop once, and this keeps it from dividing by
            // zero. Halfway through a linear flight from x = 100 the factor is 0.5 and x is 50.
            if (_Duration > 0)
                Owner.LocalPosition = start * (1 - Math.Clamp(_Curve((float)(t / _Duration)), 0, 1));
            yield return Wait.Frame;
        }

        // The last frame seldom falls exactly on the end, so the target is set outright before
        // anyone is told.
        Owner.LocalPosition = Vector3.Zero;
        _OnTarget.Raise(_Score);
        OnStop.Raise();
        OnStopEffect.Raise(this);
    }
}
