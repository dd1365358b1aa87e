using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>A reel has stopped on a scatter: light rises from there to the target above, which is now aimed at.</summary>
public sealed class Aravost_ScatterEffectPlayer : Component
{
    public required Aravost_SpecialReelPlayer _SpecialReelPlayer { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    public required SlotModule_SymbolRank _SymbolRank { get; init; }

    public readonly SceneEvent OnSpecialEffect = new();

    public void PlayScatterHintEffect(int orderIndex)
    {
        var reel = SlotsMachine.Instance.SlotModule_Reels[orderIndex];
        foreach (var symbol in reel.GetWindowSymbols())
            if (symbol.Rank == _SymbolRank)
                Run(Rise(symbol, _SpecialReelPlayer.FinalSymbol()[orderIndex]));
    }

    IEnumerator<Wait> Rise(SlotModule_Symbol symbol, Aravost_SpecialSymbol target)
    {
        OnSpecialEffect.Raise();
        yield return Wait.For(Flight.Play(AravostEffects.Light, symbol.Owner, target.Owner, _EffectRoot, 0.3f, 0));
        target._Animator.Trigger(Aravost_SpecialSymbol.Aim);
    }
}

/// <summary>The archer has seen something: the spin waits until she has drawn her bow.</summary>
public sealed class Aravost_SpecialFeaturePlayer : SpinStep
{
    readonly Hold _special = new();

    public required SlotModule_SymbolRank _SymbolRank { get; init; }

    public readonly SlotModule_SlotsResponseEvent OnFeature = new();

    public void EffectStop() => _special.Release();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex == 0 && Array.Exists(response.WindowSymbolAndAttachementRanks, cell => cell.Rank == _SymbolRank)
            ? Draw(response)
            : null;

    IEnumerator<Wait> Draw(SlotModule_SlotsResponse response)
    {
        yield return _special.Reach(OnFeature, response, waits: true);
    }
}

/// <summary>An arrow flies at every target that hangs over a scatter.</summary>
public sealed class Aravost_FeatureEffectPlayer : SpinStep
{
    public required Aravost_SpecialReelPlayer _SpecialReelPlayer { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    /// <summary>Where the arrows come from.</summary>
    public required SceneObject Hand { get; init; }

    public required SlotModule_SymbolRank _rank { get; init; }

    /// <summary>With the reel whose target was hit.</summary>
    public readonly IntEvent OnFeature = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex == 0 && AravostEffects.ReelsWith(_rank) is { Length: > 0 } reels ? Shoot(reels) : null;

    IEnumerator<Wait> Shoot(int[] reels)
    {
        var flying = new Underway();
        foreach (var reel in reels)
        {
            Run(Fly(reel, flying.Begin()));
            yield return Wait.Seconds(Machine.Skip ? 0 : 0.12);
        }

        yield return flying.AllOver;

        IEnumerator<Wait> Fly(int reel, Action landed)
        {
            var target = _SpecialReelPlayer.FinalSymbol()[reel];
            var (from, to) = (Hand.Position, target.Owner.Position);
            var arrow = EffectPool.Instance.GetEffect(AravostEffects.Arrow, Hand, _EffectRoot);
            arrow.Owner.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(to.Y - from.Y, to.X - from.X));
            arrow.Play();
            yield return Wait.For(Motions.Fly(target.Owner, 0, Eases.In).Over(arrow.Owner, 0.26));
            arrow.Despawn();
            target._Animator.Trigger(Aravost_SpecialSymbol.Hit);
            EffectPool.Instance.GetEffect(Effects.Sparkle, target.Owner, _EffectRoot).Play();
            OnFeature.Raise(reel);
            landed();
        }
    }
}

/// <summary>The block of ice over a cell that stays wild. It steps back when the symbol below does.</summary>
public sealed class Aravost_IceSymbol : Component, IFrame
{
    static readonly SKColorF Bright = SKColors.White,
        Dark = new SKColor(105, 105, 125);

    public required Group Look { get; init; }

    /// <summary>Counted reel by reel.</summary>
    public int _OrderIndex { get; set; }

