namespace SlotModule;

/// <summary>How one of the features is shown.</summary>
/// <param name="_Key">Its number, as the server tells it.</param>
/// <param name="_SpecialMechanismWildEffect">For each gingerbread man.</param>
/// <param name="_SpecialMechanismEffectDelayTime">How long the entrance takes.</param>
public readonly record struct SemvaraSpecialName(
    string _Key,
    string _SpecialMechanismEffect,
    string _SpecialMechanismWildEffect,
    float _SpecialMechanismEffectDelayTime,
    float _SpecialMechanismWildDelayTime,
    SemvaraSpecialInfo? semvaraSpecials
);

/// <summary>The feature's sounds, and who hears of it.</summary>
public sealed class SemvaraSpecialInfo
{
    public AudioClip[] effectAudioClips = [],
        wildAudioClips = [];

    public readonly SlotModule_SlotsResponseEvent OnStart = new();

    /// <summary>With the reels below a large door.</summary>
    public readonly IntArrEvent OnReelPos = new();

    public readonly AudioClipEvent OnEffectAudio = new(),
        OnWildAudio = new();
}

/// <summary>
/// What happens while the reels turn: gingerbread men sit down on cells or fill the middle, a large door falls shut, or the bells
/// ring for what is to come.
/// </summary>
public sealed class Semvara_SpecialPlayer : SpinStep
{
    const int Men = 1,
        Centre = 2,
        LargeDoor = 3,
        LargestDoor = 4;

    readonly CellEffects _entrance = new(),
        _men = new();

    public required SemvaraSpecialName[] semvaraSpecialNames { get; init; }

    /// <summary>Everything is played there, over the window.</summary>
    public required SceneObject _effectRoot { get; init; }

    public required Semvara_BigReelPlayer _3x3_Reel { get; init; }

    public required Semvara_BigReelPlayer _3x4_Reel { get; init; }

    /// <summary>The gingerbread men have made room for the symbols.</summary>
    public readonly SlotModule_SlotsResponseEvent OnReSet = new();

    /// <summary>With a reel that stops early.</summary>
    public readonly IntEvent OnNineStopReel = new();

    /// <summary>All nine cells of the middle are wild.</summary>
    public readonly SlotModule_SlotsResponseEvent OnNineWildStop = new();

    /// <summary>With a 1 for each reel that a large symbol covers.</summary>
    public readonly IntArrEvent OnBigWinCheck = new();

    public bool _IsNine { get; private set; }

    protected override void Created() => _entrance.Root = _men.Root = _effectRoot;

    /// <summary>The first of the reels side by side that the large door covers.</summary>
    /// <param name="index">0 for three reels, 1 for four.</param>
    public static int CheckBigDoorPos(int[] doors, int index)
    {
        var width = index + 3;
        for (var first = 0; index is 0 or 1 && first + width <= doors.Length; first++)
            if (doors.AsSpan(first, width).IndexOfAnyExcept(2) < 0)
                return first;
        return 0;
    }

    public int[] CheckBigWinReel(int[] doors)
    {
        int[] block = [.. doors.Select(static door => door == 2 ? 1 : 0)];
        OnBigWinCheck.Raise(block);
        return block;
    }

    /// <summary>The men on single cells leave when the window shows them itself.</summary>
    public void StopRandWildEffect(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex != 1 || _men.AreOver)
            return;
        _men.EndAll();
        OnReSet.Raise(response);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        OnBigWinCheck.Raise(new int[Machine.SlotModule_WindowColumnCount]);
        if (response.DllIndex != 0 || response.sp.Int("show_type", 0) is not (> 0 and var show))
            return null;
        var name = Array.Find(semvaraSpecialNames, name => name._Key == $"{show}");
        return name._Key is null ? null : Show(response, name, show);
    }

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response, SemvaraSpecialName name, int show)
    {
        name.semvaraSpecials?.OnStart.Raise(response);
        if (name.semvaraSpecials?.effectAudioClips is [var clip, ..])
            name.semvaraSpecials.OnEffectAudio.Raise(clip);
        if (_entrance.Take(name._SpecialMechanismEffect, _effectRoot, null) is { } entrance)
            _entrance.Play(entrance);
        yield return Pause(name._SpecialMechanismEffectDelayTime);
        // The reels stop at once, and what they bring must be seen.
        if (IsSkipped)
            _entrance.EndAll();
        switch (show)
        {
            case Men or Centre:
                yield return Wait.For(Seat(response, name, show == Centre));
                break;
            case LargeDoor or LargestDoor:
                yield return Wait.For(Close(response, name, show == LargeDoor ? _3x3_Reel : _3x4_Reel));
                break;
        }
    }

    /// <summary>
    /// One man after the other. Those of the middle come in two waves; when all nine have come, their reels stop at
    /// once.
    /// </summary>
    IEnumerator<Wait> Seat(SlotModule_SlotsResponse response, SemvaraSpecialName name, bool isCentre)
    {
        var (waves, count) = (response.sp.Cells<int>("rand_wild_pos"), 0);
        _IsNine = isCentre && waves.Count(static wave => wave > 0) == 9;
        foreach (var cell in Enumerable.Range(0, waves.Length).Where(cell => waves[cell] > 0).OrderBy(cell => waves[cell]))
        {
            if (_men.Take(name._SpecialMechanismWildEffect, Machine.SymbolAt(cell).Owner, null) is not { } man)
                continue;
            _men.Play(man, cell);
            if (name.semvaraSpecials is { wildAudioClips: { Length: > 0 } clips } sounds)
                sounds.OnWildAudio.Raise(clips[Math.Min(count++, clips.Length - 1)]);
            yield return Pause(name._SpecialMechanismWildDelayTime);
        }

        yield return Pause(name._SpecialMechanismWildDelayTime * 2);
        if (!_IsNine)
            yield break;
        StopEffectReel([0, 1, 1, 1, 0]);
        OnNineWildStop.Raise(response);
    }

    IEnumerator<Wait> Close(SlotModule_SlotsResponse response, SemvaraSpecialName name, Semvara_BigReelPlayer reel)
    {
        var doors = response.sp.List<int>("reel_door_pos");
        var (first, block) = (CheckBigDoorPos(doors, (int)reel.bigReelType), CheckBigWinReel(doors));
        if (name.semvaraSpecials is { wildAudioClips: [var fall, ..] } sounds)
            sounds.OnWildAudio.Raise(fall);
        yield return Wait.For(reel.Fall(first));
        StopEffectReel(block);
        reel.BigSymbol.Lay(ReelTool.TransFormToSymbolRank(response.SCRIPT_DATA_ST[^1].symbol[first * Machine.SlotModule_ReelSymbolCount]));
        yield return Wait.Until(() =>
            Array.TrueForAll(Machine.SlotModule_Reels, below => block[Machine.ColumnOf(below)] == 0 || !below.IsSpin)
        );
        name.semvaraSpecials?.OnReelPos.Raise([.. Enumerable.Range(0, block.Length).Where(place => block[place] == 1)]);
    }

    void StopEffectReel(int[] block)
    {
        foreach (var reel in Machine.SlotModule_Reels)
        {
            if (block[Machine.ColumnOf(reel)] == 0)
                continue;
            OnNineStopReel.Raise(reel.OrderIndex);
            reel.StopSpin();
        }
    }
}
