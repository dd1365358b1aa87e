namespace SlotModule;

/// <summary>How reels that turn wild are shown.</summary>
public sealed class EffectEvents
{
    public string _EffectName = "";

    /// <summary>For how many wild reels the effect is made.</summary>
    public int _Count = 1;

    /// <summary>Which wild symbol it is for, where the player asks.</summary>
    public SlotModule_SymbolRank _EffectRank = SlotModule_SymbolRank.WildAll;

    /// <summary>The effect serves any number of reels, unless they lie side by side and another entry is made for exactly so many.</summary>
    public bool _SpawnSingleAndMoreEffect;

    /// <summary>One effect covers the whole window, and all its wild reels.</summary>
    public bool _SpawnSingleEffect;

    /// <summary>The effect begins when the player's <see cref="GiveWildReelPlayer_V2.OtherEffectStop"/> is called.</summary>
    public bool _WaitOtherEffect;

    /// <summary>The effects end by themselves; otherwise they are taken back when the reels lie still.</summary>
    public bool _WaitAllStopReel;

    /// <summary>Before the first effect, and after each of them.</summary>
    public float _DelayEffect,
        _DelayTime;

    /// <summary>So long is each effect still seen at its end, which lets its reels stop.</summary>
    public float _effectDelayTime;

    public readonly SlotModule_SlotsResponseEvent _OnEffectStart = new(),
        _OnEffectStop = new();

    /// <summary>With the number of effects.</summary>
    public readonly IntEvent _OnEffectCount = new();

    /// <summary>With each effect, and the reel that it is for.</summary>
    public readonly EffectEvent _OnStartEffect = new();

    public readonly IntEvent _OnStartEffectOutputIndex = new();

    /// <summary>With each reel that has an effect of its own, when that is about to be made.</summary>
    public readonly IntEvent _OnEffectIndex = new();
}

/// <summary>
/// Shows which reels turn wild while they still turn, and stops each when its effect ends: as soon as that covers it, while the picture is
/// still seen. The reels' own stops come after it: <see cref="SlotParts.WhileTurning"/>.
/// </summary>
public class GiveWildReelPlayer_V2 : SpinStep
{
    /// <summary>Where the wild symbol is looked up that an effect is chosen by.</summary>
    /// <param name="IsNextDllIndexSymbol">In the next script, where there is one.</param>
    public readonly record struct CheckDllIndex(bool IsNextDllIndexSymbol);

    protected readonly Hold _OtherEffectStop = new();

    public Scheme SchemeType = Scheme.Wild_Row;

    /// <summary>The first that fits is played.</summary>
    public required EffectEvents[] _EffectNames { get; init; }

    /// <summary>Only effects for the wild symbol that the reels stop on fit.</summary>
    public bool _CheckEffectRank;

    public CheckDllIndex _CheckDllIndex;

    /// <summary>Off, the reels lie still at once.</summary>
    public bool _NeedPlayStopAnimation = true;

    /// <summary>The effect is all that is heard of the wild reels.</summary>
    public bool _CloseReelStopAudio;

    /// <summary>Before the effects are chosen.</summary>
    public float _afterStartDelay;

    /// <summary>With each reel that is stopped here.</summary>
    public readonly IntEvent _StopReelSpin = new();

    public readonly SlotModule_SlotsResponseEvent _OnAnimationEnd = new();

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _EffectRoot
    {
        get => Effects.Root;
        set => Effects.Root = value;
    }

    protected CellEffects Effects { get; } = new();

    /// <summary>A player in a hurry need not see it.</summary>
    public bool CanSkipAnimation { get; set; }

    public void OtherEffectStop() => _OtherEffectStop.Release();

    public void ClearAllEffect() => Effects.EndAll();

    /// <summary>Takes all effects away; nobody hears that they have ended.</summary>
    public void AnimationEffectStop() => Effects.DespawnAll();

    /// <summary>Stops all that turn, in the order of the stops.</summary>
    public static void StopAllReel()
    {
        foreach (var reel in Machine.ReelsInOrder)
            reel.StopSpin();
    }

    /// <summary>Lets those turn on that have been told to stop, as long as nothing of the result is seen.</summary>
    public static void StopReelAnimation()
    {
        foreach (var reel in Machine.SlotModule_Reels)
            reel.ResetStopSpin();
    }