    public void EachFrame() => Look.Tint = SlotsMachine.Instance.SymbolAt(_OrderIndex).Black ? Dark : Bright;
}

/// <summary>What a kind of wild symbols looks like when it comes down.</summary>
/// <param name="Name">By which targets name the kind.</param>
/// <param name="Scheme">Marks its cells.</param>
public sealed record SpecialEffects(string Name, Scheme Scheme, string _effectName);

/// <summary>
/// What the arrows have hit comes down, from the last reel to the first: prizes, then wild symbols that freeze, reach over
/// their reel or fall like snow. What has frozen stays until the free games end.
/// </summary>
public sealed class Aravost_FeaturePayResultPlayer : PrizeStep
{
    readonly CellEffects _effects = new();

    public required Aravost_SpecialReelPlayer _SpecialReelPlayer { get; init; }

    public required SceneObject _EffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    public required WinShow Show { get; init; }

    /// <summary>Holds the ice that stays.</summary>
    public required SceneObject _SpecialIceEffectWildRoot { get; init; }

    public required SlotModule_SymbolRank _rank { get; init; }

    /// <summary>In the order in which they are shown.</summary>
    public SpecialEffects[] SpecialEffects { get; init; } =
    [
        new("aravost.wild1", Scheme.Symbol_Change, AravostEffects.Ice),
        new("aravost.wild2", Scheme.Wild_Expand, AravostEffects.Reach),
        new("aravost.wild3", Scheme.Wild_Rand, AravostEffects.Snow),
    ];

    public readonly DoubleEvent OnFeaturePrize = new();

    /// <summary>A kind of wild symbols comes down.</summary>
    public readonly StringEvent OnSpecialEffectStart = new();

    /// <summary>A target that holds free games was hit.</summary>
    public readonly SceneEvent OnFeatureEffect = new();

    public int[] IceIndex => [.. _SpecialIceEffectWildRoot.FindAll<Aravost_IceSymbol>().Select(static ice => ice._OrderIndex)];

