/*
 * Builds a stage strip with flying dragons, flames, pearls and a banner, plus a separate bar of
 * lamps, and gives them their motion. The static fields hold the plans: named states with clips,
 * and the triggers, parameter values or clip ends that lead from one state to another. Build makes
 * the scene objects, attaches a StateMachine with a plan to the moving ones and returns a
 * SuvalricAnimatorController holding the machines and the banner. Clips find their targets by
 * child name, so names in Build and in the plans must agree. Some clips call back at a set time
 * through a SuvalricAnimatorInvoke.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Builds the stage with its dragons, and the bar of lamps.</summary>
static class SuvalricStage
{
    /// <summary>
    /// Size of the stage. Positions count from its middle, so the side edges lie at -314 and 314,
    /// and a dragon has to slide well beyond them to be out of sight.
    /// </summary>
    const float Width = 628,
        Height = 118;

    /// <summary>
    /// State names that are used more than once, in declarations and in transitions, which must
    /// match to the letter.
    /// </summary>
    const string Idle = "Suvalric_Bar_Idle_Aniamtion",
        Away = "Away",
        Here = "Here";

    /// <summary>
    /// These must stay above Lamps: static fields are set in the order they are written, and
    /// PlanLamps reads both. Placed lower, they would still hold their default value when the lamp
    /// clips are made.
    /// </summary>
    static readonly SKColorF Dark = new(0.2f, 0.1f, 0.1f),
        White = new(1, 1, 1);

    /// <summary>Turned to the left, where the other one is.</summary>
    static readonly Motion Facing = static (pose, _) => pose.Scale(-1, 1);

    /// <summary>
    /// Made by a method because its states come from tables, not from one chain of calls.
    /// </summary>
    static readonly Controller Lamps = PlanLamps();

    /// <summary>
    /// The picture slides 120 to either side and is 130 wider than the stage on each side, so its
    /// edge stays hidden with 10 to spare. A wider slide needs a wider picture in Build. The bonus
    /// skies slide less but loop much faster, 2.4 and 0.8 seconds against 30.
    /// </summary>
    static readonly Controller Clouds = new Controller()
        .State(
            "Calm",
            new Clip(30, loops: true)
                .Move("Picture", Motions.Slide(-120, 0, 120))
                .Move("Picture", Motions.Color(new(0.75f, 0.75f, 0.9f), new(0.75f, 0.75f, 0.9f)))
        )
        .State(
            "BG_Y",
            new Clip(2.4f, loops: true)
                .Move("Picture", Motions.Slide(-30, 0, 30))
                .Move("Picture", Motions.Color(new(1, 0.8f, 0.5f), new(1, 0.55f, 0.3f)))
        )
        .State(
            "BG_Rai",
            new Clip(0.8f, loops: true)
                .Move("Picture", Motions.Slide(-14, 0, 14))
                .Move("Picture", Motions.Color(new(1, 0.95f, 0.6f), new(1, 0.35f, 0.3f)))
        )
        .On("BG_Y", to: "BG_Y")
        .On("BG_Rai", to: "BG_Rai")
        .On("Exit", to: "Calm");

    /// <summary>
    /// In Race both fly to the right: Red moves from 0.4 to 4.8 seconds and fades at 5, Green from
    /// 1.2 to 6 and fades at 6.2, so each fade follows its flight. Fire_O brings them face to face
    /// at -112 and 112, calls EventInvoke1 at 0.9 and runs on into Duel, which loops until a
    /// trigger comes. Fire_O ends, Duel holds and RB starts at the same 112; change it in one place
    /// only and the dragons jump.
    /// </summary>
    static readonly Controller Race = new Controller()
        .State(
            "Race",
            new Clip(9, loops: true)
                .Move("Red", Motions.Slide(-520, 4, 560, -6), 0.4f, 4.4f)
                .Move("Green", Motions.Slide(-560, -8, 540, 6), 1.2f, 4.8f)
                .Move("Green", Motions.Fade(1, 0), 6.2f, 0.1f)
                .Move("Red", Motions.Fade(1, 0), 5, 0.1f)
        )
        .State(
            "Fire_O",
            new Clip(1.2f)
                .Move("Red", Motions.Slide(-480, 0, -112, 0, Eases.Out), length: 0.5f)
                .Move("Green", Facing)
                .Move("Green", Motions.Slide(480, 0, 112, 0, Eases.Out), length: 0.5f)
                .Move(Motions.Shake(4, 6), 0.5f)
                .At<SuvalricAnimatorInvoke>(0.9f, static invoke => invoke.EventInvoke1())
        )
        .State(
            "Duel",
            new Clip(1.6f, loops: true)
                .Move("Red", Motions.Slide(-112, 0, -112, 0))
                .Move("Green", Motions.Slide(112, 0, 112, 0))
                .Move("Red", Motions.Pulse(0.07f), 0, 0.8f)
                .Move("Green", Facing)
        )
        .State(
            "RB",
            new Clip(0.5f).Move("Red", Motions.Slide(-112, 0, -560, 60)).Move("Green", Facing).Move("Green", Motions.Slide(112, 0, 560, 60))
        )
        .State(Away, new Clip(1, loops: true).Move(Motions.Fade(0, 0)))
        .On("Fire_O", to: "Fire_O")
        .On("RB", to: "RB")
        .On("Exit", to: "Race")
        .AtEnd(from: "Fire_O", to: "Duel")
        .AtEnd(from: "RB", to: Away);

    /// <summary>Comes in, stays, breathes or howls, and leaves.</summary>
    static readonly Controller Visitor = new Controller()
        .State(Away, new Clip(1, loops: true).Move(Motions.Fade(0, 0)))
        .State("In", new Clip(0.9f).Move(Motions.Slide(-520, 20, 0, 0, Eases.Out)))
        .State(Here, new Clip(2.8f, loops: true).Move(Motions.Slide(0, 0, 0, 10, Eases.Hump)))
        .State("Fire", new Clip(0.45f).Move(Motions.Pulse(0.1f)))
        .State("Howl", new Clip(0.7f).Move(Motions.Shake(6, 9)).Move(Motions.Pulse(0.22f)))
        .State("SpExit", new Clip(0.15f))
        .State("Exit", new Clip(0.7f).Move(Motions.Slide(0, 0, 560, 40, Eases.In)))
        .On("In", to: "In")
        .On("Fire", to: "Fire")
        .On("Howl", to: "Howl")
        .On("SpExit", to: "SpExit")
        .On("Exit", to: "Exit")
        .AtEnd(from: "In", to: Here)
        .AtEnd(from: "Fire", to: Here)
        .AtEnd(from: "Howl", to: Here)
        .AtEnd(from: "SpExit", to: Here)
        .AtEnd(from: "Exit", to: Away);

    /// <summary>What the golden dragon breathes. The order of the stops comes out of it.</summary>
    static readonly Controller Breath = new Controller()
        .State(Away, new Clip(1, loops: true).Move(Motions.Fade(0, 0)))
        .State(
            "Fire",
            new Clip(0.6f)
                .Move(Motions.Scale(0.3f, 1.1f, Eases.Out))
                .Move(Motions.Slide(-50, 0))
                .Move(Motions.Fade(1, 0), 0.35f)
                .At<SuvalricAnimatorInvoke>(0.3f, static invoke => invoke.EventInvoke1())
        )
        .State(
            "Howl",
            new Clip(0.9f)
                .Move(Motions.Scale(0.3f, 1.6f, Eases.Out))
                .Move(Motions.Slide(-50, 0))
                .Move(Motions.Shake(5, 8))
                .Move(Motions.Fade(1, 0), 0.6f)
                .At<SuvalricAnimatorInvoke>(0.45f, static invoke => invoke.EventInvoke1())
        )
        .State("SpExit", new Clip(0.15f).Move(Motions.Fade(0, 0)).At<SuvalricAnimatorInvoke>(0.1f, static invoke => invoke.EventInvoke2()))
        .On("Fire", to: "Fire")
        .On("Howl", to: "Howl")
        .On("SpExit", to: "SpExit")
        .On("Exit", to: Away)
        .AtEnd(from: "Fire", to: Away)
        .AtEnd(from: "Howl", to: Away)
        .AtEnd(from: "SpExit", to: Away);

    /// <summary>
    /// A single state without a loop or a way out: the dragon crosses once, growing by a quarter,
    /// and calls EventInvoke1 a tenth of a second before the clip ends.
    /// </summary>
    static readonly Controller Flyby = new Controller().State(
        "Fly",
        new Clip(1.9f)
            .Move(Motions.Slide(-560, -10, 580, 16))
            .Move(Motions.Scale(1, 1.25f))
            .At<SuvalricAnimatorInvoke>(1.8f, static invoke => invoke.EventInvoke1())
    );

    /// <summary>
    /// Shared by the flames of all rows; Fires gives each flame's machine its own speed.
    /// </summary>
    static readonly Controller Burning = new Controller().State("Burn", new Clip(0.7f, loops: true).Move(Motions.Pulse(0.09f)));

    /// <summary>
    /// Follows the number in Index: 1 lights a dim pearl, 0 dims a lit one. Because each change
    /// names the state it starts from, a pearl that is already lit does not flash again while Index
    /// stays 1.
    /// </summary>
    static readonly Controller Pearl = new Controller()
        .State("Dim", new Clip(1, loops: true).Move(Motions.Color(Dark, Dark)))
        .State("Lit", new Clip(0.35f).Move(Motions.Pulse(0.6f)).Move(Motions.Color(White, White)))
        .When("Index", Compare.Equal, 1, to: "Lit", from: "Dim")
        .When("Index", Compare.Equal, 0, to: "Dim", from: "Lit");

    /// <summary>The row of pearls: it comes with a regular bonus, and leaves with it.</summary>
    static readonly Controller Pearls = new Controller()
        .State(Away, new Clip(1, loops: true).Move(Motions.Fade(0, 0)))
        .State(Here, new Clip(0.4f).Move(Motions.Slide(0, -40, 0, 0, Eases.Out)))
        .State("RBExit", new Clip(0.8f).Move(Motions.Slide(0, 0, 0, 90, Eases.In)).Move(Motions.Fade(1, 0), 0.4f))
        .On("In", to: Here)
        .On("RBExit", to: "RBExit")
        .AtEnd(from: "RBExit", to: Away);

    /// <summary>
    /// Pops in within 0.35 seconds, then beats twice, from 0.5 to 1.0 and from 1.1 to 1.6, and
    /// rests for the last 0.8.
    /// </summary>
    static readonly Controller Words = new Controller().State(
        "Write",
        new Clip(2.4f).Move(Motions.Pop(0.3f), length: 0.35f).Move(Motions.Pulse(0.06f), 0.5f, 0.5f).Move(Motions.Pulse(0.06f), 1.1f, 0.5f)
    );

    public static SuvalricAnimatorController Build(SceneObject root, SuvalricGameController controller)
    {
        var stage = root.Child("Stage").At(0, 223, Width, Height);
        // Cuts off what lies outside the stage, which is what hides waiting dragons. A visitor is
        // 288 wide, so at -520 its right edge is at -376, beyond the stage's edge at -314.
        stage.Add(new Group { Clips = true, Rounding = 10 });
        var sky = stage.Child("Sky").Fill();
        sky.Child("Picture")
            .At(0, 0, Width + 260, Height + 16)
            .Draw(
                Look.Get("Suvalric sky", static () =>
                    new Sprite(Width + 260, Height + 16, static canvas =>
                        SuvalricCabinet.Storm(canvas, SKRect.Create(Width + 260, Height + 16), isBonus: false)
                    )
                )
            );
        // Race moves these two by the names Red and Green, so the machine sits on their parent and
        // not on the dragons.
        var race = stage.Child("Race").Fill();
        Dragon(race, "Red", SuvalricDragon.Red, 0.72f);
        Dragon(race, "Green", SuvalricDragon.Green, 0.72f);
        // One row of flames for each number from 1 to 7, so the entry at index 0 is for screen 1.
        // ToArray makes the rows here and now, which puts them after the race and before the
        // visitors among the stage's children.
        var fires = Enumerable.Range(1, 7).Select(screen => new SuvalricAnimatorInfo(screen, Fires(stage, screen))).ToArray();
        // The three visitors share the Visitor plan but have a machine each, so one can come in
        // while the others stay away.
        var (green, gold, body) = (
            Visit(stage, "Regular", SuvalricDragon.Green),
            Visit(stage, "Golden regular", SuvalricDragon.Gold),
            Visit(stage, "Big", SuvalricDragon.Gold)
        );
        // Moves the big dragon left to make room for its breath. It is 288 wide, so its right edge
        // comes to 84, and the box of the breath, 180 wide around 168, begins at 78: the two
        // overlap by 6.
        body.Owner.At(-60, 0, body.Owner.Size.X, body.Owner.Size.Y);
        // The breath is an object of its own beside the big dragon, with its own machine. Both
        // plans know Fire, Howl, SpExit and Exit, but only the breath's clips call back, so it is
        // the one that sets the timing.
        var front = stage.Child("Front").At(168, -4, 180, 84);
        front.Draw(Look.Get("Suvalric breath", static () => new Sprite(180, 84, static canvas =>
                {
                    canvas.Shape(
                        "M0 42 C40 30 60 2 110 6 C150 4 176 20 180 38 C168 34 160 38 154 44 C166 46 172 54 174 64 C156 58 146 66 130 76 C92 84 56 60 0 46 Z",
                        Palette.Of(0xFF7A1A),
                        Palette.Of(0xE01A10)
                    );
                    canvas.Shape(
                        "M0 43 C40 36 66 20 104 22 C132 20 146 30 150 42 C138 42 130 48 128 58 C96 66 60 54 0 45 Z",
                        Palette.Of(0xFFF4B0),
                        Palette.Of(0xFFB02A)
                    );
                })));
        var flyby = Dragon(stage, "Golden", SuvalricDragon.Gold, 0.9f);
        // Flyby calls EventInvoke1, so the dragon needs this receiver. It is added by hand because
        // the machine is attached further down without the help of Machine.
        flyby.Add(new SuvalricAnimatorInvoke());
        var row = stage.Child("Pearls").Fill();
        // Subtracting 3.5 centres the eight pearls: the first stands at -119, the last at 119. The
        // array matters, as the pearls are gone through twice, here to be drawn and below to get
        // their machines; a lazy query would call Child again the second time.
        var pearls = Enumerable.Range(0, 8).Select(place => row.Child($"Pearl {place}").At((place - 3.5f) * 34, -42, 22, 22)).ToArray();
        foreach (var pearl in pearls)
            pearl.Draw(
                Look.Get("Suvalric pearl", static () => new Sprite(22, 22, static canvas => canvas.Ball(11, 11, 10, Palette.Of(0xFFB43A))))
            );
        var dusk = stage.Child("Banner").Fill();
        // Whoever flies there steps back behind the words.
        dusk.Draw(
            Look.Get("Suvalric dusk", static () =>
                new Sprite(Width, Height, static canvas =>
                    canvas.Glow(SKRect.Create(70, 20, Width - 140, Height - 40), 39, Palette.Of(0x12060C).WithAlpha(215), 16)
                )
            )
        );
        var banner = dusk.Write("", Styles.Title.Sized(54) with { Smallest = 28 });
        banner.Owner.Add(new StateMachine { Controller = Words });
        // Both start switched off. Their plans have no Away state to hide in, unlike those of the
        // visitors and the row of pearls.
        banner.Owner.Active = flyby.Active = false;
        // Hangs on root and not on the stage, so the stage's clipping does not touch it.
        var bar = root.Child("Bar").At(0, 146, 632, 18);
        // Odd and Even count the lamps from one, while first counts from zero: Odd draws lamps 0,
        // 2, 4 and so on, Even 1, 3, 5. The lamp clips look for these two names.
        foreach (var (name, first) in ((string, int)[])[("Odd", 0), ("Even", 1)])
            bar.Child(name)
                .Fill()
                .Draw(Look.Get($"Suvalric bar {first}", () => new Sprite(632, 18, canvas =>
                        {
                            // 26 lamps in all, 13 to a picture. The last stands at 12 + 25 * 24.3
                            // = 619.5 and reaches 627.5, just inside the 632. They are white so
                            // that the colour comes from the clips.
                            for (var i = first; i < 26; i += 2)
                                canvas.Ball(12 + i * 24.3f, 9, 8, SKColors.White);
                        })));
        return root.Add(
            new SuvalricAnimatorController
            {
                Controller = controller,
                _777BarSymbolRank = SlotModule_SymbolRank.King | SlotModule_SymbolRank.Queen,
                Banner = banner,
                _AnimatorInfo = fires,
                _BarEffect = bar.Add(new StateMachine { Controller = Lamps }),
                _BGCloudAni = sky.Add(new StateMachine { Controller = Clouds }),
                _MGDragonAni = Machine(race, Race),
                _RBGreenDragonAni = green,
                _RBGoldDragonAni = gold,
                _BBGoldDragonAni = body,
                _BBGoldDragonFrontAni = Machine(front, Breath),
                _GoldDragonAni = flyby.Add(new StateMachine { Controller = Flyby }),
                _DragonBallAni = row.Add(new StateMachine { Controller = Pearls }),
                _UIDragonBallAni = [.. pearls.Select(static pearl => pearl.Add(new StateMachine { Controller = Pearl }))],
            }
        );
    }

    /// <summary>
    /// Adds the receiver for timed calls together with the machine, so that a plan whose clips use
    /// At finds it on the same object.
    /// </summary>
    static StateMachine Machine(SceneObject item, Controller plan)
    {
        item.Add(new SuvalricAnimatorInvoke());
        return item.Add(new StateMachine { Controller = plan });
    }

    static StateMachine Visit(SceneObject stage, string name, SuvalricDragon colors) => Machine(Dragon(stage, name, colors, 0.8f), Visitor);

    /// <summary>Waves run through it as it flies.</summary>
    static SceneObject Dragon(SceneObject parent, string name, SuvalricDragon colors, float size)
    {
        const int phases = 6;
        // The drawing measures 360 by 150 at size 1; at 0.72 the dragon is about 259 by 108.
        var item = parent.Child(name).At(0, 0, 360 * size, 150 * size);
        // The phases run down from 1 through 5/6 to 1/6. Without the cast to float the division
        // would be between whole numbers and give 0, so all six pictures would be the same.
        Sprite[] flight = [.. Enumerable.Range(0, phases).Select(phase => colors.InFlight($"{colors.Body}", 1 - phase / (float)phases))];
        // The flapping runs on a child with its own machine, so it goes on undisturbed while
        // another plan slides, shakes or scales the dragon itself.
        var body = item.Child("Body").Fill();
        body.Draw(flight[0]);
        body.Add(new StateMachine { Controller = new Controller().State("Fly", new Clip(0.9f, loops: true).Move(Motions.Frames(flight))) });
        return item;
    }

    /// <summary>
    /// Makes a row of as many flames as screen says and returns the machine that lifts the whole
    /// row into place within half a second.
    /// </summary>
    static StateMachine Fires(SceneObject stage, int screen)
    {
        var row = stage.Child($"Fire {screen}").Fill();
        for (var i = 0; i < screen; i++)
        {
            // Centres the row: three flames stand at -84, 0 and 84, two at -42 and 42, which is
            // why the division is by 2f. Seven reach from -285 to 285 and still fit the stage.
            // Every second flame is set off by 6.
            var flame = row.Child("Flame").At((i - (screen - 1) / 2f) * 84, -26 - i % 2 * 6, 66, 80);
            flame.Draw(SuvalricCabinet.Flame(isGreat: screen > 3));
            // Speeds of 0.8, 1.05 and 1.3 in turn keep neighbouring flames from beating together.
            flame.Add(new StateMachine { Controller = Burning, Speed = 0.8f + i % 3 * 0.25f });
        }

        // The row stays hidden until its object is made active.
        row.Active = false;
        return row.Add(
            new StateMachine { Controller = new Controller().State("Rise", new Clip(0.5f).Move(Motions.Slide(0, -90, 0, 0, Eases.Out))) }
        );
    }

    /// <summary>
    /// Lays out the lamp states in two groups: shows, which a trigger starts from any state, and
    /// bonuses, which a number starts, but only from Idle.
    /// </summary>
    static Controller PlanLamps()
    {
        var plan = new Controller().State(
            Idle,
            new Clip(2.4f, loops: true)
                .Move("Odd", Motions.Color(Dark, new(0.5f, 0.2f, 0.1f)))
                .Move("Even", Motions.Color(new(0.5f, 0.2f, 0.1f), Dark))
        );
        (string Trigger, string State, float Beat, SKColorF One, SKColorF Other)[] shows =
        [
            ("Fire", "Suvalric_Fire_Animation", 0.5f, new(1, 0.55f, 0.1f), Dark),
            ("BigFire", "Suvalric_BigFire_Animation", 0.18f, new(1, 0.15f, 0.05f), new(1, 0.7f, 0.2f)),
            ("GoldDragon", "GoldDragon", 0.12f, new(1, 0.85f, 0.2f), White),
            ("777Bar", "777Bar", 0.1f, new(1, 0.1f, 0.2f), new(1, 0.9f, 0.2f)),
            ("BlackBar", "BlackBar", 0.2f, White, new(0.2f, 0.2f, 0.4f)),
            ("BBWin", "BBWin", 0.2f, new(1, 0.9f, 0.2f), new(1, 0.4f, 0.1f)),
            ("BBWin2", "BBWin2", 0.1f, new(0.3f, 1, 0.5f), White),
            ("RBWin", "RBWin", 0.2f, new(0.3f, 1, 0.6f), Dark),
            ("BBFireA", "BBFireA", 0.3f, new(0.4f, 0.6f, 1), Dark),
            ("BBFireB", "BBFireB", 0.15f, new(1, 0.3f, 0.9f), new(0.3f, 1, 1)),
            ("1G", "1G", 1.6f, White, White),
        ];
        // State and On change plan itself, so what they return can be dropped. A trigger and its
        // state may differ in name: Fire leads to Suvalric_Fire_Animation.
        foreach (var (trigger, state, beat, one, other) in shows)
            plan.State(state, Chase(beat, one, other)).On(trigger, to: state);
        plan.On("Exit", to: Idle);
        (string Parameter, int Value, string State, SKColorF Color)[] bonuses =
        [
            ("BB", 1, "Suvalric_NGToBB_Animation", new(1, 0.8f, 0.2f)),
            ("BB", 2, "Suvalric_GDToBB_Animation", new(1, 0.95f, 0.5f)),
            ("RB", 1, "Suvalric_ToRB_Animation", new(0.3f, 0.9f, 0.6f)),
            ("RB", 2, "Suvalric_BBToRB_Animation", new(0.5f, 0.9f, 0.3f)),
            ("RB", 3, "Suvalric_GDToRB_Animation", new(0.9f, 0.9f, 0.4f)),
        ];
        // Starting only from Idle keeps a bonus value from breaking into a running show. The pair
        // decides: BB at 1 and RB at 1 lead to different states.
        foreach (var (parameter, value, state, color) in bonuses)
            plan.State(state, Chase(0.8f, color, Dark)).When(parameter, Compare.Equal, value, to: state, from: Idle);
        return plan;
    }

    /// <summary>
    /// The two halves of the bar swap colours against each other. A beat is half the loop, so 0.5
    /// gives a clip of one second. With the same colour twice, as for 1G, the lamps shine steadily.
    /// </summary>
    static Clip Chase(float beat, SKColorF one, SKColorF other) =>
        new Clip(beat * 2, loops: true).Move("Odd", Motions.Color(one, other)).Move("Even", Motions.Color(other, one));
}
