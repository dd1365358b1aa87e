/// <summary>A machine of an island, from near or from afar. Coins fly up where much was won.</summary>
public abstract class IslandSeatView : WinPlace
{
    public readonly SceneEvent _OnBigWinStart = new();

    protected IslandMachineSeatData Seat { get; private set; } = new();

    /// <summary>Somebody sits there, or keeps it.</summary>
    public static bool BoolCheckMachineStatus(string status) => status is "reserve" or "playing" or "myReserve";

    public void PlayBigWinCoinEffect(bool win)
    {
        if (win)
            PlayBigWinCoinEffect();
    }

    /// <summary>Tells that the win was seen.</summary>
    public abstract void StopEffect();

    protected override void WinBegins(Effect effect) => _OnBigWinStart.Raise();

    protected override void WinSeen() => StopEffect();

    /// <summary>What is still shown of the same win goes on.</summary>
    protected void Take(IslandMachineSeatData seat)
    {
        if (seat.action != "win" || (seat.gameId, seat.number) != (Seat.gameId, Seat.number))
            CheckEffect();
        Seat = seat;
    }
}
