using SkiaSharp;

namespace SlotModule;

/// <summary>A reel has stopped on a scatter: light rises from there to the target above, which is now aimed at.</summary>
public sealed class Aravost_ScatterEffectPlayer : Component
{
    const float RiseTime = 0.3f;

    readonly Underway _rising = new();

    /// <summary>So long the targets are seen glowing before the spin goes on.</summary>
    public float _DelayTime;

    public required Aravost_SpecialReelPlayer _SpecialReelPlayer { get; init; }

    /// <summary>Knows whether the player waits for the reels.</summary>
    public required SpinPlayer _SpinPlayer { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    /// <summary>What rises from a scatter, and what then shines on the target.</summary>
    public required string _effectName { get; init; }

    public required string _effectLightName { get; init; }

    /// <summary>What the target is told.</summary>
    public string _SpecialTrigger { get; init; } = "";

    public SlotModule_SymbolRank _SymbolRank { get; init; } = SlotModule_SymbolRank.Zero;

    /// <summary>Light has risen for a player in a hurry: he waits for no other.</summary>
    bool IsStopScatterEffect;

    /// <summary>A reel is looked at; light rises from it; all have been seen.</summary>
    public readonly SceneEvent OnStart = new(),
        OnSpecialEffect = new(),
        OnStop = new();

    public void PlayScatterHintEffect(int orderIndex)
    {
        OnStart.Raise();
        SlotModule_Symbol[] scatters =
        [
            .. SlotsMachine.Instance.SlotModule_Reels[orderIndex].GetWindowSymbols().Where(symbol => symbol.Rank == _SymbolRank),
        ];
        if (scatters.Length > 0)
            Run(Rise(scatters, _SpecialReelPlayer.FinalSymbol()[orderIndex], _rising.Begin()));
    }

    /// <summary>The reels lie still: the spin waits until what they promise has been seen.</summary>
    public void StopPlayer(SlotModule_SlotsResponse response)
    {
        if (Array.Exists(response.WindowSymbolAndAttachementRanks, cell => cell.Rank == _SymbolRank))
            Run(Delay());
        else
            OnStop.Raise();
    }

    IEnumerator<Wait> Delay()
    {
        if (!SlotsMachine.Instance.Skip)
        {
            yield return _rising.AllOver;
            yield return Wait.Seconds(_DelayTime);
        }

        OnStop.Raise();
    }

    IEnumerator<Wait> Rise(SlotModule_Symbol[] scatters, Aravost_SpecialSymbol target, Action risen)
    {
        foreach (var scatter in scatters)
        {
            OnSpecialEffect.Raise();
            Run(Flight.Play(_effectName, scatter.Owner, target.Owner, _EffectRoot, RiseTime, 0));
        }

        var end = Clock.Now + RiseTime;
        yield return Wait.Until(() => Clock.Now >= end || (IsStopScatterEffect && _SpinPlayer.Skip));
        IsStopScatterEffect = _SpinPlayer.Skip;
        target._Animator.Trigger(_SpecialTrigger);
        EffectPool.Instance.GetEffect(_effectLightName, target.Owner, _EffectRoot).Play();
        risen();
    }
}

/// <summary>The archer looks at the window: the spin waits until somebody says that it may go on.</summary>
public sealed class Aravost_SpecialFeaturePlayer : SpinStep
{
    readonly Hold _special = new();

    /// <summary>Off, the window is only announced.</summary>
    public bool HasSpecialEffect { get; set; }

    public readonly SlotModule_SlotsResponseEvent OnFeature = new();

    public SlotModule_SlotsResponseEvent OnStart => _OnStart;

    public SlotModule_SlotsResponseEvent OnStop => _OnStop;

    public void EffectStop() => _special.Release();

    /// <summary>Where there is nothing to show, it counts as over.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => response.DllIndex == 0 ? Announce(response) : null;

    IEnumerator<Wait> Announce(SlotModule_SlotsResponse response)
    {
        yield return _special.Reach(OnFeature, response, HasSpecialEffect);
    }
}

/// <summary>The archer draws her bow, and an arrow flies at every target that hangs over a scatter. It stays there until that is done with.</summary>
public sealed class Aravost_FeatureEffectPlayer : SpinStep
{
    readonly Hold _shot = new(),
        _special = new();

