/// <summary>The gold that is for sale, and beside it extra offers and the store's event or news.</summary>
static class GoldPage
{
    /// <summary>
    /// Height of the page's middle, and the centre of the side column, 95 in from the right edge of
    /// the store window.
    /// </summary>
    const float Middle = -22,
        SideX = StoreWindow.Inner / 2 - 95;

    /// <summary>
    /// Builds the three areas and lets the tab steer them by events. The window for the marks comes
    /// first, because the cards and the prizes both open it.
    /// </summary>
    public static void Build(SceneObject page, Managers managers)
    {
        var gives = BuildGives(page);
        var grid = Goods(page, -101);
        var tab = page.Add(
            new MainStoreUI_Despoit
            {
                _RpcRequester = managers.Requester,
                ProductLayout = grid,
                _PrefabObjectPool = Cards(page, gives),
                LoadingWaitPanel = page.AddWait(-101, Middle),
            }
        );

        // Two places for extra offers. The layout raises these events with its data, and the card
        // of the same index listens.
        StoreExtraDataEvent[] places = [new(), new()];
        var extras = page.Child("Extras").At(SideX, Middle + 108, StoreLook.Extra.X, 204);
        var layout = page.Add(new MainStoreExtraLayout { _OnStoreExtraDataEvents = places });
        tab._OnStoreExtraDataListEvent.To(layout, static (l, list) => l.CheckShowExtraLayout(list));
        layout._OnShowEvent.To(extras, static e => e.Active = true);
        layout._OnCloseEvent.To(extras, static e => e.Active = false);
        extras.Active = false;
        // The cards' centres lie at 54 and -54. Each is hidden when the layout shows itself and
        // comes back only when its place gets data, so with one offer the second card stays
        // hidden. This needs _OnShowEvent to come before the data.
        for (var i = 0; i < places.Length; i++)
        {
            var card = extras.Child("Extra").At(0, 54 - i * 108, StoreLook.Extra.X, StoreLook.Extra.Y);
            Extra(card, places[i]);
            // There may be fewer offers than places.
            layout._OnShowEvent.To(card, static c => c.Active = false);
            places[i].To(card, static (c, _) => c.Active = true);
        }

        // Prizes and news lie in the same spot. That is why each event of the tab opens one and
        // closes the other.
        var (prizes, news) = (Prizes(page, gives), News(page));
        tab._ShowStoreEventBanner.To(prizes, static p => p.OpenPanel());
        tab._ShowStoreEventBanner.To(news, static n => n.ClosePanel());
        tab._ShowNewsBanner.To(news, static n => n.OpenPanel());
        tab._ShowNewsBanner.To(prizes, static p => p.ClosePanel());
        // Whoever has just bought something sees at once how far that has brought him.
        MoneyFlow.Instance._OpenDepositSucceed.To(tab, static (t, _) => t.ReloadProductList());
        // Open runs each time the page is shown, and also when a new day begins, so the lists
        // don't grow old while the store is in use.
        page.WhenShown(Open, tab.ClosePanel);
        NewDay.Watch(page, Open);

        void Open()
        {
            // It comes and goes with the week.
            StoreEventProxy.Instance.ResetEventList();
            NewsListProxy.Instance.GetEventRequest();
            tab.OpenPanel();
        }
    }

    /// <summary>Where the goods lie, in rows of four.</summary>
    public static SceneObject Goods(SceneObject page, float x)
    {
        var rows = new GridLayout
        {
            Cell = StoreLook.Card,
            Columns = 4,
            Spacing = new(12, 12),
        };
        return page.Shelf("Goods", x, Middle, 908, 420, rows);
    }

    /// <param name="elsewhere">Takes the orders that the platform's shop has no part in.</param>
    public static GoodCards Cards(SceneObject page, SampleItem_GiveItem gives, NewStore_NormalStore? elsewhere = null)
    {
        var cards = page.Child("Cards");
        // Two pools, since a card with a bonus has a badge that the plain one lacks. The template
        // names tell the pools apart, and the cards are built only by the callback.
        return new(Of("SampleItem_NormalBuy(Sample)", hasBonus: false), Of("SampleItem_BonusBuy(Sample)", hasBonus: true));

        Pool Of(string template, bool hasBonus) =>
            cards.Add(new Pool { Template = template, Build = card => Card(card, hasBonus, gives, elsewhere) });
    }

