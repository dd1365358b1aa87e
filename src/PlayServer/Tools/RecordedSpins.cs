using System.Text.Json;
using System.Text.Json.Nodes;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Lists of spins for whoever tests machines by playing them without a hand. A made-up player spins them when they are asked
/// for, and nothing of that is kept.
/// </summary>
static class RecordedSpins
{
    const string Folder = "/tools/spins/";

    const int TitlesInSet = 3;

    /// <summary>What a list shows, as far as its title has it.</summary>
    static readonly string[] Moments = ["win", "nothing", "free games"];

    [Page(Folder + "optionList.json", IsForTools = true)]
    static Page ListSets(Call call)
    {
        // A cabinet for mai has no button that spins.
        var titles = Array.FindAll(SlotSheets.All, static sheet => !sheet.IsPaidInMai);
        return Page.OfJson(
            new
            {
                data = titles
                    .Chunk(TitlesInSet)
                    .Select(static set => Describe($"{set[0].Name} – {set[^1].Name}", set))
                    .Append(Describe($"{titles[0].Name} – {titles[^1].Name}", titles)),
            }
        );

        static object Describe(string title, SlotSheet[] set) => new { title, gameId = set.Select(static sheet => sheet.Id) };
    }

    /// <summary>A list is named by its game, and by a room if it is not for the first.</summary>
    [Page(Folder, IsForTools = true)]
    static Page? Give(Call call)
    {
        var name = Path.GetFileNameWithoutExtension(call.Name).Split('_');
        var room = name.Length > 1 && int.TryParse(name[1], out var number) ? number : 0;
        if (SlotSheets.Find(name[0]) is not { } sheet || room < 0 || room >= Rooms.All.Length)
            return null;
        var (wish, granted) = (call.House.Wish, call.House.Granted);
        try
        {
            return Page.OfJson(
                Moments
                    .Where(SlotRules.Of(sheet).Moments.ContainsKey)
                    .SelectMany(moment => call.Rehearse(() => Play(call, sheet, room, moment)))
                    .ToArray()
            );
        }
        finally
        {
            (call.House.Wish, call.House.Granted) = (wish, granted);
        }
    }

    /// <summary>A spin with all free games that it brings. One that asks something of the player is left out.</summary>
    static List<JsonObject> Play(Call call, SlotSheet sheet, int room, string moment)
    {
        var uid = Players.Create(call, Players.Guest);
        foreach (var currency in (Currency[])[Currency.Chip, Currency.Mai])
            call.WalletOf(uid).Give(currency, int.MaxValue, "tools");
        Seats.Take(call, uid, sheet, room, sheet.Machines);
        call.House.Wish = moment;
        var replies = new List<JsonObject>();
        do
        {
            var next = SlotRoll.Of(call, uid, sheet.Id).Next;
            if (next is SlotGame.Bonus or SlotGame.Choice)
                return [];
            var spin = new Call(call.House, sheet.IsClassic ? "game.spin" : "/api/game/slot/play", Ask(sheet, room, next), Fields.None)
            {
                Session = new("", "", uid, "", IsOver: false),
            };
            var answer = Routes.Find("POST", spin.Name)!.Answer(spin);
            if (answer is Refusal)
                return [];
            var reply = JsonSerializer.SerializeToNode(answer, Json.Options)!.AsObject();
            // The wallet of whoever sees it is his own.
            foreach (var own in (string[])["playerData", "player", "freeSpinSet"])
                reply.Remove(own);
            replies.Add(reply);
        } while (SlotRoll.Of(call, uid, sheet.Id).Next != SlotGame.Main);

        return replies;
    }

    static Fields Ask(SlotSheet sheet, int room, SlotGame next) =>
        new(
            JsonSerializer.SerializeToElement(
                new
                {
                    gameId = sheet.Id,
                    bet = sheet.BetsIn(Rooms.All[room])[0],
                    clientGameType = SlotRoll.NameOf(next),
                    useBet = room,
                    subUseBet = 0,
                    select = -1,
                }
            )
        );
}
