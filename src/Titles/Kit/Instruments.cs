/*
 * Holds one Note template for each instrument and turns short texts into timed notes made from
 * them. Chord, Broken, Comp and Solo give a template its start and leave the pitches to Synth,
 * while Beat reads a row of figures and plays the parts of a drum at the pitches these already
 * have. Doubled and Raised take such a sequence and return a changed one, so calls can be chained.
 * The sequences built here with LINQ or yield are worked out only while they are enumerated, and
 * again at each enumeration. The templates are shared, and notes are made from them by "with",
 * which copies.
 */
namespace SlotModule;

/// <summary>What plays in the titles' music. Pitch and start are set where it plays.</summary>
static class Instruments
{
    /// <summary>
    /// The three arguments are start, length and pitch. Start and pitch are 0 here because they are
    /// filled in for each note; the length holds unless the caller replaces it, as Chord does.
    /// </summary>
    public static readonly Note Bell = new(0, 1.4f, 0)
    {
        Bell = true,
        Decay = 4.5f,
        Volume = 0.3f,
        Release = 0.2f,
    };

    public static readonly Note Vibraphone = new(0, 1.2f, 0)
    {
        Decay = 3.2f,
        Attack = 0.004f,
        Volume = 0.25f,
        Sway = 0.002f,
        Release = 0.2f,
    };

    public static readonly Note Marimba = new(0, 0.7f, 0)
    {
        Ratio = 4,
        Bend = 0.9f,
        Attack = 0.002f,
        Decay = 9,
        Volume = 0.35f,
        Release = 0.1f,
    };

    public static readonly Note ElectricPiano = new(0, 1.6f, 0)
    {
        Ratio = 1,
        Bend = 1.3f,
        Attack = 0.003f,
        Decay = 2.6f,
        Volume = 0.25f,
        Release = 0.15f,
    };

    public static readonly Note SteelDrum = new(0, 0.9f, 0)
    {
        Ratio = 2.01f,
        Bend = 1.7f,
        Attack = 0.004f,
        Decay = 5,
        Volume = 0.28f,
        Release = 0.1f,
    };

    public static readonly Note Gamelan = new(0, 2.2f, 0)
    {
        Ratio = 2.76f,
        Bend = 1.8f,
        Attack = 0.002f,
        Decay = 2.4f,
        Volume = 0.22f,
        Release = 0.3f,
    };

    public static readonly Note Organ = new(0, 0.8f, 0)
    {
        Ratio = 2,
        Bend = 1.1f,
        Attack = 0.01f,
        Decay = 0,
        Volume = 0.11f,
        Sway = 0.003f,
        Release = 0.04f,
    };

    /// <summary>
    /// Banjo, Koto and Harp are copies of this one, so a change to its wave or attack reaches all
    /// three. Its release reaches only Banjo and Koto, since Harp sets its own.
    /// </summary>
    public static readonly Note Guitar = new(0, 1.8f, 0)
    {
        Wave = Wave.Pluck,
        Attack = 0.001f,
        Decay = 0.8f,
        Dull = 6000,
        Volume = 0.2f,
        Release = 0.15f,
    };

    /// <summary>
    /// Static fields are initialised in the order they are written, so Guitar has to stay above its
    /// copies; further down they would read it before it is set.
    /// </summary>
    public static readonly Note Banjo = Guitar with { Length = 0.8f, Decay = 5, Dull = 12000, Thin = 350, Volume = 0.3f };

    public static readonly Note Koto = Guitar with { Length = 1.5f, Decay = 2.4f, Dull = 9000, Thin = 200, Volume = 0.26f };

    /// <summary>
    /// The volume equals Guitar's but is set here again, so a change there doesn't carry over.
    /// </summary>
    public static readonly Note Harp = Guitar with { Length = 2, Decay = 1.4f, Dull = 3600, Volume = 0.2f, Release = 0.3f };

    public static readonly Note Brass = new(0, 0.4f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.02f,
        Opens = 0.09f,
        Decay = 0.8f,
        Dull = 2600,
        Volume = 0.3f,
        Sway = 0.005f,
        Release = 0.06f,
    };

    public static readonly Note Accordion = new(0, 0.6f, 0)
    {
        Wave = Wave.Square,
        Attack = 0.03f,
        Opens = 0.2f,
        Decay = 0,
        Dull = 2800,
        Volume = 0.16f,
        Sway = 0.004f,
        Release = 0.06f,
    };

    public static readonly Note Horn = new(0, 1.5f, 0)
    {
        Wave = Wave.Triangle,
        Attack = 0.14f,
        Decay = 0.5f,
        Dull = 1600,
        Volume = 0.3f,
        Sway = 0.004f,
        Release = 0.35f,
    };

    public static readonly Note Flute = new(0, 0.8f, 0)
    {
        Wave = Wave.Triangle,
        Breath = 0.12f,
        Attack = 0.05f,
        Decay = 0.3f,
        Dull = 3600,
        Volume = 0.24f,
        Sway = 0.006f,
        Release = 0.1f,
    };