    /// <summary>
    /// Builds one empty card and ties its looks to the events of the item on it. No product is
    /// known yet: the pool hands the card out later, so everything that changes has to come through
    /// an event.
    /// </summary>
    static void Card(SceneObject card, bool hasBonus, SampleItem_GiveItem gives, NewStore_NormalStore? elsewhere)
    {
        card.Size = StoreLook.Card;
        var ground = card.Draw(StoreLook.Good(0));
        var gold = card.Child("Gold").At(0, 6, 196, 36).Write("", Styles.Golden.Sized(30));
        var sum = card.Child("Sum").At(0, -20, 196, 18).Write("", Styles.Text.Sized(14));
        var hot = card.Emoji("🔥", -84, 80, 30);
        var points = card.Child("Points").At(-50, -42, 92, 22).Write("", Styles.Text.Sized(15).Colored(Palette.PaleGold));
        // All four marks lie in the same place and would cover each other if several were active.
        // The item gets the objects to switch them; what has no mark showing may appear in SumOf
        // instead.
        var (diamonds, chest, vip, spins) = (Mark("Diamonds"), Mark("Chest"), Mark("VIP"), Mark("Free spins"));
        var gems = diamonds.Child("Text").Fill().Write("", Styles.Text.Sized(15).Colored(Palette.PaleGold));
        var treasure = chest.Child("Picture").At(-12, 0, 30, 24).Add(new Image());
        chest.Emoji("ℹ️", 18, 0, 15);
        var badge = vip.Child("Badge").At(0, 0, 44, 22).Add(new Image());
        var up = vip.Child("Up").At(-32, 0, 18, 20);
        up.Write("▲", Styles.Text.Sized(13).Colored(Palette.PaleGold));
        var count = spins.Child("Text").Fill().Write("", Styles.Text.Sized(15).Colored(Palette.PaleGold));
        var price = card.Button("", Tone.Green, 0, -74, 150, 40, 19);

        var good = card.Add(
            new MainStoreUI_Despoit_Item
            {
                _VIPLevelParameter = GameTables.VipLevels,
                _GameIDParameter = RecordProxy.Instance.gameParameter,
                _RoomTypeParameter = RecordProxy.Instance.roomParameter,
                DimondIconObject = diamonds,
                TresureObject = chest,
                VipIconObject = vip,
                VipDescription = up,
                FreeSpinIconObject = spins,
            }
        );
        if (hasBonus)
            Percent(card, good);
        // There are grounds up to index 7, and higher ones share the last: an index of 9 shows
        // ground 7.
        good._GoldIconIndexEvent.To(ground, static (image, index) => image.Sprite = StoreLook.Good(Math.Min(index, 7)));
        good._goldEvent.To(gold, static (label, value) => label.Text = $"{value:N0}");
        // Waits until the item is filled, because SumOf looks at whether the diamonds' mark is
        // active.
        good.OnFilled.To(good, g => sum.Text = SumOf(g));
        good._isHot.To(hot, static (h, isHot) => h.Active = isHot);
        good._vipPointEvent.To(points, static (label, value) => label.Text = StoreLook.Points(value));
        good._diamondEvent.To(gems, static (label, value) => label.Text = $"💎 +{value:N0}");
        good._TresureIcon.To(treasure, static (image, level) => image.Sprite = StoreLook.Treasure(level));
        badge.Follow(good._SetNextVipIcon);
        good._FreeSpinCount.To(count, static (label, value) => label.Text = $"🎫 ×{value}");
        // Writes the bare amount, with at most two decimals and no trailing zeros: 4.50 becomes
        // 4.5.
        price.TextOf().Follow(good._priceEvent, static amount => $"{amount:0.##}");
        // Puts the currency in front of the text that is there, so the price has to come first:
        // "150" turns into "USD 150". A second currency without a new price would be put in front
        // as well.
        good._currencyEvent.To(price.TextOf(), static (label, currency) => label.Text = $"{currency} {label.Text}");
        // Without another store the item handles the purchase itself. With one, the item turns the
        // click into a code and an amount and passes them on.
        if (elsewhere is null)
            price.OnClick.To(good, static g => g.Click());
        else
        {
            price.OnClick.To(good, static g => g.CallNewStoreAPI());
            good._CallNewStoreAPI.To(elsewhere, static (e, code, amount) => e.CallNewStoreAPI(code, amount));
        }

        chest.Add(new Button()).OnClick.To(good, static g => g.OpenTreasure());
        vip.Add(new Button())
            .OnClick.To(() =>
            {
                // The item got this arrow as its VipDescription. While the arrow is hidden, the
                // click does nothing.
                if (up.Active)
                    good.OpenVipDescription();
            });
        spins.Add(new Button()).OnClick.To(good, static g => g.OpenFreeSpin());
        good._OpenTreasureEvent.To(gives, static (g, it) =>
        {
            g.SetTreasure(it);
            g.OpenPanel();
            g.SetTreasureImage(StoreLook.Treasure(it.Int("level")));
        });
        good._OpenNextVipDescription.To(gives, static (g, level) =>
        {
            g.SetNextVipLevel(level);
            g.OpenPanel();
        });
        good._OpenFreeSpinEvent.To(gives, static (g, it) =>
        {
            g.SetFreeSpinObject(it);
            g.OpenPanel();
            // Free spins have no treasure level, so they use the treasure's picture with a ticket
            // on it.
            g.SetTreasureImage(Look.Emoji("🎫", 76));
        });

        SceneObject Mark(string name) => card.Child(name).At(52, -42, 90, 24);
    }

