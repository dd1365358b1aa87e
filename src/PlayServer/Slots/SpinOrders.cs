using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// What developers have the slot machines bring from now on: a moment that can be wished for, the very window, or a round
/// that tells what they want to see. Spins, free games and bonus games each have an order of their own. It holds for their own
/// player, until they order something else, or nothing.
/// </summary>
sealed class SpinOrders
{
    /// <param name="Window">What the first reels show, with 0 for what chance decides; empty where nothing of it is settled.</param>
    sealed record Wanted(int[] Window, Func<SlotResult, bool> IsGranted);

    /// <summary>Rules may show something else where they like; then they are asked again.</summary>
    const int MostTries = 10_000;

    readonly Dictionary<(string Uid, string GameId, SlotGame Game), Wanted> _orders = [];

    /// <summary>Machines without reels know themselves what they read there.</summary>
    readonly Dictionary<(string Uid, string GameId), Fields> _others = [];

    [Post("/hacker/slot/result", IsForTools = true)]
    static object? Order(Call call)
    {
        var (orders, others, gameId) = (
            call.House.Of<SpinOrders>()._orders,
            call.House.Of<SpinOrders>()._others,
            Seats.Of(call, call.Uid)?.GameId ?? ""
        );
        if (call.Body.Values("input") is not { } told)
        {
            orders.Clear();
            others.Clear();
            call.House.Wish = null;
            return null;
        }

        var (input, game) = (
            new Fields(told.Clone()), // the order outlives its call
            call.Body.Text("game") switch
            {
                SlotRoll.Free => SlotGame.Free,
                SlotRoll.Bonus => SlotGame.Bonus,
                _ => SlotGame.Main,
            }
        );
        var wish = input.Text("wish");
        if (game == SlotGame.Main)
            call.House.Wish = wish.Length > 0 ? wish : null;
        if (SlotSheets.Find(gameId) is not { } sheet)
        {
            others[(call.Uid, gameId)] = input;
            return null;
        }

        var place = (call.Uid, sheet.Id, game);
        orders.Remove(place);
        if (Read(input, wish, game, SlotRules.Of(sheet)) is not { } wanted)
            return null;
        orders[place] = wanted;
        if (
            wanted.Window.Length == 0
            // Some free games are played by what was chosen before them.
            || IsOne(wanted.Window, sheet)
                && Play(call, SlotRules.Of(sheet), new(game, sheet.Bets[0], new Random(0)) { SelectType = 0 }) is not null
        )
            return null;
        orders.Clear();
        return call.Refuse("202.003", "tools.noWindow");
    }

    /// <summary>
    /// Nothing where nothing is ordered, or where this title can't bring it. One that always lays something over its window
    /// comes as near as it can.
    /// </summary>
    public static SlotResult? Play(Call call, SlotRules rules, SlotSpin spin)
    {
        return call.House.Of<SpinOrders>()._orders.TryGetValue((call.Uid, rules.Sheet.Id, spin.Game), out var wanted)
            ? Play(wanted, rules, spin)
            : null;
    }

    /// <summary>Plays without a house, where the order comes with the question itself. Without one chance decides.</summary>
    public static SlotResult Play(Fields input, SlotRules rules, SlotSpin spin)
    {
        var wish = input.Text("wish");
        return (Read(input, wish, spin.Game, rules) is { } wanted ? Play(wanted, rules, spin) : null)
            ?? rules.Play(spin, wish.Length > 0 ? wish : null, out _);
    }

    static SlotResult? Play(Wanted wanted, SlotRules rules, SlotSpin spin)
    {
        SlotResult? nearest = null;
        for (var tries = 0; tries < MostTries; tries++)
        {
            var chance = wanted.Window.Length > 0 ? new OrderedChance(spin.Chance.Next(), wanted.Window) : spin.Chance;
            var result = rules.Play(spin with { Chance = chance });
            if (wanted.IsGranted(result))
                return result;
            if (chance is OrderedChance { IsTaken: true })
                nearest = result;
        }

        return nearest;
    }

    public static Fields Of(Call call, string gameId) =>
        call.House.Of<SpinOrders>()._others.GetValueOrDefault((call.Uid, gameId), Fields.None);

