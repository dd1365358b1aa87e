using Zelk.Sheets;

namespace SlotModule;

/// <summary>What a reel of the machine has shown last: in bets, or a jackpot's kind.</summary>
public record MagnificationInfo(int reelOrderIndex, List<int> MagnificationList);

/// <summary>
/// The cells that turn by themselves while coins are held. Until they are done they take the place of the machine's
/// reels.
/// </summary>
public partial class HoldSpinReels : MonoSingleton<HoldSpinReels>
{
    SlotModule_Reel[] _mainReels = [];

    public SlotModule_Reel[] SlotModule_Reels { get; set; } = [];

    public SlotModule_Reel[] SlotModuleReels => SlotModule_Reels;

    /// <summary>What an open cell turns through.</summary>
    public SlotModule_SymbolRank[] Strip { get; set; } = [];

    /// <summary>Holds them, and hides the main reels.</summary>
    public SceneObject Cover { get; set; } = null!;

    /// <summary>What is held; the title says which symbols they are.</summary>
    public SlotModule_SymbolRank[] Held { get; set; } = [];

    /// <summary>One for each reel that has turned: of the machine's, or of the cells while these are played.</summary>
    public List<MagnificationInfo> GameMagnificationInfo { get; set; } = [];

    /// <summary>Lays the machine's strips on them.</summary>
    public HoldSpinReelsSet? ReelsSet { get; set; }

    /// <summary>Respins take no bet.</summary>
    public bool FreeSpin { get; set; }

    /// <summary>The player has less than a spin costs: with what he has.</summary>
    public readonly DoubleEvent _OnOutOfCoins = new();

    public DoubleEvent OnOutOfCoins => _OnOutOfCoins;

    /// <summary>The respins can be played on.</summary>
    public readonly SceneEvent _OnStart = new();

    /// <summary>A respin's result is there.</summary>
    public readonly SlotModule_SlotsResponseEvent _SlotModule_OnSpin = new();

    public SlotModule_SlotsResponseEvent SlotModuleOnSpin => _SlotModule_OnSpin;

    /// <summary>For the scene alone: nothing is seen above the cells.</summary>
    public int[] OnFinalTopSymbol { get; set; } = [];

    static SlotsMachine Machine => SlotsMachine.Instance;

    public bool IsPlayed => _mainReels.Length > 0;

    /// <summary>Off, the cells of a column turn through their strip as one reel does, one behind the other.</summary>
    protected virtual bool StartsAnywhere => true;

    public List<int>? MagnificationOf(int reel) => GameMagnificationInfo.Find(info => info.reelOrderIndex == reel)?.MagnificationList;

    /// <summary>The title's own record.</summary>
    public virtual MagnificationInfo Remembered(int reel, List<int> worths) => new(reel, worths);

    /// <summary>Where nobody gives it any, its reels are those that hang below it.</summary>
    protected override void Created()
    {
        base.Created();
        if (SlotModule_Reels.Length == 0)
            SlotModule_Reels = [.. Owner.FindAll<SlotModule_Reel>()];
    }

    protected override void Started() => _OnStart.Raise();

    /// <summary>Takes the coins over from the window.</summary>
    public void TakeOver(SlotModule_SlotsResponse response)
    {
        Cover.Active = true;
        HoldSpinData.Instance.SaveVelmiraMagnificationInfo();
        ReelsSet?.Take(Machine.SlotModule_Reels);
        (_mainReels, Machine.SlotModule_Reels) = (Machine.SlotModule_Reels, SlotModule_Reels);
        RandEngineProxy.Instance._useSlotResult = true;
        foreach (var reel in SlotModule_Reels)
            reel.SlotModule_SingleReelParameter ??= new SlotModule_SingleReelParameter
            {
                SlotModuleReelRankInfos = [new(new SlotModule_ReelRankMode(Strip))],
            };
        SlotModule_Initialize([
            .. response.WindowSymbolAndAttachementRanks.Select(
                (cell, place) => Held.Contains(cell.Rank) && HoldSpinData.Instance.At(place).Roll > 0 ? cell : default
            ),
        ]);

        ReelsSet?.ReelsDataSet();
    }

    /// <summary>Gives the window back to the reels.</summary>
    public void GiveBack()
    {
        if (!IsPlayed)
            return;
        (Machine.SlotModule_Reels, _mainReels) = (_mainReels, []);
        HoldSpinData.Instance.LoadVelmiraMagnificationInfo();
        Cover.Active = false;
    }

