using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The worth of the coins that pass by, one for each place of every strip: in bets, or a jackpot's kind. Free games have their own.</summary>
public class HoldSpinStrips
{
    /// <summary>One of a reel's strips, place by place.</summary>
    public readonly record struct Velmira_ReelRankMode(int[] Magnification);

    /// <summary>All strips of a reel, by their mode.</summary>
    public readonly record struct Velmira_ReelRankInfo(Velmira_ReelRankMode[] _Velmira_ReelRankMode);

    public Velmira_ReelRankInfo[] Velmira_MainGame_ReelRankInfos { get; set; } = [];

    public Velmira_ReelRankInfo[] Velmira_FreeGame_ReelRankInfos { get; set; } = [];

    /// <summary>What has a worth. All other places have none.</summary>
    public SlotModule_SymbolRank[] SpRank { get; set; } = [];

    /// <summary>Whose strips they are; those of the scene's machine, where nobody says otherwise.</summary>
    public SlotModule_SlotsMachineParameter _SlotsMachineParameter
    {
        get => field ?? SlotsMachine.Instance.SlotModule_SlotMachineParameter;
        set;
    }

    public void SetReelInfo()
    {
        Velmira_MainGame_ReelRankInfos = Lay(_SlotsMachineParameter.SlotModule_MainGame_ReelRankInfos);
        Velmira_FreeGame_ReelRankInfos = Lay(_SlotsMachineParameter.SlotModule_FreeGame_ReelRankInfos);

        Velmira_ReelRankInfo[] Lay(SlotModule_ReelRankInfo[] reels) =>
            [.. reels.Select(reel => new Velmira_ReelRankInfo([.. reel._SlotModule_ReelRankMode.Select(LayMode)]))];

        Velmira_ReelRankMode LayMode(SlotModule_ReelRankMode mode) =>
            new([.. mode.SymbolAndAttachementRanks.Select(rank => SpRank.Contains(rank) ? HoldSpinData.Instance.RandScoreSet() : 0)]);
    }

    /// <summary>Whatever has a worth is this symbol from now on.</summary>
    public void ChangeReelRankInfo(SlotModule_SymbolRank Rank)
    {
        var machine = _SlotsMachineParameter;
        foreach (var reel in machine.SlotModule_MainGame_ReelRankInfos.Concat(machine.SlotModule_FreeGame_ReelRankInfos))
        foreach (var strip in reel._SlotModule_ReelRankMode.Select(static mode => mode.SymbolAndAttachementRanks))
            for (var place = 0; place < strip.Length; place++)
                if (SpRank.Contains(strip[place]))
                    strip[place] = Rank;
    }

    public int GetMagnification(int index, int mode, int startPos) =>
        (RandEngineProxy.Instance.GameSlotType == SlotType.MainGame ? Velmira_MainGame_ReelRankInfos : Velmira_FreeGame_ReelRankInfos)
            .ElementAtOrDefault(index)
            ._Velmira_ReelRankMode?.ElementAtOrDefault(mode)
            .Magnification?.ElementAtOrDefault(startPos)
        ?? 0;
}

/// <summary>
/// Writes on each coin what it pays: by the result where it has landed, and by the strip where it only passes by. The reels'
/// last coins are remembered, and pass by again on the cells that turn alone.
/// </summary>
public class HoldSpinValues : Component
{
    /// <summary>So many of each reel.</summary>
    const int Remembered = 5;

    /// <summary>What a coin promises, in bets, where the reel has shown none yet, and where its worth is not known.</summary>
    const int First = 10,
        Least = 2;

    static readonly uint[] Tiers = [0xE0203A, 0x9A3AE0, 0x2A7AE8, 0x18A060, 0x5A7A8A];

    readonly Dictionary<int, SlotModule_SymbolAttachData> _passing = [];
    readonly Dictionary<(int Reel, int Row), int> _unspun = [];
    SlotModule_SymbolAttachData[] _badges = [];

    /// <summary>The coins, and what else is held.</summary>
    public SlotModule_SymbolRank[] SpecialSymbolRank { get; set; } = [];

    static HoldSpinData Data => HoldSpinData.Instance;

    static HoldSpinReels Cells => HoldSpinReels.Instance;

    public static SKColor ColorOf(int tier) => Palette.Of(Tiers[tier]);

    /// <summary>The jackpots' names, the largest first.</summary>
    public static JpImageInfo[] NamesOf(int jackpots) =>
        [.. Enumerable.Range(0, jackpots).Select(static tier => new JpImageInfo((JpType)tier, JpSprite(tier)))];

    public void AddTo(SlotsMachine machine, SlotModule_Reel[] cells, JpImageInfo[] jackpots)
    {
        _badges = [.. jackpots.Select(static info => new SlotModule_SymbolAttachData((int)info._JpType + CoinSheet.Grand, info._JpSprite))];
        new SlotModule_SymbolAttachParameter
        {
            SpRank = SpecialSymbolRank,
            SymbolAttachGameDataName = "roll",
            SymbolAttachPrizeDataName = "prize",
            SymbolAttachData = _badges,
            Laid = Play,
        }.AddTo(machine);
        machine.SymbolAttachDllIndex = int.MaxValue; // every script may lay other coins
        SlotModule_SymbolAttachParameter.AddTo(cells);
    }

