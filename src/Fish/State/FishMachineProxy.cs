/// <summary>A fish machine's state: its seats, fish, groups and bullets, as the server tells them.</summary>
public sealed partial class FishMachineProxy : MonoSingleton<FishMachineProxy>, ILateFrame
{
    public readonly SceneEvent _OnSeatGroupInit = new(),
        _OnRebateDataInit = new(),
        _OnRebateStart = new();

    /// <summary>The player has to change money into fish coins first.</summary>
    public readonly SceneEvent _OnExchangerCoins = new();

    public readonly PlayerSingleSeatSetEvent _OnPlayerSingleSeatInit = new();
    public readonly DictionaryEvent _OnSeatHoldInit = new(),
        _OnBetListInit = new(),
        _OnDrawGameDataEvent = new(),
        _OnRebateDataSet = new();
    public readonly FishMachineInfoEvent _FishMachineInfoEvent = new();
    public readonly IntEvent _OnOtherPlayerLeave = new(),
        _OnPlayerKeepReset = new(),
        _OnLockTargetCannonSet = new(),
        _OnLockTargetSync = new(),
        _OnSpecialWeaponEntryReset = new(),
        _OnPowerCannonInit = new(),
        _OnPreviewPowerCannonBet = new();
    public readonly PlayerBetUpdateEvent _OnBetInit = new();
    public readonly IntDoubleEvent _OnScoreUpdateDouble = new();
    public readonly ShootingResponseEvent _OnSpecialWeaponResponseEntry = new(),
        _OnShootingScoreFeatureResponse = new();

    public FishPlatformType _fishPlatformType;

    /// <summary>Where icons of waiting weapons are counted.</summary>
    public PlayersGroupControl? _groupControl;

    /// <summary>
    /// May be null, so check before use, as with the two other references around it.
    /// </summary>
    public PrefabNameParameter? _prefabNameParameter;

    /// <summary>The ways of fish through the sea.</summary>
    public DirectorParameter? _directorParameter;

    public int _playerMaxBulletCount = FishSheet.MostBullets;

    /// <summary>Off, nothing is asked of a server.</summary>
    public bool isNetwork = true;

    /// <summary>
    /// Keyed by the client's seat index, which SeatIn makes from a server message and BodyOf turns
    /// back. A seat without an entry is empty, and lookups give null.
    /// </summary>
    readonly Dictionary<int, FishMachinePlayerInfo> _PlayersDic = [];

    /// <summary>
    /// The time on Clock.Now before which LateFrame leaves the groups alone.
    /// </summary>
    double _refreshAt;

    public DirectorParameter? GetDirectorParameter => _directorParameter;

    public FishMachineInfo _fishMachineInfo { get; } = new();

    /// <summary>What the sea is at, as the server calls it.</summary>
    public string CurrentState
    {
        get => _fishMachineInfo.Detail.CurrentState;
        set => _fishMachineInfo.Detail.CurrentState = value;
    }

    public FishMachineToolSetting _fishMachineToolSetting { get; } = new();

    public string GameID { get; set; } = "";

    public int PlayerMaxCount { get; set; } = FishSheet.Seats;

    public bool ISNetwork => isNetwork;

    /// <summary>For developers: every hit kills.</summary>
    public bool IsMustDead => _fishMachineToolSetting.isMustDead && FishMachineToolSetting.AreToolsOn;

    /// <summary>For developers: only the fish that they have chosen swim.</summary>
    public bool FishMachineToolSettingShowFishUsing => _fishMachineToolSetting.showFishUsing;

    /// <summary>For developers: hits bring what chance wants.</summary>
    public bool FishMachineToolSettingRandomEventUsing => _fishMachineToolSetting.isRandEvent;

    /// <summary>The game's clock less the server's, in seconds.</summary>
    public double TimeStampDiffWithServer { get; private set; }

    /// <summary>
    /// 0 until the server or ChangeControlSeat names a seat. Much depends on it, such as who gets
    /// alerts, drops and rebates, so it has to be set before seats are told.
    /// </summary>
    public int OwnerFortIndex { get; private set; }

    /// <summary>
    /// The seats whose uid is the player's own. TakeSeat adds to it while it reads the players.
    /// </summary>
    public List<int> OwnerFortList { get; } = [];

    public int PlayerCount => _PlayersDic.Count;

    public FishMachinePlayerInfo? OwnerPlayInfo
    {
        get => GetPlayInfoByIndex(OwnerFortIndex);
        // Overwrites whatever stands at the owner's seat, so OwnerFortIndex has to be right
        // beforehand.
        set => _PlayersDic[OwnerFortIndex] = value!;
    }