    /// <summary>How quickly the arrows fly.</summary>
    public float _EffectSpeed = 1;

    /// <summary>The spin also waits for the end of what she does.</summary>
    public bool HasSpecialEffect = true;

    public required Aravost_SpecialReelPlayer _SpecialReelPlayer { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    public required string _effectName { get; init; }

    /// <summary>What a target is told that is hit.</summary>
    public string _SpecialTrigger { get; init; } = "";

    /// <summary>Where the arrows come from.</summary>
    public required SceneObject Hand { get; init; }

    public SlotModule_SymbolRank _rank { get; init; } = SlotModule_SymbolRank.Zero;

    /// <summary>She is to shoot; the player has no time for it.</summary>
    public readonly SceneEvent _OnFeatureSpecial = new(),
        _OnSpecialSkip = new();

    /// <summary>There is nothing to shoot at.</summary>
    public SlotModule_SlotsResponseEvent _OnSkip => _OnPass;

    /// <summary>With the reel whose target was hit.</summary>
    public readonly IntEvent OnFeature = new();

    /// <summary>She has let go.</summary>
    public void ShootStart() => _shot.Release();

    public void StopFeatureEffect() => _special.Release();

    /// <summary>The arrow over this reel drops out.</summary>
    public void StopAnimation(int Index)
    {
        foreach (var arrow in _EffectRoot.FindAll<AnimationEffect>())
            if (arrow.Zorder == Index && arrow.Owner.FindObject(AravostEffects.Shaft_) is not null)
                arrow.Animator.Trigger("Arrow_Exit_0");
    }

    /// <summary>For developers: once more for the last spin.</summary>
    public void Text()
    {
        if (GameProxy.Instance.SlotModule_Response is { } response)
            Play(response);
    }

    protected override bool IsAlone => true;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex == 0 && AravostEffects.ReelsWith(_rank) is { Length: > 0 } reels ? Shoot(reels) : null;

    IEnumerator<Wait> Shoot(int[] reels)
    {
        // Whoever hurries was in a hurry for the reels: he sees what she shoots, unless he presses once more.
        Machine.Skip = false;
        var (isMain, isSeen) = (GameProxy.Instance.IsInMainGame, _OnFeatureSpecial.IsHeard);
        _shot.Close(isSeen && isMain);
        _special.Close(isSeen && HasSpecialEffect);
        if (isSeen)
            _OnFeatureSpecial.Raise();
        yield return _shot.Passed;
        yield return Wait.Until(() => _special.IsOver || isMain && Machine.Skip);
        if (isMain && Machine.Skip)
            _OnSpecialSkip.Raise();
        else
        {
            var flying = new Underway();
            foreach (var reel in reels)
            {
                Run(Fly(reel, flying.Begin()));
                yield return Wait.Seconds(Machine.Skip ? 0 : 0.12);
            }

            yield return flying.AllOver;
        }

        foreach (var reel in reels)
            _SpecialReelPlayer.FinalSymbol()[reel]._Animator.Trigger(_SpecialTrigger);

        IEnumerator<Wait> Fly(int reel, Action landed)
        {
            var target = _SpecialReelPlayer.FinalSymbol()[reel];
            var (from, to) = (Hand.Position, target.Owner.Position);
            var arrow = EffectPool.Instance.GetEffect(_effectName, Hand, _EffectRoot);
            arrow.Owner.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(to.Y - from.Y, to.X - from.X));
            arrow.Zorder = reel;
            arrow.Play();
            // Its head is in the ice, its feathers are not.
            var way = Vector3.Normalize(to - from);
            var place = target.Owner.Parent!.ToLocal(to - way * 44);
            yield return Wait.For(
                Motions.Over(0.26 / _EffectSpeed, share =>
                    arrow.Owner.Position = Vector3.Lerp(from, target.Owner.Parent!.ToWorld(place), share * share)
                )
            );
            EffectPool.Instance.GetEffect(Effects.Sparkle, target.Owner, _EffectRoot).Play();
            OnFeature.Raise(reel);
            landed();
        }
    }
}

/// <summary>The block of ice over a cell that stays wild. It steps back when the symbol below does.</summary>
public sealed class Aravost_IceSymbol : Component, IFrame
{
    /// <summary>What makes ice step back, whatever lies below, and come forward again.</summary>
    public const string StepBack = "W1_Dark_0",
        ComeForward = "W1_Exit_1";

