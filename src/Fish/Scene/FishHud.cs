/// <summary>What stands around the sea: switches of the player's own cannon, the chest, the gathered weapon, and banners.</summary>
static class FishHud
{
    /// <summary>
    /// The x of the whole column at the right edge. The switches stand at y 80, 0 and -80 and the
    /// cannon button at -160, which leaves 4 between buttons of 76.
    /// </summary>
    const float Edge = 594;

    /// <summary>
    /// Ends by hiding the banner and not by despawning it, since the same banner is shown again.
    /// Announce turns it off and on to start the clip anew.
    /// </summary>
    static readonly Controller Announcing = new Controller().State(
        "Call",
        new Clip(3)
            .Move(Motions.Pop(0.2f), length: 0.35f)
            .Move(Motions.Pulse(0.06f), 0.4f, 0.8f)
            .Move(Motions.Pulse(0.06f), 1.2f, 0.8f)
            .Move(Motions.Fade(1, 0), 2.5f, 0.5f)
            .At(2.99f, static item => item.Active = false)
    );

    static readonly Controller Showing = new Controller().State(
        "Show",
        new Clip(1.6f)
            .Move(Motions.Pop(0.2f), length: 0.3f)
            .Move(Motions.Fade(1, 0), 1.3f, 0.3f)
            .At(1.59f, static item => item.Active = false)
    );

    /// <summary>
    /// Used by both the gathered weapon and the chest: the trigger "Full" makes them pulse until
    /// "Rest" brings back stillness.
    /// </summary>
    static readonly Controller Ready = new Controller()
        .State("Wait")
        .State("Full", new Clip(0.8f, loops: true).Move(Motions.Pulse(0.14f)))
        .On("Full", to: "Full")
        .On("Rest", to: "Wait");

