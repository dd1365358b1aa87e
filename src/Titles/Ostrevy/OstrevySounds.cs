using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A small band that plays the blues.</summary>
static class OstrevySounds
{
    const string Walk =
        "-28 -24 -21 -24 -23 -24 -26 -27 -28 -26 -24 -21 -18 -21 -24 -22 -23 -19 -16 -19 -22 -19 -16 -19 " +
        "-21 -24 -28 -26 -19 -21 -24 -27 -26 -23 -19 -23 -21 -23 -26 -29 -28 -24 -19 -27 -26 -23 -21 -29";

    const string F = "-12 -6 -2", B = "-13 -7 -4", D = "-15 -9 -4", G = "-16 -11 -7", C = "-17 -11 -7";

    /// <summary>F, with the notes that make it blue.</summary>
    const string Scale = "-4 -1 0 1 3 5 6 8 11 12 13 15";

    static readonly string[] Chords = [F, B, F, F, B, B, F, D, G, C, F, C];

    public static SlotSounds Make() => new()
    {
        Press = Machine.Press(700),
        Spin = Machine.Spin(180),
        ReelStop = Machine.ReelStop(150),
        ListenStop = Machine.ReelStop(99),
        Listen = Machine.Listen(87.3f, Brass with { Dull = 900 }),
        Scatters = Machine.Scatters("-4 0 3 6 8", Vibraphone),
        Win = Synth.Clip("win", 1.1f, Synth.Tune("-4 0 3 8", 0.09f, Vibraphone), Loud.Win),
        LargeWin = Synth.Clip("large win", 2, [.. Synth.Tune("-4 0 3 . 6 3 . 8", 0.11f, Vibraphone), .. Chord("-16 -12 -6 -2", 0.8f, 0.9f, Brass)], Loud.LargeWin),
        Count = Machine.Count("3 7 10 13 7 10 13 15 10 13 15 19 13 15 19 22", Vibraphone),
        Room = new Reverb(0.2f, 0.7f, 0.55f),
        BigWin = Synth.Clip("big win", 4, Fanfare(), Loud.BigWin),
        FreeGames = Synth.Clip("free games", 2.6f, [.. Synth.Tune("-16 -12 -9 -6 -4 0 3 6 8 12 15", 0.07f, Vibraphone), .. Chord("-28 -12 -6 -2 3", 0.8f, 1.5f, Brass), Cymbal with { Start = 0.8f, Length = 1.5f, Decay = 3 }], Loud.FreeGames),
        Music = Synth.Music("Ostrevy", 24, static round => (round % 4) switch
        {
            0 => [.. Blues(0.5f), .. Tune(0.5f)],
            1 => [.. Blues(0.5f), .. Solo(Chords, Scale, 0.5f, round, Vibraphone with { Volume = 0.16f })],
            2 => [.. Blues(0.5f), .. Solo(Chords, Scale, 0.5f, round, Brass with { Length = 0.28f, Volume = 0.17f, Dull = 2400 })],
            _ => Blues(0.5f),
        }, Loud.Music),
        FreeMusic = Synth.Clip("Ostrevy free games", 19.2f, [.. Blues(0.4f), .. Tune(0.4f), .. Riff(0.4f)], Loud.FreeMusic, loops: true),
    };

    static IEnumerable<Note> Fanfare() =>
    [
        .. Chord("-4 0 3", 0, 0.14f, Brass), .. Chord("-4 0 3", 0.2f, 0.14f, Brass), .. Chord("-2 1 6", 0.4f, 0.4f, Brass),
        .. Chord("-4 0 3", 0.9f, 0.14f, Brass), .. Chord("1 5 8", 1.1f, 0.4f, Brass), .. Chord("-28 -16 -12 -6 -2 3 8", 1.6f, 1.9f, Brass),
        .. Synth.Tune("-4 0 3 6 8 12 15 20", 0.08f, Vibraphone with { Start = 1.6f }), .. Drum("7.5.8...6.7...9......8.7.9", 0.1f),
        Cymbal with { Start = 1.6f, Length = 2, Decay = 2.5f },
    ];

    /// <summary>Twelve bars in F: bass, brushes and a few chords.</summary>
    static IEnumerable<Note> Blues(float beat) =>
    [
        .. Synth.Tune(Walk, beat, Bass with { Length = beat * 1.1f }),
        .. Chords.SelectMany((chord, i) => (Note[])[.. Chord(chord, i * 4 * beat, beat * 1.5f, Harp), .. Chord(chord, (i * 4 + 1.67f) * beat, beat, Harp)]),
        .. Enumerable.Range(0, 24).Select(i => Brush with { Start = (i * 2 + 1) * beat }),
        .. Enumerable.Range(0, 24).SelectMany(i => (Note[])
            [Cymbal with { Start = i * 2 * beat, Volume = 0.25f }, Cymbal with { Start = (i * 2 + 1) * beat, Volume = 0.35f }, Cymbal with { Start = (i * 2 + 1.67f) * beat, Volume = 0.2f }]),
    ];

    /// <summary>The vibraphone asks, the trumpet answers.</summary>
    static IEnumerable<Note> Tune(float beat) =>
    [
        .. Synth.Tune("3 . 5 8 . . . . 5 3 . . 3 . 5 8 . . . . 11 8", beat / 3, Vibraphone with { Volume = 0.17f }),
        .. Synth.Tune("3 . 5 8 . . . . 11 8 . . 5", beat / 3, Vibraphone with { Start = 16 * beat, Volume = 0.17f }),
        .. Synth.Tune("5 . 8 10 . . . . 8 5 . . 7 . 10 13 . . . . 10 7 . . 8", beat / 3, Vibraphone with { Start = 32 * beat, Volume = 0.17f }),
        .. Synth.Tune("3 . 6 3 . 1 -1 . -4 . . -2 -4", beat / 3, Brass with { Start = 10 * beat, Length = beat * 0.5f, Volume = 0.2f, Dull = 2400 }),
        .. Synth.Tune("8 . 6 3 . 6 . . 3 1 . 0 -3", beat / 3, Brass with { Start = 26 * beat, Length = beat * 0.5f, Volume = 0.2f, Dull = 2400 }),
    ];

    static IEnumerable<Note> Riff(float beat) => Chords.SelectMany((chord, i) => (Note[])
        [.. Chord(chord, (i * 4 + 2.67f) * beat, beat * 0.3f, Brass with { Volume = 0.1f }), .. Chord(chord, (i * 4 + 3.67f) * beat, beat * 0.3f, Brass with { Volume = 0.1f })]);
}
