using System.Globalization;

/// <summary>
/// The player's half of every spin: read when the reply arrives, booked and shown when the spin's show is over.
/// </summary>
public sealed partial class ServerPlatformBackend : Component
{
    /// <summary>What a spin's reply says about the player. Stored, so that a spin that was cut off can be told apart later.</summary>
    public sealed class PlatformData
    {
        public string spinId = "",
            randType = "";
        public int allPlate,
            heartValue;
        public double totalWin;
        public int jpType;
        public double jpWin;

        /// <summary>The spin, or a game that it has brought, has won a jackpot, whoever keeps it.</summary>
        public bool hasJackpot;

        public int onceSpinExp;
        public double allTotalWin,
            totalMai;
        public int lv;
        public double chip,
            gold,
            mai;
        public int diamond,
            vipBetExp,
            vipExp,
            vip,
            lvExp,
            lvNextExp,
            bgTotalTimes,
            bgRemainder,
            fgTotalTimes,
            fgRemainder;

        /// <summary>The free games left by the last reply that was accepted.</summary>
        public int fgClientCurrentTimes;

        public string[] marquee = [];
        public string lvUpgrade = "",
            viplvUpgrade = "";
        public bool isPlayLevelUpDone = true,
            isPlayVipUpDone = true,
            IsReconnect;

        /// <summary>The machine that the reply belongs to.</summary>
        public string Position = "";

        public bool CanDoubleGame = true;
        public double DoubleGameBet,
            AllTotalBet;
    }

    static readonly int[] CelebratedLevels = [5, 10, 50, 100, 1000, 10000, 50000];

    public required RpcRequester MarqueeRpcRequester { get; init; }

    SendMarquee Praise => field ??= new() { _RpcRequester = MarqueeRpcRequester };

    /// <summary>All that is played here is written down as the main game.</summary>
    public bool isGameRecordMainGame;

    /// <summary>With what the player has after the spin.</summary>
    public readonly DoubleEvent OnPlayerChip = new(),
        OnPlayerGold = new(),
        OnPlayerMai = new();

    /// <summary>Where the diamonds of a spin come out.</summary>
    public SceneObject? HeartTimeGetEffectPosition;

    /// <summary>Diamonds fly into the player's purse: with the place where they come out, and how many there are.</summary>
    public SceneObject? CollectDimondStartPos;

    public readonly SceneEvent<Vector3, double> CollectDimond = new();

    public string HeartTimeGetEffectName = SlotModule.WinEffects.Gems;

    /// <summary>Whether the last win may be staked, whenever the server has said it.</summary>
    public readonly BoolEvent CanDoubleGameEvent = new();

    /// <summary>Carry the <see cref="LevelUpEffect"/> of a new level, and that of a new VIP level.</summary>
    public SceneObject? LevelUpEffecObject,
        VipLevelUpEffecObject;

    /// <summary>With the new level and what it brings.</summary>
    public readonly IntStringEvent OnLevelUp = new(),
        OnVipUp = new();

    /// <summary>With what the next level takes, with what the player has of it, and with what the last spin has brought.</summary>
    public readonly IntEvent OnSetNextMaxValue = new(),
        OnExpAddPlay = new(),
        OnPlayAddExpValue = new();

    /// <summary>The win has been paid: with what is left to be shown of it.</summary>
    public readonly DoubleEvent ChipPoolFrameValue = new();

    /// <summary>A new level is told as soon as a reply says it. Off, the next one leaves it for <see cref="CheckPlayLvEffect"/>.</summary>
    public bool playLvEffectImmediately = true;

    /// <summary>With how far each activity has come by the spin.</summary>
    public readonly SceneEvent<Dictionary<string, object?>[]> OnActivityList = new();

    /// <summary>The last reply told the player's wallet.</summary>
    bool _knowsPlayer;

    /// <summary>The spin that is being shown was paid before the player has seen it.</summary>
    bool _wasPaid;

    /// <summary>What the player has, while he is shown it without the win that he sees again.</summary>
    (double Chip, double Gold)? _withWin;

    PlatformData _data = new();

    static PlayerProxy Player => PlayerProxy.Instance;

    protected override void Created()
    {
        OnPlayerChip.To(static chip => Player.TakePurse("chip", chip));
        OnPlayerGold.To(static gold => Player.TakePurse("gold", gold));
        OnPlayerMai.To(static mai => Player.TakePurse("mai", mai));
        LoadData();
        World.Notices.Paused.Add(SaveData);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(SaveData);
        SaveData();
    }

    public void SaveData() => PlayerPrefsUtility.SaveData(_data);

    public void LoadData()
    {
        _data = new PlatformData();
        PlayerPrefsUtility.LoadDataOverwrite(_data);
    }

