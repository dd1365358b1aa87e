/*
 * Composes the fanfare of the competitions from notes instead of loading a recording. Synth.Music
 * receives Call, which gives the notes of one round, and a length of eight bars. Call describes
 * each instrument once as a pattern note, and Synth.Tune or a copy of the pattern sets it to its
 * places in the round. All parts have to fill the same eight bars, so a change of length concerns
 * each of them.
 */
using Note = Zelk.Engine.Tone;

/// <summary>Trumpets call to the start.</summary>
static class CompetitionSounds
{
    /// <summary>
    /// Starts and steps derive from it: a round lasts 8 * 2 = 16, a bass note steps by 1, the tune
    /// and the snare by 0.25.
    /// </summary>
    const float Bar = 2;

    public static readonly AudioClip Fanfare = Synth.Music("competition fanfare", 8 * Bar, Call, Loud.Music);

    /// <summary>Eight bars in C: trumpets over horns, a bass that marches and a snare. Every other round the trumpets rest.</summary>
    static IEnumerable<Note> Call(int round)
    {
        // One chord for each bar, so eight of them fill the round.
        string[] chords = ["-9 -5 -2", "-12 -9 -4", "-14 -10 -7", "-9 -5 -2", "-12 -9 -5", "-12 -9 -4", "-14 -10 -7", "-9 -5 -2"];
        // Has 64 places, eight to a bar; a dot takes up a place too, so none may be dropped.
        const string tune =
            "3 . 3 7 10 . 7 . 8 . 8 12 15 . . . 14 . 14 10 5 . 10 . 15 . 10 . 7 . . . 12 . 12 7 3 . 7 . 8 . 12 . 15 . 12 . 14 14 14 . 10 . 14 . 15 . . . . . . .";
        var trumpet = new Note(0, 0.42f, 0)
        {
            Wave = Wave.Saw,
            Opens = 0.05f,
            Attack = 0.02f,
            Decay = 1.6f,
            Dull = 3400,
            Volume = 0.13f,
            Sway = 0.002f,
            Release = 0.08f,
        };
        var horn = new Note(0, Bar * 0.9f, 0)
        {
            Wave = Wave.Triangle,
            Attack = 0.08f,
            Decay = 0.6f,
            Dull = 1500,
            Volume = 0.13f,
            Release = 0.2f,
        };
        var bass = new Note(0, 0.4f, 0)
        {
            Wave = Wave.Triangle,
            Attack = 0.005f,
            Decay = 4,
            Volume = 0.28f,
            Release = 0.1f,
        };
        var snare = new Note(0, 0.09f, 2)
        {
            Wave = Wave.Noise,
            Attack = 0.001f,
            Decay = 38,
            Thin = 900,
            Dull = 7000,
            Pan = 0.2f,
        };
        // Each horn note sounds twice, the second time at double pitch, softer and on the other
        // side. The snare leaves out the second of every four beats and stresses the third. Rounds
        // 0 and 2 have the tune, 1 and 3 go without.
        return
        [
            .. chords
                .SelectMany((chord, bar) => Synth.Tune(chord, 0, horn with { Start = bar * Bar, Pan = -0.3f }))
                .SelectMany(static note => (Note[])[note, note with { Pitch = note.Pitch * 2, Dull = 2800, Volume = 0.09f, Pan = 0.3f }]),
            .. Synth.Tune("-21 -26 -28 -21 -26 -14 -21 -26 -24 -29 -28 -21 -26 -14 -21 -26", Bar / 2, bass),
            .. Enumerable
                .Range(0, 64)
                .Where(static beat => beat % 4 != 1)
                .Select(beat => snare with { Start = beat * Bar / 8, Volume = beat % 4 == 2 ? 0.16f : 0.06f }),
            .. round % 2 == 0 ? Synth.Tune(tune, Bar / 8, trumpet) : [],
        ];
    }
}
