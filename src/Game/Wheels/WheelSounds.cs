/*
 * Synthesises a wheel's sounds and keeps them as clips: three ticks, two flourishes for wins and a
 * waltz. Two template notes, an organ and a bell, are varied with changed copies for everything
 * but the ticks. The waltz is composed by a method that gets a round number and yields bass,
 * chords and one of three melodies.
 */
using Note = Zelk.Engine.Tone;

/// <summary>The fair: a barrel organ's waltz, pegs on leather, and bells for whoever wins.</summary>
static class WheelSounds
{
    const float Bar = 1.35f;

    /// <summary>
    /// Static fields are set in the order they stand, so both templates must stay above the clips
    /// that copy them.
    /// </summary>
    static readonly Note Organ = new(0, 0.4f, 0) { Wave = Wave.Triangle, Ratio = 2, Bend = 0.7f, Attack = 0.02f, Decay = 0.8f, Release = 0.08f, Volume = 0.2f, Breath = 0.12f, Sway = 0.004f };

    static readonly Note Chime = new(0, 1.2f, 0) { Bell = true, Attack = 0.003f, Decay = 3.4f, Volume = 0.3f, Release = 0.3f };

    public static readonly AudioClip[] Ticks = [.. ((float[])[820, 880, 780]).Select(static (pitch, i) => Synth.Clip($"wheel tick {i}", 0.07f,
    [
        new(0, 0.05f, pitch) { SlideTo = pitch * 0.6f, Attack = 0.001f, Decay = 70, Volume = 0.5f }, new(0, 0.02f, 5) { Wave = Wave.Noise, Dull = 5200, Decay = 220, Volume = 0.4f },
    ], Loud.Click))];

    /// <summary>
    /// The four chimes start 0.09 apart, the last at 0.27, and the organ chord enters on the next
    /// step, 0.36.
    /// </summary>
    public static readonly AudioClip Won = Synth.Clip("wheel won", 1.8f, [.. Synth.Tune("3 7 10 15", 0.09f, Chime), .. Synth.Tune("-9 3 7 10", 0, Organ with { Start = 0.36f, Length = 0.9f })], Loud.Win);

    public static readonly AudioClip WonMuch = Synth.Clip("wheel won much", 3.2f,
    [
        .. Synth.Tune("3 7 10 15 10 15 19 22", 0.11f, Chime), .. Synth.Tune("-9 3 7 10 15", 0, Organ with { Start = 0.9f, Length = 1.6f, Volume = 0.26f }), .. Synth.Tune("27 22 27 31", 0.13f, Chime with { Start = 1.1f, Volume = 0.2f }),
    ], Loud.LargeWin);

    /// <summary>Sixteen bars in E flat; the tune changes with every round.</summary>
    public static readonly AudioClip Waltz = Synth.Music("wheel waltz", 16 * Bar, Play, Loud.Music);

    static IEnumerable<Note> Play(int round)
    {
        // One entry a bar here and in the chords; the loop runs by the basses, so a shorter chord
        // list would fail.
        string[] basses = ["-18", "-23", "-18", "-23", "-16", "-11", "-23", "-18", "-13", "-18", "-14", "-21", "-16", "-11", "-18", "-18"];
        string[] chords = ["-6 -2 1", "-6 -2 1", "-6 -2 1", "-4 -1 1", "-4 -1 4", "-4 -1 1", "-4 -1 1", "-6 -2 1", "-6 -1 3", "-6 -2 1", "-5 -2 1", "-5 -2 2", "-4 -1 2", "-4 -1 1", "-6 -2 1", "-6 -2 1"];
        // Each tune has 48 entries, dots included: three beats for each of sixteen bars.
        string[] tunes =
        [
            "6 . 10 13 . 10 6 . 10 11 . 8 8 . 11 13 . 11 8 . 5 6 . . 11 . 15 18 . 15 13 . 10 9 . 6 8 . 11 13 . 8 6 . . . . .",
            "13 12 13 18 . 13 10 9 10 13 . 8 11 10 11 16 . 11 8 7 8 10 . 6 15 14 15 18 . 15 13 12 13 18 . 14 16 . 11 13 . 8 10 . . 6 . .",
            "18 . . 13 . . 10 . . 11 . 13 16 . . 11 . . 8 . . 10 . . 15 . . 18 . . 13 . 10 9 . 6 11 . . 8 . . 6 . . . . .",
        ];
        for (var bar = 0; bar < basses.Length; bar++)
        {
            foreach (var note in Synth.Tune(basses[bar], 0, Organ with { Start = bar * Bar, Length = 0.5f, Volume = 0.34f, Bend = 0.4f })) yield return note;
            // The bass has beat 0, the chords beats 1 and 2. Dividing by 3f keeps the fraction:
            // bar 2, beat 1 starts at (2 + 1/3) * 1.35 = 3.15.
            for (var beat = 1; beat < 3; beat++)
                foreach (var note in Synth.Tune(chords[bar], 0, Organ with { Start = (bar + beat / 3f) * Bar, Length = 0.2f, Volume = 0.11f, Pan = 0.3f })) yield return note;
        }

        // Round 3 comes back to tune 0; only tune 2 is played on the bells.
        var tune = round % tunes.Length;
        foreach (var note in Synth.Tune(tunes[tune], Bar / 3, tune == 2 ? Chime with { Volume = 0.16f, Pan = -0.3f } : Organ with { Pan = -0.3f })) yield return note;
    }
}
