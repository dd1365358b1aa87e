/// <summary>What stands above a game's hall.</summary>
public sealed class MachineHallUI : Component
{
    public readonly SpriteEvent _SetGameSprite = new();
    public readonly StringEvent OnGameName = new();

    /// <summary>With the hall and its lowest bet.</summary>
    public readonly IntDoubleEvent OnHall = new();

    public void ShowHall()
    {
        var player = PlayerProxy.Instance;
        OnHall.Raise(player.BetLevel, GameTables.Halls.GetHallTypeBet(player.BetLevel).AtLeastBet);
        if (GameFaces.Find(player._PlayerMachineInfo.GameId) is not { } face) return;
        _SetGameSprite.Raise(HallLook.Emblem(face));
        OnGameName.Raise(face.Name);
    }
}
