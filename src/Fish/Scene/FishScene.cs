/*
 * Assembles the fish machine as a tree of scene objects and joins them by events. Build makes the
 * managers, has Machine create the table, and then connects the socket's start, the curtain, the
 * error exits and the doors. Machine works in order of need, because later objects take earlier
 * ones in their initializers, and gathers the results in a FishParts that the remaining builders
 * read. JoinLocks ties target locking together: choices made at this table flow from the lock
 * manager to the players, and the machine's events flow back into the lock manager.
 */
using socket.io;

/// <summary>The fish machine: the sea, four seats around it, and the line to its server.</summary>
public static class FishScene
{
    public static void Build(SceneObject scene)
    {
        // The curtain is not opened at the start; the entry's _OnBarrierUpdate opens it below.
        var managers = Managers.Build(scene, opensAtStart: false);
        var parts = Machine(scene);
        // Begin hangs on the starter's event instead of being called here, where the handlers
        // further down are not joined yet.
        managers.Starter.OnStart.To(parts.Socket, static s => s.Begin());
        parts.Entry._OnBarrierUpdate.To(managers.Curtain, static c => c.Open());
        parts.Entry._shortCuter = managers.ShortCuter;
        // The alert gets OnOpenLobby as its callback, so a failed seat entry leads to the lobby,
        // while the two socket errors below lead to the exit room.
        parts.Entry._OnSeatEntryError.To(managers.Caller, static (c, text) => WindowManager.Instance.Alert(text, c.OnOpenLobby));
        parts.Socket._OnGotoExitRoom.To(static text => RpcRequester.ShowErrorAndGoToExitRoom(text));
        parts.Socket._OnZelkTokenExpire.To(static () => RpcRequester.ShowErrorAndGoToExitRoom(Wording.Of("LostConnection")));
        FishDoors.Build(parts, managers);
        LevelUpEffect.Build(scene, managers.Notices, y: 190);
    }

