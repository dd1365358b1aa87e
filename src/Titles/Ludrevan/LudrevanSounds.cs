/*
 * Composes the sounds of the game out of notes. Make builds the game's own clips under their
 * names, then gives scale, instruments and two pieces of music to Machine.Sounds and adds the
 * clips to what comes back. Both pieces come from Tango, which lays bass, guitar, snare and a
 * melody over the same eight chords, quicker and with bells on the stage. Slap supplies the knock
 * of a card to several clips.
 */
using Zelk.Sheets;
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A tango on tiptoe: bassoon, a damped guitar, and a snare that holds its breath.</summary>
static class LudrevanSounds
{
    /// <summary>
    /// Seconds for one beat: 0.48 at 125 a minute, so a bar of four takes 1.92. Where Beat is
    /// called with arguments, it is the method for drum patterns and not this number.
    /// </summary>
    const float Beat = 60f / 125;

    static readonly Scale Fair = Scale.Minor(1);

    static readonly Note Bassoon = Accordion with { Length = 0.34f, Dull = 1900, Attack = 0.02f, Opens = 0.06f, Volume = 0.24f },
        Damped = Guitar with { Length = 0.3f, Decay = 9, Dull = 5200, Thin = 200, Volume = 0.2f };

    /// <summary>
    /// One chord for each bar. Eight bars of four beats make the 32 beats that Make gives as the
    /// length of the music, so the two must change together.
    /// </summary>
    static readonly string[] Chords = ["1 4 8", "1 4 8", "-1 3 6", "-4 0 3", "-6 -3 1", "1 4 8", "-4 0 3", "-4 0 3"];

    public static SlotSounds Make()
    {
        // Times within a clip hang together: the roll has 40 strokes of 0.058 seconds, which end
        // at 2.32, just where its last, single stroke is set.
        var own = new Dictionary<string, AudioClip>
        {
            ["lay"] = Synth.Clip("lay", 0.7f, [.. Enumerable.Range(0, 10).SelectMany(static i => Slap(i * 0.05f, 0.6f))], Loud.Accent),
            ["turn"] = Synth.Clip("turn", 0.25f, [.. Slap(0, 1), .. Slap(0.07f, 0.8f)], Loud.Accent),
            ["roll"] = Synth.Clip(
                "roll",
                2.4f,
                [.. Beat(string.Concat(Enumerable.Repeat("34455667", 5)), 0.058f, 0, Snare), .. Beat("9", 1, 2.32f, Snare)],
                Loud.Accent
            ),
            ["offer"] = Synth.Clip(
                "offer",
                1.2f,
                [
                    .. Synth.Tune(Fair.Rise("3 4 5 6 7 8"), 0.08f, Bell with { Length = 0.7f }),
                    .. Chord(Fair.Lead("1 2 3"), 0.5f, 0.6f, Bassoon),
                ],
                Loud.Accent
            ),
            ["star"] = Synth.Clip(
                "star",
                1.5f,
                [
                    .. Synth.Tune(Fair.Rise("2 3 4 5 6 7 8 9"), 0.06f, Bell with { Length = 0.8f }),
                    .. Chord(Fair.Rise("3 4 5"), 0.5f, 0.8f, Brass).Doubled(),
                ],
                Loud.Win
            ),
            ["key"] = Synth.Clip(
                "key",
                0.8f,
                [.. Beat("8..9", 0.12f, 0, Clap), .. Synth.Tune(Fair.Rise("4 6 8"), 0.1f, Bell with { Length = 0.5f, Start = 0.3f })],
                Loud.Accent
            ),
            ["tick"] = Synth.Clip("tick", 0.1f, Slap(0, 1.5f), Loud.Press),
            ["nothing"] = Synth.Clip("nothing", 0.9f, Synth.Tune(Fair.Notes("2 1 0 -3"), 0.16f, Bassoon), Loud.Accent),
        };
        // Runs from 0 up to and including the last place, as places are counted from 1 and a step
        // that tells none has 0. For place 3 the trick plays 3 4 3, and the other clip 3 4.
        for (var place = 0; place <= LudrevanSheet.Places; place++)
        {
            own[$"trick {place}"] = Synth.Clip(
                $"trick {place}",
                0.8f,
                Synth.Tune(Fair.Rise($"{place} {place + 1} {place}"), 0.17f, Bassoon),
                Loud.Accent
            );
            own[$"now {place}"] = Synth.Clip(
                $"now {place}",
                0.6f,
                Synth.Tune(Fair.Lead($"{place} {place + 1}"), 0.14f, Bassoon),
                Loud.Accent
            );
        }

        // The key's card is included. Whole division lets the bells rise a step with every second
        // card and the chord with every third: card 6 has 3 4 5 over 2 3.
        for (var card = 0; card <= LudrevanSheet.KeyCard; card++)
            own[$"card {card}"] = Synth.Clip(
                $"card {card}",
                0.9f,
                [
                    .. Synth.Tune(Fair.Rise($"{card / 2} {card / 2 + 1} {card / 2 + 2}"), 0.09f, Bell with { Length = 0.6f }),
                    .. Chord(Fair.Rise($"{card / 3} {card / 3 + 1}"), 0.2f, 0.5f, Bassoon),
                ],
                Loud.Accent
            );

        // The length given to each piece must fit the beat given to its Tango: 15.36 seconds here,
        // and 13.82 in the free games, where a beat is a tenth shorter. There the round is also
        // moved on by one, so that the same round has another melody.
        return Machine.Sounds(
            Fair,
            Damped with
            {
                Length = 0.7f,
                Decay = 4,
                Volume = 0.3f,
            },
            Bassoon with
            {
                Length = 0.8f,
                Dull = 2800,
            },
            new Reverb(0.18f, 0.6f, 0.4f),
            Synth.Music("Ludrevan", Beat * 32, static round => Tango(Beat, round, isStage: false), Loud.Music),
            FreeMusic.Of("Ludrevan free games", Beat * 0.9f * 32, Fair, "0 0 -1 -2 3 -1 0 0", static round =>
                Tango(Beat * 0.9f, round + 1, isStage: true)
            )
        ) with
        {
            Own = own,
        };
    }

