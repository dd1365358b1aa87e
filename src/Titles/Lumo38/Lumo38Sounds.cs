/*
 * Writes the title's music and effects as lists of notes, which Synth turns into clips. Make puts
 * the set together: Disco yields 32 beats of notes for a given round, used for the main game and,
 * a little faster and with Sirens on top, for the free games. The scale and the two voices are
 * shared by the music and the effects, so a change to one of them is heard in both. The clips in
 * Own are fetched by name in Lumo38Title.AddSteps, so their keys must match the ones used there.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Octave disco through a wall: a bass that leaps, a square lead, and a machine for the drums.</summary>
static class Lumo38Sounds
{
    /// <summary>
    /// Seconds for one beat at 145 to the minute, about 0.414, so the 32 beats of the music last
    /// about 13.2 seconds.
    /// </summary>
    const float Beat = 60f / 145;

    static readonly Scale Dorian = Scale.Dorian(-4);

    /// <summary>
    /// Two voices to be copied through "with". Start and pitch stay 0 here because the helpers that
    /// take a voice get the times and the notes as separate arguments.
    /// </summary>
    static readonly Note Lead =
            new(0, 0.22f, 0)
            {
                Wave = Wave.Square,
                Attack = 0.004f,
                Decay = 4,
                Dull = 4800,
                Volume = 0.2f,
                Sway = 0.004f,
                Release = 0.06f,
            },
        Pad =
            new(0, 1.6f, 0)
            {
                Wave = Wave.Saw,
                Attack = 0.08f,
                Decay = 0.5f,
                Dull = 2200,
                Volume = 0.1f,
                Sway = 0.004f,
                Release = 0.3f,
            };

    /// <summary>
    /// One chord for each bar of four beats, turned from steps of the scale into notes. Each is a
    /// text of numbers with spaces between them; Disco relies on that when it parses the first
    /// number for its bass.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "0 2 4", "3 5 7", "3 5 7", "-1 1 3", "-1 1 3", "3 5 7", "4 6 8" }.Select(static steps => Dorian.Notes(steps)),
    ];

    /// <summary>
    /// With the dots these are 64 places of half a beat, just the 32 beats of the music. The space
    /// that ends the first half keeps its last dot apart from the 3 that follows.
    /// </summary>
    const string Hook =
        "7 . . 7 . 9 7 . 11 . 9 . 7 . 6 . 5 . . 5 . 7 5 . 9 . 7 . 5 . 4 . "
        + "3 . . 3 . 5 3 . 6 . 5 . 3 . 1 . 5 . 7 . 9 . 10 . 11 . . . . . . .";

    /// <summary>
    /// The factor 0.94 shortens the beat of the free games and has to be the same in the clip's
    /// length and in its notes, or the two would drift apart. Their round + 1 moves the cycle in
    /// Disco on by one, so round 0 has the hook where the main game has no lead. The effects are
    /// timed by hand: the jackpot's run is 12 notes of 0.11 seconds, 1.32 in all, and its chord
    /// comes in at 1.35.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Dorian,
            Lead with
            {
                Length = 0.4f,
                Volume = 0.26f,
            },
            Pad,
            new Reverb(0.16f, 0.7f, 0.35f),
            Synth.Music("Lumo38", Beat * 32, static round => Disco(Beat, round), Loud.Music),
            FreeMusic.Of("Lumo38 free games", Beat * 0.94f * 32, Dorian, "-3 1 2 -1 3 -1 0 0", static round =>
                [.. Disco(Beat * 0.94f, round + 1), .. Sirens(Beat * 0.94f)]
            ),
            reels: 3
        ) with
        {
            Own = new()
            {
                ["fever"] = Synth.Clip(
                    "fever",
                    2.4f,
                    [
                        new(0, 1.2f, 220)
                        {
                            // The sweep climbs three octaves in 1.2 seconds, from 220 to 1760. The
                            // snare's 15 places of 0.08 seconds fill the same time, and chord and
                            // crash answer at 1.25.
                            Wave = Wave.Saw,
                            SlideTo = 1760,
                            Attack = 0.1f,
                            Decay = 0.2f,
                            Dull = 5200,
                            Volume = 0.28f,
                            Release = 0.1f,
                        },
                        .. Beat("5.5.5.5.6677889", 0.08f, 0, Snare),
                        .. Chord(Dorian.Rise("0 1 2 3"), 1.25f, 1, Pad with { Volume = 0.2f }).Doubled(),
                        .. Beat("9", 1, 1.25f, Crash),
                    ],
                    Loud.LargeWin
                ),
                ["flicker"] = Synth.Clip(
                    "flicker",
                    0.8f,
                    [
                        .. new[] { 0, 0.09f, 0.13f, 0.3f, 0.34f }.Select(static start => new Note(start, 0.06f, 120)
                        {
                            Wave = Wave.Saw,
                            Ratio = 0.5f,
                            Bend = 6,
                            Attack = 0.001f,
                            Thin = 500,
                            Dull = 7000,
                            Volume = 0.5f,
                            Release = 0.01f,
                        }),
                        new(0.42f, 0.3f, 500)
                        {
                            Wave = Wave.Square,
                            SlideTo = 90,
                            Attack = 0.01f,
                            Decay = 5,
                            Dull = 2600,
                            Volume = 0.3f,
                            Release = 0.05f,
                        },
                    ],
                    Loud.Accent
                ),
                ["count"] = Synth.Clip("count", 0.4f, Synth.Tune(Dorian.Notes("7 11"), 0.07f, Lead), Loud.Accent),
                ["jackpot"] = Synth.Clip(
                    "jackpot",
                    3.4f,
                    [
                        .. Synth.Tune(Dorian.Rise("3 4 5 6 5 6 7 8 7 8 9 10"), 0.11f, Lead),
                        .. Chord(Dorian.Rise("-3 0 1 2 3"), 1.35f, 1.9f, Pad with { Volume = 0.2f, Length = 1.9f }).Doubled(),
                        .. Beat("7..7..7.7..7..799", 0.085f, 0, Kick),
                        .. Beat("9", 1, 1.35f, Crash),
                    ],
                    Loud.LargeWin
                ),
            },
        };

    /// <summary>
    /// Drums and bass count in half beats, 64 to the music, so i / 8 is the bar and its chord. The
    /// bass leaps by octaves: for i = 8 it takes the first note of chord 1 lowered by 24, for i = 9
    /// the same note lowered by 12. Only the lead depends on the round, in a cycle of four: none,
    /// the hook, broken chords, a solo.
    /// </summary>
    static IEnumerable<Note> Disco(float beat, int round) =>
        [
            .. Enumerable
                .Range(0, 64)
                .Select(i =>
                    Bass with
                    {
                        Start = i * beat / 2,
                        Length = beat * 0.42f,
                        Pitch = Synth.Note(int.Parse(Chords[i / 8].Split(' ')[0]) - (i % 2 == 0 ? 24 : 12)),
                        Dull = 900,
                        Volume = 0.42f,
                    }
                ),
            .. Beat("9...9...9...9...9...9...9...9...9...9...9...9...9...9...9...9.6.", beat / 2, 0, Kick)
                .Select(static note => note with { Volume = note.Volume * 0.8f }),
            .. Beat("....7.......7.......7.......7.......7.......7.......7.......7.77", beat / 2, 0, Clap),
            .. Beat(string.Concat(Enumerable.Repeat("..5.", 16)), beat / 2, 0, Shaker),
            .. Chords.SelectMany((chord, bar) => Chord(chord, bar * 4 * beat, beat * 3.6f, Pad with { Volume = 0.05f })),
            .. (round % 4) switch
            {
                1 => Synth.Tune(Dorian.Notes(Hook), beat / 2, Lead),
                2 => Chords.SelectMany((chord, bar) => Broken(chord, bar * 4 * beat, beat / 2, Lead with { Volume = 0.12f })).Raised(1),
                3 => Solo(Chords, Dorian, beat, round, Lead, octaves: 1),
                _ => [],
            },
        ];

    /// <summary>
    /// Four slow swells, one every 8 beats, together span the 32 beats. Each slides up an octave
    /// and takes 3 of its 7 beats to reach full volume.
    /// </summary>
    static IEnumerable<Note> Sirens(float beat) =>
        Enumerable
            .Range(0, 4)
            .Select(i => new Note(i * beat * 8, beat * 7, 440)
            {
                Wave = Wave.Triangle,
                SlideTo = 880,
                Attack = beat * 3,
                Decay = 0,
                Dull = 2400,
                Volume = 0.07f,
                Release = beat,
            });
}
