/// <summary>The same gold by the way in which the player wants to pay for it, at a counter outside the game. Nobody takes money there, either.</summary>
static class PaymentPage
{
    /// <summary>
    /// Left and Right are centres, measured from the middle of an area StoreWindow.Inner wide. They
    /// set the narrow column flush with its left edge and the wide one flush with its right. Were
    /// Inner 1120, Left would be -467, the column reaching from -560 to -374, and Right would be
    /// 106, reaching to 560.
    /// </summary>
    const float Wide = 186,
        Left = (Wide - StoreWindow.Inner) / 2,
        RightWide = 908,
        Right = (StoreWindow.Inner - RightWide) / 2;

    /// <summary>
    /// Choices run from left to right: a kind fetches its ways through chosen, a way goes through
    /// Open, and Open fills the right side with goods, one of two forms or a notice. The deposit
    /// component carries the chosen kind and way between these steps, so most handlers here only
    /// write to it or read from it.
    /// </summary>
    public static void Build(SceneObject page, MainStoreUI store, RpcRequester requester)
    {
        var deposit = page.Add(new NewStore_MainStoreUI_Deposit());
        var kinds = page.Shelf("Kinds", Left, 134, Wide, 104, new RowLayout { Upright = true, Spacing = new(0, 8) });
        var ways = page.Shelf("Ways", Left, -36, Wide, 210, new RowLayout { Upright = true, Spacing = new(0, 8) });
        var web = page.Button("store.web", Tone.Indigo, Left, -206, Wide, 48, 17);
        web.OnClick.To(store, static s => s.OpenPaymentRedirectProxy());

        var wait = page.AddWait(Right, -22);
        var list = GoldPage.Goods(page, Right);
        var gives = GoldPage.BuildGives(page);
        var orders = store.Owner.Get<NewStore_NormalStore>()!;
        orders.CloseStoreMessage.To(deposit, static (d, code) => d.ShowAPIErrorPanel(code));
        orders.OnPage.To(MainStoreUI.OpenCheckout);
        var goods = page.Add(
            new NewStore_ProductList
            {
                _RpcRequester = requester,
                ProductLayout = list,
                LoadingWaitPanel = wait,
                _PrefabObjectPool = GoldPage.Cards(page, gives, orders),
            }
        );
        var notice = page.Child("Notice").At(Right, -22, RightWide - 120, 200);
        notice.Draw(Look.Well);
        var words = notice.Child("Words").Fill(30, 20, 30, 20).Write("", Styles.Reading.Sized(21).Colored(Palette.PaleGold));
        // The notice takes the place of the goods, so the list is hidden with the same stroke.
        // Clear is the way back.
        deposit._MaintainPanel.To(text => (words.Text, notice.Active, list.Active) = (text, true, false));
        goods.CloseStoreMessage.To(deposit, static (d, code) => d.ShowAPIErrorPanel(code));
        var (account, points) = (Account(page), Points(page));

        var chosen = page.Add(
            new NewStore_GetPaymentList
            {
                _RpcRequester = requester,
                PaymentListLayout = ways,
                LoadingWaitPanel = wait,
                _NewStore_MainStoreUI_Deposit = deposit,
                _PrefabObjectPool = page.Child("Way buttons")
                    .Add(new Pool { Template = "PaymentList_Btn(SampleItem)", Build = item => Way(item, deposit, Open) }),
            }
        );
        // The handler of _FirstDescname reads the way and the kind back from deposit, so these two
        // events have to be raised before it. Otherwise it would open what was chosen earlier.
        chosen._FirstSubPaymentType.To(deposit, static (d, way) => d.SubPaymentType = way);
        chosen._FirstPaymentType.To(deposit, static (d, kind) => d.PaymentType = kind);
        chosen._FirstDescname.To(name =>
        {
            // The only way of a kind is opened for itself.
            if (!chosen.IsOnlyOnePayment)
                Open(deposit.SubPaymentType, deposit.PaymentType, name);
        });
        chosen._OpenSpecialStore.To(Open);
        // What another kind sells goes before this one's ways are known.
        chosen._OpenPanel.To(Clear);
        // The pool's Build looks the component up with page.Find at the press, because categories
        // cannot be used inside its own initializer.
        var categories = page.Add(
            new NewStore_GetCategory
            {
                _RpcRequester = requester,
                CategoryLayout = kinds,
                LoadingWaitPanel = wait,
                _PrefabObjectPool = page.Child("Kind buttons")
                    .Add(
                        new Pool
                        {
                            Template = "Category_Btn(SampleItem)",
                            Build = item => Kind(item, deposit, chosen, id => page.Find<NewStore_GetCategory>()!.UnFocus(id)),
                        }
                    ),
            }
        );
        categories._FirstCategoryId.To(deposit, static (d, id) => d.CategoryId = id);
        categories._FirstCategoryTitle.To(deposit, static (d, title) => d.CategoryTitle = title);
        foreach (var none in (SceneEvent[])[categories.OnNone, chosen.OnNone])
            none.To(deposit, static d => d._MaintainPanel.Raise(Wording.Of("notHere")));
        goods.OnNone.To(() =>
        {
            // What has a code of its own stands there already.
            if (!notice.Active)
                deposit._MaintainPanel.Raise(Wording.Of("notHere"));
        });
        notice.Active = false;
        // Each showing asks for the kinds, and then at most one of three branches runs. The ways
        // are fetched again if a kind is chosen but its list is not there; failing that, goods
        // already chosen are reloaded; failing that, the ways are fetched once a notice stands and
        // the maintenance time is over. With no kind and no goods chosen, the events of categories
        // lead on alone.
        page.WhenShown(
            () =>
            {
                categories.OpenGetCategoryList();
                // The last answer may have been lost.
                if (deposit.CategoryId.Length > 0 && !chosen.IsGetPaymentList)
                    chosen.GetFirstPaymentType(deposit.CategoryId);
                // Something else may be for sale by now.
                else if (goods is { SubPaymentType: { Length: > 0 } way, PaymentType: var kind })
                {
                    // The pattern has copied way and kind before Clear closes the goods, so the
                    // next call still has both.
                    Clear();
                    goods.OpenProductList(way, kind);
                }
                // Or the way no longer rests.
                else if (notice.Active && deposit.CategoryId.Length > 0 && !deposit.CheckMaintainTime())
                    chosen.GetFirstPaymentType(deposit.CategoryId);
            },
            categories.CloseGetCategoryList
        );

        // Notice, goods, account form and points form share the same place. All are closed here
        // and the list is made visible again, so that Open can then show just one of them.
        void Clear()
        {
            (notice.Active, list.Active) = (false, true);
            account.ClosePanel();
            points.ClosePanel();
            goods.CloseProductList();
        }

        // First ways, special stores and presses on a way button all end here. The steps are
        // ordered: deposit and orders learn of the way, the buttons take their focus, and only
        // then is it decided whether the right side must change.
        void Open(string way, string kind, string name)
        {
            // CheckMaintainTime takes no arguments, so deposit has to be told of the way before it
            // is asked below.
            deposit.OpenSpecialStore(way, kind, name);
            orders.OpenPanel(way, kind);
            foreach (var item in ways.FindAll<NewStore_GetPaymentList_Item>(hiddenToo: true))
                item.Focus(way);
            // What lies there already is not asked for again.
            if (way.Length > 0 && goods.Shows(way, kind) && !notice.Active && !deposit.CheckMaintainTime())
                return;
            Clear();
            // The order decides: maintenance comes before everything, even for "mc" and "fm". The
            // sum of lengths is 0 only when way and kind are both empty; a kind with an empty way
            // still goes on to the product list.
            if (deposit.CheckMaintainTime())
                deposit.ShowMaintainPanel();
            else if (way.Length + kind.Length == 0)
                deposit._MaintainPanel.Raise(Wording.Of("BET0035")); // a kind without any way to pay
            else if (way == "mc")
                account.OpenPanel(way, kind);
            else if (way == "fm")
                points.OpenPanel(way, kind);
            else
                goods.OpenProductList(way, kind);
        }
    }