    /// <summary>Asks for a respin at the player's bet.</summary>
    public void SlotModule_Spin() => SlotModule_Spin(PayTable.Instance.Bet);

    /// <summary>At that of the spin that has brought it.</summary>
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

    /// <summary>Where a strip begins, for example.</summary>
    public static int RandScoreSet(int RandRangeMin, int RandRangeMax) => World.Chance.Range(RandRangeMin, RandRangeMax);

    public void SlotModule_OnResponse(SlotModule_SlotsResponse response)
    {
        var told = Machine.Backend;
        // One for each cell, or for each column.
        var isEach = told.ReelIndex.Length == SlotModule_ReelCount;
        Lay(told.ReelIndex, told.ReelMode, told.ReelStartPos, told.ReelMaxRange, isEach ? 1 : SlotModule_WindowRowCount);
        if (StartsAnywhere && !isEach)
            foreach (var reel in SlotModule_Reels)
                reel.ReelStartPos = RandScoreSet(0, Strip.Length);
        if (!FreeSpin)
            PlayerProxy.Instance.SubtractPlayerCredit(-response.Bet);
        _SlotModule_OnSpin.Raise(response);
    }

    /// <summary>Gives so many cells after each other the same strip: they turn through it one behind the other.</summary>
    public void Lay(int[] index, int[] mode, int[] start, int[] range, int cells)
    {
        for (var cell = 0; cell < SlotModule_Reels.Length && cell / cells < index.Length; cell++)
        {
            var (reel, (place, row)) = (SlotModule_Reels[cell], Math.DivRem(cell, cells));
            (reel.ReelIndex, reel.ReelMode) = (index[place], mode.ElementAtOrDefault(place));
            (reel.ReelStartPos, reel.ReelMaxRange) = (Math.Max(0, start.ElementAtOrDefault(place) - row), range.ElementAtOrDefault(place));
        }
    }
}

/// <summary>Lets the cells turn that hold nothing.</summary>
public class HoldSpinTurn : SpinPlayer
{
    /// <summary>The reels have turned long enough; whoever hears it stops them.</summary>
    public SlotModule_SlotsResponseEvent _OnReelStop => _OnListen;

    public override int ReelCount => HoldSpinReels.Instance.SlotModule_ReelCount;

    public override int ReelSymbolCount => HoldSpinReels.Instance.SlotModule_ReelSymbolCount;

    public override int WindowRowCount => HoldSpinReels.Instance.SlotModule_WindowRowCount;

    public override int WindowColumnCount => HoldSpinReels.Instance.SlotModule_WindowColumnCount;
}

/// <summary>Stops the cells that turn, one after the other.</summary>
public class HoldSpinStop : Component
{
    public SpinPlayer _SpinPlayer { get; set; } = null!;

    /// <summary>For a player in a hurry all stop at once. Off, each takes its time for him, too.</summary>
    public bool CanSkipStopSpin { get; set; } = true;

    /// <summary>A cell is told to stop, and has had its time to.</summary>
    public readonly IntEvent _StopReelSpinSkip = new(),
        _ReelStop = new();

    public void Play(SlotModule_SlotsResponse response) => Run(Stop());

    IEnumerator<Wait> Stop()
    {
        foreach (var reel in SlotsMachine.Instance.ReelsInOrder)
        {
            if (!reel.IsSpin)
                continue;
            var isQuick = _SpinPlayer.Skip && CanSkipStopSpin;
            if (!isQuick)
                yield return Wait.Until(() => reel.IsKeep || !reel.IsSpin);
            if (reel.IsSpin)
            {
                _StopReelSpinSkip.Raise(reel.OrderIndex);
                reel.StopSpin();
                if (isQuick)
                    continue;
                yield return CanSkipStopSpin
                    ? _SpinPlayer.Pause(_SpinPlayer._StopSpinDuration)
                    : Wait.Seconds(_SpinPlayer._StopSpinDuration);
            }

            _ReelStop.Raise(reel.OrderIndex);
        }
    }
}

/// <summary>The cells of a column turn through its strip, one behind the other, from where it stood.</summary>
public class HoldSpinReelsSet : Component
{
    /// <summary>One for each column of the window.</summary>
    public int[] ReelIndex { get; set; } = [];

