/*
 * Builds two pieces of music, the one for free games faster, and five short clips kept under their
 * names. Make puts them together. Garden composes a round of either piece from the same eight
 * chords and lets the round number decide which parts play, while Clack and Rain supply notes that
 * follow no chord.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Free phrases of koto and flute over a slow four, and rain on wood.</summary>
static class TrenquilSounds
{
    /// <summary>
    /// Seconds per beat at 64 a minute: 0.9375. Called with arguments, as in the ready clip, the
    /// name means a method from the static import, since a constant cannot be invoked.
    /// </summary>
    const float Beat = 60f / 64;

    static readonly Scale Dark = Scale.DarkPentatonic(2);

    static readonly Note Breath = Flute with { Length = 1.4f, Breath = 0.2f, Attack = 0.12f, Volume = 0.2f };

    /// <summary>
    /// Static fields are set in the order they stand, so Dark has to stay above this one. Eight
    /// chords of 4 beats fill the 32 beats that Make asks for.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "0 2 4", "-2 1 3", "-1 1 3", "0 2 4", "-3 0 2", "-2 1 3", "0 2 4" }.Select(static steps => Dark.Notes(steps)),
    ];

    /// <summary>
    /// The factor 0.9 has to be in both the length and the beat given to Garden, or the notes would
    /// not fill the piece: 32 beats take 30 seconds normally and 27 in free games.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Dark,
            Koto with
            {
                Length = 1,
            },
            Breath with
            {
                Length = 1.2f,
            },
            new Reverb(0.3f, 1, 0.4f),
            Synth.Music("Trenquil", Beat * 32, static round => Garden(Beat, round, isFree: false), Loud.Music),
            FreeMusic.Of("Trenquil free games", Beat * 0.9f * 32, Dark, "-1 1 -1 -1 -1 1 0 0", static round =>
                Garden(Beat * 0.9f, round + 1, isFree: true)
            )
        ) with
        {
            Own = new()
            {
                ["lay"] = Synth.Clip("lay", 0.3f, [.. Clack(0, 1), .. Clack(0.05f, 0.8f)], Loud.Press),
                ["turn"] = Synth.Clip("turn", 0.2f, Clack(0, 1.3f), Loud.Press),
                ["ready"] = Synth.Clip(
                    "ready",
                    1.6f,
                    [.. Synth.Tune(Dark.Notes("0 2 0 2 0 2 4 5"), 0.14f, Koto with { Length = 0.5f }), .. Beat("5.5.5.57", 0.14f, 0, Tom)],
                    Loud.Accent
                ),
                ["missed"] = Synth.Clip("missed", 1, Synth.Tune(Dark.Notes("2 1 -1"), 0.2f, Breath with { Length = 0.4f }), Loud.Accent),
                ["again"] = Synth.Clip("again", 0.9f, Synth.Tune(Dark.Notes("0 2 3 5 7"), 0.07f, Koto with { Length = 0.6f }), Loud.Accent),
            },
        };

    /// <summary>Bone on bone.</summary>
    static IEnumerable<Note> Clack(float start, float pitch) =>
        [
            new(start, 0.08f, 1150 * pitch)
            {
                // The pitch argument scales just this tone, 0.8 giving 920 instead of 1150; the
                // noise that starts with it stays the same.
                Ratio = 2.4f,
                Bend = 1.6f,
                Attack = 0.001f,
                Decay = 55,
                Volume = 0.5f,
                Release = 0.02f,
            },
            new(start, 0.03f, 4)
            {
                Wave = Wave.Noise,
                Thin = 1200,
                Dull = 7000,
                Decay = 130,
                Volume = 0.5f,
            },
        ];

    /// <summary>
    /// Strings play on even chords for 7 of the 8 beats until their next. The koto drops steps
    /// where (step + i + round) % 3 is 1, so its gaps move with chord and round: steps 1, 4, 7 for
    /// the first chord in round 0. The flute joins in odd rounds, and free games pass round + 1,
    /// which swaps those.
    /// </summary>
    static IEnumerable<Note> Garden(float beat, int round, bool isFree) =>
        [
            .. Chords
                .Index()
                .Where(static chord => chord.Index % 2 == 0)
                .SelectMany(chord => Chord(chord.Item, chord.Index * 4 * beat, beat * 7, Strings with { Volume = 0.07f })),
            .. Chords.SelectMany(
                (chord, i) =>
                    Broken(chord, i * 4 * beat, beat / 2, Koto with { Volume = 0.1f }).Where((_, step) => (step + i + round) % 3 != 1)
            ),
            .. Solo(Chords, Dark, beat, round * 2 + 3, Koto with { Volume = 0.2f }),
            .. round % 2 == 1
                ? Solo(Chords, Dark, beat, round + 40, Breath with { Length = beat * 1.6f }).Where(static (_, i) => i % 2 == 0)
                : [],
            .. isFree ? Solo(Chords, Dark, beat, round + 80, Bell with { Volume = 0.07f }, octaves: 1) : Rain(beat * 32, round),
        ];

    /// <summary>Drops on the roof of the tea house.</summary>
    static IEnumerable<Note> Rain(float length, int seed)
    {
        var chance = new Random(seed);
        // Gaps run from 0.05 to 0.35 seconds. The margin of 0.2 lets the last drop, 0.06 long with
        // a release of 0.02, die away before the end.
        for (var time = 0f; time < length - 0.2f; time += 0.05f + chance.NextSingle() * 0.3f)
            yield return new Note(time, 0.06f, 500 + chance.Next(900))
            {
                Ratio = 2.7f,
                Bend = 1,
                Attack = 0.002f,
                Decay = 60,
                Volume = 0.02f + chance.NextSingle() * 0.05f,
                Pan = chance.NextSingle() * 1.6f - 0.8f,
                Release = 0.02f,
            };
    }
}
