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

public sealed class Roulette_HistoryProxy : Component
{
    public readonly SceneEvent _OnPrepareReceiveData = new(),
        _OnDrawHistoryData = new(),
        _OnSetHistoryData = new(),
        _OnTableHistoryEvent = new();

    public RouletteHistoryData HistoryData { get; private set; } = new();

    public bool IsHistoryReady { get; private set; }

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
        if (HistoryData._NumberData.Length > 0)
            _OnDrawHistoryData.Raise();
        _OnSetHistoryData.Raise();
        _OnTableHistoryEvent.Raise();
        IsHistoryReady = true;
    }
}

/// <summary>A number on its colour.</summary>
public sealed class Roulette_HistoryNumberItem : Component
{
    public required Image Back { get; init; }

    public required Label Number { get; init; }

    public static Roulette_HistoryNumberItem Build(SceneObject item)
    {
        var back = item.Add(new Image());
        return item.Add(
            new Roulette_HistoryNumberItem
            {
                Back = back,
                Number = item.Child("Number").Fill().Write("", Styles.Text.Sized(item.Size.X * 0.46f)),
            }
        );
    }

    public void OnInit() => Owner.Active = false;

    public void SetView(Sprite? sprite, int number)
    {
        Owner.Active = number >= 0 && sprite is not null;
        (Back.Sprite, Number.Text) = (sprite, $"{number}");
    }

    public void SetView(int number) => SetView(Roulette_GameParameter.GetNumberCurrentBackGround(number), number);
}

/// <summary>The last numbers, each in the row of its colour.</summary>
public sealed class Roulette_HistoryRecordDraw : Component
{
    public const int _MaxCount = 20;

    const float Size = 26,
        _FirstDistance = 8;

    public required Roulette_HistoryProxy _HistoryProxy { get; init; }

    public required Image _drawImage { get; init; }

    public void DrawTexture()
    {
        var numbers = _HistoryProxy.HistoryData._NumberData.Take(_MaxCount).ToArray();
        var (width, old) = (_MaxCount * Size + _FirstDistance, _drawImage.Sprite);
        _drawImage.Sprite = new Sprite(width, 3 * Size, canvas =>
        {
            using var font = new SKFont(Fonts.Face(FontRole.Display), 13);
            using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
            for (var i = 0; i < numbers.Length; i++)
            {
                var (x, y) = (
                    width - (i + 0.5f) * Size - (i > 0 ? _FirstDistance : 0),
                    (Roulette_GameParameter.GetNumberCurrentBackGroundIndex(numbers[i]) + 0.5f) * Size
                );
                canvas.Fill(SKRect.Create(x - 11.5f, y - 11.5f, 23, 23), 11.5f, Palette.Of(Roulette_GameParameter.ColorOf(numbers[i])));
                if (i == 0)
                    canvas.Line(SKRect.Create(x - 11.5f, y - 11.5f, 23, 23), 11.5f, Palette.Gold, 2);
                canvas.DrawText($"{numbers[i]}", x, y + 4.6f, SKTextAlign.Center, font, white);
            }
        });
        old?.Dispose();
    }
}

/// <summary>The record, hot and cold numbers, and how the halves have shared the rounds.</summary>
public sealed class Roulette_HistoryPanel : Component
{
    const int Extremes = 4;

    public required Roulette_HistoryProxy _HistoryProxy { get; init; }

    public required Roulette_HistoryNumberItem[] _HotNumberItems { get; init; }

    public required Roulette_HistoryNumberItem[] _ColdNumberItems { get; init; }

    /// <summary>Low and high, odd and even, red and black.</summary>
    public required (Label One, Label Other, Image Bar)[] Shares { get; init; }

