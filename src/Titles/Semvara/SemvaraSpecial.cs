namespace SlotModule;

/// <summary>How one of the features is shown.</summary>
/// <param name="_Key">Its number, as the server tells it.</param>
/// <param name="_SpecialMechanismWildEffect">For each gingerbread man, and where a large door falls shut.</param>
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
        _men = new(),
        _nine = new();

    bool _IsNineAudioStop = true;
    int _Effect_C_Wild_AudioIndex;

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

    protected override void Created() => _entrance.Root = _men.Root = _nine.Root = _effectRoot;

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
    public void StopRandWildEffect(SlotModule_SlotsResponse response) => Clear(response, _men);

    /// <summary>So do those of the middle.</summary>
    public void StopNineWildEffect(SlotModule_SlotsResponse response) => Clear(response, _nine);

    /// <summary>From the server's rows to reels.</summary>
    public static int[] RandWildPosTransportation(int[] list) => ReelTool.TransportationVal(list);

    /// <summary>The middle three reels, one after the other.</summary>
    public static int[] JiugonggeRankChange(int[] list)
    {
        var rows = Machine.SlotModule_ReelSymbolCount;
        return RandWildPosTransportation(list)[rows..(4 * rows)];
    }

    /// <summary>The places of the middle that belong to a wave.</summary>
    public static int[] CheckWild(int[] grid, int value) => [.. Enumerable.Range(0, grid.Length).Where(place => grid[place] == value)];

    protected override bool IsAlone => true;

    /// <summary>Where there is nothing to show, it counts as over.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override void Refuse()
    {
        ForgetBlock();
        Debug.LogError("SpecialPlayer Corotine != null");
    }

    /// <summary>No reel is covered.</summary>
    void ForgetBlock() => OnBigWinCheck.Raise(new int[Machine.SlotModule_WindowColumnCount]);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        ForgetBlock();
        if (response.DllIndex != 0 || response.sp.Int("show_type", 0) is not (> 0 and var show))
            return null;
        var name = Array.Find(semvaraSpecialNames, name => name._Key == $"{show}");
        return name._Key is null ? null : Show(response, name, show);
    }

    void Clear(SlotModule_SlotsResponse response, CellEffects men)
    {
        if (response.DllIndex != 1 || men.AreOver)
            return;
        men.EndAll();
        OnReSet.Raise(response);
    }

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response, SemvaraSpecialName name, int show)
    {
        PlayEffectInfo(response, name);
        if (show == Centre)
            Run(NineEffectAudio(name));
        else
            PlayEffectAudioInfo(name);
        if (PlayEffect(name._SpecialMechanismEffect, _effectRoot) is { } entrance)
            _entrance.Play(entrance);
        yield return Pause(name._SpecialMechanismEffectDelayTime);
        // The reels stop at once, and what they bring must be seen.
        if (IsSkipped)
            _entrance.EndAll();
        switch (show)
        {
            case Men:
                yield return Wait.For(Seat(response, name));
                break;
            case Centre:
                yield return Wait.For(FillMiddle(response, name));
                break;
            case LargeDoor or LargestDoor:
                yield return Wait.For(show == LargeDoor ? Play3x3Effect(response, name) : Play3x4Effect(response, name));
                break;
        }
    }

    /// <summary>A door over three reels falls shut, with one symbol behind it.</summary>
    public IEnumerator<Wait> Play3x3Effect(SlotModule_SlotsResponse response, SemvaraSpecialName name) =>
        Close(response, name, _3x3_Reel, Play3x3WildEffect);

    /// <summary>The same over four reels.</summary>
    public IEnumerator<Wait> Play3x4Effect(SlotModule_SlotsResponse response, SemvaraSpecialName name) =>
        Close(response, name, _3x4_Reel, Play3x4WildEffect);

    /// <summary>Takes out what a feature begins with.</summary>
    public Effect? PlayEffect(string name, SceneObject root) => _entrance.Take(name, root, null);

    /// <summary>What the smaller door stirs up where it falls shut.</summary>
    /// <param name="pos">The first reel below it.</param>
    public Effect Play3x3WildEffect(string name, SceneObject root, int pos) => EffectOver(_3x3_Reel, name, root, pos);

    /// <summary>As the larger one does.</summary>
    public Effect Play3x4WildEffect(string name, SceneObject root, int pos) => EffectOver(_3x4_Reel, name, root, pos);

    static void PlayEffectInfo(SlotModule_SlotsResponse response, SemvaraSpecialName name) => name.semvaraSpecials?.OnStart.Raise(response);

    static void PlayEffectAudioInfo(SemvaraSpecialName name)
    {
        if (name.semvaraSpecials?.effectAudioClips is [var clip, ..])
            name.semvaraSpecials.OnEffectAudio.Raise(clip);
    }

    /// <summary>One man after the other.</summary>
    IEnumerator<Wait> Seat(SlotModule_SlotsResponse response, SemvaraSpecialName name)
    {
        _Effect_C_Wild_AudioIndex = 0;
        var cells = RandWildPosTransportation(response.sp.List<int>("rand_wild_pos"));
        foreach (var cell in CheckWild(cells, 1))
        {
            PlayRandWildEffect(name, cell);
            yield return Pause(name._SpecialMechanismWildDelayTime);
        }

        yield return Pause(name._SpecialMechanismWildDelayTime * 2);
    }

    /// <summary>
    /// Two waves of men sit down in the middle; the one above its centre comes last in each. When all nine have come, their reels stop at
    /// once.
    /// </summary>
    IEnumerator<Wait> FillMiddle(SlotModule_SlotsResponse response, SemvaraSpecialName name)
    {
        const int last = 3;
        _Effect_C_Wild_AudioIndex = 0;
        var grid = JiugonggeRankChange(response.sp.List<int>("rand_wild_pos"));
        foreach (var wave in (int[][])[CheckWild(grid, 1), CheckWild(grid, 2)])
        {
            foreach (var place in wave.Where(static place => place != last))
            {
                PlayWildEffect(name, place);
                yield return Pause(name._SpecialMechanismWildDelayTime);
            }

            if (wave.Contains(last))
                PlayWildEffect(name, last);
        }

        _IsNine = Array.TrueForAll(grid, static wave => wave > 0);
        if (_IsNine)
            StopEffectReel([0, 1, 1, 1, 0]);
        yield return Wait.Until(() => _IsNineAudioStop || IsSkipped);
        if (_IsNine)
            OnNineWildStop.Raise(response);
    }

    /// <summary>The middle has music of its own, from the first clip to the last.</summary>
    IEnumerator<Wait> NineEffectAudio(SemvaraSpecialName name)
    {
        _IsNineAudioStop = false;
        foreach (var clip in name.semvaraSpecials?.effectAudioClips ?? [])
        {
            name.semvaraSpecials!.OnEffectAudio.Raise(clip);
            yield return Wait.Seconds(clip.Length);
        }

        _IsNineAudioStop = true;
    }

    /// <summary>A man sits down on a cell of the window.</summary>
    void PlayRandWildEffect(SemvaraSpecialName name, int pos) => PlayWild(_men, name, pos);

    /// <summary>A man sits down in the middle.</summary>
    void PlayWildEffect(SemvaraSpecialName name, int pos) => PlayWild(_nine, name, pos + Machine.SlotModule_ReelSymbolCount);

    void PlayWild(CellEffects men, SemvaraSpecialName name, int cell)
    {
        if (men.Take(name._SpecialMechanismWildEffect, Machine.SymbolAt(cell).Owner, null) is not { } man)
            return;
        men.Play(man, cell);
        NineWildAudio(name);
    }

    /// <summary>Each man is heard; those beyond the last clip sound like that one.</summary>
    void NineWildAudio(SemvaraSpecialName name)
    {
        if (name.semvaraSpecials is { wildAudioClips: { Length: > 0 } clips } sounds)
            sounds.OnWildAudio.Raise(clips[Math.Min(_Effect_C_Wild_AudioIndex++, clips.Length - 1)]);
    }

    static Effect EffectOver(Semvara_BigReelPlayer reel, string name, SceneObject root, int pos)
    {
        reel.BigSymbol.PlaceOver(pos);
        var (over, effect) = (reel.BigSymbol.Owner, EffectPool.Instance.GetEffect(name, reel.BigSymbol.Owner, root));
        effect.Owner.Size = over.Size;
        return effect;
    }

    IEnumerator<Wait> Close(
        SlotModule_SlotsResponse response,
        SemvaraSpecialName name,
        Semvara_BigReelPlayer reel,
        Func<string, SceneObject, int, Effect> landing
    )
    {
        var doors = response.sp.List<int>("reel_door_pos");
        var (first, block) = (CheckBigDoorPos(doors, (int)reel.bigReelType), CheckBigWinReel(doors));
        PlayDoorAudioInfo(name);
        yield return Wait.For(reel.Fall(first));
        reel.BigSymbol.HideLarge();
        _entrance.Play(landing(name._SpecialMechanismWildEffect, _effectRoot, first));
        StopEffectReel(block);
        SetBigReelPos(reel, first, response);
        yield return Wait.Until(() =>
            Array.TrueForAll(Machine.SlotModule_Reels, below => block[Machine.ColumnOf(below)] == 0 || !below.IsSpin)
        );
        OutFrameOpenMask(block, name);
    }

    static void PlayDoorAudioInfo(SemvaraSpecialName name)
    {
        if (name.semvaraSpecials is { wildAudioClips: [var fall, ..] } sounds)
            sounds.OnWildAudio.Raise(fall);
    }

    /// <summary>Behind the door lies what the second script shows there.</summary>
    static void SetBigReelPos(Semvara_BigReelPlayer reel, int index, SlotModule_SlotsResponse response) =>
        reel.BigSymbol.Rank = ReelTool.TransFormToSymbolRank(
            response.SCRIPT_DATA_ST[^1].symbol[index * Machine.SlotModule_ReelSymbolCount]
        );

    /// <summary>Nothing may stand out of the reels below it.</summary>
    static void OutFrameOpenMask(int[] block, SemvaraSpecialName name) =>
        name.semvaraSpecials?.OnReelPos.Raise([.. Enumerable.Range(0, block.Length).Where(place => block[place] == 1)]);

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
