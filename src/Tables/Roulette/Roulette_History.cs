/*
 * Reads the table's history from the server and shows it in two ways. In the history panel,
 * Roulette_HistoryProxy fills a RouletteHistoryData and raises its events in a fixed order, on
 * which the drawn record, the hot and cold numbers and the share bars depend. The strip on the
 * cloth has its own controller, which keeps a short list that grows with each result and is
 * replaced when a history arrives. Panel and strip show single numbers with
 * Roulette_HistoryNumberItem, which hides itself for anything that is no number of the wheel,
 * while the record is painted into one picture.
 */
using SkiaSharp;

namespace BetGameModule;

/// <summary>What the last rounds have brought, as the server counts it.</summary>
public sealed class RouletteHistoryData
{
    public int _TotalCount;

    /// <summary>Two counts each.</summary>
    public int[] _LowHighData = [],
        _SingleDoubleData = [],
        _RedBlackData = [];

    /// <summary>The newest first.</summary>
    public int[] _NumberData = [];

    public int[] _NumberCountData = [],
        _HotNumberData = [],
        _ColdNumberData = [];
}

/// <summary>
/// Holds the history for the panel. Views read HistoryData when an event calls them and are not
/// handed the data itself, except by _HistoryDataEvent.
/// </summary>
public sealed class Roulette_HistoryProxy : MonoSingleton<Roulette_HistoryProxy>
{
    public readonly SceneEvent _OnPrepareReceiveData = new(),
        _OnDrawHistoryData = new(),
        _OnSetHistoryData = new(),
        _OnTableHistoryEvent = new();

    /// <summary>The answer that has just been read.</summary>
    public readonly DictionaryEvent _HistoryDataEvent = new();

    public required RpcRequester _RpcRequester { get; init; }

    public RouletteHistoryData HistoryData { get; private set; } = new();

    /// <summary>
    /// False while the listeners of a new history are being called, and true only after the last of
    /// them has returned.
    /// </summary>
    public bool IsHistoryReady { get; private set; }

    /// <summary>Asks for what has been drawn at the player's own table.</summary>
    public void GetTableHistoryData() => TableHistoryCall.Ask(_RpcRequester, reply =>
        {
            // Listeners get the reply here while HistoryData is still the old one, and again at
            // the end of ReceiveHistoryData when it is the new one.
            _HistoryDataEvent.Raise(reply);
            ReceiveHistoryData(reply);
        });

    /// <summary>Every number once.</summary>
    public void TestDraw()
    {
        // Only the drawing is told, so the hot and cold numbers and the shares on the panel stay
        // as they were.
        HistoryData = new() { _NumberData = [.. Enumerable.Range(0, Zelk.Sheets.RouletteSheet.Numbers)] };
        _OnDrawHistoryData.Raise();
    }

    /// <summary>
    /// The order matters: the old picture is cleared first, then the data is replaced, then the
    /// record is drawn, and only then are the views told that the data is set, since one of them
    /// scrolls the finished picture.
    /// </summary>
    public void ReceiveHistoryData(Dictionary<string, object?> result)
    {
        IsHistoryReady = false;
        _OnPrepareReceiveData.Raise();
        HistoryData = new()
        {
            _TotalCount = result.Int("total", 0),
            _LowHighData = result.List<int>("lowHigh"),
            _SingleDoubleData = result.List<int>("singleDouble"),
            _RedBlackData = result.List<int>("redBlack"),
            _NumberData = result.List<int>("number"),
            _NumberCountData = result.List<int>("numberCount"),
            _HotNumberData = result.List<int>("hotNumber"),
            _ColdNumberData = result.List<int>("coldNumber"),
        };
        // Without numbers the picture stays as _OnPrepareReceiveData has left it, but the other
        // views are still told.
        if (HistoryData._NumberData.Length > 0)
            _OnDrawHistoryData.Raise();
        _OnSetHistoryData.Raise();
        _OnTableHistoryEvent.Raise();
        _HistoryDataEvent.Raise(result);
        IsHistoryReady = true;
    }
}

