/// <summary>Lets what was won fly from where it was won to the seat that won it.</summary>
public sealed class RewardController : Component
{
    /// <summary>
    /// Stands in for normal rewards when the parameter has no name for the fish's size.
    /// </summary>
    const string PlainCoins = "Win_Coin_L";

    public required BasicPrefabParameter _specIconParameter { get; init; }

    public required BasicPrefabParameter _normalRewardParameter { get; init; }

    /// <summary>
    /// May stay null; AvtivityItemPlay then uses one fixed effect name for every index.
    /// </summary>
    public BasicPrefabParameter? _activityRewardParameter;
    public required string _jackpotName { get; init; }

    public BasicPrefabParameter _dropItemParameter = new(),
        _stageItemParameter = new();

    /// <summary>Where rewards begin that no fish has dropped.</summary>
    public required SceneObject _rewardRoot { get; init; }

    public required PlayersGroupControl _groupControl { get; init; }

    /// <summary>Where an event's own button is, by its id and type.</summary>
    public Func<string, string, SceneObject?> GetItemButtonPosition = static (_, _) => null;

    /// <summary>
    /// Raised here by Arrive, for rewards that could not be shown. A reward that does fly reports
    /// through the events of the same names on its own RewardControl.
    /// </summary>
    public readonly ShootingResponseEvent _OnFinishGetNormal = new(),
        _OnFinishGetSpecial = new();

    /// <summary>
    /// Chooses the flight by the result's action. An action without a case, such as a jackpot,
    /// shows nothing and reports no arrival from here; JackpotPlay is the entry for that one.
    /// </summary>
    public void RewardPlay(ShotResultResponse response, RewardPlayData data)
    {
        switch (response.Action)
        {
            case ActionType_Normal_Item or ActionType_Special_Trigger:
                // The two messages have keys of their own. Sending empties the key, so a board
                // that later shows the same result can call this again without telling it twice.
                PlayFinishMarquee(response);
                PlayBigWinMarquee(response);
                NormalRewardPlay(response, data);
                break;
            case ActionType_Specific_Item:
                NormalRewardPlay(response, data);
                break;
            case ActionType_Special_Weapon_Installation or ActionType_Special_Weapon_Trigger or ActionType_BonusGame:
                SpecialRewardPlay(response, data);
                break;
            case ActionType_Normal_Item_Without_Dead:
                NormalItemRewardPlay(response, data);
                break;
            case ActionType_Random_Reward_Reporting:
                RandomRewardItemPlay(response);
                break;
            case ActionType_Stage_Item:
                StageRewarwdItemPlay(response, data);
                break;
        }
    }

    /// <summary>
    /// The field goes by reference because Send has to empty it on the result itself.
    /// </summary>
    public static void PlayFinishMarquee(ShotResultResponse response) => FishMarquee.Send(response, ref response.marqueeKey);

    public static void PlayBigWinMarquee(ShotResultResponse response) => FishMarquee.Send(response, ref response.bigWinMarquee);

    /// <summary>Is counted in the middle of the sea, where all can see it.</summary>
    public void JackpotPlay(ShotResultResponse response)
    {
        PlayFinishMarquee(response);
        PlayBigWinMarquee(response);
        // The effect starts and hangs at the reward root, but Fly still gives it one of the
        // winner's own target roots as its end.
        Fly(_jackpotName, response, _rewardRoot, _rewardRoot);
    }

    /// <summary>
    /// The size is read as an index, with -1 for text that is no number. If that yields a null or
    /// empty name, the plain coins fly instead, so a normal win does not fail for want of a name.
    /// </summary>
    public void NormalRewardPlay(ShotResultResponse response, RewardPlayData data) =>
        Fly(
            _normalRewardParameter.GetPrefabNameByIndex(Number(response.fishSize)) is { Length: > 0 } name ? name : PlainCoins,
            response,
            data._StartTran,
            SeatOf(response).RewardRoot
        );

    public void SpecialRewardPlay(ShotResultResponse response, RewardPlayData data) =>
        Fly(_specIconParameter.GetPrefabNameByName(response.actSpecId), response, data._StartTran, SeatOf(response).IconRoot);

    public void NormalItemRewardPlay(ShotResultResponse response, RewardPlayData data) =>
        Fly(
            _dropItemParameter.GetPrefabNameByIndex(Number(response.actSpecId)),
            response,
            data._StartTran,
            SeatOf(response).RewardRoot,
            isAimed: true
        );

    /// <summary>
    /// No fish is involved, so there is no start to take from play data: the reward root is both
    /// start and parent.
    /// </summary>
    public void RandomRewardItemPlay(ShotResultResponse response) =>
        Fly(_specIconParameter.GetPrefabNameByName(response.actSpecId), response, _rewardRoot, _rewardRoot);