    public static Roulette_HistoryProxy Build(SceneObject panel)
    {
        panel.AsPanel(Palette.Night);
        var proxy = panel.Add(new Roulette_HistoryProxy());
        var record = panel.Child("Record").At(0, 76, 536, 84);
        record.Draw(Look.Well);
        var draw = record.Add(
            new Roulette_HistoryRecordDraw
            {
                _HistoryProxy = proxy,
                _drawImage = record.Child("Numbers").At(0, 0, 528, 78).Add(new Image()),
            }
        );
        proxy._OnDrawHistoryData.To(draw, static d => d.DrawTexture());
        var view = panel.Add(
            new Roulette_HistoryPanel
            {
                _HistoryProxy = proxy,
                _HotNumberItems = Row(panel, "table.hot", 4),
                _ColdNumberItems = Row(panel, "table.cold", -40),
                Shares =
                [
                    Share(panel, "table.low", "table.high", 8, 0x8A6AE0),
                    Share(panel, "table.odd", "table.even", -32, 0x3FA0C0),
                    Share(panel, "table.red", "table.black", -72, 0xD4202E),
                ],
            }
        );
        proxy._OnSetHistoryData.To(view, static v => v.SetHistoryData());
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
        OnInit();
        for (var i = 0; i < Extremes; i++)
        {
            if (i < data._HotNumberData.Length)
                _HotNumberItems[i].SetView(data._HotNumberData[i]);
            if (i < data._ColdNumberData.Length)
                _ColdNumberItems[i].SetView(data._ColdNumberData[i]);
        }

        foreach (var (counts, (one, other, bar)) in new[] { data._LowHighData, data._SingleDoubleData, data._RedBlackData }.Zip(Shares))
        {
            var (a, b) = SharesOf(counts);
            (one.Text, other.Text, bar.FillAmount) = ($"{a}%", $"{b}%", a + b == 0 ? 0.5f : a / 100f);
        }
    }

    /// <summary>Whole hundredths, cut and not rounded.</summary>
    public static (int One, int Other) SharesOf(int[] counts) =>
        counts is [var a, var b, ..] && a + b > 0 ? (a * 100 / (a + b), b * 100 / (a + b)) : (0, 0);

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

    static (Label, Label, Image) Share(SceneObject panel, string one, string other, float y, uint color)
    {
        var bar = panel.Child($"Share {one}").At(146, y - 9, 230, 10);
        bar.Draw(Look.BarTrough);
        var fill = bar.Child("Fill")
            .Fill(1, 1, 1, 1)
            .Draw(Look.Get($"share {color}", () => new Sprite(32, 10, canvas => canvas.Fill(SKRect.Create(32, 10), 4, Palette.Of(color)))));
        fill.Fill = FillKind.FromLeft;
        panel.Child(one).At(58, y + 7, 60, 20).Write("", Styles.Small.Sized(13)).Speak(one);
        panel.Child(other).At(234, y + 7, 60, 20).Write("", Styles.Small.Sized(13)).Speak(other);
        return (
            panel.Child($"{one} share").At(108, y + 7, 46, 20).Write("", Styles.Text.Sized(14)),
            panel.Child($"{other} share").At(184, y + 7, 46, 20).Write("", Styles.Text.Sized(14)),
            fill
        );
    }
}

/// <summary>The strip of the last numbers on the cloth.</summary>
public sealed class Roulette_GameHistoryController : Component
{
    public required Roulette_HistoryNumberItem[] _HistoryNumberItems { get; init; }

    public List<int> _CurrentHistoryList { get; private set; } = [];

    int _HistoryCount => _HistoryNumberItems.Length;

    public void ReceiveHistoryData(Dictionary<string, object?> result) => GameStartHistory(result.List<int>("number"));

    public void GameStartHistory(IEnumerable<int> list)
    {
        _CurrentHistoryList = [.. list.Take(_HistoryCount)];
        SetGameHistory();
    }

    public void GameSpinHistory(int result) => GameStartHistory([result, .. _CurrentHistoryList]);

    public void SetGameHistory()
    {
        for (var i = 0; i < _HistoryCount; i++)
        {
            if (i < _CurrentHistoryList.Count)
                _HistoryNumberItems[i].SetView(_CurrentHistoryList[i]);
            else
                _HistoryNumberItems[i].OnInit();
        }
    }
}
