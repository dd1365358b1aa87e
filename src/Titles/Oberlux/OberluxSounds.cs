/*
 * Composes the music and effects of one title as notes and hands them over as a single SlotSounds.
 * Make builds the short clips directly and gives each of its two pieces a length and a function
 * that turns a round number into notes. Both functions end in Night, which lays bass, zither, tune
 * and then bells or crickets over the eight Chords. Nothing is kept between rounds: the round
 * number alone picks the tune and seeds the crickets.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>
/// A slow ländler on the zither, crickets on the shore, and a low flute from somewhere over the water.
/// </summary>
static class OberluxSounds
{
    /// <summary>
    /// Seconds in a beat at 62 beats a minute, about 0.97. Where Beat is called with arguments, C#
    /// passes over this constant and finds the imported method.
    /// </summary>
    const float Beat = 60f / 62;

    /// <summary>
    /// Has to stand above Chords, since static fields are set in the order in which they are
    /// written and Chords reads this one.
    /// </summary>
    static readonly Scale Lake = Scale.Dorian(-9);

    static readonly Note Zither = Guitar with { Length = 1.7f, Decay = 1.6f, Dull = 8500, Thin = 180, Volume = 0.24f };

    static readonly Note LowFlute = Flute with { Length = 1.6f, Breath = 0.2f, Attack = 0.1f, Dull = 2600, Volume = 0.22f };

    /// <summary>
    /// One chord for each bar, turned from steps of the scale into note numbers parted by spaces.
    /// Night splits them again and needs a whole number in first place.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "3 5 7", "0 2 4", "-1 1 3", "2 4 6", "3 5 7", "-1 1 3", "0 2 4" }.Select(static steps => Lake.Notes(steps)),
    ];

    /// <summary>
    /// A piece's length and the beat given to Night must change together: 24 beats last about 23.2
    /// seconds here, and at 0.9 of the beat about 20.9. Free games pass round + 1, so they are one
    /// tune ahead of the main game at the same round.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Lake,
            Zither with
            {
                Length = 1,
            },
            Accordion with
            {
                Length = 1.2f,
                Thin = 350,
                Volume = 0.3f,
            },
            new Reverb(0.34f, 1.5f, 0.35f),
            Synth.Music("Oberlux", Beat * 24, static round => Night(Beat, round, isDay: false), Loud.Music),
            FreeMusic.Of("Oberlux free games", Beat * 0.9f * 24, Lake, "1 -3 -2 3 3 3 0 0", static round =>
                Night(Beat * 0.9f, round + 1, isDay: true)
            )
        ) with
        {
            Own = new()
            {
                ["drop"] = Synth.Clip("drop", 0.5f, Drop(0, 1), Loud.Accent),
                ["splash"] = Synth.Clip(
                    "splash",
                    1.1f,
                    [
                        new(0, 0.7f, 2)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.01f,
                            Decay = 6,
                            Thin = 700,
                            Dull = 6000,
                            Volume = 0.7f,
                            Release = 0.2f,
                        },
                        .. Drop(0.05f, 0.8f),
                        .. Drop(0.16f, 1.2f),
                        .. Drop(0.3f, 1.5f),
                    ],
                    Loud.Accent
                ),
                ["heavy"] = Synth.Clip(
                    "heavy",
                    1.6f,
                    [
                        .. Beat("7.5.7.5.8.6.8.69", 0.09f, 0, Snare),
                        .. Synth.Tune(Lake.Rise("3 4 5 6 7 8"), 0.2f, LowFlute with { Length = 0.3f }),
                    ],
                    Loud.Accent
                ),
                ["pull"] = Synth.Clip(
                    "pull",
                    0.4f,
                    [
                        new(0, 0.3f, 240)
                        {
                            Wave = Wave.Saw,
                            SlideTo = 620,
                            Attack = 0.02f,
                            Decay = 5,
                            Dull = 2800,
                            Volume = 0.4f,
                            Release = 0.05f,
                        },
                    ],
                    Loud.Accent
                ),
                ["landed"] = Synth.Clip(
                    "landed",
                    2.3f,
                    [
                        .. Synth.Tune(Lake.Rise("3 4 5 6 7 8 9"), 0.09f, Zither),
                        .. Chord(Lake.Rise("0 1 2 3"), 0.7f, 1.3f, Horn).Doubled(),
                        .. Beat("9", 1, 0.7f, Crash),
                    ],
                    Loud.LargeWin
                ),
                ["more"] = Synth.Clip("more", 0.9f, Synth.Tune(Lake.Rise("2 4 5 7"), 0.08f, Zither with { Length = 0.7f }), Loud.Accent),
            },
        };

    /// <summary>
    /// The pitch scales the gliding tone only, not the tick of noise that starts with it. At 1.5
    /// the tone climbs from 780 to 2025, at 0.8 from 416 to 1080.
    /// </summary>
    static IEnumerable<Note> Drop(float start, float pitch) =>
        [
            new(start, 0.22f, 520 * pitch)
            {
                SlideTo = 1350 * pitch,
                Attack = 0.004f,
                Decay = 14,
                Volume = 0.5f,
                Release = 0.05f,
            },
            new(start, 0.04f, 3)
            {
                Wave = Wave.Noise,
                Thin = 1500,
                Dull = 7000,
                Decay = 90,
                Volume = 0.2f,
            },
        ];

    /// <summary>Eight bars of three beats.</summary>
    static IEnumerable<Note> Night(float beat, int round, bool isDay)
    {
        for (var bar = 0; bar < Chords.Length; bar++)
        {
            // Three beats to a bar, so bar 2 starts after six beats, about 5.8 seconds at the
            // slower tempo.
            var start = bar * 3 * beat;
            var notes = Chords[bar].Split(' ');
            yield return Bass with
            {
                Start = start,
                Length = beat * 1.6f,
                Pitch = Synth.Note(int.Parse(notes[0]) - 12),
                Dull = 700,
                Volume = 0.3f,
            };
            // The bass has the first beat, the zither answers on the second and third. Its notes
            // follow each other by 0.025 seconds, which makes a strum of the chord.
            foreach (var at in (float[])[1, 2])
            foreach (var note in Synth.Tune(string.Join(' ', notes), 0.025f, Zither with { Start = start + at * beat, Volume = 0.1f }))
                yield return note;
        }

        // Each tune has 24 marks, one for each beat of the eight bars; one more or fewer would
        // shift it against the chords.
        string[] tunes =
        [
            "",
            "4 . 5 7 . 5 4 . 2 3 . . 2 . 4 5 . 7 3 . 1 0 . .",
            "7 . 8 9 . 7 7 5 4 3 . . 4 . 5 3 . 2 1 . -1 0 . .",
            "0 . 2 4 . . 5 4 3 1 . . 2 4 6 7 . 5 3 . 4 . . .",
        ];
        // Round 4 finds the empty tune and leaves the accompaniment alone. Rounds 5 and 7 go to
        // the zither, round 6 to the flute.
        if (tunes[round % 4] is { Length: > 0 } tune)
            foreach (
                var note in Synth.Tune(
                    Lake.Notes(tune),
                    beat,
                    (round % 2 == 0 ? LowFlute : Zither) with
                    {
                        Length = beat * 1.5f,
                        Volume = 0.14f,
                    }
                )
            )
                yield return note;
        // The bells spread each chord over its own bar, a note to a beat, hence the offset of
        // three beats for every chord.
        if (isDay)
            foreach (
                var note in Chords
                    .SelectMany((chord, i) => Synth.Tune(chord, beat, Bell with { Start = i * 3 * beat, Volume = 0.08f }))
                    .Raised(1)
            )
                yield return note;
        else
            foreach (var note in Crickets(beat * 24, round))
                yield return note;
    }

    static IEnumerable<Note> Crickets(float length, int seed)
    {
        // Seeded with the round, so that going through the notes again gives the same crickets.
        var chance = new Random(seed);
        // Groups start 0.9 to 2.7 seconds apart and none in the last second, so the four chirps,
        // over in about 0.2 seconds, are not cut off. The pan is drawn once for a group, which
        // keeps it in one place.
        for (var time = 0.2f; time < length - 1; time += 0.9f + chance.NextSingle() * 1.8f)
        for (var (chirp, pan) = (0, chance.NextSingle() * 1.6f - 0.8f); chirp < 4; chirp++)
            yield return new Note(time + chirp * 0.055f, 0.04f, 4300 + seed % 3 * 120)
            {
                Attack = 0.008f,
                Decay = 10,
                Volume = 0.035f,
                Pan = pan,
                Release = 0.012f,
            };
    }
}