    /// <summary>What is wished for spins, the house knows already.</summary>
    static Wanted? Read(Fields input, string wish, SlotGame game, SlotRules rules)
    {
        if (input.Texts("roll") is { Length: > 0 } roll)
        {
            int[] window = [.. roll.Select(static symbol => int.TryParse(symbol, out var number) ? number : 0)];
            var beside = ShortForm(input);
            return new(window, result =>
                result.Scripts is [var first, ..]
                && first.Window.Length == window.Length
                && first.Window.Zip(window).All(static cell => cell.Second == 0 || cell.First == cell.Second)
                && rules.Follows(result, input)
                && rules.Follows(result, beside)
            );
        }

        if (RowsOf(input, rules.Sheet) is { } rows)
            return new(rows, result =>
                result.Scripts is [var first, ..]
                && first.Window.Length == rows.Length
                && first.Window.Zip(rows).All(static cell => cell.Second == 0 || cell.First == cell.Second)
                && rules.Moments.GetValueOrDefault(wish)?.Invoke(result) != false
            );
        if (input.Values("round") is { } round)
            return new([], OfRound(round.Clone()));
        // Rounds of a bonus game have no window in which a moment could be seen.
        return game == SlotGame.Free && rules.Moments.GetValueOrDefault(wish) is { } isGranted ? new([], isGranted) : null;
    }

    /// <summary>Some panels write what belongs to the window once more by itself, under names of their own.</summary>
    static Fields ShortForm(Fields input)
    {
        var form = input.Map("shortcut_data");
        while (!form.Has("roll") && form.Inner() is { } inner)
            form = inner;
        return form;
    }

    /// <summary>
    /// On which row of each reel a bonus symbol is to lie, and on which a scatter; nothing where no reel has one. Engines are told by
    /// other names than servers.
    /// </summary>
    static int[]? RowsOf(Fields input, SlotSheet sheet)
    {
        var (special, window) = (input.Map("special"), new int[sheet.Cells]);
        if (special.Int("autoBonusRow") + input.Int("auto_bonus_row") > 0)
            foreach (var (reel, row) in Rows("bonusRow", "bonus_row").Take(sheet.Reels).Index())
                Put(reel, row, SymbolKind.Jackpot, SymbolKind.Lucky, SymbolKind.Heart, SymbolKind.Wild);
        var places = Rows("scatterColumn", "scatter_column");
        foreach (var (reel, isWanted) in Rows("autoScatter", "auto_scatter").Take(Math.Min(sheet.Reels, places.Length)).Index())
            if (isWanted > 0)
                Put(reel, places[reel] - 1, SymbolKind.Scatter);
        return Array.Exists(window, static number => number > 0) ? window : null;

        int[] Rows(string served, string local) => [.. special.List<int>(served), .. input.List<int>(local)];

        // A row that this window doesn't have leaves the reel to chance.
        void Put(int reel, int row, params SymbolKind[] kinds)
        {
            var number = kinds
                .Select(kind => Enumerable.Range(1, sheet.Symbols.Length).FirstOrDefault(symbol => sheet[symbol].Kind == kind))
                .FirstOrDefault(static symbol => symbol > 0);
            if (row >= 0 && row < sheet.Rows)
                window[row * sheet.Reels + reel] = number;
        }
    }

    static bool IsOne(int[] window, SlotSheet sheet) =>
        window.Length == sheet.Cells && Array.TrueForAll(window, number => number >= 0 && number <= sheet.Symbols.Length);

    /// <summary>Whatever the order tells of the round, the round tells, too.</summary>
    static Func<SlotResult, bool> OfRound(JsonElement wanted) =>
        result =>
        {
            if (result.Round is null)
                return false;
            return Tells(JsonSerializer.SerializeToElement(result.Round, Json.Options), wanted);
        };

    static bool Tells(JsonElement told, JsonElement wanted) =>
        told.ValueKind == JsonValueKind.Object && wanted.ValueKind == JsonValueKind.Object
            ? wanted.EnumerateObject().All(field => told.TryGetProperty(field.Name, out var value) && Tells(value, field.Value))
            : JsonElement.DeepEquals(told, wanted);
}
