/// <summary>The sign of the game above its hall, with the lowest bet there.</summary>
public sealed class MachineHallUI : Component
{
    public HallTypeBetParameter _HallTypeBetParameter = GameTables.Halls;

    /// <summary>The games' signs.</summary>
    public SpriteParameter _GameLogoSpriteParameter = LobbyTables.Icons;

    public readonly SpriteEvent _SetGameSprite = new();

    /// <summary>With the lowest bet of the hall.</summary>
    public readonly DoubleEvent _AtLeastBetEvent = new();

    /// <summary>With the number of the hall.</summary>
    public readonly IntEvent _betLevelEvent = new();

    protected override void Started()
    {
        if (_GameLogoSpriteParameter.GetSpriteFromSpriteList(PlayerProxy.Instance._PlayerMachineInfo.GameId) is { } logo)
            _SetGameSprite.Raise(logo);
    }

    public void SetBetLevel(int level)
    {
        _betLevelEvent.Raise(level);
        _AtLeastBetEvent.Raise(_HallTypeBetParameter.GetHallTypeBet(level).AtLeastBet);
    }
}
