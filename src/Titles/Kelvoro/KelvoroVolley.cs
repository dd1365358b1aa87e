using SkiaSharp;
using SlotModule;
using Zelk.Sheets;

/// <summary>
/// A fuse that has landed sets off the red bursts first, and shows its own worth. Then it shoots at every green one, and takes
/// twice what they are worth; so it does again whenever others have come.
/// </summary>
public sealed class Kelvoro_SpScattersPlay : SpinStep
{
    /// <summary>The symbol that is a fuse.</summary>
    public SlotModule_SymbolRank _ScatterSymbolRank = SlotModule_SymbolRank.SpScatterA;

    /// <summary>Knows where it has landed.</summary>
    public required Kelvoro_JpItemHintPlayer Hints { get; init; }

    /// <summary>Shoots, and knows when all have hit.</summary>
    public required Kelvoro_ZlaserRootManager Lasers { get; init; }

    /// <summary>What the first volley is aimed at, and what else.</summary>
    public KelvoroRollType _FireRolls;

    public KelvoroRollType? _OtherFireRoll;

    /// <summary>What the second one is aimed at. Without it the fuse keeps its own worth.</summary>
    public KelvoroRollType? _OherDiffFireRoll;

    /// <summary>Is played on the fuse with each volley; none without a name.</summary>
    public string _HintAniName = "";

    /// <summary>After the last hit, and again when the new worth is seen.</summary>
    public required float DelayShowSource;

    /// <summary>Before a volley flies, also where there is nothing to hit: whether it is the second.</summary>
    public readonly BoolEvent _OnPlayFire = new();

    readonly RoutineSlot _counting;
    bool _isLit;

    /// <summary>What the fuse shows.</summary>
    double _shown;

    public Kelvoro_SpScattersPlay() => _counting = new RoutineSlot(this);

    static HoldSpinData Data => HoldSpinData.Instance;

    static int FireCell => Array.IndexOf(Data.Roll, KelvoroSheet.FireRoll);

    /// <summary>What it pays without the green bursts.</summary>
    static double Own => Data.Prize[FireCell] - Kelvoro_JpItemHintPlayer.ShotBy(FireCell, KelvoroRollType.EmeraldRoll);

    /// <summary>New respins, or old ones that go on.</summary>
    public void Begin() => (_isLit, _shown) = FireCell >= 0 ? (true, Data.Prize[FireCell]) : (false, 0);

    /// <summary>The fuse is about to land; what it is worth is not yet seen on it.</summary>
    public void HideSource()
    {
        if (FireCell is not (>= 0 and var place) || _isLit)
            return;
        var reel = Machine.SlotModule_Reels[ReelTool.Transportation(place)];
        reel.FinalSymbols = [.. reel.FinalSymbols.Select(static symbol => symbol with { AttachData = null })];
    }

    /// <summary>The step has no other end.</summary>
    protected override SlotModule_SlotsResponseEvent Shown(SlotModule_SlotsResponse response) => _OnPass;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        FireCell >= 0 && (!_isLit || Data.Prize[FireCell] > _shown) ? FindScatter() : null;

    /// <summary>Lets the fuse show that.</summary>
    public void ShowWorth(double worth) => _counting.Replace(Count(worth));

    /// <summary>What it is worth by itself.</summary>
    public void ShowOwnWorth() => ShowWorth(Own);

    /// <summary>Lets it shoot, and shows what it is worth then.</summary>
    public IEnumerator<Wait> FindScatter()
    {
        if (!Hints.CheckHasEffectInHint(_ScatterSymbolRank))
            yield break;
        var hint = Hints.GetEffectInHint(_ScatterSymbolRank);
        var light = hint.RollObject.Get<Kelvoro_JpHintImageSet>()!;
        light.SaveOriginSource(Data.Prize[FireCell]);
        if (!_isLit)
        {
            _isLit = true;
            yield return Wait.For(Fire(isSecond: false, FindFireSymbolAndSet(hint.HintRollIndex)));
            light.Exit();
            light.OnShowSource();
            yield return Wait.Until(() => !_counting.IsRunning);
        }

        if (_OherDiffFireRoll is null)
            yield break;
        yield return Wait.For(Fire(isSecond: true, FindDiffNeedFireRollAndSet(hint.HintRollIndex)));
        light.SetOriginSource();
        yield return Wait.Until(() => !_counting.IsRunning);
    }

    /// <summary>Shoots from one of the server's cells at what the first volley is aimed at; false where there is nothing of the kind.</summary>
    public bool FindFireSymbolAndSet(int SelfIndex) => Aim(SelfIndex, 0.04, _FireRolls, _OtherFireRoll);

    /// <summary>Shoots from one of the server's cells at what the second volley is aimed at; false where there is nothing of the kind.</summary>
    public bool FindDiffNeedFireRollAndSet(int SelfIndex) => Aim(SelfIndex, 0.16, _OherDiffFireRoll);