    /// <summary>A card on wood.</summary>
    static IEnumerable<Note> Slap(float start, float volume) =>
        [
            new(start, 0.07f, 3)
            {
                // Noise and a short tone sound together, and both follow the given volume, so
                // their balance of two to one stays: at 0.6 they have 0.36 and 0.18.
                Wave = Wave.Noise,
                Thin = 900,
                Dull = 6500,
                Decay = 60,
                Volume = 0.6f * volume,
                Release = 0.02f,
            },
            new(start, 0.06f, 700)
            {
                Attack = 0.001f,
                Decay = 60,
                Volume = 0.3f * volume,
                Release = 0.02f,
            },
        ];

    static IEnumerable<Note> Tango(float beat, int round, bool isStage)
    {
        // The round picks one of these by its remainder of 4, so it must not be negative. The
        // empty one stands for a solo of the guitar. The others have 32 steps of half a beat,
        // which is four bars, and are played twice to fill the eight.
        string[] tunes =
        [
            "",
            "4 . 3 4 7 . . . 6 . 5 6 4 . . . 3 . 2 3 5 . . . 4 . 2 1 0 . . .",
            "7 . . 6 7 . 9 . 7 . . 4 . . . . 6 . . 5 6 . 8 . 6 . . 3 . . . .",
            "0 . 2 . 4 . 3 2 1 . 3 . 5 . . . -1 . 1 . 3 . 2 1 0 . . . . . . .",
        ];
        // Every fourth bar has a busier snare to lead into the next. Each pattern has eight steps
        // of half a beat, one bar, and starts at its bar's number times four beats.
        return
        [
            .. Comp(Chords, "b.cbc.cb", beat * 4, Bass with { Length = beat * 0.7f, Dull = 700, Volume = 0.42f }, Damped),
            .. Enumerable
                .Range(0, Chords.Length)
                .SelectMany(bar => Beat(bar % 4 == 3 ? "4..34456" : "4..3.4..", beat / 2, bar * beat * 4, Snare))
                .Select(static note => note with { Volume = note.Volume * 0.5f }),
            .. tunes[round % 4] is { Length: > 0 } tune
                ? Enumerable
                    .Range(0, 2)
                    .SelectMany(time => Synth.Tune(Fair.Notes(tune), beat / 2, Bassoon with { Start = time * beat * 16 }))
                : Solo(Chords, Fair, beat, round * 3 + 4, Damped with { Length = 0.6f, Decay = 4, Volume = 0.26f }),
            .. isStage ? Solo(Chords, Fair, beat, round + 30, Bell with { Volume = 0.09f }, octaves: 1) : [],
        ];
    }
}