    public string TableId => _fishMachineInfo.FishRoomId;

    /// <summary>
    /// Unix time in seconds with milliseconds as the fraction, to be compared with the server's
    /// start times. Timers in this class run on Clock.Now instead; the two must not be mixed.
    /// </summary>
    public static double Now => World.Clock.Utc.ToUnixTimeMilliseconds() / 1000.0;

    public FishMachinePlayerInfo? GetPlayInfoByIndex(int seat) => _PlayersDic.GetValueOrDefault(seat);

    public bool CheckPlayInfoByIndex(int seat) => _PlayersDic.ContainsKey(seat);

    public void SetServerTimeStampDiff(double seconds) => TimeStampDiffWithServer = seconds;

    public void ChangeControlSeat(int seat) => OwnerFortIndex = seat;

    /// <summary>For developers: the first three seats answer to one player.</summary>
    public void AddPlayerList() => OwnerFortList.AddRange([0, 1, 2]);

    public void ResetKeepScore(int seat) => _OnPlayerKeepReset.Raise(seat);

    protected override void Created()
    {
        base.Created();
        // The first check waits 5 seconds; after that LateFrame sets the pace at one a second.
        _refreshAt = Clock.Now + 5;
    }

    /// <summary>By now all groups have swum on by what this frame took.</summary>
    public void LateFrame()
    {
        if (Clock.Now < _refreshAt)
            return;
        // Counted from now and not from the missed time, so a long frame is followed by one
        // refresh and not by several in a row.
        _refreshAt = Clock.Now + 1;
        RefreshDirector();
    }

    /// <summary>A body that begins with the machine and a seat of it, as nearly all do.</summary>
    public Dictionary<string, object?> BodyOf(int seat, bool isNamed = true)
    {
        // A new dictionary for each call, so callers may add their own keys to it without touching
        // another message.
        var body = new Dictionary<string, object?>
        {
            ["tableId"] = TableId,
            ["seatNumber"] = FishMachineSeatNumberConvert.GetFishMachineSeatNumberToServer(seat),
        };
        // An empty seat sends an empty name, while isNamed: false leaves the key out altogether.
        if (isNamed)
            body["nickname"] = GetPlayInfoByIndex(seat)?.nickName ?? "";
        return body;
    }

    public void UnLockFort() => SocketIOManager.Instance.SendData("unlock", BodyOf(OwnerFortIndex, isNamed: false));

    public bool CheckTableId(string tableId)
    {
        // An id that is empty on either side cannot be compared and passes; only two known ids
        // that differ raise the alert.
        if (tableId.Length == 0 || TableId.Length == 0 || tableId == TableId)
            return true;
        WindowManager.Instance.Alert($"GameID is error !!! {TableId},{tableId}", "OK");
        return false;
    }

    public void GetPowerBetValueEvent()
    {
        if (OwnerPlayInfo is { } own)
            _OnPreviewPowerCannonBet.Raise(own.betData.PerShot);
    }

    /// <summary>All that swims and flies goes, and everybody with it.</summary>
    public void ClearAllData()
    {
        // Groups and bullets are destroyed from copies, because their objects may sign off from
        // these dictionaries as they go. The dictionaries are emptied afterwards, while
        // OwnerFortIndex and the room stay as they were.
        foreach (var director in _DirectorDic.Values.ToArray())
            director._directorControl?.DestroyObject();
        foreach (var bullet in _BulletDic.Values.ToArray())
            bullet.DestroyObject();
        _DirectorDic.Clear();
        _fishDic.Clear();
        _BulletDic.Clear();
        _PlayersDic.Clear();
    }