    public static readonly Note Clarinet = new(0, 0.8f, 0)
    {
        Wave = Wave.Square,
        Breath = 0.03f,
        Attack = 0.04f,
        Decay = 0.2f,
        Dull = 1500,
        Volume = 0.24f,
        Sway = 0.004f,
        Release = 0.08f,
    };

    public static readonly Note Pipes = new(0, 0.8f, 0)
    {
        Wave = Wave.Square,
        Breath = 0.08f,
        Attack = 0.02f,
        Decay = 0,
        Dull = 2400,
        Thin = 250,
        Volume = 0.2f,
        Release = 0.05f,
    };

    public static readonly Note Strings = new(0, 3, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.8f,
        Decay = 0,
        Dull = 1800,
        Volume = 0.16f,
        Sway = 0.003f,
        Release = 1,
    };

    public static readonly Note Bass = new(0, 0.6f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.008f,
        Decay = 4,
        Dull = 700,
        Volume = 0.5f,
        Release = 0.08f,
    };

    public static readonly Note Brush = new(0, 0.3f, 0)
    {
        Wave = Wave.Noise,
        Attack = 0.05f,
        Decay = 14,
        Thin = 1200,
        Dull = 7000,
        Volume = 0.35f,
        Release = 0.05f,
    };

    /// <summary>
    /// Crash copies this note and replaces only length, decay and release. It must therefore stay
    /// above the drum kit, and it has a pitch of its own because Beat doesn't set one.
    /// </summary>
    public static readonly Note Cymbal = new(0, 0.35f, 1)
    {
        Wave = Wave.Noise,
        Attack = 0.002f,
        Decay = 16,
        Thin = 5000,
        Dull = 16000,
        Volume = 0.4f,
        Release = 0.1f,
    };

    /// <summary>The drum kit, for <see cref="Beat"/>.</summary>
    public static readonly Note[] Kick =

        [
            new(0, 0.4f, 130)
            {
                // The tone begins at 130 and slides down to 44, while the second part adds a burst
                // of noise only 0.02 long at the same start.
                SlideTo = 44,
                Attack = 0.001f,
                Decay = 10,
                Volume = 0.9f,
                Release = 0.1f,
            },
            new(0, 0.02f, 3)
            {
                Wave = Wave.Noise,
                Decay = 160,
                Dull = 3000,
                Volume = 0.5f,
            },
        ],
        Snare =

        [
            new(0, 0.2f, 210)
            {
                SlideTo = 160,
                Attack = 0.001f,
                Decay = 22,
                Volume = 0.4f,
            },
            new(0, 0.25f, 4)
            {
                Wave = Wave.Noise,
                Attack = 0.001f,
                Decay = 18,
                Thin = 1100,
                Dull = 9000,
                Volume = 0.7f,
            },
        ],
        Clap =

        [
            .. new[] { 0, 0.011f, 0.024f }.Select(static late => new Note(late, 0.18f, 6)
            {
                Wave = Wave.Noise,
                Attack = 0.001f,
                Decay = late > 0.02f ? 22 : 140,
                Thin = 800,
                Dull = 5000,
                Volume = 0.8f,
            }),
        ],
        Shaker =

        [
            new(0, 0.09f, 2)
            {
                Wave = Wave.Noise,
                Attack = 0.02f,
                Decay = 40,
                Thin = 5500,
                Dull = 14000,
                Volume = 0.35f,
                Release = 0.03f,
            },
        ],
        Tom =

        [
            new(0, 0.7f, 92)
            {
                // From 92 to 46 is half the pitch, one octave down. Drum plays this array, so
                // changes here are heard there, too.
                SlideTo = 46,
                Attack = 0.003f,
                Decay = 7,
                Volume = 0.8f,
                Release = 0.1f,
            },
            new(0, 0.08f, 2)
            {
                Wave = Wave.Noise,
                Decay = 45,
                Dull = 1400,
                Volume = 0.7f,
            },
        ],
        Crash = [Cymbal with { Length = 2, Decay = 2.5f, Release = 0.4f }],
        Gong =

        [
            new(0, 3.5f, 82)
            {
                // Both parts start at 0, but this one has an attack of 0.01 against 0.06 for the
                // higher one, so the low tone is there first.
                Ratio = 1.41f,
                Bend = 3,
                Attack = 0.01f,
                Decay = 1.1f,
                Volume = 0.35f,
                Release = 0.6f,
            },
            new(0, 3, 196)
            {
                Ratio = 2.76f,
                Bend = 2,
                Attack = 0.06f,
                Decay = 1.5f,
                Thin = 300,
                Volume = 0.4f,
                Release = 0.6f,
            },
        ];

    /// <summary>
    /// A step of 0 puts no time between the notes, so they all begin at the given start.
    /// </summary>
    public static IEnumerable<Note> Chord(string notes, float start, float length, Note like) =>
        Synth.Tune(notes, 0, like with { Start = start, Length = length });

