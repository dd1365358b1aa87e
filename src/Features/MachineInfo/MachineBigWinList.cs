/// <summary>A row that shows one large win of a machine.</summary>
public sealed class MachineBigWinItem : Component
{
    public readonly SceneEvent _onInit = new();
    public readonly StringEvent _settingAllPlateType = new();
    public readonly IntEvent _settingSpinCount = new(),
        _settingWinTime = new();

    /// <summary>Names the islands: their jackpots have texts of their own.</summary>
    public IslandMachinePlatformParameter? _IslandMachinePlatformParameter = GameTables.IslandNames;

    public bool isWinTime;

    /// <summary>
    /// Fills the row and makes it visible. The list hides its rows beforehand, so a row without a
    /// win never gets here.
    /// </summary>
    public void SetData(MachineBigWinList.BigWinLog bigWinLog)
    {
        _onInit.Raise();
        Owner.Active = true;
        var type = bigWinLog.WinType;
        // Only an island jackpot that is not an all-plate win tells a time, and every other kind
        // tells a count of plays. Just one of the two events is raised for a win.
        isWinTime = type.Contains("islandJp", StringComparison.Ordinal) && !type.Contains("allPlate", StringComparison.Ordinal);
        _settingAllPlateType.Raise(Words(type));
        if (isWinTime)
            _settingWinTime.Raise(bigWinLog.WinTime);
        else
            _settingSpinCount.Raise(bigWinLog.SpinCount);
    }

    /// <summary>The text key of a kind of win.</summary>
    public string ReBuildMultiLanguageKey(string key)
    {
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        // The part after the first underscore names the symbol: "allPlate_7" asks for the name of
        // "7". A type with "allPlate" but no underscore after it goes on to the cases below.
        if (key.Contains("allPlate_", StringComparison.Ordinal))
            return SystemProxy.Instance.GetSymbolName(key.Split('_')[1]);
        // Kinds that belong to one game carry its id: "specialType1" in a game with the id 12
        // becomes "game12_specialType1".
        if (!key.Contains("islandJp", StringComparison.Ordinal))
            return $"game{seat.GameId}_{key}";
        if (_IslandMachinePlatformParameter is { } islands)
            return $"{islands.GetSeriesMultiLanguage(seat.islandSeries)}_{key}";
        // Without the table of islands the key goes back unchanged. If it has no wording either,
        // Words shows the plain type.
        Debug.LogError("[MachineBigWinItem] IslandMachinePlatformParameter == null!!!!");
        return key;
    }

    /// <summary>
    /// The order of the tests matters: a type with "allPlate" is taken first even if it names an
    /// island jackpot too. The last test is for a small "jp", which "islandJp" doesn't contain, so
    /// "jp1" becomes "JP1".
    /// </summary>
    string Words(string type)
    {
        if (type.Contains("allPlate", StringComparison.Ordinal))
            return SystemProxy.Instance.GetAllPlateMultiLanguageData(ReBuildMultiLanguageKey(type));
        if (type.Contains("islandJp", StringComparison.Ordinal) || type.Contains("specialType", StringComparison.Ordinal))
            return Or(Wording.Of(ReBuildMultiLanguageKey(type)));
        return type.Contains("jp", StringComparison.Ordinal) ? type.ToUpperInvariant() : Or(Wording.Of(type));

        // A missing wording shows the raw type instead of an empty row.
        string Or(string text) => text.Length > 0 ? text : type;
    }
}

/// <summary>The large wins of a machine, and those that were nearly as large, or prizes that only it has.</summary>
public sealed class MachineBigWinList : Component
{
    /// <summary>One large win of a machine.</summary>
    public sealed class BigWinLog
    {
        public string WinType = "";

        /// <summary>Plays since the one before.</summary>
        public int SpinCount;

        public int Time,
            WinTime;
    }

    /// <summary>A game that shows its wins in its own way.</summary>
    public sealed class SlotGameBigWinResult
    {
        /// <summary>
        /// Compared with the id of the game the player sits at. On a match Take hands over the
        /// whole reply and fills none of the common lists.
        /// </summary>
        public string gameId = "";

