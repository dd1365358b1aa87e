/*
 * Builds the panel that shows the five roads of a shoe, the count of each result and the marks
 * that the lower roads would get next. Build places everything and makes the proxy, which lays out
 * one road after the other and raises that road's draw event. A panel component stands between the
 * proxy's lists and the screen: it splits each list into one event per label or image. The caller
 * gets the proxy back and feeds it; the panel then follows by events alone.
 */
using SkiaSharp;

namespace BetGameModule;

/// <summary>All roads of a shoe, how often each side has won, and what the roads would say next.</summary>
public sealed class BaccaratHistoryPanel : Component
{
    /// <summary>
    /// These sizes fix the event arrays, and the setters below never go past them: a longer list is
    /// cut off, a shorter one leaves the last events unraised.
    /// </summary>
    const int Sides = 6,
        LowerRoads = 3;

    /// <summary>For the banker, the player, ties, both pairs, and all rounds.</summary>
    public readonly IntEvent[] _OnResultCount = [.. Enumerable.Range(0, Sides).Select(static _ => new IntEvent())];

    /// <summary>The old predictions go before the new ones come, one for each of the lower roads.</summary>
    public readonly SceneEvent _OnPlayerPredictionPrepare = new(),
        _OnDealerPredictionPrepare = new();

    /// <summary>
    /// The index is the road's place in the list of predictions, and the same index picks its
    /// sprites from _predictTableParameter.
    /// </summary>
    public readonly SpriteEvent[] _OnPlayerPrediction = [.. Enumerable.Range(0, LowerRoads).Select(static _ => new SpriteEvent())],
        _OnDealerPrediction = [.. Enumerable.Range(0, LowerRoads).Select(static _ => new SpriteEvent())];

    /// <summary>For each lower road, how it would say that the banker has won, under "1", and the player, under "2".</summary>
    public SpriteParameter[] _predictTableParameter { get; init; } =
    [
        .. Enumerable
            .Range(0, LowerRoads)
            .Select(static road => new SpriteParameter
            {
                SpriteList = ((int[])[BaccaratHistoryProxy.Dealer, BaccaratHistoryProxy.Player]).ToDictionary(
                    static winner => $"{winner}",
                    winner => BaccaratHistoryDrawBasic.Lower(road, winner)
                ),
            }),
    ];