    static readonly SKColorF Bright = SKColors.White,
        Dark = new SKColor(105, 105, 125);

    public required Group Look { get; init; }

    /// <summary>Counted reel by reel.</summary>
    public int _OrderIndex { get; set; }

    StateMachine Animator => field ??= Get<StateMachine>()!;

    public void EachFrame() =>
        Look.Tint = Animator.State().Is(StepBack) || SlotsMachine.Instance.SymbolAt(_OrderIndex).Black ? Dark : Bright;
}

/// <summary>What a kind of wild symbols looks like when it comes down.</summary>
/// <param name="Name">By which targets name the kind.</param>
/// <param name="Scheme">Marks its cells.</param>
/// <param name="_effectNames">What is seen on these; before it, the light that falls there, unless it is that of all others.</param>
public sealed record SpecialEffects(string Name, Scheme Scheme, params string[] _effectNames)
{
    /// <summary>The lights for it have left their targets.</summary>
    public readonly SceneEvent OnEffectStop = new();
}

/// <summary>
/// What the arrows have hit comes down, from the last reel to the first: prizes, then wild symbols that freeze, reach over
/// their reel or fall like snow. What has frozen stays until the free games end.
/// </summary>
public sealed class Aravost_FeaturePayResultPlayer : PrizeStep
{
    /// <summary>So long a prize is read before it counts.</summary>
    const float Read = 0.35f;

    readonly CellEffects _effects = new();

    public required Aravost_SpecialReelPlayer _SpecialReelPlayer { get; init; }

    /// <summary>What the prizes' effects become children of.</summary>
    public required SceneObject _EffectRoot { get; init; }

    public required WinShow Show { get; init; }

    /// <summary>Hold the ice of this game, and that which stays.</summary>
    public required SceneObject _SpecialEffectRoot { get; init; }

    public required SceneObject _SpecialIceEffectWildRoot { get; init; }

    /// <summary>For the light that falls before it freezes; without it, each belongs to its target.</summary>
    public SceneObject? _IceLightDownEffectWildRoot { get; init; }

    /// <summary>For all else that brings wild symbols.</summary>
    public required SceneObject _SpecialEffectWildRoot { get; init; }

    public SlotModule_SymbolRank _rank { get; init; } = SlotModule_SymbolRank.Zero;

    /// <summary>In the order in which they are shown, that which freezes first; behind them the light that the others share.</summary>
    public SpecialEffects[] SpecialEffects { get; init; } = [];

    /// <summary>Before the first target is looked at, and when free games have been won.</summary>
    public float _StartDelayTime,
        _DelayTime;

    /// <summary>So long each kind of wild symbols is looked at, and the window that all of them have left.</summary>
    public float _WildDelayTime,
        _WildFinalDelayTime;

    /// <summary>What a target is told that is done with, and one from which something comes.</summary>
    public string[] _SpecialTrigger { get; init; } = [];

    /// <summary>What brings a prize down: from the outer targets, from those beside the middle, and from there.</summary>
    public required string[] _lightDownEffectName { get; init; }

    /// <summary>Hold it, one for each reel; without one it belongs to the target.</summary>
    public SceneObject[] _lightEffectRoots { get; init; } = [];

    /// <summary>Writes what a target pays.</summary>
    public required string _effectName { get; init; }

    /// <summary>Won free games are celebrated with an effect of their own.</summary>
    public bool _isGameEffect { get; init; }

    public string _GameSceneEffectName { get; init; } = "";

    public SceneObject? _GameSceneEffectRoot { get; init; }

    /// <summary>Off, no wild symbols come down.</summary>
    public bool IsSpecialEffect { get; set; }

    public SlotModule_SlotsResponseEvent OnStart => _OnStart;

