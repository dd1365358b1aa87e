/*
 * Builds the scene of the dice stall once, in Build, and then drives it through two state
 * machines. Moving slides the screen in and out and switches its content on and off; Covering
 * shakes, lifts and closes the cover over the dice. Shake, Close, Uncover and TakeAway only send
 * triggers, and the states run on by themselves from there. The three sets of dice start inactive,
 * so one must be switched on before DiceView draws anything. BuildAwards and FitAwards make and
 * scale the row of labels, which hangs under the same scene.
 */
using SkiaSharp;

/// <summary>The cats' stall above the cloth: it slides into view for the dice, and out of it for the bets.</summary>
public sealed class DiceStall : Component
{
    /// <summary>
    /// AwardWide is one label of 66 and the gap of 5 that follows it in the row, so the two numbers
    /// in BuildAwards must change along with it.
    /// </summary>
    const float Leave = 0.5f,
        AwardsWide = 900,
        AwardWide = 71;

    /// <summary>Nobody moves up there while nobody looks.</summary>
    static readonly Controller Moving = new Controller()
        .State("ScreenDown", new Clip(1).At(0, static screen => screen.Children[0].Active = false))
        .State(
            "ScreenMoveUp",
            new Clip(Leave)
                .Move(Motions.Slide(0, ScreenControl.Height, ease: Eases.InOut))
                .At(0, static screen => screen.Children[0].Active = true),
            static () => new ScreenMove()
        )
        .State("ScreenUp", new Clip(1).At(0, static screen => screen.Children[0].Active = true))
        .State("ScreenMoveDown", new Clip(Leave).Move(Motions.Slide(0, 0, 0, ScreenControl.Height, Eases.InOut)), static () =>
            new ScreenMove()
        )
        .On("MoveUp", from: "ScreenDown", to: "ScreenMoveUp")
        .AtEnd(from: "ScreenMoveUp", to: "ScreenUp")
        .On("MoveDown", from: "ScreenUp", to: "ScreenMoveDown")
        .On("MoveDown", from: "ScreenMoveUp", to: "ScreenMoveDown")
        .AtEnd(from: "ScreenMoveDown", to: "ScreenDown")
        .On("MoveStart", to: "ScreenUp")
        .On("IdleDown", to: "ScreenDown");

    /// <summary>
    /// Shake falls back to Closed by itself after 1.9 seconds. Lift fades from 0.4 to 0.7 and calls
    /// CaseSet(4) at 0.69, just before AtEnd leads on to Gone. Gone loops a clip that holds the
    /// cover at zero opacity, so it stays unseen, though active, until Close or Shake is triggered.
    /// </summary>
    static readonly Controller Covering = new Controller()
        .State("Closed")
        .State("Shake", new Clip(1.9f).Move(Motions.Shake(15, 15)).Move(Motions.Swing(7)))
        .State(
            "Lift",
            new Clip(0.7f)
                .Move(Motions.Slide(0, 0, 60, 420, Eases.In))
                .Move(Motions.Spin(-24, Eases.In))
                .Move(Motions.Fade(1, 0), 0.4f, 0.3f)
                .At<UniversalSupport>(0.69f, static relay => relay.CaseSet(4))
        )
        .State("Gone", new Clip(1, loops: true).Move(Motions.Fade(0, 0)))
        .On("Close", to: "Closed")
        .On("Shake", to: "Shake")
        .AtEnd(from: "Shake", to: "Closed")
        .On("Open", to: "Lift")
        .On("OpenWQ", to: "Lift")
        .On("OpenFa", to: "Lift")
        .On("OpenWQFa", to: "Lift")
        .AtEnd(from: "Lift", to: "Gone")
        .On("Away", to: "Gone");

    /// <summary>
    /// Holds the running jolt, so that a second one takes its place instead of moving the dish
    /// together with the first.
    /// </summary>
    readonly RoutineSlot _jolt;

    public DiceStall() => _jolt = new RoutineSlot(this);

    /// <summary>
    /// Runs Moving, whose clips switch Children[0]; Above must therefore stay the first child of
    /// this object.
    /// </summary>
    public required StateMachine Screen { get; init; }

    /// <summary>What is seen when one looks up.</summary>
    public required SceneObject Above { get; init; }

    /// <summary>The dealer first.</summary>
    public required StateMachine[] Cats { get; init; }

    /// <summary>
    /// Carries dice, glass and cover, so that one motion in Jolt moves them together.
    /// </summary>
    public required SceneObject Dish { get; init; }

