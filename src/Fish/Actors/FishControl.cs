/// <summary>
/// A fish on the screen. The server alone decides its fate; the fish shows hits, its end, and what it leaves behind.
/// </summary>
public sealed class FishControl : Component, IFrame
{
    public enum FishControlType
    {
        NormalFish,
        BossFish,
    }

    static readonly HashSet<string> DeadStatuses = ["dead", "burn", "treasure", "electrocuted", "skillKill", "specialDead"];
    static readonly HashSet<string> BossRewards =
    [
        "BOSS_001_S",
        "BOSS_002_S",
        "BOSS_003_S",
        "BOSS_004_S",
        "BOSS_005_S",
        "BOSS_006_S",
        "BOSS_007_S",
    ];

    public readonly RewardPlayDataEvent _OnReward = new(),
        _OnSpecialReward = new(),
        _OnStageItemReward = new();
    public readonly MainShootingResponseEvent _OnMainResponse = new(),
        _OnActiveEvent = new();

    /// <summary>What it is worth has grown.</summary>
    public readonly IntEvent _OnBetChange = new();

    public readonly ShootingResponseEvent _OnDeadEvent = new();
    public readonly SceneEvent _OnNormalContinueActive = new(),
        _OnSpecialContinueActive = new(),
        _OnCountdownStopEvent = new(),
        _OnExitPlayEvent = new();
    public readonly TransformEvent _OnDynamicMove = new(),
        _OnDeadPlay = new(),
        _OnSelfFishDeadPlay = new();
    public readonly StringEvent _OnFishLeaveEvent = new(),
        _OnDisplayContent = new();
    public readonly BoolEvent _OnDisplayShow = new();
    public readonly DoubleEvent _OnJpScoreEvent = new(),
        _OnJpScoreInitEvent = new();
    public readonly IntEvent _OnJpStageEvent = new(),
        _OnJpStageMapInitEvent = new(),
        _OnJpStageInitEvent = new();
    public readonly SlotResultResponseListEvent _OnFeatureJPEvent = new();
    public readonly FishDataEvent _OnBossPecialEvent = new();

    /// <summary>Of the whole fish: "Atk", "Dead", "SpecDead" and "SkillKill". Its clips call the rewards and give the fish back.</summary>
    public required StateMachine _aniAnimator { get; init; }

    /// <summary>"Body_Lv", of fish that grow.</summary>
    public StateMachine? _aniBetChangeAnimator;

    /// <summary>The fish's strokes.</summary>
    public Component? _directAnimator;

    /// <summary>Plays "Attacked" when the fish is hit.</summary>
    public StateMachine? _hitAnimator;

    /// <summary>How a boss dives away, and what shines while it does.</summary>
    public DirectorControl? _specialTimeLineDirector;

    public StateMachine? _exitAnimator;

    /// <summary>How it goes down, and what shines while it does.</summary>
    public DirectorControl? _bossDeadTimeLineDirector;

    public StateMachine? _bossDeadAnimator;

    public FishPart[] _fishPartList = [];
    public SceneObject? _endTransform;

    /// <summary>Where pieces of it break off.</summary>
    public SceneObject[] _stageTrans = [];

    /// <summary>Seconds that a boss stands still when it strikes back.</summary>
    public float _stopNeedWaitCDTime = 2;

    readonly RewardPlayData _rewardData = new();
    readonly List<ShotResultResponse> _featureJPList = [];
    DirectorControl? _pathTimeLineDirector;
    MainShotResultResponse? _mainResponse,
        _mainAliveResponse;
    bool _isRewarded;

    public required FishKind Kind { get; init; }

    public FishControlType FishType => Kind.IsBoss ? FishControlType.BossFish : FishControlType.NormalFish;

    public FishData? _fishData { get; private set; }

    public string FishID
    {
        get => _fishData?.id ?? "";
        set => _fishData?.id = value;
    }

    public string SubType
    {
        get => _fishData?.subType ?? "";
        set => _fishData?.subType = value;
    }

    public int AddSpeedStatus { get; set; }

    public bool IsStatusShow { get; private set; }

    /// <summary>A boss whose time here is over.</summary>
    public bool IsLeaving { get; private set; }

    /// <summary>Beside its first size, as it has grown.</summary>
    public float Size { get; set; } = 1;

    public bool IsDead => _fishData is null || IsStatusDead();