    public void SetPlatformBackend(Dictionary<string, object?> reply)
    {
        ClearSimpleData();
        IsReconnect = true;
        Position = PositionOf(Player._PlayerMachineInfo);
        Marquee = reply.List<string>("marquee");
        if (reply.ContainsKey("canDoubleGame"))
            CanDoubleGame = reply.Int("canDoubleGame") == 1;
        if (reply.Map("spinData") is { } spin)
            ReadSpin(spin);
        // What is new is told when the spin has been seen.
        SetPlayerResultWithoutPlayLvEffect(reply);
        if (reply.Has("activityList"))
            OnActivityList.Raise(reply.Maps("activityList"));
    }

    /// <summary>New levels are kept for <see cref="CheckPlayLvEffect"/>.</summary>
    public void SetPlayerResultWithoutPlayLvEffect(Dictionary<string, object?> reply)
    {
        playLvEffectImmediately = false;
        SetPlayerResult(reply);
    }

    public void SetPlayerResult(Dictionary<string, object?> reply)
    {
        var player = (reply.Map("extra") ?? reply).Map("playerData");
        _knowsPlayer = player is not null;
        if (player is null)
            return;
        (Lv, Vip, VipExp, VipBetExp) = (player.Int("lv", 0), player.Int("vip", 0), player.Int("vipExp", 0), player.Int("vipBetExp", 0));
        (LvExp, LvNextExp, Diamond) = (player.Int("lvExp", 0), player.Int("lvNextExp", 0), player.Int("diamond", 0));
        (Chip, Gold, Mai) = (Math.Floor(player.Amount("chip")), Math.Floor(player.Amount("gold")), Math.Floor(player.Amount("mai")));
        OnExpAddPlay.Raise(LvExp);
        if (player.GetValueOrDefault("lvUpgrade") is { } reward)
        {
            LvUpgrade = JsonText.Write(reward);
            isPlayLevelUpDone = false;
            ReportLevel();
        }

        if (player.Has("freeSpinSet"))
            Singles.Find<IVouchers>()?.Take(player.Maps("freeSpinSet"));
        if (player.GetValueOrDefault("viplvUpgrade") is { } vipReward)
            (_data.viplvUpgrade, isPlayVipUpDone) = (JsonText.Write(vipReward), false);
        if (playLvEffectImmediately)
            CheckPlayLvEffect();
        playLvEffectImmediately = true;
    }

    /// <summary>Writes the player's new level and experience into his record.</summary>
    public void SetPlayerValue()
    {
        if (!_knowsPlayer)
            return;
        if (LvNextExp > 0)
        {
            Player.maxExp = LvNextExp;
            OnSetNextMaxValue.Raise(LvNextExp);
        }

        // A purchase may have brought more meanwhile, which the purse knows of.
        var knowsVip = !PlayerProxy.IsPurseCounted;
        Player.Level = Lv;
        if (knowsVip)
            Player.Vip = Vip;
        Player.Exp = LvExp;
        if (knowsVip && VipExp > 0)
            Player.VipExp = VipExp;
        OnPlayAddExpValue.Raise(OnceSpinExp);
    }

    /// <summary>Holds back what a spin has won that was paid long ago, and is now shown again.</summary>
    public void PlayAgain()
    {
        _wasPaid = true;
        var isMai = SlotModule.SlotsMachine.Instance.Sheet.IsPaidInMai;
        Player.HoldWin(this, AllTotalWin, () => _wasPaid, isMai ? "mai" : "");
        Player.ShowPurse();
        // Where the purse isn't counted, nobody else holds anything back.
        if (PlayerProxy.IsPurseCounted || isMai || AllTotalWin <= 0 || AllTotalWin > Player.PlayerScoreCredit)
            return;
        _withWin = (Player.Chip, Player.Gold);
        Player.SubtractPlayerCredit(-AllTotalWin);
    }

    /// <summary>Pays the spin. A reply without a wallet pays what it has won on top of what is there.</summary>
    public void SetPlayerCredit()
    {
        if (_wasPaid)
        {
            _wasPaid = false;
            if (_withWin is (var chip, var gold))
            {
                Player.TakePurse("chip", chip);
                Player.TakePurse("gold", gold);
                _withWin = null;
            }

            Player.ShowPurse();
            return;
        }

        OnPlayerChip.Raise(_knowsPlayer ? Chip : Player.Chip + (IsPaid ? AllTotalWin : 0));
        if (_knowsPlayer)
        {
            OnPlayerGold.Raise(Gold);
            OnPlayerMai.Raise(Mai);
            Player.TakePurse("diamond", Diamond);
        }

        Player.ShowPurse();
        if (AllTotalWin > 0)
            ChipPoolFrameValue.Raise(0);
    }