    /// <summary>Plain, red and golden dice.</summary>
    public required SceneObject[] Sets { get; init; }

    /// <summary>Hides the dice until they are thrown.</summary>
    public required SceneObject Cover { get; init; }

    /// <summary>
    /// Children made later are drawn over earlier ones, so the order of the calls in here is also
    /// the order from back to front.
    /// </summary>
    public static DiceStall Build(SceneObject stage)
    {
        var window = stage.Child("Stall").At(0, 0, PersimolLook.Wide, PersimolLook.High);
        // Clipping hides the screen while it is slid out by its height.
        window.Add(new Group { Clips = true, Rounding = PersimolLook.Round });
        // The screen lies one height too low and Above one height too high within it. Both cancel
        // out, so the stall fills the window exactly when the slide stands at zero.
        var screen = window.Child("Screen").At(0, -ScreenControl.Height, PersimolLook.Wide, PersimolLook.High);
        var above = screen.Child("Above").At(0, ScreenControl.Height, PersimolLook.Wide, PersimolLook.High);
        above.Draw(PersimolLook.Stall);
        // Nobody bets on places that he can't see.
        above.Add(new Touchable());
        StateMachine[] cats = [Cat(above, 0, 0, 82, 0.94f), Cat(above, 1, -278, 40, 0.86f), Cat(above, 2, 278, 40, 0.86f)];
        above
            .Child("Counter")
            .At(0, (PersimolLook.CounterHigh - PersimolLook.High) / 2, PersimolLook.Wide, PersimolLook.CounterHigh)
            .Draw(PersimolLook.Counter);
        // The dealer stands in front of the two.
        cats[0].Owner.SiblingIndex = above.Children.Count - 1;

        // Made only after the dealer was moved to the last place, so that the dish still comes in
        // front of him.
        var dish = above.Child("Dish").At(0, -16, PersimolLook.Dish.X, PersimolLook.Dish.Y);
        dish.Draw(PersimolLook.Plate);
        // The order must match DiceLook.Colors, since DiceView picks the colours by the index of
        // the set.
        SceneObject[] sets = [.. new[] { "Plain", "Red", "Golden" }.Select(name => SetOf(dish.Child($"{name} dice")))];
        // The dice objects draw nothing themselves; this view reads their poses and paints all of
        // them, beneath the glass and the cover.
        dish.Child("Thrown").Fill().Add(new DiceView { Sets = sets, Camera = PersimolLook.Camera });
        dish.Child("Glass").Fill().Draw(PersimolLook.Glass);
        var cover = dish.Child("Cover").Fill();
        cover.Draw(PersimolLook.Cover);
        cover.Add(new StateMachine { Controller = Covering });
        return window.Add(
            new DiceStall
            {
                Screen = screen.Add(new StateMachine { Controller = Moving }),
                Above = above,
                Cats = cats,
                Dish = dish,
                Sets = sets,
                Cover = cover,
            }
        );
    }

    /// <summary>The labels of all places, for those on which the player bets.</summary>
    public static PersimolAward BuildAwards(SceneObject above, PersimolManager manager)
    {
        // The board keeps its size; only the row within it is scaled by FitAwards.
        var board = above.Child("Awards").At(0, -178, AwardsWide, 36);
        var row = board.Child("Labels").Fill();
        row.Add(new RowLayout { Spacing = new Vector2(5, 0), Across = Align.Middle });
        var sheet = Zelk.Sheets.PersimolSheet.Sheet;
        return board.Add(
            new PersimolAward
            {
                WQM = manager,
                AwardSprite = [.. Enumerable.Range(0, 3).Select(PersimolLook.Award)],
                AwardTextColor =
                [
                    SKColors.White,
                    Palette.Of(0x4A0E20),
                    Palette.Ink,
                    Palette.Of(0xFFF2B0),
                    new SKColor(150, 140, 160),
                    Palette.Of(0x1C1622),
                ],
                AwardImage =
                [
                    .. Enumerable
                        .Range(0, PersimolData.Places)
                        .Select(label =>
                        {
                            // Labels stand in another order than places: AwardImage is indexed by
                            // label, while the sheet and the faces are indexed by place.
                            var place = PersimolAward.PlaceOf(label);
                            var item = row.Child($"Award {label}").At(0, 0, AwardWide - 5, 32);
                            var image = item.Draw(PersimolLook.Award(0));
                            var text = item.Child("Text")
                                .Fill(5, 2, 5, 2)
                                .Write("", Styles.Text.Sized(16) with { Outline = 1.2f })
                                .Speak($"table.{sheet.Spots[place].Key}");
                            // Places from FirstFace on show a die instead of words. Their text
                            // object is made all the same, as it carries the spoken key, and is
                            // then switched off.
                            if (place < Zelk.Sheets.PersimolSheet.FirstFace)
                                return image;
                            text.Owner.Active = false;
                            item.Child("Die").At(0, 0, 26, 26).Draw(DiceLook.Faces[place - Zelk.Sheets.PersimolSheet.FirstFace]);
                            return image;
                        }),
                ],
            }
        );
    }