    /// <summary>Two players on every note, one on each side, never quite together.</summary>
    public static IEnumerable<Note> Doubled(this IEnumerable<Note> notes) =>
        notes.SelectMany(static note =>
            (Note[])[note with { Pan = -0.6f }, note with { Pitch = note.Pitch * 1.006f, Start = note.Start + 0.011f, Pan = 0.6f }]
        );

    /// <summary>
    /// Each octave doubles the pitch: 1 gives 2 times, 2 gives 4 times, 0 changes nothing. The
    /// number must not be negative, as C# wraps the shift count: -1 would multiply by 1 &lt;&lt;
    /// 31, a negative number, and not halve. A SlideTo keeps its value.
    /// </summary>
    public static IEnumerable<Note> Raised(this IEnumerable<Note> notes, int octaves) =>
        notes.Select(note => note with { Pitch = note.Pitch * (1 << octaves) });

    /// <summary>The three notes of a chord one by one, in eight steps.</summary>
    public static IEnumerable<Note> Broken(string chord, float start, float step, Note like)
    {
        // The chord needs at least three notes with single spaces between them. With fewer the
        // lookup below throws; a fourth is never picked.
        var notes = chord.Split(' ');
        // Each figure is the place of a note in the chord: "60 64 67" becomes "60 64 67 60 67 64
        // 67 64", which Tune then spaces by the step.
        return Synth.Tune(string.Join(' ', "01202121".Select(place => notes[place - '0'])), step, like with { Start = start });
    }

    /// <summary>
    /// Accompanies chords, one to a bar: for each step of the bar <c>b</c> is the chord's own bass note, <c>f</c> the
    /// fifth below it, <c>c</c> the whole chord.
    /// </summary>
    public static IEnumerable<Note> Comp(string[] chords, string bar, float length, Note bass, Note choir)
    {
        // The length is that of one bar, shared evenly by its characters: a length of 2 with
        // "bcfc" gives steps of 0.5. An empty bar yields nothing, since the loop then has no
        // turns.
        var step = length / bar.Length;
        // One counter runs through all bars. With four steps to a bar, 6 means the second chord
        // and the third character.
        for (var i = 0; i < chords.Length * bar.Length; i++)
        {
            // The start is multiplied out from the counter and not summed up, so rounding errors
            // don't pile up over a long piece.
            var (chord, start) = (chords[i / bar.Length], i * step);
            // The first number of the chord is its bass note. It is parsed at every step, even a
            // silent one, so each chord must begin with a whole number; otherwise this throws once
            // the enumeration gets there.
            var root = Synth.Note(int.Parse(chord.Split(' ')[0]));
            // Halving goes down by octaves and keeps the note's name: 262 becomes 131, then 65.5.
            // What was above 120 ends between 60 and 120; lower notes stay as they are.
            while (root > 120)
                root /= 2;
            // Any other character, such as a dot, matches no case and leaves its step silent.
            switch (bar[i % bar.Length])
            {
                case 'b':
                    // Only start and pitch are replaced, so the note lasts as long as the bass
                    // template says, whatever the step.
                    yield return bass with
                    {
                        Start = start,
                        Pitch = root,
                    };
                    break;
                case 'f':
                    // Three quarters is the fifth above, 1.5, taken down an octave: a root of 100
                    // gives 75.
                    yield return bass with
                    {
                        Start = start,
                        Pitch = root * 0.75f,
                    };
                    break;
                case 'c':
                    // The chord goes to Tune as it is written; the halving above lowers only the
                    // bass.
                    foreach (var note in Synth.Tune(chord, 0, choir with { Start = start }))
                        yield return note;
                    break;
            }
        }
    }

    /// <inheritdoc cref="Synth.Solo"/>
    /// <param name="octaves">How far above the home note it begins.</param>
    public static IEnumerable<Note> Solo(string[] chords, Scale scale, float beat, int seed, Note like, int octaves = 0) =>
        Synth.Solo(
            chords,
            [.. Enumerable.Range(0, scale.Steps.Length * 3 / 2 + 1).Select(step => scale[step + octaves * scale.Steps.Length])],
            beat * 4,
            seed,
            like
        );

    /// <summary>Struck where the text has a figure, harder the higher it is.</summary>
    public static IEnumerable<Note> Beat(string beats, float step, float start, Note[] drum) =>
        from i in Enumerable.Range(0, beats.Length)
        where beats[i] != '.'
        from part in drum
        select part with
        {
            // Each part keeps its own offset, so the three bursts of a clap stay 0.011 and 0.024
            // apart from the first. With "9.4.", a step of 0.25 and a start of 2, the strokes fall
            // at 2 and 2.5, at full volume and at four ninths of it. Only a dot is skipped: 0
            // still makes a note, with no volume, and other characters would give volumes outside
            // the range of 0 to 9.
            Start = part.Start + start + i * step,
            Volume = part.Volume * (beats[i] - '0') / 9,
        };

    /// <summary>A large drum.</summary>
    public static IEnumerable<Note> Drum(string beats, float step, float start = 0) => Beat(beats, step, start, Tom);
}
