namespace SlotModule;

/// <summary>
/// Prints that lie face down. The server says what the picked one shows; in the end all are turned over.
/// </summary>
public sealed class BonusChooseImagePlayer : PickBoard
{
    public readonly record struct ResultAndCount(int Result, int Count);

    readonly List<int> _usedIndex = [];
    ResultAndCount[] _originResultAndCounts = [];
    SlotModule_BonusResponse _response = new();

    /// <summary>The player comes back to a game that has begun.</summary>
    public readonly SceneEvent _OnInit = new();

    /// <summary>With each result, and how often it was found.</summary>
    public readonly IntIntEvent _Init = new();

    /// <summary>With what the pick has won, and with what was won before the player came back.</summary>
    public readonly DoubleEvent _OnPrize = new(),
        _OnBonusPrize = new();

    public readonly IntEvent _OnResult = new();

    /// <summary>A print was picked: with its place.</summary>
    public readonly IntEvent _OnCallAPI = new();

    /// <summary>With the place of the print that has just been seen.</summary>
    public readonly IntEvent _OnShowIndex = new();

    /// <summary>What was picked has been seen, and at the end what was not.</summary>
    public readonly SceneEvent _OnShow = new(),
        _OnShowAll = new();

    public BonusChooseImagePlayer() => OnPick.Add(Click);

    /// <summary>The answer to the last pick has come. The print that waits for it is turned over then.</summary>
    public bool IsApiDone { get; set; }

    /// <summary>What is still hidden.</summary>
    public required ResultAndCount[] _resultAndCounts { get; set; }

    public void Click(int index) => _OnCallAPI.Raise(index);

    public void SetResponse(SlotModule_BonusResponse response) => _response = response;

    /// <summary>Turns a print over as soon as the server has said what it is.</summary>
    public void Show(int index) => Run(TurnOver(index));

    /// <summary>Shows at once what the player has seen before.</summary>
    public void Show(int index, int result)
    {
        Debug.LogFormat("[Wenkiro] Reconnect BonusGame2 --- index = {0} , result = {1}", index, result);
        TakeAway(result);
        _usedIndex.Add(index);
        Run(Reveal(index, result, atOnce: true));
    }

    public void ShowPrize() => _OnPrize.Raise(_response.BonusChooseData.Win);

    /// <summary>Says it of the whole game.</summary>
    public void SetBonusPrize() => _OnBonusPrize.Raise(_response.BonusChooseData.Win);

    public void ShowResult() => _OnResult.Raise(_response.BonusChooseData.Result);

    /// <summary>The print swings on its line.</summary>
    public void AnimatorSelect(int index) => Run(Motions.Swing(7).Over(Items[index].Owner, 0.7));

    public void ShowAll() => Run(TurnRest());

    /// <summary>The pictures that nobody has turned over, in their order.</summary>
    public static T[] SetNotUsedImage<T>(IEnumerable<T> targetImages, IReadOnlyCollection<int> usedIndex) =>
        [.. targetImages.Index().Where(image => !usedIndex.Contains(image.Index)).Select(static image => image.Item)];

    /// <summary>All is hidden again.</summary>
    public void Reset()
    {
        _resultAndCounts = _originResultAndCounts;
        _usedIndex.Clear();
        Cover(WenkiroPictures.Back);
    }

    /// <summary>The prints lie as the player has left them.</summary>
    public void InitState(Dictionary<string, object?> lastRoll)
    {
        _OnInit.Raise();
        var board = lastRoll.Map("symbolRecord").Map("bg").Map("game2");
        var picked = board.List<int>("selectedItemList").Index().Where(static flag => flag.Item == 1).Select(static flag => flag.Index);
        foreach (var (place, result) in picked.Zip(board.List<int>("itemList")))
            Show(place, result);

        if (lastRoll.Map("bg_script")?.GetValueOrDefault("item_collect") is not List<object?> collected)
            return;
        int[] counts = [];
        DimensionalArrayTool.DimensionalArrayData(collected, ref counts, getAllData: false);
        foreach (var (result, count) in counts.Index())
            _Init.Raise(result, count);
    }

    /// <summary>What the finds have won stands there again, where the server tells it.</summary>
    public void InitBonusWin(Dictionary<string, object?> lastRoll)
    {
        _OnInit.Raise();
        if (lastRoll.Map("bg_script").Map("sp").Number("screen_score") is >= 0 and var won)
            _OnBonusPrize.Raise(won);
    }

    protected override void Created()
    {
        base.Created();
        _originResultAndCounts = _resultAndCounts;
    }

    IEnumerator<Wait> TurnOver(int index)
    {
        yield return Wait.Until(() => IsApiDone);
        var result = _response.BonusChooseData.Result;
        TakeAway(result);
        _usedIndex.Add(index);
        yield return Wait.For(Reveal(index, result));
        _OnShowIndex.Raise(index);
        _OnShow.Raise();
        IsApiDone = false;
    }

    IEnumerator<Wait> TurnRest()
    {
        int[] hidden = [.. _resultAndCounts.SelectMany(static print => Enumerable.Repeat(print.Result, Math.Max(0, print.Count)))];
        World.Chance.Shuffle<int>(hidden);
        yield return Wait.For(RevealRest(hidden.Take(SetNotUsedImage(Items, _usedIndex).Length)));
        _OnShowAll.Raise();
    }

    void TakeAway(int result) =>
        _resultAndCounts = [.. _resultAndCounts.Select(print => print.Result == result ? print with { Count = print.Count - 1 } : print)];
}

/// <summary>Says whether another print may be turned over.</summary>
public sealed class Wenkiro_BonusNextPlayer : Component
{
    public readonly SlotModule_BonusResponseEvent OnNoNext = new(),
        OnNext = new();

    public void Play(SlotModule_BonusResponse response) => (response.BonusChooseData.Next < 1 ? OnNoNext : OnNext).Raise(response);
}

/// <summary>Tells at the beginning of a bonus game for how much it is played, and what was won until now.</summary>
public sealed class Wenkiro_BonusInitInfo : Component
{
    public readonly StringEvent _OnBet = new();

    public readonly DoubleEvent _OnTotalWin = new();

    /// <summary>Before the first round.</summary>
    public void Init() => Tell(0);

    public void Init(SlotModule_BonusResponse response) => Tell(response.TotalScore);

    void Tell(double won)
    {
        _OnBet.Raise($"{GameProxy.Instance.SlotModule_Response?.Bet ?? 0}");
        _OnTotalWin.Raise(GameProxy.Instance.FeatureGameWin + won);
    }
}
