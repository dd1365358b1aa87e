namespace SlotModule;

/// <summary>
/// Keeps results that are there before they are played, also over the change into the scene that plays them: those of free
/// games, those of a bonus game's rounds, and whole recorded replies that developers have shown in place of the server's.
/// </summary>
public sealed class GameProxyStorage : MonoSingleton<GameProxyStorage>
{
    public sealed class FreeGameResultData
    {
        public string FreeGameDataJson = "";
        public int FreeGameIndex;
    }

    public sealed class BonusGameResultData
    {
        public string BonusGameDataJson = "";
        public int BonusGameIndex;
    }

    public sealed class AllSpinResultData
    {
        public string AllSpinDataJson = "";
        public int AllSpinIndex;
    }

    /// <summary>A spin was asked for, and all recorded ones have been shown.</summary>
    public readonly SceneEvent _OnAllSpinStop = new();

    /// <summary>The last recorded spin has been shown.</summary>
    public readonly SceneEvent _OnAllSpinEndEvent = new();

    /// <summary>With how many recorded spins are left.</summary>
    public readonly IntEvent _OnSpinDataStringTotalCountSet = new();

    public int SpinDataStringTotalCount
    {
        get => _spinDataStringTotalCount;
        set => _OnSpinDataStringTotalCountSet.Raise(_spinDataStringTotalCount = value);
    }

    /// <summary>A file of recorded replies for the next machine that opens.</summary>
    public static string Ordered { get; set; } = "";

    /// <summary>Where <see cref="SetAllSpinResultByAssetsRoot"/> reads them.</summary>
    public string SpinDataAssetsRoot = "Assets/DebugFile.txt";

    /// <summary>What <see cref="SetAllSpinResultByString()"/> takes.</summary>
    public string SpinDataString = "";

    int _spinDataStringTotalCount;

    FreeGameResultData _FreeGameResultData = new();
    BonusGameResultData _BonusGameResultData = new();
    AllSpinResultData _AllSpinResultData = new();
    Dictionary<string, object?>?[] _FreeGameSingleData = [],
        _BonusGameSingleData = [],
        _AllSpinSingleData = [];
    string _place = "";

    /// <summary>The server is not asked for spins, whatever the scene.</summary>
    public static bool isReproduceMode { get; private set; }

    public int FreeGameIndex => _FreeGameResultData.FreeGameIndex;

    public int BonusGameIndex => _BonusGameResultData.BonusGameIndex;

    /// <summary>Some are still to be played.</summary>
    public bool HasFreeGame => FreeGameIndex < _FreeGameSingleData.Length;

    public bool HasBonusGame => BonusGameIndex < _BonusGameSingleData.Length;

    public int BonusGameSingleDataLength => _BonusGameSingleData.Length;

    /// <summary>How many of the games that have come with their spin the player has seen. What is no longer here can't be shown: it counts as seen.</summary>
    public int Seen =>
        _FreeGameSingleData.Length + _BonusGameSingleData.Length > 0 ? Math.Max(FreeGameIndex, BonusGameIndex) : int.MaxValue;

    public string GameId { get; private set; } = "";

    protected override void Created()
    {
        base.Created();
        GameId =
            SlotsMachine.IsExist() ? SlotsMachine.Instance.GameId
            : GameProxy.IsExist() ? GameProxy.Instance.GameId
            : PlayerProxy.Instance._PlayerMachineInfo.GameId;
        _place = World.Of<ResultSource>().PlaceOf(GameId);
        World.Notices.Paused.Add(Save);
        Load();
        if (Ordered.Length == 0)
            return;
        (SpinDataAssetsRoot, Ordered) = (Ordered, "");
        SetAllSpinResultByAssetsRoot();
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(Save);
        Save();
        base.Destroyed();
    }

    public void Save()
    {
        SaveFreeGameData();
        SaveBonusGameData();
        SaveAllSpinData();
    }

    public void Load()
    {
        LoadFreeGameData();
        LoadBonusGameData();
        LoadAllSpinData();
    }

    public void SaveFreeGameData() => PlayerPrefsUtility.SaveData(_FreeGameResultData, "FreeGameResultData_" + _place);

    public void SaveBonusGameData() => PlayerPrefsUtility.SaveData(_BonusGameResultData, "BonusGameResultData_" + _place);

    public void SaveAllSpinData() => PlayerPrefsUtility.SaveData(_AllSpinResultData, "AllSpinResultData_" + GameId);

    public void LoadFreeGameData()
    {
        PlayerPrefsUtility.LoadDataOverwrite(_FreeGameResultData, "FreeGameResultData_" + _place);
        _FreeGameSingleData = Parse(_FreeGameResultData.FreeGameDataJson);
    }

    public void LoadBonusGameData()
    {
        PlayerPrefsUtility.LoadDataOverwrite(_BonusGameResultData, "BonusGameResultData_" + _place);
        _BonusGameSingleData = Parse(_BonusGameResultData.BonusGameDataJson);
    }

    public void LoadAllSpinData()
    {
        PlayerPrefsUtility.LoadDataOverwrite(_AllSpinResultData, "AllSpinResultData_" + GameId);
        _AllSpinSingleData = Parse(_AllSpinResultData.AllSpinDataJson);
    }