    public void StageRewarwdItemPlay(ShotResultResponse response, RewardPlayData data) =>
        Fly(_stageItemParameter.GetPrefabNameByIndex(response.crackStage), response, data._StartTran, SeatOf(response).RewardRoot);

    public void DelayRewarwdItemPlay(ShotResultResponse response, RewardPlayData data) =>
        Fly(_stageItemParameter.GetPrefabNameByName(response.actSpecId), response, data._StartTran, SeatOf(response).RewardRoot);

    /// <summary>An event's prize comes out of the event's own button.</summary>
    public void ActivityRewardSpecialPlay(FishMachineCompetitionReward reward)
    {
        var seat = _groupControl.PlayControlListData[reward.seatNumber];
        // The button and the seat's root are both needed. If one is missing, the method leaves
        // before the prize is made, so no score is announced either. By default
        // GetItemButtonPosition returns null, so nothing is shown until it is set.
        if (GetItemButtonPosition(reward.eventId, reward.type) is not { } button || seat.ActivityRewardRoot is not { } root)
            return;
        var effect = EffectPool.Instance.GetEffect("Win_Coin_Activity", button, root);
        effect.Owner.Angle = 0;
        // It counts once its coins have come, as what a shot brings.
        var prize = new ShotResultResponse
        {
            clientSeatNumber = reward.seatNumber,
            SpecType = "0",
            checkUk = $"{Guid.NewGuid()}",
            fishCoins = reward.fishCoins,
        };
        // The prize is announced before its effect starts, and the same object then goes into
        // RewardControl. When the coins arrive, FinishGet thus reports a result with the same
        // checkUk, which the fresh Guid keeps apart from other wins.
        FishMachineProxy.Instance._OnShootingScoreFeatureResponse.Raise(prize);
        effect.Get<RewardControl>()?.SetData(prize, root);
        Play(effect);
    }

    /// <summary>Something of an event that a fish has dropped.</summary>
    public void AvtivityItemPlay(ActivityResponse activity)
    {
        var seat = _groupControl.PlayControlListData[activity.clientSeatNumber];
        var name = _activityRewardParameter is null
            ? "Activity_Crystal"
            : _activityRewardParameter.GetPrefabNameByIndex(Number(activity.index));
        // Unlike Fly, this leaves silently when a name, a start or a root is missing: an event
        // item carries no shot result whose arrival would have to be reported.
        if (name is not { Length: > 0 } || activity._trans is not { } start || seat.RewardRoot is not { } root)
            return;
        var effect = EffectPool.Instance.GetEffect(name, start, root);
        effect.Owner.Angle = 0;
        // It flies to the event's own button where one is known, and otherwise to the seat's
        // reward root.
        effect.Get<RewardControl>()?.SetData(activity, GetItemButtonPosition(activity.index, "") ?? root);
        Aim(effect, start);
        Play(effect);
    }

    /// <summary>
    /// The dividing lines lie at 1, not at 0, and 1 itself belongs to the upper side: (1, 1) gives
    /// 1, (0.5, 3) gives 2, (0.5, 0.5) gives 3 and (2, 0) gives 4.
    /// </summary>
    public static int GetQuadrantByPosition(float x, float y) =>
        (x >= 1, y >= 1) switch
        {
            (true, true) => 1,
            (false, true) => 2,
            (false, false) => 3,
            _ => 4,
        };

    /// <summary>What can't fly has arrived all the same.</summary>
    public void Arrive(ShotResultResponse response) =>
        (RewardControl.IsNormal(response) ? _OnFinishGetNormal : _OnFinishGetSpecial).Raise(response);

    /// <summary>
    /// The shared way of the rewards that a shot result brings: take an effect from the pool, give
    /// it its data and its end, aim it if asked, and start it last, so that it moves with
    /// everything in place.
    /// </summary>
    void Fly(string? name, ShotResultResponse response, SceneObject? start, SceneObject? parent, bool isAimed = false)
    {
        if (name is not { Length: > 0 } || parent is null || !EffectPool.Instance.Has(name))
        {
            Debug.LogFormat("there is no reward to show for {0} {1}", response.actType, response.actSpecId);
            // Whoever waits for this win would otherwise wait for ever, so it is reported as
            // arrived at once.
            Arrive(response);
            return;
        }

        // A start that is null or no longer exists is replaced by the reward root.
        var effect = EffectPool.Instance.GetEffect(name, start.Exists() ? start : _rewardRoot, parent);
        effect.Owner.Angle = 0;
        var (reward, ends) = (effect.Get<RewardControl>(), SeatOf(response).RewardTargetRoots);
        // The wished end is forced into the seat's list: with 3 ends, index 5 becomes 2 and -1
        // becomes 0. The list needs at least one entry, since Clamp throws when its upper bound is
        // below its lower one. An effect without a RewardControl skips all this.
        reward?.SetData(response, ends[Math.Clamp(reward.RewardRootPositionIndex, 0, ends.Length - 1)]);
        if (isAimed)
            Aim(effect, start ?? _rewardRoot);
        Play(effect);
    }

