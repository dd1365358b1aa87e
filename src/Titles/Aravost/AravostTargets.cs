using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What a target holds.</summary>
/// <param name="_choose">1 for a prize, 0 for anything else.</param>
/// <param name="value">The prize in tenths of the bet, or how many free games.</param>
/// <param name="wildKind">The key of a kind of wild symbols.</param>
public readonly record struct SpecialSymbolData(int _choose, int value, string wildKind = "")
{
    public bool IsPrize => _choose == 1;
}

/// <summary>What the numbers of the row stand for.</summary>
/// <param name="BetIndexData">The row that the server has for each bet.</param>
public sealed record Aravost_SpecialParameter(Aravost_MGData MGData, Aravost_FGData FGData, Aravost_BetIndexData[] BetIndexData)
{
    public static readonly Aravost_SpecialParameter OfForest = new(
        new(AravostSheet.MainGame),
        new(AravostSheet.FreeGame),
        [.. AravostSheet.Sheet.Bets.Index().Select(static bet => new Aravost_BetIndexData(bet.Item, bet.Index))]
    );
}

/// <param name="bet">As it is in the first hall.</param>
public readonly record struct Aravost_BetIndexData(int bet, int index);

/// <summary>Tenths of the bet, and then free games.</summary>
public readonly record struct Aravost_MGData(int[] Datas);

/// <summary>Tenths of the bet, and then kinds of wild symbols.</summary>
public readonly record struct Aravost_FGData(int[] Datas);

/// <summary>Keeps what hung there last, for machines of which the server remembers nothing.</summary>
public sealed class Aravost_SpDataStorage : RecordKeeper<Aravost_SpDataStorage>
{
    public sealed class SpData
    {
        /// <summary>What the last script has told beside its window, or "null".</summary>
        public string _JsonData = "";
    }

    const string Row = "special_prize_row";

    public SpData _SpData { get; private set; } = new();

    /// <summary>What was kept when the player came; null where nothing was.</summary>
    public Dictionary<string, object?>? _SpDicData { get; private set; }

    public void SpinSetData(SlotModule_SlotsResponse response) =>
        Keep(response.SCRIPT_DATA_ST is [{ sp: var sp }, ..] && sp.GetValueOrDefault(Row) is not null ? sp : null);

    public void SetSpDataResult(Dictionary<string, object?> Dic) => Keep(Dic.Map("sp"));

    public void SaveSpData() => PlayerPrefsUtility.SaveData(_SpData, "SpDataResult");

    public void LoadSpData()
    {
        PlayerPrefsUtility.LoadDataOverwrite(_SpData, "SpDataResult");
        if (_SpData._JsonData.Length == 0)
            return;
        _SpDicData = JsonText.TryRead(_SpData._JsonData, out var kept) ? kept as Dictionary<string, object?> : null;
    }

    public override void _LoadData() => LoadSpData();

    public override void _SaveData() => SaveSpData();

    public override void ForgetAll() => (_SpData, _SpDicData) = (new(), null);

    void Keep(Dictionary<string, object?>? sp) => _SpData._JsonData = JsonText.Write(sp);
}

/// <summary>An ice target above a reel.</summary>
public sealed class Aravost_SpecialSymbol : Component
{
    /// <summary>A target is aimed at, hit, and done with; it turns on its rope as long as the row does.</summary>
    public const string Aim = "Aim",
        Hit = "Hit",
        Done = "Done",
        Turn = "Turn";

    static readonly Controller Hanging = new Controller()
        .State(Done, new Clip(3.2f, loops: true).Move(Motions.Swing(1.6f)).Move("Light", Motions.Fade(0, 0)))
        .State(Aim, new Clip(0.5f, loops: true).Move(Motions.Pulse(0.1f)).Move("Light", Motions.Fade(0.9f, 0.4f)))
        .State(Hit, new Clip(0.9f, loops: true).Move(Motions.Shake(6, 12), 0, 0.4f).Move("Light", Motions.Fade(1, 0.7f)))
        .Parameter("Boost", 4)
        .State(Turn, new Clip(1.6f, loops: true).Move(Motions.Flip(0.5f)).Move("Light", Motions.Fade(0, 0)), "Boost")
        .On(Aim, to: Aim)
        .On(Hit, to: Hit)
        .On(Done, to: Done)
        .On(Turn, to: Turn);

