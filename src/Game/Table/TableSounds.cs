/*
 * Synthesises the sounds of a table and gives them to a scene by key. Four note templates come
 * first, the clips are made from copies of them, and the array of clips comes last; static fields
 * are filled in the order of the text, so this order has to stay. Prepare readies the shared clips
 * ahead of play. Build makes the audio sources, sets the reverb and returns the manager that ties
 * each key to a clip and a source.
 */
using Note = Zelk.Engine.Tone;

namespace BetGameModule;

/// <summary>What tables sound like: chips, cards, a bell for the bets, and the joy of a win.</summary>
public static class TableSounds
{
    /// <summary>
    /// A template, like the three after it: start, length and pitch, then the colour of the sound.
    /// Pitch 0 is a blank that Synth.Tune fills for each note, and "with" makes a copy, so the
    /// template itself stays as it is.
    /// </summary>
    static readonly Note Bell = new(0, 1.4f, 0)
    {
        Bell = true,
        Attack = 0.003f,
        Decay = 3.4f,
        Volume = 0.3f,
        Release = 0.3f,
    };
    /// <summary>
    /// Its pitch is blank too, but no tune fills it: each use has to set Pitch itself.
    /// </summary>
    static readonly Note Clay = new(0, 0.09f, 0)
    {
        Ratio = 2.76f,
        Bend = 1.4f,
        Attack = 0.001f,
        Decay = 55,
        Volume = 0.5f,
    };
    /// <summary>
    /// Played as a run or, with a step of 0 in Synth.Tune, as a chord whose notes start together.
    /// </summary>
    static readonly Note Brass = new(0, 0.5f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.02f,
        Opens = 0.09f,
        Decay = 0.8f,
        Dull = 2600,
        Volume = 0.2f,
        Sway = 0.005f,
        Release = 0.1f,
    };
    /// <summary>
    /// Noise instead of a pitched wave. Both card sounds keep its pitch of 3 and add a short low
    /// knock after it.
    /// </summary>
    static readonly Note Rustle = new(0, 0.16f, 3)
    {
        Wave = Wave.Noise,
        Attack = 0.02f,
        Decay = 22,
        Thin = 1800,
        Dull = 8000,
        Volume = 0.5f,
        Release = 0.03f,
    };

