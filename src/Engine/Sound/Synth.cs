namespace Zelk.Engine;

public enum Wave
{
    Sine,
    Triangle,
    Square,
    Saw,
    Noise,

    /// <summary>A string that was plucked. It dies away by itself, low ones later; its pitch neither slides nor sways.</summary>
    Pluck,
}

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

    /// <summary>A second wave, so many times as high, bends the first. Whole numbers sound like keys and reeds, others like struck metal.</summary>
    public float Ratio { get; init; }

    /// <summary>How far it is bent, as long as the tone is at its loudest: 0.5 is soft, 3 shrill.</summary>
    public float Bend { get; init; }

    /// <summary>Seconds in which the tone opens from dull to bright, as brass and bellows do.</summary>
    public float Opens { get; init; }

    /// <summary>How much air is heard in it, 0 to 1.</summary>
    public float Breath { get; init; }

    /// <inheritdoc cref="Voice.Pan"/>
    public float Pan { get; init; }

    /// <summary>Seconds in which it fades at its end, so that nothing ends in a click.</summary>
    public float Release { get; init; } = 0.005f;

    /// <summary>It was struck or plucked, and not blown or bowed.</summary>
    internal bool RingsOn => Decay >= 1 || Wave == Wave.Pluck;
}

/// <summary>Makes the game's sounds out of nothing but waves.</summary>
public static class Synth
{
    /// <summary>What moves within a tone is reckoned once in so many samples.</summary>
    const int Often = 32;

    /// <summary>So many seconds may a note sound into the next round.</summary>
    const int Rest = 4;

    /// <summary>What lies below in music is weakened: small loudspeakers don't play it, and large ones play too much of it.</summary>
    const float Boom = 180;

    public static AudioClip Clip(string name, float length, params Tone[] tones) => new(name, length, samples =>
        {
            foreach (var tone in tones)
                Add(samples, samples, tone, loops: false);
            foreach (ref var sample in samples.AsSpan())
                sample = MathF.Tanh(sample);
        });

    /// <summary>A clip of many tones, made as loud as is wanted.</summary>
    /// <param name="loudness">Of its loudest moment, or phrase if it loops, as <see cref="Loudness"/> has it. It never clips for it.</param>
    /// <param name="loops">What sounds past the end goes on at the start, so that the clip repeats without a seam.</param>
    public static AudioClip Clip(string name, float length, IEnumerable<Tone> tones, float loudness, bool loops = false) =>
        new(name, length, count =>
        {
            var left = new float[count];
            var right = tones.Any(static tone => tone.Pan != 0) ? new float[count] : left;
            foreach (var tone in tones)
                Add(left, right, tone, loops);
            if (!loops)
                FadeEnd(left);
            if (!loops && right != left)
                FadeEnd(right);
            var volume = Fitting(left, right, loudness, loops);
            Turn(left, right, volume, volume);
            return new(left, right);
        });

    /// <summary>Music that goes on without repeating itself: rounds of one length, each with notes of its own.</summary>
    /// <param name="round">The notes of a round, by its number. What still sounds at its end is heard in the next.</param>
    public static AudioClip Music(string name, float length, Func<int, IEnumerable<Tone>> round, float loudness) =>
        Round(name, length, round, loudness, 0, ([], [], 0), 0);

    /// <param name="before">What still sounds of the round before, and how loud that was made.</param>
    /// <param name="usual">How loud the first was made.</param>
    static AudioClip Round(
        string name,
        float length,
        Func<int, IEnumerable<Tone>> round,
        float loudness,
        int number,
        (float[] Left, float[] Right, float Volume) before,
        float usual
    ) => new(name, length, count =>
        {
            float[] left = new float[count + Rest * AudioClip.Rate],
                right = new float[left.Length];
            before.Left.CopyTo(left, 0);
            before.Right.CopyTo(right, 0);
            foreach (var tone in Seated([.. round(number)]))
                Add(left, right, tone with { Thin = Math.Max(tone.Thin, Boom) }, loops: false);
            var (leftRest, rightRest) = (left[count..], right[count..]);
            (left, right) = (left[..count], right[..count]);
            var volume = Fitting(left, right, loudness, goesOn: true);
            // A round with a tune may stand out, and one without may step back, by a third of what they would.
            if (number > 0)
                volume = MathF.Cbrt(usual * MathF.Pow(Math.Min(volume, usual * 2), 2));
            Turn(left, right, number > 0 ? before.Volume : volume, volume);
            var rest = (leftRest, rightRest, volume);
            return new(left, right, () => Round(name, length, round, loudness, number + 1, rest, number > 0 ? usual : volume));
        });

