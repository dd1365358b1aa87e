/*
 * Builds the effects seen over a slot's window when symbols win, and registers them by name. Add
 * hands Effects one builder per name; a builder makes an item's children and then plays it once
 * under a controller. Clips address those children by name, so a child renamed in a builder must
 * be renamed in its clips too. Controllers are static and handed to each item of their kind, while
 * what differs between items lives on the items. Static fields are set in the order they are
 * written, so Steps has to stay above Hits and Stepping, which read it.
 */
namespace SlotModule;

/// <summary>The effects that a slot machine plays on its window, beside those that every game has.</summary>
public static class WinEffects
{
    /// <summary>A winning symbol steps forward on gold, and moves.</summary>
    public const string Win = "SymbolWin";

    /// <summary>A blow of light on a symbol.</summary>
    public const string Hit = "SymbolHit";

    /// <summary>The effect of one symbol that lies over several reels.</summary>
    public const string Big = "BigSymbol";

    /// <summary>The words of a win of the whole window.</summary>
    public const string Banner = "KindOfKind";

    /// <summary>Diamonds, and how many.</summary>
    public const string Gems = "HeartTimeGet",
        GemFlight = "CollectDimond";

    /// <summary>The ways in which a symbol steps out of its cell when its line is shown.</summary>
    public const string Leap = "SymbolLeap",
        Turn = "SymbolTurn",
        Swing = "SymbolSwing",
        Swell = "SymbolSwell",
        Dive = "SymbolDive",
        Roll = "SymbolRoll",
        Rise = "SymbolRise",
        Shiver = "SymbolShiver";

    /// <summary>What scatters and wild symbols do when their line is shown.</summary>
    public const string Ring = "SymbolRing",
        Star = "SymbolStar";

    /// <summary>
    /// Exit is both the trigger that asks an effect to leave and, in Leaving, the state that it
    /// then enters; Over is the state in which a controller comes to rest. Tile and Inner are names
    /// of children that StepOut makes.
    /// </summary>
    const string Exit = "Exit",
        FrameExit = "FrameExit",
        Over = "Over",
        Tile = "Tile",
        Inner = "Symbol";

    /// <summary>
    /// In seconds. The frame-only state in Stepping uses it too, so a covered symbol's frame lasts
    /// as long as an uncovered symbol's whole step.
    /// </summary>
    const float StepTime = 0.95f;

    /// <summary>What symbols do when their line is shown: each steps out of its cell in its own way.</summary>
    static readonly Dictionary<string, Clip> Steps = new()
    {
        [Leap] = new Clip(StepTime)
            .Move(Inner, Motions.Slide(0, 0, 0, 26, Eases.Hump), 0.1f, 0.35f)
            .Move(Inner, Motions.Pulse(0.2f), 0.5f, 0.4f),
        [Turn] = new Clip(StepTime).Move(Inner, Motions.Flip(), 0.1f, 0.55f).Move(Inner, Motions.Pulse(0.15f), 0.65f, 0.3f),
        [Swing] = new Clip(StepTime).Move(Inner, Motions.Swing(15), 0.1f, 0.45f).Move(Inner, Motions.Swing(9), 0.55f, 0.4f),
        [Swell] = new Clip(StepTime).Move(Inner, Motions.Pulse(0.3f), 0.1f, 0.42f).Move(Inner, Motions.Pulse(0.18f), 0.55f, 0.35f),
        [Dive] = new Clip(StepTime)
            .Move(Inner, Motions.Scale(1.9f, 1, Eases.Back), length: 0.5f)
            .Move(Inner, Motions.Swing(6), 0.55f, 0.4f),
        [Roll] = new Clip(StepTime).Move(Inner, Motions.Spin(360, Eases.InOut), 0.1f, 0.65f).Move(Inner, Motions.Pulse(0.15f), 0.7f, 0.28f),
        [Rise] = new Clip(StepTime)
            .Move(Inner, Motions.Slide(0, -130, ease: Eases.Back), length: 0.5f)
            .Move(Inner, Motions.Pulse(0.18f), 0.55f, 0.4f),
        [Shiver] = new Clip(StepTime).Move(Inner, Motions.Shake(8, 5), 0.1f, 0.5f).Move(Inner, Motions.Pulse(0.22f), 0.55f, 0.4f),
        [Ring] = new Clip(StepTime)
            .Move(Inner, Motions.Pulse(0.25f), 0.1f, 0.4f)
            .Move(Inner, Motions.Pulse(0.25f), 0.5f, 0.4f)
            .At(0.1f, Sparkle),
        [Star] = new Clip(StepTime)
            .Move(Inner, Motions.Flip(), 0.1f, 0.5f)
            .Move(Inner, Motions.Pulse(0.25f), 0.6f, 0.35f)
            .At(0.1f, Sparkle)
            .At(0.5f, Sparkle),
    };

