namespace BetGameModule;

/// <summary>Where a machine's results come from.</summary>
public enum BetBackendType
{
    Client,
    Dll,
    Server,
}

/// <param name="MainCount">How many places the game has.</param>
/// <param name="BaccaratCount">How many places beside the game follow them.</param>
public sealed record BetModuleGameParameter(string GameID = "", int MainCount = 0, int BaccaratCount = 0);

/// <summary>The chips of one bet level.</summary>
public readonly record struct BetArray(double[] SubBet);

public sealed class BetModulePayTableParameter
{
    public BetArray[] Bets { get; set; } = [];
}

/// <summary>A machine at which one bets chips on places and plays alone.</summary>
public sealed class BetMachine : MonoSingleton<BetMachine>
{
    public bool _isNotBetToPlay;

    /// <summary>So many plays in a row may have no bet; below zero there is no such limit.</summary>
    public int _isNotBetMaxCount = -1;

    public readonly SceneEvent _Awake = new(),
        _BetModule_OnSpin = new(),
        _OnNoBetEvent = new(),
        _OutOfCoinsEvent = new(),
        _OnIsNotBetMaxCount = new();

    /// <summary>The server is asked for a play.</summary>
    public readonly SceneEvent _OnAsked = new();

    int _NoBetCount;
    double _asked;

    public BetBackendType _BetBackendType { get; init; } = BetBackendType.Dll;

    /// <summary>Results come from a developer's engine.</summary>
    public bool IsLocal => _BetBackendType == BetBackendType.Dll;

    public required BetModuleGameParameter BetModuleGameParameter { get; init; }

    public ServerBetGameBackend? _ServerBetGameBackend { get; private set; }

    public DllBetGameBackend? _DllBetGameBackend { get; private set; }

    /// <summary>What was bet last, place by place.</summary>
    public List<int> CurrentBetArray { get; private set; } = [];

    public bool IsSpin { get; set; }

    public string GameId => BetModuleGameParameter.GameID;

    static BetGameSelfProxy Own => BetGameSelfProxy.Instance;

    static bool IsFree => BetGameSelfBetController.Instance.IsFreeSpin;

    public void GameSpin()
    {
        if (IsSpin)
            return;
        IsSpin = true;
        var bet = Own.PlayerTotalBet;
        if (bet <= 0 && !_isNotBetToPlay)
        {
            WindowManager.Instance.Alert(Wording.Of("BET0031"));
            Stay(_OnNoBetEvent);
            return;
        }

        _NoBetCount = bet <= 0 ? _NoBetCount + 1 : 0;
        if (_isNotBetMaxCount >= 0 && _NoBetCount > _isNotBetMaxCount)
        {
            Stay(_OnIsNotBetMaxCount);
            return;
        }

        var (bets, places) = (BetGameBetManager.Instance, BetModuleGameParameter);
        bets.GameSpinBet();
        CurrentBetArray = [.. bets.MainBetCondition, .. bets.BaccaratBetCondition];
        if (bets.MainBetCondition.Count != places.MainCount)
            Debug.LogError(
                $"[BetMachine] Call API MainCount Error , mainBetCondition Count :{bets.MainBetCondition.Count} , GameParameterCount : {places.MainCount}"
            );
        if (bets.BaccaratBetCondition.Count != places.BaccaratCount)
            Debug.LogError(
                $"[BetMachine] Call API BaccaratCount Error , baccaratBetCondition Count :{bets.BaccaratBetCondition.Count} , GameParameterCount : {places.BaccaratCount}"
            );
        if (!IsFree && bet > PlayerProxy.Instance.Chip + PlayerProxy.Instance.Gold)
        {
            Stay(_OutOfCoinsEvent);
            return;
        }

        _OnAsked.Raise();
        int[] main = [.. bets.MainBetCondition],
            side = [.. bets.BaccaratBetCondition];
        // Who changes his chips while the answer is under way pays what he has played.
        _asked = bet;
        _ServerBetGameBackend?.Request(main, side, BetModule_OnSpin);
        _DllBetGameBackend?.CallDll(main, side, BetModule_OnSpin);
    }

    /// <summary>The play that was asked for is there.</summary>
    public void BetModule_OnSpin(bool isApiDone)
    {
        if (isApiDone)
        {
            // What nobody pays costs nothing either.
            if (!IsFree && _BetBackendType == BetBackendType.Server)
                PlayerProxy.Instance.SubtractPlayerCredit(-_asked);
            _BetModule_OnSpin.Raise();
        }

        IsSpin = false;
    }

    protected override void Started()
    {
        if (_BetBackendType == BetBackendType.Server && (_ServerBetGameBackend = Owner.Get<ServerBetGameBackend>()) is null)
            Debug.LogError("請在BetMachine掛上ServerBetGameBackend!");
        if (_BetBackendType == BetBackendType.Dll && (_DllBetGameBackend = Owner.Get<DllBetGameBackend>()) is null)
            Debug.LogError("請在BetMachine掛上DllBetGameBackend!");
        _Awake.Raise();
    }

    /// <summary>Nothing is played, and whoever hears why can't play at once.</summary>
    void Stay(SceneEvent why)
    {
        why.Raise();
        IsSpin = false;
    }
}

/// <summary>The player's chips on a machine: what lies where, the same again, and nothing.</summary>
public sealed class BetGameBetManager : MonoSingleton<BetGameBetManager>
{
    /// <summary>The server is about to be asked: what lies there by now counts as taken.</summary>
    public readonly SceneEvent _OnSuccessEvent = new();

