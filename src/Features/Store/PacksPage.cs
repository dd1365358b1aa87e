/// <summary>Offers that end, each with its clock.</summary>
static class PacksPage
{
    /// <summary>
    /// Two layouts go to MainStoreUI_Novice and MainStoreUI_Period, which are opened and closed
    /// together. Each showing asks for the pack list and opens both at once without waiting, so
    /// they are opened a second time when the answer arrives through OnList.
    /// </summary>
    public static void Build(SceneObject page)
    {
        var row = page.Shelf(
            "Packs",
            0,
            -22,
            StoreWindow.Inner,
            StoreLook.Pack.Y,
            new RowLayout { Spacing = new(20, 0) },
            isUpright: false
        );
        var detail = PackDetail.Build(page);
        // This card is built once and stays in the row, while the others come from the pool below.
        // All are made by Card and share one detail window, which therefore has to exist before
        // them.
        var first = Card(row.Child("New"), detail);
        var list = row.Child("Others").At(0, 0, 0, StoreLook.Pack.Y);
        list.Add(new RowLayout { Spacing = new(20, 0), FitsWidth = true });
        var none = page.Child("None").At(0, 0, 700, 60).Write("", Styles.Text.Sized(22).Colored(Palette.PaleGold)).Speak("store.noPacks");
        var wait = page.AddWait();
        var novice = page.Add(new MainStoreUI_Novice { Card = first, LoadingWaitPanel = wait });
        var period = page.Add(
            new MainStoreUI_Period
            {
                PackLayout = list,
                LoadingWaitPanel = wait,
                _PrefabObjectPool = page.Child("Cards")
                    .Add(new Pool { Template = "Period_SampleItem", Build = item => Card(item, detail) }),
            }
        );
        first.Owner.Active = none.Owner.Active = false;
        StorePackListProxy.Instance.OnList.To(() =>
        {
            // The caches are dropped on each answer, even while the page is hidden. Only the
            // reopening depends on the page being visible, since showing it opens the panels
            // anyway.
            none.Owner.Active = StorePackListProxy.Instance.HasNone;
            novice.CloseNoviceCache();
            period.CleanPackCache();
            if (page.ActiveInTree)
                Open();
        });
        page.WhenShown(
            () =>
            {
                StorePackListProxy.Instance.GetPackRequest();
                Open();
            },
            () =>
            {
                novice.ClosePanel();
                period.ClosePanel();
            }
        );

        void Open()
        {
            novice.OpenPanel();
            period.OpenPanel();
        }
    }

    /// <summary>
    /// Handlers are attached once, when the card is built, yet a pooled card can be filled again
    /// with another pack. What one pack has and the next may lack must therefore be reset through
    /// OnClear.
    /// </summary>
    static MainStoreUI_Period_Item Card(SceneObject card, PackDetail detail)
    {
        card.Size = StoreLook.Pack;
        var ground = card.Draw(StoreLook.PackGround(StorePackListProxy.ForAll));
        var banner = card.Child("Banner").At(0, 100, StoreLook.Pack.X - 12, 180);
        var picture = banner.Add(new Image());
        var fetch = NewsLook.Fetch(picture, sprite => picture.Sprite = sprite);
        var name = card.Child("Name").At(0, 22, 310, 40).Write("", Styles.Golden.Sized(27));
        var text = card.Child("Text").At(0, -48, 310, 96).Write("", Styles.Reading.Sized(17));
        var points = card.Child("Points").At(-78, -112, 150, 24).Write("", Styles.Text.Sized(16).Colored(Palette.PaleGold));
        var left = card.Child("Left").At(78, -112, 150, 24).Write("", Styles.Text.Sized(16).Colored(Palette.PaleGold));
        var pill = card.Child("Time").At(0, 172, 200, 36);
        pill.Draw(Look.Pill);
        pill.Emoji("⏳", -80, 0, 23);
        var clock = pill.LongCountDown(pill.Child("Clock").Fill(34, 0, 10, 0).Write("", Styles.Text.Sized(18)));
        // A card whose time is up does not remove itself: it asks for the list again, and the
        // answer comes back through OnList.
        clock._OnTimeEnd.To(static () => StorePackListProxy.Instance.GetPackRequest());
        var price = card.Button("", Tone.Green, 0, -156, 220, 52, 23);

        var item = card.Add(new MainStoreUI_Period_Item());
        // The event brings only an id, so the type is looked up in the current list. An id that is
        // not there gets the ground of ForAll.
        item._idEvent.To(ground, static (image, id) =>
            image.Sprite = StoreLook.PackGround(
                Array.Find(StorePackListProxy.Instance.StorePackDataList, pack => pack.id == id)?.type ?? StorePackListProxy.ForAll
            )
        );
        // The clock and the banner are switched on only by their own events below, so without this
        // a reused card would keep those of its former pack.
        item.OnClear.To(() => (left.Text, clock.Owner.Active, banner.Active) = ("", false, false));
        item._bannerBEvent.To(address =>
        {
            banner.Active = true;
            fetch(address);
        });
        card.Emoji("ℹ️", 146, 172, 28).Add(new Button()).OnClick.To(item, static i => i.OpenInfoDetail());
        item._infoDetailEvent.To(detail, static (d, words) => d.Open(words));
        item._bannerSEvent.To(detail, static (d, address) => d.Show(address));
        // The first of several lines says what it is called.
        item.OnWords.To(info => (name.Text, text.Text) = info.Split('\n', 2) is [var title, var rest] ? (title, rest) : ("", info));
        item._vipPointEvent.To(points, static (label, value) => label.Text = StoreLook.Points(value));
        item._remainingAmountEvent.To(left, static (label, amount) => label.Text = Wording.Format("store.left", amount));
        item._remainingSecEvent.To(clock, static (c, seconds) =>
        {
            c.Owner.Active = true;
            c.Restart(seconds);
        });
        price.TextOf().Follow(item._priceEvent, static amount => $"{amount}");
        // The currency is put before the text that stands there, so the price has to be raised
        // first: 100 gives "100", then "USD" makes "USD 100". The other way round, the price would
        // overwrite the currency.
        item._currencyEvent.To(price.TextOf(), static (label, currency) => label.Text = $"{currency} {label.Text}");
        price.OnClick.To(item, static i => i.Click());
        return item;
    }
}