    /// <summary>The effects for plain symbols, among which titles choose.</summary>
    public static readonly string[] Hits = [.. Steps.Keys.Where(static name => name is not (Ring or Star))];

    /// <summary>
    /// The symbol's three moves follow each other without a gap and fill the clip: a pulse to 0.5,
    /// a swing to 0.5 + 0.7 = 1.2, and a pulse to 1.2 + 0.4 = 1.6. A change to one length means
    /// moving the later starts and the clip's length with it.
    /// </summary>
    static readonly Controller Dancing = Leaving(
        new Clip(1.6f)
            .Move("Tile", Motions.Pop(0.8f), length: 0.25f)
            .Move("Rays", Motions.Spin(40))
            .Move("Symbol", Motions.Pulse(0.16f), length: 0.5f)
            .Move("Symbol", Motions.Swing(7), 0.5f, 0.7f)
            .Move("Symbol", Motions.Pulse(0.12f), 1.2f, 0.4f)
    );

    /// <summary>
    /// Runs on the same children as Dancing, since StepForward builds both. The symbol is at rest
    /// from 1.6 + 0.5 = 2.1 on, and the rays have the last half second to themselves.
    /// </summary>
    static readonly Controller Towering = Leaving(
        new Clip(2.6f)
            .Move("Tile", Motions.Pop(0.7f), length: 0.35f)
            .Move("Rays", Motions.Spin(50))
            .Move("Symbol", Motions.Pop(0.4f), length: 0.45f)
            .Move("Symbol", Motions.Swing(5), 0.5f, 1.1f)
            .Move("Symbol", Motions.Pulse(0.08f), 1.6f, 0.5f)
            .At(0.1f, Sparkle)
            .At(1.5f, Sparkle)
    );

    /// <summary>
    /// The light has faded at 0.6, before the clip ends at 0.7. Then Leaving fades what is left,
    /// the frame, for 0.15 more, so an undisturbed blow takes 0.85 seconds at normal speed.
    /// </summary>
    static readonly Controller Struck = Leaving(
        new Clip(0.7f)
            .Move("Edge", Motions.Scale(1.4f, 1), length: 0.25f)
            .Move("Light", Motions.Scale(0.3f, 1.3f), length: 0.45f)
            .Move("Light", Motions.Fade(1, 0), length: 0.6f)
    );