    /// <summary>
    /// A press stores title and id in deposit, takes the focus from the other kinds through
    /// unfocus, and asks for the ways of this one. _FirstOpenGetPaymentList asks for them without a
    /// press; the id then reaches deposit through _FirstCategoryId instead.
    /// </summary>
    static void Kind(SceneObject item, NewStore_MainStoreUI_Deposit deposit, NewStore_GetPaymentList ways, Action<string> unfocus)
    {
        item.Size = new Vector2(Wide, 48);
        var ground = item.Draw(Look.Tab(false));
        var title = item.Child("Title").Fill(12, 0, 12, 0).Write("", Styles.Text.Sized(19));
        var kind = item.Add(new NewStore_GetCategory_Item());
        kind._Title.To(title, static (label, text) => label.Text = text);
        kind._Focus.To(ground, static image => image.Sprite = Look.Tab(true));
        kind._UnFocus.To(ground, static image => image.Sprite = Look.Tab(false));
        kind._ClickTitle.To(deposit, static (d, text) => d.CategoryTitle = text);
        kind._ClickId.To(deposit, static (d, id) => d.CategoryId = id);
        kind._ClickId.To(unfocus);
        kind._ClickId.To(ways, static (w, id) => w.GetFirstPaymentType(id));
        kind._FirstOpenGetPaymentList.To(ways, static (w, id) => w.GetFirstPaymentType(id));
        item.Add(new Button()).OnClick.To(kind, static k => k.Click());
    }

