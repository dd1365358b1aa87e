/// <summary>The player's values. Most tell of a change, and only of a change.</summary>
public sealed partial class PlayerProxy
{
    /// <summary>
    /// The event objects are created once and never replaced, so a listener stays attached while
    /// the values behind them change. A view built later hears nothing of earlier changes until
    /// _UpdatePlayerData raises them again.
    /// </summary>
    public readonly DoubleEvent _OnChip = new(),
        _OnGold = new(),
        _OnMai = new(),
        _OnManaStone = new(),
        _OnBlueStone = new(),
        _OnRedStone = new(),
        _OnGreenStone = new();
    public readonly FloatEvent _OnDimond = new();
    public readonly IntEvent _OnPetTreasureKeyEvent = new(),
        _OnClass1 = new(),
        _OnExp = new(),
        _OnCredit = new(),
        _OnMaxExp = new(),
        _OnLevel = new(),
        _OnNextLevel = new();
    public readonly IntEvent _OnVipBonusPercent = new(),
        _OnVip = new(),
        _OnNextVipLevel = new(),
        _OnVipExp = new(),
        _OnMaxVipExp = new(),
        _OnBetLevel = new(),
        _OnChildBetLevel = new();
    public readonly IntEvent _OnGlobalRank = new(),
        _OnLocalRank = new(),
        _OnChipSec = new(),
        _OnChipTimes = new(),
        _OnChipTotal = new(),
        _PlayerMachineNumber = new();
    public readonly IntEvent _OnIsPush = new(),
        _OnRichRankEvent = new(),
        _OnActiveRankEvent = new(),
        _OnChatRoomStatus = new();
    public readonly StringEvent _OnId = new(),
        _OnIslandId = new(),
        _OnRegType = new(),
        _OnName = new(),
        _OnAccountName = new(),
        _OnPlayerPicture = new(),
        _OnPlayerLocate = new();
    public readonly StringEvent _PlayerIslandMachineId = new(),
        _PlayerTableId = new(),
        _OnChatRoomNickName = new();
    public readonly BoolEvent _OnUseVipMonth = new(),
        _OnHiddenVIP6 = new();
    public readonly LongEvent _OnChatRoomTimeStamp = new();
    /// <summary>
    /// Carries no value: it only says that the trigger has been set to true.
    /// </summary>
    public readonly SceneEvent _OnRookieTriggerEvent = new();

    public string Id
    {
        get => _Account.Id;
        // An empty id is stored without an event to raise, so listeners aren't handed an empty id,
        // for example when the account is cleared. _UpdatePlayerData keeps the same rule.
        set => Change(ref _Account.Id, value, value.Length > 0 ? _OnId : null);
    }

    public int class1
    {
        get => _Account.class1;
        // The pattern for most setters here: Change gets the stored field by ref, the new value
        // and the event that belongs to it. A new value that views follow needs its own event and,
        // for late views, a line in _UpdatePlayerData.
        set => Change(ref _Account.class1, value, _OnClass1);
    }

    public string RegType
    {
        get => _Account.regType;
        set => Change(ref _Account.regType, value, _OnRegType);
    }

    public string Name
    {
        get => _Account.Name;
        set => Change(ref _Account.Name, value, _OnName);
    }

    public string AccountName
    {
        get => _Account.AccountName;
        set => Change(ref _Account.AccountName, value, _OnAccountName);
    }

    public string Pic
    {
        get => _Account.Pic;
        // Doesn't compare with the old value, so setting the same picture again raises the event
        // again.
        set
        {
            _Account.Pic = value;
            _OnPlayerPicture.Raise(value);
        }
    }

    public string Locate
    {
        get => _Account.Locate;
        // Like Pic, tells on each assignment, changed or not.
        set
        {
            _Account.Locate = value;
            _OnPlayerLocate.Raise(value);
        }
    }

    /// <summary>
    /// From here to AlreadyLogin, and for onlineStatus and VipUpgradRule, the setters only store. A
    /// view that shows one of these has to read it again itself.
    /// </summary>
    public string Intro
    {
        get => _Account.Intro;
        set => _Account.Intro = value;
    }

    public bool SmallPic
    {
        get => _Account.smallPic;
        set => _Account.smallPic = value;
    }

