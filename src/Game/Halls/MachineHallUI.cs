/// <summary>The sign of the game above its hall, with the lowest bet there.</summary>
public sealed class MachineHallUI : Component
{
    public HallTypeBetParameter _HallTypeBetParameter = GameTables.Halls;

    public readonly SpriteEvent _SetGameSprite = new();
    public readonly StringEvent OnGameName = new();

    /// <summary>With the lowest bet of the hall.</summary>
    public readonly DoubleEvent _AtLeastBetEvent = new();

    /// <summary>With the number of the hall.</summary>
    public readonly IntEvent _betLevelEvent = new();

    public void ShowGame()
    {
        if (LobbyTables.Platform.Find(PlayerProxy.Instance._PlayerMachineInfo.GameId) is not { } game)
            return;
        _SetGameSprite.Raise(game.LoadingIcon);
        OnGameName.Raise(MultilanguageManager.GetGameName(game.GameId));
    }

    public void SetBetLevel(int level)
    {
        _betLevelEvent.Raise(level);
        _AtLeastBetEvent.Raise(_HallTypeBetParameter.GetHallTypeBet(level).AtLeastBet);
    }
}
