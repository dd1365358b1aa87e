/// <summary>What shots bring, as the server decides it.</summary>
public sealed partial class FishMachineProxy
{
    /// <summary>The server's name for what a fish does that swells.</summary>
    const string GrowingFish = "Type3_成長魚";

    /// <summary>
    /// TakeFish raises this once the rewards of a fish have been read, TakeAlong for a fish that a
    /// reward sweeps up. The swept fish are told of before the fish whose reward took them.
    /// </summary>
    public readonly MainShootingResponseEvent _OnMainShootingResponse = new();
    /// <summary>
    /// One response type serves these five, so it is the event that tells a listener which of the
    /// fields to read: a weapon's remaining amounts, a weapon just won, or the number of hits to
    /// wait for.
    /// </summary>
    public readonly ShootingResponseEvent _OnSpecialWeaponFeatureResponse = new(),
        _OnShootingSpecialResponse = new(),
        _OnSpecialWeaponTmpScoreSet = new(),
        _OnSpecialUnSettingWeaponTmpScoreSet = new(),
        _OnFeatureResponse = new();
    public readonly FishMachineActivityDropEvent _OnActivityDropPlay = new();
    public readonly StringListDoubleEvent _OnCompetitionDataEventStringListDouble = new();
    public readonly FishMachineCompetitonRewardEvent _OnCompetitionRewardEvent = new();

    /// <summary>A reward of a fish that has swum out of sight in the same moment.</summary>
    public readonly ShootingResponseEvent OnRewardLost = new();

    /// <summary>The machine and the server have lost each other.</summary>
    public readonly SceneEvent _OnConnectDelay = new();

    /// <summary>
    /// The order matters. The special weapon step counts wins by looking fish up in _fishDic, so it
    /// runs before the shot step tells listeners what became of those fish. The extra step comes
    /// last because it may announce the score that the shot step has stored.
    /// </summary>
    public void ReceiveShotResultNew(Dictionary<string, object?> resultDic)
    {
        BulletCountUpdate(FishMachineSeatNumberConvert.SeatIn(resultDic), resultDic.Int("playerBulletCount"));
        // Other weapon types have no amounts to follow and go straight to the fish.
        if (resultDic.Text("weaponType") is "1" or "2")
            ProcessingSpecialBulletResult(resultDic);
        ProcessingShootBulletResult(resultDic);
        ProcessingShootExtraResult(resultDic);
    }

    /// <summary>How a special weapon stands after this shot.</summary>
    public void ProcessingSpecialBulletResult(Dictionary<string, object?> resultDic)
    {
        // The weapon's uk, type and index become the key under which its coins are gathered.
        // ReadReward falls back on the same three values for hits of a special weapon, so single
        // wins and the weapon's total meet under one key.
        var s = ReadShot(resultDic);
        (s.bulletId, s.checkUk, s.checkRewardType, s.checkRewardId) = (resultDic.Text("bulletId"), s.uk, s.SpecType, s.SpecIndex);
        (s.marqueeKey, s.bigWinMarquee) = (resultDic.Text("marquee"), resultDic.Text("bigWinMarquee"));
        (s.weaponAmount, s.weaponAmountShotting) = (resultDic.Int("amount"), resultDic.Int("amtOfShooting"));
        // Shots not yet fired: an amount of 10 with 4 fired leaves 6.
        s.weaponFireRemainingAmount = s.weaponAmount - resultDic.Int("amtOfFired");
        // Shots sent off whose catch is still open: 4 shooting with 3 caught leaves 1.
        s.weaponCatchRemainingAmount = s.weaponAmountShotting - resultDic.Int("amtOfCatched");
        if (s.isSpWeaponFinal)
            s.hitScoreCount = CountWins(resultDic, s.clientSeatNumber);
        (s.SpecType == "2" ? _OnSpecialUnSettingWeaponTmpScoreSet : _OnSpecialWeaponTmpScoreSet).Raise(s);
        // Raised after the temporary score, and with hitScoreCount already filled in, so a
        // listener knows how many wins have to arrive before the weapon's total is complete.
        if (s.isSpWeaponFinal)
            _OnShootingSpecialResponse.Raise(s);
    }