    /// <summary>A symbol passes by from a place of a strip: what stands on it, if it is a coin.</summary>
    public SlotModule_SymbolAttachData? Play(SlotModule_SymbolRank value, int index, int mode, int startPos) =>
        value == SlotModule_SymbolRank.Jackpot ? Show(Cells.IsPlayed ? Recall(index, startPos) : SetReelMode(index, mode, startPos)) : null;

    /// <summary>Another bet: coins that nobody has spun are worth as many bets as before. What was spun keeps what it was worth.</summary>
    public void SetBet()
    {
        _passing.Clear();
        ShowUnspun();
        SlotsMachine.Instance.AllSymbolAttachReelStop();
    }

    /// <summary>Coins that nobody has spun are worth something, too.</summary>
    public void ShowAny()
    {
        _unspun.Clear();
        ShowUnspun();
    }

    /// <summary>The first coin that passes by on a cell promises much.</summary>
    public void PromiseMuch()
    {
        foreach (var reel in Cells.SlotModule_Reels)
            reel.WindoiwTopSymbol = new(SlotModule_SymbolRank.Jackpot, AttachData: Show(First));
    }

    /// <summary>A reel begins to turn. The coin that comes into its window first belongs to no strip, and is worth anything.</summary>
    public void OnReelStartSetData(int reelIndex)
    {
        var reel = SlotsMachine.Instance.ReelsInOrder[reelIndex];
        if (reel.WindoiwTopSymbol is not { Rank: SlotModule_SymbolRank.Jackpot, AttachData: null } coin)
            return;
        var magnification = Data.RandScoreSet();
        Remember(SlotsMachine.Instance.ColumnOf(reel), magnification);
        reel.WindoiwTopSymbol = coin with { AttachData = Show(magnification) };
    }

    /// <summary>A reel has stopped: what its coins pay is remembered of it.</summary>
    public void OnReelStopSetFinalData(int reelIndex)
    {
        var reel = SlotsMachine.Instance.ReelsInOrder[reelIndex];
        for (var row = 0; row < reel.ReelSymbolCount; row++)
            if (Data.At(reel.Place * reel.ReelSymbolCount + row) is { Roll: > 0 } coin)
                Remember(SlotsMachine.Instance.ColumnOf(reel), HoldSpinData.Write(coin.Roll, coin.Prize, Data.Bet));
    }

    /// <summary>The same for all reels, which somebody has come back to.</summary>
    public void RememberWindow()
    {
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
            OnReelStopSetFinalData(reel.OrderIndex);
    }

    /// <summary>How a worth looks that passes by.</summary>
    public SlotModule_SymbolAttachData Show(int magnification)
    {
        var (roll, prize) = Data.Read(magnification > 0 ? magnification : Least);
        if (HoldSpinData.IsJackpot(roll) && roll - CoinSheet.Grand < _badges.Length)
            return _badges[roll - CoinSheet.Grand];
        return _passing.TryGetValue(magnification, out var known) ? known : _passing[magnification] = new(roll, $"{prize:N0}");
    }

    void ShowUnspun()
    {
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
        foreach (var (row, symbol) in reel.Symbols.Index())
        {
            if (symbol.Rank != SlotModule_SymbolRank.Jackpot)
                continue;
            if (!_unspun.TryGetValue((reel.Place, row), out var worth))
                worth = _unspun[(reel.Place, row)] = Data.RandScoreSet();
            symbol.SymbolAndAttachementRank = symbol.SymbolAndAttachementRank with { AttachData = Show(worth) };
        }
    }

    /// <summary>A coin passes by on a reel: what it is worth at its place of the strip, and will be on the cells that turn alone.</summary>
    public static int SetReelMode(int index, int mode, int startPos)
    {
        var magnification = Data.GetMagnification(index, mode, startPos);
        Remember(index, magnification);
        return magnification;
    }

    /// <summary>What passes by on a cell that turns alone: one of the last coins of its reel.</summary>
    public int Recall(int index, int place) => Cells.MagnificationOf(index) is { Count: > 0 } worths ? worths[place % worths.Count] : First;

    static void Remember(int index, int magnification)
    {
        if (Cells.MagnificationOf(index) is not { } worths)
            Cells.GameMagnificationInfo.Add(Cells.Remembered(index, worths = []));
        worths.Insert(0, magnification);
        if (worths.Count > Remembered)
            worths.RemoveAt(Remembered);
    }

    /// <summary>The name of a jackpot, as it stands on its coin. 0 is the largest.</summary>
    static Sprite JpSprite(int tier)
    {
        var name = Refusals.Text($"jackpot{tier}");
        return Look.Get($"jackpot badge {tier} {name}", () => new Sprite(146, 46, canvas =>
            {
                var (area, color) = (SKRect.Create(6, 4, 134, 38), ColorOf(tier));
                canvas.FillDown(area, 18, color.Lighter(0.35f), color, color.Darker(0.6f));
                canvas.GoldEdge(area, 18, 3);
                using var layout = TextLayout.Create(name, Styles.Golden.Sized(27), 120, 36);
                canvas.Translate(13, 5);
                layout.Draw(canvas, 1);
            }));
    }
}
