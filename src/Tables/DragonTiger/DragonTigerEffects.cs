/*
 * Prepares the moving parts of the table: templates for a closed card, an opened card, a spoken
 * call and a roaring head, with the controllers that animate them. Build hangs the templates under
 * the names that the players of the round are given. Triggers then pick the states, and marks in
 * the clips report back through AnimationEnd or, for the shoe, through a "Deal" message. Positions
 * are shared by flights and scene, and the flights are measured from the shoe. The call state
 * reads "Type" on entering and passes it to the component that sets words or head.
 */
namespace BetGameModule;

/// <summary>Where things lie on the table, and how the cards move between them.</summary>
static class DragonTigerEffects
{
    public const string Card = "Card",
        OpenCard = "Open card",
        Win = "Win",
        Figure = "Figure";

    /// <summary>
    /// Static fields are filled from top to bottom, and Travelling calls Ways while it is being
    /// filled. These places and Packs must therefore stay above it, or the flights would be worked
    /// out from zeros and a null array.
    /// </summary>
    public static readonly Vector2 Shoe = new(500, 122),
        Pile = new(-500, 122),
        Dragon = new(-112, 72),
        Tiger = new(112, 72),
        Fold = new(0, 72);

    /// <summary>
    /// Seconds from the shoe to a place, and from a place to the pile.
    /// </summary>
    const float Way = 0.34f,
        Home = 0.3f;

    /// <summary>Halves of a shoe that is being shuffled.</summary>
    static readonly string[] Packs = ["Left", "Right"];

    /// <summary>The card that looks out of the shoe. It tells when it has come out.</summary>
    public static readonly Controller ShoeCard = new Controller()
        .State("Idle", new Clip(0).Move("Next", Motions.Fade(0, 0)))
        .State("Deal", Coming(0.12f))
        .State("NextRed", Coming(0.3f))
        .State("Red", Coming(0.3f))
        .State("End", new Clip(0.7f).Move(Motions.Shake(7), length: 0.5f).Move("Next", Motions.Fade(0, 0)).At(0.6f, Tell))
        .On("Exit", to: "Idle")
        .On("Deal", to: "Deal")
        .On("NextRed", to: "NextRed")
        .On("Red", to: "Red")
        .On("End", to: "End");

    /// <summary>Unseen cards on their ways: they lie until "Exit", or go straight to those that are gone.</summary>
    static readonly Controller Travelling = Ways();

    /// <summary>
    /// The turn is two halves of one 0.36 second stretch that begins at 0.2. The back has narrowed
    /// to nothing at 0.38, and from that moment the face widens until 0.56, so the two are not seen
    /// together. AnimationEnd follows at 0.6, just inside the clip of 0.62.
    /// </summary>
    static readonly Controller Opening = new Controller()
        .State("Waiting")
        .State(
            "Show",
            new Clip(0.62f)
                .Move(Motions.Slide(0, 0, 0, 12, Eases.Hump), 0.2f, 0.4f)
                .Move("Back", Narrow(0, 0.5f), 0.2f, 0.36f)
                .Move("Face", Widen, 0.2f, 0.36f)
                .At<AudioSource>(0.22f, static s => s.PlayOnce(TableSounds.Turn))
                .At<AnimationEffect>(0.6f, static e => e.AnimationEnd()),
            static () => new EffectStateEnter()
        )
        .State("Return", new Clip(0.2f).Move("Face", Narrow(0, 1)).Move("Back", Motions.Fade(0, 0)), static () => new EffectStateExit())
        .State("Gone", new Clip(0).Move(Motions.Fade(0, 0)))
        .On("Show", to: "Show")
        .On("Return", to: "Return")
        .AtEnd(from: "Return", to: "Gone");

    /// <summary>
    /// The call stays until "Exit", which is heeded in "Call" alone, so a second one cannot restart
    /// the fading.
    /// </summary>
    static readonly Controller Calling = new Controller()
        .Parameter("Type")
        .State("Call", new Clip(0.4f).Move(Motions.Pop(0.3f)), static () => new DragonTigerCallState())
        .State("Leave", new Clip(0.25f).Move(Motions.Fade(1, 0)), static () => new EffectStateExit())
        .State("Gone", new Clip(0).Move(Motions.Fade(0, 0)))
        .On("Exit", from: "Call", to: "Leave")
        .AtEnd(from: "Leave", to: "Gone");

    /// <summary>
    /// Needs no trigger to leave: the head pops until 0.4, shakes from 0.35 to 1.05, and everything
    /// fades from 1.1 to the clip's end at 1.5.
    /// </summary>
    static readonly Controller Roaring = new Controller()
        .Parameter("Type")
        .State(
            "Roar",
            new Clip(1.5f)
                .Move("Head", Motions.Pop(0.4f), length: 0.4f)
                .Move("Head", Motions.Shake(7), 0.35f, 0.7f)
                .Move("Light", Motions.Scale(0.3f, 1.2f), length: 0.5f)
                .Move(Motions.Fade(1, 0), 1.1f, 0.4f)
                .At<Burst>(0.3f, static sparks => sparks.Emit(46)),
            static () => new DragonTigerCallState(),
            static () => new EffectStateExit()
        )
        .State("Gone", new Clip(0).Move(Motions.Fade(0, 0)))
        .AtEnd(from: "Roar", to: "Gone");

