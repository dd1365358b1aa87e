/*
 * Sets up the ballroom: a dancer, a player of notes, two pooled shoe effects and the players that
 * show them. Build makes the dancer first, registers the effects under constant names, and then
 * joins the players by events. A spin's listen event starts the wild player, whose columns call on
 * the scatter player, which in turn calls on the dancer; word that each is done travels back the
 * same way. The pooled covers share two static controllers, whose clips find their children by the
 * names that Cover gives them.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the ballroom has: a dancer beside the reels, shoes on cells that turn on, and a note for each stop.
/// </summary>
public sealed class OstrevyPlusTitle : SlotTitle
{
    /// <summary>
    /// An effect is registered in the pool and later asked for by the same text, so a player and
    /// its effect must share one of these constants.
    /// </summary>
    const string Column = "OstrevyPlus column",
        Step = "OstrevyPlus step",
        Kiss = "OstrevyPlus kiss";

    /// <summary>
    /// Dance leads to Wait, which loops until the trigger Wild2 fades the single shoes out and pops
    /// the pairs in; then Paired loops. The loops fade the other picture to 0, or both would show.
    /// AnimationEnd is called just before a clip runs out, at 1.1 of 1.15 seconds and at 0.95 of 1,
    /// so ahead of the change of state.
    /// </summary>
    static readonly Controller Dancing = new Controller()
            .State(
                "Dance",
                new Clip(1.15f)
                    .Move("Wild", Motions.Slide(0, 470, 0, 0, Eases.Bounce), length: 0.8f)
                    .Move("Pairs", Motions.Fade(0, 0))
                    .Move("Light", Motions.Fade(0, 1), length: 0.7f)
                    .At(0.35f, Spark)
                    .At<AnimationEffect>(1.1f, static effect => effect.AnimationEnd())
            )
            .State("Wait", new Clip(0.7f, loops: true).Move("Wild", Motions.Pulse(0.03f)).Move("Pairs", Motions.Fade(0, 0)))
            .State(
                "Wild2",
                new Clip(1)
                    .Move("Wild", Motions.Fade(1, 0), length: 0.3f)
                    .Move("Pairs", Motions.Pop(0.4f), length: 0.5f)
                    .Move("Light", Motions.Pulse(0.6f))
                    .At(0.15f, Spark)
                    .At<AnimationEffect>(0.95f, static effect => effect.AnimationEnd())
            )
            .State("Paired", new Clip(0.7f, loops: true).Move("Wild", Motions.Fade(0, 0)).Move("Pairs", Motions.Pulse(0.03f)))
            .AtEnd(from: "Dance", to: "Wait")
            .On("Wild2", from: "Wait", to: "Wild2")
            .AtEnd(from: "Wild2", to: "Paired"),
        Stepping = new Controller()
            .Parameter("Pos")
            .State(
                "Step",
                new Clip(0.5f)
                    .Move("Shoe", Motions.Slide(0, 190, 0, 0, Eases.Bounce))
                    .At(0.3f, Spark)
                    .At<AnimationEffect>(0.48f, static effect => effect.AnimationEnd())
            )
            .State("Stay", new Clip(1, loops: true))
            .AtEnd(from: "Step", to: "Stay");

    public override SlotSheet Sheet => OstrevyPlusSheet.Sheet;

    protected override SlotTheme MakeTheme() => new OstrevyPlusTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => OstrevyPlusPier.PaintPicture(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        var (item, above, own) = (parts.Scene.Child("Ballroom").Fill(), parts.Window.Show.EffectRoot, parts.Theme.Sounds.Own);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        // She must exist before the events below are joined, because several of them take her as
        // their receiver.
        var dancer = AddDancer(parts, above);
        AddNotes(parts, item);

        // The inner item is the pooled effect's own object and hides the outer one of that name.
        // Rows and controller belong together: Dancing moves the children of a cover with several
        // rows, Stepping the one child of a single cell.
        Effects.Add(parts.EffectPool, Column, item => Cover(item, parts.Theme, parts.Sheet.Rows, Dancing));
        Effects.Add(parts.EffectPool, Step, item => Cover(item, parts.Theme, 1, Stepping));
        // One player handles both kinds of wild. Range(1, 3) starts at 1 and gives three numbers,
        // so there is an entry for one, two and three columns, all with the same effect and delay.
        // Each is set to wait for another effect, and OtherEffectStop, joined below, reports that
        // one as over.
        var wilds = item.Add(
            new OstrevyPlusSpecialWildPlayer
            {
                _SchemeType = Scheme.Wild_Row | Scheme.Wild_Rand,
                _EffectRoot = above,
                Layout = above.Child("Cells"),
                _WildRandEffectName = Step,
                _WildRandAniDelayTime = 0.2f,
                _WildToDoubleAniDelayTime = 0.3f,
                _WildDoubleAniDelayTime = 0.2f,
                _WildSingleAniDelayTime = 0.2f,
                StepTime = 0.14f,
                _EffectNames =
                [
                    .. Enumerable
                        .Range(1, 3)
                        .Select(static count => new EffectEvents
                        {
                            _EffectName = Column,
                            _Count = count,
                            _DelayTime = 0.35f,
                            _WaitOtherEffect = true,
                        }),
                ],
            }
        );
        parts.Spin.Keeps = wilds.Keeps;
        parts.Spin._OnListen.To(wilds.Play);
        wilds._OnWildAniPlay.To(source, (s, _) => s.PlayOnce(own["dance"]));
        wilds._OnWildX2AniPlay.To(source, (s, _) => s.PlayOnce(own["pairs"]));
        wilds.OnStep.To(source, (s, _) => s.PlayOnce(own["step"]));
        wilds._OnMaxSpeaial.To(above, static (a, _) => EffectPool.Instance.GetEffect(Effects.Confetti, a, a).Play());

        var kisses = item.Add(
            new OstrevyPlusChangeScatterPlayer
            {
                _EffectName = WinEffects.Hit,
                _EffectRoot = above,
                HasOtherEffect = true,
            }
        );
        // Its place in the chain gives it its turn before the window change.
        parts.Chain.Before<WindowChangePlayer>(kisses);
        // The dancer takes the list from here and answers through _OnKissStop, which is joined to
        // StopOtherEffect below. HasOtherEffect is set for this round trip.
        kisses._OnChangeList.To(dancer.ChangeScatterPlay);
        // The dancer hears of the columns first, and begins with them.
        foreach (var columns in wilds._EffectNames)
            columns._OnEffectStart.To(kisses.WildPlay);
        // The response decides: she dances here for wilds in rows, and the random ones alone don't
        // move her.
        kisses._OnChange.To(dancer, static (d, response) =>
        {
            if (response.Has(Scheme.Wild_Row))
                d.JivSpTypePlay(2);
        });
        // This closes the circle that a column's start opens with WildPlay, and lets the waiting
        // columns go on.
        kisses._OnWildStop.To(wilds, static (w, _) => w.OtherEffectStop());
        wilds._OnAnimationEnd.To(source, (s, _) => s.PlayOnce(own["step"]));
        // What an earlier spin left over the window is cleared as soon as the machine is asked;
        // AddDancer does the same for the kisses.
        parts.Machine._OnAsked.To(wilds, static w => w.ClearAllEffect());
        dancer._OnKiss.To(source, s => s.PlayOnce(own["kiss"]));
        dancer._OnKissStop.To(kisses, static k => k.StopOtherEffect());
        var steps = item.Add(new OstrevyPlusFeatureAudioPlayer { _audioTime = 4, _audioPlayDuration = 0.21f });
        steps._OnPlay.To(source, s => s.PlayOnce(own["step"]));
        parts.Features._OnStartResponse.To(steps, static (s, _) => s.Play());
        parts.Features._OnStartResponse.To(dancer, static (d, _) => d.JivSpTypePlay(2));
    }

    /// <summary>A note for each cell that stops; the columns stop together when something is awaited.</summary>
    static void AddNotes(SlotParts parts, SceneObject item)
    {
        // The clips are looked up by cell number, from 0 up: a sheet with 15 cells needs the
        // sounds "note 0" to "note 14". A sheet with more cells needs more notes among the theme's
        // own sounds.
        var own = parts.Theme.Sounds.Own;
        parts.Listen.StopReelOnes = parts.Sheet.Rows;
        var notes = item.Add(
            new OstrevyPlusReelListenAudioController
            {
                _StopSpinDuration = 0.11f,
                _reelWinClip = [.. Enumerable.Range(0, parts.Sheet.Cells).Select(place => own[$"note {place}"])],
                _reelLoseClip = own["muted"],
                _reelSkipClip = own["step"],
                _reelSource = item.Child("Notes").Add(new AudioSource { Group = HouseSounds.SoundGroup, Heaps = true }),
                _spinPlayer = parts.Spin,
            }
        );
        parts.Spin._OnPlaySpecialEffect.To(notes, static (n, response) => n.Play(response));
    }

    /// <summary>She has the left side of the pier for herself.</summary>
    static OstrevyPlusPerformer AddDancer(SlotParts parts, SceneObject above)
    {
        var figure = parts.Scene.Child("Dancer").At(-556, -126, 152, 320);
        figure.Child("Body").Fill().Draw(OstrevyPlusDancer.Picture(parts.IsFreeGame));
        // The kiss is reported at 0.6 seconds, when the swing ends and while she still leans
        // forward, from 0.35 to 1.05. The clip runs on to 1.3, so whatever waits for the kiss
        // doesn't wait for her to straighten up.
        var blow = new Clip(1.3f)
            .Move("Body", Motions.Swing(-5), length: 0.6f)
            .Move("Body", Motions.Slide(0, 0, 26, 8, Eases.Hump), 0.35f, 0.7f)
            .At<OstrevyPlusPerformer>(0.6f, static performer => performer.StopScatterPlay());
        // The turn and the hop run together from 0.2 to 1.1 seconds, and the pulse fills the rest
        // up to 1.6. A change to one length has to be carried through the others.
        var dance = new Clip(1.6f)
            .Move("Body", Motions.Flip(2), 0.2f, 0.9f)
            .Move("Body", Motions.Slide(0, 0, 0, 26, Eases.Hump), 0.2f, 0.9f)
            .Move("Body", Motions.Pulse(0.06f), 1.1f, 0.5f);
        // The looping clip is her rest, and the named ones are played over it. The idle clips are
        // numbered from 0 without a gap. All of them move "Body", so that child must keep its
        // name.
        var actor = Character.Build(
            figure,
            new Clip(1.7f, loops: true).Move("Body", Motions.Swing(2.2f)).Move("Body", Motions.Slide(0, 0, 0, 6, Eases.Hump)),
            (OstrevyPlusPerformer.Kiss, blow),
            (OstrevyPlusPerformer.Dance, dance),
            ($"{OstrevyPlusPerformer.Idle}0", new Clip(0.85f).Move("Body", Motions.Swing(6))),
            ($"{OstrevyPlusPerformer.Idle}1", new Clip(0.9f).Move("Body", Motions.Flip())),
            (
                $"{OstrevyPlusPerformer.Idle}2",
                new Clip(0.85f)
                    .Move("Body", Motions.Slide(0, 0, 0, 24, Eases.Hump), length: 0.4f)
                    .Move("Body", Motions.Slide(0, 0, 0, 24, Eases.Hump), 0.43f, 0.4f)
            )
        );
        var dancer = figure.Add(
            new OstrevyPlusPerformer
            {
                _KissEffectName = Kiss,
                _EffectRoot = above.Child("Kisses").Fill(),
                _actor = actor,
            }
        );
        parts.Machine._OnAsked.To(dancer, static d => d.StopAllEffect());
        parts.Spin._OnStart.To(dancer, static (d, _) => d.RandStaPlay());
        // The performer above holds only the name, so it can be made before the effect it will ask
        // for.
        Flight.Add(
            parts.EffectPool,
            Kiss,
            Look.Get("OstrevyPlus kiss", static () =>
                Painting.Small(84, static canvas => canvas.Thing(0, 0, 1, 0, OstrevyPlusSymbols.Ink, OstrevyPlusSymbols.Lips))
            )
        );
        return dancer;
    }

    /// <summary>Made on a cell, and as tall as the column where it stands for that.</summary>
    static void Cover(SceneObject item, SlotTheme theme, int rows, Controller controller)
    {
        // The item stands on one cell, so a taller cover is shifted until that cell is at its end.
        // With cells 100 high, 3 rows give a height of 296 and a shift of -100; one row gives 96
        // and no shift. Dividing by 2f keeps the half cell when the rows are even.
        var (cell, height) = (SlotTheme.Cell, rows * SlotTheme.Cell.Y - 4);
        var column = item.Child("Column").At(0, -(rows - 1) / 2f * cell.Y, cell.X, height);
        // The clip hides the shoes while they slide in from beyond the edge. The sparks hang on
        // the item and not on the column, so they can fly past it.
        column.Add(new Group { Clips = true, Rounding = 10 });
        item.Child("Sparks")
            .At(0, -(rows - 1) / 2f * cell.Y)
            .Add(new Burst(BurstStyles.Sparks with { Area = new Vector2(cell.X, height) }));
        column.Glow("Light", cell.X * 2, height * 1.3f, Palette.Of(0xFF9A5A));
        column.Child(rows > 1 ? "Wild" : "Shoe").Fill().Draw(Shoes(theme, rows, 'W'));
        if (rows > 1)
            column.Child("Pairs").Fill().Draw(Shoes(theme, rows, 'X'));
        item.Add(new StateMachine { Controller = controller });
        // A stopped effect gives itself back here, so whoever plays it has only to stop it.
        item.Add(new AnimationEffect()).OnStopEffect.To(static effect => effect.Despawn());
    }

    /// <summary>
    /// Called from the clips with the object they run on; without a burst below it, nothing
    /// happens.
    /// </summary>
    static void Spark(SceneObject item) => item.Find<Burst>()?.Emit(26);

    /// <summary>
    /// The key names rows and letter because the picture depends on both; anything else that
    /// changes it would have to go into the key too.
    /// </summary>
    static Sprite Shoes(SlotTheme theme, int rows, char letter) =>
        Look.Get($"OstrevyPlus shoes {rows} {letter}", () => new Sprite(SlotTheme.Cell.X, rows * SlotTheme.Cell.Y - 4, canvas =>
            {
                var area = SKRect.Create(SlotTheme.Cell.X, rows * SlotTheme.Cell.Y - 4);
                canvas.FillDown(
                    area,
                    10,
                    letter == 'X'
                        ? [Palette.Of(0x3AA8E8), Palette.Of(0x2A3AA8)]
                        : [Palette.Of(0xFFD08A), Palette.Of(0xFF6A6A), Palette.Of(0x9A2A6A)]
                );
                // Only the rays are clipped, as they reach far beyond the picture; the restore
                // frees the canvas for the shoes and the edge.
                canvas.Save();
                canvas.ClipRect(area);
                canvas.Rays(area.MidX, area.MidY, 16, rows * 120, 0.09f, SKColors.White.WithAlpha(60));
                canvas.Restore();
                using var paint = new SKPaint();
                // The picture is 4 shorter than its cells, so each symbol starts 2 higher. With
                // cells 100 high, three of them run from -2 to 298 on a height of 296, and lose 2
                // at either end.
                for (var row = 0; row < rows; row++)
                    theme
                        .Symbol(letter)
                        .Draw(canvas, SKRect.Create(0, row * SlotTheme.Cell.Y - 2, SlotTheme.Cell.X, SlotTheme.Cell.Y), paint);
                canvas.GoldEdge(SKRect.Inflate(area, -4, -4), 9, 5);
            }));
}