    /// <summary>Whoever has bet on nearly all places sees all of their labels, too.</summary>
    public static void FitAwards(PersimolAward board)
    {
        // Call this again whenever labels are switched on or off. Twelve labels need 852 and keep
        // their size; fifteen need 1065, so the row shrinks to 900 / 1065, about 0.85. With none
        // shown, Math.Max keeps the division from being one by zero.
        var shown = board.AwardImage.Count(static image => image.Owner.Active);
        board.AwardImage[0].Owner.Parent!.LocalScale = new Vector3(Math.Min(1, AwardsWide / (Math.Max(1, shown) * AwardWide)));
    }

    /// <summary>
    /// Works from any state, even while the cover is lifted, because the trigger names no state to
    /// come from.
    /// </summary>
    public void Shake() => Cover.Get<StateMachine>()!.Trigger("Shake");

    public void Close()
    {
        // The cover may have been switched off from outside, so it is made active before it is
        // told to close.
        Cover.Active = true;
        Cover.Get<StateMachine>()!.Trigger("Close");
    }

    /// <summary>The plate jumps under the dice.</summary>
    public void Jolt() => _jolt.Replace(Motions.Slide(0, 9, ease: Eases.Bounce).Over(Dish, 0.28));

    /// <summary>
    /// Starts the lift; the cover is gone 0.7 seconds later, and CaseSet(4) is called shortly
    /// before that.
    /// </summary>
    public void Uncover() => Cover.Get<StateMachine>()!.Trigger("Open");

    /// <summary>Whoever comes late finds the dice lying open.</summary>
    public void TakeAway()
    {
        // ScreenDown switches this object off, and the dice hang under it. The cover then skips
        // the lift, and with it the call of CaseSet.
        Above.Active = true;
        Cover.Get<StateMachine>()!.Trigger("Away");
    }

    static SceneObject SetOf(SceneObject set)
    {
        // The lambda below captures this variable, not the array in it. Each die thus finds all
        // three dice when it asks later, though the array was shorter when it was made. A copy
        // taken inside the loop would break that.
        CollisionSimulation[] dice = [];
        foreach (var (pose, i) in DiceThrow.Lying.Select(static (pose, i) => (pose, i)))
        {
            var die = set.Child($"Die {i}");
            (die.LocalPosition, die.LocalRotation) = (pose.Place, pose.Turn);
            dice = [.. dice, die.Add(new CollisionSimulation { CollisionLayerMask = () => dice })];
        }

        // Hidden until a caller picks the set; DiceView passes over inactive ones.
        set.Active = false;
        return set;
    }

    /// <summary>
    /// The places are those of an unscaled cat; size then shrinks the whole figure, paws and head
    /// included.
    /// </summary>
    static StateMachine Cat(SceneObject above, int cat, float x, float y, float size)
    {
        var item = above.Child($"Cat {cat}").At(x, y, 170, 250);
        item.LocalScale = new Vector3(size);
        item.Child("Body").At(0, -66, 170, 150).Draw(PersimolLook.Body(cat));
        foreach (var (name, side) in ((string, int)[])[("Left paw", -1), ("Right paw", 1)])
        {
            var paw = item.Child(name).At(side * 78, -42, 46, 92);
            // The paw turns about a point a tenth from its end, not about its middle.
            paw.Pivot = new Vector2(0.5f, 0.1f);
            paw.Draw(PersimolLook.Paw(cat));
        }

        // Made last, so that the head covers the body and the paws where they overlap.
        item.Child("Head").At(0, 52, 150, 130).Draw(PersimolLook.Head(cat));
        return item.Add(new StateMachine { Controller = cat == 0 ? CatMoods.Dealer : CatMoods.Companion });
    }
}
