/*
 * Assembles the Kevrano slot title: Build adds wild reels, wild cells, symbol changes with dancing
 * animals and, outside free games, the calabash bonus to the players it is given. Building mostly
 * registers effects in the pool and joins events; the spin, the chain of steps and the reconnect
 * events run it all later. Effects are found again by their names, and clips move children by
 * theirs, so both spellings must agree. Kevrano_SpecialPlayerData sits on the Savanna item and is
 * shared by the response step and the wild players.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the savanna has: animals that dance for wild cells, for whole flocks of them or for their own kind, and calabashes
/// to open.
/// </summary>
sealed class KevranoTitle : SlotTitle
{
    /// <summary>
    /// All but Stomp are keys in the effect pool; Stomp names a cycle of sounds. Out and In end in
    /// a space because a symbol's letter follows, as in "Kevrano out E", and ChangesOf must build
    /// the same keys as ChangeSymbols.
    /// </summary>
    const string Item = "Kevrano calabash",
        Out = "Kevrano out ",
        In = "Kevrano in ",
        Feathers = "Kevrano feathers",
        Stomp = "stomp";

    /// <summary>Who takes other symbols' places.</summary>
    const string Animals = "EZGM";

    /// <summary>The colour of what each symbol leaves behind.</summary>
    static readonly (char Letter, uint Color)[] Dusts =
    [
        ('E', 0xA8B4CC),
        ('Z', 0xF4F6FF),
        ('G', 0xFFC04A),
        ('M', 0xD8A068),
        ('W', 0xFF8AB8),
        ('A', 0xE84A3A),
        ('K', 0x2AB8A8),
        ('Q', 0xB45AE0),
        ('J', 0x5ABC3A),
    ];

    /// <summary>
    /// In Dancing the animal runs in until 0.5 s, hops at 0.5, 0.8 and 1.1 s and leaves from 1.55
    /// s. Each cloud of dust comes 0.01 s before a hop ends, as at 0.5 + 0.25 - 0.01 = 0.74, so a
    /// changed hop needs its dust moved too. Before is the endless dance of the herd in the
    /// backdrop, and Given lets a wild pop up and then lie still.
    /// </summary>
    static readonly Controller Dancing = Effects.Once(
            new Clip(2.1f)
                .Move("Sun", Motions.Pop(0.2f), length: 0.4f)
                .Move("Sun", Motions.Fade(1, 0), 1.7f)
                .Move("Dancer", Motions.Cross(-760, 0, 0, 0, Eases.Out), length: 0.5f)
                .Move("Dancer", Motions.Slide(0, 0, 0, 46, Eases.Hump), 0.5f, 0.25f)
                .Move("Dancer", Motions.Slide(0, 0, 0, 46, Eases.Hump), 0.8f, 0.25f)
                .Move("Dancer", Motions.Slide(0, 0, 0, 70, Eases.Hump), 1.1f, 0.35f)
                .Move("Dancer", Motions.Swing(13), 0.5f, 1)
                .Move("Dancer", Motions.Cross(0, 0, 820, 0, Eases.In), 1.55f)
                .At(0.74f, Dust)
                .At(1.04f, Dust)
                .At(1.44f, Dust)
        ),
        Before = new Controller().State(
            "Dance",
            new Clip(1.45f, loops: true)
                .Move(Motions.Swing(7))
                .Move(Motions.Slide(0, 0, 0, 16, Eases.Hump), length: 0.7f)
                .Move(Motions.Slide(0, 0, 0, 16, Eases.Hump), 0.73f, 0.7f)
        ),
        Given = new Controller().State("Come", new Clip(0.35f).Move(Motions.Pop(0.2f))).State("Lie").AtEnd("Come", "Lie");

    /// <summary>
    /// The common base for dust: the clouds of ChangeSymbols copy it with their own speed and area,
    /// so a change here reaches them as well as the dancers.
    /// </summary>
    static readonly BurstStyle Earth = BurstStyles.Sparks with
    {
        Sprite = Look.Puff,
        Colors = [Palette.Of(0xE8A050).WithAlpha(170), Palette.Of(0xFFD08A).WithAlpha(150)],
        Size = 60,
        Speed = 240,
        Angle = 90,
        Spread = 80,
        Gravity = -160,
        Area = new Vector2(150, 10),
    };

    public override SlotSheet Sheet => KevranoSheet.Sheet;

    protected override SlotTheme MakeTheme() => new KevranoTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(true), width, height, 0.5f, below: 100);
        canvas.ToFigure(width, height);
        canvas.Thing(0, 10, 1.36f, 0, KevranoSymbols.Ink, KevranoSymbols.Flamingo);
    }

    /// <summary>
    /// The order counts: the data must be on the item before GiveWilds fetches it from there, and
    /// the dance player must exist before GiveWilds and ChangeSymbols join their events to it.
    /// </summary>
    public override void Build(SlotParts parts)
    {
        var (item, own, above) = (parts.Scene.Child("Savanna"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        var given = above.Child("Given").Fill();
        // The layer goes first among the effect root's children, ahead of the effects that are put
        // there.
        given.SiblingIndex = 0;
        // A cell's index here is its number in the window. All start at the same point and get
        // their places only when CellLayout lays them out.
        SceneObject[] cells =
        [
            .. Enumerable.Range(0, Sheet.Cells).Select(cell => given.Child($"Cell {cell}").At(0, 0, SlotTheme.Cell.X, SlotTheme.Cell.Y)),
        ];
        parts.Managers.Starter.OnStart.To(given, static g => CellLayout.Lay(g)); // the reels stand then
        // Both arrays share one index: the image at 3 is the wild that lies on cell 3.
        var data = item.Add(
            new Kevrano_SpecialPlayerData
            {
                ListSymbolRectTransform = cells,
                ListSymbolImage = Array.ConvertAll(cells, cell => WildOf(cell, parts.Theme)),
                SymbolRankChangeParameter = ChangesOf(RandEngineProxy.ServerSymbolRank(Sheet)),
            }
        );
        parts.Chain.After<PayTableProducer>(
            item.Add(
                new ResponseStep(response =>
                {
                    if (response.DllIndex == 0) // a new spin
                    {
                        // Later responses of the same spin have another DllIndex and must find the
                        // flags as they were left, so only the first one clears them.
                        data.ClearData();
                        data.HavePlayWildReel = data.HavePlayWildSymbol = data.HavePlayRankChange = false;
                    }

                    // Runs for each response, after the clearing, so that a new spin is set up
                    // from empty data.
                    data.SpDataInit();
                })
            )
        );
        // In free games the scene must hold a Backdrop, since the herd is hung onto it without a
        // check for null.
        if (parts.IsFreeGame)
            LetHerdDance(parts.Scene.FindObject("Backdrop")!);

        // W is no dancing animal of the symbol changes, but its dance is played for wild reels, so
        // it needs an effect here too.
        foreach (var letter in "EZGMW")
            Effects.Add(parts.EffectPool, Kevrano_AnimalDancePlayer.NameOf(letter), effect => Dance(effect, letter));
        var dances = item.Add(new Kevrano_AnimalDancePlayer { _EffectRoot = above.Child("Floor").At(0, -70, 10, 10) });
        var stomps = item.Add(
            new Kevrano_RandAudio { _CustomizedCycleAudio = [new(Stomp, [own["stomp 1"], own["stomp 2"], own["stomp 3"]], source)] }
        );
        dances.OnDance.To(stomps, static s => s.PlayCycleCustomizedAudio(Stomp));
        // A new request cuts off stomping that is still going on from the last dance.
        parts.Machine._OnAsked.To(stomps, static s => s.StopCycleCustomizedAudio(Stomp));
        GiveWilds(parts, item, dances, source);

        var change = ChangeSymbols(parts, item, dances);
        change.OnCome.To(source, (s, _) => s.PlayOnce(own["change"]));
        // The window's symbols are scaled to nothing while the clouds play, and back to one as the
        // new symbols come. Without the second half they would stay unseen after the change.
        change._OnEffectStart.To(static () => Kevrano_HideWindowSymbol.SetSymboScale(0));
        change.OnCome.To(Kevrano_HideWindowSymbol.SetSymbolScaleOne);
        parts.Machine._OnAsked.To(change, static c => c.EffectListClear());
        parts.Chain.Replace<LinePayResultsPlayer>(
            item.Add(new Kevrano_LinePayResultPlayer { Show = parts.Window.Show, Lines = parts.Window.Lines })
        );
        // The reconnect wiring for the bonus is made in there as well, so a free game scene has
        // neither.
        if (!parts.IsFreeGame)
            AddCalabashes(parts, item, source);
    }

    /// <summary>Each symbol leaves a cloud in its colour, and the animal steps out of the sun.</summary>
    static Kevrano_RankChangeEffectPlayer ChangeSymbols(SlotParts parts, SceneObject item, Kevrano_AnimalDancePlayer dances)
    {
        // Every letter in Dusts gets a cloud, while only the four animals below get an entrance.
        // Each turn of the loop has its own color, so the callback may run later and still paint
        // the right one.
        foreach (var (letter, color) in Dusts)
            Effects.Add(parts.EffectPool, Out + letter, effect =>
            {
                effect.Add(
                    new Burst(
                        Earth with
                        {
                            Colors = [Palette.Of(color).WithAlpha(210), Palette.Of(0xFFE0A8).WithAlpha(170)],
                            Area = new Vector2(90, 60),
                            Speed = 120,
                        }
                    )
                );
                effect.PlayOnce(new AnimationEffect(), Effects.Once(new Clip(0.4f).At<Burst>(0, static dust => dust.Emit(18))));
            });
        foreach (var letter in Animals)
            Effects.Add(parts.EffectPool, In + letter, effect =>
            {
                // The animal hops until 0.35 s and has faded by 0.3 + 0.25 = 0.55 s, just inside
                // the clip of 0.6 s. A longer fade would need a longer clip.
                effect.Size = SlotTheme.Cell;
                effect.Child("Sun").At(0, 0, 210, 210).Draw(Sun);
                effect.Child("Animal").At(0, 4, 128, 128).Draw(KevranoSavanna.Shadow(letter));
                effect.Add(new Burst(Earth with { Speed = 160, Area = new Vector2(80, 10) }));
                effect.PlayOnce(
                    new AnimationEffect(),
                    Effects.Once(
                        new Clip(0.6f)
                            .Move("Sun", Motions.Pop(0.3f), length: 0.25f)
                            .Move("Sun", Motions.Fade(1, 0), 0.25f)
                            .Move("Animal", Motions.Slide(0, 0, 0, 26, Eases.Hump), length: 0.35f)
                            .Move("Animal", Motions.Fade(1, 0), 0.3f, 0.25f)
                            .At<Burst>(0.3f, static dust => dust.Emit(8))
                    )
                );
            });
        // Changes and dances have separate roots, and the dances' is the one that Build made. The
        // wait of 1.5 s is just short of the 1.55 s at which Dancing sends the animal off.
        var change = item.Add(
            new Kevrano_RankChangeEffectPlayer
            {
                _EffectRoot = parts.Window.Show.EffectRoot,
                _DanceEffectRoot = dances._EffectRoot,
                WaitAnimalEffectTime = 1.5f,
            }
        );
        // The name is a key of the effect pool: ChangesOf takes it from the same NameOf under
        // which Build registered the dance.
        change._OnStartPlayDanceEffect.To(dances, static (d, name) => d.AnimalDanceEffectPlayer(name));
        var router = item.Add(new Kevrano_CheckChangeWindowSymbol());
        // Whichever of the four ways the router takes, the window gets its new symbols and the
        // step then reports its end. The change is joined first, as those who hear the stop should
        // find the new window.
        foreach (
            var way in (SlotModule_SlotsResponseEvent[])
                [
                    router._GiveWildReelChangeWindowSymbol,
                    router._GiveWildSymbolChangeWindowSymbol,
                    router._GiveWildSymbolAndReelChangeSymbol,
                    router._SymbolRankChangeStop,
                ]
        )
        {
            way.To(WindowSymbolResult.ChangeWindowsSymbol);
            way.To(router._OnStop.Raise);
        }

        // Passing needs the window change as well, because the router stands in for the player
        // that would have made it. No stop is raised here.
        router._OnPass.To(WindowSymbolResult.ChangeWindowsSymbol);
        // The change is placed while WindowChangePlayer is still in the chain to be found; after
        // the replacement there would be nothing to put it before.
        parts.Chain.Before<WindowChangePlayer>(change);
        parts.Chain.Replace<WindowChangePlayer>(router);
        return change;
    }

    /// <summary>Which effects go with which symbol.</summary>
    Kevrano_SymbolChangeRankParameter ChangesOf(SlotModule_SymbolRank[] ranks)
    {
        // All nine symbols can go out in a cloud, but only the four in Animals come in and dance.
        // Each entry joins a server rank to the pool key of its effect.
        return new(
            [.. Dusts.Select(dust => new AnimalRankChangeOutEffect(RankOf(dust.Letter), Out + dust.Letter))],
            [.. Animals.Select(letter => new AnimalRankChangeInEffect(RankOf(letter), In + letter))],
            [.. Animals.Select(letter => new AnimalDanceEffectName(RankOf(letter), Kevrano_AnimalDancePlayer.NameOf(letter)))]
        );

        // The sheet's numbers start at 1 and the array at 0, so the symbol with number 1 has its
        // rank at ranks[0].
        SlotModule_SymbolRank RankOf(char letter) => ranks[Sheet.NumberOf(letter) - 1];
    }

    /// <summary>Lies on a cell as soon as that is wild, whatever its reel does.</summary>
    static SceneObject WildOf(SceneObject cell, SlotTheme theme)
    {
        var wild = cell.Child("Wild").Fill();
        wild.Draw(Ground);
        wild.Child("Flamingo").Fill().Draw(theme.Symbol('W'));
        wild.Add(new StateMachine { Controller = Given });
        // Hidden until its cell is made wild; the data keeps it in ListSymbolImage.
        wild.Active = false;
        return wild;
    }

    /// <summary>
    /// The spin asks the check, which starts the wild reels, the wild cells or their dances. When
    /// it is done with the wild cells it starts the listening, and its own end lets the spin go on.
    /// The players know nothing of each other here; the events joined below are the whole path.
    /// </summary>
    static void GiveWilds(SlotParts parts, SceneObject item, Kevrano_AnimalDancePlayer dances, AudioSource source)
    {
        var own = parts.Theme.Sounds.Own;
        Effects.Add(parts.EffectPool, Feathers, static effect =>
        {
            effect.Add(new Burst(BurstStyles.Sparks));
            effect.PlayOnce(new AnimationEffect(), Effects.Once(new Clip(0.7f).At(0.05f, Dust)));
        });
        var cells = item.Add(
            new Kevrano_GiveWildSymbolPlayer
            {
                _EffectNames = Feathers,
                _EffectRoot = parts.Window.Show.EffectRoot,
                _EffectDuration = 0.22f,
                _CloseReelStopAudio = true,
            }
        );
        parts.Machine._OnAsked.To(cells, static c => c.ClearListEffects());
        cells._OnEffectStartBefore.To(source, (s, _) => s.PlayOnce(own["wild"]));
        // As a reel raises its feature event, the wild lying over it is closed; further down the
        // same event brings back the reel's own symbols.
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel._OnFeatureEvent.To(cells, static (c, place) => c.CloseImage(place));

        var flock = Kevrano_Wild3ChangeRoot.Build(parts);
        parts.Spin._OutReelStartSpin.To(flock, static (f, reel) => f.Leave(reel));
        parts.Spin._OnStop.To(flock, static (f, _) => f.StopShine());
        // All times are in seconds. The Continuous ones are the shorter counterparts, such as 0.05
        // against 0.07 for hiding a symbol.
        var reels = item.Add(
            new Kevrano_HideWindowSymbol
            {
                Flock = flock,
                _SpinPlayer = parts.Spin,
                StartHideWindowTopSymbol = 0.06f,
                StartHideForntSymbol = 0.03f,
                HideSymbolSec = 0.07f,
                ContinuousStartHideWindowTopSymbol = 0.02f,
                ContinuousStartHideForntSymbol = 0.02f,
                ContinuousHideSymbolSec = 0.05f,
                GiveWildHideSymbolSec = 0.02f,
            }
        );
        parts.Spin._OnStop.To(reels, static (r, _) => r.ResetSymbol());
        parts.Spin._OnStart.To(reels, static (r, _) =>
        {
            r.ClearData();
            r.ScaleZeroSymbolNum();
        });
        foreach (var reel in parts.Machine.SlotModule_Reels)
        {
            // The reel's number comes from the loop and not from the event, whose arguments are
            // all ignored; the two events below hand it over themselves.
            reel._OnTurnSymbol.To((_, _, _, _) => reels.TurnSymbolSetSymbolToScaleOne(reel.Place));
            reel._StopSpinEvent.To(reels, static (r, place) => r.OnSpinStopSetSymbolScaleOne(place));
            reel._OnFeatureEvent.To(reels, static (r, place) =>
            {
                r.OnSpinStopSetSymbolScaleOne(place);
                r.Return(place);
            });
        }

        cells._OnEffectStartAfterStopReel.To(reels, static (r, reel) => r.GiveWildPlay(reel));
        var listen = item.Add(
            new Kevrano_ReelListenWildPlayer
            {
                _SpinPlayer = parts.Spin,
                _EffectRoot = flock,
                _wildReelCount = 2,
                _ListenDuration = 0.9f,
                _reelMulti = 1.6f,
            }
        );
        // Listened is read when the event comes, not while building, so the window waits for the
        // listening that is under way.
        listen._BeforeWildListenReelStop.To(parts.Window, (w, _) => w.Await(listen.Listened, count: 1));
        var (check, data) = (
            item.Add(new Kevrano_SpecialPlayerCheck { _AfterAnimalDanceWaitForSec = 1.1f }),
            item.Get<Kevrano_SpecialPlayerData>()!
        );
        check._OnPlayWildReel.To(reels.Play);
        check._OnPlayWildSymbol.To(cells.Play);
        // Stop and pass both lower the flag, so the wild reels no longer count as due, whether
        // they were played or skipped. The wild cells are treated alike below.
        foreach (var end in (SlotModule_SlotsResponseEvent[])[reels._OnStop, reels._OnPass])
            end.To(data, static (d, _) => d.ShouldPlayWildReel = false);
        foreach (var end in (SlotModule_SlotsResponseEvent[])[cells._OnStop, cells._OnPass])
            end.To(data, static (d, _) => d.ShouldPlayWildSymbol = false);
        check._CheckPlayWildSymbolEnd.To(listen.Play);
        listen._OnStop.To(check, static (c, _) => c.IsReelListenRollingState(false));
        check._OnPlayWildReel.To(source, (s, _) => s.PlayOnce(own["fly"]));
        // The flamingo dances for wild reels, the animal M for wild cells.
        check._OnPlayWildReelDance.To(dances, static d => d.AnimalDanceEffectPlayer(Kevrano_AnimalDancePlayer.NameOf('W')));
        check._OnPlayWildSymbolDance.To(dances, static d => d.AnimalDanceEffectPlayer(Kevrano_AnimalDancePlayer.NameOf('M')));
        // From now on the spin holds until it is told that the special effects are over. The
        // check's stop and its pass must therefore both release it, or a spin without wilds could
        // wait for good.
        parts.Spin.WaitSpecialEffect = true;
        parts.Spin._OnPlaySpecialEffect.To(check.SpecialPlayerCheck);
        foreach (var end in (SlotModule_SlotsResponseEvent[])[check._OnStop, check._OnPass])
            end.To(parts.Spin, static (s, _) => s.StopSpecailEffectStop());
    }

    /// <summary>
    /// Wires the bonus in two ways: as a step of the chain after the scatter pays, and as a game
    /// taken up again when the player reconnects.
    /// </summary>
    static void AddCalabashes(SlotParts parts, SceneObject item, AudioSource source)
    {
        var (own, reconnect, curtain) = (parts.Theme.Sounds.Own, parts.Reconnect, parts.Managers.Curtain);
        Effects.Add(parts.EffectPool, Item, Kevrano_BonusGameItem.Build);
        var mat = parts.Scene.Child("Mat").At(0, -6, 876, 460);
        mat.Add(new Group { Layer = SlotWindow.ShowLayer + 1 });
        mat.Draw(Mat);
        var title = mat.Child("Title").At(0, 164, 760, 80).Write("", Styles.Title.Sized(52)).Speak("kevrano.choose");
        mat.Active = false;
        // There is one place for each reel, and the player pairs calabashes with places, so no
        // more than that many are laid out. It also sets where each place is. Item 1 has no
        // rotation, so the lookup yields the default and its sparks keep angle 0. The wait of 0.7
        // s matches the flight of a calabash, so the last has landed before one can be chosen.
        var bonus = item.Add(
            new Kevrano_BonusGamePlayer
            {
                _BonusItemEffectName = Item,
                FeatureCheck = SlotModule_FeatureGameResult.BonusGame,
                WaitForSecStartBgBackground = 0.7f,
                WaitForSecShowOtherScore = 0.3f,
                WaitForSecCloseBgBackground = 1.8f,
                BonusGameItemRoot = mat,
                BounusGameEndPosition = [.. Enumerable.Range(0, parts.Sheet.Reels).Select(place => mat.Child($"Place {place}"))],
                _ParticalRotations = [new(0, new(0, 0, 36)), new(2, new(0, 0, -36)), new(3, new(0, 0, -36)), new(4, new(0, 0, -36))],
            }
        );
        bonus._OnStart.To(source, (s, _) => s.PlayOnce(own["fly"]));
        bonus._OnSelectBonusItem.To(source, (s, _) => s.PlayOnce(own["open"]));
        bonus._OnEffectStop.To(source, (s, _) => s.PlayOnce(own["paid"]));
        bonus._OnCloseBgBackground.To(source, s => s.PlayOnce(own["fly"]));
        // The bonus step waits for the mat whenever this event has a listener, and the sound above
        // is one already. RollUp must thus report its end, or the step would never finish.
        bonus._OnCloseBgBackground.To(bonus, b => b.Run(RollUp()));
        // Its cell is empty until the mat is rolled up.
        bonus._OnEffectStartOutputIndex.To(parts.Machine, static (m, cell) => m.SlotModule_SymbolTransparent(cell, true));
        bonus._OnStart.To(title.Owner, static (t, _) => t.Active = true);
        bonus._OnSelectBonusItem.To(title.Owner, static (t, _) => t.Active = false);
        parts.Chain.After<ScatterPayResultsPlayer>(bonus);

        // The curtain and the button are seen to first; the bonus then checks the last roll and
        // raises its own reconnect events only if a calabash is still to be opened.
        reconnect._OnBonusGameReconnect.To(curtain, static (c, _) => c.Open());
        reconnect._OnBonusGameReconnect.To(parts.Button, static (b, _) => b.State = SpinButton.Stop);
        reconnect._OnBonusGameReconnect.To(bonus, static (b, lastRoll) => b.BonusGameReConnectCheck(lastRoll));
        bonus._ReConnectToBonusGameSetSocre.To(parts.Bridge, static (b, won) => b.DoubleCounterPlay(won));
        // The response and the opening of the curtain can come in either order. Each leaves its
        // mark and calls GoOn, and the later one starts the bonus.
        bonus._ReConnectToBonusGame.To(response =>
        {
            bonus.ReConnectResponse = response;
            GoOn();
        });
        curtain.OnOpen.To(() =>
        {
            bonus.MainScriptInitialComplete = true;
            GoOn();
        });
        bonus._OnEffectStop.To(bonus, static (b, _) => b.WaitUntilBonusGameStopState(true));
        // An error matters only while a choice is open and the prize isn't settled; the player
        // then enters the game again. Once _OnEffectStop has been raised, the flag set above keeps
        // him where he is.
        parts.Machine.Backend.ApiError.To(bonus, static b =>
        {
            if (b is { IsOpen: true, WaitUntilBonusGameStop: false })
                SlotScene.EnterAgain(ShortCuter.Instance);
        });

        // Whoever comes back sees the calabashes leave their cells.
        void GoOn()
        {
            // The && binds first: without a response nothing happens, and with one it waits only
            // while the curtain is still up and hasn't reported its opening. If its screen is
            // already gone, the bonus starts at once.
            if (bonus.ReConnectResponse is not { } response || !bonus.MainScriptInitialComplete && curtain.Screen.Owner.Active)
                return;
            // Emptied before the start, so that a second call of GoOn can't play the same spin
            // twice.
            bonus.ReConnectResponse = null;
            bonus.Play(response);
        }

        IEnumerator<Wait> RollUp()
        {
            // Brings back the symbols that were hidden as their calabashes left, while the mat
            // still covers the reels.
            parts.Machine.SlotModule_AllSymbolTransparent(false);
            yield return Wait.For(Motions.Fade(1, 0).Over(mat, 0.25));
            // Only now does the bonus step go on, clear its calabashes and switch the mat off.
            bonus.WaitForBgBackgroundCloseStopState(true);
        }
    }

    /// <summary>Before the huge sun, on both sides of the machine.</summary>
    static void LetHerdDance(SceneObject backdrop)
    {
        // Each entry is a letter, a place and a share of 220: M at 0.7 is 154 wide.
        foreach (
            var (letter, x, y, size) in (ReadOnlySpan<(char, float, float, float)>)
                [('G', -566, -150, 1.05f), ('M', -478, -160, 0.7f), ('Z', 490, -92, 0.54f), ('E', 540, -158, 0.84f)]
        )
        {
            var dancer = backdrop.Child("Dancer").At(x, y, 220 * size, 220 * size);
            dancer.Draw(KevranoSavanna.Shadow(letter));
            dancer.Add(new StateMachine { Controller = Before });
        }
    }

    /// <summary>
    /// The names Sun and Dancer are those that the clip in Dancing moves, and Dust needs the burst
    /// to be somewhere below the effect.
    /// </summary>
    static void Dance(SceneObject effect, char letter)
    {
        effect.Size = new Vector2(10, 10);
        effect.Child("Sun").At(0, 26, 430, 430).Draw(Sun);
        effect.Child("Dust").At(0, -120).Add(new Burst(Earth));
        effect.Child("Dancer").At(0, 0, 340, 340).Draw(KevranoSavanna.Shadow(letter));
        effect.PlayOnce(new AnimationEffect(), Dancing);
    }

    /// <summary>
    /// Does nothing where no burst is found.
    /// </summary>
    static void Dust(SceneObject item) => item.Find<Burst>()?.Emit(16);

    static Sprite Sun => Look.Get("Kevrano dance sun", static () => new Sprite(430, 430, static canvas =>
            {
                // Glow, disc and rays share the centre 215, half of 430. The rays come last, or
                // the disc would hide them.
                canvas.Glow(SKRect.Create(30, 30, 370, 370), 185, Palette.Of(0xFF8A1E).WithAlpha(220), 24);
                canvas.FillDown(SKRect.Create(35, 35, 360, 360), 180, Palette.Of(0xFFF6C8), Palette.Of(0xFFC83A), Palette.Of(0xF0601E));
                canvas.Rays(215, 215, 20, 178, 0.08f, SKColors.White.WithAlpha(70));
            }) { Margin = 20 });

    static Sprite Ground => Look.Get("Kevrano given", static () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, static canvas =>
            {
                canvas.FillDown(
                    SKRect.Create(2, 2, SlotTheme.Cell.X - 4, SlotTheme.Cell.Y - 4),
                    12,
                    Palette.Of(0xFFE8A0),
                    Palette.Of(0xFFA04A),
                    Palette.Of(0xE84A6A)
                );
                canvas.GoldEdge(SKRect.Create(4, 4, SlotTheme.Cell.X - 8, SlotTheme.Cell.Y - 8), 11, 4);
            }));

    /// <summary>Woven, with a pattern along its edges.</summary>
    static Sprite Mat => Look.Get("Kevrano mat", static () => new Sprite(876, 460, static canvas =>
            {
                canvas.FillDown(SKRect.Create(876, 460), 18, Palette.Of(0x8A3E1A), Palette.Of(0x4A1C0C));
                for (var y = 8; y < 452; y += 8)
                    canvas.Fill(SKRect.Create(8, y, 860, 3), 0, Palette.Of(0xE8A050).WithAlpha(26));
                // Thirty teeth of 28 start at 18 and end at 18 + 30 * 28 = 858, which leaves 18 on
                // the right too. The sign turns the tips inwards: from 14 down to 34, and from 446
                // up to 426.
                foreach (var (y, way) in (ReadOnlySpan<(float, int)>)[(14, 1), (446, -1)])
                    for (var i = 0; i < 30; i++)
                        canvas.Shape(
                            FormattableString.Invariant($"M{18 + i * 28} {y} h28 l-14 {way * 20} Z"),
                            i % 3 == 0 ? KevranoSymbols.Teal
                                : i % 3 == 1 ? KevranoSymbols.Sun
                                : Palette.Of(0xE83A2A)
                        );
                canvas.GoldEdge(SKRect.Create(3, 3, 870, 454), 16, 5);
            }) { Margin = 10 });
}
