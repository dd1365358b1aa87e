/*
 * Holds one seat's PlayerData and raises events for the views as its properties are set. SetData
 * is the main way in: it takes over the whole object, then sends its values through the properties
 * in an order that later steps rely on, since Id decides IsMySelf and Number decides the place.
 * While a round's result is being shown, new amounts wait in tempGold and tempChip until
 * StartScoreWash. The place itself comes from BetGameSeatOrder, which CheckSeatOrder calls when
 * another player has sat down. RemovePlayer empties the seat and forgets what was waiting.
 */
namespace BetGameModule;

/// <summary>A seat, and everything that its views show of the player in it.</summary>
public sealed class BetGamePlayerItem : Component
{
    /// <summary>What happens when the seat comes to a place around the table.</summary>
    public sealed class SeatEvent
    {
        public int SeatIndex;
        public readonly IntEvent _DoEvent = new();
    }

    public readonly StatusEvents<PlayerStatus, PlayerStatusEvent> _PlayerStatusEvents = new(static status => new() { Status = status });
    public readonly SceneEvent _OnInitialEvent = new(),
        _HasPersonEvent = new(),
        _HasNotPersonEvent = new();
    public readonly StringEvent _IdEvent = new(),
        _NameEvent = new(),
        _AvatarEvent = new();
    public readonly SpriteEvent _OnColorFrameEvent = new();
    public readonly DoubleEvent _GoldEvent = new(),
        _ChipEvent = new(),
        _TotalValueEvent = new(),
        _TotalBetEvent = new();
    public readonly IntEvent _NumberEvent = new();
    public readonly BoolEvent _IsMyselfEvent = new(),
        _AutoBetEvent = new(),
        _IsReadyEvent = new(),
        _IsReserveEvent = new(),
        _ButtonActiveEvent = new();

    /// <summary>Whether the player has no part in this round.</summary>
    public readonly BoolEvent _IsWatchEvent = new();

    /// <summary>The stakes of the player with that uid have changed.</summary>
    public readonly StringEvent _UpdateBetTipsEvent = new();

    public readonly CannedMsgDataEvent _OnCannedMsgDataEvent = new();
    public readonly StringEvent _OpenProfileEvent = new();

    public SeatEvent[] _SeatEvents = [];

    /// <summary>The seat's frame by its colour; the player's own has a letter more.</summary>
    public Func<string, Sprite?> _ColorFrameParameter = static _ => null;

    /// <summary>Held back until the round has been shown; -1 for nothing.</summary>
    double tempGold = -1,
        tempChip = -1;

    /// <summary>
    /// The Id at the last CheckSeatOrder. While it differs from Id, the player counts as a newcomer
    /// whose seat has still to be placed.
    /// </summary>
    string preId = "";

    public PlayerData playerData { get; private set; } = new();

    /// <summary>The player himself sits here.</summary>
    public bool IsMySelf
    {
        get;
        set
        {
            if (field != value)
                _IsMyselfEvent.Raise(field = value);
        }
    }

    /// <summary>Nobody but the player himself may sit here.</summary>
    public bool IsObjectMySelf { get; set; }

    /// <summary>The seat's place on the screen.</summary>
    public int SeatIndex
    {
        get;
        set
        {
            field = value;
            Array.Find(_SeatEvents, entry => entry.SeatIndex == value)?._DoEvent.Raise(value);
        }
    } = -1;

    public bool HasPerson
    {
        get => Id.Length > 0;
        set => (value ? _HasPersonEvent : _HasNotPersonEvent).Raise();
    }

    public bool IsReady
    {
        get;
        set => _IsReadyEvent.Raise(field = value);
    }

    public bool IsReserve
    {
        get;
        set => _IsReserveEvent.Raise(field = value);
    }

    public string Id
    {
        get => playerData.Id;
        set
        {
            _IdEvent.Raise(playerData.Id = value);
            // IsMySelf is settled before HasPerson raises its event, so listeners there can
            // already ask whose seat it is.
            if (PlayerProxy.IsExist())
                IsMySelf = value.Length > 0 && value == PlayerProxy.Instance.Id;
            HasPerson = value.Length > 0;
        }
    }

