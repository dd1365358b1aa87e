using System.Globalization;

/// <summary>What a spin's reply says about the player. Stored, so that a spin that was cut off can be told apart later.</summary>
public sealed class PlatformData
{
    public string spinId = "", randType = "";
    public int allPlate, heartValue;
    public double totalWin;
    public int jpType;
    public double jpWin;
    public int onceSpinExp;
    public double allTotalWin, totalMai;
    public int lv;
    public double chip, gold, mai;
    public int diamond, vipBetExp, vipExp, vip, lvExp, lvNextExp, bgTotalTimes, bgRemainder, fgTotalTimes, fgRemainder;

    /// <summary>The free games left by the last reply that was accepted.</summary>
    public int fgClientCurrentTimes;

    public string[] marquee = [];
    public string lvUpgrade = "", viplvUpgrade = "";
    public bool isPlayLevelUpDone = true, isPlayVipUpDone = true, IsReconnect;

    /// <summary>The machine that the reply belongs to.</summary>
    public string Position = "";

    public bool CanDoubleGame = true;
    public double DoubleGameBet, AllTotalBet;
}

/// <summary>
/// The player's half of every spin: read when the reply arrives, booked and shown when the spin's show is over.
/// </summary>
public sealed class ServerPlatformBackend : Component
{
    static readonly int[] CelebratedLevels = [5, 10, 50, 100, 1000, 10000, 50000];

    public required RpcRequester MarqueeRpcRequester { get; init; }

    /// <summary>With the new level and what it brings.</summary>
    public readonly SceneEvent<int, string> OnLevelUp = new(), OnVipUp = new();

    /// <summary>The last reply told the player's wallet.</summary>
    bool _knowsPlayer;

    public PlatformData Data { get; private set; } = new();

    static PlayerProxy Player => PlayerProxy.Instance;

    protected override void Created()
    {
        PlayerPrefsUtility.LoadDataOverwrite(Data);
        World.Notices.Paused.Add(SaveData);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(SaveData);
        SaveData();
    }

    public void SaveData() => PlayerPrefsUtility.SaveData(Data);

    public void SetPlatformBackend(Dictionary<string, object?> reply)
    {
        ClearSimpleData();
        Data.IsReconnect = true;
        Data.Position = PositionOf(Player._PlayerMachineInfo);
        Data.marquee = JsonValueCheck.GetArray<string>(reply, "marquee") ?? [];
        if (reply.ContainsKey("canDoubleGame")) Data.CanDoubleGame = JsonValueCheck.GetInt(reply, "canDoubleGame") == 1;
        if (JsonValueCheck.GetMap(reply, "spinData") is { } spin) ReadSpin(spin);
        SetPlayerResult(reply);
    }

    public void SetPlayerResult(Dictionary<string, object?> reply)
    {
        var player = JsonValueCheck.GetMap(JsonValueCheck.GetMap(reply, "extra") ?? reply, "playerData");
        _knowsPlayer = player is not null;
        if (player is null) return;
        (Data.lv, Data.vip, Data.vipExp, Data.vipBetExp) = (Number(player, "lv"), Number(player, "vip"), Number(player, "vipExp"), Number(player, "vipBetExp"));
        (Data.lvExp, Data.lvNextExp, Data.diamond) = (Number(player, "lvExp"), Number(player, "lvNextExp"), Number(player, "diamond"));
        (Data.chip, Data.gold, Data.mai) = (Whole(player, "chip"), Whole(player, "gold"), Whole(player, "mai"));
        if (player.GetValueOrDefault("lvUpgrade") is { } reward)
        {
            Data.lvUpgrade = JsonText.Write(reward);
            Data.isPlayLevelUpDone = false;
            ReportLevel();
        }

        if (player.GetValueOrDefault("viplvUpgrade") is { } vipReward) (Data.viplvUpgrade, Data.isPlayVipUpDone) = (JsonText.Write(vipReward), false);
    }

    /// <summary>Writes the player's new level and experience into his record.</summary>
    public void SetPlayerValue()
    {
        if (!_knowsPlayer) return;
        if (Data.lvNextExp > 0) Player.maxExp = Data.lvNextExp;
        (Player.Level, Player.Vip, Player.Exp) = (Data.lv, Data.vip, Data.lvExp);
        if (Data.vipExp > 0) Player.VipExp = Data.vipExp;
    }

    /// <summary>Pays the spin. A reply without a wallet pays what it has won on top of what is there.</summary>
    public void SetPlayerCredit()
    {
        if (!_knowsPlayer)
        {
            Player.AddChip(Data.allTotalWin);
            return;
        }

        (Player.Chip, Player.Gold, Player.Mai, Player.Dimond) = (Data.chip, Data.gold, Data.mai, Data.diamond);
    }

    public void SetTotalWinScore(SlotModule.SlotModule_SlotsResponse response) =>
        (response.TotalScore, response.PlayerScore) = (Data.allTotalWin, _knowsPlayer ? Data.chip + Data.gold : Player.PlayerScoreCredit + Data.allTotalWin);