    /// <summary>
    /// The button keeps no choice of its own: a press hands three texts to open, which calls Focus
    /// on each way button with the chosen way, and OnFocus then paints this one as chosen or not.
    /// </summary>
    static void Way(SceneObject item, NewStore_MainStoreUI_Deposit deposit, Action<string, string, string> open)
    {
        item.Size = new Vector2(Wide - 16, 42);
        var ground = item.Draw(Look.Pill);
        var name = item.Child("Name").Fill(14, 0, 14, 0).Write("", Styles.Text.Sized(16));
        var way = item.Add(new NewStore_GetPaymentList_Item { _NewStore_MainStoreUI_Deposit = deposit });
        way._OnDescName.To(name, static (label, text) => label.Text = text);
        way.OnFocus.To(ground, static (image, isChosen) => image.Sprite = isChosen ? Look.Tab(true) : Look.Pill);
        way._Click.To(open);
        item.Add(new Button()).OnClick.To(way, static w => w.Click());
    }

    static NewStore_MCStore Account(SceneObject page)
    {
        var box = Box(page, "pay.account");
        var (account, password) = (box.Field("pay.name", 0, 30, 420, 50), box.Field("pay.password", 0, -34, 420, 50));
        (account.Limit, password.Limit, password.IsPassword) = (40, 40, true);
        // The component sits on a child of its own beside the box, so hiding the box does not
        // switch it off.
        var store = page.Child("MC").Add(new NewStore_MCStore { _Account = account, _PassWord = password });
        // Each showing starts with empty fields, whatever was typed the last time.
        box.WhenShown(() => account.Text = password.Text = "");
        // Join hands back the very object it was given, only typed as NewStore_FMStore, so the
        // cast cannot fail.
        return (NewStore_MCStore)Join(store, box);
    }

    static NewStore_FMStore Points(SceneObject page)
    {
        var box = Box(page, "pay.fromPocket");
        box.Child("Heap").At(0, 0, 204, 102).Draw(StoreLook.Heap(6));
        return Join(page.Child("FM").Add(new NewStore_FMStore()), box);
    }

    /// <summary>
    /// Gives either form its button and its visibility. The box follows the store's open and close
    /// events, whose way and kind are ignored here, and a deposit ends in a prompt instead of a
    /// payment. The box starts hidden until _OpenPanel is raised.
    /// </summary>
    static NewStore_FMStore Join(NewStore_FMStore store, SceneObject box)
    {
        box.Button("pay.on", Tone.Green, 0, -108, 220, 54, 20).OnClick.To(store, static s => s.ClickDeposit());
        store._OpenPanel.To((_, _) => box.Active = true);
        store._ClosePanel.To(box, static b => b.Active = false);
        store.OnDeposit.To(static () => Refusals.Prompt("pay.nobody"));
        box.Active = false;
        return store;
    }

    /// <summary>
    /// One key serves twice, as the child's name and as the words spoken in it. The box is 708 wide
    /// and its text 648, which leaves 30 on either side.
    /// </summary>
    static SceneObject Box(SceneObject page, string words)
    {
        var box = page.Child(words).At(Right, -22, RightWide - 200, 300);
        box.Draw(Look.Well);
        box.Child("Words").At(0, 98, RightWide - 260, 60).Write("", Styles.Reading.Sized(19).Colored(Palette.PaleGold)).Speak(words);
        return box;
    }
}
