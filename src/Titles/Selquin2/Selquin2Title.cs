/*
 * Assembles one slot title from shared parts: it names the sheet and theme, paints the title
 * picture, and in Build creates the jars, lids, locks, guard, effects and players and connects
 * them by events. Selquin2GameController is the hub that the data, change and pay players are
 * given, and the reels, reconnect and bets report to it or to the fire player. Effects are put in
 * the pool by name, and the players ask for them by the same name. The change and pay players are
 * then placed in the chain ahead of the common ones. The static methods below Build make the
 * objects, sprites and clips.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the porcelain workshop has: a dragon who breathes on the window, jars that fill with what he makes of it,
/// and gilded lids.
/// </summary>
sealed class Selquin2Title : SlotTitle
{
    /// <summary>
    /// These names are used twice, once to put the effect in the pool and once in the player that
    /// asks for it, so both places must keep using the constants.
    /// </summary>
    const string Breath = "Breath",
        Flying = "Fire";

    /// <summary>
    /// The triggers and the states share the controller's constants. The guard grows more restless
    /// from state to state: a swing over 4 s, a wider one over 1.4 s, then a shake over 0.6 s.
    /// "Dragon" and "Light" are the children that Guard creates, so their names must match.
    /// </summary>
    static readonly Controller Guarding = new Controller()
        .State("Rest", new Clip(4, loops: true).Move("Dragon", Motions.Swing(2)).Move("Light", Motions.Pulse(0.1f)))
        .State(
            Selquin2GameController.Fire1,
            new Clip(1.4f, loops: true).Move("Dragon", Motions.Swing(4)).Move("Light", Motions.Pulse(0.3f))
        )
        .State(
            Selquin2GameController.Fire2,
            new Clip(0.6f, loops: true).Move("Dragon", Motions.Shake(4)).Move("Light", Motions.Scale(1.3f, 1.7f, Eases.Hump))
        )
        .On(Selquin2GameController.Fire1, to: Selquin2GameController.Fire1)
        .On(Selquin2GameController.Fire2, to: Selquin2GameController.Fire2)
        .On(Selquin2GameController.End, to: "Rest");

    public override SlotSheet Sheet => Selquin2Sheet.Sheet;

    protected override SlotTheme MakeTheme() => new Selquin2Theme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Selquin2Workshop.Picture(false), width, height, 0.5f);
        // From here on coordinates are those of the figure, with its middle at zero, so the
        // backdrop has to be painted before this call.
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-90, -84, 180, 176), 88, Selquin2Symbols.Ember.WithAlpha(150), 26);
        canvas.Thing(-4, 4, 1.3f, 0, Selquin2Symbols.Deep, Selquin2Symbols.Dragon);
    }

    /// <summary>
    /// The order counts: the guard comes before the controller that holds it, the controller before
    /// the data and the players that are given it, and the fire player before the pay player's
    /// events are tied to it.
    /// </summary>
    public override void Build(SlotParts parts)
    {
        var (item, sounds, above) = (parts.Scene.Child("Workshop").Fill(), parts.Theme.Sounds, parts.Window.Show.EffectRoot);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        // The sound is looked up when the event is told and not while building, so a misspelt name
        // goes unnoticed until that sound is due.
        void Say(SceneEvent told, string sound) => told.To(source, s => s.PlayOnce(sounds.Own[sound]));

        // The ember is kept as well, since it is where the sparks end their flight.
        var (ember, guard) = Guard(item);
        var controller = item.Add(
            new Selquin2GameController
            {
                _collectItems = Jars(item),
                _redeemItems = Lids(item),
                _locks = Locks(parts),
                _DragonBall = guard,
                _FireBallCountCondition = [1, 2],
                _JpScoreDelayTime = 3.5f,
            }
        );
        // The pay table is searched for only once the game starts. If no control with page content
        // is found, the rows stay unset and the two calls below are skipped; otherwise the rows
        // must be assigned before those calls work on them.
        parts.Managers.Starter.OnStart.To(controller, c =>
        {
            if (World.Current.Scenes.FindAll<PayTableUIControl>() is not [{ Pages.Content: { } pages }, ..])
                return;
            (c._payTableItems, c._PayTableBet) = Selquin2Paytable.Build(pages.Children[0], parts.Theme);
            c.SetPayTableMagnification();
            c.SetPayTableBet();
        });
        // An owner without bet levels is allowed; then no bet change reaches the controller from
        // here.
        if (parts.Machine.Owner.Get<BetLevelAPI>() is { } bets)
            bets.OnBet.To(controller, static (c, _) => c.ChangeSubLevel());
        var data = item.Add(new Selquin2GameData { Controller = controller });
        parts.Spin._OnStart.To(data, static (d, _) => d.SetSpinResponseSpData());
        // A free game takes its jar counts from the last roll and then updates them when shown.
        // The base game just has the controller lay out the current bet level.
        if (parts.IsFreeGame)
        {
            // The jars are put up before they are filled again.
            parts.Reconnect.LastRollEvent.To(controller, static (c, _) => c.ChangeSubLevel());
            parts.Reconnect.LastRollEvent.To(data, static (d, lastRoll) => d.ReconnectInitJpCount(lastRoll));
            parts.Reconnect.OnShown.To(controller, static c => c.JpUpdate());
        }
        else
            parts.Reconnect.OnShown.To(controller, static c => c.ChangeSubLevel());

        Flight.Add<Selquin2FireMobileProcess>(parts.EffectPool, Flying, Spark, BurstStyles.Trail, static spark =>
            spark._FlyProportion = 32
        );
        // Sparks fly in the effect layer above the window and end at the ember in the guard.
        var fires = item.Add(
            new Selquin2FirePlayer
            {
                _FireEffectName = Flying,
                _EffectRoot = above,
                _SpEffectRoot = above,
                _EndRoot = ember,
            }
        );
        Say(fires._OnAudio, "spark");
        Say(fires._OnSpAudio, "spark");
        // Each reel passes its own order on to the fire player, which sends the spark for it.
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel._OnFeatureEvent.To(fires, static (f, order) => f.PlayHint(order));
        if (parts.IsFreeGame) // where the ember burns all the time
            parts.Reconnect.OnShown.To(controller, static c => c.SpShowFire());
        else
        {
            // The count goes up when the fire player reports that a scatter's spark has stopped,
            // not when the reel stops, so the guard stirs as the spark arrives.
            fires._OnScatterFireStop.To(controller, static c => c.ScatterAddCount());
            // Sparks of the last spin may still be on their way, and don't count for this one.
            parts.Machine._OnAsked.To(fires, static f => f.CheckEffectRoot());
            fires._OnFireEffectStop.To(controller, static c => c.ResetScatterCount());
        }

        // Fetched once, so the background preparation and the breaths built by the pool share one
        // sprite. Build goes on without waiting for that preparation.
        var flames = Flames;
        Task.Run(() => Sprite.Prepare([flames]));
        Effects.Add(parts.EffectPool, Breath, breath => Breathe(breath, flames));
        // Ware burns in a golden fire, letters in a blue one.
        foreach (
            var (name, heat) in (ReadOnlySpan<(string, SKColor)>)[("Glaze", Selquin2Symbols.Ember), ("Blue glaze", Palette.Of(0x3A8AE8))]
        )
            Effects.Add(parts.EffectPool, name, ware => Fire(ware, heat));
        // Each plain symbol gets an entry that joins its rank to one of the two glaze effects
        // registered above; other kinds get none. The effect names here must be spelt as in that
        // registration.
        var change = item.Add(
            new Selquin2ChangePlayer
            {
                _EffectRoot = above,
                Controller = controller,
                _DllIndex = 0, // it is what the reels have stopped on that changes
                _DragonEffectName = Breath,
                _DragonLoopSeconds = 0.1f,
                _LoopSeconds = 0.45f,
                _EndSeconds = 0.1f,
                _ChangeEffectData =
                [
                    .. Sheet
                        .Symbols.Where(static symbol => symbol.Kind == SymbolKind.Plain)
                        .Select(symbol => new Selquin2ChangeEffectData(
                            parts.RankOf(symbol.Letter),
                            Selquin2Sheet.Ware.Contains(symbol.Letter) ? "Glaze" : "Blue glaze"
                        )),
                ],
            }
        );
        // Placed ahead of the WindowChangePlayer, so the breath and the glowing cells have their
        // turn before the common change of the window.
        parts.Chain.Before<WindowChangePlayer>(change);
        // The player listens to its own events: the start sends out the dragon's breath, and the
        // end of the breath releases the glowing cells.
        change._OnStart.To(change, static (c, response) => c.DragonPlay(response));
        change._OnDragonStop.To(change, static (c, _) => c.OtherEffectStop());
        // Say isn't used here, because the breath must stay silent when the spin is being skipped,
        // and that is asked at the moment of the event.
        change._OnDragonStart.To(source, s =>
        {
            if (!parts.Spin.Skip)
                s.PlayOnce(sounds.Own["breath"]);
        });
        Say(change._OnChagneDragonStop, "glaze");
        Say(change._OnChagneDragonSpStop, "lid");

        // One entry is made for each jar from its place. The first gives 1, 0, "selquin2.full1"
        // and "treasure 1"; the second 2, 1, "selquin2.full2" and "treasure 2". These sounds are
        // looked up now, while building, so they have to exist already. The order of Ware
        // therefore decides which jar gets which text and sound.
        var pay = item.Add(
            new Selquin2SpecialPayResultPlayer
            {
                HasOwnSound = true,
                _BigWinEffectName = WinEffects.Banner,
                _CrownTime = 1,
                _JpTime = 2,
                _CrownStopDelayTime = 0.4f,
                _JpCollectDelayTime = 0.1f,
                _JpStartWinDelayTime = 0.1f,
                _JpWinTime = 0.2f,
                Controller = controller,
                _Data =
                [
                    .. Selquin2Sheet.Ware.Select(
                        (_, place) =>
                            new Selquin2SpecialPayResultData(
                                place + 1,
                                place,
                                $"selquin2.full{place + 1}",
                                sounds.Own[$"treasure {place + 1}"]
                            )
                    ),
                ],
                _effectRoot = above,
            }
        );
        foreach (var jar in pay._Data)
            Say(jar._OnPlay, "full");
        // A jar that has cooled tells the pay player to stop what it still plays.
        foreach (var jar in controller._collectItems)
            jar._OnCool.To(pay, static p => p.StopNotNullPlay());
        parts.Chain.Before<KindOfKindPayResultPlayer>(pay);
        // The pay player and the fire player work hand in hand: pay asks for a spark to a goal and
        // names the cell, and when that spark stops, the cell comes back to Land. Without the
        // second link pay wouldn't learn that the spark has arrived.
        pay._OnJpFireShot.To(fires, static (f, goal, cell) => f.SpecialPlayHint(goal, cell));
        fires._OnSpFireStop.To(pay, static (p, _, cell) => p.Land(cell));
        Say(pay._OnLid, "lid");
        Say(pay._OnNotFull, "cool");
    }

    /// <summary>Two by two on the shelves, the best one first.</summary>
    static Selquin2CollectItem[] Jars(SceneObject item)
    {
        // The ranks lie in the order of the sheet's symbols, and symbol numbers start at 1, hence
        // the minus one where a rank is read below.
        var ranks = RandEngineProxy.ServerSymbolRank(Selquin2Sheet.Sheet);
        return
        [
            .. Selquin2Sheet.Ware.Select(
                (letter, place) =>
                {
                    // Shelf heights are measured down from the top of a 720 high screen, but
                    // objects are placed up from its middle, so 360 minus the shelf converts them.
                    // 54 is half a jar's height and sets its foot on the board: shelf 356 gives
                    // 58, shelf 566 gives -152. Two shelves with two places each hold at most four
                    // wares.
                    var (x, y) = (-573 + place % 2 * 116, 360 + 54 - Selquin2Workshop.Shelves[place / 2]);
                    return Selquin2CollectItem.Build(
                        item.Child($"Jar {letter}").At(x, y, 112, 108),
                        letter,
                        ranks[Selquin2Sheet.Sheet.NumberOf(letter) - 1],
                        Selquin2Sheet.Jars[place]
                    );
                }
            ),
        ];
    }

    /// <summary>
    /// The lids stand in a column, the first on top; each is 44 high and 50 below the last, which
    /// leaves a gap of 6. The third lies at -162.
    /// </summary>
    static Selquin2RedeemItem[] Lids(SceneObject item) =>
        [
            .. Selquin2Sheet.Lids.Select(
                (times, place) => Selquin2RedeemItem.Build(item.Child($"Lid {times}").At(460, -62 - place * 50, 112, 44))
            ),
        ];

    /// <summary>
    /// A gilded edge around each place where a lid can lie, and a lock on those that the bet leaves closed.
    /// </summary>
    static SceneObject[] Locks(SlotParts parts)
    {
        var reels = parts.Window.Owner.FindObject("Reels")!;
        return
        [
            .. Selquin2Sheet.LidCells.Select(cell =>
            {
                // Cells are numbered row by row from the top left, so the remainder is the reel
                // and the whole quotient the row. With 5 reels and 3 rows, cell 7 is reel 2 in row
                // 1, at height 0, and cell 2 lies one cell higher. The division by Reels must stay
                // a whole-number one.
                var reel = parts.Machine.SlotModule_Reels[cell % Selquin2Sheet.Sheet.Reels].Owner;
                var place = reels
                    .Child("Lid place")
                    .At(
                        reel.AnchoredPosition.X,
                        ((Selquin2Sheet.Sheet.Rows - 1) / 2f - cell / Selquin2Sheet.Sheet.Reels) * SlotTheme.Cell.Y,
                        SlotTheme.Cell.X - 6,
                        SlotTheme.Cell.Y - 6
                    );
                place.Draw(
                    Look.Get("Selquin2 lid place", static () =>
                        new Sprite(SlotTheme.Cell.X - 6, SlotTheme.Cell.Y - 6, static canvas =>
                            canvas.Line(
                                SKRect.Create(3, 3, SlotTheme.Cell.X - 12, SlotTheme.Cell.Y - 12),
                                14,
                                Selquin2Symbols.Gilt[1].WithAlpha(190),
                                4
                            )
                        )
                    )
                );
                var padlock = place.Child("Lock").At(56, 50, 44, 44);
                padlock.Emoji("🔒", 0, 0, 34, shadow: true);
                // Just the padlock is handed back, so switching it off leaves the gilded edge in
                // view.
                return padlock;
            }),
        ];
    }

    /// <summary>The dragon in the mouth of the kiln, who looks at the reels, and the ember that he lies around.</summary>
    static (SceneObject Ember, StateMachine Guard) Guard(SceneObject item)
    {
        // The light is created before the dragon and so lies behind it. The state machine sits on
        // their parent, because its clips reach both as children by name.
        var place = item.Child("Guard").At(524, 90, 190, 190);
        var light = place.Child("Light").At(0, -10, 330, 330).Draw(Look.Light);
        (light.IsLight, light.Color) = (true, Selquin2Symbols.Ember);
        place
            .Child("Dragon")
            .Fill()
            .Draw(Look.Get("Selquin2 guard", static () => Painting.Small(190, static canvas =>
                    {
                        canvas.Scale(-1, 1);
                        canvas.Thing(0, 0, 0.84f, 0, Selquin2Symbols.Deep, Selquin2Symbols.Dragon);
                    })));
        // The ember draws nothing; it is an empty place that marks where sparks end.
        return (place.Child("Ember").At(4, -12, 50, 50), place.Add(new StateMachine { Controller = Guarding }));
    }

    /// <summary>Its head looks up, and a little to the left.</summary>
    static Sprite Spark => Look.Get("Selquin2 spark", static () => new Sprite(54, 54, static canvas =>
            {
                // Turns about the middle of the 54 by 54 picture, so the spark stays centred.
                canvas.RotateDegrees(-6, 27, 27);
                // The tail goes first and fades to nothing at its tip; the glow, ball and
                // highlight then cover its upper end.
                canvas.Shape(
                    "M15 26 C17 40 23 48 27 53 C31 48 37 40 39 26 Z",
                    Palette.Of(0xFFB02A).WithAlpha(220),
                    Selquin2Symbols.Ember.WithAlpha(0)
                );
                canvas.Glow(SKRect.Create(7, 7, 40, 40), 20, Selquin2Symbols.Ember, 7);
                canvas.Ball(27, 27, 12, Palette.Of(0xFFC04A));
                canvas.Glow(SKRect.Create(20, 19, 12, 12), 6, SKColors.White, 3);
            }));

    /// <summary>Too much for one frame: they are painted before the dragon first breathes.</summary>
    static Sprite Flames => Look.Get("Selquin2 flames", static () => new Sprite(940, 640, static canvas =>
            {
                canvas.ClipRect(SKRect.Create(940, 640)); // it fills the window from top to foot
                // Three rows of tongues lead. Behind the last one, the same fire licks back.
                foreach (
                    var (x, reach, tongues, seed) in (ReadOnlySpan<(float, float, int, int)>)
                        [(430, -430, 9, 1), (429, 330, 9, 5), (560, -280, 11, 2), (559, 240, 11, 6), (690, -240, 10, 7), (689, 250, 10, 4)]
                )
                    canvas.Flames(new(x, -20), new(x, 660), new(reach, 0), tongues, seed);
            }));

    /// <summary>A wave of fire from the kiln over the whole window.</summary>
    static void Breathe(SceneObject item, Sprite flames)
    {
        item.Size = new Vector2(826, 600);
        item.Add(new Group { Layer = SlotWindow.ShowLayer + 1, Touchable = false }); // before the cells that it lets glow
        var inside = item.Child("Inside").Fill();
        // The fire and its light are larger than the window, so an inner group clips them to its
        // rounded shape.
        inside.Add(new Group { Clips = true, Rounding = 8 });
        var light = inside.Child("Light").At(0, 0, 1100, 900).Draw(Look.Light);
        (light.IsLight, light.Color) = (true, Selquin2Symbols.Ember);
        inside.Child("Flames").At(0, 0, 940, 640).Draw(flames);
        // At 960 the flames, 940 wide, begin 490 right of the middle, beyond the window's half of
        // 413, so they enter from outside. They move from 0.3 s to 1.4 s. AnimationEnd comes at
        // 0.92 s, when they stand at about -122 and cover the middle, so what follows can begin
        // behind the fire while the clip runs on.
        item.PlayOnce(
            new AnimationEffect(),
            Effects.Once(
                new Clip(1.8f)
                    .Move("Flames", Motions.Slide(960, 0, -960, 0, Eases.Linear), 0.3f, 1.1f)
                    .Move("Light", Motions.Slide(1100, 0, -1100, 0, Eases.Linear), 0.2f, 1.3f)
                    .At<AnimationEffect>(0.92f, static breath => breath.AnimationEnd())
            )
        );
    }

    /// <summary>A cell glows as if it stood in the kiln, and cools down as ware; a lid falls on some.</summary>
    static void Fire(SceneObject item, SKColor heat)
    {
        item.Size = SlotTheme.Cell;
        // The colour is part of the key, since gold and blue heat use the same drawing code.
        item.Child("Heat")
            .Fill(4, 4, 4, 4)
            .Draw(
                Look.Get($"Selquin2 heat {heat}", () =>
                    new Sprite(154, 142, canvas =>
                        canvas.FillDown(SKRect.Create(154, 142), 14, Palette.Of(0xFFF4B0), heat.Lighter(0.4f), heat)
                    )
                )
            );
        item.Glow("Shine", 190, 180, heat.Lighter(0.5f));
        item.Add(new SymbolPicture { Image = item.Child("Ware").Fill().Add(new Image { KeepsShape = true }) });
        var lid = item.Child("Lid")
            .At(0, 40, 150, 110)
            .Draw(
                Look.Get("Selquin2 crown", static () =>
                    new Sprite(150, 110, static canvas => canvas.Thing(75, 66, 1, 0, Selquin2Symbols.Deep, Selquin2Symbols.Lid))
                )
            )
            .Owner;
        item.Child("Sparks").At(0, 40).Add(new Burst(BurstStyles.Sparks));
        // Receives the cues that the clips of Glazing send to this type. The text starts empty,
        // and the "Crown" state calls ShowType at its very first moment.
        item.Add(new Selquin2AnimationEvents { Times = lid.Child("Times").At(0, -2, 110, 44).Write("", Styles.Title.Sized(32)) });
        item.PlayOnce(new AnimationEffect(), Glazing);
    }

    /// <summary>
    /// A cell loops in "Glow", with ware and lid unseen, until the change player triggers one of
    /// two endings. Both lead out of "Glow" alone, so a second trigger during the cooling changes
    /// nothing, and both run into "Over", which hides the item. In the ending with a lid, the burst
    /// comes at 0.35 s, halfway through the lid's bounce of 0.7 s, and its sound right after.
    /// </summary>
    static readonly Controller Glazing = new Controller()
        .Parameter(Selquin2ChangePlayer.Type)
        .State(
            "Glow",
            new Clip(0.5f, loops: true)
                .Move("Shine", Motions.Pulse(0.25f))
                .Move("Ware", Motions.Fade(0, 0))
                .Move("Lid", Motions.Fade(0, 0)),
            static () => new EffectStateEnter()
        )
        .State(Selquin2ChangePlayer.Change, Cooling(0.75f).Move("Lid", Motions.Fade(0, 0)), static () => new EffectStateExit())
        .State(
            Selquin2ChangePlayer.Crown,
            Cooling(1.45f)
                .At<Selquin2AnimationEvents>(0, static cues => cues.ShowType())
                .Move("Lid", Motions.Fade(1, 1))
                .Move("Lid", Motions.Bounce(260), 0, 0.7f)
                .At(0.35f, ReelEffect.Burst)
                .At<Selquin2AnimationEvents>(0.36f, static cues => cues.SpAudioPlay()),
            static () => new EffectStateExit()
        )
        .State("Over", new Clip(0).Move(Motions.Fade(0, 0)))
        .On(Selquin2ChangePlayer.Change, from: "Glow", to: Selquin2ChangePlayer.Change)
        .On(Selquin2ChangePlayer.Crown, from: "Glow", to: Selquin2ChangePlayer.Crown)
        .AtEnd(from: Selquin2ChangePlayer.Change, to: "Over")
        .AtEnd(from: Selquin2ChangePlayer.Crown, to: "Over");

    /// <summary>
    /// The part that both endings share. It returns a new clip on each call, so moves added by one
    /// ending don't leak into the other. The length should be at least 0.6 s, the time the heat
    /// takes to fade; the two callers use 0.75 and 1.45.
    /// </summary>
    static Clip Cooling(float length) =>
        new Clip(length)
            .Move("Heat", Motions.Fade(1, 0), 0, 0.6f)
            .Move("Shine", Motions.Fade(1, 0), 0, 0.35f)
            .Move("Ware", Motions.Fade(1, 1))
            .Move("Ware", Motions.Pop(0.6f), 0, 0.4f)
            .At<Selquin2AnimationEvents>(0.02f, static cues => cues.NormalAudioPlay());
}