    /// <summary>
    /// Adds the controls to the scene and joins their events to the managers. The seats must be in
    /// PlayControlListData by now, with their reward roots and faces, because the loops here and in
    /// the methods called below wire each of them once.
    /// </summary>
    public static void Build(FishParts parts, LockTargetManager locks, Dialog targets)
    {
        var (scene, orders) = (parts.Scene, parts.Orders);
        var auto = Switch(scene, "🔁", "fish.auto", 80);
        auto.OnChange.To(orders, static (o, isOn) =>
        {
            if (isOn)
                o.EventAutoTurnOn();
            else
                o.EventAutoTurnOff();
        });
        // An empty cannon stops asking.
        parts.Players._OnSelfOutOfCoinEvent.To(auto, static toggle => toggle.IsOn = false);
        parts.Players._OnSelfOutOfCoinEvent.To(parts.Players, static p => p.OwnSeat.Release());
        // Neither its coins nor its player may go while shots are on their way: there would always be some.
        parts.Players._OnExchangeCoinOpen.To(auto, static toggle => toggle.IsOn = false);
        parts.Entry._OnLeaving.To(auto, static toggle => toggle.IsOn = false);
        // While he says what to shoot at, it costs him nothing.
        targets.OnOpen.To(orders, static o => o.EventAutoTurnOff());
        // Opening the dialog gives the order to stop without touching the switch. So the switch
        // still holds the player's wish, and closing resumes only if it is on.
        targets.OnClose.To(orders, o =>
        {
            if (auto.IsOn)
                o.EventAutoTurnOn();
        });
        var follow = Switch(scene, "🎯", "fish.lockShort", 0);
        // Every seat is wired, not just the player's, because his own seat can change through
        // ChangeCannon.
        foreach (var seat in parts.Players.PlayControlListData)
        {
            seat._EventList[(int)FishMachineEventEnum.Lock_Turn_On]._OnEvent.To(locks, static (l, _) => l.ClickBtnLock("LOCK"));
            seat._EventList[(int)FishMachineEventEnum.Lock_Turn_Off]._OnEvent.To(locks, static (l, _) => l.ClickBtnLock("UNLOCK"));
        }

        follow.OnChange.To(parts.Players, static (p, isOn) =>
        {
            if (isOn)
                p.OwnSeat.EventLockTarget();
            else
                p.OwnSeat.EventUnlockTarget();
        });
        // Runs after the handler above has asked for the lock. If the manager did not follow, the
        // switch goes back to the real state, quietly, so that this is not taken for another
        // press.
        follow.OnChange.To(locks, (l, isOn) =>
        {
            if (isOn != l.IsInLockStatus)
                follow.SetQuietly(l.IsInLockStatus);
        });
        // The lock can also change without the switch. Any state but "UNLOCK" shows it as on.
        foreach (var state in locks._StateEvents)
            state.OnEnterThis.To(follow, toggle => toggle.SetQuietly(state.State != "UNLOCK"));

        var power = scene.Add(new PowerCannonManager());
        var strong = Switch(scene, "💥", "fish.power", -80);
        // A press goes to the manager first, and only its click events below give the orders to
        // the cannon.
        strong.OnChange.To(power, static (p, isOn) => p.ClickBtnPowerCannon(isOn));
        // While the player has a special icon, the press is taken back on the switch: isOn is the
        // new value, so its opposite is the one before.
        strong.OnChange.To(strong, static (toggle, isOn) =>
        {
            if (FishMachineProxy.Instance.IsPlayerHaveSpecIcon())
                toggle.SetQuietly(!isOn);
        });
        // The manager tells its state at the start. Setting it quietly keeps that from counting as
        // a press.
        power._OnPowerCannonUsingInit.To(strong, static (toggle, isOn) => toggle.SetQuietly(isOn));
        power._OnPowerCannonClickOn.To(orders, static o => o.EventPowerCannonOn());
        power._OnPowerCannonClickOff.To(orders, static o => o.EventPowerCannonOff());
        parts.Machine._OnPowerCannonInit.To(power, static (p, weight) => p.PowerCannonInit(weight));
        // The seat may have been told anew between the press and its answer.
        parts
            .Socket.On("set_weights")
            ._OnDicReceiveData.To(power, static (p, data) =>
            {
                // Answers for other seats are passed over, or their weights would replace the
                // player's own.
                if (FishMachineSeatNumberConvert.SeatIn(data) == FishMachineProxy.Instance.OwnerFortIndex)
                    p.PowerCannonInit(data.Int("betWeights"));
            });
        parts.Players._OnProfileOthers.To(static uid => OtherProfileWindow.Open(uid));
        parts.Players._OnProfileSelf.To(static () => OtherProfileWindow.Open(PlayerProxy.Instance.Id));
        parts.Machine._OnPreviewPowerCannonBet.To(bet => parts.Players.ShowBet(parts.Machine.OwnerFortIndex, bet));
        ChooseBet(parts);
        ChangeCannon(parts);
        GatherWeapon(parts);
        // Kept because it is the fallback for flying rewards, both when no activities are found
        // and when they name no position for the item.
        var chest = HuntPearls(parts);
        // What an activity has brought flies to its button, and all else to the chest.
        parts.Rewards.GetItemButtonPosition = (id, type) => Singles.Find<IActivities>()?.GetItemButtonPosition(id, type) ?? chest;
        Announce(parts);
    }

    /// <summary>A round button at the right edge that stays down.</summary>
    static Toggle Switch(SceneObject scene, string emoji, string word, float y)
    {
        // The word serves twice, as the child's name in the scene and as the key of the label's
        // text.
        var item = scene.Child(word).At(Edge, y, 76, 76);
        var toggle = item.Choosable(FishLook.Disc(isOn: false), FishLook.Disc(isOn: true));
        item.Emoji(emoji, 0, 5, 34);
        item.Child("Word").At(0, -25, 84, 22).Write("", Styles.Text.Sized(15) with { Outline = 2 }).Speak(word);
        return toggle;
    }

