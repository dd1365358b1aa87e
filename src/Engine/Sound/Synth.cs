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

    /// <summary>Weakens what is below this pitch.</summary>
    public float Thin { get; init; }

    /// <summary>How far the pitch sways, as a share of it, once the tone has stood a moment.</summary>
    public float Sway { get; init; }

    /// <summary>Seconds in which it fades at its end, so that nothing ends in a click.</summary>
    public float Release { get; init; } = 0.005f;
}

/// <summary>Makes the game's sounds out of nothing but waves.</summary>
public static class Synth
{
    /// <summary>The pitch is turned once in so many samples.</summary>
    const int Turn = 32;

    /// <summary>So many seconds may a note sound into the next round.</summary>
    const int Rest = 4;

    public static AudioClip Clip(string name, float length, params Tone[] tones) => new(name, length, samples =>
    {
        foreach (var tone in tones) Add(samples, tone, loops: false);
        foreach (ref var sample in samples.AsSpan()) sample = MathF.Tanh(sample);
    });

    /// <summary>A clip of many tones, made as loud as is wanted.</summary>
    /// <param name="loudness">Of its loudest moment, as <see cref="Loudness"/> has it. It never clips for it.</param>
    /// <param name="loops">What sounds past the end goes on at the start, so that the clip repeats without a seam.</param>
    public static AudioClip Clip(string name, float length, IEnumerable<Tone> tones, float loudness, bool loops = false) => new(name, length, samples =>
    {
        foreach (var tone in tones) Add(samples, tone, loops);
        if (!loops) FadeEnd(samples);
        var volume = Fitting(samples, loudness);
        foreach (ref var sample in samples.AsSpan()) sample *= volume;
    });

    /// <summary>Music that goes on without repeating itself: rounds of one length, each with notes of its own.</summary>
    /// <param name="round">The notes of a round, by its number. What still sounds at its end is heard in the next.</param>
    public static AudioClip Music(string name, float length, Func<int, IEnumerable<Tone>> round, float loudness) => Round(name, length, round, loudness, 0, [], 0);

    static AudioClip Round(string name, float length, Func<int, IEnumerable<Tone>> round, float loudness, int number, float[] before, float volume)
    {
        float[] rest = [];
        return new AudioClip(name, length, samples =>
        {
            var all = new float[samples.Length + Rest * AudioClip.Rate];
            before.CopyTo(all, 0);
            foreach (var tone in round(number)) Add(all, tone, loops: false);
            all.AsSpan(0, samples.Length).CopyTo(samples);
            rest = all[samples.Length..];
            // All rounds are as loud as the first is made.
            if (volume == 0) volume = Fitting(samples, loudness);
            foreach (ref var sample in samples.AsSpan()) sample *= volume;
        })
        { Following = () => Round(name, length, round, loudness, number + 1, rest, volume) };
    }

    static float Fitting(float[] samples, float loudness)
    {
        var highest = 1e-6f;
        foreach (var sample in samples) highest = Math.Max(highest, Math.Abs(sample));
        return Math.Min(0.85f / highest, MathF.Pow(10, (loudness - Loudness.Of(samples)) / 20));
    }

    /// <summary>The pitch of a note, counted in half tones from the middle A.</summary>
    public static float Note(int halfTones) => 440 * MathF.Pow(2, halfTones / 12f);

    /// <summary>Notes one after the other. A text such as <c>"0 4 7 12"</c> counts half tones from the middle A; a dot is a rest.</summary>
    public static IEnumerable<Tone> Tune(string notes, float step, Tone like) => notes
        .Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .Select((note, place) => (note, place))
        .Where(static n => n.note != ".")
        .Select(n => like with { Start = like.Start + n.place * step, Pitch = Note(int.Parse(n.note, System.Globalization.CultureInfo.InvariantCulture)) });

    static void Add(float[] samples, Tone tone, bool loops)
    {
        var at = (int)(tone.Start * AudioClip.Rate);
        var count = (int)(tone.Length * AudioClip.Rate);
        if (loops) at %= samples.Length;
        else count = Math.Min(count, samples.Length - at);
        var noise = (uint)(tone.Pitch * 7 + tone.Start * 1000) * 2654435761 | 1;
        var slide = tone.SlideTo is { } end ? MathF.Pow(end / tone.Pitch, (float)Turn / count) : 1;
        var fall = MathF.Exp(-tone.Decay / AudioClip.Rate);
        float attack = Math.Max(tone.Attack, 0.0005f) * AudioClip.Rate, release = Math.Max(tone.Release, 0.0005f) * AudioClip.Rate;
        float soft = Softness(tone.Dull), low = Softness(tone.Thin);
        float steady = tone.Pitch / AudioClip.Rate, step = steady;
        var phase = 0.0;
        float held = 0, smooth = 0, rumble = 0, volume = tone.Volume;
        for (var i = 0; i < count; i++)
        {
            float wave;
            if (tone.Wave == Wave.Noise)
            {
                noise ^= noise << 13;
                noise ^= noise >> 17;
                noise ^= noise << 5;
                wave = noise / 2147483648f - 1;
            }
            else
            {
                if (i % Turn == 0)
                {
                    step = steady * (1 + tone.Sway * Math.Min(1, i / 20000f) * MathF.Sin(i * (5.2f * MathF.Tau / AudioClip.Rate)));
                    steady *= slide;
                }

                wave = Shape(tone.Wave, phase, step);
                if (tone.Bell) wave = 0.6f * wave + 0.25f * Shape(tone.Wave, phase * 2.76, step * 2.76f) + 0.15f * Shape(tone.Wave, phase * 5.4, step * 5.4f) * (1 - (float)i / count);
                phase += step;
            }

            held += (wave - held) * soft;
            smooth += (held - smooth) * soft;
            rumble += (smooth - rumble) * low;
            samples[at] += (smooth - rumble) * volume * Math.Min(1, i / attack) * Math.Min(1, (count - i) / release);
            volume *= fall;
            if (++at == samples.Length) at = 0;
        }
    }

    static void FadeEnd(float[] samples)
    {
        var length = Math.Min(samples.Length / 4, AudioClip.Rate / 20);
        for (var i = 0; i < length; i++) samples[^(i + 1)] *= (float)i / length;
    }

    static float Softness(float pitch) => 1 - MathF.Exp(-MathF.Tau * pitch / AudioClip.Rate);

    static float Shape(Wave wave, double phase, float step)
    {
        var at = (float)(phase - Math.Floor(phase));
        return wave switch
        {
            Wave.Triangle => 1 - 4 * MathF.Abs(at - 0.5f),
            Wave.Square => 0.6f * ((at < 0.5f ? 1 : -1) + Edge(at, step) - Edge(at < 0.5f ? at + 0.5f : at - 0.5f, step)),
            Wave.Saw => 0.7f * (2 * at - 1 - Edge(at, step)),
            _ => MathF.Sin(at * MathF.Tau),
        };
    }

    /// <summary>Rounds the jump of a wave, which would else add tones that belong to no note.</summary>
    static float Edge(float at, float step)
    {
        if (at < step)
        {
            at /= step;
            return at + at - at * at - 1;
        }

        if (at <= 1 - step) return 0;
        at = (at - 1) / step;
        return at * at + at + at + 1;
    }
}