    public bool IsTrx
    {
        get => _Account.isTrx;
        set => _Account.isTrx = value;
    }

    public bool HoldNotice
    {
        get => _Account.holdNotice;
        set => _Account.holdNotice = value;
    }

    public string cellPhone
    {
        get => _Account.CellPhone;
        set => _Account.CellPhone = value;
    }

    public string Code
    {
        get => _Account.Code;
        set => _Account.Code = value;
    }

    public long LastLogin
    {
        get => _Account.LastLogin;
        set => _Account.LastLogin = value;
    }

    public long LastLogout
    {
        get => _Account.LastLogout;
        set => _Account.LastLogout = value;
    }

    public int LastActivityStartTime
    {
        get => _Account.LastActivityStartTime;
        set => _Account.LastActivityStartTime = value;
    }

    public int LookActivityStartTime
    {
        get => _Account.LookActivityStartTime;
        set => _Account.LookActivityStartTime = value;
    }

    /// <summary>
    /// Can be written as well, in spite of its name; so can the three properties after it.
    /// </summary>
    public bool getIsFacebookConnected
    {
        get => _Account.FBConnected;
        set => _Account.FBConnected = value;
    }

    public bool GetIsLineConnected
    {
        get => _Account.LineConnected;
        set => _Account.LineConnected = value;
    }

    public string GetTelStatus
    {
        get => _Account.TelStatus;
        set => _Account.TelStatus = value;
    }

    public string GetTel
    {
        get => _Account.Tel;
        set => _Account.Tel = value;
    }

    public bool isPaid
    {
        get => _Account.isPaid;
        set => _Account.isPaid = value;
    }

    public bool AlreadyLogin
    {
        get => _Account.AlreadyLogin;
        set => _Account.AlreadyLogin = value;
    }

    public string onlineStatus
    {
        get => _Account.onlineStatus;
        set => _Account.onlineStatus = value;
    }

    /// <summary>
    /// Hands out the stored array itself, so changing an element changes the rule for everyone. A
    /// new table doesn't move maxVipExp by itself: TellNextVip has to run afterwards.
    /// </summary>
    public int[] VipUpgradRule
    {
        get => _Account.vipUpgradRule;
        set => _Account.vipUpgradRule = value;
    }

    public bool RookieTrigger
    {
        get => _Account.rookieTrigger;
        // Raises each time true is set, even if it was true already. Setting false is silent, so
        // listeners can't use the event to learn that the trigger is over.
        set
        {
            _Account.rookieTrigger = value;
            if (value)
                _OnRookieTriggerEvent.Raise();
        }
    }

    public int Exp
    {
        get => _Account.Exp;
        set => Change(ref _Account.Exp, value, _OnExp);
    }

    public int maxExp
    {
        get => _Account.maxExp;
        set => Change(ref _Account.maxExp, value, _OnMaxExp);
    }

    /// <summary>
    /// Not worked out from Exp: level, experience and limit are set one by one, and nothing here
    /// raises the level when Exp reaches maxExp.
    /// </summary>
    public int Level
    {
        get => _Account.Level;
        set => Change(ref _Account.Level, value, _OnLevel);
    }

    public int nextLevel
    {
        get => _Account.nextLevel;
        set => Change(ref _Account.nextLevel, value, _OnNextLevel);
    }

    public int Credit
    {
        get => _Account.Credit;
        set => Change(ref _Account.Credit, value, _OnCredit);
    }

    public int RichRank
    {
        get => _Account.richRank;
        set => Change(ref _Account.richRank, value, _OnRichRankEvent);
    }

    public int ActiveRank
    {
        get => _Account.activeRank;
        set => Change(ref _Account.activeRank, value, _OnActiveRankEvent);
    }

    public int GlobalRank
    {
        get => _Account.GlobalRank;
        set => Change(ref _Account.GlobalRank, value, _OnGlobalRank);
    }

    public int LocalRank
    {
        get => _Account.LocalRank;
        set => Change(ref _Account.LocalRank, value, _OnLocalRank);
    }

    /// <summary>
    /// Other values hang on this one without being told of it. After a change nextVipLevel and
    /// maxVipExp are stale until TellNextVip runs, while CurGiftFee and HiddenVIP6 give new answers
    /// on the next read.
    /// </summary>
    public int Vip
    {
        get => _Account.Vip;
        set => Change(ref _Account.Vip, value, _OnVip);
    }

