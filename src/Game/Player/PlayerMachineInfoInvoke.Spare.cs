/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class PlayerMachineInfoInvoke
{
    public readonly StringEvent _OnGameId = new(),
        _OnTableId = new();

    /// <summary>Stays silent: until when a seat is kept is told by its own clock.</summary>
    public readonly IntEvent _OnExpire = new();

    public void SetGameId() => _OnGameId.Raise(Seat.GameId);

    public void SetGameType() => _OnGameType.Raise(Seat.GameType);

    public void SetRoom() => _OnRoom.Raise(Seat.Room);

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
