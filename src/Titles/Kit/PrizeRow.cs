namespace SlotModule;

/// <summary>
/// Prizes in a row, one of which a spin may win. The server tells what they are worth, and the device remembers it.
/// </summary>
public class PrizeRow : Component
{
    public struct Prize
    {
        public double Score;

        /// <summary>What it looks like.</summary>
        public int Type;
    }

    /// <summary>What the last spin told of them.</summary>
    public struct Sp
    {
        /// <summary>The number of the one that was won, from 1.</summary>
        public int Kind;

        public Prize[] PrizeList;
        public int Result;
        public double Win;
    }

    /// <summary>Shows one of them.</summary>
    public sealed class PrizeInvoke
    {
        public readonly DoubleEvent OnScore = new();

        public readonly IntEvent OnType = new();

        internal void Show(Prize prize)
        {
            OnScore.Raise(prize.Score);
            OnType.Raise(prize.Type);
        }
    }

    const string Saved = "1071sp";

    public bool _saveData,
        _loadData;

    public required PrizeInvoke[] _prizeInvokes { get; init; }

    /// <summary>With what the server told, or would have told.</summary>
    public readonly DictionaryEvent _OnSp = new();

    public readonly SceneEvent _OnEndSetData = new();

    public Sp _sp { get; private set; }

    public Prize[] _prizeList { get; private set; } = [];

    /// <summary>
    /// Shows what a spin tells. The one that it wins shows what it pays, and the symbol that has won the whole window
    /// with it.
    /// </summary>
    public void SetPrizeList(SlotModule_SlotsResponse response)
    {
        var sp = response.sp;
        Show(Read(sp.Maps("prize_list")), sp, response.KindOfKindResult.KindID);
        if (_saveData)
            PlayerPrefsUtility.SaveData(
                _sp = new()
                {
                    Kind = sp.Int("kind"),
                    PrizeList = _prizeList,
                    Result = sp.Int("result"),
                    Win = sp.Number("win"),
                },
                Saved
            );
        _OnEndSetData.Raise();
    }

    /// <summary>Takes the prizes that a round of a bonus game tells, with the first symbol of its inner reels.</summary>
    public void SetBonusPrizeList(SlotModule_BonusResponse response)
    {
        var round = response.WheelResultData;
        Show(
            Read(round.sp.Maps("prize_list")),
            round.sp,
            round.InnerObj is [var first, ..]
                ? Array.IndexOf(RandEngineProxy.ServerSymbolRank(RandEngineProxy.Instance.Sheet!), first) + 1
                : 0
        );
        _OnSp.Raise(round.sp);
        _OnEndSetData.Raise();
    }

    public void ReconnectPrizeList(Dictionary<string, object?> lastRoll)
    {
        if (lastRoll.Map("symbolRecord")?.GetValueOrDefault("prizeList") is List<object?>)
            LoadData(Read(lastRoll.Map("symbolRecord").Maps("prizeList")));
    }

    public void LoadData(Prize[] prizeList)
    {
        Show(prizeList);
        _OnSp.Raise(
            new()
            {
                ["sp"] = new Dictionary<string, object?>
                {
                    ["kind"] = _sp.Kind,
                    ["result"] = _sp.Result,
                    ["win"] = _sp.Win,
                    ["prize_list"] = prizeList
                        .Select(
                            static object? (prize) => new Dictionary<string, object?> { ["score"] = prize.Score, ["type"] = prize.Type }
                        )
                        .ToList(),
                },
            }
        );
    }

    /// <summary>Shows what they were worth when the player left.</summary>
    public void LoadData()
    {
        if (!_loadData || PlayerPrefsUtility.LoadData<Sp>(Saved) is not { PrizeList: { } kept } saved)
            return;
        _sp = saved;
        LoadData(kept);
    }

    static Prize[] Read(Dictionary<string, object?>[]? list) =>
        [.. (list ?? []).Select(static prize => new Prize { Score = prize.Number("score"), Type = prize.Int("type") })];

    void Show(Prize[] prizes)
    {
        _prizeList = prizes;
        foreach (var (prize, display) in prizes.Zip(_prizeInvokes))
            display.Show(prize);
    }

    void Show(Prize[] prizes, Dictionary<string, object?> sp, int wonType)
    {
        Show(prizes);
        if (sp.Int("kind") is > 0 and var kind)
            _prizeInvokes[kind - 1].Show(new() { Score = sp.Number("win"), Type = wonType });
    }
}

/// <summary>Shows which of the prizes a spin has won, and counts it.</summary>
public class WonPrizePlayer : PrizeStep
{
    readonly Hold _show = new();
    double _uncounted;

    public readonly IntEvent _OnKind = new();

    /// <summary>The spin goes on with <see cref="EndWait"/>.</summary>
    public readonly DoubleEvent _OnWin = new();

    public void EndWait() => _show.Release();

    /// <summary>The prize can be read: the bar counts it now, and not when its show is over.</summary>
    public void Count()
    {
        if (_uncounted > 0)
            _OnPlayerPrize.Raise(_uncounted);
        _uncounted = 0;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.sp.Int("kind") is not (> 0 and var kind))
            return null;
        _show.Close(_OnWin.IsHeard);
        return Show(response, kind);
    }

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response, int kind)
    {
        _OnKind.Raise(kind);
        var win = _uncounted = response.sp.Amount("win");
        _OnWin.Raise(win);
        yield return _show.Passed;
        Count();
        response.CurrentScore += win;
    }
}

/// <summary>Celebrates the prize of the row that a round of a bonus game has won.</summary>
public class BonusWonPrizePlayer : Component
{
    readonly Hold _show = new();

    public readonly IntEvent _OnKind = new();

    /// <inheritdoc cref="WonPrizePlayer._OnWin"/>
    public readonly DoubleEvent _OnWin = new();

    public readonly SlotModule_BonusResponseEvent _OnStart = new(),
        _OnStop = new(),
        _OnPass = new();

    public void EndWait() => _show.Release();

    public void Play(SlotModule_BonusResponse response)
    {
        if (response.WheelResultData.sp.Int("kind") is > 0 and var kind)
            Run(Show(response, kind));
        else
            _OnPass.Raise(response);
    }

    IEnumerator<Wait> Show(SlotModule_BonusResponse response, int kind)
    {
        _show.Close(_OnWin.IsHeard);
        _OnStart.Raise(response);
        _OnKind.Raise(kind);
        var win = response.WheelResultData.sp.Amount("win");
        _OnWin.Raise(win);
        yield return _show.Passed;
        response.CurrentScore += win;
        _OnStop.Raise(response);
    }
}
