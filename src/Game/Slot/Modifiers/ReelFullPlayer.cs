using SkiaSharp;

namespace SlotModule;

/// <summary>Covers a reel that is full of what a script marks.</summary>
public sealed class ReelFull : Component, IFrame
{
    StateMachine? Animator => field ??= Get<StateMachine>();

    SlotModule_Reel? Reel => field ??= Owner.FindUp<SlotModule_Reel>();

    Group Light => field ??= Owner.Get<Group>() ?? Owner.Add(new Group());

    /// <summary>How long the cover waits before its own spin begins.</summary>
    public float StartSpinDuration { get; set; }

    /// <summary>The cover still has to show its win.</summary>
    public bool IsShowFullWin { get; set; }

    public void StartSpin() => Animator?.Trigger(nameof(StartSpin));

    public void _playReelMove() => Run(Wait.Seconds(StartSpinDuration).Then(StartSpin));

    /// <summary>Steps back with the symbols that it covers, while others have won.</summary>
    public void EachFrame() => Light.Tint = IsReelDark() ? SlotModule_Symbol.Dimmed : SKColors.White;

    /// <summary>Asked in every frame: nothing is to be made here.</summary>
    bool IsReelDark()
    {
        if (Reel is null)
            return false;
        foreach (var symbol in Reel.GetWindowSymbols())
            if (!symbol.Black)
                return false;
        return true;
    }

    public void End()
    {
        Owner.LocalPosition = Vector3.Zero;
        Owner.Active = false;
    }
}

/// <summary>Puts covers on the reels that are full of a mark, and lets them spin and win by themselves. Each stays until its <see cref="ReelFull.End"/>.</summary>
public sealed class ReelFullPlayer : SpinStep
{
    /// <summary>Between the spins of two covers.</summary>
    public required float ReelFullDuration;

    public string FullSymbolHitEffectName = "",
        FullSymbolWinEffectName = "";

    public readonly SceneEvent _OnAudio = new();

    readonly CellEffects _effects = new();
    LinePayResultsPlayer? _LinePay;

    /// <summary>The mark that a reel is to be full of.</summary>
    public required Scheme Scheme { get; init; }

    /// <summary>A cover for each reel, from the first on, and hidden.</summary>
    public required ReelFull[] ReelFulls { get; init; }

    /// <summary>Where each reel is struck that gets its cover; without any, the covers themselves.</summary>
    public SceneObject[] ReelPos
    {
        get => field ?? [.. ReelFulls.Select(static cover => cover.Owner)];
        init;
    }

    public SceneObject? _EffectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    IEnumerable<ReelFull> Seen => ReelFulls.Where(static cover => cover.Owner.Active);

    public void SpinReelFull()
    {
        foreach (var cover in Seen)
            cover.StartSpin();
    }

    /// <summary>Nobody waits for these.</summary>
    public void PlayFullWinAnimation(SlotModule_SlotsResponse response)
    {
        foreach (var cover in Seen.Where(static cover => cover.IsShowFullWin))
            Play(FullSymbolWinEffectName, cover.Owner)?.OnStop.Add(() => cover.IsShowFullWin = false);
    }

    /// <summary>
    /// What the lines' symbols play over a cover that still owes its win is a frame only, and shows no symbol. Places of such reels lie
    /// above all beside them, and the others below.
    /// </summary>
    public void FairyHitPosX()
    {
        foreach (var (cover, place) in ReelFulls.Zip(ReelPos))
            if (place != cover.Owner)
                place.SiblingIndex = 0;
        foreach (var hit in _LinePay?.Hits ?? [])
        {
            var reel = hit.Get<Effect>()!.Zorder / Machine.SlotModule_WindowRowCount;
            hit.HitType = ReelFulls[reel] is { IsShowFullWin: true, Owner.Active: true };
            if (hit.HitType && ReelPos[reel] != ReelFulls[reel].Owner)
                ReelPos[reel].SiblingIndex = int.MaxValue;
            hit.StartPlay();
        }
    }

    public void ClearReelFullData()
    {
        _effects.EndAll();
        foreach (var cover in ReelFulls)
            cover.IsShowFullWin = false;
    }

    protected override void Started()
    {
        _LinePay = Machine.Owner.Find<LinePayResultsPlayer>();
        for (var reel = 0; reel < ReelFulls.Length; reel++)
            ReelFulls[reel].StartSpinDuration = ReelFullDuration * reel;
    }

    /// <summary>The step begins also where no reel gets a cover.</summary>
    protected override bool BeginsAtOnce => false;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        _OnStart.Raise(response);
        foreach (var reel in response.Columns(Scheme))
            ReelFulls[reel].Owner.Active = ReelFulls[reel].IsShowFullWin = true;
        return Seen.Any() ? Hit() : null;
    }

    IEnumerator<Wait> Hit()
    {
        foreach (var (cover, place) in ReelFulls.Zip(ReelPos))
            if (cover.Owner.Active)
                Play(FullSymbolHitEffectName, place);
        _OnAudio.Raise();
        yield return _effects.Seen();
    }

    Effect? Play(string name, SceneObject at)
    {
        if (name.Length == 0 || _effects.Take(name, at, null) is not { } effect)
            return null;
        _effects.Play(effect);
        return effect;
    }
}