    /// <summary>For so many wild reels an entry is made, as these reels lie: side by side, one for exactly so many comes first.</summary>
    public int CheckSingleAndMore(EffectEvents entry, int[] columns) =>
        !IsBlock(columns) && entry._SpawnSingleAndMoreEffect ? columns.Length : entry._Count;

    /// <summary>How many effects an entry plays for so many reels.</summary>
    public static int CountChange(int count, EffectEvents entry) => entry._SpawnSingleEffect ? 1 : count;

    /// <summary>Stops those that turn freely.</summary>
    public void StopReel(SlotModule_Reel[] reels)
    {
        foreach (var reel in reels)
        {
            if (!reel.IsKeep)
                continue;
            if (_NeedPlayStopAnimation)
                reel.StopSpin();
            else
                reel.StopSpinWithoutAnimation();
            _StopReelSpin.Raise(reel.OrderIndex);
        }
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        ColumnsOf(response) is var columns && Choose(response, columns) is { } fitting ? Show(response, columns, fitting) : null;

    /// <summary>How these reels are shown; nothing where there is nothing to show.</summary>
    protected virtual EffectEvents? Choose(SlotModule_SlotsResponse response, int[] columns)
    {
        if (columns.Length == 0)
            return null;
        var script = response.DllIndex + (_CheckDllIndex.IsNextDllIndexSymbol && response.HasMoreScripts ? 1 : 0);
        var top = response.SCRIPT_DATA_ST[script].symbol[columns[^1] * Machine.SlotModule_WindowRowCount];
        return Array.Find(_EffectNames, entry =>
            (!_CheckEffectRank || entry._EffectRank == ReelTool.TransFormToSymbolRank(top))
            && CheckSingleAndMore(entry, columns) == columns.Length
        );
    }

    /// <summary>The effects are waited for together, and not one after the other.</summary>
    protected virtual bool BeginTogether => false;

    /// <summary>Where a reel's effect is played.</summary>
    protected virtual SceneObject PlaceOf(int column) => Machine.ReelsOf(column)[0].Owner;

    /// <summary>The reels stop when their effects tell so by <see cref="Effect.OnAnimationEnd"/>, and not at their end.</summary>
    protected virtual bool StopsEarly => false;

    /// <summary>From now on the other show is waited for, where there is one.</summary>
    protected virtual void AwaitOther(EffectEvents entry) => _OtherEffectStop.Close(entry._WaitOtherEffect);

    /// <summary>Nothing holds the effects back any more.</summary>
    protected virtual void FirstBegins(SlotModule_SlotsResponse response) { }

    protected virtual void LastHasBegun(SlotModule_SlotsResponse response) { }

    bool IsBlock(int[] columns) =>
        columns[^1] - columns[0] == columns.Length - 1 && Array.Exists(_EffectNames, entry => entry._Count == columns.Length);

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response, int[] columns, EffectEvents entry)
    {
        SlotModule_Reel[] wild = [.. columns.SelectMany(Machine.ReelsOf)];
        if (_afterStartDelay > 0)
            yield return Pause(_afterStartDelay);
        int[][] groups = entry._SpawnSingleEffect ? [columns] : [.. InOrder(columns).Select(static column => new[] { column })];
        AwaitOther(entry);
        entry._OnEffectStart.Raise(response);
        entry._OnEffectCount.Raise(CountChange(columns.Length, entry));
        yield return _OtherEffectStop.Passed;
        FirstBegins(response);
        if (entry._DelayEffect > 0)
            yield return Pause(entry._DelayEffect);
        var (playing, seen) = (0, new List<Effect>());
        foreach (var group in groups)
        {
            SlotModule_Reel[] reels = [.. group.SelectMany(Machine.ReelsOf)];
            var at = entry._SpawnSingleEffect && _EffectRoot is { } whole ? whole : PlaceOf(group[0]);
            if (!entry._SpawnSingleEffect)
                entry._OnEffectIndex.Raise(group[0]);
            if (Effects.Take(entry._EffectName, at, null) is not { } effect)
            {
                StopReel(reels);
                continue;
            }

            entry._OnStartEffect.Raise(effect);
            entry._OnStartEffectOutputIndex.Raise(group[0]);
            if (_CloseReelStopAudio)
                Mute(entry._Count > 1 ? wild : reels, true);
            effect.OnAnimationEnd.Add(() => _OnAnimationEnd.Raise(response));
            (StopsEarly ? effect.OnAnimationEnd : effect.OnStop).Add(() =>
            {
                playing--;
                StopReel(reels);
            });
            playing++;
            seen.Add(effect);
            Effects.Play(effect, group[0], entry._effectDelayTime);
            if (entry._DelayTime > 0 && (!BeginTogether || group == groups[^1]))
                yield return Pause(entry._DelayTime);
        }

        LastHasBegun(response);
        // What is made for more reels is seen to its end.
        var canSkip = entry._Count <= 2;
        yield return Wait.Until(() => playing <= 0 || Effects.AreOver || canSkip && IsSkipped && Effects.PassBy());
        var isCut = canSkip && IsSkipped;
        if (isCut)
        {
            Effects.DropDelays();
            Effects.DespawnAll();
            TakeBack(seen);
            StopAllReel();
            // Whoever hurries hears them stop.
            if (_CloseReelStopAudio)
                Mute(wild, false);
        }

        yield return Land(wild);
        if (_CloseReelStopAudio)
            Mute(wild, false);
        if (!entry._WaitAllStopReel)
        {
            Effects.EndAll();
            TakeBack(seen);
        }

        if (!isCut)
            entry._OnEffectStop.Raise(response);
    }

