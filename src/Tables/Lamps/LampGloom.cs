using SkiaSharp;

namespace BetGameModule;

/// <summary>Darkens a ring while its light slows down, so that nobody looks anywhere else.</summary>
public sealed class LampGloom : Component
{
    readonly RoutineSlot _change;
    float _light = 1;

    public LampGloom() => _change = new RoutineSlot(this);

    /// <param name="lamps">All that stands around the light.</param>
    public static LampGloom Build(SceneObject lamps, LampRun run)
    {
        lamps.Add(new Group());
        var gloom = lamps.Add(new LampGloom());
        run._OnLastRolling.To(gloom, static g => g.Turn(0.42f, 0.5));
        return gloom;
    }

    public void Lift() => Turn(1, 0.25);

    void Turn(float light, double seconds)
    {
        var from = _light;
        _change.Replace(Motions.Over(seconds, share =>
            {
                _light = from + (light - from) * share;
                Owner.Get<Group>()!.Tint = new SKColorF(_light, _light, _light);
            }));
    }
}