    /// <summary>Adds to what the player will have, in the money that he plays with.</summary>
    public void UpdateCredit(double score)
    {
        if (Player.isPaid)
            Gold += Math.Round(score);
        else
            Chip += Math.Round(score);
    }

    public void SetTotalWinScore(SlotModule.SlotModule_SlotsResponse response) =>
        (response.TotalScore, response.PlayerScore) = (AllTotalWin, _knowsPlayer ? Chip + Gold : Player.PlayerScoreCredit + AllTotalWin);

    public void GetJackpotWinScore(SlotModule.SlotModule_SlotsResponse response) => response.JackpotPayResult.Score = JpWin;

    public void SetGameDataRecord(SlotModule.SlotModule_SlotsResponse response) => SetGameDataRecord(AllTotalWin, response.Bet, MaiWin);

    public void SetGameDataRecord(double win) => SetGameDataRecord(win, "");

    public void SetGameDataRecord(double win, double bet) => SetGameDataRecord(win, bet, "");

    /// <param name="maiWin">What was won in mai; it counts only at the machine that pays any.</param>
    public void SetGameDataRecord(double win, string maiWin) =>
        SetGameDataRecord(win, AllTotalBet, SlotModule.PachiSlotsMachine.IsExist() ? maiWin : "");

    public void SetGameDataRecord(double win, double bet, string maiWin)
    {
        if (!IsPaid)
            return;
        if (isGameRecordMainGame)
            RandType = "Normal";
        var maiBet = SlotModule.PachiSlotsMachine.IsExist() ? Plain(SlotModule.PachiSlotsMachine.Instance.LastPrice) : "";
        Player.AddGameSpinRecord(SpinId, RandType, Plain(bet), Plain(win), maiBet, maiWin, 0, true);
    }

    /// <summary>Writes down a bonus game with all its rounds. They are known by the last of them, or by the spin with which they have come.</summary>
    public void SetBonusGameRecord(string spinId, SlotModule.SlotModule_BonusResponse bonus)
    {
        (SpinId, RandType) = (SpinId.Length > 0 ? SpinId : $"{spinId} bonus", "BonusGame");
        SetGameDataRecord(bonus.TotalScore, bonus.Bet, MaiWin);
    }

    /// <summary>Writes down a spin whose end was not seen, and whose answer may never have come.</summary>
    /// <param name="written">What the history has of its win already.</param>
    public void SetGameDataRecord(Dictionary<string, object?> lastRoll, double written = 0)
    {
        var stake = IsStake(lastRoll) ? DoubleGameBet : 0;
        // Free games are written down one by one, each with its own rounds.
        var win = KindOf(lastRoll) is "BonusGame" or "FreeGame" ? lastRoll.Number("totalWin", WinOf(lastRoll)) : WinOf(lastRoll);
        if (SpinId != lastRoll.Text("spinId"))
            (SpinId, RandType, TotalMai) = (lastRoll.Text("spinId"), KindOf(lastRoll), lastRoll.Number("totalMai", 0));
        SetGameDataRecord(win - written, stake > 0 ? stake : lastRoll.Number("bet", 0), MaiWin);
    }

    /// <summary>What such a spin has won. Where that was staked, it is what has become of it.</summary>
    public double WinOf(Dictionary<string, object?> lastRoll) =>
        lastRoll.Number(IsStake(lastRoll) && lastRoll.Has("doubleGameWin") ? "doubleGameWin" : "allTotalWin", 0);

    bool IsStake(Dictionary<string, object?> lastRoll) => (SpinId == lastRoll.Text("spinId") ? RandType : KindOf(lastRoll)) == "Gamble";

    /// <summary>Shows the diamonds that a spin has brought.</summary>
    public void HeartTimeGet()
    {
        if (HeartValue < 1 || HeartTimeGetEffectPosition is not { } place)
            return;
        Singles.Find<IHeartTime>()?.DiamondsWon();
        if (EffectPool.Instance.GetEffect(HeartTimeGetEffectName, place, place) is DynamicEffect gems)
            gems.Play((double)HeartValue);
        if (CollectDimondStartPos is { } start)
            CollectDimond.Raise(start.Position, HeartValue);
    }

    /// <summary>Tells everybody what the server wants told; what could not be sent stays for the next time.</summary>
    public void SendMarqueeSend()
    {
        (var told, Marquee) = (Marquee, []);
        Praise.SendMarqueeSend(told);
    }