    public bool IsVisible => _fishData is not null && (_fishPartList.Length > 0 ? GetAimTargetPartIndex() >= 0 : IsSeen(Owner));

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    public static bool IsStatusDead(string status) => DeadStatuses.Contains(status);

    public bool IsStatusDead() => IsStatusDead(_fishData?.status ?? "");

    public static bool IsSeen(SceneObject item)
    {
        var (place, size) = (item.Position, World.Size);
        return place.X > 0 && place.X < size.X && place.Y > 0 && place.Y < size.Y;
    }

    public static long GetUtcTimeStamp(int type) => (long)Math.Round(World.Clock.Utc.ToUnixTimeMilliseconds() / (type < 1 ? 1000.0 : 1));

    public static int GetPeriodTime(long timeStamp) => (int)Math.Max(0, GetUtcTimeStamp(0) - timeStamp);

    protected override void Created()
    {
        if (_fishPartList.Length == 0)
            _fishPartList = [.. Owner.FindAll<FishPart>(hiddenToo: true)];
        foreach (var part in _fishPartList)
            part.Control = this;
    }

    public void Init(FishData data)
    {
        (_fishData, _mainResponse, _mainAliveResponse, IsLeaving, IsStatusShow, AddSpeedStatus) = (data, null, null, false, false, 0);
        _hitAnimator?.ResetTrigger("Attacked");
        _directAnimator?.Enabled = true;
        Size = 1;
        _exitAnimator?.Owner.Active = false;
        _bossDeadAnimator?.Owner.Active = false;
        FishWater.Here.Add(this);
        BetChange(data.growthMulti, data.fishStage);
        if (FishType == FishControlType.BossFish)
        {
            _OnJpScoreInitEvent.Raise(data.fishJp);
            _OnJpStageMapInitEvent.Raise(data.frontTypes);
            _OnJpStageInitEvent.Raise(data.crackStage);
            _OnBossPecialEvent.Raise(data);
        }

        if (data.display.Length > 0)
            _OnDisplayContent.Raise(data.display);
        _OnDisplayShow.Raise(data.display.Length > 0);
    }

    public void PathInit(DirectorControl director) => _pathTimeLineDirector = director;

    public int GetAimTargetPartIndex()
    {
        for (var i = 0; i < _fishPartList.Length; i++)
            if (_fishPartList[i].IsVisible)
                return i;
        return -1;
    }

    public SceneObject GetAimTargetPart(out int index)
    {
        index = Math.Max(0, GetAimTargetPartIndex());
        return GetAimTargetPartIndex() < 0 ? Owner : _fishPartList[index].Owner;
    }

    public SceneObject GetAimTargetPart(int partIndex) =>
        partIndex >= 0 && partIndex < _fishPartList.Length ? _fishPartList[partIndex].Owner : Owner;

    public void ChangeFishSubType(string subType) => SubType = subType;

    public void EachFrame()
    {
        if (FishType != FishControlType.BossFish || _fishData is not { } data || IsDead || IsLeaving)
            return;
        if (FishMachineProxy.Now - Machine.TimeStampDiffWithServer > data.ExitTs && data.ExitTs > 0)
        {
            IsLeaving = true;
            _OnExitPlayEvent.Raise();
        }
        else if (IsStatusShow && GetPeriodTime(data.hitTs) >= (int)_stopNeedWaitCDTime)
        {
            _OnCountdownStopEvent.Raise();
            IsStatusShow = false;
            Swim(isSwimming: true);
        }
    }

    /// <summary>Something has touched it; what came of that the server will say.</summary>
    public void HitFish()
    {
        _hitAnimator?.ResetTrigger("Attacked");
        _hitAnimator?.Trigger("Attacked");
    }

    /// <summary>The shot has killed it, or made it strike back.</summary>
    public void HitContinue(MainShotResultResponse main)
    {
        Measure(main);
        // A reward that has not been shown yet is not lost for the next.
        if (_mainResponse is not null && !_isRewarded)
            OnRewardSet();
        // What it survived before has been shown.
        (_mainResponse, _mainAliveResponse, _isRewarded) = (main, null, false);
        Continue(main);
    }

