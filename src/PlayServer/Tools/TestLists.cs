/*
 * Answers a developers' panel with a JSON list of what one game can be told to bring. Give finds
 * the game by the requested name and hands its sheet to the builder for its kind, while fish games
 * are listed on the spot. Wishes come from the rules' own tables, and SpinOrders looks up a wish
 * for free games in the same Moments table, so the names have to agree. For slots, DrawNext plays
 * trial rounds to see what the coming free or bonus game can bring.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What each game can be told to bring, as the developers' panels list it.</summary>
static class TestLists
{
    const string Folder = "/tools/lists/";

    /// <summary>
    /// The last part of the name, without its extension, is the game's id; an id that fits no
    /// listed kind gives null. Fish games list just the weapons with a share above 0, then the
    /// drop.
    /// </summary>
    [Page(Folder, IsForTools = true)]
    static Page? Give(Call call) =>
        Games.Find(Path.GetFileNameWithoutExtension(call.Name)) switch
        {
            SlotSheet slot => Page.OfJson(OfSlot(call, slot)),
            MachineSheet machine => Page.OfJson(OfMachine(machine)),
            TableSheet table => Page.OfJson(OfTable(table)),
            FishGame => Page.OfJson(
                new
                {
                    mg = FishWeapons
                        .All.Where(static weapon => weapon.Share > 0)
                        .Select(static weapon => Wish(weapon.Name))
                        .Append(Wish(FishOdds.DropWish)),
                }
            ),
            _ => null,
        };

    /// <summary>A spin can be anything that its title knows; what may come in free games and bonus games depends on where the player stands.</summary>
    static object OfSlot(Turn turn, SlotSheet sheet)
    {
        // Drawn once for both fg and bg. With nobody before a free or bonus game it is empty, and
        // so are both lists.
        var (moments, next) = (SlotRules.Of(sheet).Moments, DrawNext(turn, sheet));
        // Jackpot wishes join script and mg only; fg tests each moment against drawn results, so
        // it goes through the moments alone.
        string[] wishes = [.. moments.Keys, .. sheet.SharesJackpots ? SharedJackpot.Wishes : []];
        return new
        {
            script = new[]
            {
                new
                {
                    memo = "one after the other",
                    debug_key = "script",
                    list = wishes.Select(Wish),
                },
            },
            mg = wishes.Select(Wish),
            fg = moments
                .Where(moment => Array.Exists(next, result => result.Scripts.Length > 0 && moment.Value(result)))
                .Select(static moment => Wish(moment.Key)),
            bg = next.Where(static result => result.Round is not null)
                .OrderBy(static result => result.Win)
                .Select(TellsFirst)
                .Where(static told => told.Count > 0)
                .DistinctBy(static told => string.Join(' ', told.Values))
                .Select(static round => new { memo = string.Join(", ", round.Select(static told => $"{told.Key} {told.Value}")), round }),
        };
    }

    /// <summary>A game that a player has to himself lists its plays by their flags.</summary>
    static object OfMachine(MachineSheet machine)
    {
        var wishes = MachineRules.Of(machine).Wishes;
        return new
        {
            mg = wishes.Select(Wish),
            play = wishes.Select(static wish => new
            {
                memo = wish,
                bg_flag = wish,
                wish,
            }),
        };
    }

    /// <summary>
    /// A table without a jackpot family still gets jp, as an empty list.
    /// </summary>
    static object OfTable(TableSheet sheet) =>
        new
        {
            game = TableRules
                .Of(sheet.Id)
                .Moments.Keys.Select(static moment => new
                {
                    memo = moment,
                    debug_key = moment,
                    game = new { wish = moment },
                }),
            jp = sheet.Jackpots == JackpotFamily.None
                ? []
                : new[]
                {
                    new
                    {
                        memo = TableJackpot.Wish,
                        debug_key = TableJackpot.Wish,
                        jp = new[] { 1, 0, 0, 0, 0, 0 },
                    },
                },
        };

    static object Wish(string moment) =>
        new
        {
            memo = moment,
            debug_key = moment,
            wish = moment,
        };

    /// <summary>How the game may end that somebody has before him now; nothing where that is a spin, or a choice.</summary>
    static SlotResult[] DrawNext(Turn turn, SlotSheet sheet)
    {
        // Seeds run from 0 to 1999, so chance starts alike at each request. A moment too rare to
        // turn up in these draws is missing from fg.
        const int draws = 2000;
        // Looks through everyone seated at this game, not just the caller, and stops at the first
        // whose next game is free or bonus.
        var roll = turn
            .Store.All<string>($"SELECT uid FROM seat WHERE gameId = {sheet.Id} AND uid IS NOT NULL")
            .Select(uid => SlotRoll.Of(turn, uid, sheet.Id))
            .FirstOrDefault(static roll => roll.Next is SlotGame.Free or SlotGame.Bonus);
        return roll is null
            ? []
            :
            [
                .. Enumerable
                    .Range(0, draws)
                    .Select(seed => SlotRules.Of(sheet).Play(roll.Spin(roll.Bet, new Random(seed), selectItem: 0))),
            ];
    }

    /// <summary>
    /// Needs a result with a round, since null has no fields to enumerate; OfSlot filters those out
    /// first. A round with result 3, win 50 and a text field keeps result and win. SpinOrders
    /// compares such fields with a round written by the same Json.Options, so names and values must
    /// stay as they are serialized.
    /// </summary>
    static Dictionary<string, JsonElement> TellsFirst(SlotResult result) =>
        JsonSerializer
            .SerializeToElement(result.Round, Json.Options)
            .EnumerateObject()
            .Where(static told => told.Name is "result" or "multi" or "win" && told.Value.ValueKind == JsonValueKind.Number)
            .ToDictionary(static told => told.Name, static told => told.Value);
}
