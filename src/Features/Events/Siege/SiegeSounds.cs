/*
 * Composes the siege's march from notes. March gives Synth.Music the length of eight bars and
 * Storm, which returns the notes of one round: chords and drums are the same each time, and only
 * the call differs. SiegeMainPanel plays the clip in a loop when its window opens.
 */
using Note = Zelk.Engine.Tone;

/// <summary>Drums before the gate.</summary>
static class SiegeSounds
{
    /// <summary>
    /// Note starts and most lengths are reckoned from it, so changing it changes the tempo. Eight
    /// bars come to 14.4.
    /// </summary>
    const float Bar = 1.8f;

    public static readonly AudioClip March = Synth.Music("siege march", 8 * Bar, Storm, Loud.Music);

    /// <summary>Eight bars in D minor: drums, low horns, and a call that comes and goes.</summary>
    static IEnumerable<Note> Storm(int round)
    {
        // One chord for each bar, placed by its index. The number has to agree with the eight bars
        // of the drums and of the clip.
        string[] chords =
        [
            "-19 -12 -7",
            "-19 -12 -4",
            "-23 -16 -7",
            "-21 -14 -5",
            "-19 -12 -7",
            "-23 -16 -11",
            "-24 -17 -8",
            "-24 -17 -12",
        ];
        // The round picks one by remainder, so round 5 takes entry 1. A written call has 32 steps
        // of a quarter bar, which fill the eight bars exactly.
        string[] calls =
        [
            "",
            "-7 . -7 -4 0 . . . 1 . 0 -4 -5 . . . -7 . -7 -4 0 . 3 . 4 . . . 0 . . .",
            "",
            "0 . -4 . -7 . . . -4 . -5 . -9 . . . -7 -4 0 . 5 . 3 1 0 . . . -8 . . .",
        ];
        // How hard each eighth of a bar is struck. A 0 leaves the beat out, and the rest scale the
        // volume: 0.8 gives 0.48 for the drum.
        float[] beats = [1, 0, 0.35f, 0.8f, 0.9f, 0, 0.5f, 0.6f];
        var drum = new Note(0, 0.4f, 96)
        {
            SlideTo = 48,
            Attack = 0.002f,
            Decay = 9,
        };
        var skin = new Note(0, 0.07f, 2)
        {
            Wave = Wave.Noise,
            Attack = 0.001f,
            Decay = 40,
            Thin = 500,
            Dull = 4000,
            Volume = 0.2f,
        };
        var horn = new Note(0, Bar * 0.92f, 0)
        {
            Wave = Wave.Saw,
            Attack = 0.12f,
            Decay = 0.5f,
            Dull = 1500,
            Volume = 0.12f,
            Sway = 0.002f,
            Release = 0.25f,
        };
        var call = new Note(0, 0.5f, 0)
        {
            Ratio = 1,
            Bend = 1.6f,
            Attack = 0.03f,
            Decay = 1.5f,
            Dull = 3200,
            Volume = 0.16f,
            Release = 0.2f,
        };
        // Each horn note is doubled at twice the pitch, an octave higher and softer. Drum hits
        // start at bar * Bar + beat * Bar / 8, so beat 3 of bar 2 falls at 4.275. The skin swings
        // from side to side, with even beats at -0.25 and odd ones at 0.25.
        return
        [
            .. chords
                .SelectMany((chord, bar) => Synth.Tune(chord, 0, horn with { Start = bar * Bar }))
                .SelectMany(static note => (Note[])[note, note with { Pitch = note.Pitch * 2, Dull = 2400, Volume = 0.07f }]),
            .. from bar in Enumerable.Range(0, 8)
            from beat in Enumerable.Range(0, 8)
            where beats[beat] > 0
            from note in (Note[])
                [drum with { Volume = 0.6f * beats[beat] }, skin with { Volume = 0.6f * beats[beat], Pan = beat % 2 * 0.5f - 0.25f }]
            select note with
            {
                Start = bar * Bar + beat * Bar / 8,
            },
            .. Synth.Tune(calls[round % calls.Length], Bar / 4, call),
        ];
    }
}
