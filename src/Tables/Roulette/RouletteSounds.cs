/*
 * Makes the table's waltz and its effects out of notes, all held in static fields. Round supplies
 * the notes for one pass of the music, Hit builds the strokes of the ball from Click, and the
 * number calls are short tunes on Chime. Static fields are filled in the order in which they are
 * written, so Click and Chime must stay above the clips that use them.
 */
namespace BetGameModule;

/// <summary>A summer evening in the garden of a casino: an accordion waltz, and the ball.</summary>
static class RouletteSounds
{
    /// <summary>
    /// A bar has three beats of 0.6, and the eight bars of a round last 14.4.
    /// </summary>
    const float Bar = 1.8f;

    /// <summary>
    /// A pattern only: Hit copies it, giving each copy its pitch and the later ones their own start
    /// and volume.
    /// </summary>
    static readonly Note Click = new(0, 0.07f, 0)
    {
        Ratio = 3.1f,
        Bend = 1.2f,
        Attack = 0.001f,
        Decay = 60,
        Volume = 0.5f,
    };
    static readonly Note Chime = new(0, 0.8f, 0)
    {
        Bell = true,
        Attack = 0.002f,
        Decay = 5,
        Volume = 0.4f,
        Release = 0.1f,
    };

    public static readonly AudioClip Music = Synth.Music("roulette", 8 * Bar, Round, Loud.Music);

    /// <summary>Ivory on wood, ever slower.</summary>
    public static readonly AudioClip Roll = Synth.Clip(
        "ball rolls",
        3.9f,
        [
            .. Enumerable
                .Range(0, 26)
                .Select(static i => new Note(i * 0.145f, 0.2f, 4)
                {
                    Wave = Wave.Noise,
                    Attack = 0.05f,
                    Decay = 7,
                    Thin = 500 - i * 8,
                    Dull = 2600 - i * 50,
                    Volume = 0.34f,
                    Release = 0.05f,
                    Pan = MathF.Sin(i * 1.9f) * 0.6f,
                }),
        ],
        Loud.Press
    );

    /// <summary>
    /// The place in Numbers is the number itself, and Roulette_GameParameter makes its keys from
    /// it, so the order must stay. A call has one note for the tens, one for the units and a
    /// closing 15: number 17 gives "2 10 15" and number 0 gives "-2 3 15".
    /// </summary>
    public static readonly AudioClip[] LargeHits = [Hit(1500), Hit(1750), Hit(1350)],
        SmallHits = [Hit(2300), Hit(2600), Hit(2050)],
        Numbers =

        [
            .. Enumerable
                .Range(0, 37)
                .Select(static n =>
                    Synth.Clip($"number {n}", 1.3f, Synth.Tune($"{n / 10 * 4 - 2} {n % 10 + 3} 15", 0.12f, Chime), Loud.Accent)
                ),
        ];

    /// <summary>
    /// Three clicks, each quieter than the one before, make one bouncing stroke. A pitch of 1500 is
    /// followed by 1800 after 0.06 and 1650 after 0.11.
    /// </summary>
    static AudioClip Hit(float pitch) =>
        Synth.Clip(
            $"ball hits {pitch}",
            0.3f,
            [
                Click with
                {
                    Pitch = pitch,
                },
                Click with
                {
                    Start = 0.06f,
                    Pitch = pitch * 1.2f,
                    Volume = 0.3f,
                },
                Click with
                {
                    Start = 0.11f,
                    Pitch = pitch * 1.1f,
                    Volume = 0.2f,
                },
            ],
            Loud.ReelStop
        );

    static IEnumerable<Note> Round(int round)
    {
        // Both lists have one entry for each of the eight bars, and the place in the list sets the
        // start; a change in length must go along with the length given to Music.
        string[] basses = ["-24", "-17", "-19", "-24", "-15", "-22", "-17", "-24"],
            chords = ["0 4 7", "2 5 11", "2 5 9", "0 4 7", "0 4 9", "2 5 9", "-1 5 7", "0 4 7"];
        // A written tune has 24 marks, one for each beat of the eight bars.
        string[] tunes =
        [
            "12 . . 16 . 14 12 . 11 14 . . 9 . 12 16 . 14 12 . 11 9 . 7",
            "",
            "19 . 17 16 . 14 17 . 16 14 . 12 16 . 12 14 . 9 11 . 14 12 . .",
            "",
            "16 . 12 14 . 11 14 . 17 16 . 12 21 . 16 17 . 14 14 . 11 12 . .",
            "",
        ];
        // Chords, tune and solo share this reed; the latter two raise the volume from 0.09 to 0.2
        // to stand out.
        var reed = new Note(0, 0.5f, 0)
        {
            Wave = Wave.Saw,
            Attack = 0.03f,
            Decay = 1.6f,
            Dull = 1700,
            Volume = 0.09f,
            Sway = 0.004f,
            Release = 0.08f,
        };
        var bass = new Note(0, 0.8f, 0)
        {
            Wave = Wave.Pluck,
            Attack = 0.002f,
            Decay = 2,
            Dull = 1500,
            Volume = 0.4f,
            Release = 0.1f,
        };
        // The bass falls on the first beat and the chord on the other two: bar 1 has its bass at
        // 1.8 and its chords at 2.4 and 3.0. The tune goes by round % 6, and rounds 3 and 5 of
        // each six add a solo over the same chords.
        return
        [
            .. basses.SelectMany((note, i) => Synth.Tune(note, 0, bass with { Start = i * Bar })),
            .. chords.SelectMany(
                (chord, i) =>
                    new[] { 1, 2 }.SelectMany(beat =>
                        Synth.Tune(chord, 0, reed with { Start = i * Bar + beat * Bar / 3, Length = 0.22f, Pan = -0.3f })
                    )
            ),
            .. Synth.Tune(tunes[round % tunes.Length], Bar / 3, reed with { Volume = 0.2f, Length = 0.55f, Pan = 0.2f }),
            .. round % 6 is 3 or 5
                ? Synth.Solo(
                    chords,
                    [4, 5, 7, 9, 11, 12, 14, 16, 17],
                    Bar,
                    round,
                    reed with
                    {
                        Volume = 0.2f,
                        Length = 0.55f,
                        Pan = 0.2f,
                    },
                    isWaltz: true
                )
                : [],
        ];
    }
}
