namespace SlotModule;

/// <summary>What all three parts of the pantry have: the sleeping giant, what has been won, and the turns.</summary>
sealed record VorRishStage(
    BonusParts Parts,
    VorRishBonusGameController Turns,
    AudioSource Voice,
    StateMachine Giant,
    DoubleCounter Total,
    PickClock Clock
)
{
    public SceneObject Scene => Parts.Scene;

    public Dictionary<string, AudioClip> Own => Parts.Theme.Sounds.Own;

    /// <param name="title">The key of what the player is asked to do.</param>
    public static VorRishStage Build(BonusParts parts, string title)
    {
        var scene = parts.Scene;
        scene.Child("Title").At(0, 312, 760, 60).Write("", Styles.Title.Sized(40)).Speak(title);
        var giant = VorRishGiant.Build(scene, 506, 92);
        giant.Owner.LocalScale = new Vector3(0.72f);
        var bet = Board(scene, "slot.bet", -530).Write("0", Styles.Text.Sized(26));
        var total = Board(scene, "slot.win", -330).Write("0", Styles.Golden.Sized(30)).Counted(0.6f);
        var turns = scene.Child("Turns").Add(new VorRishBonusGameController { Backend = parts.Backend });
        var init = turns.Owner.Add(new VorRishBonusGameInit());
        init._OnBetText.To(bet, static (label, text) => label.Text = text);
        init._OnTotalText.To(total, static (counter, value) => counter.Value = value);
        parts.Rounds.IsFirstApi = false;
        parts.Rounds._OnInit.To(turns.Initialize);
        turns._OnInit.To(init.init);

        var clock = PickClock.Build(scene, side: 420); // beside the giant's cap
        return new(
            parts,
            turns,
            scene.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true }),
            giant,
            total,
            clock
        );
    }

    /// <summary>The giant wakes, and whoever is still here had better run.</summary>
    public void WakeGiant()
    {
        Giant.Trigger(VorRishGiant.Wake);
        Voice.PlayOnce(Own["giant"]);
    }

    public AudioClip[] Prizes => [Own["win 1"], Own["win 2"], Own["win 3"], Own["win 4"], Own["tick"]];

    static SceneObject Board(SceneObject scene, string name, float x)
    {
        var board = scene.Child(name).At(x, 312, 186, 74);
        board.Draw(Look.Well);
        board.Child("Name").At(0, 20, 170, 22).Write("", Styles.Small).Speak(name);
        return board.Child("Value").At(0, -10, 176, 40);
    }
}
