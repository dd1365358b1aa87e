/*
 * Switches between the goat master's figures and drives their animations. Each figure has its own
 * state machine, and its owner is made active to show it. StaBexolt(true) brings back the resting
 * figure and hides the rest, while the other switches touch only their own figures, so the caller
 * must hide what was seen before. The Stop methods merely trigger a closing animation; hiding the
 * figure is a separate call.
 */
namespace BetGameModule;

/// <summary>Tells of the moments in a figure's movement that others wait for.</summary>
public sealed class BexoltHero_AnimatorEventPlayer : Component
{
    /// <summary>
    /// Raised through BexoltAniStop, so that whoever waits for the end of a movement needs no
    /// knowledge of the animation.
    /// </summary>
    public readonly SceneEvent _OnBexoltAniStop = new();

    /// <summary>The hammer has come down.</summary>
    public readonly SceneEvent OnStrike = new();

    public void BexoltAniStop() => _OnBexoltAniStop.Raise();
}

/// <summary>The goat master at his anvil. He has a figure for everything that he does, and one of them is seen.</summary>
public sealed class BexoltHero_BexoltPlayer : MonoSingleton<BexoltHero_BexoltPlayer>
{
    public required StateMachine _DefaultAnimator { get; init; }

    /// <summary>Lets him strike sparks.</summary>
    public required StateMachine _RandomBexoltAnimator { get; init; }

    /// <summary>
    /// Takes "Start" and "Out" as triggers and a number "Type" that selects among its states.
    /// </summary>
    public required StateMachine _FightBexoltAnimator { get; init; }

    /// <summary>He rings for one beast, for one metal, and for many lamps.</summary>
    public required StateMachine _SpecialBBexoltAnimator { get; init; }

    public required StateMachine _SpecialCBexoltAnimator { get; init; }

    public required StateMachine _SpecialDBexoltAnimator { get; init; }

    /// <summary>
    /// Several state machines that are shown, hidden and stopped together, never singly.
    /// </summary>
    public required StateMachine[] _EndBexoltAnimator { get; init; }

    public required StateMachine[] _SpecialEndBexoltAnimator { get; init; }

    /// <summary>
    /// A draw of 0 gives "Sta_c", any other "Sta_b". The resting figure has to be active already;
    /// nothing here shows it.
    /// </summary>
    public void RandSta() => _DefaultAnimator.Trigger(World.Chance.Range(0, 2) == 0 ? "Sta_c" : "Sta_b");

    public void StaBexolt(bool on)
    {
        _DefaultAnimator.Owner.Active = on;
        // Switching him off leaves the other figures alone, so one that is already showing stays.
        if (!on)
            return;
        Initialized();
        _DefaultAnimator.Trigger("Sta_b");
    }

    /// <summary>Hides all but the resting figure.</summary>
    public void Initialized()
    {
        // A figure added to this class must be listed here too, or it would remain visible beside
        // the resting one.
        foreach (
            var figure in (StateMachine[])
                [
                    _RandomBexoltAnimator,
                    _FightBexoltAnimator,
                    _SpecialBBexoltAnimator,
                    _SpecialCBexoltAnimator,
                    _SpecialDBexoltAnimator,
                    .. _EndBexoltAnimator,
                    .. _SpecialEndBexoltAnimator,
                ]
        )
            figure.Owner.Active = false;
    }

    public void RandomBexolt(bool on) => _RandomBexoltAnimator.Owner.Active = on;

    public void FightBexolt(bool on) => _FightBexoltAnimator.Owner.Active = on;

    public void SpecialBBexolt(bool on) => _SpecialBBexoltAnimator.Owner.Active = on;

    public void SpecialCBexolt(bool on) => _SpecialCBexoltAnimator.Owner.Active = on;

    public void SpecialDBexolt(bool on) => _SpecialDBexoltAnimator.Owner.Active = on;

    public void EndBexolt(bool on) => Show(_EndBexoltAnimator, on);

    public void SpecialEndBexolt(bool on) => Show(_SpecialEndBexoltAnimator, on);

    /// <summary>
    /// The figure stays active while it plays its way out; RandomBexolt(false) or Initialized hides
    /// it.
    /// </summary>
    public void StopRandomBexolt() => _RandomBexoltAnimator.Trigger("Out");

    public void StartFightBexolt() => _FightBexoltAnimator.Trigger("Start");

    /// <summary>
    /// Only sets the value; it starts nothing by itself, unlike StartFightBexolt.
    /// </summary>
    public void TypeFightBexolt(int type) => _FightBexoltAnimator.Set("Type", type);

    public void StopFightBexolt() => _FightBexoltAnimator.Trigger("Out");

    public void StopEndBexolt() => Stop(_EndBexoltAnimator);

    public void StopSpecialEndBexolt() => Stop(_SpecialEndBexoltAnimator);

    protected override void Started() => _DefaultAnimator.Trigger("Sta_b");

    static void Show(StateMachine[] figures, bool on)
    {
        foreach (var figure in figures)
            figure.Owner.Active = on;
    }

    static void Stop(StateMachine[] figures)
    {
        figures.TriggerAll("Stop");
    }
}