    public SlotModule_SlotsResponseEvent OnStop => _OnStop;

    public SlotModule_SlotsResponseEvent OnPass => _OnPass;

    /// <summary>A prize comes down, with its light or without.</summary>
    public readonly SceneEvent OnFeaturePrizeStart = new(),
        OnSkipPrizeStart = new();

    /// <summary>A prize has been seen, and counts.</summary>
    public readonly DoubleEvent OnFeaturePrize = new();

    /// <summary>With the reel whose target gives what it holds.</summary>
    public readonly IntEvent OnFeature = new();

    /// <summary>The prizes have been paid: now the wild symbols may come down.</summary>
    public readonly SceneEvent OnSpecialEffectStart = new();

    /// <summary>The player has no time to see one of them fall.</summary>
    public readonly SceneEvent OnSpecialEffectSkip = new();

    /// <summary>With the reel whose target has given its wild symbols.</summary>
    public readonly IntEvent _SpecialCloseOutSymbol = new();

    /// <summary>With the server's numbers of the window that they have left.</summary>
    public readonly IntArrEvent _SymbolAndAttachementRanksEvent = new();

    /// <summary>A target that holds free games was hit.</summary>
    public readonly SceneEvent OnFeatureEffect = new();

    /// <summary>What has frozen in this game.</summary>
    readonly List<Effect> IceEffect = [];

    readonly List<int> _kept = [];

    /// <summary>The cells whose ice stays.</summary>
    public int[] IceIndex => [.. _kept];

    /// <summary>For developers: once more for the last spin.</summary>
    public void Text()
    {
        if (GameProxy.Instance.SlotModule_Response is { } response)
            Play(response);
    }

    /// <summary>The ice of this game stays from now on. What has frozen twice is taken back.</summary>
    public void IceEffectSetParent()
    {
        foreach (var ice in IceEffect)
        {
            var cell = ice.Get<Aravost_IceSymbol>()!._OrderIndex;
            if (_kept.Contains(cell))
            {
                ice.Despawn();
                continue;
            }

            _kept.Add(cell);
            ice.Owner.SetParent(_SpecialIceEffectWildRoot);
        }

        IceEffect.Clear();
    }

    /// <summary>All ice that stays steps back, or comes forward again.</summary>
    public void BlackIceEffect(bool black)
    {
        foreach (var ice in _SpecialIceEffectWildRoot.FindAll<AnimationEffect>())
        {
            ice.Animator.Trigger(black ? Aravost_IceSymbol.StepBack : Aravost_IceSymbol.ComeForward);
            ice.Animator.ResetTrigger(black ? Aravost_IceSymbol.ComeForward : Aravost_IceSymbol.StepBack);
        }
    }

    /// <summary>The ice melts.</summary>
    public void StopAllEffect()
    {
        foreach (var ice in _SpecialIceEffectWildRoot.FindAll<AnimationEffect>())
            ice.Despawn();
        _kept.Clear();
    }

    /// <summary>Nothing falls any more.</summary>
    public void AnimationStopEffect() => _effects.EndAll();

    /// <summary>Takes out what comes down at a place, without playing it.</summary>
    /// <param name="kindName">By which targets name its kind.</param>
    public Effect? PlayLightDown(SceneObject RT, string wildeffectName, string kindName) =>
        Take(RT, wildeffectName, kindName == SpecialEffects[0].Name ? _SpecialEffectRoot : _SpecialEffectWildRoot);

    /// <summary>How far it has to fall: to the top of a reel, its middle or its foot.</summary>
    public static void SwitchSetTrigger(int r, Effect effect)
    {
        if (r is >= 0 and < 3)
            (effect as AnimationEffect)?.Animator.Trigger(((string[])["Small", "Middle", "Long"])[r]);
    }

