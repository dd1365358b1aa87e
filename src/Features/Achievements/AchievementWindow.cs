/// <summary>The medals: what a player has reached in the house and at each game, and the diamonds that wait for him.</summary>
static class AchievementWindow
{
    /// <summary>
    /// The inner sizes depend on one another: the list is Wide - Side - 104 = 736 across, and Group
    /// is the height of one of its rows, from which Element places title, score and tasks.
    /// </summary>
    const float Wide = 1140,
        High = 640,
        Side = 300,
        Group = 330;

    /// <summary>
    /// Hooks the window, the lights and the news up to one AchievementProxy. The proxy's events
    /// steer the dialog: asking makes it wait, the answer opens it, and its close event shuts it.
    /// </summary>
    public static void Build(ScenePlaces places)
    {
        var item = places.Scene.Child("Medals");
        var proxy = item.Add(new AchievementProxy { RpcRequester = places.Managers.Requester });
        var dialog = Dialog.Build(places.Scene, "medals.title", Wide, High, d => Fill(d, proxy));
        proxy.OnAsk.To(dialog, static d => d.Await());
        proxy.OnAchievementMainEvent.To(dialog, static d => d.OpenAnswer());
        proxy.OnCloseEvent.To(dialog, static d => d.Close());
        // The request object must already stand in the scene when this runs, hidden or not,
        // because the result is used without a null check.
        places
            .Scene.Find<OtherProfileInfoRequest>(hiddenToo: true)!
            .OnOtherAchievementEvent.To(proxy, static (p, uid) => p.InitializeOther(uid));
        // The words are looked up when the notice comes, not when the scene is built, and the news
        // is filed under the player's own id.
        places.Managers.Notices.OnAchievementEvent.To(static () =>
            NotificationProxy.Instance.Enqueue(
                new NotificationInfo
                {
                    class1 = NotificationProxy.News,
                    uid = PlayerProxy.Instance.Id,
                    content = Wording.Of("medals.new"),
                }
            )
        );
        proxy.OnTaskEvent.To(places.Lights, static l => l.getLight());
        // The light stays on if the first argument is true. Own medals with nothing waiting give
        // !true || false = false, so it goes out; another player's medals give true, so looking at
        // them leaves the player's own light alone.
        proxy.OnCloseEvent.To(places.Lights, l =>
            l.CloseUnless(!proxy.AchievementMain.IsOwn || proxy.AchievementMain.IsWaiting, "achievement")
        );
        // A scene without a foot gets no button here, and then only another player's profile leads
        // to the window from this method.
        places.Foot?.Hang("🏅", "medals.title", light: "achievement").Button.OnClick.To(proxy, static p => p.InitializeSelf());
    }

    /// <summary>
    /// Builds the left column and the list, and chains them: the proxy feeds the layout, the layout
    /// feeds the cards, the head and the content, and the content fills the group rows.
    /// </summary>
    static void Fill(Dialog dialog, AchievementProxy proxy)
    {
        // Closing goes through the proxy because its close event also settles the light and
        // despawns the content; shutting the dialog directly would leave both undone.
        dialog.AddClose().OnClick.To(proxy, static p => p.Close());
        // The middle of the left column: -570 + 44 + 150 = -376, which leaves a margin of 44 at
        // the panel's edge.
        var (panel, left) = (dialog.Panel, -Wide / 2 + 44 + Side / 2);
        var layout = panel.Add(new AchievementLayoutMain());
        Head(panel.Child("Head").At(left, 128, Side, 220), layout);
        // Counts the cards as they are placed, so that their middles come at -16, -88, -160 and
        // -232; with a height of 66 that leaves 6 between them.
        var best = 0;
        foreach (
            var (key, told) in ((string, AchievementBestEvent)[])
                [
                    ("medals.topScore", layout.OnTopScoreEvent),
                    ("medals.topJp1", layout.OnTopJp1Event),
                    ("medals.topJp2", layout.OnTopJp2Event),
                    ("medals.topJp3", layout.OnTopJp3Event),
                ]
        )
            told.To(Best(panel.Child(key).At(left, -16 - 72 * best++, Side, 66), key), static (card, data) => card.Initialize(data));

        // With a width of 736 the list's middle is 570 - 44 - 368 = 158. It therefore begins at
        // -210, which is 16 to the right of the column that ends at -226.
        var width = Wide - Side - 104;
        var groups = panel.Rows<AchievementObjectData>(Wide / 2 - 44 - width / 2, -28, width, High - 140, Group, "medals.none", row =>
            Element(row, width - 36, proxy)
        );
        var content = groups.Owner.Add(new AchievementContent { Groups = groups });
        layout.OnAchievementContentEvent.To(content, static (c, main) => c.Initialize(main));
        layout.OnUpdateAchievementEvent.To(content, static (c, main) => c.UpdateElement(main));
        proxy.OnAchievementMainEvent.To(layout, static (l, main) => l.Initialize(main));
        proxy.OnUpdateAchievementEvent.To(layout, static (l, main) => l.UpdateAchievement(main));
        // A task event goes straight to the content with the task's id, past the layout, since
        // only the one row has to play its effect.
        proxy.OnTaskEvent.To(content, static (c, taskId) => c.FindTaskAndRunEffect(taskId));
        proxy.OnCloseEvent.To(content, static c => c.Despawn());
        // Hands over what the proxy holds already. This has to stay after the listeners above are
        // hooked up, or the head, cards and list would miss these first events.
        layout.Initialize(proxy.AchievementMain);
    }

