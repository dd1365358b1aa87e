/// <summary>The way in to every seat, for what the server tells and for what the other parts of the machine want.</summary>
public sealed partial class PlayersGroupControl : Component
{
    /// <summary>
    /// Of turns this into Machine.OwnerFortIndex. Methods that index PlayControlListData directly,
    /// such as ScoreUpdate and BetUpdate, need a real seat number instead.
    /// </summary>
    const int Own = -1;

    public required PrefabNameParameter _specialWeaponParameter { get; init; }

    public required ScoreGroupControl _ScoreGroupControl { get; init; }

    /// <summary>By client seat.</summary>
    public required PlayController[] PlayControlListData { get; init; }

    public readonly DictionaryEvent _OnOtherWeaponPlay = new(),
        _OnUpdateIconRewardDataEvent = new();
    public readonly StringEvent _OnProfileOthers = new();
    public readonly SceneEvent _OnProfileSelf = new(),
        _OnExchangeCoinOpen = new(),
        _OnSelfOutOfCoinEvent = new();

    /// <summary>All seats are filled; from now on a special weapon may not wait for ever.</summary>
    public bool IsPlayersReady
    {
        get;
        set
        {
            // The value is stored before the seats are initialised, so a seat that asks during
            // Init already reads true. Setting true again runs Init on all seats again; setting
            // false only stores it.
            field = value;
            if (!value)
                return;
            foreach (var seat in PlayControlListData)
                seat.Init();
        }
    }

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    /// <summary>
    /// Looked up anew on each read, so it follows when OwnerFortIndex moves to another of the
    /// player's forts. Do not keep the result across such a change.
    /// </summary>
    public PlayController OwnSeat => Of(Own);

    protected override void Created()
    {
        // The seats get their way back to the group here, so a seat must not use _groupControl
        // before this has run.
        foreach (var seat in PlayControlListData)
            seat._groupControl = this;
    }

    public void AllSeatInit()
    {
        foreach (var seat in PlayControlListData)
            seat.SeatInit();
    }

    public void PlayerSeatDataSet(int ownerIndex, int seatNumber, FishMachinePlayerInfo info)
    {
        var count = PlayControlListData.Length;
        foreach (var seat in PlayControlListData)
        {
            // The seat is found by its own ClientSeatIndex, not by its place in the array. A seat
            // numbered beyond the array is logged and passed over, and the loop goes on to the
            // others.
            if (seat.ClientSeatIndex >= count)
                Debug.LogErrorFormat("[LOR_ERROR] SeatIndex max count is {0}, dataIndex:{1} ", count, seat.ClientSeatIndex);
            else if (seat.ClientSeatIndex == seatNumber)
            {
                // The old aim target is dropped before the new uid and data go in, so it does not
                // outlast the change of player.
                seat._AimControl.ResetOtherAimTarget();
                seat.Uid = info.uid;
                seat.SetData(ownerIndex, info);
            }
        }
    }

    public void SetPlayerGroupHoldList(Dictionary<string, object?> body)
    {
        // Rows are keyed by client seat so that each seat below needs one lookup. If two rows name
        // the same seat, the later one wins; a row that matches no seat has no effect.
        var held = new Dictionary<int, Dictionary<string, object?>>();
        foreach (var row in body.Maps("holdList"))
            held[FishMachineSeatNumberConvert.SeatIn(row)] = row;
        foreach (var seat in PlayControlListData)
        {
            // The uid and the shut flag are written before IsHold, so they are in place when the
            // seat becomes held. A seat missing from the list keeps both and just has IsHold set
            // to false.
            if (held.TryGetValue(seat.ClientSeatIndex, out var hold))
                (seat._Player2DControl.holdUid, seat._Player2DControl.IsShut) = (hold.Text("uid"), hold.Flag("isShut"));
            seat._Player2DControl.IsHold = held.ContainsKey(seat.ClientSeatIndex);
        }
    }

    public void ButtonGroupActive(bool active)
    {
        foreach (var seat in PlayControlListData)
            seat._Player2DControl.ButtonActive(active);
    }