    public string Name
    {
        get => playerData.Name;
        set
        {
            if (value.Length > 0)
                _NameEvent.Raise(playerData.Name = value);
        }
    }

    public string Color
    {
        get => playerData.Color;
        set
        {
            if (value.Length == 0)
                return;
            // "Red" becomes "RedM" on the player's own seat, and "RedM" stays as it is. The check
            // matters because the result is written back into playerData, which may come in again.
            playerData.Color = IsObjectMySelf && !value.EndsWith('M') ? $"{value}M" : value;
            if (_ColorFrameParameter(playerData.Color) is { } frame)
                _OnColorFrameEvent.Raise(frame);
        }
    }

    public string Avatar
    {
        get => playerData.Avatar;
        set => _AvatarEvent.Raise(playerData.Avatar = value);
    }

    public double Gold
    {
        get => playerData.Gold;
        set
        {
            _GoldEvent.Raise(playerData.Gold = value);
            _TotalValueEvent.Raise(Chip + Gold);
        }
    }

    public double Chip
    {
        get => playerData.Chip;
        set
        {
            _ChipEvent.Raise(playerData.Chip = value);
            _TotalValueEvent.Raise(Chip + Gold);
        }
    }

    public double TotalBet
    {
        get => playerData.TotalBet;
        set
        {
            _TotalBetEvent.Raise(playerData.TotalBet = value);
            if (IsMySelf)
                BetGameSelfProxy.Instance.PlayerTotalBet = value;
        }
    }

    public int Number
    {
        get => playerData.Number;
        set => _NumberEvent.Raise(playerData.Number = value);
    }

    public bool AutoBet
    {
        get => playerData.AutoBet;
        set => _AutoBetEvent.Raise(playerData.AutoBet = value);
    }

    public List<BetChip> BetChipList
    {
        get => playerData.BetChipList;
        set
        {
            playerData.BetChipList = value;
            _UpdateBetTipsEvent.Raise(Id);
        }
    }

    public PlayerStatus Status
    {
        get => playerData.Status;
        set
        {
            // A kept seat stays kept, whatever the round does.
            if (value == PlayerStatus.Reset && Status == PlayerStatus.Reserve)
                return;
            _PlayerStatusEvents.Change(Status, value, status => playerData.Status = status, storesFirst: false);
            // Settled at the moment of the call, not when the table moves on. With a
            // BetGameSocketIOManager, Ready set during prize gives false and during bet true;
            // without one the table does not matter.
            IsReady = value == PlayerStatus.Ready && (!BetGameSocketIOManager.IsExist() || Table is TableStatus.bet or TableStatus.sort);
            IsReserve = value == PlayerStatus.Reserve;
        }
    }

    static TableStatus Table => BetGameTableProxy.Instance.Status;

    public void SetData(PlayerData? data)
    {
        if (data is null)
        {
            RemovePlayer();
            return;
        }

        // The seat keeps the caller's object, and the setters below write into it. The getters
        // therefore return the new values from here on, even before an event is raised; a Reset in
        // the data is thus compared with itself and ends a Reserve.
        playerData = data;
        _OnInitialEvent.Raise();
        Status = data.Status;
        Id = data.Id;
        (Color, Name, Avatar) = (data.Color, data.Name, data.Avatar);
        // The Gold and Chip setters are passed over in these phases, so the views of a known
        // player keep the old amount.
        if (Table is TableStatus.compare or TableStatus.prize or TableStatus.celebrate)
        {
            (tempGold, tempChip) = (data.Gold, data.Chip);
            // Who has just come into sight has no older amount that could stay there.
            if (preId != Id)
                _TotalValueEvent.Raise(data.Gold + data.Chip);
        }
        else
        {
            (Gold, Chip) = (data.Gold, data.Chip);
            // Drops amounts that still wait, or a later StartScoreWash would put them over these
            // newer ones.
            tempGold = tempChip = -1;
        }

        // Must come before TotalBet is set, which overwrites data.TotalBet in the same object.
        // During prize, with no chips and a TotalBet of 80, this gives false; after the next step
        // the 80 would be 0 and the player would pass for a watcher.
        _IsWatchEvent.Raise(
            Status != PlayerStatus.Reserve
                && Table is not (TableStatus.bet or TableStatus.idle)
                && data.TotalBet <= 0
                && !data.BetChipList.Exists(static chip => chip.Value > 0)
        );
        // Chips go before the sent total: 20 and 30 give 50 whatever data.TotalBet says, and a
        // list of zeros gives 0.
        TotalBet =
            data.BetChipList.Count > 0 ? data.BetChipList.Sum(static chip => chip.Value)
            : Table == TableStatus.prize ? 0
            : data.TotalBet;
        Number = data.Number;
        if (IsMySelf)
            PlayerProxy.Instance._PlayerMachineInfo.SeatNumber = data.Number;
        AutoBet = data.AutoBet;
        // Later the answers to his bets tell of them.
        if (IsMySelf && !BetGameTableProxy.Instance.IsFirstGetTableInfo)
            BetGameSelfProxy.Instance.TakeLying(data.BetChipList);
        // Needs Id and Number, by which SeatOrderRefresh picks and sorts the seats. The stakes are
        // announced after it, when the seat stands in its place.
        CheckSeatOrder();
        BetChipList = data.BetChipList;
    }

