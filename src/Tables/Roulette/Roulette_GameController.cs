using static Zelk.Sheets.RouletteSheet;

namespace BetGameModule;

/// <summary>The table's own rules: when a round may be shown, and what the player's chips cover.</summary>
public sealed class Roulette_GameController : MonoSingleton<Roulette_GameController>
{
    public readonly SceneEvent OnAwake = new(),
        OnInit = new(),
        _BetReady = new();
    public readonly IntEvent _BetCountDown = new(),
        _BetCountDownZero = new();

    /// <summary>What the statuses of the table mean for this game alone.</summary>
    public readonly StatusEvents<TableStatus, TableStatusEvent> _TableStatusEvents = new(static status => new() { Status = status });

    /// <summary>A number that the player's chips cover, and whether they do.</summary>
    public readonly IntBoolEvent OnCovered = new();

    /// <summary>Where the limits stand: from single numbers to halves, columns and dozens before those.</summary>
    public Label[] _PayTableFormator = [];

    /// <summary>A show waits for it.</summary>
    public bool CanPlayShow { get; set; }

    /// <summary>In this round it has been said that the bets are about to close.</summary>
    public bool IsBetReady { get; set; }

    public void OnInitialized() => OnInit.Raise();

    public void StartCurrentStateEvent(string status) => Of(status)?.EnterEvent.Raise();

    public void DoCurrentStateEvent(string status) => Of(status)?.DoEvent.Raise();

    public void StopCurrentStateEvent(string status) => Of(status)?.ExitEvent.Raise();

    /// <summary>Once in a round.</summary>
    public void BetReady()
    {
        if (IsBetReady)
            return;
        IsBetReady = true;
        _BetReady.Raise();
    }

    public void StartBetCountDown(int countTime) => (countTime < 1 ? _BetCountDownZero : _BetCountDown).Raise(countTime);

    public static void ShowTips()
    {
        if (BetGameTableProxy.Instance.Status == TableStatus.show)
            TipsManager.Instance.StartTipsStatusEvent("show");
    }

    /// <summary>Columns and dozens have one limit.</summary>
    public void SetPayTableBetPosLimit(int[] posLimit)
    {
        int[] limits = [.. posLimit.Distinct().Order()];
        for (var i = 0; i < _PayTableFormator.Length; i++)
            if (limits.ElementAtOrDefault(i < _PayTableFormator.Length - 2 ? i : i - 1) is > 0 and var limit)
                _PayTableFormator[i].Text = $"≤ {BetGameTipsItem.UnitConversion(limit)}";
    }

    public static void SetSelfTotalBetPoint(int value) => BetGameSelfProxy.Instance.PlayerTotalBet = value;

    public static void SetSelfTotalWinPoint(int value) => BetGameSelfProxy.Instance.PlayerTotalWin = value;

    /// <summary>While the ball runs everybody sees for which numbers he hopes.</summary>
    public void ConversionRouletteBetChip(List<BetChip> betChips)
    {
        if (BetGameTableProxy.Instance.Status is TableStatus.bet or TableStatus.settle or TableStatus.begin)
            return;
        HashSet<int> covered = [.. betChips.Where(static chip => chip.Value > 0).SelectMany(static chip => Covers[chip.Index])];
        for (var number = 0; number < Numbers; number++)
            OnCovered.Raise(number, covered.Contains(number));
    }

    public void StopAllTipsObject()
    {
        for (var number = 0; number < Numbers; number++)
            OnCovered.Raise(number, false);
    }

    protected override void Created()
    {
        base.Created();
        OnAwake.Raise();
    }

    TableStatusEvent? Of(string status) => _TableStatusEvents.Find(BetGameTableProxy.GetStatus(status));
}

/// <summary>Lights up the numbers that a place covers, while the pointer is over it.</summary>
public sealed class Roulette_BetButtonController : MonoSingleton<Roulette_BetButtonController>
{
    public required TableSpot[] Spots { get; init; }

    public void PointerEnterHighLight(int value) => Light(value, isLit: true);

    public void PointerExitNormalLight(int value) => Light(value, isLit: false);

    void Light(int place, bool isLit)
    {
        if (place < Numbers || place >= Covers.Length)
            return;
        foreach (var number in Covers[place])
            Spots[number].Over(isLit);
    }
}
