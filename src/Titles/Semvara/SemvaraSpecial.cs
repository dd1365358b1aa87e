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
)
{
    /// <summary>Off, nobody hears of it.</summary>
    public bool IsInfo { get; init; } = semvaraSpecials is not null;

    internal SemvaraSpecialInfo? Info => IsInfo ? semvaraSpecials : null;
}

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

    public required SpinPlayer _SpinPlayer { get; init; }

    public required SemvaraSpecialName[] semvaraSpecialNames { get; init; }

    /// <summary>Everything is played there, over the window.</summary>
    public required SceneObject _effectRoot { get; init; }

    public required Semvara_BigReelPlayer _3x3_Reel { get; init; }

    public required Semvara_BigReelPlayer _3x4_Reel { get; init; }

    /// <summary>The gingerbread men have made room for the symbols.</summary>
    public readonly SlotModule_SlotsResponseEvent OnReSet = new();

    /// <summary>With a reel that stops early.</summary>
    public readonly IntEvent OnNineStopReel = new();

    /// <summary>All nine cells of the middle are wild: so the show ends then.</summary>
    public readonly SlotModule_SlotsResponseEvent OnNineWildStop = new();

    public SlotModule_SlotsResponseEvent OnStart => _OnStart;

    public SlotModule_SlotsResponseEvent OnStop => _OnStop;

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

    /// <summary>Leaves of the doors a 1 for each reel below the large one, and tells of it.</summary>
    public int[] CheckBigWinReel(int[] doors)
    {
        for (var reel = 0; reel < doors.Length; reel++)
            doors[reel] = doors[reel] == 2 ? 1 : 0;
        OnBigWinCheck.Raise(doors);
        return doors;
    }

    /// <summary>The men on single cells leave when the window shows them itself.</summary>
    public void StopRandWildEffect(SlotModule_SlotsResponse response) => Clear(response, _men);

    /// <summary>The men in the middle leave then, too.</summary>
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

    protected override void Refuse(SlotModule_SlotsResponse response)
    {
        ForgetBlock();
        Debug.LogError("SpecialPlayer Corotine != null");
    }

    /// <summary>No reel is covered.</summary>
    void ForgetBlock() => OnBigWinCheck.Raise(new int[Machine.SlotModule_WindowColumnCount]);

    protected override SlotModule_SlotsResponseEvent Shown(SlotModule_SlotsResponse response) =>
        _IsNine && ShowOf(response) == Centre ? OnNineWildStop : _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        ForgetBlock();
        if (response.DllIndex != 0 || ShowOf(response) is not (> 0 and var show))
            return null;
        var name = Array.Find(semvaraSpecialNames, name => name._Key == $"{show}");
        return name._Key is null
            ? null
            : show switch
            {
                Men => Seat(response, name),
                Centre => FillMiddle(response, name),
                LargeDoor => Play3x3Effect(response, name),
                LargestDoor => Play3x4Effect(response, name),
                _ => Announce(response, name),
            };
    }

    static int ShowOf(SlotModule_SlotsResponse response) => response.sp.Int("show_type", 0);

    void Clear(SlotModule_SlotsResponse response, CellEffects men)
    {
        if (response.DllIndex != 1 || men.AreOver)
            return;
        men.EndAll();
        OnReSet.Raise(response);
    }

    /// <summary>Only the entrance of something that is still to come.</summary>
    IEnumerator<Wait> Announce(SlotModule_SlotsResponse response, SemvaraSpecialName name)
    {
        PlayEffectInfo(response, name);
        PlayEffectAudioInfo(name);
        yield return Wait.For(Enter(name));
        yield return Pause(name._SpecialMechanismWildDelayTime);
    }

    IEnumerator<Wait> Enter(SemvaraSpecialName name)
    {
        PlayEntrance(name);
        yield return Wait.For(SeeEntrance(name));
    }

    void PlayEntrance(SemvaraSpecialName name)
    {
        if (PlayEffect(name._SpecialMechanismEffect, _effectRoot) is { } entrance)
            _entrance.Play(entrance);
    }

    IEnumerator<Wait> SeeEntrance(SemvaraSpecialName name)
    {
        yield return Pause(name._SpecialMechanismEffectDelayTime);
        // The reels stop at once, and what they bring must be seen.
        if (IsSkipped)
            _entrance.EndAll();
    }

    /// <summary>A door over three reels falls shut, with one symbol behind it.</summary>
    public IEnumerator<Wait> Play3x3Effect(SlotModule_SlotsResponse response, SemvaraSpecialName name) =>
        Close(response, name, _3x3_Reel, Play3x3WildEffect);

    /// <summary>Plays the great wave over four reels.</summary>
    public IEnumerator<Wait> Play3x4Effect(SlotModule_SlotsResponse response, SemvaraSpecialName name) =>
        Close(response, name, _3x4_Reel, Play3x4WildEffect);

    /// <summary>Takes out what a feature begins with.</summary>
    public Effect? PlayEffect(string name, SceneObject root) => _entrance.Take(name, root, null);

    /// <summary>What the smaller door stirs up where it falls shut.</summary>
    /// <param name="pos">The first reel below it.</param>
    public Effect Play3x3WildEffect(string name, SceneObject root, int pos) => EffectOver(_3x3_Reel, name, root, pos);

    /// <summary>As the larger one does.</summary>
    public Effect Play3x4WildEffect(string name, SceneObject root, int pos) => EffectOver(_3x4_Reel, name, root, pos);

    /// <summary>Says what begins, and lets it be heard.</summary>
    public static void PlayEffectInfo(SlotModule_SlotsResponse response, SemvaraSpecialName name) => name.Info?.OnStart.Raise(response);

    public static void PlayEffectAudioInfo(SemvaraSpecialName name)
    {
        if (name.Info is { effectAudioClips: [var clip, ..] } sounds)
            sounds.OnEffectAudio.Raise(clip);
    }

    /// <summary>One man after the other sits down while the others walk by.</summary>
    IEnumerator<Wait> Seat(SlotModule_SlotsResponse response, SemvaraSpecialName name)
    {
        _Effect_C_Wild_AudioIndex = 0;
        PlayEffectInfo(response, name);
        PlayEffectAudioInfo(name);
        PlayEntrance(name);
        foreach (var cell in CheckWild(RandWildPosTransportation(response.sp.Marks("rand_wild_pos")), 1))
        {
            Seat(_men, PlayRandWildEffect(name._SpecialMechanismWildEffect, _effectRoot, cell), cell, name);
            yield return Pause(name._SpecialMechanismWildDelayTime);
        }

        yield return Wait.For(SeeEntrance(name));
    }

    /// <summary>
    /// Two waves of men sit down in the middle; the one above its centre comes last in each. When all nine have come, their reels stop at
    /// once.
    /// </summary>
    IEnumerator<Wait> FillMiddle(SlotModule_SlotsResponse response, SemvaraSpecialName name)
    {
        const int last = 3;
        (_IsNine, _Effect_C_Wild_AudioIndex) = (false, 0);
        var cells = response.sp.Marks("rand_wild_pos");
        var grid = JiugonggeRankChange(cells);
        PlayEffectInfo(response, name);
        Run(NineEffectAudio(name));
        yield return Wait.For(Enter(name));
        foreach (var wave in (int[][])[CheckWild(grid, 1), CheckWild(grid, 2)])
        {
            foreach (var place in wave.Where(static place => place != last))
            {
                Sit(place);
                yield return Pause(name._SpecialMechanismWildDelayTime);
            }

            if (wave.Contains(last))
                Sit(last);
        }

        if (Array.TrueForAll(grid, static wave => wave > 0))
        {
            StopEffectReel([
                .. RandWildPosTransportation(cells)
                    .Chunk(Machine.SlotModule_ReelSymbolCount)
                    .Select(static reel => Array.TrueForAll(reel, static wave => wave > 0) ? 1 : 0),
            ]);
            // Nobody wants to wait for the outer reels any more.
            _IsNine = _SpinPlayer.Skip = true;
        }

        yield return Wait.Until(() => _IsNineAudioStop || IsSkipped);

        void Sit(int place) => Seat(_nine, PlayWildEffect(name._SpecialMechanismWildEffect, _effectRoot, place), place, name);
    }

    /// <summary>The middle has music of its own, from the first clip to the last.</summary>
    public IEnumerator<Wait> NineEffectAudio(SemvaraSpecialName name)
    {
        _IsNineAudioStop = false;
        foreach (var clip in name.Info?.effectAudioClips ?? [])
        {
            name.Info!.OnEffectAudio.Raise(clip);
            yield return Wait.Seconds(clip.Length);
        }

        _IsNineAudioStop = true;
    }

    /// <summary>Takes out a man for a cell of the window.</summary>
    public Effect? PlayRandWildEffect(string name, SceneObject root, int pos) => Take(_men, name, root, pos);

    /// <summary>Takes out a man for a cell of the middle.</summary>
    public Effect? PlayWildEffect(string name, SceneObject root, int pos) =>
        Take(_nine, name, root, pos + Machine.SlotModule_ReelSymbolCount);

    static Effect? Take(CellEffects men, string name, SceneObject root, int cell)
    {
        men.Root = root;
        return men.Take(name, Machine.SymbolAt(cell).Owner, null);
    }

    void Seat(CellEffects men, Effect? man, int cell, SemvaraSpecialName name)
    {
        if (man is null)
            return;
        man.OnAnimationEnd.Add(() => NineWildAudio(name));
        men.Play(man, cell);
    }

    /// <summary>Each man is heard as he sits down; those beyond the last clip sound like that one.</summary>
    public void NineWildAudio(SemvaraSpecialName name)
    {
        if (name.Info is { wildAudioClips: { Length: > 0 } clips } sounds)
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
        var doors = response.sp.Marks("reel_door_pos");
        var (first, block) = (CheckBigDoorPos(doors, (int)reel.bigReelType), CheckBigWinReel(doors));
        PlayEffectInfo(response, name);
        PlayEffectAudioInfo(name);
        yield return Wait.For(Enter(name));
        PlayDoorAudioInfo(name);
        yield return Wait.For(reel.Fall(first));
        _entrance.Play(landing(name._SpecialMechanismWildEffect, _effectRoot, first));
        StopEffectReel(block);
        SetBigReelPos(reel, first, response);
        yield return Wait.Until(() =>
            Array.TrueForAll(Machine.SlotModule_Reels, below => block[Machine.ColumnOf(below)] == 0 || !below.IsSpin)
        );
        OutFrameOpenMask(block, name);
    }

    public static void PlayDoorAudioInfo(SemvaraSpecialName name)
    {
        if (name.Info is { wildAudioClips: [var fall, ..] } sounds)
            sounds.OnWildAudio.Raise(fall);
    }

    /// <summary>Behind the door lies what the second script shows there.</summary>
    public static void SetBigReelPos(Semvara_BigReelPlayer reel, int index, SlotModule_SlotsResponse response)
    {
        if (response.SCRIPT_DATA_ST is [_, var behind, ..])
            reel.BigSymbol.Rank = ReelTool.TransFormToSymbolRank(behind.symbol[index * Machine.SlotModule_ReelSymbolCount]);
    }

    /// <summary>Nothing may stand out of the reels below it.</summary>
    public static void OutFrameOpenMask(int[] block, SemvaraSpecialName name) =>
        name.Info?.OnReelPos.Raise([.. Enumerable.Range(0, block.Length).Where(place => block[place] == 1)]);

    /// <summary>Stops all that have a 1.</summary>
    public void StopEffectReel(int[] block)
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
