using SlotModule;
using Zelk.Sheets;

/// <summary>
/// What each window tells of its giant, of the prizes on its cells, and of the jackpots. That of the main game's last one is kept for the
/// player.
/// </summary>
public sealed partial class PazorilSpDataProxy : RecordKeeper<PazorilSpDataProxy>
{
    /// <summary>What the server tells of one window.</summary>
    public sealed class PazorilSpData
    {
        public string big_obj = "";
        public int big_obj_idx,
            big_obj_state,
            bonus_obj;
        public double bonus_score;
        public double[] cells_prize_score = [];
        public int[] cells_prize_type = [];
        public double[] jp_cur_screen = [],
            jp_next_screen = [];
        public int reel_idx,
            show_flag,
            start_pos;

        public PazorilSpData Copy() => (PazorilSpData)MemberwiseClone();
    }

    const string Key = "MainPazorilSpData";

    PazorilSpData _MainPazorilSpData = new(),
        _now = new();

    /// <summary>Free games don't begin with what was kept.</summary>
    public required bool IsMainGame { get; init; }

    /// <summary>With the giant's number, as text; empty without one.</summary>
    public readonly StringEvent big_objEvent = new();

    /// <summary>With what the carousel stops on.</summary>
    public readonly IntEvent bonus_objEvent = new();

    /// <summary>A whole window's worth has been read, from a spin or from the last one.</summary>
    public readonly SceneEvent setDataEvent = new(),
        _ReconnectMGDataEvent = new(),
        _ReconnectFGDataEvent = new();

    public static string Major { get; } = $"{PazorilSheet.Sheet.NumberOf('S')}";

    public string big_obj
    {
        get => _now.big_obj;
        set
        {
            _now.big_obj = value;
            big_objEvent.Raise(value);
        }
    }

    /// <summary>How much of a giant drum major can be seen; <see cref="PazorilSheet.WholeGiant"/> is all of him.</summary>
    public int big_obj_state
    {
        get => _now.big_obj_state;
        set => _now.big_obj_state = value;
    }

    public int bonus_obj
    {
        get => _now.bonus_obj;
        set
        {
            _now.bonus_obj = value;
            bonus_objEvent.Raise(value);
        }
    }

    /// <summary>What it pays.</summary>
    public double bonus_score => _now.bonus_score;

    /// <summary>By cell, reel by reel.</summary>
    public int[] cells_prize_type
    {
        get => _now.cells_prize_type;
        set => _now.cells_prize_type = value;
    }

    public double[] cells_prize_score
    {
        get => _now.cells_prize_score;
        set => _now.cells_prize_score = value;
    }

    /// <summary>The jackpots before the spin, and what they pay in it.</summary>
    public double[] jp_cur_screen
    {
        get => _now.jp_cur_screen;
        set => _now.jp_cur_screen = value;
    }

    public double[] jp_next_screen
    {
        get => _now.jp_next_screen;
        set => _now.jp_next_screen = value;
    }

    public bool IsMajorWhole => big_obj == Major && big_obj_state == PazorilSheet.WholeGiant;

    /// <summary>Later windows of a spin tell nothing new, and what was told stays.</summary>
    public void SetData(SlotModule_SlotsResponse response)
    {
        if (response.sp.Count > 0)
            SetData(response.sp);
    }

    public void SetData(Dictionary<string, object?> data) =>
        SetData(
            new PazorilSpData
            {
                big_obj = GiantIn(data),
                big_obj_idx = data.Int("big_obj_idx"),
                big_obj_state = data.Int("big_obj_state"),
                bonus_obj = data.Int("bonus_obj"),
                bonus_score = data.Amount("bonus_score"),
                cells_prize_score = data.Cells<double>("cells_prize_score"),
                cells_prize_type = data.Cells<int>("cells_prize_type"),
                jp_cur_screen = data.List<double>("jp_cur_screen"),
                jp_next_screen = data.List<double>("jp_next_screen"),
                reel_idx = data.Int("reel_idx"),
                show_flag = data.Int("show_flag"),
                start_pos = data.Int("start_pos"),
            }
        );

