/// <summary>Builds the store and all that belongs to a purchase, in every scene: whoever left from a machine starts there again.</summary>
static class StoreWindow
{
    /// <summary>
    /// What is counted of whoever comes in, as it is then. While a scene is built, the player's record is still that of the scene before: to
    /// hold it would keep that scene.
    /// </summary>
    sealed class Visit
    {
        /// <summary>
        /// Read anew at each call, so the scene is the one active at that moment, not the one in
        /// which the store was built.
        /// </summary>
        public static string Scene => World.Current.Scenes.ActiveName;

        public static int Level => PlayerProxy.Instance.Level;
    }

    /// <summary>
    /// Inner leaves 45 free on each side. Places in the panel count from its middle, so its edges
    /// are at 600 and 340 either way.
    /// </summary>
    public const float Wide = 1200,
        High = 680,
        Inner = Wide - 90;

    /// <summary>
    /// The order is binding: Fill pairs each row with the button and the recipe of the same index.
    /// Novice has no row, as it shares the tab of PeriodPack.
    /// </summary>
    static readonly (MainStoreUI.eStoreUIState State, string Title)[] Tabs =
    [
        (MainStoreUI.eStoreUIState.Deposit, "store.gold"),
        (MainStoreUI.eStoreUIState.PeriodPack, "store.packs"),
        (MainStoreUI.eStoreUIState.MyVIP, "store.vip"),
        (MainStoreUI.eStoreUIState.VIPInfo, "store.privileges"),
        (MainStoreUI.eStoreUIState.New_Deposit, "store.ways"),
    ];

    /// <summary>
    /// Puts the store's parts on one scene object and ties them together by events; nothing is
    /// opened here. The flow comes first, because later lines listen to it.
    /// </summary>
    public static void Build(ScenePlaces places)
    {
        var (managers, item) = (places.Managers, places.Scene.Child("Store"));
        var flow = AddFlow(places, item);
        var events = item.Add(new StoreEventProxy { _RpcRequester = managers.Requester });
        var packs = item.Add(new StorePackListProxy { _RpcRequester = managers.Requester });
        item.Child("News").Add(new NewsListProxy { _RpcRequester = managers.Requester });
        var later = item.Add(new CheckStorePack { _RpcRequester = managers.Requester });
        managers.Starter.OnStart.To(later, static l => l.Begin());
        // Unlike the start, a new day only asks when an earlier answer said that something is
        // still to come.
        NewDay.Watch(item, later.CallApiPackCheck);
        // A purchase can change what is on offer, so packs and events are fetched again.
        // LookForPacks is the quiet way of asking: the player isn't bothered if it fails.
        flow._OpenDepositSucceed.To(packs, static (p, _) => p.LookForPacks());
        flow._OpenDepositSucceed.To(events, static (e, _) => e.ResetEventList());

        // Has to exist before the dialog, since Fill hangs the pages on these state events. There
        // are six: one for each tab, and Novice.
        var store = item.Add(
            new MainStoreUI
            {
                Ticket = new(managers.Requester, "/shop/ticket"),
                // New players find their own offer among the others.
                _StateEvents =
                [
                    .. Tabs.Select(static tab => tab.State)
                        .Append(MainStoreUI.eStoreUIState.Novice)
                        .Select(static state => new MainStoreUI.StoreStateEvent { UIState = state }),
                ],
            }
        );
        var dialog = Dialog.Build(places.Scene, "store.title", Wide, High, d => Fill(d, store, managers));
        HouseSounds.Follow(store._OnClickAudio, item, HouseSounds.Click);
        HouseSounds.Follow(store._OnCloseAudio, item, HouseSounds.Cancel);
        store._OpenMainStoreUI.To(dialog, static d => d.Open());
        store._OpenMainStoreUI.To(flow, static f => f.TakePutOff());
        // The parameters get an object and a property's name instead of values, so nothing of the
        // player is held from the time of building.
        var visits = item.Add(
            new FirebaseAnalyticsElement
            {
                LogName = Counted.EventStore,
                EventParameters =
                [
                    new(Counted.ParameterScene, nameof(Visit.Scene), new Visit()),
                    new(Counted.ParameterLevel, nameof(Visit.Level), new Visit()),
                ],
            }
        );
        store._OpenMainStoreUI.To(visits, static v => v.SendLogEvent());
        store._CloseMainStoreUI.To(dialog, static d => d.Close());
        managers.Caller.OnOpenBuyChip.To(store, static s => s.OpenMainStoreUI());
        // The page is named by text, here and for the badge below, so the compiler won't notice if
        // a state is renamed.
        managers.Caller.OnOpenPeriodPack.To(store, static s => s.OpenMainStoreUI("PeriodPack"));
        var doors = places.Doors;
        foreach (var door in (Button[])[doors.Store, doors.Chips, doors.Diamonds])
            doors.Open(door).To(store, static s => s.OpenMainStoreUI());
        doors.Open(doors.Badge).To(store, static s => s.OpenMainStoreUI("MyVIP"));
    }

