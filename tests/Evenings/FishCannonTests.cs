using System.Numerics;
using Zelk.Engine;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

/// <summary>What may be asked of a cannon, and of what it hits, beside all that its own scene asks for.</summary>
public sealed class FishCannonTests : IDisposable
{
    readonly Evening _evening = new Evening().EnterLobby();

    public FishCannonTests()
    {
        CallerProxy.Instance.Analysis("/machine/2001");
        _evening.Press("Play now");
        _evening.WaitForScene("CoralBay_MainGame");
        _evening.Stage.Utc = _evening.Server.Clock.Now;
        _evening.WaitFor("Load the cannon");
    }

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    PlayersGroupControl Players => One<PlayersGroupControl>();

    PlayController Own => Players.OwnSeat;

    int Seat => Machine.OwnerFortIndex;

    public void Dispose()
    {
        Assert.Empty(_evening.Stage.Errors);
        _evening.Dispose();
    }

    [Fact]
    public void A_seat_shows_the_cannon_that_it_is_told_to()
    {
        var status = Own._PlayerStatusControl;
        var plain = PlayerStatusControl.FortStatus.NormalFort_Red_Lv1 + 10 * Seat;
        Players.SpecialWeaponTurnOn(new() { playerIndex = Seat, specId = FishWeapons.FireCannon });
        Assert.Equal(PlayerStatusControl.FortStatus.SpecialFortFireCannon, status.FortSetProcessStatus);
        Players.SpecialWeaponResetBackNormal(Seat);
        Assert.Equal(plain, status.FortSetProcessStatus);
        status.FortChange("normal", "3", Seat, isBackToNormal: true);
        Assert.Equal(plain + 3, Own._fortShoot.CurCannonControl!.CannonStatusSetting);
        var heard = new List<string>();
        Own._fortShoot.CurCannonControl._OnResetCannon.To(() => heard.Add("reset"));
        status._OnLockTargetOffEvent.To(() => heard.Add("off"));
        status._OnLockTarget.To(isOn => heard.Add($"lock {isOn}"));
        Players.LockTargetCannonReset(Seat);
        Players.StatusLockTargetOff(Seat);
        status.SetLockTargetCannon(Seat);
        Assert.Equal(["reset", "off", "lock False"], heard);
        Players.FortCannotReset(Seat);
        Assert.Null(Own._fortShoot.CurCannonControl);
    }

    [Fact]
    public void A_sweep_finds_what_is_before_the_cannon_and_an_aim_what_is_in_sight()
    {
        var fort = Own._fortShoot;
        _evening.WaitFor("fish before the cannon", () =>
        {
            fort.Capsule2DCheck();
            return fort.CollideList.Count > 0;
        });
        string[] before = [.. fort.CollideList];
        fort.Box2DCheck();
        Assert.Superset(before.ToHashSet(), fort.CollideList.ToHashSet());
        var seen = FishKinds.All.First(static kind => Machine.GetFishData(kind.Type)?._fishControl is { IsVisible: true });
        Assert.Equal(Machine.GetFishData(seen.Type)!._fishControl!.Owner, Own._AimControl.GetCurrentTarget(seen.Type));
    }

    [Fact]
    public void Wins_are_shown_at_once_or_all_together_where_somebody_wants_it_so()
    {
        var (totals, scores, heard) = (One<SpecialKeepScoreControl>(), One<ScoreGroupControl>(), new List<string>());
        var win = new ShotResultResponse { clientSeatNumber = Seat, checkUk = "win" };
        totals._OnReceiveFinishToShowEventByKill.To(_ => heard.Add("show"));
        totals._OnSpecialResponseRemove.To(_ => heard.Add("remove"));
        totals._OnScoreFinishBySpinIdEvent.To(_ => heard.Add("finish"));
        totals.ShowScoreBoardDirectly(win);
        totals.FinishScoreBoard(win);
        Assert.Equal(["show", "remove", "finish"], heard);
        scores.CreateKeepScoreBoard("one", 0, Seat, 70);
        scores.CreateKeepScoreBoard("one", 0, Seat, 900);
        Assert.Equal(70, scores.PlayerKeepScore(Seat));
        scores.RemoveKeepItem(Seat);

        var drops = Own.Owner.Add(new ItemDropControl { _trans = Own.Owner, ListResponse = [win, new()] });
        var from = new List<RewardPlayData>();
        drops._OnIconDrop.To((_, data) => from.Add(data));
        drops.DropAllItem();
        Assert.Equal([Own.Owner, Own.Owner], from.Select(static data => data._StartTran));
    }