    public void RemovePlayer()
    {
        Status = PlayerStatus.Reset;
        // Through the setter, so that the views hear the seat is free; a new PlayerData alone
        // would raise nothing.
        Id = "";
        playerData = new PlayerData();
        // Who comes next may be the same one.
        preId = "";
        tempGold = tempChip = -1;
    }

    public void ChangeStatus(string status) => Status = PlayerData.GetStatus(status);

    public void ChangeStatus(PlayerStatus status) => Status = status;

    public bool IsInWinStatus() => Status is PlayerStatus.Win or PlayerStatus.BigWin;

    public void UpdateBetChipList(List<BetChip> chips) => Change(chips, static (_, value) => value);

    public void AddBetChipList(List<BetChip> chips) => Change(chips, static (old, value) => old + value);

    public void ClearBetChipList()
    {
        // The places stay in the list, because Change skips those it does not find. The chips are
        // new objects, so whoever holds the old ones keeps their amounts.
        BetChipList = BetChipList.ConvertAll(static chip => new BetChip { Index = chip.Index });
        TellTotalBet();
    }

    public void ClearTotalBet() => TotalBet = 0;

    public void PlayCannedMsg(CannedMsgData data) => _OnCannedMsgDataEvent.Raise(data);

    public void ButtonActive(bool active) => _ButtonActiveEvent.Raise(active);

    /// <summary>The round has been shown: what the seat owns may be seen.</summary>
    public void StartScoreWash()
    {
        if (tempGold >= 0)
            playerData.Gold = tempGold;
        if (tempChip >= 0)
            playerData.Chip = tempChip;
        // Both at -1 make -2, so nothing is raised when nothing waits. Gold 500 and chip 20 reach
        // the views of the player's own seat apart, and those of another seat as 520.
        if (tempGold + tempChip >= 0)
        {
            if (IsObjectMySelf)
            {
                _GoldEvent.Raise(tempGold);
                _ChipEvent.Raise(tempChip);
            }
            else
                _TotalValueEvent.Raise(tempGold + tempChip);
        }

        tempGold = tempChip = -1;
    }

    public void CheckSeatOrder()
    {
        if (preId == Id)
            return;
        if (BetGameSeatOrder.IsExist())
            BetGameSeatOrder.Instance.SeatOrderRefresh();
        preId = Id;
    }

    public void OpenProfile() => _OpenProfileEvent.Raise(Id);

    void Change(List<BetChip> chips, Func<double, double, double> value)
    {
        // With 10 on place 0 and 5 on place 2, a 3 for place 2 makes 3 by update and 8 by add; a 7
        // for place 4 is ignored.
        foreach (var chip in chips)
            if (BetChipList.Find(own => own.Index == chip.Index) is { } own)
                own.Value = value(own.Value, chip.Value);
        // The chips were changed in place; setting the same list again raises _UpdateBetTipsEvent.
        BetChipList = playerData.BetChipList;
        TellTotalBet();
    }

    /// <summary>The player's own is counted where his chips lie.</summary>
    void TellTotalBet()
    {
        if (!IsMySelf)
            TotalBet = BetChipList.Sum(static chip => chip.Value);
    }
}
