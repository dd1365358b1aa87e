using BetGameModule;
using Zelk.Sheets;

/// <summary>The player's vouchers for free spins, and the one that pays at present.</summary>
public sealed class FreeSpinBoxProxy : MonoSingleton<FreeSpinBoxProxy>, IVouchers
{
    /// <summary>A room that takes a VIP level, beside those of this house.</summary>
    const int VipRoom = 5,
        VipOfRoom = 3;

    /// <summary>With how many vouchers a page has.</summary>
    public readonly IntEvent _OnSetCount = new();

    public readonly IntEvent _OnSetPageIndex = new(),
        _OnPageOpen = new(),
        _OnPageOpenWithIndex = new();

    /// <summary>"normal" when there is a voucher for this machine, else "none".</summary>
    public readonly StringEvent _OnBookState = new();

    public readonly FreeSpinDataEvent _OnFreeSpinOpen = new();
    public readonly SceneEvent _OnAutoSpinStop = new();

    /// <summary>The vouchers have changed.</summary>
    public readonly SceneEvent OnList = new();

    public List<FreeSpinPlayInfo> FreeSpinPlayInfoDic { get; } = [];

    /// <summary>Those of the page that is open.</summary>
    public List<FreeSpinPlayInfo> FreeSpinPlayShowInfoDic { get; } = [];

    /// <summary>How often a play has told of them. A list that was asked for before is out of date.</summary>
    public int TakenCount { get; private set; }

    /// <summary>A list has come.</summary>
    public bool IsKnown { get; private set; }

    public int CurrentPage
    {
        get;
        set => _OnSetPageIndex.Raise(field = value);
    }

    /// <summary>A voucher pays. It is remembered beyond this scene.</summary>
    public bool IsUseFreeSpin
    {
        get;
        set
        {
            Kept.isFreeSpin = field = value;
            if (BetGameSelfBetController.IsExist())
                BetGameSelfBetController.Instance.IsFreeSpin = value;
        }
    }

    public FreeSpinPlayInfo? CurUseFreeSpinInfo
    {
        get;
        set => Kept.info = field = value;
    }

    /// <summary>Games whose vouchers for the highest room are good for all bets from the first VIP level on.</summary>
    public string[] SpecialGameId { get; init; } = [];

    /// <summary>The voucher that pays, as plays name it.</summary>
    public Dictionary<string, object?>? Payer =>
        IsUseFreeSpin && CurUseFreeSpinInfo is { } voucher
            ? new()
            {
                ["bet"] = voucher.bet,
                ["gameId"] = voucher.gameType,
                ["room"] = voucher.roomType,
            }
            : null;

    static PlayerProxy Player => PlayerProxy.Instance;

    static PlayerProxy.FreeSpinKeepInfo Kept => Player._FreeSpinKeepInfo;

    static string GameId => Player._PlayerMachineInfo.GameId;

    public void ResetData() => FreeSpinPlayInfoDic.Clear();

    public void AddPlay(FreeSpinPlayInfo info) => FreeSpinPlayInfoDic.Add(info);

    public void SetFreeSpinBoxDataList(Dictionary<string, object?>[] list)
    {
        IsKnown = true;
        FreeSpinPlayInfoDic.AddRange(list.Select(FreeSpinPlayInfo.Read));
        OnList.Raise();
    }

    /// <summary>Takes over what a spin tells of the vouchers.</summary>
    public void Take(Dictionary<string, object?>[] list)
    {
        TakenCount++;
        ResetData();
        SetFreeSpinBoxDataList(list);
        ShowUsed();
        CheckBookShow();
    }

    public void SetShowRoomTypePlayListInfo(int roomType)
    {
        FreeSpinPlayShowInfoDic.Clear();
        GetCurRoomTypePlayListInfo(roomType);
    }

    public void GetCurRoomTypePlayListInfo(int roomType) =>
        FreeSpinPlayShowInfoDic.AddRange(FreeSpinPlayInfoDic.Where(one => one.roomType == roomType));

    public void SetDynamicCount() => _OnSetCount.Raise(FreeSpinPlayShowInfoDic.Count);

    public void OpenBoxActivityPage() => _OnPageOpen.Raise(0);

    public void OpenBoxCurPage() => _OnPageOpenWithIndex.Raise(Player.BetLevel);

    /// <summary>Whether the page's room lets the player in.</summary>
    public bool CheckRoomTypeCanUse() => Player.Vip >= (CurrentPage == VipRoom ? VipOfRoom : Rooms.Find(CurrentPage)?.MinVip ?? 0);

    /// <summary>Whether the voucher pays at this machine.</summary>
    public static bool IsForHere(FreeSpinPlayInfo one) => one.remaining > 0 && IsForMachine(one);

    /// <summary>What it plays at this machine.</summary>
    public static long AmountOf(FreeSpinPlayInfo one) => Games.Find(GameId)!.BetOf(one.bet, Rooms.All[Player.BetLevel]);

    public void CheckBookShow()
    {
        if (!IsUseFreeSpin)
            _OnBookState.Raise(FreeSpinPlayInfoDic.Exists(IsForHere) ? "normal" : "none");
    }

    /// <summary>One of those that are shown.</summary>
    public FreeSpinPlayInfo? GetUseFreeSpinPlayInfo(int index) => FreeSpinPlayShowInfoDic.ElementAtOrDefault(index);

    public FreeSpinPlayInfo? GetShowTypeInfo(int index) => GetUseFreeSpinPlayInfo(index);

    /// <summary>Adds those of the first room to what is shown.</summary>
    public void GetFreeRoomTypePlayListInfo() => GetCurRoomTypePlayListInfo(0);

