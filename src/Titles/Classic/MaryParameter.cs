using SlotModule;
using Zelk.Sheets;

/// <summary>A ring of lamps, as its title's sheet has it.</summary>
public sealed class MaryParameter
{
    /// <param name="placeOf">Where each lamp stands.</param>
    public MaryParameter(LampRing ring, Func<int, Vector2>? placeOf = null)
    {
        (Ring, SmallRanks) = (ring, RandEngineProxy.ServerSymbolRank(ring.Machine));
        SymbolIdentities =
        [
            .. ring.Lamps.Select(
                (lamp, place) =>
                    new WheelSymbolIdentity(
                        RankOf(lamp, place),
                        [.. ring.Cells.Index().Where(cell => cell.Item == lamp.Letter).Select(static cell => cell.Index)],
                        new(KindOf(lamp), lamp.PayOf(0) + lamp.GamesOf(0))
                    )
                    {
                        PrizeIconName = RingEffects.Prize,
                    }
            ),
        ];
        IndexAndPosition =
        [
            .. ring.Cells.Select(
                (letter, cell) =>
                    new WheelIndexAndPosition(SymbolIdentities[ring.PlaceOf(letter)].Rank, placeOf?.Invoke(cell) ?? default, cell)
            ),
        ];
    }

    public LampRing Ring { get; }

    /// <summary>The ranks of the small machine's symbols, by the server's keys.</summary>
    public SlotModule_SymbolRank[] SmallRanks { get; }

    public string GameId => Ring.Machine.Id;

    /// <summary>The steps of every round; below 0 it is all of them.</summary>
    public WheelResponse.WheelState WheelState
    {
        get;
        init => field = value < 0 ? WheelResponse.WheelState.All : value;
    } = WheelResponse.WheelState.All;

    /// <summary>With so many rounds the game begins where nothing has brought more.</summary>
    public int FreeTimes { get; init; }

    /// <summary>By the server's keys.</summary>
    public WheelSymbolIdentity[] SymbolIdentities { get; }

    /// <summary>The lamps along the ring.</summary>
    public WheelIndexAndPosition[] IndexAndPosition { get; init; }

    /// <summary>A lamp that has no entry shows its picture where it is.</summary>
    public BetIconPosition[] RankPrizeIconPosition { get; set; } = [];

    /// <summary>What is played over the small machine for its lines.</summary>
    public LinkPrizePosition[] LinkPrizeIconPosition { get; init; } = [new(2, Effects.Sparkle), new(3, Effects.CoinBurst)];

    /// <summary>Several lamps may be of the kind that a round names; chance takes one of them.</summary>
    public int TargetOf(string key) => World.Current.Chance.Pick(SymbolIdentities[int.Parse(key)].GridIndex);

    /// <summary>A lamp; where it is below 0, chance takes one of all.</summary>
    public int Settled(int lamp) => lamp >= 0 ? lamp : World.Current.Chance.Range(0, IndexAndPosition.Length);

    public ReflectionType KindAt(int cell) => LampAt(cell).Reflection.Type;

    /// <summary>What is played where the light stops.</summary>
    public string EffectAt(int cell, bool isRotary) => isRotary ? IndexAndPosition[cell].GridPrefabName : LampAt(cell).SymbolEffectName;

    WheelSymbolIdentity LampAt(int cell) => Array.Find(SymbolIdentities, identity => identity.GridIndex.Contains(cell))!;

    /// <summary>How many rounds such a lamp adds.</summary>
    public int RoundsOf(string key) =>
        SymbolIdentities[int.Parse(key)].Reflection is { Type: ReflectionType.FreeGame, Value: var rounds } ? rounds : 0;

    SlotModule_SymbolRank RankOf(SlotSymbol lamp, int place) =>
        lamp.Kind switch
        {
            SymbolKind.Lucky => SlotModule_SymbolRank.Lucky,
            SymbolKind.Exit => SlotModule_SymbolRank.Exit,
            SymbolKind.Wild => SlotModule_SymbolRank.WildAll,
            _ => Ring.Machine.NumberOf(lamp.Letter) is > 0 and var number ? SmallRanks[number - 1] : (SlotModule_SymbolRank)(1 << place),
        };

    public static ReflectionType KindOf(SlotSymbol lamp) =>
        lamp.Kind switch
        {
            SymbolKind.Lucky => ReflectionType.Lucky,
            SymbolKind.Exit => ReflectionType.Exit,
            SymbolKind.Wild => ReflectionType.Wild,
            SymbolKind.Scatter => ReflectionType.FreeGame,
            _ => ReflectionType.WinPrize,
        };
}