/// <summary>A number on its colour.</summary>
public sealed class Roulette_HistoryNumberItem : Component
{
    /// <summary>It is seen; then with its colour, and with the number.</summary>
    public readonly BoolEvent _OnGameObject = new();

    public readonly SpriteEvent _OnSprite = new();

    public readonly IntEvent _OnNumber = new();

    public static Roulette_HistoryNumberItem Build(SceneObject item)
    {
        var number = item.Add(new Roulette_HistoryNumberItem());
        // The item switches its own object off, so whoever looks for items must search the hidden
        // ones too.
        number._OnGameObject.To(item, static (i, isSeen) => i.Active = isSeen);
        item.Add(new Image()).Follow(number._OnSprite);
        // The figures grow with the item: a width of 34 gives a size of about 15.6, and 42 about
        // 19.3.
        item.Child("Number").Fill().Write("", Styles.Text.Sized(item.Size.X * 0.46f)).Follow(number._OnNumber, static value => $"{value}");
        return number;
    }

    /// <summary>
    /// Only hides the item; its sprite and number stay and come back if the object is made active
    /// again.
    /// </summary>
    public void OnInit() => _OnGameObject.Raise(false);

    public void SetView(Sprite? sprite, int number)
    {
        // A negative number or a missing sprite hides the item instead of leaving the previous
        // number on view.
        if (number < 0 || sprite is null)
        {
            OnInit();
            return;
        }

        _OnGameObject.Raise(true);
        _OnSprite.Raise(sprite);
        _OnNumber.Raise(number);
    }

    /// <summary>
    /// For a number outside the wheel the lookup gives null, which makes the other SetView hide the
    /// item.
    /// </summary>
    public void SetView(int number) => SetView(Roulette_GameParameter.GetNumberCurrentBackGround(number), number);
}

/// <summary>Paints numbers from the right to the left, each in the row of its colour.</summary>
public class Roulette_HistoryDrawBasic : HistoryDraw
{
    /// <summary>So many numbers are drawn.</summary>
    public int _MaxCount = 20;

    /// <summary>
    /// These sizes are only defaults; Roulette_HistoryPanel sets its own.
    /// </summary>
    public int _Texture2dHeight = 129,
        _Texture2dWidth = 860;

    /// <summary>How far the newest number stands apart, and how large each is.</summary>
    public int _FirstDistance = 56,
        _ItemNumberSize = 23;

    public required Roulette_HistoryProxy _HistoryProxy { get; init; }

    /// <summary>
    /// Paints the newest _MaxCount numbers into one picture. The column comes from the age of a
    /// number and the row from its colour, so each column holds at most one mark.
    /// </summary>
    public void DrawTexture()
    {
        var numbers = _HistoryProxy.HistoryData._NumberData.Take(_MaxCount).ToArray();
        Show(_Texture2dWidth, _Texture2dHeight, canvas =>
        {
            for (var i = 0; i < numbers.Length; i++)
            {
                // With the panel's width of 528, marks of 26 and a distance of 8, the newest
                // stands at x 502, the next at 468 and the twentieth at 0. Zero lies in the row at
                // y 0, red at 26 and black at 52.
                var (x, y) = (
                    _Texture2dWidth - (i + 1) * _ItemNumberSize - (i > 0 ? _FirstDistance : 0),
                    Roulette_GameParameter.GetNumberCurrentBackGroundIndex(numbers[i]) * _ItemNumberSize
                );
                // A number without an icon leaves its column empty, as x depends on i alone.
                if (GetIcon(numbers[i]) is not { } icon)
                    continue;
                AddWatermark(canvas, icon, x, y);
                if (i == 0)
                    canvas.Line(SKRect.Create(x + 1.5f, y + 1.5f, icon.Size.X - 3, icon.Size.Y - 3), icon.Size.X / 2, Palette.Gold, 2);
            }
        });
    }

