using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What a target holds.</summary>
/// <param name="_choose">1 for a prize, 0 for anything else.</param>
/// <param name="value">The prize, or how many free games.</param>
/// <param name="wildKind">The key of a kind of wild symbols.</param>
public readonly record struct SpecialSymbolData(int _choose, double value, string wildKind = "")
{
    public bool IsPrize => _choose == 1;
}

/// <summary>What the numbers of the row stand for.</summary>
/// <param name="BetCount">The last of them that is a prize.</param>
/// <param name="MGData">Tenths of the bet, and then free games.</param>
/// <param name="FGData">Tenths of the bet, and then kinds of wild symbols.</param>
public sealed record Aravost_SpecialParameter(int BetCount, int[] MGData, int[] FGData)
{
    public static readonly Aravost_SpecialParameter OfForest = new(AravostSheet.BetCount, AravostSheet.MainGame, AravostSheet.FreeGame);
}

/// <summary>Keeps the row that hung there last, for machines of which the server remembers nothing.</summary>
public sealed class Aravost_SpDataStorage : RecordKeeper<Aravost_SpDataStorage>
{
    /// <summary>By game and bet.</summary>
    public sealed class SpData
    {
        public int[][][] Row = [];
    }

    public SpData _SpData { get; private set; } = new();

    public override void _LoadData() => PlayerPrefsUtility.LoadDataOverwrite(_SpData = new(), "SpDataResult");

    public override void _SaveData() => PlayerPrefsUtility.SaveData(_SpData, "SpDataResult");

    public override void ForgetAll() => _SpData = new();
}

/// <summary>An ice target above a reel.</summary>
public sealed class Aravost_SpecialSymbol : Component
{
    /// <summary>It is aimed at, hit, and done with; it turns on its rope, and another is on its back.</summary>
    public const string Aim = "Aim",
        Hit = "Hit",
        Done = "Done",
        Turn = "Turn";

    /// <summary>Until only its edge is seen.</summary>
    public const float HalfTurn = 0.2f;

    static readonly Controller Hanging = new Controller()
        .State(Done, new Clip(3.2f, loops: true).Move(Motions.Swing(1.6f)).Move("Light", Motions.Fade(0, 0)))
        .State(Aim, new Clip(0.5f, loops: true).Move(Motions.Pulse(0.1f)).Move("Light", Motions.Fade(0.9f, 0.4f)))
        .State(Hit, new Clip(0.9f, loops: true).Move(Motions.Shake(6, 12), 0, 0.4f).Move("Light", Motions.Fade(1, 0.7f)))
        .State(Turn, new Clip(2 * HalfTurn).Move(Motions.Flip(0.5f)).Move("Light", Motions.Fade(0, 0)))
        .On(Aim, to: Aim)
        .On(Hit, to: Hit)
        .On(Done, to: Done)
        .On(Turn, to: Turn)
        .AtEnd(Turn, Done);

    public required Image Disc { get; init; }

    public required Label Value { get; init; }

    public required Label Name { get; init; }

    public StateMachine _Animator => field ??= Get<StateMachine>()!;

    public SpecialSymbolData Data
    {
        get;
        set
        {
            field = value;
            Disc.Sprite = Plate(
                value.IsPrize ? 0
                : value.wildKind.Length > 0 ? value.wildKind[^1] - '0' + 1
                : 1
            );
            Value.Text =
                value.IsPrize ? ShortAmount.Of(value.value)
                : value.wildKind.Length > 0 ? ""
                : $"+{value.value}";
            Name.Text = value.IsPrize ? "" : Refusals.Text(value.wildKind.Length > 0 ? value.wildKind : "aravost.games");
        }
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
    /// <summary>By game and bet, as the server has last told it.</summary>
    int[][][] _specialRow = [];

    public Aravost_SpecialParameter _SpecialParameter { get; init; } = Aravost_SpecialParameter.OfForest;

    public required Aravost_SpecialSymbol[] _Symbols { get; init; }

    /// <summary>Those over the reels.</summary>
    public Aravost_SpecialSymbol[] FinalSymbol() => _Symbols[..^1];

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
        return row.Add(new Aravost_SpecialReelPlayer { _Symbols = symbols });
    }

    /// <summary>The row comes back as the player left it.</summary>
    public void ServerInitializd(Dictionary<string, object?> Rpcresult)
    {
        _specialRow = Aravost_SpDataStorage.Instance._SpData.Row;
        if (Rpcresult.Map("reel").Maps("script") is [var script, ..])
            Read(script.Map("sp") ?? []);
        ChangeBetInitialized();
    }

    /// <summary>Shows what hangs there for the chosen bet.</summary>
    public void ChangeBetInitialized()
    {
        var row = RowOf(PayTable.Instance.Bet);
        for (var place = 0; place < _Symbols.Length; place++)
            _Symbols[place].Data = DataOf(row[place], PayTable.Instance.Bet);
    }

    /// <summary>All turn round, from left to right, and others are there.</summary>
    public void SetInitialized(SlotModule_SlotsResponse response)
    {
        Read(response.SCRIPT_DATA_ST[0].sp);
        var row = RowOf(response.Bet);
        for (var place = 0; place < _Symbols.Length; place++)
            Run(Exchange(_Symbols[place], DataOf(row[place], response.Bet), place * 0.05));
    }

    SpecialSymbolData DataOf(int place, double bet) =>
        place <= _SpecialParameter.BetCount ? new(1, _SpecialParameter.MGData[place] * bet / 10)
        : GameProxy.Instance.IsInMainGame ? new(0, _SpecialParameter.MGData[place])
        : new(0, 0, $"aravost.wild{_SpecialParameter.FGData[place]}");

    static IEnumerator<Wait> Exchange(Aravost_SpecialSymbol symbol, SpecialSymbolData data, double delay)
    {
        yield return Wait.Seconds(delay);
        symbol._Animator.Trigger(Aravost_SpecialSymbol.Turn);
        yield return Wait.Seconds(Aravost_SpecialSymbol.HalfTurn);
        symbol.Data = data;
    }

    void Read(Dictionary<string, object?> sp)
    {
        if (sp.GetValueOrDefault("special_prize_row") is not List<object?> rows)
            return;
        DimensionalArrayTool.DimensionalArrayData(rows, ref _specialRow);
        Aravost_SpDataStorage.Instance._SpData.Row = _specialRow;
    }

    /// <summary>The bet's place among those of the room.</summary>
    static int GetRankIndex(double bet) => Math.Max(0, Array.IndexOf(PayTable.Instance.SubBets, bet));

    int[] RowOf(double bet) =>
        _specialRow.ElementAtOrDefault(GameProxy.Instance.IsInMainGame ? 0 : 1)?.ElementAtOrDefault(GetRankIndex(bet))
            is { Length: AravostSheet.Targets } row
            ? row
            : AravostSheet.FirstRow;
}
