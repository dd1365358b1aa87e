/// <summary>Who hears what: from the line to the machine, from there to seats and fish, and back.</summary>
static class FishWires
{
    /// <summary>
    /// Everything read here is read once, at the time of the call: the seats, the score controls
    /// and the events themselves. The parts must therefore be built before this runs, and a seat
    /// put into PlayControlListData later would hear nothing of what is joined below.
    /// </summary>
    public static void Join(FishParts parts)
    {
        JoinEntry(parts);
        JoinShots(parts);
        JoinResults(parts);
        JoinScores(parts);
        JoinBets(parts);
        JoinOthers(parts);
    }

    /// <summary>
    /// Most handlers here are static and get their target as the first argument, so they hold on to
    /// nothing else. Where one message has several listeners, they are joined in the order in which
    /// the steps depend on each other; keep that order when adding one.
    /// </summary>
    static void JoinEntry(FishParts parts)
    {
        var (machine, socket, entry, players, paths) = (parts.Machine, parts.Socket, parts.Entry, parts.Players, parts.Paths);
        socket._OnServerTimeOffset.To(machine, static (m, offset) => m.SetServerTimeStampDiff(offset));
        // The sea may be another one by now.
        socket._OnSocketConnectResult.To(machine, static (m, _) => m.CurrentState = "UNINIT");
        // The result itself is dropped, so the choice rests on IsLogin alone: a player already
        // logged in takes the way back, another one starts from the beginning. Both find the
        // machine set to "UNINIT" by the listener joined before.
        socket._OnSocketConnectResult.To(entry, static (e, _) =>
        {
            if (e.IsLogin)
                e.ReConnect();
            else
                e.StartConnect();
        });
        socket._OnError500.To(static text => WindowManager.Instance.Alert(text));
        // Two different events can report the loss, one from the line and one from the machine,
        // and both end in the same reload.
        foreach (var lost in (SceneEvent[])[socket._OnConnectDelay, machine._OnConnectDelay])
            lost.To(entry, static e => e.FishGameReload());
        // The machine takes in the players and the extra shot results first, then the entry and
        // the seats are marked ready, and EntrySuccess comes last. Moved up, it would announce
        // success over seats that have no data yet. A refused entry comes by the error event and
        // reaches entry alone.
        var seated = socket.On("seat_entry");
        seated._OnDicReceiveData.To(machine, static (m, data) => m.ReceivePlayersDataEntryInit(data));
        seated._OnDicReceiveData.To(machine, static (m, data) => m.ProcessingShootExtraResult(data));
        seated._OnDicReceiveData.To(entry, static (e, _) => e.StateReady());
        seated._OnDicReceiveData.To(players, static (p, _) => p.IsPlayersReady = true);
        seated._OnDicReceiveData.To(entry, static (e, _) => e.EntrySuccess());
        seated._OnReceiveError.To(entry, static (e, reply) => e.ReceivedSeatEntryError(reply));
        var given = socket.On("get_seat_result");
        // What the other machine says first is no mistake.
        given._OnDicReceiveData.To(machine, static (m, _) => m._fishMachineInfo.FishRoomId = "");
        // By now the room id has been emptied by the listener above, so what GetSeatResult does
        // starts without the old room.
        given._OnDicReceiveData.To(entry, static (e, data) => e.GetSeatResult(data));
        // A refused seat leaves the machine at its old table, so the player's own record is set
        // back to the table id that the machine still holds.
        given._OnReceiveError.To(machine, static (m, _) => PlayerProxy.Instance._PlayerMachineInfo.TableId = m.TableId);
        socket
            .On("other_entry")
            ._OnDicReceiveData.To(machine, static (m, data) =>
            {
                // Players who sit down at another table are passed over. The table id lies inside
                // playerInfo here, whereas a bullet refund carries it at the top of the message.
                if (m.CheckTableId(data.Map("playerInfo").Text("tableId")))
                    m.ReceiveOtherPlayersEntry(data);
            });
        socket.On("leave")._OnDicReceiveData.To(machine, static (m, data) => m.ReceiveOtherPlayersInterrupt(data));
        socket.On("change_seat")._OnDicReceiveData.To(machine, static (m, data) => m.ReceiveChangeSeat(data));
        // From here on the machine speaks and the seats listen: it takes in the server's data and
        // raises one event for each kind of change.
        machine._OnSeatGroupInit.To(players, static p => p.AllSeatInit());
        machine._OnSeatHoldInit.To(players, static (p, data) => p.SetPlayerGroupHoldList(data));
        machine._OnPlayerSingleSeatInit.To(players, static (p, own, seat, info) => p.PlayerSeatDataSet(own, seat, info));
        machine._OnSpecialWeaponEntryReset.To(players, static (p, seat) => p.ResetSpecialIcon(seat));
        // A seat is wiped in four places on this event: its kept scores, its totals and its
        // special icons here, and the ResponseController in JoinScores. Anything new that is
        // remembered for each seat needs a listener of its own, or the next player inherits it.
        machine._OnPlayerKeepReset.To(parts.Scores, static (s, seat) => s.RemoveKeepItem(seat));
        machine._OnPlayerKeepReset.To(parts.Totals, static (t, seat) => t.RemoveCoroutineDic(seat));
        machine._OnPlayerKeepReset.To(players, static (p, seat) => p.ResetSpecialIcon(seat));

        socket.On("director_init")._OnDicReceiveData.To(paths, static (p, data) => p.ReceiveFishDirectorDataInit(data));
        socket.On("director_update")._OnDicReceiveData.To(paths, static (p, data) => p.ReceiveFishDirectorData(data));
        // These two messages go straight to the seas. The paths can also bring a change of sea, by
        // the events that SeaView.Build joins to the same FishSceneProxy, so a change there has to
        // work for both ways.
        socket.On("scene_prepare")._OnDicReceiveData.To(parts.Sea.Seas, static (s, data) => s.ReceivePrepareSceneChange(data));
        socket.On("scene_change")._OnDicReceiveData.To(parts.Sea.Seas, static (s, data) => s.ReceiveSceneChange(data));
        // The announcement is enough to speed up what still swims; its argument is not used.
        paths._OnPrepareSceneChange.To(machine, static (m, _) => m.DirectSpeedAdd());
        paths._OnPrepareSceneChange.To(machine, static (m, _) => m.DirectSpeedAddBossLeave());
        entry._OnRefreshFishGroupDirector.To(machine, static (m, seconds) => m.RefreshFishTimeLine(seconds));
    }

