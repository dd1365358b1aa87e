/*
 * Builds the title's music and effects out of notes. Make puts everything together: Sea gives the
 * song of eight bars for both games, Calls adds the whale to it, Glow adds bells in the free
 * games, and Song makes the three clips that the title later finds by name in Own. Sonar, Whale
 * and Pipe are patterns: each use copies one with its own times and pitches, and the pattern stays
 * as it was.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A sonar that asks, and a whale that answers, over one long wave a bar.</summary>
static class UlmarroSounds
{
    /// <summary>
    /// The call steps below count along this scale. Dorian has seven notes, so adding 7 to a step
    /// lifts it by an octave.
    /// </summary>
    static readonly Scale Deep = Scale.Dorian(-8);

    /// <summary>
    /// Start and pitch are zero here, to be set by those who copy the note.
    /// </summary>
    static readonly Note Sonar = new(0, 2.2f, 0)
    {
        Attack = 0.004f,
        Decay = 2.2f,
        Volume = 0.26f,
        Ratio = 3,
        Bend = 0.25f,
        Release = 0.5f,
    };

    static readonly Note Whale = new(0, 3, 0)
    {
        Wave = Wave.Triangle,
        Attack = 0.7f,
        Decay = 0.1f,
        Sway = 0.012f,
        Breath = 0.05f,
        Dull = 2600,
        Volume = 0.24f,
        Release = 1.1f,
    };

    static readonly Note Pipe = Organ with { Length = 4.6f, Attack = 0.9f, Release = 1.3f, Volume = 0.1f, Dull = 1500 };

    /// <summary>
    /// One chord for each bar. Sea also counts to eight for its pings and waves, so this list and
    /// Trench both need eight entries.
    /// </summary>
    static readonly string[] Chords =
    [
        "-20 -13 -5",
        "-20 -11 -6",
        "-22 -15 -6",
        "-15 -8 -3",
        "-20 -13 -5",
        "-17 -10 -1",
        "-18 -10 -6",
        "-13 -6 -1",
    ];

    static readonly string[] Trench =
    [
        "-17 -10 -5",
        "-15 -8 -3",
        "-20 -13 -8",
        "-18 -10 -6",
        "-17 -10 -1",
        "-22 -15 -6",
        "-20 -11 -8",
        "-13 -6 -1",
    ];

    /// <summary>
    /// The lengths follow from the bars: 8 times 4.4 is 35.2 seconds, and 8 times 4 is 32. The free
    /// games pass round + 1, so their song runs one round ahead, with the whale where the normal
    /// one has none. In "dive" the start pitches repeat after 5 bubbles and the goals after 4, so
    /// no two of the 16 are alike. The two pings of "hurry" end at 0.45 and 0.48, inside its half
    /// second.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Deep,
            Sonar with
            {
                Length = 1.2f,
            },
            Organ with
            {
                Length = 1,
                Attack = 0.03f,
            },
            new Reverb(0.4f, 1.6f, 0.6f),
            Synth.Music("Ulmarro", 35.2f, static round => Sea(4.4f, round), Loud.Music),
            FreeMusic.Of("Ulmarro free games", 32, Deep, "-2 -3 3 -3 -2 3 0 0", static round => [.. Sea(4, round + 1), .. Glow(4)])
        ) with
        {
            Own = new()
            {
                ["song 0"] = Song("song 0", "0 4 2"),
                ["song 1"] = Song("song 1", "2 7 4"),
                ["song 2"] = Song("song 2", "4 9 7"),
                ["dive"] = Synth.Clip(
                    "dive",
                    1.6f,
                    [
                        .. Enumerable
                            .Range(0, 16)
                            .Select(static i => new Note(i * 0.08f, 0.16f, 340 + i % 5 * 90)
                            {
                                SlideTo = 760 + i % 4 * 130,
                                Attack = 0.01f,
                                Decay = 14,
                                Volume = 0.3f,
                            }),
                        .. Beat("9...5..7", 0.16f, 0, Gong),
                    ],
                    Loud.Accent
                ),
                ["hurry"] = Synth.Clip(
                    "hurry",
                    0.5f,
                    [
                        Sonar with
                        {
                            Length = 0.45f,
                            Pitch = Deep.Pitch * 2,
                            Decay = 9,
                        },
                        Sonar with
                        {
                            Start = 0.08f,
                            Length = 0.4f,
                            Pitch = Deep.Pitch * 3,
                            Decay = 9,
                        },
                    ],
                    Loud.Accent
                ),
            },
        };

    /// <summary>Three long calls that slide into each other.</summary>
    static AudioClip Song(string name, string steps)
    {
        // "0 4 2" becomes the steps 7, 11 and 9 of the scale. The list is made at once, as each
        // call below also looks up the pitch of the next one.
        float[] pitches = [.. steps.Split(' ').Select(static step => Synth.Note(Deep[int.Parse(step) + 7]))];
        // Calls start at 0, 0.55 and 1.1 and last 1.25, so neighbours overlap by 0.7 and the last
        // ends at 2.35, inside the 2.4 of the clip. Each slides to the next pitch and the third
        // back to the first. The % 3 needs exactly three steps: with two, the second call would
        // read past the end.
        return Synth.Clip(
            name,
            2.4f,
            pitches.Select(
                (pitch, i) =>
                    Whale with
                    {
                        Start = i * 0.55f,
                        Length = 1.25f,
                        Attack = 0.2f,
                        Release = 0.5f,
                        Pitch = pitch,
                        SlideTo = pitches[(i + 1) % 3],
                    }
            ),
            Loud.Win
        );
    }

    /// <summary>Eight bars: organ pipes that swell and fall, a ping on each first beat, and every second round the whale.</summary>
    static IEnumerable<Note> Sea(float bar, int round)
    {
        // Rounds go in fours: 0 has the usual chords alone, 1 adds the first calls, 2 has the
        // other chords alone, and 3 the usual ones with the second calls.
        var chords = round % 4 == 2 ? Trench : Chords;
        // Chords last 1.15 bars and so run into the next one. Each ping comes back a quarter of a
        // bar later, at 0.05 in place of 0.12, as its echo.
        return
        [
            .. chords.SelectMany((chord, i) => Chord(chord, i * bar, bar * 1.15f, Pipe)).Doubled(),
            .. Enumerable
                .Range(0, 8)
                .SelectMany(i =>
                    (Note[])
                        [
                            Sonar with
                            {
                                Start = i * bar,
                                Pitch = Synth.Note(Deep[i % 2 == 0 ? 11 : 9]),
                                Volume = 0.12f,
                            },
                            Sonar with
                            {
                                Start = i * bar + bar / 4,
                                Pitch = Synth.Note(Deep[i % 2 == 0 ? 11 : 9]),
                                Volume = 0.05f,
                            },
                        ]
                ),
            .. Enumerable
                .Range(0, 8)
                .Select(i =>
                    Brush with
                    {
                        Start = i * bar,
                        Length = bar,
                        Attack = bar / 2,
                        Release = bar / 2,
                        Decay = 0,
                        Thin = 500,
                        Dull = 2200,
                        Volume = 0.07f,
                    }
                ),
            .. round % 2 == 0 ? [] : Calls(bar, round % 4 == 1 ? "4 . 2 7 . . 4 2 . 0 . 4" : "7 . 9 4 . 2 . . 7 . 4 0"),
        ];
    }

    static IEnumerable<Note> Calls(float bar, string steps)
    {
        // Places are parted by single spaces; a double one would leave an empty piece that
        // int.Parse refuses.
        var notes = steps.Split(' ');
        // A dot is silent but still takes its place, 0.62 bars long. In "4 . 2 7" the 2 starts at
        // 1.24 bars and the 7 at 1.86. Even places slide one step up and odd ones one step down,
        // so that 7 falls from 14 to 13. With twelve places the last call ends at 7.62 bars,
        // before the song's eight are over.
        for (var i = 0; i < notes.Length; i++)
            if (notes[i] != ".")
                yield return Whale with
                {
                    Start = i * bar * 0.62f,
                    Length = bar * 0.8f,
                    Pitch = Synth.Note(Deep[int.Parse(notes[i]) + 7]),
                    SlideTo = Synth.Note(Deep[int.Parse(notes[i]) + (i % 2 == 0 ? 8 : 6)]),
                    Volume = 0.13f,
                };
    }

    /// <summary>With the lamps out: small lights that answer each other.</summary>
    static IEnumerable<Note> Glow(float bar) =>
        Chords.SelectMany((chord, i) => Broken(chord, i * bar, bar / 8, Bell with { Volume = 0.07f })).Raised(2);
}
