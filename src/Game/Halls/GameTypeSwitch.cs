/// <summary>Begins a hall: it wants machines or islands, and some games want more.</summary>
public sealed class GameTypeSwitch : MonoSingleton<GameTypeSwitch>
{
    /// <summary>The kinds of seats. Records and servers hold them as numbers.</summary>
    public enum GameType
    {
        SlotGame,
        TableGame,
        FishGame,
        SingleGame,
        IslandJpGame,
    }

    public sealed class GameIdNoneTypeEvent
    {
        public string _GameId = "";
        public readonly SceneEvent _OnCallAPI = new();
    }

    public SceneObject? MachineListObject;
    public readonly SceneEvent _OnGetMachineList = new();
    public readonly SceneEvent _OnGetIslandList = new();
    public GameIdNoneTypeEvent[] _GameIdNoneTypeEvents = [];

    static PlayerProxy.PlayerMachineInfo Seat => PlayerProxy.Instance._PlayerMachineInfo;

    public void GetMachineList()
    {
        (Seat.islandId.Length > 0 ? _OnGetIslandList : _OnGetMachineList).Raise();
        SetJpClassType();
    }

    /// <summary>The hall has another game, or another list.</summary>
    public void SetJpClassType() => SetNoneGameJpType();

    public void MachineObjectSetActive(bool value)
    {
        MachineListObject?.Active = value;
        SetJpClassType();
    }

    /// <summary>Raises what only the player's game asks for.</summary>
    public void SetNoneGameJpType() => _GameIdNoneTypeEvents.First(Seat.GameId, static e => e._GameId)?._OnCallAPI.Raise();
}
