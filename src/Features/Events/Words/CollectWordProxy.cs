/// <summary>The collector’s week: which words or rows of pictures are wanted, and what the player holds of them.</summary>
public sealed class CollectWordProxy : CallAPISingletion<CollectWordProxy>
{
    public record struct ScrabbleListData(string Title, string Id, int Status, string Type);

    /// <param name="RewardWebUrl">The page that lists what the words bring.</param>
    public record struct ScrabbleList(ScrabbleListData[] ScrabbleListDatas, string RewardWebUrl);

    /// <summary>
    /// Status 1 means that there is something to collect, and 2 takes the task off the panel.
    /// Content is null where the answer has none.
    /// </summary>
    public record struct ScrabbleTask(string Id, string Title, int Status, string Type, int Threshold, int Value, string? Content);

    /// <summary>
    /// CollectContent is what is wanted, slot by slot. PlayerCollectContent is read by position
    /// where IsRepeat is set, and otherwise as a set of letters, whose order doesn't matter.
    /// </summary>
    public record struct ScrabbleQuest(
        string Id,
        string Title,
        string Description,
        string[] CollectContent,
        string[] PlayerCollectContent,
        int Level,
        int Limit,
        bool Over,
        bool ShowReadyHand,
        int ReadyHand,
        bool IsRepeat,
        string RewardIcon
    );

    public record struct ScrabbleBonusQuest(
        string Id,
        string Title,
        string Description,
        int value,
        int threshold,
        bool Over,
        int receiptTimes
    );

    /// <summary>
    /// The fields start empty, not null, so a reader that comes before the first answer finds
    /// nothing to show and needs no check.
    /// </summary>
    public sealed class ScrabbleDetail
    {
        public ScrabbleTask[] ScrabbleTasks = [];
        public ScrabbleQuest[] ScrabbleQuests = [];
        public ScrabbleBonusQuest[] ScrabbBonusQuests = [];
        public int Repeat,
            Remaining;
        public string WebUrl = "";
    }

    /// <summary>
    /// Id is the word's. A default value has null in all three fields, which is how the panel knows
    /// that a word was not touched.
    /// </summary>
    public record struct AffectRow(string Id, string[] PlayerCollectContent, string[] CollectContent);

    /// <summary>
    /// The bar grows by the new value alone; the panel keeps the threshold it got with the detail.
    /// </summary>
    public record struct AffectBonusQuestRow(string Id, int threshold, int value);

    /// <summary>
    /// Id is that of the word or bonus that pays. The Type "bonusQuest" has it told as a bonus, and
    /// Chips of 0 has it shown by its Content.
    /// </summary>
    public record struct RewardList(string Id, string Content, string Type, double Chips);

    /// <summary>What the last task has brought; without a letter, nothing is to be shown.</summary>
    public sealed class CollectReward
    {
        /// <summary>
        /// Tested by its length to tell whether there is anything to show, so it must not be null.
        /// </summary>
        public string Key = "";
        public AffectRow[] AffectRow = [];
        public AffectBonusQuestRow[] AffectBonusQuestRow = [];
        public RewardList[] RewardList = [];
        public CollectRewardShowContent showContent;
    }

    /// <param name="type">"spec" where the show says whether the ball was new.</param>
    public record struct CollectRewardShowContent(string type, bool isGet);

    /// <summary>
    /// Each path is also the name under which Row finds the request's settings and events, so it
    /// has to be among those given to AddRows.
    /// </summary>
    const string CheckPath = "/api/scrabble/checkCollect",
        ListPath = "/api/scrabble/list",
        DetailPath = "/api/scrabble/detail",
        CollectPath = "/api/scrabble/collectReward";

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new(),
        _IsSpinning = new();

    /// <summary>The player has turned to another page, and what is on it is not known yet.</summary>
    public readonly SceneEvent OnTurn = new();

    public readonly BoolEvent _GotHintStatus = new(),
        _GotNotHintStatus = new();

    /// <summary>
    /// The hunt of the last detail taken over, while _currentDetailPage is the page last asked for.
    /// Between a turn and its answer the two may belong to different hunts.
    /// </summary>
    string _currentScrabbleId = "";
    int _currentDetailPage;