    /// <summary>
    /// Orders come in two layers. The shared ones carry a seat number and go to the players, while
    /// those in a seat's own _EventList go to its _fortShoot. The server's "fire" message is what
    /// leads to BulletShoot.
    /// </summary>
    static void JoinShots(FishParts parts)
    {
        var (socket, players, orders) = (parts.Socket, parts.Players, parts.Orders);
        // OwnSeat is looked up at each press and not when joining, so the touch follows the player
        // if he changes his seat.
        parts.Sea.Touch.OnDown.To(players, static (p, _) => p.OwnSeat.Press());
        parts.Sea.Touch.OnUp.To(players, static (p, _) => p.OwnSeat.Release());
        orders[FishMachineEventEnum.Shoot].To(players, static (p, seat) => p.EventShoot(seat));
        orders[FishMachineEventEnum.AutoShoot].To(players, static (p, seat) => p.EventAutoShoot(seat));
        orders[FishMachineEventEnum.Auto_Turn_On].To(players, static (p, seat) => p.StatusAutoFireTurnOn(seat));
        orders[FishMachineEventEnum.Auto_Turn_Off].To(players, static (p, seat) => p.StatusAutoFireTurnOff(seat));
        orders[FishMachineEventEnum.Temporary_Auto_Turn_On].To(players, static (p, seat) => p.StatusTemporaryAutoFireTurnOn(seat));
        orders[FishMachineEventEnum.Temporary_Auto_Turn_Off].To(players, static (p, seat) => p.StatusTemporaryAutoFireTurnOff(seat));
        orders[FishMachineEventEnum.PowerCannon_Shoot_On].To(players, static (p, seat) => p.StatusPowerCannonTurnOn(seat));
        orders[FishMachineEventEnum.PowerCannon_Shoot_Off].To(players, static (p, seat) => p.StatusPowerCannonTurnOff(seat));
        // A cannon that shoots by itself asks many times a second.
        var told = double.NegativeInfinity;
        // Each seat gets its own set of wires. The loop variable is new in every round, so the
        // handlers below that capture seat keep the right one.
        foreach (var seat in players.PlayControlListData)
        {
            seat._EventList[(int)FishMachineEventEnum.Shoot]._OnEvent.To(seat._fortShoot, static (f, _) => f.DoClickFire());
            seat._EventList[(int)FishMachineEventEnum.AutoShoot]._OnEvent.To(seat._fortShoot, static (f, _) => f.DoAutoFire());
            seat._fortShoot._OnLockTargetShoot.To(seat._AimControl, static (a, _) => a.SetSelfNormalFireAimTarget());
            seat._fortShoot._OnLockTargetAutoShoot.To(seat._AimControl, static (a, _) => a.SetOtherAutoFire());
            // A long press switches automatic fire on for as long as it lasts. No seat number is
            // handed over, unlike with the orders above.
            seat.OnLongClick.To(orders, static o => o.EventTemporaryAutoTurnOn());
            seat.OnLongClickFinish.To(orders, static o => o.EventTemporaryAutoTurnOff());
            // The click goes to the machine and not to BetManager; JoinBets carries the machine's
            // _OnBetClick on from there.
            seat._OnBetChangeClick.To(parts.Machine, static (m, place, isAdd) => m.ClickAddBetValue(place, isAdd));
            // Turning a special weapon on changes the seat's status to that weapon, and turning it
            // off brings the former one back. The two must stay a pair, or the cannon would keep a
            // weapon whose icon is off.
            seat._IconInLineController._OnSpecWeaponTurnOn.To(seat._PlayerStatusControl, static (s, weapon) =>
                s.SpecialStatusChange(weapon)
            );
            seat._IconInLineController._OnSpecWeaponTurnOff.To(seat._PlayerStatusControl, static s => s.WeaponChangeBack());
            seat._IconInLineController._OnSpecWeaponTmpScoreInitDouble.To(seat._Player2DControl, static (v, value) =>
                v.UpdateTmpScore(value)
            );
            seat._fortShoot._OnTipBulletExceed.To(() =>
            {
                // One that shoots by itself waits by itself.
                if (!seat._PlayerStatusControl.IsAutoFire)
                    Tell("fish.bullets");
            });
            seat._fortShoot._OnShootCheckGold.To(() => Tell("fish.onTheWay"));
        }

        // All seats and both texts share the one time in told. If "fish.bullets" is shown at
        // second 10, "fish.onTheWay" is silent until second 14 as well. The first call passes
        // because told begins at minus infinity.
        void Tell(string key)
        {
            // The time is kept when a text is shown and not when one is held back, so steady
            // asking does not put it off: shown at 10, silent at 12 and 13.9, shown again at 14.
            if (World.Current.Clock.Real - told < 4)
                return;
            told = World.Current.Clock.Real;
            Refusals.Prompt(key);
        }

        var fire = socket.On("fire");
        fire._OnDicReceiveData.To(players, static (p, body) => p.BulletShoot(body));
        // This one captures parts and so cannot be static: whose shot it is has to be asked when
        // the shot comes, as the own seat may have changed.
        fire._OnDicReceiveData.To(parts.Sounds, (s, body) =>
        {
            var seat = FishMachineSeatNumberConvert.SeatIn(body);
            // The range check guards Forts[seat]; a message without a usable seat makes no sound
            // here, though the players still get it. The own shot passes 1 and the others 0.35.
            // The last value is the fort's place as a share of half the width: 0 in the middle,
            // 0.5 halfway to the right edge, negative on the left.
            if (seat >= 0 && seat < FishSheet.Seats)
                s.PlayAnew(
                    FishSounds.Shot,
                    seat == parts.Machine.OwnerFortIndex ? 1 : 0.35f,
                    FishSheet.Forts[seat].Place.X / FishSheet.Half.X
                );
        });
        fire._OnReceiveError.To(players, static (p, reply) => p.ReceiveFireResultError(reply));
        socket
            .On("bullet_refund")
            ._OnDicReceiveData.To(parts.Machine, static (m, data) =>
            {
                // A refund for another table is passed over, so that bullets are not given back
                // twice or to the wrong seats after a move.
                if (m.CheckTableId(data.Text("tableId")))
                    m.ReceiveBulletRefund(data);
            });
        parts.Machine._OnRefundSpecialWeaponCount.To(players, static (p, weapon) => p.RefundSpecialWeaponUseCount(weapon));
        // The players hear their own event, so another player's special weapon takes the same road
        // as any other listener's news.
        players._OnOtherWeaponPlay.To(players, static (p, body) => p.SpecialWeaponShoot(body));
    }