    static void Head(SceneObject head, AchievementLayoutMain layout)
    {
        var face = head.Face(0, 46, 108);
        layout.OnAvatar.To(face, static (sticker, address) => sticker.PhotoStickerUrl = address);
        head.Child("Name").At(0, -34, Side, 34).Write("", Styles.Golden.Sized(25)).Follow(layout.OnName);
        var bar = head.Bar(Tone.Violet, 0, -64, Side - 40, 20);
        // The divisor of the bar starts at 1, so that the bar can be filled even before a maximum
        // has come.
        var (level, next) = (bar.Owner.Parent!.Child("Level").Fill().Write("", Styles.Text.Sized(14)), 1);
        level.Follow(layout.OnLevel, static lv => $"{Wording.Of("profile.level")} {lv}");
        // Has to arrive before OnExp, because the bar is computed only when that comes: a maximum
        // of 200 and then 50 fill a quarter. A maximum of 0 counts as 1, which avoids a division
        // by zero.
        layout.OnExpMax.To(most => next = Math.Max(1, most));
        layout.OnExp.To(bar, (b, exp) => b.FillAmount = (float)exp / next);
        head.Child("Count")
            .At(0, -92, Side, 26)
            .Write("", Styles.Text.Sized(18).Colored(Palette.Gold))
            .Follow(layout.OnTotalAchievement, static count => $"🏅 {Wording.Format("medals.count", count)}");
    }

    /// <summary>
    /// Makes one card that shows either score and info or the waiting line. The caller feeds it
    /// through Initialize of the component returned.
    /// </summary>
    static AchievementBest Best(SceneObject card, string key)
    {
        card.Draw(Look.Well);
        var icon = card.Emoji(key == "medals.topScore" ? "💰" : "🎉", -Side / 2 + 34, 0, 42).Get<Image>()!;
        card.Child("Key").Fill(66, 42, 12, 5).Write("", Styles.Left.Sized(13).Colored(Palette.Gold)).Speak(key);
        var score = card.Child("Score").Fill(66, 21, 12, 21).Write("", Styles.Left.Sized(21));
        var info = card.Child("Info").Fill(66, 5, 12, 43).Write("", Styles.Left.Sized(13));
        var waiting = card.Child("Waiting")
            .Fill(66, 10, 12, 24)
            .Write("", Styles.Left.Sized(16).Colored(Palette.PaleGold))
            .Speak("medals.waiting")
            .Owner;
        // The emoji's picture is kept before the icon begins to follow the game's, since it could
        // not be brought back afterwards.
        var (best, plain) = (card.Add(new AchievementBest()), icon.Sprite);
        icon.Follow(best.OnGameIcon);
        score.Follow(best.OnScore, static amount => $"{amount:N0}");
        info.Follow(best.OnInfo);
        // Only eShow counts as won and shows score and info together; the other states hide both
        // and show the waiting line.
        foreach (var (status, told) in best.OnStateEvents)
        {
            var isWon = status == AchievementBest.eBestState.eShow;
            told.To(() => (score.Owner.Active, info.Owner.Active, waiting.Active) = (isWon, isWon, !isWon));
            // The last player's game is not this one's.
            if (!isWon)
                told.To(icon, image => image.Sprite = plain);
        }

        return best;
    }