    public int[] ReelMode { get; set; } = [];

    public int[] ReelStartPos { get; set; } = [];

    public int[] ReelMaxRange { get; set; } = [];

    /// <summary>What else a scene keeps of the same result: its window, what lies on that, and its scripts.</summary>
    public SlotModule_SymbolAndAttachementRank[] GetDllWindowRank { get; set; } = [];

    public int[] OnJackpotPos { get; set; } = [];

    public SCRIPT_DATA_ST[] SCRIPT_DATA_ST { get; set; } = [];

    /// <summary>Reads it off the machine's own reels.</summary>
    public void Take(SlotModule_Reel[] columns) =>
        (ReelIndex, ReelMode, ReelStartPos, ReelMaxRange) = (
            [.. columns.Select(static reel => reel.ReelIndex)],
            [.. columns.Select(static reel => reel.ReelMode)],
            [.. columns.Select(static reel => reel.ReelStartPos)],
            [.. columns.Select(static reel => reel.ReelMaxRange)]
        );

    public void ReelsDataSet() =>
        HoldSpinReels.Instance.Lay(ReelIndex, ReelMode, ReelStartPos, ReelMaxRange, HoldSpinReels.Instance.SlotModule_WindowRowCount);

    /// <summary>The modes stay as they are.</summary>
    public void ClearSimpleData()
    {
        (ReelIndex, ReelStartPos, ReelMaxRange) = ([], [], []);
        (GetDllWindowRank, OnJackpotPos, SCRIPT_DATA_ST) = ([], [], []);
    }
}

/// <summary>A reel that begins to turn takes what lies behind its window along.</summary>
public class HoldSpinBackSymbols : Component
{
    /// <summary>Large symbols over the machine's reels, where the title has such.</summary>
    public SlotModule_Reel[] _SlotmachineOutFrame { get; set; } = [];

    public void BackSymbolInit(int ReelIndex)
    {
        var (phase, cells) = (RandEngineProxy.Instance.GameSlotType, HoldSpinReels.Instance.SlotModule_Reels);
        if (phase == SlotType.BonusGame && ReelIndex < cells.Length)
            cells[ReelIndex].BackSymbols = cells[ReelIndex].BackSymbols;
        else if (phase is SlotType.MainGame or SlotType.FreeGame && ReelIndex < _SlotmachineOutFrame.Length)
            _SlotmachineOutFrame[ReelIndex].BackSymbols = SlotsMachine.Instance.SlotModule_Reels[ReelIndex].BackSymbols;
    }
}

/// <summary>In how many parts the bet falls at one of its levels.</summary>
public record CustomizedLines(int SubBetLevel, int BetLine);

/// <summary>Tells an engine on this machine in how many parts the bet falls.</summary>
public class HoldSpinCustomize : Component
{
    /// <summary>By the bet's place.</summary>
    public CustomizedLines[] Velmira_Customize { get; set; } = [];

    public static T[] Of<T>(SlotSheet sheet, Func<int, int, T> line) =>
        [.. Enumerable.Range(0, Rooms.All.Max(room => sheet.BetsIn(room).Length)).Select(level => line(level, sheet.Parts))];

    public void SetMaxLineNum()
    {
        if (Velmira_Customize.Length == 0)
            Debug.LogError("若使用RandEngineProxy的Costomiz，則Velmira_Customize 不可為空");
        else
            RandEngineProxy.Instance.RandomEngine.max_line_num = Velmira_Customize[PlayerProxy.Instance.ChildBetLevel].BetLine;
    }
}

/// <summary>One of several things among which the player chooses what he is given.</summary>
public class HoldSpinSelectItem : Component
{
    /// <summary>The item's place among those from which the player chooses.</summary>
    public int _selectItemIndex { get; set; } = -1;

    /// <summary>With that place: the player has chosen it.</summary>
    public readonly IntEvent _NextRoundResult = new();

    public required PickBoard Board { get; init; }

    public void SelectObj() => _NextRoundResult.Raise(_selectItemIndex);

    public IEnumerator<Wait> PlaySelect(int addNum) => Board.Reveal(_selectItemIndex, addNum);

    public IEnumerator<Wait> PlayNonSelect(int addNum) => Board.Reveal(_selectItemIndex, addNum, isLeftOver: true);
}
