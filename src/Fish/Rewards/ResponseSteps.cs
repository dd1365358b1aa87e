/// <summary>A step on a result's way from the fish to the seat.</summary>
public class FishMachineBetProcessing : Component
{
    /// <summary>
    /// Play, Finish and GoNext each raise one of these with the result unchanged. The class
    /// subscribes nothing itself, so what a step does rests with whoever listens.
    /// </summary>
    public readonly ShootingResponseEvent _OnPlay = new(),
        _OnStop = new(),
        _OnNext = new();

    public virtual void Play(ShotResultResponse response) => _OnPlay.Raise(response);

    public void Finish(ShotResultResponse response) => _OnStop.Raise(response);

    public void GoNext(ShotResultResponse response) => _OnNext.Raise(response);

    /// <summary>
    /// The controller is looked up on each call; where none is found, the result is simply not
    /// recorded.
    /// </summary>
    public void ReceiveResponse(ShotResultResponse response) => Singles.Find<ResponseController>()?.AddResponse(response);

    public void FinishResponse(ShotResultResponse response) => Singles.Find<ResponseController>()?.RemoveResponse(response);
}

public sealed class FishScoreStepControl : FishMachineBetProcessing;

/// <summary>The results that are on their way.</summary>
public sealed class ResponseController : MonoSingleton<ResponseController>
{
    public List<ShotResultResponse> _responseList { get; } = [];

    public void AddResponse(ShotResultResponse response)
    {
        // Spec "3" stays out in any case. A special weapon's result also stays out when its
        // actType is "0", while a normal weapon's result with actType "0" goes in.
        if (response.actSpecId != "3" && (response.IsNormalWeapon || response.actType != "0"))
            _responseList.Add(response);
    }

    public void RemoveResponse(ShotResultResponse response)
    {
        // A normal weapon's result is taken out itself. For another weapon the entry sought is the
        // one whose getWPuk equals this uk, so a different result leaves the list; without a match
        // nothing changes.
        if (response.IsNormalWeapon)
            _responseList.Remove(response);
        else if (_responseList.Find(one => one.getWPuk == response.uk) is { } found)
            _responseList.Remove(found);
    }

    /// <summary>Whoever they were on their way to has left.</summary>
    public void Forget(int seat) => _responseList.RemoveAll(response => response.clientSeatNumber == seat);
}

/// <summary>Which way a win ends.</summary>
public sealed class FishScoreFinishControl : Component
{
    public readonly ShootingResponseEvent _OnScoreFinishBySpinIdEvent = new(),
        _OnScoreFinishByCheckIdEvent = new(),
        _OnScoreFinishByFishIdEvent = new();

    /// <summary>
    /// The arms are tried from the top, so the weapon outranks the reward type: a special weapon's
    /// result with checkRewardType "4" goes to the spin event, and a normal weapon's with "4" to
    /// the check event.
    /// </summary>
    public void DoFinishResponse(ShotResultResponse response) =>
        (
            response switch
            {
                { IsNormalWeapon: false } or { checkRewardType: "7" } => _OnScoreFinishBySpinIdEvent,
                { checkRewardType: "4" or "5" or "6" } => _OnScoreFinishByCheckIdEvent,
                _ => _OnScoreFinishByFishIdEvent,
            }
        ).Raise(response);
}

/// <summary>What drops from a fish, by the kind of reward.</summary>
public sealed class FishDropItemStepControl : Component
{
    public readonly RewardPlayDataEvent _OnGoldDrop = new(),
        _OnItemDrop = new(),
        _OnIconDrop = new(),
        _OnStageItemDrop = new(),
        _OnTriggerEvent = new();

    /// <summary>Nothing is seen of it on its way.</summary>
    public readonly RewardPlayDataEvent OnNoDrop = new();

    /// <summary>
    /// The coin condition covers both actions of its arm. A normal item with 0 coins therefore
    /// falls through to the last arm, which raises OnNoDrop, or nothing at all if the result is of
    /// a weapon. A null event is skipped by the conditional call.
    /// </summary>
    public void CheckDropItemType(ShotResultResponse feature, RewardPlayData rewardData) =>
        (
            feature.Action switch
            {
                ActionType_Normal_Item or ActionType_Special_Trigger when feature.fishCoins > 0 => _OnGoldDrop,
                ActionType_Special_Weapon_Installation or ActionType_Random_Reward_Reporting or ActionType_BonusGame => _OnIconDrop,
                ActionType_Special_Weapon_Trigger => _OnTriggerEvent,
                ActionType_Normal_Item_Without_Dead => _OnItemDrop,
                ActionType_Stage_Item => _OnStageItemDrop,
                // A jackpot has its own way.
                ActionType_Special_JP => null,
                _ => feature.IsOfWeapon ? null : OnNoDrop,
            }
        )?.Raise(feature, rewardData);
}

/// <summary>Drops what an object carries.</summary>
public sealed class ItemDropControl : Component
{
    public required SceneObject _trans { get; init; }

    public readonly RewardPlayDataEvent _OnIconDrop = new();

    /// <summary>
    /// One object serves all drops of this control, so a listener that keeps it shares it with
    /// later drops.
    /// </summary>
    readonly RewardPlayData _rewardData = new();

    public List<ShotResultResponse> ListResponse { get; set; } = [];

    public ShotResultResponse? _response { get; set; }

    public void DropItem()
    {
        _rewardData._StartTran = _trans;
        if (_response is not null)
            _OnIconDrop.Raise(_response, _rewardData);
    }

    public void DropAllItem()
    {
        _rewardData._StartTran = _trans;
        // Listeners run inside this loop and must not add to or remove from ListResponse, or the
        // enumeration throws.
        foreach (var response in ListResponse)
            _OnIconDrop.Raise(response, _rewardData);
    }
}

/// <summary>What is shown for one kind of item.</summary>
public sealed class GetItemDetail
{
    public ShotResultResponse.GetItemType _getItemType;
    public readonly SceneEvent _OnPlay = new();
}

/// <summary>Shows that a seat has got something that is no fish.</summary>
public sealed class GetItemUIControl : Component
{
    public GetItemDetail[] _GetItemDetailList = [];

    public void ShowGetItemDetail(int playerId, int type)
    {
        // The cast accepts any number. One that is no known kind finds no detail and ends in the
        // error log; of two details for one kind, the first is played.
        var kind = (ShotResultResponse.GetItemType)type;
        if (Array.Find(_GetItemDetailList, detail => detail._getItemType == kind) is { } found)
            found._OnPlay.Raise();
        else
            Debug.LogErrorFormat("[LOG_ERROR] Get Item data is null, playId{0}, type:{1}", playerId, kind);
    }
}