    /// <summary>
    /// Works for the shots of every seat; the rebate is passed on for the owner's seat alone. The
    /// rewards of the fish are told first, the seat's score is stored last.
    /// </summary>
    public void ProcessingShootBulletResult(Dictionary<string, object?> dic)
    {
        var seat = FishMachineSeatNumberConvert.SeatIn(dic);
        foreach (var f in dic.Maps("fishList"))
            TakeFish(dic, f, seat);
        if (seat == OwnerFortIndex && dic.Map("rebateInfo") is { } rebate)
            _OnRebateDataSet.Raise(rebate);
        // Stored without an event, so the shown score does not jump ahead of coins still in
        // flight. ScoreUpdate announces the stored value later. An answer without the key leaves
        // the score alone.
        if (GetPlayInfoByIndex(seat) is { } info && dic.Has("remainFishCoins"))
            info.currentScore = dic.Number("remainFishCoins");
    }

    /// <summary>What events count and pay at the machine.</summary>
    public void ProcessingShootExtraResult(Dictionary<string, object?> resultDic)
    {
        // Leaving before the clear below keeps the owner's event totals intact when somebody else
        // shoots.
        if (FishMachineSeatNumberConvert.SeatIn(resultDic) != OwnerFortIndex)
            return;
        // Cleared before "extra" is looked at, so an answer of the owner's that carries none
        // leaves the dictionary empty.
        _ActivityValueDic.Clear();
        if (resultDic.Map("extra") is not { } extra)
            return;
        foreach (var (key, value) in extra.Map("competition") ?? [])
        {
            // Three things must hold: the entry is a map, the part of its type before the first
            // underscore is "fg", and it has a total. "fg" and "fg_7" pass, "fgx_7" does not.
            if (
                value is not Dictionary<string, object?> event_
                || !CanFishGameUpdateCompetition(event_.Text("type"))
                || !event_.Has("total")
            )
                continue;
            _ActivityValueDic[key] = event_.Number("total");
            // The list has a fixed order, platform total first and this event's total second. A
            // missing platform total is sent as 0, so listeners can count on two numbers.
            _OnCompetitionDataEventStringListDouble.Raise(key, [event_.Number("platformTotalScore", 0), event_.Number("total")]);
        }

        // Without this key the method ends here and no score event is raised; the stored score
        // then waits for another call of ScoreUpdate.
        if (!extra.Has("competitionResults"))
            return;
        foreach (var prize in extra.Maps("competitionResults"))
        {
            var reward = new FishMachineCompetitionReward
            {
                eventId = prize.Text("eventId"),
                type = prize.Text("type"),
                playerId = prize.Text("playerId"),
                seatNumber = OwnerFortIndex,
                fishCoins = prize.Number("fishCoins"),
            };
            // Added before the event is raised, so a listener that reads _CompetitionDataList
            // finds the reward in it.
            _CompetitionDataList.Add(reward);
            _OnCompetitionRewardEvent.Raise(reward);
        }

        // Announces the score that ProcessingShootBulletResult took from the same answer, now that
        // the prizes are known.
        ScoreUpdate(OwnerFortIndex);
    }

    /// <summary>Whether an event counts what is shot.</summary>
    public static bool CanFishGameUpdateCompetition(string key) => key.Split('_')[0] == "fg";

    /// <summary>
    /// Turns one fish's result into what its control plays. A dead fish is first taken out of its
    /// group, an armed boss with status "show" gets HitContinue but stays in its group, and the
    /// rest get HitAliveContinue.
    /// </summary>
    public void FishStatusChange(MainShotResultResponse main)
    {
        // The pattern fails both for an unknown id and for a fish whose control is gone; either
        // way there is nothing on screen to play the hit.
        if (GetFishDataByFishID(main.fishId) is not { _fishControl: { } control })
        {
            // Its coins have nowhere to fly from, but they are won.
            foreach (var feature in main._featureResponseList)
                OnRewardLost.Raise(feature);
            // The alert is kept for the owner's own shots, and for fish that did not leave a
            // moment ago. A late result for a fish that has just swum off is normal and stays
            // quiet.
            if (main.clientSeatNumber == OwnerFortIndex && !HasJustLeft(main.fishId))
                TellOfLoss();
            return;
        }

        if (FishControl.IsStatusDead(main.fishStatus))
        {
            // Done before the hit is played, so that the group's director no longer moves the fish
            // while its end is shown.
            RemoveBindData(main.fishId);
            control.HitContinue(main);
        }
        else if (main is { fishStatus: "show", IsBossArmed: true })
            control.HitContinue(main);
        else
            control.HitAliveContinue(main);
    }

