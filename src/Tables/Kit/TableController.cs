namespace BetGameModule;

/// <summary>What a table has of its own beside the rounds that all share: the end of the bets, its limits, and when a show may begin.</summary>
public abstract partial class TableController<T> : MonoSingleton<T>
    where T : TableController<T>
{
    public readonly SceneEvent OnAwake = new(),
        OnInit = new(),
        _BetReady = new();

    /// <summary>The seconds that are left for bets.</summary>
    public readonly IntEvent _BetCountDown = new(),
        _BetCountDownZero = new();

    /// <summary>Where the limits are read.</summary>
    public Label[] _PayTableFormator = [];

    /// <summary>In this round it has been said that the bets are about to close.</summary>
    public bool IsBetReady { get; set; }

    /// <summary>A show waits for it.</summary>
    public bool CanPlayShow { get; set; }

    public void OnInitialized() => OnInit.Raise();

    public void StartBetCountDown(int countTime) => (countTime >= 1 ? _BetCountDown : _BetCountDownZero).Raise(countTime);

    /// <summary>Once in a round.</summary>
    public void BetReady()
    {
        if (IsBetReady)
            return;
        IsBetReady = true;
        _BetReady.Raise();
    }

    /// <summary>From now on it hears of the time that is left for bets.</summary>
    public void Follow(TableParts parts)
    {
        var clock = parts.Scene.Find<TableClock>(hiddenToo: true)!;
        clock.OnTime.To(this, static (c, seconds) => c.StartBetCountDown(seconds));
        parts.Table.CountTimesZeroEvent.To(this, static (c, seconds) => c.StartBetCountDown(seconds));
        _BetCountDown.To(clock.LastSeconds, static (l, seconds) => l.ConditionEvent(seconds));
        clock.LastSeconds._OnConditionEvent.To(this, static c => c.BetReady());
        _BetReady.To(clock, static c => c.CallLast());
        parts.On(TableStatus.bet).EnterEvent.To(this, static c => c.IsBetReady = false);
    }

    protected override void Created()
    {
        base.Created();
        OnAwake.Raise();
    }
}
