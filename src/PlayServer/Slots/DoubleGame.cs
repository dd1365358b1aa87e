using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Double or nothing: the player stakes his last win on one of two colours, or on few points, seven or many of two
/// dice.
/// </summary>
static class DoubleGame
{
    const int Colours = 2,
        MostInARow = 5,
        Few = 0,
        Seven = 1,
        Many = 2,
        Remembered = 10;

    /// <param name="Times">How often the stake comes back.</param>
    public readonly record struct Thrown(int[] Dice, int Drawn, int Times);

    /// <summary>What was drawn for a player in his last games, the oldest first.</summary>
    sealed record Past : IKept
    {
        public static string KeptAs => "DoubleGame.Past";

        public int[] Drawn { get; init; } = [];
    }

    public static int[] PastOf(Turn turn, string uid, string gameId) => turn.Store.Load<Past>($"{uid}/{gameId}").Drawn;

    public static bool MayPlay(SlotSheet sheet, SlotRoll roll) =>
        sheet.HasDoubleGame && roll.Next == SlotGame.Main && roll.Win > 0 && roll.Doubles < MostInARow;

    /// <summary>The win lies in the wallet already; from there it is staked.</summary>
    public static object Play(Call call, SlotSheet sheet)
    {
        var last = SlotRoll.Of(call, call.Uid, sheet.GameId);
        if (!MayPlay(sheet, last) || !call.Wallet.Pay(last.Win, $"double {sheet.GameId}"))
            return call.Refuse("205.002", "a139");
        var chance = call.Chance($"double {sheet.GameId}");
        var thrown = Throw(sheet, chance, call.Body.Int("selectType"));
        var roll = last with { SpinId = SlotRoll.NewId(call, chance), Win = last.Win * thrown.Times, Doubles = last.Doubles + 1 };
        roll.Keep(call, call.Uid, sheet.GameId);
        call.Wallet.Win(roll.Win, $"double {sheet.GameId}");
        call.Store.Save(
            $"{call.Uid}/{sheet.GameId}",
            new Past { Drawn = [.. PastOf(call, call.Uid, sheet.GameId).Append(thrown.Drawn).TakeLast(Remembered)] }
        );
        return new { spinData = Describe(sheet, roll, last.Win, thrown), playerData = Levels.Describe(call, null) };
    }

    /// <param name="choice">What the player has staked his win on.</param>
    public static Thrown Throw(SlotSheet sheet, Random chance, int choice)
    {
        int[] dice = sheet.HasDice ? [chance.Next(6), chance.Next(6)] : [];
        var drawn = sheet.HasDice ? PointsOf(dice) : chance.Next(Colours);
        return new(
            dice,
            drawn,
            drawn != choice ? 0
                : !sheet.HasDice ? 2
                : drawn == Seven ? 6
                : dice[0] == dice[1] ? 4
                : 2
        );
    }

    public static object Describe(SlotSheet sheet, SlotRoll roll, long staked, Thrown thrown) =>
        new
        {
            spinId = roll.SpinId,
            randType = "dg",
            bet = staked,
            win = roll.Win,
            type = thrown.Drawn,
            result = thrown.Times > 0 ? 1 : 0,
            rate = thrown.Times,
            current_dice = thrown.Dice,
            canDoubleGame = MayPlay(sheet, roll),
        };

    /// <param name="dice">Their faces, counted from 0.</param>
    static int PointsOf(int[] dice) =>
        (dice.Sum() + 2) switch
        {
            < 7 => Few,
            7 => Seven,
            _ => Many,
        };
}