    public int nextVipLevel
    {
        get => _Account.nextVipLevel;
        set => Change(ref _Account.nextVipLevel, value, _OnNextVipLevel);
    }

    public int VipExp
    {
        get => _Account.VipExp;
        set => Change(ref _Account.VipExp, value, _OnVipExp);
    }

    public int maxVipExp
    {
        get => _Account.maxVipExp;
        set => Change(ref _Account.maxVipExp, value, _OnMaxVipExp);
    }

    public int VipBonusPercent
    {
        get => _Account.VipBonusPercent;
        set => Change(ref _Account.VipBonusPercent, value, _OnVipBonusPercent);
    }

    public bool UseVipMonth
    {
        get => _Account.UseVipMonth;
        set => Change(ref _Account.UseVipMonth, value, _OnUseVipMonth);
    }

    /// <summary>True only where the player's VIP level may be hidden at all.</summary>
    public bool HiddenVIP6
    {
        // Both the player's flag and the rule of his present level must agree. A stored true reads
        // as false at a level that can't hide, and as true again once Vip reaches one that can,
        // with no new assignment.
        get => _Account.HiddenVIP6 && _VIPLevelParameter.GetVipLevel(Vip).CanHideVIP;
        // Stores the flag alone, whatever the level, so the wish survives a change of level.
        set => Change(ref _Account.HiddenVIP6, value, _OnHiddenVIP6);
    }

    /// <summary>All money is seen here, and comes in by <see cref="TakePurse(Dictionary{string, object})"/>.</summary>
    public double Chip
    {
        get => _Property.Chip;
        // Private, as for the other amounts of the wallet: code outside can read them but must
        // change them through the methods of this class.
        private set => Change(ref _Property.Chip, value, _OnChip);
    }

    public double Gold
    {
        get => _Property.Gold;
        private set => Change(ref _Property.Gold, value, _OnGold);
    }

    public double Mai
    {
        get => _Property.Mai;
        private set => Change(ref _Property.Mai, value, _OnMai);
    }

    public double ManaStone
    {
        get => _Property.ManaStone;
        private set => Change(ref _Property.ManaStone, value, _OnManaStone);
    }

    public double BlueStone
    {
        get => _Property.BlueStone;
        private set => Change(ref _Property.BlueStone, value, _OnBlueStone);
    }

    public double RedStone
    {
        get => _Property.RedStone;
        private set => Change(ref _Property.RedStone, value, _OnRedStone);
    }

    public double GreenStone
    {
        get => _Property.GreenStone;
        private set => Change(ref _Property.GreenStone, value, _OnGreenStone);
    }

    public float Dimond
    {
        get => _Property.Dimond;
        // FreeSpin is a second name for this amount, so a change through either one raises
        // _OnDimond.
        private set => Change(ref _Property.Dimond, value, _OnDimond);
    }

    public int PetTreasureKey
    {
        get => _Property.PetTreasureKey;
        private set => Change(ref _Property.PetTreasureKey, value, _OnPetTreasureKeyEvent);
    }

    /// <summary>What the player can bet.</summary>
    public double PlayerScoreCredit => Gold + Chip;

    /// <summary>
    /// The topic setters neither raise an event nor save. SetTopics is the way that takes several
    /// at once and saves them.
    /// </summary>
    public string ChatLobby
    {
        get => _RealtimeDbTopic.chatLobby;
        set => _RealtimeDbTopic.chatLobby = value;
    }

    public string ActionAll
    {
        get => _RealtimeDbTopic.actionAll;
        set => _RealtimeDbTopic.actionAll = value;
    }

    public string ActionPlayer
    {
        get => _RealtimeDbTopic.actionPlayer;
        set => _RealtimeDbTopic.actionPlayer = value;
    }

    public string SlotMac
    {
        get => _RealtimeDbTopic.slotMac;
        set => _RealtimeDbTopic.slotMac = value;
    }

    public string TableList
    {
        get => _RealtimeDbTopic.tableList;
        set => _RealtimeDbTopic.tableList = value;
    }

    public string FishTable
    {
        get => _RealtimeDbTopic.fishTable;
        set => _RealtimeDbTopic.fishTable = value;
    }