    /// <summary>Beside the switches stand the other cannons of whoever has several.</summary>
    static void ChangeCannon(FishParts parts)
    {
        const float y = -160;
        var main = parts.Scene.Child("Cannons").At(Edge, y, 76, 76);
        main.Draw(FishLook.Disc(isOn: false));
        main.Emoji("🔀", 0, 0, 34);
        var list = parts.Scene.Child("Other cannons").At(Edge - 186, y, 288, 76);
        list.Draw(Look.Pill);
        // The list holds one button per seat in seat order, since ChangeClick below is given the
        // index as the seat.
        var change = parts.Scene.Add(
            new PlayerChangeController
            {
                _mainButton = main,
                _listPanel = list,
                _listChangeButton =
                [
                    .. Enumerable
                        .Range(0, FishSheet.Seats)
                        .Select(seat =>
                        {
                            // Seats 0 to 3 stand at -102, -34, 34 and 102, even about the middle
                            // of the panel. The 1.5 and the width of 288 fit four seats, so
                            // another number of seats needs both changed.
                            var item = list.Child($"Cannon {seat}").At((seat - 1.5f) * 68, 0, 60, 60);
                            item.Draw(FishLook.Aim(seat));
                            item.Child("Number").Fill().Write($"{seat + 1}", Styles.Golden.Sized(26));
                            return item;
                        }),
                ],
            }
        );
        // Both start hidden. The machine's info triggers Init, and a press on the main button
        // opens the list or closes it again.
        main.Active = list.Active = false;
        main.Add(new Button())
            .OnClick.To(change, static c =>
            {
                if (c._listPanel.Active)
                    c._listPanel.Active = false;
                else
                    c.OpenButtonList();
            });
        for (var i = 0; i < FishSheet.Seats; i++)
        {
            // A copy for the closure. With the loop's own variable, every button would ask for the
            // seat after the last.
            var seat = i;
            change._listChangeButton[seat].Add(new Button()).OnClick.To(change, c => c.ChangeClick(seat));
        }

        parts.Machine._FishMachineInfoEvent.To(change, static (c, _) => c.Init());
        // These four handlers depend on their order: the list closes, the seat being left is
        // released while it is still the player's own, the machine changes seats, and then all
        // seats are set up again.
        change._OnClickEvent.To(list, static l => l.Active = false);
        change._OnClickEvent.To(parts.Players, static p => p.OwnSeat.Release());
        change._OnClickEvent.To(parts.Machine, static (m, seat) => m.ChangeControlSeat(seat));
        change._OnClickEvent.To(parts.Players, static p => p.AllSeatInit());
    }

    /// <summary>Only who sits at a cannon can change its bet.</summary>
    static void ChooseBet(FishParts parts)
    {
        foreach (var seat in parts.Players.PlayControlListData)
        {
            // Mirrors the buttons for seats of the other direction. If a seat is turned by 180
            // degrees, the negated x puts the minus back on the left, and the button's equal angle
            // adds up to 360, which is upright.
            var up = seat.SeatDirectType == 0 ? 1 : -1;
            foreach (var (word, isAdd, x) in (ReadOnlySpan<(string, int, float)>)[("−", 0, -92), ("+", 1, 92)])
            {
                var button = seat.Owner.Button(word, Tone.Green, x * up, -20, 50, 46, 28);
                button.Owner.Angle = seat.Owner.Angle;
                button.Owner.Active = false;
                // The bet change is asked for on every press. With special icons waiting, the next
                // handler also tells the player that he cannot click.
                button.OnClick.To(seat, s => s.ClickBetChange(isAdd));
                button.OnClick.To(seat, static s =>
                {
                    if (s._IconInLineController.WaitIconCount > 0)
                        s._PlayerStatusControl.SelfCannotClick();
                });
                // The buttons are made for every seat but start hidden. They appear when the seat
                // is set up as the player's own and go when it is set up for somebody else.
                seat._Player2DControl._OnSelfSeatInit.To(button, static b => b.Owner.Active = true);
                seat._Player2DControl._OnOthersSeatInit.To(button, static b => b.Owner.Active = false);
                seat._Player2DControl._ButtonActive.To(button, static (b, isUsable) => b.Usable = isUsable);
            }

            // One's own face is oneself, and one's own coins can be changed. Where only gold is taken there is nothing to choose.
            seat.RewardRoot!.Add(new Button())
                .OnClick.To(parts.Players, p =>
                {
                    // Only the player's own panel in a room not limited to gold opens the
                    // exchange. Every other case shows the profile.
                    if (seat.IsOwner && !parts.Machine._fishMachineInfo.isGoldLimitedRoom)
                        p.OnExchangeCoinOpen(seat.ClientSeatIndex);
                    else
                        p.ProfileOpen(seat.ClientSeatIndex);
                });
            // The face lies on the panel but has its own button, so a profile can be opened even
            // where the panel leads to the exchange.
            seat.RewardRoot!.FindObject("Face")!.Add(new Button()).OnClick.To(parts.Players, p => p.ProfileOpen(seat.ClientSeatIndex));
            ShowFinds(parts, seat);
            // So many shots are on their way, of those that may be.
            var (flying, most) = (seat.Owner.Bar(Tone.Blue, 0, -8, 64, 9), (float)parts.Machine._playerMaxBulletCount);
            flying.Owner.Parent!.Active = false;
            // The events are indexed by the client's seat number, the same one that the profile
            // and exchange calls take.
            parts
                .Machine._OnPlayerBulletCount[seat.ClientSeatIndex]
                .To(flying, (bar, count) =>
                {
                    // The limit was read once as a float, so this is no integer division: 3 shots
                    // of 10 fill 0.3 and not 0. With no shots on their way the whole bar is
                    // hidden.
                    bar.FillAmount = count / most;
                    bar.Owner.Parent!.Active = count > 0;
                });
            seat._OnResetSpecialWeaponIconEvent.To(flying, static bar => bar.Owner.Parent!.Active = false);
        }
    }

