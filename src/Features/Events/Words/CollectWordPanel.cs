/*
 * Shows a hunt's words, bonuses and tasks in a dialog, and plays what a collected task has
 * brought. Build hangs up the entrance and the proxy; Fill ties the dialog to the proxy's events,
 * so that a detail leads to SetView, a turned page to DespawnItems and a collected task to
 * SetGotRewardKey. That lights the new ball, and after a wait CheckRewardListContent and Lay call
 * each other through events until all in _paid is told. ShowFinds then shows the finds together,
 * and the detail is asked for anew. CollectWordQuestItem draws one word from its own copy of the
 * quest.
 */
using SkiaSharp;

/// <summary>The wanted words as balls with letters, and the tasks that bring the letters.</summary>
public sealed class CollectWordPanel : Component
{
    const float Wide = 1080,
        High = 664,
        ListWide = 960;

    public required SceneObject Scene { get; init; }

    public required Views<CollectWordQuestItem> _questItems { get; init; }

    public required Views<CollectWordBonusQuestItem> _bonusQuestItems { get; init; }

    public required Views<CollectWordTaskItem> _taskItems { get; init; }

    /// <summary>Read when all of the day's tasks are done.</summary>
    public required SceneObject Tomorrow { get; init; }

    public required CountDownTimerManager Left { get; init; }

    /// <summary>One for letters, one for pictures.</summary>
    public required CollectWordGetReward[] Shows { get; init; }

    /// <summary>With the address of the hunt's own page.</summary>
    public readonly StringEvent _OnWebUrl = new();

    /// <summary>A hunt begins to be shown, and is.</summary>
    public readonly SceneEvent _StartSetView = new(),
        _EndSetView = new();

    /// <summary>With how often it begins anew.</summary>
    public readonly IntEvent _OnRepeat = new();

    /// <summary>A new ball lies where it belongs, and what it has paid can be told; that has been told.</summary>
    public readonly SceneEvent _StartShowRewardContent = new(),
        _EndShowRewardContent = new();

    /// <summary>With what a whole word has paid, or the balls drawn.</summary>
    public readonly StringEvent _GotContent = new(),
        _GotBonusContent = new();

    /// <summary>What has been paid, and how many of it the player has been told.</summary>
    readonly List<CollectWordProxy.RewardList> _paid = [];
    /// <summary>
    /// Counts the entry before it is told, so the one being told is at _contentIndex - 1. It goes
    /// back to 0 together with the clearing of _paid.
    /// </summary>
    int _contentIndex;

    /// <summary>
    /// Gathered by Lay, one for each thing paid, and shown together by ShowFinds at the end.
    /// </summary>
    readonly List<ChestRewardData> _finds = [];

    static CollectWordProxy Proxy => CollectWordProxy.Instance;

    /// <summary>
    /// Without a board or a shelf there is nowhere to hang the entrance, and nothing is made, not
    /// even the proxy.
    /// </summary>
    public static void Build(ScenePlaces places)
    {
        if ((places.Board ?? places.Shelf) is not { } side)
            return;
        var item = places.Scene.Child("Words");
        var hint = item.Add(new HintHold());
        var proxy = item.Add(new CollectWordProxy { _rpcRequester = places.Managers.Requester, Hint = hint });
        var entrance = side.Hang("🧩", "words.short", tone: Tone.Blue);
        entrance.Owner.Active = false;
        // Both events carry the flag itself: the hint raises true through the one, and a check
        // that finds nothing raises false through the other.
        proxy._GotHintStatus.To(entrance, static (e, has) => e.HasNews = has);
        proxy._GotNotHintStatus.To(entrance, static (e, has) => e.HasNews = has);
        places.Themes.OnScrabble.To(entrance, (e, isOn) =>
        {
            // The entrance is hidden until the theme says that the hunt is on, and the first
            // requests go out at that moment, before the dialog is opened.
            e.Owner.Active = isOn;
            if (isOn)
                proxy.GetCollectWordProxy();
        });
        places.Managers.Notices.OnScrabbleTaskEvent.To(proxy, static p => p.GetHint());
        var dialog = Dialog.Build(places.Scene, "words.title", Wide, High, Fill);
        // A press doesn't open the dialog by itself. CheckSpinning decides between _OpenPanel and
        // _IsSpinning, which shows a refusal.
        entrance.Button.OnClick.To(proxy, static p => p.CheckSpinning());
        proxy._OpenPanel.To(dialog, static d => d.Open());
        proxy._IsSpinning.To(static () => Refusals.Prompt("a137"));
        proxy._ClosePanel.To(dialog, static d => d.Close());
    }

