/*
 * Carries out developers' orders on a player's phone, purchases, level, currencies, vouchers,
 * credit and VIP points, and starts or announces heart time. Nearly all of it goes by the caller's
 * uid; only freeing a phone goes by the number. Currencies pass through Change, which turns a
 * signed difference into a gift to the wallet or a withdrawal from it. Update makes its changes
 * one after the other and then answers with what Describe reads.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Lets developers change what their own player has, and call for heart time.</summary>
static class TestPurse
{
    const string VipPoints = "vipPointMonth:";

    [Post("/hacker/player/telUnbind", IsForTools = true)]
    static object? FreePhone(Call call)
    {
        // The number decides, not the caller, so this clears it from whichever player holds it.
        var phone = call.Body.Text("tel");
        call.Store.Run($"UPDATE player SET phone = NULL WHERE phone = {phone}");
        return null;
    }

    [Post("/hacker/player/unbindTel", IsForTools = true)]
    static object? ForgetPhone(Call call)
    {
        call.Store.Run($"UPDATE player SET phone = NULL WHERE uid = {call.Uid}");
        return null;
    }

    /// <summary>The next purchase counts as the first again.</summary>
    [Post("/hacker/player/resetFirstBilling", IsForTools = true)]
    static object? ForgetPurchases(Call call)
    {
        SetPaid(call, isPaid: false);
        return null;
    }

    [Post("/hacker/heartTime/start", IsForTools = true)]
    static object? CallHeartTime(Call call)
    {
        var (gameId, room) = (call.Body.Text("gameId"), call.Body.Int("room"));
        // Without a game the one whose heart time it is now is taken, and it has to pass the same
        // check below.
        if (gameId.Length == 0)
            gameId = Seasons.HeartTimeOf(call.Now).GameId;
        // The room is an index into Rooms.All, so it must lie from 0 to one less than its length;
        // the game must be a known slot outside the islands.
        if (SlotSheets.Find(gameId) is not { IsOnIslands: false } || room < 0 || room >= Rooms.All.Length)
            return call.Refuse("034.013", "a178");
        HeartTimes.CallFor(call, gameId, room);
        return null;
    }

    /// <summary>Tells everybody now, and not at the next round of the clock.</summary>
    [Post("/schedule/heartTime", IsForTools = true)]
    static object? TellHeartTime(Call call)
    {
        HeartTimes.Tell(call);
        return null;
    }

    [Post("/hacker/asset/updatePlayerExtra", IsForTools = true)]
    static object? SetKeys(Call call)
    {
        // The body tells the count wanted, but Change takes a difference: 5 wanted with 2 held
        // gives 3 more, with 8 held it takes 3.
        Change(call, Currency.PetCollectionKey, call.Body.Map("update").Int("petCollectionKey") - call.Wallet[Currency.PetCollectionKey]);
        return null;
    }

    [Post("/hacker/asset/update", IsForTools = true)]
    static object Update(Call call)
    {
        // Values in incData are added to what the player has; those in setData replace it, and
        // only where they are present.
        var (more, now) = (call.Body.Map("incData"), call.Body.Map("setData"));
        // Amount drops the fraction, so "2.9" adds 2, and text that is no number adds 0.
        Change(call, Currency.Chip, Amount(more, "chip"));
        Change(call, Currency.Gold, Amount(more, "gold"));
        Change(call, Currency.Diamond, Amount(more, "diamond"));
        var player = call.Player;
        // Level 5 with lv -9 ends at 1, not below.
        var level = Math.Max(1, player.Level + (int)Amount(more, "lv"));
        // Measured by the new level, so that experience stays short of ExpAt for it. Without lvExp
        // the old experience is kept, even if the level changes.
        var exp = now.Has("lvExp") ? Math.Clamp(now.Int("lvExp"), 0, Player.ExpAt(level) - 1) : player.Exp;
        call.Store.Run($"UPDATE player SET level = {level}, exp = {exp} WHERE uid = {call.Uid}");
        foreach (var voucher in more.Maps("freeSpinSet"))
        {
            var (room, gameId, spins) = (voucher.Int("room"), voucher.Text("gameId"), voucher.Int("spin"));
            // A voucher without spins or for an unknown slot is passed over, and the others are
            // still given.
            if (spins > 0 && SlotSheets.Find(gameId) is not null)
                Vouchers.Give(call, call.Uid, new(room, gameId, voucher.Text("bet"), spins, spins));
        }

        // Y marks the player as having paid, any other text as not; without the field nothing
        // changes.
        if (now.Has("paid"))
            SetPaid(call, now.Text("paid") == "Y");
        if (now.Has("credit"))
            call.Store.Save(call.Uid, new GivenCredit { Amount = now.Int("credit") });
        // All months write the same points, so the latest month present decides: m3Buy 100 and
        // m7Buy 500 leave 500.
        for (var month = 1; month <= 12; month++)
            if (now.Has($"{VipPoints}m{month}Buy"))
                SetVip(call, Math.Max(0, now.Int($"{VipPoints}m{month}Buy")));
        return new { playerInfo = Describe(call) };
    }

    static object Describe(Call call)
    {
        var (player, wallet) = (call.Player, call.Wallet);
        return new
        {
            lv = player.Level,
            lvExp = player.Exp,
            vip = player.Vip,
            vipExp = player.VipExp,
            gold = wallet[Currency.Gold],
            chip = wallet[Currency.Chip],
            diamond = wallet[Currency.Diamond],
            credit = call.Store.Load<GivenCredit>(call.Uid).Amount,
        };
    }

    /// <summary>Nobody has less than nothing.</summary>
    static void Change(Call call, Currency currency, long change)
    {
        // Taking stops at what is held: a change of -50 with 30 in the wallet takes 30 and leaves
        // 0.
        if (change >= 0)
            call.Wallet.Give(currency, change, "tools");
        else
            call.Wallet.Take(currency, Math.Min(-change, call.Wallet[currency]), "tools");
    }

    static void SetPaid(Call call, bool isPaid) => call.Store.Run($"UPDATE player SET paid = {isPaid} WHERE uid = {call.Uid}");

    /// <summary>
    /// Points and the level that follows from them are written in one statement, so that they can't
    /// drift apart.
    /// </summary>
    static void SetVip(Call call, int points) =>
        call.Store.Run($"UPDATE player SET vipExp = {points}, vip = {Vip.LevelAt(points)} WHERE uid = {call.Uid}");

    /// <summary>The game sends amounts as decimal numbers.</summary>
    static long Amount(Fields from, string name) =>
        double.TryParse(from.Text(name), System.Globalization.CultureInfo.InvariantCulture, out var amount)
            ? (long)Math.Clamp(amount, -1e15, 1e15)
            : 0;
}

/// <summary>Only developers give any.</summary>
sealed record GivenCredit : IKept
{
    public static string KeptAs => "GivenCredit";

    /// <summary>
    /// Update sets this outright from setData instead of adding to it.
    /// </summary>
    public int Amount { get; init; }
}