    /// <summary>The offer for new players stands only a few days: they find it on the lobby's board, with the time that is left.</summary>
    public static void HangPack(ScenePlaces places)
    {
        // Needs a scene with a board; Build does without one.
        var medal = places.Board!.Hang("🎀", "pack.short");
        // Hidden until a list has come that holds the offer.
        medal.Owner.Active = false;
        medal.Button.OnClick.To(static () => CallerProxy.Instance.OpenPeriodPack());
        var clock = medal.Owner.Add(new CountDownTimerManager { _CountDownType = CountDownTimerManager.CountDownType.TransformToFormat });
        clock.TimerStringFormat.To(medal, static (m, left) => m.Tell(left));
        // When the time is up the server is asked again, and its answer decides whether the medal
        // stays.
        clock._OnTimeEnd.To(static () => StorePackListProxy.Instance.LookForPacks());
        // Waits for the scene's start to reach for the proxy, and listens before it asks, so that
        // the answer finds a listener.
        places.Managers.Starter.OnStart.To(() =>
        {
            var packs = StorePackListProxy.Instance;
            // Raised for each list that arrives, after it has been stored, so NewerPack is already
            // the new one. Without an answer medal and clock stay as they are.
            packs._getNewerPack.To(isThere =>
            {
                medal.Owner.Active = isThere;
                clock.Restart(packs.NewerPack?.remainingSec ?? 0);
            });
            packs.LookForPacks();
        });
    }

    /// <summary>
    /// Builds the way of a purchase: the shop reports how it goes, the flow acts on it, and the
    /// flow's own events lead to the wait panel, the counting and the result.
    /// </summary>
    static MoneyFlow AddFlow(ScenePlaces places, SceneObject item)
    {
        var managers = places.Managers;
        // One panel for three users: the delay, and the two parts that handle orders paid
        // elsewhere.
        var wait = WaitPanel.Build(places.Scene);
        var delay = item.Add(new DelayShow());
        delay._OnStartEvent.To(wait, static w => w.Active = true);
        delay._OnEndEvent.To(wait, static w => w.Active = false);
        var shop = item.Add(new PlayShop { Requester = managers.Requester });
        var flow = item.Add(
            new MoneyFlow
            {
                Shop = shop,
                _RpcRequester = managers.Requester,
                _DelayShow = delay,
            }
        );
        item.Add(new MoneyFlowInit { _InitRpcRequester = managers.Requester });
        shop.OnAsk.To(flow, static f => f.SetDelayShow(false));
        // After the player's yes the wait is shown, except while a round is on the screen.
        shop.OnYes.To(flow, static f => f.SetDelayShow(!SceneCheck.IsRoundShown));
        shop.OnSold.To(flow, static (f, product) => f.SuccedToConnectServer(product));
        shop.OnFailed.To(flow, static (f, product, reason) => f.FaliToConnectServer(product, reason));
        managers.Starter.OnStart.To(flow, static f => f.Resume());
        managers.Notices.OnBuyInfo.To(flow, static (f, info) => f.ShowSuccessValue(info));
        // Both values are set before Buy, so that whatever the shop reports already finds the flow
        // in this state.
        managers.Caller.OnClickIAPBtn.To(flow, static (f, productId) =>
        {
            (f.CanRunIAP, f.isReconsumeState) = (true, 0);
            f.SetDelayShow(true);
            f.Shop.Buy(productId);
        });
        // Reports the product to both tracking services.
        flow._OnProductEvent.To(static product =>
        {
            AppsFlyerProxy.Instance.TrackRishEvent(product);
            FacebookProxy.Instance.FBLogPurchase(product);
        });
        // Both answers go back to the flow, with true for taking it now and false for later. Only
        // the second one tells the player that the purchase is kept.
        flow._OpenResumePanel.To(static () =>
            WindowManager.Instance.Confirm(
                Wording.Of("shop.resume"),
                Wording.Of("shop.take"),
                Wording.Of("shop.later"),
                Wording.Of("shop.title"),
                static () => MoneyFlow.Instance.ClickOkBtn(true),
                static () =>
                {
                    MoneyFlow.Instance.ClickOkBtn(false);
                    Refusals.Prompt("shop.kept");
                }
            )
        );
        PurchaseResult.Build(places, flow);

        // What is paid at a counter elsewhere comes back here, whatever the player does meanwhile.
        var orders = item.Add(new NewStore_NormalStore { _RpcRequester = managers.Requester, LoadingWaitPanel = wait });
        managers.Notices.OnPayResult.To(orders, static (o, result) => o.PayCompleted(result));
        // The first part finds out which order is meant and of what kind; the second has it
        // verified.
        orders._CallNewStoreAPI.To(
            item.Add(new NewStore_MoneyFlow { _RpcRequester = managers.Requester, LoadingWaitPanel = wait }),
            static (f, order, kind) => f.BuyVerification(order, kind)
        );
        return flow;
    }