    /// <summary>The player has his seat: this is the whole machine.</summary>
    public void ReceivePlayersDataEntryInit(Dictionary<string, object?> data)
    {
        // Remembered before the clear, so that seats missing from the new list can be told as left
        // at the end.
        int[] before = [.. _PlayersDic.Keys];
        _PlayersDic.Clear();
        OwnerFortList.Clear();
        // Reset first, since an answer without "extra" would otherwise keep the limit of the room
        // before.
        _fishMachineInfo.isGoldLimitedRoom = false;
        if (data.Map("extra") is { } extra)
        {
            _OnBetListInit.Raise(extra);
            _fishMachineInfo.isGoldLimitedRoom = extra.Flag("isGoldLimited");
        }

        // Only noted here. Whether the player must exchange is settled at the end, when his kept
        // weapons have been told and their icons can be counted.
        var mustExchange = false;
        if (data.Map("me") is { } me)
        {
            // Set before the players are read, because TellSeat and the test for other seats'
            // weapons compare with it.
            OwnerFortIndex = FishMachineSeatNumberConvert.SeatIn(me);
            _fishMachineInfo.FishRoomId = me.Text("tableId");
            mustExchange = me.Flag("exchangeCoins");
            _OnPowerCannonInit.Raise(me.Int("betWeights"));
            if (me.Map("rebateInfo") is { } rebate)
            {
                _OnRebateDataInit.Raise();
                _OnRebateDataSet.Raise(rebate);
                // The rebate is prepared and filled either way, but does not start while the
                // player still has to change money.
                if (!mustExchange)
                    _OnRebateStart.Raise();
            }
        }

        _OnSeatHoldInit.Raise(data);
        _OnSeatGroupInit.Raise();
        // OfType drops rows that are null or no maps, so an empty place in the list does no harm.
        foreach (var row in data.Maps("playerList").OfType<Dictionary<string, object?>>())
        {
            var info = TakeSeat(row);
            // What was on its way is in what the server says.
            ResetKeepScore(info.FortOwnerId);
            LockTargetManager.Instance.Init();
            TellSeat(info);
            var weapons = row.Maps("weaponList");
            for (var i = 0; i < weapons.Length; i++)
            {
                var held = ReadWeapon(weapons[i], info.FortOwnerId);
                // ReadWeapon leaves this field and extra unset. They are filled in here, before
                // TellWeapon hands the response to listeners.
                held.weaponFireRemainingAmount = held.getWPAmount;
                held.extra = weapons[i].Map("extra");
                // Who comes in sees what the others are playing.
                if (i == 0 && held.extra.Text("type") == "paipai" && info.FortOwnerId != OwnerFortIndex)
                    _OnDrawGameDataEvent.Raise(row);
                TellWeapon(held);
            }

            // Told after the weapons, whose total wins have gone out through TellWeapon, so that
            // the seat ends on the server's own score.
            _OnScoreUpdateDouble.Raise(info.FortOwnerId, info.currentScore);
        }

        // Whoever was seen before the line was lost may have left since.
        foreach (var seat in before.Where(seat => !CheckPlayInfoByIndex(seat)))
            TellLeft(seat, new FishMachinePlayerInfo { FortOwnerId = seat });
        // A weapon that is left shoots without coins.
        if (mustExchange && !IsPlayerHaveSpecIcon())
            _OnExchangerCoins.Raise();
        _FishMachineInfoEvent.Raise(_fishMachineInfo);
        GetPowerBetValueEvent();
    }

    public void ReceiveOtherPlayersEntry(Dictionary<string, object?> data)
    {
        _OnSeatHoldInit.Raise(data);
        // The hold event above goes out in every case. The method then stops if no player is named
        // or if the player is the owner, whose seat is read in ReceivePlayersDataEntryInit.
        if (data.Map("playerInfo") is not { } row || FishMachineSeatNumberConvert.SeatIn(row) is var seat && seat == OwnerFortIndex)
            return;
        ResetKeepScore(seat);
        _OnLockTargetSync.Raise(OwnerFortIndex);
        // A seat whose last player left keeps its emptied entry, and that object is used again; a
        // seat not seen before gets a new one.
        if (!_PlayersDic.TryGetValue(seat, out var info))
            _PlayersDic[seat] = info = new FishMachinePlayerInfo { FortOwnerId = seat };
        info.Read(row);
        // Set after Read, so that nothing in the row can overwrite it.
        info.betData.betType = 3;
        TellSeat(info, isNew: true);
        foreach (var weapon in row.Maps("weaponList"))
            TellWeapon(ReadWeapon(weapon, seat));
        _OnScoreUpdateDouble.Raise(seat, info.currentScore);
    }

    public void ReceiveChangeSeat(Dictionary<string, object?> data)
    {
        // The list of held seats is not part of every such message; without this check listeners
        // would be told of a list that is not there.
        if (data.ContainsKey("holdList"))
            _OnSeatHoldInit.Raise(data);
        _OnLockTargetSync.Raise(OwnerFortIndex);
        // Seats that are not in the list keep their entries, unlike in
        // ReceivePlayersDataEntryInit, which starts from nothing.
        foreach (var row in data.Maps("playerList").OfType<Dictionary<string, object?>>())
        {
            var info = TakeSeat(row);
            TellSeat(info);
            foreach (var weapon in row.Maps("weaponList"))
                TellWeapon(ReadWeapon(weapon, info.FortOwnerId));
            _OnScoreUpdateDouble.Raise(info.FortOwnerId, info.currentScore);
        }
    }