    /// <summary>What the gold is made of, and whatever has no mark of its own on the card.</summary>
    static string SumOf(MainStoreUI_Despoit_Item good)
    {
        // Example: gold 1000 with goldBonus 200 gives "1,000 + 200", and chip 50 with chipBonus 5
        // adds "🪙 +55". Without a bonus the gold is left out, since the card shows it in large
        // figures already. A product without free spins gives null here, which is checked below.
        var (product, spins) = (good.Product, good.Product.Map("freeSpin"));
        var (more, chips, diamonds) = (product.Number("goldBonus", 0), With("chip"), With("diamond"));
        string[] parts =
        [
            more > 0 ? $"{Math.Floor(product.Number("gold")):N0} + {more:N0}" : "",
            chips > 0 ? $"🪙 +{chips:N0}" : "",
            diamonds > 0 && !good.DimondIconObject.Active ? $"💎 +{diamonds:N0}" : "",
            // Free spins for any machine need no name.
            spins is not null
            && spins.Has("game")
                ? $"🎫 {good._GameIDParameter.GameOf(spins)}"
                : "",
        ];
        // Empty parts are dropped first, so no separator stands alone. With no parts at all the
        // label becomes empty.
        return string.Join("  ", parts.Where(static part => part.Length > 0));

        // Rounds the base down before adding the bonus, because the format would round 50.7 up to
        // 51.
        double With(string key) => Math.Floor(product.Amount(key)) + product.Amount($"{key}Bonus");
    }

    static void Percent(SceneObject card, MainStoreUI_Despoit_Item good)
    {
        var more = card.Child("More").At(74, 82, 62, 26);
        more.Draw(Look.Badge);
        var percent = more.Child("Text").Fill(4, 0, 4, 0).Write("", Styles.Text.Sized(16));
        // The card comes from a pool and may still show the badge of its last product. It is
        // hidden at each start, and only a percentage brings it back.
        good._OnInitial.To(more, static m => m.Active = false);
        // Sets the text and shows the badge in one step, rounded to whole percent: 12.4 shows as
        // "+12%".
        good._bonusPercentageEvent.To(value => (percent.Text, more.Active) = ($"+{value:0}%", true));
    }

    static void Extra(SceneObject card, StoreExtraDataEvent told)
    {
        card.Draw(StoreLook.ExtraGround);
        var gold = card.Child("Gold").At(34, 26, 114, 28).Write("", Styles.Golden.Sized(22));
        var points = card.Child("Points").At(34, 3, 114, 18).Write("", Styles.Text.Sized(13).Colored(Palette.PaleGold));
        var price = card.Button("", Tone.Green, 34, -24, 108, 32, 16);
        var badge = card.Child("VIP").At(-55, 32, 36, 18).Add(new Image());
        var offer = card.Add(new MainStoreExtraItem { _vipLevelParameter = GameTables.VipLevels });
        // The data enter here, and the item then raises the events below that fill the labels.
        told.To(offer, static (o, data) => o.SetExtraItemInfo(data));
        badge.Follow(offer.OnVipEvent);
        offer._OnGoldBonusEvent.To(gold, static (label, value) => label.Text = $"{value:N0}");
        offer._OnVipPointBonusEvent.To(points, static (label, value) => label.Text = StoreLook.Points(value));
        // Adds to the points already written, so it has to follow the points event. Ten percent
        // appends "  ·  +10%"; zero or less appends nothing.
        offer._OnBonusPercentageEvent.To(points, static (label, percent) => label.Text += percent > 0 ? $"  ·  +{percent:0}%" : "");
        // The event carries only the value. The currency is read from the item's data, which must
        // be set by then.
        offer._OnPriceEvent.To(price.TextOf(), (label, value) => label.Text = $"{offer.StoreExtraData.currency} {value}");
        price.OnClick.To(offer, static o => o.Click());
    }