    public void ClickUseFreeSpinByIndex(int index)
    {
        CurUseFreeSpinInfo = GetUseFreeSpinPlayInfo(index);
        if (CurUseFreeSpinInfo is { } chosen)
            OpenUseFreeSpin(chosen);
    }

    public void OpenUseFreeSpin(FreeSpinPlayInfo data)
    {
        IsUseFreeSpin = true;
        PlayerPrefsUtility.SaveData(Kept);
        _OnFreeSpinOpen.Raise(data);
    }

    /// <summary>The voucher that stands for the one in use, in the room where the player is now.</summary>
    public FreeSpinPlayInfo? GetCurUseFreeSpinPlayInfo()
    {
        if (CurUseFreeSpinInfo is not { gameType: var game, bet: var bet })
            return null;
        var room = Player.BetLevel;
        return FreeSpinPlayInfoDic.Find(one => one.IsLike(room, game, bet))
            ?? FreeSpinPlayInfoDic.Find(one =>
                one.IsLike(FreeSpinPlayInfo.AnyRoom, game, bet) || one.IsLike(room, FreeSpinPlayInfo.AllGames, bet)
            );
    }

    /// <summary>Goes on with the voucher that stands for the one in use; without one the player pays himself.</summary>
    public void ClickUseFreeSpin()
    {
        if (CurUseFreeSpinInfo is null)
            return;
        if (GetCurUseFreeSpinPlayInfo() is { } standIn && IsForHere(standIn))
            OpenUseFreeSpin(CurUseFreeSpinInfo = standIn);
        else
            CloseFreeSpin();
    }

    /// <summary>Vouchers of all rooms pay in the same way: none has a button of its own.</summary>
    public void ClickUseGoldFreeSpin() { }

    /// <summary>Shows the bet of this game's own voucher, which does not pay yet.</summary>
    public void ClickUseNormalFreeSpin()
    {
        var bet = CurUseFreeSpinInfo?.bet;
        if (FreeSpinPlayInfoDic.Find(one => one.IsLike(Player.BetLevel, GameId, bet ?? one.bet)) is { } own)
            _OnFreeSpinOpen.Raise(own);
    }

    /// <summary>The player has come from another hall, where a voucher paid. An equal one for this hall may lie in the box.</summary>
    public void TakeStandIn()
    {
        if (!IsUseFreeSpin && CurUseFreeSpinInfo is not null && !SceneCheck.IsPlayUnderWay)
            ClickUseFreeSpin();
    }

    /// <summary>The voucher in use as the last list tells it.</summary>
    public FreeSpinPlayInfo? UpdateUseFreeSpin() =>
        CurUseFreeSpinInfo is { } used
            ? CurUseFreeSpinInfo = FreeSpinPlayInfoDic.Find(one => one.IsLike(used.roomType, used.gameType, used.bet))
            : null;

    /// <summary>The player pays himself again.</summary>
    public void Stop()
    {
        if (FreeSpinGameProxy.IsExist())
            FreeSpinGameProxy.Instance.FreeSpinClose();
        else
            CloseFreeSpin();
    }

    public void CloseFreeSpin()
    {
        (IsUseFreeSpin, CurUseFreeSpinInfo) = (false, null);
        PlayerPrefsUtility.SaveData(Kept);
    }

    /// <summary>
    /// Goes on with the voucher that paid when the player was last at a machine, if it pays at this one. It does so at once, as it is
    /// remembered: automatic spins wait for no list.
    /// </summary>
    public void CheckEntryOpenFreeSpin()
    {
        if (!Player.CheckUseFreeSpinInPref())
            return;
        if (Kept.info is not { } info)
        {
            CloseFreeSpin();
            return;
        }

        // The list will tell whether another stands for it here.
        if (!IsForMachine(info))
        {
            CurUseFreeSpinInfo = info;
            return;
        }

        AddPlay(info);
        CurUseFreeSpinInfo = info;
        OpenUseFreeSpin(info);
        CheckEntryFreeSpinUseCount(info);
    }

    /// <summary>The list is there. What was remembered of the voucher may be out of date.</summary>
    public void CheckEntryList()
    {
        TakeStandIn();
        ShowUsed();
        if (!SceneCheck.IsPlayUnderWay)
            CheckCurFreeSpinUseCount();
        CheckBookShow();
    }

    /// <summary>Its last spin had brought free games, from which the player is back.</summary>
    public void CheckEntryFreeSpinUseCount(FreeSpinPlayInfo info)
    {
        if (info.remaining < 1)
            UseUp();
    }

    /// <summary>A voucher that is used up is put away, and automatic spins end with it.</summary>
    public void CheckCurFreeSpinUseCount()
    {
        if (IsUseFreeSpin && GetCurUseFreeSpinPlayInfo() is not { remaining: > 0 })
            UseUp();
    }

    public void StopAutoSpin() => _OnAutoSpinStop.Raise();

    static bool IsForMachine(FreeSpinPlayInfo one) =>
        SceneCheck.CheckInGameType(-1)
        && one.IsFor(Player.BetLevel)
        && (one.gameType == GameId || one.gameType == FreeSpinPlayInfo.AllGames);

    void ShowUsed()
    {
        if (!IsUseFreeSpin)
            return;
        if (FreeSpinGameProxy.IsExist())
            FreeSpinGameProxy.Instance.UpdatePlayCount();
        if (IsUseFreeSpin && GetCurUseFreeSpinPlayInfo() is { } used)
            Player.SetPlayerFreeSpinData(used);
    }

    void UseUp()
    {
        StopAutoSpin();
        Stop();
        WindowManager.Instance.Alert(Wording.Of("voucher.usedUp"));
    }
}
