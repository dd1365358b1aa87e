using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Slow drums, low strings, and gold that rings.</summary>
static class DunmoraSounds
{
    static readonly string[] Chords = ["-31 -24 -16", "-31 -24 -19", "-35 -23 -19", "-33 -26 -17", "-31 -24 -16", "-26 -19 -23", "-35 -23 -16", "-36 -24 -20"];

    /// <summary>Deeper in the cave.</summary>
    static readonly string[] Depths = ["-26 -19 -11", "-28 -21 -12", "-30 -23 -14", "-35 -23 -19", "-33 -26 -17", "-28 -21 -12", "-26 -19 -23", "-36 -24 -20"];

    public static SlotSounds Make() => new()
    {
        Press = Machine.Press(520),
        Spin = Machine.Spin(150),
        ReelStop = Machine.ReelStop(130),
        ListenStop = Machine.ReelStop(86),
        Listen = Machine.Listen(73.4f, Strings),
        Scatters = Machine.Scatters("5 8 12 17 20", Bell),
        Win = Synth.Clip("win", 1.1f, Synth.Tune("8 12 15 20", 0.09f, Bell), Loud.Win),
        LargeWin = Synth.Clip("large win", 2.2f,
        [
            .. Synth.Tune("8 12 15 20 15 20 24 27", 0.1f, Bell),
            .. Chord("-16 -9 -4 0", 0.8f, 1.1f, Brass).Doubled(), .. Drum("6.......9", 0.1f),
        ], Loud.LargeWin),
        Count = Machine.Count("0 4 7 12 4 7 12 16 7 12 16 19 12 16 19 24", Bell),
        Room = new Reverb(0.34f, 1.25f, 0.45f),
        BigWin = Synth.Clip("big win", 4, Fanfare(), Loud.BigWin),
        FreeGames = Synth.Clip("free games", 2.8f,
        [
            .. Synth.Tune("-19 -12 -7 -3 0 5 9 12 17 21 24", 0.07f, Bell),
            .. Chord("-31 -19 -12 -7 -3", 0.8f, 1.6f, Brass).Doubled(), .. Drum("4.5.6.7.9", 0.1f),
        ], Loud.FreeGames),
        Music = Synth.Music("Dunmora", 24, static round => Cave(3, round, round % 4 == 2 ? Depths : Chords), Loud.Music),
        FreeMusic = Synth.Clip("Dunmora free games", 16, [.. Cave(2, 1, Chords), .. Chase(2)], Loud.FreeMusic, loops: true),
    };

    static IEnumerable<Note> Fanfare() =>
    [
        .. Chord("-19 -7 -3 0", 0, 0.2f, Brass), .. Chord("-19 -7 -3 0", 0.25f, 0.12f, Brass), .. Chord("-19 -7 -3 0", 0.4f, 0.12f, Brass),
        .. Chord("-23 -4 1 5", 0.55f, 0.5f, Brass), .. Chord("-21 -2 3 7", 1.1f, 0.5f, Brass),
        .. Chord("-31 -19 -3 0 5 9", 1.65f, 1.9f, Brass with { Decay = 0.4f, Release = 0.4f }).Doubled(),
        .. Synth.Tune("5 9 12 17 21 24", 0.09f, Bell with { Start = 1.65f }), .. Drum("9.65.8...7.8.9.....6..7..9", 0.11f),
    ];

    /// <summary>Eight bars in D minor. The horn has two tunes, and every second round to itself is the cave's: drips, gold and the harp.</summary>
    static IEnumerable<Note> Cave(float bar, int round, string[] chords) =>
    [
        .. chords.SelectMany((chord, i) => Chord(chord, i * bar, bar * 1.3f, Strings)).Doubled(),
        .. chords.SelectMany((chord, i) => Broken(chord, i * bar, bar / 8, Harp)).Raised(2),
        .. Synth.Tune((round % 4) switch { 1 => ". . -7 -5 -4 . -5 -9 -7 . -2 -4 -4 -7 -8 .", 3 => "-7 . 0 -2 1 0 -2 . 0 -4 -2 1 1 -4 -5 -8", _ => "" }, bar / 2, Horn with { Length = bar * 0.55f }),
        .. Solo(chords, "5 8 10 12 15 17 20 22 24", bar / 4, round, Bell with { Volume = 0.05f }).Where((_, i) => (i + round) % 4 == 0),
        .. Enumerable.Range(0, 8).SelectMany(i => Drum(i % 4 == 3 ? "5..3..34" : "5..2.3..", bar / 8, i * bar)),
    ];

    /// <summary>What drives the free games: short low strings and light drums.</summary>
    static IEnumerable<Note> Chase(float bar) =>
    [
        .. Chords.SelectMany((chord, i) => Broken(chord, i * bar, bar / 8, Bass with { Length = bar / 6 })).Raised(1),
        .. Enumerable.Range(0, 64).Select(i => Cymbal with { Start = i * bar / 8, Volume = i % 2 == 0 ? 0.1f : 0.2f }),
        .. Enumerable.Range(0, 8).SelectMany(i => Drum(".4..6.4.", bar / 8, i * bar)),
    ];
}