    public required Image Disc { get; init; }

    public required Label Value { get; init; }

    public required Label Name { get; init; }

    /// <summary>In the main game: the free games that it holds, and their name.</summary>
    public readonly IntEvent FreeEvent = new();

    public readonly StringEvent FreeGameEvent = new();

    /// <summary>The prize that it holds, in the main game and in free games, in tenths of <see cref="Bet"/>.</summary>
    public readonly IntEvent BetEvent = new(),
        FreeBetEvent = new();

    /// <summary>In free games: the kind of wild symbols that it holds.</summary>
    public readonly StringEvent WildKindEvent = new();

    public StateMachine _Animator => field ??= Get<StateMachine>()!;

    /// <summary>For which its prize is written on it.</summary>
    public double Bet { get; set; }

    public SpecialSymbolData Data
    {
        get;
        set
        {
            field = value;
            switch ((RandEngineProxy.Instance.GameSlotType, value._choose))
            {
                case (SlotType.MainGame, 1):
                    BetEvent.Raise(value.value);
                    break;
                case (SlotType.MainGame, 0):
                    FreeGameEvent.Raise(value.wildKind);
                    FreeEvent.Raise(value.value);
                    break;
                case (SlotType.FreeGame, 1):
                    FreeBetEvent.Raise(value.value);
                    break;
                case (SlotType.FreeGame, 0):
                    WildKindEvent.Raise(value.wildKind);
                    break;
            }
        }
    }

    protected override void Created()
    {
        foreach (var prize in (IntEvent[])[BetEvent, FreeBetEvent])
            prize.To(this, static (s, tenths) => s.Show(0, ShortAmount.Of(tenths * s.Bet / 10), ""));
        FreeGameEvent.To(this, static (s, name) => s.Show(1, "", name));
        FreeEvent.To(this, static (s, games) => s.Value.Text = games > 0 ? $"+{games}" : "");
        WildKindEvent.To(this, static (s, kind) => s.Show(kind is [.., var last] ? last - '0' + 1 : 0, "", kind));
    }

    void Show(int kind, string value, string name)
    {
        Disc.Sprite = Plate(kind);
        Value.Text = value;
        Name.Text = name.Length > 0 ? Wording.Of(name) : "";
    }

    public static Aravost_SpecialSymbol Build(SceneObject row, float x, float size)
    {
        var item = row.Child("Target").At(x, 0, size, size);
        item.Pivot = new Vector2(0.5f, 0.5f);
        var light = item.Child("Light").At(0, 0, size * 2, size * 2).Draw(Look.Light);
        (light.IsLight, light.Color) = (true, AravostSymbols.Green);
        item.Child("Rope").At(0, size * 0.74f, 4, size * 0.6f).Draw(Rope);
        var disc = item.Child("Disc").Fill().Add(new Image());
        item.Add(new StateMachine { Controller = Hanging });
        var style = Styles.Title with { Color = SKColors.White, LowerColor = Palette.Of(0xFFF0A0) };
        return item.Add(
            new Aravost_SpecialSymbol
            {
                Disc = disc,
                Value = item.Child("Value").At(0, 0, size * 0.92f, size * 0.5f).Write("", style.Sized(size * 0.3f)),
                Name = item.Child("Name").At(0, -size * 0.33f, size * 1.2f, size * 0.26f).Write("", style.Sized(size * 0.2f)),
            }
        );
    }

    static Sprite Rope =>
        Look.Get("Aravost rope", static () =>
            new Sprite(4, 60, static canvas => canvas.FillDown(SKRect.Create(4, 60), 2, AravostSymbols.Wood[1], AravostSymbols.Wood[0]))
        );