    /// <summary>This is what the main game's window tells.</summary>
    public void SetMainPazorilSpData() => _MainPazorilSpData = _now.Copy();

    /// <summary>The spin has paid: the next one begins with the jackpots that it has left.</summary>
    public void Update_MG_Jp_Cur_Screen()
    {
        jp_cur_screen = jp_next_screen;
        SetMainPazorilSpData();
    }

    public override void _SaveData() => PlayerPrefsUtility.SaveData(_MainPazorilSpData, Key);

    public override void _LoadData()
    {
        PlayerPrefsUtility.LoadDataOverwrite(_MainPazorilSpData = new(), Key);
        if (IsMainGame)
            _now = _MainPazorilSpData.Copy();
    }

    /// <summary>Until the last roll is there, the scene shows what was kept.</summary>
    protected override void Started()
    {
        if (IsMainGame)
            SetData(_now);
    }

    /// <summary>The machine stands as the main game's last spin has left it; where the server doesn't know that, as the very last one.</summary>
    public void ReconnectMGData(Dictionary<string, object?> lastRoll)
    {
        if ((Told(lastRoll, "mg") ?? Told(lastRoll) ?? Told(lastRoll, "fg")) is { } sp)
            SetData(sp);
        _ReconnectMGDataEvent.Raise();
    }

    /// <summary>Before the first free game the window is that of the spin which has brought them.</summary>
    public void ReconnectFGData(Dictionary<string, object?> lastRoll)
    {
        var (type, free) = (lastRoll.Text("randType"), Told(lastRoll, "fg"));
        var known = type is "mg" or "fg" ? Told(lastRoll, type) : null;
        if (known is not null)
            SetData(known);
        if (type == "mg" && free is not null)
            (big_obj_state, big_obj) = (free.Int("big_obj_state"), GiantIn(free));
        if (known is null && Told(lastRoll) is { } last)
            SetData(last);
        _ReconnectFGDataEvent.Raise();
        SetMainPazorilSpData();
    }

    void SetData(PazorilSpData data)
    {
        _now = data;
        big_objEvent.Raise(big_obj);
        bonus_objEvent.Raise(bonus_obj);
        setDataEvent.Raise();
    }

    /// <summary>The drum major may have a number of his own, 13.</summary>
    static string GiantIn(Dictionary<string, object?> sp) => sp.Text("big_obj") == "13" ? Major : sp.Text("big_obj");

    /// <summary>What the last window that tells anything has told: of one kind of game, or of the very last one.</summary>
    static Dictionary<string, object?>? Told(Dictionary<string, object?> lastRoll, string? game = null) =>
        (game is null ? lastRoll.Map("reel") : lastRoll.Map("symbolRecord").Map(game))
            .Maps("script")
            .Select(static script => script.Map("sp"))
            .LastOrDefault(static sp => sp?.Count > 0);

    /// <summary>What a cell or the carousel pays.</summary>
    public double PrizeOf(int kind, double chips) => PrizeOf(kind, chips, jp_next_screen);

    public static double PrizeOf(int kind, double chips, double[] jackpots) =>
        kind switch
        {
            PazorilSheet.Chips => chips,
            > 0 and < PazorilSheet.Chips => Math.Floor(jackpots.ElementAtOrDefault(kind - 1)),
            _ => 0,
        };
}

/// <summary>Hands on, when the scene begins, what a window tells that somebody has written down.</summary>
public sealed class PazorilConnectManager : Component
{
    public string inputData { get; init; } = "";

    /// <summary>With nothing where the text is no such thing.</summary>
    public readonly SceneEvent<Dictionary<string, object?>?> _SetInputDataEvent = new();

    protected override void Started() => _SetInputDataEvent.Raise(JsonText.ReadMap(inputData));
}