    /// <summary>
    /// Music has width: whoever says nothing about his place has his lower notes on the left and his higher ones on the right,
    /// as at a piano. Who blows or bows hardly moves, and basses and drums stay in the middle.
    /// </summary>
    static IEnumerable<Tone> Seated(Tone[] tones)
    {
        var seats = tones.Where(IsFree).GroupBy(Player).ToDictionary(static own => own.Key, static own => Seat([.. own]));
        return tones.Select(tone =>
        {
            if (!IsFree(tone))
                return tone;
            var (middle, reach) = seats[Player(tone)];
            return tone with { Pan = (Height(tone) - middle) / reach * (tone.RingsOn ? 0.6f : 0.25f) };
        });

        // Whoever reaches far is no further aside for it, and so as loud on the left as on the right.
        static (float Middle, float Reach) Seat(Tone[] own)
        {
            var middle = own.Sum(static tone => Height(tone) * Weight(tone)) / own.Sum(Weight);
            return (middle, Math.Max(8, own.Max(tone => Math.Abs(Height(tone) - middle))));
        }

        static bool IsFree(Tone tone) => tone is { Pan: 0, Wave: not Wave.Noise, Pitch: > 150 };
        // High strings die away sooner.
        static float Weight(Tone tone) =>
            0.001f + tone.Length * tone.Volume * tone.Volume * (tone.Wave == Wave.Pluck ? MathF.Exp(-tone.Pitch / 500) : 1);
        static float Height(Tone tone) => 12 * MathF.Log2(tone.Pitch / 440);
        static (Wave, float, float, float) Player(Tone tone) => (tone.Wave, tone.Ratio, tone.Decay, tone.Dull);
    }

    static float Fitting(float[] left, float[] right, float loudness, bool goesOn)
    {
        var highest = 1e-6f;
        foreach (var sample in left)
            highest = Math.Max(highest, Math.Abs(sample));
        foreach (var sample in right)
            highest = Math.Max(highest, Math.Abs(sample));
        return Math.Min(0.85f / highest, MathF.Pow(10, (loudness - Loudness.Of(left, right, goesOn)) / 20));
    }

    /// <summary>Goes from one volume to the other in a tenth of a second.</summary>
    static void Turn(float[] left, float[] right, float from, float to)
    {
        const float step = 10f / AudioClip.Rate;
        for (var i = 0; i < left.Length; i++)
        {
            var volume = from + (to - from) * Math.Min(1, i * step);
            left[i] *= volume;
            if (right != left)
                right[i] *= volume;
        }
    }

    /// <summary>The pitch of a note, counted in half tones from the middle A.</summary>
    public static float Note(int halfTones) => 440 * MathF.Pow(2, halfTones / 12f);

    /// <summary>Notes one after the other. A text such as <c>"0 4 7 12"</c> counts half tones from the middle A; a dot is a rest.</summary>
    public static IEnumerable<Tone> Tune(string notes, float step, Tone like) =>
        notes
            .Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select((note, place) => (note, place))
            .Where(static n => n.note != ".")
            .Select(n =>
                like with
                {
                    Start = like.Start + n.place * step,
                    Pitch = Note(int.Parse(n.note, System.Globalization.CultureInfo.InvariantCulture)),
                }
            )
            .OneByOne();

