using SlotModule;

public class BaseBonusGameData
{
    public int times,
        nowGameIndex;
    public double bgWin;
}

public struct LittleMaryPrize
{
    public string result,
        type;
    public int data;
    public float multi;
    public double win;
}

public struct LittleMaryData
{
    public string curLamp;
    public string[] curRoll;
    public LittleMaryPrize lampPrize,
        rollPrize;
    public double win;
}

/// <summary>A ring of lamps. Its rounds are kept by <see cref="BonusGameProxy"/>, title by title; here it only stands for its kind.</summary>
public sealed class LittleMaryBonusGameData : BaseBonusGameData
{
    public int SingleDataIndex;
    public LittleMaryData[] data = [];
}

public struct ClickSelectData
{
    public int result;
    public double win,
        endWin;
    public int showTimes;
    public double jpwin,
        jpTotal;
}

/// <summary>Things that were picked one after the other.</summary>
public sealed class ClickSelectBonusGameData : BaseBonusGameData
{
    public ClickSelectData[] data = [];
}

public struct PathData
{
    public int[] pathdata;
}

/// <summary>A game that is only shown: three ways, of which the player has chosen one. Its data come first.</summary>
public sealed class PerformanceBonusGameData : BaseBonusGameData
{
    public double[] prize = [];
    public int[] multi = [];
    public PathData[] path = [];

    /// <summary>What each step of the chosen way pays.</summary>
    public double worth;

    public double win;
}

/// <summary>Reads the bonus games of older titles that are not rings of lamps: each title says which kinds it has.</summary>
public sealed class BonusGameNewProxy : RecordKeeper<BonusGameNewProxy>
{
    public enum BonusGameType
    {
        LittleMary,
        ClickSelect,
        PerformancePlay,
        OldClickSelect,
        None,
    }

    /// <summary>The game has come to this scene.</summary>
    public readonly SceneEvent _OnInit = new();

    /// <summary>The player may choose; the next pick of a round follows; the game is over.</summary>
    public readonly SlotModule_BonusResponseEvent _OnNext = new(),
        _OnPlayContinue = new(),
        _OnFinish = new();

    /// <summary>By the server's numbers.</summary>
    public required BonusGameType[] _BonusGameType { get; init; }

    /// <summary>What may be found, where the game has picks.</summary>
    public ClickGameParameter? _ClickGameParameter { get; set; }

    /// <summary>Each game keeps its own.</summary>
    public required string GameId { get; init; }

    string Key => $"{GameId}-{nameof(BaseBonusGameData)}";

    /// <summary>A game without a server is a sample that is always the same. One of an engine on this machine is no matter of this proxy.</summary>
    public BackendType _BackendType;

    BaseBonusGameData _BonusGameData = new();

    /// <summary>What was told last, and a game that is kept until somebody plays whatever lies ready.</summary>
    Dictionary<string, object?>? _BGData,
        _BGDataTmp;
    SlotModule_BonusResponse _response = new();
    BonusGameChooseDataController? _rounds;
    ServerSlotsMachineBackend? _Backend;

    /// <summary>The place that the player has picked.</summary>
    public int BonusGameSelect { get; set; }

    /// <summary>Leads through a bonus scene: each pick is asked for, unless the whole game came in one piece.</summary>
    public void Join(BonusParts parts)
    {
        (_rounds, _Backend) = (parts.Rounds, parts.Backend);
        parts.Rounds._OnInit.To(this, static (p, response) => p.Initialize(response));
        parts.Rounds._OnWaitBeforeCallAPI.To(this, static (p, response) => p.Play(response));
        _OnPlayContinue.To(parts.Rounds, static (r, response) => r.NextRoundResult(response));
    }

    public void Initialize(SlotModule_BonusResponse response)
    {
        _response = response;
        if (_BackendType == BackendType.Clinet)
            CreateData(_BonusGameType[0]);
        _OnInit.Raise();
        if (_rounds is not { IsFirstApi: true })
            Play(response);
    }

