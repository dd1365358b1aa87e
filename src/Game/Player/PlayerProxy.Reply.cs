/// <summary>What a server's player object brings. A value that it lacks stays as it is.</summary>
public sealed partial class PlayerProxy
{
    /// <summary>
    /// Values move in two ways. Take writes straight into a field and raises nothing, while Level,
    /// maxExp, Exp and RookieTrigger go through their properties and can tell listeners at once.
    /// Names, ranks and VIP values taken by ref reach the views when _UpdatePlayerData runs.
    /// </summary>
    public void SetPlayerData(Dictionary<string, object?> reply)
    {
        var account = _Account;
        reply.Take("nickname", ref account.Name);
        reply.Take("avatar", ref account.Pic);
        reply.Take("intro", ref account.Intro);
        reply.Take("locate", ref account.Locate);
        reply.Take("uid", ref account.Id);
        reply.Take("credit", ref account.Credit);
        reply.Take("fbConnected", ref account.FBConnected);
        reply.Take("lineConnected", ref account.LineConnected);
        TakePurse(reply);
        if (reply.Has("lv"))
            Level = reply.Int("lv");
        // The limit is set before Exp, so a listener that reads maxExp on hearing of new
        // experience finds the limit from the same reply.
        if (reply.Has("lvNextExp"))
            maxExp = reply.Int("lvNextExp");
        // Written to the field, so _OnNextLevel stays quiet. It only replaces the initial 0; a
        // level that is already set stays.
        if (account.nextLevel == 0)
            account.nextLevel = 1;
        if (reply.Has("lvExp"))
            Exp = reply.Int("lvExp");
        reply.Take("telStatus", ref account.TelStatus);
        reply.Take("tel", ref account.Tel);
        reply.Take("vip", ref account.Vip);
        reply.Take("useVipMonth", ref account.UseVipMonth);
        reply.Take("vipBonusPercent", ref account.VipBonusPercent);
        reply.Take("vipExp", ref account.VipExp);
        reply.Take("lastLogin", ref account.LastLogin);
        reply.Take("lastLogout", ref account.LastLogout);
        reply.Take("isTrx", ref account.isTrx);
        reply.Take("isChat", ref account.isChat);
        reply.Take("holdNotice", ref account.holdNotice);
        // isTrx has just been taken above, so this tests the newest value. Once the player has the
        // right, the earlier TrxCondition is left as it was.
        if (!account.isTrx && reply.Has("isTrxCondition"))
            TrxCondition = reply.Map("isTrxCondition");
        // These two come as a "Y" text and not as a flag, hence TakeYes instead of Take.
        TakeYes(reply, "hiddenVip6", ref account.HiddenVIP6);
        TakeYes(reply, "paid", ref account.isPaid);
        reply.Take("onlineStatus", ref account.onlineStatus);
        reply.Take("richRank", ref account.richRank);
        reply.Take("activeRank", ref account.activeRank);
        reply.Take("getChipSec", ref _GamePlayInfo.GetChipSec);
        reply.Take("getChipTimes", ref _GamePlayInfo.GetChipTimes);
        reply.Take("getChipTotal", ref _GamePlayInfo.GetChipTotal);
        // The three are raised on each call, even if the reply lacked them, and then repeat the
        // stored values.
        _OnChipSec.Raise(_GamePlayInfo.GetChipSec);
        _OnChipTimes.Raise(_GamePlayInfo.GetChipTimes);
        _OnChipTotal.Raise(_GamePlayInfo.GetChipTotal);
        reply.Take("regType", ref account.regType);
        reply.Take("isPush", ref _Setting.isPush);
        // Inside a ranking, a missing part means no rank and becomes 0: with only global 12, the
        // ranks are 12 and 0. Without a ranking both stay as they were.
        if (reply.Map("ranking") is { } ranking)
        {
            account.GlobalRank = ranking.Has("global") ? ranking.Int("global") : 0;
            account.LocalRank = ranking.Has("local") ? ranking.Int("local") : 0;
        }

        // Goes through the property because its setter raises the event when the value is true.
        if (reply.Has("rookieTrigger"))
            RookieTrigger = reply.Flag("rookieTrigger");
        // Saving comes last so that everything taken above is included.
        _SaveData();
    }

    /// <summary>Takes over the player's real-time topics, where the reply names them.</summary>
    public void SetTopics(Dictionary<string, object?> reply)
    {
        // Without topics nothing has changed, so nothing is saved either.
        if (reply.Map("realtimeDbTopic") is not { } topics)
            return;
        var own = _RealtimeDbTopic;
        topics.Take("chatLobby", ref own.chatLobby);
        topics.Take("actionAll", ref own.actionAll);
        topics.Take("actionPlayer", ref own.actionPlayer);
        topics.Take("slotMac", ref own.slotMac);
        topics.Take("tableList", ref own.tableList);
        topics.Take("fishTable", ref own.fishTable);
        topics.Take("fishGameMsg", ref own.fishGameMsg);
        topics.Take("chatPrivate", ref own.chatPrivate);
        _SaveData();
    }

    /// <summary>The three amounts that are played for.</summary>
    public void SetPlayerAssets(Dictionary<string, object?> reply)
    {
        // Rounded down, so 12.9 becomes 12. The check keeps a reply without this amount from
        // overwriting it.
        if (reply.Has("gold"))
            Gold = Math.Floor(reply.Number("gold"));
        if (reply.Has("chip"))
            Chip = Math.Floor(reply.Number("chip"));
        if (reply.Has("mai"))
            Mai = Math.Floor(reply.Number("mai"));
    }

    public void SetPlayerAllAssets(Dictionary<string, object?> reply)
    {
        // The three played amounts are floored in there; the ones below are not. A reply of 2.5
        // gives 2 chips but 2.5 mana stones.
        SetPlayerAssets(reply);
        if (reply.Has("diamond"))
            Dimond = (float)reply.Number("diamond");
        if (reply.Has("petCollectionKey"))
            PetTreasureKey = reply.Int("petCollectionKey");
        if (reply.Has("manaStone"))
            ManaStone = reply.Number("manaStone");
        if (reply.Has("blueStone"))
            BlueStone = reply.Number("blueStone");
        if (reply.Has("redStone"))
            RedStone = reply.Number("redStone");
        if (reply.Has("greenStone"))
            GreenStone = reply.Number("greenStone");
    }

    static void TakeYes(Dictionary<string, object?> reply, string key, ref bool field)
    {
        // A present key always decides: "Y" with blanks around it gives true, while "N" or a small
        // "y" gives false. Only a missing key keeps the old value.
        if (reply.ContainsKey(key))
            field = reply.Text(key).Trim() == "Y";
    }
}
