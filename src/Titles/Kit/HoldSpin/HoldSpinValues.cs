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

/// <summary>The coins of all reels: has each write what it is worth, and knows how that looks.</summary>
public sealed class HoldSpinValues : Component
{
    static readonly uint[] Tiers = [0xE0203A, 0x9A3AE0, 0x2A7AE8, 0x18A060, 0x5A7A8A];

    readonly Dictionary<int, SlotModule_SymbolAttachData> _written = [];
    SlotModule_SymbolAttachData[] _badges = [];

    static IEnumerable<HoldSpinValue> All => SlotsMachine.Instance.SlotModule_Reels.SelectMany(static reel => reel.Symbols).Select(ValueOf);

    public static SKColor ColorOf(int tier) => Palette.Of(Tiers[tier]);

    /// <summary>The jackpots' names, the largest first.</summary>
    public static JpImageInfo[] NamesOf(int jackpots) =>
        [.. Enumerable.Range(0, jackpots).Select(static tier => new JpImageInfo((JpType)tier, JpSprite(tier)))];

    /// <param name="held">What has a worth when it lands. Before that, only coins have one.</param>
    /// <param name="make">The title's own, for each symbol.</param>
    public void AddTo(
        SlotsMachine machine,
        SlotModule_Reel[] cells,
        SlotModule_SymbolRank[] held,
        JpImageInfo[] jackpots,
        Func<HoldSpinValue> make
    )
    {
        _badges = [.. jackpots.Select(static info => new SlotModule_SymbolAttachData((int)info._JpType + CoinSheet.Grand, info._JpSprite))];
        new SlotModule_SymbolAttachParameter
        {
            SpRank = held,
            SymbolAttachGameDataName = "roll",
            SymbolAttachPrizeDataName = "prize",
            SymbolAttachData = _badges,
            IsTurnSymbol = false,
        }.AddTo(machine);
        machine.SymbolAttachDllIndex = int.MaxValue; // every script may lay other coins
        SlotModule_SymbolAttachParameter.AddTo(cells);
        foreach (var reel in machine.SlotModule_Reels)
            Join(reel, HoldSpinValue.Remembered, make);
        foreach (var cell in cells)
            Join(cell, HoldSpinValue.OfCell, make);
    }

    /// <summary>Another bet: coins that nobody has spun are worth as many bets as before. What was spun keeps what it was worth.</summary>
    public void SetBet()
    {
        _written.Clear();
        foreach (var value in All)
            value.ShowUnspun();
        SlotsMachine.Instance.AllSymbolAttachReelStop();
    }

    /// <summary>Coins that nobody has spun are worth something, too.</summary>
    public static void ShowAny()
    {
        foreach (var value in All)
            value.ShowAny();
    }

    /// <summary>The first coin that passes by on a cell promises much.</summary>
    public void PromiseMuch()
    {
        var much = Write((int)HoldSpinData.Instance.Read(HoldSpinValue.First).Prize);
        foreach (var reel in HoldSpinReels.Instance.SlotModule_Reels)
            reel.WindoiwTopSymbol = new(SlotModule_SymbolRank.Jackpot, AttachData: much);
    }

    /// <summary>What the coins in the window pay is written on them, and remembered: somebody has come back to them.</summary>
    public static void RememberWindow()
    {
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
            Land(reel);
    }

    void Join(SlotModule_Reel reel, int remembered, Func<HoldSpinValue> make)
    {
        foreach (var (place, symbol) in reel.Symbols.Index())
        {
            var value = make();
            (value.ReelIndex, value.SymbolIndex) = (reel.Place, HoldSpinValue.Above + place);
            (value._ReelSymbolCount, value._InsertCount) = (remembered, HoldSpinValue.Above);
            value.SpecialSymbolRank = [SlotModule_SymbolRank.Jackpot];
            symbol.Owner.Add(value);
            symbol._OnSetRank.To(value, static (v, rank) => v.Play(rank));
            reel._OnTurnSymbol.To(value.SetReelMode);
            value._SetScore.To(symbol, (s, score) => s.ShowValue(Write(score)));
            value._SetSprite.To(symbol, (s, picture) =>
            {
                // What is neither chips nor a jackpot has landed with its worth.
                if (Array.Find(_badges, badge => badge.showSprite == picture) is { } badge)
                    s.ShowValue(badge);
            });
            value._CloseItem.To(symbol, static s => s.ShowValue(null));
        }

        reel._OnSpinStart.To(reel, static (r, _) =>
        {
            // What comes into the window first belongs to no strip.
            if (r.WindoiwTopSymbol is { Rank: SlotModule_SymbolRank.Jackpot, AttachData: null })
                ValueOf(r.WindowTopSlotModuleSymbol).OnReelStartSetData();
        });
        reel._OnFeatureEvent.To(reel, static (r, _) => Land(r));
    }

    /// <summary>What the server remembers may be more than the window shows: coins that respins have brought.</summary>
    static void Land(SlotModule_Reel reel)
    {
        foreach (var (row, symbol) in reel.GetWindowSymbols().Index())
            if (symbol.Rank == SlotModule_SymbolRank.Jackpot)
                ValueOf(symbol).OnReelStopSetFinalData(ReelTool.AntiTransportation(reel.Place * reel.ReelSymbolCount + row));
    }

    static HoldSpinValue ValueOf(SlotModule_Symbol symbol) => symbol.Owner.Get<HoldSpinValue>()!;

    SlotModule_SymbolAttachData Write(int score) =>
        _written.TryGetValue(score, out var known) ? known : _written[score] = SlotModule_SymbolAttachData.Of(CoinSheet.Chips, score);

    /// <summary>The name of a jackpot, as it stands on its coin. 0 is the largest.</summary>
    static Sprite JpSprite(int tier)
    {
        var name = Wording.Of($"jackpot{tier}");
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