    public CollectWordProxy()
    {
        // The rows are added first, since the lines below look them up.
        AddRows(CheckPath, ListPath, DetailPath, CollectPath);
        (Row(CheckPath).IsQuiet, Row(CollectPath).TakesTurns) = (true, true);
        // Hung on the detail's row alone: with this code the panel is closed before the message is
        // shown.
        var isOver = new ErrorCodeEvent { ErrorCode = "523.001" };
        isOver.ErrorEvent.To(this, static (p, error) =>
        {
            p._ClosePanel.Raise();
            p.MessageAlert(error);
        });
        Row(DetailPath).APIFailed = [isOver];
    }

    public required HintHold Hint { get; init; }

    public ScrabbleList GetScrabbleData { get; private set; } = new([], "");

    public ScrabbleDetail GetScrabbleDetail { get; private set; } = new();

    /// <summary>
    /// Filled by CallCollectReward, and replaced with an empty one by the panel as soon as the
    /// letter's show has begun.
    /// </summary>
    public CollectReward CollectRewards { get; set; } = new();

    /// <summary>
    /// Changes with the detail, not with the press on a tab, so it fits the words in
    /// GetScrabbleDetail. Balls and letter shows pick pictures over letters by it.
    /// </summary>
    public string CurrentScrabbleType { get; private set; } = "";

    /// <summary>The page that was last looked at, as far as it is still there.</summary>
    public int CurrentPage => Math.Clamp(_currentDetailPage, 0, Math.Max(0, GetScrabbleData.ScrabbleListDatas.Length - 1));

    public SceneEvent OnList => Row(ListPath).APISuccess;

    public SceneEvent OnDetail => Row(DetailPath).APISuccess;

    public SceneEvent OnNotCollected => Row(CollectPath).Failed;

    public SceneEvent OnCollected => Row(CollectPath).APISuccess;

    protected override void Created()
    {
        base.Created();
        // The entrance is marked when the hint comes out of its hold, not when it is put in.
        Hint.OnHint.To(this, static p => p._GotHintStatus.Raise(true));
    }

    /// <summary>
    /// Run when the theme turns the hunt on: it finds out whether the entrance has news, and
    /// fetches the list so that the dialog can open with its tabs.
    /// </summary>
    public void GetCollectWordProxy()
    {
        CheckCollect();
        Quietly(ListPath, CallList);
    }

    public void CheckCollect() => GetRequest(CheckPath, "GET", null, null, reply =>
        {
            // Something to collect goes through the hint's hold and reaches the entrance by
            // OnHint. Nothing to collect is told at once.
            if (reply.Flag("checkData"))
                CheckHold();
            else
                _GotNotHintStatus.Raise(false);
        });

    public void CallList() => GetRequest(ListPath, "GET", null, null, reply =>
        {
            // The list is replaced whole. It may have become shorter than the page last looked at,
            // which is why CurrentPage is clamped.
            GetScrabbleData = new(
                [
                    .. reply
                        .Maps("data")
                        .Select(static one => new ScrabbleListData(one.Text("title"), one.Text("id"), one.Int("status"), one.Text("type"))),
                ],
                reply.Text("rewardWebUrl")
            );
        });