    public void Play(SlotModule_BonusResponse response) => _OnNext.Raise(response);

    public void PlayContinue() => _OnPlayContinue.Raise(_response);

    public void PlayEnd(SlotModule_BonusResponse response) => _OnFinish.Raise(response);

    /// <summary>A pick has ended the game by itself.</summary>
    public void Response(SlotModule_BonusResponse response) => PlayEnd(response);

    /// <summary>Asks what lies at the place that was picked.</summary>
    public void BonusSelect()
    {
        if (_BackendType == BackendType.Dll)
            return;
        _Backend!.selectItem = BonusGameSelect;
        _rounds!.Play();
    }

    /// <summary>
    /// One more pick comes before the last one, with what an earlier one has found; without one, with the first thing that is not the way out.
    /// </summary>
    public void ResetData()
    {
        if (_BonusGameData is not ClickSelectBonusGameData { data: [.. var before, var last] } picks)
            return;
        var things = Array.FindAll(_ClickGameParameter?.ItemIdentity ?? [], static item => item.Reflection.Type != ReflectionType.Exit);
        var repeated = before.Length > 0 ? before[^1].result : things.Select(static item => item.Index).Order().FirstOrDefault();
        _BonusGameData = new ClickSelectBonusGameData
        {
            times = picks.data.Length + 1,
            bgWin = picks.bgWin,
            data = [.. before, last with { result = repeated }, new() { result = last.result }],
        };
    }

    /// <summary>A game of picks in which nothing has been found.</summary>
    public void SetTmpData() => _BonusGameData = new ClickSelectBonusGameData();

    /// <summary>Keeps a game for a title that plays whatever lies ready.</summary>
    public void SetBonusServerDataTmp(Dictionary<string, object?> BG) => _BGDataTmp = BG;

    /// <summary>Plays that game, by the kind that it names itself. It is there for one time only.</summary>
    public void SetBonusServerDataTmp()
    {
        if (_BGDataTmp is not { } kept)
            return;
        _BGDataTmp = null;
        SetBonusServerData(kept, kept.Int("gameNo", 0));
    }

    public void SetBonusServerData(Dictionary<string, object?> BG, int type)
    {
        _BGData = BG;
        if (_BonusGameType.Length == 0)
            return;
        CreateData(_BonusGameType[_BonusGameType.Length == 1 ? 0 : Math.Clamp(type, 0, _BonusGameType.Length - 1)]);
        Save();
    }

    public T GetBonusGameData<T>()
        where T : BaseBonusGameData => (T)_BonusGameData;

    /// <summary>The data end with the last pick, which is now shown.</summary>
    public void ShowLast() => _BonusGameData.nowGameIndex = _BonusGameData.times - 1;

    public void GoNextRound() => _BonusGameData.nowGameIndex++;

    public void Save() => PlayerPrefsUtility.SaveData(_BonusGameData, Key);

    public void Load()
    {
        switch (_BonusGameType)
        {
            case [BonusGameType.LittleMary, ..]:
                Read(new LittleMaryBonusGameData());
                break;
            case [BonusGameType.ClickSelect, ..]:
                Read(new ClickSelectBonusGameData());
                break;
            case [BonusGameType.PerformancePlay, ..]:
                Read(new PerformanceBonusGameData());
                break;
        }

        void Read<T>(T data)
            where T : BaseBonusGameData
        {
            PlayerPrefsUtility.LoadDataOverwrite(data, Key);
            _BonusGameData = data;
        }
    }

    public void ClearAll() => _BonusGameData = new();

    public override void _LoadData() => Load();

    public override void _SaveData() => Save();

    public override void ForgetAll() => ClearAll();

