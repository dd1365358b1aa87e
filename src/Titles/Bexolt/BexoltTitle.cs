/*
 * Puts the goat master's title together from shared slot parts and effects of its own. Build first
 * registers the pooled effects by name, then creates the players on the scene object "Yard" and
 * joins them by events, so after it returns control runs through those handlers. The players find
 * their effects by the registered names, so the names must agree on both sides. One audio source,
 * one post, one frame player and one big board are shared by several players and are made before
 * the steps that use them. JoinGates ties the frames to the reels, and JoinWholeWindows handles a
 * window that one symbol fills.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the yard has: a goat master, who does with fifteen boards what he likes.</summary>
public sealed class BexoltTitle : SlotTitle
{
    /// <summary>
    /// These names are the only link between the effects registered in AddEffects and the players
    /// in Build that ask for them, so both sides take them from here.
    /// </summary>
    const string Charge = "BexoltCharge",
        Leap = "BexoltLeap",
        Blow = "BexoltBlow",
        Breath = "BexoltBreath";

    /// <summary>What a window is called that one symbol fills; each name ends with the symbol's letter.</summary>
    static readonly string[] Kinds =
    [
        "bexolt.allB",
        "bexolt.allR",
        "bexolt.allT",
        "bexolt.allM",
        "bexolt.allA",
        "bexolt.allK",
        "bexolt.allQ",
        "bexolt.allJ",
    ];

    public override SlotSheet Sheet => BexoltSheet.Sheet;

    protected override SlotTheme MakeTheme() => new BexoltTheme();

    /// <summary>
    /// Paints from back to front: the misty yard, then a post and its cap centred on x = 0, then
    /// the master. The cap covers y 80 to 98 and the post starts at 88, so they overlap by 10 and
    /// leave no gap.
    /// </summary>
    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(BexoltYard.Picture(false), width, height, 0.6f);
        canvas.ToFigure(width, height);
        canvas.FillDown(SKRect.Create(-24, 88, 48, 200), 8, Palette.Of(0xB8824E), Palette.Of(0x5E3A1E));
        canvas.FillDown(SKRect.Create(-27, 80, 54, 18), 9, Palette.Of(0xF0CC98), Palette.Of(0xC8965E));
        canvas.Thing(8, -8, 1.04f, 0, BexoltSymbols.Bark, GoatMaster.Paint);
    }

    public override void Build(SlotParts parts)
    {
        // Runs before the players below are built, since they know their effects only by name.
        AddEffects(parts.EffectPool);
        // The backdrop is needed at once: the mark after FindObject only quiets the compiler, and
        // a scene without that object fails at the next use.
        var (item, own, above, backdrop) = (
            parts.Scene.Child("Yard"),
            parts.Theme.Sounds.Own,
            parts.Window.Show.EffectRoot,
            parts.Scene.FindObject("Backdrop")!
        );
        backdrop.Child("Leaves").At(60, 380).AtEdge(0.5f, 1).Add(new Burst(BexoltYard.Leaves)).Stream(parts.IsFreeGame ? 9 : 3);
        var master = BexoltAnimationPlayer.Build(backdrop);
        var source = parts.Audio.AddSource("Yard", HouseSounds.SoundGroup);
        var arts = item.Add(new BexoltPlayEffectAudio { _audio = source, _audionClip = [own["gong"]] });
        parts.Features._OnStartResponse.To(arts, static (a, _) => a.PlayAudio(1));
        var steps = item.Add(new BexoltSpinAudioPlayer { _audio = source, _audionClip = [own["step"], own["other step"]] });
        parts.Spin._OnStart.To(steps, static (s, _) => s.PlaySpinAudio());

        // The handler reads AreOuterAwaited when the event comes, not while the title is built.
        // Cells - Rows leaves out the last Rows cells: a sheet of 15 cells in 3 rows gives
        // Await(12, 3).
        var listen = parts.ListenBy(new BexoltReelListen());
        listen._PlayListenAudio.To(source, s => s.PlayOnce(own["gong"]));
        listen._ReelListenPlay.To(parts.Window, static (w, _) =>
        {
            if (BexoltReelListen.AreOuterAwaited)
                w.Await(BexoltSheet.Sheet.Cells - BexoltSheet.Sheet.Rows, BexoltSheet.Sheet.Rows);
        });
        // Made before JoinGates and the steps below, since their handlers take this same object as
        // target. Its one entry covers the WildAll rank with a frame 1.1 times the size of a cell.
        var large = item.Add(
            new BexoltOutFramPlayer
            {
                _SlotsMachineOutFrameInformation = [new(SlotModule_SymbolRank.WildAll, SlotTheme.Cell * 1.1f, new(48, -38))],
            }
        );
        JoinGates(parts, large);

        // The punch, the row and the breath all work through this one post, which ties them to the
        // same master and the same effect root.
        var post = new BexoltPost(master.Owner, above);
        // Takes its effects from a list of names, which BexoltBlows.AddTo has put in the pool,
        // where the other steps here name a single effect.
        var punch = item.Add(
            new BexoltGiveWildPlayer
            {
                Scheme = Scheme.Wild_Rand,
                Post = post,
                EffectName = BexoltBlows.Names,
                _EffectRoot = above,
                DelayTime = 0.2f,
                DelayPlay = 0.35f,
            }
        );
        punch.OnCell.To(source, (s, _) => s.PlayOnce(own["punch"]));
        // Takes the inner reels only: with 5 reels, Range(1, 3) gives columns 1, 2 and 3. Index
        // [1] picks the second entry of each column, so a column needs at least two. The leap and
        // the leaping figure get this same array, so that he lands where the effect plays.
        SceneObject[] columns = [.. Enumerable.Range(1, Sheet.Reels - 2).Select(column => parts.Machine.ReelsOf(column)[1].Owner)];
        // Charge plays on the master himself before Leap plays on the columns, which is why its
        // entry carries his object and not a column.
        var leap = item.Add(
            new BexoltGiveWildReelPlayer
            {
                _ReelRoot = columns,
                WildEffectName = Leap,
                delayTime = 0.55f,
                _EffectRoot = above,
                WildEffectBeforePlay = [new(Charge, master.Owner)],
            }
        );
        leap._OnEffect.To(source, s => s.PlayOnce(own["charge"]));
        leap._OnWildEffect.To(source, s => s.PlayOnce(own["leap"]));
        // Kept in a variable because the row player turns it, and JoinWholeWindows later reads its
        // ranks through row.BigReel.
        var board = BigBlock.Build<BigReel>(parts, Sheet.Reels, hasScatters: true);
        board._stopTime = 6;
        var row = item.Add(
            new GiveRowSamePlayer
            {
                Post = post,
                EffectName = Blow,
                _EffectRoot = above,
                BigReel = board,
                DelayPlay = 0.6f,
                Stops = item.Add(new BexoltStopReel { Scheme = Scheme.Symbol_Row }),
            }
        );
        row._OnStart.To(source, (s, _) => s.PlayOnce(own["row"]));
        // Reel sounds change hands here: at the start of a spin each reel's own stop player is
        // switched off, and each stop is reported to row.Stops, which plays for it. A reel without
        // a stop player is passed over by the null check.
        foreach (var reel in parts.Machine.SlotModule_Reels)
        {
            reel._OnSpinStart.To(reel, static (r, _) => r.Get<ReelStopAudioPlayer>()?.Enabled = false);
            reel._StopSpinEvent.To(row.Stops, static (s, cell) => s.PlayReelAudio(cell));
        }

        // Gives a reel its own stop sound back when row.Stops names it. The number is used
        // directly as an index into SlotModule_Reels, so it must be a valid one.
        row.Stops.ReelIndexNotSkip.To(parts.Machine, static (m, cell) =>
            m.SlotModule_Reels[cell].Get<ReelStopAudioPlayer>()?.Enabled = true
        );
        row._OnOutFrame.To(large, static (l, cell) => l.CheckHideMask(cell));
        row._OnBexoltStop.To(master, static m => m.Begin());
        row._OnBigReelEnd.To(source, s => s.PlayOnce(own["gong"]));
        // The event carries a flag: true opens the mask over the frames and false hides it, so the
        // row player has to raise it both ways.
        row._OnRect2D.To(large, static (l, on) =>
        {
            if (on)
                l.OpenMask();
            else
                l.HideMask();
        });
        // Before one symbol covers all, the yard holds its breath.
        var (entrance, paper) = (
            item.Add(new SchemeEntrancePlayer()),
            above.Add(
                new GameEffectPlayer
                {
                    _EffectName = Effects.Confetti,
                    _EffectRoot = above,
                    _WaitSeconds = 1.2f,
                }
            )
        );
        // One event starts the gong, the confetti and the master's breathing. Only the confetti
        // leads back: its stop is what tells the entrance that its effect is over, so without that
        // link the entrance would never get this call.
        entrance.OnPlay.To(source, (s, _) => s.PlayOnce(own["gong"]));
        entrance.OnPlay.To(paper, static (p, _) => p.Play());
        entrance.OnPlay.To(master.Master, static (m, _) => m.Act(BexoltAnimationPlayer.Breathe));
        paper._OnStop.To(entrance, static e => e.OnExtranceEffectStop());
        parts.WhileTurning(punch, leap, entrance, row);
        var breath = item.Add(
            new GiveScatterPlayer
            {
                Post = post,
                Scheme = Scheme.Symbol_Change,
                EffectName = Breath,
                _EffectRoot = above,
                DelayTime = 0.3f,
                DelayPlay = 0.35f,
            }
        );
        // Puts the breath ahead of the window change in the chain, so that its effect on the cells
        // comes before that step.
        parts.Chain.Before<WindowChangePlayer>(breath);
        breath._OnStart.To(source, (s, _) => s.PlayOnce(own["breath"]));
        var hands = item.Add(new BexoltQigongPlayer { Master = master.Master });
        breath._OnEffectIndex.To(hands, static (h, _) => h.Begin());
        breath._OnEffectEnd.To(hands, static (h, _) => h.Begin());
        // Clears the breath's root effects as soon as the machine is asked again, whatever the
        // effect has reached by then.
        parts.Machine._OnAsked.To(breath, static b => b.StopRootEffect());
        // The frames follow the breath in three stages: blacked out when it starts, hidden cell by
        // cell as it reports them, and at its stop set back to normal and then hidden again as the
        // response demands. The order of the last two calls matters, because the reset comes first
        // and the hiding has the last word.
        breath._OnStart.To(large, static (l, _) => l.BlackOutFrame());
        breath._OnHideOutFrame.To(large, static (l, cell) => l.HideFrame(cell));
        breath._OnStop.To(large, static (l, response) =>
        {
            l.NormalOutFrame();
            l.HideFrame(response);
        });
        // The cast gives the list a common element type, so that one loop can join two different
        // players to the same movement.
        foreach (var step in (SpinStep[])[punch, row])
            step._OnStart.To(master.Master, static (m, _) => m.Act(BexoltAnimationPlayer.Punch));
        // He can't be on his post and over the reels.
        var leaper = BexoltHighPressurelegMove.Build(parts.Scene, master.Owner, columns);
        // The leap drives the figure through Begin, GoOn at each wild effect, and GoHome. The
        // figure in turn pauses the master on his post at its start and resumes him at its stop,
        // so a leaper that didn't raise its stop would leave him paused.
        leap._OnStart.To(leaper, static (l, _) => l.Begin());
        leap._OnWildEffect.To(leaper, static l => l.GoOn());
        leap._OnStop.To(leaper, static (l, _) => l.GoHome());
        leaper._OnStart.To(master, static m => m.BexoltPause());
        leaper._OnStop.To(master, static m => m.BexoltResume());
        // Comes after row has its big board, because the method reads the board's ranks straight
        // away.
        JoinWholeWindows(parts, item, row, large, master.Master);
        // The high score only talks to the cheer player, and that one starts the master's cheering
        // and ends it by clearing PlayAnimation.
        var (cheer, cheers) = (item.Add(new BexoltCheer { Master = master.Master }), item.Add(new BexoltCheerPlayer()));
        cheers._OnStart.To(cheer, static c => c.Begin());
        cheers._OnStop.To(cheer, static c => c.PlayAnimation = false);
        parts.HighScore._OnCount.To(cheers, static (c, _) => c.PlayCheer());
        parts.HighScore.OnEnd.To(cheers, static c => c.StopCheer());
    }

    /// <summary>The gates open where he comes, and make room for what has won.</summary>
    static void JoinGates(SlotParts parts, BexoltOutFramPlayer gates)
    {
        // Skip is read when a reel raises its event, so a player who hurries halfway through a
        // spin gets the quick opening for the reels still to come.
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel._OnFeatureEvent.To(gates, static (g, place) =>
            {
                if (SlotsMachine.Instance.Skip)
                    g.PlaySkipInEffect(place);
                else
                    g.PlayInEffect(place);
            });
        // After a reconnect the gates are set from the response that is already shown. With no
        // such response nothing is done.
        parts.Reconnect.SymbolInitialLastRollEvent.To(gates, static (g, _) =>
        {
            if (GameProxy.Instance.ShownResponse is { } response)
                g.OdleEffect(response);
        });
        parts.Spin._OnStart.To(gates, static (g, _) => g.PlayOutEffect());
        // The loop runs once, now, so it joins the line steps that All returns at this moment; one
        // added to the chain later needs its own handler.
        foreach (var lines in parts.Chain.All<LineStep>())
            lines._OnStart.To(gates, static (g, response) => g.HideHitOutFrame(response));
    }

    /// <summary>One symbol on the large board moves as one.</summary>
    static void JoinWholeWindows(SlotParts parts, SceneObject item, GiveRowSamePlayer row, BexoltOutFramPlayer gates, Character master)
    {
        parts.Chain.Get<PayTableProducer>().LinePayAndKindOfKindPay = false;
        // The table's keys come from the last letter of each name: "bexolt.allB" gives 'B', which
        // the sheet turns into a symbol number and KindOf into a kind. The value is the whole
        // name. ToDictionary throws on a repeated key, so two names must not lead to the same
        // kind.
        var whole = item.Add(
            new BexoltKindOfKindPayResultPlayer
            {
                Show = parts.Window.Show,
                PlayWinEffect = true,
                WaitWinEffect = true,
                HasKindOfKindEffect = true,
                KindOfKindClip = parts.Theme.Sounds.Own["kind"],
                KindOfKindTable = Kinds.ToDictionary(static name => SlotFamily.KindOf(BexoltSheet.Sheet.NumberOf(name[^1]))),
            }
        );
        var (score, control) = (item.Add(new KindOfkindScore()), item.Add(new BexoltJackPotControl()));
        parts.Chain.Replace<KindOfKindPayResultPlayer>(whole);
        // Must follow Replace, since the place is found by the type that Replace has just put into
        // the chain.
        parts.Chain.Before<BexoltKindOfKindPayResultPlayer>(score);
        // CheckPlayAllSame is set before Play, so that Play finds the answer for this response. It
        // takes both a won kind and the All_Same scheme; either alone leaves it false.
        score._SlotModule_OnResponse.To(control, static (c, response) =>
        {
            c.CheckPlayAllSame = response.KindOfKindResult.IsWon && response.Has(Scheme.All_Same);
            c.Play(response);
        });
        // Builds one group for each rank of the big board, and each asks for the full number of
        // reels, so a rank added to the board is covered here without a change.
        whole.Specials =
        [
            item.Add(
                new BigSymbolWinPlayer
                {
                    _EffectRoot = parts.Window.Show.EffectRoot,
                    _SchemeType = Scheme.All_Same,
                    _BigSymbolGroups =
                    [
                        .. row.BigReel.Ranks.Select(static rank => new BigSymbolGroup(
                            rank,
                            new ReelCountType(BexoltSheet.Sheet.Reels, WinEffects.Big)
                        )),
                    ],
                }
            ),
        ];
        // The win player and the control call each other in turn: the start of the win starts the
        // control, the control's stop lets the big board go, and the end of the win is passed on
        // to the control.
        whole._OnStart.To(control, static (c, response) => c.KindOfKindPlay(response));
        control._OnKindOfKindStop.To(row, static (r, _) => r.StopBigReel());
        whole._OnStop.To(control.OnStop);
        control._OnAllSameStart.To(gates, static (g, _) => g.HideOutFrame());
        control._OnAllSameStop.To(master, static (m, _) => m.Act(BexoltCheer.Leaps));
        whole._OnHideWild.To(gates, static g => g.HideHitOutFrameOnKindOfKind());
        whole._OnShowWild.To(gates, static g => g.ShowOutFrame());
        // This handler captures the master and so can't be static. The routine runs on the win
        // player, whose StopEffect it calls.
        whole._OnKindOfKindEffect.To(whole, (w, _) => w.Run(Bow(master, w)));
    }

    /// <summary>The air around his hands or feet, while he works on the boards.</summary>
    static void AddArt(SceneObject pool, string name, Sprite picture, Vector2 place, Motion moves) => Effects.Add(pool, name, item =>
        {
            // The clip finds its target by the child's name, so "Air" must be the same here and in
            // each Move. At 130 wide, a scale of 0.3 to 1.5 grows the picture from 39 to 195.
            var air = item.Child("Air").At(place.X, place.Y, 130, 130).Draw(picture);
            air.IsLight = true;
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.7f).Move("Air", moves).Move("Air", Motions.Fade(0, 1), length: 0.12f).Move("Air", Motions.Fade(1, 0), 0.4f)
                )
            );
        });

    /// <summary>The master turns round for joy before the name of what he has done is called. Whoever hurries needn't wait for him.</summary>
    static IEnumerator<Wait> Bow(Character master, BexoltKindOfKindPayResultPlayer whole)
    {
        // Skip is looked at once, at the start. In a hurry the effect is stopped before the wait,
        // and the call after the wait comes all the same, so StopEffect has to bear being called
        // twice.
        if (SlotsMachine.Instance.Skip)
            whole.StopEffect();
        yield return Wait.For(master.Acted(BexoltCheer.Spins));
        whole.StopEffect();
    }

    static void AddEffects(SceneObject pool)
    {
        BexoltBlows.AddTo(pool);
        // The punch and the whole-window ring grow outwards, the second to 390 wide, while the
        // breath shrinks from 208 to 65, as if drawn in between his hands.
        AddArt(pool, BexoltPost.Punch, BexoltYard.Ring, new(62, 24), Motions.Scale(0.3f, 1.5f));
        AddArt(pool, BexoltPost.AllKind, BexoltYard.Ring, new(0, -70), Motions.Scale(0.3f, 3));
        AddArt(pool, BexoltPost.Qigong, BexoltYard.Breath, new(44, 8), Motions.Scale(1.6f, 0.5f, Eases.In));
        // The scale starts and ends at 0.93, so it doesn't move: it only holds the frame a little
        // inside its area while the fades bring it in and out.
        Effects.Add(pool, GiveRowSamePlayer.BigReelFrame, static item =>
        {
            item.Child("Edge").Fill().Draw(Look.WinFrame);
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.2f)
                        .Move("Edge", Motions.Scale(0.93f, 0.93f))
                        .Move("Edge", Motions.Fade(0, 1), length: 0.2f)
                        .Move("Edge", Motions.Fade(1, 0), 0.8f)
                )
            );
        });
        // The light is full at 0.6 s, where the sparks burst, and gone at 0.8 s, when the clip
        // ends.
        Effects.Add(pool, Charge, static item =>
        {
            item.Glow("Light", 420, 420, Palette.Of(0xFFB050));
            foreach (var name in (string[])["First", "Second", "Third"])
                item.Child(name).At(0, 0, 260, 260).Draw(BexoltYard.Ring).IsLight = true;
            item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks));
            var clip = new Clip(0.8f)
                .Move("Light", Motions.Fade(0, 1), length: 0.6f)
                .Move("Light", Motions.Fade(1, 0), 0.6f, 0.2f)
                .At(0.6f, ReelEffect.Burst);
            // Each ring starts 0.14 s after the one before and lasts 0.36 s, shrinking from 494 to
            // 39 wide. The third runs from 0.28 to 0.64 s, so the burst at 0.6 s falls into its
            // last moment.
            foreach (var (place, name) in (ReadOnlySpan<(int, string)>)[(0, "First"), (1, "Second"), (2, "Third")])
                clip.Move(name, Motions.Scale(1.9f, 0.15f, Eases.In), place * 0.14f, 0.36f)
                    .Move(name, Motions.Fade(0, 1), place * 0.14f, 0.3f)
                    .Move(name, Motions.Fade(1, 0), place * 0.14f + 0.3f, 0.06f);
            item.PlayOnce(new AnimationEffect(), Effects.Once(clip));
        });
        // Light and sparks are stretched upwards to suit a column. The light is full at 0.45 s and
        // starts to fade at 0.5 s, so the Cover mark at 0.5 s falls while it is brightest; move
        // them together.
        Effects.Add(pool, Leap, static item =>
        {
            item.Glow("Light", 320, 620, Palette.Of(0xFFD08A));
            item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks with { Area = new Vector2(140, 380) }));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1)
                        .Move("Light", Motions.Fade(0, 1), length: 0.45f)
                        .Move("Light", Motions.Fade(1, 0), 0.5f, 0.45f)
                        .At(0.45f, ReelEffect.Burst)
                        .At<AnimationEffect>(0.5f, ReelEffect.Cover)
                )
            );
        });
        // The item takes the size of a cell because Edge fills its parent. The frame closes in
        // from 1.5 to 1 by 0.25 s, rests, and fades from 0.4 s to the clip's end at 0.7 s.
        Effects.Add(pool, Blow, static item =>
        {
            item.Size = SlotTheme.Cell;
            item.Child("Edge").Fill().Draw(Look.WinFrame);
            item.Glow("Light", 230, 220, Palette.Of(0xFFB07A));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.7f)
                        .Move("Edge", Motions.Scale(1.5f, 1), length: 0.25f)
                        .Move("Light", Motions.Fade(1, 0))
                        .Move("Edge", Motions.Fade(1, 0), 0.4f, 0.3f)
                )
            );
        });
        // The ball flies in from the left until 0.35 s and only then swells from 156 to 312. The
        // Cover mark at 0.4 s meets the light at its peak, just before it fades from 0.45 to 0.85
        // s.
        Effects.Add(pool, Breath, static item =>
        {
            item.Size = SlotTheme.Cell;
            var ball = item.Child("Ball").At(0, 0, 156, 156).Draw(BexoltYard.Breath);
            ball.IsLight = true;
            item.Glow("Light", 260, 240, Palette.Of(0x8AF0D0));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.9f)
                        .Move("Ball", Motions.Slide(-360, 30), length: 0.35f)
                        .At<AnimationEffect>(0.4f, ReelEffect.Cover)
                        .Move("Ball", Motions.Scale(1, 2), 0.35f, 0.3f)
                        .Move("Ball", Motions.Fade(1, 0), 0.4f, 0.3f)
                        .Move("Light", Motions.Fade(0, 1), length: 0.4f)
                        .Move("Light", Motions.Fade(1, 0), 0.45f, 0.4f)
                )
            );
        });
    }
}
