/*
 * Sets up one slot game: its sheet, theme, still picture and what moves and sounds around the
 * reels. Build is the way in: it fills the effect pool under the names held as constants, then
 * makes the gauge, and then the players that ask for effects by those names. Little is called
 * directly; events of the machine, the spin and the pay chain are joined to handlers, and the
 * helpers add components and join more events. The gauge's data and history are shared: Hasten
 * sets the multi, while line pays and the clean sweep play rows of the history.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the mill brook has: stones that are washed away, a wheel that turns faster with each fall, and an otter
/// who may know more.
/// </summary>
public sealed class AzulbeckTitle : SlotTitle
{
    /// <summary>
    /// Keys into the effect pool. AddEffects registers an effect under each of them, and the
    /// players, the flight and the event handlers ask for it by the same key, so no two may be
    /// alike.
    /// </summary>
    const string Wash = "AzulbeckWash",
        Drops = "AzulbeckDrops",
        Wave = "AzulbeckWave",
        Leap = "AzulbeckLeap",
        Ride = "AzulbeckRide",
        Flood = "AzulbeckFlood",
        Faster = "AzulbeckFaster";

    /// <summary>Wild ones that have come go when the reels have stopped below them.</summary>
    const float StayAtMost = 10;

    /// <summary>
    /// The base of the water bursts. The effects below take it as it is or copy it with another
    /// size, speed, life or area, so a change here shows in all of them.
    /// </summary>
    static readonly BurstStyle Spray = BurstStyles.Sparks with
    {
        Sprite = Look.Light,
        Colors = [SKColors.White, Palette.Of(0xBCE8FF), Palette.Of(0x6AC0FF)],
        Size = 20,
        Life = 0.7f,
        Speed = 260,
        Gravity = -700,
        Spread = 70,
        StaysBehind = true,
    };

    /// <summary>
    /// One turn takes nine seconds at speed 1. The gauge sets the machine's Speed to the multi, so
    /// that ×3 brings a turn down to three seconds.
    /// </summary>
    static readonly Controller Turning = new Controller().State("Turn", new Clip(9, loops: true).Move(Motions.Spin(-360)));

    /// <summary>
    /// Rest has no length and only holds the scale at 1, so whatever was popped is back at its true
    /// size when Rise ends. The multi's label and every history row share this controller, each
    /// with a StateMachine of its own.
    /// </summary>
    static readonly Controller Rising = new Controller()
        .State("Rest", new Clip(0).Move(Motions.Scale(1, 1)))
        .State("Rise", new Clip(0.45f).Move(Motions.Pop(0.5f)))
        .AtEnd(from: "Rise", to: "Rest");

    public override SlotSheet Sheet => AzulbeckSheet.Sheet;

    public override float Crown => 78;

    protected override SlotTheme MakeTheme() => new AzulbeckTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(AzulbeckValley.Picture(false), width, height, 0.04f);
        // The backdrop fills the whole width and height and so comes first. What follows is drawn
        // in coordinates around zero, which need the canvas as ToFigure leaves it.
        canvas.ToFigure(width, height);
        canvas.Shape(
            "M-104 -420 L104 -420 C96 -200 104 -60 116 92 L-116 92 C-104 -60 -96 -200 -104 -420 Z",
            Palette.Of(0xF4FCFF),
            Palette.Of(0x8AD0F8),
            Palette.Of(0x3A8ADC)
        );
        // The format 0 rounds the start to a whole number, -96 * 0.9 to -86 for example, so no
        // decimal sign, which differs between cultures, gets into the path.
        foreach (var x in (int[])[-96, -64, -34, 0, 34, 66, 98])
            canvas.Stroke($"M{x * 0.9f:0} -400 C{x + 8} -140 {x - 8} 0 {x + 4} 80", SKColors.White.WithAlpha(150), 5);
        canvas.Thing(0, 4, 1.18f, -8, AzulbeckSymbols.Deep, AzulbeckSymbols.Otter);
        // Painted after the fall and the otter, because its surface at about 84 has to hide the
        // lower edge of the fall at 92. The foam comes later still, to cover the seam between the
        // two.
        canvas.Shape(
            "M-1400 84 C-500 74 -200 90 0 84 S500 74 1400 86 V250 H-1400 Z",
            Palette.Of(0x8AD4FA),
            Palette.Of(0x3A9AE8),
            Palette.Of(0x145090)
        );
        canvas.Stroke(
            "M-92 126 q22 -8 46 0 M30 140 q26 -8 54 0 M-54 168 q30 -9 62 0 M-190 118 q20 -7 44 0 M150 122 q20 -7 44 0 M60 190 q26 -8 52 0",
            SKColors.White.WithAlpha(170),
            3
        );
        using (var wash = SKPath.ParseSvgPathData("M-108 80 C-60 68 60 68 108 80 M-90 90 C-40 98 40 98 90 90"))
            canvas.Foam(wash, 32, SKColors.White, Palette.Of(0x8ACCF4), 2);
        canvas.Thing(-74, -74, 0.4f, 12, AzulbeckSymbols.Deep, AzulbeckSymbols.Dragonfly);
    }

    public override void Build(SlotParts parts)
    {
        var (item, above) = (parts.Scene.Child("Brook"), parts.Window.Show.EffectRoot);
        // The pool is filled before any player is made or joined, so an effect can be found by its
        // name from the first event on. The wild symbol's picture is handed over for the wave,
        // which draws it itself.
        AddEffects(parts.EffectPool, parts.Theme.Symbol('W'));
        // The scene must already have an object named Backdrop, or this throws. The wheel is a
        // child of it and not part of the valley's picture, since only an object of its own can
        // turn.
        var wheel = parts.Scene.FindObject("Backdrop")!.Child("Wheel").At(AzulbeckValley.Wheel.X, AzulbeckValley.Wheel.Y);
        wheel.Draw(Wheel);
        var turning = wheel.Add(new StateMachine { Controller = Turning });
        wheel.Add(new Azulbeck_SkeletonAnimatorReload { _skeletonAnimator = turning });
        var (data, history, times) = Gauge(parts, turning);

        var fall = item.Add(
            new Azulbeck_FallingRankPlayer
            {
                EffectName = Wash,
                FallingEffectName = Drops,
                _EffectRoot = above,
                colFallingDuration = 0.06f,
                SymbolFallingDuration = 0.3f,
            }
        );
        fall.Join(parts);
        // Effects of the last round are taken away as soon as the next one is asked for; the two
        // gifts are treated in the same way further down.
        parts.Machine._OnAsked.To(fall, static f => f.DespownEffect());
        foreach (var symbol in parts.Machine.SlotModule_GetWindowSymbols())
            CarryCoins(symbol);
        // Adds one history row for each line that pays, in the order of the response. Without a
        // paying line the loop does nothing.
        parts
            .Chain.Get<LinePayResultsPlayer>()
            ._OnStart.To(history, static (h, response) =>
            {
                for (var line = 0; line < response.LinePayResults.Length; line++)
                    h.Play(line);
            });

        var teaser = item.Add(new Azulbeck_Teaser { HasEffect = true, _WaitFlag = 0.9f });
        teaser._OnStart.To(above, static root => EffectPool.Instance.GetEffect(Ride, root, root).Play());
        // Ends the ride after 1.5 seconds, the length of the clip that AddEffects gives to Ride.
        // Change both together, or the reels go on while the otter is still crossing, or wait
        // after he has gone.
        var end = item.Add(new Azulbeck_WaitSecInvoke { _WatiForSec = 1.5f });
        teaser._OnStart.To(end, static e => e.Play());
        end._OnStart.To(teaser, static t => t.EffectStop());
        parts.Spin._OnStopBefore.To(teaser, static (t, _) => t.ReelStopEndState());
        var faster = item.Add(
            new Azulbeck_SpecialMultiPlayer
            {
                HasEffect = true,
                _WaitForSecToSetPellidoAudio = 0.1f,
                _WaitForSecToSetMulti = 0.25f,
            }
        );
        // The player only announces the new multi. Hasten does the rest, and must call EffectStop
        // in the end, for nothing else here tells the player that the change is over.
        faster._SetMulti.To(faster, (f, multi) => f.Run(Hasten(f, multi)));
        var (row, wilds) = (
            item.Add(
                new Azulbeck_GiveHorizontal
                {
                    HasEffect = true,
                    _scheme = Scheme.Wild_Row,
                    _EffectName = Wave,
                    _HorizontalEffectRoot = above,
                    _WaitForSecSetMorventAudio = 0.1f,
                    _WaitForSecStartGiveHorizontal = 0.25f,
                }
            ),
            item.Add(
                new Azulbeck_GiveWildPlayer
                {
                    HasEffect = true,
                    _scheme = Scheme.Wild_Rand,
                    _EffectName = Leap,
                    _WaitForSecToSetTaskorAudio = 0.1f,
                    _WaitForSecStartGiveWild = 0.15f,
                    delayTime = 0.16f,
                }
            )
        );
        // Both gifts are told to stop just before the reels do. Their effects then leave through
        // the Stop state and need not play out the ten seconds of their clips.
        parts.Spin._OnStopBefore.To(row, static (r, _) => r.SetEffectToStopState());
        parts.Spin._OnStopBefore.To(wilds, static (w, _) => w.SetWildEffectStop());
        foreach (var gift in (AzulbeckGift[])[row, wilds])
            parts.Machine._OnAsked.To(gift, static g => g.DespownEffect());
        // The order of the arguments is the order in which the steps are handed over: first the
        // otter, then the faster wheel, then the row, then the single wilds.
        parts.WhileTurning(item.Add(new RoutineStep(Tease)), faster, row, wilds);
        Voices(parts, item, fall, faster, teaser, row, wilds);
        SweepClean(parts, item, above, history);

        // The reels wait for the otter, but not for whoever hurries.
        IEnumerator<Wait>? Tease(SlotModule_SlotsResponse _)
        {
            // Null means that there is nothing to wait for. When the player is in a hurry the
            // teaser is not even started.
            if (parts.Machine.Skip)
                return null;
            teaser.Play();
            // Play decides whether the otter comes, so IsRiding can only be asked after it. Then
            // does nothing of its own, but turns the wait into the routine that this method
            // returns.
            return teaser.IsRiding ? Wait.Until(() => !teaser.IsRiding || parts.Machine.Skip).Then(static () => { }) : null;
        }

        // How often wins count flies from the middle up to the wheel's sign, and counts when it is there, or when somebody hurries.
        IEnumerator<Wait> Hasten(Azulbeck_SpecialMultiPlayer player, int multi)
        {
            // Shared with the callback of the flight, which runs beside this routine and clears it
            // on arrival. With Skip set from the start there is no flight, and the wait below is
            // over at once.
            var flies = !parts.Machine.Skip;
            if (flies)
                player.Run(
                    Wait.For(Flight.Play(Faster, above, times, above, 0.45f, 70, rest: 0.4f, words: $"×{multi}")).Then(() => flies = false)
                );
            yield return Wait.Until(() => !flies || parts.Machine.Skip);
            // Set after the wait on either way out, so that the label and the wheel change once,
            // when the sign has arrived or has been skipped, and not while it is still in the air.
            data.CurrentMulti = multi;
            player.EffectStop();
        }
    }

    /// <summary>A coin on a falling stone leaves a trail.</summary>
    static void CarryCoins(SlotModule_Symbol symbol)
    {
        // Each symbol gets its falling item, with a coin or without; in the second case
        // _AttachmentImage is null and the method ends before a trail is made.
        var item = symbol.Image.Owner.Add(
            new Azulbeck_FallingItem { _FallingRankImage = symbol.Image, _AttachmentImage = symbol.Attachement }
        );
        if (symbol.Attachement is not { } coin)
            return;
        var trail = coin.Owner.Child("Trail").Add(new Burst(BurstStyles.Trail));
        item._OpenAttachent.To(trail, static t => t.Emit(12));
    }

    /// <summary>On a plank over the machine: how often wins count, how high the water stands, and what has been won.</summary>
    static (Azulbeck_MonoSingletonData Data, Azulbeck_HistoryPlayer History, SceneObject Times) Gauge(SlotParts parts, StateMachine wheel)
    {
        var crown = parts.Window.Crown;
        // Everything on the board is placed from its left edge, -Size.X / 2. The label is 110 wide
        // around 62 and so ends at 117; the first stone is 30 wide around 142 and begins at 127.
        var board = crown.Child("Board").At(0, 2, crown.Size.X - 8, 70);
        board.Draw(Plank(board.Size));
        board.Add(new Azulbeck_SkeletonGraphicReload { _skeletonGraphic = board });
        var times = board
            .Child("Times")
            .At(-board.Size.X / 2 + 62, 0, 110, 64)
            .Write("×1", Styles.Title.Sized(48) with { Color = SKColors.White, LowerColor = Palette.Of(0xB4E84A) });
        var pop = times.Owner.Add(new StateMachine { Controller = Rising });
        // In free games, in which the brook is often fast from the start, only its speed counts.
        var gauge = parts.IsFreeGame ? 0 : AzulbeckSheet.Gauge;
        Image[] stones =
        [
            .. Enumerable
                .Range(0, gauge)
                .Select(i => board.Child("Stone").At(-board.Size.X / 2 + 142 + i * 33, 0, 30, 30).Draw(Drop(false))),
        ];
        // The wins have all that the stones leave.
        const int wins = 4;
        // Stones stand 33 apart, so the wins begin 33 further right for each of them. In free
        // games gauge is 0 and they begin at 142, where the first stone would have been.
        var (first, end) = (-board.Size.X / 2 + 142 + gauge * 33, board.Size.X / 2 - 10);
        // Four equal columns, each with its row in the middle: row 0 at half a column, row 1 at
        // one and a half. Rows are 5 narrower than their column, which leaves the gap between
        // them.
        var wide = (end - first) / wins;
        var history = board.Add(
            new Azulbeck_HistoryPlayer
            {
                HistoryItems =
                [
                    .. Enumerable.Range(0, wins).Select(i => Row(board.Child($"Win {i}").At(first + (i + 0.5f) * wide, 0, wide - 5, 56))),
                ],
                WindowHistoryCount = wins - 1,
            }
        );
        // Counts on the StateMachine that Row adds to each row; without it the rise would throw.
        history.OnRow.To(history, static (h, row) => h.HistoryItems[row].Get<StateMachine>()!.Play("Rise"));
        var data = board.Add(new Azulbeck_MonoSingletonData { _HistoryPlayer = history });
        var cells = parts.Window.Show.EffectRoot.Child("Cells");
        // The cells are laid out only when the game starts, and until then data has no effect root
        // from here.
        parts.Managers.Starter.OnStart.To(data, d => d._EffectRoot = CellLayout.Lay(cells));
        // The same multi again is passed over, so the label pops only on a real change. As the
        // label starts with ×1, a first multi of 1 changes nothing either, and the wheel keeps the
        // speed that it has.
        data.MultiSet.To(times, (label, multi) =>
        {
            if (label.Text == $"×{multi}")
                return;
            label.Text = $"×{multi}";
            wheel.Speed = multi;
            pop.Play("Rise");
        });
        // Lights the stones from the left: a height of 3 lights stones 0, 1 and 2, and 0 puts all
        // of them out. A height above the number of stones lights them all, and in free games the
        // loop has no stones to go through.
        data.OnBoard.To(height =>
        {
            for (var i = 0; i < stones.Length; i++)
                stones[i].Sprite = Drop(i < height);
        });
        parts.Machine._OnAsked.To(data, static d => d.Begin());
        parts.Chain.Get<PayTableProducer>()._OnPass.To(data.SpDataInit);
        // A game that is taken up again restores its state by another handler in free games than
        // in the base game; which one is settled here, once, while building.
        parts.Reconnect.LastRollEvent.To(parts.IsFreeGame ? data.ReconnectInit : data.MGReconnectInit);
        data.HistoryInit.To(history, static (h, count) => h.LinePayHistoryCount = count);
        return (data, history, times.Owner);
    }

    /// <summary>
    /// Makes one row of the history, hidden until it is used. The upper part holds the multi and
    /// the win, the part around 10 the symbols or the picture of a clean sweep, which share that
    /// place.
    /// </summary>
    static Azulbeck_HistoryItem Row(SceneObject row)
    {
        row.Draw(Look.Well);
        row.Add(new StateMachine { Controller = Rising });
        // One image for each reel, all on the same spot at first. They have no picture yet either;
        // both are left to the item.
        var item = row.Add(
            new Azulbeck_HistoryItem
            {
                _SymbolRank =
                [
                    .. Enumerable
                        .Range(0, AzulbeckSheet.Sheet.Reels)
                        .Select(i => row.Child($"Symbol {i}").At(0, 10, 29, 30).Add(new Image { KeepsShape = true })),
                ],
                _PerfectImage = row.Child("Clean").At(0, 10, 52, 26).Draw(AzulbeckWave.Picture(52, 26)),
            }
        );
        var half = row.Size.X / 2;
        var multi = row.Child("Times").At(-half + 23, -15, 36, 20).Write("", Styles.Text.Sized(15).Colored(Palette.Of(0xCCF46E)));
        var score = row.Child("Win").At(19, -15, row.Size.X - 46, 22).Write("", Styles.Text.Sized(17));
        item._SetMulti.To(multi, static (label, times) => label.Text = $"×{times}");
        item._SetScore.To(score, static (label, win) => label.Text = $"{win:N0}");
        // Hidden last, when all children and events are in place, so a row without a win shows
        // neither its well nor empty labels.
        row.Active = false;
        return item;
    }

    static void Voices(
        SlotParts parts,
        SceneObject item,
        CascadePlayer fall,
        Azulbeck_SpecialMultiPlayer faster,
        Azulbeck_Teaser teaser,
        Azulbeck_GiveHorizontal row,
        Azulbeck_GiveWildPlayer wilds
    )
    {
        // This source plays the short sounds one by one. The brook has a source of its own below,
        // so that stopping it leaves these alone.
        var (source, own) = (item.Add(new AudioSource { Group = HouseSounds.SoundGroup }), parts.Theme.Sounds.Own);
        var voices = item.Add(
            new Azulbeck_CircleAudio
            {
                _CustomizedCycleAudio = [new("wash", [own["wash1"], own["wash2"], own["wash3"], own["wash4"]], source)],
            }
        );
        var water = item.Child("Water")
            .Add(
                new Azulbeck_BGMCircleAudio
                {
                    _CustomizedCycleAudio =
                    [
                        new(
                            "brook",
                            [own["brook1"], own["brook2"]],
                            item.Child("Murmur").Add(new AudioSource { Group = HouseSounds.SoundGroup })
                        ),
                    ],
                }
            );
        parts.Managers.Starter.OnStart.To(water, static w => w.Play("brook"));
        // A great win is all that there is to hear.
        parts.HighScore._OnCount.To(water, static (w, _) => w.StopAudio());
        parts.HighScore.OnEnd.To(water, static w => w.Play("brook"));
        // Each round starts again with wash1, and each further fall in it takes the next of the
        // four clips.
        parts.Machine._OnAsked.To(voices, static v => v.AudioClipPlayIndex = 0);
        fall._OnStart.To(voices, static (v, _) => v.PlayCycleCustomizedAudio("wash"));
        // Three sounds serve any number of reels: reels 0, 1 and 2 take stone1 to stone3, and reel
        // 3 begins again with stone1.
        fall._OnFallDown.To(source, (s, reel) => s.PlayOnce(own[$"stone{reel % 3 + 1}"]));
        faster._SetPellidoAudio.To(source, s => s.PlayOnce(own["faster"]));
        // One hears the otter, not the water; when he has passed, the brook goes on.
        teaser._OnStart.To(voices, static v => v.StopCycleCustomizedAudio("wash"));
        teaser._OnStart.To(water, static w => w.StopAudio());
        teaser._OnStart.To(source, s => s.PlayOnce(own["otter"]));
        // Whatever stops the brook has to start it again. The teaser does so here and a great win
        // in its OnEnd; without these the water would stay silent for the rest of the game.
        teaser._OnTeaserEnd.To(water, static w => w.Play("brook"));
        row._OnSetMorventAudio.To(source, s => s.PlayOnce(own["gift"]));
        wilds._OnSetTaskorAudio.To(source, s => s.PlayOnce(own["gift"]));
    }

    static void SweepClean(SlotParts parts, SceneObject item, SceneObject above, Azulbeck_HistoryPlayer history)
    {
        // The player and this method talk through flags: PerfectWordStop says that the wave has
        // passed, PerfectBackgroundClose that the sum is gone. If one of them is not set, the
        // player is left waiting.
        var clean = item.Add(
            new Azulbeck_PerfectEliminatePlayer
            {
                _PerfectKindOfKindID = AzulbeckSheet.Clear,
                _FirstSetScoreDurantion = 0.45f,
                _SecSetScoreDuration = 0.28f,
                _FinalSetScoreDuration = 0.6f,
            }
        );
        // Takes the place of the usual player in the pay chain, so a clean sweep comes at the same
        // point of the round as the win that it replaces.
        parts.Chain.Replace<KindOfKindPayResultPlayer>(clean);
        var banner = parts.Chain.Get<KindOfKindEffectControl>();
        (banner.KeyString, banner.Rank, banner.Clip) = ("azulbeck.clear", SlotModule_SymbolRank.WildAll, parts.Theme.Sounds.Own["clean"]);
        banner.IsCounted = true;
        var score = above.Child("Clean").At(0, 0, 800, 160).Write("", Styles.Golden.Sized(110));
        clean._OnStart.To(above, (root, _) =>
        {
            // Close leaves this flag true, so it is taken back at each start; otherwise a second
            // sweep would count as closed before its sum has been shown.
            clean.PerfectBackgroundClose = false;
            var wave = EffectPool.Instance.GetEffect(Flood, root, root);
            // Joined before Play, so that the end cannot be missed.
            wave.OnAnimationEnd.Add(() => clean.PerfectWordStop = true);
            wave.Play();
        });
        // All three stages write to the same label, so each sum takes the place of the one before.
        // Only the last one also pops, by the handler that follows.
        foreach (var counted in (DoubleEvent[])[clean._OnFirstSetPerfectScore, clean._OnSecSetPerfectScore, clean._OnFinalSetPerfectScore])
            counted.To(score, static (label, sum) => label.Text = $"{sum:N0}");
        clean._OnFinalSetPerfectScore.To(score, static (label, _) => label.Run(Motions.Pop(0.5f).Over(label.Owner, 0.35)));
        clean._OnStopPerfectBackground.To(clean, c => c.Run(Close()));
        // Lines are counted from 0, so the largest int can never be the index of a paying line. It
        // marks the row as that of the clean sweep.
        clean._OnHistoryStartSetScore.To(history, static (h, _) => h.Play(int.MaxValue));

        IEnumerator<Wait> Close()
        {
            yield return Wait.For(Motions.Fade(1, 0).Over(score.Owner, 0.25));
            // The text is emptied while the label is invisible, and only then is the label made
            // opaque again for the next sweep. The other way round, the old sum would flash up
            // once more.
            score.Text = "";
            yield return Wait.For(Motions.Fade(1, 1).Over(score.Owner, 0.01));
            clean.PerfectBackgroundClose = true;
        }
    }

    /// <summary>Plays a clip until it is told to stop, and then lets the effect fade.</summary>
    static Controller Staying(Clip clip) =>
        new Controller()
            .State("Play", clip, static () => new EffectStateEnter())
            .State(AzulbeckGift.Stop, new Clip(0.12f).Move(Motions.Fade(1, 0)), static () => new EffectStateExit())
            .State("Over", new Clip(0).Move(Motions.Fade(0, 0)))
            .On(AzulbeckGift.Stop, from: "Play", to: AzulbeckGift.Stop)
            .AtEnd(from: "Play", to: AzulbeckGift.Stop)
            .AtEnd(from: AzulbeckGift.Stop, to: "Over");

    /// <summary>
    /// Registers each effect by a function that furnishes an empty item. Clips find their parts by
    /// the name of the child, so the names in Move and in Child must stay the same.
    /// </summary>
    static void AddEffects(SceneObject pool, Sprite wild)
    {
        var cell = SlotTheme.Cell;
        Flight.Add(pool, Faster, Drop(true).Scaled(3.4f));
        Effects.Add(pool, Wash, item =>
        {
            Stone(item, cell);
            item.Child("Sparks").At(0, -20).Add(new Burst(Spray));
            // The stone slides aside, shrinks and turns over the whole clip, and fades only from
            // 0.25 on; 0.25 + 0.3 is the clip's end at 0.55, so it is gone just when the effect
            // is.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.55f)
                        .Move("Symbol", Motions.Slide(0, 0, 46, -50, Eases.In))
                        .Move("Symbol", Motions.Scale(1, 0.4f, Eases.In))
                        .Move("Symbol", Motions.Fade(1, 0), 0.25f, 0.3f)
                        .Move("Symbol", Motions.Spin(80))
                        .At(0.05f, ReelEffect.Burst)
                )
            );
        });
        // Each stone that falls leaves some water behind.
        Effects.Add(pool, Drops, static item =>
        {
            item.Child("Sparks").Add(new Burst(Spray with { Size = 13, Speed = 90, Life = 0.45f, Area = new Vector2(90, 20) })).Stream(26);
            item.PlayOnce(new AnimationEffect(), Effects.Once(new Clip(0.5f)));
        });
        Effects.Add(pool, Wave, item =>
        {
            const float reel = 166,
                time = 1;
            var reels = AzulbeckSheet.Sheet.Reels;
            item.Size = cell;
            // The wave itself is through after about a second. The rest of the ten seconds only
            // keeps the wilds in place until Stop is called, and if nobody calls it, the clip's
            // end leads to the same fade.
            var clip = new Clip(StayAtMost)
                .Move("Wave", Motions.Slide(-150, 0, reels * reel), length: time)
                .Move("Wave", Motions.Fade(1, 0), time * 0.9f, 0.15f);
            // It leaves a wild one on each reel that it passes.
            for (var i = 0; i < reels; i++)
            {
                // Stones come up in the order in which the wave reaches them. With five reels the
                // first would come at 0.7 / 6 = 0.12 seconds and the last at 4.7 / 6 = 0.78, so
                // before Cover is sent at 1.
                var (name, moment) = ($"Stone {i}", time * (i + 0.7f) / (reels + 1));
                item.Child(name).At(i * reel, 0, cell.X, cell.Y).Draw(wild);
                // Move and At change the clip itself, so their result need not be kept in the
                // loop.
                clip.Move(name, Motions.Fade(0, 1), moment, 0.05f)
                    .Move(name, Motions.Pop(0.25f), moment, 0.3f)
                    .At(moment, ReelEffect.Burst);
            }

            var wave = item.Child("Wave").At(0, 0, 300, 160);
            wave.Draw(AzulbeckWave.Low);
            wave.Add(new Burst(Spray with { Speed = 420 }));
            item.PlayOnce(new AnimationEffect(), Staying(clip.At<AnimationEffect>(time, ReelEffect.Cover)));
        });
        Effects.Add(pool, Leap, item =>
        {
            Stone(item, cell);
            item.Child("Sparks").At(0, -60).Add(new Burst(Spray with { Speed = 480 }));
            // Up for 0.45 seconds, down for 0.25, so it lands at 0.7 and then pulses until 0.9.
            // One burst marks the leap, the other the landing, a little early at 0.68; Cover
            // follows at 0.85, during the pulse.
            item.PlayOnce(
                new AnimationEffect(),
                Staying(
                    new Clip(StayAtMost)
                        .At<AnimationEffect>(0.85f, ReelEffect.Cover)
                        .Move("Symbol", Motions.Slide(0, -90, 0, 50), length: 0.45f)
                        .Move("Symbol", Motions.Scale(0.3f, 1), length: 0.4f)
                        .Move("Symbol", Motions.Slide(0, 0, 0, -50, Eases.In), 0.45f, 0.25f)
                        .Move("Symbol", Motions.Pulse(0.14f), 0.7f, 0.2f)
                        .At(0, ReelEffect.Burst)
                        .At(0.68f, ReelEffect.Burst)
                )
            );
        });
        Effects.Add(pool, Ride, static item =>
        {
            // Two objects, one inside the other: the outer one crosses the screen with its spray,
            // the inner one only swings. Its two swings of 0.75 seconds fill the clip of 1.5.
            var rider = item.Child("Rider").At(0, 0, 260, 260);
            rider.Add(new Burst(Spray with { Area = new Vector2(160, 40) })).Stream(90);
            rider.Child("Otter").Fill().Draw(Rider);
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.5f)
                        .Move("Rider", Motions.Cross(-950, 320, 950, -320))
                        .Move("Otter", Motions.Swing(12), 0, 0.75f)
                        .Move("Otter", Motions.Swing(12), 0.75f, 0.75f)
                )
            );
        });
        // Too much for one frame: it is painted before anybody has swept the window clean.
        var flood = AzulbeckWave.Picture(1640, 780);
        System.Threading.Tasks.Task.Run(() => Sprite.Prepare([flood]));
        Effects.Add(pool, Flood, item =>
        {
            item.Size = new Vector2(900, 520);
            // The wave is 1640 wide, so at -1800 its right edge is at -980, well outside the item,
            // whose left edge is at -450. It enters from nothing and leaves in the same way on the
            // other side.
            item.Child("Wave").At(0, -16, 1640, 780).Draw(flood);
            item.Child("Sparks")
                .At(0, -100)
                .Add(new Burst(Spray with { Speed = 900, Size = 34, Life = 1.4f, Area = new Vector2(800, 60) }));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.8f)
                        .Move("Wave", Motions.Slide(-1800, 0, 1800))
                        .At(0.4f, ReelEffect.Burst)
                        .At(0.8f, ReelEffect.Burst)
                        .At(1.1f, ReelEffect.Burst)
                        .At<AnimationEffect>(1.2f, ReelEffect.Cover)
                )
            );
        });

        // The child has to be called Symbol, since the clips of Wash and Leap move it by that
        // name. SymbolPicture gets its image and puts the picture in.
        static void Stone(SceneObject item, Vector2 cell)
        {
            item.Size = cell;
            item.Add(new SymbolPicture { Image = item.Child("Symbol").At(0, 0, cell.X, cell.Y).Add(new Image { KeepsShape = true }) });
        }
    }

    /// <summary>
    /// Moved to the middle of the sprite, 115 of 230, before it is drawn, so that the wheel turns
    /// around its axle and does not wobble.
    /// </summary>
    static Sprite Wheel => Look.Get("Azulbeck wheel", static () => new Sprite(230, 230, static canvas =>
            {
                canvas.Translate(115, 115);
                canvas.Scale(1.62f);
                AzulbeckSymbols.Wheel(canvas);
            }));

    static Sprite Rider => Look.Get("Azulbeck rider", static () => new Sprite(260, 260, static canvas =>
            {
                canvas.Thing(130, 116, 1.5f, 0, AzulbeckSymbols.Deep, AzulbeckSymbols.Otter);
                using var wash = SKPath.ParseSvgPathData("M38 202 C90 192 170 192 224 202 M26 222 C90 230 170 230 236 222");
                canvas.Foam(wash, 46, SKColors.White, Palette.Of(0x8ACCF4), 3);
            }) { Margin = 24 });

    /// <summary>
    /// The key has to name all that changes the picture, here isFull, or both kinds of stone would
    /// get whichever was painted first.
    /// </summary>
    static Sprite Drop(bool isFull) => Look.Get($"Azulbeck drop {isFull}", () => new Sprite(30, 30, canvas =>
            {
                if (isFull)
                    canvas.Glow(SKRect.Create(4, 4, 22, 22), 11, Palette.Of(0x8AE8FF).WithAlpha(230), 5);
                canvas.Ball(15, 15, 12, isFull ? Palette.Of(0x3ABCF8) : Palette.Of(0x3A4A5E));
                canvas.Line(SKRect.Create(3, 3, 24, 24), 12, isFull ? SKColors.White : Palette.Of(0x8C9CB0), 1.8f);
            }) { Margin = 6 });

    static Sprite Plank(Vector2 size) => Look.Get($"Azulbeck plank {size}", () => new Sprite(size.X, size.Y, canvas =>
            {
                var area = SKRect.Create(2, 2, size.X - 4, size.Y - 4);
                // The shadow lies 5 lower than the board and ends at size.Y + 3, below the
                // sprite's own edge; the margin leaves it room.
                canvas.Glow(SKRect.Create(2, 7, size.X - 4, size.Y - 4), 12, SKColors.Black.WithAlpha(150), 6);
                // The clip rounds the corners of the planks alone. It is undone before the frame
                // is drawn, which would otherwise lose its outer half at the edge.
                canvas.Save();
                using (var round = new SKRoundRect(area, 12))
                    canvas.ClipRoundRect(round, antialias: true);
                AzulbeckTheme.Planks(canvas, area);
                canvas.Restore();
                canvas.Line(SKRect.Inflate(area, -2, -2), 11, Palette.Of(0x9AA8BC), 4);
                canvas.Line(area, 12, AzulbeckSymbols.Deep, 2);
                foreach (var x in (float[])[12, size.X - 12])
                foreach (var y in (float[])[12, size.Y - 12])
                    canvas.Ball(x, y, 5, Palette.Of(0xC8D4E4));
            }) { Margin = 12 });
}
