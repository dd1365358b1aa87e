using static Zelk.Sheets.BaccaratSheet;

namespace BetGameModule;

/// <summary>Who bets most on a side squeezes its cards.</summary>
public readonly record struct BaccaratPlayerMarkInfo(string uid, int number, double value);

/// <summary>The table's own rules: who squeezes the cards, and what stands beside the limits.</summary>
public sealed class Baccarat_GameController : TableController<Baccarat_GameController>
{
    public readonly SceneEvent OnSpinIdDifferentInit = new();

    readonly RoutineSlot _status;

    public Baccarat_GameController() => _status = new RoutineSlot(this);

    /// <summary>The numbers of the seats that squeeze; -1 for nobody.</summary>
    public int PlayerIndex { get; private set; } = -1;

    public int BankerIndex { get; private set; } = -1;

    public List<BaccaratPlayerMarkInfo> AllPlayerInfo { get; private set; } = [];

    public List<BaccaratPlayerMarkInfo> AllBankerInfo { get; private set; } = [];

    /// <summary>All players' stakes, in the order in which they sit on the screen.</summary>
    public List<double> AllPlayerValue { get; private set; } = [];

    public List<double> AllBankerValue { get; private set; } = [];

    /// <summary>For the scene to note. The round goes on whether its result is shown or not.</summary>
    public bool IsShowSetData { get; set; }

    static List<BetGamePlayerItem> Seats => BetGamePlayerController.Instance.BetGamePlayerDatas;

    public static Baccarat_PokerRank GetCurrentRank(int suit) =>
        suit switch
        {
            2 => Baccarat_PokerRank.Heart,
            3 => Baccarat_PokerRank.Diamond,
            4 => Baccarat_PokerRank.Club,
            _ => Baccarat_PokerRank.Spade,
        };

    public static BaccaratPlayerMarkInfo SetInfo(BetGamePlayerItem playerItem, int index) =>
        new(playerItem.Id, playerItem.Number, playerItem.BetChipList.Find(chip => chip.Index == index)?.Value ?? 0);

    /// <summary>For a step that the table passes at once.</summary>
    public void StartBeginStatus() => _status.Replace(Pass(TableStatus.begin));

    public void StartCelebrateStatus() => _status.Replace(Pass(TableStatus.celebrate));

    public void StopCoro() => _status.Stop();

    public void OnSpinIdInit() => OnSpinIdDifferentInit.Raise();

    /// <summary>They are read in the order banker, player, tie, banker's pair, player's pair.</summary>
    public void SetPayTableBetPosLimit(int[]? posLimit)
    {
        int[] order = [Banker, Player, Tie, BankerPair, PlayerPair];
        for (var i = 0; i < _PayTableFormator.Length; i++)
            if (posLimit?.Length > order[i])
                _PayTableFormator[i].Text = $"≤ {BetGameTipsItem.UnitConversion(posLimit[order[i]])}";
    }

    public static void ShowBetTip() => TipsManager.Instance.StartTipsStatusEvent("bet");

    public static void ShowShowTip()
    {
        if (BetGameTableProxy.Instance.IsFirstGetTableInfo)
            TipsManager.Instance.StartTipsStatusEvent("show");
    }

    public void CheckPlayerBanker()
    {
        (AllPlayerInfo, AllPlayerValue) = StakesOn(Player);
        (AllBankerInfo, AllBankerValue) = StakesOn(Banker);
        BetStopCheckType();
        foreach (var seat in Seats)
            seat.Owner.Get<Baccarat_PlayerMarkController>()?.CheckPlayerBanker(PlayerIndex, BankerIndex);
    }

    /// <summary>Among equal stakes the lowest seat has it.</summary>
    public void BetStopCheckType() =>
        (PlayerIndex, BankerIndex) = (Highest(AllPlayerInfo, AllPlayerValue), Highest(AllBankerInfo, AllBankerValue));

    /// <summary>What the player himself has won, for who comes back when it is known.</summary>
    public void SetSelfTotalWinPoint()
    {
        var number = BetGameSelfProxy.Instance.GetSelfPlayerData()?.Number ?? -1;
        BetGameSelfProxy.Instance.SetPlayerTotalWin(
            Baccarat_TimelineManager.Instance.GameResponse.PrizeOf(number).win_condition?.Sum() ?? 0
        );
    }

    protected override void Created()
    {
        base.Created();
        OnInitialized();
    }

    IEnumerator<Wait> Pass(TableStatus status)
    {
        var passed = GetCurrentStatusEvent(status);
        passed?.EnterEvent.Raise();
        passed?.ExitEvent.Raise();
        yield return Wait.Frame;
    }

    static (List<BaccaratPlayerMarkInfo> ByNumber, List<double> Values) StakesOn(int place)
    {
        var stakes = Seats.FindAll(static seat => seat.HasPerson).ConvertAll(seat => SetInfo(seat, place));
        return ([.. stakes.OrderBy(static info => info.number)], stakes.ConvertAll(static info => info.value));
    }

    static int Highest(List<BaccaratPlayerMarkInfo> stakes, List<double> values) =>
        values.DefaultIfEmpty().Max() is > 0 and var most ? stakes.Find(info => info.value == most).number : -1;
}

/// <summary>Marks a seat that squeezes.</summary>
public sealed class Baccarat_PlayerMarkController : Component
{
    public readonly BoolEvent _Player = new(),
        _Banker = new();

    public int Number { get; set; } = -1;

    public void CheckPlayerBanker(int playerSeatIndex, int bankerSeatIndex)
    {
        _Player.Raise(Number >= 0 && playerSeatIndex == Number);
        _Banker.Raise(Number >= 0 && bankerSeatIndex == Number);
    }
}