    /// <summary>
    /// Builds the tabs, the pages and the strip below. Tabs only set the store's state; pages are
    /// shown by its state events, so a door from outside and a tab take the same way.
    /// </summary>
    static void Fill(Dialog dialog, MainStoreUI store, Managers managers)
    {
        var panel = dialog.Panel;
        var close = dialog.AddClose();
        // The store's own audio events make the sound, for the tabs too. With a sound of its own
        // the button would be heard twice.
        close.Sound = HouseSounds.None;
        close.OnClick.To(store, static s => s.CloseAudio());
        close.OnClick.To(store, static s => s.CloseMainStoreUI());
        var tabs = panel.Tabs(-Wide / 2 + 46, High / 2 - 112, [.. Tabs.Select(static tab => tab.Title)]);
        // In the order of Tabs. Nothing is built yet: a recipe runs when its page is first opened.
        Action<SceneObject>[] recipes =
        [
            page => GoldPage.Build(page, managers),
            PacksPage.Build,
            page => VipPages.BuildMine(page, managers.Requester),
            VipPages.BuildPrivileges,
            page => PaymentPage.Build(page, store, managers.Requester),
        ];
        // Shared by all the tabs, while page belongs to one turn of the loop.
        SceneObject? shown = null;
        for (var i = 0; i < Tabs.Length; i++)
        {
            var ((state, title), tab, build) = (Tabs[i], tabs[i], recipes[i]);
            SceneObject? page = null;
            tab.Sound = HouseSounds.None;
            tab.OnClick.To(store, static s => s.ClickAudio());
            tab.OnClick.To(() => store.CurrentState = state);
            // The tab of PeriodPack finds two entries, its own and Novice, and both open the same
            // page. Every other tab finds one.
            foreach (
                var entry in store._StateEvents.Where(entry =>
                    entry.UIState == state
                    || (state, entry.UIState) == (MainStoreUI.eStoreUIState.PeriodPack, MainStoreUI.eStoreUIState.Novice)
                )
            )
            {
                entry.OnOpenEvent.To(() =>
                {
                    tab.IsOn = true;
                    // A page asks for its contents whenever it is shown.
                    page ??= panel.Child(title, child => build(child.Fill()));
                    // A link in the store may lead to another page of it.
                    shown?.Active = false;
                    // The page may be the one already shown. It was switched off just before and
                    // goes on again below, so it asks for its contents anew.
                    shown = page;
                    page.Active = true;
                });
                // Relies on an opening before the first closing, as page is null until then.
                entry.OnCloseEvent.To(() => page!.Active = false);
            }
        }

        AddBelow(panel, dialog);
        var play = panel.Child("Play").At(0, -High / 2 + 22, 800, 20);
        play.Write("", Styles.Small.Sized(15)).Speak("store.play");
        // Checked at each showing, as the shop may become ready only after the panel was built.
        panel.WhenShown(() => play.Active = MoneyFlow.Instance.Shop is PlayShop { IsThere: true });
    }