    /// <summary>Takes back the effects that have ended, and are still seen.</summary>
    static void TakeBack(List<Effect> effects)
    {
        foreach (var effect in effects)
            if (effect.Status == EffectStatus.Stop)
                effect.Owner.Despawn();
    }

    /// <summary>Stops them, each once it is at speed, and waits until all lie still.</summary>
    protected Wait Land(SlotModule_Reel[] reels) =>
        Wait.Until(() =>
        {
            StopReel(reels);
            return Array.TrueForAll(reels, static reel => !reel.IsSpin);
        });

    /// <summary>The reels that turn wild, from left to right.</summary>
    protected virtual int[] ColumnsOf(SlotModule_SlotsResponse response) => response.Columns(SchemeType);

    /// <summary>The wild reels as they get their effects, one after the other.</summary>
    protected virtual int[] InOrder(int[] columns) => columns;

    static void Mute(SlotModule_Reel[] reels, bool isMute)
    {
        foreach (var reel in reels)
            reel.Get<ReelStopAudioPlayer>()?.Enabled = !isMute;
    }

    protected override bool IsSkipped => CanSkipAnimation && (Spin?.Skip ?? Machine.Skip);

    protected SpinPlayer? Spin => field ??= Owner.Find<SpinPlayer>() ?? Machine.Owner.Find<SpinPlayer>();
}

/// <summary>Shows which reels turn wild while they still turn, with one effect for each, whatever their number.</summary>
public class GiveWildReelPlayer : GiveWildReelPlayer_V2
{
    readonly EffectEvents _effect = new() { _SpawnSingleAndMoreEffect = true, _WaitAllStopReel = true };

    /// <summary>The first effect is about to begin, and the last one has begun.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnEffectStart = new(),
        _OnEffectEnd = new();

    [System.Diagnostics.CodeAnalysis.SetsRequiredMembers]
    public GiveWildReelPlayer() => _EffectNames = [_effect];

    public string _EffectName
    {
        get => _effect._EffectName;
        set => _effect._EffectName = value;
    }

    /// <summary>The effects begin when <see cref="GiveWildReelPlayer_V2.OtherEffectStop"/> is called.</summary>
    public bool HasOtherEffect
    {
        get => _effect._WaitOtherEffect;
        set => _effect._WaitOtherEffect = value;
    }

    /// <summary>After each effect.</summary>
    public float delayTime
    {
        get => _effect._DelayTime;
        set => _effect._DelayTime = value;
    }

    protected override bool StopsEarly => true;

    /// <summary>Whoever hears that this begins may have seen the other show already.</summary>
    protected override void AwaitOther(EffectEvents entry) { }

    /// <summary>A mark somewhere is enough to begin, also where it fills no reel.</summary>
    protected override EffectEvents? Choose(SlotModule_SlotsResponse response, int[] columns)
    {
        if (!response.Has(SchemeType))
            return null;
        _OtherEffectStop.Close(HasOtherEffect);
        return _effect;
    }

    protected override void FirstBegins(SlotModule_SlotsResponse response) => _OnEffectStart.Raise(response);

    protected override void LastHasBegun(SlotModule_SlotsResponse response) => _OnEffectEnd.Raise(response);
}
