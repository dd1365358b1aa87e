namespace SlotModule;

/// <summary>Opens the doors that the reels have stopped on: small ones on their cells, and the large one.</summary>
public sealed class Semvara_OpenDoorPlayer : SpinStep
{
    readonly CellEffects _doors = new();
    bool _IsDoorHintStop,
        _ISOpen,
        _OpenSpeed;

    /// <summary>For a window that is worth waiting for, and for any other.</summary>
    public string NormalOpenEffectName = "",
        FastOpenEffectName = "";

    public float _Speed = 2,
        _SlowSpeed = 1;

    public required AudioClip FastOpenAudio { get; init; }

    public required AudioClip NormalOpenAudio { get; init; }

    public required SceneObject _effectRoot
    {
        get => _doors.Root!;
        init => _doors.Root = value;
    }

    public required Semvara_BigReelPlayer[] BigDoors { get; init; }

    /// <summary>What is behind the doors can be seen.</summary>
    public readonly SlotModule_SlotsResponseEvent OnStart = new();

    public SlotModule_SlotsResponseEvent OnStop => _OnStop;

    /// <summary>The doors stir; <see cref="HintStop"/> tells that they have.</summary>
    public readonly SceneEvent OnDoorHint = new();

    public readonly AudioClipEvent OnOpenAudio = new();

    public void HintStop() => _IsDoorHintStop = true;

    /// <summary>A door has been opened to its end.</summary>
    public void OpenAni() => _ISOpen = true;

    /// <summary>Shows what was behind the doors.</summary>
    public static void DllChangeWindowSymbol(SlotModule_SlotsResponse response)
    {
        if (response.SCRIPT_DATA_ST.Length < 2)
            return;
        foreach (
            var (symbol, rank) in Machine
                .SlotModule_GetWindowSymbols()
                .Zip(ReelTool.TransFormToSymbolRank(response.SCRIPT_DATA_ST[1].symbol))
        )
            if (symbol.Rank != rank)
                symbol.Rank = rank;
        foreach (var info in Machine._SlotsMachineOutFrameInfo)
            info._SlotsMachineOutFrame.SlotModule_InitializeOutFrameFromSymbol(Machine.SlotModule_GetWindowSymbols());
    }

    protected override bool IsAlone => true;

    protected override void Refuse(SlotModule_SlotsResponse response) => Debug.LogError("OpenDoorPlayer Corotine != null");

    protected override IEnumerator<Wait> Steps(SlotModule_SlotsResponse response)
    {
        // Also where nothing is to be opened, the reels' hints are seen before the spin goes on.
        _IsDoorHintStop = !OnDoorHint.IsHeard;
        OnDoorHint.Raise();
        yield return Wait.Until(() => _IsDoorHintStop || Machine.Skip);
        // A spin that says nothing of it opens them as the last one did.
        if (response.SCRIPT_DATA_ST[0].sp.Int("door_show_flag") is >= 0 and var speed)
            _OpenSpeed = speed == 1;
        if (response.DllIndex == 0 && response.HasMoreScripts && (response.Has(Scheme.Symbol_Change) || response.Has(Scheme.Symbol_Expand)))
            yield return Wait.For(Open(response));
    }

    IEnumerator<Wait> Open(SlotModule_SlotsResponse response)
    {
        var (cells, large) = (response.Cells(Scheme.Symbol_Change), Array.Find(BigDoors, static door => door.IsClosed));
        var isSeen = false;
        _ISOpen = false;
        if (cells.Length == 0)
            OnStart.Raise(response);
        OnOpenAudio.Raise(_OpenSpeed ? NormalOpenAudio : FastOpenAudio);
        foreach (var cell in cells)
        {
            var behind = Machine.SlotModule_SymbolIdentities[response.Becomes(cell)].Sprite;
            if (_doors.Take(_OpenSpeed ? NormalOpenEffectName : FastOpenEffectName, Machine.SymbolAt(cell).Owner, behind) is not { } door)
                continue;
            (door as AnimationEffect)?.Boost = _OpenSpeed ? _SlowSpeed : _Speed;
            door.OnAnimationEnd.Add(() => isSeen = true);
            door.OnStop.Add(OpenAni);
            _doors.Play(door, cell);
        }

        if (large is not null)
            Run(large.Open());
        if (cells.Length > 0)
        {
            yield return Wait.Until(() => isSeen || _doors.AreOver || Machine.Skip && _doors.PassBy());
            OnStart.Raise(response);
            yield return _doors.Seen(() => _ISOpen);
        }

        yield return Wait.Until(() => large is not { IsClosed: true });
        _doors.EndAll();
    }
}

/// <summary>Stops the reels, and keeps the player waiting for the last one when all before it are full of doors.</summary>
public sealed class Semvara_ListenPlayer : ReelListenPlayer
{
    const int Many = 4;

    /// <summary>Doors stir, and lie still again.</summary>
    public readonly SceneEvent OnHint = new(),
        OnHintStop = new();

    /// <summary>There are too few doors to be waited for: somebody else stops the reels, or <see cref="StopAsUsual"/>.</summary>
    public readonly SlotModule_SlotsResponseEvent OnListenStop = new();