    /// <summary>Something was got that is no fish.</summary>
    public void ReceiveSpecialResult(Dictionary<string, object?> resultDic)
    {
        var seat = FishMachineSeatNumberConvert.SeatIn(resultDic);
        // Each entry makes a response of its own, while the seat, the totals and the item type are
        // shared from the outer message.
        foreach (var r in resultDic.Maps("resultList"))
        {
            // "0" for SpecType and SpecIndex stands until a weapon is found. A won weapon replaces
            // the type, while SpecIndex keeps "0" and goes into the key below as such.
            var x = new ShotResultResponse
            {
                clientSeatNumber = seat,
                totalWinFishCoins = resultDic.Number("totalWinFishCoins"),
                remainFishCoins = resultDic.Number("remainFishCoins"),
                getItemType = GetItemType(resultDic.Text("type")),
                winBet = r.Int("multi"),
                actType = r.Text("actType"),
                actSpecId = r.Text("specId"),
                fishCoins = r.Amount("fishCoins"),
                SpecType = "0",
                SpecIndex = "0",
            };
            // Taken before the key is chosen, because a filled getWPuk decides whether the
            // weapon's own uk is used or a fresh Guid.
            if (r.Map("gotWeapon") is { } got)
            {
                (x.getWPuk, x.SpecType, x.featureName, x.fishType) = (
                    got.Text("uk"),
                    got.Text("weaponType"),
                    got.Text("name"),
                    got.Text("fishType")
                );
                TakeWeapon(x, got);
            }

            // What is no weapon still needs a key under which its coins are kept until they have arrived.
            (x.checkRewardType, x.checkRewardId, x.checkUk) =
                x.getWPuk.Length > 0 ? (x.SpecType, x.SpecIndex, x.getWPuk) : (x.actType, x.actSpecId, $"{Guid.NewGuid()}");
            // The weapon is announced before its coins, and the general event follows for every
            // entry, with or without coins.
            if (x.Action is ActionType_Special_Weapon_Installation or ActionType_BonusGame)
                _OnSpecialWeaponFeatureResponse.Raise(x);
            if (x.fishCoins > 0)
                _OnShootingScoreFeatureResponse.Raise(x);
            _OnFeatureResponse.Raise(x);
        }

        // Comes after the events of all entries. This one stores and announces the score together,
        // and a negative number leaves the seat's score untouched.
        ScoreUpdate2(seat, resultDic.Number("remainFishCoins"));
    }

    /// <summary>
    /// Any type other than these two counts as a catch, so a new name from the server does not fail
    /// here.
    /// </summary>
    public static ShotResultResponse.GetItemType GetItemType(string type) =>
        type switch
        {
            "rebateWeapon" => ShotResultResponse.GetItemType.GetItemType_Rebate_Item,
            "itemCard" => ShotResultResponse.GetItemType.GetItemType_ItemCard_Item,
            _ => ShotResultResponse.GetItemType.GetItemType_Catch_Item,
        };

