namespace Zelk.Engine;

public enum Wave { Sine, Triangle, Square, Saw, Noise }

/// <summary>One sound of a synthesised clip.</summary>
public readonly record struct Tone(float Start, float Length, float Pitch)
{
    public Wave Wave { get; init; } = Wave.Sine;

    public float Volume { get; init; } = 0.5f;

    /// <summary>The pitch at the end, where it slides.</summary>
    public float? SlideTo { get; init; }

    /// <summary>Seconds to full volume.</summary>
    public float Attack { get; init; } = 0.005f;

    /// <summary>How fast it dies away; 0 holds the volume to the end.</summary>
    public float Decay { get; init; } = 4;

    /// <summary>Softens what is above this pitch.</summary>
    public float Dull { get; init; } = 12000;

    /// <summary>Overtones such as a struck bell has.</summary>
    public bool Bell { get; init; }
}

/// <summary>Makes the game's sounds out of nothing but waves.</summary>
public static class Synth
{
    public static AudioClip Clip(string name, float length, params Tone[] tones) => new(name, length, samples =>
    {
        foreach (var tone in tones) Add(samples, tone);
        Limit(samples);
    });

    /// <summary>The pitch of a note, counted in half tones from the middle A.</summary>
    public static float Note(int halfTones) => 440 * MathF.Pow(2, halfTones / 12f);

    /// <summary>Notes one after the other. A text such as <c>"0 4 7 12"</c> counts half tones from the middle A; a dot is a rest.</summary>
    public static IEnumerable<Tone> Tune(string notes, float step, Tone like) => notes
        .Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .Select((note, place) => (note, place))
        .Where(static n => n.note != ".")
        .Select(n => like with { Start = like.Start + n.place * step, Pitch = Note(int.Parse(n.note, System.Globalization.CultureInfo.InvariantCulture)) });

    static void Add(float[] samples, Tone tone)
    {
        var first = (int)(tone.Start * AudioClip.Rate);
        var count = Math.Min((int)(tone.Length * AudioClip.Rate), samples.Length - first);
        var noise = new Random((int)(tone.Pitch * 7 + tone.Start * 1000));
        var smooth = 1 - MathF.Exp(-MathF.Tau * tone.Dull / AudioClip.Rate);
        float phase = 0, held = 0;
        for (var i = 0; i < count; i++)
        {
            var time = (float)i / AudioClip.Rate;
            var share = (float)i / count;
            var pitch = tone.SlideTo is { } end ? tone.Pitch * MathF.Pow(end / tone.Pitch, share) : tone.Pitch;
            phase += pitch / AudioClip.Rate;
            var wave = tone.Wave == Wave.Noise ? noise.NextSingle() * 2 - 1 : Shape(tone.Wave, phase);
            if (tone.Bell) wave = 0.6f * wave + 0.25f * Shape(tone.Wave, phase * 2.76f) + 0.15f * Shape(tone.Wave, phase * 5.4f) * (1 - share);
            held += (wave - held) * smooth;
            // The last few milliseconds always fade, so that nothing ends in a click.
            var level = Math.Min(1, time / Math.Max(tone.Attack, 0.0005f)) * MathF.Exp(-tone.Decay * time) * Math.Min(1, (count - i) / 220f);
            samples[first + i] += held * level * tone.Volume;
        }
    }

    static float Shape(Wave wave, float phase)
    {
        phase -= MathF.Floor(phase);
        return wave switch
        {
            Wave.Triangle => 1 - 4 * MathF.Abs(phase - 0.5f),
            Wave.Square => phase < 0.5f ? 0.6f : -0.6f,
            Wave.Saw => 1.4f * phase - 0.7f,
            _ => MathF.Sin(phase * MathF.Tau),
        };
    }

    static void Limit(float[] samples)
    {
        for (var i = 0; i < samples.Length; i++) samples[i] = MathF.Tanh(samples[i]);
    }
}
