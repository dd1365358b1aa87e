using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What developers want to see at a fish machine.</summary>
static class FishOrders
{
    /// <summary>A fish that dies at once, as which kind, and the weapon that it leaves.</summary>
    public static void Take(Turn turn, FishTable table, FishSeat seat, string fishId, Fields wish)
    {
        if (!turn.House.Options.HasTools || wish.Text("action") != "dead" || table.Fish.GetValueOrDefault(fishId) is not { } fish)
            return;
        var kind = FishKinds.Find(wish.Text("fishType")) ?? fish.Kind;
        table.Fish[fishId] = new SeaFish(fishId, kind, fish.Order, fish.Group) { IsDoomed = true };
        var weapons = wish.Flag("event") ? Array.FindAll(FishWeapons.All, static weapon => weapon.Share > 0) : [];
        if ((weapons.Length > 0 ? weapons[turn.Chance("fish").Next(weapons.Length)] : FishWeapons.Find(wish.Text("feature"))) is { } weapon)
            seat.Purse.Owed.Add(new(weapon.Spec, table.BetOf(seat)));
    }

    /// <summary>A pearl hunt begins, whichever time it is.</summary>
    [Said("start_activity", IsForTools = true)]
    static object? Hunt(Call call)
    {
        var (table, now) = (FishTables.Of(call).Table, FishShots.Now(call));
        table.HuntUntil = now + FishTreasure.HuntSeconds;
        // Otherwise the games look for a hunt only on the way to another sea.
        call.Say(table.Topic, "director_init", FishShoals.Describe(table, table.Groups.Values, now));
        return null;
    }

    /// <summary>Adds to what a seat has gathered for its weapon.</summary>
    [Post("/api/hacker/addPlayerRebateInfo", IsForTools = true, IsOpen = true)]
    static object? Gather(Call call)
    {
        var (id, chair) = (call.Body.Int("tableId"), call.Body.Int("seatNumber"));
        if (
            call.House.Of<FishTables>().Awake.FirstOrDefault(table => table.Id == id) is not { } table
            || Array.Find(table.Seats, seat => seat?.Chair == chair) is not { IsGuest: false } seat
        )
            return call.Refuse("5501.002", "fishgame0002");
        seat.Purse.Rebate = Math.Max(0, seat.Purse.Rebate + call.Body.Int("value"));
        return new { rebateInfo = FishShots.RebateOf(table, seat) };
    }
}