    /// <summary>
    /// Reads one fish of a shot: drops, then each reward with the fish it takes along, then the
    /// fish itself. The main event comes last because its response carries the list that the reward
    /// loop fills.
    /// </summary>
    void TakeFish(Dictionary<string, object?> dic, Dictionary<string, object?> f, int seat)
    {
        var main = new MainShotResultResponse
        {
            clientSeatNumber = seat,
            fishId = f.Text("id"),
            fishStatus = f.Text("status"),
            fishStage = f.Int("fishStage"),
            growthMulti = f.Int("growthMulti"),
            fishType = f.Map("debug").Text("fishType"),
        };
        // Looked up once, before any event is raised, so that each reward sees the same fish even
        // if a listener takes it out of _fishDic meanwhile. It may be null.
        var fish = GetFishDataByFishID(main.fishId);
        // Drops start from the position of the fish, so they need its control. Drops of other
        // seats are not shown.
        if (seat == OwnerFortIndex && fish?._fishControl is { } control)
            foreach (var drop in f.Maps("attachResults"))
                _OnActivityDropPlay.Raise(
                    new ActivityResponse
                    {
                        clientSeatNumber = seat,
                        fishId = main.fishId,
                        index = drop.Text("attachId"),
                        count = drop.Int("count"),
                        _trans = control.Owner,
                    }
                );

        var isSpecialDead = false;
        foreach (var r in f.Maps("featureResults"))
        {
            var x = ReadReward(dic, f, r, fish);
            // One reward that shakes is enough to shake for the whole fish.
            main.isShake |= r.Flag("shake");
            var subs = r.Maps("subFishList");
            // Tells listeners how many swept fish to wait for; 0 when the reward takes none along.
            x.hitScoreCount = subs.Length;
            // Before its fish are told of: one that has just left is counted at once.
            if (subs.Length > 0)
                _OnShootingSpecialResponse.Raise(x);
            // These raise their own main events, with a copy of the reward's uk and checkUk, so
            // the coins of the swept fish can be matched with the reward that was announced just
            // above.
            foreach (var sub in subs)
                TakeAlong(x, sub, subs.Length);
            main._featureResponseList.Add(x);
            if (x.Action is ActionType_Special_Weapon_Installation or ActionType_BonusGame)
                _OnSpecialWeaponFeatureResponse.Raise(x);
            // A single trigger reward marks the fish. The status is replaced after the loop, so
            // the rewards keep the status that the server sent and only the main response says
            // "specialDead".
            isSpecialDead |= x.Action == ActionType_Special_Trigger;
            // Left out in one case: a fish that is still "active", swells, and brings less than 1
            // coin. Swelling with 5 coins, or with none at its death, is still told.
            if (x.fishCoins >= 1 || main.fishStatus != "active" || x.featureName != GrowingFish)
                _OnShootingScoreFeatureResponse.Raise(x);
        }

        if (isSpecialDead)
            main.fishStatus = "specialDead";
        _OnMainShootingResponse.Raise(main);
    }

    /// <summary>A fish that a reward takes along.</summary>
    void TakeAlong(ShotResultResponse reward, Dictionary<string, object?> sub, int count) =>
        _OnMainShootingResponse.Raise(
            new MainShotResultResponse
            {
                clientSeatNumber = reward.clientSeatNumber,
                fishId = sub.Text("id"),
                fishStatus = sub.Text("status"),
                _featureResponseList =
                [
                    new()
                    {
                        // With three fish swept up, each gets a response with its own coins, the
                        // number 3 and the same checkUk, so a listener can tell when the third has
                        // arrived.
                        clientSeatNumber = reward.clientSeatNumber,
                        isSpWeaponFinal = true,
                        scriptId = sub.Text("scriptId"),
                        SpecType = reward.SpecType,
                        SpecIndex = reward.SpecIndex,
                        uk = reward.uk,
                        checkUk = reward.checkUk,
                        actType = reward.actType,
                        actSpecId = reward.actSpecId,
                        fishCoins = sub.Number("fishCoins"),
                        hitScoreCount = count,
                    },
                ],
            }
        );

    /// <summary>
    /// What belongs to the shot as a whole. ReadReward starts from it for each reward and
    /// ProcessingSpecialBulletResult for the weapon, so both see the same weapon and totals.
    /// </summary>
    static ShotResultResponse ReadShot(Dictionary<string, object?> dic) =>
        new()
        {
            clientSeatNumber = FishMachineSeatNumberConvert.SeatIn(dic),
            spinId = dic.Text("spinId"),
            uk = dic.Text("uk"),
            SpecType = dic.Text("weaponType"),
            SpecIndex = dic.Text("weaponIndex"),
            totalWinFishCoins = dic.Amount("totalWinFishCoins"),
            remainFishCoins = dic.Number("remainFishCoins"),
            weaponTotalWinFishCoins = dic.Amount("weaponTotalWinFishCoins"),
            weaponDefaultWinFishCoins = dic.Amount("weaponDefaultWinFishCoins"),
            isSpWeaponFinal = dic.Int("weaponIsLast") == 1,
        };

