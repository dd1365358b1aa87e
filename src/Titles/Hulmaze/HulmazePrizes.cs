using SlotModule;
using Zelk.Sheets;
using PrizeLists = Hulmaze_GetPrizeList.PrizeList[];

public sealed class HulmazePrizeListEvent : SceneEvent<PrizeLists>;

/// <summary>Knows what hangs above the reels, for each of the room's bets, and tells it when it changes or another bet is chosen.</summary>
public sealed class Hulmaze_GetPrizeList : Component
{
    public struct Prize
    {
        public double Data;
        public int Type;
    }

    /// <summary>One string of lanterns.</summary>
    public struct PrizeList
    {
        public Prize[] Prizes;
    }

    /// <summary>All strings of one bet.</summary>
    public struct AllPrizeList
    {
        public PrizeList[] PrizeLists;
    }

    const string Saved = "mgAllPrizeList";

    /// <summary>Set, the list serves the free games.</summary>
    public required bool _fg { get; init; }

    /// <summary>An engine on this machine hangs up the lanterns, and the device remembers them for it, by lines and bet.</summary>
    public bool _needSave { get; init; }

    public readonly HulmazePrizeListEvent _OnMgPrizeListEvent = new(),
        _OnFgPrizeListEvent = new();

    /// <summary>With the prize lists as an engine on this machine reads them.</summary>
    public readonly DictionaryEvent _OnMgDictionaryData = new(),
        _OnFgDictionaryData = new();

    AllPrizeList[] _mgAllPrizeLists = [],
        _fgAllPrizeLists = [];
    PrizeLists _mgPrizeList = [],
        _fgPrizeList = [];
    bool _init;

    static int Bet => PlayerProxy.Instance.ChildBetLevel;

    public static PrizeLists GetPrizeList(List<object?> data) =>
        [
            .. data.OfType<List<object?>>()
                .Select(static list => new PrizeList
                {
                    Prizes =
                    [
                        .. list.OfType<Dictionary<string, object?>>()
                            .Select(static prize => new Prize { Data = prize.Number("data"), Type = prize.Int("type") }),
                    ],
                }),
        ];

    public static PrizeLists GetPrizeList(Dictionary<string, object?> data, string key) =>
        GetPrizeList(data.GetValueOrDefault(key) as List<object?> ?? []);

    /// <summary>Takes over what the server remembers of all bets.</summary>
    public void InitServerPrizeList(Dictionary<string, object?> data)
    {
        var record = data.Map("symbolRecord");
        if (Read(record.Map("mg")) is { } main)
            _mgAllPrizeLists = main;
        if (Read(record.Map("fg")) is { } free)
            _fgAllPrizeLists = free;
        PlayerPrefsUtility.SaveArrayData(_mgAllPrizeLists, Saved);
        _init = true;
        ChangePrizeList();

        static AllPrizeList[]? Read(Dictionary<string, object?>? game) =>
            (game?.GetValueOrDefault("spPrizeList") as List<object?>)
                ?.OfType<List<object?>>()
                .Select(static lists => new AllPrizeList { PrizeLists = GetPrizeList(lists) })
                .ToArray();
    }

    /// <summary>Goes on with what the device remembers, or with new lanterns, where the server knows of no game yet.</summary>
    public void SetMgAllPrizeList()
    {
        _init = true;
        _mgAllPrizeLists = PlayerPrefsUtility.LoadArrayData<AllPrizeList>(Saved) is { Length: > 0 } kept
            ? kept
            : [.. PayTable.Instance.SubBets.Select(New)];
        Show(_mgAllPrizeLists, ref _mgPrizeList, _OnMgPrizeListEvent);
    }

    /// <summary>Another bet was chosen, and its lanterns are hung up.</summary>
    public void ChangePrizeList()
    {
        if (!_init)
            return;
        if (_fg)
            Show(_fgAllPrizeLists, ref _fgPrizeList, _OnFgPrizeListEvent);
        else
            Show(_mgAllPrizeLists, ref _mgPrizeList, _OnMgPrizeListEvent);
    }

