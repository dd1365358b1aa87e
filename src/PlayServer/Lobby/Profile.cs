/*
 * Gathers a player's state from many other classes into the one answer that the game's scenes
 * read. Show adds seats, rooms, VIP levels and activities around the player's own data, which Of
 * puts together from the player, the wallet, the notices and the free chips. The names of the
 * anonymous members are the names in the answer, so renaming one changes what the game receives.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Lists such as lvBet, giftFee and vipUpgradRule carry no keys: a value's place is its room's or
/// level's place in Rooms.All or VipLevels.All, so reordering those shifts the meaning here. Only
/// assetRatio is keyed, as "room1" for room number 1. Seats come in two kinds, those from
/// Seats.HeldBy under the hold names and those from Seats.Of under the playing names, each asked
/// once for slots, tables and fish.
/// </summary>
static class Profile
{
    /// <summary>All that a scene needs to know of its player. Every number is always there.</summary>
    [Get("/api/me/profile")]
    static object Show(Call call) =>
        new
        {
            data = Of(call),
            littleMaryCd = LittleMary.WaitOf(call, call.Uid),
            gamblingNew = Gambling.IsNew(call),
            lvBet = Rooms.All.Select(static room => room.MinLevel),
            giftFee = VipLevels.All.Select(static level => level.GiftFee),
            vipUpgradRule = VipLevels.All.Select(static level => level.Points),
            assetRatio = Rooms.All.ToDictionary(static room => $"room{room.Number}", static room => room.Ratio),
            holdInfo = Seats.Describe(Seats.HeldBy(call, call.Uid, GameKind.Slot)),
            tableHoldInfo = Seats.Describe(Seats.HeldBy(call, call.Uid, GameKind.Table)),
            fishGameHoldInfo = Seats.Describe(Seats.HeldBy(call, call.Uid, GameKind.Fish)),
            island = IslandHall.OfPlayer(call),
            playingSlotMac = Seats.Describe(Seats.Of(call, call.Uid, GameKind.Slot)),
            playingTable = Seats.Describe(Seats.Of(call, call.Uid, GameKind.Table)),
            playingFishGame = Seats.Describe(Seats.Of(call, call.Uid, GameKind.Fish)),
            activity = Activities.WherePlayerSits(call),
        };

    /// <summary>
    /// Answers for the calling player alone: there is no parameter for another one, and all lookups
    /// go by the call's own player.
    /// </summary>
    static object Of(Call call)
    {
        // Stands ahead of the reads below, so that whatever it changes for this player can already
        // show in the same answer.
        LuckyPenny.Help(call);
        var (player, wallet, notices, free) = (call.Player, call.Wallet, call.Store.Load<Notices>(call.Uid), FreeChips.Of(call));
        // Missing values are turned into something readable: no phone becomes an empty text, and
        // no seat becomes "lobby". The telStatus is decided in order: a stored phone means
        // "verified", and only without one does a code still awaited for binding give "verifying".
        // The rookieTrigger needs both a house that greets and a new player. Both numbers in
        // ranking are fixed at 0 and isChat is fixed at true; they don't depend on the player.
        return new
        {
            player.Uid,
            player.Nickname,
            player.Intro,
            player.Locate,
            player.RegType,
            avatar = Players.PictureOf(call.House, player.Avatar),
            credit = call.Store.Load<GivenCredit>(call.Uid).Amount,
            fbConnected = Networks.Knows(call, "fb", player.Uid),
            lineConnected = Networks.Knows(call, "line", player.Uid),
            getFbChip = Networks.OfferTo(call),
            chip = wallet[Currency.Chip],
            gold = wallet[Currency.Gold],
            mai = wallet[Currency.Mai],
            diamond = wallet[Currency.Diamond],
            manaStone = wallet[Currency.ManaStone],
            blueStone = wallet[Currency.BlueStone],
            redStone = wallet[Currency.RedStone],
            greenStone = wallet[Currency.GreenStone],
            petCollectionKey = wallet[Currency.PetCollectionKey],
            lv = player.Level,
            lvExp = player.Exp,
            lvNextExp = player.NextExp,
            vip = player.Vip,
            vipExp = player.VipExp,
            vipBonusPercent = Vip.BonusAt(player.Vip),
            useVipMonth = Packs.HasMonthCard(call, player.Uid),
            tel = player.Phone ?? "",
            telStatus = player.Phone is not null ? "verified"
            : PhoneCodes.IsAwaited(call, PhoneCodes.ForBinding, player.Uid) ? "verifying"
            : "unverified",
            player.LastLogin,
            player.LastLogout,
            isTrx = GiftRules.MayGive(player),
            isTrxCondition = GiftRules.ConditionOf(player),
            isChat = true,
            holdNotice = notices.OfHeldSeat,
            rookieTrigger = call.House.Options.Greets && player.IsNew,
            hiddenVip6 = player.HiddenVip ? "Y" : "N",
            paid = player.Paid ? "Y" : "N",
            onlineStatus = Seats.Of(call, player.Uid)?.Position ?? "lobby",
            richRank = LeaderBoards.PlaceOf(call, player.Uid),
            activeRank = RankLists.PlaceToday(call, player.Uid),
            ranking = new { global = 0, local = 0 },
            getChipSec = free.WaitOf(call),
            getChipTimes = free.Times,
            getChipTotal = FreeChips.Cycle,
            isPush = notices.AreOn ? 1 : 0,
        };
    }
}
