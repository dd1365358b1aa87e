/*
 * Builds shared sounds from notes written in code and plays them through two mixer groups, one for
 * music and one for the rest. As a component it answers clicks: Created makes the source and
 * prepares clips, Shown subscribes Answer and Hidden removes it. PlayMusic gives a scene the
 * looping evening piece, whose notes Lounge composes from a round number, and Hush pauses or
 * resumes looping music.
 */
using Note = Zelk.Engine.Tone;

/// <summary>What the house sounds like around its machines: every button answers, and the rooms have soft music.</summary>
public sealed class HouseSounds : Component
{
    /// <summary>The mixer's groups, which the player switches.</summary>
    public const string MusicGroup = "MusicVolumn",
        SoundGroup = "SoundVolumn";

    public static readonly AudioClip Click = Synth.Clip(
        "click",
        0.08f,
        [
            new(0, 0.06f, 1150)
            {
                SlideTo = 820,
                Attack = 0.001f,
                Decay = 60,
                Volume = 0.6f,
            },
            new(0, 0.02f, 3)
            {
                Wave = Wave.Noise,
                Dull = 4000,
                Decay = 200,
                Volume = 0.3f,
            },
        ],
        Loud.Click
    );

    /// <summary>For whoever thinks better of it, or closes a window: the same, falling further.</summary>
    public static readonly AudioClip Cancel = Synth.Clip(
        "cancel",
        0.1f,
        [
            new(0, 0.08f, 860)
            {
                // Half of 860, a full octave down, where the click only falls from 1150 to 820.
                SlideTo = 430,
                Attack = 0.001f,
                Decay = 45,
                Volume = 0.6f,
            },
            new(0, 0.02f, 3)
            {
                Wave = Wave.Noise,
                Dull = 2600,
                Decay = 200,
                Volume = 0.3f,
            },
        ],
        Loud.Click
    );

    /// <summary>
    /// A pattern that the tunes copy; its pitch of 0 is a blank that Tune fills from the numbers in
    /// its text. Static fields are set in the order they are written, so this must stay above the
    /// clips that use it.
    /// </summary>
    static readonly Note Bell = new(0, 1.5f, 0)
    {
        Bell = true,
        Attack = 0.004f,
        Decay = 3,
        Volume = 0.13f,
        Release = 0.3f,
    };

    /// <summary>For a button that leads to something that sounds by itself.</summary>
    public static readonly AudioClip None = Synth.Clip("none", 0.01f);

    /// <summary>For a new level, in any room.</summary>
    public static readonly AudioClip LevelUp = Synth.Clip(
        "level up",
        1.9f,
        [
            .. Synth.Tune("3 8 12 15 20", 0.08f, Bell with { Volume = 0.3f }),
            .. Synth.Tune("-4 3 8 12", 0, Bell with { Start = 0.4f, Pan = -0.4f }),
            .. Synth.Tune("15 20 24", 0.04f, Bell with { Start = 0.42f, Pan = 0.4f }),
        ],
        Loud.LevelUp
    );

    /// <summary>Coins that come to the player outside machines, and diamonds that a spin brings.</summary>
    public static readonly AudioClip Coins = Synth.Clip(
        "coins",
        1.3f,
        [
            .. Synth.Tune("15 20 24 27 32", 0.07f, Bell with { Volume = 0.26f, Decay = 6 }),
            .. Synth.Tune("32 27 36 39", 0.09f, Bell with { Start = 0.3f, Volume = 0.14f, Decay = 9, Pan = 0.3f }),
        ],
        Loud.Accent
    );

    /// <summary>A message has come that nobody asked for.</summary>
    public static readonly AudioClip Message = Synth.Clip(
        "message",
        0.8f,
        Synth.Tune("8 3", 0.11f, Bell with { Length = 0.6f, Decay = 7, Volume = 0.3f }),
        Loud.Press
    );

    const float Bar = 2.4f;

    static readonly Reverb Parlour = new(0.3f);

    /// <summary>
    /// Eight bars of 2.4 seconds make 19.2 seconds. Lounge writes one chord to a bar, so its number
    /// of chords and this length must change together.
    /// </summary>
    static readonly AudioClip Evening = Synth.Music("evening", 8 * Bar, Lounge, Loud.Music);

    /// <summary>
    /// Filled in Created; Answer needs it, so clicks may only be subscribed after that.
    /// </summary>
    AudioSource _source = null!;

    /// <summary>For rooms without a machine.</summary>
    public static void PlayMusic(SceneObject scene)
    {
        World.Current.Mixer.Enter(Parlour);
        scene
            .Child("Music")
            .Add(
                new AudioSource
                {
                    Group = MusicGroup,
                    Clip = Evening,
                    Loops = true,
                    PlaysWhenShown = true,
                }
            );
    }

    /// <summary>Lets something be heard whenever it is told.</summary>
    public static void Follow(SceneEvent told, SceneObject item, AudioClip clip) =>
        told.To(item.Add(new AudioSource { Group = SoundGroup }), source => source.PlayOnce(clip));

    /// <summary>The room's music waits while a window has its own.</summary>
    public static void Hush(bool isQuiet)
    {
        // Music is known by its group and its looping alone, not by its clip, so a window's own
        // looping music would be caught too if it were already in a scene when this is called.
        foreach (var music in World.Current.Scenes.FindAll<AudioSource>().Where(static one => one is { Group: MusicGroup, Loops: true }))
            if (isQuiet)
                music.Pause();
            else
                music.Resume();
    }

