using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Now and then divers go down, and each turns a whole column wild before the portholes stop.</summary>
sealed class UlmarroRules : SlotRules
{
    const int OnceIn = 26,
        OnceInFreeGames = 7;

    /// <summary>Where they go: one of them anywhere, two beside the middle, or three side by side.</summary>
    static readonly int[][] Dives =
    [
        [0],
        [1],
        [2],
        [3],
        [4],
        [1, 3],
        [1, 2, 3],
    ];

    public override SlotSheet Sheet => UlmarroSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        field ??= new(base.Moments)
        {
            ["one diver"] = static result => DiversOf(result) == 1,
            ["two divers"] = static result => DiversOf(result) == 2,
            ["three divers"] = static result => DiversOf(result) == 3,
        };

    /// <summary>Developers say how many divers go down.</summary>
    public override bool Follows(SlotResult result, Fields order) =>
        order.Int("wild_type") is var divers && (divers <= 0 || DiversOf(result) == divers);

    public override SlotResult Play(SlotSpin spin)
    {
        var isFree = spin.Game == SlotGame.Free;
        if (spin.Chance.Next(isFree ? OnceInFreeGames : OnceIn) > 0)
            return new(SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, isFree));
        int[] cells = [.. Dives[spin.Chance.Next(Dives.Length)].SelectMany(static reel => SlotMaths.Column(UlmarroSheet.Sheet, reel))];
        var (fallen, wild) = (SlotMaths.Fall(Sheet, spin.Chance, isFree), Sheet.NumberOf('W'));
        int[] window = [.. fallen.Window.Select((symbol, cell) => cells.Contains(cell) ? wild : symbol)];
        return new(
            SlotMaths.Mark(
                SlotMaths.Pay(Sheet, fallen with { Window = window }, spin.Bet, isFree ? Sheet.FreeMultiplier : 1),
                cells,
                SlotReply.WildReel
            )
        );
    }

    static int DiversOf(SlotResult result) => result.Scripts[0].Scheme.Count(static word => (word & SlotReply.WildReel) != 0) / 3;
}