    PlayController SeatOf(ShotResultResponse response) => _groupControl.PlayControlListData[response.clientSeatNumber];

    /// <summary>Places are counted from the middle of the sea, in units of the paths' own world.</summary>
    static void Aim(Effect effect, SceneObject start)
    {
        // Half the world's size is taken off first, so the middle becomes (0, 0), and only then is
        // the scale changed. A start exactly in the middle therefore lies in quadrant 3, as 0 is
        // below 1.
        var place = (new Vector2(start.Position.X, start.Position.Y) - World.Size / 2) / FishSheet.Unit;
        effect.Get<StateMachine>()?.Set("Quadrant", GetQuadrantByPosition(place.X, place.Y));
    }

    /// <summary>
    /// Must follow SetData, which hands a moving effect the end that PlayMove needs.
    /// </summary>
    static void Play(Effect effect)
    {
        if (effect is DynamicEffect moving)
            moving.PlayMove();
        else
            effect.Play();
    }

    /// <summary>
    /// Text that is no whole number becomes -1 rather than an exception, which keeps it apart from
    /// the real index 0.
    /// </summary>
    static int Number(string text) => int.TryParse(text, out var number) ? number : -1;
}

/// <summary>What a flying reward shows, and what follows when it arrives.</summary>
public sealed class RewardControl : Component
{
    /// <summary>
    /// Without it, SetWinValue and SetNormalDropTypeByFishType do nothing.
    /// </summary>
    public StateMachine? _animator;

    /// <summary>Which of the seat's ends it flies to.</summary>
    public int RewardRootPositionIndex { get; init; }

    public readonly DoubleEvent _OnGoldDouble = new();
    public readonly IntEvent _OWinBet = new();
    public readonly StringEvent _OnText = new(),
        _OnDropTypeByFishType = new();
    public readonly ShootingResponseEvent _OnFinishGetNormal = new(),
        _OnFinishGetSpecial = new();

    /// <summary>
    /// Holds the result until its arrival is reported; null means that there is nothing to report,
    /// and Seat is null with it.
    /// </summary>
    ShotResultResponse? _response;

    /// <summary>Who gets it, where a shot has brought it.</summary>
    public int? Seat => _response?.clientSeatNumber;

    /// <summary>
    /// The result is stored before the events are raised, so a listener can already read Seat. The
    /// amount goes through the overload for a bare number, which leaves the stored result alone.
    /// </summary>
    public void SetData(ShotResultResponse response, SceneObject EndTrans)
    {
        _response = response;
        if (response.Action == ActionType_Random_Reward_Reporting)
            _OWinBet.Raise(response.winBet);
        SetData(response.fishCoins, EndTrans);
        _OnDropTypeByFishType.Raise(response.fishType);
    }

    public void SetData(double winfishCoin, SceneObject EndTrans)
    {
        _OnGoldDouble.Raise(winfishCoin);
        End(EndTrans);
    }

    public void SetData(ActivityResponse activity, SceneObject EndTrans)
    {
        // An event item has no shot result. Clearing what was there makes FinishGet do nothing for
        // it.
        _response = null;
        _OnText.Raise($"x{activity.count}");
        End(EndTrans);
    }

    public void FinishGet()
    {
        if (_response is not { } response)
            return;
        // Emptied before the event goes out, so a second call, even one made by a listener, finds
        // nothing and the win is not reported twice.
        _response = null;
        (IsNormal(response) ? _OnFinishGetNormal : _OnFinishGetSpecial).Raise(response);
    }

    /// <summary>Whether it simply becomes the player's; all else has something to follow.</summary>
    public static bool IsNormal(ShotResultResponse response) =>
        response
            is {
                // Both conditions must hold. A normal item won with a special weapon is not
                // normal, nor is a random reward won with a normal weapon; both take the special
                // event.
                IsNormalWeapon: true,
                Action: ActionType_Normal_Item or ActionType_Normal_Item_Without_Dead or ActionType_Stage_Item or ActionType_Special_JP
            };

    public void SetWinValue(int value) => _animator?.Set("Win", value);

    public void SetNormalDropTypeByFishType(string fishType) => _animator?.Set("FishType", fishType == FishKinds.Hunted ? 2 : 1);

    public void ForceThisObjectPositive() => Owner.LocalRotation = Quaternion.Identity;

    void End(SceneObject target)
    {
        // The end goes to whichever of the two movers sits on this object; one that is absent is
        // passed over.
        Get<DynamicEffect>()?.SetEndPosition(target);
        Get<Burst>()?.Goal = target;
    }
}

/// <summary>Marks what comes and goes with a sea.</summary>
public sealed class SceneChangeItem : Component;