    /// <param name="kind">0 a prize, 1 free games, then the wild ones.</param>
    static Sprite Plate(int kind) => Look.Get($"Aravost plate {kind}", () => new Sprite(150, 150, canvas =>
            {
                canvas.Translate(75, 75);
                canvas.Scale(1.04f);
                var ring = kind switch
                {
                    0 => Palette.Of(0x3A9AD0),
                    1 => Palette.Of(0xFFB02E),
                    2 => Palette.Of(0x5AC8FF),
                    3 => AravostSymbols.Green,
                    _ => AravostSymbols.Violet,
                };
                canvas.Rim(AravostSymbols.Ink, c => AravostSymbols.Target(c, ring));
                AravostSymbols.Target(canvas, ring);
                canvas.Fill(SKRect.Create(-40, -40, 80, 80), 40, AravostSymbols.Ink.WithAlpha(120));
                if (kind == 2)
                    Flake(canvas, 0, -6, 34, SKColors.White);
                if (kind == 3)
                    canvas.Shape("M0 -46 L17 -22 H7 V12 H17 L0 34 L-17 12 H-7 V-22 H-17 Z", SKColors.White, AravostSymbols.Green);
                if (kind == 4)
                    foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-18, -18, 17), (17, -12, 20), (-4, 16, 15)])
                        Flake(canvas, x, y, size, SKColors.White);
            }));

    internal static void Flake(SKCanvas canvas, float x, float y, float size, SKColor color)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size / 10);
        for (var i = 0; i < 6; i++)
        {
            canvas.RotateDegrees(60);
            canvas.Stroke("M0 0 V-10 M0 -6 L-3 -9 M0 -6 L3 -9", color, 1.6f);
        }

        canvas.Restore();
    }
}

/// <summary>The row of targets: one over each reel, and one that waits. It hangs anew with every spin, and is another for each bet.</summary>
public sealed class Aravost_SpecialReelPlayer : Component
{
    /// <summary>By game and bet, as the server has last told it, and as it is read.</summary>
    List<object?>? _list;
    int[][][] _specialRow = [];

    public Aravost_SpecialParameter _SpecialParameter { get; init; } = Aravost_SpecialParameter.OfForest;

    public required Aravost_SpecialSymbol[] _Symbols { get; init; }

    /// <summary>So many targets hang over reels.</summary>
    public required int ReelCount { get; init; }

    /// <summary>The last of the row's numbers that is a prize.</summary>
    public required int BetCount { get; init; }

    /// <summary>How quickly the targets turn.</summary>
    public float ReelSpeed
    {
        get;
        set
        {
            field = value;
            foreach (var symbol in _Symbols)
                symbol._Animator.Set("Boost", value);
        }
    } = 4;

    /// <summary>The targets that hang over the reels.</summary>
    public Aravost_SpecialSymbol[] FinalSymbol() => _Symbols[..ReelCount];

    public Aravost_SpecialSymbol[] FinalReverseSymbol() => [.. FinalSymbol().Reverse()];

    /// <summary>Every bet of this machine, room by room, when it was read.</summary>
    public List<double> _AllBet { get; } = [];

    public void InitialData()
    {
        if (_AllBet.Count == 0)
            _AllBet.AddRange(PayTable.Instance.SlotModule_Bets.SelectMany(static room => room.SubBet));
    }

    /// <summary>All turn on their ropes.</summary>
    public void StartSpin()
    {
        foreach (var symbol in _Symbols)
            symbol._Animator.Trigger(Aravost_SpecialSymbol.Turn);
    }

    public void StopSpin()
    {
        foreach (var symbol in _Symbols)
            symbol._Animator.Trigger(Aravost_SpecialSymbol.Done);
    }

    public static Aravost_SpecialReelPlayer Build(SlotParts parts)
    {
        var (crown, scale) = (parts.Window.Crown, parts.Window.Owner.LocalScale.X);
        var row = crown.Child("Targets").At(0, -2);
        Aravost_SpecialSymbol[] symbols =
        [
            .. Enumerable
                .Range(0, AravostSheet.Targets)
                .Select(place =>
                    Aravost_SpecialSymbol.Build(
                        row,
                        place < parts.Sheet.Reels ? (place - (parts.Sheet.Reels - 1) / 2f) * (SlotTheme.Cell.X + 4) * scale : 424,
                        place < parts.Sheet.Reels ? 104 : 82
                    )
                ),
        ];
        row.Child("Next").At(424, -54, 110, 22).Write("", Styles.Small.Sized(15)).Speak("aravost.next");
        row.Add(new Aravost_SpDataStorage());
        return row.Add(
            new Aravost_SpecialReelPlayer
            {
                _Symbols = symbols,
                ReelCount = parts.Sheet.Reels,
                BetCount = AravostSheet.BetCount,
            }
        );
    }

    /// <summary>The row comes back as the server has it.</summary>
    public void ServerInitializd(Dictionary<string, object?> Rpcresult)
    {
        if (Rpcresult.Map("reel").Maps("script") is [var script, ..] && script.Map("sp") is { } sp)
            Initialized(sp);
    }

