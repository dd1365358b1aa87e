/// <summary>What swims and flies, scores and bets.</summary>
public sealed partial class FishMachineProxy
{
    /// <summary>
    /// An id stays in _left for at least this long. Old ids are dropped when another fish is
    /// removed, not by a timer.
    /// </summary>
    const double JustLeftSeconds = 5;

    readonly Dictionary<string, DirectorInfo> _DirectorDic = [];
    /// <summary>
    /// Holds a fish from AddFishData to RemoveFishData. Its _fishControl can be null in between, so
    /// callers test for both.
    /// </summary>
    readonly Dictionary<string, FishData> _fishDic = [];
    readonly Dictionary<string, BulletCollider> _BulletDic = [];
    /// <summary>
    /// In order of leaving, with the oldest in front, which lets RemoveFishData stop at the first
    /// id that is young enough.
    /// </summary>
    readonly Queue<(string Id, double At)> _left = [];

    /// <summary>One for each seat.</summary>
    public readonly IntEvent[] _OnPlayerBulletCount = [.. Enumerable.Range(0, FishSheet.Seats).Select(static _ => new IntEvent())];

    public readonly PlayerBetClickEvent _OnBetClick = new();
    public readonly SceneEvent _OnExchangeFinish = new();
    public readonly ShootingResponseEvent _OnRefundSpecialWeaponCount = new();

    /// <summary>Of an activity that a developer begins by hand.</summary>
    public string testActivityname = "pearls";

    /// <summary>
    /// Totals by event from the owner's latest shot; ProcessingShootExtraResult empties and refills
    /// it.
    /// </summary>
    public Dictionary<string, double> _ActivityValueDic { get; } = [];

    public List<FishMachineCompetitionReward> _CompetitionDataList { get; } = [];

    /// <summary>
    /// A second fish with the same id is ignored and the first stays.
    /// </summary>
    public void AddFishData(FishData fish) => _fishDic.TryAdd(fish.id, fish);

    public void RemoveFishData(string id)
    {
        // An id that was not there is not noted as just left, so a result for it still counts as a
        // sign of loss.
        if (!_fishDic.Remove(id))
            return;
        _left.Enqueue((id, Clock.Now));
        // Peek needs no check for an empty queue: the id added just above is too young to be
        // dropped and ends the loop. At 16 seconds, ids that left before 11 go.
        while (_left.Peek().At < Clock.Now - JustLeftSeconds)
            _left.Dequeue();
    }

    /// <summary>A result may still be on its way for a fish whose path has ended.</summary>
    bool HasJustLeft(string id) => _left.Any(fish => fish.Id == id);

    public FishData? GetFishDataByFishID(string id) => _fishDic.GetValueOrDefault(id);

    /// <summary>
    /// Gives the first match in the dictionary's own order, which is not one of distance or age, or
    /// null if no living fish of the type is in sight.
    /// </summary>
    public FishData? GetVisibleFishData(string type)
    {
        foreach (var fish in _fishDic.Values)
            if (fish.type == type && fish._fishControl is { IsVisible: true, IsDead: false })
                return fish;
        return null;
    }

    public bool HasDirector(string id) => _DirectorDic.ContainsKey(id);

    /// <summary>
    /// As with fish, the first group under an id is kept and a repeated one is ignored.
    /// </summary>
    public void AddDirectorData(DirectorInfo info) => _DirectorDic.TryAdd(info.id, info);

    public void RemoveDirectorPlayer(string id) => _DirectorDic.Remove(id);

    /// <summary>The fish goes its own way from now on.</summary>
    public void RemoveBindData(string fishId)
    {
        // Does nothing for an unknown fish, a fish without a known group, or a group whose
        // director is gone, so callers need not check.
        if (
            GetFishDataByFishID(fishId) is not { } fish
            || _DirectorDic.GetValueOrDefault(fish.groupId)?._directorControl is not { } director
        )
            return;
        // The director holds the fish twice, by its place in the group and by its id, and both
        // have to go.
        director.RemoveBindData(fish.orderInGroup);
        director.RemoveBindFishData(fishId);
    }