    /// <summary>
    /// Draws wholly from the proxy's detail, so calling it again without a new answer puts back
    /// what the server last said. The refused collection relies on this.
    /// </summary>
    public void SetView()
    {
        _StartSetView.Raise();
        var detail = Proxy.GetScrabbleDetail;
        _questItems.Show(detail.ScrabbleQuests, static (item, word) => item.SetView(word));
        // One takes all the room, others share it.
        var wide = detail.ScrabbBonusQuests.Length > 1 ? ListWide / 2 - 4 : ListWide;
        _bonusQuestItems.Show(detail.ScrabbBonusQuests, (item, bonus) =>
        {
            // Two bonuses get 960 / 2 - 4 = 476 each, which with the gap of 8 fills the 960 again.
            item.Owner.Size = new Vector2(wide, 30);
            item.SetView(bonus);
        });
        // Tasks of status 2 are left out. Where none remains, Tomorrow takes their place, also for
        // a hunt that came without tasks.
        var open = detail.ScrabbleTasks.Where(static task => task.Status != 2).ToArray();
        _taskItems.Show(open, static (item, task) => item.SetView(task));
        Tomorrow.Active = open.Length == 0;
        Left.CountDownTime = detail.Remaining;
        Left.TimerStart();
        _OnRepeat.Raise(detail.Repeat);
        _OnWebUrl.Raise(detail.WebUrl);
        _EndSetView.Raise();
    }

    /// <summary>No word, bonus or task is shown.</summary>
    public void DespawnItems()
    {
        // The words are reached through InSight, so their balls are hidden before the views are
        // cleared.
        foreach (var word in _questItems.InSight)
            word.ResetView();
        _questItems.Clear();
        _bonusQuestItems.Clear();
        _taskItems.Clear();
        Tomorrow.Active = false;
    }

    /// <summary>The new letter is seen where it belongs.</summary>
    public void SetGotRewardKey()
    {
        // Without a key the method ends here: no ball is shown, nothing is added to _paid, and the
        // detail is not asked for again.
        var got = Proxy.CollectRewards;
        if (got.Key.Length == 0)
            return;
        // Both are asked, and the one whose Type fits the hunt's type answers. They read
        // Proxy.CollectRewards themselves, so this has to come before it is emptied below.
        foreach (var show in Shows)
            show.CheckSpecial();
        // Emptied so that the same letter is not shown twice; a second call would stop at the
        // empty key. The rest works on got, which still holds the old object.
        Proxy.CollectRewards = new();
        foreach (var word in _questItems.InSight)
        {
            // AffectRow is a struct, so a word that isn't found gives a default row with a null Id
            // and null arrays, not null itself.
            var row = Array.Find(got.AffectRow, row => row.Id == word.GetScrabbleId);
            // Paying is looked at first: a word that pays is lit whole, even if the answer has no
            // row for it.
            if (Pays(word.GetScrabbleId))
                word.ClearThisQuest(row);
            else if (row.Id is not null)
            {
                // Set before the effects, which read Held to find the balls to light.
                word.Held = row.PlayerCollectContent;
                word.ShowGotWordEffects(got.Key);
            }
        }

        // The bar is seen full before it begins anew.
        foreach (var bonus in _bonusQuestItems.InSight)
            if (Pays(bonus.GetScrabbleId))
                bonus.ClearThisQuest();
            else if (Array.Find(got.AffectBonusQuestRow, row => row.Id == bonus.GetScrabbleId) is { Id: not null } grown)
                bonus.Grow(grown.value);
        // Added to what is there, as an earlier letter's pay may still be untold. The event
        // follows even when nothing was paid, because its end is what brings the new detail.
        _paid.AddRange(got.RewardList);
        _StartShowRewardContent.Raise();

        // Words and bonuses are looked up by Id in the same list of rewards.
        bool Pays(string id) => Array.Exists(got.RewardList, reward => reward.Id == id);
    }

