/*
 * Puts the Ivokant game together: sheet, theme, title picture and, in Build, the effects, sounds
 * and events of a spin. Build first streams smoke from the chimneys and fills the effect pool,
 * then adds its players and joins them by events, so that a spin, a wild row or a stopping reel
 * sets off the next sound or picture. The three name constants tie both sides together: AddEffects
 * stores an effect under a name, and the players are given the same name.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the rooftops have: chimneys that smoke over whole reels, and a sweep who brings luck.</summary>
public sealed class IvokantTitle : SlotTitle
{
    const string Run = "IvokantRun",
        Smoke = "IvokantSmoke",
        Luck = "IvokantLuck";

    static readonly BurstStyle Soot = BurstStyles.Sparks with
    {
        Sprite = Look.Puff,
        Colors = [Palette.Of(0x8A8094), Palette.Of(0xB4AABA), Palette.Of(0x6E6478)],
        Size = 46,
        Life = 0.9f,
        Speed = 90,
        Gravity = 60,
        Spin = 0.08f,
        StaysBehind = true,
    };

    /// <summary>
    /// Copies Soot and changes only what is listed, so sprite, spin and place behind are shared. It
    /// must stand below Soot, because static fields are set from top to bottom.
    /// </summary>
    static readonly BurstStyle Plume = Soot with
    {
        Colors = [Palette.Of(0xE8D8D8), Palette.Of(0xC8B4BC), Palette.Of(0xF8E4D4)],
        Size = 70,
        Life = 5,
        Speed = 34,
        Spread = 14,
        Gravity = 9,
        Drag = 0.1f,
    };

    public override SlotSheet Sheet => IvokantSheet.Sheet;

    protected override SlotTheme MakeTheme() => new IvokantTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(false), width, height, 0.04f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-92, -100, 184, 184), 92, Palette.Of(0xFFD27A), 18);
        canvas.FillDown(SKRect.Create(-84, -92, 168, 168), 84, Palette.Of(0xFFF8D8), Palette.Of(0xFFD888), Palette.Of(0xFFB058));
        // The sweep is cut off at the waist, so the chimney comes after him: his lower edge falls
        // at about 62 * 1.06 - 12 = 54, and the cap covers y 52 to 70.
        canvas.Thing(0, -12, 1.06f, 0, IvokantSymbols.Soot, IvokantSymbols.Sweep);
        IvokantRoofs.Bricks(canvas, SKRect.Create(-46, 64, 92, 400), Palette.Of(0xB4685C));
        canvas.FillDown(SKRect.Create(-56, 52, 112, 18), 4, Palette.Of(0xE09A80), Palette.Of(0x7A4440));
        canvas.Thing(62, 28, 0.4f, 0, IvokantSymbols.Soot, IvokantSymbols.Cat);
    }

    public override void Build(SlotParts parts)
    {
        foreach (var chimney in IvokantRoofs.Chimneys)
            parts.Scene.FindObject("Backdrop")!.Child("Smoke").At(chimney.X, chimney.Y).Add(new Burst(Plume, 60)).Stream(6);
        AddEffects(parts.EffectPool);
        var (item, own, above) = (parts.Scene.Child("Roofs"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var row = item.Add(
            new IvokantWildRow
            {
                EffectName = Run,
                WildEffectName = Smoke,
                delayTime = 0.1f,
                _EffectRoot = above,
                _EffectRoot2 = above,
                _ReelRoot = [.. parts.Machine.SlotModule_Reels.Select(static reel => reel.Owner)],
            }
        );
        parts.WhileTurning(row);
        var steps = item.Add(
            new ChangeReelAudio
            {
                _audio = source,
                _audioClip = [own["broom"], own["sweep"]],
                delay = 0.12f,
            }
        );
        row._OnStart.To(steps, static (s, _) => s.Play());

        var strokes = item.Add(new SpinAudioPlayer { _audio = source, _audionClip = [own["sweep"], own["broom"]] });
        parts.Spin._OnStart.To(strokes, static (s, _) => s.PlaySpinAudio());
        var luck = item.Add(new PlayEffectAudio { _audio = source, _audionClip = [own["luck"]] });
        parts.Features._OnStartResponse.To(luck, static (l, _) => l.PlayAudio(1));

        var greeting = item.Add(
            new IvokantPlayer
            {
                EffectName = Luck,
                _EffectRoot = above,
                GiveWildAudio = [own["luck"], own["smoke"]],
                GiveThreeWildAudio = own["three"],
                GiveWildAudioSource = source,
            }
        );
        // Sits before the WindowChangePlayer, so the greeting has its turn ahead of the change of
        // the window. Without a Wild_Row column in the response the step gets null and Greet is
        // not called.
        parts.Chain.Before<WindowChangePlayer>(
            item.Add(new RoutineStep(response => response.Columns(Scheme.Wild_Row).Length > 0 ? greeting.Greet(response) : null))
        );
        // Two handlers hang on the same start: the sound, and the clearing of the smoke. Skip is
        // read when the event comes, not while building, so a player who hurries later is still
        // noticed.
        greeting._OnStart.To(greeting, static (g, _) => g.PlayGiveWildAudio());
        greeting._OnStart.To(row, static (r, _) =>
        {
            // No smoke stays over what a hurried player has won.
            if (SlotsMachine.Instance.Skip)
                r.ClearAllEffect();
        });

        var listen = parts.ListenBy(
            new IvokantReelListenPlayer
            {
                ReelMulti = 1.3f,
                _ThreeListenAudio = item.Child("Three").Add(new AudioSource { Group = HouseSounds.SoundGroup, Clip = own["luck"] }),
            }
        );
        row._OnSmoke.To(listen, static (l, reel) => l.StopOnReel(reel));
        var broom = item.Add(new IvokantAudio { _audio = [own["broom"], own["sweep"]], _source = source });
        listen._ReelStop.To(broom, static (b, _) => b.playAudio());
        // A stop takes two hops: the reel plays its own IvokantReelStopEven, and the _OnStop of
        // that one calls the listener. The lambda keeps the reel of its own turn of the loop and
        // reads OrderIndex only when the event comes.
        foreach (var reel in parts.Machine.SlotModule_Reels)
        {
            var stop = reel.Owner.Add(new IvokantReelStopEven());
            reel.OnSpinStop.To(stop, static s => s.Play());
            stop._OnStop.To(() => listen.PlayThreeListenAudio(reel.OrderIndex));
        }
    }

    static void AddEffects(SceneObject pool)
    {
        // The soot hangs on Sweep and the hops move only its child Figure, so the source of the
        // trail runs level while the sweep bounces. The clip names its objects, so these names
        // must match.
        Effects.Add(pool, Run, static item =>
        {
            var sweep = item.Child("Sweep").At(0, -104, IvokantSweep.Steps[0].Size.X, IvokantSweep.Steps[0].Size.Y);
            sweep.Add(new Burst(Soot)).Stream(60);
            sweep.Child("Figure").Fill().Draw(IvokantSweep.Steps[0]);
            // Five half waves of the sine give five hops of up to 18, and ten frames alternate the
            // two steps, which makes two steps to a hop: at a share of 0.1 he is 18 up, at 0.2
            // back at 0.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.3f)
                        .Move("Sweep", Motions.Cross(-750, 0, 750))
                        .Move("Figure", static (pose, share) => pose.Move(0, 18 * MathF.Abs(MathF.Sin(share * 5 * MathF.PI))))
                        .Move("Figure", Motions.Frames([.. Enumerable.Range(0, 10).Select(static step => IvokantSweep.Steps[step % 2])]))
                )
            );
        });
        // The cloud slides in from y -860 during 0.8 s, rests at 0 until 1.3 and is gone at 1.3 +
        // 0.6 = 1.9, the end of the clip. Cover is timed to the moment the cloud arrives; with a
        // longer slide it has to move along, or it comes while the cloud is still on its way.
        ReelEffect.Add(
            pool,
            Smoke,
            Cloud,
            Soot with
            {
                Colors = [Palette.Of(0xB4AABA), Palette.Of(0xCCC4D2)],
                Size = 96,
                StaysBehind = false,
                Area = new Vector2(140, 400),
            },
            new Clip(1.9f)
                .Move(ReelEffect.Picture, Motions.Slide(0, -860, 0, 0), length: 0.8f)
                .Move(ReelEffect.Picture, Motions.Slide(0, 0, 0, 900), 1.3f, 0.6f)
                .Move(ReelEffect.Light, Motions.Fade(0, 1), length: 0.6f)
                .Move(ReelEffect.Light, Motions.Fade(1, 0), 1.2f)
                .At(0.5f, ReelEffect.Burst)
                .At<AnimationEffect>(0.8f, ReelEffect.Cover)
        );
        Effects.Add(pool, Luck, static item =>
        {
            item.Glow("Light", 900, 620, Palette.Of(0xFFB45A));
            item.Child("Rays").At(0, 0).Draw(Look.Sunburst).IsLight = true;
            item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks with { Speed = 760 }));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.8f)
                        .Move(Motions.Fade(1, 0), 0.35f)
                        .Move("Rays", Motions.Spin(40))
                        .Move("Rays", Motions.Scale(0.4f, 1.7f))
                        .At(0.05f, ReelEffect.Burst)
                )
            );
        });
    }

    /// <summary>Twice as tall as a reel, so that it can pass.</summary>
    static Sprite Cloud => Look.Get("Ivokant cloud", static () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y * 5.6f, static canvas =>
            {
                // A fixed seed gives the same cloud on each painting. The height repeats the 5.6
                // cells of the sprite above, and both must change together. Puffs vary from 0.7 to
                // 1.1 of their layer's size, so 84 gives 59 to 92.
                var (chance, height) = (new Random(4), SlotTheme.Cell.Y * 5.6f);
                canvas.ClipRect(SKRect.Create(SlotTheme.Cell.X, height)); // all that a reel shows of it
                // Dark and large behind, light and small before it; above and below it thins out.
                foreach (
                    var (color, size, step, from) in (ReadOnlySpan<(uint, float, float, float)>)
                        [(0x6E6478, 84, 18, 90), (0x8E8498, 66, 24, 140), (0xB4AABA, 46, 34, 190)]
                )
                    for (var y = from; y < height - from; y += step)
                        canvas.Puff(
                            chance.NextSingle() * SlotTheme.Cell.X,
                            y,
                            size * (0.7f + chance.NextSingle() * 0.4f),
                            Palette.Of(color),
                            (int)y
                        );
            }));
}
