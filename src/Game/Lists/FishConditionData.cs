/// <summary>What it takes to sit down at machines of one price.</summary>
public sealed record FishConditionData(string tableRatio, int account, int chipAndGold, int vip, int lv, int credit);
