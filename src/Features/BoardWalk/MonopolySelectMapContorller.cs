/*
 * Lets the player pick a map and the end of it from which to start, in a dialog that is filled
 * anew at each opening. The controller spawns one item per map from a pool, and each item has a
 * button for either end. A click travels back through events: the item sends the map id, then the
 * site id, and the controller stores both in the proxy, starts the selection or the change of map,
 * and closes the dialog. The map id has to come first, since the site id sets off the move. A
 * table below lists the fares.
 */
using Zelk.Sheets;

/// <summary>The choice of a map, at the beginning and wherever a walk ends. Each can be walked from both sides.</summary>
public sealed class MonopolySelectMapContorller : Component
{
    public required Pool _selectMapItemsSample { get; init; }

    public required SceneObject _root { get; init; }

    public readonly StringEvent _OnActivityTime = new(),
        _OnSendMapId = new(),
        _OnSnedSiteId = new();

    readonly List<MonopolySelectMapItem> _selectMapItems = [];

    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    public static Dialog Build(SceneObject scene) => Dialog.Build(scene, "walk.where", 860, 520, static d =>
        {
            var panel = d.Panel;
            var root = panel.Child("Maps").At(0, 14, 800, 280);
            root.Add(new RowLayout { Spacing = new(20, 0), Across = Align.Middle });
            MonopolySelectMapContorller maps = null!;
            // The pool's Build lambda captures the variable and not its value at that moment, so
            // maps is declared beforehand and must be assigned by the time the first item is
            // built. Otherwise the item would hook its events to null.
            maps = panel.Add(
                new MonopolySelectMapContorller
                {
                    _root = root,
                    _selectMapItemsSample = panel
                        .Child("Spare maps")
                        .Add(new Pool { Template = "Map", Build = item => MonopolySelectMapItem.Build(item, maps) }),
                }
            );
            maps._OnActivityTime.To(panel.Child("Time").At(0, 170, 600, 26).Write("", Styles.Small.Sized(17)), static (l, time) =>
                l.Text = $"{Proxy.GetMapDetailData.RoundName}  ·  {time}"
            );
            // This only stores the id; nothing moves until the site id follows.
            maps._OnSendMapId.To(static id => Proxy.MapId = id);
            maps._OnSnedSiteId.To(d, static (dialog, site) =>
            {
                // MapId and Sort are both in place before either call below. An empty SiteList
                // leads to SelectTargetMap, a filled one to ChangeMap.
                Proxy.Sort = site;
                if (Proxy.GetMapDetailData.SiteList.Length == 0)
                    Proxy.SelectTargetMap();
                else
                    Proxy.ChangeMap();
                dialog.Close();
            });
            d.OnOpen.To(maps, static m => m.SetSelectMap());
            BuildFares(d);
            d.AddClose();
        });

    /// <summary>What the way to each map costs. Whoever is on none yet reads what the walk is for.</summary>
    static void BuildFares(Dialog dialog)
    {
        var table = dialog.Panel.Child("Fares").At(0, -190, 780, 56);
        table.Draw(Look.Well);
        var title = table.Child("Title").At(-300, 0, 150, 28).Write("", Styles.Golden.Sized(19)).Speak("walk.fares");
        var worth = table.Child("Worth").Fill(20, 4, 20, 4).Write("", Styles.Text.Sized(18));
        // One cell for each known map, 280 apart: the first stands at -70, the second at 210.
        // Their number is fixed here, while the count of fares is read at each opening.
        MonopolyFareTableItem[] fares = [.. BoardMaps.All.Select((_, place) => MonopolyFareTableItem.Build(table, -70 + place * 280))];
        dialog.OnOpen.To(() =>
        {
            var count = Proxy.GetMapDetailData.FareTable.Length;
            title.Owner.Active = count > 0;
            worth.Text = count > 0 ? "" : Proxy.GetMapDetailData.GroupDescription;
            foreach (var (index, fare) in fares.Index())
            {
                fare.Owner.Active = index < count;
                // SetIndex reads straight from the fare table, so cells past its end are only
                // hidden. With one fare and two cells, the first is filled and the second goes
                // dark.
                if (index < count)
                    fare.SetIndex(index);
            }
        });
    }

