/// <summary>Lets a light flicker as a fire does.</summary>
public class FireBlinking : Component, IFrame
{
    const float Flicker = 0.09f,
        Quickness = 14;

    public float minIntensity = 0.25f,
        maxIntensity = 0.5f;

    public required Image Image { get; init; }

    float _wanted,
        _noise;
    double _next;

    public void EachFrame()
    {
        if (Clock.Now >= _next)
        {
            _next = Clock.Now + Flicker;
            _wanted = World.Chance.Range(0f, 1);
        }

        // Capping the step at 1 makes a long frame land on the wanted value instead of shooting
        // past it; a frame of 0.02 seconds goes 0.28 of the way that is left.
        _noise += (_wanted - _noise) * Math.Min(1, (float)Clock.Delta * Quickness);
        Image.Alpha = minIntensity + _noise * (maxIntensity - minIntensity);
    }
}