    /// <summary>After the letter comes what whole words pay.</summary>
    IEnumerator<Wait> TellWhatIsPaid()
    {
        // The letter's show takes about 0.35 + (0.9 - 0.4) = 0.85 seconds, so it is gone shortly
        // before these 0.9 are over.
        yield return Wait.Seconds(CollectWordGetReward.Time);
        CheckRewardListContent();
    }

    /// <summary>Whoever closes the window while the letter is still shown hears at once what it has paid.</summary>
    public void Leave()
    {
        // Telling clears _paid, so a wait that ends later finds nothing to tell a second time.
        if (_paid.Count > 0)
            CheckRewardListContent();
        // What was collected in the dialog may have changed whether the entrance has news.
        Proxy.CheckCollect();
    }

    /// <summary>Tells the next thing that has been paid, or that there is no more.</summary>
    public void CheckRewardListContent()
    {
        // Each content raised leads to Lay, which calls this method again. With two rewards the
        // index goes 0, 1, 2, Lay reads entries 0 and 1, and the third call ends the round. A
        // listener that didn't call back would stop the chain.
        if (_contentIndex < _paid.Count)
        {
            var paid = _paid[_contentIndex++];
            (paid.Type == "bonusQuest" ? _GotBonusContent : _GotContent).Raise(paid.Content);
            return;
        }

        // Reset before the event is raised, so its listeners find an empty list and a new round
        // can start from 0.
        _contentIndex = 0;
        _paid.Clear();
        _EndShowRewardContent.Raise();
    }

    /// <summary>Lays it to the others. Not every server says beside its words what they are worth.</summary>
    void Lay(string content, string? name = null)
    {
        // CheckRewardListContent has already counted this entry, hence the one before. Lay must
        // therefore run only in answer to its events.
        var paid = _paid[_contentIndex - 1];
        // With chips the amount is shown, cut to a whole number (1500.7 gives 1500), under the
        // given name or else the Id. Without chips the content's own words stand as a prize.
        _finds.Add(
            paid.Chips > 0
                ? new()
                {
                    key = "chip",
                    value = (long)paid.Chips,
                    name = name ?? paid.Id,
                }
                : new() { key = "prize", name = content }
        );
        CheckRewardListContent();
    }

    void ShowFinds()
    {
        // A letter that completed nothing ends here, without a window and without asking for the
        // list.
        if (_finds.Count == 0)
            return;
        ChestRewardShow.In(Scene).Show(Wording.Of("reward.got"), _finds);
        _finds.Clear();
        // Once all of a hunt's words are whole, the list says so.
        Proxy.CallList();
    }