    /// <summary>
    /// Stays at width 0 for the first half, then grows: a share of 0.75 gives 0.5. It is the
    /// counterpart of Narrow(0, 0.5f).
    /// </summary>
    static Motion Widen => static (pose, share) => pose.Scale(MathF.Max(0, share * 2 - 1), 1);

    public static void Build(SceneObject scene) => Effects.Build(scene, new Vector2(120, 120), static root =>
        {
            // One template serves ordinary cards, the red card and the shuffle. The clips find its
            // pictures by the child names "Red", "Left" and "Right" and hide those they don't
            // want, so a renamed child would escape them.
            Effects.Add(root, Card, static item =>
            {
                item.At(0, 0, DragonTigerLook.CardWide, DragonTigerLook.CardHigh).Draw(DragonTigerLook.CardBack);
                item.Child("Red").Fill().Draw(DragonTigerLook.RedCard);
                foreach (var pack in Packs)
                    item.Child(pack).Fill().Draw(DragonTigerLook.Pack);
                item.Add(new StateMachine { Controller = Travelling });
                item.Add(new AnimationEffect());
            });
            Effects.Add(root, OpenCard, static item =>
            {
                item.At(0, 0, DragonTigerLook.CardWide, DragonTigerLook.CardHigh);
                var face = item.Child("Face").Fill().Add(new Image());
                item.Child("Back").Fill().Draw(DragonTigerLook.CardBack);
                // The card item doesn't know the image; it raises the sprite, and this link puts
                // it on the face.
                item.Add(new DragonTiger_CardItem())._OnSpr.To(face, static (image, sprite) => image.Sprite = sprite);
                item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
                item.PlayOnce(new AnimationEffect(), Opening);
            });
            Effects.Add(root, Win, static item =>
            {
                var plate = item.Child("Plate").At(0, -112, 420, 60);
                plate.Draw(TableLook.Plate);
                var words = plate.Child("Words").Fill(16, 4, 16, 4).Write("", Styles.Golden.Sized(34));
                item.Add(new DragonTigerCall { Words = words });
                item.PlayOnce(new AnimationEffect(), Calling);
            });
            Effects.Add(root, Figure, static item =>
            {
                item.Glow("Light", 560, 420, Palette.Of(0xFF7A1E));
                var head = item.Child("Head").At(0, 0, 300, 300).Add(new Image());
                item.Add(new DragonTigerCall { Head = head });
                item.Add(new Burst(BurstStyles.Sparks));
                item.PlayOnce(new AnimationEffect(), Roaring);
            });
        });

    /// <summary>
    /// The clip outlasts the slide by 0.02 seconds so that the mark lies within it and not on its
    /// very end: for 0.12 the clip lasts 0.14.
    /// </summary>
    static Clip Coming(float seconds) => new Clip(seconds + 0.02f).Move("Next", Motions.Slide(0, 26), length: seconds).At(seconds, Tell);

    /// <summary>
    /// Goes to the object that carries the state machine, so whoever waits for the card must sit on
    /// that same object.
    /// </summary>
    static void Tell(SceneObject shoe) => shoe.Send("Deal");

    /// <summary>
    /// Full width up to "from", none after "to": Narrow(0, 0.5f) gives 0.5 at a share of 0.25. The
    /// two bounds must differ, since their distance is the divisor.
    /// </summary>
    static Motion Narrow(float from, float to) =>
        (pose, share) => pose.Scale(MathF.Max(0, 1 - MathF.Max(0, share - from) / (to - from)), 1);

