/*
 * Puts together the scene of a betting game and wires its events: a ring of lamps round a furnace,
 * reels, a banner and the goat master inside it, and beside it the bet panel and the strip of past
 * plays. Build does this once, first making the parts and then joining them. A result goes from
 * the local machine or the server into results, on to game, and from there to show, which sends
 * the light round the ring and calls up the reels or the special act. When show stops, marks takes
 * over, and End closes the play.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>A spark runs round four beasts in three metals. Where it lands on the goat master, he lights more of them.</summary>
public sealed class BexoltHeroGame : BetMachineGame
{
    /// <summary>
    /// Sets both the number of cells built in Strip and the count handed to the history controller,
    /// so the two cannot drift apart. The strip's width of 584 is chosen apart from it and must be
    /// widened by hand if more cells are wanted.
    /// </summary>
    const int Past = 11;

    /// <summary>
    /// The middles of the two halves of the stage: the furnace hangs at RingX, while the bets and
    /// the strip of past plays are laid out around PanelX.
    /// </summary>
    const float RingX = -306,
        PanelX = 321;

    /// <summary>
    /// Handed to the run player. Build also walks through _lastCountSounds to prepare the clips;
    /// _runningAudio is not walked by itself, but it names the same Tick that opens the list.
    /// </summary>
    static readonly LampPace Pace = new()
    {
        _runningAudio = BexoltHeroSounds.Tick,
        _lastCountSounds =
        [
            BexoltHeroSounds.Tick,
            BexoltHeroSounds.Tick,
            BexoltHeroSounds.Slow,
            BexoltHeroSounds.Slow,
            BexoltHeroSounds.Slow,
            BexoltHeroSounds.Heavy,
        ],
    };

    public override MachineSheet Sheet => BexoltHeroSheet.Sheet;

    protected override Palette Palette => BexoltHeroLook.Colors;

    protected override AudioClip Music => BexoltHeroSounds.Music;

    /// <summary>
    /// The names are the ones Sound passes to PlayCustomizedAudio. They are plain strings, so a
    /// name changed here must be changed there as well, and the compiler will not tell.
    /// </summary>
    protected override (string, AudioClip)[] Sounds =>
        [
            ("land", BexoltHeroSounds.Land),
            ("master", BexoltHeroSounds.Master),
            ("strike", BexoltHeroSounds.Strike),
            ("wheel", BexoltHeroSounds.Wheel),
        ];

    /// <summary>
    /// Lamps are counted from 1, hence the range. Lamps with the same beast and metal ask for the
    /// same figure, so the list holds repeats.
    /// </summary>
    protected override IEnumerable<Sprite> Pictures =>
        [
            BexoltHeroLook.Furnace,
            BexoltHeroLook.Anvil,
            BexoltHeroLook.Master,
            .. Enumerable
                .Range(1, BexoltHeroSheet.Lamps)
                .SelectMany(static lamp =>
                    (Sprite[])
                        [
                            BexoltHeroLook.Tile(lamp, isLit: false),
                            BexoltHeroLook.Tile(lamp, isLit: true),
                            BexoltHeroLook.Figure(BexoltHeroSheet.BeastOf(lamp), BexoltHeroSheet.MetalOf(lamp)),
                        ]
                ),
        ];

    /// <summary>A column for each beast, a row for each metal, and below them the bets beside the game.</summary>
    protected override SpotPlace[] Spots =>
        [
            .. Enumerable
                .Range(0, BexoltHeroSheet.Places)
                .Select(static place => new SpotPlace(
                    PanelX + (place / BexoltHeroSheet.Metals - 1.5f) * 147,
                    164 - place % BexoltHeroSheet.Metals * 96,
                    141,
                    90,
                    BexoltHeroLook.ColorOf(place),
                    " ",
                    Lift: 7
                )),
            .. Enumerable
                .Range(0, BexoltHeroSheet.SideBets)
                .Select(static side => new SpotPlace(
                    PanelX + (side - 1) * 196,
                    -119,
                    190,
                    82,
                    BexoltHeroLook.ColorOf(BexoltHeroSheet.Places + side),
                    " ",
                    Lift: 7
                )),
        ];

    protected override void PaintFigure(SKCanvas canvas) => BexoltHeroLook.PaintFigure(canvas);

    protected override void PaintPlace(SKCanvas canvas) => BexoltHeroLook.PaintPlace(canvas);

    /// <summary>The panel looks whether they may lie there.</summary>
    protected override void Put(List<BetChip> chips) => BexoltHero_BetButtonController.Instance.SetBetChip(chips);

    protected override void SetCanClick(bool may) => BexoltHero_BetButtonController.Instance.SetCanClick(may);

    /// <summary>
    /// Parts come first and events after, because the handlers capture the parts. Several events
    /// get more than one handler here, so keep the order of those lines when moving them.
    /// </summary>
    protected override void Build(BetMachineParts parts)
    {
        var (stage, rules) = (parts.Stage, parts.Machine.Owner);
        Effects.Build(parts.Frame.Scene, new Vector2(BexoltHeroLook.Wide, BexoltHeroLook.High), static root =>
        {
            LampEffects.Add(root, BexoltHeroLook.Wide, BexoltHeroLook.High, Palette.Of(0xFF7A1A));
            BexoltHeroFigures.AddEffects(root);
        });
        // Lamps, lights, reels, banner, master, curtain and preview are all children of the
        // furnace. That is why shaking this one object at the end of Build moves the whole board,
        // while the bets beside it stand still.
        var furnace = stage.Child("Furnace").At(RingX, 10);
        furnace.Draw(BexoltHeroLook.Furnace);
        // One copy of each is shared: signs by the lamps, the run, the show and the preview, and
        // past by the show, which holds it next to the controller that shows the strip. A second
        // copy would leave one side without the other's data.
        var (signs, past) = (new BexoltHero_WheelGameParameter(), new BexoltHero_HistoryParameter());
        // Must come before the LampRing below, whose Places are read from _Pos at once; Lamps
        // gives each sign its scene object and then calls SetPos.
        var ring = Lamps(furnace, signs);
        var reels = Reels(furnace);
        var banner = Banner(furnace);
        var master = BexoltHeroFigures.Build(furnace, -142, -26);
        // Six lamps wide and four high, 450 by 264, which is the opening inside the ring. The
        // lamps themselves therefore stay bright while the middle is darkened.
        var curtain = furnace.Child("Curtain").At(0, 0, 6 * BexoltHeroLook.Wide, 4 * BexoltHeroLook.High).Draw(Look.Shade);
        // Starts clear; only Fade changes it later, and it ends at 0 again.
        curtain.Alpha = 0;
        var lights = furnace
            .Child("Lights")
            .Fill()
            .Add(
                new LampRing
                {
                    Places = [.. signs.IndexAndPosition.Select(static lamp => lamp._Pos)],
                    Shining = static lamp => BexoltHeroLook.Tile(lamp + 1, isLit: true),
                    Running = lamp => signs.GroupOf(lamp + 1)!._SymbolEffectName,
                }
            );

        // The parts from here on go onto the machine's own object, not into the furnace. They hold
        // the course of the play, and reach what is drawn through the references set in their
        // initializers and the events below.
        var results = rules.Add(new BexoltHero_GameProbability());
        var game = rules.Add(new BexoltHero_GameController());
        var run = rules.Add(
            new BexoltHero_WheelRunPlayer
            {
                _WheelGameParameter = signs,
                Ring = lights,
                Runner = new(lights),
                Pace = Pace,
                _startGrids = [0, 6, 12, 18],
            }
        );
        // Uses the runner that run has just been given, and show gets the same one, so the gloom,
        // the run and the show all follow a single light.
        var gloom = LampGloom.Build(ring, run.Runner);
        var voice = rules.Add(
            new BexoltHero_AudioPlayer
            {
                _PlayerAudio = BexoltHeroSounds.Sides,
                _ColorAudios = BexoltHeroSounds.Metals,
                _TypeAudios = BexoltHeroSounds.Beasts,
                _WinTypeAudios = BexoltHeroSounds.Specials,
                audioSource = stage.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true }),
            }
        );
        var result = furnace.Child("Result").At(104, -60);
        // Both effect roots are the one Result object, so ordinary and special effects appear at
        // the same spot. The three inner pictures are ordered by side bet, as are the pictures on
        // the reels.
        var show = rules.Add(
            new BexoltHero_ShowPlayer
            {
                _WheelGameParameter = signs,
                _HistoryParameter = past,
                Ring = lights,
                Runner = run.Runner,
                _EffectRoot = result,
                _SpecialEffectRoot = result,
                _OnInnerWinAni = banner,
                _OnInnerWinSprite = [.. Enumerable.Range(0, 3).Select(static side => BexoltHeroLook.Token(side, 1))],
            }
        );
        var special = rules.Add(new BexoltHero_SpecialPlayer { Ring = lights });
        var marks = rules.Add(new BexoltHero_WinPlayer());
        var history = Strip(stage, past);
        Panel(parts, results);
        foreach (
            var clip in (AudioClip[])
                [.. Pace._lastCountSounds, .. voice._PlayerAudio, .. voice._ColorAudios, .. voice._TypeAudios, .. voice._WinTypeAudios]
        )
            clip.Prepare();

        // Just one source is joined, according to where the play is decided. The pays table is
        // split the same way on entry and in TellPays, so a change to one branch most likely
        // concerns all three.
        if (parts.Machine.IsLocal)
            parts.Results.OnMainGameResult.To(results.SetDllMainGameResult);
        else
            parts.Backend._APIResultBackend.To(results.SetServerMainGameResult);
        results._OnPlay.To(game.SetGameResponse);
        // A new request clears what the last play left: the special effects here, the run on the
        // next line, and the winning spots through the handler added in Panel.
        parts.Machine._OnAsked.To(special, static s => s.StopAllEffect());
        parts.Machine._OnAsked.To(run, static r => r.Rest());
        parts.Machine._BetModule_OnSpin.To(game, static g =>
        {
            g.Play();
            g.CanPlayShow = true;
        });
        // The server has played, but what it says cannot be read: nothing to show, and the purse is right.
        parts.Machine._BetModule_OnSpin.To(() =>
        {
            // Without a response marks never gets to end the play, so End is called directly with
            // a win of 0. The other call to End reads GameResponse without a check and relies on
            // this case having been taken here.
            if (game.GameResponse is null)
                End(0);
        });
        // From here the play is handed back and forth: show.Play leads to _OnGo and the run, and
        // the stopped wheel comes back to show as OuterMaryStop. Cutting one of these links leaves
        // the play waiting, since the next step is started only by the event before it.
        game._OnPlay.To(show.Play);
        show._OnGo.To(run.Go);
        show._OnStartResult.To(special, static s => s.StartLoopEffect());
        run._OnWheelStop.To(show, static (s, _) => s.OuterMaryStop());
        // The outcome is given to the reels by the first handler and the spin started by the
        // second; the reels need to know where to end before they turn.
        show._OnInnerStartSpin.To(reels, static (r, outcome) => r.SetInnerObj(outcome));
        show._OnInnerStartSpin.To(reels, static (r, _) => r.ReelStartSpin());
        show._OnInnerStopSpin.To(reels, static r => r.ReelStopSpin());
        // The image is looked for with hidden ones included, because the banner rests in its
        // Hidden state.
        banner.Owner.Find<Image>(hiddenToo: true)!.Follow(show._OnInnerWinSpr);
        show._OnSpecial.To(special.Play);
        // A special act may be passed over or may run to its stop; both ways lead to the same
        // SpecialShowStop, so show goes on in either case.
        special._OnPass.To(show, static s => s.SpecialShowStop());
        special._OnStop.To(show, static s => s.SpecialShowStop());
        special._OnOuterWinEffectStop.To(show, static s => s.OuterWinEffectStop());
        Moments(master, special);
        // Payment and the lighting of the winning spots hang on the result, before marks has run.
        // The win told at the very end, by End, is the response's _TotalWin instead of the
        // player's total used here.
        show._OnResult.To(_ => parts.OnPaid(parts.Own.PlayerTotalWin));
        show._OnResult.To(places => Light(parts, places));
        // The closing part: marks uncovers, writes the play into the strip, celebrates after its
        // own stop, and reaches End when its last fade is over.
        show._OnStop.To(marks.Play);
        marks._OnInit.To(BexoltHero_WinPlayer.Uncover);
        marks._OnHistroy.To(history.GameSpinHistory);
        marks._OnStop.To(marks, static m => m.CeleBratePlay());
        marks._OnFadeStop.To(_ => End(game.GameResponse!._TotalWin));
        // FinishFade is called in the middle of the fade, while the curtain is at its darkest, and
        // not when the fade is over. The same holds for marks below.
        show._OnFade.To(() => show.Run(Fade(curtain, show.FinishFade)));
        marks._OnFade.To(() => marks.Run(Fade(curtain, marks.FinishFade)));
        parts.Frame.Managers.Starter.OnStart.To(run, static r => r.Initialize());
        // The entry event brings the last state. A local machine works out its table without it,
        // while a server table is read from it; the history strip takes the same value in the next
        // handler.
        parts.Frame.Entry.OnGameEntry.To(last =>
        {
            if (parts.Machine.IsLocal)
                results.GetPaysTable();
            else
                results.SetServerPaysTable(last);
        });
        parts.Frame.Entry.OnGameEntry.To(history, static (h, last) => h.ReceiveHistoryData(last));
        Sound(parts, run, show, special);
        var preview = LampPreview.Build(furnace, 98, -64, 96);
        // The runner counts lamps from 0 and the signs from 1, hence lamp + 1. The pays table
        // starts out empty, and ElementAtOrDefault then gives 0 where an index would throw.
        run.Runner.OnStep.To(
            (lamp, nearness) =>
                preview.Show(
                    signs.GroupOf(lamp + 1)!._NormalSprite!,
                    results.bexoltHero_MainData.pays_table.ElementAtOrDefault(BexoltHeroSheet.PlaceOf(lamp + 1)),
                    nearness
                )
        );
        show._OnSpecial.To(preview, static (p, _) => p.Clear());
        run._OnWheelStop.To(gloom, static (g, _) => g.Lift());
        run._OnEndBexoltRolling.To(() => run.Run(Motions.Shake(8).Over(furnace, 0.5)));

        // Both ways out of a play meet here. The gloom is lifted and marks reset before OnShown
        // reports the win, so the table is back at rest by the time the machine hears of it.
        void End(double win)
        {
            gloom.Lift();
            marks.OnInit();
            TellPays();
            parts.OnShown(win);
        }

        // On a local machine this is the same call as on entry; with a server the table for the
        // next play is taken instead.
        void TellPays()
        {
            if (parts.Machine.IsLocal)
                results.GetPaysTable();
            else
                results.SetNextPaysTable();
        }
    }

    /// <summary>
    /// Makes one unlit tile for each sign, and stores its scene object in the sign itself, so signs
    /// is changed by this call and not just read.
    /// </summary>
    static SceneObject Lamps(SceneObject furnace, BexoltHero_WheelGameParameter signs)
    {
        var ring = furnace.Child("Lamps").Fill();
        foreach (var lamp in signs.IndexAndPosition)
        {
            var place = BexoltHeroLook.PlaceOf(lamp._GridIndex);
            lamp._position = ring.Child($"Lamp {lamp._GridIndex}").At(place.X, place.Y);
            lamp._position.Draw(BexoltHeroLook.Tile(lamp._GridIndex, isLit: false));
        }

        // Waits until the loop is done, since it needs the _position of each sign.
        signs.SetPos();
        return ring;
    }

    /// <summary>Three small reels, which always agree in the end.</summary>
    static BexoltHero_WheelGamePlayer Reels(SceneObject furnace)
    {
        // Wide enough for three reels 82 apart: their middles lie at -82, 0 and 82, and each band
        // is 74 wide. The banner is placed at the same point, 92 by 78, and so appears over the
        // middle reel.
        var item = furnace.Child("Reels").At(92, 78, 260, 90);
        item.Draw(Look.Well);
        Sprite[] pictures = [.. Enumerable.Range(0, BexoltHeroSheet.SideBets).Select(static side => BexoltHeroLook.Token(side, 1))];
        for (var i = 0; i < 3; i++)
            BexoltHero_InnerReel.Build(item, (i - 1) * 82, 0, i, Look.Well, Look.Band(74, 74), pictures);
        // Added last, when the three reels already stand below the item.
        return item.Add(new BexoltHero_WheelGamePlayer());
    }

    /// <summary>Which of the bets beside the game has come.</summary>
    static StateMachine Banner(SceneObject furnace)
    {
        var item = furnace.Child("Banner").At(92, 78);
        // The first token is only there to begin with; the image follows _OnInnerWinSpr, which
        // brings the right one.
        item.Add(new Image { Sprite = BexoltHeroLook.Token(0, 1) });
        item.Size = new Vector2(96, 96);
        // Play can be reached only from Hidden, and Stop falls back to Hidden by itself at its
        // end. So each Play has to be followed by a Stop before the banner can pop up again.
        return item.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .State("Hidden", new Clip(0).Move(Motions.Fade(0, 0)))
                    .State("Play", new Clip(0.5f).Move(Motions.Pop(0.4f)))
                    .State("Stop", new Clip(0.25f).Move(Motions.Fade(1, 0)))
                    .On("Play", from: "Hidden", to: "Play")
                    .On("Stop", from: "Play", to: "Stop")
                    .AtEnd(from: "Stop", to: "Hidden"),
            }
        );
    }

    static BexoltHero_HistoryController Strip(SceneObject stage, BexoltHero_HistoryParameter past)
    {
        var strip = stage.Child("History").At(PanelX, -196, 584, 58);
        strip.Draw(Look.Well);
        for (var i = 0; i < Past; i++)
        {
            // Cells are centred on the strip: with 11 of them the first lies at (0 - 5) * 52 =
            // -260 and the last at 260. With half a cell more that makes 283, just inside the half
            // width of 292.
            var cell = strip.Child($"Play {i}").At((i - (Past - 1) / 2f) * 52, 0, 46, 46);
            var (lamp, side) = (
                cell.Child("Lamp").At(0, 2, 42, 42).Add(new Image()),
                cell.Child("Side").At(15, -14, 22, 22).Add(new Image())
            );
            // Each item is tied to its own cell and two images: it hides or shows the cell, and
            // changes the lamp picture and the small side picture in the corner.
            var item = cell.Add(new BexoltHero_HistoryRecordItem());
            item._OnGameObject.To(cell, static (c, isSeen) => c.Active = isSeen);
            lamp.Follow(item._OnOutSide);
            side.Follow(item._OnInSide);
        }

        // Added after the cells, so that the items are already below it.
        return strip.Add(new BexoltHero_HistoryController { _HistoryParameter = past, _HistoryCount = Past });
    }

    /// <summary>
    /// Dresses the spots the base has made from Spots, and relies on their order: the places of
    /// beasts and metals first, then the side bets.
    /// </summary>
    static void Panel(BetMachineParts parts, BexoltHero_GameProbability results)
    {
        foreach (var (place, spot) in parts.Spots.Index())
        {
            var (item, isSide, high) = (spot.Owner, place >= BexoltHeroSheet.Places, spot.Place.Height);
            // Places run through the metals of one beast before the next beast. Beast 1 is the
            // goat master and metal 0 means none, hence the + 2 and + 1: with three metals, place
            // 5 gives beast 5 / 3 + 2 = 3 and metal 5 % 3 + 1 = 3.
            var figure = item.Child("Figure")
                .At(-spot.Place.Width / 2 + 32, 6, 60, 60)
                .Draw(
                    isSide
                        ? BexoltHeroLook.Token(place - BexoltHeroSheet.Places, 1)
                        : BexoltHeroLook.Figure(place / BexoltHeroSheet.Metals + 2, place % BexoltHeroSheet.Metals + 1)
                );
            figure.KeepsShape = true;
            var pays = item.Child("Pays").At(spot.Place.Width / 2 - 39, high * 0.22f, 62, 34).Write("", Styles.Golden.Sized(26));
            // The same pay may be sent again; the text is compared first, so the label pops only
            // when its number really changes.
            spot.Item._ShowStringEvent.To(text =>
            {
                if (pays.Text == $"×{text}")
                    return;
                pays.Text = $"×{text}";
                spot.Run(Motions.Pop(0.3f).Over(pays.Owner, 0.35));
            });
            if (isSide)
                item.Child("Name")
                    .At(spot.Place.Width / 2 - 38, -14, 70, 20)
                    .Write("", Styles.Small.Sized(15))
                    .Speak($"table.{BexoltHeroSheet.Sheet.Spots[place].Key}");
            // Laid over the spot and left off; the button info holds it as OnBlack and decides
            // when it shows.
            var black = item.Child("Black").Fill(2, 2, 2, 2);
            black.Draw(Look.Shade);
            black.Active = false;
            item.Add(new BexoltHero_BetButtonInfo { OnBlack = black, Tips = spot });
        }

        // Sits on the common parent of the spots, after each has got its button info. Put and
        // SetCanClick reach a controller through Instance, so neither can work before one exists.
        var panel = parts.Spots[0].Owner.Parent!.Add(new BexoltHero_BetButtonController());
        parts.Manager._OnClear.To(panel, static p => p.InitialAllStatus());
        results._OnBetPaysTable.To(panel, static (p, pays) => p.SetBetPaysTable(pays));
        parts.Machine._OnAsked.To(() => Light(parts, []));
    }

    /// <summary>
    /// Sets each spot to true or false, so the winners of the play before go out in the same pass,
    /// and an empty list puts out all of them.
    /// </summary>
    static void Light(BetMachineParts parts, int[] places)
    {
        foreach (var (place, spot) in parts.Spots.Index())
            spot.IsWinner = places.Contains(place);
    }

    /// <summary>What the goat master's strokes do.</summary>
    static void Moments(BexoltHero_BexoltPlayer master, BexoltHero_SpecialPlayer special)
    {
        foreach (
            var figure in (StateMachine[])
                [
                    master._RandomBexoltAnimator,
                    master._FightBexoltAnimator,
                    master._SpecialBBexoltAnimator,
                    master._SpecialCBexoltAnimator,
                    master._SpecialDBexoltAnimator,
                ]
        )
        {
            // Each of the five figures must carry an event player; one without it would throw
            // here, while the table is being built.
            var moments = figure.Get<BexoltHero_AnimatorEventPlayer>()!;
            moments._OnBexoltAniStop.To(special, static s => s.BexoltAniStop());
            // Only the random figure lights lamps through RandomFirePlayEffect; the strokes of the
            // other four share CommonPlayEffect.
            if (figure == master._RandomBexoltAnimator)
                moments.OnStrike.To(special, static s => s.RandomFirePlayEffect());
            else
                moments.OnStrike.To(special, static s => s.CommonPlayEffect());
        }
    }

    static void Sound(BetMachineParts parts, BexoltHero_WheelRunPlayer run, BexoltHero_ShowPlayer show, BexoltHero_SpecialPlayer special)
    {
        var sounds = parts.Frame.Sounds;
        // The steps get a source of their own, apart from the named sounds that go through Sounds.
        run._OnRunning.To(parts.Stage.Child("Steps").Add(new AudioSource { Group = HouseSounds.SoundGroup }), static (source, clip) =>
            source.PlayOnce(clip)
        );
        run._OnEndRolling.To(sounds, static s => s.PlayCustomizedAudio("land"));
        run._OnEndBexoltRolling.To(sounds, static s => s.PlayCustomizedAudio("master"));
        show._OnInnerStartSpin.To(sounds, static (s, _) => s.PlayCustomizedAudio("wheel"));
        show._OnInnerStopSpin.To(sounds, static s => s.PlayCustomizedAudio("strike"));
        // Joined once, for the entries present at this moment; one added to _specialInfo later
        // would strike without a sound.
        foreach (var art in special._specialInfo)
            art._OnWildEffectStart.To(sounds, static s => s.PlayCustomizedAudio("strike"));
        show._OnResult.To(_ =>
        {
            // Looks at the player's own win, so a play on which the player has won nothing stays
            // quiet.
            if (parts.Own.PlayerTotalWin > 0)
                sounds.PlayCustomizedAudio("win");
        });
    }

    /// <summary>The fire sinks for a moment, and what stood before it is gone.</summary>
    static IEnumerator<Wait> Fade(Image curtain, Action isDark)
    {
        // Rises to 0.8 and not to full black. The wait holds the routine until then, so that
        // isDark swaps the pictures when they are least seen, and only after that does the curtain
        // clear again.
        yield return Wait.For(Motions.Over(0.14, share => curtain.Alpha = share * 0.8f));
        isDark();
        yield return Wait.For(Motions.Over(0.22, share => curtain.Alpha = (1 - share) * 0.8f));
    }
}