        /// <summary>With all that the server has answered.</summary>
        public readonly DictionaryEvent resultInvoke = new();
    }

    /// <summary>A game whose prizes have a list of their own.</summary>
    public sealed class SlotGameSpecialResult
    {
        public string gameId = "";
        public readonly SceneEvent _invoke = new();
    }

    public required RpcRequester _rpcRequester { get; init; }

    /// <summary>
    /// It is the sign of a running question, and GetBigWin reads it to learn whether an answer is
    /// still awaited.
    /// </summary>
    public required SceneObject _loadingPanel { get; init; }

    /// <summary>
    /// The number of rows is fixed by whoever builds the list. Wins beyond it are not shown.
    /// </summary>
    public required MachineBigWinItem[] _machineBigWinItems { get; init; }

    public required MachineBigWinItem[] _machineBigWin15TimesItems { get; init; }

    public required MachineBigWinItem[] _machineBigWinSpecialItems { get; init; }

    public SlotGameBigWinResult[] _SlotGameBigWinResult { get; init; } = [];

    public SlotGameSpecialResult[] _SlotGameSpecialResult { get; init; } = [];

    public readonly IntEvent _settingTotalBigWinCountEvent = new(),
        _settingNotWinSpinCountEvent = new(),
        _settingTotalBigWin15TimesCountEvent = new(),
        _settingNotWinSpin15TimesCountEvent = new(),
        _settingTotalBigWinSpecialCountEvent = new(),
        _settingNotWinSpinSpecialCountEvent = new();
    public readonly StringEvent _settingbigWinTitleEvent = new(),
        _setting15TimesTitleEvent = new();
    public readonly SceneEvent _OnLayoutEvent = new(),
        _OnInitEvent = new();

    BigWinLog[] _bigWinLog = [],
        _bigWin15TimesLog = [];
    string _bigWinTitle = "",
        _15TimesTitle = "";
    /// <summary>
    /// The machine whose wins are kept or on their way, with -1 for none. A failed question sets it
    /// back to -1, so the next call for the same machine asks again.
    /// </summary>
    int _currentMachineIndex = -1,
        _totalBigWinCount,
        _notWinSpinCount,
        _total15TimesBigWinCount,
        _notWin15TimesSpinCount;

    /// <summary>
    /// Made at first use, because the requester and the panel are only set once the object has been
    /// constructed.
    /// </summary>
    Ask Wins =>
        field ??= new(_rpcRequester, "/api/slotMac/bigWinList", "GET")
        {
            Refusing = Refusing.InPassing,
            IsRenewed = true,
            Sign = _loadingPanel,
        };

    /// <summary>The next question is asked even for the same machine.</summary>
    public bool NeedReload { get; set; }

    /// <summary>The machine that was asked for last.</summary>
    public int MachineIndex { get; set; } = -1;

    public void GetBigWin() => GetBigWin(MachineIndex);

    /// <summary>
    /// Asks the server for another machine or when a reload is wanted. Otherwise it shows what is
    /// kept, or does nothing while the answer is still on its way, since Take will draw it.
    /// </summary>
    public void GetBigWin(int index)
    {
        MachineIndex = index;
        if (index == _currentMachineIndex && !NeedReload)
        {
            if (_loadingPanel.Active)
                return;
            // Only the first list is drawn again from memory. The rows of the others are cleared
            // just before a new question.
            SetBigWinListUI();
            _OnLayoutEvent.Raise();
            return;
        }

        NeedReload = false;
        ResetBigWinUI(_machineBigWinItems);
        ResetBigWinUI(_machineBigWin15TimesItems);
        ResetBigWinUI(_machineBigWinSpecialItems);
        // Noted before the question is sent, so that a second call for this machine during the
        // wait does not send another.
        _currentMachineIndex = index;
        var seat = PlayerProxy.Instance;
        Wins.Send(
            new()
            {
                ["gameId"] = seat._PlayerMachineInfo.GameId,
                ["room"] = seat.BetLevel,
                ["slotMacNumber"] = index,
            },
            Take,
            // What is kept belongs to another machine.
            failed: () => _currentMachineIndex = -1
        );
    }

