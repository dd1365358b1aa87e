using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What each game can be told to bring, as the developers' panels list it.</summary>
static class TestLists
{
    public const string Folder = "/tools/lists/";

    [Page(Folder, IsForTools = true)]
    static Page? Give(Call call) => Games.Find(Path.GetFileNameWithoutExtension(call.Name)) switch
    {
        SlotSheet slot => Page.OfJson(OfSlot(call, slot)),
        MachineSheet machine => Page.OfJson(new { mg = MachineRules.Of(machine).Wishes.Select(Wish) }),
        TableSheet table => Page.OfJson(OfTable(table)),
        _ => null,
    };

    static object OfSlot(Turn turn, SlotSheet sheet)
    {
        string[] wishes = [.. SlotRules.Of(sheet).Moments.Keys, .. sheet.SharesJackpots ? [SharedJackpot.Wish] : Array.Empty<string>()];
        return new
        {
            script = new[] { new { memo = "one after the other", debug_key = "script", list = wishes.Select(Wish) } },
            mg = wishes.Select(Wish),
            fg = FreeWindows(sheet).Select(static found => new { memo = found.Name, debug_key = found.Name, freeRoll = found.Window }),
            bg = Rounds(turn, sheet).Select(static round => new { memo = string.Join(", ", round.Select(static told => $"{told.Key} {told.Value}")), round }),
        };
    }

    static object OfTable(TableSheet sheet) => new
    {
        game = TableRules.Of(sheet.Id).Moments.Keys.Select(static moment => new { memo = moment, debug_key = moment, game = new { wish = moment } }),
        jp = sheet.Jackpots == JackpotFamily.None ? [] : new[] { new { memo = TableJackpot.Wish, debug_key = TableJackpot.Wish, jp = new[] { 1, 0, 0, 0, 0, 0 } } },
    };

    static object Wish(string moment) => new { memo = moment, debug_key = moment, wish = moment };

    /// <summary>How the round may end that a player has before him now, by what it tells first of all.</summary>
    static IEnumerable<Dictionary<string, JsonElement>> Rounds(Turn turn, SlotSheet sheet)
    {
        const int draws = 2000;
        var roll = turn.Store.All<string>($"SELECT uid FROM seat WHERE gameId = {sheet.Id} AND uid IS NOT NULL").Select(uid => SlotRoll.Of(turn, uid, sheet.Id)).FirstOrDefault(static roll => roll.Next == SlotGame.Bonus);
        if (roll is null) return [];
        return Enumerable.Range(0, draws).Select(seed => SlotRules.Of(sheet).Play(roll.Spin(roll.Bet, new Random(seed), selectItem: 0)))
            .OrderBy(static result => result.Win).Select(static result => TellsFirst(JsonSerializer.SerializeToElement(result.Round, Json.Options)))
            .Where(static told => told.Count > 0).DistinctBy(static told => string.Join(' ', told.Values)).ToArray();
    }

    static Dictionary<string, JsonElement> TellsFirst(JsonElement round) => round.EnumerateObject()
        .Where(static told => told.Name is "result" or "multi" or "win" && told.Value.ValueKind == JsonValueKind.Number).ToDictionary(static told => told.Name, static told => told.Value);

    /// <summary>Free games know no wishes, but any window can be ordered for them.</summary>
    static IEnumerable<(string Name, int[] Window)> FreeWindows(SlotSheet sheet)
    {
        const int bet = 100, most = 20_000;
        var chance = new Random(int.Parse(sheet.Id));
        SlotOutcome[] seen = [.. Enumerable.Range(0, most).Select(_ => SlotMaths.Pay(sheet, SlotMaths.Fall(sheet, chance, isFree: true), bet, 1))];
        (string, Func<SlotOutcome, bool>)[] kinds =
        [
            ("nothing", static fallen => fallen is { Win: 0, FreeGames: 0 }), ("win", static fallen => fallen is { Win: > 0, FreeGames: 0 }),
            ("more games", static fallen => fallen.FreeGames > 0),
        ];
        foreach (var (name, isSuch) in kinds)
            if (Array.Find(seen, fallen => isSuch(fallen)) is { } found) yield return (name, found.Window);
        if (seen.Where(static fallen => fallen.FreeGames == 0).MaxBy(static fallen => fallen.Win) is { Win: > 0 } best) yield return ("great win", best.Window);
    }
}