    /// <summary>Fish that the server no longer names died while the line was cut.</summary>
    public void KeepOnly(HashSet<string> fishIds)
    {
        // A copy, because despawning may take fish out of _fishDic, and changing a dictionary
        // while it is walked can throw.
        foreach (var fish in _fishDic.Values.ToArray())
        {
            // Fish that are dying already are left to finish, and those without a control have
            // nothing to despawn.
            if (fishIds.Contains(fish.id) || fish._fishControl is not { IsDead: false } control)
                continue;
            RemoveBindData(fish.id);
            control.OnDespawnObject();
        }
    }

    /// <summary>Groups that lag behind the server's clock catch up; a boss goes its own pace.</summary>
    public void RefreshDirector()
    {
        foreach (var info in _DirectorDic.Values)
        {
            if (info._directorControl is not { IsBossDirector: false } director)
                continue;
            // The server's start is moved onto the game's clock and taken from now. With a start
            // of 1000, a difference of 2 and now at 1012, the group should be at second 10.
            var target = Now - (info.StartTS + TimeStampDiffWithServer);
            // The director judges whether it is far enough off to be moved; otherwise it is left
            // alone, which spares the fish a jump.
            if (director.CheckDerectorTime(target))
                director.InitSecSet(target);
        }
    }

    /// <summary>
    /// Moves groups on from where they stand by the given seconds, bosses included, without asking
    /// the server's clock.
    /// </summary>
    public void RefreshFishTimeLine(float seconds)
    {
        foreach (var info in _DirectorDic.Values)
            info._directorControl?.InitSecSet(info._directorControl.CurrentDirector.Time + seconds);
    }

    /// <summary>Hurries all fish out.</summary>
    public void DirectSpeedAdd()
    {
        foreach (var info in _DirectorDic.Values)
        {
            info._directorControl?.SetSpeedSign(true);
            info._directorControl?.DirectSpeedModify(5);
        }
    }

    public void DirectSpeedAddBossLeave()
    {
        // Walks a copy, since a leaving boss may drop out of _fishDic during the loop.
        foreach (var fish in _fishDic.Values.ToArray())
            if (fish._fishControl is { FishType: FishControl.FishControlType.BossFish, IsDead: false } boss)
                boss.FishLeaveShow();
    }

    /// <summary>
    /// Unlike fish and groups, a bullet with an id already in use replaces the older one. The id
    /// alone is the key, whoever shot it.
    /// </summary>
    public void BulletDataAdd(string id, BulletCollider bullet, int ownerId) => _BulletDic[id] = bullet;

    public void RemoveBulletData(string id, int ownerId) => _BulletDic.Remove(id);

    /// <summary>
    /// The server's count replaces the local one and is not added to it. A seat without a player is
    /// passed over.
    /// </summary>
    public void BulletCountUpdate(int seat, int count)
    {
        if (GetPlayInfoByIndex(seat) is not { } info)
            return;
        info.bulletCount = count;
        // The events are a fixed array, one for each seat of the sheet; a seat number beyond it is
        // still counted but has no event to raise.
        if (seat < _OnPlayerBulletCount.Length)
            _OnPlayerBulletCount[seat].Raise(count);
    }

    /// <summary>
    /// A seat without a player counts as full, so nothing can be shot from it.
    /// </summary>
    public bool CheckBulletIsFull(int seat) => GetPlayInfoByIndex(seat) is not { } info || info.bulletCount >= _playerMaxBulletCount;

    public bool IsPlayerHaveBulletInScene() => IsPlayerHaveBulletInScene(OwnerFortIndex);

    public bool IsPlayerHaveBulletInScene(int seat) => GetPlayInfoByIndex(seat)?.bulletCount > 0;