    public void ProfileOpen(int seatNumber)
    {
        // The own profile needs no uid. For another seat a player with a non-empty nickname must
        // be known, otherwise nothing opens.
        if (seatNumber == Machine.OwnerFortIndex)
            _OnProfileSelf.Raise();
        else if (Machine.GetPlayInfoByIndex(seatNumber) is { nickName.Length: > 0 } other)
            _OnProfileOthers.Raise(other.uid);
    }

    public void OnExchangeCoinOpen(int seatNumber)
    {
        // Clicks on other seats are ignored, and in a gold limited room the exchange does not open
        // even for the own seat.
        if (seatNumber == Machine.OwnerFortIndex && !Machine._fishMachineInfo.isGoldLimitedRoom)
            _OnExchangeCoinOpen.Raise();
    }

    /// <summary>Whom the player has blocked is not heard, whether he is known by his seat or by himself.</summary>
    public void PlayCannedMsg(CannedMsgData cannedMsgData)
    {
        // This stops a message whose sender is blocked by uid. The second check in the loop is
        // still needed for a message that matched a seat by number alone, where the blocked uid is
        // known from the seat and not from the message.
        if (FriendBlackProxy.Has(cannedMsgData.uid))
            return;
        foreach (var seat in PlayControlListData)
        {
            // Without the length check, a message with an empty uid would match all seats whose
            // uid is empty. The message carries the server's seat number, so the client index is
            // converted before the two are compared.
            var isIt =
                (seat.Uid.Length > 0 && seat.Uid == cannedMsgData.uid)
                || FishMachineSeatNumberConvert.GetFishMachineSeatNumberToServer(seat.ClientSeatIndex) == cannedMsgData.seatNumber;
            if (isIt && !FriendBlackProxy.Has(seat.Uid))
                seat._Player2DControl.PlayCannedMsg(cannedMsgData);
        }
    }

    public void GetItemType(int seatIndex, int type) => Of(seatIndex).GetItemType(seatIndex, type);

    /// <summary>Any seat has shot.</summary>
    public void BulletShoot(Dictionary<string, object?> body)
    {
        // A message that names no seat in the array is dropped before anything changes.
        if (SeatIn(body) is not { } seat)
            return;
        if (body.Flag("isLockTarget"))
            seat._fortShoot.DoLockFire();
        // The count is touched only if the message carries it; otherwise the last known count
        // stays.
        if (body.Has("playerBulletCount"))
            Machine.BulletCountUpdate(seat.ClientSeatIndex, body.Int("playerBulletCount"));
        // Type "0" is the normal bullet. Any other text takes the special path, which may also
        // turn out to be a weapon list instead of a shot.
        if (body.Text("weaponType") == "0")
            NormalBulletShoot(seat, body);
        else
            SpecialBulletShoot(seat, body);
    }

    public void UpdateIconRewardList(Dictionary<string, object?> body)
    {
        if (SeatIn(body) is not { } seat)
            return;
        // Listeners hear the new list before the seat's icons are rebuilt, so during this event
        // the icon line still holds the old ones.
        _OnUpdateIconRewardDataEvent.Raise(body);
        // The message replaces the whole list. Icons and mounted weapon are cleared first, so a
        // weapon that is no longer listed disappears and a repeated message does not add icons
        // twice.
        seat._IconInLineController.ClearAllIcon();
        seat._PlayerStatusControl.WeaponChangeBack();
        foreach (var row in body.Maps("playerWeaponList"))
        {
            // Shots not yet fired: an amount of 10 with 4 fired leaves 6. The same number fills
            // both weaponFireRemainingAmount and getWPAmount below. The row's uk likewise goes in
            // twice, and RemoveSpecicalIcon later compares getWPuk to recognise the weapon.
            var left = row.Int("amount") - row.Int("amtOfFired");
            seat._IconInLineController.AddIconInList(
                new ShotResultResponse
                {
                    clientSeatNumber = seat.ClientSeatIndex,
                    actType = row.Text("weaponType"),
                    actSpecId = row.Text("specId"),
                    checkRewardType = row.Text("weaponType"),
                    weaponTotalWinFishCoins = row.Number("totalWinFishCoins"),
                    weaponAmount = row.Int("amount"),
                    weaponAmountShotting = row.Int("amtOfShooting"),
                    weaponFireRemainingAmount = left,
                    getWPAmount = left,
                    weaponCatchRemainingAmount = row.Int("amtOfShooting") - row.Int("amtOfCatched"),
                    betFishCoins = row.Number("betFishCoins"),
                    checkUk = row.Text("uk"),
                    getWPuk = row.Text("uk"),
                    isSpecialWeaponReady = true,
                    extra = row.Map("extra"),
                }
            );
        }
    }