    /// <summary>Keeps the games that have come with the spin that brought them, in place of those of an earlier one.</summary>
    public void TakeSeries(Dictionary<string, object?> reply)
    {
        var spin = reply.Map("spinData");
        SetFreeGameResult(TextOf("fgSeries"));
        SetBonusGameResult(TextOf("bgSeries"));

        string TextOf(string name) => spin?.GetValueOrDefault(name) is { } series ? JsonText.Write(series) : "";
    }

    /// <param name="text">A list of results, in the order of their play. It is read by the scene that plays them.</param>
    public void SetFreeGameResult(string text)
    {
        CleanFreeGameProxyStorage();
        _FreeGameResultData.FreeGameDataJson = text;
    }

    public void CleanFreeGameProxyStorage() => (_FreeGameResultData, _FreeGameSingleData) = (new(), []);

    /// <summary>The next free game.</summary>
    public REEL_DATA_ST CallFreeGameData()
    {
        try
        {
            return RandEngineProxy.Instance.SetFreeGameResult(Told(_FreeGameSingleData[FreeGameIndex]));
        }
        finally
        {
            // One that can't be read holds nobody up.
            _FreeGameResultData.FreeGameIndex++;
        }
    }

    /// <inheritdoc cref="SetFreeGameResult"/>
    public void SetBonusGameResult(string text)
    {
        CleanBonusGameProxyStorage();
        _BonusGameResultData.BonusGameDataJson = text;
    }

    /// <summary>Takes the rounds of the bonus game that is being played.</summary>
    public void SetBonusGameData(string text)
    {
        _BonusGameResultData.BonusGameDataJson = text;
        if (text.Length > 0)
            _BonusGameSingleData = Parse(text);
    }

    public void CleanBonusGameProxyStorage() => (_BonusGameResultData, _BonusGameSingleData) = (new(), []);

    /// <summary>The next round.</summary>
    public ChooseResult CallBonusGameData()
    {
        try
        {
            return RandEngineProxy.Instance.SetBonusGameResult(Told(_BonusGameSingleData[BonusGameIndex]));
        }
        finally
        {
            _BonusGameResultData.BonusGameIndex++;
        }
    }

    /// <summary>The one that was handed out last, with all that it tells.</summary>
    public Dictionary<string, object?> GetCurrentBonusData() => Told(_BonusGameSingleData[BonusGameIndex - 1]);

    public void SetAllSpinResultByAssetsRoot()
    {
        isReproduceMode = true;
        try
        {
            Take(File.ReadAllText(SpinDataAssetsRoot));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Debug.LogError($"The file could not be read: {fault.Message}");
        }
    }

    /// <param name="text">A list of whole replies, in the order of their play.</param>
    public void SetAllSpinResultByString(string text)
    {
        SpinDataString = text;
        SetAllSpinResultByString();
    }

    public void SetAllSpinResultByString()
    {
        isReproduceMode = true;
        if (SpinDataString.Length == 0)
        {
            Debug.LogError("SpinDataString不可為空");
            return;
        }

        Take(SpinDataString);
    }

    void Take(string text)
    {
        CleanAllSpinProxyStorage();
        _AllSpinResultData.AllSpinDataJson = text;
        _AllSpinSingleData = Parse(text);
        _spinDataStringTotalCount = _AllSpinSingleData.Length;
        Debug.Log(text);
    }

    public void CleanAllSpinProxyStorage() => (_AllSpinResultData, _AllSpinSingleData) = (new(), []);

    /// <summary>One of the recorded spins is being shown.</summary>
    public void SubSpinSingleDataCount()
    {
        Debug.LogFormat("[LOG] SpinDataStringTotalCount:{0}", SpinDataStringTotalCount);
        SpinDataStringTotalCount--;
    }

    /// <summary>The next recorded reply; nothing when all have been shown.</summary>
    public Dictionary<string, object?>? CallAllSpinData()
    {
        if (_AllSpinResultData.AllSpinIndex < _AllSpinSingleData.Length)
        {
            SubSpinSingleDataCount();
            return _AllSpinSingleData[_AllSpinResultData.AllSpinIndex++];
        }

        _OnAllSpinStop.Raise();
        return null;
    }

    /// <summary>Tells when no recorded spin is left.</summary>
    public void CheckIsFinishSpin()
    {
        if (_AllSpinSingleData.Length > 0 && _AllSpinResultData.AllSpinIndex >= _AllSpinSingleData.Length)
            _OnAllSpinEndEvent.Raise();
    }

    /// <summary>The one that was handed out last.</summary>
    public Dictionary<string, object?> GetCurrentSpinData() => Told(_AllSpinSingleData[_AllSpinResultData.AllSpinIndex - 1]);

    public static void CloseReproduceMode() => isReproduceMode = false;

    /// <exception cref="FormatException">The list has a gap there.</exception>
    static Dictionary<string, object?> Told(Dictionary<string, object?>? result) =>
        result ?? throw new FormatException("a stored result is empty");

    static Dictionary<string, object?>?[] Parse(string text)
    {
        if (text.Length == 0)
            return [];
        if (
            JsonText.TryRead(text, out var value)
            && value is List<object?> results
            && results.TrueForAll(static result => result is null or Dictionary<string, object?>)
        )
            return [.. results.Cast<Dictionary<string, object?>?>()];
        Debug.LogError("Stored results must be a JSON list of objects");
        return [];
    }
}
