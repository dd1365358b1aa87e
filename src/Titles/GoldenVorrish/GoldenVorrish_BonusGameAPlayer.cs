/*
 * Runs a pick game in which one item is opened by choice and the rest are then turned over. A
 * clicked item hands its index to the player singleton through `ClickIndex`, whose setter locks
 * the items and starts the `_Click` routine. That routine asks for the result by event and waits
 * until an answer is stored and `IsApiDone` is set, then reveals the pick, waits for its `IsOpen`,
 * reveals the others and, after a delay, raises `_OnStop`. `StageInit` runs a separate routine,
 * held back by `CanDoStage` and then `CanInit`.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>One of the things among which the player picks.</summary>
public sealed class GoldenVorrish_BonusGameAItem : Component
{
    static readonly SKColor Grey = new(140, 140, 140);

    /// <summary>
    /// Looked up by result, as text: result 2 takes the entry whose index is "2". The last entry
    /// serves results that match none, so the order matters.
    /// </summary>
    public GoldenVorrishBGAItemInfo[] _GameInfos = [];

    public readonly SceneEvent OnInit = new();

    public readonly IntEvent _OnPoint = new();

    public readonly BoolEvent _OnLose = new();

    StateMachine _Animator = null!;

    public required int Index { get; init; }

    /// <summary>What it holds, on the picked one and on the others.</summary>
    public required Label _WinPoint { get; init; }

    public required Label _LosePoint { get; init; }

    /// <summary>The thing has been seen to open.</summary>
    public bool IsOpen { get; set; }

    /// <summary>The thing can't be picked any more.</summary>
    public bool IsClick { get; set; }

    public void Click()
    {
        if (IsClick)
            return;
        IsClick = true;
        GoldenVorrish_BonusGameAPlayer.Instance.ClickIndex = Index;
    }

    public void Turn(string how) => _Animator.Trigger(how);

    /// <summary>
    /// Both labels get the same text, empty for a point of zero or less. Result 0 leaves their
    /// visibility alone; any other shows only the label that fits `isClick`.
    /// </summary>
    public void SetView(int result, bool isClick, double point)
    {
        // What a server names otherwise, and isn't empty, looks like the best that there is.
        var info = Array.Find(_GameInfos, look => look.index == $"{result}") ?? _GameInfos.LastOrDefault();
        _WinPoint.Text = _LosePoint.Text = point > 0 ? point.ToString("N0") : "";
        // The event carries an int, so a larger point is capped at 2,147,483,647 there, while the
        // labels show it in full.
        if (point > 0)
            _OnPoint.Raise((int)Math.Min(point, int.MaxValue));
        info?.indexEvent.Raise();
        if (result == 0)
            _OnLose.Raise(true);
        else
            (_WinPoint.Owner.Active, _LosePoint.Owner.Active) = (isClick, !isClick);
        foreach (var image in info?._images ?? [])
            image.Color = isClick ? SKColors.White : Grey;
    }

    protected override void Created() => _Animator = Get<StateMachine>()!;

    protected override void Shown() => OnInit.Raise();
}

/// <summary>One pick, and then everything is turned over.</summary>
public sealed class GoldenVorrish_BonusGameAPlayer : MonoSingleton<GoldenVorrish_BonusGameAPlayer>
{
    /// <summary>When all are turned over.</summary>
    public required float _PayResultDelaySecond;

    public AudioClip? _WinAudio,
        _LoseAudio;

    public readonly SceneEvent _OnInitEvent = new(),
        _OnStageInitStart = new(),
        _OnStageInitDo = new(),
        _OnStageInitStop = new();

    /// <summary>The player has picked.</summary>
    public readonly SceneEvent _OnTimeKill = new();

    public readonly SceneEvent _OnWinEvent = new(),
        _OnLoseEvent = new();

    public readonly AudioClipEvent _OnAudio = new();

    /// <summary>
    /// Asks what was picked. Whoever answers calls <see cref="Play"/>, and sets <see cref="IsApiDone"/> then.
    /// </summary>
    public readonly SlotModule_BonusResponseEvent _OnCallApi = new();

    public readonly SlotModule_BonusResponseEvent _OnPayResult = new(),
        _OnStop = new();

    GoldenVorrish_BonusGameAItem[] _GameItems = [];
    SlotModule_BonusResponse bonusResponse = new();
    int _clickIndex;

    /// <summary>The stage may be set; it has been.</summary>
    public bool CanDoStage { get; set; }

    public bool CanInit { get; set; }

    public bool IsApiDone { get; set; }

    /// <summary>What the player has picked. Setting it picks.</summary>
    public int ClickIndex
    {
        get => _clickIndex;
        set
        {
            _clickIndex = value;
            AllClickTrue();
            Click(value);
        }
    }

    /// <summary>
    /// Listeners are called before the new response is stored.
    /// </summary>
    public void OnInit(SlotModule_BonusResponse response)
    {
        _OnInitEvent.Raise();
        bonusResponse = response;
    }

    public void Play(SlotModule_BonusResponse response) => bonusResponse = response;

    public void StageInit() => Run(_OnStageInit());

    public void Click(int index) => Run(_Click(index));

    public void RandomClick() => ClickIndex = World.Chance.Range(0, _GameItems.Length);

    protected override void Created()
    {
        base.Created();
        // The order found here decides which of the remaining results each unpicked item gets.
        _GameItems = [.. Owner.FindAll<GoldenVorrish_BonusGameAItem>(hiddenToo: true)];
    }

    /// <summary>Nobody picks twice.</summary>
    void AllClickTrue()
    {
        foreach (var item in _GameItems)
            item.IsClick = true;
    }

    IEnumerator<Wait> _Click(int index)
    {
        // Cleared before asking, so that a listener which answers at once, inside the raise, isn't
        // overwritten and the wait below can end.
        IsApiDone = false;
        _OnCallApi.Raise(bonusResponse);
        _OnTimeKill.Raise();
        // Needs an item with this `Index`: without one, the next line fails on null.
        var picked = Array.Find(_GameItems, item => item.Index == index)!;
        Run(PickBoard.Stir(picked.Owner));
        yield return Wait.Until(() => IsApiDone);
        // Read only after the wait, because `Play` replaces the response that was sent along with
        // the question.
        var told = bonusResponse.BonusChooseData;
        picked.Turn("Select");
        picked.SetView(told.Result, true, told.Win);
        var hasWon = told.Result != 0;
        if ((hasWon ? _WinAudio : _LoseAudio) is { } clip)
            _OnAudio.Raise(clip);
        (hasWon ? _OnWinEvent : _OnLoseEvent).Raise();
        _OnPayResult.Raise(bonusResponse);
        yield return Wait.Until(() => picked.IsOpen);
        // Places are counted without the picked item: of three items with the second picked, the
        // first takes `RemainId[0]` and the third `RemainId[1]`.
        foreach (var (place, item) in _GameItems.Where(item => item != picked).Index())
        {
            item.IsClick = true;
            // Items beyond the end of `RemainId` are locked but stay unturned. A shorter
            // `RemainWin` gives 0, which leaves the label empty.
            if (place >= told.RemainId.Length)
                continue;
            item.Turn("NoSelect");
            item.SetView(told.RemainId[place], false, told.RemainWin.ElementAtOrDefault(place));
        }

        yield return Wait.Seconds(_PayResultDelaySecond);
        _OnStop.Raise(bonusResponse);
    }

    /// <summary>
    /// Neither flag is cleared here, so a later run waits only if they have been set back to false.
    /// </summary>
    IEnumerator<Wait> _OnStageInit()
    {
        _OnStageInitStart.Raise();
        yield return Wait.Until(() => CanDoStage);
        _OnStageInitDo.Raise();
        yield return Wait.Until(() => CanInit);
        _OnStageInitStop.Raise();
    }
}