    /// <summary>Another seat's mounted weapon goes off.</summary>
    public void SpecialWeaponShoot(Dictionary<string, object?> body)
    {
        // The cannon fires only if type and index both match what is mounted now, so a late
        // message cannot set off a different weapon. The message uses the original name, hence the
        // translation of WeaponIndex. An unknown seat or a missing cannon fails the pattern.
        if (
            SeatIn(body)?._fortShoot.CurCannonControl is { } cannon
            && body.Text("weaponType") == $"{cannon.WeaponType}"
            && body.Text("weaponIndex") == _specialWeaponParameter.GetOriginalName(cannon.WeaponIndex)
        )
            cannon.OtherCannonFire();
    }

    public void RefundSpecialWeaponUseCount(ShotResultResponse response)
    {
        var fort = Of(response)._fortShoot;
        // The refund counts only while the same weapon is still mounted; otherwise its shots would
        // be credited to whatever has taken its place.
        if (fort.CurCannonControl is { } cannon && _specialWeaponParameter.GetOriginalName(cannon.WeaponIndex) == response.SpecIndex)
            fort.RefundSpecialWeaponUseCount(response);
    }

    public void OtherFinishSpecialWeaponPlay(ShotResultResponse response)
    {
        // The own seat is left out here, and a seat without a cannon has nothing to finish.
        if (!Of(response).IsOwner)
            Of(response)._fortShoot.CurCannonControl?.FinishSpecailPlay(response);
    }

    public void ReceiveBulletExceed(Dictionary<string, object?> reply)
    {
        // The seat stands in the reply's "data" map, not at its top level. Replies about other
        // seats, or without a usable seat, show no tip.
        if (SeatIn(reply.Map("data")) is { IsOwner: true } own)
            own._fortShoot.TipBulletExceed();
    }

    public void ReceiveFireResultError(Dictionary<string, object?> reply)
    {
        if (SeatIn(reply.Map("data")) is not { } seat)
            return;
        // This code leads to the bullet tip; the next check then returns, because it lets through
        // "5510.002" alone. That one, at the own seat, raises the out-of-coin event and shows the
        // exchange tip. Other codes do nothing.
        if (reply.Text("code") == "5510.004")
            ReceiveBulletExceed(reply);
        if (reply.Text("code") != "5510.002" || !seat.IsOwner)
            return;
        _OnSelfOutOfCoinEvent.Raise();
        seat.ExchangeCoinTipShowEvent(true);
    }

    public void EventShoot(int seatIndex) => Of(seatIndex).EventShoot();

    public void EventAutoShoot(int seatIndex) => Of(seatIndex).EventAutoShoot();

    /// <summary>Wins that are still on their way are not shown yet.</summary>
    public void ScoreUpdate(int index, double totalGold) =>
        PlayControlListData[index]
            ._Player2DControl.UpdateScore(Math.Max(0, totalGold - Math.Max(0, _ScoreGroupControl.PlayerKeepScore(index))));

    public void TmpScoreUpdate(ShotResultResponse response) => Of(response)._Player2DControl.UpdateTmpScore(Running(response));

    public void TmpUnsetingScoreUpdate(ShotResultResponse response) =>
        Of(response)._Player2DControl.UpdateUnsettingTmpScore(Running(response));