    /// <summary>What a shot brings goes to the fish first: from there it comes to the seat.</summary>
    static void JoinResults(FishParts parts)
    {
        var (machine, players, drops, rewards) = (parts.Machine, parts.Players, parts.Drops, parts.Rewards);
        // The machine takes the whole result apart; all else in this method hangs on the events
        // that it and the drops raise from it.
        parts.Socket.On("catch_fish")._OnDicReceiveData.To(machine, static (m, data) => m.ReceiveShotResultNew(data));
        machine._OnMainShootingResponse.To(parts.Lightning, static (l, main) => l.Hear(main));
        // The machine hears its own event, so what happens to the fish stands beside the lightning
        // as a second listener, joined after it.
        machine._OnMainShootingResponse.To(machine, static (m, main) => m.FishStatusChange(main));
        // One panel for each seat, in the order of PlayControlListData, because a reward finds its
        // panel below by clientSeatNumber. RewardRoot has to be set on the seats before this runs.
        ItemDropControl[] panels =
        [
            .. players.PlayControlListData.Select(static seat => seat.Owner.Add(new ItemDropControl { _trans = seat.RewardRoot! })),
        ];
        foreach (var panel in panels)
            panel._OnIconDrop.To(rewards, static (r, feature, from) => r.RewardPlay(feature, from));
        machine.OnRewardLost.To(rewards, (r, feature) =>
        {
            // Its fish has gone: what can be seen jumps out at the winner's seat, and the rest is simply his.
            var isSeen = feature.Action switch
            {
                ActionType_Special_Weapon_Installation or ActionType_Random_Reward_Reporting or ActionType_BonusGame => true,
                ActionType_Normal_Item or ActionType_Normal_Item_Without_Dead or ActionType_Special_Trigger or ActionType_Stage_Item =>
                    feature.fishCoins > 0,
                _ => false,
            };
            // A reward takes one of three ways. A normal item with 50 fishCoins drops from the
            // seat's panel, the same item with 0 goes straight to Arrive, and a jackpot, which the
            // switch counts as not seen, has a show of its own.
            if (isSeen)
            {
                var panel = panels[feature.clientSeatNumber];
                // DropItem takes no argument: the reward is handed over in this field, so it must
                // be set first, and the next one for the same seat replaces it.
                panel._response = feature;
                panel.DropItem();
            }
            else if (feature.Action == ActionType_Special_JP)
                r.JackpotPlay(feature);
            else
                r.Arrive(feature);
        });
        // A weapon can be won by a shot or be there already when the player enters; both events
        // end in the same icon.
        machine._OnSpecialWeaponFeatureResponse.To(players, static (p, weapon) => p.AddSpecialIcon(weapon));
        machine._OnSpecialWeaponResponseEntry.To(players, static (p, weapon) => p.AddSpecialIcon(weapon));
        machine._OnSpecialWeaponTmpScoreSet.To(players, static (p, weapon) => p.TmpScoreUpdate(weapon));
        machine._OnSpecialUnSettingWeaponTmpScoreSet.To(players, static (p, weapon) => p.TmpUnsetingScoreUpdate(weapon));
        machine._OnShootingSpecialResponse.To(parts.Totals, static (t, weapon) => t.AddSpecialKeepData(weapon));
        machine._OnActivityDropPlay.To(rewards, static (r, item) => r.AvtivityItemPlay(item));
        machine._OnCompetitionRewardEvent.To(rewards, static (r, prize) => r.ActivityRewardSpecialPlay(prize));
        // Gold, icons, items and stage items differ in how they leave the fish but are played
        // alike from then on.
        foreach (var drop in (RewardPlayDataEvent[])[drops._OnGoldDrop, drops._OnIconDrop, drops._OnItemDrop, drops._OnStageItemDrop])
            drop.To(rewards, static (r, feature, from) => r.RewardPlay(feature, from));
        // A feature with nothing to drop still has to reach the rewards, or nothing would follow
        // from it.
        drops.OnNoDrop.To(rewards, static (r, feature, _) => r.Arrive(feature));
        // The second listener to an item drop: the rewards show it flying, and the seat learns
        // which item it is.
        drops._OnItemDrop.To(players, static (p, item, _) => p.GetItemType(item.clientSeatNumber, (int)item.getItemType));
        drops._OnTriggerEvent.To(
            (feature, from) =>
            {
                // This comes before the blast is fetched, so the weapon's score is begun even when
                // the pool has no object for it and the handler ends early.
                players.TmpUnsetingScoreInit(feature);
                // The object is named by FishBook.Blast and the weapon's actSpecId. It starts at
                // the fish if that is known, else at the sea itself, and lies among the bullets.
                if (
                    GameObjectPool.Instance.GetGameObject(
                        FishBook.Blast + feature.actSpecId,
                        from._StartTran ?? parts.Sea.Item,
                        parts.Sea.Bullets
                    )
                    is not { } blast
                )
                    return;
                // An object from the pool may still be turned as its last use left it.
                blast.LocalRotation = Quaternion.Identity;
                // The collider learns whose cannon the blast belongs to, with its bullet id and
                // action, before the response is handed over below. Both components are expected
                // on the pooled object.
                blast
                    .Get<SpecialBulletCollider>()!
                    .SetBulletData(
                        players.PlayControlListData[feature.clientSeatNumber]._fortShoot,
                        feature.getWPBulletId,
                        (int)feature.Action,
                        SpecialBulletCollider.Screen
                    );
                blast.Get<SpecialWeaponInputController>()!.SetTmpResponse(feature, from);
            }
        );
    }

