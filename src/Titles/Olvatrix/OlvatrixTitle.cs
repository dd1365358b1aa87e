/*
 * Joins the slot's parts into this title by subscribing them to each other's events; Build does
 * the wiring and the events drive what follows. Build registers the effects, then sets up the
 * score data, the jury that shows the cards, and the win sounds. GiveWilds links the wild check to
 * the diver and water players and to the panes that light the reels. CountDives runs only where
 * there are free games and follows their rounds, using the same game data object that Build made.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the lido has: cards that show their score, divers, water over whole reels, and rounds of ten dives.</summary>
public sealed class OlvatrixTitle : SlotTitle
{
    /// <summary>
    /// Keys into the effect pool: AddEffects registers under them and the players in Build and
    /// GiveWilds ask for them, so both sides must use the same constant.
    /// </summary>
    const string Dive = "OlvatrixDive",
        Rise = "OlvatrixWater",
        Score = "OlvatrixScore",
        Hit = "OlvatrixHit",
        Hint = "OlvatrixHint";

    public override SlotSheet Sheet => OlvatrixSheet.Sheet;

    protected override SlotTheme MakeTheme() => new OlvatrixTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // ToFigure must come after the cover and before the rest, because the sun and the diver
        // are given in coordinates around the middle, not in the picture's width and height. The
        // sun is a square of 156 with corner radius 78, hence a circle.
        canvas.Cover(OlvatrixLido.Picture(false), width, height, 0.04f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-84, -92, 168, 168), 84, Palette.Of(0xFFF6C8), 14);
        canvas.FillDown(SKRect.Create(-78, -86, 156, 156), 78, SKColors.White, Palette.Of(0xFFF0A8), Palette.Of(0xFFD060));
        canvas.Thing(0, -10, 1.3f, 0, OlvatrixSymbols.Deep, OlvatrixSymbols.Diver);
    }

    public override void Build(SlotParts parts)
    {
        AddEffects(parts.EffectPool);
        var (item, own, above) = (parts.Scene.Child("Lido"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = parts.Audio.AddSource("Lido", HouseSounds.SoundGroup);
        var strips = new Olvatrix_ReelExtraParameter { SpRank = [SlotModule_SymbolRank.ScatterA] };
        var data = item.Add(
            new Olvatrix_MonoSingletonGameData
            {
                _Olvatrix_ReelExtraParameter = strips,
                RandRangeMax = OlvatrixSheet.Scores.Length,
                _StartNextStageTimerDuration = 0.5f,
                AddTimesDuration = 0.8f,
            }
        );
        OlvatrixScoreboard.AddTo(parts.Machine, strips.SpRank);
        // To passes its first argument on to the handler, so the static handlers here capture
        // nothing. The data is filled from the response when the pay table producer passes, and
        // cleared on _OnAsked.
        parts.Managers.Starter.OnStart.To(data, static d => d.SpinRandRibbon());
        parts.Chain.Get<PayTableProducer>()._OnPass.To(data, static (d, response) => d.SpDataInit(response));
        parts.Machine._OnAsked.To(data, static d => d.ClearData());
        // Scores are set again after a bet and after the symbols are laid out, but only in the
        // normal game and where a BetLevelAPI is present; otherwise neither handler is added.
        if (parts.Machine.Owner.Get<BetLevelAPI>() is { } bets && !parts.IsFreeGame)
        {
            bets.OnBet.To(static _ => OlvatrixScoreboard.SetBet());
            parts.Machine._OnSymbolInitiated.To(static _ => OlvatrixScoreboard.SetBet());
        }

        parts.Reconnect.SymbolInitialLastRollEvent.To(data, static (d, lastRoll) => d.ReconnectInit(lastRoll));
        data._InitMagnificationInfo.To(OlvatrixScoreboard.InitMagnificationInfo);
        parts.Machine.SlotModuleOnSpin.To(data, static (d, _) => d.CheckAutoSpinState());
        // Auto skip halves the time from 0.8 to 0.4. The second handler is needed because the
        // value stays until it is set again.
        data._OnAutoSkip.To(data, static d => d.AddTimesDuration = 0.4f);
        data._OnNonAutoSpin.To(data, static d => d.AddTimesDuration = 0.8f);

        var scores = item.Add(
            new Olvatrix_ScoreEffectPlayer
            {
                _HintEffectName = Hint,
                _HitEffectName = Hit,
                _WinEffectName = Score,
                _ScoreEffectRoot = above.Child("Scores").Fill(),
                _spinPlayer = parts.Spin,
            }
        );
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel._OnFeatureEvent.To(scores, static (s, place) => s.PlayHintScoreCheck(place));
        parts.Machine._OnAsked.To(scores, static s => s.AnimationEffectStop());
        scores._OnScatterHintPlay.To(scores, static (s, reel) => s.PlayHintScoreByReelIndex(reel));
        var jury = item.Add(
            new OlvatrixJury
            {
                HasOwnSound = true,
                Scores = scores,
                Show = parts.Window.Show,
            }
        );
        // The jury takes the place of the usual scatter player in the chain, and its two events
        // below bring in the card and sum sounds.
        parts.Chain.Replace<ScatterPayResultsPlayer>(jury);
        jury.OnCard.To(source, (s, _) => s.PlayOnce(own["card"]));
        jury.OnSum.To(source, s => s.PlayOnce(own["sum"]));

        parts.Spin._OutReelStartSpin.To(item.Add(new Olvatrix_ReelStartSpinTrunSymbol()), static (back, reel) => back.BackSymbolInit(reel));
        GiveWilds(parts, item, source);
        var whole = parts.Chain.Get<KindOfKindPayResultPlayer>();
        // Take(2) below goes by the order of OneSymbolKinds, so the highest kinds must come first
        // in the sheet. Its with copies keep the kind and change the clip, leaving _SymbolAudios
        // as it was.
        whole._SymbolAudios = [.. Sheet.OneSymbolKinds.Select(one => new IntAudioClipPair(one.Kind, parts.Theme.Sounds.Win))];
        // For the highest two, the whole lido joins in.
        whole._MixerAudios = [.. whole._SymbolAudios.Take(2).Select(pair => pair with { AudioClip = own["crowd"] })];
        var mixed = item.Add(new Olvatrix_MixKindOfKindCheck { _KindOfKindPayResultPlayer = whole });
        whole._WinEffectOnStart.To(mixed, static (m, response) => m.Play(response));
        mixed._PlayAudio.To(source, s => s.PlayOnce(own["crowd"]));
        if (parts.FreeGames is { } games)
            CountDives(parts, data, games, source);
    }

    /// <summary>
    /// Wilds arrive in two ways, as single symbols by divers and as whole reels under water. The
    /// wild check raises a start event for each, the matching player shows it, and that player's
    /// end is reported back to the check. Reel effects hang under Waves and symbol effects under
    /// Leaps.
    /// </summary>
    static void GiveWilds(SlotParts parts, SceneObject item, AudioSource source)
    {
        var (own, above) = (parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var water = new EffectEvents
        {
            _EffectName = Rise,
            _SpawnSingleAndMoreEffect = true,
            _DelayTime = 0.35f,
            _effectDelayTime = 0.8f,
            _WaitAllStopReel = true,
        };
        var (waves, leaps) = (above.Child("Waves").Fill(), above.Child("Leaps").Fill());
        var wild = item.Add(
            new Olvatrix_GiveWildCheckPlayer
            {
                _GiveWildReelEffectRoot = waves,
                _GiveWildSymbolEffectRoot = leaps,
                _StartSpinGiveWildReelEffectRoot = waves,
            }
        );
        var divers = item.Add(new OlvatrixDivers { EffectName = Dive, Root = leaps });
        var flood = item.Add(
            new GiveWildReelPlayer_V2
            {
                _EffectNames = [water],
                _EffectRoot = waves,
                _CheckEffectRank = true,
                CanSkipAnimation = true,
            }
        );
        wild._OnGiveWildSymbolStart.To(divers.Play);
        wild._OnGiveWildReelStart.To(flood.Play);
        // Both _OnStop and _OnPass are taken, so the playing state is switched off whichever way
        // the divers finish, and before the stop loop runs. The flood's end below does the same
        // for whole reels.
        foreach (var seen in (SlotModule_SlotsResponseEvent[])[divers._OnStop, divers._OnPass])
            seen.To(wild, static (w, _) =>
            {
                w.ShouldPlayGiveWildSymbolState(false);
                w.Run(w.GiveWildSymbolEffectStopLoop());
            });
        foreach (var seen in (SlotModule_SlotsResponseEvent[])[flood._OnStop, flood._OnPass])
            seen.To(wild, static (w, _) =>
            {
                w.ShouldPlayGiveWildReelState(false);
                w.Run(w.GiveWildReelEffectStopLoop());
            });
        var race = parts.Machine.Owner.Add(new ReelListenWildPlayer());
        parts.WhileTurning(wild, item.Add(new Olvatrix_GiveWildReelListenCheck { Listen = race }));
        wild._OnGiveWildSymbolStart.To(source, (s, _) => s.PlayOnce(own["dive"]));
        wild._OnGiveWildReelStart.To(source, (s, _) => s.PlayOnce(own["water"]));

        var light = item.Add(new Olvatrix_BlackGiveWildReelsEffect());
        // One pane for each reel, in the order of SlotModule_Reels, because the light's reel index
        // picks from this array.
        var panes = parts.Machine.SlotModule_Reels.Select(reel => Pane(above, reel.Owner)).ToArray();
        water._OnStartEffectOutputIndex.To(light, static (l, reel) => l.AddWildReelIndex(reel));
        wild._OnStop.To(light, static (l, _) => l.SetReelLight());
        // A reported reel has its pane shown in either state, full for Lit and at 0.35 otherwise.
        // Panes stay hidden until their reel is reported, and OnClear hides them again.
        light._SetReelLight.To(
            (reel, state) =>
            {
                panes[reel].Owner.Active = true;
                panes[reel].Alpha = state == Olvatrix_BlackGiveWildReelsEffect.Lit ? 1 : 0.35f;
            }
        );
        light.OnClear.To(() =>
        {
            foreach (var pane in panes)
                pane.Owner.Active = false;
        });
        parts.Machine._OnAsked.To(light, static l => l.Clear());
        parts.Machine._OnAsked.To(wild, static w =>
        {
            w.DespownAllReelEffect();
            w.DespownAllSymbolEffect();
        });
        // While lines are shown the light follows them: LongestWin at the start, then the counts
        // as they are reported, and the winning reels at the stop.
        var lines = parts.Chain.Get<LinePayResultsPlayer>();
        lines._OnStart.To(light, static (l, response) => l.SetReelLight(response.LongestWin));
        lines._OnPayLineCount.To(light, static (l, count) => l.SetReelLight(count));
        lines._OnStop.To(light, static (l, _) => l.SetWinReelLight());
    }

    /// <summary>
    /// GameProxy feeds the total and current counts into data, and data's stage events move the
    /// board's text, reload its picture and play the round sound. GameProxy has to be on the
    /// machine's owner, as it is used without a check.
    /// </summary>
    static void CountDives(SlotParts parts, Olvatrix_MonoSingletonGameData data, FreeGameController games, AudioSource source)
    {
        var own = parts.Theme.Sounds.Own;
        var texts = OlvatrixBoard.Build(parts.Scene, data);
        var game = parts.Machine.Owner.Get<GameProxy>()!;
        game._OnFreeGameTotalCount.To(data, static (d, count) => d.FreeGameTotalTimes = count);
        game._OnFreeGameCurrentCount.To(data, static (d, count) => d.FreeGameCurrentTimes = count);
        // This leaves the number as it is; whatever it brings about at init is the work of the
        // property's setter.
        games._OnInit.To(data, static (d, _) => d.FreeGameCurrentTimes = d.FreeGameCurrentTimes);
        // The controller stops before a spin, data checks the count in that gap, and data._OnStop
        // lets the spin go on. A path through CheckPlayCount that never led to _OnStop would leave
        // the spin waiting.
        games.IsSpinBeforeStop = true;
        games._OnSpinBefore.To(data, static (d, _) => d.CheckPlayCount());
        data._OnStop.To(games, static g => g.StopSpinBefore());
        data._StartNextStage.To(source, (s, _) => s.PlayOnce(own["round"]));
        data._StartNextStageTimer.To(texts, static (t, stage) => t.StartMoveText(stage));
        data._StartNextStageTimer.To(data, static (d, stage) => d.CurrentFreeGameStage = stage);
        var board = texts.Owner;
        var paint = board.Add(new Olvatrix_SkeletonGraphicReload { _skeletonGraphic = board });
        data._StartNextStage.To(paint, static (p, _) => p.SkeletonReload());
        texts.MoveIndexController._OnStartEvent.To(source, (s, _) => s.PlayOnce(own["dive"]));
        texts.ExploseIndexController._OnStartEvent.To(data, static (d, _) => d.ExploseEffectStopTrue());
        texts.ExploseIndexController._OnStartEvent.To(texts.Owner, static (board, _) =>
            EffectPool.Instance.GetEffect(Effects.Sparkle, board, board).Play()
        );
        if (DeveloperTools.AreOn)
            parts
                .Scene.Child("Tests")
                .Add(
                    new ToolPage
                    {
                        Title = "tools.tests",
                        Fill = page =>
                        {
                            // The centres fall at (2 - 2.5) * 300 = -150 and at 150, so buttons
                            // 280 wide leave a gap of 20. A click calls StartMoveText directly,
                            // not through the event that also sets data's current stage.
                            foreach (var (key, stage) in ((Key, int)[])[(Key.A, 2), (Key.B, 3)])
                            {
                                var fly = page.Button(
                                    $"Dives of round {stage} ({key})",
                                    Tone.Indigo,
                                    (stage - 2.5f) * 300,
                                    80,
                                    280,
                                    52,
                                    18
                                );
                                fly.Key = key;
                                fly.OnClick.To(texts, t => t.StartMoveText(stage));
                            }
                        },
                    }
                );
    }

    /// <summary>
    /// Position replaces the zero offset with the reel's place. Size and place are copied once, so
    /// a reel moved or resized later would leave its pane behind.
    /// </summary>
    static Image Pane(SceneObject above, SceneObject reel)
    {
        var item = above.Child("Water").At(0, 0, reel.Size.X, reel.Size.Y);
        item.Position = reel.Position;
        item.Active = false;
        return item.Draw(OlvatrixLido.Pane);
    }

    static void AddEffects(SceneObject pool)
    {
        // The jumper's slide and full turn both end at 0.5 seconds, and the burst, the flash and
        // the pulse begin there, so these times have to be moved together. The flash ends last, at
        // 1.0, within the clip's 1.05.
        Effects.Add(pool, Dive, static item =>
        {
            item.Size = SlotTheme.Cell;
            item.Glow("Light", 260, 250, Palette.Of(0x8AE0FF));
            item.Child("Diver").At(0, 0, 140, 140).Draw(OlvatrixLido.Jumper);
            item.Child("Splash").At(0, -20).Add(new Burst(OlvatrixLido.Splash));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.05f)
                        .Move("Diver", Motions.Slide(-260, 620, 0, 0, Eases.In), length: 0.5f)
                        .Move("Diver", Motions.Spin(360), length: 0.5f)
                        .Move("Diver", Motions.Pulse(0.3f), 0.5f, 0.3f)
                        .Move("Light", Motions.Flash(), 0.5f, 0.5f)
                        .At(0.5f, ReelEffect.Burst)
                )
            );
        });
        // The column is in place at 0.65, rests, and slides away from 1 to 1.45 of the clip's 1.5
        // seconds. The end mark at 0.7 falls in that rest, while the water still covers the reel.
        // Bursts go with the arrival and the start of the leaving.
        ReelEffect.Add(
            pool,
            Rise,
            OlvatrixLido.Column,
            OlvatrixLido.Splash with
            {
                Area = new Vector2(140, 380),
            },
            new Clip(1.5f)
                .Move(ReelEffect.Picture, Motions.Slide(0, -500, 0, 0), length: 0.65f)
                .Move(ReelEffect.Picture, Motions.Slide(0, 0, 0, -520, Eases.In), 1, 0.45f)
                .Move(ReelEffect.Light, Motions.Fade(0, 1), length: 0.6f)
                .Move(ReelEffect.Light, Motions.Fade(1, 0), 0.95f)
                .At(0.4f, ReelEffect.Burst)
                .At<AnimationEffect>(0.7f, ReelEffect.End)
                .At(1, ReelEffect.Burst)
        );
        // Three score labels share one build and differ in text size and length. The fade starts
        // 0.3 before the end: at 0.8 for the longest, and at 0.2 for the shortest, where it
        // overlaps the 0.25 pop. A length under 0.3 would make that start negative.
        foreach (var (name, size, length) in (ReadOnlySpan<(string, float, float)>)[(Hint, 40, 0.8f), (Hit, 30, 0.5f), (Score, 54, 1.1f)])
            Effects.Add(pool, name, item =>
            {
                item.Glow("Light", 300, 190, OlvatrixSymbols.Accent);
                // The label is empty until OnDouble brings a score, written with group separators
                // and no decimals, so 1250 reads 1,250 in an English culture.
                var text = item.Child("Text").At(0, 0, 260, 80).Write("", Styles.Title.Sized(size));
                item.Child("Splash").At(0, 0).Add(new Burst(OlvatrixLido.Splash));
                item.PlayOnce(
                        new DynamicEffect(),
                        Effects.Once(
                            new Clip(length)
                                .Move("Text", Motions.Pop(0.3f), length: 0.25f)
                                .Move("Text", Motions.Slide(0, 0, 0, 60), 0.3f)
                                .Move(Motions.Fade(1, 0), length - 0.3f)
                                .At(0.02f, ReelEffect.Burst)
                        )
                    )
                    .OnDouble.To(text, static (label, score) => label.Text = $"{score:N0}");
            });
    }
}
