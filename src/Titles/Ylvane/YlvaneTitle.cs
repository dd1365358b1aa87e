/*
 * Puts the title's own machinery together. Build fills the scene with the gale in the ordinary
 * game or with the wolf and the houses in the free games, and BuildBonus hands over to one of two
 * bonus scenes. AddGale and AddHouses create the scene objects, give them to a manager, and join
 * the events of machine and manager to sounds, labels and flying leaves. Control also runs back
 * from the animations: the static controllers call the manager at set times in their clips and
 * find it through YlvaneSky or Of.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the hills have: a gale that keeps a reel wild, a row of houses that falls, a kitchen, and the wolf's own
/// ring.
/// </summary>
public sealed class YlvaneTitle : SlotTitle
{
    /// <summary>
    /// The effect is registered, named to the controller and fetched again under this one name.
    /// </summary>
    const string Gust = "Ylvane gust";

    /// <summary>
    /// The bonus number that leads to the kitchen; BuildBonus sends any other number to the ring.
    /// </summary>
    const int Kitchen = 0;

    /// <summary>
    /// The common pattern for leaves in flight. The sprite is white so that the four colours can
    /// tint it, and each place that uses the pattern changes only what differs there, such as area
    /// or speed.
    /// </summary>
    static readonly BurstStyle Leaves = new()
    {
        Sprite = Look.Get("Ylvane leaf", static () =>
            new Sprite(40, 26, static canvas => YlvaneSymbols.Leaf(canvas, 20, 13, 0, 1, SKColors.White))
        ),
        Colors = [Palette.Of(0xF8A030), Palette.Of(0xE05A1E), Palette.Of(0xB8301E), Palette.Of(0xE8C03A)],
        Size = 30,
        Life = 1.6f,
        Speed = 520,
        Angle = 12,
        Spread = 26,
        Gravity = -60,
        Spin = 2,
        Area = new Vector2(60, 420),
    };

    public override SlotSheet Sheet => YlvaneSheet.Sheet;

    protected override SlotTheme MakeTheme() => new YlvaneTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => YlvaneHills.PaintPicture(canvas, width, height);

    public override void BuildBonus(BonusParts parts, int number)
    {
        if (number == Kitchen)
            YlvaneBonusScenes.BuildKitchen(parts);
        else
            YlvaneBonusScenes.BuildRing(parts);
    }

    /// <summary>
    /// One object carries the audio source and the manager of whichever game is built; the two sets
    /// are not built together.
    /// </summary>
    public override void Build(SlotParts parts)
    {
        var item = parts.Scene.Child("Weather").Fill();
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        if (parts.IsFreeGame)
            AddHouses(parts, item, source);
        else
            AddGale(parts, item, source);
    }

    /// <summary>
    /// Builds from the inside out: effect, storm and sign first, then the manager that holds their
    /// state machines, then the controller that holds the manager, and last the events between
    /// them. Pay and Count at the end keep the bet's box in step with the gale.
    /// </summary>
    static void AddGale(SlotParts parts, SceneObject item, AudioSource source)
    {
        var own = parts.Theme.Sounds.Own;
        // The column slides in from 180 units to the left in half a second while its light comes
        // up. The end is reported at 0.6 s, when the light only starts to fade, so the game need
        // not wait for the full 1.1 s.
        ReelEffect.Add(
            parts.EffectPool,
            Gust,
            Column(parts.Theme),
            Leaves with
            {
                Area = new Vector2(100, 420),
            },
            new Clip(1.1f)
                .Move(ReelEffect.Picture, Motions.Slide(-180, 0), length: 0.5f)
                .Move(ReelEffect.Light, Motions.Fade(0, 1), length: 0.4f)
                .Move(ReelEffect.Light, Motions.Fade(1, 0), 0.6f)
                .At(0.1f, ReelEffect.Burst)
                .At<AnimationEffect>(0.6f, ReelEffect.End)
        );
        var storm = parts.Scene.Child("Storm").Fill();
        // Directly above the backdrop among its siblings, so the storm darkens the hills but not
        // what is laid over them.
        storm.SiblingIndex = parts.Scene.FindObject("Backdrop")!.SiblingIndex + 1;
        storm.Draw(Storm);
        var (sign, words, won) = Sign(parts.Scene);
        var manager = item.Add(
            new Ylvane_MainSceneManager
            {
                _sceneAni = storm.Add(new StateMachine { Controller = Darkening }),
                _freeSpinAni = sign.Add(new StateMachine { Controller = Counting }),
            }
        );
        // Has to sit on the same object as the Darkening state machine, whose clip asks for a
        // YlvaneSky when the light is nearly back.
        storm.Add(new YlvaneSky { Manager = manager });
        // The manager gets its turn in the chain ahead of the spin itself.
        parts.Chain.Before<SpinPlayer>(manager);
        var gust = new EffectEvents
        {
            _SpawnSingleAndMoreEffect = true,
            _effectDelayTime = Ylvane_MiniFGController.Rest,
            _WaitAllStopReel = true,
        };
        var gale = item.Add(
            new Ylvane_MiniFGController
            {
                Wind = item.Add(new GiveWildReelPlayer_V2 { _EffectNames = [gust], CanSkipAnimation = true }),
                _EffectName = Gust,
                _EffectRoot = parts.Window.Show.EffectRoot,
                _MainSceneManager = manager,
                _SpinPlayer = parts.Spin,
            }
        );
        parts.Machine._OnAsked.To(gale, static g => g.StartSpinJpRank());
        gale._OnStartSpin.To(source, s => s.PlayOnce(own["blow"]));
        // A gust of its own opens the gale on the middle reel: with five reels, 5 / 2 gives index
        // 2, the third. The handler is added before the effect is played, so that its end cannot
        // be missed.
        gale._OnStartSpin.To(() =>
        {
            var middle = parts.Machine.SlotModule_Reels[parts.Sheet.Reels / 2].Owner;
            var wind = EffectPool.Instance.GetEffect(Gust, middle, parts.Window.Show.EffectRoot);
            wind.OnAnimationEnd.Add(gale.MiniFGJpRank);
            EffectPool.Instance.PlayEffect(wind, Ylvane_MiniFGController.Rest, 0);
        });
        parts.WhileTurning(item.Add(new RoutineStep(gale.MiniFGPlay)));
        gust._OnStartEffectOutputIndex.To(source, (s, _) => s.PlayOnce(own["blow"]));
        var bets = parts.Machine.Owner.Get<BetLevelAPI>()!;
        // Comes after the scatter pays. The controller takes the response first, and only then is
        // the manager's Reset handed back as the routine to run.
        parts.Chain.After<ScatterPayResultsPlayer>(
            item.Add(
                new RoutineStep(response =>
                {
                    gale.Play(response);
                    return manager.Reset(response);
                })
            )
        );

        // Blows in from beyond the left edge of the picture, which is 640 units from the middle.
        // It is silent until OnTotal gives it a rate.
        var wind = parts
            .Scene.Child("Wind")
            .At(-880, 0)
            .Add(new Burst(Leaves with { Area = new Vector2(40, 640), Speed = 820, Life = 2.4f }));
        // When the effect stops, the bet is looked at again: Pay either goes on counting or gives
        // the box back.
        manager.OnEffectStop.To(response => Pay(response.Bet));
        manager.OnStart.To(won, static (w, _) => w.Value = 0);
        // After a reconnect the total is set both in the controller and on the sign, at once. A
        // win during play is counted up by PlayUp instead.
        manager.OnReconnectTotalWin.To(gale, static (g, total) => g.MiniFGTotal = total);
        manager.OnReconnectTotalWin.To(won, static (w, total) => w.Value = total);
        gale._OnChip.To(won, static (w, total) => w.PlayUp(total));
        manager.OnStart.To(source, (s, _) => s.PlayOnce(own["gale"]));
        // Without a total there is no gale to write about. The box is renewed only while this
        // title is the one that pays; otherwise the first Count has to come through Pay.
        manager.OnCurrent.To(left =>
        {
            if (manager.Total == 0)
                return;
            words.Text = Wording.Format("ylvane.gale", left);
            if (bets.PaidBy == SpinPayer.Title)
                Count();
        });
        // A total above zero shows the sign and starts the leaves. Zero stops the leaves but
        // leaves the sign standing; it is put away by the next _OnAsked, once the total is still
        // zero then.
        manager.OnTotal.To(total =>
        {
            if (total > 0)
                sign.Active = true;
            wind.Stream(total > 0 ? 34 : 0);
        });
        manager.OnMiniEffectStart.To(source, (s, _) => s.PlayOnce(own["blow"]));
        manager.OnMiniEffectStop.To(sign, static (s, _) => EffectPool.Instance.GetEffect(Effects.Sparkle, s, s).Play());
        // What it has brought stays written there until the player spins again.
        gale._OnFinish.To(words, static (w, _) => w.Text = Wording.Of("ylvane.galeOver"));
        parts.Machine._OnAsked.To(() => sign.Active = manager.Total > 0);
        parts.Reconnect.LastRollEvent.To(manager, static (m, lastRoll) => m.ServerLastrollToYlvane(lastRoll));
        manager.OnReconnect.To(lastRoll => Pay(lastRoll.Number("bet")));
        manager._LastRollEvent.To(lastRoll => Pay(lastRoll.Number("bet")));

        // The bet is stored before Count is called, because Count reads it from the controller.
        void Pay(double bet)
        {
            gale.Bet = bet;
            if (manager.IsBlowing)
                Count();
            else
                bets.Release(SpinPayer.Title);
        }

        // The bet's box counts with the sign. The gale is played to its end for the bet that has begun it, also in a hall without that bet.
        void Count()
        {
            // IndexOf gives -1 for a bet that is not among SubBets, and Clamp keeps the place
            // between 0 and the highest open one. With HighestOpen 2, place 3 becomes 2 and -1
            // becomes 0.
            var place = Array.IndexOf(PayTable.Instance.SubBets, gale.Bet);
            bets.LetPay(
                SpinPayer.Title,
                Wording.Format("voucher.left", manager.Current, manager.Total),
                Math.Clamp(place, 0, bets.HighestOpen)
            );
            if (place < 0)
                bets.OnBet.Raise(gale.Bet);
        }
    }

    /// <summary>
    /// Makes the board with its two texts and hands back the parts that AddGale goes on writing to.
    /// </summary>
    static (SceneObject Sign, Label Words, DoubleCounter Won) Sign(SceneObject scene)
    {
        var sign = scene.Child("Sign").At(0, 0, 560, 62);
        SlotHud.LayOverName(sign);
        sign.Add(new Group { Layer = SlotWindow.ShowLayer });
        sign.Draw(Look.Get("Ylvane sign", static () => new Sprite(560, 62, static canvas =>
                {
                    canvas.Glow(SKRect.Create(0, 4, 560, 60), 16, SKColors.Black.WithAlpha(150), 6);
                    canvas.FillDown(SKRect.Create(560, 62), 14, Palette.Of(0xD8A068), Palette.Of(0x6A3E24));
                    canvas.Fill(SKRect.Create(7, 7, 546, 48), 10, YlvaneSymbols.Ink);
                    canvas.Line(SKRect.Create(7, 7, 546, 48), 10, YlvaneSymbols.Orange, 3);
                }) { Margin = 14 }));
        // Hidden at first; OnTotal shows it when a gale has a total.
        sign.Active = false;
        // Words cover x -260 to 76 and the sum 82 to 262, so they do not touch within the half
        // width of 280. The child name "Won" is also what the Still clip of Counting looks for.
        return (
            sign,
            sign.Child("Words").At(-92, 0, 336, 50).Write("", Styles.Golden.Sized(32)),
            sign.Child("Won").At(172, 0, 180, 50).Write("0", Styles.Amount.Sized(32)).Counted()
        );
    }

    /// <summary>The sign swings in, and when it has counted all, what was won is pointed out.</summary>
    static readonly Controller Counting = new Controller()
        .State("Away", new Clip(0).Move(Motions.Fade(0, 0)))
        .State(
            Ylvane_MainSceneManager.Move,
            new Clip(0.5f).Move(Motions.Slide(0, 90, 0, 0, Eases.Back)).Move(Motions.Fade(0, 1), length: 0.2f)
        )
        .State(Ylvane_MainSceneManager.Still, new Clip(0.6f).Move("Won", Motions.Pulse(0.3f)))
        .On(Ylvane_MainSceneManager.Move, to: Ylvane_MainSceneManager.Move)
        .On(Ylvane_MainSceneManager.Still, to: Ylvane_MainSceneManager.Still);

    /// <summary>
    /// States bear the names that the managers ask for, and AtEnd leads on without being asked.
    /// Calls to a manager fall just before the clip runs out, at 1.05 of 1.1 s in Light and 0.03 s
    /// early in Fleeing, so they come while the state still lasts. Waving reports halfway, and the
    /// second swing goes on meanwhile. In Fleeing the sister starts 76 units higher, which is the
    /// distance between two houses, and so runs from the house above to this one. "Girl" must match
    /// the child made in Sister.
    /// </summary>
    static readonly Controller Darkening = new Controller()
            .State("Calm", new Clip(0).Move(Motions.Fade(0, 0)))
            .State(Ylvane_MainSceneManager.Dark, new Clip(0.9f).Move(Motions.Fade(0, 1)))
            .State(Ylvane_MainSceneManager.Collect, new Clip(0).Move(Motions.Fade(1, 1)))
            .State(
                Ylvane_MainSceneManager.Light,
                new Clip(1.1f).Move(Motions.Fade(1, 0)).At<YlvaneSky>(1.05f, static sky => sky.Manager.SceneResetFin())
            )
            .AtEnd(Ylvane_MainSceneManager.Light, "Calm"),
        Fleeing = new Controller()
            .State(Ylvane_FreeSceneManager.Away, new Clip(0).Move(Motions.Fade(0, 0)))
            .State(
                Ylvane_FreeSceneManager.Move,
                new Clip(Ylvane_FreeSceneManager.FleeTime)
                    .Move(Motions.Fade(1, 1))
                    .Move(Motions.Slide(0, 76, 0, 0))
                    .Move("Girl", Motions.Slide(0, 0, -22, 0, Eases.Hump))
                    .Move("Girl", Motions.Swing(16))
                    .At(Ylvane_FreeSceneManager.FleeTime - 0.03f, static sister => Of(sister).ScaryFinish())
            )
            .AtEnd(Ylvane_FreeSceneManager.Move, Ylvane_FreeSceneManager.Away),
        Waving = new Controller()
            .State(Ylvane_FreeSceneManager.Away, new Clip(0).Move(Motions.Fade(0, 0)))
            .State(
                Ylvane_FreeSceneManager.Wave,
                new Clip(1.2f)
                    .Move(Motions.Fade(1, 1))
                    .Move("Girl", Motions.Swing(22), 0, 0.6f)
                    .Move("Girl", Motions.Swing(22), 0.6f, 0.6f)
                    .At(0.6f, static sister => Of(sister).MoveFinish())
            )
            .State(Ylvane_FreeSceneManager.Stay, new Clip(2.2f, loops: true).Move(Motions.Fade(1, 1)).Move("Girl", Motions.Swing(5)))
            .AtEnd(Ylvane_FreeSceneManager.Wave, Ylvane_FreeSceneManager.Stay),
        Blowing = new Controller()
            .State(Ylvane_FreeSceneManager.Away, new Clip(0).Move(Motions.Fade(0, 0)))
            .State(
                Ylvane_FreeSceneManager.Move,
                new Clip(0.9f).Move(Motions.Slide(0, 0, -900, 70, Eases.In)).Move(Motions.Spin(160)).Move(Motions.Fade(0.8f, 0))
            )
            .AtEnd(Ylvane_FreeSceneManager.Move, Ylvane_FreeSceneManager.Away);

    /// <summary>The houses stand on the left, the wolf on the right.</summary>
    static void AddHouses(SlotParts parts, SceneObject item, AudioSource source)
    {
        var own = parts.Theme.Sounds.Own;
        // A child of the backdrop, so these leaves stay behind the rest of the scene. They start
        // left of the picture and drift slowly all the time, at 14; a house about to fall adds 90
        // at once.
        var leaves = parts
            .Scene.FindObject("Backdrop")!
            .Child("Leaves")
            .At(-680, 60)
            .Add(new Burst(Leaves with { Area = new Vector2(20, 620), Speed = 460, Life = 5, Gravity = -14, Spread = 12 }));
        leaves.Stream(14);
        // The frame around the current house, a little larger than a house with its 86 by 73. The
        // manager gets it as Here.
        var border = parts.Scene.Child("Here").At(0, 0, 106, 78);
        border.Draw(Look.WinFrame);
        // The lambda creates scene objects, so the result is kept as an array: a lazy sequence
        // would build the houses anew at every use below. Places go down in steps of 76, at y 196,
        // 120, 44 and so on, each with its factor from the sheet.
        SceneObject[] houses =
        [
            .. YlvaneSheet.Houses.Select(
                (times, place) =>
                {
                    var house = parts.Scene.Child("House").At(-574, 196 - place * 76, 86, 73);
                    // Gives the house and its sign one common fade.
                    house.Add(new Group());
                    house.Draw(
                        Look.Get("Ylvane small house", static () =>
                            Painting.Small(100, static canvas => canvas.Thing(0, 0, 0.96f, 0, YlvaneSymbols.Ink, YlvaneSymbols.House))
                        )
                    );
                    var sign = house.Child("Sign").At(12, -19, 70, 34).Draw(Look.Well).Owner;
                    sign.Child("Times").Fill().Write($"× {times}", Styles.Golden.Sized(27));
                    return house;
                }
            ),
        ];
        var figure = parts.Scene.Child("Wolf").At(550, 72, 190, 221);
        figure.Draw(YlvaneHills.Wolf);
        figure
            .Child("Breath")
            .At(-70, -30)
            .Add(new Burst(Leaves with { Angle = 180, Spread = 16, Speed = 900, Area = new Vector2(10, 40) }));
        // The leaves fly at 0.3 s, and the manager hears at 0.7 s that the blow is done, 0.2 s
        // before the clip ends.
        var blow = new Clip(0.9f)
            .Move(Motions.Pulse(0.22f))
            .Move(Motions.Slide(0, 0, -26, 0, Eases.Hump))
            .At(0.3f, static wolf => wolf.Find<Burst>()?.Emit(40))
            .At(0.7f, static wolf => Of(wolf).WolfBlowFinish());
        // The wolf breathes in a loop until Blow or Fail is asked for. A failed blow sends out 12
        // leaves instead of 40 and reports through NoBlowFinish, so the manager can tell the two
        // apart.
        var wolf = Character.Build(
            figure,
            new Clip(2.4f, loops: true).Move(Motions.Pulse(0.04f)),
            (Ylvane_FreeSceneManager.Blow, blow),
            (
                Ylvane_FreeSceneManager.Fail,
                new Clip(0.7f)
                    .Move(Motions.Slide(0, 0, -12, 0, Eases.Hump))
                    .Move(Motions.Swing(8), 0.3f)
                    .At(0.2f, static wolf => wolf.Find<Burst>()?.Emit(12))
                    .At(0.65f, static wolf => Of(wolf).NoBlowFinish())
            )
        );
        // Boards and sisters exist from the second house on, as the sister flees to the next one.
        // Their arrays are therefore one shorter than houses, and index 0 in them belongs to house
        // 1. The sounds have one entry for each house.
        var manager = item.Add(
            new Ylvane_FreeSceneManager
            {
                _wolfAni = wolf,
                _houseAni = houses,
                Here = border,
                _borderCloseDelayTime = 0.2f,
                _AudioClip = [.. houses.Select(_ => own["blow"])],
                _border = [.. houses.Skip(1).Select(static house => Over(house, "Boards", 100, 76, Boards))],
                _hideSisterAni = [.. houses.Skip(1).Select(static house => Sister(house, "Flees", Fleeing))],
                _waveSisterAni = [.. houses.Skip(1).Select(static house => Sister(house, "Waves", Waving))],
                symbols = [.. parts.Machine.SlotModule_GetWindowSymbols().Select((symbol, cell) => Copy(symbol, cell))],
            }
        );
        // The houses are played before the wins by kind are shown.
        parts.Chain.Before<KindOfKindPayResultPlayer>(manager);
        parts.Reconnect.LastRollEvent.To(manager.ServerLastRollToYlvaneFG);
        manager._Audio.To(source, static (s, clip) => s.PlayOnce(clip));
        manager.OnStands.To(source, s => s.PlayOnce(own["stands"]));
        manager.OnFall.To(source, (s, _) => s.PlayOnce(own["fall"]));
        // The wind rises when a house is to fall, and the next one is greeted.
        manager.OnEffectStart.To(leaves, static (l, _) => l.Emit(90));
        manager.OnEffectStop.To(border, static (b, _) => EffectPool.Instance.GetEffect(Effects.Sparkle, b, b).Play());

        // On a cell, above all reels.
        Image Copy(SlotModule_Symbol symbol, int cell)
        {
            // At gives the copy the size of a cell; its place is then taken from the symbol. The
            // image is returned without a picture, and the copy's own state machine carries it off
            // to the left.
            var copy = parts.Window.Show.EffectRoot.Child($"Blown {cell}").At(0, 0, SlotTheme.Cell.X, SlotTheme.Cell.Y);
            copy.Position = symbol.Owner.Position;
            var image = copy.Add(new Image { KeepsShape = true });
            copy.Add(new StateMachine { Controller = Blowing });
            return image;
        }
    }

    /// <summary>
    /// The clips are static and hold no manager, so they look it up from the root of their figure.
    /// It has to be in the scene by the time a clip calls; AddHouses sees to that.
    /// </summary>
    static Ylvane_FreeSceneManager Of(SceneObject figure) => figure.Root.Find<Ylvane_FreeSceneManager>()!;

    /// <summary>Laid over a house, and not a part of it: houses fall, and fade.</summary>
    static SceneObject Over(SceneObject house, string name, float width, float height, Sprite? picture = null, float x = 0, float y = 0)
    {
        // The place is worked out once from where the house stands now, so a later move of the
        // house does not carry this along. The house must already have a parent.
        var item = house.Parent!.Child(name).At(house.AnchoredPosition.X + x, house.AnchoredPosition.Y + y, width, height);
        if (picture is not null)
            item.Draw(picture);
        return item;
    }

    /// <summary>
    /// Each house after the first gets two of these, one to flee and one to wave, at the same spot.
    /// The state machine sits on the outer object, so the whole can slide or fade while the girl
    /// inside swings by herself.
    /// </summary>
    static StateMachine Sister(SceneObject house, string name, Controller controller)
    {
        var sister = Over(house, name, 46, 46, x: -38, y: 6);
        sister
            .Child("Girl")
            .Fill()
            .Draw(
                Look.Get("Ylvane sister", static () =>
                    Painting.Small(60, static canvas => canvas.Thing(0, 0, 0.94f, 0, YlvaneSymbols.Ink, YlvaneSymbols.Girl))
                )
            );
        return sister.Add(new StateMachine { Controller = controller });
    }

    /// <summary>Two boards across a door.</summary>
    static Sprite Boards => Look.Get("Ylvane boards", static () => new Sprite(100, 76, static canvas =>
            {
                // Both boards are edged in one stroke, 11 wide under 7, which leaves 2 of ink on
                // each side. As the ink comes first, the second board crosses the first without a
                // dark line between them.
                canvas.Stroke("M8 16 L92 34 M8 36 L92 14", YlvaneSymbols.Ink, 11);
                canvas.Stroke("M8 16 L92 34", Palette.Of(0xC89060), 7);
                canvas.Stroke("M8 36 L92 14", Palette.Of(0xB07A4C), 7);
            }));

    /// <summary>Dark clouds, and little light below them.</summary>
    static Sprite Storm => Look.Get("Ylvane storm", static () => new Sprite(1280, 720, static canvas =>
            {
                // The cover is densest at the top, with an alpha of 225, and lets more of the
                // hills through at the bottom, with 150.
                canvas.FillDown(
                    SKRect.Create(1280, 720),
                    0,
                    Palette.Of(0x140E24).WithAlpha(225),
                    Palette.Of(0x2A1E3E).WithAlpha(170),
                    Palette.Of(0x1A1020).WithAlpha(150)
                );
                canvas.Clouds(SKRect.Create(0, 20, 1280, 180), Palette.Of(0x463C54), 90, 6);
            }));

    /// <summary>
    /// Three cells high, with the wild symbol painted once in each over a glowing ground. The
    /// picture comes from the theme, so the column shows the same wolf as the reels.
    /// </summary>
    static Sprite Column(SlotTheme theme) => Look.Get("Ylvane column", () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3, canvas =>
            {
                canvas.FillDown(
                    SKRect.Create(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3),
                    8,
                    Palette.Of(0xFFE0A8),
                    YlvaneSymbols.Orange,
                    Palette.Of(0x9A3A2A)
                );
                using var paint = new SKPaint();
                for (var row = 0; row < 3; row++)
                    theme.Symbol('W').Draw(canvas, SKRect.Create(0, row * SlotTheme.Cell.Y, SlotTheme.Cell.X, SlotTheme.Cell.Y), paint);
            }));
}

/// <summary>Tells when the sky has cleared.</summary>
sealed class YlvaneSky : Component
{
    /// <summary>
    /// Read by the Light clip of Darkening, which calls SceneResetFin on it; required, so the
    /// component cannot be made without it.
    /// </summary>
    public required Ylvane_MainSceneManager Manager { get; init; }
}
