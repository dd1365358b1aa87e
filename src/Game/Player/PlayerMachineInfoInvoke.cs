/// <summary>Tells a scene's views where the player sits.</summary>
public sealed partial class PlayerMachineInfoInvoke : Component
{
    public readonly IntEvent _OnGameType = new(),
        _OnRoom = new(),
        _OnNumber = new(),
        _OnSeatNumber = new();

    static PlayerProxy.PlayerMachineInfo Seat => PlayerProxy.Instance.GetPlayerMachineInfo();

    public void SetNumber() => _OnNumber.Raise(Seat.Number);
}