    public void TmpUnsetingScoreInit(ShotResultResponse response)
    {
        // Only the trigger action starts the running total; other responses pass without resetting
        // what is shown.
        if (response.Action == ActionType_Special_Weapon_Trigger)
            Of(response)._Player2DControl.UpdateUnsettingTmpScoreInit(Running(response));
    }

    public void TmpUnsetingScoreFinish(ShotResultResponse response)
    {
        // The total is passed as it is, not through Running, so a weapon that won nothing ends at
        // 0 and not at defaultShowFishCoins.
        if (response.SpecType == "2")
            Of(response)._Player2DControl.UnsettingTmpScoreFinish(response.weaponTotalWinFishCoins);
    }

    public void BetUpdate(int index, UseBetData data)
    {
        var seat = PlayControlListData[index];
        // A seat not yet on the power cannon changes over at a powerCannonBet of 2 or more. With a
        // bet of 1, with the power cannon already on, or without a _PowerCannonControl, it is an
        // ordinary change of bet level.
        if (seat._PowerCannonControl is { IsPowerCannon: false } && data.powerCannonBet >= 2)
            seat._PlayerStatusControl.PowerCannonChange();
        else
            seat._PlayerStatusControl.BetChange(data.betLevel, index);
        // The number is shown after the cannon has changed, because ShowBet looks at the cannon
        // that is mounted at that moment.
        ShowBet(index, data.PerShot);
    }

    /// <summary>A mounted weapon goes on showing the bet at which it was won.</summary>
    public void ShowBet(int index, int bet)
    {
        // The double negation is deliberate in effect: the bet is shown both when no cannon is
        // mounted and when WeaponType is 0. Just a mounted weapon of another type blocks it.
        if (PlayControlListData[index]._fortShoot.CurCannonControl is not { WeaponType: not 0 })
            PlayControlListData[index]._Player2DControl.BetUpdate(bet);
    }

    public void ReceivePowerCannonChangeSet(Dictionary<string, object?> body)
    {
        if (SeatIn(body) is not { } seat)
            return;
        var weight = body.Int("betWeights");
        // The weight is stored before the check for a mounted weapon, so the player's data is up
        // to date even when the cannon itself does not change yet. Without player data nothing is
        // stored, but the cannon still follows.
        Machine.GetPlayInfoByIndex(seat.ClientSeatIndex)?.betData.powerCannonBet = weight;
        // A mounted weapon stays until it has been used.
        if (seat._fortShoot.CurCannonControl is { WeaponType: not 0 })
            return;
        // A weight of 1 means the normal cannon; any other value mounts the power cannon.
        if (weight == 1)
            seat._PlayerStatusControl.WeaponChangeBack();
        else
            seat._PlayerStatusControl.PowerCannonChange();
    }

    public void StatusAutoFireTurnOn(int index) => Of(index)._PlayerStatusControl.IsAutoFire = true;

    public void StatusAutoFireTurnOff(int index) => Of(index)._PlayerStatusControl.IsAutoFire = false;

    public void StatusTemporaryAutoFireTurnOn(int index) => Of(index)._PlayerStatusControl.IsTemporaryAutoFire = true;

    public void StatusTemporaryAutoFireTurnOff(int index) => Of(index)._PlayerStatusControl.IsTemporaryAutoFire = false;

    /// <summary>
    /// This only tells the server and leaves the seat's cannon alone; ReceivePowerCannonChangeSet
    /// does the visible change. Of comes first so that -1 is sent as the real seat number.
    /// </summary>
    public void StatusPowerCannonTurnOn(int index) => Machine.SyncPowerCannonToServer(Of(index).ClientSeatIndex, true);

    public void StatusPowerCannonTurnOff(int index) => Machine.SyncPowerCannonToServer(Of(index).ClientSeatIndex, false);

    public void SpecialWeaponResetBackNormal(int index) => Of(index)._PlayerStatusControl.WeaponChangeBack();

    public void LockTargetCannonOn(int playerIndex) => Of(playerIndex)._PlayerStatusControl.LockTargetWeaponChange();