    /// <summary>
    /// Ends by choosing the key under which coins are kept. Rewards that stand alone get a fresh
    /// Guid, so two never mix. Won weapons use their getWPuk. A plain item shot with a normal
    /// weapon uses the fish's id, and what is left from a special weapon uses the weapon's uk,
    /// which joins its wins together.
    /// </summary>
    static ShotResultResponse ReadReward(
        Dictionary<string, object?> dic,
        Dictionary<string, object?> f,
        Dictionary<string, object?> r,
        FishData? fish
    )
    {
        var x = ReadShot(dic);
        (x.fishId, x.fishStatus, x.scriptId) = (f.Text("id"), f.Text("status"), f.Text("scriptId"));
        (x.fishStage, x.growthMulti, x.fishJp) = (f.Int("fishStage"), f.Int("growthMulti"), f.Number("fishJp"));
        // Type and size come from the fish on screen, not from the message, and keep their
        // defaults if it has no control.
        if (fish?._fishControl is not null)
            (x.fishType, x.fishSize) = (fish.type, fish.size);
        (x.marqueeKey, x.bigWinMarquee) = (r.Text("marquee"), r.Text("bigWinMarquee"));
        (x.winBet, x.actType, x.actSpecId, x.featureName) = (r.Int("multi"), r.Text("actType"), r.Text("specId"), r.Text("name"));
        (x.fishCoins, x.frontTypes, x.crackStage) = (r.Amount("fishCoins"), r.Int("frontTypes"), r.Int("crackStage"));
        // Has to come before the key is chosen, because weapon rewards take getWPuk into it.
        if (r.Map("gotWeapon") is { } got)
        {
            (x.getWPBulletId, x.getWPuk) = (got.Text("bulletId"), got.Text("uk"));
            TakeWeapon(x, got);
        }

        (x.checkRewardType, x.checkRewardId, x.checkUk) = (x.Action, x.IsNormalWeapon) switch
        {
            (
                ActionType_Directly_Reporting
                    or ActionType_Random_Reward_Reporting
                    or ActionType_Special_Trigger
                    or ActionType_Special_JP,
                _
            ) => (x.actType, x.actSpecId, $"{Guid.NewGuid()}"),
            (ActionType_Special_Weapon_Installation or ActionType_Special_Weapon_Trigger or ActionType_BonusGame, var isNormal) => isNormal
                ? (x.SpecType, x.SpecIndex, x.getWPuk)
                : (x.actType, x.actSpecId, x.getWPuk),
            (ActionType_Normal_Item, true) => (x.actType, x.actSpecId, x.fishId),
            (_, true) => (x.actType, x.actSpecId, $"{Guid.NewGuid()}"),
            _ => (x.SpecType, x.SpecIndex, x.uk),
        };
        return x;
    }

    /// <summary>
    /// Fills in what both kinds of result say of a won weapon. Uk, type and name are left to the
    /// callers, which read them differently.
    /// </summary>
    static void TakeWeapon(ShotResultResponse x, Dictionary<string, object?> got)
    {
        (x.getWPAmount, x.getWPAmountShotting, x.betFishCoins) = (got.Int("amount"), got.Int("amtOfShooting"), got.Number("betFishCoins"));
        // A weapon just won has fired nothing, so the whole amount remains.
        x.weaponFireRemainingAmount = x.getWPAmount;
        // The upper bound keeps the cast from overflowing and the lower one drops amounts below a
        // coin. A bet of 2.5 with mag 3 gives 7.5 and is shown as 7; 0.5 with mag 1 leaves the
        // default.
        if (x.betFishCoins * got.Int("mag") is >= 1 and < int.MaxValue and var shown)
            x.defaultShowFishCoins = (int)shown;
        x.extra = got.Map("extra");
    }

    /// <summary>The coins on their way that a weapon's last score waits for.</summary>
    int CountWins(Dictionary<string, object?> dic, int seat)
    {
        var count = 0;
        foreach (var f in dic.Maps("fishList"))
        {
            // Counts rewards, not fish: a fish known here with wins of 50, 20 and 0 adds two,
            // while a fish that is unknown adds none.
            foreach (var r in f.Maps("featureResults"))
            {
                // Only these three kinds with coins above zero are waited for; counting a reward
                // without coins would leave the last score waiting for something that does not
                // come.
                if (r.Text("actType") is not ("0" or "3" or "9") || r.Number("fishCoins") <= 0)
                    continue;
                if (GetFishDataByFishID(f.Text("id")) is not null)
                    count++;
                else
                {
                    Debug.LogFormat("Cant find Fish in FishDic, fishType:{0}", f.Text("fishType"));
                    // The same test as in FishStatusChange: a fish that left a moment ago is no
                    // sign of a lost connection.
                    if (seat == OwnerFortIndex && !HasJustLeft(f.Text("id")))
                        TellOfLoss();
                }
            }
        }

        return count;
    }

    /// <summary>
    /// The event is handed to the alert as its callback and not raised here, so listeners hear of
    /// the loss through the alert.
    /// </summary>
    void TellOfLoss() => WindowManager.Instance.Alert(Wording.Of("LostConnection"), Wording.Of("b001"), _OnConnectDelay.Raise);
}