    /// <summary>
    /// Gives no icon, so this class by itself paints no marks; a derived class decides how a number
    /// looks.
    /// </summary>
    public virtual Sprite? GetIcon(int index) => null;
}

/// <summary>The last numbers, each on its colour.</summary>
public sealed class Roulette_HistoryRecordDraw : Roulette_HistoryDrawBasic
{
    /// <summary>
    /// The panel also takes this as column width and row height, so marks touch but do not overlap.
    /// </summary>
    public const int Mark = 26;

    public override Sprite? GetIcon(int index) =>
        index is < 0 or >= Zelk.Sheets.RouletteSheet.Numbers
            ? null
            : Look.Get($"roulette mark {index}", () => new Sprite(Mark, Mark, canvas =>
                {
                    using var font = new SKFont(Fonts.Face(FontRole.Display), 13);
                    using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
                    canvas.Fill(
                        SKRect.Create(1.5f, 1.5f, Mark - 3, Mark - 3),
                        Mark / 2f,
                        Palette.Of(Roulette_GameParameter.ColorOf(index))
                    );
                    // The y given to DrawText is the baseline, so it lies a little below the
                    // middle to centre the figures.
                    canvas.DrawText($"{index}", Mark / 2f, Mark / 2f + 4.6f, SKTextAlign.Center, font, white);
                }));
}

/// <summary>The record, hot and cold numbers, and how the halves have shared the rounds.</summary>
public sealed class Roulette_HistoryPanel : Component
{
    /// <summary>
    /// Wide is just enough for the default 20 marks of 26 and the distance of 8 after the newest,
    /// and High for the three rows of colour. A change to Mark or to the count calls for a new
    /// Wide.
    /// </summary>
    const int Extremes = 4,
        All = 100,
        Wide = 528,
        High = 3 * Roulette_HistoryRecordDraw.Mark;

    public readonly SceneEvent _OnInit = new();

    /// <summary>The shares in hundredths, and what they are shares of.</summary>
    public readonly IntEvent _LowValue = new(),
        _HighValue = new(),
        _LowHighTotalValue = new(),
        _SingleValue = new(),
        _DoubleValue = new(),
        _SingleDoubleTotalValue = new(),
        _RedValue = new(),
        _BlackValue = new(),
        _RedBlackTotalValue = new();

    public required Roulette_HistoryProxy _HistoryProxy { get; init; }

    public required Roulette_HistoryNumberItem[] _HotNumberItems { get; init; }

    public required Roulette_HistoryNumberItem[] _ColdNumberItems { get; init; }

    /// <summary>
    /// Builds the panel and returns its proxy, through which the history can be asked for or handed
    /// in. SystemProxy must already have its requester, as it is taken over here.
    /// </summary>
    public static Roulette_HistoryProxy Build(SceneObject panel)
    {
        panel.AsPanel(Palette.Night);
        var proxy = panel.Add(new Roulette_HistoryProxy { _RpcRequester = SystemProxy.Instance._RpcRequester! });
        var record = panel.Child("Record").At(0, 76, 536, 84);
        record.Draw(Look.Well);
        var window = record.Child("Window").At(0, 0, Wide, High);
        var numbers = window.Child("Numbers").At(0, 0);
        var draw = record.Add(
            new Roulette_HistoryRecordDraw
            {
                _HistoryProxy = proxy,
                _drawImage = numbers.Add(new Image()),
                _scrollRect = window.Add(
                    new ScrollView
                    {
                        Content = numbers,
                        Across = true,
                        Down = false,
                    }
                ),
                _Texture2dHeight = High,
                _Texture2dWidth = Wide,
                _FirstDistance = 8,
                _ItemNumberSize = Roulette_HistoryRecordDraw.Mark,
            }
        );
        // When a history arrives these three run as Clear, DrawTexture and the scrolling, in the
        // order in which the proxy raises its events and not in the order written here.
        proxy._OnDrawHistoryData.To(draw, static d => d.DrawTexture());
        proxy._OnPrepareReceiveData.To(draw, static d => d.Clear());
        proxy._OnSetHistoryData.To(draw, static d => d.SetScrollPosInHorizontal(isFull: true));
        var view = panel.Add(
            new Roulette_HistoryPanel
            {
                _HistoryProxy = proxy,
                _HotNumberItems = Row(panel, "table.hot", 4),
                _ColdNumberItems = Row(panel, "table.cold", -40),
            }
        );
        // The view has to exist by now, because each bar listens to three of its events: those for
        // the two halves and the one for the total.
        Share(panel, "table.low", "table.high", 8, 0x8A6AE0, view._LowValue, view._HighValue, view._LowHighTotalValue);
        Share(panel, "table.odd", "table.even", -32, 0x3FA0C0, view._SingleValue, view._DoubleValue, view._SingleDoubleTotalValue);
        Share(panel, "table.red", "table.black", -72, 0xD4202E, view._RedValue, view._BlackValue, view._RedBlackTotalValue);
        view._OnInit.To(view, static v => v.OnInit());
        proxy._OnSetHistoryData.To(view, static v => v.SetHistoryData());
        TableHistoryCall.WhenRead(panel, proxy.GetTableHistoryData);
        if (DeveloperTools.AreOn)
            panel.IconButton("🧪", -276, 108, 20).OnClick.To(proxy, static p => p.TestDraw());
        return proxy;
    }

