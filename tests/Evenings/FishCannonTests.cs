/*
 * Tries out the parts of the fish table one by one in a game that is really running: seats,
 * cannons, bullets, wins, bosses, locks and the seas behind them. The constructor takes a player
 * from the lobby to a table, and `Dispose` fails the test if the stage has noted an error
 * meanwhile. `Machine` is the shared state of the table, `Own` the player's seat, and `One` finds
 * a component that the scenes hold once. Many tests hang listeners on events, gather what they
 * hear in a list called `heard`, call methods directly and compare the list, so the order of the
 * calls matters.
 */
using System.Numerics;
using Zelk.Engine;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

/// <summary>What may be asked of a cannon, and of what it hits, beside all that its own scene asks for.</summary>
public sealed class FishCannonTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each one gets an evening of its own, already in
    /// the lobby when the constructor's body begins.
    /// </summary>
    readonly Evening _evening = new Evening().EnterLobby();

    public FishCannonTests()
    {
        // The path names the machine before "Play now" is pressed, so that the press leads to its
        // table.
        CallerProxy.Instance.Analysis("/machine/2001");
        _evening.Press("Play now");
        _evening.WaitForScene("CoralBay_MainGame");
        // The stage takes over the server's time, so that moments sent by the server mean the same
        // in the game.
        _evening.Stage.Utc = _evening.Server.Clock.Now;
        _evening.WaitFor("Load the cannon");
    }

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    PlayersGroupControl Players => One<PlayersGroupControl>();

    PlayController Own => Players.OwnSeat;

    /// <summary>
    /// Counted from zero, while `seatNumber` in the server's messages counts from one. That is why
    /// the messages built below carry `Seat + 1`.
    /// </summary>
    int Seat => Machine.OwnerFortIndex;

    /// <summary>
    /// Runs after each test, so an error on the stage fails it even where its own asserts have
    /// held.
    /// </summary>
    public void Dispose()
    {
        Assert.Empty(_evening.Stage.Errors);
        _evening.Dispose();
    }

    [Fact]
    public void A_seat_shows_the_cannon_that_it_is_told_to()
    {
        var status = Own._PlayerStatusControl;
        // The states of the normal cannon lie ten apart from seat to seat: seat 2 at the first
        // level is the red first level + 20. Within a seat the level is added, as "3" gives `plain
        // + 3` below.
        var plain = PlayerStatusControl.FortStatus.NormalFort_Red_Lv1 + 10 * Seat;
        Players.SpecialWeaponTurnOn(new() { playerIndex = Seat, specId = FishWeapons.FireCannon });
        Assert.Equal(PlayerStatusControl.FortStatus.SpecialFortFireCannon, status.FortSetProcessStatus);
        Players.SpecialWeaponResetBackNormal(Seat);
        Assert.Equal(plain, status.FortSetProcessStatus);
        status.FortChange("normal", "3", Seat, isBackToNormal: true);
        Assert.Equal(plain + 3, Own._fortShoot.CurCannonControl!.CannonStatusSetting);
        // The listeners are hung on the cannon that is there now, so this comes after the change
        // of cannon and before the three calls that are to be heard.
        var heard = new List<string>();
        Own._fortShoot.CurCannonControl._OnResetCannon.To(() => heard.Add("reset"));
        status._OnLockTargetOffEvent.To(() => heard.Add("off"));
        status._OnLockTarget.To(isOn => heard.Add($"lock {isOn}"));
        Players.LockTargetCannonReset(Seat);
        Players.StatusLockTargetOff(Seat);
        status.SetLockTargetCannon(Seat);
        Assert.Equal(["reset", "off", "lock False"], heard);
        // A kind of cannon that is not known takes the old one away and puts none in its place. A
        // special weapon brings a cannon back, and `FortCannotReset` removes that one too.
        status.FortChange("unknown", "9", Seat, isBackToNormal: true);
        Assert.Null(Own._fortShoot.CurCannonControl);
        Players.SpecialWeaponTurnOn(new() { playerIndex = Seat, specId = "Spec_011_3_10" });
        Assert.Equal(PlayerStatusControl.FortStatus.SpecialFortBombCannon, status.FortSetProcessStatus);
        Players.FortCannotReset(Seat);
        Assert.Null(Own._fortShoot.CurCannonControl);
    }

    /// <summary>Whatever weapon was there before.</summary>
    [Fact]
    public void Bet_lock_and_power_choose_a_seats_own_cannon()
    {
        var (status, own, heard) = (Own._PlayerStatusControl, Machine.OwnerPlayInfo!, new List<string>());
        // Each row gives bet level, lock, power and the state that must follow. Level 3 without
        // lock or power means 14 for seat 0 and 34 for seat 2. Lock with power leads to 171, lock
        // alone to 101 and power alone to 151, each plus the seat, and there the level no longer
        // counts.
        foreach (
            var (level, isLocking, power, wanted) in (ReadOnlySpan<(int, bool, int, int)>)
                [(3, false, 1, 14 + 10 * Seat), (0, true, 2, 171 + Seat), (2, true, 1, 101 + Seat), (1, false, 2, 151 + Seat)]
        )
        {
            // A special weapon is put in place first, so that there is something to change back
            // from. The bet data are set after it and before `WeaponChangeBack`, which has to read
            // them afresh.
            status.SpecialStatusChange(new WeaponIconData { specId = FishWeapons.FireLance });
            (own.betData.betLevel, own.IsLockTarget, own.betData.powerCannonBet) = (level, isLocking, power);
            status.WeaponChangeBack();
            Assert.Equal(wanted, (int)status.FortSetProcessStatus);
        }

        (own.IsLockTarget, own.betData.powerCannonBet) = (false, 1);
        // Lock and power are off by now, so what is heard comes from the weapons. Both show the
        // 300 that was bet on the shot that won them, and the way back to an own cannon shows the
        // seat's 10 again.
        status._OnStatusBetShow.To(bet => heard.Add($"bet {bet}"));
        status._OnUseCountBoard.To(isSeen => heard.Add($"uses {isSeen}"));
        foreach (var spec in (string[])[FishWeapons.FreeBullets, FishWeapons.FireCannon])
            status.SpecialStatusChange(
                new ShotResultResponse
                {
                    clientSeatNumber = Seat,
                    actSpecId = spec,
                    betFishCoins = 300,
                    getWPAmount = 1,
                }
            );
        status.StatusChange(PlayerStatusControl.FortStatus.NormalPowerFort, null);
        Assert.Equal(["bet 300", "uses True", "bet 300", "uses False", "bet 10"], heard);
        Assert.Equal(PlayerStatusControl.FortStatus.NormalPowerFort, status.FortSetProcessStatus);
    }

    [Fact]
    public void A_shot_is_asked_for_only_where_there_can_be_one()
    {
        var (fort, own, heard) = (Own._fortShoot, Machine.OwnerPlayInfo!, new List<string>());
        // Tells the name of each method sent to the fish server, so "fire" in the list means that
        // a shot was really asked for.
        One<SocketIOManager>()._OnMethod.To(heard.Add);
        fort._OnShootCheckGold.To(() => heard.Add("on its way"));
        fort._OnTipBulletExceed.To(() => heard.Add("too many"));
        // What can be spent is the score without what is kept. Here 500 of 500 are still being
        // shown as wins, so the seat is told to wait. With 0 and 0 nothing is on its way, and the
        // server is asked all the same.
        Try(500, 500, 0, "on its way");
        Try(0, 0, 0, "fire");
        // Fifteen bullets may fly at once: with 14 in the air one more is asked for, with 15 the
        // seat is told that there are too many.
        Try(500, 0, 14, "fire");
        Try(500, 0, 15, "too many");
        Assert.Equal(fort._RotateRoot.Angle, fort.LastFireRotateZ);
        // With the power cannon the same 500 of 500 that held the shot back above now let it
        // through.
        Own._PlayerStatusControl.StatusChange(PlayerStatusControl.FortStatus.NormalPowerFort_Red + Seat, null);
        Try(500, 500, 0, "fire");

        var cannon = fort.CurCannonControl!;
        // From here on the cannon fires a special weapon: shots go to its `_OnFire` event and no
        // "fire" goes to the server.
        cannon.SpecialWeaponController = cannon.Owner.Add(
            new SpecialWeaponInputController { _specialWeaponParameter = Machine._prefabNameParameter!, IsCanControl = true }
        );
        cannon._OnFire.To(shot => heard.Add($"weapon {shot.weaponType}"));
        (cannon.WeaponType, cannon.fireAmount) = (1, 2);
        // `fireAmount` is 2, so the first two tries shoot and the third finds nothing left and
        // stays silent.
        foreach (var wanted in (string[])["weapon 1", "weapon 1", ""])
            Try(500, 0, 0, wanted);
        (cannon.WeaponIndex, cannon.fireAmount) = (7, 2);
        // There are two shots left again, but with weapon index 7 none is fired, not even through
        // the cannon's own event.
        Try(500, 0, 0, "");

        cannon._screenCenterRoot = cannon.Owner;
        cannon._OnRootTrans.To(root => heard.Add(root == cannon.Owner ? "middle" : ""));
        // The cannon is its own screen centre here, so the event must hand over that very object.
        // The last entry is compared, as setting the cannon may be heard in other ways too.
        cannon.CannonSet(Own, null);
        Assert.Equal("middle", heard[^1]);

        void Try(double score, double kept, int flying, string wanted)
        {
            (own.currentScore, own.keepScore, own.bulletCount) = (score, kept, flying);
            // Cleared for every try, so each is judged by itself. The whole list is compared: ""
            // means that nothing at all was heard, and a second event beside the wanted one would
            // fail.
            heard.Clear();
            fort.DoFire(isForce: false);
            Assert.Equal(wanted, string.Join(", ", heard));
        }
    }

    [Fact]
    public void A_sweep_finds_what_is_before_the_cannon_and_an_aim_what_is_in_sight()
    {
        var fort = Own._fortShoot;
        // Fish swim freely, so the sweep is repeated until one of those it finds can be seen.
        _evening.WaitFor("fish before the cannon", () =>
        {
            fort.Capsule2DCheck();
            return fort.CollideList.Any(IsSeen);
        });
        // Copied before the next check, which writes its finds to the same list.
        string[] before = [.. fort.CollideList.Where(IsSeen)];
        fort.Box2DCheck();
        // The box must find at least what the capsule found a moment ago. It may find more.
        Assert.Superset(before.ToHashSet(), fort.CollideList.ToHashSet());
        var (area, sea) = (fort.Get<AreaCollisionCheck>()!, _evening.Stage.World.Scenes.Find("Bullets")!);
        area._capsuleRadius = 100;
        FishControl[] met = [];
        // Two different fish are needed to compare an order. The finds are kept in `met`, so that
        // the two used below are those of the successful try.
        _evening.WaitFor("a second fish", () => (met = [.. area.Circle2DCollision(100)]).Length > 1);
        var (above, below) = (met[0], met[^1]);
        (above.Owner.LocalPosition, below.Owner.LocalPosition) = (new(0, 900, 0), new(0, -900, 0));
        // The ten units between the two points only give the sweep a direction. Swept from high to
        // low, the fish far below comes first, and from low to high the one above does: what lies
        // ahead is listed before what lies behind.
        var (low, high) = (sea.Child("Low"), sea.Child("High").At(0, 10, 0, 0));
        var swept = area.Capsule2DCollision(high, low);
        Assert.True(swept.IndexOf(below) < swept.IndexOf(above));
        swept = area.Capsule2DCollision(low, high);
        Assert.True(swept.IndexOf(above) < swept.IndexOf(below));
        // Takes the first kind of which a fish is in sight just now, since an aim at a kind can
        // only find one that is seen.
        var seen = FishKinds.All.First(static kind => Machine.GetFishData(kind.Type)?._fishControl is { IsVisible: true });
        Assert.Equal(Machine.GetFishData(seen.Type)!._fishControl!.Owner, Own._AimControl.GetCurrentTarget(seen.Type));

        // An id whose fish has gone has no data any more and counts as not seen.
        static bool IsSeen(string fish) => Machine.GetFishDataByFishID(fish)?._fishControl is { IsVisible: true };
    }

    [Fact]
    public void Wins_are_shown_at_once_or_all_together_where_somebody_wants_it_so()
    {
        var (totals, scores, heard) = (One<SpecialKeepScoreControl>(), One<ScoreGroupControl>(), new List<string>());
        var win = new ShotResultResponse { clientSeatNumber = Seat, checkUk = "win" };
        totals._OnReceiveFinishToShowEventByKill.To(_ => heard.Add("show"));
        totals._OnSpecialResponseRemove.To(_ => heard.Add("remove"));
        totals._OnScoreFinishBySpinIdEvent.To(_ => heard.Add("finish"));
        // Showing directly tells its event at once, and finishing then tells first of the removal
        // and then of the end. Listeners that tidy up rely on that order.
        totals.ShowScoreBoardDirectly(win);
        totals.FinishScoreBoard(win);
        Assert.Equal(["show", "remove", "finish"], heard);
        // A weapon's whole win waits for the last of its coins.
        totals._OnReceiveFinishToShowEvent.To(_ => heard.Add("total"));
        // Three coins are announced under the key "three", and each removal with the same key
        // counts one off.
        totals.AddSpecialKeepData(
            new()
            {
                clientSeatNumber = Seat,
                checkUk = "three",
                hitScoreCount = 3,
            }
        );
        // Before each of the three removals the total must still be missing, so it can come with
        // the third and no earlier.
        for (var i = 0; i < 3; i++)
        {
            Assert.DoesNotContain("total", heard);
            totals.RemoveScoreCount(
                new()
                {
                    clientSeatNumber = Seat,
                    checkUk = "three",
                    isSpWeaponFinal = true,
                }
            );
        }

        Assert.Contains("total", heard);
        scores.CreateKeepScoreBoard("one", 0, Seat, 70);
        // The board "one" exists already, so the second call changes nothing: the seat keeps 70,
        // not 900 and not 970.
        scores.CreateKeepScoreBoard("one", 0, Seat, 900);
        Assert.Equal(70, scores.PlayerKeepScore(Seat));
        scores.RemoveKeepItem(Seat);

        // There is one drop for each response in the list, the empty one too, and each starts from
        // the place given as `_trans`.
        var drops = Own.Owner.Add(new ItemDropControl { _trans = Own.Owner, ListResponse = [win, new()] });
        var from = new List<RewardPlayData>();
        drops._OnIconDrop.To((_, data) => from.Add(data));
        drops.DropAllItem();
        Assert.Equal([Own.Owner, Own.Owner], from.Select(static data => data._StartTran));
    }

    /// <summary>Whatever it is, whatever has shot, and whether its fish lives on, takes others along, or has left meanwhile.</summary>
    [Fact]
    public void Every_win_arrives()
    {
        // `current` describes the win being sent, and `onTheWay` keeps that description under the
        // win's key until one of the two finish events takes it out. Whatever gets lost is left
        // there, and the failed assert then says in words which win it was.
        var (scores, current, number) = (One<ScoreGroupControl>(), "", 0);
        var onTheWay = new Dictionary<string, string>();
        Machine._OnShootingScoreFeatureResponse.To(win => onTheWay[win.checkUk] = current);
        foreach (var told in (ShootingResponseEvent[])[scores._OnScoreRemoveFinishBySpinId, scores._OnScoreRemoveFinishByCheckId])
            told.To(win => onTheWay.Remove(win.checkUk));
        // Two weapons, two states of the fish and eight kinds make 32 wins. The loops after them
        // add 8 with fish taken along, so 40 are under way before the end is awaited.
        foreach (var weapon in (string[])["0", "1"])
        foreach (var status in (string[])["dead", "active"])
        foreach (var kind in (string[])["0", "3", "4", "5", "6", "8", "9", "10"])
            Win(weapon, status, kind);
        foreach (var kind in (string[])["4", "6"])
        foreach (var coins in (long[])[0, 50])
        foreach (var isThere in (bool[])[false, true])
            Win("0", "dead", kind, coins, isThere);
        // Gives boards and coins time to run out, as the finish events come only when a win has
        // been shown.
        _evening.Stage.Run(5);
        Assert.Empty(onTheWay.Values);
        // Nothing may stay kept back for the seat, or its score would be too low to shoot with.
        Assert.Equal(0, Machine.GetPlayerKeepScore(Seat));

        void Win(string weapon, string status, string kind, long? taken = null, bool isThere = true)
        {
            // Set before the shot is sent, because the listener reads it while the result is being
            // received.
            current = $"a win of kind {kind} by weapon {weapon}, fish {status}, takes along {taken} {isThere}";
            FishControl[] fish = [];
            // Three living fish in sight are needed: the first is hit, and the next two are those
            // that may be taken along.
            _evening.WaitFor("three fish", () =>
                (
                    fish = [
                        .. _evening
                            .Stage.World.Scenes.FindAll<FishControl>()
                            .Where(static one => one is { IsVisible: true, IsDead: false }),
                    ]
                ).Length > 2
            );
            var reward = new Dictionary<string, object?>
            {
                ["actType"] = kind,
                ["specId"] = "1",
                ["fishCoins"] = 100L,
            };
            // Without `taken` the reward has no `subFishList` at all, which is another case than
            // fish worth 0. For fish that have left meanwhile, the id "gone" is sent, which
            // belongs to none.
            if (taken is not null)
                reward["subFishList"] = fish[1..3].Select(one => Fish(isThere ? one.FishID : "gone", "skillKill", taken)).ToList<object?>();
            var hit = Fish(fish[0].FishID, status, null);
            hit["featureResults"] = new List<object?> { reward };
            // The result is handed over as the server's message would be, with the seat counted
            // from one. `number` goes on rising, so no two shots share a `uk`.
            Machine.ReceiveShotResultNew(
                new()
                {
                    ["seatNumber"] = Seat + 1,
                    ["weaponType"] = weapon,
                    ["weaponIndex"] = weapon == "0" ? "0" : FishWeapons.FireCannon,
                    ["weaponIsLast"] = weapon == "0" ? 0 : 1,
                    ["uk"] = $"shot {++number}",
                    ["fishList"] = new List<object?> { hit },
                }
            );
        }

        static Dictionary<string, object?> Fish(string id, string status, long? coins) =>
            new()
            {
                ["id"] = id,
                ["status"] = status,
                ["fishStage"] = -1,
                ["growthMulti"] = -1,
                ["fishCoins"] = coins,
            };
    }

    [Fact]
    public void A_boss_goes_down_in_its_own_light()
    {
        // A boss fresh from `SendBoss` has its death animation switched off, and its parts all
        // point back to it.
        var boss = SendBoss();
        var item = boss.Owner;
        Assert.False(boss._bossDeadAnimator!.Owner.Active);
        Assert.All(boss._fishPartList, part => Assert.Equal(boss, part.Control));
        // The id is written through to the fish's data, so the two cannot differ.
        boss.FishID = "great";
        Assert.Equal("great", boss._fishData!.id);
        boss.TestShow();
        Assert.True(boss.IsStatusShow);
        // It sinks each time, as the same fish comes again.
        foreach (var _ in (int[])[1, 2])
        {
            // The height is measured anew in each round, since the boss comes back before it dies
            // again. A fall of more than 10 must show after 1, and the 4 that follow let the death
            // end.
            var height = item.LocalPosition.Y;
            boss.BossDead();
            _evening.Stage.Run(1);
            Assert.True(boss._bossDeadAnimator.Owner.Active && item.LocalPosition.Y < height - 10);
            _evening.Stage.Run(4);
        }

        boss.TestExit();
        var isLeaving = false;
        // The listener is added after `TestExit` and still hears the event, so the way out is told
        // of when it plays and not within the call.
        boss._OnExitPlayEvent.To(() => isLeaving = true);
        _evening.WaitFor("its way out", () => isLeaving);
        Assert.True(boss._exitAnimator!.Owner.Active);

        // Its way is another's next, also when it went while it stood still.
        var way = _evening.Stage.World.Scenes.Find("Sea")!.Child("Way").Add(new TimelinePlayer());
        // While the boss shows itself, its path is switched off so that it stands still.
        // `OnDespawnObject` has to switch it on again, or the next fish on this path would not
        // move.
        boss.PathInit(way.Owner.Add(new DirectorControl { CurrentDirector = way }));
        boss.TestShow();
        Assert.False(way.Enabled);
        boss.OnDespawnObject();
        Assert.True(way.Enabled);
    }

    [Fact]
    public void A_boss_dives_once_and_stays_for_what_the_last_shot_brings()
    {
        var boss = SendBoss();
        // Unlike in the other tests, the machine has to know this boss: `DirectSpeedAddBossLeave`
        // reaches it through the data registered here.
        boss._fishData!._fishControl = boss;
        Machine.AddFishData(boss._fishData);
        boss.FishLeaveShow();
        _evening.Stage.Run(1.5f);
        // The sea's time is over soon after its own.
        Machine.DirectSpeedAddBossLeave();
        _evening.Stage.Run(1);
        // After 2.5 in all the boss has been given back and has no data. If the sea's leave had
        // begun the dive anew at 1.5, it would still be under way.
        Assert.Null(boss._fishData);

        boss = SendBoss();
        boss.FishLeaveShow();
        _evening.Stage.Run(1.5f);
        // The same times as before, but the boss is shot at 1.5. Its data must still be there
        // after 2.5, as the win that its death brings needs them.
        boss.BossDead();
        _evening.Stage.Run(1);
        Assert.NotNull(boss._fishData);

        boss.OnDespawnObject();
        _evening.Stage.Run(0.1f);
        // The pool may hand out the same object again. Its height must not change for a while, so
        // neither the dive nor the fall of its former life may go on.
        boss = SendBoss();
        var height = boss.Owner.LocalPosition.Y;
        _evening.Stage.Run(1);
        Assert.Equal(height, boss.Owner.LocalPosition.Y);
    }

    FishControl SendBoss()
    {
        // The kind follows from the sea that is showing now, so the boss fits its background.
        var kind = FishKinds.Find(FishSea.BossOf(One<FishSceneProxy>()._sceneBackgroundData.currentSceneName))!;
        var boss = GameObjectPool
            .Instance.GetGameObject(kind.Type, Vector3.Zero, Quaternion.Identity, _evening.Stage.World.Scenes.Find("Boss"))!
            .Get<FishControl>()!;
        // An object from the pool may have been another fish before, and `Init` gives it new data.
        // The machine is not told of it, so a test that needs this does it itself.
        boss.Init(
            new()
            {
                id = "boss",
                type = kind.Type,
                subType = kind.Type,
                status = "active",
                growthMulti = -1,
                fishStage = -1,
            }
        );
        return boss;
    }

    [Fact]
    public void A_seat_tells_of_its_bet_its_coins_and_its_readiness()
    {
        var heard = new List<string>();
        One<BetManager>()._OnBetUpdate.To((seat, bet) => heard.Add($"{seat} bets {bet.betValue}"));
        One<BetManager>().UpdateBetView();
        Machine._OnExchangeFinish.To(() => heard.Add("exchanged"));
        // The deposit leaves 450 with the seat. The listener for the score is added after it, so
        // the "has 450" in the list is the one from `ResetScore`.
        Machine.UpdatePlayerDepositResult(new() { ["seatNumber"] = Seat + 1, ["remainFishCoins"] = 450.0 });
        Own._OnScoreUpdateImmediatelyDouble.To(score => heard.Add($"has {score}"));
        Own.ResetScore();
        var cannon = Own._fortShoot.CurCannonControl!;
        cannon._OnSeatSpecificEvent.To(seat => heard.Add($"{seat} is ready"));
        cannon._OnSeatDirectEvent.To(side => heard.Add($"at side {side}"));
        // One call, two events: the first gives the number of the seat, the second the side of the
        // table it sits on.
        cannon.SetReadyOn();
        Own._RoleController!._OnRoleShow[Seat].To(isSeen => heard.Add($"figure {isSeen}"));
        cannon.ShowSpecialWeaponRole(enabled: false);
        Assert.Equal(
            [$"{Seat} bets 10", "exchanged", "has 450", $"{Seat} is ready", $"at side {Own.SeatDirectType}", "figure False"],
            heard
        );
        Assert.True(cannon.CheckAnimator());
    }

    [Fact]
    public void Who_points_at_fish_himself_locks_on_until_he_stops_it()
    {
        var (locks, heard) = (One<LockTargetManager>(), new List<bool>());
        // Both events write to the same list, `true` for on and `false` for off, so their order
        // can be seen.
        foreach (
            var (told, isOn) in (ReadOnlySpan<(IntEvent, bool)>)[(locks._OnLockTargetOnEvent, true), (locks._OnLockTargetOffEvent, false)]
        )
            told.To(_ => heard.Add(isOn));
        locks.SelectLockTargetModeOn();
        Assert.True(Machine.OwnerPlayInfo!.IsLockTarget);
        locks.SyncPlayerLockTargetSwitchOn(Seat);
        locks.SelectLockTargetModeOff();
        Assert.False(Machine.OwnerPlayInfo.IsLockTarget);
        // Switching on and the sync that follows make one "on" between them. A second would tell
        // the listeners of a change that never was.
        Assert.Equal([true, false], heard);
    }

    [Fact]
    public void All_music_of_the_seas_is_switched_together()
    {
        var seas = One<FishSceneProxy>();
        AudioSource[] music = [.. seas._sceneBackgroundData._sceneDataList.SelectMany(static sea => sea._BackGroundMusic)];
        // Off comes first, so that switching on starts from silence and has to reach every source
        // again.
        foreach (var isOn in (bool[])[false, true])
        {
            seas.ControlAllBackGroundMusic(isOn);
            Assert.All(music, source => Assert.Equal(isOn, source.Enabled));
        }
    }

    [Fact]
    public void Things_follow_the_pointer_and_find_the_middle()
    {
        var (scenes, world) = (_evening.Stage.World.Scenes, _evening.Stage.World);
        var (thing, middle) = (scenes.Find("Sea")!.Child("Thing").At(0, 0), scenes.Find("Sea")!.Child("Place").At(90, -40));
        thing.Add(new FortFollow { InterfaceCanvas = scenes.Find("Sea")! });
        // The pointer is first straight above the thing and then to its right. Each move needs a
        // step before the angle follows.
        world.Input.Move(640, 600);
        _evening.Stage.Step();
        var up = thing.Angle;
        world.Input.Move(1240, 360);
        _evening.Stage.Step();
        // An angle of 0 points up and grows against the clock, so right is -90. Adding 360 and
        // taking the rest makes that 270, whichever way the engine writes it.
        Assert.Equal((0, 270), ((int)Math.Round(Math.Abs(up)), (int)Math.Round((thing.Angle + 360) % 360)));
        var place = scenes.Find("Sea")!.Child("Other").At(0, 0).Add(new UITransScript { _screenCenterTrans = middle });
        middle.Angle = 30;
        // This takes over the place of the middle but not its angle of 30. The rotation comes with
        // the next call alone, and the last one must not lose it again.
        place.SetTransform(thing);
        Assert.Equal((middle.Position, 0), (place.Owner.Position, place.Owner.Angle));
        place.SetToScreenCenterTransformRotationOnly();
        Assert.Equal(30, place.Owner.Angle, 1e-3f);
        place.SetToScreenCenterTransform();
        Assert.Equal(30, place.Owner.Angle, 1e-3f);
    }

    [Fact]
    public void A_bullet_may_be_held_and_let_go_again()
    {
        var (fort, sea) = (Own._fortShoot, _evening.Stage.World.Scenes.Find("Bullets")!);
        var bullet = GameObjectPool.Instance.GetGameObject(fort._BulletName, fort._BulletStartRoot, sea)!.Get<BulletCollider>()!;
        // The later changes of state find the bullet by this id, so it has to be added before
        // them. It also counts as one in the air.
        Machine.BulletDataAdd("held", bullet, Seat);
        bullet.Init();
        bullet.SetBulletData("held", 0, fort._RotateRoot);
        Assert.Equal(fort._RotateRoot.Angle, bullet.RotZ);
        // A bullet that cannot collide is not hit, however long it flies, and goes on counting as
        // one in the air.
        bullet.ColliderControlFalse();
        _evening.Stage.Run(3);
        Assert.Equal((false, 1), (bullet.isHit, Machine.BulletCount));
        bullet.ResetBulletData();
        bullet.ColliderControlTrue();
        // A hit without an open net leaves the bullet as it is. With one the bullet is hit and
        // leaves the count, which makes room for another shot.
        Machine.BulletStatusChange("held", isNetOpen: false);
        Assert.False(bullet.isHit);
        Machine.BulletStatusChange("held", isNetOpen: true);
        Assert.Equal((true, 0), (bullet.isHit, Machine.BulletCount));

        var area = sea.Child("Area").Add(new SpecialBulletCollider { _specialType = 1, _weaponIndex = SpecialBulletCollider.Screen });
        // An area over the whole screen finds any fish in sight, so it only has to wait until
        // there is one. After that the switch alone decides between some and none.
        _evening.WaitFor("fish", () => area.GetHitColliderByMethod(Seat).Count > 0);
        area.ColliderControlFalse();
        Assert.Empty(area.GetHitColliderByMethod(Seat));
        area.ColliderControlTrue();
        Assert.NotEmpty(area.GetHitColliderByMethod(Seat));
        // The same area is now a circle for a shot of the own cannon: it takes the new id, and the
        // method that found fish all over the screen finds none.
        area.SetBulletData(fort, "blast", 2, SpecialBulletCollider.Circle);
        Assert.Equal("blast", area.BulletId);
        Assert.Empty(area.GetHitColliderByMethod(Seat));
        Assert.NotNull(area.Get<AreaCollisionCheck>()!.Circle2DCollision());
        area._bulletImage = area.Owner.Add(new Image { Sprite = FishLook.Pearl, Enabled = false });
        area.Init();
        // `Init` switches the picture on and gives the area the size of its sprite.
        Assert.Equal((true, FishLook.Pearl.Size), (area._bulletImage.Enabled, area.Owner.Size));
    }

    [Fact]
    public void What_others_may_ask_of_a_seat_is_answered()
    {
        var (seat, aim, cannon) = (Players.GetPlayerObject(Seat), Own._AimControl, Own._fortShoot.CurCannonControl!);
        Assert.Equal(Own.Owner, seat);
        var heard = new List<string>();
        One<SocketIOManager>()._OnMethod.To(heard.Add);
        cannon._OnTargetGroupSprite.To(sprite =>
            heard.Add(sprite == One<LockTargetManager>().GetTargetGroupSprite(1) ? "group 1" : "none")
        );
        // Five calls, and the list below has one entry for each in the same order: the aim, the
        // group's picture, the two ways to tell of the mode, and the shot.
        aim.SyncPlayerAimTarget(0, isShow: false);
        Players.SetLockTargetHangUpFishData(Seat, 1);
        Players.SyncLockTargetToServer(Seat, isLockTarget: false);
        Machine.SyncLockTargetToServer(Seat, isLockTarget: false);
        Own._fortShoot.DoClickFire(isForce: true);
        Assert.Equal(["notification", "group 1", "switch_mode", "switch_mode", "fire"], heard);
        heard.Clear();
        Own._fortShoot.DoClickFire(isForce: false);
        // Waits until the last shot is more than 1 ago, so that the cannon's pause between shots
        // cannot swallow the next one.
        _evening.WaitFor("a moment", () => Own.CurrentFortSetting!._lastShootTime < _evening.Stage.World.Clock.Real - 1);
        One<FishMachineEventSystem>().EventShoot();
        Assert.Equal(["fire", "fire"], heard);

        FishData? fish = null;
        _evening.WaitFor("fish", () =>
            (fish = FishKinds.All.Select(static kind => Machine.GetVisibleFishData(kind.Type)).FirstOrDefault(one => one is not null))
                is not null
        );
        Players.SetLockTargetFish(fish!.id);
        Assert.Equal(fish, aim.CurrentLcokFishData);
        // An id that no fish has clears the target, so nothing old stays locked on.
        Players.SetLockTargetFish(Seat, "none");
        Assert.Null(aim.CurrentLcokFishData);
        fish._fishControl!.ChangeFishSubType("other");
        Assert.Equal(("other", "other"), (fish.subType, fish._fishControl.SubType));
        // A part that the fish does not have, such as -7, falls back to the fish itself, so an aim
        // has something to point at.
        Assert.Equal(fish._fishControl.Owner, fish._fishControl.GetAimTargetPart(-7));

        var select = One<LockSelectControl>();
        // 2 and 1 are chosen and 2 is taken back, which leaves 1. Until the choice is confirmed it
        // stands in the temporary list.
        select.AddSelectItem(2);
        select.AddSelectItem(1);
        select.RemoveSelectItem(2);
        Assert.Equal([1], One<LockTargetManager>().TmpSelectOrderList);
        // `SelectOrderList` is the own seat's list among those of all seats: what is added here
        // shows up there.
        One<LockTargetManager>().SelectOrderList.Add(1);
        Assert.Equal([1], One<LockTargetManager>().SelectOrderDataList[Seat]._selectOrderList);
        One<LockTargetManager>().State = "lock";
        Assert.Equal("LOCK", One<LockTargetManager>().State);
        heard.Clear();
        // With the lock on, the cannon's sprite is set once, to the group chosen first. Whatever
        // else is heard is left out of the comparison.
        Players.SelfLockTargetSpriteUpdate();
        Assert.Equal(["group 1"], heard.Where(static what => what == "group 1"));
        One<LockTargetManager>().State = "UNLOCK";
        // The choice is remembered, and can be seen.
        One<LockTargetManager>().TmpSelectOrderList = [1];
        select.OpenSelectGroupPanel();
        var items = _evening.Stage.World.Scenes.FindAll<LockSelectItem>();
        // The panel opens with the toggles set from the remembered choice, so the item with index
        // 1 alone is on.
        Assert.Equal([1], items.Where(static item => item._toggle.IsOn).Select(static item => item.Index));
        _evening.Press("Follow them");

        Machine.ScoreUpdate(Seat, 700);
        // The seat's data are replaced after its score was set to 700. The machine must answer 90,
        // from the new data, and find the seat by `FortOwnerId`.
        Machine.OwnerPlayInfo = new() { FortOwnerId = Seat, currentScore = 90 };
        Assert.Equal((90, true), (Machine.PlayerCurrentScore(Seat), Machine.CheckPlayInfoByIndex(Seat)));
        Players.CannotClick();
        _evening.WaitFor(Wording.Of("fishgame0005"));
    }

    [Fact]
    public void Numbers_looks_and_states_are_shown_as_they_are_told()
    {
        var (item, heard) = (_evening.Stage.World.Scenes.Find("Sea")!.Child("Trial"), new List<object>());
        // A win of 900 in parts: 100 at once, 300 after 10 clicks and 500 after 20. The players
        // below all read from this one result.
        var draw = new DrawResultResponse
        {
            totalWinGold = 900,
            result = new()
            {
                ["weapon"] = new Dictionary<string, object?>
                {
                    ["extra"] = new Dictionary<string, object?>
                    {
                        ["normalWin"] = 100,
                        ["script"] = new List<object?> { Stage(10, 300), Stage(20, 500) },
                    },
                },
            },
        };
        var begin = item.Add(new SeventyTwoTransBeginPlayer());
        begin._OnScorePlay[1].To(value => heard.Add(value));
        begin.Init(draw);
        begin.TestPlay();
        begin.NormalPlay(0);
        Assert.Equal([300.0, 5.0], heard);
        // 800 is 300 + 500, or the 900 without the 100 that were won at once.
        Assert.Equal(800, begin.TotalScore);

        heard.Clear();
        var click = item.Add(new SeventyTwoTransClickPlayer());
        click._OnClickUpToStandardEvent.To(stage => heard.Add($"stage {stage}"));
        click._OnClickFinishEvent.To(count => heard.Add($"all {count}"));
        click.Init(draw);
        // 40 clicks are more than 10 and 20 together, so both stages are passed. The clicks left
        // over must tell of nothing more.
        for (var i = 0; i < 40; i++)
            click.ClickButton();
        Assert.Equal(["stage 0", "stage 1", "all 2"], heard);

        // Filled field by field, the control has to give the same values back as one response.
        var seat = item.Add(new DrawResultControl());
        (seat.totalWinGold, seat.remainGold, seat.id, seat.uk, seat.nickname) = (1, 2, 3, "uk", "Ann");
        (seat.fishTableId, seat.targetId, seat.specId, seat.result, seat.rawData) = ("7", "paipai", "Spec", draw.result, draw.rawData);
        var now = seat.DrawResponse;
        Assert.Equal((1, 2, 3, "uk", "Ann"), (now.totalWinGold, now.remainGold, now.id, now.uk, now.nickname));
        Assert.Equal(("7", "paipai", "Spec", draw.result), (now.fishTableId, now.targetId, now.specId, now.result));

        heard.Clear();
        var title = item.Add(new CannonTitleObject());
        title.Init(draw);
        title._OnScorePlay[0].To(value => heard.Add(value));
        title.NormalScorePlay(0);
        var card = item.Add(new ButtonSelectItem { ShowValue = 7 });
        card._ClickShowValueEvent.To(value => heard.Add(value));
        card._ButtonActiveEvent.To(isSeen => heard.Add(isSeen));
        card.OnClickShowValue();
        card.ButtonActive(false);
        var view = item.Add(new LockView());
        view._OnTargetSet.To(target => heard.Add(target.Name));
        view.SetLockTarget(item);
        Assert.Equal([900.0, 7.0, false, "Trial"], heard);

        // The counter starts by itself once it is part of the scene and goes from 0 to 50 within
        // 0.2.
        var score = item.Child("Score")
            .Add(
                new DestinationScorePlayer
                {
                    InitialScoreDouble = 0,
                    DesticationScoreDouble = 50,
                    Duration = 0.2f,
                }
            );
        _evening.WaitFor("50", () => score.value == 50);
        // 80 is the new goal and not an amount to add: the count goes on from the 50 reached, not
        // to 130.
        score.AddContinue(80);
        Assert.Equal((50, 80), (score.InitialScoreDouble, score.DesticationScoreDouble));
        _evening.WaitFor("80", () => score.value == 80);
        // One that is set back does not go on counting.
        score.Play(200);
        score.Play(10);
        // Twice the duration, so a count to 200 that was still running would have overtaken the 10
        // by now.
        _evening.Stage.Run(0.4);
        Assert.Equal(10, score.value);
        score.Reset();
        Assert.Equal(0, score.InitialScoreDouble);
        // A small animation in which "FadeIn" leads from "Wait" to "Come", whose clip reports at
        // its very start. That "in" is heard proves that the icon has set off the trigger.
        var flash = new Controller().State("Wait").State("Come", new Clip(0.1f).At(0, _ => heard.Add("in"))).On("FadeIn", to: "Come");
        var icon = item.Child("Icon")
            .Add(new InLineIcon { _imageObj = item, animator = item.Add(new StateMachine { Controller = flash }) });
        icon.FadeIn();
        _evening.WaitFor("the icon", () => heard.Contains("in"));
        // The name of a thing goes before one that is only written.
        var effects = item.Add(new EffectSpawnPlayer { EffectRoot = item, EffectName = "none" });
        effects.EffectGameObject = item.Child("Net01_1");
        effects.PlayEffect(item);
        effects.DespawnRoot();
        _evening.Stage.Step();
        // `item` is the effect's root, so all its children go, "Score" and "Icon" as well as the
        // effect. The step before lets the removal happen, and what is tried after this is added
        // to `item` itself.
        Assert.Empty(item.Children);

        var machine = item.Add(new StateMachine { Controller = new Controller().Parameter("Win").State("Play") });
        var reward = item.Add(new RewardControl { _animator = machine });
        // The value goes to the animator's number "Win", which the controller has to declare.
        reward.SetWinValue(3);
        item.Angle = 40;
        reward.ForceThisObjectPositive();
        Assert.Equal((3, 0), (machine.GetInt("Win"), item.Angle));
        Assert.True(new AimControl.FishLockSyncData().IsDataChange(false, 0, "", 1));

        var board = item.Add(new KeepScorePlayer { Score = 60 });
        // The board is counted for the seat until its end is told under the same key, "one".
        One<ScoreGroupControl>().AddKeepScoreItem("one", Seat, board.Score);
        Assert.Equal(1, One<ScoreGroupControl>().PlayerKeepScoreCount(Seat));
        One<ScoreGroupControl>().ScoreBoardPlayEnd(Seat, "one");
        Assert.Equal(0, One<ScoreGroupControl>().PlayerKeepScoreCount(Seat));
        // The state of the cannon decides which of the two power flags is set: this one is a power
        // cannon without the lock.
        Own._PlayerStatusControl.StatusChange(PlayerStatusControl.FortStatus.NormalPowerFort_Red + Seat, null);
        Assert.Equal((true, false), (Own._PowerCannonControl!.IsNormalPowerCannon, Own._PowerCannonControl.IsLockPowerCannon));

        static Dictionary<string, object?> Stage(int click, int win) => new() { ["click"] = click, ["win"] = win };
    }

    [Fact]
    public void Weapons_are_used_one_after_the_other_and_only_when_they_have_arrived()
    {
        var (icons, heard) = (Own._IconInLineController, new List<string>());
        icons._OnSpecWeaponTurnOn.To(weapon => heard.Add($"{weapon.getWPuk} on"));
        icons._OnSpecWeaponTurnOff.To(() => heard.Add("off"));
        // Five weapons are won at once, and only the first has arrived. The others take their
        // place in the line but cannot be used yet.
        var weapons = Enumerable.Range(0, 5).Select(i => Won($"{i}", isReady: i == 0)).ToArray();
        foreach (var weapon in weapons)
            Players.AddSpecialIcon(weapon);
        // All five wait, but no more icons are shown than there are slots.
        Assert.Equal((5, icons._trans.Length), (Players.GetWaitSpecIconCount(Seat), Seen().Length));
        Assert.Equal([true, false], Seen()[..2]);
        // The second weapon has arrived now, but the first is still in use, so nothing is turned
        // on.
        Players.UpdateSpecialIconIsReady(weapons[1]);
        Assert.Equal([true, true], Seen()[..2]);
        Assert.Equal(["0 on"], heard);
        // The first pop ends weapon 0 and turns on 1. The second ends 1, but 2 has not arrived, so
        // nothing follows.
        icons.PopIconInList();
        icons.PopIconInList();
        Assert.Equal(["0 on", "1 on"], heard);
        // Weapon 2 is at the head of the line with nothing in use, so its arrival turns it on at
        // once. The reset then turns it off.
        Players.UpdateSpecialIconIsReady(weapons[2]);
        Players.ResetSpecialIcon(Seat);
        Assert.Equal(["0 on", "1 on", "2 on", "off"], heard);

        // Goes through the slots in their order, so the first entry is the weapon whose turn it
        // is.
        bool[] Seen() => [.. icons._trans.SelectMany(static slot => slot.FindAll<InLineIcon>()).Select(static icon => icon.IsReady)];

        ShotResultResponse Won(string uk, bool isReady) =>
            new()
            {
                clientSeatNumber = Seat,
                actSpecId = FishWeapons.FireCannon,
                getWPuk = uk,
                isSpecialWeaponReady = isReady,
            };
    }

    [Fact]
    public void What_is_gathered_for_a_weapon_is_told_in_parts_of_it()
    {
        var (rebate, heard) = (One<RebateProxy>(), new List<string>());
        rebate._OnRebateBetChecking.To(isTooLittle => heard.Add(isTooLittle ? "too little" : "enough"));
        rebate._OnRebateFull.To(() => heard.Add("full"));
        rebate._OnRebateReset.To(() => heard.Add("not yet"));
        rebate._OnRebateUpdateInt.To(percent => heard.Add($"{percent}%"));
        // Each row gives the bet, what has been gathered and what must be heard. A bet of 10 is
        // under the least of 20 and no share is told. 250 of 1000 is 25%, 1000 is full, and 1200
        // gives 120% without being cut to 100.
        foreach (
            var (bet, value, told) in (ReadOnlySpan<(double, double, string)>)
                [(10, 250, "too little"), (20, 250, "enough not yet 25%"), (20, 1000, "enough full 100%"), (20, 1200, "enough full 120%")]
        )
        {
            heard.Clear();
            var weapon = new Dictionary<string, object?>
            {
                ["target"] = FishWeapons.FireCannon,
                ["bet"] = bet,
                ["minBet"] = 20.0,
                ["value"] = 1000.0,
            };
            rebate.ReceiveRebateWeapon(new() { ["weapon"] = weapon, ["value"] = value });
            Assert.Equal(told, string.Join(' ', heard));
        }

        // What says nothing of the weapon leaves it as it was.
        heard.Clear();
        rebate.ReceiveRebateWeapon(new() { ["value"] = 500.0 });
        // The 1000 of the weapon told of last still holds, so 500 is 50%.
        Assert.Contains("50%", heard);
        Assert.Equal(
            [FishWeapons.FireCannon],
            rebate._showTipPrefab.Where(static tip => tip.obj is { Active: true }).Select(static tip => tip.type)
        );

        // What was full before he wished it to come by itself comes at once.
        rebate.ReceiveRebateWeapon(new() { ["value"] = 1000.0 });
        // The listener comes after the weapon is full and before the switch, so "exc_weapon" can
        // only have been sent because of the switch.
        One<SocketIOManager>()._OnMethod.To(heard.Add);
        heard.Clear();
        _evening.Stage.World.Scenes.Find("By itself")!.Get<Toggle>()!.IsOn = true;
        Assert.Contains("exc_weapon", heard);
    }

    [Fact]
    public void A_group_is_given_up_a_while_after_its_way_has_ended()
    {
        // The path lasts 0.1 and the group waits 0.6 after it, so its end comes at about 0.7.
        var way = _evening.Stage.World.Scenes.Find("Sea")!.Child("Short way").Add(new TimelinePlayer { Asset = new Timeline(0.1) });
        var group = way.Owner.Add(
            new DirectorControl
            {
                CurrentDirector = way,
                _isEndDestroy = false,
                _waitTimeToDestroy = 0.6f,
            }
        );
        var isOver = false;
        group._OnComplete.To(() => isOver = true);
        // The bound itself does not count as over: 1.5 is still within it, and 1.51 is past.
        Assert.Equal((false, true), (group.CheckDerectorTime(1.5), group.CheckDerectorTime(1.51)));
        group.Play();
        _evening.Stage.Run(0.3);
        // At 0.3 the path has ended but the group is still waiting. A change of speed is ignored
        // then, and taken once the group is complete.
        group.DirectSpeedModify(5);
        Assert.Equal((false, 1), (isOver, way.Speed));
        _evening.WaitFor("its end", () => isOver);
        group.DirectSpeedModify(5);
        Assert.Equal(5, way.Speed);
    }

    [Fact]
    public void A_group_swims_its_own_way_and_another_list_has_other_groups()
    {
        FishData? fish = null;
        _evening.WaitFor("fish", () =>
            (fish = FishKinds.All.Select(static kind => Machine.GetFishData(kind.Type)).FirstOrDefault(one => one is not null)) is not null
        );
        // The fish's data name its group, and exactly one group in the scenes may answer to that
        // number.
        var group = _evening.Stage.World.Scenes.FindAll<DirectorControl>().Single(one => one.GroupId == fish!.groupId);
        // The sign goes from the group to its fish, where it is kept as 1.
        group.SetSpeedSign(true);
        Assert.Equal((fish!.directorId, 1), (group._playableID, fish._fishControl!.AddSpeedStatus));

        var (locks, aim) = (One<LockTargetManager>(), Own._AimControl);
        aim.SetLockTargetFort(true);
        Assert.True(aim.LockDisplay!._lockView.IsLockMode);
        // Each seat gets a list with group 0 in it, so the current choice has something to find. A
        // group that does not exist, such as 9, gives an empty list and no error.
        locks.SelectOrderDataList =
        [
            .. Enumerable.Range(0, FishSheet.Seats).Select(static seat => new LockTargetManager.SelectOrderData(seat, [0])),
        ];
        Assert.NotEmpty(locks.GetCurrentTargetGroup());
        locks.TargetGroupSelect = 9;
        Assert.Empty(locks.GetCurrentTargetGroup());
    }

    [Fact]
    public void What_others_aim_at_is_marked_also_when_it_comes_into_view_later()
    {
        // The neighbour's place wraps round, so the last seat has the first one beside it and it
        // is never the player's own.
        var other = Players.PlayControlListData[(Seat + 1) % FishSheet.Seats];
        var (aim, seat) = (other._AimControl, other.ClientSeatIndex);
        // Somebody has to sit there before an aim can be shown for the seat.
        Machine.ReceiveOtherPlayersEntry(
            new()
            {
                ["playerInfo"] = new Dictionary<string, object?>
                {
                    ["seatNumber"] = seat + 1,
                    ["nickname"] = "Ada",
                    ["uid"] = "other",
                    ["fishCoins"] = 100.0,
                    ["betLevel"] = 0,
                    ["bet"] = 10,
                    ["betWeights"] = 1,
                },
            }
        );
        // A living fish that cannot be seen yet: the server may name it as a target before it
        // swims into view.
        FishControl? hidden = null;
        _evening.WaitFor("a fish that is still beside the screen", () =>
            (hidden = _evening.Stage.World.Scenes.FindAll<FishControl>().Find(static fish => fish is { IsVisible: false, IsDead: false }))
                is not null
        );
        Players.ReceiveLockTargetData(
            new()
            {
                ["seatNumber"] = seat + 1,
                ["lockTargetShow"] = true,
                ["lockTargetFishId"] = hidden!.FishID,
                ["lockTargetFishPartIndex"] = 0,
            }
        );
        // The aim takes up what was received with the next step, so each message is followed by
        // one before it is checked.
        _evening.Stage.Step();
        Assert.Equal(hidden._fishData, aim.CurrentLcokFishData);
        // No fish is named here. That the lock is not to be shown is enough to drop the target.
        Players.ReceiveLockTargetData(new() { ["seatNumber"] = seat + 1, ["lockTargetShow"] = false });
        _evening.Stage.Step();
        Assert.Null(aim.CurrentLcokFishData);

        // No other game can end what it has no seat for.
        One<DrawResultProxy>()
            .ReceiveOtherDrawResultFinish(
                new()
                {
                    ["rawData"] = new Dictionary<string, object?>
                    {
                        ["seatNumber"] = 99,
                        ["result"] = new Dictionary<string, object?> { ["specId"] = FishWeapons.Pixiu },
                    },
                }
            );
    }

    [Fact]
    public void A_cannon_without_a_server_asks_for_nothing()
    {
        var (fort, entry, heard) = (Own._fortShoot, One<FishGameEntryProxy>(), new List<string>());
        One<SocketIOManager>()._OnMethod.To(heard.Add);
        // Off comes first and must leave the list empty, so what is heard in the second round was
        // sent in that round.
        foreach (var isNetwork in (bool[])[false, true])
        {
            Machine.isNetwork = isNetwork;
            fort.DoFire(isForce: false);
            fort.WeaponLockTargetCatch([]);
            Assert.Equal(isNetwork ? ["fire", "catch_fish"] : [], heard);
        }

        // Where he sits the player's records say, whatever is written here.
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        (entry.Room, entry.TableId) = (seat.Room + 7, "none");
        // Both were set to something else just before, so the getters must read the player's
        // records and not what was written.
        Assert.Equal((seat.Room, seat.TableId), (entry.Room, entry.TableId));
    }

    [Fact]
    public void One_question_to_the_fish_server_is_asked_at_a_time_and_answered_once()
    {
        var (asks, heard) = (_evening.Stage.World.Scenes.Find("Sea")!.Child("Asks"), new List<string>());
        var requester = asks.Add(new SimpleWebRequester());
        // The second question comes while the first is still open and is not asked, so one answer
        // at most may be heard.
        for (var i = 0; i < 2; i++)
            requester.Request("/api/hacker/none", "POST", [], null, _ => heard.Add("yes"), error => heard.Add(error.Code + error.Message));
        // The answers come in this order: one with an id that nobody has asked with, a 401 that
        // reaches neither callback and leaves the question open, the 500 that ends it, and a 200
        // that comes too late.
        foreach (var (id, code) in (ReadOnlySpan<(int, string)>)[(2, "500"), (1, "401"), (1, "500"), (1, "200")])
            requester.RequestBack($$"""{"code":"{{code}}","d":{{id}},"message":" no"}""");
        Assert.Equal(["500 no"], heard);
        asks.Destroy();
    }

    [Fact]
    public void Developers_try_the_sea_by_hand()
    {
        var (seas, line, log) = (One<FishSceneProxy>(), One<SocketIOManager>(), new List<string>());
        DeveloperTools.AreOn = true;
        // The developers' tools report through the log, so its messages are gathered here and
        // cleared before each new comparison.
        _evening.Stage.World.Log.Written += entry => log.Add(entry.Message);
        seas.TestSceneChange();
        seas.TestSceneChange2();
        Assert.Equal(2, log.Count(static text => text == "[LOG_ERROR] Change Scene to 1 Fail, _dataScene is null"));
        seas.TestSceneBossComing();
        Assert.Equal(2, seas.CurrentSceneBGData!._sceneAnimator!.GetInt("BossTime"));
        // The sea is entered 2.9 into its time, and the director is set to the whole part, 2.
        seas.SceneChange(2.9, FishSea.All[1].Key);
        Assert.Equal(2, seas._sceneBackgroundData._sceneDataList[1]._sceneDirector!.Time);
        One<EventConutDownControl>().TestCountDown();
        Assert.True(_evening.Stage.World.Scenes.Find("Hunt") is { ActiveInTree: true });
        log.Clear();
        var lost = _evening.Stage.World.Scenes.Find("Sea")!.Child("Lost");
        // Layer 77 is given to one thing alone, so the finder must list just that one.
        lost.Add(new Group { Layer = 77 });
        lost.Add(new LayerFinder { Layer = 77 }).GetObjectsInLayer();
        Assert.Equal(["layer 77: Lost"], log);
        log.Clear();
        var fish = _evening.Stage.World.Scenes.FindAll<FishControl>()[0];
        fish.TestLog("here");
        Assert.Equal(["[LOG] TestLog ===> text: here"], log);
        HandHeldShakeTool.Instance.Test();
        One<RewardController>()
            .DelayRewarwdItemPlay(
                new()
                {
                    clientSeatNumber = Seat,
                    actType = "9",
                    actSpecId = "stage",
                    fishCoins = 4321,
                },
                new() { _StartTran = fish.Owner }
            );
        // The reward shows after a delay, with a sign and with commas between the thousands.
        _evening.WaitFor("+4,321");

        // Nobody asks for the delay any more, but for this once.
        line.CloseCheckSocketConnectStatus();
        // The regular check of the connection is ended before the listener is added, so the delay
        // that is heard comes from the one question asked by hand.
        _evening.Stage.Run(1);
        var isHeard = false;
        line._OnSocketMS.To(_ => isHeard = true);
        line.Run(line._EmitMS());
        _evening.WaitFor("the delay", () => isHeard);
    }

    /// <summary>
    /// Looks through the scenes at every call and throws where there is none or more than one, so
    /// it suits parts that a table has once.
    /// </summary>
    T One<T>()
        where T : Component => _evening.Stage.World.Scenes.FindAll<T>().Single();
}
