using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// A jumping bean leads into the pantry. The spin says how many turns there are; the player chooses where: three boxes,
/// five doors, or seven cloths. The last turn ends it.
/// </summary>
sealed class VorRishPantryRules : SlotRules<VorRishPantryRules.Raid>
{
    /// <summary>How many turns a bean brings, from the third on, and how often.</summary>
    static readonly int[] Turns = [5, 6, 5, 3, 2];

    const int FewestTurns = 3,
        BeanOnceIn = 105,
        BeanReel = 2;

    /// <summary>
    /// What a turn brings, in tenths of the bet. In a box every turn brings something; elsewhere the last one doesn't,
    /// and the others bring more.
    /// </summary>
    static readonly int[] Weights = [30, 28, 20, 14, 6, 2],
        BoxTenths = [10, 15, 20, 40, 80, 200],
        OtherTenths = [15, 20, 30, 50, 100, 240];

    /// <param name="Turns">All of them.</param>
    /// <param name="Taken">What was picked, one for each turn.</param>
    public sealed record Raid(int Turns, int[] Taken, long Won)
    {
        public Raid()
            : this(0, [], 0) { }
    }

    public override SlotSheet Sheet => VorRishPantrySheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(VorRishPantrySheet.Sheet))
        {
            ["bean"] = static result => result.Choices.Length > 0,
            ["bean and a win"] = static result => result is { Choices.Length: > 0, Win: > 0 },
            ["seven turns"] = static result => result.Choices.Length > 0 && ((int[])result.Scripts[0].Sp["rounds"])[0] == 7,
        };

    public override long PriceAgain(SlotSpin spin, SlotResult result) =>
        result.Round is Dictionary<string, object> round ? (long)round["total_win"] - (long)round["won_before"] : 0;

    protected override SlotResult Play(SlotSpin spin, Raid raid) =>
        spin.Game switch
        {
            SlotGame.Choice => new() { RoundsLeft = raid.Turns },
            SlotGame.Bonus => Take(spin, raid),
            _ => Spin(spin),
        };

    SlotResult Spin(SlotSpin spin)
    {
        var (chance, isFree) = (spin.Chance, spin.Game == SlotGame.Free);
        if (isFree || chance.Next(BeanOnceIn) > 0)
            return new(SlotMaths.Spin(Sheet, chance, spin.Bet, isFree));
        SlotOutcome paid;
        var bean = chance.Next(Sheet.Rows) * Sheet.Reels + BeanReel;
        // The light is still needed for the way up: no candles go out.
        do paid = SlotMaths.Pay(
            Sheet,
            SlotMaths.Put(SlotMaths.Fall(Sheet, chance, isFree: false), [bean], Sheet.NumberOf('B')),
            spin.Bet,
            1
        );
        while (paid.FreeGames > 0);
        var turns = FewestTurns + chance.Weighted(Turns);
        return new(
            paid with
            {
                Features = [new(SlotSheet.BonusGameFeature, turns, [bean]), .. paid.Features],
                Sp = new() { ["rounds"] = new[] { turns } },
            }
        )
        {
            Choices = [.. VorRishPantrySheet.Items.Select(static items => new { items })],
            Memory = new Raid(turns, [], 0),
        };
    }

    SlotResult Take(SlotSpin spin, Raid raid)
    {
        var (stage, items, turn) = (spin.SelectType, VorRishPantrySheet.Items[spin.SelectType], raid.Taken.Length + 1);
        var isLast = turn == raid.Turns;
        // Whoever has taken all cloths has taken the last one, too.
        var brings = !isLast || stage == VorRishPantrySheet.Boxes || (stage == VorRishPantrySheet.Cloths && turn == items);
        var win = brings ? (stage == VorRishPantrySheet.Boxes ? BoxTenths : OtherTenths)[spin.Chance.Weighted(Weights)] * spin.Bet / 10 : 0;
        int[] taken = [.. raid.Taken, spin.SelectItem >= 0 && spin.SelectItem < items ? spin.SelectItem : 0];
        return new()
        {
            Round = new Dictionary<string, object>
            {
                ["id"] = taken[^1],
                ["win"] = win,
                ["total_win"] = raid.Won + win,
                ["won_before"] = raid.Won,
                ["exit"] = isLast ? 1 : 0,
                ["next"] = isLast ? 0 : 1,
                ["times"] = raid.Turns - turn,
            },
            RoundWin = win,
            RoundsLeft = raid.Turns - turn,
            Memory = raid with { Taken = taken, Won = raid.Won + win },
            Record = new
            {
                rounds = Enumerable.Repeat(raid.Turns - turn, items),
                selectedItemList = Enumerable.Range(0, items).Select(item => taken.Contains(item) ? 1 : 0),
            },
        };
    }
}