    /// <summary>Reads what was told as a game of this kind.</summary>
    public void CreateData(BonusGameType type)
    {
        if (_BackendType == BackendType.Dll)
            return;
        if (_BackendType == BackendType.Clinet)
        {
            _BonusGameData = SampleOf(type) ?? _BonusGameData;
            return;
        }

        switch (type)
        {
            case BonusGameType.LittleMary:
                _BonusGameData = new LittleMaryBonusGameData();
                if (BonusGameProxy.IsExist())
                    BonusGameProxy.Instance.SetBonusServerData(_BGData, SlotsMachine.Instance.GameId);
                break;
            case BonusGameType.OldClickSelect:
                BonusGameProxy.Instance.SetBonusServerDataForSeperateData(_BGData, SlotsMachine.Instance.GameId);
                break;
            case BonusGameType.ClickSelect:
                _BonusGameData = Picks(_BGData ?? []);
                break;
            case BonusGameType.PerformancePlay:
                _BonusGameData = Performance(_BGData ?? []);
                break;
            case BonusGameType.None:
                SetBonusServerDataTmp();
                break;
        }
    }

    static BaseBonusGameData? SampleOf(BonusGameType type) =>
        type switch
        {
            BonusGameType.ClickSelect => new ClickSelectBonusGameData
            {
                times = 5,
                bgWin = 1500,
                data =
                [
                    new() { win = 100, jpTotal = 360 },
                    new() { win = 200, jpTotal = 2160 },
                    new() { win = 300, jpwin = 2160 },
                    new() { win = 400, jpTotal = 900 },
                    new()
                    {
                        result = 1,
                        win = 500,
                        jpTotal = 900,
                    },
                ],
            },
            BonusGameType.PerformancePlay => new PerformanceBonusGameData
            {
                times = 1,
                bgWin = 37920,
                worth = 160,
                win = 37920,
                multi = [3, 2, 4],
                prize = [126, 60, 67],
                path =
                [
                    new() { pathdata = [5, 7, 10, 3, 10, 6, 10, 10, 10, 8] },
                    new() { pathdata = [7, 1, 4, 1, 3, 4, 1, 7, 4, 6] },
                    new() { pathdata = [5, 0, 3, 5, 10, 0, 3, 7, 0, 9] },
                ],
            },
            _ => null,
        };

    /// <summary>What a pick tells of itself goes before what its entry says.</summary>
    static ClickSelectBonusGameData Picks(Dictionary<string, object?> script)
    {
        ClickSelectData[] picks =
        [
            .. script
                .Maps("data")
                .Select(static entry =>
                    entry.Map("result") is var pick
                        ? new ClickSelectData
                        {
                            result = pick.Int("result", 0),
                            win = pick.Has("win") ? Math.Round(pick.Number("win")) : entry.Amount("win"),
                            endWin = Math.Round(pick.Amount("endWin")),
                            showTimes = pick.Int("showTimes", 0),
                            jpwin = Math.Floor(pick.Amount("jpWin")),
                            jpTotal = pick.Amount("jpScore"),
                        }
                        : default
                ),
        ];
        return new()
        {
            times = picks.Length,
            bgWin = script.Amount("bgWin"),
            data = picks,
        };
    }

    static PerformanceBonusGameData Performance(Dictionary<string, object?> script)
    {
        var entries = script.Maps("data");
        var data = new PerformanceBonusGameData { times = entries.Length, bgWin = script.Amount("bgWin") };
        foreach (var entry in entries)
        {
            // What an entry leaves out is as an earlier one has told it.
            var result = entry.Map("result") ?? [];
            data.win = result.Number("win", entry.Amount("win"));
            if (result.Has("multi"))
                data.multi = result.List<int>("multi");
            if (result.Has("prize"))
                data.prize = result.List<double>("prize");
            if (result.Has("worth"))
                data.worth = result.Number("worth") / 100;
            data.path =
            [
                .. result
                    .List<List<object?>>("path")
                    .Select(static steps => new PathData { pathdata = [.. steps.Select(static step => Convert.ToInt32(step))] }),
            ];
        }

        return data;
    }
}
