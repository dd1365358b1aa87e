/*
 * Builds the walk's sounds out of notes. Wood and Shell are patterns that the clips use or copy
 * with changes, and they must stay above the clips, because static fields are set in the order
 * they are written.
 */
using Note = Zelk.Engine.Tone;

/// <summary>A walk along the shore: a die on wood, planks under the feet, and what the sea has washed up.</summary>
static class WalkSounds
{
    /// <summary>
    /// Its pitch is 0 until a copy sets one. The die's copies start at turn * (0.056 + turn *
    /// 0.004): the second at 0.06, the last at 0.828.
    /// </summary>
    static readonly Note Wood = new(0, 0.1f, 0)
    {
        Ratio = 2.4f,
        Bend = 1.3f,
        Attack = 0.001f,
        Decay = 48,
        Volume = 0.6f,
        Release = 0.02f,
    };

    static readonly Note Shell = new(0, 0.9f, 0)
    {
        Bell = true,
        Attack = 0.002f,
        Decay = 6,
        Volume = 0.3f,
        Release = 0.2f,
    };

    /// <summary>It turns over nine times, ever slower, and lies still.</summary>
    public static readonly AudioClip Die = Synth.Clip(
        "walk die",
        1.1f,
        Enumerable
            .Range(0, 10)
            .Select(static turn =>
                Wood with
                {
                    Start = turn * (0.056f + turn * 0.004f),
                    Pitch = turn == 9 ? 620 : 1100 + turn * 5 % 4 * 170,
                    Volume = turn == 9 ? 0.8f : 0.5f - turn * 0.03f,
                }
            ),
        Loud.ReelStop
    );

    /// <summary>Left and right.</summary>
    public static readonly AudioClip[] Steps = [Step(460), Step(540)];

    /// <summary>
    /// Found climbs through its numbers, Paid goes down.
    /// </summary>
    public static readonly AudioClip Found = Synth.Clip("walk found", 1.2f, Synth.Tune("3 8 12 15", 0.07f, Shell), Loud.Accent),
        Paid = Synth.Clip("walk paid", 1, Synth.Tune("12 8 5", 0.12f, Shell), Loud.Accent);

    /// <summary>
    /// Called when the window is filled. A new clip has to be added to this list.
    /// </summary>
    public static void Prepare()
    {
        foreach (var clip in (AudioClip[])[Die, .. Steps, Found, Paid])
            clip.Prepare();
    }

    /// <summary>
    /// The pitch is in the name, which keeps the two steps apart.
    /// </summary>
    static AudioClip Step(float pitch) =>
        Synth.Clip(
            $"walk step {pitch}",
            0.2f,
            [
                Wood with
                {
                    Pitch = pitch,
                },
                new(0.01f, 0.12f, pitch)
                {
                    Wave = Wave.Noise,
                    Attack = 0.004f,
                    Decay = 34,
                    Thin = 500,
                    Dull = 2600,
                    Volume = 0.5f,
                },
            ],
            Loud.Press
        );
}