    /// <summary>All at the machine see when somebody gets something that is no fish.</summary>
    static void ShowFinds(FishParts parts, PlayController seat)
    {
        // The sign hangs on the seat's reward panel, takes no touches and stays hidden until
        // something is found.
        var panel = seat.RewardRoot!;
        var sign = panel.Child("Find").At(0, 0, 64, 64);
        sign.Draw(FishLook.Disc(isOn: true));
        var picture = sign.Child("Picture").Fill(11, 11, 11, 11).Add(new Image { KeepsShape = true });
        sign.Add(new StateMachine { Controller = Showing });
        sign.Add(new Group { Touchable = false });
        sign.Active = false;
        // One detail for each value of the enum, so a new kind of item gets a handler by itself
        // and shows the gift unless it is given a picture below.
        var items = seat.Owner.Add(
            new GetItemUIControl
            {
                _GetItemDetailList =
                [
                    .. Enum.GetValues<ShotResultResponse.GetItemType>().Select(static type => new GetItemDetail { _getItemType = type }),
                ],
            }
        );
        // Sets the picture for this kind, then turns the sign off and on, so that the clip starts
        // from the beginning even if an earlier find is still showing.
        foreach (var detail in items._GetItemDetailList)
            detail._OnPlay.To(() =>
            {
                picture.Sprite = detail._getItemType switch
                {
                    ShotResultResponse.GetItemType.GetItemType_Rebate_Item => FishLook.Icon(FishWeapons.Find(FishSheet.RebateWeapon)!),
                    ShotResultResponse.GetItemType.GetItemType_ItemCard_Item => FishLook.Chest(isOpen: true),
                    _ => Look.Emoji("🎁", 42),
                };
                (sign.Active, sign.Active) = (false, true);
                // The same loudness rule as for catches: 1 for the player's own and 0.3 for
                // others, shifted toward the seat's side.
                parts.Sounds.PlayAnew(
                    FishSounds.Weapon,
                    seat.IsOwner ? 1 : 0.3f,
                    FishSheet.Forts[seat.ClientSeatIndex].Place.X / FishSheet.Half.X
                );
            });
        seat._OnGetItemTypeEvent.To(items, static (i, player, type) => i.ShowGetItemDetail(player, type));
        // What its last player has found is not the next one's.
        seat._OnResetSpecialWeaponIconEvent.To(sign, static s => s.Active = false);
    }