    /// <summary>Whoever comes back finds the ice where it was.</summary>
    public void ReconnectIceWildEffect(Dictionary<string, object?> Rpcresult)
    {
        if (RandEngineProxy.Instance.GameSlotType != SlotType.FreeGame)
            return;
        if (Rpcresult.Int("fgRemainder", 0) >= Rpcresult.Int("fgTotalTimes", 1))
            return; // it belongs to an earlier series
        var cells = Rpcresult.Map("symbolRecord").Map("fg").Map("sp").List<int>("specialFixedWildPos");
        if (cells.Length < Machine.Sheet.Cells)
            return;
        foreach (var (cell, isFrozen) in ReelTool.TransportationVal(cells).Index())
            if (isFrozen == 1)
                Freeze(cell, Take(Machine.SymbolAt(cell).Owner, SpecialEffects[0]._effectNames[^1], _SpecialIceEffectWildRoot));
        IceEffectSetParent();
    }

    protected override bool IsAlone => true;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex == 0 && AravostEffects.ReelsWith(_rank) is { Length: > 0 } reels ? ComeDown(response, reels) : null;

    IEnumerator<Wait> ComeDown(SlotModule_SlotsResponse response, int[] reels)
    {
        if (_StartDelayTime > 0)
            yield return Pause(_StartDelayTime);
        var (prizes, awards) = (response.sp.List<double>("scatter_score"), new List<int>());
        reels = [.. reels.Reverse()];
        foreach (var reel in reels)
        {
            if (prizes.ElementAtOrDefault(reel) is not (> 0 and var prize))
            {
                if (_SpecialReelPlayer.FinalSymbol()[reel].Data._choose == 0)
                    awards.Add(reel);
                continue;
            }

            var scatter = ScatterOf(reel);
            if (Machine.Skip)
                OnSkipPrizeStart.Raise();
            else
            {
                if (!GameProxy.Instance.IsInMainGame)
                    Tell(reel, isOver: false);
                OnFeaturePrizeStart.Raise();
                var target = _SpecialReelPlayer.FinalSymbol()[reel].Owner;
                yield return Wait.For(
                    Flight.Play(
                        _lightDownEffectName[LightOf(reel)],
                        target,
                        scatter.Owner,
                        _lightEffectRoots.ElementAtOrDefault(reel) ?? target,
                        0.32f,
                        0,
                        words: prize.ToString("N0")
                    )
                );
            }

            // Whoever hurries gets all that is left in one sum.
            var isSum = Machine.Skip;
            int[] paid = isSum ? [.. reels.Where(left => left <= reel && prizes.ElementAtOrDefault(left) > 0)] : [reel];
            prize = paid.Sum(left => prizes[left]);
            if (EffectPool.Instance.GetEffect(_effectName, scatter.Owner, _EffectRoot) is DynamicEffect text)
                Show.Write(text, prize);
            foreach (var done in paid)
            {
                OnFeature.Raise(done);
                if (isSum)
                    Tell(done, isOver: true);
                prizes[done] = 0;
            }

            yield return Wait.Seconds(Read);
            OnFeaturePrize.Raise(prize);
            Win(response, prize);
            yield return Wait.Seconds(Moment - Read);
            if (!isSum)
                Tell(reel, isOver: true);
        }

        if (IsSpecialEffect)
            yield return Wait.For(BringWilds(response, awards));
        if (!GameProxy.Instance.IsInMainGame || awards.Count == 0)
            yield break;
        foreach (var reel in awards)
        {
            Tell(reel, isOver: false);
            OnFeature.Raise(reel);
        }

        OnFeatureEffect.Raise();
        yield return Pause(_DelayTime, atLeast: 0.2);
        if (_isGameEffect)
            EffectPool.Instance.GetEffect(_GameSceneEffectName, Vector3.Zero, Quaternion.Identity, _GameSceneEffectRoot).Play();
    }

    static int LightOf(int reel) =>
        reel switch
        {
            1 or 3 => 1,
            2 => 2,
            _ => 0,
        };

