using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the station has: gauges that rise and pay at any time, stars that fall on whole reels, and lines that are
/// shown symbol by symbol.
/// </summary>
sealed class ZELKStarTitle : SlotTitle
{
    const string Falling = "Falling star", Meteor = "Meteor";

    static readonly uint[] Fuels = [0x3AC0F0, 0x5AE08A, 0xFFB02E, 0xFF5FA2];

    public override SlotSheet Sheet => ZELKStarSheet.Sheet;

    public override float Crown => 70;

    protected override SlotTheme MakeTheme() => new ZELKStarTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) =>
        ZELKStarOrbit.PaintPicture(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        var (item, sounds, above) = (parts.Scene.Child("Station"), parts.Theme.Sounds, parts.Window.Show.EffectRoot);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        FullScreen.Join<ZELKStarCheckAllWordOrMix, ZELKStarKindOfKindChangeResponse>(parts,
            item.Add(new AllHandle { KindOfKindPayResultPlayer = parts.Chain.Get<KindOfKindPayResultPlayer>() }),
            sounds.LargeWin, sounds.BigWins[0]);
        AddGauges(parts, item, source);

        ReelEffect.Add(parts.EffectPool, Falling, Comet, BurstStyles.Sparks, new Clip(1.3f)
            .Move(ReelEffect.Picture, Motions.Slide(0, 760, 0, 0, Eases.In), length: 0.65f)
                .Move(ReelEffect.Light, Motions.Fade(0, 1), length: 0.6f).Move(ReelEffect.Light, Motions.Fade(1, 0), 0.9f, 0.4f)
            .At(0.65f, ReelEffect.Burst).At<AnimationEffect>(0.7f, ReelEffect.Cover));
        var stars = new EffectEvents { _EffectName = Falling, _SpawnSingleAndMoreEffect = true, _DelayTime = 0.4f };
        parts.WhileTurning(item.Add(new ZELKStarGiveWildInRandom { _EffectNames = [stars], _EffectRoot = above }));
        stars._OnStartEffectOutputIndex.To(source, (s, _) => s.PlayOnce(sounds.Own["fall"]));

        var lines = item.Add(new ZELKStarPayResultPlayer { Show = parts.Window.Show, Lines = parts.Window.Lines });
        parts.Chain.Replace<LinePayResultsPlayer>(lines);
        lines._wildChagning.To(source, s => s.PlayOnce(sounds.Own["turn"]));
        Flight.Add(parts.EffectPool, ZELKStarPayResultSpecialPlayer.Shot, parts.Theme.Symbol('D'));
        var ranks = RandEngineProxy.RanksOf(parts.Sheet);
        var shots = item.Add(new ZELKStarPayResultSpecialPlayer
        {
            Ranks = [ranks[parts.Sheet.NumberOf('D') - 1], ranks[parts.Sheet.NumberOf('H') - 1]], Goal = above,
            _audioSource = source, _shootSound = sounds.Own["shot"],
            _leftRoot = parts.Scene.Child("Left gun").At(-590, -120, 100, 100),
            _rightRoot = parts.Scene.Child("Right gun").At(590, -120, 100, 100),
        });
        lines._PlayingRank.To(shots.Play);
        AddLamps(parts, item);
        if (parts.IsFreeGame) AddMeteors(parts, item);
    }

    /// <summary>They rise by themselves; each game says what they really hold.</summary>
    static void AddGauges(SlotParts parts, SceneObject item, AudioSource source)
    {
        var place = parts.Window.Crown.Child("Gauges").At(0, -3, parts.Window.Crown.Size.X, 54);
        var row = ValueRow<ZELKStar_Random_JpItemInfomation>.Build(place,
            [.. Fuels.Select(static (color, i) => new ValueLook($"zelkstar.gauge{i + 1}", Tank(color),
            Palette.Of(color), Palette.Of(0xF0F4FF)))]);
        var rising = item.Add(new ZELKStar_Random_JackpotPlayer
        {
            Row = row, _randomJackpots = [.. ZELKStarSheet.Gauges.Select(static (gauge, i) => new RandomPools<ZELKStar_Random_JackpotPlayer, ZELKStar_Random_JpItemInfomation>.Random_Jackpot(i + 1, true, gauge.From, gauge.To))],
        });
        parts.Reconnect.OnReady.To(rising, static r => r.SetJpBase());
        var list = item.Add(new ZELKStar_GetJP { Row = row });
        parts.Spin._OnStop.To(list.SetPrizeList);
        var pay = item.Add(new ZELKStar_SpecifyJackpotPlayer());
        parts.Chain.Before<KindOfKindPayResultPlayer>(pay);
        var kind = 0;
        pay._OnKind.To(won => kind = won);
        pay._OnWin.To(row, (r, win) => r.Win(kind, win));
        pay._OnShow.To(pay, (p, _) =>
        {
            source.PlayOnce(parts.Theme.Sounds.Own["gauge"]);
            p.Run(Empty(p, row[kind]!.Owner, row));
        });
    }

    static IEnumerator<Wait> Empty(ZELKStar_SpecifyJackpotPlayer pay, SceneObject gauge, ValueRow<ZELKStar_Random_JpItemInfomation> row)
    {
        EffectPool.Instance.GetEffect(Effects.CoinBurst, gauge, gauge).Play();
        yield return Wait.Seconds(2.2);
        pay.EndWait();
        row.Reset();
    }

    /// <summary>One for each reel that has stopped, in the frame's foot.</summary>
    static void AddLamps(SlotParts parts, SceneObject item)
    {
        var foot = parts.Window.Show.EffectRoot;
        var lamps = item.Add(new AttachAlphaController
        {
            _attachSymbols = [.. parts.Machine.SlotModule_Reels.Select(reel => foot.Child("Lamp")
                .At(reel.Owner.AnchoredPosition.X, -238, 30, 30)
                .Draw(Look.Get("ZELKStar lamp", static () => new Sprite(30, 30, static canvas =>
            {
                canvas.Glow(SKRect.Create(5, 5, 20, 20), 10, ZELKStarSymbols.Pink, 5);
                canvas.Star(15, 16, 5, 12, 6, Palette.Of(0xFFF0B0));
            }))))],
        });
        parts.Spin._OnStart.To(lamps, static (l, _) => l.DisappearAttach());
        foreach (var reel in parts.Machine.SlotModule_Reels) reel._OnSpinStop.To(lamps, static l => l.ShowAttach());
    }

    static void AddMeteors(SlotParts parts, SceneObject item)
    {
        Effects.Add(parts.EffectPool, Meteor, static meteor =>
        {
            meteor.Child("Tail").At(0, 0, 180, 10)
                .Draw(Look.Get("ZELKStar meteor", static () => new Sprite(180, 10, static canvas =>
            {
                using var shader = SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(180, 0),
                    [SKColors.White, Palette.Of(0xFFB0D8).WithAlpha(0)], SKShaderTileMode.Clamp);
                using var paint = new SKPaint { IsAntialias = true, Shader = shader };
                canvas.DrawRoundRect(SKRect.Create(0, 2, 180, 6), 3, 3, paint);
            })));
            meteor.PlayOnce(new AnimationEffect(),
                Effects.Once(new Clip(1.1f).Move("Tail", Motions.Slide(260, 110, -360, -150, Eases.Linear))
                .Move("Tail", Motions.Spin(23, static _ => 1)).Move(Motions.Fade(1, 0), 0.7f)));
        });
        var sky = parts.Scene.Child("Sky").Fill();
        sky.SiblingIndex = 1;
        item.Add(new SimpleDelayedPooling { Prefab = Meteor, Sky = sky });
    }

    static Sprite Tank(uint color) => Look.Get($"ZELKStar tank {color}", () => new Sprite(200, 54, canvas =>
    {
        canvas.FillDown(SKRect.Create(200, 54), 25, ZELKStarSymbols.Hull);
        canvas.FillDown(SKRect.Create(4, 4, 192, 46), 21, Palette.Of(0x10102C), Palette.Of(0x2C2C5C));
        canvas.FillDown(SKRect.Create(8, 30, 184, 17), 9, Palette.Of(color).WithAlpha(210), Palette.Of(color).Darker(0.5f));
        canvas.Fill(SKRect.Create(16, 8, 168, 5), 2, SKColors.White.WithAlpha(70));
    })
    { Borders = new Borders(26) });

    static Sprite Comet => Look.Get("ZELKStar comet", static () =>
        new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3, static canvas =>
    {
        var (x, y) = (SlotTheme.Cell.X / 2, SlotTheme.Cell.Y * 2.4f);
        foreach (var (half, color) in (ReadOnlySpan<(float, SKColor)>)[(54, ZELKStarSymbols.Pink),
            (34, Palette.Of(0xFFE27A)), (15, SKColors.White)])
            canvas.Shape(FormattableString.Invariant($"M{x - half} {y} C{x - half} {y - 200} {x - 8} {y - 260} {x} 10 C{x + 8} {y - 260} {x + half} {y - 200} {x + half} {y} Z"), color.WithAlpha(0), color.WithAlpha(210));
        canvas.Thing(x, y, 1.05f, 8, ZELKStarSymbols.Ink, ZELKStarSymbols.Star);
    }));
}
