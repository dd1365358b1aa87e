using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>What coins sound like in a title's key.</summary>
/// <param name="BonusItemAudio">For the first coin that lands, the second, and so on.</param>
/// <param name="BonusItem6Audio">For the one that brings the respins, and for all that come after it.</param>
/// <param name="Music">Behind the respins; goes on.</param>
public sealed record HoldSpinSounds(
    AudioClip[] BonusItemAudio,
    AudioClip BonusItem6Audio,
    AudioClip BonusBigItemAudio,
    AudioClip Herald,
    AudioClip Music
)
{
    /// <summary>While a reel is waited for, over what is heard then anyway: with two coins that still lack, and with one.</summary>
    public required AudioClip[] Listen { get; init; }

    /// <summary>For wins of these symbols, by their letters. All others sound alike.</summary>
    public required (char Letter, AudioClip Clip)[] Wins { get; init; }

    /// <param name="before">So many have been paid already.</param>
    public AudioClip CoinAfter(int before) => BonusItemAudio[Math.Min(before, BonusItemAudio.Length - 1)];

    /// <param name="lead">Rings with each coin.</param>
    /// <param name="pulse">Drives the respins; something short and low.</param>
    /// <param name="beat">Of one bar of the respins' music, in sixteenths.</param>
    internal static HoldSpinSounds Of(Scale scale, Note lead, Note pulse, string beat, float step, AudioClip herald)
    {
        return new(
            [
                .. Enumerable
                    .Range(0, 15)
                    .Select(count =>
                        Synth.Clip(
                            $"coin {count + 1}",
                            0.8f,
                            [
                                .. Synth.Tune(scale.Notes($"{count} {count + 2}"), 0.06f, lead with { Length = 0.6f }),
                                new Note(0, 0.06f, 4)
                                {
                                    Wave = Wave.Noise,
                                    Thin = 1800,
                                    Dull = 9000,
                                    Decay = 60,
                                    Volume = 0.5f,
                                },
                            ],
                            Loud.Accent
                        )
                    ),
            ],
            Synth.Clip(
                "enough coins",
                1.3f,
                [
                    .. Synth.Tune(scale.Notes("5 7 9 10 12"), 0.07f, lead),
                    .. Chord(scale.Rise("0 2 4"), 0.35f, 0.7f, Brass with { Volume = 0.3f }),
                    .. Drum("7..9", 0.12f),
                ],
                Loud.Scatter
            ),
            Synth.Clip(
                "jackpot coin",
                1.7f,
                [
                    .. Synth.Tune(scale.Rise("3 4 5 6 7 8 9"), 0.07f, lead),
                    .. Chord(scale.Rise("0 1 2 3"), 0.5f, 0.8f, Brass),
                    .. Drum("8..6..9", 0.08f),
                ],
                Loud.Scatter
            ),
            herald,
            Synth.Clip(
                "respins",
                step * 64,
                [
                    .. Enumerable
                        .Range(0, 4)
                        .SelectMany(bar =>
                            (Note[])
                                [
                                    .. Synth.Tune(
                                        scale.Notes(
                                            (bar % 4) switch
                                            {
                                                1 => "0 0 7 0 0 4 0 3",
                                                2 => "-1 -1 6 -1 -1 3 -1 2",
                                                3 => "-2 -2 5 -2 1 1 2 2",
                                                _ => "0 0 7 0 0 4 0 2",
                                            }
                                        ),
                                        step * 2,
                                        pulse with
                                        {
                                            Start = bar * 16 * step,
                                        }
                                    ),
                                    .. Drum(beat, step, bar * 16 * step),
                                    .. Beat("..3...3...3...35", step, bar * 16 * step, Shaker),
                                ]
                        ),
                ],
                Loud.FreeMusic,
                loops: true
            )
        )
        {
            Listen = [Await("3 4 5 4", 0.2f), Await("5 6 7 8 7 6 7 8", 0.1f)],
            Wins =
            [
                Win('P', "3 4 5 7"),
                Win('L', "3 5 4 6 7"),
                Win('H', "3 4 6 5 7 8"),
                Win('D', "3 5 7 6 8 9"),
                Win('S', "0 2 3 5 6 8 9"),
            ],
        };

        // The fewer coins lack, the higher and quicker.
        AudioClip Await(string notes, float pace) =>
            Synth.Clip(
                $"coins awaited at {pace}",
                0.8f,
                Synth.Tune(scale.Rise(notes), pace, lead with { Length = pace * 2, Volume = lead.Volume * 0.6f }),
                Loud.Accent,
                loops: true
            );

        // The better the symbol, the higher it climbs.
        (char, AudioClip) Win(char letter, string notes) =>
            (
                letter,
                Synth.Clip(
                    $"win of {letter}",
                    1.7f,
                    [
                        .. Synth.Tune(scale.Rise(notes), 0.09f, lead with { Length = 0.6f }),
                        .. Chord(scale.Rise("0 1 2"), notes.Length * 0.045f, 0.6f, Brass),
                    ],
                    Loud.Win
                )
            );
    }
}
