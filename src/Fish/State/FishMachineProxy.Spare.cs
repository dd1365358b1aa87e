/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class FishMachineProxy
{
    public int BulletCount => _BulletDic.Count;

    /// <summary>
    /// Unlike GetVisibleFishData, this also returns fish that are hidden, dead or without a
    /// control.
    /// </summary>
    public FishData? GetFishData(string type)
    {
        foreach (var fish in _fishDic.Values)
            if (fish.type == type)
                return fish;
        return null;
    }

    public void BulletStatusChange(string id, bool isNetOpen)
    {
        // A bullet may be gone by the time its status comes, and is then ignored.
        if (_BulletDic.GetValueOrDefault(id) is not { } bullet)
            return;
        if (isNetOpen)
            bullet.NormalNetPlay();
        else
            bullet.ContinueMove();
    }

    /// <summary>
    /// Stores the score and announces it, unlike the overload without a score, which only
    /// announces. A negative score does nothing.
    /// </summary>
    public void ScoreUpdate(int seat, int score) => ScoreUpdate2(seat, score);

    public void UpdatePlayerDepositResult(Dictionary<string, object?> data) => ExchangeFishCoinResult(data);

    /// <summary>
    /// Sends the name in testActivityname, where ActivityTurnOnDefault sends an empty body.
    /// </summary>
    public void ActivityTurnOnSpecified() =>
        SocketIOManager.Instance.SendData("start_activity", new Dictionary<string, object?> { ["activityId"] = testActivityname });
}