    /// <summary>A win counts for the player once it has arrived.</summary>
    static void JoinScores(FishParts parts)
    {
        var (machine, players, scores, totals, rewards, boards) = (
            parts.Machine,
            parts.Players,
            parts.Scores,
            parts.Totals,
            parts.Rewards,
            parts.Boards
        );
        // A win goes from the machine through step to the score boards. When its reward has been
        // shown, the rewards call step again, which passes it to finish, and finish ends the
        // board. Neither is handed out, so these wires are how they are driven.
        var step = parts.Scene.Add(new FishScoreStepControl());
        // Two listeners on one event, and the order counts: the step takes the feature in before
        // it is told to play it.
        machine._OnShootingScoreFeatureResponse.To(step, static (s, feature) => s.ReceiveResponse(feature));
        machine._OnShootingScoreFeatureResponse.To(step, static (s, feature) => s.Play(feature));
        step._OnPlay.To(scores, static (s, feature) => s.AddKeepScoreItem(feature));
        // A score board can be done by spin id or by check id; the step treats both as the end of
        // the same feature.
        foreach (var told in (ShootingResponseEvent[])[scores._OnScoreRemoveFinishBySpinId, scores._OnScoreRemoveFinishByCheckId])
            told.To(step, static (s, feature) => s.Finish(feature));
        step._OnStop.To(step, static (s, feature) => s.FinishResponse(feature));
        // The fourth of the places that forget a seat; the ResponseController must already be on
        // the scene.
        machine._OnPlayerKeepReset.To(parts.Scene.Get<ResponseController>()!, static (r, seat) => r.Forget(seat));
        machine._OnScoreUpdateDouble.To(players, static (p, seat, score) => p.ScoreUpdate(seat, score));
        // The score goes round: a board tells the machine that its place has changed, and the
        // machine's _OnScoreUpdateDouble, joined above, brings the sum to the seat.
        foreach (var seat in scores._ScoreControlList)
            seat._OnScoreUpdate.To(machine, static (m, place) => m.ScoreUpdate(place));
        var finish = parts.Scene.Add(new FishScoreFinishControl());
        rewards._OnFinishGetNormal.To(step, static (s, feature) => s.GoNext(feature));
        step._OnNext.To(finish, static (f, feature) => f.DoFinishResponse(feature));
        finish._OnScoreFinishBySpinIdEvent.To(scores, static (s, feature) => s.ScoreBoardPlayEndBySpinId(feature));
        // Check id and fish id share one ending, ScoreBoardPlayEndByFishId; the spin id has its
        // own above.
        foreach (var told in (ShootingResponseEvent[])[finish._OnScoreFinishByCheckIdEvent, finish._OnScoreFinishByFishIdEvent])
            told.To(scores, static (s, feature) => s.ScoreBoardPlayEndByFishId(feature));
        rewards._OnFinishGetSpecial.To(feature =>
        {
            // An installed weapon or bonus game has just made its icon usable, so no score is
            // settled. A feature that is not of a weapon, has a hitScoreCount of 0 and is no
            // trigger goes on like a normal win. The rest, such as one with a hitScoreCount of 3,
            // is taken off the weapon's totals.
            if (feature.Action is ActionType_Special_Weapon_Installation or ActionType_BonusGame)
                players.UpdateSpecialIconIsReady(feature);
            else if (feature is { IsOfWeapon: false, hitScoreCount: 0, Action: not ActionType_Special_Weapon_Trigger })
                step.GoNext(feature);
            else
                totals.RemoveScoreCount(feature);
        });
        // This has to stay first. It writes winBet into the response that the board is then made
        // from, and it finds the bet through the seat's icon line, from which RemoveSpecicalIcon
        // takes the weapon two listeners later.
        totals._OnReceiveFinishToShowEvent.To(players, static (p, weapon) => CountBets(p, weapon));
        totals._OnReceiveFinishToShowEvent.To(boards, static (b, weapon) => b.CreateScoreBoard(weapon));
        totals._OnReceiveFinishToShowEvent.To(players, static (p, weapon) => p.RemoveSpecicalIcon(weapon));
        totals._OnReceiveFinishToShowEvent.To(players, static (p, weapon) => p.TmpUnsetingScoreFinish(weapon));
        totals._OnReceiveFinishToShowEvent.To(players, static (p, weapon) => p.OtherFinishSpecialWeaponPlay(weapon));
        // The weapon's score counts when its board has ended and not when the total is known.
        boards.OnBoardEnd.To(scores, static (s, weapon) => s.ScoreBoardPlayEndBySpinId(weapon));
        // What a weapon brings beside all fish has no coins that could arrive.
        boards.OnBoardEnd.To(machine, static (m, weapon) => m.ScoreUpdate(weapon));
    }