    /// <summary>
    /// The index must lie within the present list. RecallCurrentDetail sees to that for its callers
    /// by way of CurrentPage.
    /// </summary>
    public void CallDetail(int pageIndex)
    {
        // Set before the request, because the answer compares it with its own page to see whether
        // it is still wanted.
        _currentDetailPage = pageIndex;
        var asked = GetScrabbleData.ScrabbleListDatas[pageIndex];
        // Asking again for the hunt on show raises nothing, so its words stay in place until the
        // new answer. The first request does raise it, as no hunt has been taken over yet.
        if (asked.Id != _currentScrabbleId)
            OnTurn.Raise();
        GetRequest(DetailPath, "POST", new() { ["scrabbleId"] = asked.Id }, null, reply =>
        {
            // Meanwhile the player has turned to another page.
            if (_currentDetailPage != pageIndex)
            {
                // Page 0 was asked for and the player is now on 2: the answer for 0 is dropped,
                // and page 2 is asked for instead.
                RecallCurrentDetail();
                return;
            }

            (_currentScrabbleId, CurrentScrabbleType) = (asked.Id, asked.Type);
            // Built as a new object and put in place whole, so nothing of the former hunt is left
            // in it.
            GetScrabbleDetail = new()
            {
                ScrabbleTasks =
                [
                    .. reply
                        .Maps("task")
                        .Select(static one => new ScrabbleTask(
                            one.Text("id"),
                            one.Text("title"),
                            one.Whole("status"),
                            one.Text("type"),
                            one.Whole("threshold"),
                            one.Whole("value"),
                            one.Has("content") ? one.Text("content") : null
                        )),
                ],
                ScrabbleQuests =
                [
                    .. reply
                        .Maps("quest")
                        .Select(static one => new ScrabbleQuest(
                            one.Text("id"),
                            one.Text("title"),
                            one.Text("description"),
                            one.List<string>("collectContent"),
                            one.List<string>("playerCollectContent"),
                            one.Int("level"),
                            one.Int("limit"),
                            one.Flag("over"),
                            one.Flag("showReadyHand"),
                            one.Int("readyHand", 0),
                            one.Flag("repeat"),
                            one.Text("rewardIcon")
                        )),
                ],
                ScrabbBonusQuests =
                [
                    .. reply
                        .Maps("bonusQuest")
                        .Select(static one => new ScrabbleBonusQuest(
                            one.Text("id"),
                            one.Text("title"),
                            one.Text("description"),
                            one.Whole("value"),
                            one.Whole("threshold"),
                            one.Flag("over"),
                            one.Whole("receiptTimes")
                        )),
                ],
                Repeat = reply.Int("repeat"),
                WebUrl = reply.Text("webUrl"),
                Remaining = reply.Int("remaining"),
            };
            // Another page may still have something to collect.
            if (!Array.Exists(GetScrabbleDetail.ScrabbleTasks, static task => task.Status == 1))
                CheckCollect();
        });
    }

    /// <summary>Nothing once the week is over, even in the middle of a show.</summary>
    public void RecallCurrentDetail()
    {
        // If the last page was 2 and one hunt is left, page 0 is asked for, and CallDetail makes
        // it the current page.
        if (GetScrabbleData.ScrabbleListDatas.Length > 0)
            CallDetail(CurrentPage);
    }

    /// <summary>
    /// Sends the hunt of the detail on show, to which the pressed task belongs, and not that of a
    /// page still being loaded.
    /// </summary>
    public void CallCollectReward(string taskId) =>
        GetRequest(CollectPath, "POST", new() { ["taskId"] = taskId, ["scrabbleId"] = _currentScrabbleId }, null, reply =>
        {
            // The answer is only kept here. OnCollected has the panel play it, and the detail
            // stays as it was until it is asked for again.
            CollectRewards = new()
            {
                Key = reply.Text("key"),
                AffectRow =
                [
                    .. reply
                        .Maps("affectRow")
                        .Select(static one => new AffectRow(
                            one.Text("id"),
                            one.List<string>("playerCollectContent"),
                            one.List<string>("collectContent")
                        )),
                ],
                AffectBonusQuestRow =
                [
                    .. reply
                        .Maps("affecctBonusQuest")
                        .Select(static one => new AffectBonusQuestRow(one.Text("id"), one.Int("threshold"), one.Int("value"))),
                ],
                showContent = new(reply.Map("showContent").Text("type"), reply.Map("showContent").Flag("isGet")),
                RewardList =
                [
                    .. reply
                        .Maps("rewardList")
                        .Select(static one => new RewardList(one.Text("id"), one.Text("content"), one.Text("type"), one.Number("chip", 0))),
                ],
            };
        });

    /// <summary>No ball is taken before its time.</summary>
    public void ForceCallCollectReward(string taskId) { }

    /// <summary>
    /// One of the two events follows every press: the refusal while the slot spins, otherwise the
    /// opening of the dialog.
    /// </summary>
    public void CheckSpinning() => (SceneCheck.CheckIsSlotSpinningState(true) ? _IsSpinning : _OpenPanel).Raise();

    public void GetHint() => CheckHold();

    /// <summary>
    /// Doesn't mark the entrance itself; that waits for the hint's OnHint, which Created ties to
    /// _GotHintStatus.
    /// </summary>
    public void CheckHold() => Hint.Show();
}