    IEnumerator<Wait> BringWilds(SlotModule_SlotsResponse response, List<int> awards)
    {
        OnSpecialEffectStart.Raise();
        foreach (var kind in SpecialEffects)
        {
            var cells = response.Cells(kind.Scheme);
            if (cells.Length == 0 || awards.Count == 0)
                continue;
            int[] hit = [.. awards.Where(reel => _SpecialReelPlayer.FinalSymbol()[reel].Data.wildKind == kind.Name)];
            if (!Machine.Skip)
            {
                foreach (var (reel, row) in ScattersOf(hit))
                {
                    var target = _SpecialReelPlayer.FinalSymbol()[reel].Owner;
                    var light =
                        kind == SpecialEffects[0]
                            ? Take(target, kind._effectNames[0], _IceLightDownEffectWildRoot)
                            : PlayLightDown(target, SpecialEffects[^1]._effectNames[0], kind.Name);
                    if (light is null)
                        continue;
                    SwitchSetTrigger(row, light);
                    _effects.Play(light);
                    Tell(reel, isOver: false);
                }

                kind.OnEffectStop.Raise();
            }

            yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
            AnimationStopEffect();
            var growing = new Underway();
            if (kind.Scheme == Scheme.Wild_Expand)
                foreach (var (reel, row) in ScattersOf(hit))
                {
                    var reached = cells.Where(cell => cell / Machine.SlotModule_ReelSymbolCount == reel).ToArray();
                    var effect = Bring(response, kind, Machine.SlotModule_Reels[reel].Owner, reached);
                    effect?.Animator.Trigger(((string[])["Top", "Middle", "Down"])[row]);
                }
            else
                foreach (var cell in cells)
                {
                    if (kind.Scheme == Scheme.Symbol_Change)
                    {
                        Freeze(cell, PlayLightDown(Machine.SymbolAt(cell).Owner, kind._effectNames[^1], kind.Name), growing.Begin());
                        Machine.SymbolAt(cell).Rank = response.Becomes(cell);
                    }
                    else
                        Bring(response, kind, Machine.SymbolAt(cell).Owner, cell);
                    yield return Wait.Seconds(Machine.Skip ? 0 : 0.09);
                }

            foreach (var reel in hit)
            {
                Tell(reel, isOver: true);
                _SpecialCloseOutSymbol.Raise(reel);
            }

            var glance = Clock.Now + CellEffects.Glance;
            yield return Wait.Until(() => (_effects.AreOver && growing.IsOver) || (Machine.Skip && Clock.Now >= glance));
            AnimationStopEffect();
            yield return Pause(_WildDelayTime, atLeast: 0.1);
        }

        IceEffectSetParent();
        if (response.SCRIPT_DATA_ST is [_, var left, ..])
            _SymbolAndAttachementRanksEvent.Raise(left.symbol);
        yield return Pause(_WildFinalDelayTime);
    }

    void Tell(int reel, bool isOver)
    {
        if (_SpecialTrigger.Length > 0)
            _SpecialReelPlayer.FinalSymbol()[reel]._Animator.Trigger(_SpecialTrigger[isOver ? 0 : 1]);
    }

    SlotModule_Symbol ScatterOf(int reel)
    {
        var symbols = Machine.SlotModule_Reels[reel].GetWindowSymbols();
        return symbols.FirstOrDefault(symbol => symbol.Rank == _rank) ?? symbols[0];
    }

    /// <summary>The scatters of these reels, with their rows.</summary>
    (int Reel, int Row)[] ScattersOf(int[] reels) =>
        [
            .. reels.SelectMany(reel =>
                Machine
                    .SlotModule_Reels[reel]
                    .GetWindowSymbols()
                    .Index()
                    .Where(symbol => symbol.Item.Rank == _rank)
                    .Select(symbol => (reel, symbol.Index))
            ),
        ];

    Effect? Take(SceneObject at, string name, SceneObject? root)
    {
        _effects.Root = root;
        return _effects.Take(name, at, null);
    }

    /// <summary>What comes down there has to lie before these cells are wild.</summary>
    AnimationEffect? Bring(SlotModule_SlotsResponse response, SpecialEffects kind, SceneObject at, params int[] cells)
    {
        if (PlayLightDown(at, kind._effectNames[0], kind.Name) is not AnimationEffect effect)
            return null;
        if (Machine.Skip)
            OnSpecialEffectSkip.Raise();
        effect.OnAnimationEnd.Add(() =>
        {
            foreach (var cell in cells)
                Machine.SymbolAt(cell).Rank = response.Becomes(cell);
        });
        _effects.Play(effect);
        return effect;
    }