    /// <summary>How much has been gathered for a weapon, beside the player's own seat.</summary>
    static void GatherWeapon(FishParts parts)
    {
        // The panel only displays and passes on presses. RebateProxy holds the state, fed by the
        // machine, the bets and the socket, and its events drive the icon, bar, percent and pulse.
        var item = parts.Scene.Child("Gathered").At(0, 0, 190, 46);
        item.Active = false;
        item.Draw(Look.Pill);
        var rebate = parts.Scene.Add(
            new RebateProxy
            {
                _iconParameter = new()
                {
                    Sprites =
                    [
                        .. FishWeapons.All.Select(static weapon => new BasicSpriteParameter.KeyValuesPair(
                            weapon.Spec,
                            FishLook.Icon(weapon),
                            ""
                        )),
                    ],
                },
                _animator = item.Add(new StateMachine { Controller = Ready }),
                _simpleRequester = parts.Scene.Add(new SimpleWebRequester()),
            }
        );
        // One tip per weapon, keyed by its spec, which also makes the key of its spoken name.
        rebate._showTipPrefab =
        [
            .. FishWeapons.All.Select(weapon =>
            {
                var tip = item.Child($"For {weapon.Spec}").At(0, 33, 176, 26);
                tip.Draw(Look.Pill);
                tip.Child("Name").Fill(10, 0, 10, 0).Write("", Styles.Text.Sized(14)).Speak($"fish.{weapon.Spec}");
                return new RebateProxy.RebateIconList { type = weapon.Spec, obj = tip };
            }),
        ];
        var icon = item.Child("Icon").At(-70, 0, 44, 44).Add(new Image());
        var bar = item.Bar(Tone.Green, 18, -8, 118, 16);
        var percent = item.Child("Percent").At(18, 11, 118, 20).Write("", Styles.Text.Sized(15));
        icon.Follow(rebate._OnSpriteIcon);
        rebate._OnRebateUpdateFloat.To(bar, static (image, share) => image.FillAmount = share);
        // The shown number stops at 100, so 130 still reads "100%".
        rebate._OnRebateUpdateInt.To(percent, static (label, value) => label.Text = $"{Math.Min(100, value)}%");
        // Only a bet that is too small replaces the percent. Otherwise the text is left for the
        // next update to write.
        rebate._OnRebateBetChecking.To(percent, (label, isTooLittle) =>
        {
            if (isTooLittle)
                label.Text = Wording.Format("fish.betMore", rebate.MinBet);
        });
        rebate._OnPlayerIndexSet.To(item, (i, seat) =>
        {
            // Seats with turn 0 get the panel 112 above their own. For the others it goes 112
            // below and 46 toward the middle: beside a panel at (-300, 300) it stands at (-254,
            // 188).
            var panel = parts.Players.PlayControlListData[seat].RewardRoot!;
            // Above, the buttons at the edge are near.
            i.AnchoredPosition =
                panel.AnchoredPosition
                + (FishSheet.Forts[seat].Turn == 0 ? new Vector2(0, 112) : new Vector2(panel.AnchoredPosition.X < 0 ? 46 : -46, -112));
            i.Active = true;
        });
        var byItself = item.Child("By itself").At(112, 0, 40, 40);
        var chosen = byItself.Choosable(FishLook.Disc(isOn: false), FishLook.Disc(isOn: true));
        byItself.Emoji("🔄", 0, 0, 20);
        // Stored as 1 or 0 before the next handler asks for what has been gathered, which must
        // already find the new choice.
        chosen.OnChange.To(rebate, static (r, isOn) => r.AutoReceiveRebate = isOn ? 1 : 0);
        // What is full already waits for no further shot.
        chosen.OnChange.To(rebate, static (r, _) => r.ReceiveAccumulationRebate(false));
        chosen.OnChange.To(static isOn => Refusals.Prompt(isOn ? "fish.byItself" : "fish.byHand"));
        // The proxy reports the setting it holds. Were this not quiet, it would be stored again
        // and prompt the player as if he had pressed.
        rebate._OnRebateAutoReceiveSettingOn.To(chosen, static toggle => toggle.SetQuietly(true));
        rebate._OnRebateAutoReceiveSettingOff.To(chosen, static toggle => toggle.SetQuietly(false));
        rebate._OnRebateFull.To(rebate, static r => r._animator!.Trigger("Full"));
        // When collecting by itself is on, a full weapon takes the same path as a press on the
        // panel, so the check and the request stay in one place.
        rebate._OnRebateFull.To(rebate, static r =>
        {
            if (r.AutoReceiveRebate == 1)
                r.RebateClick();
        });
        rebate._OnRebateReset.To(rebate, static r => r._animator!.Trigger("Rest"));
        rebate._OnRebateGetSuccess.To(rebate, static (r, _) => r.ReceiveAccumulationRebate(false));
        item.Add(new Button()).OnClick.To(rebate, static r => r.RebateClick());
        // Only a full weapon is requested from the server. Before that, a press just explains that
        // it is still gathering.
        rebate._OnRebateClick.To(rebate, static r =>
        {
            if (r.IsFull)
                r.SendRebateWeaponRequest();
            else
                Refusals.Prompt("fish.gathering");
        });
        // It comes to life with the first shot that he can pay.
        parts.Machine._OnRebateStart.To(rebate, static r => r.CheckRebateSystemStart());
        parts.Machine._OnExchangeFinish.To(rebate, static r => r.CheckRebateSystemStart());
        // Kept still until the check of the start succeeds. The handler below then switches the
        // animator on and asks for the gathered state.
        rebate._animator!.Enabled = false;
        rebate._OnCheckRebateStart.To(rebate, static r =>
        {
            r._animator!.Enabled = true;
            r.ReceiveAccumulationRebate(false);
        });
        parts.Machine._OnRebateDataInit.To(rebate, static r => r.ReceiveInitData());
        // News of the gathering comes from two sources, the machine and the bets, and both are
        // treated alike.
        foreach (var told in (DictionaryEvent[])[parts.Machine._OnRebateDataSet, parts.Bets._OnRebateDataSet])
            told.To(rebate, static (r, data) => r.ReceiveRebateWeapon(data));
        var reply = parts.Socket.On("exc_weapon");
        reply._OnDicReceiveData.To(rebate, static (r, data) => r.ReceiveRebateWeaponSuccess(data));
        reply._OnReceiveError.To(rebate, static (r, data) => r.ReceiveRebateResultError(data));

        var items = parts.Scene.Add(new GetItemManager());
        // Start positions by seat, in the order of PlayControlListData. For the player himself a
        // gathered weapon flies from this panel, whichever seat he has. For others, and for item
        // cards, it starts at the seat's reward panel.
        SceneObject[] here = [.. parts.Players.PlayControlListData.Select(_ => item)];
        SceneObject[] there = [.. parts.Players.PlayControlListData.Select(static seat => seat.RewardRoot!)];
        items._listPosData =
        [
            new()
            {
                _type = ShotResultResponse.GetItemType.GetItemType_Rebate_Item,
                _itemSelfStartPos = here,
                _itemOtherStartPos = there,
            },
            new()
            {
                _type = ShotResultResponse.GetItemType.GetItemType_ItemCard_Item,
                _itemSelfStartPos = there,
                _itemOtherStartPos = there,
            },
        ];
        // A feature goes from the machine to the item manager, which hands back the reward to play
        // with its start position, and the seat and type of what was found.
        parts.Machine._OnFeatureResponse.To(items, static (i, feature) => i.GetItem(feature));
        items._OnReward.To(parts.Rewards, static (r, feature, from) => r.RewardPlay(feature, from));
        items._OnRewardType.To(parts.Players, static (p, seat, type) => p.GetItemType(seat, type));
        parts.Socket.On("prop_use")._OnDicReceiveData.To(items, static (i, data) => i.ReceiveItemGet(data));
    }