    /// <summary>The last shot of a weapon says what it has won; for which bet, the seat still knows.</summary>
    public static void CountBets(PlayersGroupControl players, ShotResultResponse weapon)
    {
        // If the weapon is no longer in the seat's line, the bet is 0 and winBet stays as the
        // server sent it.
        var bet = players.PlayControlListData[weapon.clientSeatNumber]._IconInLineController.Find(weapon.checkUk)?.betFishCoins ?? 0;
        // A winBet from the server is kept; one that is missing is worked out in whole bets. With
        // 1270 coins won at a bet of 50 it becomes 25, the rest being cut off. The test for a bet
        // above 0 also guards the division, and the cap keeps a huge win within an int.
        if (weapon.winBet <= 0 && bet > 0)
            weapon.winBet = (int)Math.Min(int.MaxValue, weapon.weaponTotalWinFishCoins / bet);
    }

    static void JoinBets(FishParts parts)
    {
        var (machine, bets) = (parts.Machine, parts.Bets);
        machine._OnBetListInit.To(bets, static (b, extra) => b.BetListSet(extra));
        machine._OnBetInit.To(bets, static (b, seat, bet) => b.BetInit(seat, bet));
        // A click changes nothing on the screen yet: BetValueChange sends "change_bet", and the
        // new bet is shown when the answer comes in by ReceiveBetUpdate below.
        machine._OnBetClick.To(bets, static (b, seat, bet, isAdd) => b.BetValueChange(seat, bet, isAdd));
        // First bets, by BetInit, and later ones, by ReceiveBetUpdate, both come through this
        // event. The machine is joined before the players, so that it knows the bet by the time
        // they show it.
        bets._OnBetUpdate.To(machine, static (m, seat, bet) => m.UpdateBetData(seat, bet));
        bets._OnBetUpdate.To(parts.Players, static (p, seat, bet) => p.BetUpdate(seat, bet));
        // BetManager raises this right after _OnBetUpdate, so the machine already has the new bet
        // when it works out the power bet.
        bets._OnPowerBetUpdate.To(machine, static m => m.GetPowerBetValueEvent());
        parts.Socket.On("change_bet")._OnDicReceiveData.To(bets, static (b, data) => b.ReceiveBetUpdate(data));
        parts.Socket.On("set_weights")._OnDicReceiveData.To(parts.Players, static (p, data) => p.ReceivePowerCannonChangeSet(data));
        // Joined after the players, who take in the new weights first.
        parts.Socket.On("set_weights")._OnDicReceiveData.To(machine, static (m, _) => m.GetPowerBetValueEvent());
    }