    public void GetJackpotWinScore(SlotModule.SlotModule_SlotsResponse response) => response.JackpotPayResult.Score = Data.jpWin;

    public void SetGameDataRecord(SlotModule.SlotModule_SlotsResponse response) => SetGameDataRecord(Data.allTotalWin, response.Bet);

    public void SetGameDataRecord(double win, double bet) => Player.AddGameSpinRecord(Data.spinId, Data.randType, Plain(bet), Plain(win), "", "", 0, false);

    /// <summary>Tells everybody what the server wants told; what could not be sent stays for the next time.</summary>
    public void SendMarqueeSend()
    {
        if (Data.marquee.Length == 0) return;
        MarqueeRpcRequester.Request("/api/marquee/send", "POST", new() { ["marqueeList"] = Data.marquee }, null, _ => Data.marquee = [], static _ => { });
    }

    /// <summary>Shows each level that was reached once.</summary>
    public void CheckPlayLvEffect()
    {
        if (!Data.isPlayLevelUpDone)
        {
            Data.isPlayLevelUpDone = true;
            OnLevelUp.Raise(Data.lv, Data.lvUpgrade);
        }

        if (Data.isPlayVipUpDone) return;
        Data.isPlayVipUpDone = true;
        OnVipUp.Raise(Data.vip, Data.viplvUpgrade);
    }

    /// <summary>Empties what belongs to one spin.</summary>
    public void ClearSimpleData() => Data = new PlatformData
    {
        onceSpinExp = Data.onceSpinExp, fgClientCurrentTimes = Data.fgClientCurrentTimes,
        isPlayLevelUpDone = Data.isPlayLevelUpDone, isPlayVipUpDone = Data.isPlayVipUpDone,
    };

    public static string PositionOf(PlayerProxy.PlayerMachineInfo seat) => $"{seat.GameId}_{seat.Room}_{seat.Number}";

    void ReadSpin(Dictionary<string, object?> spin)
    {
        Data.spinId = JsonValueCheck.GetString(spin, "spinId");
        Data.randType = JsonValueCheck.GetString(spin, "randType") switch { "fg" => "FreeGame", "bg" => "BonusGame", "dg" => "Gamble", _ => "Normal" };
        if (JsonValueCheck.GetString(spin, "randType") == "mg") Data.fgClientCurrentTimes = 0;
        (Data.allPlate, Data.heartValue, Data.jpType) = (Number(spin, "allPlate"), Number(spin, "heartValue"), Number(spin, "jpType"));
        (Data.totalWin, Data.jpWin, Data.totalMai) = (Amount(spin, "totalWin"), Amount(spin, "jpWin"), Amount(spin, "totalMai"));
        Data.allTotalWin = Amount(spin, Data.randType == "Gamble" ? "win" : "allTotalWin");
        (Data.bgTotalTimes, Data.bgRemainder, Data.fgTotalTimes) = (Number(spin, "bgTotalTimes"), Number(spin, "bgRemainder"), Number(spin, "fgTotalTimes"));
        Data.fgRemainder = Number(spin, "fgRemainder");
        CheckFreeGameTimes();
        Data.onceSpinExp = Number(spin, "exp");
        Data.AllTotalBet = Amount(spin, "bet") is > 0 and var bet ? bet : Data.onceSpinExp;
        if (spin.GetValueOrDefault("canDoubleGame") is bool may) Data.CanDoubleGame = may;
    }

    /// <summary>Free games go one by one. Where more are gone, somebody else has played them, and this scene is out of date.</summary>
    void CheckFreeGameTimes()
    {
        var hasMissedSome = Data.fgClientCurrentTimes - Data.fgRemainder > 1;
        Data.fgClientCurrentTimes = Data.fgRemainder;
        if (hasMissedSome) RpcRequester.ShowErrorAndGoToExitRoom(new ErrorInfo { Message = Refusals.Text("NetworkReboot") }, "", true);
    }

    void ReportLevel()
    {
        if (!CelebratedLevels.Contains(Data.lv)) return;
        var seat = Player._PlayerMachineInfo;
        if (AppsFlyerProxy.IsExist())
            AppsFlyerProxy.Instance.AppFlyerEvent("af_level_achieved", "af_vip_level", Data.vip, "af_level", Data.lv, "af_hall_type", seat.Room, "af_game_type", seat.GameId, "af_machine_index", seat.Number);
        if (FacebookProxy.IsExist()) FacebookProxy.Instance.FBEvent("fb_level_up", Data.lv, "LEVEL", Data.lv);
    }

    static int Number(Dictionary<string, object?> from, string key) => from.ContainsKey(key) ? JsonValueCheck.GetInt(from, key) : 0;

    static double Amount(Dictionary<string, object?> from, string key) => from.ContainsKey(key) ? JsonValueCheck.Getdouble(from, key) : 0;

    static double Whole(Dictionary<string, object?> from, string key) => Math.Floor(Amount(from, key));

    static string Plain(double amount) => amount.ToString("0.##", CultureInfo.InvariantCulture);
}