    /// <summary>
    /// Can be called again and again: the items of the last opening go back before new ones are
    /// spawned.
    /// </summary>
    public void SetSelectMap()
    {
        foreach (var item in _selectMapItems)
            item.Owner.Despawn();
        // Cleared only after the loop, as this list is what finds the old items to despawn.
        _selectMapItems.Clear();
        foreach (var map in Proxy.GetMapDetailData.SelectMap)
        {
            var item = _selectMapItemsSample.Spawn(_root).Get<MonopolySelectMapItem>()!;
            item.SetData(map);
            _selectMapItems.Add(item);
        }

        // More of them than the window is wide for are smaller.
        var scale = Math.Min(1, 2f / Math.Max(1, _selectMapItems.Count));
        // Up to two maps keep full size, since two of 380 and a gap of 20 take 780 of the 800.
        // Three shrink to about 0.67, four to 0.5; an empty list counts as one and gives 1.
        _root.LocalScale = new Vector3(scale, scale, 1);

        _OnActivityTime.Raise(Proxy.GetMapDetailData.ActivityTime);
    }

    public void SendMapId(string id) => _OnSendMapId.Raise(id);

    public void SendSiteId(string id) => _OnSnedSiteId.Raise(id);
}

/// <summary>A map to choose, with its two ends.</summary>
public sealed class MonopolySelectMapItem : Component
{
    public readonly StringEvent _OnTitle = new(),
        _OnStartName = new(),
        _OnEndName = new(),
        _OnMapType = new();

    public readonly IntEvent _OnTotalPlayer = new(),
        _OnStartPrice = new(),
        _OnEndPrice = new();

    public readonly BoolEvent _OnEnable = new(),
        _OnStartPriceObject = new(),
        _OnEndPriceObject = new();

    /// <summary>With the id of the map, and of the end from which the player begins.</summary>
    public readonly StringEvent _OnSendId = new(),
        _OnSnedSiteId = new();

    public readonly SceneEvent _OnStart = new(),
        _OnEnd = new();

    /// <summary>
    /// Set by SetData and read again at a click and whenever an end is named, so an item needs its
    /// data before it is used.
    /// </summary>
    MonopolyProxy.SelectMap _selectMap;

    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    public static void Build(SceneObject place, MonopolySelectMapContorller maps)
    {
        place.Size = new Vector2(380, 270);
        place.Draw(Look.Well);
        var item = place.Add(new MonopolySelectMapItem());
        item._OnTotalPlayer.To(place.Child("Players").At(136, 104, 90, 28).Write("", Styles.Small.Sized(16)), static (l, count) =>
            l.Text = $"👥 {count}"
        );
        item._OnTitle.To(place.Child("Name").At(0, 104, 210, 36).Write("", Styles.Golden.Sized(25)), static (l, name) => l.Text = name);
        // Strings together the emojis of the map's land sites in board order; a map id that isn't
        // in BoardMaps leaves the line empty.
        item._OnMapType.To(place.Child("Sites").At(0, 54, 350, 44).Write("", Styles.Text.Sized(26)), static (l, map) =>
            l.Text = string.Concat(
                BoardMaps
                    .All.Where(one => one.Id == map)
                    .SelectMany(static one => one.Sites)
                    .Where(static site => site.Kind == BoardSite.Land)
                    .Select(static site => site.Emoji)
            )
        );
        (StringEvent Name, IntEvent Price)[] ends = [(item._OnStartName, item._OnStartPrice), (item._OnEndName, item._OnEndPrice)];
        foreach (var (end, (name, price)) in ends.Index())
        {
            var begin = place.Button("", Tone.Green, 0, -14 - end * 66, 320, 56, 18);
            // Replaces the whole caption, while the price handler below only appends to it. The
            // name must therefore be raised before the price, or the price is lost; a price raised
            // twice without a name between would stand there twice.
            name.To(begin, (b, site) => b.TextOf().Text = $"{item.EmojiOf(end)}  {Wording.Format("walk.from", site)}");
            price.To(begin, static (b, fare) => b.TextOf().Text += fare > 0 ? $"  ·  {fare} ⭐" : "");
            item._OnEnable.To(begin, static (b, can) => b.Usable = can);
            begin.OnClick.To(() =>
            {
                // The map id goes before the end, because the controller acts and closes on
                // receiving the end.
                item.SendId();
                item.SendSiteId(end);
            });
        }

        item._OnSendId.To(maps, static (m, id) => m.SendMapId(id));
        item._OnSnedSiteId.To(maps, static (m, id) => m.SendSiteId(id));
    }

