/// <summary>Tells a scene's views where the player sits.</summary>
public sealed class PlayerMachineInfoInvoke : Component
{
    public readonly StringEvent _OnGameId = new();
    public readonly IntEvent _OnNumber = new();

    static PlayerProxy.PlayerMachineInfo Seat => PlayerProxy.Instance._PlayerMachineInfo;

    public void SetGameId() => _OnGameId.Raise(Seat.GameId);

    public void SetNumber() => _OnNumber.Raise(Seat.Number);
}
