using System.Globalization;

/// <summary>Knows what games and rooms are called in the player's language, and holds the histories that servers keep of him.</summary>
public sealed class RecordProxy : MonoSingleton<RecordProxy>
{
    public const string DateFormat = "{0:yyyy/MM/dd HH:mm:ss}";

    /// <summary>What only this house gives diamonds for, and the texts for it.</summary>
    static readonly Dictionary<string, string> OwnReasons = new()
    {
        ["medal"] = "gem.houseMedal",
        ["walk"] = "walk.title",
        ["theme"] = "theme.title",
        ["calendar"] = "lesson.title",
        ["lucky"] = "profile.lucky",
    };

    /// <summary>The texts for what diamonds came from or went to, by their keys.</summary>
    public string MultiDefault = "gem.other",
        MultiHTKey = "gem.heart",
        MultiLVUpKey = "gem.level",
        MultiAchievementKey = "gem.medal",
        MultiLuckyWheelKey = "gem.wheel",
        MultiLuckyMailKey = "gem.mail",
        MultiPeKey = "gem.pets",
        MultiContestKey = "gem.contest",
        MultiDailyQuestKey = "gem.quest",
        MultiDailyQuestWishKey = "gem.wish",
        MultiPetSoonKey = "gem.petSoon",
        MultiPetUnlockKey = "gem.petUnlock";

    public MultiLanguageTextParameter gameParameter = new()
    {
        Table = [.. Zelk.Sheets.Games.All.Select(static game => new MultiLanguageTextParameter.KeyTextValues(game.Id, $"game{game.Id}"))],
    };

    public MultiLanguageTextParameter roomParameter = new()
    {
        Table =
        [
            .. HallTypeController.hallNameParameter.Table,
            // Tables have numbers of their own in all halls.
            new($"{PlayerProxy.TableRoom}", "record.table"),
        ],
    };

    public int recordDataLimit = 100;

    public List<DiamondRecordData> DiamondDatas { get; set; } = [];

    public List<DepositRecordData> DepositDatas { get; set; } = [];

    public void ClearDiamonData() => DiamondDatas.Clear();

    public void ClearDepositData() => DepositDatas.Clear();

    public void AddDepositData(DepositRecordData data) => DepositDatas.Add(data);

    public void AddDepositRecord(Dictionary<string, object?> entry) =>
        AddDepositData(
            new(
                entry.Text("osType"),
                entry.Text("dromelTradeSeq"),
                entry.Whole("price"),
                entry.Amount("gold"),
                entry.Long("time"),
                entry.Text("currency")
            )
        );

    public string GetFormat(string classInfo) =>
        Wording.Of(
            classInfo switch
            {
                "ht" => MultiHTKey,
                "lvup" => MultiLVUpKey,
                "ac" => MultiAchievementKey,
                "lw" => MultiLuckyWheelKey,
                "mail" => MultiLuckyMailKey,
                "pe" => MultiPeKey,
                "contest" => MultiContestKey,
                "dailyQuest" => MultiDailyQuestKey,
                "dailyQuestWish" => MultiDailyQuestWishKey,
                "petSoon" => MultiPetSoonKey,
                "petUnlock" => MultiPetUnlockKey,
                _ => OwnReasons.GetValueOrDefault(classInfo, MultiDefault),
            }
        );

    public void AddDiamondRecord(Dictionary<string, object?> entry)
    {
        var (reason, about) = (entry.Text("class1"), entry.Text("param1"));
        var detail =
            reason.Length == 0
                ? ""
                : string.Format(
                    CultureInfo.CurrentCulture,
                    GetFormat(reason),
                    reason switch
                    {
                        "ht" or "ac" => GetGameMultilanguageName(about),
                        "lvup" => about,
                        _ => "",
                    }
                );
        var (gained, used) = !entry.Has("value")
            ? ("", "")
            : entry.Text("action") switch
            {
                "gain" => (entry.Text("value"), "0"),
                "use" => ("0", entry.Text("value")),
                _ => ("", ""),
            };
        if (DiamondDatas.Count >= recordDataLimit)
            DiamondDatas.RemoveAt(0);
        DiamondDatas.Add(
            new(detail, gained, used, entry.Text("total"), entry.Has("time") ? UTC.GetDate(entry.Long("time"), DateFormat) : "")
        );
    }

    public string GetGameMultilanguageName(string gameId) => Name(gameParameter, gameId);

    public string GetGameMultilanguageRoom(string roomId) => Name(roomParameter, roomId);

    static string Name(MultiLanguageTextParameter names, string id) => names.GetValue(id) is { Length: > 0 } key ? Wording.Of(key) : "";
}

/// <summary>The page of the player's last games.</summary>
public sealed class ProfileGameRecord : Component
{
    static readonly string[] FakeKinds = ["Normal", "BonusGame", "FreeGame", "Gamble", "Gamble"];

    public readonly SceneEvent OpenGameRecord = new(),
        CloseGameRecord = new(),
        _OnGameSpinRecordShow = new();
    public readonly IntEvent _OnSetRecordCount = new();

    /// <summary>Silent: the list takes its size from its rows.</summary>
    public readonly SceneEvent _OnRootResize = new();

    /// <summary>So many plays are kept when one is added here.</summary>
    public int recordDateLimitCount = 1000;

    /// <summary>For developers: shows plays that nobody has made.</summary>
    public bool useFakeData;

    /// <summary>What stands on the page's tab, where that changes its colour.</summary>
    public Label? ButtonText { get; init; }

    /// <summary>The rows of the page.</summary>
    public Rows<GameRecordDate>? gameRecordObjects;

    /// <summary>The count has been told.</summary>
    public bool IsGetAPIDone { get; private set; }

