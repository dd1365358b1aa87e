namespace SlotModule;

/// <summary>
/// The cells that turn by themselves while coins are held. Until they are done they take the place of the machine's
/// reels.
/// </summary>
public class HoldSpinReels : MonoSingleton<HoldSpinReels>
{
    /// <summary>What an open cell turns through.</summary>
    static readonly SlotModule_SymbolRank[] Strip =
    [
        .. Enumerable.Range(0, 40).Select(static place => place % 5 is 0 or 3 ? SlotModule_SymbolRank.Jackpot : SlotModule_SymbolRank.None),
    ];

    SlotModule_Reel[] _mainReels = [];

    public SlotModule_Reel[] SlotModule_Reels { get; set; } = [];

    /// <summary>Holds them, and hides the main reels.</summary>
    public SceneObject Cover { get; set; } = null!;

    /// <summary>What is held; the title says which symbols they are.</summary>
    public SlotModule_SymbolRank[] Held { get; set; } = [];

    /// <summary>A respin's result is there.</summary>
    public readonly SlotModule_SlotsResponseEvent _SlotModule_OnSpin = new();

    static SlotsMachine Machine => SlotsMachine.Instance;

    public bool IsPlayed => _mainReels.Length > 0;

    /// <summary>Takes the coins over from the window.</summary>
    public void BonusGameIntoInit(SlotModule_SlotsResponse response)
    {
        Cover.Active = true;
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
        Cover.Active = false;
    }

    /// <summary>Asks for a respin. It takes no bet.</summary>
    public void SlotModule_Spin(double bet) => Machine.Backend.Respin(bet, response =>
        {
            foreach (var reel in SlotModule_Reels)
                reel.ReelStartPos = World.Chance.Range(0, Strip.Length);
            _SlotModule_OnSpin.Raise(response);
        });
}