    /// <summary>
    /// Shows the way to the next VIP level. One of two events fires: top for whoever has reached
    /// the end, normal for the rest.
    /// </summary>
    static void AddBelow(SceneObject panel, Dialog dialog)
    {
        var strip = panel.Child("VIP").At(0, -High / 2 + 62, Inner, 48);
        strip.Draw(Look.Well);
        var now = strip.Child("Now").At(-510, 0, 60, 30).Add(new Image());
        var bar = strip.Bar(Tone.Gold, -180, 0, 560, 18);
        var next = strip.Child("Next").At(140, 0, 60, 30).Add(new Image());
        var missing = strip.Child("Missing").At(362, 0, 360, 30).Write("", Styles.Left.Sized(18).Colored(Palette.PaleGold));
        var (top, normal) = (
            new MainStoreUI_UIBelow.MyVIPStateEvent { Status = MainStoreUI_UIBelow.eMyVIPType.eTop },
            new MainStoreUI_UIBelow.MyVIPStateEvent()
        );
        var below = strip.Add(new MainStoreUI_UIBelow { _OnStateEvents = [top, normal], _VIPLevelParameter = GameTables.VipLevels });
        var player = PlayerProxy.Instance;
        // Who has no level yet has no badge either.
        below._VipNowLevelSprite.To(now, static (image, icon) => image.Sprite = icon ?? Look.VipBadge(0));
        // The bar is full and the next badge goes away; normal has to bring it back.
        top.OnEvent.To(() => (missing.Text, bar.FillAmount, next.Owner.Active) = (Wording.Of("store.top"), 1, false));
        normal.OnEvent.To(() =>
        {
            var (from, to) = (player.GetVipUpgradeRule(player.Vip), player.GetVipUpgradeRule(player.Vip + 1));
            (next.Sprite, next.Owner.Active) = (Look.VipBadge(player.Vip + 1), true);
            // The share of the present level only: with limits 100 and 300 and 150 points it is 50
            // / 200 = 0.25. Max avoids a division by zero if both limits are equal, and the cast
            // keeps the fraction.
            bar.FillAmount = Math.Clamp((player.VipExp - from) / (float)Math.Max(1, to - from), 0, 1);
        });
        // At the top level the text is left alone, or it would replace what top has written.
        // Otherwise it names the gap, in the example 300 - 150 = 150.
        below._VipNextLevelText.To(name =>
        {
            if (below.MyVIPType == MainStoreUI_UIBelow.eMyVIPType.eNomal)
                missing.Text = Wording.Format("store.missing", player.GetVipUpgradeRule(player.Vip + 1) - player.VipExp, Wording.Of(name));
        });
        dialog.OnOpen.To(below, static b => b.OpenPanel());
        // The number that comes with the event is ignored; the panel reads the player again.
        foreach (var change in (IntEvent[])[player._OnVipExp, player._OnVip])
            change.To(below, static (b, _) => b.OpenPanel());
    }

    /// <summary>Gives all that lies there back to its pools.</summary>
    public static void DespawnRows(this SceneObject layout)
    {
        // Walks over a copy, because giving a row back may take it out of Children meanwhile.
        foreach (var row in layout.Children.ToArray())
            row.Despawn();
    }

    /// <summary>Seen while a page waits for its contents.</summary>
    public static SceneObject AddWait(this SceneObject page, float x = 0, float y = 0)
    {
        // Starts hidden; the page switches it on and off itself.
        var wait = page.Child("Waiting").At(x, y, 60, 60);
        WaitPanel.BuildSmall(wait);
        wait.Active = false;
        return wait;
    }
}