    public string FishGameMsg
    {
        get => _RealtimeDbTopic.fishGameMsg;
        set => _RealtimeDbTopic.fishGameMsg = value;
    }

    public string ChatPrivate
    {
        get => _RealtimeDbTopic.chatPrivate;
        set => _RealtimeDbTopic.chatPrivate = value;
    }

    public int isPush
    {
        get => _Setting.isPush;
        // Only a change made here is told. SetPlayerData writes the field directly, and
        // _UpdatePlayerData then brings that value to the views.
        set => Change(ref _Setting.isPush, value, _OnIsPush);
    }

    public int BetGameSubLevel
    {
        get => _Setting.BetGameSubLevel;
        set => _Setting.BetGameSubLevel = value;
    }

    public int FishGameRebateAutoReceive
    {
        get => _FishGameSetting.rebateAutoReceive;
        set => _FishGameSetting.rebateAutoReceive = value;
    }

    public long ChatRoomLastTimeStamp
    {
        get => _CahtRoom.lastTimeStamp;
        set => Change(ref _CahtRoom.lastTimeStamp, value, _OnChatRoomTimeStamp);
    }

    /// <summary>
    /// Gives the live object, so its slots can also be written directly, without the range check of
    /// PhraseInfo.
    /// </summary>
    public ChatPhrase PlayerPhrase => _chatPhrase;

    /// <summary>
    /// Can only be set; read the phrases from PlayerPhrase.
    /// </summary>
    public PhraseInfo PhraseInfo
    {
        set
        {
            // An index outside the slots is dropped without a word: with five slots, 0 to 4 are
            // stored, while -1 and 5 do nothing.
            if (value.Index >= 0 && value.Index < _chatPhrase.phraseInfo.Length)
                _chatPhrase.phraseInfo[value.Index] = value.message;
        }
    }

    public RedDotData PlayerRedDotData
    {
        get => _redDotData;
        // Swaps the whole set of flags. Whoever kept the earlier object goes on seeing the old
        // ones, so read this property anew each time.
        set => _redDotData = value;
    }

    /// <summary>
    /// The four LoginTmp values live in the login form's own object. Setting them changes neither
    /// AccountName nor Code of the account.
    /// </summary>
    public string LoginTmpAccountName
    {
        get => _LoginTmpAccount.AccountName;
        set => _LoginTmpAccount.AccountName = value;
    }

    public string LoginTmpPassWord
    {
        get => _LoginTmpAccount.PassWord;
        set => _LoginTmpAccount.PassWord = value;
    }

    public string LoginTmpPassWordConfirm
    {
        get => _LoginTmpAccount.PassWordConfirm;
        set => _LoginTmpAccount.PassWordConfirm = value;
    }

    public string LoginTmpCode
    {
        get => _LoginTmpAccount.Code;
        set => _LoginTmpAccount.Code = value;
    }

    public int[] VipGiftFee
    {
        get => _vipGiftFee.giftFee;
        set => _vipGiftFee.giftFee = value;
    }

    /// <summary>
    /// Looked up on each read, so it follows Vip and VipGiftFee without being stored. A level that
    /// the table doesn't cover costs 0.
    /// </summary>
    public int CurGiftFee => At(VipGiftFee, Vip);

    /// <summary>What is still missing before the player may give chips away.</summary>
    public Dictionary<string, object?>? TrxCondition { get; set; }

    /// <summary>
    /// With the rule 0, 100, 300, level 2 needs 300. Level 3 is past the end and gives 0, so a 0
    /// can also mean that there is no such level.
    /// </summary>
    public int GetVipUpgradeRule(int level) => At(VipUpgradRule, level);

    /// <summary>
    /// Adds to the VIP experience only. Vip stays as it is, even if the sum passes maxVipExp.
    /// </summary>
    public void AddVipStatus(int delta) => VipExp += delta;

    /// <summary>
    /// Tickets are counted in Dimond. A negative delta takes some away, and nothing stops the
    /// amount at zero.
    /// </summary>
    public void AddTicket(float delta) => Dimond += delta;

