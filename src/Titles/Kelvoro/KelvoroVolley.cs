using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// The lit fuse shoots at every green burst, and takes twice what they are worth. It shows that only when they have
/// been hit.
/// </summary>
public sealed class Kelvoro_SpScattersPlay : SpinStep
{
    /// <summary>Shoots, and knows when all have hit.</summary>
    public required Kelvoro_ZlaserRootManager Lasers { get; init; }

    /// <summary>After the last hit, and again when the new worth is seen.</summary>
    public float DelayShowSource = 0.5f;

    /// <summary>Before a volley flies.</summary>
    public readonly SceneEvent _OnPlayFire = new();

    /// <summary>What the fuse shows: its own worth, or that of the last volley.</summary>
    double _shown;

    static HoldSpinData Data => HoldSpinData.Instance;

    static int FireCell => Array.IndexOf(Data.Roll, KelvoroSheet.FireRoll);

    /// <summary>New respins, or old ones that go on.</summary>
    public void Begin() => _shown = FireCell >= 0 ? Data.Prize[FireCell] : 0;

    /// <summary>The fuse is about to land; what green bursts add is not yet seen on it.</summary>
    public void HideSource()
    {
        if (FireCell is not (>= 0 and var place) || _shown > 0)
            return;
        _shown = Data.Prize[place] - 2 * Data.Prize.Where(static (_, cell) => Data.Roll[cell] == KelvoroSheet.EmeraldRoll).Sum();
        var reel = Machine.SlotModule_Reels[ReelTool.Transportation(place)];
        reel.FinalSymbols = [.. reel.FinalSymbols.Select(symbol => symbol with { AttachData = ValueOf(_shown) })];
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        FireCell >= 0 && Data.Prize[FireCell] > _shown ? FindScatter() : null;

    IEnumerator<Wait> FindScatter()
    {
        var (fire, worth) = (ReelTool.Transportation(FireCell), Data.Prize[FireCell]);
        _OnPlayFire.Raise();
        Lasers.SetOpenFire(
            fire,
            [
                .. Enumerable
                    .Range(0, Data.Roll.Length)
                    .Where(static cell => Data.Roll[cell] == KelvoroSheet.EmeraldRoll)
                    .Select(ReelTool.Transportation),
            ]
        );
        yield return Wait.Until(() => Lasers._IsAllFireEnd);
        yield return Pause(DelayShowSource, atLeast: 0.2);
        var symbol = Machine.SymbolAt(fire);
        var (before, steps) = (_shown, 12);
        _shown = worth;
        for (var step = 1; step <= steps; step++)
        {
            symbol.ShowValue(ValueOf(Math.Floor(before + (worth - before) * step / steps)));
            yield return Pause(0.04);
        }

        yield return Wait.For(Motions.Pulse(0.25f).Over(symbol.Owner, 0.35));
        yield return Pause(DelayShowSource, atLeast: 0.3);
    }

    static SlotModule_SymbolAttachData ValueOf(double worth) => new(KelvoroSheet.FireRoll, $"{worth:N0}");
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

    public void SetOpenFire(int from, int[] targets)
    {
        _flying = targets.Length;
        foreach (var (place, target) in targets.Index())
            Run(Fly(from, target, place * (SlotsMachine.Instance.Skip ? 0.05 : 0.16)));
    }

    public void IsFireEnd() => _flying--;

    IEnumerator<Wait> Fly(int from, int target, double delay)
    {
        yield return Wait.Seconds(delay);
        var (start, end) = (SlotsMachine.Instance.SymbolAt(from).Owner, SlotsMachine.Instance.SymbolAt(target).Owner);
        var rocket = Root.Child("Rocket").At(0, 0, Rocket.Size.X, Rocket.Size.Y);
        rocket.Position = start.Position;
        rocket.Add(new Burst(BurstStyles.Trail)).Stream(120);
        rocket.Add(new Kelvoro_FIreLookAt { _LightRoot = rocket.Child("Picture").Fill() }).PlayLook(end);
        rocket.Children[0].Draw(Rocket);
        yield return Wait.For(Motions.Fly(end, 40, Eases.In).Over(rocket, 0.5));
        rocket.Destroy();
        var hit = EffectPool.Instance.GetEffect(WinEffects.Hit, end, Root);
        hit.Play();
        _OnHit.Raise(target);
        IsFireEnd();
    }
}

/// <summary>Turns a light towards its target.</summary>
public sealed class Kelvoro_FIreLookAt : Component
{
    public required SceneObject _LightRoot { get; init; }

    public void PlayLook(SceneObject target)
    {
        var way = target.Position - Owner.Position;
        _LightRoot.Angle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
    }
}
