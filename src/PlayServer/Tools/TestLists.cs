using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What each game can be told to bring, as the developers' panels list it.</summary>
static class TestLists
{
    public const string Folder = "/tools/lists/";

    [Page(Folder, IsForTools = true)]
    static Page? Give(Call call) => Games.Find(Path.GetFileNameWithoutExtension(call.Name)) switch
    {
        SlotSheet slot => Page.OfJson(OfSlot(slot)),
        MachineSheet machine => Page.OfJson(new { mg = MachineRules.Of(machine).Wishes.Select(Wish) }),
        TableSheet table => Page.OfJson(OfTable(table)),
        _ => null,
    };

    static object OfSlot(SlotSheet sheet)
    {
        string[] wishes = [.. SlotRules.Of(sheet).Moments.Keys, .. sheet.SharesJackpots ? [SharedJackpot.Wish] : Array.Empty<string>()];
        return new
        {
            script = new[] { new { memo = "one after the other", debug_key = "script", list = wishes.Select(Wish) } },
            mg = wishes.Select(Wish),
            fg = FreeWindows(sheet).Select(static found => new { memo = found.Name, debug_key = found.Name, freeRoll = found.Window }),
        };
    }

    static object OfTable(TableSheet sheet) => new
    {
        game = TableRules.Of(sheet.Id).Moments.Keys.Select(static moment => new { memo = moment, debug_key = moment, game = new { wish = moment } }),
        jp = sheet.Jackpots == JackpotFamily.None ? [] : new[] { new { memo = TableJackpot.Wish, debug_key = TableJackpot.Wish, jp = new[] { 1, 0, 0, 0, 0, 0 } } },
    };

    static object Wish(string moment) => new { memo = moment, debug_key = moment, wish = moment };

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