    /// <summary>
    /// The proxy comes first because each road is joined to its events, and the view comes before
    /// the joins that hand lists to it.
    /// </summary>
    public static BaccaratHistoryProxy Build(SceneObject panel)
    {
        panel.AsPanel(Palette.Night);
        panel.Child("Title").At(0, 134, 560, 30).Write("", Styles.Golden.Sized(21)).Speak("table.roads");
        // The limits stand in the order of the road numbers, so the last one, 8, is for the bead
        // plate. A road scrolls only when it has more columns than its limit: 21 columns of the
        // big road still fit, 22 raise its scroll event with true.
        var proxy = panel.Add(
            new BaccaratHistoryProxy { _RpcRequester = SystemProxy.Instance._RpcRequester!, _pageMaxShowCount = [21, 21, 21, 21, 8] }
        );
        // The number picks the entry of _OnScrollControl, so it must belong to the same road as
        // the draw event beside it. The bead plate is 4 there, although it is built first.
        Road(panel, proxy, 4, -269, 44, 190, 23, proxy._OnDrawBeadPlateRoad, static (p, image, view) => new BaccaratHistoryBeadPlateDraw
            {
                _proxy = p,
                _drawImage = image,
                _scrollRect = view,
            });
        Road(panel, proxy, 0, 103, 44, 506, 23, proxy._OnDrawBigRoad, static (p, image, view) => new BaccaratHistoryBigRoadDraw
            {
                _proxy = p,
                _drawImage = image,
                _scrollRect = view,
            });
        Road(panel, proxy, 1, -238, -74, 252, 11.5f, proxy._OnDrawBigEyeBoy, static (p, image, view) => new BaccaratHistoryBigEyeBoyDraw
            {
                _proxy = p,
                _drawImage = image,
                _scrollRect = view,
            });
        Road(panel, proxy, 2, 21, -74, 252, 11.5f, proxy._OnDrawSmallRoad, static (p, image, view) => new BaccaratHistorySmallRoadDraw
            {
                _proxy = p,
                _drawImage = image,
                _scrollRect = view,
            });
        Road(panel, proxy, 3, 253, -74, 200, 11.5f, proxy._OnDrawCockroaRoad, static (p, image, view) => new BaccaratHistoryCockroachPigDraw
            {
                _proxy = p,
                _drawImage = image,
                _scrollRect = view,
            });

        (string Letter, uint Color)[] sides =
        [
            (Wording.Of("table.bankerMark"), 0xE23A48),
            (Wording.Of("table.playerMark"), 0x3F7CF0),
            (Wording.Of("table.tieMark"), 0x2FA65A),
            (Wording.Of("table.bankerPairMark"), 0xE23A48),
            (Wording.Of("table.playerPairMark"), 0x3F7CF0),
            ("Σ", 0xB89A50),
        ];
        // Holds the events between the proxy's lists and the labels and images, so it must exist
        // before anything is tied to them.
        var view = panel.Add(new BaccaratHistoryPanel());
        // The position in sides is the position in the list of counts, so the two orders must stay
        // alike. Labels stand 74 apart: the first at -326, the sixth at -326 + 5 * 74 = 44.
        foreach (var (i, (letter, color)) in sides.Index())
            view._OnResultCount[i]
                .To(
                    Count(panel.Child($"Count {letter}").At(-326 + i * 74, -135, 70, 26), letter, Palette.Of(color)),
                    static (label, count) => label.Text = $"{count}"
                );
        // What each of the three lower roads would get, if the banker or the player won.
        for (var road = 0; road < LowerRoads; road++)
        {
            // The marks of a side stand 22 apart: 184, 206 and 228 for the banker, 288, 310 and
            // 332 for the player. Next also names its child by this number, so no two may be
            // equal.
            Next(view._OnDealerPredictionPrepare, view._OnDealerPrediction[road], 184 + road * 22);
            Next(view._OnPlayerPredictionPrepare, view._OnPlayerPrediction[road], 288 + road * 22);
        }

        panel
            .Child("Banker next")
            .At(158, -135, 24, 22)
            .Write($"{Wording.Of("table.bankerMark")}?", Styles.Small.Sized(15).Colored(Palette.Of(0xFF8A90)));
        panel
            .Child("Player next")
            .At(262, -135, 24, 22)
            .Write($"{Wording.Of("table.playerMark")}?", Styles.Small.Sized(15).Colored(Palette.Of(0x9AC0FF)));
        // Predictions come in two ways, with a whole history or as the answer to
        // GetTableHistoryData. Both pairs of events end in the same two setters, so the marks are
        // replaced alike.
        proxy._OnTotalResult.To(view, static (v, list) => v.SetResultCount(list));
        proxy._OnPredictTableInfoDealer.To(view, static (v, list) => v.SetPredictionTableDealer(list));
        proxy._OnPredictTableInfoPlayer.To(view, static (v, list) => v.SetPredictionTablePlayer(list));
        proxy._OnPredictTableDealer.To(view, static (v, list) => v.SetPredictionTableDealer(list));
        proxy._OnPredictTablePlayer.To(view, static (v, list) => v.SetPredictionTablePlayer(list));
        // At the table itself a press asks anew.
        if (BetGameTableProxy.IsExist())
        {
            // Whether there is a table is looked up once, while building. The press fetches
            // predictions only, so the roads and counts stay as they are, and the answer comes
            // back through the _OnPredictTable events.
            var ask = panel.Child("Ask").At(224, -135, 160, 26);
            ask.Add(new TouchEvents()).OnClick.To(proxy, static (p, _) => p.GetTableHistoryData());
        }

        // Pressing this replaces all that the proxy holds with an invented shoe.
        if (DeveloperTools.AreOn)
            panel.IconButton("🧪", -330, 141, 22).OnClick.To(proxy, static p => p.CreateFakeData());
        RoadGuide.Build(panel, "roads9004", new Vector2(736, 290), new Vector2(-350, 134));
        return proxy;

        // One image listens to both events: the first empties it, the second gives it a sprite.
        // Without the first, a road that gets no new mark would go on showing its old one.
        void Next(SceneEvent prepare, SpriteEvent told, float x)
        {
            var image = panel.Child($"Next {x}").At(x, -135, 18, 18).Add(new Image());
            prepare.To(image, static i => i.Sprite = null);
            image.Follow(told);
        }
    }