    static Controller Ways()
    {
        var plan = new Controller().State("Waiting", new Clip(0).Move(Motions.Fade(0, 0)));
        foreach (var (name, to) in new[] { (nameof(Dragon), Dragon), (nameof(Tiger), Tiger), (nameof(Fold), Fold) })
        {
            // Counted from the shoe, because the root of the flying cards stands there. The
            // dragon's place becomes (-612, -50) and the pile (-1000, 0).
            var (there, away) = (to - Shoe, Pile - Shoe);
            // The card lands at 0.34, reports it at once, and fades from 0.38 to 0.40, exactly
            // when the clip ends. The second state starts where the first one landed, so "Exit"
            // causes no jump.
            plan.State(
                    name,
                    Flight(Vector2.Zero, there, Way, isRed: false)
                        .Move(Motions.Fade(1, 0), Way + 0.04f, 0.02f)
                        .At<AnimationEffect>(Way, static e => e.AnimationEnd()),
                    static () => new EffectStateEnter()
                )
                .State($"{name} leaves", Flight(there, away, Home, isRed: false), static () => new EffectStateExit())
                .On(name, to: name)
                .On("Exit", from: name, to: $"{name} leaves");
        }

        // These go through without waiting for "Exit". The red card lands at 0.5, lies still, and
        // fades from 1.1 to 1.3, which is its flight plus the 0.8 it stays.
        plan.State(
                "FoldDeal",
                Flight(Vector2.Zero, Pile - Shoe, 0.26f, isRed: false).At<AnimationEffect>(0.25f, static e => e.AnimationEnd()),
                static () => new EffectState()
            )
            .State(
                "Red",
                Flight(Vector2.Zero, Fold - Shoe, 0.5f, isRed: true, stays: 0.8f).Move(Motions.Fade(1, 0), 1.1f, 0.2f),
                static () => new EffectState()
            )
            .State("Shuffling", Riffle(), static () => new EffectState())
            .State("Gone", new Clip(0).Move(Motions.Fade(0, 0)))
            .On("FoldDeal", to: "FoldDeal")
            .On("Red", to: "Red")
            .On("Shuffling", to: "Shuffling");
        // The names must match those put together in the loop above. The triggers that start a way
        // have no "from", so a card resting in "Gone" can be sent off again.
        foreach (var last in (string[])["Dragon leaves", "Tiger leaves", "Fold leaves", "FoldDeal", "Red", "Shuffling"])
            plan.AtEnd(last, "Gone");
        return plan;
    }

    /// <summary>Thrown with a turn, and a little nearer to the eye on its way.</summary>
    static Clip Flight(Vector2 from, Vector2 to, float seconds, bool isRed, float stays = 0.06f)
    {
        var clip = new Clip(seconds + stays)
            .Move(Motions.Slide(from.X, from.Y, to.X, to.Y, Eases.Out), length: seconds)
            .Move(Motions.Slide(0, 0, 0, 34, Eases.Hump), length: seconds)
            .Move(Motions.Spin(360, Eases.Out), length: seconds)
            .Move(Motions.Pulse(0.14f), length: seconds);
        // A plain card hides three pictures, the red one just the two halves.
        foreach (var hidden in isRed ? Packs : [.. Packs, "Red"])
            clip.Move(hidden, Motions.Fade(0, 0));
        return clip;
    }

    /// <summary>Both halves run into each other, four times.</summary>
    static Clip Riffle()
    {
        // The slide to the middle and the slide back add up: (-500, -50) and then (500, 50) bring
        // the pack to the shoe again.
        var middle = Fold - Shoe;
        var clip = new Clip(2.6f)
            .Move(Motions.Slide(0, 0, middle.X, middle.Y, Eases.InOut), length: 0.4f)
            .Move("Red", Motions.Fade(0, 0))
            .Move(Motions.Slide(0, 0, -middle.X, -middle.Y, Eases.InOut), 2.1f, 0.4f)
            .At<AnimationEffect>(2.05f, static e => e.AnimationEnd());
        // Left is paired with -1 and Right with 1, so the order in Packs decides which way a half
        // swings. The four rounds start at 0.4, 0.8, 1.2 and 1.6 and end at 2.0, before
        // AnimationEnd at 2.05 and the way back at 2.1.
        foreach (var (pack, side) in Packs.Zip([-1, 1]))
            for (var i = 0; i < 4; i++)
                clip.Move(pack, Motions.Slide(0, 0, side * 96, 0, Eases.Hump), 0.4f + i * 0.4f, 0.4f)
                    .Move(pack, Motions.Spin(side * -16, Eases.Hump), 0.4f + i * 0.4f, 0.4f);
        return clip;
    }
}

/// <summary>Begins an effect that shows who has won.</summary>
public sealed class DragonTigerCallState : StateBehaviour
{
    public override void Enter(StateMachine machine, StateInfo state)
    {
        // "Type" must be set before the state is entered, for it is read just once here. "Begin"
        // follows afterwards, so its listeners find the words or the head in place.
        machine.Owner.Get<DragonTigerCall>()!.SetType(machine.GetInt("Type"));
        machine.Owner.Send("Begin");
    }
}

/// <summary>Says or shows who has won: 1 and 2 stand for the sides, 3 for neither.</summary>
public sealed class DragonTigerCall : Component
{
    /// <summary>
    /// The spoken call sets Words and the figure sets Head; SetType serves whichever is there.
    /// </summary>
    public Label? Words { get; init; }

    public Image? Head { get; init; }

    public void SetType(int type)
    {
        if (Words is not null)
            Words.Text = Wording.Of(
                type switch
                {
                    1 => "table.dragonWins",
                    2 => "table.tigerWins",
                    _ => "table.nobodyWins",
                }
            );
        if (Head is null)
            return;
        // There is no head for a tie: any type but 1 gives the tiger on the right.
        Head.Sprite = type == 1 ? DragonTigerLook.Dragon : DragonTigerLook.Tiger;
        // It comes out of the table on its own side.
        Owner.AnchoredPosition = new Vector2(type == 1 ? -DragonTigerLook.HeadX : DragonTigerLook.HeadX, 25);
    }
}