    /// <summary>All but what leads in and out.</summary>
    public static FishParts Machine(SceneObject scene)
    {
        // The machine comes first but needs the players, who need the seats, so its _groupControl
        // stays unset until those exist.
        var machine = scene.Add(new FishMachineProxy { _directorParameter = FishBook.Ways, _prefabNameParameter = FishBook.Weapons });
        var sounds = scene.Child("Sounds").Add(new FishSounds());
        var line = scene.Child("Line");
        line.Child("Sockets").Add(new SocketManager());
        // The inner Add runs before the outer one, so the error manager is already on the line
        // when the socket manager joins it.
        var socket = line.Add(new SocketIOManager { _normalErrorManager = line.Add(new NormalErrorManager()) });
        scene.Add(new UIRoot());
        var (entry, orders) = (scene.Add(new FishGameEntryProxy()), scene.Add(new FishMachineEventSystem()));
        var sea = SeaView.Build(scene, sounds);
        // What the seats hang on, where the screen is higher than the sea.
        scene.Child("Above").At(0, 420, 1720, 120).Draw(Look.Bar(Palette.Night, lineBelow: true));
        scene.Child("Below").At(0, -420, 1720, 120).Draw(Look.Bar(Palette.Night, lineBelow: false));
        var screen = scene.Add(new HandHeldShakeTool { Screen = sea.Item });
        // The spread runs the query once and keeps the results. A lazy query would build the seats
        // anew each time it was walked. The array index is the seat number, and handlers that look
        // up PlayControlListData[seat] depend on that order.
        PlayController[] seats = [.. Enumerable.Range(0, FishSheet.Seats).Select(seat => FishSeats.Build(scene, seat, sea.Bullets, entry))];
        // Each score controller sits on the object of its seat's PlayController, in the same seat
        // order.
        var scores = scene.Add(
            new ScoreGroupControl { _ScoreControlList = [.. seats.Select(static seat => seat.Owner.Add(new ScoreController()))] }
        );
        var players = scene.Add(
            new PlayersGroupControl
            {
                _specialWeaponParameter = FishBook.Weapons,
                _ScoreGroupControl = scores,
                PlayControlListData = seats,
            }
        );
        // Closes the circle between machine and players, now that both exist.
        machine._groupControl = players;
        var middle = scene.Child("Middle").At(0, 0);
        foreach (var seat in seats)
            seat.ScreenRootCenter = middle;
        // The members are required, so the compiler refuses this initializer if one is left out.
        // The score boards keep their fort's x and take 0.42 of its y, which pulls them toward the
        // middle: a fort at y 400 would get its board at 168.
        var parts = new FishParts
        {
            Scene = scene,
            Sea = sea,
            Machine = machine,
            Socket = socket,
            Entry = entry,
            Players = players,
            Scores = scores,
            Sounds = sounds,
            Lightning = scene.Child("Lightning").Fill().Add(new Lightning { Sounds = sounds }),
            Orders = orders,
            Bets = scene.Add(new BetManager()),
            Drops = scene.Add(new FishDropItemStepControl()),
            Totals = scene.Add(new SpecialKeepScoreControl()),
            Rewards = scene.Add(
                new RewardController
                {
                    _specIconParameter = FishBook.Specials,
                    _normalRewardParameter = FishBook.Wins,
                    _stageItemParameter = FishBook.Stages,
                    _activityRewardParameter = FishBook.Activities,
                    _dropItemParameter = FishBook.Drops,
                    _jackpotName = FishBook.Jackpot,
                    _rewardRoot = middle,
                    _groupControl = players,
                }
            ),
            Boards = scene.Add(
                new RewardScoreShowController
                {
                    _prefabNameParameter = FishBook.Weapons,
                    _groupControl = players,
                    _playerScoreShow =
                    [
                        .. FishSheet
                            .Forts.Select(static fort => fort.Place)
                            .Select((place, seat) => scene.Child($"Board {seat}").At(place.X, place.Y * 0.42f)),
                    ],
                }
            ),
        };
        scene.Add(new ResponseController());
        Effects.Build(scene, new Vector2(120), FishEffects.Of(parts));
        FishTemplates.Build(parts);
        FishWires.Join(parts);
        // Needs the finished parts, and must come before the HUD, which takes both results.
        var (locks, targets) = JoinLocks(parts);
        FishHud.Build(parts, locks, targets);
        // Has to exist before the loop below, which puts it and the target dialog on the list of
        // objects every seat checks.
        var exchange = ExchangePanel.Build(scene, parts);
        // A press on a window means no shot.
        foreach (var seat in seats)
            seat.checkObjList.AddRange([targets.Owner, exchange]);
        DrawGames.Build(parts);
        return parts;
    }