    public void AddSpecialIcon(ShotResultResponse response) => Of(response)._IconInLineController.AddIconInList(response);

    public void ResetSpecialIcon(int playerIndex) => Of(playerIndex)._IconInLineController.ClearAllIcon();

    public void UpdateSpecialIconIsReady(ShotResultResponse response) => Of(response)._IconInLineController.IconIsReady(response);

    /// <summary>A weapon's end may be told when it has gone already: the next one stays.</summary>
    public void RemoveSpecicalIcon(ShotResultResponse response)
    {
        var icons = Of(response)._IconInLineController;
        // Types "1" and "7" alone are removed here, and only if the first icon in the line carries
        // the uk that has ended. If the first icon is already "B" when the end of "A" arrives, "B"
        // stays.
        if (response.checkRewardType is "1" or "7" && icons.First?.getWPuk == response.checkUk)
            icons.FinishPlay();
    }

    public int GetWaitSpecIconCount(int seatNumber) => Of(seatNumber)._IconInLineController.WaitIconCount;

    /// <summary>Another seat's weapon goes off at a place.</summary>
    public void ReceiveSpecialWeaponPositionSet(Dictionary<string, object?> body)
    {
        // Messages about the own seat are dropped by OtherSeatIn, so they cannot fire the player's
        // own weapon a second time. A seat with no cannon mounted ignores the place.
        if (OtherSeatIn(body) is { } seat)
            seat._fortShoot.CurCannonControl?.SpecialCannonFireControl(TargetIn(body, seat));
    }

    /// <summary>And moves to another.</summary>
    public void ReceiveSpecialWeaponTargetSet(Dictionary<string, object?> body)
    {
        if (OtherSeatIn(body) is { } seat)
            seat._fortShoot.CurCannonControl?.SpecialCannonTargetControl(TargetIn(body, seat));
    }

    public void ReceiveSyncPlayerLockTargetSwitch(Dictionary<string, object?> body)
    {
        if (OtherSeatIn(body) is not { } seat)
            return;
        // The flag is stored before the manager checks the target, so the check can read the new
        // state. Swapping the two would let it judge by the old one.
        Machine.GetPlayInfoByIndex(seat.ClientSeatIndex)?.IsLockTarget = body.Flag("lockTargetSwitch");
        LockTargetManager.Instance.CheckCurrentTargetBySync(seat.ClientSeatIndex);
    }

    public void ReceiveSyncPlayerDelayRotate(Dictionary<string, object?> body) =>
        OtherSeatIn(body)?.OtherDelayRotate((float)body.Number("rotateAngle"));

    public void ReceiveLockTargetData(Dictionary<string, object?> body) => OtherSeatIn(body)?._AimControl.SetOtherAimTarget(body);

    public void ReceiveLockTargetAutoFireData(Dictionary<string, object?> body) =>
        OtherSeatIn(body)?._AimControl.SetOtherAutoFireAimTarget(body);

    public void SetOtherPlayerLockTargetOn(int seatNumber, bool isOn)
    {
        var seat = Of(seatNumber);
        if (isOn)
        {
            // Switching on starts the other seat's auto fire and returns; IsLockTarget is not
            // written on this path.
            seat._AimControl.SetOtherAutoFire();
            return;
        }

        // Only a seat that is marked as locked is switched off, so a second "off" does not change
        // its weapon back again and disturb what has been mounted since.
        if (Machine.GetPlayInfoByIndex(seatNumber) is not { IsLockTarget: true } player)
            return;
        player.IsLockTarget = false;
        seat._PlayerStatusControl.WeaponChangeBack();
    }

    public void SetLockTargetGroupInexx(int seatIndex, int index) => Of(seatIndex)._AimControl.ShowAimGroupData(index);

