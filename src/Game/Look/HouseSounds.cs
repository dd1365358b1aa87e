using Note = Zelk.Engine.Tone;

/// <summary>What the house sounds like around its machines: every button answers, and the rooms have soft music.</summary>
public sealed class HouseSounds : Component
{
    /// <summary>The mixer's groups, which the player switches.</summary>
    public const string MusicGroup = "MusicVolumn", SoundGroup = "SoundVolumn";

    static readonly AudioClip Click = Synth.Clip("click", 0.08f,
    [
        new(0, 0.06f, 1150) { SlideTo = 820, Attack = 0.001f, Decay = 60, Volume = 0.6f },
        new(0, 0.02f, 3) { Wave = Wave.Noise, Dull = 4000, Decay = 200, Volume = 0.3f },
    ], loudness: -29);

    static readonly AudioClip Evening = Synth.Clip("evening", 8 * Bar, Lounge(), loudness: -22, loops: true);

    const float Bar = 2.4f;

    AudioSource _source = null!;

    /// <summary>For rooms without a machine.</summary>
    public static void PlayMusic(SceneObject scene)
    {
        World.Current.Mixer.Room = new Reverb(0.3f);
        scene.Child("Music").Add(new AudioSource { Group = MusicGroup, Clip = Evening, Loops = true, PlaysWhenShown = true });
    }

    protected override void Created()
    {
        _source = Owner.Add(new AudioSource { Group = SoundGroup });
        Click.Prepare();
        Evening.Prepare();
    }

    protected override void Shown() => World.Pointer.Clicked.Add(Answer);

    protected override void Hidden() => World.Pointer.Clicked.Remove(Answer);

    void Answer(Button button) => _source.PlayOnce(Click);

    /// <summary>Eight bars in F: warm chords, a slow bass and a few bells.</summary>
    static IEnumerable<Note> Lounge()
    {
        string[] chords = ["-16 -12 -9 -5", "-19 -12 -9 -4", "-14 -11 -7 -4", "-21 -11 -5 -2", "-16 -12 -9 -5", "-12 -9 -5 -2", "-14 -11 -7 -4", "-21 -11 -5 -2"];
        var pad = new Note(0, Bar * 1.2f, 0) { Wave = Wave.Triangle, Attack = 0.5f, Decay = 0, Dull = 1100, Volume = 0.14f, Sway = 0.003f, Release = 0.8f };
        var bass = new Note(0, Bar * 0.8f, 0) { Attack = 0.02f, Decay = 1.2f, Volume = 0.5f, Release = 0.3f };
        var bell = new Note(0, 1.5f, 0) { Bell = true, Attack = 0.004f, Decay = 3, Volume = 0.13f, Release = 0.3f };
        return
        [
            .. chords.SelectMany((chord, i) => Synth.Tune(chord, 0, pad with { Start = i * Bar })),
            .. Synth.Tune("-28 -31 -26 -33 -28 -24 -26 -33", Bar, bass),
            .. Synth.Tune("3 . 8 12 10 . 8 5 5 . 10 13 12 10 . . 3 . 8 12 15 . 12 10 10 8 5 . 7 . 3 .", Bar / 4, bell),
        ];
    }
}
