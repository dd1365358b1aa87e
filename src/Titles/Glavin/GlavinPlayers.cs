namespace SlotModule;

/// <summary>
/// Poles rise over reels that still turn, one after the other, and each reel stops behind its pole. A golden one shines
/// once more.
/// </summary>
public sealed class Glavin_GiveWildReelPlayer : GiveWildReelPlayer_V2
{
    /// <summary>More wild reels than that, and the player need not wait for the others.</summary>
    const int Many = 2;

    /// <summary>Under a reel that is released, until all are over.</summary>
    public string _BaseEffectName = "";

    /// <summary>What shines on a golden pole.</summary>
    public string _DoubleEffectName = "";

    /// <summary>Off, the reels turn wild without any pole.</summary>
    public bool CanTurnEffect { get; set; } = true;

    /// <summary>With more of them than usual.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnMaxSpeaial = new();

    readonly CellEffects _ground = new();
    readonly List<EffectEvents> _left = [];

    public required SceneObject _BaseRoot
    {
        get => _ground.Root!;
        init => _ground.Root = value;
    }

    /// <summary>Something shines at the foot of a reel.</summary>
    public void BaseGroundEffect(SceneObject anchor)
    {
        if (_BaseEffectName.Length > 0 && _ground.Take(_BaseEffectName, anchor, null) is { } ground)
            _ground.Play(ground);
    }

    public void BaseStopAnimation() => _ground.EndAll();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        CanTurnEffect && response.Columns(SchemeType) is { Length: > 0 } columns ? Rise(response, columns) : null;

    IEnumerator<Wait> Rise(SlotModule_SlotsResponse response, int[] columns)
    {
        // So many are seen to their end.
        CanSkipAnimation = columns.Length <= Many;
        if (!CanSkipAnimation)
            _OnMaxSpeaial.Raise(response);
        foreach (var column in columns)
        {
            if (IsSkipped)
                break;
            var (entry, reel) = (Next(), Machine.ReelsOf(column)[0]);
            _OtherEffectStop.Close(entry._WaitOtherEffect);
            entry._OnEffectStart.Raise(response);
            yield return _OtherEffectStop.Passed;
            if (entry._DelayEffect > 0)
                yield return Pause(entry._DelayEffect);
            Play(entry._EffectName, reel, () =>
            {
                _OnAnimationEnd.Raise(response);
                BaseGroundEffect(reel.Owner);
                StopReel(Machine.ReelsOf(column));
            });
            if (entry._DelayTime > 0)
                yield return Pause(entry._DelayTime);
            yield return Wait.Until(() => Effects.AreOver || IsSkipped);
            if (response.RanksOf(reel).Any(static cell => cell.Rank != SlotModule_SymbolRank.WildAll2) || IsSkipped)
                continue;
            Play(_DoubleEffectName, reel, static () => { });
            yield return Wait.Until(() => Effects.AreOver || IsSkipped);
        }

        Effects.EndAll();
        yield return Land([.. columns.SelectMany(Machine.ReelsOf)]);
        if (!CanSkipAnimation)
            Spin?.Skip = true;
        BaseStopAnimation();
    }

    void Play(string name, SlotModule_Reel reel, Action covered)
    {
        if (Effects.Take(name, reel.Owner, null) is not { } effect)
            return;
        effect.OnAnimationEnd.Add(covered);
        Effects.Play(effect);
    }

    /// <summary>Any of them, but none again before the others have had their turn.</summary>
    EffectEvents Next()
    {
        if (_left.Count == 0)
            _left.AddRange(_EffectNames.Where(static entry => entry._Count == 1));
        var entry = _left[World.Chance.Range(0, _left.Count)];
        _left.Remove(entry);
        return entry;
    }
}

/// <summary>Gives the last reels another sound when there are many poles.</summary>
public sealed class Glavin_SkipStopAudioPlayer : Component
{
    const int Many = 2;

    /// <summary>With the reel.</summary>
    public readonly IntEvent _Normal = new(),
        _Special = new();

    public bool IsSpecialIng { get; private set; }

    public void CheckSpecial(SlotModule_SlotsResponse response) => IsSpecialIng |= response.Columns(Scheme.Wild_Row).Length > Many;

    public void ResetBool() => IsSpecialIng = false;

    public void SkipAudio(int reel) =>
        (IsSpecialIng && SlotsMachine.Instance.SlotModule_Reels.Count(static other => other.IsSpin) <= Many ? _Special : _Normal).Raise(
            reel
        );
}

/// <summary>Picks the sound of a spin, never the same twice in a row.</summary>
public sealed class Glavin_SpinAudioPlayer : Component
{
    public readonly AudioClipEvent _ClipEvent = new();

    int _last = -1;

    public required AudioClip[] _SpinAudios { get; init; }

    public void SpinAudio()
    {
        if (_SpinAudios.Length == 0)
            return;
        // One less to choose among; whatever is not before the last one moves up by one.
        var next = World.Chance.Range(0, Math.Max(1, _last < 0 ? _SpinAudios.Length : _SpinAudios.Length - 1));
        _last = _last >= 0 && next >= _last && _SpinAudios.Length > 1 ? next + 1 : next;
        _ClipEvent.Raise(_SpinAudios[_last]);
    }
}
