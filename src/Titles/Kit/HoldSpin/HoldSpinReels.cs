namespace SlotModule;

/// <summary>
/// The cells that turn by themselves while coins are held. Until they are done they take the place of the machine's
/// reels.
/// </summary>
public class HoldSpinReels : MonoSingleton<HoldSpinReels>
{
    SlotModule_Reel[] _mainReels = [];

    public SlotModule_Reel[] SlotModule_Reels { get; set; } = [];

    /// <summary>What an open cell turns through.</summary>
    public SlotModule_SymbolRank[] Strip { get; set; } = [];

    /// <summary>Holds them, and hides the main reels.</summary>
    public SceneObject Cover { get; set; } = null!;

    /// <summary>What is held; the title says which symbols they are.</summary>
    public SlotModule_SymbolRank[] Held { get; set; } = [];

    /// <summary>What each of the machine's reels has shown last: in bets, or a jackpot's kind.</summary>
    public Dictionary<int, List<int>> GameMagnificationInfo { get; set; } = [];

    /// <summary>Respins take no bet.</summary>
    public bool FreeSpin { get; set; } = true;

    /// <summary>They do, and the player has less: with what he has.</summary>
    public readonly DoubleEvent _OnOutOfCoins = new();

    /// <summary>A respin's result is there.</summary>
    public readonly SlotModule_SlotsResponseEvent _SlotModule_OnSpin = new();

    static SlotsMachine Machine => SlotsMachine.Instance;

    public bool IsPlayed => _mainReels.Length > 0;

    /// <summary>Off, the cells of a column turn through their strip as one reel does, one behind the other.</summary>
    protected virtual bool StartsAnywhere => true;

    /// <summary>Takes the coins over from the window.</summary>
    public void BonusGameIntoInit(SlotModule_SlotsResponse response)
    {
        Cover.Active = true;
        // What lands from now on is not what the reels have shown.
        var known = GameMagnificationInfo;
        HoldSpinData.Instance.SaveVelmiraMagnificationInfo();
        GameMagnificationInfo = known.ToDictionary(static reel => reel.Key, static reel => reel.Value.ToList());
        (_mainReels, Machine.SlotModule_Reels) = (Machine.SlotModule_Reels, SlotModule_Reels);
        RandEngineProxy.Instance.GameSlotType = HoldSpinData.Instance.IntoSlotType;
        RandEngineProxy.Instance._useSlotResult = true;
        foreach (var reel in SlotModule_Reels)
        {
            reel.SlotModule_SingleReelParameter ??= new SlotModule_SingleReelParameter
            {
                SlotModuleReelRankInfos = [new(new SlotModule_ReelRankMode(Strip))],
            };
            var cell = response.WindowSymbolAndAttachementRanks.ElementAtOrDefault(reel.Place);
            reel.Initialize([Held.Contains(cell.Rank) && HoldSpinData.Instance.At(reel.Place).Roll > 0 ? cell : default], default);
            reel.BottonSymbol = default;
        }
    }

    /// <summary>Gives the window back to the reels.</summary>
    public void BonusGameExit()
    {
        if (!IsPlayed)
            return;
        (Machine.SlotModule_Reels, _mainReels) = (_mainReels, []);
        RandEngineProxy.Instance.GameSlotType = HoldSpinData.Instance.ExitSlotType;
        HoldSpinData.Instance.LoadVelmiraMagnificationInfo();
        Cover.Active = false;
    }

    /// <summary>Asks for a respin.</summary>
    public void SlotModule_Spin(double bet)
    {
        var credit = PlayerProxy.Instance.PlayerScoreCredit;
        if (!FreeSpin && credit < bet)
        {
            _OnOutOfCoins.Raise(credit);
            return;
        }

        Machine.Backend.Respin(bet, SlotModule_OnResponse);
    }

    void SlotModule_OnResponse(SlotModule_SlotsResponse response)
    {
        if (StartsAnywhere)
            foreach (var reel in SlotModule_Reels)
                reel.ReelStartPos = World.Chance.Range(0, Strip.Length);
        if (!FreeSpin)
            PlayerProxy.Instance.SubtractPlayerCredit(-response.Bet);
        _SlotModule_OnSpin.Raise(response);
    }
}

/// <summary>Stops the cells that turn, one after the other.</summary>
public class HoldSpinStop : Component
{
    public SpinPlayer _SpinPlayer { get; set; } = null!;

    /// <summary>For a player in a hurry all stop at once.</summary>
    public bool CanSkipStopSpin { get; set; } = true;

    /// <summary>A cell is told to stop, and has had its time to.</summary>
    public readonly IntEvent _StopReelSpinSkip = new(),
        _ReelStop = new();

    public void Play(SlotModule_SlotsResponse response) => Run(Stop());

    IEnumerator<Wait> Stop()
    {
        foreach (var reel in SlotsMachine.Instance.ReelsInOrder)
        {
            var isQuick = _SpinPlayer.Skip && CanSkipStopSpin;
            if (!isQuick)
                yield return Wait.Until(() => reel.IsKeep || !reel.IsSpin);
            if (!reel.IsSpin)
                continue;
            _StopReelSpinSkip.Raise(reel.OrderIndex);
            reel.StopSpin();
            if (isQuick)
                continue;
            yield return _SpinPlayer.Pause(_SpinPlayer._StopSpinDuration);
            _ReelStop.Raise(reel.OrderIndex);
        }
    }
}
