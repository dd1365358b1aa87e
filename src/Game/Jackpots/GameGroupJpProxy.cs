/// <summary>Names the jackpots that the player's game belongs to.</summary>
public sealed class GameGroupJpProxy : Component
{
    /// <summary>With the name's key.</summary>
    public readonly StringEvent SetMultiKey = new();

    protected override void Started()
    {
        if (LobbyTables.Platform.Find(PlayerProxy.Instance._PlayerMachineInfo.GameId) is not { } game)
            return;
        var key = GameTables
            .GroupJackpots.PlatformGroupJpInfo.Find(row => row._GroupJPType == game._GroupJpInfo._GroupJpType)
            ._GroupJPMultiKey;
        if (!string.IsNullOrEmpty(key))
            SetMultiKey.Raise(key);
    }
}
