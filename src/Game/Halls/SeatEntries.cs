/// <summary>The ways to the seats of all kinds of games.</summary>
public sealed class SeatEntries
{
    /// <summary>What leads to each kind. A new one is put in where its scenes are listed.</summary>
    public static readonly Dictionary<GameTypeSwitch.GameType, Func<RpcRequester, SeatEntry>> Kinds = new()
    {
        [GameTypeSwitch.GameType.SlotGame] = static requester => new MachineEntry { _rpcRequester = requester },
        [GameTypeSwitch.GameType.TableGame] = static requester => new TableRoomEntry { _rpcRequester = requester },
        [GameTypeSwitch.GameType.FishGame] = static requester => new FishMachineEntry { _rpcRequester = requester },
    };

    public required SeatEntry[] All { get; init; }

    public MachineEntry Machines => (MachineEntry)Of((int)GameTypeSwitch.GameType.SlotGame)!;

    /// <summary>Somebody is on his way to a game: what he will see can be prepared while its seat is asked for.</summary>
    public readonly GotoMachinInfoEvent OnGo = new();

    /// <summary>A seat once granted, the way leads to its game, wherever it began.</summary>
    public static SeatEntries Build(SceneObject item, Managers managers)
    {
        var wait = WaitPanel.Build(item);
        var entries = new SeatEntries { All = [.. Kinds.Values.Select(make => item.Add(make(managers.Requester)))] };
        foreach (var entry in entries.All)
        {
            entry._LoadingWaitPanel = wait;
            foreach (
                var entering in (StringEvent[])
                    [
                        entry._enteringFromMachineHall,
                        entry._enteringFromLobby,
                        entry._enteringFromLuckyWheel,
                        entry._enteringFromBoot,
                        entry._enteringFromGame,
                    ]
            )
                entering.To(managers.ShortCuter, static (s, game) => s.MachineHallGoToGame(game));
        }

        entries.OnGo.To(static where => LoadingCurtain.Prepare(where.gameId));
        return entries;
    }

    /// <summary>Goes to any free seat of a game, whatever its kind.</summary>
    /// <param name="info">The game's id, or the id and a room: "1011_2".</param>
    public void RandomEntry(string info)
    {
        var where = GotoMachinInfo.Of(info);
        OnGo.Raise(where);
        (Of(GameTables.Games.Find(where.gameId)?.GameType ?? 0) ?? Machines).RandomEntry(info);
    }

    /// <summary>Goes to another seat of the player's game. Where several sit together, it is one beside him.</summary>
    public void ChangeSeat(int number)
    {
        var player = PlayerProxy.Instance;
        (Of(player.GetGameType) ?? Machines).Enter(player._PlayerMachineInfo.TableId, number, "");
    }

    /// <summary>An island's machines are slot machines.</summary>
    public SeatEntry? Of(int gameType) =>
        Array.Find(All, entry =>
            (int)entry.Kind == (gameType == (int)GameTypeSwitch.GameType.IslandJpGame ? (int)GameTypeSwitch.GameType.SlotGame : gameType)
        );
}
