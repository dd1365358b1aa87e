/// <summary>The sign of the game above its hall, with the lowest bet there.</summary>
public sealed class MachineHallUI : Component
{
    public HallTypeBetParameter _HallTypeBetParameter = GameTables.Halls;

    /// <summary>The games' signs.</summary>
    public SpriteParameter _GameLogoSpriteParameter = LobbyTables.Icons;

    public readonly SpriteEvent _SetGameSprite = new();
    public readonly StringEvent OnGameName = new();

    /// <summary>With the lowest bet of the hall.</summary>
    public readonly DoubleEvent _AtLeastBetEvent = new();

    /// <summary>With the number of the hall.</summary>
    public readonly IntEvent _betLevelEvent = new();

    public void ShowGame()
    {
        var gameId = PlayerProxy.Instance._PlayerMachineInfo.GameId;
        if (_GameLogoSpriteParameter.GetSpriteFromSpriteList(gameId) is { } logo)
            _SetGameSprite.Raise(logo);
        OnGameName.Raise(MultilanguageManager.GetGameName(gameId));
    }

    public void SetBetLevel(int level)
    {
        _betLevelEvent.Raise(level);
        _AtLeastBetEvent.Raise(_HallTypeBetParameter.GetHallTypeBet(level).AtLeastBet);
    }
}