    /// <summary>Whoever blows or bows plays one note after the other; what was struck or plucked rings on.</summary>
    public static IEnumerable<Tone> OneByOne(this IEnumerable<Tone> notes)
    {
        Tone? last = null;
        foreach (var note in notes)
        {
            if (last is { } held)
                yield return held.Until(note.Start);
            last = note;
        }

        if (last is { } end)
            yield return end;
    }

    /// <summary>
    /// A tune made up on the spot, another for each seed: notes of the chord on the beat, their neighbours between, and
    /// every fourth bar to breathe.
    /// </summary>
    /// <param name="chords">One to a bar.</param>
    /// <param name="notes">What it may use, upwards; it begins in the middle.</param>
    /// <param name="bar">In seconds.</param>
    public static IEnumerable<Tone> Solo(string[] chords, int[] notes, float bar, int seed, Tone like, bool isWaltz = false) =>
        MakeUp(chords, notes, bar, seed, like, isWaltz).OneByOne();

    static IEnumerable<Tone> MakeUp(string[] chords, int[] notes, float bar, int seed, Tone like, bool isWaltz)
    {
        // In twelfths of a bar.
        int[][] rhythms = isWaltz
            ?
            [
                [0, 4, 8],
                [0, 8],
                [0, 4, 6, 8],
                [4, 6, 8, 10],
                [0, 6, 8],
                [0, 2, 4, 8],
            ]
            :
            [
                [0, 2, 3, 6],
                [0, 3, 5, 6, 8, 9],
                [2, 3, 5, 6],
                [0, 2, 3, 5, 6, 8, 9],
                [0, 6, 8],
                [3, 5, 6, 9, 11],
            ];
        var (chance, at) = (new Random(seed), notes.Length / 2);
        for (var place = 0; place < chords.Length; place++)
        {
            if (place % 4 == 3)
                continue;
            int[] chord = [.. chords[place].Split(' ').Select(static note => (int.Parse(note) + 48) % 12)];
            int[] fitting = [.. Enumerable.Range(0, notes.Length).Where(i => chord.Contains((notes[i] + 48) % 12))];
            foreach (var twelfth in rhythms[chance.Next(rhythms.Length)])
            {
                at = Math.Clamp(at + chance.Next(-2, 3), 0, notes.Length - 1);
                if (twelfth % (isWaltz ? 4 : 3) == 0 && fitting.Length > 0)
                    at = fitting.MinBy(i => Math.Abs(i - at));
                yield return like with
                {
                    Start = (place + twelfth / 12f) * bar,
                    Pitch = Note(notes[at]),
                };
            }
        }
    }

    static Tone Until(this Tone held, float next)
    {
        var isChord = next <= held.Start + 0.12f;
        return held.RingsOn || isChord
            ? held
            : held with
            {
                Length = Math.Min(held.Length, next - held.Start + Math.Min(held.Release, 0.06f)),
            };
    }