    /// <summary>
    /// In Chips the remainders make nine clicks uneven: number 5 starts at 0.25 + 2 × 0.012 =
    /// 0.274, has pitch 1900 + 260 = 2160, volume 0.35 and pan 0.3. In Win the brass starts at
    /// 0.27, together with the fourth bell (3 × 0.09). In BigWin the chord starts at 1, after the
    /// last note of the run at 5 × 0.16 = 0.8. Keep such pairs in step when changing a tempo.
    /// </summary>
    public static readonly AudioClip Chip = Synth.Clip(
            "table chip",
            0.2f,
            [Clay with { Pitch = 2100 }, Clay with { Start = 0.035f, Pitch = 2700, Volume = 0.35f }],
            Loud.Press
        ),
        Chips = Synth.Clip(
            "table chips",
            0.8f,
            Enumerable
                .Range(0, 9)
                .Select(static i =>
                    Clay with
                    {
                        Start = i * 0.05f + i % 3 * 0.012f,
                        Pitch = 1900 + i % 4 * 260,
                        Volume = 0.5f - i * 0.03f,
                        Pan = (i % 3 - 1) * 0.3f,
                    }
                ),
            Loud.Accent
        ),
        Deal = Synth.Clip("table card", 0.22f, [Rustle, new(0.1f, 0.05f, 190) { Decay = 60, Volume = 0.4f }], Loud.ReelStop),
        Turn = Synth.Clip(
            "table card turned",
            0.25f,
            [Rustle with { Length = 0.1f, Volume = 0.35f }, new(0.07f, 0.06f, 320) { Decay = 50, Volume = 0.5f }],
            Loud.ReelStop
        ),
        Open = Synth.Clip("bets open", 1.6f, Synth.Tune("3 8 12", 0.11f, Bell), Loud.Accent),
        Close = Synth.Clip("bets closed", 1.4f, Synth.Tune("12 3", 0.16f, Bell), Loud.Accent),
        Tick = Synth.Clip("table tick", 0.12f, [new(0, 0.08f, 1320) { Decay = 45, Volume = 0.5f }], Loud.Press),
        Win = Synth.Clip(
            "table win",
            1.5f,
            [.. Synth.Tune("3 7 10 15", 0.09f, Bell), .. Synth.Tune("-9 -2", 0, Brass with { Start = 0.27f })],
            Loud.Win
        ),
        BigWin = Synth.Clip(
            "table big win",
            3.4f,
            [
                .. Synth.Tune("3 3 3 8 12 15", 0.16f, Brass with { Volume = 0.3f }),
                .. Synth.Tune("-4 3 8 12", 0, Brass with { Start = 1, Length = 1.9f }),
                .. Synth.Tune("15 20 24 27 32", 0.1f, Bell with { Start = 1 }),
            ],
            Loud.BigWins[1]
        ),
        Jackpot = Synth.Clip(
            "table jackpot",
            3,
            [
                .. Enumerable
                    .Range(0, 12)
                    .SelectMany(static i => Synth.Tune("8 12 15 20", 0.05f, Bell with { Start = i * 0.2f, Volume = 0.2f })),
                .. Synth.Tune("-16 -9 -4 0", 0, Brass with { Length = 2.6f }),
            ],
            Loud.BigWins[2]
        );

    /// <summary>
    /// Has to stay below the clips, or it would be filled with nulls. A new clip has to be added
    /// here for Prepare to reach it.
    /// </summary>
    static readonly AudioClip[] All = [Chip, Chips, Deal, Turn, Open, Close, Tick, Win, BigWin, Jackpot];

    public static void Prepare() => AudioClip.Prepare(All);

    /// <param name="bells">At which pitch the wins' bells are in the music's key.</param>
    /// <param name="own">What only this game sounds like.</param>
    public static BetAudioManager Build(SceneObject scene, AudioClip music, float bells, params (string Key, AudioClip Clip)[] own)
    {
        var item = scene.Child("Sounds");
        var (room, sounds) = (
            item.Add(new AudioSource { Group = HouseSounds.MusicGroup }),
            item.Child("Source").Add(new AudioSource { Group = HouseSounds.SoundGroup })
        );
        // A source apart from the other sounds, so that Leads and FollowsKey hold for wins and not
        // for chips and cards.
        var wins = item.Child("Wins")
            .Add(
                new AudioSource
                {
                    Group = HouseSounds.SoundGroup,
                    Leads = true,
                    FollowsKey = true,
                }
            );
        // Set on the mixer of the current world, not on a source of this scene, so a world has to
        // be current before Build is called.
        World.Current.Mixer.Enter(new Reverb(share: 0.22f, size: 0.6f, dull: 0.55f), bells);
        // The keys are what the game asks for. A game's own clips are prepared here, as Prepare
        // doesn't know them, and they play through the common source, not that of the wins.
        return item.Add(
            new BetAudioManager
            {
                _CustomizedAudios =
                [
                    new("music", music, room),
                    new("chip", Chip, sounds),
                    new("chips", Chips, sounds),
                    new("deal", Deal, sounds),
                    new("turn", Turn, sounds),
                    new("open", Open, sounds),
                    new("close", Close, sounds),
                    new("tick", Tick, sounds),
                    new("win", Win, wins),
                    new("bigWin", BigWin, wins),
                    new("jackpot", Jackpot, wins),
                    .. own.Select(entry => new CustomizedAudio(entry.Key, entry.Clip.Prepare(), sounds)),
                ],
            }
        );
    }
}
