using SkiaSharp;

namespace SlotModule;

/// <summary>The colour of a lamp, by the game that it stands for.</summary>
public readonly record struct SuvalricHistoryLightData(PachiSlotGameType type, SKColor color);

/// <summary>A column for each bonus of this machine, the newest first: a lamp for every hundred games that it took.</summary>
public sealed class SuvalricHistoryController : Component
{
    const int Columns = 10,
        Lamps = 10,
        GamesOfLamp = 100;

    const float Step = 16.4f;

    public readonly IntEvent _OnBBCount = new(),
        _OnRBCount = new(),
        _OnCount = new();

    public SuvalricHistoryLightData[] _HistoryLightData =
    [
        new(PachiSlotGameType.NG, Palette.Of(0xFFCC40)),
        new(PachiSlotGameType.GD, Palette.Of(0xFFCC40)),
        new(PachiSlotGameType.BB, Palette.Of(0xFF4A3A)),
        new(PachiSlotGameType.RB, Palette.Of(0x5AD8A0)),
    ];

    /// <summary>Without a server: the games of each column, and the bonus that has closed it, the newest first.</summary>
    readonly List<(int Games, PachiSlotGameType Type)> _HistoryList = [(0, PachiSlotGameType.NG)];

    Image[][] _lamps = [];
    Label[] _TagRoots = [];

    static Sprite Lamp =>
        Look.Get("Suvalric history lamp", static () =>
            new Sprite(14, 9, static canvas => canvas.FillDown(SKRect.Create(14, 9), 3, SKColors.White, Palette.Of(0xA8A8A8)))
        );

    public void Build(SceneObject root)
    {
        _lamps =
        [
            .. Enumerable
                .Range(0, Columns)
                .Select(column =>
                    Enumerable
                        .Range(0, Lamps)
                        .Select(lamp => root.Child($"Lamp {column} {lamp}").At(X(column), lamp * 12 - 50, 14, 9).Draw(Lamp))
                        .ToArray()
                ),
        ];
        _TagRoots =
        [
            .. Enumerable
                .Range(0, Columns)
                .Select(column => root.Child($"Tag {column}").At(X(column), -66, 18, 14).Write("", Styles.Text.Sized(10))),
        ];
        StopAllEffect();

        static float X(int column) => (column - (Columns - 1) / 2f) * Step;
    }

    protected override void Started() => Init();

    /// <summary>Where an engine on this machine plays, the board begins empty and counts by itself.</summary>
    public void Init()
    {
        if (!PachiSlotsMachine.IsExist() || SlotsMachine.Instance._BackendType != BackendType.Dll)
            return;
        _HistoryList.Clear();
        _HistoryList.Add((0, PachiSlotGameType.NG));
        SetHistoryData();
    }

    /// <summary>The games since the last bonus, where nobody else counts them. With 0 the next column begins.</summary>
    public int CurrentRound
    {
        get;
        set
        {
            field = value;
            Play();
        }
    }

    public void Play()
    {
        if (CurrentRound == 0)
            InsertAndDeleteData();
        else
            _HistoryList[0] = (CurrentRound, _HistoryList[0].Type);
        SetHistoryData();
    }

    /// <summary>The bonus that comes next closes the column.</summary>
    public void InsertAndDeleteData()
    {
        _HistoryList[0] = (_HistoryList[0].Games, SuvalricGameController.Instance.NextGameType);
        _HistoryList.Insert(0, (CurrentRound, PachiSlotGameType.NG));
        if (_HistoryList.Count > Columns)
            _HistoryList.RemoveAt(Columns);
    }

    /// <summary>As it was counted here.</summary>
    public void SetHistoryData()
    {
        StopAllEffect();
        foreach (var (column, (games, type)) in _HistoryList.Index())
            SetHistoryImageData(games, type, column);
        _OnCount.Raise(_HistoryList[0].Games);
        _OnBBCount.Raise(_HistoryList.Count(static column => column.Type == PachiSlotGameType.BB));
        _OnRBCount.Raise(_HistoryList.Count(static column => column.Type == PachiSlotGameType.RB));
    }

    /// <summary>As the server tells of the machine.</summary>
    public void SetHistoryData(Dictionary<string, object?> history)
    {
        StopAllEffect();
        foreach (var (key, told) in ((string, IntEvent)[])[("totalBb", _OnBBCount), ("totalRb", _OnRBCount), ("counts", _OnCount)])
            if (history.ContainsKey(key))
                told.Raise(history.Int(key));
        SetHistoryImageData(history.Int("counts", 0), PachiSlotGameType.NG, 0);
        foreach (var (place, log) in history.Maps("preLog").Index())
            SetHistoryImageData(log.Int("counts", 0), ChangeStingToType(log.Text("open")), place + 1);
    }

    /// <summary>Shows the spins before a win of the hall's list.</summary>
    public void SetBigWinList(Dictionary<string, object?> reply)
    {
        if (reply.Map("history") is { } history)
            SetHistoryData(history);
    }

    public static PachiSlotGameType ChangeStingToType(string text) =>
        text switch
        {
            "bb" => PachiSlotGameType.BB,
            "rb" => PachiSlotGameType.RB,
            _ => PachiSlotGameType.NG,
        };

    /// <summary>For a column beyond the last one there is no place.</summary>
    public void SetHistoryImageData(int counts, PachiSlotGameType type, int column)
    {
        if (column >= _lamps.Length)
            return;
        var lit = Math.Clamp((counts + GamesOfLamp - 1) / GamesOfLamp, 0, Lamps);
        for (var lamp = 0; lamp < lit; lamp++)
            _lamps[column][lamp].Color = ColorOf(lamp == 0 ? type : PachiSlotGameType.NG);
        if (lit == 0 || type == PachiSlotGameType.NG)
            return;
        (_TagRoots[column].Text, _TagRoots[column].Style) = ($"{type}", Styles.Text.Sized(10).Colored(ColorOf(type)));
    }

    public void StopAllEffect()
    {
        foreach (var lamp in _lamps.SelectMany(static column => column))
            lamp.Color = Palette.Of(0x3A2024);
        foreach (var tag in _TagRoots)
            tag.Text = "";
    }

    SKColor ColorOf(PachiSlotGameType type) => Array.Find(_HistoryLightData, light => light.type == type).color;
}