    static void Add(float[] left, float[] right, Tone tone, bool loops)
    {
        var at = (int)(tone.Start * AudioClip.Rate);
        var count = (int)(tone.Length * AudioClip.Rate);
        if (loops)
            at %= left.Length;
        else
            count = Math.Min(count, left.Length - at);
        var noise = (uint)(tone.Pitch * 7 + tone.Start * 1000) * 2654435761 | 1;
        var slide = tone.SlideTo is { } end ? MathF.Pow(end / tone.Pitch, (float)Often / count) : 1;
        var fall = MathF.Exp(-tone.Decay / AudioClip.Rate);
        float attack = Math.Max(tone.Attack, 0.0005f) * AudioClip.Rate,
            release = Math.Max(tone.Release, 0.0005f) * AudioClip.Rate;
        float bright = Softness(tone.Dull),
            soft = bright,
            low = Softness(tone.Thin),
            opens = tone.Opens * AudioClip.Rate;
        float steady = tone.Pitch / AudioClip.Rate,
            step = steady;
        float toLeft = Math.Min(1, 1 - tone.Pan),
            toRight = Math.Min(1, 1 + tone.Pan);
        var plucked = tone.Wave == Wave.Pluck ? new PluckedString(tone.Pitch) : null;
        var phase = 0.0;
        float held = 0,
            smooth = 0,
            rumble = 0,
            strength = 1;
        for (var i = 0; i < count; i++)
        {
            if (i % Often == 0)
            {
                step = steady * (1 + tone.Sway * Math.Min(1, i / 20000f) * MathF.Sin(i * (5.2f * MathF.Tau / AudioClip.Rate)));
                steady *= slide;
                if (opens > 0)
                    soft = bright * (0.1f + 0.9f * Math.Min(1, i / opens));
            }

            var air = 0f;
            if (tone.Wave == Wave.Noise || tone.Breath > 0)
            {
                noise ^= noise << 13;
                noise ^= noise >> 17;
                noise ^= noise << 5;
                air = noise / 2147483648f - 1;
            }

            float wave;
            if (tone.Wave == Wave.Noise)
                wave = air;
            else if (plucked is not null)
                wave = plucked.Next();
            else
            {
                var bent =
                    tone.Bend == 0
                        ? phase
                        : phase + tone.Bend * strength / MathF.Tau * MathF.Sin((float)(phase * tone.Ratio % 1) * MathF.Tau);
                wave = Shape(tone.Wave, bent, step);
                if (tone.Bell)
                    wave =
                        0.6f * wave
                        + 0.25f * Shape(tone.Wave, phase * 2.76, step * 2.76f)
                        + 0.15f * Shape(tone.Wave, phase * 5.4, step * 5.4f) * (1 - (float)i / count);
                wave += (air - wave) * tone.Breath;
                phase += step;
            }

            held += (wave - held) * soft;
            smooth += (held - smooth) * soft;
            rumble += (smooth - rumble) * low;
            var sample = (smooth - rumble) * tone.Volume * strength * Math.Min(1, i / attack) * Math.Min(1, (count - i) / release);
            left[at] += sample * toLeft;
            if (right != left)
                right[at] += sample * toRight;
            strength *= fall;
            if (++at == left.Length)
                at = 0;
        }
    }

    static void FadeEnd(float[] samples)
    {
        var length = Math.Min(samples.Length / 4, AudioClip.Rate / 20);
        for (var i = 0; i < length; i++)
            samples[^(i + 1)] *= (float)i / length;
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

    /// <summary>A kink, and a little noise, that runs along a string and back, each time a little duller.</summary>
    sealed class PluckedString
    {
        readonly float[] _way;
        readonly float _rest;
        int _at;
        float _before,
            _came,
            _went;

        public PluckedString(float pitch)
        {
            // Dulling takes half a sample. What is left over of the way is shorter than one, and a filter takes as long.
            var way = AudioClip.Rate / pitch - 0.5f;
            _way = new float[Math.Max(2, (int)(way - 0.1f))];
            _rest = (1 - (way - _way.Length)) / (1 + (way - _way.Length));
            // The finger stands at a fifth of the string.
            var (finger, chance) = (_way.Length / 5, new Random((int)pitch));
            for (var i = 0; i < _way.Length; i++)
                _way[i] = (i < finger ? 1.3f : -0.33f) + (chance.NextSingle() - 0.5f) * 0.5f;
            var mean = _way.Average();
            for (var i = 0; i < _way.Length; i++)
                _way[i] -= mean;
        }

        public float Next()
        {
            var sample = _way[_at];
            var dulled = (sample + _before) * 0.499f;
            _went = _rest * (dulled - _went) + _came;
            (_before, _came, _way[_at]) = (sample, dulled, _went);
            if (++_at == _way.Length)
                _at = 0;
            return sample;
        }
    }

    /// <summary>Rounds the jump of a wave, which would else add tones that belong to no note.</summary>
    static float Edge(float at, float step)
    {
        if (at < step)
        {
            at /= step;
            return at + at - at * at - 1;
        }

        if (at <= 1 - step)
            return 0;
        at = (at - 1) / step;
        return at * at + at + at + 1;
    }
}
