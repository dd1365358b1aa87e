/*
 * Builds the music and the sound effects of one game in code, and hands them over together from
 * Make. Notes are written as strings: numbers for pitches, and beat patterns in which each
 * character is one step. Work lays eight bars of seven steps, one Bar for each entry of Chords,
 * and the round decides whether a melody, a solo or nothing goes on top. The free games use the
 * same Work at a quicker step and add Evening to it. The counts 7, 28 and 56 tie the tables to the
 * methods, so they have to change together.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Two and two and three on the anvil: a dulcimer, a jaw harp, and the hammer that never rests.</summary>
static class DrustelSounds
{
    /// <summary>
    /// 60 / 114 is 0.526 seconds, and half of that makes one step of 0.263. Seven steps make a bar
    /// of 1.84 seconds, and 56 make a round of 14.7. The free games take 0.9 of the step, so their
    /// round lasts 13.3.
    /// </summary>
    const float Beat = 60f / 114 / 2;

    static readonly Scale Workshop = Scale.Dorian(0);

    static readonly Note Dulcimer = Guitar with { Length = 1.1f, Decay = 3.2f, Dull = 9500, Thin = 260, Volume = 0.27f };

    static readonly Note JawHarp = new(0, 0.34f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.003f,
        Opens = 0.16f,
        Decay = 5,
        Dull = 3200,
        Thin = 120,
        Volume = 0.3f,
        Release = 0.05f,
    };

    /// <summary>
    /// Both notes start at 0 and sound as one blow: a bell that rings for 0.5 seconds, and 0.03
    /// seconds of noise for the strike itself.
    /// </summary>
    static readonly Note[] Anvil =
    [
        new(0, 0.5f, 1180)
        {
            Bell = true,
            Decay = 9,
            Volume = 0.34f,
            Release = 0.1f,
        },
        new(0, 0.03f, 7)
        {
            Wave = Wave.Noise,
            Decay = 150,
            Thin = 1500,
            Volume = 0.4f,
        },
    ];

    /// <summary>
    /// A very short tone that falls from 1900 to 900, with a burst of noise on top of it.
    /// </summary>
    static readonly Note[] Click =
    [
        new(0, 0.06f, 1900)
        {
            SlideTo = 900,
            Attack = 0.001f,
            Decay = 70,
            Volume = 0.5f,
        },
        new(0, 0.05f, 3)
        {
            Wave = Wave.Noise,
            Attack = 0.001f,
            Decay = 90,
            Thin = 900,
            Dull = 7000,
            Volume = 0.7f,
        },
    ];

    /// <summary>
    /// One bar each. Bar splits an entry at single spaces and reads four numbers, the first for the
    /// jaw harp and the others for the dulcimer, so a shorter entry would throw. Evening reads
    /// entries 0 to 7 by index, and a ninth would start after the 56 steps that Make allows for a
    /// round.
    /// </summary>
    static readonly string[] Chords =
    [
        "-24 -12 -5 0",
        "-24 -12 -5 0",
        "-17 -14 -10 -2",
        "-19 -12 -7 -3",
        "-24 -12 -9 0",
        "-21 -9 -5 3",
        "-19 -12 -7 -3",
        "-17 -14 -10 -5",
    ];

    /// <summary>
    /// Each tune has 28 places, dots included, which is four bars of seven; Work puts one at step 0
    /// and the other at step 28. Unlike the numbers in Chords, these pass through the Workshop
    /// scale before they are played.
    /// </summary>
    static readonly string[] Tunes =
    [
        "7 . 9 . 10 9 7 4 . 5 . 7 . . 6 . 4 . 3 4 6 5 . 3 . 0 . .",
        "9 . 7 . 11 . 9 9 . 7 . 5 7 . 8 . 6 . 4 . 6 7 . 4 . 7 . .",
    ];

    /// <summary>
    /// The free-game music asks for Work with round + 1, so round 0 there already has the melody
    /// that the main music first brings in round 1. In the effects, the step and Start are set so
    /// that sounds follow each other: for the spring, clicks at 0 and 0.14 seconds, then the
    /// dulcimer from 0.2.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Workshop,
            Dulcimer with
            {
                Volume = 0.36f,
                Decay = 2.2f,
            },
            Accordion,
            new Reverb(0.18f, 0.5f, 0.5f),
            Synth.Music("Drustel", Beat * 56, static round => Work(Beat, round), Loud.Music),
            FreeMusic.Of("Drustel free games", Beat * 0.9f * 56, Workshop, "-2 0 2 -3 3 -2 0 0", static round =>
                [.. Work(Beat * 0.9f, round + 1), .. Evening(Beat * 0.9f)]
            )
        ) with
        {
            Own = new()
            {
                ["spring"] = Synth.Clip(
                    "lock springs open",
                    0.9f,
                    [.. Beats("6.7", 0.07f, Click), .. Synth.Tune(Workshop.Rise("4 6 7"), 0.07f, Dulcimer with { Start = 0.2f })],
                    Loud.Accent
                ),
                ["rusty"] = Synth.Clip(
                    "key breaks",
                    1,
                    [
                        new(0, 0.4f, 210)
                        {
                            // The scrape slides from 210 down to 120 for 0.4 seconds. The anvil
                            // then strikes on the fifth step, at 4 * 0.1 = 0.4, and the jaw harp
                            // follows at 0.45.
                            Wave = Wave.Saw,
                            SlideTo = 120,
                            Ratio = 0.31f,
                            Bend = 4,
                            Attack = 0.05f,
                            Decay = 2,
                            Thin = 380,
                            Dull = 3000,
                            Volume = 0.5f,
                        },
                        .. Beats("....9", 0.1f, Anvil),
                        .. Synth.Tune("3 2 -2", 0.1f, JawHarp with { Start = 0.45f }),
                    ],
                    Loud.Accent
                ),
                ["key"] = Synth.Clip(
                    "key",
                    0.4f,
                    [.. Beats("5", 1, Anvil), .. Synth.Tune(Workshop.Rise("7 8"), 0.05f, Bell with { Length = 0.3f, Decay = 12 })],
                    Loud.Accent
                ),
                ["chest"] = Synth.Clip(
                    "strongbox",
                    1.1f,
                    [
                        .. Beats("6.8", 0.11f, Click),
                        .. Beats("..9", 0.11f, Anvil),
                        .. Synth.Tune(Workshop.Rise("2 3 5"), 0.08f, Dulcimer with { Start = 0.24f }),
                    ],
                    Loud.Win
                ),
                ["doors"] = Synth.Clip(
                    "steel doors",
                    1.3f,
                    [
                        new(0, 0.5f, 11)
                        {
                            // The rumble swells for 0.3 seconds before the doors meet: anvil and
                            // clap fall together at 5 * 0.09 = 0.45, and a last clap comes at 13 *
                            // 0.09 = 1.17.
                            Wave = Wave.Noise,
                            Attack = 0.3f,
                            Decay = 2,
                            Thin = 300,
                            Dull = 2600,
                            Volume = 0.7f,
                        },
                        .. Beats(".....9", 0.09f, Anvil),
                        .. Beats(".....9.......6", 0.09f, Clap),
                    ],
                    Loud.Win
                ),
                ["turn1"] = Turn(0),
                ["turn2"] = Turn(1),
            },
        };

    /// <summary>The key is turned before the reels run.</summary>
    static AudioClip Turn(int place) =>
        Synth.Clip(
            $"turn {place}",
            0.35f,
            [
                .. Beats(place == 0 ? "5.7" : "7.5", 0.06f, Click),
                .. Synth.Tune(Workshop.Rise($"{5 + place}"), 1, Bell with { Start = 0.12f, Length = 0.2f, Decay = 16, Volume = 0.2f }),
            ],
            Loud.Press
        );

    static IEnumerable<Note> Beats(string beats, float step, Note[] drum) => Instruments.Beat(beats, step, 0, drum);

    /// <summary>Eight bars of seven.</summary>
    static IEnumerable<Note> Work(float beat, int round) =>
        [
            .. Chords.SelectMany((chord, bar) => Bar(chord.Split(' '), bar * 7 * beat, beat)),
            .. (round % 4) switch
            {
                1 => [.. Melody(0, 0, beat), .. Melody(1, 28, beat)],
                2 => Solo(Chords, Workshop, beat * 1.75f, round, Dulcimer with { Volume = 0.24f }, octaves: 1),
                3 => [.. Melody(1, 0, beat), .. Melody(0, 28, beat)],
                _ => (IEnumerable<Note>)[],
            },
        ];

    /// <summary>
    /// Here start is in seconds, so Work multiplies by the beat before it calls. The jaw harp takes
    /// the first number on steps 0, 2, 4 and 6, while the dulcimer fills all seven steps from the
    /// other three.
    /// </summary>
    static IEnumerable<Note> Bar(string[] notes, float start, float beat) =>
        [
            .. Synth.Tune($"{notes[0]} . {notes[0]} . {notes[0]} . {notes[0]}", beat, JawHarp with { Start = start }),
            .. Synth.Tune(
                $"{notes[1]} {notes[2]} {notes[3]} {notes[2]} {notes[1]} {notes[3]} {notes[2]}",
                beat,
                Dulcimer with
                {
                    Start = start,
                    Volume = 0.16f,
                }
            ),
            .. Instruments.Beat("5...4..", beat, start, Anvil),
            .. Drum("6.4.5..", beat, start),
        ];

    /// <summary>
    /// Here start is counted in steps and turned into seconds inside, unlike in Bar: 28 becomes 7.4
    /// seconds at the main beat.
    /// </summary>
    static IEnumerable<Note> Melody(int tune, float start, float beat) =>
        Synth.Tune(Workshop.Notes(Tunes[tune]), beat, Dulcimer with { Start = start * beat, Volume = 0.32f });

    /// <summary>
    /// Both patterns have seven characters to match a bar. The accordion chord lasts 6.6 of the 7
    /// steps, which leaves a short gap before the next one.
    /// </summary>
    static IEnumerable<Note> Evening(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(bar =>
                (Note[])
                    [
                        .. Instruments.Beat("..5.5.4", beat, bar * 7 * beat, Clap),
                        .. Instruments.Beat("4343434", beat, bar * 7 * beat, Shaker),
                        .. Chord(Chords[bar], bar * 7 * beat, 6.6f * beat, Accordion with { Volume = 0.05f }),
                    ]
            );
}