    public void SetData(MonopolyProxy.SelectMap selectMap)
    {
        // Stored before any event is raised: the name handlers look up their emoji through this
        // field and would otherwise show the previous map's.
        _selectMap = selectMap;
        _OnStart.Raise();
        _OnTitle.Raise(Proxy.MapTypeParameter.GetMapTypeName(selectMap.MapType, selectMap.Title));
        _OnTotalPlayer.Raise(selectMap.TotalPlayers);
        ShowEnds();
        _OnMapType.Raise(selectMap.MapType);
        _OnEnable.Raise(!selectMap.Disable);
        _OnEnd.Raise();
    }

    public void SendId()
    {
        // Writes both captions afresh. Names come first in there, so the prices don't pile up.
        ShowEnds();
        _OnSendId.Raise(_selectMap.Id);
    }

    public void SendSiteId(int index) => _OnSnedSiteId.Raise(SiteOf(index));

    /// <summary>With what each of them costs: the player sees it before he chooses.</summary>
    void ShowEnds()
    {
        _OnStartName.Raise(NameOf(0));
        _OnEndName.Raise(NameOf(1));
        // Prices count only as a pair. With a single entry neither is raised, and the captions
        // stay at the bare names just written.
        var hasPrices = _selectMap.PriceList.Length > 1;
        if (hasPrices)
        {
            _OnStartPrice.Raise(_selectMap.PriceList[0]);
            _OnEndPrice.Raise(_selectMap.PriceList[1]);
        }

        _OnEndPriceObject.Raise(hasPrices);
        _OnStartPriceObject.Raise(hasPrices);
    }

    /// <summary>Of an end that the game doesn't know, the flag that flies there.</summary>
    string NameOf(int end) =>
        Proxy.SiteParameter.GetSiteName(Proxy.GetMapDetailData.MonopolyId, _selectMap.MapType, SiteOf(end), end == 0 ? "🚩" : "🏁");

    string EmojiOf(int end) => BoardMaps.Find(SiteOf(end))?.Emoji ?? "";

    /// <summary>
    /// End 0 is the start and 1 the far end. A list too short for the index gives an empty id
    /// instead of an exception, and EmojiOf then falls back to no emoji if no site matches.
    /// </summary>
    string SiteOf(int end) => _selectMap.SortList.SiteId.ElementAtOrDefault(end) ?? "";
}

/// <summary>What one way costs.</summary>
public sealed class MonopolyFareTableItem : Component
{
    public readonly StringEvent _OnName = new();

    public readonly IntEvent _OnPrice = new();

    public static MonopolyFareTableItem Build(SceneObject table, float x)
    {
        var place = table.Child("Fare").At(x, 0, 260, 40);
        var item = place.Add(new MonopolyFareTableItem());
        item._OnName.To(place.Child("Name").At(-50, 0, 150, 28).Write("", Styles.Left.Sized(18)), static (l, name) => l.Text = name);
        item._OnPrice.To(place.Child("Price").At(70, 0, 90, 28).Write("", Styles.Amount.Sized(18)), static (l, price) =>
            l.Text = $"{price} ⭐"
        );
        return item;
    }

    /// <summary>
    /// The index must lie within the fare table; BuildFares checks this before it calls.
    /// </summary>
    public void SetIndex(int index) => SetData(MonopolyProxy.Instance.GetMapDetailData.FareTable[index]);

    public void SetData(MonopolyProxy.FareTable fareTable)
    {
        _OnName.Raise(fareTable.Name);
        _OnPrice.Raise(fareTable.Price);
    }
}
