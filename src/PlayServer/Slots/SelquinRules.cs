using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Torches feed the fire around the machine. When it burns all round, and sometimes before, embers fly out and turn
/// cells wild. And where carps gather, they may all become dragons of one colour. The fire burns on at the bet that has
/// fed it.
/// </summary>
sealed class SelquinRules : GatheringRules<SelquinRules.Fire>
{
    const int FliesOnceIn = 90,
        FliesInFreeGamesOnceIn = 7,
        ChangesOnceIn = 11,
        ChangesInFreeGamesOnceIn = 4,
        Swarm = 6;

    /// <summary>A cell's word where a swarm of carps has announced itself.</summary>
    const int Announced = 128;

    /// <summary>How high the fire stands, and the torches that it has had since it last flew.</summary>
    public sealed record Fire(int GameSpecial, int Torches)
    {
        public Fire()
            : this(0, 0) { }
    }

    public override SlotSheet Sheet => SelquinSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(SelquinSheet.Sheet))
        {
            ["embers"] = static result => Marks(result, SlotReply.WildCell) > 0 && result.Win > 0,
            ["dragons"] = static result => Marks(result, SlotReply.Becomes) is > 0 and < Swarm && result.Win > 0,
            ["swarm"] = static result => Marks(result, SlotReply.Becomes) >= Swarm,
        };

    protected override SlotResult Play(SlotSpin spin, Fire fire)
    {
        var (chance, isFree) = (spin.Chance, spin.Game == SlotGame.Free);
        if (isFree)
            return (chance.Next(FliesInFreeGamesOnceIn) == 0 ? Fly(spin) : Turn(spin, ChangesInFreeGamesOnceIn)) with
            {
                Told = new() { ["gameSpecial"] = SelquinSheet.Levels },
            };
        var torches = fire.Torches;
        const int most = SelquinSheet.TorchesPerLevel * SelquinSheet.Levels;
        var flies = torches >= most || chance.Next(FliesOnceIn) == 0;
        var result = flies ? Fly(spin) : Turn(spin, ChangesOnceIn);
        var fed = result.Scripts[0].Window.Count(symbol => Sheet[symbol].Kind == SymbolKind.Scatter);
        torches = Math.Min(most, (flies ? 0 : torches) + fed);
        fire = new(torches / SelquinSheet.TorchesPerLevel, torches);
        return result with
        {
            Told = new() { ["gameSpecial"] = fire.GameSpecial },
            Memory = fire,
        };
    }

    /// <summary>Embers fall on cells that show no torch.</summary>
    SlotResult Fly(SlotSpin spin)
    {
        var fallen = SlotMaths.Fall(Sheet, spin.Chance, spin.Game == SlotGame.Free);
        int[] cells = [.. Enumerable.Range(0, Sheet.Cells).Where(cell => Sheet[fallen.Window[cell]].Kind == SymbolKind.Plain)];
        spin.Chance.Shuffle(cells);
        return Change(spin, fallen, cells[..(3 + spin.Chance.Next(3))], 'W', SlotReply.WildCell);
    }

    SlotResult Turn(SlotSpin spin, int onceIn)
    {
        var (chance, isFree) = (spin.Chance, spin.Game == SlotGame.Free);
        if (chance.Next(onceIn) > 0)
            return new(SlotMaths.Spin(Sheet, chance, spin.Bet, isFree));
        var fallen = SlotMaths.Fall(Sheet, chance, isFree);
        int[] carps = [.. Enumerable.Range(0, Sheet.Cells).Where(cell => Sheet[fallen.Window[cell]].Letter is 'F' or 'G' or 'I')];
        if (carps.Length < 3)
            return new(SlotMaths.Spin(Sheet, chance, spin.Bet, isFree));
        return Change(spin, fallen, carps, "DHL"[chance.Weighted(1, 3, 5)], SlotReply.Becomes | (carps.Length >= Swarm ? Announced : 0));
    }

    SlotResult Change(SlotSpin spin, SlotOutcome fallen, int[] cells, char symbol, int mark) =>
        SlotMaths.Change(fallen, cells.ToDictionary(static cell => cell, _ => Sheet.NumberOf(symbol)), mark, script =>
            SlotMaths.Pay(Sheet, script, spin.Bet, spin.Game == SlotGame.Free ? Sheet.FreeMultiplier : 1)
        );

    static int Marks(SlotResult result, int mark) =>
        result.Scripts.Length < 2 ? 0 : result.Scripts[0].Scheme.Count(word => (word & mark) != 0);
}