    /// <summary>Whoever comes back finds the ice where it was.</summary>
    public void ReconnectIceWildEffect(Dictionary<string, object?> Rpcresult)
    {
        if (Rpcresult.Int("fgRemainder") >= Rpcresult.Int("fgTotalTimes"))
            return; // it belongs to an earlier series
        var cells = Rpcresult.Map("symbolRecord").Map("fg").Map("sp").List<int>("specialFixedWildPos");
        if (cells.Length < Machine.Sheet.Cells)
            return;
        foreach (var (cell, isFrozen) in ReelTool.TransportationVal(cells).Index())
            if (isFrozen == 1)
                Freeze(cell);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex == 0 && AravostEffects.ReelsWith(_rank) is { Length: > 0 } reels ? ComeDown(response, reels) : null;

    IEnumerator<Wait> ComeDown(SlotModule_SlotsResponse response, int[] reels)
    {
        var prizes = response.sp.List<double>("scatter_score");
        foreach (var reel in reels.Reverse())
        {
            if (prizes.ElementAtOrDefault(reel) is not (> 0 and var prize))
                continue;
            var (target, scatter) = (_SpecialReelPlayer.FinalSymbol()[reel], ScatterOf(reel));
            if (!Machine.Skip)
                yield return Wait.For(
                    Flight.Play(AravostEffects.Shard, target.Owner, scatter.Owner, _EffectRoot, 0.32f, 0, words: prize.ToString("N0"))
                );
            OnFeaturePrize.Raise(prize);
            if (EffectPool.Instance.GetEffect(Effects.PopText, scatter.Owner, Show.EffectRoot) is DynamicEffect text)
                Show.Write(text, prize);
            Win(response, prize);
            target._Animator.Trigger(Aravost_SpecialSymbol.Done);
            yield return Wait.Seconds(Machine.Skip ? 0.15 : 0.5);
        }

        // The next game takes the amounts away, and whoever hurries wants to read them too.
        if (Machine.Skip && Array.Exists(reels, reel => prizes.ElementAtOrDefault(reel) > 0))
            yield return Wait.Seconds(0.45);
        foreach (var kind in SpecialEffects)
        {
            var cells = response.Cells(kind.Scheme);
            int[] hit = [.. reels.Where(reel => _SpecialReelPlayer.FinalSymbol()[reel].Data.wildKind == kind.Name)];
            if (cells.Length == 0 || hit.Length == 0)
                continue;
            OnSpecialEffectStart.Raise(kind.Name);
            foreach (var reel in hit)
            {
                var target = _SpecialReelPlayer.FinalSymbol()[reel];
                if (!Machine.Skip)
                    yield return Wait.For(Flight.Play(AravostEffects.Light, target.Owner, ScatterOf(reel).Owner, _EffectRoot, 0.35f, 0));
                target._Animator.Trigger(Aravost_SpecialSymbol.Done);
            }

            foreach (var cell in cells)
            {
                if (kind.Scheme == Scheme.Symbol_Change)
                {
                    Freeze(cell);
                    Machine.SymbolAt(cell).Rank = response.Becomes(cell);
                }
                else if (_effects.Take(kind._effectName, Machine.SymbolAt(cell).Owner, null) is { } effect)
                {
                    // A flake has to come down first.
                    effect.OnAnimationEnd.Add(() => Machine.SymbolAt(cell).Rank = response.Becomes(cell));
                    _effects.Play(effect, cell);
                }

                yield return Wait.Seconds(Machine.Skip ? 0 : 0.09);
            }

            yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
            _effects.EndAll();
            yield return Wait.Seconds(Machine.Skip ? 0.1 : 0.4);
        }

        Aravost_SpecialSymbol[] awards =
        [
            .. reels
                .Select(reel => _SpecialReelPlayer.FinalSymbol()[reel])
                .Where(static target => target.Data is { IsPrize: false, wildKind: "" }),
        ];
        if (awards.Length == 0)
            yield break;
        OnFeatureEffect.Raise();
        foreach (var target in awards)
            EffectPool.Instance.GetEffect(Effects.Confetti, target.Owner, _EffectRoot).Play();
        yield return Wait.Seconds(Machine.Skip ? 0.2 : 1.1);
    }

    SlotModule_Symbol ScatterOf(int reel)
    {
        var symbols = Machine.SlotModule_Reels[reel].GetWindowSymbols();
        return symbols.FirstOrDefault(symbol => symbol.Rank == _rank) ?? symbols[0];
    }

    void Freeze(int cell)
    {
        if (IceIndex.Contains(cell))
            return;
        var ice = EffectPool.Instance.GetEffect(AravostEffects.Ice, Machine.SymbolAt(cell).Owner, _SpecialIceEffectWildRoot);
        ice.Get<Aravost_IceSymbol>()!._OrderIndex = cell;
        ice.Play();
    }
}

/// <summary>Large symbols reach over their cells.</summary>
public sealed class Aravost_OutFrame : SlotsMachineOutFrame;

/// <summary>Shows the window that the arrows have left.</summary>
public sealed class Aravost_ResetRank : WindowChangePlayer;

/// <summary>What flies, freezes and falls here.</summary>
static class AravostEffects
{
    public const string Arrow = "AravostArrow",
        Light = "AravostLight",
        Shard = "AravostShard",
        Ice = "AravostIce",
        Reach = "AravostReach",
        Snow = "AravostSnow";

    static readonly BurstStyle Flakes = BurstStyles.Sparks with
    {
        Colors = [SKColors.White, Palette.Of(0xC8F0FF), AravostSymbols.Violet],
        Size = 30,
    };

    public static int[] ReelsWith(SlotModule_SymbolRank rank) =>
        [
            .. SlotsMachine
                .Instance.SlotModule_Reels.Where(reel => reel.FinalSymbols.Any(cell => cell.Rank == rank))
                .Select(static reel => reel.Place),
        ];

