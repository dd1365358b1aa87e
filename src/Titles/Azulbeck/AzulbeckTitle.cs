using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the mill brook has: stones that are washed away, a wheel that turns faster with each fall, and an otter
/// who may know more.
/// </summary>
public sealed class AzulbeckTitle : SlotTitle
{
    const string Wash = "AzulbeckWash",
        Wave = "AzulbeckWave",
        Leap = "AzulbeckLeap",
        Ride = "AzulbeckRide",
        Flood = "AzulbeckFlood";

    /// <summary>Wild ones that have come go with the reel that stops below them.</summary>
    const float StayAtMost = 10;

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

    static readonly Controller Turning = new Controller().State("Turn", new Clip(9, loops: true).Move(Motions.Spin(-360)));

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
        canvas.ToFigure(width, height);
        canvas.Shape(
            "M-120 -108 C-60 -120 60 -116 120 -104 L120 150 L-120 150 Z",
            Palette.Of(0xF4FCFF),
            Palette.Of(0x8AD0F8),
            Palette.Of(0x3A8ADC)
        );
        foreach (var x in (int[])[-96, -64, -34, 0, 34, 66, 98])
            canvas.Stroke($"M{x} -98 C{x + 8} -40 {x - 8} 20 {x + 4} 110", SKColors.White.WithAlpha(150), 5);
        canvas.Thing(0, 4, 1.18f, -8, AzulbeckSymbols.Deep, AzulbeckSymbols.Otter);
        for (var i = 0; i < 11; i++)
            canvas.Ball(-100 + i * 20, 76 + i % 3 * 6, 17, Palette.Of(0xF4FCFF));
        canvas.Thing(-74, -74, 0.4f, 12, AzulbeckSymbols.Deep, AzulbeckSymbols.Dragonfly);
    }

    public override void Build(SlotParts parts)
    {
        var (item, above) = (parts.Scene.Child("Brook"), parts.Window.Show.EffectRoot);
        AddEffects(parts.EffectPool);
        var wheel = parts.Scene.FindObject("Backdrop")!.Child("Wheel").At(AzulbeckValley.Wheel.X, AzulbeckValley.Wheel.Y);
        wheel.Draw(Wheel);
        var turning = wheel.Add(new StateMachine { Controller = Turning });
        var (data, history) = Gauge(parts, turning);

        var fall = item.Add(new Azulbeck_FallingRankPlayer { EffectName = Wash, _EffectRoot = above });
        fall.Join(parts);
        fall._OnFalling.To(data, static d => d.CurrentMulti++);
        parts
            .Chain.Get<LinePayResultsPlayer>()
            ._OnStart.To(history, static (h, response) =>
            {
                for (var line = 0; line < response.LinePayResults.Length; line++)
                    h.Play(line);
            });

        var teaser = item.Add(new Azulbeck_Teaser());
        teaser._OnStart.To(above, static (root, _) => EffectPool.Instance.GetEffect(Ride, root, root).Play());
        var end = item.Add(new Azulbeck_WaitSecInvoke { _WatiForSec = 1.5f });
        teaser._OnStart.To(end, static (e, _) => e.Play());
        end._OnStart.To(teaser, static t => t.EffectStop());
        var faster = item.Add(new Azulbeck_SpecialMultiPlayer());
        faster._SetMulti.To(data, static (d, multi) => d.CurrentMulti = multi);
        var (row, wilds) = (
            item.Add(new Azulbeck_GiveHorizontal { _EffectName = Wave, _EffectRoot = above }),
            item.Add(new Azulbeck_GiveWildPlayer { _EffectName = Leap, _EffectRoot = above })
        );
        parts.WhileTurning(teaser, faster, row, wilds);
        Voices(parts, item, fall, faster, teaser, row, wilds);
        SweepClean(parts, item, above, history);
    }

    /// <summary>On a plank over the machine: how often wins count, how high the water stands, and what has been won.</summary>
    static (Azulbeck_MonoSingletonData Data, Azulbeck_HistoryPlayer History) Gauge(SlotParts parts, StateMachine wheel)
    {
        var crown = parts.Window.Crown;
        var board = crown.Child("Board").At(0, 2, crown.Size.X - 8, 70);
        board.Draw(Plank(board.Size));
        var times = board
            .Child("Times")
            .At(-board.Size.X / 2 + 62, 0, 110, 64)
            .Write("×1", Styles.Title.Sized(48) with { Color = SKColors.White, LowerColor = Palette.Of(0xB4E84A) });
        var pop = times.Owner.Add(new StateMachine { Controller = Rising });
        Image[] stones =
        [
            .. Enumerable
                .Range(0, AzulbeckSheet.Gauge)
                .Select(i => board.Child("Stone").At(-board.Size.X / 2 + 142 + i * 33, 0, 30, 30).Draw(Drop(false))),
        ];
        var rows = board.Add(
            new HistoryRows<AzulbeckWin>
            {
                Rows =
                [
                    .. Enumerable.Range(0, 4).Select(i => Row(board.Child($"Win {i}").At(board.Size.X / 2 - 362 + i * 102, 0, 98, 52))),
                ],
                Write = static (row, win) => row.Get<Azulbeck_HistoryItem>()!.Show(win),
            }
        );
        var history = board.Add(new Azulbeck_HistoryPlayer { Rows = rows });
        var data = board.Add(new Azulbeck_MonoSingletonData { _HistoryPlayer = history });
        data.MultiSet.To(times, (label, multi) =>
        {
            if (label.Text == $"×{multi}")
                return;
            label.Text = $"×{multi}";
            wheel.Speed = multi;
            pop.Play("Rise");
        });
        data.OnBoard.To(height =>
        {
            for (var i = 0; i < stones.Length; i++)
                stones[i].Sprite = Drop(i < height);
        });
        parts.Machine._OnAsked.To(data, static d => d.Begin());
        parts.Chain.Get<PayTableProducer>()._OnPass.To(data.SpDataInit);
        parts.Reconnect.LastRollEvent.To(parts.IsFreeGame ? data.ReconnectInit : data.MGReconnectInit);
        return (data, history);
    }

    static SceneObject Row(SceneObject row)
    {
        row.Draw(Look.Well);
        row.Add(
            new Azulbeck_HistoryItem
            {
                Symbol = row.Child("Symbol").At(-30, 0, 36, 40).Add(new Image { KeepsShape = true }),
                Count = row.Child("Count").At(18, 11, 54, 20).Write("", Styles.Text.Sized(14).Colored(Palette.Of(0xCCF46E))),
                Win = row.Child("Win").At(18, -10, 56, 22).Write("", Styles.Text.Sized(16)),
            }
        );
        row.Active = false;
        return row;
    }

    static void Voices(
        SlotParts parts,
        SceneObject item,
        CascadePlayer fall,
        Azulbeck_SpecialMultiPlayer faster,
        Azulbeck_Teaser teaser,
        params AzulbeckGift[] gifts
    )
    {
        var (source, own) = (item.Add(new AudioSource { Group = HouseSounds.SoundGroup }), parts.Theme.Sounds.Own);
        var voices = item.Add(
            new Azulbeck_CircleAudio
            {
                Source = source,
                _CustomizedCycleAudio = new() { ["wash"] = [own["wash1"], own["wash2"], own["wash3"], own["wash4"]] },
            }
        );
        var water = item.Child("Water")
            .Add(
                new Azulbeck_BGMCircleAudio
                {
                    Source = item.Child("Murmur").Add(new AudioSource { Group = HouseSounds.SoundGroup }),
                    _CustomizedCycleAudio = new() { ["brook"] = [own["brook1"], own["brook2"]] },
                }
            );
        parts.Managers.Starter.OnStart.To(water, static w => w.Play("brook"));
        // A great win is all that there is to hear.
        parts.HighScore._OnCount.To(water, static (w, _) => w.StopAudio());
        parts.HighScore.OnEnd.To(water, static w => w.Play("brook"));
        parts.Machine._OnAsked.To(voices, static v => v.AudioClipPlayIndex = 0);
        fall._OnStart.To(voices, static (v, _) => v.PlayCycleCustomizedAudio("wash"));
        fall._OnFallDown.To(source, (s, reel) => s.PlayOnce(own[$"stone{reel % 3 + 1}"]));
        faster._SetMulti.To(source, (s, _) => s.PlayOnce(own["faster"]));
        teaser._OnStart.To(source, (s, _) => s.PlayOnce(own["otter"]));
        foreach (var gift in gifts)
            gift._OnStart.To(source, (s, _) => s.PlayOnce(own["gift"]));
    }

    static void SweepClean(SlotParts parts, SceneObject item, SceneObject above, Azulbeck_HistoryPlayer history)
    {
        var clean = item.Add(new Azulbeck_PerfectEliminatePlayer());
        parts.Chain.Replace<KindOfKindPayResultPlayer>(clean);
        var banner = parts.Chain.Get<KindOfKindEffectControl>();
        (banner.KeyString, banner.Rank, banner.KindOfKindClip) = (
            "azulbeck.clear",
            SlotModule_SymbolRank.WildAll,
            parts.Theme.Sounds.Own["clean"]
        );
        banner.IsCounted = true;
        var score = above.Child("Clean").At(0, 0, 800, 160).Write("", Styles.Golden.Sized(110));
        clean._OnStart.To(above, static (root, _) => EffectPool.Instance.GetEffect(Flood, root, root).Play());
        clean._OnSetPerfectScore.To(score, static (label, counted) => label.Text = $"{counted:N0}");
        clean._OnStopPerfectBackground.To(score, static label => label.Text = "");
        clean._OnHistoryStartSetScore.To(history, static (h, _) => h.Play(int.MaxValue));
    }

    static void AddEffects(SceneObject pool)
    {
        var cell = SlotTheme.Cell;
        Effects.Add(pool, Wash, item =>
        {
            Stone(item, cell);
            item.Child("Sparks").At(0, -20).Add(new Burst(Spray));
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
        Effects.Add(pool, Wave, item =>
        {
            Stone(item, cell);
            item.Child("Wave").At(0, 0, cell.X * 1.3f, cell.Y * 1.1f).Draw(Crest);
            item.Child("Sparks").At(0, 0).Add(new Burst(Spray with { Speed = 420 }));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(StayAtMost)
                        .Move("Symbol", Motions.Fade(0, 1), 0.3f, 0.05f)
                        .Move("Symbol", Motions.Pop(0.2f), 0.3f, 0.4f)
                        .Move("Wave", Motions.Slide(-180, 0, 160), length: 0.7f)
                        .Move("Wave", Motions.Fade(1, 0), 0.5f, 0.2f)
                        .At(0.25f, ReelEffect.Burst)
                )
            );
        });
        Effects.Add(pool, Leap, item =>
        {
            Stone(item, cell);
            item.Child("Sparks").At(0, -60).Add(new Burst(Spray with { Speed = 480 }));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(StayAtMost)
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
            var rider = item.Child("Rider").At(0, 0, 260, 260);
            rider.Add(new Burst(Spray with { Area = new Vector2(160, 40) })).Stream(90);
            rider.Child("Otter").Fill().Draw(Rider);
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.5f)
                        .Move("Rider", Motions.Slide(-760, 260, 760, -260))
                        .Move("Otter", Motions.Swing(12), 0, 0.75f)
                        .Move("Otter", Motions.Swing(12), 0.75f, 0.75f)
                )
            );
        });
        Effects.Add(pool, Flood, static item =>
        {
            item.Size = new Vector2(900, 520);
            item.Child("Wave").At(0, 0, 1500, 620).Draw(Crest);
            item.Child("Sparks")
                .At(0, -100)
                .Add(new Burst(Spray with { Speed = 900, Size = 34, Life = 1.4f, Area = new Vector2(800, 60) }));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.8f)
                        .Move("Wave", Motions.Slide(-1500, 0, 1500))
                        .Move("Wave", Motions.Fade(0.9f, 0.9f))
                        .At(0.4f, ReelEffect.Burst)
                        .At(0.8f, ReelEffect.Burst)
                        .At(1.1f, ReelEffect.Burst)
                )
            );
        });

        static void Stone(SceneObject item, Vector2 cell)
        {
            item.Size = cell;
            item.Add(new SymbolPicture { Image = item.Child("Symbol").At(0, 0, cell.X, cell.Y).Add(new Image { KeepsShape = true }) });
        }
    }

    static Sprite Wheel => Look.Get("Azulbeck wheel", static () => new Sprite(230, 230, static canvas =>
            {
                canvas.Translate(115, 115);
                canvas.Scale(1.62f);
                AzulbeckSymbols.Wheel(canvas);
            }));

    static Sprite Rider => Look.Get("Azulbeck rider", static () => new Sprite(260, 260, static canvas =>
            {
                canvas.Thing(130, 116, 1.5f, 0, AzulbeckSymbols.Deep, AzulbeckSymbols.Otter);
                for (var i = 0; i < 9; i++)
                    canvas.Ball(34 + i * 24, 214 + i % 2 * 8, 22, Palette.Of(0xF4FCFF));
            }));

    static Sprite Crest => Look.Get("Azulbeck crest", static () => new Sprite(260, 200, static canvas =>
            {
                canvas.Shape(
                    "M0 190 C40 60 110 10 190 16 C250 24 262 84 220 104 C238 66 190 50 164 78 C140 110 170 170 256 190 Z",
                    Palette.Of(0xEAFBFF).WithAlpha(240),
                    Palette.Of(0x5ABCF4).WithAlpha(230),
                    Palette.Of(0x1E6AC0).WithAlpha(210)
                );
                canvas.Stroke("M20 184 C60 70 120 26 186 28 M60 186 C84 100 130 52 172 50", SKColors.White.WithAlpha(170), 6);
                foreach (
                    var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                        [(226, 92, 14), (204, 110, 10), (236, 62, 9), (186, 16, 11), (150, 14, 8)]
                )
                    canvas.Ball(x, y, size, SKColors.White);
            }));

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
                canvas.Glow(SKRect.Create(2, 7, size.X - 4, size.Y - 4), 12, SKColors.Black.WithAlpha(150), 6);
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