    public void OpenProfileGameRecord()
    {
        GetGameRecordAPI();
        OpenGameRecord.Raise();
        TabText.Show(ButtonText, isOpen: true);
    }

    public void GetGameRecordAPI()
    {
        if (useFakeData)
            AddFakeData();
        _OnSetRecordCount.Raise(PlayerProxy.Instance.GameRecordDates.Length);
        _OnGameSpinRecordShow.Raise();
        IsGetAPIDone = true;
    }

    public void CloseProfileGameRecord()
    {
        CloseGameRecord.Raise();
        TabText.Show(ButtonText, isOpen: false);
    }

    /// <summary>Out of sight, the page needs no rows.</summary>
    public void DestroyGameRecord() => gameRecordObjects?.Show([]);

    protected override void Hidden() => CloseProfileGameRecord();

    /// <param name="spinDate">What the server says of a spin at the player's machine.</param>
    public void AddGameSpinRecord(Dictionary<string, object?> spinDate) =>
        Add(spinDate.Text("totalBet"), spinDate.Text("totalWin"), spinDate.Has("time") ? spinDate.Long("time") : 0);

    /// <summary>For developers: a spin that has doubled the player's bet.</summary>
    public void AddFakeSpinRecord()
    {
        var bet = SlotModule.PayTable.IsExist() ? SlotModule.PayTable.Instance.Bet : 0;
        Add(Plain(bet), Plain(bet * 2), UTC.GetUtcTimeStamp());
    }

    public void AddScoreToLastRecord(double score)
    {
        if (PlayerProxy.Instance.GameRecordDates is { Length: > 0 } records)
            records[^1].Win = score.ToString("0", CultureInfo.InvariantCulture);
    }

    public void AddFakeData() =>
        PlayerProxy.Instance.GameRecordDates = [
            .. FakeKinds.Select(
                static (kind, place) =>
                    new GameRecordDate
                    {
                        GameId = $"{1001 + place}",
                        GameType = kind,
                        RoomNumber = place + 1,
                        Bet = "100",
                        Win = $"{100 * place}",
                        Time = UTC.GetUtcTimeStamp(),
                    }
            ),
        ];

    void Add(string bet, string win, long time)
    {
        var (player, machine) = (PlayerProxy.Instance, PlayerProxy.Instance.GetPlayerMachineInfo());
        player.GameRecordDates =
        [
            .. player.GameRecordDates.Skip(player.GameRecordDates.Length < recordDateLimitCount ? 0 : 1),
            new GameRecordDate
            {
                GameId = SlotModule.SlotsMachine.IsExist() ? SlotModule.SlotsMachine.Instance.GameId : "",
                GameType = "Normal",
                RoomType = machine.Room,
                RoomNumber = machine.Number,
                Bet = bet,
                Win = win,
                Time = time,
            },
        ];
    }

    static string Plain(double amount) => amount.ToString(CultureInfo.InvariantCulture);
}

/// <summary>Marks a row of it.</summary>
public sealed class ProfileGameRecordText : Component;

/// <summary>What such a row tells: one play.</summary>
public sealed class GameRecordBoardItem : Component
{
    /// <summary>A game that is played for another currency, and how its amounts are written.</summary>
    public readonly record struct GameRecordPachiInfo(string gameId, string format);

    public string defaultFormat = "{0}";
    public GameRecordPachiInfo[] pachiInfo = [];
    public GameRecordDate gameRecordDataItemDate;

    public readonly StringEvent OnGameNameText = new(),
        OnRoomInfoText = new(),
        OnBetText = new(),
        OnWinText = new(),
        OnTimeText = new(),
        OnFormatText = new();

    /// <summary>With the room.</summary>
    public readonly IntEvent OnSelectType = new();

    public void GetDate(int index)
    {
        if (index < PlayerProxy.Instance.GameRecordDates.Length)
            SetItem(PlayerProxy.Instance.GameRecordDates[index]);
    }

    public void SetItem(GameRecordDate record)
    {
        gameRecordDataItemDate = record;
        OnSelectType.Raise(record.RoomType);
        var kind = record.GameType switch
        {
            "FreeGame" => "freegame",
            "BonusGame" => "bonusgame",
            "Gamble" => "dg",
            _ => "",
        };
        OnGameNameText.Raise($"{RecordProxy.Instance.GetGameMultilanguageName(record.GameId)} {(kind.Length > 0 ? Wording.Of(kind) : "")}");
        var (room, number) = (
            RecordProxy.Instance.GetGameMultilanguageRoom($"{record.RoomType}"),
            record.RoomNumber.ToString("00", CultureInfo.InvariantCulture)
        );
        OnRoomInfoText.Raise(
            record.RoomNumber < 0 ? ""
            : string.IsNullOrEmpty(record.IslandMachineId) ? $"{room} {number}"
            : $"{room} {record.IslandMachineId} ({number})"
        );
        var own = Array.Find(pachiInfo, info => info.gameId == record.GameId);
        var isOwn = own.gameId is not null;
        OnFormatText.Raise(isOwn ? own.format : defaultFormat);
        OnBetText.Raise(isOwn ? Amount(record.MaiBet) : record.Bet);
        _ = double.TryParse(isOwn ? Amount(record.MaiWin) : record.Win, CultureInfo.InvariantCulture, out var win);
        OnWinText.Raise(win.ToString("G15", CultureInfo.InvariantCulture));
        OnTimeText.Raise(UTC.GetDate(record.Time, $"{{0:{Wording.Of("dayAndClock")}}}"));
    }

    static string Amount(string? text) => string.IsNullOrEmpty(text) ? "0" : text;
}
