/*
 * Puts the pantry together: its sheet, theme, cover picture, choice and bonus parts, and the
 * wiring of its machine scenes. Build gives free games the win show and a snoring giant and stops
 * there; otherwise it also fills the effect pool, adds the boy and calls LeadOn. LeadOn is a chain
 * of events: a feature starts the effect player, which either passes straight on or plays bean,
 * vine and climb and then opens the doors. Both ways lead to the trigger, which names the next
 * scene, then to the change effect, and at last to StopOtherEffect.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the giant's pantry has: a bean whose vine leads into it, three ways to go there, and somebody who must not
/// wake.
/// </summary>
public sealed class VorRishPantryTitle : SlotTitle
{
    /// <summary>
    /// Away is an act of the boy; the others are the names under which AddEffects fills the pool.
    /// The effect player skips a name that the pool lacks but still waits its time, so a mismatch
    /// shows as an empty pause.
    /// </summary>
    const string Bean = "VorRishBean",
        Vine = "VorRishVine",
        Climber = "VorRishJack",
        Away = "Away",
        Dark = "VorRishDark",
        Bright = "VorRishBright";

    /// <summary>The whole vine comes from so far below.</summary>
    const float Rise = 680;

    /// <summary>
    /// How a puff looks and moves; when the puffs come, and how many, is up to the Stream calls in
    /// the Dark effect.
    /// </summary>
    static readonly BurstStyle Smoke = BurstStyles.Sparks with
    {
        Sprite = Look.Puff,
        Colors = [Palette.Of(0xC0C4E0).WithAlpha(60), Palette.Of(0xE0E2F4).WithAlpha(45)],
        Size = 28,
        Life = 1.3f,
        Speed = 120,
        Angle = 90,
        Spread = 9,
        Gravity = 20,
        Spin = 0.1f,
    };

    public override SlotSheet Sheet => VorRishPantrySheet.Sheet;

    protected override SlotTheme MakeTheme() => new VorRishTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // The backdrop needs the picture's real width and height, so it comes before ToFigure; the
        // numbers after that call depend on neither. Later things cover earlier ones: glow, table,
        // spoon, boy.
        canvas.Cover(Theme.Backdrop(false), width, height, 0.5f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-96, -90, 190, 180), 90, Palette.Of(0xFFF0B0).WithAlpha(190), 28);
        canvas.Table(88, Palette.Of(0xA8724A));
        canvas.Thing(30, -6, 1.28f, -8, VorRishSymbols.Dark, VorRishSymbols.Spoon);
        canvas.Thing(-22, 8, 0.66f, 0, VorRishSymbols.Dark, static c => VorRishJack.Paint(c, VorRishJack.Pose.Reaching), reach: 146);
    }

    /// <summary>
    /// The same doors as LeadOn builds, but here the finished choice goes out through parts.Choose
    /// with its BonusID, and no scene change is run.
    /// </summary>
    public override void BuildChoice(ChoiceParts parts, SlotType games) =>
        VorRishWay.Build(parts.Scene, parts.Theme, player => parts.Choose(player.BonusID));

    public override void BuildBonus(BonusParts parts, int number)
    {
        // Any number that is neither Boxes nor Doors ends up at the cloths, so a further bonus
        // part needs its own branch before the last one.
        if (number == VorRishPantrySheet.Boxes)
            VorRishBoxes.Build(parts);
        else if (number == VorRishPantrySheet.Doors)
            VorRishDoors.Build(parts);
        else
            VorRishCloths.Build(parts);
    }

    public override void Build(SlotParts parts)
    {
        var (scene, own) = (parts.Scene, parts.Theme.Sounds.Own);
        var source = scene.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // Snoring runs by itself: 6.5 seconds of quiet, 1.2 of shaking, and the sound 0.1 seconds
        // before the shaking starts. Jumping rests until the effect player triggers "Play".
        var shaking = parts.Window.Owner.Add(
            new StateMachine { Controller = parts.IsFreeGame ? Snoring(() => source.PlayOnce(own["snore"])) : Jumping }
        );
        ShowWins(parts, own);
        if (parts.IsFreeGame)
        {
            // The giant takes nearly the same corner as the boy in AddBoy, so a scene gets one or
            // the other. Returning here also leaves out the bean, the vine and the doors.
            VorRishGiant.Build(scene, -543, -238).Owner.LocalScale = new Vector3(0.46f);
            return;
        }

        AddEffects(parts.EffectPool);
        LeadOn(parts, shaking, source, AddBoy(scene));
    }

    /// <summary>From the bean to the pantry, and from the candles into the dark.</summary>
    static void LeadOn(SlotParts parts, StateMachine shaking, AudioSource source, Character boy)
    {
        var (scene, own, above, features) = (parts.Scene, parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot, parts.Features);
        // Index 2 is the third reel, the one whose cells the effect player searches from cell 6.
        // Ground lies at -180, and the player sets the bean to 330, 180 or 30 above it, which
        // gives 150, 0 or -150 for the top, middle and bottom row.
        var reel = parts.Machine.SlotModule_Reels[2].Owner.AnchoredPosition.X;
        var ground = above.Child("Ground").At(reel, -180);
        // PlayAudio counts from 1, so the order of the clips matters: below, 1 is the bean, 2 the
        // vine and 4 the snore.
        var sounds = scene
            .Child("Bean")
            .Add(new VorRishPlayEffectAudio { _audio = source, _audionClip = [own["bean"], own["vine"], own["run"], own["snore"]] });
        var effects = sounds.Owner.Add(
            new VorRishFeatureGameEffectPlayer
            {
                BeanEffectName = Bean,
                VineEffectName = Vine,
                JackEffectName = Climber,
                _GameSceneAnimator = shaking,
                _BeanEffectRoot = ground.Child("Bean").At(0, 180),
                _VineEffectRoot = ground.Child("Vine").At(0, 180),
                _JackEffectRoot = ground.Child("Boy").At(0, 180),
            }
        );
        var trigger = sounds.Owner.Add(new VorRishFeatureGameTrigger());
        // Play hands the FeatureID of the current result to the base class, or 0 without a
        // response. Dark and Bright must be names that AddEffects has registered.
        var change = sounds.Owner.Add(
            new VorRishChangeSceneEffect
            {
                _EffectRoot = scene.Child("Change").Fill(),
                _changeEffectName = ["", Dark, Bright, Bright, Bright],
            }
        );
        // It fills the whole scene, so it must not catch touches meant for what lies beneath.
        change._EffectRoot.Add(new Group { Layer = 31, Touchable = false });
        effects._OnStart.To(sounds, static (s, _) => s.PlayAudio(1));
        // Raised when the vine has had its 3 seconds, just before the climbing boy is shown, so
        // that there aren't two of him.
        effects._OnClimb.To(() => boy.Act(Away));
        // It jumps out of its cell, and doesn't lie there as well.
        effects._OnStart.To(parts.Machine, static (m, _) =>
        {
            // Goes through the whole window, so each bean in it is hidden, while the effect player
            // shows a single one: with several in the third reel, the lowest row wins.
            for (var cell = 0; cell < m.Sheet.Cells; cell++)
                if (m.SymbolAt(cell).Rank == SlotModule_SymbolRank.ScatterB)
                    m.SlotModule_SymbolTransparent(cell, true);
        });
        // The Jumping clip calls this 1.2 seconds after its trigger, so the vine's sound keeps
        // that time whichever row the bean lies in. The component has to sit on the state
        // machine's owner, where the clip looks for it.
        shaking.Owner.Add(new VorRishGameInvoke())._OnCallInvoke.To(sounds, static s => s.PlayAudio(2));

        // From here on the features wait for StopOtherEffect, so each way through the chain has to
        // reach the change effect, whose two events call it.
        features._hasOtherEffect = true;
        features._OnOtherEffect.To(effects, static (e, _) => e.Play());
        // Raised instead of the bean when the current FeatureID is at most FreeGame. The trigger
        // moves FeatureGameResultIndex on before it raises its own events, so the change effect
        // already reads the right result.
        effects._OnPass.To(trigger, static (t, _) => t.ShowChangeSceneEffect());
        effects._OnPass.To(sounds, static (s, _) => s.PlayAudio(4));
        trigger._LoadFeatureGameScene.To(static name => World.Current.Scenes.Prepare(name));
        // Both events play the same change. They differ in loading: for a bonus game the trigger
        // asks for the scene just before, while free games count on the preload wired below.
        trigger._ShowFreeGameChangeEffect.To(change, static (c, _) => c.Play());
        trigger._ShowBonusGameChangeEffect.To(change, static (c, _) => c.Play());
        foreach (var over in (IntEvent[])[change._OnStop, change._OnPass])
            over.To(features, static (f, _) => f.StopOtherEffect());
        // The trigger lets this through for free games alone; which bonus scene is needed isn't
        // known until a door has been chosen.
        parts.Chain.Get<PayTableProducer>().PreloadingFeatureGame.To(trigger.PreloadFeatureGameScnene);

        // The doors open right here; the scene of the choice is for whoever was cut off before them.
        var table = parts.Machine.Owner.Get<PayTable>()!;
        // The test goes by the end of the scene's name and minds upper and lower case, so a
        // renamed choice scene would slip back into the table.
        table.SlotModule_FeatureGameSceneTable = Array.FindAll(table.SlotModule_FeatureGameSceneTable, static row =>
            !row.FeatureGameScene.EndsWith("SelectBonusGame", StringComparison.Ordinal)
        );
        VorRishBonusSelectPlayer? way = null;
        var isKnown = false;
        effects._OnSelect.To(() =>
        {
            // Must be cleared for each choice, or Leave would run on the answer to an earlier one.
            // The doors' ending and the server's answer may come in either order: Leave waits if
            // the answer is late and goes straight on if it is there.
            isKnown = false;
            way = VorRishWay.Build(scene, parts.Theme, player => player.Run(Leave()));
            way._CallSpinAPI.To(door => parts.Machine.Backend.Choose(door, () => isKnown = true));
        });
        // Leave goes on only when the answer to the choice sets isKnown, so a failed call needs
        // this other way out. Before the first doors are built, way is null and errors are not
        // handled here.
        parts.Machine.Backend.ApiError.To(() =>
        {
            if (way is not null)
                SlotScene.EnterAgain(parts.Managers.ShortCuter);
        });

        IEnumerator<Wait> Leave()
        {
            // The trigger reads the response anew, so it must not run before the answer to the
            // choice has come in.
            yield return Wait.Until(() => isKnown);
            trigger.ShowChangeSceneEffect();
        }
    }

    static void ShowWins(SlotParts parts, Dictionary<string, AudioClip> own)
    {
        var (candle, boy) = (parts.RankOf('S'), parts.RankOf('T'));
        // Linger compares the clip that speaks with these entries. Five boys give "giant" and hold
        // the show for 3.5 seconds, since the entry's 5 equals the number of reels; winning
        // candles give "snore" and hold it for 1 second. Changing the reels means changing that 5
        // too.
        var wins = new VorRishWinPlayer
        {
            _EffectRoot = parts.Window.Show.HitRoot,
            ScatterSymbolRank = candle,
            BestRank = boy,
            _WinPlayType = VorRishWinPlayer.WinPlayType.WinBet | VorRishWinPlayer.WinPlayType.SortDescend,
            Sounds = new()
            {
                // Whoever wakes up drowns the rest.
                _partPlay = true,
                _SortDescends = new()
                {
                    // Five thieves are too many: the giant wakes up.
                    _SymbolAudios = [new(boy, own["giant"], 5), new(candle, own["snore"])],
                    _addScatterOrderByDescend = true,
                },
                _WinBetAudios = [new(0, own["win 1"]), new(3, own["win 2"]), new(8, own["win 3"]), new(20, own["win 4"])],
            },
        };
        parts.ShowWinsBy(wins);
        // Raised only for a total above 0. Features without a prize add no cells, so a bean that
        // merely opens the doors isn't marked as paid; a cell that wins twice may be listed twice.
        wins._OnWinPrize.To(parts.Window.Show, static (show, total) =>
        {
            var shown = GameProxy.Instance.ShownResponse!;
            show.ShowPrize(
                [
                    .. shown.FeatureGameResult.Where(static result => result.Prize > 0).SelectMany(static result => result.Position),
                    .. shown.LinePayResults.SelectMany(static line => line.Position),
                ],
                total
            );
        });
        var scatters = parts.Scene.Child("Candles").Add(new VorRishChangeScatter());
        parts.Spin._OnStart.To(scatters.ChangeScatterCount);
        scatters._OnResponse.To(parts.Hints, static (h, response) => h.Init(response));
    }

    /// <summary>
    /// One controller shared by all machines, so it captures nothing and finds VorRishGameInvoke on
    /// the owner that plays it. It shakes for 0.8 seconds, calls at 1.2 and rests again at 1.6; a
    /// trigger in between leads back to "Play".
    /// </summary>
    static readonly Controller Jumping = new Controller()
        .State("Still")
        .State(
            "Play",
            new Clip(1.6f).Move(Motions.Shake(6, 10), length: 0.8f).At<VorRishGameInvoke>(1.2f, static invoke => invoke.CallInvoke())
        )
        .On("Play", to: "Play")
        .AtEnd("Play", "Still");

    /// <summary>Each breath goes through the whole house.</summary>
    static Controller Snoring(Action heard) =>
        new Controller()
            .State("Quiet", new Clip(6.5f).At(6.4f, _ => heard()))
            .State("Snore", new Clip(1.2f).Move(Motions.Shake(6, 16)))
            .AtEnd("Quiet", "Snore")
            .AtEnd("Snore", "Quiet");

    /// <summary>Hides the boy, who keeps very still, with one eye on the door.</summary>
    static Character AddBoy(SceneObject scene)
    {
        var boy = VorRishJack.Stand(scene.Child("Boy").At(-546, -246), VorRishJack.Pose.Waiting, 196);
        var character = Character.Build(
            boy,
            new Clip(2.8f, loops: true).Move(Motions.Scale(1, 1.015f, Eases.Hump)),
            ("Duck", new Clip(1.8f).Move(static (pose, share) => pose.Scale(1 + 0.06f * Eases.Hump(share), 1 - 0.3f * Eases.Hump(share)))),
            ("Peek", new Clip(1.6f).Move(static (pose, share) => pose.Turn(-9 * Eases.Hump(share)))),
            (Away, new Clip(3).Move(Leave))
        );
        // Away is left out, so he doesn't vanish while idling; LeadOn asks for it by name.
        character.Idles = ["Duck", "Peek"];
        return character;

        // While he climbs the vine he doesn't stand here as well.
        static void Leave(Pose pose, float share)
        {
            // Rises from 0 to 1 in the first fifteenth of the act and falls back in the last. Of 3
            // seconds he takes 0.2 to slip away, is gone for 2.6 and takes 0.2 to return, ending
            // exactly where he stood.
            var gone = MathF.Min(1, MathF.Min(share, 1 - share) * 15);
            pose.Move(120 * gone, 0);
            pose.Fade(1 - gone);
        }
    }

    /// <summary>A leaf of the vine grows when it has come out of the earth.</summary>
    /// <param name="high">How far above the vine's foot it is.</param>
    static Motion Unfold(float high) =>
        (pose, share) =>
        {
            // Rise * (1 - Out) is how much of the vine is still below, so the difference is the
            // leaf's height above the ground, and it is full-grown 120 above it. The lowest leaf,
            // at 76, ends at 76 / 120, about 0.63; the next, at 144, reaches 1.
            var size = Math.Clamp((high - Rise * (1 - Eases.Out(share))) / 120, 0, 1);
            pose.Scale(size, size);
        };

    static void AddEffects(SceneObject pool)
    {
        Effects.Add(pool, Bean, static item =>
        {
            item.Child("Bean")
                .At(0, 0, 170, 160)
                .Draw(
                    Look.Get("VorRish jumping", static () =>
                        new Sprite(170, 160, static canvas => canvas.Thing(85, 84, 1.1f, 0, VorRishSymbols.Dark, VorRishSymbols.Bean))
                        {
                            Margin = 14,
                        }
                    )
                );
            item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks));
            // Four jumps of 0.5 seconds, 0.55 apart, with sparks at each landing: 0.5, 1.05, 1.6
            // and 2.15. The bean shrinks away from 2.3 on, after the last of them.
            var jumps = new Clip(2.6f);
            for (var i = 0; i < 4; i++)
                jumps
                    .Move("Bean", Motions.Slide(0, 0, 0, 90, Eases.Hump), i * 0.55f, 0.5f)
                    .At(i * 0.55f + 0.5f, static e => e.Find<Burst>()!.Emit(8));
            item.PlayOnce(new AnimationEffect(), Effects.Once(jumps.Move("Bean", Motions.Scale(1, 0), 2.3f)));
        });
        Effects.Add(pool, Vine, static item =>
        {
            // The clipped box reaches from -80 to 580. The vine is 660 high and starts 680 lower,
            // so nothing of it shows at first; the earth, added later, covers the box's lower
            // edge.
            var inside = item.Child("Inside").At(0, 250, 300, 660);
            inside.Add(new Group { Clips = true });
            var vine = inside.Child("Vine").Fill();
            vine.Draw(Stalk);
            item.Child("Earth").At(0, -70, 150, 60).Draw(Earth);
            var grows = new Clip(5.4f)
                .Move("Earth", Motions.Pop(), length: 0.3f)
                .Move("Vine", Motions.Slide(0, -Rise, ease: Eases.Out), length: 2.6f)
                .Move(Motions.Fade(1, 0), 5);
            for (var i = 0; i < 8; i++)
            {
                // Leaves alternate right and left, from 76 to 552 above the foot. Positions count
                // from the middle of the 660 high vine, hence high - 330 below.
                var (isRight, high) = (i % 2 == 0, 76 + i * 68);
                var leaf = vine.Child($"Leaf {i}").At(isRight ? 16 : -16, high - 330, Leaf.Size.X, Leaf.Size.Y);
                (leaf.Pivot, leaf.Angle) = (new Vector2(0, 0.5f), isRight ? 18 : 164);
                leaf.Draw(Leaf);
                // Easing and length must be those of the vine's own slide, or leaves would open
                // while still under the earth.
                grows.Move($"Leaf {i}", Unfold(high), length: 2.6f);
            }

            item.PlayOnce(new AnimationEffect(), Effects.Once(grows));
        });
        Effects.Add(pool, Climber, static item =>
        {
            // The climb takes 1.8 seconds but the effect player waits 1.3, so the doors open while
            // he is still on his way up.
            VorRishJack.Stand(item.Child("Boy").At(0, -80), VorRishJack.Pose.Reaching, 190);
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.8f)
                        .Move("Boy", Motions.Slide(0, -160, 0, 620, Eases.In))
                        .Move("Boy", Motions.Swing(9), length: 0.9f)
                        .Move("Boy", Motions.Swing(9), 0.9f, 0.9f)
                )
            );
        });
        Effects.Add(pool, Dark, static item =>
        {
            item.Child("Night")
                .At(0, 0, 1760, 1000)
                .Draw(
                    Look.Get("VorRish night", static () =>
                        new Sprite(8, 8, static canvas => canvas.Clear(Palette.Of(0x14102A).WithAlpha(235)))
                    )
                );
            // The clip below finds the sprites by names made from x and the smoke by its index, so
            // both loops need the same values in the same order.
            foreach (var x in (float[])[-260, 0, 260])
            {
                var candle = item.Child("Candle").At(x, 10, 330, 315);
                candle.Child($"Lit {x}").Fill().Draw(Light(isLit: true));
                candle.Child($"Out {x}").Fill().Draw(Light(isLit: false));
                candle.Child("Smoke").At(0, 44).Add(new Burst(Smoke));
            }

            var clip = new Clip(2.55f).Move("Night", Motions.Fade(0, 1), length: 0.5f).Move(Motions.Fade(0, 1), length: 0.25f);
            // The candles go out at 0.6, 1.05 and 1.5 seconds. Each smokes for 0.6 seconds, the
            // last until 2.16, which leaves a moment of darkness before the clip ends at 2.55.
            foreach (var (i, x) in ((float[])[-260, 0, 260]).Index())
                clip.Move($"Lit {x}", Motions.Fade(1, 0), 0.6f + i * 0.45f, 0.12f)
                    .Move($"Out {x}", Motions.Fade(0, 1), 0.6f + i * 0.45f, 0.12f)
                    .At(0.66f + i * 0.45f, e => e.FindAll<Burst>()[i].Stream(34))
                    .At(1.26f + i * 0.45f, e => e.FindAll<Burst>()[i].Stream(0));
            item.PlayOnce(new AnimationEffect(), Staying(clip));
        });
        Effects.Add(pool, Bright, static item =>
        {
            item.Child("Light").At(0, 0, 2600, 2000).Draw(Look.Light).Color = Palette.Of(0xFFF4C8);
            item.PlayOnce(
                new AnimationEffect(),
                Staying(new Clip(0.78f).Move("Light", Motions.Scale(0.05f, 1, Eases.In)).Move("Light", Motions.Fade(0.2f, 1)))
            );
        });

        // Nothing of the machine is seen again before the next scene.
        static Controller Staying(Clip clip) => new Controller().State("Play", clip, static () => new EffectEnd());
    }

    /// <summary>
    /// The name carries isLit because the lit and the burnt-out candle are two pictures and must
    /// not share one entry.
    /// </summary>
    static Sprite Light(bool isLit) =>
        Look.Get($"VorRish candle {isLit}", () =>
            new Sprite(220, 210, canvas => canvas.Thing(110, 120, 1.25f, 0, VorRishSymbols.Dark, c => VorRishSymbols.Candle(c, isLit)))
        );

    /// <summary>The bean has broken the ground.</summary>
    static Sprite Earth =>
        Look.Get("VorRish earth", static () =>
            new Sprite(150, 60, static canvas => canvas.Thing(75, 34, 1, 0, VorRishSymbols.Dark, Foliage.Mound))
        );

    /// <summary>It begins in the middle of its left side.</summary>
    static Sprite Leaf =>
        Look.Get("VorRish leaf", static () =>
            new Sprite(104, 92, static canvas => GoldenVorrishSymbols.Leaf(canvas, 0, 46, 1, 0, Palette.Of(0x5AB83A)))
        );

    static Sprite Stalk => Look.Get("VorRish stalk", static () => new Sprite(300, 660, static canvas =>
            {
                canvas.ClipRect(SKRect.Create(300, 660)); // its foot is in the earth
                // The strands are half a turn apart, so they swing to opposite sides and cross
                // about every 195 units.
                for (var strand = 0; strand < 2; strand++)
                {
                    using var builder = new SKPathBuilder();
                    builder.MoveTo(150, 660);
                    // The swing is 0 at y = 50, where both strands meet, 10 at y = 100, nearly 24
                    // at y = 170, and then slims to about 18 near the foot.
                    for (var y = 650; y >= 50; y -= 10) // its tip is one
                        builder.LineTo(150 + MathF.Min(26 - y * 0.012f, (y - 50) * 0.2f) * MathF.Sin(y / 62f + strand * MathF.PI), y);
                    using var path = builder.Detach();
                    // Widest first: the 20 wide green leaves a dark rim of 3.5 on either side, and
                    // the thin white lies on top as a shine.
                    canvas.StrokePath(path, Palette.Of(0x184A1E), 27);
                    canvas.StrokePath(path, strand == 0 ? Palette.Of(0x4AA83A) : Palette.Of(0x6AC84A), 20);
                    canvas.StrokePath(path, SKColors.White.WithAlpha(70), 5);
                }

                GoldenVorrishSymbols.Leaf(canvas, 150, 62, 0.52f, -64, Palette.Of(0x8AD85A));
                GoldenVorrishSymbols.Leaf(canvas, 150, 66, 0.45f, -130, Palette.Of(0x7ACC50));
            }));
}