    static void Fill(Dialog dialog)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        var list = CollectWordListController.Build(panel, -ListWide / 2, High / 2 - 100);
        // Reaches from 290 to 480, so it stays clear of the text beside the tabs, which ends at
        // 280.
        var clock = panel.Child("Left").At(385, High / 2 - 100, 190, 30).Write("", Styles.Text.Sized(16).Colored(Palette.PaleGold));
        var page = panel.IconButton("🔗", Wide / 2 - 96, High / 2 - 48, 30);
        var main = panel.Add(
            new CollectWordPanel
            {
                Scene = dialog.Owner.Parent!,
                _questItems = panel.Across(0, 122, ListWide + 8, 150, 16, static (item, _) => CollectWordQuestItem.Build(item, 472, 146)),
                _bonusQuestItems = panel.Across(0, -High / 2 + 44, ListWide, 30, 8, static (item, _) =>
                    CollectWordBonusQuestItem.Build(item)
                ),
                Shows = [CollectWordGetReward.Build(panel, 0), CollectWordGetReward.Build(panel, 1)],
                _taskItems = panel.Down(0, -109, ListWide, 292, 4, static (row, _) =>
                {
                    var item = CollectWordTaskItem.Build(row, ListWide);
                    // The listeners are hung on where the row is built, not in SetView, which runs
                    // again with every detail and would add them each time.
                    item._GotReward.To(Proxy, static (p, taskId) => p.CallCollectReward(taskId));
                    item._OnForceGotReward.To(Proxy, static (p, taskId) => p.ForceCallCollectReward(taskId));
                    return item;
                }),
                Tomorrow = panel
                    .Child("Tomorrow")
                    .At(0, -110, ListWide, 40)
                    .Write("", Styles.Text.Sized(21).Colored(Palette.PaleGold))
                    .Speak("words.tomorrow")
                    .Owner,
                Left = clock.Owner.LongCountDown(clock, "theme.left"),
            }
        );
        // Hidden until a detail has told whether tasks are left.
        main.Tomorrow.Active = false;
        // Raised when another hunt is asked for, so that the old words don't stand under the new
        // tab until the answer comes.
        Proxy.OnTurn.To(main, static m => m.DespawnItems());
        main._OnWebUrl.To(page, static (p, address) => p.Owner.Active = address.Length > 0);
        // The address is read at the press, so it belongs to the detail held at that time.
        page.OnClick.To(static () => PageReader.Open(Proxy.GetScrabbleDetail.WebUrl));
        NewDay.Watch(dialog, Proxy.RecallCurrentDetail);
        dialog.OnClose.To(main, static m => m.Leave());
        dialog.OnOpen.To(list, static l =>
        {
            // Hunts that are already known are shown at once. Otherwise the list is asked for, and
            // OnList below fills the tabs.
            if (Proxy.GetScrabbleData.ScrabbleListDatas.Length > 0)
                l.SetPageTitle();
            else
                Proxy.CallList();
        });
        Proxy.OnList.To(list, static l =>
        {
            // The list is also fetched while the dialog is closed; then the tabs are left alone,
            // and opening fills them from what the proxy holds.
            if (l.Owner.ActiveInTree)
                l.SetPageTitle();
        });
        Proxy.OnDetail.To(main, static m => m.SetView());
        // The row already stands as collected. It doesn't, unless the server says so.
        Proxy.OnNotCollected.To(main, static m =>
        {
            if (!m.Owner.ActiveInTree)
                return;
            // The proxy's detail was not touched by the try, so this alone puts the row back; the
            // request after it fetches the present state.
            m.SetView();
            Proxy.RecallCurrentDetail();
        });
        Proxy.OnCollected.To(main, static m => m.SetGotRewardKey());
        main._StartShowRewardContent.To(main, static m => m.Run(m.TellWhatIsPaid()));
        main._GotContent.To(main, static (m, content) => m.Lay(content));
        main._GotBonusContent.To(main, static (m, content) => m.Lay(content, Wording.Of("words.bonus")));
        main._EndShowRewardContent.To(main, static m => m.ShowFinds());
        main._EndShowRewardContent.To(Proxy, static p => p.RecallCurrentDetail());
    }
}

/// <summary>One word, a ball for each letter; in a special week, a row of pictures.</summary>
public sealed class CollectWordQuestItem : Component
{
    /// <summary>
    /// From one ball's middle to the next: 70 for the ball and 4 between.
    /// </summary>
    const float Step = 74;

    /// <summary>
    /// Got returns to Rest by itself after its clip, so Light has nothing to do but play it.
    /// </summary>
    static readonly Controller Glad = new Controller()
        .State("Rest")
        .State("Got", new Clip(0.8f).Move(Motions.Pop(0.3f), length: 0.4f).Move(Motions.Swing(16), 0.4f))
        .AtEnd(from: "Got", to: "Rest");

    /// <summary>
    /// Runs side by side with _wordTextItems: the same index is the same slot in both. The lists
    /// grow and are never cut; slots beyond the word are merely inactive.
    /// </summary>
    readonly List<Image> _wordBallImageItems = [];

    readonly List<Label> _wordTextItems = [];

    /// <summary>Another word begins to be shown, and is.</summary>
    public readonly SceneEvent _SettingView = new(),
        _FinishSetView = new();

    /// <summary>What it brings, in words and as a picture; how great it is, likewise.</summary>
    public readonly StringEvent _GotDescription = new();

    public readonly SpriteEvent _OnRewardSpriteEvent = new(),
        _OnTitleEvent = new();

    public readonly IntEvent _GotLevel = new();

    /// <summary>Whether it pays every time, and how many players it still pays; or all of them.</summary>
    public readonly BoolEvent _OnRepeatUIEvent = new();

    public readonly IntEvent _GotReadyHand = new();

    public readonly SceneEvent _Unlimit = new();

    /// <summary>Whether it has been paid.</summary>
    public readonly BoolEvent _CheckOver = new();

    /// <summary>
    /// A struct, so this is the item's own copy. Setting Held changes it here and leaves the
    /// proxy's detail as it was.
    /// </summary>
    CollectWordProxy.ScrabbleQuest _scrabbleQuest;

