/*
 * Puts together what this game adds to the common slot scene. Build registers the effects, makes
 * the data proxy and the players for jackpots, giant, carousel, drum major and cell prizes, and
 * joins them by events. A window's response goes to the proxy, whose events then pass the giant's
 * number to the giant and the amounts to the jackpot panel. The players take their turns in the
 * shared chain, where the order in which Build puts them in decides the order in which they run.
 * The main game and the free games are wired alike except for how the proxy restores and keeps its
 * data.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the parade has: giants over three reels, prizes on the cells, and a carousel before the free games.</summary>
public sealed class PazorilTitle : SlotTitle
{
    /// <summary>
    /// Names under which AddEffects registers the effects and the players ask for them, so both
    /// sides have to use these constants.
    /// </summary>
    const string Pop = "PazorilPop",
        Sign = "PazorilSign",
        JackpotSign = "PazorilJackpotSign",
        Burst = "PazorilBurst";

    public override SlotSheet Sheet => PazorilSheet.Sheet;

    protected override SlotTheme MakeTheme() => new PazorilTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(PazorilStreet.Picture(false), width, height, 0.5f);
        canvas.ToFigure(width, height);
        canvas.Stroke("M-4 74 C-20 110 14 130 0 170", SKColors.White.WithAlpha(200), 3);
        canvas.Thing(6, -8, 1.2f, -4, PazorilSymbols.Plum, PazorilSymbols.Snail);
    }

    public override void Build(SlotParts parts)
    {
        // Comes before the players, which look the effects up by name.
        AddEffects(parts.EffectPool);
        var (item, own, above) = (parts.Scene.Child("Parade"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        parts.Scene.FindObject("Backdrop")!.Child("Shreds").At(0, 380).Add(new Burst(PazorilStreet.Shreds)).Stream(9);
        var source = parts.Audio.AddSource("Parade", HouseSounds.SoundGroup);
        var data = item.Add(new PazorilSpDataProxy { IsMainGame = !parts.IsFreeGame });
        // A response without special data is passed over in SetData, so the values of the window
        // before stay in force.
        parts.Chain.Get<PayTableProducer>()._OnPass.To(data, static (d, response) => d.SetData(response));
        if (parts.IsFreeGame)
            parts.Reconnect.LastRollEvent.To(data, static (d, lastRoll) => d.ReconnectFGData(lastRoll));
        else
        {
            parts.Reconnect.LastRollEvent.To(data, static (d, lastRoll) => d.ReconnectMGData(lastRoll));
            // SetData raises the giant's and the carousel's events first and this one last, so
            // what is copied here is a complete window. Free games have no such link: there the
            // record for the main game is replaced in ReconnectFGData instead.
            data.setDataEvent.To(data, static d => d.SetMainPazorilSpData());
            // When the next spin is asked for, the jackpots left by the last one become the
            // current ones. Both properties then hold the same array until one is assigned anew,
            // so replace these arrays and don't write into them.
            parts.Machine._OnAsked.To(data, static d => d.Update_MG_Jp_Cur_Screen());
        }

        var panel = ShowJackpots(parts, item, data);
        panel.PlayJpHitEvent.To(source, s => s.PlayOnce(own["tick"]));
        var giant = AddGiant(parts, item, source);

        // Each goes in right behind the scatters, so the last of them stands here first.
        var carousel = PazorilPanel.BuildCarousel(parts.Scene, item);
        carousel.OnChange.To(source, s => s.PlayOnce(own["tick"]));
        carousel._OnPlayStopAudio.To(source, s => s.PlayOnce(own["prize"]));
        carousel.HasOwnSound = true;
        // The event's own argument is ignored. The prize is read from the proxy when the carousel
        // stops, so it is that of the present window and not of the moment of wiring.
        carousel.OnPrize.To(panel, static (p, _) => p.OpenPrizeObj(PazorilSpDataProxy.Instance.bonus_obj));
        // 0 is no kind of prize: PrizeOf gives nothing for it.
        carousel._OnEffectStop.To(panel, static p => p.OpenPrizeObj(0));
        if (DeveloperTools.AreOn)
            item.Add(
                new ToolPage
                {
                    Title = "tools.tests",
                    Fill = page =>
                        page.Button("Carousel", Tone.Indigo, 0, 80, 300, 52, 18)
                            .OnClick.To(carousel, static c => c.TestPlayChangeAnimator()),
                }
            );
        // Three players are put in behind the scatters this way, carousel, major and prizes, so
        // they run the other way round: scatters, prizes, major, carousel.
        parts.Chain.After<ScatterPayResultsPlayer>(carousel);
        var major = item.Add(new PazorilScatterReelEffect { ScatterReadyframe = ReadyFrame(parts) });
        parts.Chain.After<ScatterPayResultsPlayer>(major);
        // The giant is told which reels are being waited for, and an empty list in the next link
        // ends the waiting.
        major._InputForceListenEvent.To(giant, static (g, reels) => g.Await(reels));
        major._ReelNotListenEvent.To(giant, static g => g.Await([]));
        major._PlayScatterListenEvent.To(source, s => s.PlayOnce(own["drumroll"]));
        data.big_objEvent.To(giant, static (g, number) => g.CurrentBigReelSymbolRank = number);
        parts.Spin._OnStart.To(major, static (m, _) => m.CheckScatterReadyframe());
        // The reels below lie still before he does.
        giant._OnStop.To(major, static (m, _) => m.CheckScatterReelStop(PazorilScatterReelEffect.Middle));
        // Whether he stays or passes, the frame has to go, so both outcomes share this link; their
        // sounds are given apart below.
        foreach (var landed in (SceneEvent[])[major._HitFullScatter, major._NotHitFullScatter])
            landed.To(major, static m => m.SetScatterReadyframe(false));
        major._HitFullScatter.To(source, s => s.PlayOnce(own["stays"]));
        major._NotHitFullScatter.To(source, s => s.PlayOnce(own["passes"]));
        // March runs as a coroutine on the major and ends his effect itself, by calling EffectStop
        // after the last beat.
        major._OnEffectStart.To(major, (m, _) => m.Run(March(parts, m)));
        major._OnEffectStart.To(source, (s, _) => s.PlayOnce(own["major"]));
        parts.Features._playTimes = 0; // he has just been cheered

        // Range takes a start and a count, so the tiers run from 1 up to and including
        // PazorilSheet.Jackpots. Chips get an entry of their own, with the shorter sign.
        var prizes = item.Add(
            new PazorilCellPrizePlayer
            {
                Show = parts.Window.Show,
                OpObjects =
                [
                    .. Enumerable
                        .Range(1, PazorilSheet.Jackpots)
                        .Select(tier => new PazorilCellPrizePlayer.OpObject(tier, Hanging(tier), Pop, JackpotSign, 3)),
                    new(PazorilSheet.Chips, Hanging(PazorilSheet.Chips), Pop, Sign, 0.45f),
                ],
            }
        );
        prizes._OnSign.To(source, (s, kind) => s.PlayOnce(own[kind < PazorilSheet.Chips ? "drumroll" : "squeak"]));
        parts.Chain.After<ScatterPayResultsPlayer>(prizes);
        prizes._PlayHitCellType.To(panel, static (p, kind) => p.OpenCelObj(kind));
        prizes._PlayHitCellType.To(source, (s, kind) =>
        {
            // Kinds below Chips are jackpots. The flag is set first because the next line reads it
            // to choose the sound.
            prizes.HasOwnSound = kind < PazorilSheet.Chips;
            s.PlayOnce(own[prizes.HasOwnSound ? "jackpot" : "pop"]);
        });
        prizes._OnStop.To(panel, static (p, _) => p.CloseAllCelObj());
        parts.Reconnect.SymbolInitialLastRollEvent.To(prizes, static (p, _) => p.ReconnectPlay());
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel._OnSpinStart.To(prizes, (p, _) => p.DespawnObject(reel.Place));

        // Called while the list of prizes is being built, so the engine proxy must exist and its
        // table be filled before Build. A kind that the table lacks gives the type's default.
        SlotModule_SymbolRank Hanging(int kind) =>
            parts.Machine.Owner.Get<RandEngineProxy>()!.AttachSymbolRankParameter.GetValueOrDefault(kind);
    }

    /// <summary>
    /// Links the jackpot amounts with the panel that shows them, and returns the panel because
    /// Build also opens prizes on it.
    /// </summary>
    static PazorilScoreObjectPanel ShowJackpots(SlotParts parts, SceneObject item, PazorilSpDataProxy data)
    {
        var panel = PazorilPanel.BuildJackpots(parts.Scene);
        var jackpots = item.Add(new PazorilJackpots());
        jackpots.Join(parts);
        jackpots.OnBet.To(panel, static (p, amounts) =>
        {
            // The amounts must be in the proxy before the panel is told to set its scores. The
            // static lambda can't capture data, hence the way through Instance.
            PazorilSpDataProxy.Instance.jp_cur_screen = PazorilJackpots.OrNew(amounts);
            p.InitialScore();
        });
        parts.Reconnect.LastRollEvent.To(jackpots, static (j, lastRoll) => j.Reconnect(lastRoll));
        parts.Machine.Backend._APIResultBackend.To(jackpots, static (j, reply) => j.Spin(reply));
        data.setDataEvent.To(panel, static p => p.UpdateScore());
        // What was won begins anew.
        parts.Machine._OnAsked.To(jackpots, static j => j.BetInit());
        return panel;
    }

    /// <summary>
    /// Builds the giant and the burst that follows him, and returns him so that Build can tie him
    /// to the drum major's events.
    /// </summary>
    static PazorilBigReelEffect AddGiant(SlotParts parts, SceneObject item, AudioSource source)
    {
        var own = parts.Theme.Sounds.Own;
        var block = BigBlock.Build(parts, PazorilSheet.GiantReels, hasScatters: true);
        // The number of flags set grows with the state: 1 has the first, 2 the first two, 3 three
        // of them, and WholeGiant all four.
        var giant = item.Add(
            new PazorilBigReelEffect
            {
                Block = block,
                checkSymbolRank = block.Ranks,
                changeRankDatas =
                [
                    new(1, true, false, false, false),
                    new(2, true, true, false, false),
                    new(3, true, true, true, false),
                    new(PazorilSheet.WholeGiant, true, true, true, true),
                ],
                _BigToSmallReelDelayTime = 0, // they fall out of him
            }
        );
        parts.WhileTurning(giant);
        giant._OnStart.To(source, (s, _) => s.PlayOnce(own["giant"]));
        // The waiting sound is started and stopped by the same event, so a start without its false
        // would leave it playing.
        giant._OnListen.To(parts.Audio, static (audio, isAwaited) =>
        {
            if (isAwaited)
                audio.Play(GameAudioList.ListenReel);
            else
                audio.Stop(GameAudioList.ListenReel);
        });
        giant._InputSymbolRankEvent.To(block, static (b, rank) => b.Passing = rank);
        giant._ChangeWindowsSymbolEvent.To(WindowSymbolResult.ChangeWindowsSymbol);
        // Showing him is immediate, but going is left to Vanish, so don't set Active to false here
        // in its place.
        giant._BigReelEnabledEvent.To(block, static (b, isBig) =>
        {
            if (isBig)
                b.Owner.Active = true;
            else
                b.Vanish();
        });
        parts.Reconnect.WindowSymbolInitial.To(giant, static (g, window) => g.ReconnectWindowInitial(window));
        var burst = item.Add(
            new PazorilBurst
            {
                Giant = giant,
                EffectName = Burst,
                Root = parts.Window.Show.EffectRoot,
            }
        );
        // Runs before the window changes, while he is still in view.
        parts.Chain.Before<WindowChangePlayer>(burst);
        burst._OnStart.To(source, (s, _) => s.PlayOnce(own["burst"]));
        return giant;
    }

    /// <summary>The drum major swings his mace, and the street answers with confetti.</summary>
    static IEnumerator<Wait> March(SlotParts parts, PazorilScatterReelEffect major)
    {
        // The search includes hidden objects, since the block's owner can be inactive; a scene
        // without a block would fail here.
        var block = parts.Scene.Find<BigBlock>(hiddenToo: true)!;
        EffectPool.Instance.GetEffect(Effects.Confetti, block.Owner, parts.Window.Show.EffectRoot).Play();
        // Skip is read again before each beat. A full march is four beats of 0.3 and 0.2, 2 in
        // all; with Skip on from the start it is one beat, 0.5, and pressing it later ends the
        // march after the beat in progress.
        for (var beat = 0; beat < (SlotsMachine.Instance.Skip ? 1 : 4); beat++)
        {
            yield return Wait.For(Motions.Swing(beat % 2 == 0 ? 5 : -5).Over(block.Figure, 0.3));
            yield return Wait.For(Motions.Pulse(0.06f).Over(block.Figure, 0.2));
        }

        major.EffectStop();
    }

    /// <summary>
    /// One frame around all the giant's reels. Its width is the distance from the first reel to the
    /// last plus one reel: with reels 200 wide and 210 apart, three of them give 420 + 200 = 620.
    /// The reels are measured once, here, so they must already be in place.
    /// </summary>
    static SceneObject ReadyFrame(SlotParts parts)
    {
        var (first, last) = (
            parts.Machine.ReelsOf(PazorilSheet.FirstGiant)[0].Owner,
            parts.Machine.ReelsOf(PazorilSheet.FirstGiant + PazorilSheet.GiantReels - 1)[0].Owner
        );
        var frame = parts
            .Window.Show.EffectRoot.Child("Ready")
            .At(0, 0, last.AnchoredPosition.X - first.AnchoredPosition.X + first.Size.X, first.Size.Y);
        frame.Draw(Look.WinFrame);
        frame.Add(
            new StateMachine
            {
                Controller = new Controller().State(
                    "Ready",
                    new Clip(0.5f, loops: true).Move(Motions.Fade(0.3f, 1), length: 0.25f).Move(Motions.Fade(1, 0.3f), 0.25f, 0.25f)
                ),
            }
        );
        // Starts hidden; the drum major's player decides when it is seen.
        frame.Active = false;
        return frame;
    }

    static void AddEffects(SceneObject pool)
    {
        // The clips find their targets by child name, so "Prize" and "Text" must be the same in
        // both places. The prize swells and is gone by 0.32, the shreds fly at 0.3, the text
        // slides from 0.8, and everything fades from 1.2 to 1.5.
        Effects.Add(pool, Pop, static item =>
        {
            item.Glow("Light", 260, 200, PazorilSymbols.Sun);
            item.Add(new SymbolPicture { Image = item.Child("Prize").At(0, 0, 96, 96).Add(new Image { KeepsShape = true }) });
            var text = item.Child("Text").At(0, -8, 250, 76).Write("", Styles.Title.Sized(46));
            item.Child("Shreds").At(0, 0).Add(new Burst(BurstStyles.Confetti with { Life = 1.2f, Speed = 420, Spread = 180 }));
            item.PlayOnce(
                    new DynamicEffect(),
                    Effects.Once(
                        new Clip(1.5f)
                            .Move("Prize", Motions.Scale(0.7f, 1.5f), length: 0.3f)
                            .Move("Prize", Motions.Fade(1, 0), 0.24f, 0.08f)
                            .Move("Text", Motions.Fade(0, 1), length: 0.3f)
                            .Move("Text", Motions.Pop(0.3f), 0.28f, 0.25f)
                            .Move("Text", Motions.Slide(0, 0, 0, 46), 0.8f, 0.7f)
                            .Move(Motions.Fade(1, 0), 1.2f, 0.3f)
                            .At(0.3f, ReelEffect.Burst)
                    )
                )
                .OnDouble.To(text, static (label, score) => label.Text = $"{score:N0}");
        });
        Effects.Add(pool, Sign, static item => Tremble(item, 0.32f, 5));
        Effects.Add(pool, JackpotSign, static item => Tremble(item, 1.1f, 9));
        Effects.Add(pool, Burst, static item =>
        {
            item.Glow("Light", 900, 900, SKColors.White);
            item.Child("Shreds").At(0, 0).Add(new Burst(BurstStyles.Confetti with { Life = 1.8f, Speed = 760, Spread = 180, Size = 26 }));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.2f).Move("Light", Motions.Fade(1, 0), length: 0.3f).At(0.02f, ReelEffect.Burst).At(0.08f, ReelEffect.Burst)
                )
            );
        });
    }

    /// <summary>A balloon swells until it can't hold any more.</summary>
    static void Tremble(SceneObject item, float length, float reach)
    {
        var rays = item.Child("Rays").At(0, 0, reach * 40, reach * 40).Draw(Look.Sunburst);
        rays.IsLight = true;
        item.Add(new SymbolPicture { Image = item.Child("Balloon").Fill().Add(new Image { KeepsShape = true }) });
        item.PlayOnce(
            new AnimationEffect(),
            Effects.Once(
                new Clip(length)
                    .Move("Balloon", Motions.Scale(1, 1 + reach * 0.1f, Eases.In))
                    .Move("Balloon", Motions.Shake(-reach, length * 14))
                    .Move("Rays", Motions.Fade(0, 0.8f))
                    .Move("Rays", Motions.Spin(60 * length))
            )
        );
    }
}