    /// <summary>Another player has left.</summary>
    public void ReceiveOtherPlayersInterrupt(Dictionary<string, object?> data)
    {
        // Raised before the owner's seat is sorted out, so held seats are updated whoever it was
        // that left.
        _OnSeatHoldInit.Raise(data);
        var seat = FishMachineSeatNumberConvert.SeatIn(data);
        if (seat == OwnerFortIndex)
            return;
        if (GetPlayInfoByIndex(seat) is not { } info)
        {
            Debug.LogErrorFormat("[ERROR] ReceiveOtherPlayersExit _PlayersDic has no such seat?? check reason. playerEntryIndex:{0}", seat);
            return;
        }

        // The leaver's bullets go first. His entry is then blanked and stays in _PlayersDic, so
        // listeners get an info with no name and no coins instead of null.
        DestroyBullets(data);
        (info.nickName, info.avatarUrl, info.currentScore, info.keepScore) = ("", "", 0, 0);
        TellLeft(seat, info);
    }

    /// <summary>
    /// Kept score is reset first, then the seat is drawn empty, then the leaving is told. Also used
    /// with a made-up empty info for seats that vanished while the line was cut.
    /// </summary>
    void TellLeft(int seat, FishMachinePlayerInfo empty)
    {
        ResetKeepScore(seat);
        _OnPlayerSingleSeatInit.Raise(OwnerFortIndex, seat, empty);
        _OnOtherPlayerLeave.Raise(seat);
    }

    /// <summary>
    /// Builds a fresh info and replaces the old one, so score and kept score do not carry over.
    /// Read has to run first, because it supplies the seat that serves as key.
    /// </summary>
    FishMachinePlayerInfo TakeSeat(Dictionary<string, object?> row)
    {
        var info = new FishMachinePlayerInfo();
        info.Read(row);
        if (info.uid == PlayerProxy.Instance.Id)
            OwnerFortList.Add(info.FortOwnerId);
        return _PlayersDic[info.FortOwnerId] = info;
    }

    /// <param name="isNew">Whoever has just come is seen with his score at once, whatever he holds.</param>
    void TellSeat(FishMachinePlayerInfo info, bool isNew = false)
    {
        // Bet before seat, so that the bet is known when the player appears. The reset of the
        // weapon entry comes last, and callers tell weapons after this, or the reset would follow
        // them.
        var seat = info.FortOwnerId;
        _OnBetInit.Raise(seat, info.betData);
        _OnPlayerSingleSeatInit.Raise(OwnerFortIndex, seat, info);
        if (isNew)
            ScoreUpdate(seat);
        if (info.IsLockTarget)
            _OnLockTargetCannonSet.Raise(seat);
        _OnSpecialWeaponEntryReset.Raise(seat);
    }

    void TellWeapon(ShotResultResponse held)
    {
        // The weapon is put in place before its coins are told, so that the score has a weapon to
        // belong to.
        _OnSpecialWeaponResponseEntry.Raise(held);
        _OnShootingScoreFeatureResponse.Raise(held);
    }

    /// <summary>A special weapon that a seat has kept.</summary>
    static ShotResultResponse ReadWeapon(Dictionary<string, object?> row, int seat)
    {
        // The type and the spec each fill two fields, and the total win serves as fishCoins too,
        // so listeners can treat a kept weapon like one just won. An amount of 10 with 4 fired
        // gives 6 to shoot.
        var (type, spec, won) = (row.Text("weaponType"), row.Text("specId"), row.Amount("totalWinFishCoins"));
        return new ShotResultResponse
        {
            clientSeatNumber = seat,
            getWPAmount = row.Int("amount") - row.Int("amtOfFired"),
            SpecType = type,
            actType = type,
            SpecIndex = spec,
            actSpecId = spec,
            weaponDefaultWinFishCoins = row.Amount("weaponDefaultWinFishCoins"),
            totalWinFishCoins = won,
            fishCoins = won,
            getWPuk = row.Text("uk"),
            checkUk = row.Text("uk"),
            betFishCoins = row.Number("betFishCoins"),
            isSpecialWeaponReady = true,
        };
    }
}