    /// <summary>Shows each level that was reached once.</summary>
    public void CheckPlayLvEffect()
    {
        if (!isPlayLevelUpDone)
        {
            isPlayLevelUpDone = true;
            LevelUpEffecObject?.Get<LevelUpEffect>()!.Play(Lv, LvUpgrade);
            OnLevelUp.Raise(Lv, LvUpgrade);
        }

        if (isPlayVipUpDone)
            return;
        isPlayVipUpDone = true;
        VipLevelUpEffecObject?.Get<LevelUpEffect>()!.Play(Vip, _data.viplvUpgrade);
        OnVipUp.Raise(Vip, _data.viplvUpgrade);
    }

    /// <summary>Empties what belongs to one spin. A new level is told after its last respin.</summary>
    public void ClearSimpleData()
    {
        _data = new PlatformData
        {
            hasJackpot = HasJackpot,
            onceSpinExp = OnceSpinExp,
            fgClientCurrentTimes = FgClientCurrentCount,
            lv = Lv,
            vip = Vip,
            isPlayLevelUpDone = isPlayLevelUpDone,
            lvUpgrade = LvUpgrade,
            isPlayVipUpDone = isPlayVipUpDone,
            viplvUpgrade = _data.viplvUpgrade,
        };
        CanDoubleGame = true;
    }

    static bool IsPaid => !SlotModule.SlotsMachine.IsExist() || SlotModule.SlotsMachine.Instance.IsPaid;

    string MaiWin => SlotModule.PachiSlotsMachine.IsExist() ? Plain(TotalMai) : "";

    public static string PositionOf(PlayerProxy.PlayerMachineInfo seat) => $"{seat.GameId}_{seat.Room}_{seat.Number}";

    static string KindOf(Dictionary<string, object?> spin) =>
        spin.Text("randType") switch
        {
            "fg" => "FreeGame",
            "bg" => "BonusGame",
            "dg" => "Gamble",
            _ => "Normal",
        };

    void ReadSpin(Dictionary<string, object?> spin)
    {
        SpinId = spin.Text("spinId");
        RandType = KindOf(spin);
        if (spin.Text("randType") == "mg")
            (FgClientCurrentCount, HasJackpot) = (0, false);
        (AllPlate, HeartValue, JpType) = (spin.Int("allPlate", 0), spin.Int("heartValue", 0), spin.Int("jpType", 0));
        (TotalWin, JpWin, TotalMai) = (spin.Number("totalWin", 0), spin.Number("jpWin", 0), spin.Number("totalMai", 0));
        HasJackpot |= JpWin > 0 || spin.Flag("hasJackpot");
        AllTotalWin = spin.Number(RandType == "Gamble" ? "win" : "allTotalWin", 0);
        (BgTotalTimes, BgRemainder, FgTotalTimes) = (spin.Int("bgTotalTimes", 0), spin.Int("bgRemainder", 0), spin.Int("fgTotalTimes", 0));
        // A reply without a word of free games says nothing of who has played them.
        if (spin.ContainsKey("fgRemainder"))
        {
            FgRemainder = spin.Int("fgRemainder");
            CheckFreeGameTimes();
        }

        OnceSpinExp = spin.Int("exp", 0);
        AllTotalBet = spin.Number("bet", 0) is > 0 and var bet ? bet : OnceSpinExp;
        if (spin.Has("canDoubleGame"))
            CanDoubleGame = spin.Flag("canDoubleGame");
    }

    /// <summary>Free games go one by one. Where more are gone, somebody else has played them, and this scene is out of date.</summary>
    public void CheckFreeGameTimes()
    {
        (var known, FgClientCurrentCount) = (FgClientCurrentCount, FgRemainder);
        if (known - FgRemainder <= 1)
            return;
        Debug.LogFormat(
            "[ErrorLog] FgClientCurrentCount - FgRemainder > 1 : (FgClientCurrentCount : {0}) , ( FgRemainder : {1})",
            known,
            FgRemainder
        );
        RpcRequester.ShowErrorAndGoToExitRoom(new ErrorInfo { Message = Wording.Of("NetworkReboot") }, "", true);
    }

    void ReportLevel()
    {
        if (!CelebratedLevels.Contains(Lv))
            return;
        var seat = Player._PlayerMachineInfo;
        if (AppsFlyerProxy.IsExist())
            AppsFlyerProxy.Instance.AppFlyerEvent(
                "af_level_achieved",
                "af_vip_level",
                Vip,
                "af_level",
                Lv,
                "af_hall_type",
                seat.Room,
                "af_game_type",
                seat.GameId,
                "af_machine_index",
                seat.Number
            );
        if (FacebookProxy.IsExist())
            FacebookProxy.Instance.FBEvent("fb_level_up", Lv, "LEVEL", Lv);
    }

    static string Plain(double amount) => amount.ToString("0.##", CultureInfo.InvariantCulture);
}
