using SkiaSharp;

namespace BetGameModule;

/// <summary>All roads of a shoe, how often each side has won, and what the roads would say next.</summary>
public sealed class BaccaratHistoryPanel : Component
{
    /// <summary>For the banker, the player, ties, both pairs, and all rounds.</summary>
    public required Label[] ResultCounts { get; init; }

    public required Image[] Predictions { get; init; }

    public static BaccaratHistoryProxy Build(SceneObject panel)
    {
        panel.AsPanel(Palette.Night);
        panel.Child("Title").At(0, 134, 560, 30).Write("", Styles.Golden.Sized(21)).Speak("table.roads");
        var proxy = panel.Add(
            new BaccaratHistoryProxy { _RpcRequester = SystemProxy.Instance._RpcRequester!, _pageMaxShowCount = [21, 21, 21, 21, 8] }
        );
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
            (Refusals.Text("table.bankerMark"), 0xE23A48),
            (Refusals.Text("table.playerMark"), 0x3F7CF0),
            (Refusals.Text("table.tieMark"), 0x2FA65A),
            (Refusals.Text("table.bankerPairMark"), 0xE23A48),
            (Refusals.Text("table.playerPairMark"), 0x3F7CF0),
            ("Σ", 0xB89A50),
        ];
        var counts = sides
            .Select(
                (side, i) => Count(panel.Child($"Count {side.Letter}").At(-326 + i * 74, -135, 70, 26), side.Letter, Palette.Of(side.Color))
            )
            .ToArray();
        // What each of the three lower roads would get, if the banker or the player won.
        var next = Enumerable
            .Range(0, 6)
            .Select(i => panel.Child($"Next {i}").At(184 + i % 3 * 22 + i / 3 * 104, -135, 18, 18).Add(new Image()))
            .ToArray();
        panel
            .Child("Banker next")
            .At(158, -135, 24, 22)
            .Write($"{Refusals.Text("table.bankerMark")}?", Styles.Small.Sized(15).Colored(Palette.Of(0xFF8A90)));
        panel
            .Child("Player next")
            .At(262, -135, 24, 22)
            .Write($"{Refusals.Text("table.playerMark")}?", Styles.Small.Sized(15).Colored(Palette.Of(0x9AC0FF)));
        var view = panel.Add(new BaccaratHistoryPanel { ResultCounts = counts, Predictions = next });
        proxy._OnTotalResult.To(view, static (v, list) => v.SetResultCount(list));
        proxy._OnPredictTableInfoDealer.To(view, static (v, list) => v.SetPredictionTableDealer(list));
        proxy._OnPredictTableInfoPlayer.To(view, static (v, list) => v.SetPredictionTablePlayer(list));
        proxy._OnPredictTableDealer.To(view, static (v, list) => v.SetPredictionTableDealer(list));
        proxy._OnPredictTablePlayer.To(view, static (v, list) => v.SetPredictionTablePlayer(list));
        // At the table itself a press asks anew.
        if (BetGameTableProxy.IsExist())
        {
            var ask = panel.Child("Ask").At(224, -135, 160, 26);
            ask.Add(new TouchEvents()).OnClick.To(proxy, static (p, _) => p.GetTableHistoryData());
        }

        if (DeveloperTools.AreOn)
            panel.IconButton("🧪", -330, 141, 22).OnClick.To(proxy, static p => p.CreateFakeData());
        RoadGuide.Build(panel, "roads9004", new Vector2(736, 290), new Vector2(-350, 134));
        return proxy;
    }

    public void SetResultCount(List<int> list)
    {
        for (var i = 0; i < Math.Min(list.Count, ResultCounts.Length); i++)
            ResultCounts[i].Text = $"{list[i]}";
    }

    public void SetPredictionTableDealer(List<int> list) => Show(list, 0);

    public void SetPredictionTablePlayer(List<int> list) => Show(list, 3);

    void Show(List<int> list, int from)
    {
        for (var i = 0; i < 3; i++)
            Predictions[from + i].Sprite = i < list.Count && list[i] > 0 ? Mark(i, list[i]) : null;
    }

    static Sprite Mark(int road, int value) => Look.Get($"road mark {road} {value}", () => new Sprite(18, 18, canvas =>
            {
                var color = Palette.Of(value == BaccaratHistoryProxy.Dealer ? 0xE23A48u : 0x3F7CF0u);
                if (road == 0)
                    canvas.Line(SKRect.Create(3, 3, 12, 12), 6, color, 3);
                else if (road == 1)
                    canvas.Fill(SKRect.Create(2, 2, 14, 14), 7, color);
                else
                {
                    using var paint = new SKPaint
                    {
                        IsAntialias = true,
                        Color = color,
                        StrokeWidth = 4,
                        StrokeCap = SKStrokeCap.Round,
                    };
                    canvas.DrawLine(4, 14, 14, 4, paint);
                }
            }));

    static Label Count(SceneObject item, string letter, SKColor color)
    {
        item.Child("Side")
            .At(-20, 0, 26, 22)
            .Draw(Look.Get($"road side {letter}", () => new Sprite(26, 22, canvas =>
                    {
                        canvas.Fill(SKRect.Create(1, 1, 24, 20), 10, color);
                        using var font = new SKFont(Fonts.For(letter[0], FontRole.Display), letter.Length > 1 ? 11 : 13);
                        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
                        canvas.DrawText(letter, 13, 15.5f, SKTextAlign.Center, font, paint);
                    })));
        return item.Child("Number").At(16, 0, 40, 24).Write("0", Styles.Text.Sized(16));
    }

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
    ) =>
        RoadPaper.Build(panel, proxy, road, x, y, width, size, draw, proxy._OnScrollControl[road], (image, view) =>
            make(proxy, image, view)
        );
}