    /// <summary>Takes a negative amount from the wallet: chips first, the rest from gold.</summary>
    public void SubtractPlayerCredit(double delta)
    {
        // The sign matters: a cost of 50 is passed as -50. Zero and positive amounts are logged
        // and leave the wallet alone, so this can't be used to pay in.
        if (delta >= 0)
        {
            Debug.LogFormat("{0} is nothing to take from the player", delta);
            return;
        }

        // Kept in a local because Chip is overwritten next, and its sign tells whether the chips
        // were enough. With 30 chips and 100 gold, -10 leaves 20 and gold is untouched, while -50
        // gives -20, so chips become 0.
        var left = Chip + delta;
        Chip = Math.Max(left, 0);
        // The remainder is negative, so adding it lowers gold: 100 and -20 make 80. Gold has no
        // lower limit here, so a caller must first see that the cost is within PlayerScoreCredit.
        if (left < 0)
            Gold += left;
    }

    /// <summary>Takes what a game of a cabinet costs.</summary>
    public void SubtractMai(double price) => Mai -= price;

    /// <summary>Another VIP level is the next one now.</summary>
    public void TellNextVip() => (nextVipLevel, maxVipExp) = (Vip + 1, GetVipUpgradeRule(Vip + 1));

    /// <summary>Tells every value as it is now, for views that have just been built.</summary>
    public void _UpdatePlayerData()
    {
        // Without an id there is nobody to announce yet; the setter of Id skips the event in the
        // same case.
        if (Id.Length > 0)
            _OnId.Raise(Id);
        // Raises the events directly, because assigning the same values through the setters would
        // count as no change and stay silent.
        _OnClass1.Raise(class1);
        _OnRegType.Raise(RegType);
        _OnName.Raise(Name);
        _OnBetLevel.Raise(BetLevel);
        _OnChip.Raise(Chip);
        _OnGold.Raise(Gold);
        _OnMai.Raise(Mai);
        _OnDimond.Raise(Dimond);
        _OnManaStone.Raise(ManaStone);
        _OnBlueStone.Raise(BlueStone);
        _OnRedStone.Raise(RedStone);
        _OnGreenStone.Raise(GreenStone);
        _OnPetTreasureKeyEvent.Raise(PetTreasureKey);
        _OnChildBetLevel.Raise(ChildBetLevel);
        _OnLevel.Raise(Level);
        _OnNextLevel.Raise(nextLevel);
        _OnUseVipMonth.Raise(UseVipMonth);
        _OnVipBonusPercent.Raise(VipBonusPercent);
        _OnVip.Raise(Vip);
        _OnNextVipLevel.Raise(nextVipLevel);
        // Passes on what the getter answers, so the flag is told as true only if the present VIP
        // level may be hidden.
        _OnHiddenVIP6.Raise(HiddenVIP6);
        // The limit goes out before the experience, here and for the VIP pair below, so a bar that
        // draws on Exp or VipExp already has its full length.
        _OnMaxExp.Raise(maxExp);
        _OnExp.Raise(Exp);
        _OnMaxVipExp.Raise(maxVipExp);
        _OnRichRankEvent.Raise(RichRank);
        _OnActiveRankEvent.Raise(ActiveRank);
        _OnVipExp.Raise(VipExp);
        _OnPlayerPicture.Raise(Pic);
        _OnIsPush.Raise(isPush);
        _OnGlobalRank.Raise(GlobalRank);
        _OnLocalRank.Raise(LocalRank);
        // Only one of the two seat events is raised. On an island the text joins machine and
        // number, so machine "A7" with number 3 gives "A7(3)"; elsewhere the bare number is sent.
        var seat = _PlayerMachineInfo;
        if (seat.island)
            _PlayerIslandMachineId.Raise($"{seat.islandMachineId}({seat.Number})");
        else
            _PlayerMachineNumber.Raise(seat.Number);
        // Tested apart from the island flag. An empty table or island id is not raised, so a view
        // that showed one before must clear it by itself.
        if (seat.TableId.Length > 0)
            _PlayerTableId.Raise(seat.TableId);
        if (seat.islandId.Length > 0)
            _OnIslandId.Raise(seat.islandId);
    }

    /// <summary>
    /// Bounds-checked lookup for the tables by VIP level. They start empty and may be shorter than
    /// the level asked for, as when TellNextVip looks one level ahead, so a miss gives 0 instead of
    /// an exception.
    /// </summary>
    static int At(int[] values, int index) => index >= 0 && index < values.Length ? values[index] : 0;
}
