/*
 * Composes the music and the special sounds of this title from notes. Make is the way in: it hands
 * Machine.Sounds a scale, two voices, a reverb and two looping pieces, then sets four clips under
 * keys in Own, among them "unlock", which the doors play. Both pieces rest on Ground, which lays a
 * Bar under each entry of Chords and puts one of four variations above it, chosen by the round
 * modulo 4; the free games add Flying on top. Times are seconds counted from the beat, so a piece
 * keeps its shape at another tempo.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A bass that goes round and round, and above it a spinet that finds something new each time; somebody turns a page.</summary>
static class DarveskSounds
{
    /// <summary>
    /// In seconds: 80 beats a minute make 0.75 each, so a bar of four lasts 3 and a round of 32
    /// beats lasts 24. The free games multiply it by 0.9, which gives 0.675 and 21.6.
    /// </summary>
    const float Beat = 60f / 80;

    /// <summary>
    /// The first entry of Chords stands on the same -6, with -18 and -30 as its lower octaves. Move
    /// one without the other and the tunes part from the bass.
    /// </summary>
    static readonly Scale Night = Scale.Dorian(-6);

    static readonly Note Cello = Guitar with { Length = 0.9f, Decay = 2.2f, Dull = 2200, Volume = 0.42f };

    /// <summary>
    /// At 0.24 it plays the plain chords of Ground's first variation. Other uses copy it by "with"
    /// and leave the field as it is: 0.34 for the written tune, 0.18 for the quick broken chords,
    /// 0.32 for the solo.
    /// </summary>
    static readonly Note Spinet = Guitar with { Length = 0.8f, Decay = 3.6f, Dull = 13_000, Thin = 420, Volume = 0.24f };

    /// <summary>
    /// A single note, but in an array, as Instruments.Beat takes a list. The music and the "page"
    /// clip share it, so a change is heard in both.
    /// </summary>
    static readonly Note[] Page =
    [
        new(0, 0.28f, 12)
        {
            Wave = Wave.Noise,
            Attack = 0.09f,
            Decay = 10,
            Thin = 1600,
            Dull = 8000,
            Volume = 0.5f,
            Release = 0.08f,
        },
    ];

    /// <summary>
    /// One entry a bar, lowest note first. Ground makes as many bars as there are entries while
    /// Flying reads the first eight, so the count is tied to the 32 beats of a round. Bar needs at
    /// least three numbers in each, with single spaces between them, since Split would make an
    /// empty note of a double one.
    /// </summary>
    static readonly string[] Chords =
    [
        "-30 -18 -11 -6",
        "-32 -20 -13 -8",
        "-33 -21 -14 -9",
        "-35 -23 -16 -11",
        "-30 -18 -11 -6",
        "-25 -18 -13 -9",
        "-28 -16 -9 -4",
        "-35 -23 -16 -11",
    ];

    /// <summary>
    /// The length given for a piece and the beat given to its notes must agree, so the factor 0.9
    /// stands at the length, at Ground and at Flying alike. Ground gets round + 1 in the free
    /// games: at round 0 they play the written tune while the base game plays plain chords. The
    /// drops of "ink" start at pitches that only look random: i * 37 % 7 runs 0, 2, 4, 6, 1, 3, 5,
    /// 0, 2, so the second drop starts at 420 + 2 * 90 = 600 and slides to 840.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Night,
            Spinet with
            {
                Volume = 0.34f,
                Decay = 1.5f,
            },
            Clarinet with
            {
                Decay = 0,
                Dull = 3200,
                Volume = 0.3f,
            },
            new Reverb(0.2f, 0.8f, 0.6f),
            Synth.Music("Darvesk", Beat * 32, static round => Ground(Beat, round), Loud.Music),
            FreeMusic.Of("Darvesk free games", Beat * 0.9f * 32, Night, "3 -3 0 -2 3 0 0 0", static round =>
                [.. Ground(Beat * 0.9f, round + 1), .. Flying(Beat * 0.9f)]
            )
        ) with
        {
            Own = new()
            {
                ["page"] = Synth.Clip(
                    "page",
                    0.6f,
                    [.. Instruments.Beat("9.6", 0.1f, 0, Page), .. Synth.Tune(Night.Rise("5 7"), 0.08f, Spinet)],
                    Loud.Accent
                ),
                ["unlock"] = Synth.Clip(
                    "shelf opens",
                    1.5f,
                    [
                        .. Instruments.Beat("8.9", 0.07f, 0, Clap),
                        new(0.2f, 0.8f, 130)
                        {
                            Wave = Wave.Saw,
                            SlideTo = 210,
                            Ratio = 0.27f,
                            Bend = 3,
                            Attack = 0.1f,
                            Decay = 1,
                            Thin = 350,
                            Dull = 2600,
                            Volume = 0.3f,
                            Release = 0.1f,
                        },
                        .. Synth.Tune(Night.Rise("3 4 5 6 7 8"), 0.08f, Spinet with { Start = 0.45f }),
                    ],
                    Loud.Win
                ),
                ["shut"] = Synth.Clip(
                    "shelves shut",
                    0.7f,
                    [
                        .. Instruments.Beat("6..9", 0.09f, 0, Clap),
                        .. Instruments.Beat("...7", 0.09f, 0, Tom),
                        .. Synth.Tune("0 -3", 0.1f, Cello),
                    ],
                    Loud.Accent
                ),
                ["ink"] = Synth.Clip(
                    "ink runs",
                    1.2f,
                    [
                        .. Enumerable
                            .Range(0, 9)
                            .Select(static i => new Note(i * 0.08f, 0.16f, 420 + i * 37 % 7 * 90)
                            {
                                SlideTo = 780 + i * 60,
                                Attack = 0.01f,
                                Decay = 12,
                                Volume = 0.4f,
                            }),
                        .. Synth.Tune(Night.Rise("4 6 8"), 0.1f, Spinet with { Start = 0.6f }),
                    ],
                    Loud.Win
                ),
            },
        };

    /// <summary>Eight bars of four. Each round is another variation: chords, a tune, quick notes, or one made up on the spot.</summary>
    static IEnumerable<Note> Ground(float beat, int round) =>
        [
            .. Chords.SelectMany((chord, bar) => Bar(chord.Split(' '), bar * 4 * beat, beat)),
            .. (round % 4) switch
            {
                0 => Chords.SelectMany(
                    (chord, bar) => Chord(string.Join(' ', chord.Split(' ')[1..]), (bar * 4 + 1) * beat, beat, Spinet).Raised(1)
                ),
                1 => Synth.Tune(
                    Night.Notes("7 . 8 9 8 . 7 . 6 . 7 8 7 . 5 . 7 . 9 11 10 . 9 . 8 . 7 6 7 . . ."),
                    beat,
                    Spinet with
                    {
                        Length = 1.2f,
                        Volume = 0.34f,
                    }
                ),
                2 => Chords.SelectMany(
                    (chord, bar) =>
                        (IEnumerable<Note>)
                            [
                                .. Broken(string.Join(' ', chord.Split(' ')[1..]), bar * 4 * beat, beat / 4, Spinet with { Volume = 0.18f })
                                    .Raised(1),
                                .. Broken(
                                        string.Join(' ', chord.Split(' ')[1..]),
                                        (bar * 4 + 2) * beat,
                                        beat / 4,
                                        Spinet with
                                        {
                                            Volume = 0.18f,
                                        }
                                    )
                                    .Raised(1),
                            ]
                ),
                _ => Solo(Chords, Night, beat, round, Spinet with { Volume = 0.32f }, octaves: 1),
            },
        ];

    /// <summary>
    /// The first note is held for two beats, the next two take one each, which fills the four; a
    /// fourth number is not played here. Every pattern must fill the bar too: four marks of a beat,
    /// or eight of half a beat. The page turns on the last beat, 2.25 seconds into a bar at full
    /// tempo.
    /// </summary>
    static IEnumerable<Note> Bar(string[] notes, float start, float beat) =>
        [
            .. Synth.Tune(notes[0], beat, Cello with { Start = start, Length = 2 * beat, Decay = 1.6f }), // until the next one
            .. Synth.Tune($"{notes[1]} {notes[2]}", beat, Cello with { Start = start + 2 * beat }),
            .. Instruments.Beat("...4", beat, start, Page),
            .. Instruments.Beat("3.2.3.2.", beat / 2, start, [Brush with { Length = 0.12f }]),
        ];

    /// <summary>
    /// Chords last 3.7 of the 4 beats, so a short gap parts each from the next. Unlike Ground's
    /// variations, they keep the lowest number. The cast gives the collection a type, which
    /// SelectMany could not infer from the brackets alone.
    /// </summary>
    static IEnumerable<Note> Flying(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(bar =>
                (Note[])
                    [
                        .. Chord(Chords[bar], bar * 4 * beat, 3.7f * beat, Flute with { Volume = 0.07f }).Raised(1),
                        .. Instruments.Beat("6..46.4.", beat / 2, bar * 4 * beat, Page),
                        .. Drum("5...4...", beat / 2, bar * 4 * beat),
                        .. Instruments.Beat(".4.4.4.4", beat / 2, bar * 4 * beat, Shaker),
                    ]
            );
}