    /// <summary>The ladder of prizes, while the store has an event.</summary>
    static StoreEventPanel Prizes(SceneObject page, SampleItem_GiveItem gives)
    {
        // The box is what the player sees; the panel that steers it sits on an object of its own.
        // So the box can be hidden while the panel still gets its calls.
        var box = page.Child("Event").At(SideX, Middle - 108, StoreLook.Side.X, StoreLook.Side.Y);
        box.Draw(StoreLook.EventGround);
        var title = box.Child("Title").At(0, 84, 172, 26).Write("", Styles.Golden.Sized(18));
        var rows = box.Shelf("Rows", 0, -2, 172, 140, new RowLayout { Upright = true, Spacing = new(0, 3) });
        var left = box.Child("Left").At(0, -88, 172, 18).Write("", Styles.Small.Sized(12));
        var pool = page.Child("Prizes").Add(new Pool { Template = "ProgressItem(Sample)", Build = item => Prize(item, gives) });
        var panel = page.Child("Event panel")
            .Add(
                new StoreEventPanel
                {
                    GoldIcon = Look.Emoji("🥇", 24),
                    ChipIcon = Look.Emoji("🪙", 24),
                    DimondIcon = Look.Emoji("💎", 24),
                    TresureIcon = [.. Enumerable.Range(0, 4).Select(StoreLook.Treasure)],
                    ProgressBarLayout = rows,
                    _PrefabObjectPool = pool,
                    LoadingWaitPanel = box.AddWait(),
                }
            );
        panel._OpenPanel.To(box, static b => b.Active = true);
        panel._ClosePanel.To(box, static b => b.Active = false);
        panel._StoreTitle.To(title, static (label, text) => label.Text = text);
        // A new title empties the line below, so that the points of an earlier event don't stand
        // under it until _PlayerScore arrives.
        panel._StoreTitle.To(left, static (label, _) => label.Text = "");
        panel._PlayerScore.To(left, static (label, points) => label.Text = Wording.Format("store.toPrize", points));
        box.Active = false;
        return panel;
    }

    static void Prize(SceneObject row, SampleItem_GiveItem gives)
    {
        row.Size = new Vector2(172, 32);
        var icon = row.Child("Icon").At(-70, 0, 26, 26).Add(new Image());
        var amount = row.Child("Amount").At(14, 7, 130, 18).Write("", Styles.Left.Sized(15));
        // Lies in the same rectangle as the amount: the reward is written from the left and the
        // threshold from the right.
        var gate = row.Child("Gate").At(14, 7, 130, 18).Write("", Styles.Small.Sized(12) with { Across = Align.End });
        var item = row.Add(new StoreEventItem { _ProgressBar = row.Bar(Tone.Gold, 14, -9, 130, 8) });
        icon.Follow(item._SpriteEvent);
        item._RewardEvent.To(amount, static (label, value) => label.Text = $"+{value:N0}");
        item._ThresholdEvent.To(gate, static (label, value) => label.Text = $"👑 {value:N0}");
        // A big prize has its picture enlarged by a quarter. The other case sets 1 again, because
        // rows come back from the pool.
        item.OnBig.To(icon.Owner, static (i, isBig) => i.LocalScale = new Vector3(isBig ? 1.25f : 1));
        row.Add(new Button()).OnClick.To(item, static i => i.OpenTreasure());
        // Not static, since it needs this row's item: the threshold is read at the click and
        // belongs to the prize the row shows then.
        item._OpenTreasureEvent.To(gives, (g, it) =>
        {
            g.SetTreasure(it);
            g.OpenPanel();
            // No single purchase brings it.
            g._Description.Raise($"{Wording.Of("vip.points")}  👑 {item.Threshold:N0}");
        });
        // The picture comes by an event of its own, so the window shows the same sprite as the
        // item.
        item._InvokeSprite.To(gives, static (g, sprite) => g.SetTreasureImage(sprite));
    }