    /// <summary>Pearls that are found during a hunt open the chest.</summary>
    static SceneObject HuntPearls(FishParts parts)
    {
        var chest = parts.Scene.Child("Chest").At(0, -316, 84, 72);
        // Where nobody counts pearls there is none.
        chest.Active = false;
        var picture = chest.Draw(FishLook.Chest(isOpen: false));
        var shine = chest.Add(new StateMachine { Controller = Ready });
        var count = chest.Child("Count").At(0, -26, 92, 26);
        count.Draw(Look.Pill);
        var pearls = count.Child("Text").Fill().Write($"0/{FishSheet.PearlsForTreasure}", Styles.Text.Sized(16));
        // The first amount is what is needed and the second what is there, so both must be
        // present: 50 and 35 show "35/50" and a closed chest, and 50 and 50 open it. Any id other
        // than the pearls' belongs to the activities and leaves the chest alone.
        parts.Machine._OnCompetitionDataEventStringListDouble.To(pearls, (label, id, amounts) =>
        {
            if (id != FishSheet.Pearls)
            {
                Singles.Find<IActivities>()?.SetSpinActivityData(id, amounts);
                return;
            }

            chest.Active = true;
            var isFull = amounts[1] >= amounts[0];
            label.Text = $"{amounts[1]:N0}/{amounts[0]:N0}";
            picture.Sprite = FishLook.Chest(isFull);
            shine.Trigger(isFull ? "Full" : "Rest");
        });
        // True from the request until its answer, so repeated presses send no second one. Both the
        // answer and the error below must be able to clear it.
        var isOpening = false;
        chest
            .Add(new Button())
            .OnClick.To(() =>
            {
                // The picture itself is the state: open means full. This needs FishLook.Chest to
                // give an equal sprite on each call.
                if (picture.Sprite != FishLook.Chest(isOpen: true))
                    Refusals.Prompt("fish.pearls");
                else if (!isOpening)
                {
                    isOpening = true;
                    GetItemManager.Instance.SendGetItem(FishSheet.Treasure);
                }
            });
        var answer = parts.Socket.On("prop_use");
        answer._OnDicReceiveData.To(parts.Machine, (m, data) =>
        {
            // The pearls that it has cost are gone.
            m.ProcessingShootExtraResult(data);
            // Answers for other seats arrive here too and must not end the waiting. With the
            // player at seat 2, an answer for seat 1 keeps it true and one for seat 2 clears it.
            isOpening &= FishMachineSeatNumberConvert.SeatIn(data) != m.OwnerFortIndex;
        });
        // A refused request lets the player press again.
        answer._OnReceiveError.To(_ => isOpening = false);

        var hunt = parts.Scene.Child("Hunt").At(0, 326, 250, 44);
        hunt.Draw(Look.Pill);
        hunt.Child("Pearl").At(-100, 0, 36, 36).Draw(FishLook.Pearl);
        var clock = hunt.Child("Clock").At(60, 0, 110, 40).Write("", Styles.Golden.Sized(24));
        hunt.Child("Word").At(-36, 0, 96, 36).Write("", Styles.Text.Sized(16)).Speak("fish.hunt");
        hunt.Active = false;
        var time = parts.Scene.CountDown(clock);
        // Check points at 5 down to 1 seconds left, and each one ticks. The timer feeds the time
        // left into this control, and the control in turn starts the timer.
        var control = parts.Scene.Add(
            new EventConutDownControl
            {
                CDEventList =
                [
                    .. Enumerable.Range(1, 5).Select(static left => new EventConutDownControl.CountDownEvent { TimeCheckPoint = left }),
                ],
            }
        );
        time._OnTimerVal.To(control, static (c, left) => c.ActivityCDTime = left);
        foreach (var last in control.CDEventList)
            last._OnCheckEvent.To(_ => parts.Sounds.Play(FishSounds.Tick));
        // The cast drops fractions, so 29.8 seconds start the clock at 29.
        control._OnCDStart.To(time, (timer, seconds) =>
        {
            hunt.Active = true;
            timer.TimeReset((int)seconds);
            timer.Play();
        });
        // The clock's end goes through the control, whose own end event hides the hunt, so hiding
        // has one path.
        time._OnTimeEnd.To(control, static c => c.EndCountDownEvent());
        control._OnCDEnd.To(hunt, static h => h.Active = false);
        // A hunt can begin or be running already, and both events lead to the same clock. The end
        // time must be set before the check that reads it.
        foreach (var told in (DoubleEvent[])[parts.Paths._OnActivityEvent, parts.Paths._OnActivityInitEvent])
            told.To(control, static (c, until) =>
            {
                c.ActivityEndTS = until;
                c.CheckCountDownTS();
            });
        return chest;
    }