    protected override void Created()
    {
        World.Mixer.Backing = MusicGroup;
        _source = Owner.Add(new AudioSource { Group = SoundGroup });
        Click.Prepare();
        Cancel.Prepare();
        Message.Prepare();
        Evening.Prepare();
    }

    protected override void Shown() => World.Pointer.Clicked.Add(Answer);

    /// <summary>
    /// Must take away the same method that Shown added, or clicks would still sound while this is
    /// hidden and sound twice once it is shown again.
    /// </summary>
    protected override void Hidden() => World.Pointer.Clicked.Remove(Answer);

    /// <summary>
    /// A button without a sound of its own gets the click. To keep a button quiet, give it None,
    /// which is a clip without notes; null would bring the click back.
    /// </summary>
    void Answer(Button button) => _source.PlayOnce(button.Sound ?? Click);

    /// <summary>Eight bars in F: warm chords, a slow bass, a shaker, and now and then a tune; every fifth round has a new one.</summary>
    static IEnumerable<Note> Lounge(int round)
    {
        string[] chords =
        [
            "-16 -12 -9 -5",
            "-19 -12 -9 -4",
            "-14 -11 -7 -4",
            "-21 -11 -5 -2",
            "-16 -12 -9 -5",
            "-12 -9 -5 -2",
            "-14 -11 -7 -4",
            "-21 -11 -5 -2",
        ];
        // A tune has 32 steps of a quarter bar, which fill the eight bars, and a dot passes a step
        // without a note. The empty one at index 2 leaves room for the solo in the same round, so
        // its place and the checks on round % 5 below belong together.
        string[] tunes =
        [
            "3 . 8 12 10 . 8 5 5 . 10 13 12 10 . . 3 . 8 12 15 . 12 10 10 8 5 . 7 . 3 .",
            "12 . 15 . 17 15 12 . 13 . 10 . 7 10 . . 8 . 12 15 19 . 15 12 13 12 10 . 10 . 7 .",
            "",
            ". . 15 12 . . . . . 13 17 . 15 . . . . . 20 15 . . . . 17 . 13 . 12 10 7 .",
            "8 . . 12 . 12 . 8 10 . . 13 . 10 7 . 8 . . 15 . 12 . 10 5 . 10 . 7 . . .",
        ];
        // At 1.2 bars each chord lasts 2.88 seconds and runs 0.48 seconds into the next, whose
        // slow attack of 0.5 seconds hides the change.
        var pad = new Note(0, Bar * 1.2f, 0)
        {
            Wave = Wave.Triangle,
            Attack = 0.5f,
            Decay = 0,
            Dull = 3600,
            Volume = 0.14f,
            Sway = 0.003f,
            Release = 0.8f,
        };
        var keys = new Note(0, 1.6f, 0)
        {
            Ratio = 1,
            Bend = 1.3f,
            Decay = 2.6f,
            Volume = 0.14f,
            Release = 0.2f,
        };
        // At 0.8 of a bar each bass note ends before the next one starts.
        var bass = new Note(0, Bar * 0.8f, 0)
        {
            Attack = 0.02f,
            Decay = 1.2f,
            Volume = 0.22f,
            Release = 0.3f,
        };
        var shaker = new Note(0, 0.09f, 2)
        {
            Wave = Wave.Noise,
            Attack = 0.02f,
            Decay = 40,
            Thin = 5500,
            Dull = 14000,
            Release = 0.03f,
            Pan = 0.3f,
        };
        // The pad is laid twice, left and right, 0.02 seconds apart, for width. The keys come in
        // 0, 1 or 2 quarters of a bar late: in round 1, chord 4 gives 5 % 3 = 2 and starts at 4.5
        // bars, or 10.8 seconds. Their pitch is doubled only afterwards, because Tune sets it. The
        // 64 shaker hits are 0.3 seconds apart, louder on the third and seventh of each bar. Round
        // 7 gives 7 % 5 = 2, so it has the solo; round 4 plays its tune on the keys instead of the
        // bell.
        return
        [
            .. chords.SelectMany((chord, i) => Synth.Tune(chord, 0, pad with { Start = i * Bar, Pan = -0.5f })),
            .. chords.SelectMany((chord, i) => Synth.Tune(chord, 0, pad with { Start = i * Bar + 0.02f, Pan = 0.5f })),
            .. chords
                .SelectMany((chord, i) => Synth.Tune(chord, 0.02f, keys with { Start = (i + (i + round) % 3 * 0.25f) * Bar }))
                .Select(static note => note with { Pitch = note.Pitch * 2 }),
            .. Synth.Tune("-28 -31 -26 -33 -28 -24 -26 -33", Bar, bass),
            .. Enumerable.Range(0, 64).Select(i => shaker with { Start = i * Bar / 8, Volume = i % 4 == 2 ? 0.12f : 0.05f }),
            .. Synth.Tune(tunes[round % tunes.Length], Bar / 4, round % 5 == 4 ? keys with { Volume = 0.2f } : Bell),
            .. round % 5 == 2 ? Synth.Solo(chords, [3, 5, 8, 10, 12, 15, 17, 20], Bar, round, Bell) : [],
        ];
    }
}