    public void SetSelectModeCurrentFishData(int playerIndex, FishData? fishData)
    {
        var aim = Of(playerIndex)._AimControl;
        // Choosing the same fish again changes nothing, so a running lock is not restarted. Fish
        // are compared by id, and both must still have a control; if either has lost it, the
        // target is set anew.
        if (fishData is { _fishControl: not null } && aim.CurrentLcokFishData is { _fishControl: not null } now && now.id == fishData.id)
            return;
        (aim.CurrentLcokFishData, aim.ManualHangUpLcokFishData) = (fishData, fishData);
        // Without a fish both targets have just become null; the remaining lock data of the seat
        // is cleared as well.
        if (fishData is null)
            aim.ClearLockAllData();
    }

    public void SyncLockTargetInfo(int seatNumber)
    {
        // The sync is forced only while the player is marked as locked; an empty seat or an
        // unlocked player sends nothing.
        if (Machine.GetPlayInfoByIndex(seatNumber) is { IsLockTarget: true })
            Of(seatNumber)._AimControl.ForceSyncLockTargetInfo();
    }

    /// <summary>A draw in stages goes on at a seat.</summary>
    public void BonusPlayingUpdate(DrawResultResponse drawResponse) =>
        Of(drawResponse.id)
            ._fortShoot.CurCannonControl?.SetCannonTileScoreUpdate(
                drawResponse.result.Number("fishCoins", 0),
                drawResponse.result.Map("weapon").Map("extra").Number("bonusWin", 0)
            );

    public void OtherBonusTitlePlayEnd(DrawResultResponse drawResponse) =>
        Of(drawResponse.id)._fortShoot.CurCannonControl?.CannonTitleFinish();

    /// <summary>Without a line nobody grants a shot: nothing flies.</summary>
    public void LocalNormalBulletShoot(bool isLock) { }

    /// <summary>
    /// With OwnerFortIndex 2, Of(-1) gives seat 2 and Of(0) gives seat 0. Other numbers outside the
    /// array throw, so a seat number taken from a message should go through SeatIn, which returns
    /// null instead.
    /// </summary>
    PlayController Of(int seat) => PlayControlListData[seat == Own ? Machine.OwnerFortIndex : seat];

    /// <summary>
    /// The response must have clientSeatNumber filled in; Read and TargetIn do this from the seat
    /// that SeatIn found.
    /// </summary>
    PlayController Of(ShotResultResponse response) => Of(response.clientSeatNumber);

    /// <summary>Null where a message names no seat of ours.</summary>
    PlayController? SeatIn(Dictionary<string, object?>? body) =>
        FishMachineSeatNumberConvert.SeatIn(body) is >= 0 and var seat && seat < PlayControlListData.Length
            ? PlayControlListData[seat]
            : null;

    /// <summary>
    /// Null both for the own seat and for a message without a valid seat, so the handlers of other
    /// players' actions need a single check.
    /// </summary>
    PlayController? OtherSeatIn(Dictionary<string, object?> body) => SeatIn(body) is { IsOwner: false } seat ? seat : null;

    void NormalBulletShoot(PlayController seat, Dictionary<string, object?> body)
    {
        // Other seats turn to the angle in the message before they shoot. The own cannon is not
        // turned, so a reply cannot pull it away from where the player aims now.
        if (!seat.IsOwner)
            seat.SetCannonRotaion((float)body.Number("fortAngle"));
        // A locked shot makes no WeaponShoot call: the seat plays its auto fire, and for the own
        // seat the body goes on to WeaponLockTargetCatch. An unlocked shot is read into a response
        // and fired from the fort.
        if (body.Flag("isLockTarget"))
        {
            seat.SetAutoFirePlay();
            seat._PlayerStatusControl.CannonFire();
            if (seat.IsOwner)
                seat._fortShoot.WeaponLockTargetCatch(body);
        }
        else
        {
            seat._fortShoot.WeaponShoot(Read(body, seat));
            seat._PlayerStatusControl.CannonFire();
        }

        // Both kinds of shot end here, so the coins left after the shot are recorded for own and
        // other seats alike.
        Machine.ScoreUpdate2(seat.ClientSeatIndex, body.Number("remainFishCoins"));
    }

