/*
 * Mixes an endless evening sound out of three kinds of note: a wash of noise, a cry that slides
 * down and a rope that slides up. The three templates hold what their copies have in common, and
 * Surf copies them with other starts, sides and pitches. Static fields are set in the order in
 * which they stand, so the templates must stay above Surf.
 */
using Note = Zelk.Engine.Tone;

/// <summary>What one hears on a jetty in the evening.</summary>
public static class IslandSounds
{
    const float Length = 24,
        Quiet = -31;

    /// <summary>
    /// Surf lays two of these for one wave: this one, and 0.7 s later a brighter, quieter one from
    /// the other side. The wave at 5.2 has i = 1, so it sounds there at pan 0.4 and at 5.9 at pan
    /// -0.6.
    /// </summary>
    static readonly Note Wash = new(0, 5, 2)
    {
        Wave = Wave.Noise,
        Attack = 2.1f,
        Decay = 0,
        Release = 2.6f,
        Thin = 260,
        Dull = 1500,
        Volume = 0.5f,
    };

    /// <summary>
    /// The copies begin at 1560, 1490, 1420, 1560 and 1490, since i % 3 is taken before it is
    /// multiplied by 70. The slide ends at 1120 for each.
    /// </summary>
    static readonly Note Cry = new(0, 0.3f, 1560)
    {
        SlideTo = 1120,
        Wave = Wave.Triangle,
        Attack = 0.04f,
        Decay = 2,
        Dull = 3000,
        Volume = 0.1f,
        Release = 0.08f,
    };

    static readonly Note Rope = new(0, 0.5f, 190)
    {
        SlideTo = 240,
        Wave = Wave.Saw,
        Attack = 0.1f,
        Decay = 3,
        Thin = 300,
        Dull = 1300,
        Volume = 0.05f,
        Release = 0.1f,
    };

    /// <summary>Waves of different lengths, two gulls, and ropes that pull at their posts.</summary>
    public static readonly AudioClip Surf = Synth.Clip(
        "surf",
        Length,
        [
            .. new[] { 0, 5.2f, 9.6f, 15.1f, 19.4f }.SelectMany(
                static (start, i) =>
                    (Note[])
                        [
                            Wash with
                            {
                                Start = start,
                                Pan = i % 2 == 0 ? -0.5f : 0.4f,
                            },
                            Wash with
                            {
                                Start = start + 0.7f,
                                Pitch = 5,
                                Dull = 3200,
                                Volume = 0.2f,
                                Pan = i % 2 == 0 ? 0.3f : -0.6f,
                            },
                        ]
            ),
            .. new[] { 3, 3.38f, 3.72f, 17.2f, 17.6f }.Select(
                static (start, i) => Cry with { Start = start, Pitch = 1560 - i % 3 * 70, Pan = start < 10 ? 0.7f : -0.7f }
            ),
            .. new[] { 7.1f, 12.6f, 21.3f }.Select(static start => Rope with { Start = start, Pan = 0.2f }),
        ],
        Quiet,
        loops: true
    );
}