    static StoreBanner News(SceneObject page)
    {
        var box = page.Child("Banner").At(SideX, Middle - 108, StoreLook.Side.X, StoreLook.Side.Y);
        var ground = box.Draw(StoreLook.ThanksGround);
        var photo = box.Child("Photo").At(0, 0, StoreLook.Side.X - 8, StoreLook.Side.Y - 8);
        photo.Add(new Group { Clips = true, Rounding = 14 });
        var image = photo.Add(new Image());
        // Fetch gives back a function that takes an address and puts the loaded picture into the
        // image. It is kept here for the banner event below.
        var show = NewsLook.Fetch(image, picture => image.Sprite = picture);
        var words = box.Child("Words").At(0, -60, 168, 70).Write("", Styles.Reading.Sized(17));
        var banner = page.Child("Banner panel")
            .Add(
                new StoreBanner
                {
                    FirstDepositDefault = StoreLook.FirstGround,
                    NormalDepositDefault = StoreLook.ThanksGround,
                    LoadingWaitPanel = box.AddWait(),
                }
            );
        // Each opening starts without the photo, so the drawn ground and its words show until an
        // address arrives.
        banner._OpenPanel.To(() => (box.Active, photo.Active) = (true, false));
        banner._ClosePanel.To(box, static b => b.Active = false);
        banner._DefalutImage.To(sprite =>
        {
            ground.Sprite = sprite;
            // The words depend on which of the two grounds the banner chose: its picture for a
            // first deposit goes with "store.first", the other with "store.thanks".
            words.Text = Wording.Of(sprite == banner.FirstDepositDefault ? "store.first" : "store.thanks");
        });
        banner._BannerImage.To(address =>
        {
            photo.Active = true;
            show(address);
        });
        banner.OnWords.To(words, static (label, text) => label.Text = text);
        box.Add(new Button())
            .OnClick.To(banner, static b =>
            {
                // Only a player who has paid before reaches the banner's own target. Everyone else
                // gets the period pack.
                if (PlayerProxy.Instance.isPaid)
                    b.Click();
                else
                    CallerProxy.Instance.OpenPeriodPack();
            });
        box.Active = false;
        return banner;
    }

    /// <summary>A small window for what a mark stands for.</summary>
    public static SampleItem_GiveItem BuildGives(SceneObject page)
    {
        var item = page.Child("Gives")
            .Add(
                new SampleItem_GiveItem
                {
                    _VIPLevelParameter = GameTables.VipLevels,
                    _GameIDParameter = RecordProxy.Instance.gameParameter,
                    _RoomTypeParameter = RecordProxy.Instance.roomParameter,
                    _freeSpinContentKey = "store.freeSpins",
                }
            );
        // The page has to lie inside a Dialog, or FindUp finds nothing and this throws. The new
        // window becomes a neighbour of that dialog and not its child, so it is no part of the
        // page it explains.
        var dialog = Dialog.Build(page.FindUp<Dialog>()!.Owner.Parent!, "store.more", 520, 360, d =>
        {
            d.AddClose();
            var picture = d.Panel.Child("Picture").At(0, 58, 150, 76).Add(new Image());
            var title = d.Panel.Child("Name").At(0, 2, 440, 34).Write("", Styles.Golden.Sized(25));
            var (about, holds) = (
                d.Panel.Child("About").At(0, -34, 440, 36).Write("", Styles.Reading.Sized(16)),
                d.Panel.Child("Holds").At(0, -98, 440, 84).Write("", Styles.Reading.Sized(18).Colored(Palette.PaleGold))
            );
            item._TitleEvent.To(title, static (label, text) => label.Text = text);
            item._Description.To(about, static (label, text) => label.Text = text);
            // Treasure and VIP texts share one label, and each replaces what the other left. The
            // same goes for the pictures below.
            foreach (var told in (StringEvent[])[item._TresureContent, item._VipContent])
                told.To(holds, static (label, text) => label.Text = text);
            foreach (var shown in (SpriteEvent[])[item._TresureImage, item._VipImage])
                picture.Follow(shown);
            // Free spins add to the label instead of replacing it, so the result rests on what was
            // written before. A game "X" and then a count of 5 append a new line with "X  ·  5";
            // the game has to come first.
            item._freeSpinGameType.To(holds, static (label, game) => label.Text += $"\n{game}");
            item._freeSpinCount.To(holds, static (label, count) => label.Text += $"  ·  {count}");
        });
        item._OpenPanel.To(dialog, static d => d.Open());
        item._ClosePanel.To(dialog, static d => d.Close());
        return item;
    }
}