    void SpecialBulletShoot(PlayController seat, Dictionary<string, object?> body)
    {
        // Some codes mark a body that holds the seat's weapon list instead of a shot. It must be
        // caught before Read, which would look for shot fields in it.
        if (SocketIOManager.IsWeaponList(body.Text("code")))
        {
            UpdateIconRewardList(body);
            return;
        }

        var (response, fort) = (Read(body, seat), seat._fortShoot);
        // The bullet id is kept under a second name as well, and this has to be done before the
        // response is handed to the fort or the cannon below.
        response.getWPBulletId = response.bulletId;
        if (!seat.IsOwner)
            seat.SetCannonRotaion((float)body.Number("fortAngle"));
        switch (response.SpecIndex)
        {
            // The event is raised for the own seat too, and first. The catch bullet id is set
            // before the shot is made, and the amount is checked last, after the cannon has fired.
            case FishWeapons.FreeBullets:
                _OnOtherWeaponPlay.Raise(body);
                fort.SetCatchBulletId(response);
                fort.SpecialWeaponShoot(response);
                fort.CurCannonControl?.SetCannonResponseData(response);
                seat._PlayerStatusControl.CannonFire();
                fort.CheckAmountCount(response);
                break;
            // Bullet id and response data are both in place before the single shot goes off; the
            // cannon is told of the fire response after it.
            case FishWeapons.FireLance:
                fort.SetCatchBulletId(response);
                fort.CurCannonControl?.SetCannonResponseData(response);
                fort.SpeacialWeaponShootWithOneShot(response);
                fort.CurCannonControl?.ReceiveFireResponse();
                break;
            // Here no shot is made by the fort: the cannon acts on ReceiveFireResponse. Its data,
            // the bullet id and the remaining amount are therefore passed on first.
            default:
                fort.CurCannonControl?.SetCannonResponseData(response);
                fort.SetCatchBulletId(response);
                fort._OnUpdateWPAmount.Raise(response.weaponFireRemainingAmount);
                fort.CurCannonControl?.ReceiveFireResponse();
                // Unlike the free bullets above, the own seat raises no event here.
                if (!seat.IsOwner)
                    _OnOtherWeaponPlay.Raise(body);
                break;
        }
    }

    /// <summary>
    /// Both remainders are worked out from running counts. With amount 10, amtOfShooting 5,
    /// amtOfFired 4 and amtOfCatched 3, 6 are left to fire and 2 are left to catch.
    /// </summary>
    static ShotResultResponse Read(Dictionary<string, object?> body, PlayController seat) =>
        new()
        {
            clientSeatNumber = seat.ClientSeatIndex,
            SpecType = body.Text("weaponType"),
            SpecIndex = body.Text("weaponIndex"),
            bulletId = body.Text("bulletId"),
            remainFishCoins = body.Number("remainFishCoins"),
            weaponAmount = body.Int("amount"),
            weaponAmountShotting = body.Int("amtOfShooting"),
            weaponFireRemainingAmount = body.Int("amount") - body.Int("amtOfFired"),
            weaponCatchRemainingAmount = body.Int("amtOfShooting") - body.Int("amtOfCatched"),
        };

    /// <summary>
    /// In these messages bulletId is filled from "nickname", so it must not be used to look up a
    /// bullet. The target position is narrowed from double to float.
    /// </summary>
    static ShotResultResponse TargetIn(Dictionary<string, object?> body, PlayController seat) =>
        new()
        {
            clientSeatNumber = seat.ClientSeatIndex,
            SpecType = body.Text("weaponType"),
            SpecIndex = body.Text("weaponIndex"),
            bulletId = body.Text("nickname"),
            _targetPosition = new(
                (float)body.Number("targetPositionX"),
                (float)body.Number("targetPositionY"),
                (float)body.Number("targetPositionZ")
            ),
        };

    /// <summary>
    /// A total of 0 counts as no total yet: with a default of 50 it shows 50, while a total of 120
    /// shows 120.
    /// </summary>
    static double Running(ShotResultResponse response) =>
        response.weaponTotalWinFishCoins == 0 ? response.defaultShowFishCoins : response.weaponTotalWinFishCoins;
}
