/// <summary>One reward of a shot, or one event of a special weapon.</summary>
public sealed class ShotResultResponse
{
    public enum ResponseSteps
    {
        Step_Wait,
        Step_ReceiveData,
        Step_RewardPlay,
        Step_StatusCheck,
        Step_FortChangeStatus,
        Step_KeepScore,
        Step_FortPlay,
        Step_ScoreBoardPlay,
        Step_UnkeepScore,
    }

    public enum ResponseType
    {
        Type_Normal,
        Type_Special,
        Type_SpecialAccounting,
    }

    /// <summary>What becomes of a reward.</summary>
    public enum ActionType
    {
        ActionType_Normal_Item,
        ActionType_Special_Weapon_Installation,
        ActionType_Special_Weapon_Trigger,
        ActionType_Normal_Item_Without_Dead,
        ActionType_Directly_Reporting,
        ActionType_Random_Reward_Reporting,
        ActionType_Special_Trigger,
        ActionType_BonusGame,
        ActionType_Specific_Item,
        ActionType_Stage_Item,
        ActionType_Special_JP,
    }

    public enum GetItemType
    {
        GetItemType_Catch_Item,
        GetItemType_Rebate_Item,
        GetItemType_ItemCard_Item,
    }

    public int clientSeatNumber;
    public string featureName = "",
        bulletId = "",
        spinId = "",
        uk = "";

    /// <summary>What shot: "0" and "0" for the plain cannon.</summary>
    public string SpecType = "",
        SpecIndex = "";

    public double totalWinFishCoins,
        remainFishCoins,
        weaponTotalWinFishCoins,
        weaponDefaultWinFishCoins;
    public GetItemType getItemType;
    public int weaponAmount,
        weaponAmountShotting,
        weaponFireRemainingAmount,
        weaponCatchRemainingAmount;
    public bool isSpWeaponFinal;
    public string scriptId = "",
        fishId = "",
        fishStatus = "",
        fishSize = "",
        fishType = "";

    /// <summary>By these a reward finds its kept score, its icon and its draw again.</summary>
    public string checkRewardType = "0",
        checkRewardId = "0",
        checkUk = "";

    public string marqueeKey = "",
        bigWinMarquee = "";
    public string actType = "0",
        actSpecId = "0";
    public double fishCoins;
    public int winBet;
    public double betFishCoins;
    public int defaultShowFishCoins,
        getWPAmount,
        getWPAmountShotting;
    public string getWPBulletId = "",
        getWPuk = "";
    public int growthMulti,
        fishStage;
    public bool isSpecialWeaponReady;
    public int hitScoreCount,
        hitTotalCount,
        frontTypes,
        crackStage;
    public double fishJp;
    public Vector3 _targetPosition;
    public List<ShotResultResponse> _featureResponseList = [];
    public Dictionary<string, object?>? extra;

    public bool IsNormalWeapon => SpecType == "0";

    /// <summary>It belongs to all that its weapon has won, which is shown and paid together.</summary>
    public bool IsOfWeapon => !IsNormalWeapon && checkUk == uk;

    /// <summary>-1 for what is none.</summary>
    public ActionType Action => Read(actType);

    public ActionType CheckAction => Read(checkRewardType);

    static ActionType Read(string text) => (ActionType)(int.TryParse(text, out var number) ? number : -1);
}

/// <summary>What a shot did to one fish.</summary>
public sealed class MainShotResultResponse
{
    public int clientSeatNumber,
        growthMulti,
        fishStage;
    public string fishId = "",
        fishSize = "",
        fishType = "",
        fishStatus = "";
    public bool isShake;
    public List<ShotResultResponse> _featureResponseList = [];

    /// <summary>A boss strikes back, and that sets off a weapon.</summary>
    public bool IsBossArmed => _featureResponseList.Exists(static feature => feature.featureName == "Type10_Boss觸發特武");
}

/// <summary>Something of an event that a fish has dropped.</summary>
public sealed class ActivityResponse
{
    public int clientSeatNumber,
        count;
    public string fishId = "",
        index = "",
        detail = "";
    public SceneObject? _trans;
}

public sealed class FishMachineCompetitionReward
{
    public string eventId = "",
        type = "",
        playerId = "";
    public int seatNumber;
    public double fishCoins;
}

public class ShootingResponseEvent : SceneEvent<ShotResultResponse>;

public class MainShootingResponseEvent : SceneEvent<MainShotResultResponse>;

public class SlotResultResponseListEvent : SceneEvent<List<ShotResultResponse>>;

public class FishMachineCompetitonRewardEvent : SceneEvent<FishMachineCompetitionReward>;

public class FishMachineActivityDropEvent : SceneEvent<ActivityResponse>;