    [Fact]
    public void A_boss_goes_down_in_its_own_light()
    {
        var kind = FishKinds.Find(FishSea.BossOf(One<FishSceneProxy>()._sceneBackgroundData.currentSceneName))!;
        var item = GameObjectPool.Instance.GetGameObject(
            kind.Type,
            Vector3.Zero,
            Quaternion.Identity,
            _evening.Stage.World.Scenes.Find("Boss")
        );
        var boss = item!.Get<FishControl>()!;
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
        Assert.False(boss._bossDeadAnimator!.Owner.Active);
        boss.TestShow();
        Assert.True(boss.IsStatusShow);
        var height = item.LocalPosition.Y;
        boss.BossDead();
        _evening.Stage.Run(1);
        Assert.True(boss._bossDeadAnimator.Owner.Active && item.LocalPosition.Y < height - 5);
        boss.TestExit();
        var isLeaving = false;
        boss._OnExitPlayEvent.To(() => isLeaving = true);
        _evening.WaitFor("its way out", () => isLeaving);
    }

    [Fact]
    public void A_seat_tells_of_its_bet_its_coins_and_its_readiness()
    {
        var heard = new List<string>();
        One<BetManager>()._OnBetUpdate.To((seat, bet) => heard.Add($"{seat} bets {bet.betValue}"));
        One<BetManager>().UpdateBetView();
        Machine._OnExchangeFinish.To(() => heard.Add("exchanged"));
        Machine.UpdatePlayerDepositResult(new() { ["seatNumber"] = Seat + 1, ["remainFishCoins"] = 450.0 });
        Own._OnScoreUpdateImmediatelyDouble.To(score => heard.Add($"has {score}"));
        Own.ResetScore();
        var cannon = Own._fortShoot.CurCannonControl!;
        cannon._OnSeatSpecificEvent.To(seat => heard.Add($"{seat} is ready"));
        cannon._OnSeatDirectEvent.To(side => heard.Add($"at side {side}"));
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
        foreach (
            var (told, isOn) in (ReadOnlySpan<(IntEvent, bool)>)[(locks._OnLockTargetOnEvent, true), (locks._OnLockTargetOffEvent, false)]
        )
            told.To(_ => heard.Add(isOn));
        locks.SelectLockTargetModeOn();
        Assert.True(Machine.OwnerPlayInfo!.IsLockTarget);
        locks.SyncPlayerLockTargetSwitchOn(Seat);
        locks.SelectLockTargetModeOff();
        Assert.False(Machine.OwnerPlayInfo.IsLockTarget);
        Assert.Equal([true, false], heard);
    }

    [Fact]
    public void All_music_of_the_seas_is_switched_together()
    {
        var seas = One<FishSceneProxy>();
        AudioSource[] music = [.. seas._sceneBackgroundData._sceneDataList.SelectMany(static sea => sea._BackGroundMusic)];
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
        world.Input.Move(640, 600);
        _evening.Stage.Step();
        var up = thing.Angle;
        world.Input.Move(1240, 360);
        _evening.Stage.Step();
        Assert.Equal((0, 270), ((int)Math.Round(Math.Abs(up)), (int)Math.Round((thing.Angle + 360) % 360)));
        var place = scenes.Find("Sea")!.Child("Other").At(0, 0).Add(new UITransScript { _screenCenterTrans = middle });
        middle.Angle = 30;
        place.SetTransform(thing);
        Assert.Equal((middle.Position, 0), (place.Owner.Position, place.Owner.Angle));
        place.SetToScreenCenterTransform();
        Assert.Equal(30, place.Owner.Angle, 1e-3f);
    }

    T One<T>()
        where T : Component => _evening.Stage.World.Scenes.FindAll<T>().Single();
}
