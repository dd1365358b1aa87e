// Tables that no scene uses today, ready for new ones.

public sealed record BetLevelDetail(int _level, int[] _betValue);

public sealed record BetMainLevel(int _type, BetLevelDetail[] _betLevelDetail);

/// <summary>Bets by kind and level. All arguments are places.</summary>
public sealed class BetParameter
{
    public BetMainLevel[] _betMainLevel = [];

    public int GetTotalTypeLevelCount(int type) => _betMainLevel[type]._betLevelDetail.Length;

    public int GetTotalTypeBetCount(int type, int level) => _betMainLevel[type]._betLevelDetail[level]._betValue.Length;

    public int GetTotalBetCount(int type) => _betMainLevel[type]._betLevelDetail.Sum(static level => level._betValue.Length);

    public int GetBetValue(int type, int level, int subIndex) => _betMainLevel[type]._betLevelDetail[level]._betValue[subIndex];
}

/// <summary>A fish and what it is called, for timelines that name who swims on them.</summary>
public sealed record FishDataList(string _ID, string FishName);

public sealed record SceneData(string _name, Sprite _sceneSprite);

public sealed class FishMachineSceneDataParameter
{
    public SceneData[] SceneDataList = [];

    public SceneData? GetSceneDataByName(string name) => Array.Find(SceneDataList, row => row._name == name);

    public Sprite? GetSceneBGByName(string name) => GetSceneDataByName(name)?._sceneSprite;
}

public sealed record RewardSizeData(int _Id, string _Type);

public sealed class RewardSizeParameter
{
    public RewardSizeData[] _rewardSizeDataList = [];

    public int GetRewardSize(string type) => type.Length == 0 ? -1 : Array.Find(_rewardSizeDataList, row => row._Type == type)?._Id ?? 0;
}
