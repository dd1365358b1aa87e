/// <summary>Tells a scene's views where the player sits.</summary>
public sealed class PlayerMachineInfoInvoke : Component
{
    public readonly StringEvent _OnGameId = new(),
        _OnTableId = new();
    public readonly IntEvent _OnGameType = new(),
        _OnRoom = new(),
        _OnNumber = new(),
        _OnSeatNumber = new();

    /// <summary>Stays silent: until when a seat is kept is told by its own clock.</summary>
    public readonly IntEvent _OnExpire = new();

    static PlayerProxy.PlayerMachineInfo Seat => PlayerProxy.Instance.GetPlayerMachineInfo();

    public void SetGameId() => _OnGameId.Raise(Seat.GameId);

    public void SetGameType() => _OnGameType.Raise(Seat.GameType);

    public void SetRoom() => _OnRoom.Raise(Seat.Room);

    public void SetNumber() => _OnNumber.Raise(Seat.Number);

    public void SetSeatNumber() => _OnSeatNumber.Raise(Seat.SeatNumber);

    public void SetTableId() => _OnTableId.Raise(Seat.TableId);

    /// <summary>Nothing to tell: see <see cref="_OnExpire"/>.</summary>
    public void SetExpire() { }

    public void SetAllData()
    {
        SetGameId();
        SetGameType();
        SetRoom();
        SetNumber();
        SetSeatNumber();
        SetTableId();
    }
}
