/// <summary>
/// Everything known of the player. Each scene has its own instance; the records pass from one to the next through the
/// store.
/// </summary>
public sealed partial class PlayerProxy : RecordKeeper<PlayerProxy>, IRoomChoice
{
    /// <summary>
    /// _LoadData and SaveHolds must agree on this key. If it changes, lists saved under the old one
    /// are no longer found.
    /// </summary>
    const string Holds = "_HoldMachineInfos";

    public Account _Account = new();
    public Property _Property = new();
    public RealtimeDbTopic _RealtimeDbTopic = new();
    public PlayerMachineInfo _PlayerMachineInfo = new();
    public List<HoldMachineInfo> _HoldMachineInfos = [];
    public FreeSpinKeepInfo _freeSpinKeepInfo = new();
    public Setting _Setting = new();
    public CahtRoom _CahtRoom = new();
    public GamePlayInfo _GamePlayInfo = new();
    public ChatPhrase _chatPhrase = new();
    public RemindRedPoint _RemindRedPoint = new();
    public GameSpinEntryData _GameSpinEntryData = new();
    public RedDotData _redDotData = new();
    public FishGameSettingData _FishGameSetting = new();

    public CDTimeData _CDTimeData = new();

    public GameRecordDate[] _gameRecordDates = [];
    public FishGameRecordData[] _fishGameRecordDatas = [];
    public LoginTmpAccount _LoginTmpAccount = new();
    public VIpGiftFee _vipGiftFee = new();
    public VIPLevelParameter _VIPLevelParameter = GameTables.VipLevels;
    /// <summary>
    /// Goes to History.Read as the limit when the records are loaded. History.Write gets the whole
    /// array without it.
    /// </summary>
    public int _recordDateLimitCount = 1000;

    /// <summary>
    /// Comes after the -100 of SharedInformationProxy, whose load sets the uid under which these
    /// records are read.
    /// </summary>
    public override int Order => -80;

    PlayHistory History => World.Of<PlayHistory>();

    public override void _LoadData()
    {
        // The loads below write into objects that already exist, so these must be fresh first, or
        // a value with nothing saved for it could stay from the player before. The reset leaves
        // the red dots and the fish game's settings alone, which is why they are renewed
        // separately here.
        ResetPlayerData();
        (_redDotData, _FishGameSetting) = (new(), new());
        PlayerPrefsUtility.LoadDataOverwrite(_Account);
        PlayerPrefsUtility.LoadDataOverwrite(_Property);
        PlayerPrefsUtility.LoadDataOverwrite(_RealtimeDbTopic);
        PlayerPrefsUtility.LoadDataOverwrite(_PlayerMachineInfo);
        PlayerMachineInfoDispose();
        // With nothing saved the loader may give null, which becomes an empty list, so the field
        // is not null after a load.
        _HoldMachineInfos = [.. PlayerPrefsUtility.LoadArrayData<HoldMachineInfo>(Holds) ?? []];
        PlayerPrefsUtility.LoadDataOverwrite(_freeSpinKeepInfo);
        PlayerPrefsUtility.LoadDataOverwrite(_Setting);
        PlayerPrefsUtility.LoadDataOverwrite(_CahtRoom);
        PlayerPrefsUtility.LoadDataOverwrite(_GamePlayInfo);
        PlayerPrefsUtility.LoadDataOverwrite(_chatPhrase);
        PlayerPrefsUtility.LoadDataOverwrite(_RemindRedPoint);
        PlayerPrefsUtility.LoadDataOverwrite(_GameSpinEntryData);
        PlayerPrefsUtility.LoadDataOverwrite(_redDotData);
        PlayerPrefsUtility.LoadDataOverwrite(_FishGameSetting);
        // The times are kept as one line of text rather than as a record. With no line, or an
        // empty one, the new _CDTimeData from the reset stays as it is.
        if (PlayerPrefsUtility.LoadDataString(nameof(CDTimeData)) is { Length: > 0 } line)
            _CDTimeData._CDTimeList = PlayerPrefsUtility.GetDicLong(line);
        _gameRecordDates = History.Read(_recordDateLimitCount);
        // Done last, so that the money held in Newest is laid over the records just read.
        SetPlayerAllAssets(Newest.Money);
    }