    /// <summary>It swims on, perhaps without a piece.</summary>
    public void HitAliveContinue(MainShotResultResponse main)
    {
        Measure(main);
        _mainAliveResponse = main;
        // One that has only grown leaves nothing.
        if (
            main._featureResponseList.Exists(static feature =>
                feature.Action != ActionType_Stage_Item && (feature.Action != ActionType_Normal_Item || feature.fishCoins > 0)
            )
        )
            DropItem();
        if (main._featureResponseList.Exists(static feature => feature.Action == ActionType_Stage_Item))
            DropStageItem();
        Continue(main);
    }

    public void OnRewardSet()
    {
        if (_mainResponse is not { } main || _isRewarded)
            return;
        _isRewarded = true;
        foreach (var feature in main._featureResponseList)
            (BossRewards.Contains(feature.actSpecId) ? _OnSpecialReward : _OnReward).Raise(feature, _rewardData);
        _OnMainResponse.Raise(main);
    }

    public void OnAliveRewardSet()
    {
        if (_mainAliveResponse is not { } main)
            return;
        foreach (var feature in main._featureResponseList)
            if (feature.Action != ActionType_Stage_Item)
                _OnReward.Raise(feature, _rewardData);
        _OnMainResponse.Raise(main);
    }

    public void DropItem() => OnAliveRewardSet();

    public void DropStageItem()
    {
        if (_mainAliveResponse is not { } main)
            return;
        foreach (var feature in main._featureResponseList)
        {
            if (feature.Action != ActionType_Stage_Item)
                continue;
            if (_stageTrans is [var start, ..])
                _rewardData._StartTran = start;
            _OnStageItemReward.Raise(feature, _rewardData);
            _OnJpScoreEvent.Raise(feature.fishJp);
            _OnJpStageEvent.Raise(feature.crackStage);
        }
    }

    public void PlayDeadContinue()
    {
        if (_mainResponse is not { } main)
            return;
        _isRewarded = true;
        foreach (var feature in main._featureResponseList)
        {
            _OnDeadEvent.Raise(feature);
            // What it takes along brings the coins itself.
            if (feature.hitScoreCount == 0)
                _OnReward.Raise(feature, _rewardData);
        }
    }

    public void PlayGrowthMultiShow()
    {
        if (_mainAliveResponse is { growthMulti: > 0 } main)
            BetChange(main.growthMulti, main.fishStage);
    }

    public void BetChange(int growthMulti, int fishStage)
    {
        if (fishStage != -1)
        {
            _aniBetChangeAnimator?.Set("Body_Lv", fishStage);
            Size = FishKind.SizeAt(fishStage);
        }

        if (growthMulti != -1)
            _OnBetChange.Raise(growthMulti);
    }

    public void DynamicMove()
    {
        if (_endTransform is not null)
            _OnDynamicMove.Raise(_endTransform);
    }

    /// <summary>A boss has been away too long from where it came, and dives.</summary>
    public void FishLeaveShow()
    {
        // Its own time ends, and then the sea's: it dives once.
        if (_specialTimeLineDirector is not { CurrentDirector: { IsPlaying: false } show } || _fishData is null)
            return;
        _directAnimator?.Enabled = false;
        Machine.RemoveBindData(FishID);
        _exitAnimator?.Owner.Active = true;
        PlayAnew(show);
        _OnFishLeaveEvent.Raise(FishID);
    }

    public void BossDead()
    {
        _directAnimator?.Enabled = false;
        Machine.RemoveBindData(FishID);
        // The last shot may meet it when it dives already. It stays until all have seen what it was worth.
        _specialTimeLineDirector?.CurrentDirector.Stop();
        if (_bossDeadAnimator is null)
            return;
        _bossDeadAnimator.Owner.Active = true;
        if (_bossDeadTimeLineDirector is not { CurrentDirector: { } show })
            return;
        PlayAnew(show);
    }

    /// <summary>The show is as old as the fish, which has perhaps been through it before.</summary>
    void PlayAnew(TimelinePlayer show)
    {
        show.Unbind("Boss");
        show.Time = 0;
        show.Bind("Boss", Owner);
        show.Play();
    }

    /// <summary>For developers: it strikes back without having been hit.</summary>
    public void TestShow() => ShowHit();

    /// <summary>For developers: its time is over.</summary>
    public void TestExit() =>
        Init(
            new FishData
            {
                id = FishID,
                type = Kind.Type,
                subType = Kind.Type,
                status = "active",
                growthMulti = -1,
                fishStage = -1,
                ExitTs = GetUtcTimeStamp(0),
            }
        );

