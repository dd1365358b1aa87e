using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Double or nothing: the player stakes his last win on one of two colours.</summary>
static class DoubleGame
{
    const int Colours = 2, MostInARow = 5;

    public static bool MayPlay(SlotSheet sheet, SlotRoll roll) =>
        sheet.HasDoubleGame && !roll.WasFree && roll.Next == SlotGame.Main && roll.Win > 0 && roll.Doubles < MostInARow;

    /// <summary>The win lies in the wallet already; from there it is staked.</summary>
    public static object Play(Call call, SlotSheet sheet)
    {
        var last = SlotRoll.Of(call, call.Uid, sheet.GameId);
        if (!MayPlay(sheet, last) || !call.Wallet.Take(Currency.Chip, last.Win, $"double {sheet.GameId}")) return call.Refuse("205.002", "a139");
        var chance = call.Chance($"double {sheet.GameId}");
        var drawn = chance.Next(Colours);
        var roll = last with { SpinId = SlotRoll.NewId(call, chance), Win = drawn == call.Body.Int("selectType") ? last.Win * 2 : 0, Doubles = last.Doubles + 1 };
        roll.Keep(call, call.Uid, sheet.GameId);
        call.Wallet.Give(Currency.Chip, roll.Win, $"double {sheet.GameId}");
        return new
        {
            spinData = new { spinId = roll.SpinId, randType = "dg", bet = last.Win, win = roll.Win, selectResult = drawn, canDoubleGame = MayPlay(sheet, roll) },
            playerData = Levels.Describe(call, null),
        };
    }
}