    bool Aim(int from, double pause, params KelvoroRollType?[] wanted)
    {
        int[] targets =
        [
            .. Enumerable
                .Range(0, Data.Roll.Length)
                .Where(cell => cell != from)
                .SelectMany(cell =>
                    wanted.Where(kind => kind == (KelvoroRollType)Data.Roll[cell]).Select(_ => ReelTool.Transportation(cell))
                ),
        ];
        if (targets.Length > 0)
            Lasers.SetOpenFire(ReelTool.Transportation(from), targets, pause);
        return targets.Length > 0;
    }

    IEnumerator<Wait> Fire(bool isSecond, bool hasTargets)
    {
        if (hasTargets && _HintAniName.Length > 0)
            EffectPool.Instance.GetEffect(_HintAniName, Machine.SymbolAt(ReelTool.Transportation(FireCell)).Owner, Lasers.Root).Play();
        _OnPlayFire.Raise(isSecond);
        if (!hasTargets)
            yield break;
        yield return Wait.Until(() => Lasers._IsAllFireEnd);
        yield return Pause(DelayShowSource, atLeast: 0.2);
    }

    /// <summary>The fuse counts up to that.</summary>
    IEnumerator<Wait> Count(double worth)
    {
        if (worth == _shown)
            yield break;
        var symbol = Machine.SymbolAt(ReelTool.Transportation(FireCell));
        var (before, steps) = (_shown, 12);
        _shown = worth;
        for (var step = 1; step <= steps; step++)
        {
            symbol.ShowValue(new(KelvoroSheet.FireRoll, $"{Math.Floor(before + (worth - before) * step / steps):N0}"));
            yield return Pause(0.04);
        }

        yield return Wait.For(Motions.Pulse(0.25f).Over(symbol.Owner, 0.35));
        yield return Pause(DelayShowSource, atLeast: 0.3);
    }
}

/// <summary>Sends a rocket to each target.</summary>
public sealed class Kelvoro_ZlaserRootManager : Component
{
    int _flying;

    /// <summary>Lies above the reels.</summary>
    public required SceneObject Root { get; init; }

    public required Sprite Rocket { get; init; }

    /// <summary>With the cell that was hit.</summary>
    public readonly IntEvent _OnHit = new();

    public bool _IsAllFireEnd => _flying == 0;

    /// <param name="pause">Between two rockets.</param>
    public void SetOpenFire(int from, int[] targets, double pause)
    {
        _flying = targets.Length;
        foreach (var (place, target) in targets.Index())
            Run(Fly(from, target, place * (SlotsMachine.Instance.Skip ? Math.Min(0.05, pause) : pause)));
    }

    /// <summary>One of the shots has hit.</summary>
    public void IsFireEnd() => _flying = Math.Max(0, _flying - 1);

    IEnumerator<Wait> Fly(int from, int target, double delay)
    {
        yield return Wait.Seconds(delay);
        var (start, end) = (SlotsMachine.Instance.SymbolAt(from).Owner, SlotsMachine.Instance.SymbolAt(target).Owner);
        var beam = GameObjectPool.Instance.GetGameObject(Kelvoro_FIreLookAt.Name, start, Root)!.Get<Kelvoro_FIreLookAt>()!;
        beam.PlayLook(end);
        var rocket = Root.Child("Rocket").At(0, 0, Rocket.Size.X, Rocket.Size.Y);
        rocket.Position = start.Position;
        rocket.Add(new Burst(BurstStyles.Trail)).Stream(120);
        var picture = rocket.Child("Picture").Fill();
        picture.Draw(Rocket);
        picture.Angle = beam._LightRoot.Angle;
        yield return Wait.For(Motions.Fly(end, 0, Eases.In).Over(rocket, 0.5));
        rocket.Destroy();
        beam.Despawn();
        var hit = EffectPool.Instance.GetEffect(WinEffects.Hit, end, Root);
        hit.Play();
        _OnHit.Raise(target);
        IsFireEnd();
    }
}

/// <summary>A beam that points at its target, and reaches as far.</summary>
public sealed class Kelvoro_FIreLookAt : Component
{
    public const string Name = "Beam";

    public required SceneObject _LightRoot { get; init; }

    public required SceneObject _LightImage { get; init; }

    /// <summary>From here the scene's pool takes them.</summary>
    public static void AddPool(SceneObject scene)
    {
        var beams = scene.Child("Beams");
        beams.Add(new Pool { Template = Name, Build = Build });
        beams.Add(new GameObjectSubPool { SubPools = [beams] });
    }

    static void Build(SceneObject item)
    {
        item.Size = Vector2.One;
        var light = item.Child("Light").At(0, 0, 1, 1);
        item.Add(
            new Kelvoro_FIreLookAt { _LightRoot = light, _LightImage = light.Glow("Glow", 1, 26, new SKColor(0xFF, 0xD9, 0x8A, 130)) }
        );
    }

    public void PlayLook(SceneObject target)
    {
        var way = _LightRoot.Parent!.ToLocal(target.Position);
        _LightRoot.Angle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        _LightImage.Size = _LightImage.Size with { X = way.Length() };
        _LightImage.AnchoredPosition = new Vector2(way.Length() / 2, 0);
        _LightRoot.Active = true;
    }

    public void Despawn() => GameObjectPool.Instance.DesGameObject(Owner, 0);
}
