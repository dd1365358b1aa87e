namespace SlotModule;

/// <summary>How reels that turn wild are shown.</summary>
public sealed class EffectEvents
{
    public required string _EffectName { get; init; }

    /// <summary>For so many wild reels.</summary>
    public int _Count = 1;

    /// <summary>Which wild symbol it is for, where the player asks.</summary>
    public SlotModule_SymbolRank _EffectRank = SlotModule_SymbolRank.WildAll;

    /// <summary>It serves any number of reels, unless they lie side by side and another entry is made for exactly so many.</summary>
    public bool _SpawnSingleAndMoreEffect;

    /// <summary>One effect covers the whole window, and all its wild reels.</summary>
    public bool _SpawnSingleEffect;

    /// <summary>It begins when the player's <see cref="GiveWildReelPlayer_V2.OtherEffectStop"/> is called.</summary>
    public bool _WaitOtherEffect;

    /// <summary>The effects end by themselves; otherwise they are taken back when the reels lie still.</summary>
    public bool _WaitAllStopReel;

    /// <summary>Before the first effect, and after each of them.</summary>
    public float _DelayEffect,
        _DelayTime;

    /// <summary>So long is each still seen at its end.</summary>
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
/// Shows which reels turn wild while they still turn, and stops each when its effect covers it, or is over. The reels' own stops come after
/// it: <see cref="SlotParts.WhileTurning"/>.
/// </summary>
public class GiveWildReelPlayer_V2 : SpinStep
{
    protected readonly Hold _OtherEffectStop = new();

    public Scheme SchemeType = Scheme.Wild_Row;

    /// <summary>The first that fits is played.</summary>
    public required EffectEvents[] _EffectNames { get; init; }

    /// <summary>Only those for the wild symbol that the reels stop on fit.</summary>
    public bool _CheckEffectRank;

    /// <summary>Which wild symbol it is, the next script says, where there is one.</summary>
    public bool IsNextDllIndexSymbol;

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
        init => Effects.Root = value;
    }

    protected CellEffects Effects { get; } = new();

    /// <summary>A player in a hurry need not see it.</summary>
    public bool CanSkipAnimation { get; set; } = true;

    public void OtherEffectStop() => _OtherEffectStop.Release();

    public void ClearAllEffect() => Effects.EndAll();

    public void AnimationEffectStop() => Effects.EndAll();

    /// <summary>Stops all that turn, in the order of the stops.</summary>
    public void StopAllReel() => StopReel(Machine.ReelsInOrder);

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

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (ColumnsOf(response) is not { Length: > 0 } columns)
            return null;
        var top = columns[^1] * Machine.SlotModule_WindowRowCount;
        var wild =
            IsNextDllIndexSymbol && response.HasMoreScripts
                ? ReelTool.TransFormToSymbolRank(response.SCRIPT_DATA_ST[response.DllIndex + 1].symbol[top])
                : response.Becomes(top);
        var fitting = Array.Find(_EffectNames, entry =>
            (!_CheckEffectRank || entry._EffectRank == wild) && CheckSingleAndMore(entry, columns) == columns.Length
        );
        return fitting is null ? null : Show(response, columns, fitting);
    }

    bool IsBlock(int[] columns) =>
        columns[^1] - columns[0] == columns.Length - 1 && Array.Exists(_EffectNames, entry => entry._Count == columns.Length);

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response, int[] columns, EffectEvents entry)
    {
        SlotModule_Reel[] wild = [.. columns.SelectMany(Machine.ReelsOf)];
        if (_afterStartDelay > 0)
            yield return Pause(_afterStartDelay);
        if (_CloseReelStopAudio)
            Mute(wild, true);
        int[][] groups = entry._SpawnSingleEffect ? [columns] : [.. InOrder(columns).Select(static column => new[] { column })];
        _OtherEffectStop.Close(entry._WaitOtherEffect);
        entry._OnEffectStart.Raise(response);
        entry._OnEffectCount.Raise(CountChange(columns.Length, entry));
        yield return _OtherEffectStop.Passed;
        if (entry._DelayEffect > 0)
            yield return Pause(entry._DelayEffect);
        var playing = 0;
        foreach (var group in groups)
        {
            SlotModule_Reel[] reels = [.. group.SelectMany(Machine.ReelsOf)];
            var at = entry._SpawnSingleEffect && _EffectRoot is { } whole ? whole : reels[0].Owner;
            if (!entry._SpawnSingleEffect)
                entry._OnEffectIndex.Raise(group[0]);
            if (Effects.Take(entry._EffectName, at, null) is not { } effect)
            {
                StopReel(reels);
                continue;
            }

            entry._OnStartEffect.Raise(effect);
            entry._OnStartEffectOutputIndex.Raise(group[0]);
            effect.OnAnimationEnd.Add(() =>
            {
                playing--;
                _OnAnimationEnd.Raise(response);
                StopReel(reels);
            });
            effect.OnStopEffect.Add(_ => StopReel(reels));
            playing++;
            Effects.Play(effect, group[0], entry._effectDelayTime);
            if (entry._DelayTime > 0)
                yield return Pause(entry._DelayTime);
        }

        // What is made for more reels is seen to its end.
        var canSkip = entry._Count <= 2;
        yield return Wait.Until(() => playing <= 0 || Effects.AreOver || canSkip && IsSkipped);
        if (canSkip && IsSkipped)
        {
            Effects.EndAll();
            StopAllReel();
        }

        yield return Land(wild);
        if (!entry._WaitAllStopReel)
            Effects.EndAll();
        if (_CloseReelStopAudio)
            Mute(wild, false);
        entry._OnEffectStop.Raise(response);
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

/// <summary>The same with one effect for each wild reel, whatever their number.</summary>
public sealed class GiveWildReelPlayer : GiveWildReelPlayer_V2
{
    readonly EffectEvents _effect;

    [System.Diagnostics.CodeAnalysis.SetsRequiredMembers]
    public GiveWildReelPlayer(string effectName, bool hasOtherEffect = false, float delayTime = 0)
    {
        _effect = new()
        {
            _EffectName = effectName,
            _SpawnSingleAndMoreEffect = true,
            _WaitOtherEffect = hasOtherEffect,
            _DelayTime = delayTime,
        };
        _EffectNames = [_effect];
    }

    /// <summary>The first effect is about to begin, and the reels lie still.</summary>
    public SlotModule_SlotsResponseEvent _OnEffectStart => _effect._OnEffectStart;

    public SlotModule_SlotsResponseEvent _OnEffectEnd => _effect._OnEffectStop;
}