    static (LockTargetManager Locks, Dialog Targets) JoinLocks(FishParts parts)
    {
        var (machine, players) = (parts.Machine, parts.Players);
        // The order of the two states counts: the handlers below reach UNLOCK as index 0 and LOCK
        // as index 1.
        var locks = parts.Scene.Add(
            new LockTargetManager
            {
                _targetGroupParameter = FishBook.Groups,
                _StateEvents = [new() { State = "UNLOCK" }, new() { State = "LOCK" }],
            }
        );
        var (select, targets) = LockPanel.Build(parts.Scene, players, locks);
        locks._StateEvents[0].OnEnterThis.To(locks, static l => l.IsLockTargetSelectMode = false);
        locks._StateEvents[0].OnEnterThis.To(select, static s => s.CloseLockEvent(needSwitchCannon: true));
        // Tells a LOCK restored by the machine's event from one the player chose. Both closures
        // share this variable, and it works because it is true just while State is being set: a
        // player's LOCK finds it false and opens the group panel, a restored one finds it true and
        // leaves the panel shut.
        var isBack = false;
        locks
            ._StateEvents[1]
            .OnEnterThis.To(select, s =>
            {
                if (!isBack)
                    s.OpenSelectGroupPanel();
            });
        // While the cannon follows its order, a tap puts a fish before all others.
        select._LockSelectOn.To(locks, static l => l.IsLockTargetHandUpSelectMode = true);
        select._LockSelectOff.To(locks, static l => l.IsLockTargetHandUpSelectMode = false);
        locks._OnLockTargetOnEvent.To(players, static (p, seat) => Follow(p, seat));
        // Undoes what Follow set up. Other seats also lose their lock display, which was turned on
        // for them when the machine announced their lock. The weapon test holds for no cannon at
        // all as well as for WeaponType 0, so both go back to normal, while a cannon with any
        // other WeaponType is kept.
        locks._OnLockTargetOffEvent.To(players, static (p, seat) =>
        {
            p.PlayControlListData[seat]._AimControl.SetLockTargetFort(false);
            if (seat != FishMachineProxy.Instance.OwnerFortIndex)
                p.SetOtherPlayerLockTargetOn(seat, isOn: false);
            // A special weapon stays until it has been used.
            if (p.PlayControlListData[seat]._fortShoot.CurCannonControl is not { WeaponType: not 0 })
                p.SpecialWeaponResetBackNormal(seat);
        });
        locks._OnAimFishDataSet.To(players, static (p, seat, fish) => p.SetSelectModeCurrentFishData(seat, fish));
        locks._OnFishLockTarget.To(locks, static (l, seat, fish) => l.SetNewTargetBySelectMode(seat, fish));
        locks._OnSelectData.To(players, static (p, seat, group) => p.SetLockTargetGroupInexx(seat, group));
        locks._OnLockInitFromServer.To(select, static (s, seat) => s.InitFromServer(seat));
        // Another seat is just marked as following. For the owner's seat, the saved groups go into
        // the lock manager before LOCK is entered. Groups beyond the current list are dropped:
        // with 10 groups, 2, 5, 12 becomes 2, 5. Without saved groups TmpSelectOrderList is left
        // as it was.
        machine._OnLockTargetCannonSet.To(locks, (l, seat) =>
        {
            if (seat != machine.OwnerFortIndex)
            {
                Follow(players, seat);
                players.SetOtherPlayerLockTargetOn(seat, isOn: true);
                return;
            }

            // What the player chose before the line was lost, or the game ended, still holds.
            if (machine.OwnerPlayInfo is { LockFish.Length: > 0 } own)
                l.TmpSelectOrderList = [.. own.LockFish.Where(group => group < l.GetCurrentTargetGroup().Count)];
            // The flag must go up before State changes and down right after, or the player's next
            // own LOCK would not open the panel.
            isBack = true;
            l.State = "LOCK";
            isBack = false;
            l.LockInitFromServer(seat);
        });
        // The server doesn't know that a player points at fish himself: his seat comes back with a plain cannon.
        machine._FishMachineInfoEvent.To(locks, static (l, _) =>
        {
            // Select mode is switched on again though the flag already says so, because the seat's
            // cannon has been replaced meanwhile.
            if (l.IsLockTargetSelectMode)
                l.SelectLockTargetModeOn();
        });
        machine._OnOtherPlayerLeave.To(players, static (p, seat) => p.PlayControlListData[seat]._AimControl.SetLockTargetFort(false));
        machine._OnLockTargetSync.To(players, static (p, seat) => p.SyncLockTargetInfo(seat));
        parts.Sea.Touch.OnDown.To(locks, static (l, _) => l.CheckSelectModeLockTarget());
        return (locks, targets);

        // Shared by the lock manager's own event and by the machine's news of other seats, so both
        // leave a seat in the same condition.
        static void Follow(PlayersGroupControl players, int seat)
        {
            players.LockTargetCannonOn(seat);
            players.PlayControlListData[seat]._AimControl.SetLockTargetFort(true);
        }
    }
}