    public string GetScrabbleId => _scrabbleQuest.Id;

    public string[] Held
    {
        private get => _scrabbleQuest.PlayerCollectContent;
        set => _scrabbleQuest.PlayerCollectContent = value;
    }

    static readonly string[] Medals = ["🥉", "🥈", "🥇"];

    /// <summary>Of a picture that the player does not hold.</summary>
    static readonly SKColor Missing = new(140, 140, 140);

    /// <summary>
    /// The name given to Look.Get holds all that the drawing depends on, which is whether the ball
    /// is held and its picture. Another input for the drawing must go into the name too, or
    /// different balls would share one.
    /// </summary>
    public static Sprite Ball(bool isHeld, string picture = "") =>
        Look.Get($"letter ball {isHeld} {picture}", () => new Sprite(70, 70, canvas =>
            {
                var area = SKRect.Create(4, 4, 62, 62);
                canvas.Glow(SKRect.Create(4, 8, 62, 62), 31, SKColors.Black.WithAlpha(150), 4);
                if (isHeld)
                    canvas.FillDown(area, 31, Palette.Of(0xFFE680), Palette.Of(0xF08A10), Palette.Of(0x9A4A00));
                else
                    canvas.FillDown(area, 31, Palette.Of(0x4A4470), Palette.Of(0x221C40));
                canvas.Fill(SKRect.Create(16, 9, 38, 18), 9, SKColors.White.WithAlpha(isHeld ? (byte)120 : (byte)30));
                canvas.Line(area, 31, isHeld ? Palette.PaleGold : Palette.Of(0x6C6790), 2);
                if (picture.Length > 0)
                    canvas.Emoji(picture, 35, 35, 38);
            }) { Margin = 6 });

    public static CollectWordQuestItem Build(SceneObject item, float width, float height)
    {
        item.Size = new Vector2(width, height);
        item.Draw(Look.Well);
        var word = item.Add(new CollectWordQuestItem());
        word._OnTitleEvent.To(item.Child("Level").At(-width / 2 + 20, height / 2 - 18, 28, 28).Add(new Image()), Show);
        word._OnRewardSpriteEvent.To(item.Child("Prize").At(-width / 2 + 34, -46, 42, 38).Add(new Image()), Show);
        var reward = item.Child("Reward").At(0, -46, width - 30, 32).Write("", Styles.Golden.Sized(22));
        reward.Follow(word._GotDescription);
        // Puts the tick before the text already there, so it must come after _GotDescription,
        // which writes the text anew.
        word._CheckOver.To(reward, static (r, isOver) => r.Text = isOver ? $"✅  {r.Text}" : r.Text);
        var terms = item.Child("Terms").At(width / 2 - 82, -46, 140, 26).Write("", Styles.Text.Sized(16).Colored(Palette.PaleGold));
        terms.Follow(word._OnRepeatUIEvent, static repeats => repeats ? Wording.Of("words.again") : "");
        // Raised after _OnRepeatUIEvent, so where prizes are counted, their number replaces the
        // words about repeating.
        terms.Follow(word._GotReadyHand, static prizes => Wording.Format("words.prizes", prizes));
        // The prize's picture stands before it, and its terms behind it.
        word._FinishSetView.To(() =>
        {
            const float left = 60;
            // With terms and a width of 472, the reward is 254 wide around -49; without them it is
            // 352 wide around 0. The terms must be written by then, which is why this waits for
            // _FinishSetView.
            var right = terms.Text.Length > 0 ? 158 : left;
            reward.Owner.At((left - right) / 2, -46, width - left - right, 32);
        });
        return word;

        static void Show(Image image, Sprite? sprite) => image.Sprite = sprite;
    }