    public void OnInit()
    {
        foreach (var item in _HotNumberItems.Concat(_ColdNumberItems))
            item.OnInit();
    }

    public void SetHistoryData()
    {
        var data = _HistoryProxy.HistoryData;
        // This hides all hot and cold items, by way of the handler set in Build, so that places
        // for which the new data has no number do not keep an old one.
        _OnInit.Raise();
        for (var i = 0; i < Extremes; i++)
        {
            // The server may send fewer numbers than there are items; those beyond Extremes are
            // left out.
            if (i < data._HotNumberData.Length)
                _HotNumberItems[i].SetView(data._HotNumberData[i]);
            if (i < data._ColdNumberData.Length)
                _ColdNumberItems[i].SetView(data._ColdNumberData[i]);
        }

        // Each pair of counts goes to its own bar, with the first count for the half named on the
        // left.
        Tell(data._LowHighData, _LowHighTotalValue, _LowValue, _HighValue);
        Tell(data._SingleDoubleData, _SingleDoubleTotalValue, _SingleValue, _DoubleValue);
        Tell(data._RedBlackData, _RedBlackTotalValue, _RedValue, _BlackValue);

        static void Tell(int[] counts, IntEvent total, IntEvent one, IntEvent other)
        {
            // Counts of 1 and 2 give 33 and 66, and the lost hundredth goes to neither. Fewer than
            // two counts, or a sum of zero, give 0 and 0.
            var (a, b) = SharesOf(counts);
            // The order is needed by the bar: it fills itself when the second share arrives and
            // then uses the total and the first share it was told before.
            total.Raise(All);
            one.Raise(a);
            other.Raise(b);
        }
    }

    /// <summary>Whole hundredths, cut and not rounded.</summary>
    public static (int One, int Other) SharesOf(int[] counts) =>
        counts is [var a, var b, ..] && a + b > 0 ? (a * All / (a + b), b * All / (a + b)) : (0, 0);

    /// <summary>
    /// Builds a caption and its four items, which stand at x -152, -112, -72 and -32 and wait for
    /// SetHistoryData to fill them.
    /// </summary>
    static Roulette_HistoryNumberItem[] Row(SceneObject panel, string key, float y)
    {
        panel.Child(key).At(-222, y, 90, 26).Write("", Styles.Small.Sized(16)).Speak(key);
        return
        [
            .. Enumerable
                .Range(0, Extremes)
                .Select(i => Roulette_HistoryNumberItem.Build(panel.Child($"{key} {i}").At(-152 + i * 40, y, 34, 34))),
        ];
    }