    public readonly SceneEvent _OnCanUseAutoBet = new(),
        _OnUseAutoBet = new(),
        _OnStopAutoBet = new(),
        _OnClear = new();
    public readonly BetChipListEvent _BetChipListEvent = new();

    /// <summary>What lies on the places of the game, and on those beside it.</summary>
    public List<int> MainBetCondition { get; set; } = [];

    public List<int> BaccaratBetCondition { get; set; } = [];

    static BetGameSelfProxy Own => BetGameSelfProxy.Instance;

    static BetGameSelfBetController Bets => BetGameSelfBetController.Instance;

    public void GameSpinBet()
    {
        if (BetMachine.Instance._BetBackendType == BetBackendType.Server)
            _OnSuccessEvent.Raise();
        else
            TakeStakes();
        var places = BetMachine.Instance.BetModuleGameParameter;
        if (places.MainCount > 0)
            MainBetCondition = [.. Enumerable.Range(0, places.MainCount).Select(On)];
        if (places.BaccaratCount > 0)
            BaccaratBetCondition = [.. Enumerable.Range(places.MainCount, places.BaccaratCount).Select(On)];

        static int On(int place) => (int)Math.Round(Own.TempBetChipList.Where(chip => chip.Index == place).Sum(static chip => chip.Value));
    }

    /// <summary>The round's stakes are those that lie there.</summary>
    public static void TakeStakes()
    {
        Own.ClearTempBetChipList();
        Own.AddTempBetChipList(Bets.SelfBetChipArray);
    }

    /// <summary>More chips on their places.</summary>
    public void Put(List<BetChip> chips)
    {
        Bets.SetBetChipValue([
            .. Bets
                .SelfBetChipArray.Concat(chips)
                .GroupBy(static chip => chip.Index)
                .Select(static place => new BetChip { Index = place.Key, Value = place.Sum(static chip => chip.Value) }),
        ]);
    }

    public void UsePreBetChipList()
    {
        if (!CanPay(Own.PreBetChipList))
            BetMachine.Instance._OutOfCoinsEvent.Raise();
        else
            Repeat(Own.PreBetChipList);
    }

    public void UseAutoBetCheck() => (CanPay(Own.AutoBetChipList) ? _OnCanUseAutoBet : BetMachine.Instance._OutOfCoinsEvent).Raise();

    public void UseAutoBet()
    {
        if (!CanPay(Own.AutoBetChipList))
        {
            _OnStopAutoBet.Raise();
            BetMachine.Instance._OutOfCoinsEvent.Raise();
            return;
        }

        Repeat(Own.AutoBetChipList);
        _OnUseAutoBet.Raise();
    }

    public static void CheckSpecialBtn() => Bets.CheckSpecialBtn();

    public void ClearBet()
    {
        _OnClear.Raise();
        Bets.SetBetChipValue([.. Bets.SelfBetChipArray.Select(static chip => new BetChip { Index = chip.Index })]);
        Own.ClearTempBetChipList();
    }

    static bool CanPay(List<BetChip> stakes) =>
        Bets.IsFreeSpin || stakes.Sum(static chip => chip.Value) <= PlayerProxy.Instance.Chip + PlayerProxy.Instance.Gold;

    /// <summary>Of what has lain on a place only the sum is known. The fewest chips make it again.</summary>
    static IEnumerable<BetChip> InChips(BetChip stake)
    {
        var left = stake.Value;
        foreach (var value in Own.GameBetList.Where(static value => value > 0).OrderDescending())
            for (; left >= value; left -= value)
                yield return new BetChip { Index = stake.Index, Value = value };
    }

    void Repeat(List<BetChip> stakes)
    {
        List<BetChip> chips = [.. stakes.SelectMany(InChips)];
        foreach (var chip in chips)
            Bets.SetGameBetAreaBetArray(chip);
        _BetChipListEvent.Raise(chips);
        CheckSpecialBtn();
    }
}

/// <summary>Gives the chip selector the chips of the player's bet level, and the table its limit.</summary>
public sealed class BetBetLevelControl : Component
{
    /// <summary>The chips to choose from.</summary>
    public required BetGameBetCoinGroup betGameBetCoinGroup { get; init; }

    /// <summary>The table takes so many of the largest chip.</summary>
    public required int _BetMagnification;

    /// <summary>Also where the results come from the server.</summary>
    public bool isInitialize;

    public readonly IntArrEvent _OnBetArray = new();

    readonly RoutineSlot _setUp;

    public BetBetLevelControl() => _setUp = new RoutineSlot(this);

    public static int BetLevel => PlayerProxy.Instance.BetLevel;

    public void Initialized() => _setUp.Replace(SetUp());

    public void SetTotalMaxValue(int[] betArray) =>
        BetGameSelfBetController.Instance.TotalMaxValue = (double)betArray.Max() * _BetMagnification;

    /// <summary>As soon as the selector knows its buttons.</summary>
    IEnumerator<Wait> SetUp()
    {
        if (betGameBetCoinGroup.Owner.ActiveInTree && betGameBetCoinGroup.BetGameBetItemLists.Count == 0)
            yield return Wait.Until(() => betGameBetCoinGroup.BetGameBetItemLists.Count > 0);
        var levels = BetRandEngineProxy.Instance._PayTableParameter.Bets;
        if (levels.Length == 0)
            yield break;
        int[] chips = [.. levels[Math.Clamp(BetLevel, 0, levels.Length - 1)].SubBet.Select(static chip => (int)Math.Round(chip))];
        _OnBetArray.Raise(chips);
        var machine = BetMachine.Instance;
        if (machine.IsLocal || isInitialize && machine._BetBackendType == BetBackendType.Server)
            SetTotalMaxValue(chips);
    }
}