    public void SetView(CollectWordProxy.ScrabbleQuest quest)
    {
        _SettingView.Raise();
        // Set before any ball is drawn, as Show and Held read it.
        _scrabbleQuest = quest;
        var letters = quest.CollectContent;
        while (_wordBallImageItems.Count < letters.Length)
            AddBall();
        // Long words are written in smaller letters.
        var size = Math.Min(1, (Owner.Size.X - 20) / Step / Math.Max(1, letters.Length));
        foreach (var (i, ball) in _wordBallImageItems.Index())
        {
            ball.Owner.Active = i < letters.Length;
            if (!ball.Owner.Active)
                continue;
            // The row stays centred on 0. At a width of 472, up to six letters keep their full
            // size; eight are scaled to 452 / 74 / 8, about 0.76, so they stand 56.5 apart and the
            // first is at -197.75.
            ball.Owner.AnchoredPosition = new Vector2((i - (letters.Length - 1) / 2f) * Step * size, 20);
            ball.Owner.Size = new Vector2(70 * size, 70 * size);
            // A repeating word fills from the left, in the order in which things came. Any other
            // lights by letter: with A, B, A wanted and one A held, slots 0 and 2 are both lit.
            Show(i, quest.IsRepeat ? i < Held.Length : Held.Contains(letters[i]));
        }

        // Medals and chests are picked by 1 to 3, so a level of 0 counts as 1 and one of 5 as 3.
        // _GotLevel still gets the level as it came.
        var level = Math.Clamp(quest.Level, 1, 3);
        _OnRepeatUIEvent.Raise(quest.IsRepeat);
        _GotDescription.Raise(quest.Description);
        _GotLevel.Raise(quest.Level);
        _OnRewardSpriteEvent.Raise(Look.Chest(level - 1, quest.Over));
        _OnTitleEvent.Raise(Look.Emoji(Medals[level - 1], 22));
        if (quest.ShowReadyHand)
            _GotReadyHand.Raise(quest.ReadyHand);
        else
            _Unlimit.Raise();
        _CheckOver.Raise(quest.Over);
        _FinishSetView.Raise();
    }

    /// <summary>
    /// A ball and its letter are added together, which keeps the two lists in step.
    /// </summary>
    void AddBall()
    {
        var ball = Owner.Child("Ball").At(0, 20, 70, 70).Draw(Ball(false));
        ball.Owner.Add(new StateMachine { Controller = Glad });
        _wordBallImageItems.Add(ball);
        _wordTextItems.Add(ball.Owner.Child("Letter").Fill().Write("", Styles.Golden.Sized(36)));
    }

    /// <summary>No ball is shown.</summary>
    public void ResetView()
    {
        foreach (var ball in _wordBallImageItems)
            ball.Owner.Active = false;
    }

    /// <summary>The word is whole, and pays.</summary>
    /// <param name="affectRow">What the player holds of it by now.</param>
    public void ClearThisQuest(CollectWordProxy.AffectRow affectRow)
    {
        // The row is a default one when the answer didn't name this word; its null content then
        // leaves Held as it is.
        Held = affectRow.PlayerCollectContent ?? Held;
        for (var i = 0; i < _scrabbleQuest.CollectContent.Length; i++)
            Light(i);
    }

    public void ShowGotWordEffects(string key)
    {
        if (_scrabbleQuest.IsRepeat)
        {
            // In a repeating word the new one is the last held, so that ball alone is lit, and
            // none if the last is something else.
            if (Held.Length > 0 && Held[^1] == key)
                Light(Held.Length - 1);
            return;
        }

        // The letter lights wherever it occurs in the word, provided that the player now holds it.
        for (var i = 0; i < _scrabbleQuest.CollectContent.Length; i++)
            if (_scrabbleQuest.CollectContent[i] == key && Held.Contains(key))
                Light(i);
    }

    void Show(int slot, bool isHeld)
    {
        // A repeating word shows what is really held in a slot, and what is wanted in the slots
        // still empty.
        var (ball, letter, content) = (
            _wordBallImageItems[slot],
            _wordTextItems[slot],
            _scrabbleQuest.IsRepeat && slot < Held.Length ? Held[slot] : _scrabbleQuest.CollectContent[slot]
        );
        var isPicture = CollectWordProxy.Instance.CurrentScrabbleType == "special";
        // A picture is part of the ball's sprite, so the label stays empty; a letter is written
        // over a plain ball.
        ball.Sprite = Ball(isHeld, isPicture ? content : "");
        ball.Color = isPicture && !isHeld ? Missing : SKColors.White;
        letter.Text = isPicture ? "" : content;
    }

    void Light(int slot)
    {
        var ball = _wordBallImageItems[slot];
        // The ball takes its held look first, so that it is already bright when it moves.
        Show(slot, isHeld: true);
        ball.Owner.Get<StateMachine>()!.Play("Got");
        EffectPool.Instance.GetEffect(Effects.Sparkle, ball.Owner, ball.Owner.Parent!).Play();
    }
}
