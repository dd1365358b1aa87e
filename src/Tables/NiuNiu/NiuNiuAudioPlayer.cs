/*
 * Plays the sounds of the table and makes them from notes. The two calls, for closed bets and for
 * a hand, run as routines in one shared slot, so a new call takes the place of the one before.
 * Each raises its event as its last step, after its sounds, and listeners can go on from there.
 * The chip sounds pass by the slot and leave a running call alone. NiuNiuSounds holds the clips,
 * which the player takes as its defaults.
 */
namespace BetGameModule;

/// <summary>Gongs and drums: they call each hand, the stronger the longer.</summary>
public sealed class NiuNiuAudioPlayer : MonoSingleton<NiuNiuAudioPlayer>
{
    /// <summary>How a hand is called.</summary>
    public readonly record struct NiuNiuAudioData(NiuNiuWinType type, AudioClip clip);

    /// <summary>Seconds between the two sounds that close the bets, after a hand's call, and from the fanfare to the call.</summary>
    public double _betStopDelay,
        _WinAudioDelay,
        _WinSpDelay;

    /// <summary>
    /// Raised at the very end of CallBetStop and CallHand, so a call that is stopped midway does
    /// not get as far as its event.
    /// </summary>
    public readonly SceneEvent _BetStopEvent = new(),
        _WinAudioStopEvent = new();

    /// <summary>
    /// Made in the constructor, because it needs the player itself and a field initializer cannot
    /// use this.
    /// </summary>
    readonly RoutineSlot _call;

    public NiuNiuAudioPlayer() => _call = new RoutineSlot(this);

    public required AudioSource audioSource { get; init; }

    /// <summary>
    /// Needs at least two clips, as CallBetStop reads places 0 and 1.
    /// </summary>
    public AudioClip[] _BetStopAudios { get; init; } = NiuNiuSounds.BetStop;

    /// <summary>Before the best two hands.</summary>
    public AudioClip _WinSpAudio { get; init; } = NiuNiuSounds.Fanfare;

    /// <summary>
    /// A clip's place in Hands becomes its type, so Hands must keep the order of NiuNiuWinType:
    /// place 0 is None, 10 is NiuNiu and 11 is SpNiuNiu.
    /// </summary>
    public NiuNiuAudioData[] _NiuNiuAudioDatas { get; init; } =
    [.. NiuNiuSounds.Hands.Select(static (clip, type) => new NiuNiuAudioData((NiuNiuWinType)type, clip))];

    /// <summary>For a loss and for a win.</summary>
    public AudioClip[] _NiuNiuChipAudios { get; init; } = NiuNiuSounds.Chips;

    public void PlayBetStopAudio() => _call.Replace(CallBetStop());

    public void PlayWinAudio(NiuNiuWinType type) => _call.Replace(CallHand(type));

    /// <param name="index">0 for a loss, 1 for a win.</param>
    public void PlayNiuNiuAudio(int index) => audioSource.PlayOnce(_NiuNiuChipAudios[index]);

    public void StopCoro() => _call.Stop();

    IEnumerator<Wait> CallBetStop()
    {
        yield return Wait.For(audioSource.PlayRow((_BetStopAudios[0], _betStopDelay), (_BetStopAudios[1], 0)));
        _BetStopEvent.Raise();
    }

    IEnumerator<Wait> CallHand(NiuNiuWinType type)
    {
        // Relies on the order of the enum: 10 and 11 get the fanfare first, while Nine goes
        // straight to its call.
        if (type >= NiuNiuWinType.NiuNiu)
            yield return Wait.For(audioSource.PlayRow((_WinSpAudio, _WinSpDelay)));
        // Array.Find gives an empty entry with a null clip for a type that is not listed, so the
        // table has to cover each type that is played.
        yield return Wait.For(audioSource.PlayRow((Array.Find(_NiuNiuAudioDatas, data => data.type == type).clip, _WinAudioDelay)));
        _WinAudioStopEvent.Raise();
    }
}

/// <summary>A tea house in the evening: a plucked zither over a slow drum.</summary>
static class NiuNiuSounds
{
    const float Beat = 0.5f;

    static readonly Note String = new(0, 1.4f, 0)
    {
        Wave = Wave.Pluck,
        Attack = 0.002f,
        Decay = 1.6f,
        Dull = 4200,
        Volume = 0.34f,
        Release = 0.1f,
    };
    static readonly Note Drum = new(0, 0.4f, 84)
    {
        Ratio = 1.5f,
        Bend = 2.4f,
        Attack = 0.002f,
        Decay = 11,
        Volume = 0.6f,
    };