    static void Announce(FishParts parts)
    {
        // A single banner serves bosses and hunts, so a later call replaces one still showing. It
        // takes no touches, which leaves the sea beneath it free to shoot at.
        var banner = parts.Scene.Child("Banner").At(0, 60, 760, 150);
        var (word, name) = (
            banner.Child("Word").At(0, 44, 740, 60).Write("", Styles.Title.Sized(46)),
            banner.Child("Name").At(0, -24, 740, 80).Write("", Styles.Title.Sized(60).Colored(Palette.Of(0xFF8A6A)))
        );
        banner.Add(new StateMachine { Controller = Announcing });
        banner.Add(new Group { Touchable = false });
        banner.Active = false;
        // A boss reported as part of the initial state is not arriving now, so there is neither
        // alarm nor banner for it.
        parts.Paths._OnBossArrive.To(isInit =>
        {
            if (isInit)
                return;
            parts.Sounds.Play(FishSounds.Alarm);
            Show("fish.boss", $"fish.{FishSea.BossOf(parts.Sea.Seas._sceneBackgroundData.currentSceneName)}");
        });
        parts.Paths._OnActivityEvent.To(until =>
        {
            // The local time is corrected by the difference from the server before comparing. With
            // now at 1000 and a difference of 20, an end at 990 is announced, as it is past 980,
            // and one at 970 is not.
            if (until > FishMachineProxy.Now - parts.Machine.TimeStampDiffWithServer)
                Show("fish.hunt", "fish.huntBegins");
        });

        // Writes both texts from their wording keys while turning the banner off, then turns it
        // on, so that the clip starts over even during an earlier call.
        void Show(string first, string second)
        {
            (word.Text, name.Text, banner.Active) = (Wording.Of(first), Wording.Of(second), false);
            banner.Active = true;
        }
    }
}