    /// <summary>
    /// Adds to each step the frame, tile and light that they have in common, and a second path for
    /// covered symbols. OnlyFrame is the name of a trigger and of the state it leads to; there the
    /// tile, which holds the picture, is kept at zero alpha. That path leaves through FrameExit and
    /// not through Exit, because Exit fades the item without holding the tile down, and the picture
    /// could show again for its last 0.15 seconds.
    /// </summary>
    static readonly Dictionary<string, Controller> Stepping = Steps.ToDictionary(
        static step => step.Key,
        static step =>
            Leaving(
                    step.Value.Move("Edge", Motions.Scale(1.3f, 1), length: 0.25f)
                        .Move(Tile, Motions.Pop(0.8f), length: 0.2f)
                        .Move("Light", Motions.Scale(0.4f, 1.1f), length: 0.5f)
                )
                // Where something else covers the symbol, its picture stays away to the end.
                .State(
                    SymbolHitScript.OnlyFrame,
                    new Clip(StepTime).Move(Tile, Motions.Fade(0, 0)).Move("Edge", Motions.Pulse(0.06f), length: 0.5f)
                )
                .State(FrameExit, new Clip(0.15f).Move(Tile, Motions.Fade(0, 0)).Move(Motions.Fade(1, 0)), static () =>
                    new EffectStateExit()
                )
                .On(SymbolHitScript.OnlyFrame, from: "Play", to: SymbolHitScript.OnlyFrame)
                .On(SymbolHitScript.ImageAndFrame, from: SymbolHitScript.OnlyFrame, to: "Play")
                .On(Exit, from: SymbolHitScript.OnlyFrame, to: FrameExit)
                .AtEnd(from: SymbolHitScript.OnlyFrame, to: FrameExit)
                .AtEnd(from: FrameExit, to: Over)
    );

    /// <summary>
    /// Idle loops and has no transition at its end, so the banner stays until Exit is triggered.
    /// Exit is answered from Idle, not from Show. The length of Show, 0.6, is repeated in Announce
    /// as the time for counting the amount, and the two should change together.
    /// </summary>
    static readonly Controller Announcing = new Controller()
        .State(
            "Show",
            new Clip(0.6f)
                .Move(Motions.Fade(0, 1), length: 0.15f)
                .Move("Ribbon", Motions.Scale(1.5f, 1), length: 0.3f)
                .Move("Medal", Motions.Pop(), 0.1f, 0.4f)
                .Move("Words", Motions.Pop(0.3f), 0.15f, 0.4f)
                .At(0.2f, Sparkle),
            static () => new EffectStateEnter()
        )
        .State(
            "Idle",
            new Clip(8, loops: true).Move("Rays", Motions.Spin(90)).Move("Medal", Motions.Swing(5)).At(1, Sparkle).At(3, Sparkle)
        )
        .State(HighScoreState.BannerLeaves, new Clip(0.3f).Move(Motions.Fade(1, 0)).Move("Words", Motions.Scale(1, 1.3f)), static () =>
            new HighScoreState()
        )
        .State(Over, new Clip(0).Move(Motions.Fade(0, 0)))
        .AtEnd(from: "Show", to: "Idle")
        .On(Exit, from: "Idle", to: HighScoreState.BannerLeaves)
        .AtEnd(from: HighScoreState.BannerLeaves, to: Over);

    /// <param name="root">Holds the scene's effects.</param>
    /// <param name="cell">The size of a symbol.</param>
    public static void Add(SceneObject root, Vector2 cell)
    {
        // Each pass has its own name variable, so each builder keeps its own key and finds its own
        // controller when it runs. The lookup can't miss, as Stepping is made from the same keys.
        foreach (var name in Steps.Keys)
            Effects.Add(root, name, item => StepOut(item, cell, Stepping[name]));
        Effects.Add(root, Win, item => StepForward(item, cell, Dancing, inset: 8));
        // A negative inset lets the picture reach 8 beyond the cell on each side: in a cell 100
        // wide it is 116 wide, where Win's is 84.
        Effects.Add(root, Big, item => StepForward(item, cell, Towering, inset: -8));
        Effects.Add(root, Hit, item => Strike(item, cell));
        AddBanner(root, Banner, static source => new KindOfKindEffect { AudioSource = source });
        SymbolChoice.AddEffects(root);
        Effects.Add(root, HallFrame.Effect, HallFrame.Build);
        Effects.Add(root, GemFlight, static item => Effects.Fly(item, Look.Emoji("💎", 44)));
        Effects.Add(root, Gems, static item =>
        {
            // Has to come first, because the next step counts on finding a child named "Text" to
            // put the diamond beside.
            Effects.ShowAmount(item);
            item.FindObject("Text")!.Emoji("💎", -130, 0, 80, shadow: true);
        });
    }

