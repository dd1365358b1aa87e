using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// What developers have the slot machines bring from now on: a moment that can be wished for, the very window, or a round
/// that tells what they want to see. It holds until they order something else, or nothing.
/// </summary>
sealed class SpinOrders
{
    /// <summary>Rules may show something else where they like; then they are asked again.</summary>
    const int MostTries = 10_000;

    string _gameId = "";
    SlotGame _game;
    int[] _window = [];
    Func<SlotResult, bool>? _isGranted;

    [Post("/hacker/slot/result", IsForTools = true)]
    static object? Order(Call call)
    {
        var (orders, ordered, wish) = (call.House.Of<SpinOrders>(), call.Body.Map("input"), call.Body.Map("input").Text("wish"));
        var sheet = SlotSheets.Find(Seats.Of(call, call.Uid)?.GameId ?? "");
        (orders._gameId, orders._game) = (sheet?.Id ?? "", call.Body.Text("game") switch { SlotRoll.Free => SlotGame.Free, SlotRoll.Bonus => SlotGame.Bonus, _ => SlotGame.Main });
        (orders._window, orders._isGranted) = ([], null);
        // What was wished for spins comes again after the free games.
        if (wish.Length == 0 || orders._game != SlotGame.Free) call.House.Wish = wish.Length > 0 ? wish : null;
        if (sheet is null) return null;
        if (orders._game == SlotGame.Free) orders._isGranted = SlotRules.Of(sheet).Moments.GetValueOrDefault(wish);
        if (ordered.Values("round") is { } round) orders._isGranted = OfRound(round.Clone());
        if (ordered.Texts("roll") is not { Length: > 0 } roll) return null;
        int[] window = [.. roll.Select(static symbol => int.TryParse(symbol, out var number) ? number : 0)];
        (orders._window, orders._isGranted) = (window, result => result.Scripts is [var first, ..] && first.Window.AsSpan().SequenceEqual(window));
        var isOne = window.Length == sheet.Cells && Array.TrueForAll(window, number => number > 0 && number <= sheet.Symbols.Length);
        if (isOne && Play(call, SlotRules.Of(sheet), new(orders._game, sheet.Bets[0], new Random(0))) is not null) return null;
        (orders._window, orders._isGranted) = ([], null);
        return call.Refuse("202.003", "tools.noWindow");
    }

    /// <summary>
    /// Nothing where nothing is ordered, or where this title can't bring it. One that always lays something over its window
    /// comes as near as it can.
    /// </summary>
    public static SlotResult? Play(Turn turn, SlotRules rules, SlotSpin spin)
    {
        var orders = turn.House.Of<SpinOrders>();
        if (orders._isGranted is null || (orders._gameId, orders._game) != (rules.Sheet.Id, spin.Game)) return null;
        SlotResult? nearest = null;
        for (var tries = 0; tries < MostTries; tries++)
        {
            var chance = orders._window.Length > 0 ? new OrderedChance(spin.Chance.Next(), orders._window) : spin.Chance;
            var result = rules.Play(spin with { Chance = chance });
            if (orders._isGranted(result)) return result;
            if (chance is OrderedChance { IsTaken: true }) nearest = result;
        }

        return nearest;
    }

    /// <summary>Whatever the order tells of the round, the round tells, too.</summary>
    static Func<SlotResult, bool> OfRound(JsonElement wanted) => result =>
    {
        if (result.Round is null) return false;
        var told = JsonSerializer.SerializeToElement(result.Round, Json.Options);
        return wanted.EnumerateObject().All(field => told.TryGetProperty(field.Name, out var value) && JsonElement.DeepEquals(value, field.Value));
    };
}