    /// <summary>
    /// Mirrors _LoadData record by record and key by key. A new record has to be added to both and
    /// to a reset, or it is lost between scenes or passes to the next player. The fish game's
    /// records, the sign-in data and the VIP gift fee are not written here.
    /// </summary>
    public override void _SaveData()
    {
        PlayerPrefsUtility.SaveData(_Account);
        PlayerPrefsUtility.SaveData(_Property);
        PlayerPrefsUtility.SaveData(_RealtimeDbTopic);
        PlayerPrefsUtility.SaveData(_PlayerMachineInfo);
        SaveHolds();
        PlayerPrefsUtility.SaveData(_freeSpinKeepInfo);
        PlayerPrefsUtility.SaveData(_Setting);
        PlayerPrefsUtility.SaveData(_CahtRoom);
        PlayerPrefsUtility.SaveData(_GamePlayInfo);
        PlayerPrefsUtility.SaveData(_chatPhrase);
        PlayerPrefsUtility.SaveData(_RemindRedPoint);
        PlayerPrefsUtility.SaveData(_GameSpinEntryData);
        PlayerPrefsUtility.SaveData(_redDotData);
        PlayerPrefsUtility.SaveData(_FishGameSetting);
        // The key must stay the one _LoadData asks for, and GetLine must write what GetDicLong can
        // read.
        PlayerPrefsUtility.SaveData(PlayerPrefsUtility.GetLine(_CDTimeData._CDTimeList), nameof(CDTimeData));
        History.Write(_gameRecordDates);
    }

    public void SaveDataImmediate() => _SaveData();

    /// <summary>Fresh records for another player; nothing is saved or told.</summary>
    public void ResetPlayerData()
    {
        // The objects are replaced, not emptied. Whoever has kept a reference to an old one still
        // sees the former player, so read them through the proxy.
        _Account = new();
        _Property = new();
        _RealtimeDbTopic = new();
        _PlayerMachineInfo = new();
        _HoldMachineInfos = [];
        _freeSpinKeepInfo = new();
        _Setting = new();
        _CahtRoom = new();
        _GamePlayInfo = new();
        _chatPhrase = new();
        _RemindRedPoint = new();
        _GameSpinEntryData = new();
        _CDTimeData = new();
    }

    /// <summary>Nothing of this player is left, in the records that outlive an account's change neither.</summary>
    public override void ForgetAll()
    {
        // Covers only the records that belong to an account. The lines after it clear what that
        // reset spares: red dots, fish game settings, typed sign-in data, both kinds of game
        // records and the newest money.
        ResetPlayerData();
        _redDotData = new();
        _FishGameSetting = new();
        ResetTmpLoginData();
        (_gameRecordDates, _fishGameRecordDatas) = ([], []);
        History.Forget();
        (TrxCondition, _vipGiftFee) = (null, new());
        (Newest.Change, Newest.Money) = (-1, []);
    }

    /// <summary>Forgets the player, on the disk too.</summary>
    public void ClearCache()
    {
        // The order matters: the emptied records are what _SaveData then writes over the saved
        // ones.
        ForgetAll();
        _SaveData();
    }

    /// <summary>What was typed to sign in is needed no longer.</summary>
    public void ResetTmpLoginData() => _LoginTmpAccount = new();

    /// <summary>Tells the name of the account to a form that has just opened.</summary>
    public void SetAccount() => _OnAccountName.Raise(AccountName);

    /// <summary>
    /// Loads before it updates, since the update works on the records just read. The sound switches
    /// belong to the device, so they are not loaded here, only applied to the mixer again.
    /// </summary>
    public void Initialize()
    {
        _LoadData();
        _UpdatePlayerData();
        SharedInformationProxy.Instance.SetAudioMixer();
    }

    void SaveHolds() => PlayerPrefsUtility.SaveArrayData(_HoldMachineInfos.ToArray(), Holds);
}
