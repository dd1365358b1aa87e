using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What each window tells of its giant, of the prizes on its cells, and of the jackpots. That of the main game's last one is kept for the
/// player.
/// </summary>
public sealed class PazorilSpDataProxy : RecordKeeper<PazorilSpDataProxy>
{
    /// <summary>One window's worth.</summary>
    public sealed class PazorilSpData
    {
        public string big_obj = "";
        public int big_obj_state,
            bonus_obj;
        public double bonus_score;
        public double[] cells_prize_score = [];
        public int[] cells_prize_type = [];
        public double[] jp_cur_screen = [],
            jp_next_screen = [];
    }

    const string Key = "MainPazorilSpData";

    PazorilSpData _MainPazorilSpData = new();

    /// <summary>What free games tell is not kept, nor do they show what was.</summary>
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
        get;
        private set
        {
            field = value;
            big_objEvent.Raise(value);
        }
    } = "";

    /// <summary>How much of a giant drum major can be seen; <see cref="PazorilSheet.WholeGiant"/> is all of him.</summary>
    public int big_obj_state { get; private set; }

    public int bonus_obj
    {
        get;
        private set
        {
            field = value;
            bonus_objEvent.Raise(value);
        }
    }

    /// <summary>What it pays.</summary>
    public double bonus_score { get; private set; }

    /// <summary>By cell, reel by reel.</summary>
    public int[] cells_prize_type { get; private set; } = [];

    public double[] cells_prize_score { get; private set; } = [];

    /// <summary>The jackpots before the spin, and what they pay in it.</summary>
    public double[] jp_cur_screen { get; private set; } = [];

    public double[] jp_next_screen { get; private set; } = [];

    public bool IsMajorWhole => big_obj == Major && big_obj_state == PazorilSheet.WholeGiant;

    /// <summary>Later windows of a spin tell nothing new.</summary>
    public void SetData(SlotModule_SlotsResponse response)
    {
        if (response.sp.Count > 0)
            SetData(response.sp);
        else
            cells_prize_type = [];
    }

    public void SetData(Dictionary<string, object?> data)
    {
        (big_obj, big_obj_state) = (data.Text("big_obj"), data.Int("big_obj_state", 0));
        (bonus_score, bonus_obj) = (data.Amount("bonus_score"), data.Int("bonus_obj", 0));
        (cells_prize_type, cells_prize_score) = (data.Cells<int>("cells_prize_type"), data.Cells<double>("cells_prize_score"));
        (jp_cur_screen, jp_next_screen) = (data.List<double>("jp_cur_screen"), data.List<double>("jp_next_screen"));
        setDataEvent.Raise();
    }

    /// <summary>This is what the main game's window tells.</summary>
    public void SetMainPazorilSpData() =>
        _MainPazorilSpData = new()
        {
            big_obj = big_obj,
            big_obj_state = big_obj_state,
            bonus_obj = bonus_obj,
            bonus_score = bonus_score,
            cells_prize_score = cells_prize_score,
            cells_prize_type = cells_prize_type,
            jp_cur_screen = jp_cur_screen,
            jp_next_screen = jp_next_screen,
        };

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
        if (!IsMainGame)
            return;
        var kept = _MainPazorilSpData;
        (big_obj, big_obj_state, bonus_score, bonus_obj) = (kept.big_obj, kept.big_obj_state, kept.bonus_score, kept.bonus_obj);
        (cells_prize_type, cells_prize_score) = (kept.cells_prize_type, kept.cells_prize_score);
        (jp_cur_screen, jp_next_screen) = (kept.jp_cur_screen, kept.jp_next_screen);
    }

    /// <summary>Until the last roll is there, the scene shows what was kept.</summary>
    protected override void Started()
    {
        if (IsMainGame)
            setDataEvent.Raise();
    }

    public void ReconnectMGData(Dictionary<string, object?> lastRoll) => Reconnect(lastRoll, "mg", _ReconnectMGDataEvent);

    public void ReconnectFGData(Dictionary<string, object?> lastRoll) => Reconnect(lastRoll, "fg", _ReconnectFGDataEvent);

    void Reconnect(Dictionary<string, object?> lastRoll, string game, SceneEvent told)
    {
        if (Sp.Of(lastRoll, game) is { Count: > 0 } sp)
            SetData(sp);
        told.Raise();
    }

    /// <summary>What a cell or the carousel pays.</summary>
    public double PrizeOf(int kind, double chips) =>
        kind is > 0 and < PazorilSheet.Chips ? Math.Floor(jp_next_screen.ElementAtOrDefault(kind - 1)) : chips;
}

/// <summary>The jackpots belong to the bet that fills them.</summary>
public sealed class PazorilJackpots : PerBet<double[]>
{
    public void Reconnect(Dictionary<string, object?> lastRoll)
    {
        KeepAll(lastRoll.Map("symbolRecord").Map("sp").Map("mg"), static pot => pot.List<double>("jp"));
        BetInit();
    }

    public void Spin(Dictionary<string, object?> reply) =>
        KeepAll(reply.Map("spinData").Map("symbolRecord").Map("sp").Map("mg"), static pot => pot.List<double>("jp"));

    public static double[] OrNew(double[]? jackpots) =>
        jackpots is { Length: > 0 } ? jackpots : [.. PazorilSheet.JackpotBets.Select(static bets => bets * PayTable.Instance.Bet)];
}
