/// <summary>What a server's player object brings. A value that it lacks stays as it is.</summary>
public sealed partial class PlayerProxy
{
    public void SetPlayerData(Dictionary<string, object?> reply)
    {
        var (account, property) = (_Account, _Property);
        Take(reply, "nickname", ref account.Name);
        Take(reply, "avatar", ref account.Pic);
        Take(reply, "intro", ref account.Intro);
        Take(reply, "locate", ref account.Locate);
        Take(reply, "uid", ref account.Id);
        Take(reply, "credit", ref account.Credit);
        Take(reply, "fbConnected", ref account.FBConnected);
        Take(reply, "lineConnected", ref account.LineConnected);
        TakeWhole(reply, "gold", ref property.Gold);
        TakeWhole(reply, "chip", ref property.Chip);
        TakeWhole(reply, "mai", ref property.Mai);
        Take(reply, "petCollectionKey", ref property.PetTreasureKey);
        Take(reply, "diamond", ref property.Dimond);
        TakeStones(reply);
        if (Has(reply, "lv")) Level = JsonValueCheck.GetInt(reply, "lv");
        if (Has(reply, "lvNextExp")) maxExp = JsonValueCheck.GetInt(reply, "lvNextExp");
        if (account.nextLevel == 0) account.nextLevel = 1;
        if (Has(reply, "lvExp")) Exp = JsonValueCheck.GetInt(reply, "lvExp");
        Take(reply, "telStatus", ref account.TelStatus);
        Take(reply, "tel", ref account.Tel);
        Take(reply, "vip", ref account.Vip);
        Take(reply, "useVipMonth", ref account.UseVipMonth);
        Take(reply, "vipBonusPercent", ref account.VipBonusPercent);
        Take(reply, "vipExp", ref account.VipExp);
        if (Has(reply, "lastLogin")) account.LastLogin = JsonValueCheck.GetLong(reply, "lastLogin");
        if (Has(reply, "lastLogout")) account.LastLogout = JsonValueCheck.GetLong(reply, "lastLogout");
        Take(reply, "isTrx", ref account.isTrx);
        Take(reply, "isChat", ref account.isChat);
        Take(reply, "holdNotice", ref account.holdNotice);
        if (!account.isTrx && Has(reply, "isTrxCondition")) TrxCondition = JsonValueCheck.GetMap(reply, "isTrxCondition");
        TakeYes(reply, "hiddenVip6", ref account.HiddenVIP6);
        TakeYes(reply, "paid", ref account.isPaid);
        Take(reply, "onlineStatus", ref account.onlineStatus);
        Take(reply, "richRank", ref account.richRank);
        Take(reply, "activeRank", ref account.activeRank);
        Take(reply, "getChipSec", ref _GamePlayInfo.GetChipSec);
        Take(reply, "getChipTimes", ref _GamePlayInfo.GetChipTimes);
        Take(reply, "getChipTotal", ref _GamePlayInfo.GetChipTotal);
        _OnChipSec.Raise(_GamePlayInfo.GetChipSec);
        _OnChipTimes.Raise(_GamePlayInfo.GetChipTimes);
        _OnChipTotal.Raise(_GamePlayInfo.GetChipTotal);
        Take(reply, "regType", ref account.regType);
        Take(reply, "isPush", ref _Setting.isPush);
        if (JsonValueCheck.GetMap(reply, "ranking") is { } ranking)
        {
            account.GlobalRank = Has(ranking, "global") ? JsonValueCheck.GetInt(ranking, "global") : 0;
            account.LocalRank = Has(ranking, "local") ? JsonValueCheck.GetInt(ranking, "local") : 0;
        }

        if (Has(reply, "rookieTrigger")) RookieTrigger = JsonValueCheck.GetBool(reply, "rookieTrigger");
        _SaveData();
    }

    /// <summary>Takes over the player's real-time topics, where the reply names them.</summary>
    public void SetTopics(Dictionary<string, object?> reply)
    {
        if (JsonValueCheck.GetMap(reply, "realtimeDbTopic") is not { } topics) return;
        var own = _RealtimeDbTopic;
        Take(topics, "chatLobby", ref own.chatLobby);
        Take(topics, "actionAll", ref own.actionAll);
        Take(topics, "actionPlayer", ref own.actionPlayer);
        Take(topics, "slotMac", ref own.slotMac);
        Take(topics, "tableList", ref own.tableList);
        Take(topics, "fishTable", ref own.fishTable);
        Take(topics, "fishGameMsg", ref own.fishGameMsg);
        Take(topics, "chatPrivate", ref own.chatPrivate);
        _SaveData();
    }

    /// <summary>The three amounts that are played for.</summary>
    public void SetPlayerAssets(Dictionary<string, object?> reply)
    {
        if (Has(reply, "gold")) Gold = Math.Floor(JsonValueCheck.Getdouble(reply, "gold"));
        if (Has(reply, "chip")) Chip = Math.Floor(JsonValueCheck.Getdouble(reply, "chip"));
        if (Has(reply, "mai")) Mai = Math.Floor(JsonValueCheck.Getdouble(reply, "mai"));
    }

    public void SetPlayerAllAssets(Dictionary<string, object?> reply)
    {
        SetPlayerAssets(reply);
        if (Has(reply, "diamond")) Dimond = JsonValueCheck.Getfloat(reply, "diamond");
        if (Has(reply, "petCollectionKey")) PetTreasureKey = JsonValueCheck.GetInt(reply, "petCollectionKey");
        if (Has(reply, "manaStone")) ManaStone = JsonValueCheck.Getdouble(reply, "manaStone");
        if (Has(reply, "blueStone")) BlueStone = JsonValueCheck.Getdouble(reply, "blueStone");
        if (Has(reply, "redStone")) RedStone = JsonValueCheck.Getdouble(reply, "redStone");
        if (Has(reply, "greenStone")) GreenStone = JsonValueCheck.Getdouble(reply, "greenStone");
    }

    void TakeStones(Dictionary<string, object?> reply)
    {
        Take(reply, "manaStone", ref _Property.ManaStone);
        Take(reply, "blueStone", ref _Property.BlueStone);
        Take(reply, "redStone", ref _Property.RedStone);
        Take(reply, "greenStone", ref _Property.GreenStone);
    }

    static bool Has(Dictionary<string, object?> reply, string key) => reply.GetValueOrDefault(key) is not (null or "");

    static void Take(Dictionary<string, object?> reply, string key, ref string field)
    {
        if (reply.ContainsKey(key)) field = JsonValueCheck.GetString(reply, key);
    }

    static void Take(Dictionary<string, object?> reply, string key, ref int field)
    {
        if (Has(reply, key)) field = JsonValueCheck.GetInt(reply, key);
    }

    static void Take(Dictionary<string, object?> reply, string key, ref float field)
    {
        if (Has(reply, key)) field = JsonValueCheck.Getfloat(reply, key);
    }

    static void Take(Dictionary<string, object?> reply, string key, ref double field)
    {
        if (Has(reply, key)) field = JsonValueCheck.Getdouble(reply, key);
    }

    static void Take(Dictionary<string, object?> reply, string key, ref bool field)
    {
        if (Has(reply, key)) field = JsonValueCheck.GetBool(reply, key);
    }

    static void TakeWhole(Dictionary<string, object?> reply, string key, ref double field)
    {
        if (Has(reply, key)) field = Math.Floor(JsonValueCheck.Getdouble(reply, key));
    }

    static void TakeYes(Dictionary<string, object?> reply, string key, ref bool field)
    {
        if (reply.ContainsKey(key)) field = JsonValueCheck.GetString(reply, key).Trim() == "Y";
    }
}