    /// <summary>What other players' games tell of their cannons.</summary>
    static void JoinOthers(FishParts parts)
    {
        var (socket, players) = (parts.Socket, parts.Players);
        // The message goes back into the socket itself; the events below are named by the kind of
        // notification and not by the message.
        socket.On("notification")._OnDicReceiveData.To(socket, static (s, data) => s.ReceiveNotificationData(data));
        socket.OnNotification("lockTargetAimData")._OnDicReceiveData.To(players, static (p, body) => p.ReceiveLockTargetData(body));
        socket
            .OnNotification("lockTargetAimAutoFireData")
            ._OnDicReceiveData.To(players, static (p, body) => p.ReceiveLockTargetAutoFireData(body));
        socket
            .OnNotification("lockTargetSwitch")
            ._OnDicReceiveData.To(players, static (p, body) => p.ReceiveSyncPlayerLockTargetSwitch(body));
        socket.OnNotification("delayFortRotation")._OnDicReceiveData.To(players, static (p, body) => p.ReceiveSyncPlayerDelayRotate(body));
        socket
            .OnNotification("specWeaponFirstAttack")
            ._OnDicReceiveData.To(players, static (p, body) => p.ReceiveSpecialWeaponPositionSet(body));
        socket
            .OnNotification("specWeaponMovingToTarget")
            ._OnDicReceiveData.To(players, static (p, body) => p.ReceiveSpecialWeaponTargetSet(body));
        // Draw games have no part here: the proxy is asked for when news comes. It hears of other
        // players' finishes, of draws that start, and of those already running when the machine
        // reports them.
        socket
            .OnNotification("drawResultFinish")
            ._OnDicReceiveData.To(static body => DrawResultProxy.Instance.ReceiveOtherDrawResultFinish(body));
        socket.On("draw")._OnDicReceiveData.To(static data => DrawResultProxy.Instance.ReceiveDrawResultByStart(data));
        parts.Machine._OnDrawGameDataEvent.To(static data => DrawResultProxy.Instance.ReceiveOtherInit(data));
    }
}
