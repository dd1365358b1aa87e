/*
 * Holds the state machines that move the cards and the slate, and builds the effects called out
 * over the table. DrawPokerGame gives Card to the StateMachine of each card, whose "Back" and
 * "Face" children the clips find by name, and runs Build while the scene is set up. Build adds
 * four effects under the names declared here. DrawPokerHand passes the same names to the jackpot
 * and score players, so both sides must keep to these constants.
 */
using BetGameModule;
using SlotModule;

/// <summary>How the cards move, and what is called out over them.</summary>
static class DrawPokerEffects
{
    public const string Title = "Hand",
        Jackpot = "Jackpot",
        Dragon = "Dragon",
        Tiger = "Tiger";

    const float Way = 0.26f,
        Turn = 0.2f;

    /// <summary>Cards come from the right, turn over on their way back, and lie still between.</summary>
    public static readonly Controller Card = new Controller()
        .State("Idle", new Clip(0).Move("Face", Motions.Fade(0, 0)).Move("Back", Motions.Fade(0, 0)))
        .State(
            "Deal",
            new Clip(Way + Turn)
                .Move(Motions.Slide(560, 150), length: Way)
                .Move(Motions.Spin(-360, Eases.Out), length: Way)
                .Move("Back", Away, Way, Turn)
                .Move("Face", Back, Way, Turn)
        )
        .State("Turn", new Clip(Turn).Move("Back", Away).Move("Face", Back))
        .State("Open2", new Clip(0.25f).Move("Back", Motions.Fade(0, 0)).Move("Face", Motions.Pop(0.8f)))
        .State("Close", new Clip(Turn).Move("Face", Away).Move("Back", Back))
        .On("Idle", to: "Idle")
        .On("Open2", to: "Open2")
        .On("Close", to: "Close")
        .On("Open", from: "Idle", to: "Deal")
        .On("Open", from: "Close", to: "Turn");

    /// <summary>A lit part of the slate beats.</summary>
    public static readonly Controller Chalk = new Controller()
        .State("Idle", new Clip(0))
        .State("Tip", new Clip(2.4f).Move(Beat(4)))
        .On("Tip", to: "Tip")
        .On("Idle", to: "Idle");

    /// <summary>
    /// Stay loops, so a banner stands until "Exit" is triggered. That trigger is taken from Stay
    /// alone; Leave then fades the banner and Gone keeps it invisible.
    /// </summary>
    static readonly Controller Announcing = new Controller()
        .State("Open", new Clip(0.4f).Move("Ribbon", Motions.Scale(0.3f, 1, Eases.Back)).Move("Words", Motions.Pop(0.2f)), static () =>
            new EffectStateEnter()
        )
        .State("Stay", new Clip(1.2f, loops: true).Move("Title", Motions.Pulse(0.04f)))
        .State("Leave", new Clip(0.25f).Move(Motions.Fade(1, 0)), static () => new EffectStateExit())
        .State("Gone", new Clip(0).Move(Motions.Fade(0, 0)))
        .AtEnd(from: "Open", to: "Stay")
        .On("Exit", from: "Stay", to: "Leave")
        .AtEnd(from: "Leave", to: "Gone");

    /// <summary>
    /// The spans overlap on purpose of timing: the head pops until 0.5 and shakes from 0.4 to 1.2,
    /// the sparks fly at 0.35, and the whole fades from 1.4 to 1.68, just inside the 1.7 seconds of
    /// the clip.
    /// </summary>
    static readonly Controller Roaring = Effects.Once(
        new Clip(1.7f)
            .Move("Head", Motions.Pop(0.2f), length: 0.5f)
            .Move("Head", Motions.Shake(10), 0.4f, 0.8f)
            .Move("Light", Motions.Scale(0.2f, 1.3f), length: 0.6f)
            .Move(Motions.Fade(1, 0), 1.4f, 0.28f)
            .At<Burst>(0.35f, static sparks => sparks.Emit(70))
    );

    /// <summary>
    /// Narrows to nothing in the first half of its time and stays there: a share of 0.25 gives half
    /// the width, 0.5 and more give 0.
    /// </summary>
    static Motion Away => static (pose, share) => pose.Scale(MathF.Max(0, 1 - share * 2), 1);

    /// <summary>
    /// Stays at no width until half time and then widens, so 0.75 gives half the width. Run over
    /// the same span as Away, it shows one side only once the other is gone, which reads as a
    /// single card turning.
    /// </summary>
    static Motion Back => static (pose, share) => pose.Scale(MathF.Max(0, share * 2 - 1), 1);

    public static void Build(SceneObject scene) => Effects.Build(scene, new Vector2(120, 120), static root =>
        {
            Effects.Add(root, Title, static item => Announce(item, canBeSentAway: true));
            Effects.Add(root, Jackpot, static item => Announce(item, canBeSentAway: false));
            Effects.Add(root, Dragon, static item => Roar(item, DragonTigerLook.Dragon));
            Effects.Add(root, Tiger, static item => Roar(item, DragonTigerLook.Tiger));
        });

    static Motion Beat(int times) =>
        (pose, share) =>
        {
            // The absolute sine gives one peak per beat. With 4 beats the size peaks at 1.1 at the
            // shares 1/8, 3/8, 5/8 and 7/8, and it starts and ends at 1, so nothing jumps.
            var size = 1 + 0.1f * MathF.Abs(MathF.Sin(share * times * MathF.PI));
            pose.Scale(size, size);
        };

    static void Announce(SceneObject item, bool canBeSentAway)
    {
        item.Child("Ribbon").At(0, -6).Draw(Look.Ribbon);
        var words = item.Child("Words").At(0, 0, 820, 150);
        var title = words.Child("Title").At(0, 30, 640, 60).Write("", Styles.Title.Sized(46));
        var amount = words.Child("Amount").At(0, -28, 640, 56).Write("", Styles.Golden.Sized(42));
        var effect = item.PlayOnce(
            new KindOfKindEffect { AudioSource = item.Add(new AudioSource { Group = HouseSounds.SoundGroup }) },
            Announcing
        );
        effect._OnStringKey.To(title, static (label, key) => label.Text = Wording.Of(key));
        // Counted as soon as it is open: whenever the player sends it away, it leaves with the whole amount.
        effect._OnScore.To(effect, (e, score) => e.Run(Motions.Count(0, score).Over(amount.Owner, 0.4)));
        // The button covers the words and answers to Space too. A jackpot call gets none.
        if (canBeSentAway)
            words.Add(new Button { Key = Key.Space }).OnClick.To(effect, static e => e.ExitAnimation());
    }

    static void Roar(SceneObject item, Sprite head)
    {
        // Roaring looks for "Light" and "Head" by name and fires the Burst of this item, so all
        // three are in place before PlayOnce starts it.
        item.Glow("Light", 900, 560, Palette.Of(0xFF7A1E));
        item.Child("Head").At(0, 20, 380, 380).Draw(head);
        item.Add(new Burst(BurstStyles.Sparks with { Speed = 620, Life = 1.3f }));
        item.PlayOnce(new AnimationEffect(), Roaring);
    }
}