    public bool IsPlayerHaveSpecIcon() => IsPlayerHaveSpecIcon(OwnerFortIndex);

    /// <summary>
    /// Without a group control the comparison with null is false, which means no icon is waiting.
    /// </summary>
    public bool IsPlayerHaveSpecIcon(int seat) => _groupControl?.GetWaitSpecIconCount(seat) > 0;

    /// <summary>
    /// Announces the stored score as it is, without deducting keepScore; use ScoreUpdate2 to store
    /// and announce a new one.
    /// </summary>
    public void ScoreUpdate(int seat)
    {
        if (GetPlayInfoByIndex(seat) is { } info)
            _OnScoreUpdateDouble.Raise(seat, info.currentScore);
    }

    public void ScoreUpdate2(int seat, double score)
    {
        // An answer that says nothing of the score leaves it as it is.
        if (GetPlayInfoByIndex(seat) is not { } info || score < 0)
            return;
        info.currentScore = score;
        _OnScoreUpdateDouble.Raise(seat, score);
    }

    public void ScoreUpdate(ShotResultResponse response) => ScoreUpdate(response.clientSeatNumber);

    /// <summary>
    /// Stores without an event, for when the score should be known before it is shown. A negative
    /// score is passed over, as in ScoreUpdate2.
    /// </summary>
    public void SetScoreByShotResultResponse(ShotResultResponse response)
    {
        if (response.remainFishCoins >= 0)
            GetPlayInfoByIndex(response.clientSeatNumber)?.currentScore = response.remainFishCoins;
    }

    /// <summary>
    /// An empty seat gives -1, which tells it from a player with no coins; CurrentScore gives 0 for
    /// it instead.
    /// </summary>
    public double PlayerCurrentScore(int seat) => GetPlayInfoByIndex(seat)?.currentScore ?? -1;

    public double CurrentScore() => CurrentScore(OwnerFortIndex);

    /// <summary>What may be shot with: wins that are still on their way do not count.</summary>
    public double CurrentScore(int seat) => GetPlayInfoByIndex(seat) is { } info ? Math.Max(0, info.currentScore - info.keepScore) : 0;

    /// <summary>
    /// Sets the part of the score that is still on its way, which CurrentScore deducts: 500 stored
    /// with 120 kept leaves 380 to shoot with.
    /// </summary>
    public void UpdateKeepScore(int seat, double score) => GetPlayInfoByIndex(seat)?.keepScore = score;

    /// <summary>
    /// The -1 of an empty seat makes IsKeepingScore say no without a check of its own.
    /// </summary>
    public double GetPlayerKeepScore(int seat) => GetPlayInfoByIndex(seat)?.keepScore ?? -1;

    public bool IsKeepingScore() => IsKeepingScore(OwnerFortIndex);

    public bool IsKeepingScore(int seat) => GetPlayerKeepScore(seat) > 0;

    public bool IsPlayerHaveKeepScore() => IsKeepingScore();

    /// <summary>
    /// Copies the values into the seat's own bet object and does not swap the object, so whoever
    /// was handed it through _OnBetInit sees the change.
    /// </summary>
    public void UpdateBetData(int seat, UseBetData bet)
    {
        if (GetPlayInfoByIndex(seat)?.betData is not { } own)
            return;
        (own.betLevel, own.betValue, own.powerCannonBet) = (bet.betLevel, bet.betValue, bet.powerCannonBet);
    }

    /// <summary>
    /// Passes the click on with the present bet; the bet itself is not changed here. Clicks at
    /// other seats are ignored.
    /// </summary>
    public void ClickAddBetValue(int seat, int isAdd)
    {
        if (seat == OwnerFortIndex && OwnerPlayInfo is { } own)
            _OnBetClick.Raise(seat, own.betData, isAdd);
    }