    public void TestLog(string text) => Debug.LogFormat("[LOG] TestLog ===> text: {0}", text);

    public void DoHandShakeOnce()
    {
        if (HandHeldShakeTool.IsExist())
            HandHeldShakeTool.Instance.DoHandShakeOnce();
    }

    public void OnComplete() => OnDespawnObject();

    public void OnDespawnObject()
    {
        // Its way stood still with it, and may be another's next.
        if (IsStatusShow && FishType == FishControlType.BossFish)
            Swim(isSwimming: true);
        IsStatusShow = false;
        // Nor does the next one go on with its end.
        _specialTimeLineDirector?.CurrentDirector.Stop();
        _bossDeadTimeLineDirector?.CurrentDirector.Stop();
        (_mainResponse, _mainAliveResponse) = (null, null);
        _rewardData.Clear();
        FishWater.Here.Remove(this);
        if (_fishData is not null && FishMachineProxy.IsExist())
            Machine.RemoveFishData(_fishData.id);
        _fishData = null;
        Owner.Despawn();
    }

    protected override void Destroyed() => FishWater.Here.Remove(this);

    void Measure(MainShotResultResponse main)
    {
        _rewardData._StartTran = Owner;
        main.fishSize = _fishData?.size ?? "";
        foreach (var feature in main._featureResponseList)
            feature.fishSize = main.fishSize;
        _featureJPList.Clear();
        _featureJPList.AddRange(main._featureResponseList.Where(static feature => feature.Action == ActionType_Special_JP));
        if (_featureJPList.Count > 0)
            _OnFeatureJPEvent.Raise(_featureJPList);
    }

    void Continue(MainShotResultResponse main)
    {
        if (_fishData is not { } data)
            return;
        if (main.isShake && main.clientSeatNumber == Machine.OwnerFortIndex)
            _OnSelfFishDeadPlay.Raise(Owner);
        data.status = main.fishStatus;
        if (data.status == "show" && !main.IsBossArmed)
            data.status = "active";
        switch (data.status)
        {
            case "active":
                _OnActiveEvent.Raise(main);
                break;
            case "show":
                ShowHit();
                break;
            case var dead when IsStatusDead(dead):
                _directAnimator?.Enabled = false;
                FishWater.Here.Remove(this);
                if (dead is not ("specialDead" or "skillKill"))
                    _OnDeadPlay.Raise(Owner);
                _aniAnimator.Trigger(
                    dead switch
                    {
                        "specialDead" => "SpecDead",
                        "skillKill" => "SkillKill",
                        _ => "Dead",
                    }
                );
                (dead == "skillKill" ? _OnSpecialContinueActive : _OnNormalContinueActive).Raise();
                break;
        }
    }

    void ShowHit()
    {
        _aniAnimator.Trigger("Atk");
        _fishData?.hitTs = GetUtcTimeStamp(0);
        IsStatusShow = true;
        if (FishType == FishControlType.BossFish)
            Swim(isSwimming: false);
    }

    void Swim(bool isSwimming)
    {
        _directAnimator?.Enabled = isSwimming;
        _pathTimeLineDirector?.CurrentDirector.Enabled = isSwimming;
    }
}

/// <summary>A part of a large fish that a cannon can aim at by itself.</summary>
public sealed class FishPart : Component
{
    public FishControl? Control { get; set; }

    public bool IsVisible => FishControl.IsSeen(Owner);
}

/// <summary>Where a reward begins its way.</summary>
public sealed class RewardPlayData
{
    public SceneObject? _StartTran;

    public void Clear() => _StartTran = null;
}

public class RewardPlayDataEvent : SceneEvent<ShotResultResponse, RewardPlayData>;

/// <summary>Shows the pictures of a swimming fish in turn.</summary>
public sealed class SwimFrames : Component, IFrame
{
    float _begin;

    public required Sprite[] Frames { get; init; }

    public required Image Picture { get; init; }

    /// <summary>Strokes a second.</summary>
    public float Pace { get; init; } = 1;

    protected override void Shown() => _begin = World.Chance.Range(0f, 1f);

    public void EachFrame() => Picture.Override = Frames[(int)((Clock.Now * Pace + _begin) * Frames.Length % Frames.Length)];
}