    /// <summary>Adds the banner of a whole window once more, for titles that know it by a name of their own.</summary>
    public static void AddBanner(SceneObject root, string name, Func<AudioSource, KindOfKindEffect> make) =>
        Effects.Add(root, name, item => Announce(item, make));

    static void StepForward(SceneObject item, Vector2 cell, Controller controller, float inset)
    {
        item.Size = cell;
        var tile = item.Child("Tile").Fill(3, 3, 3, 3);
        tile.Draw(Look.WinTile);
        // The rays lie in this clipping group so that the turning sunburst is cut off at the
        // tile's rounded corners.
        var inside = tile.Child("Inside").Fill(5, 5, 5, 5);
        inside.Add(new Group { Clips = true, Rounding = 9 });
        var rays = inside.Child("Rays").At(0, 0).Draw(Look.Sunburst);
        (rays.IsLight, rays.Alpha) = (true, 0.55f);
        // A child of the item and not of the clipped group, so the symbol may grow past the tile
        // when it pulses or swings.
        item.ShowSymbol(item.Child("Symbol").Fill(inset, inset, inset, inset));
        item.Child("Sparks").Add(new Burst(BurstStyles.Sparks));
        item.PlayOnce(new AnimationEffect(), controller);
    }

    static void StepOut(SceneObject item, Vector2 cell, Controller controller)
    {
        item.Size = cell;
        // Stands outside the clipped tile and is 1.7 times the cell, so it spills over by 0.35 of
        // a cell on each side. The shine below is inside the tile and is cut off at its edge.
        var light = item.Child("Light").At(0, 0, cell.X * 1.7f, cell.Y * 1.7f).Draw(Look.Light);
        light.IsLight = true;
        var inside = item.Child(Tile).Fill(5, 5, 5, 5);
        // Here the symbol itself is inside the clipping group, unlike in StepForward. Rise depends
        // on it: the picture starts 130 below its place and comes into view through the tile's
        // edge.
        inside.Add(new Group { Clips = true, Rounding = 12 });
        var ground = inside.Child("Ground").Fill().Draw(Look.HitTile);
        var shine = inside.Child("Shine").At(0, 0, cell.X * 1.2f, cell.Y * 1.2f).Draw(Look.Light);
        (shine.IsLight, shine.Alpha) = (true, 0.4f);
        var symbol = inside.Child(Inner).Fill(1, 1, 1, 1).Add(new Image { KeepsShape = true });
        item.Child("Edge").Fill().Draw(Look.WinFrame);
        item.Child("Sparks").Add(new Burst(BurstStyles.Sparks));
        item.Add(new SymbolPicture { Image = symbol, Ground = [light, ground] });
        // Its OnlyFrame and ImageAndFrame are the triggers that the controllers in Stepping
        // answer, so this builder and those controllers belong together.
        item.Add(new SymbolHitScript());
        item.PlayOnce(new AnimationEffect(), controller);
    }

    /// <summary>
    /// Carries no picture of the symbol, only a frame and a light. A player that hides the reels'
    /// symbols while effects run would leave the cell without one.
    /// </summary>
    static void Strike(SceneObject item, Vector2 cell)
    {
        item.Size = cell;
        item.Child("Edge").Fill().Draw(Look.WinFrame);
        item.Glow("Light", cell.X * 1.6f, cell.Y * 1.6f, Palette.Of(0xFFD98A));
        item.PlayOnce(new AnimationEffect(), Struck);
    }

