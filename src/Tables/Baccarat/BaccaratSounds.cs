/*
 * Builds the table's sounds once, in static initialisers, from short strings of notes. The spoken
 * cues go through Call, which hands a tune and a voice to Synth, and Baccarat_AudioPlayer takes
 * them as its defaults. The music is written by Round, which returns the notes of eight bars for a
 * given round number, so that successive rounds differ. Static fields are set from top to bottom,
 * so the voices must stand above the clips that use them.
 */
namespace BetGameModule;

/// <summary>
/// A trio in the corner of the salon: plucked bass, brushes and a piano that takes its time. The dealer calls with a
/// glockenspiel.
/// </summary>
static class BaccaratSounds
{
    /// <summary>
    /// The length of one bar: a quarter of it, 0.65, is a beat, and eight bars make a round of
    /// 20.8.
    /// </summary>
    const float Bar = 2.6f;

    static readonly Note Steel = new(0, 0.7f, 0)
    {
        Bell = true,
        Attack = 0.002f,
        Decay = 6,
        Volume = 0.4f,
        Release = 0.1f,
    };
    static readonly Note Low = new(0, 0.5f, 0)
    {
        Ratio = 1,
        Bend = 0.8f,
        Attack = 0.004f,
        Decay = 5,
        Volume = 0.4f,
        Release = 0.1f,
    };

    /// <summary>The more points, the higher.</summary>
    public static readonly AudioClip[] Points = [.. Enumerable.Range(0, 10).Select(static i => Call($"points {i}", $"{Scale[i]}", Steel))];

    public static readonly AudioClip Player = Call("player", "-7 -3 0", Low),
        Banker = Call("banker", "5 0", Low),
        Pair = Call("pair", "10 10 15 15", Steel);

    /// <summary>
    /// Order matters: Baccarat_AudioPlayer plays the two stop calls as 0 then 1, and picks the win
    /// by the index it is given.
    /// </summary>
    public static readonly AudioClip[] BetStop = [Call("no more bets", "3 0", Steel), Call("the cards", "-4", Low)],
        Wins = [Call("player wins", "3 7 10 15", Steel), Call("banker wins", "5 8 12 17", Steel), Call("tie", "3 10 3 10", Steel)];

    public static readonly AudioClip Music = Synth.Music("baccarat", 8 * Bar, Round, Loud.Music);

    /// <summary>
    /// A property, not a field: Points is initialised further up and would find a field here still
    /// null. Its ten rising entries answer to points 0 to 9.
    /// </summary>
    static int[] Scale => [-9, -5, -4, -2, 0, 3, 5, 7, 10, 15];

    static AudioClip Call(string name, string tune, Note voice) =>
        Synth.Clip($"baccarat {name}", 1.1f, Synth.Tune(tune, 0.1f, voice), Loud.Accent);

    static IEnumerable<Note> Round(int round)
    {
        string[] chords = ["-7 -3 0 5", "-9 -5 0 3", "-14 -7 -2 2", "-12 -5 -2 4", "-7 -3 0 5", "-10 -3 2 5", "-14 -9 -2 5", "-12 -5 -2 4"];
        // One row for each round in turn, by round % 4. A written-out row has 32 steps of a beat,
        // which fills the eight bars.
        string[] tunes =
        [
            "5 . 9 12 . 10 9 . 8 . 7 5 . . . . 2 . 5 9 . 8 5 . 4 . 2 0 . . . .",
            "",
            "12 . . 14 12 9 . . 12 . 8 . 7 . . . 5 . 9 10 9 . 5 . 2 . 4 . 5 . . .",
            "",
        ];
        var piano = new Note(0, 2, 0)
        {
            Ratio = 1,
            Bend = 1.2f,
            Attack = 0.003f,
            Decay = 2.2f,
            Volume = 0.11f,
            Release = 0.2f,
        };
        var bass = new Note(0, 1.1f, 0)
        {
            Wave = Wave.Pluck,
            Attack = 0.002f,
            Decay = 1.4f,
            Dull = 1700,
            Volume = 0.36f,
            Release = 0.1f,
        };
        var brush = new Note(0, 0.3f, 2)
        {
            Wave = Wave.Noise,
            Attack = 0.05f,
            Decay = 14,
            Thin = 1400,
            Dull = 7000,
            Release = 0.05f,
            Pan = 0.3f,
        };
        // One row per bar, like the chords, with a note for each beat.
        string[] walk =
        [
            "-31 -27 -24 -26",
            "-33 -29 -26 -28",
            "-26 -29 -31 -33",
            "-24 -26 -28 -30",
            "-31 -27 -24 -22",
            "-22 -24 -27 -29",
            "-26 -22 -19 -24",
            "-24 -28 -31 -30",
        ];
        // Every other chord enters a beat late, and which ones do changes with the round: in round
        // 0 bar 1 starts at 3.25 instead of 2.6, in round 1 bar 0 is late instead. The brushes are
        // louder on odd steps, the second and fourth beats.
        return
        [
            .. chords.SelectMany(
                (chord, i) => Synth.Tune(chord, 0.015f, piano with { Start = i * Bar + (i + round) % 2 * Bar / 4, Pan = -0.25f })
            ),
            .. walk.SelectMany((notes, i) => Synth.Tune(notes, Bar / 4, bass with { Start = i * Bar })),
            .. Enumerable.Range(0, 32).Select(i => brush with { Start = i * Bar / 4, Volume = i % 2 == 1 ? 0.16f : 0.07f }),
            .. Synth.Tune(tunes[round % tunes.Length], Bar / 4, piano with { Volume = 0.2f, Pan = 0.2f }),
            .. round % 4 == 3
                ? Synth.Solo(chords, [0, 2, 5, 7, 9, 10, 12, 14, 17], Bar, round, piano with { Volume = 0.2f, Pan = 0.2f })
                : [],
        ];
    }
}