    /// <summary>
    /// Makes one bar with two captions and two percentages. The coloured part shows the first half,
    /// and what is left of the trough stands for the second.
    /// </summary>
    static void Share(
        SceneObject panel,
        string one,
        string other,
        float y,
        uint color,
        IntEvent oneTold,
        IntEvent otherTold,
        IntEvent totalTold
    )
    {
        var bar = panel.Child($"Share {one}").At(146, y - 9, 230, 10);
        bar.Draw(Look.BarTrough);
        var fill = bar.Child("Fill")
            .Fill(1, 1, 1, 1)
            .Draw(Look.Get($"share {color}", () => new Sprite(32, 10, canvas => canvas.Fill(SKRect.Create(32, 10), 4, Palette.Of(color)))));
        fill.Fill = FillKind.FromLeft;
        panel.Child(one).At(58, y + 7, 60, 20).Write("", Styles.Small.Sized(13)).Speak(one);
        panel.Child(other).At(234, y + 7, 60, 20).Write("", Styles.Small.Sized(13)).Speak(other);
        // The handlers below share these two, each keeping what it was told for the last one.
        // Shares of 33 and 66 out of 100 fill the bar to 0.33, so the hundredth lost in cutting
        // falls to the trough.
        var (first, all) = (0, All);
        totalTold.To(total => all = total);
        // The assignment inside the text also stores the share for the handler of the other half.
        oneTold.To(panel.Child($"{one} share").At(108, y + 7, 46, 20).Write("", Styles.Text.Sized(14)), (label, share) =>
            label.Text = $"{first = share}%"
        );
        // Where nothing was drawn both halves are as large.
        otherTold.To(panel.Child($"{other} share").At(184, y + 7, 46, 20).Write("", Styles.Text.Sized(14)), (label, share) =>
            (label.Text, fill.FillAmount) = ($"{share}%", first + share == 0 ? 0.5f : (float)first / all)
        );
    }
}

/// <summary>The strip of the last numbers on the cloth.</summary>
public sealed class Roulette_GameHistoryController : Component
{
    /// <summary>Without a choice, all that stand on the strip.</summary>
    public Roulette_HistoryNumberItem[] _HistoryNumberItems { get; set; } = [];

    /// <summary>So many numbers are remembered.</summary>
    public int _HistoryCount;

    /// <summary>
    /// The newest number comes first, in the order of the items on the strip.
    /// </summary>
    public List<int> _CurrentHistoryList { get; private set; } = [];

    public void ReceiveHistoryData(Dictionary<string, object?> result) => GameStartHistory(result.List<int>("number"));

    /// <summary>
    /// Keeps a copy of at most _HistoryCount numbers, so with a count of 0 nothing is remembered
    /// and all items are hidden.
    /// </summary>
    public void GameStartHistory(IEnumerable<int> list)
    {
        _CurrentHistoryList = [.. list.Take(_HistoryCount)];
        SetGameHistory();
    }

    /// <summary>
    /// The result goes in front and the oldest drops out: with 12 remembered, the former twelfth is
    /// cut off by Take.
    /// </summary>
    public void GameSpinHistory(int result) => GameStartHistory([result, .. _CurrentHistoryList]);

    /// <summary>
    /// Items beyond the end of the list are hidden, so a shorter history leaves no old numbers
    /// standing.
    /// </summary>
    public void SetGameHistory()
    {
        for (var i = 0; i < _HistoryNumberItems.Length; i++)
        {
            if (i < _CurrentHistoryList.Count)
                _HistoryNumberItems[i].SetView(_CurrentHistoryList[i]);
            else
                _HistoryNumberItems[i].OnInit();
        }
    }

    protected override void Created()
    {
        // Items chosen beforehand are kept. Otherwise those under the owner are taken, hidden ones
        // too, and their order decides which of them shows the newest number.
        if (_HistoryNumberItems.Length == 0)
            _HistoryNumberItems = [.. Owner.FindAll<Roulette_HistoryNumberItem>(hiddenToo: true)];
    }
}