    public void SetBigWinListUI()
    {
        // A title from the server goes before the common wording, which stands in when the title
        // is empty.
        _settingbigWinTitleEvent.Raise(_bigWinTitle.Length > 0 ? _bigWinTitle : Wording.Of("machine.big"));
        _settingTotalBigWinCountEvent.Raise(_totalBigWinCount);
        _settingNotWinSpinCountEvent.Raise(_notWinSpinCount);
        Show(_machineBigWinItems, _bigWinLog);
    }

    public void Set15TimesBigWinListUI()
    {
        _setting15TimesTitleEvent.Raise(_15TimesTitle.Length > 0 ? _15TimesTitle : Wording.Of("machine.middle"));
        _settingTotalBigWin15TimesCountEvent.Raise(_total15TimesBigWinCount);
        _settingNotWinSpin15TimesCountEvent.Raise(_notWin15TimesSpinCount);
        Show(_machineBigWin15TimesItems, _bigWin15TimesLog);
    }

    /// <summary>The second list, as the game's own prizes.</summary>
    public void SetSpecialBigWinListUI()
    {
        // Counts and wins are those of the 15 times list. Only the events and rows differ.
        _settingTotalBigWinSpecialCountEvent.Raise(_total15TimesBigWinCount);
        _settingNotWinSpinSpecialCountEvent.Raise(_notWin15TimesSpinCount);
        Show(_machineBigWinSpecialItems, _bigWin15TimesLog);
    }

    public static void ResetBigWinUI(MachineBigWinItem[] item)
    {
        foreach (var row in item)
            row.Owner.Active = false;
    }

    /// <summary>
    /// Takes the answer in a fixed order: the initial event, then a game with its own display,
    /// which ends the work, or else the first list, the second list and the special prizes. Each
    /// way ends with the layout event, after the rows have been switched on or off.
    /// </summary>
    void Take(Dictionary<string, object?> reply)
    {
        _OnInitEvent.Raise();
        var gameId = PlayerProxy.Instance._PlayerMachineInfo.GameId;
        if (Array.Find(_SlotGameBigWinResult, game => game.gameId == gameId) is { } own)
        {
            own.resultInvoke.Raise(reply);
            _OnLayoutEvent.Raise();
            return;
        }

        (_bigWinTitle, _15TimesTitle) = (reply.Text("bigWinTitle"), reply.Text("15TimesTitle"));
        (_totalBigWinCount, _notWinSpinCount) = (reply.Whole("totalBigWin"), reply.Whole("noWinSpinCount"));
        if (reply.Has("log"))
            _bigWinLog = Read("log");
        SetBigWinListUI();
        (_total15TimesBigWinCount, _notWin15TimesSpinCount) = (reply.Whole("total15TimesBigWin"), reply.Whole("noWin15TimesSpinCount"));
        if (reply.Has("15TimesLog"))
            _bigWin15TimesLog = Read("15TimesLog");
        Set15TimesBigWinListUI();
        if (Array.Find(_SlotGameSpecialResult, game => game.gameId == gameId) is { } special)
        {
            // The game's event comes before its rows are filled. The 15 times list has been drawn
            // by then, so the same wins go to both sets of rows.
            special._invoke.Raise();
            SetSpecialBigWinListUI();
        }

        _OnLayoutEvent.Raise();

        // Turns the entries under one key into wins, in the order of the reply. A count or time
        // that is not given becomes 0.
        BigWinLog[] Read(string key) =>
            [
                .. reply
                    .Maps(key)
                    .Select(static win => new BigWinLog
                    {
                        WinType = win.Text("winType"),
                        SpinCount = win.Int("spinCount", 0),
                        WinTime = win.Int("winTime", 0),
                    }),
            ];
    }

    /// <summary>
    /// Hides all rows and then fills as many as have a win, because Zip ends with the shorter side:
    /// ten rows and three wins leave seven hidden, and of twelve wins the first ten are seen.
    /// </summary>
    static void Show(MachineBigWinItem[] rows, BigWinLog[] wins)
    {
        ResetBigWinUI(rows);
        foreach (var (row, win) in rows.Zip(wins))
            row.SetData(win);
    }
}