    void Freeze(int cell, Effect? ice, Action? grown = null)
    {
        if (ice is null)
        {
            grown?.Invoke();
            return;
        }

        // Large symbols freeze in blocks like all others.
        ice.Owner.Size = SlotTheme.Cell;
        ice.Get<Aravost_IceSymbol>()!._OrderIndex = cell;
        if (grown is not null)
            ice.OnAnimationEnd.Add(grown);
        ice.Play();
        IceEffect.Add(ice);
    }
}

/// <summary>What flies, freezes and falls here.</summary>
static class AravostEffects
{
    public const string Arrow = "AravostArrow",
        Light = "AravostLight",
        LightDown = "AravostLightDown",
        Ice = "AravostIce",
        Reach = "AravostReach",
        Snow = "AravostSnow",
        Shaft_ = "Shaft";

    /// <summary>Blue, green and violet ice.</summary>
    public static readonly string[] Shards = ["AravostBlueShard", "AravostGreenShard", "AravostVioletShard"];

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
        foreach (var (name, color) in Shards.Zip((uint[])[0x8AD0F0, 0x9AE4C0, 0xC4B4F4]))
            Flight.Add(
                pool,
                name,
                Look.Get(name, () =>
                    new Sprite(150, 60, canvas =>
                        canvas.Shape("M14 6 L124 0 L150 26 L134 56 L26 60 L0 34 Z", SKColors.White, Palette.Of(color))
                    )
                )
            );
        Effects.Add(pool, Arrow, static item =>
        {
            item.Child("Trail").At(-50, 0).Add(new Burst(BurstStyles.Trail with { Colors = [AravostSymbols.Green, SKColors.White] }));
            item.Child(Shaft_).At(0, 0, 150, 40).Draw(Shaft);
            item.PlayOnce(
                new AnimationEffect(),
                new Controller()
                    .State("Fly", new Clip(0.3f).At<Burst>(0, static trail => trail.Stream(90)), static () => new EffectStateEnter())
                    .State(
                        "Arrow_Stay",
                        new Clip(0.5f)
                            .Move(Shaft_, Motions.Swing(5), 0, 0.12f)
                            .Move(Shaft_, Motions.Swing(3), 0.12f, 0.12f)
                            .At<Burst>(0, static trail => trail.Stream(0))
                    )
                    .State(
                        "Arrow_Exit",
                        new Clip(0.35f).Move(Shaft_, Motions.Slide(0, 0, -60, 0, Eases.In)).Move(Shaft_, Motions.Fade(1, 0), 0.1f),
                        static () => new EffectStateExit()
                    )
                    .State("Over", new Clip(0).Move(Motions.Fade(0, 0)))
                    .AtEnd("Fly", "Arrow_Stay")
                    .On("Arrow_Exit_0", to: "Arrow_Exit")
                    .AtEnd("Arrow_Exit", "Over")
            );
        });
        Effects.Add(pool, LightDown, item => FallDown(item, parts));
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
                        .State(
                            "Grow",
                            new Clip(0.6f)
                                .Move("Block", Motions.Pop(0.3f))
                                .At(0.1f, static i => i.Find<Burst>()?.Emit(22))
                                .At<AnimationEffect>(0.4f, static ice => ice.AnimationEnd())
                        )
                        .State("Stay", new Clip(4, loops: true).Move("Block", Motions.Pulse(0.012f)))
                        .State(Aravost_IceSymbol.StepBack, new Clip(4, loops: true).Move("Block", Motions.Pulse(0.012f)))
                        .AtEnd("Grow", "Stay")
                        .On(Aravost_IceSymbol.StepBack, from: "Stay", to: Aravost_IceSymbol.StepBack)
                        .On(Aravost_IceSymbol.ComeForward, from: Aravost_IceSymbol.StepBack, to: "Stay"),
                }
            );
            item.Add(new AnimationEffect());
        });
        Effects.Add(pool, Reach, item => ReachOver(item, parts.Sheet.Rows, SlotTheme.Cell * parts.Window.Owner.LocalScale.X));
        Effects.Add(pool, Snow, Fall);
    }

    /// <summary>From a target to one of the cells below it.</summary>
    static void FallDown(SceneObject item, SlotParts parts)
    {
        item.Child("Trail").At(0, 0).Add(new Burst(BurstStyles.Trail)).Stream(60);
        item.Child("Trail").Child("Spark").At(0, 0, 70, 70).Draw(Look.Twinkle);
        var controller = new Controller().State("Wait", new Clip(0).Move(Motions.Fade(0, 0)));
        foreach (var (row, way) in ((string[])["Small", "Middle", "Long"]).Index())
        {
            var depth = parts.Window.Crown.Position.Y - parts.Machine.SymbolAt(row).Owner.Position.Y;
            var time = 0.2f + 0.07f * row;
            controller
                .State(
                    way,
                    new Clip(time + 0.12f)
                        .Move("Trail", Motions.Slide(0, 0, 0, -depth, Eases.In), 0, time)
                        .Move("Spark", Motions.Scale(1, 0), time, 0.12f),
                    static () => new EffectState()
                )
                .On(way, from: "Wait", to: way);
        }

        controller.State("Over", new Clip(0).Move(Motions.Fade(0, 0)));
        foreach (var way in (string[])["Small", "Middle", "Long"])
            controller.AtEnd(way, "Over");
        item.PlayOnce(new AnimationEffect(), controller);
    }

    /// <summary>Over a whole reel, from the cell where it has come down.</summary>
    /// <param name="cell">As large as it is seen: it isn't played in the window itself.</param>
    static void ReachOver(SceneObject item, int rows, Vector2 cell)
    {
        item.Size = cell with { Y = rows * cell.Y };
        item.Glow("Light", cell.X * 1.5f, (rows + 0.5f) * cell.Y, AravostSymbols.Green);
        for (var row = 0; row < rows; row++)
            item.Child($"Flake {row}").At(0, ((rows - 1) / 2f - row) * cell.Y, 96, 96).Draw(Flake);
        item.Child("Flakes").At(0, 0).Add(new Burst(Flakes with { Area = item.Size }));
        var controller = new Controller().State("Wait", new Clip(0).Move(Motions.Fade(0, 0)));
        string[] ways = ["Top", "Middle", "Down"];
        foreach (var (first, way) in ways.Index())
        {
            var clip = Melting(18 * rows);
            for (var row = 0; row < rows; row++)
                Land(clip, $"Flake {row}", Motions.Slide(0, (row - first) * cell.Y, 0, 0, Eases.Out));
            controller.State(way, clip, static () => new EffectState()).On(way, from: "Wait", to: way);
        }

        controller.State("Over", new Clip(0).Move(Motions.Fade(0, 0)));
        foreach (var way in ways)
            controller.AtEnd(way, "Over");
        item.PlayOnce(new AnimationEffect(), controller);
    }

    static void Fall(SceneObject item)
    {
        item.Size = SlotTheme.Cell;
        item.Glow("Light", SlotTheme.Cell.X * 1.5f, SlotTheme.Cell.Y * 1.5f, AravostSymbols.Violet);
        item.Child("Flake").At(0, 0, 96, 96).Draw(Flake);
        item.Child("Flakes").At(0, 0).Add(new Burst(Flakes));
        item.PlayOnce(new AnimationEffect(), Effects.Once(Land(Melting(18), "Flake", Motions.Slide(60, 520, 0, 0, Eases.In))));
    }

    /// <summary>What has landed bursts, and shines until it is gone.</summary>
    static Clip Melting(int flakes) =>
        new Clip(0.85f)
            .At(0.4f, i => i.Find<Burst>()?.Emit(flakes))
            .At<AnimationEffect>(0.4f, ReelEffect.Cover)
            .Move("Light", Motions.Fade(0, 1), 0.25f, 0.15f)
            .Move("Light", Motions.Fade(1, 0), 0.45f);

    static Clip Land(Clip clip, string flake, Motion way) =>
        clip.Move(flake, way, 0, 0.4f)
            .Move(flake, Motions.Spin(200))
            .Move(flake, Motions.Scale(1, 1.8f), 0.4f, 0.3f)
            .Move(flake, Motions.Fade(1, 0), 0.4f, 0.3f);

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