    /// <summary>
    /// An empty seat logs an error and gives 0, so a caller cannot tell it from a true level 0 by
    /// the result.
    /// </summary>
    public int CurrentBetLevel(int seat)
    {
        if (GetPlayInfoByIndex(seat) is { } info)
            return info.betData.betLevel;
        Debug.LogErrorFormat("[LOG_ERROR] player bet level error, playerIndex:{0}", seat);
        return 0;
    }

    /// <summary>Shots that hit nothing have been paid back.</summary>
    public void ReceiveBulletRefund(Dictionary<string, object?> data)
    {
        var seat = FishMachineSeatNumberConvert.SeatIn(data);
        BulletCountUpdate(seat, data.Int("playerBulletCount"));
        ScoreUpdate2(seat, data.Number("remainFishCoins"));
        // After count and score are set, the bullets named in the message are destroyed, so
        // listeners see the new numbers first.
        DestroyBullets(data);
        // Looks at the first weapon alone; an absent or empty list means that normal bullets were
        // paid back and ends the method.
        if (data.Maps("weaponList") is not [var weapon, ..])
            return;
        // getWPAmount is what can still be fired: an amount of 10 with 4 fired gives 6.
        _OnRefundSpecialWeaponCount.Raise(
            new ShotResultResponse
            {
                clientSeatNumber = seat,
                weaponAmount = weapon.Int("amount"),
                weaponAmountShotting = weapon.Int("amtOfShooting"),
                getWPAmount = weapon.Int("amount") - weapon.Int("amtOfFired"),
                uk = weapon.Text("uk"),
                SpecIndex = weapon.Text("specId"),
            }
        );
    }

    public void SyncLockTargetToServer(int seat, bool isLockTarget)
    {
        var body = BodyOf(seat);
        // BodyOf has put in the name of the given seat; the owner's name replaces it, since the
        // owner may act for a seat that is not OwnerFortIndex.
        body["nickname"] = OwnerPlayInfo?.nickName ?? "";
        body["lockStatus"] = isLockTarget ? "1" : "0";
        body["lockFish"] = LockTargetManager.Instance.GetSelectOrderList(seat).ConvertAll(static object? (group) => group);
        SocketIOManager.Instance.SendData("switch_mode", body);
    }

    public void SyncPowerCannonToServer(int seat, bool usingPowerCannon)
    {
        var body = BodyOf(seat, isNamed: false);
        // A weight of 1 is the plain bet, so switching the power cannon off is sent as a value too
        // and not left out.
        body["betWeights"] = usingPowerCannon ? PowerCannonManager.Instance.PowerBetValue : 1;
        SocketIOManager.Instance.SendData("set_weights", body);
    }

    public void ExchangeFishCoin(string type, double fishCoins)
    {
        var body = BodyOf(OwnerFortIndex);
        body["type"] = type;
        // Sent as text with no decimals and no separators, whatever the language of the device:
        // 1500 goes out as "1500".
        body["fishCoins"] = fishCoins.ToString("F0", System.Globalization.CultureInfo.InvariantCulture);
        body["zelkToken"] = $"Bearer {SocketIOManager.Instance.ZelkToken}";
        SocketIOManager.Instance.SendData("exc_fishCoins", body);
    }

    /// <summary>
    /// Other players' exchanges update their score as well, but the finish event is for the owner's
    /// own.
    /// </summary>
    public void ExchangeFishCoinResult(Dictionary<string, object?> data)
    {
        var seat = FishMachineSeatNumberConvert.SeatIn(data);
        ScoreUpdate2(seat, data.Number("remainFishCoins"));
        if (seat == OwnerFortIndex)
            _OnExchangeFinish.Raise();
    }

    public void ActivityTurnOnDefault() => SocketIOManager.Instance.SendData("start_activity", []);

    void DestroyBullets(Dictionary<string, object?> data)
    {
        // Ids that are no longer known are skipped. Entries are not taken out of _BulletDic here;
        // that is RemoveBulletData's part.
        foreach (var id in data.List<string>("bulletList"))
            _BulletDic.GetValueOrDefault(id)?.DestroyObject();
    }
}