    /// <summary>What small loudspeakers can play of the drum.</summary>
    static readonly Note Skin = new(0, 0.16f, 3)
    {
        Wave = Wave.Noise,
        Attack = 0.001f,
        Decay = 30,
        Thin = 500,
        Dull = 2800,
        Volume = 1.5f,
    };
    static readonly Note Gong = new(0, 2, 0)
    {
        Ratio = 1.41f,
        Bend = 2.6f,
        Attack = 0.004f,
        Decay = 1.8f,
        Volume = 0.4f,
        Release = 0.3f,
    };

    /// <summary>
    /// Static fields are filled in the order in which they are written, so the notes above must
    /// stay ahead of the clips that are made from them. The music lasts 32 beats of half a second,
    /// 16 seconds.
    /// </summary>
    public static readonly AudioClip Music = Synth.Music("niu-niu", 32 * Beat, Round, Loud.Music);
    /// <summary>
    /// Six drum strokes, 0.07 seconds apart, swell from volume 0.3 to 0.6; the gong comes in at
    /// 0.3, before the last stroke at 0.35.
    /// </summary>
    public static readonly AudioClip Fanfare = Synth.Clip(
        "niu fanfare",
        1.2f,
        [
            .. Enumerable.Range(0, 6).Select(static i => Drum with { Start = i * 0.07f, Volume = 0.3f + i * 0.06f }),
            .. Synth.Tune("-9", 0, Gong with { Start = 0.3f }),
        ],
        Loud.Accent
    );

    /// <summary>By what the hand is worth.</summary>
    public static readonly AudioClip[] Hands =

        [
            .. Enumerable
                .Range(0, 12)
                .Select(static type =>
                    Synth.Clip(
                        $"niu {type}",
                        1.4f,
                        type == 0
                            ? [Drum with { Pitch = 60 }, Skin]
                            : Synth.Tune(string.Join(' ', Scale.Take(2 + type / 3).Select(step => step + type / 2)), 0.08f, String),
                        Loud.Accent
                    )
                ),
        ],
        BetStop =

        [
            Synth.Clip("niu bets closed", 1, [Drum, Skin], Loud.Accent),
            Synth.Clip("niu cards", 1.6f, Synth.Tune("-4", 0, Gong), Loud.Accent),
        ],
        Chips =

        [
            Synth.Clip("niu lost", 1, Synth.Tune("3 0 -4", 0.14f, String), Loud.Accent),
            Synth.Clip("niu won", 1.6f, Synth.Tune("3 5 8 10 15", 0.08f, String), Loud.Win),
        ];

    /// <summary>
    /// A property and not a field: Hands is filled before this line, and a field down here would
    /// still be null then. Type 7 takes 2 + 7 / 3 = 4 steps and lifts them by 7 / 2 = 3, which
    /// gives 3 6 8 11.
    /// </summary>
    static int[] Scale => [0, 3, 5, 8, 10, 12];

    /// <summary>
    /// Goes by round % 4: 0 and 1 have a written tune, 2 has bass and drum alone, and 3 has a solo
    /// over them. Each written line has 32 entries, one a beat, to fill the length given to Music.
    /// </summary>
    static IEnumerable<Note> Round(int round)
    {
        string[] tunes =
        [
            "3 . 5 8 . . 10 . 8 5 3 . . . 0 . 3 . 5 3 . 0 -2 . -4 . . . . . . .",
            "15 . 12 10 . 12 8 . . 10 8 5 . 3 . . 8 . 10 8 . 5 3 . 5 . . . 3 . . .",
            "",
            "",
        ];
        return
        [
            .. Synth.Tune(tunes[round % tunes.Length], Beat, String with { Volume = 0.3f }),
            .. round % 4 == 3
                ? Synth.Solo(
                    ["3 10", "8 0 3", "10 5", "8 0 3", "3 10", "3 10", "10 5", "3 10"],
                    [-2, 0, 3, 5, 8, 10, 12, 15],
                    4 * Beat,
                    round,
                    String with
                    {
                        Volume = 0.3f,
                    }
                )
                : [],
            .. Synth.Tune(
                "-21 . . . -16 . . . -14 . . . -16 . . . -21 . . . -9 . . . -14 . . . -21 . . .",
                Beat,
                String with
                {
                    Length = 4 * Beat,
                    Decay = 1,
                    Volume = 0.4f,
                    Dull = 900,
                }
            ),
            .. Enumerable.Range(0, 8).Select(static i => Drum with { Start = i * 4 * Beat, Volume = i % 2 == 0 ? 0.3f : 0.16f }),
        ];
    }
}