    /// <summary>As this machine was left.</summary>
    public void Initialized()
    {
        if (Aravost_SpDataStorage.Instance._SpDicData is { } kept)
            Initialized(kept);
    }

    public void Initialized(Dictionary<string, object?> BackDic)
    {
        Read(BackDic);
        ChangeBetInitialized();
    }

    /// <summary>Shows what hangs there for the chosen bet.</summary>
    public void ChangeBetInitialized()
    {
        var index = GetRankIndex(PayTable.Instance.Bet);
        SetSpecialRowDate(_list, index);
        SetFinalRowData(_list, index);
    }

    /// <summary>Lets the targets over the reels stop, from left to right, on what the spin has hung there.</summary>
    public void SetInitialized() => Settle(..^1);

    /// <summary>The target that waits shows what it holds, too.</summary>
    public void SetFinalSymbolInitialized() => Settle(^1..);

    /// <summary>Hangs up what is over the reels.</summary>
    /// <param name="list">As the server tells it; without one, the row of before.</param>
    /// <param name="index">The bet's place among those of the room.</param>
    public void SetSpecialRowDate(List<object?>? list, int index)
    {
        Decode(list);
        for (var place = 0; place < _Symbols.Length - 1; place++)
            Fill(place, index, PayTable.Instance.SubBets.ElementAtOrDefault(index));
    }

    /// <summary>Says what the target brings that waits for its turn.</summary>
    public void SetFinalRowData(List<object?>? list, int index)
    {
        Decode(list);
        Fill(_Symbols.Length - 1, index, PayTable.Instance.SubBets.ElementAtOrDefault(index));
    }

    void Fill(int place, int index, double bet) => (_Symbols[place].Bet, _Symbols[place].Data) = (bet, DataOf(RowOf(index)[place]));

    SpecialSymbolData DataOf(int place) =>
        place <= BetCount
            ? new(1, (GameProxy.Instance.IsInMainGame ? _SpecialParameter.MGData.Datas : _SpecialParameter.FGData.Datas)[place])
        : GameProxy.Instance.IsInMainGame ? new(0, _SpecialParameter.MGData.Datas.ElementAtOrDefault(place), "aravost.games")
        : new(0, 0, _SpecialParameter.FGData.Datas.ElementAtOrDefault(place) is >= 1 and <= 3 and var kind ? $"aravost.wild{kind}" : "");

    void Settle(Range places)
    {
        var response = GameProxy.Instance.ShownResponse!;
        Read(response.sp);
        Decode(_list);
        var (first, count) = places.GetOffsetAndLength(_Symbols.Length);
        for (var place = first; place < first + count; place++)
            Run(Settle(place, response.Bet));
    }

    IEnumerator<Wait> Settle(int place, double bet)
    {
        var animator = _Symbols[place]._Animator;
        yield return Wait.Seconds(0.08 * place);
        yield return Wait.Until(() => Turned() >= 0.5f); // only its edge is seen
        Fill(place, GetRankIndex(bet), bet);
        yield return Wait.Until(() => Turned() < 0.5f);
        animator.Trigger(Aravost_SpecialSymbol.Done);

        float Turned() => animator.State().NormalizedTime % 1;
    }

    void Read(Dictionary<string, object?> sp) => _list = sp.GetValueOrDefault("special_prize_row") as List<object?> ?? _list;

    void Decode(List<object?>? list)
    {
        if (list is not null)
            DimensionalArrayTool.DimensionalArrayData(list, ref _specialRow);
    }

    /// <summary>The row of a bet. In better halls bets are as many times higher, and have the same rows.</summary>
    public int GetRankIndex(double bet)
    {
        var ratio = GameRatioProxy.IsExist() ? GameRatioProxy.Instance.GetRatio(PlayerProxy.Instance.BetLevel) : 1;
        var first = (long)Math.Round(bet) / ratio;
        return Array.Find(_SpecialParameter.BetIndexData, row => row.bet == first).index;
    }

    int[] RowOf(int index) =>
        _specialRow.ElementAtOrDefault(GameProxy.Instance.IsInMainGame ? 0 : 1)?.ElementAtOrDefault(index)
            is { Length: AravostSheet.Targets } row
            ? row
            : AravostSheet.FirstRow;
}