    public static void Add(SlotParts parts)
    {
        var pool = parts.EffectPool;
        Flight.Add(pool, Light, Look.Twinkle);
        Flight.Add(
            pool,
            Shard,
            Look.Get("Aravost shard", static () =>
                new Sprite(150, 60, static canvas =>
                    canvas.Shape("M14 6 L124 0 L150 26 L134 56 L26 60 L0 34 Z", SKColors.White, Palette.Of(0x8AD0F0))
                )
            )
        );
        Effects.Add(pool, Arrow, static item =>
        {
            item.Child("Trail")
                .At(-50, 0)
                .Add(new Burst(BurstStyles.Trail with { Colors = [AravostSymbols.Green, SKColors.White] }))
                .Stream(90);
            item.Child("Shaft").At(0, 0, 150, 40).Draw(Shaft);
            item.Add(new StateMachine { Controller = new Controller().State("Fly") });
            item.Add(new AnimationEffect());
        });
        Effects.Add(pool, Ice, item =>
        {
            item.Size = SlotTheme.Cell;
            var block = item.Child("Block").Fill(3, 3, 3, 3);
            block.Draw(Block(parts.Theme));
            item.Child("Flakes").At(0, 0).Add(new Burst(Flakes));
            item.Add(new Aravost_IceSymbol { Look = block.Add(new Group()) });
            item.Add(
                new StateMachine
                {
                    Controller = new Controller()
                        .State("Grow", new Clip(0.6f).Move("Block", Motions.Pop(0.3f)).At(0.1f, static i => i.Find<Burst>()?.Emit(22)))
                        .State("Stay", new Clip(4, loops: true).Move("Block", Motions.Pulse(0.012f)))
                        .AtEnd("Grow", "Stay"),
                }
            );
            item.Add(new AnimationEffect());
        });
        Fall(pool, Reach, AravostSymbols.Green, Motions.Slide(0, -SlotTheme.Cell.Y, 0, 0, Eases.Out));
        Fall(pool, Snow, AravostSymbols.Violet, Motions.Slide(60, 520, 0, 0, Eases.In));
    }

    static void Fall(SceneObject pool, string name, SKColor color, Motion way) => Effects.Add(pool, name, item =>
        {
            item.Size = SlotTheme.Cell;
            item.Glow("Light", SlotTheme.Cell.X * 1.5f, SlotTheme.Cell.Y * 1.5f, color);
            item.Child("Flake").At(0, 0, 96, 96).Draw(Flake);
            item.Child("Flakes").At(0, 0).Add(new Burst(Flakes));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.85f)
                        .Move("Flake", way, 0, 0.4f)
                        .Move("Flake", Motions.Spin(200))
                        .At(0.4f, static i => i.Find<Burst>()?.Emit(18))
                        .At<AnimationEffect>(0.4f, ReelEffect.Cover)
                        .Move("Flake", Motions.Scale(1, 1.8f), 0.4f, 0.3f)
                        .Move("Flake", Motions.Fade(1, 0), 0.4f, 0.3f)
                        .Move("Light", Motions.Fade(0, 1), 0.25f, 0.15f)
                        .Move("Light", Motions.Fade(1, 0), 0.45f)
                )
            );
        });

    static Sprite Shaft => Look.Get("Aravost arrow", static () => new Sprite(150, 40, static canvas =>
            {
                canvas.Translate(75, 20);
                canvas.Rim(AravostSymbols.Ink, static c => AravostSymbols.Arrow(c, -62, 62), 2);
                AravostSymbols.Arrow(canvas, -62, 62);
            }));

    static Sprite Flake => Look.Get("Aravost flake", static () => new Sprite(96, 96, static canvas =>
            {
                Aravost_SpecialSymbol.Flake(canvas, 48, 48, 42, Palette.Of(0x3A7AB0).WithAlpha(160));
                Aravost_SpecialSymbol.Flake(canvas, 48, 47, 40, SKColors.White);
            }));

    /// <summary>The drawn bow in a block of ice.</summary>
    static Sprite Block(SlotTheme theme) => Look.Get("Aravost ice", () => new Sprite(SlotTheme.Cell.X - 6, SlotTheme.Cell.Y - 6, canvas =>
            {
                var area = SKRect.Create(SlotTheme.Cell.X - 6, SlotTheme.Cell.Y - 6);
                canvas.FillDown(area, 14, Palette.Of(0xE4F8FF), Palette.Of(0x8ACCEC), Palette.Of(0x4A8EC0));
                using (var paint = new SKPaint())
                    theme.Symbol('W').Draw(canvas, SKRect.Create(-3, -3, SlotTheme.Cell.X, SlotTheme.Cell.Y), paint);
                canvas.Shape(
                    $"M0 {area.Height * 0.62f:0} L{area.Width * 0.62f:0} 0 H{area.Width * 0.86f:0} L0 {area.Height * 0.9f:0} Z",
                    SKColors.White.WithAlpha(70)
                );
                canvas.Line(SKRect.Inflate(area, -3, -3), 12, SKColors.White.WithAlpha(220), 5);
                canvas.Line(SKRect.Inflate(area, -8, -8), 9, Palette.Of(0x5AA8D8).WithAlpha(150), 2);
                canvas.Stroke("M12 40 L34 30 L30 12 M146 100 L124 110 L130 134", SKColors.White.WithAlpha(230), 3);
            }));
}