    /// <summary>A spin has changed the lanterns of its bet.</summary>
    public void SetAllPrizeList(SlotModule_SlotsResponse response)
    {
        var now = GetPrizeList(response.SCRIPT_DATA_ST[0].sp, "prize_list");
        Keep(ref _fg ? ref _fgAllPrizeLists : ref _mgAllPrizeLists, now);
        (_fg ? ref _fgPrizeList : ref _mgPrizeList) = now;
        if (!_fg)
            PlayerPrefsUtility.SaveArrayData(_mgAllPrizeLists, Saved);
        (_fg ? _OnFgPrizeListEvent : _OnMgPrizeListEvent).Raise(now);
    }

    /// <summary>What the device remembers for the lines and the bet that are played goes before what the engine begins with.</summary>
    public void GetInitPrizeListData(Dictionary<string, object?> data)
    {
        _fgPrizeList = Known("fg") ?? GetPrizeList(data, "fg_prize_list");
        _mgPrizeList = Known("mg") ?? GetPrizeList(data, "mg_prize_list");
        Tell(isFree: true);
        Tell(isFree: false);
        Save();

        PrizeLists? Known(string game) =>
            _needSave && PlayerPrefsUtility.LoadArrayData<PrizeList>(KeyOf(game, PayTable.Instance.Bet)) is { Length: > 0 } kept
                ? kept
                : null;
    }

    /// <summary>A spin of that engine has changed them.</summary>
    public void SetNewPrizeList(SlotModule_SlotsResponse response)
    {
        (_fg ? ref _fgPrizeList : ref _mgPrizeList) = GetPrizeList(response.SCRIPT_DATA_ST[0].sp, "prize_list");
        Tell(_fg);
        Save();
    }

    public void Save()
    {
        if (!_needSave)
            return;
        PlayerPrefsUtility.SaveArrayData(_mgPrizeList, KeyOf("mg", PayTable.Instance.Bet));
        PlayerPrefsUtility.SaveArrayData(_fgPrizeList, KeyOf("fg", PayTable.Instance.Bet));
    }

    /// <summary>Forgets the lanterns of all the room's bets with as many lines.</summary>
    public static void ClearSave()
    {
        foreach (var bet in PayTable.Instance.SubBets)
        foreach (var game in (string[])["mg", "fg"])
            PlayerPrefsUtility.Delete(KeyOf(game, bet));
    }

    public static Dictionary<string, object?> PrizeListToDictionary(PrizeLists prizeList) =>
        new()
        {
            ["sp"] = new Dictionary<string, object?>
            {
                ["prize_list"] = prizeList
                    .Select(static list =>
                        (object?)
                            list
                                .Prizes.Select(static prize =>
                                    (object?)new Dictionary<string, object?> { ["data"] = prize.Data, ["type"] = prize.Type }
                                )
                                .ToList()
                    )
                    .ToList(),
            },
        };

    static string KeyOf(string game, double bet) => $"{game}PrizeList{RandEngineProxy.Instance.RandomEngine.max_line_num}{bet}";

    void Tell(bool isFree)
    {
        var lists = isFree ? _fgPrizeList : _mgPrizeList;
        (isFree ? _OnFgPrizeListEvent : _OnMgPrizeListEvent).Raise(lists);
        (isFree ? _OnFgDictionaryData : _OnMgDictionaryData).Raise(PrizeListToDictionary(lists));
    }

    static AllPrizeList New(double bet) =>
        new()
        {
            PrizeLists =
            [
                .. Enumerable
                    .Range(0, HulmazeSheet.Lanterns)
                    .Select(HulmazeSheet.KindOf)
                    .Select(kind => new Prize { Data = HulmazeSheet.First[kind] * bet / 10, Type = kind })
                    .Chunk(HulmazeSheet.OnString)
                    .Select(static prizes => new PrizeList { Prizes = prizes }),
            ],
        };

    static void Keep(ref AllPrizeList[] all, PrizeLists now)
    {
        if (Bet >= all.Length)
            Array.Resize(ref all, Bet + 1);
        all[Bet].PrizeLists = now;
    }

    static void Show(AllPrizeList[] all, ref PrizeLists shown, HulmazePrizeListEvent told)
    {
        if (Bet >= all.Length || all[Bet].PrizeLists is not { Length: > 0 } lists)
            return;
        shown = lists;
        told.Raise(lists);
    }
}
