namespace SlotModule;

/// <summary>
/// Poles rise over reels that still turn, one after the other, and each reel stops behind its pole. A golden one shines
/// once more.
/// </summary>
public sealed class Glavin_GiveWildReelPlayer : GiveWildReelPlayer_V2
{
    /// <summary>After a pole's name: the same in gold.</summary>
    public const string Double = " double";

    /// <summary>More wild reels than that, and all poles are seen to their end.</summary>
    const int Many = 2;

    /// <summary>Under a reel that is released, until all are over.</summary>
    public string _BaseEffectName = "";

    /// <summary>Off, the reels turn wild without any pole.</summary>
    public bool CanTurnEffect { get; set; }

    /// <summary>With more of them than usual.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnMaxSpeaial = new();

    readonly CellEffects _ground = new();
    int _effectIndexNext = -1;
    bool _areMany;

    public required SceneObject _BaseRoot
    {
        get => _ground.Root!;
        init => _ground.Root = value;
    }

    protected override bool IsSkipped => !_areMany && base.IsSkipped;

    /// <summary>Something shines at the foot of a reel.</summary>
    public void BaseGroundEffect(SceneObject anchor)
    {
        if (_BaseEffectName.Length > 0 && _ground.Take(_BaseEffectName, anchor, null) is { } ground)
            _ground.Play(ground);
    }

    public void BaseStopAnimation() => _ground.EndAll();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Columns(SchemeType) is { Length: > 0 } columns ? Rise(response, columns) : null;

    IEnumerator<Wait> Rise(SlotModule_SlotsResponse response, int[] columns)
    {
        _areMany = columns.Length > Many;
        if (_areMany)
            _OnMaxSpeaial.Raise(response);
        EffectEvents[] entries = [.. _EffectNames.Where(static entry => entry._Count == 1)];
        if (!CanTurnEffect || entries.Length == 0)
            yield break;
        List<int> left = [.. Enumerable.Range(0, entries.Length)],
            all = [.. left];
        var first = _effectIndexNext >= 0 ? _effectIndexNext : World.Chance.Range(0, entries.Length);
        var next = first;
        foreach (var column in columns)
        {
            if (IsSkipped)
                break;
            var (entry, reel) = (entries[next], Machine.ReelsOf(column)[0]);
            var anchor = entry._SpawnSingleEffect ? _EffectRoot! : reel.Owner;
            var isGolden = response.RanksOf(reel).All(static cell => cell.Rank == SlotModule_SymbolRank.WildAll2);
            _OtherEffectStop.Close(entry._WaitOtherEffect);
            entry._OnEffectStart.Raise(response);
            yield return _OtherEffectStop.Passed;
            if (entry._DelayEffect > 0)
                yield return Pause(entry._DelayEffect);
            Play(entry._EffectName, anchor, () =>
            {
                _OnAnimationEnd.Raise(response);
                BaseGroundEffect(anchor);
                StopReel(Machine.ReelsOf(column));
            });
            if (entry._DelayTime > 0)
                yield return Pause(entry._DelayTime);
            if (isGolden || _areMany || CanSkipAnimation)
                yield return Wait.Until(() => Effects.AreOver || IsSkipped);
            Advance();
            if (!isGolden || IsSkipped)
                continue;
            Play(entries[next]._EffectName + Double, anchor, () => _OnAnimationEnd.Raise(response));
            if (entries[next]._DelayTime > 0)
                yield return Pause(entries[next]._DelayTime);
            yield return Wait.Until(() => Effects.AreOver || IsSkipped);
            BaseStopAnimation();
            Advance();
        }

        yield return Wait.Until(() => Effects.AreOver || IsSkipped);
        Effects.EndAll();
        if (IsSkipped)
            StopAllReel();
        yield return Land([.. columns.SelectMany(Machine.ReelsOf)]);
        if (_areMany)
            Spin?.Skip = true;
        BaseStopAnimation();

        // Any of the others; when all have had their turn, the one that began.
        void Advance()
        {
            left.Remove(next);
            if (left.Count == 0)
                (left, next) = (all, first);
            else
                next = World.Chance.Pick(left);
            _effectIndexNext = next;
        }
    }

    void Play(string name, SceneObject anchor, Action covered)
    {
        if (Effects.Take(name, anchor, null) is not { } effect)
            return;
        effect.OnAnimationEnd.Add(covered);
        Effects.Play(effect);
    }
}

/// <summary>Gives the last reels another sound when there are many poles.</summary>
public sealed class Glavin_SkipStopAudioPlayer : Component
{
    const int Many = 2;

    /// <summary>With the reel that stops.</summary>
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