    int[] reelDoor = [];
    bool _isHinting;

    bool HasManyDoors => reelDoor.Count(static door => door > 0) >= Many;

    public override void Play(SlotModule_SlotsResponse response) => ListenPlay(response);

    /// <summary>The reels are to stop.</summary>
    public void ListenPlay(SlotModule_SlotsResponse response)
    {
        if (reelDoor.Length == 0)
            reelDoor = response.sp.Marks("reel_door_pos");
        if (HasManyDoors)
            StopAsUsual(response);
        else
            OnListenStop.Raise(response);
    }

    /// <summary>The reels stop one after the other, and slowly where something is within reach.</summary>
    public void StopAsUsual(SlotModule_SlotsResponse response) => base.Play(response);

    public override bool[] CheckReelListen(SlotModule_SlotsResponse response)
    {
        var (listens, full) = (base.CheckReelListen(response), SlotsMachine.Instance.SlotModule_Reels.Count(static reel => !reel.IsSpin));
        if (!HasManyDoors)
            return listens;
        foreach (var (place, reel) in Spin.ReelsToStop(response).Index())
        {
            listens[place] |= full >= Many;
            if (reel.IsSpin && Array.TrueForAll(reel.FinalSymbols, static cell => cell.Rank == SlotModule_SymbolRank.Five))
                full++;
        }

        return listens;
    }

    /// <summary>A reel has stopped: its doors stir, if it is full of them.</summary>
    public void PlayHintEffect(int orderIndex) => Play(GameProxy.Instance.ShownResponse ?? new(), orderIndex);

    /// <summary>Opens the doors by another response, where the reels have stopped without having been listened to.</summary>
    public void Play(SlotModule_SlotsResponse response, int orderIndex)
    {
        if (_isHinting)
        {
            Debug.LogError("ListenPlayer Corotine != null");
            return;
        }

        var reel = SlotsMachine.Instance.ReelsInOrder[orderIndex];
        var doors = reelDoor.Length > 0 ? reelDoor : response.sp.Marks("reel_door_pos");
        if (doors.ElementAtOrDefault(reel.Place) != 1)
            return;
        _isHinting = true;
        OnHint.Raise();
        foreach (var symbol in reel.GetWindowSymbols())
            symbol.PlayHintEffect();
        _isHinting = false;
    }

    public void CheckHintStop()
    {
        if (SpinPlayer.GetAnimationEffect())
            OnHintStop.Raise();
        else
            Run(AwaitHints());
    }

    public void ResetReelDoor() => reelDoor = [];

    IEnumerator<Wait> AwaitHints()
    {
        yield return Wait.Until(SpinPlayer.GetAnimationEffect);
        OnHintStop.Raise();
    }
}

/// <summary>
/// Which sound a reel's stop has: one of its own for the last two, when most reels are full of what the script marks.
/// </summary>
public sealed class Semvara_SkipStopAudioPlayer : Component
{
    const int Most = 2;

    public Scheme _Scheme = Scheme.Wild_Rand;

    public ReelListenPlayer? reelListenPlayer { get; init; }

    /// <summary>With the reel that stops.</summary>
    public readonly IntEvent _Normal = new(),
        _NormalSpecial = new(),
        _Special = new();

    public bool IsSpecialIng { get; set; }

    public void CheckSpecial(SlotModule_SlotsResponse response)
    {
        if (response.Columns(_Scheme).Length > Most)
            IsSpecialIng = true;
    }

    public void SkipAudio(int reel)
    {
        if (IsSpecialIng && SlotsMachine.Instance.SlotModule_Reels.Count(static other => other.IsSpin) <= Most)
            _Special.Raise(reel);
        else
            (reelListenPlayer is null or { CanSkipStopSpin: true } ? _Normal : _NormalSpecial).Raise(reel);
    }

    public void ResetBool() => IsSpecialIng = false;

    public void SetBool() => IsSpecialIng = true;
}

/// <summary>Lets the doors' hints end before a window is paid that no feature has changed.</summary>
public sealed class Semvara_WaitHintEffect : SpinStep
{
    public SlotModule_SlotsResponseEvent OnStop => _OnStop;

    public SlotModule_SlotsResponseEvent OnPass => _OnPass;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Array.TrueForAll(response.Scheme, static word => (word & Scheme.Score) != 0) ? Await() : null;

    static IEnumerator<Wait> Await()
    {
        yield return Wait.Until(static () => SpinPlayer.GetAnimationEffect() || Machine.Skip);
    }
}

/// <summary>
/// Scatters are larger than their cells. While something is played on them they are as small as all others, so that
/// nothing looks out behind it.
/// </summary>
public sealed class Semvara_NoFlawPlayer : NoFlawPlayer
{
    protected override void Resize(SlotModule_Symbol[] symbols, bool isShown)
    {
        foreach (var symbol in symbols)
        {
            symbol.IsSymbolCanOutFrame = !isShown;
            symbol.SetOutFrame(symbol.Rank);
        }
    }
}
