using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The worth of the coins that pass by, one for each place of every strip: in bets, or a jackpot's kind.</summary>
public class HoldSpinStrips
{
    readonly int[] _magnification = new int[97];

    public void SetReelInfo(Func<int> draw)
    {
        for (var place = 0; place < _magnification.Length; place++)
            _magnification[place] = draw();
    }

    public int GetMagnification(int index, int mode, int startPos) =>
        _magnification[(index * 31 + mode * 17 + startPos * 5) % _magnification.Length];
}

/// <summary>Writes on each coin what it pays: by the result where it has landed, and by the bet where it only passes by.</summary>
public class HoldSpinValues : Component
{
    static readonly uint[] Tiers = [0xE0203A, 0x9A3AE0, 0x2A7AE8, 0x18A060, 0x5A7A8A];

    readonly Dictionary<int, SlotModule_SymbolAttachData> _passing = [];
    SlotModule_SymbolAttachData[] _badges = [];

    /// <summary>The coins, and what else is held.</summary>
    public SlotModule_SymbolRank[] SpecialSymbolRank { get; set; } = [];

    static HoldSpinData Data => HoldSpinData.Instance;

    public static SKColor ColorOf(int tier) => Palette.Of(Tiers[tier]);

    public void AddTo(SlotsMachine machine, SlotModule_Reel[] cells, int jackpots)
    {
        _badges =
        [
            .. Enumerable.Range(0, jackpots).Select(static tier => new SlotModule_SymbolAttachData(tier + CoinSheet.Grand, JpSprite(tier))),
        ];
        new SlotModule_SymbolAttachParameter
        {
            SpRank = SpecialSymbolRank,
            SymbolAttachGameDataName = "roll",
            SymbolAttachPrizeDataName = "prize",
            SymbolAttachData = _badges,
            Laid = (rank, index, mode, place) => rank == SlotModule_SymbolRank.Jackpot ? Passing(index, mode, place) : null,
        }.AddTo(machine);
        SlotModule_SymbolAttachParameter.AddTo(cells);
    }

    /// <summary>Another bet: coins that nobody has spun are worth as many bets as before. What was spun keeps what it was worth.</summary>
    public void SetBet()
    {
        _passing.Clear();
        ShowAny();
        SlotsMachine.Instance.AllSymbolAttachReelStop();
    }

    /// <summary>Coins that nobody has spun are worth something, too.</summary>
    public void ShowAny()
    {
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
        foreach (var (row, symbol) in reel.Symbols.Index())
            if (symbol.Rank == SlotModule_SymbolRank.Jackpot)
                symbol.SymbolAndAttachementRank = symbol.SymbolAndAttachementRank with { AttachData = Passing(reel.Place, 0, row) };
    }

    SlotModule_SymbolAttachData Passing(int index, int mode, int place)
    {
        var magnification = Data.Strips.GetMagnification(index, mode, place);
        var (roll, prize) = Data.Read(magnification);
        if (roll != CoinSheet.Chips)
            return _badges[roll - CoinSheet.Grand];
        return _passing.TryGetValue(magnification, out var known) ? known : _passing[magnification] = new(roll, $"{prize:N0}");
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