    /// <summary>
    /// Builds the parts of a row once and returns the method that fills them. The row may be filled
    /// again with another group, so OnBegin has to wipe what the last one left.
    /// </summary>
    static Action<AchievementObjectData> Element(SceneObject row, float width, AchievementProxy proxy)
    {
        var element = row.Add(new AchievementElement());
        var icon = row.Child("Icon").At(-width / 2 + 34, Group / 2 - 32, 50, 50).Add(new Image());
        element.OnBegin.To(icon, static image => image.Sprite = null);
        icon.Follow(element.OnIcon);
        var title = row.Child("Title")
            .At(-80, Group / 2 - 32, width - 300, 40)
            .Write("", Styles.Golden.Sized(24) with { Across = Align.Start });
        // Both events write to the same label, so the one raised last is what the player reads.
        title.Follow(element.OnName);
        title.Follow(element.OnGame);
        var score = row.Child("Best").At(width / 2 - 130, Group / 2 - 32, 240, 30).Write("", Styles.Amount.Sized(16));
        element.OnBegin.To(score, static s => s.Text = "");
        // A best score of 0 leaves the label empty instead of naming a record.
        score.Follow(element.OnTopScore, static amount => amount > 0 ? Wording.Format("medals.best", amount) : "");
        // A task row is made in advance for each event in the array, so a group can show no more
        // tasks than that array is long.
        for (var i = 0; i < element.OnTaskEvent.Length; i++)
        {
            var task = Task(row.Child("Task").At(0, Group / 2 - 104 - i * (TaskRow.Height + 4), width, TaskRow.Height), width, proxy);
            // A group may have fewer of them than the one before it in this row.
            element.OnBegin.To(task.Owner, static t => t.Active = false);
            // The hidden task row comes back only when data arrives for its place. OnBegin must
            // therefore be raised before the task events, or it would hide them again.
            element
                .OnTaskEvent[i]
                .To(task, static (t, data) =>
                {
                    t.Owner.Active = true;
                    t.Initialize(data);
                });
            task.OnGetRewardEvent.To(proxy, static (p, taskId) => p.rpcGetReward(taskId));
        }

        return element.Initialize;
    }

    /// <summary>
    /// Gathers the task's pieces in one TaskState and draws them together when a state event comes.
    /// Reward, goal, count and title must be raised before the state, or the row is drawn with the
    /// old ones.
    /// </summary>
    static AchievementTask Task(SceneObject row, float width, AchievementProxy proxy)
    {
        var (task, told) = (row.Add(new AchievementTask()), TaskState.Blank);
        var show = TaskRow.BuildHasty(row, width, _ => task.OnClick());
        task.OnReward.To(diamonds => told = told with { Rewards = [new Reward("💎", diamonds)] });
        task.OnCountMax.To(most => told = told with { Goal = most });
        task.OnCount.To(count => told = told with { Value = count });
        task.OnTitle.To(title => told = told with { Title = title });
        // The cast goes by number, so the task's states and TaskStage must keep the same values;
        // reordering one of them alone would show wrong stages.
        foreach (var (status, reached) in task.OnStateEvents)
            reached.To(() => Show((TaskStage)status));
        // Draws the row as collected from the pieces gathered last, then plays the sparkle over
        // it.
        task.OnEffectEvent.To(() =>
        {
            Show(TaskStage.Collected);
            EffectPool.Instance.GetEffect(Effects.Sparkle, row, row.Parent!).Play();
        });
        return task;

        // Bars grow from what was seen last, and every player has his own.
        void Show(TaskStage stage) =>
            show(told with { Id = $"{proxy.AchievementMain.topData.nickName} {task.AchievementTaskData.taskId}", Stage = stage });
    }
}