    static void Announce(SceneObject item, Func<AudioSource, KindOfKindEffect> make)
    {
        item.Size = new Vector2(880, 500);
        item.Child("Shade").Fill(26, 26, 26, 26).Draw(Look.Shade);
        item.Child("Rays").At(0, 105).Draw(Look.Sunburst).IsLight = true;
        var ribbon = item.Child("Ribbon").At(0, -70, Look.Ribbon.Size.X, Look.Ribbon.Size.Y);
        ribbon.Draw(Look.Ribbon);
        // The with expression makes a changed copy, so the style that the other effects share
        // stays as it is.
        item.Child("Sparks").At(0, 105).Add(new Burst(BurstStyles.Sparks with { Speed = 620, Life = 1.4f }));
        var medal = item.Child("Medal").At(0, 105, 220, 220);
        medal.Draw(Look.Medal);
        // The medal is 220 wide, and 34 off each side leaves 152 for the symbol.
        item.ShowSymbol(medal.Child("Symbol").Fill(34, 34, 34, 34));
        var words = item.Child("Words").At(0, -70, 860, 180);
        // Both lines start empty; the handlers below fill them once the banner is told its wording
        // and its score.
        var title = words.Child("Title").At(0, 40, 800, 74).Write("", Styles.Title.Sized(56));
        var amount = words.Child("Amount").At(0, -32, 800, 84).Write("", Styles.Golden.Sized(68));
        // Around a narrow window there are amounts to be read: it reaches over the frame, and no further.
        item.Resized.To(ribbon, r =>
        {
            // An item 500 wide gives a ribbon of 560, if the ribbon's own width allows it, and
            // lines of 560 - 140 = 420, which leaves 70 free at each end. Only widths change;
            // heights stay.
            var width = Math.Min(Look.Ribbon.Size.X, item.Size.X + 60);
            r.Size = r.Size with { X = width };
            foreach (var line in (Label[])[title, amount])
                line.Owner.Size = line.Owner.Size with { X = width - 140 };
        });
        var banner = item.PlayOnce(make(item.Add(new AudioSource { Group = HouseSounds.SoundGroup })), Announcing);
        // As long as the Show state, so an amount that starts with the banner is complete when
        // Idle begins. A score of 500 counts from 0 to 500 in this time; if IsCounted is set it
        // runs from 500 to 500 and is thus whole from the start.
        banner._StartDuration = 0.6f;
        banner._OnStringKey.To(title, static (label, key) => label.Text = Wording.Of(key));
        // Whenever the player sends it away, it leaves with the whole amount.
        banner._OnScore.To(banner, (b, score) => b.Run(Motions.Count(b.IsCounted ? score : 0, score).Over(amount.Owner, b._StartDuration)));
    }

    /// <summary>
    /// The picture component sits on the item itself while its image sits on the given place.
    /// StepOut doesn't use this, because it also has to name the grounds behind its symbol.
    /// </summary>
    static void ShowSymbol(this SceneObject item, SceneObject place) =>
        item.Add(new SymbolPicture { Image = place.Add(new Image { KeepsShape = true }) });

    /// <summary>
    /// Called by clips at set times, 40 sparks a call, so Star gives 80 in all. An item without a
    /// burst is passed over silently.
    /// </summary>
    static void Sparkle(SceneObject item) => item.Find<Burst>()?.Emit(40);

    /// <summary>Plays a clip once; asked to exit, it fades before its end.</summary>
    static Controller Leaving(Clip clip) =>
        new Controller()
            .State("Play", clip, "Boost", static () => new EffectStateEnter())
            .State(Exit, new Clip(0.15f).Move(Motions.Fade(1, 0)), static () => new EffectStateExit())
            .State(Over, new Clip(0).Move(Motions.Fade(0, 0)))
            .On(Exit, from: "Play", to: Exit)
            .AtEnd(from: "Play", to: Exit)
            .AtEnd(from: Exit, to: Over);
}