    /// <summary>
    /// A list of four counts raises the first four events and leaves the last two labels with their
    /// old numbers.
    /// </summary>
    public void SetResultCount(List<int> list)
    {
        for (var i = 0; i < Math.Min(list.Count, Sides); i++)
            _OnResultCount[i].Raise(list[i]);
    }

    public void SetPredictionTableDealer(List<int> list) => Show(list, _OnDealerPredictionPrepare, _OnDealerPrediction);

    public void SetPredictionTablePlayer(List<int> list) => Show(list, _OnPlayerPredictionPrepare, _OnPlayerPrediction);

    /// <summary>
    /// Prepare must be raised before the loop, or it would wipe the marks just set. With the list
    /// [1, 2], all three images are emptied, the first gets the sprite under "1", the second the
    /// one under "2", and the third stays empty. A value without a sprite leaves its place empty
    /// too.
    /// </summary>
    void Show(List<int> list, SceneEvent prepare, SpriteEvent[] told)
    {
        prepare.Raise();
        for (var road = 0; road < Math.Min(list.Count, LowerRoads); road++)
            if (_predictTableParameter[road].GetSpriteFromSpriteList($"{list[road]}") is { } mark)
                told[road].Raise(mark);
    }

    /// <summary>
    /// Returns the label of the number, which reads "0" until the first list comes.
    /// </summary>
    static Label Count(SceneObject item, string letter, SKColor color)
    {
        item.Child("Side")
            .At(-20, 0, 26, 22)
            .Draw(Look.Get($"road side {letter}", () => new Sprite(26, 22, canvas =>
                    {
                        canvas.Fill(SKRect.Create(1, 1, 24, 20), 10, color);
                        // The first character chooses the font, so the wording of a mark must not
                        // be empty. Marks of two or more characters are set smaller to fit the
                        // badge, which is 24 wide.
                        using var font = new SKFont(Fonts.For(letter[0], FontRole.Display), letter.Length > 1 ? 11 : 13);
                        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
                        canvas.DrawText(letter, 13, 15.5f, SKTextAlign.Center, font, paint);
                    })));
        return item.Child("Number").At(16, 0, 40, 24).Write("0", Styles.Text.Sized(16));
    }

    /// <summary>
    /// Adds to the common road paper what baccarat needs: a drawer that knows the proxy and is
    /// cleared before new data.
    /// </summary>
    static void Road(
        SceneObject panel,
        BaccaratHistoryProxy proxy,
        int road,
        float x,
        float y,
        float width,
        float size,
        SceneEvent draw,
        Func<BaccaratHistoryProxy, Image, ScrollView, BaccaratHistoryDrawBasic> make
    ) => RoadPaper.Build(panel, proxy, road, x, y, width, size, draw, proxy._OnScrollControl[road], (image, view) =>
        {
            var drawer = make(proxy, image, view);
            // The proxy raises this before it reads anything of a new history. A road that is
            // missing from the data or has no entries gets no draw event, so without this it would
            // keep the picture of the old shoe.
            proxy._OnPrepareReceiveData.To(drawer, static d => d.Clear());
            return drawer;
        });
}
