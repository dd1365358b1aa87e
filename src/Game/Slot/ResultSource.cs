using SlotModule;

/// <summary>Where a machine has its results from. Only the server's are paid; the others are for developers.</summary>
public enum BackendType
{
    Server,

    /// <summary>A window that was settled before.</summary>
    Clinet,

    /// <summary>An engine on this machine.</summary>
    Dll,
}

/// <summary>What the developer has chosen for all slot machines, over all changes of scene.</summary>
public sealed class ResultSource
{
    /// <summary>The engine of a title, by its number: functions by their names, each from text to text. The program hands it over with its tools.</summary>
    public Func<string, Dictionary<string, Func<string, string>>> EngineOf { get; set; } = static _ => [];

    public BackendType Type { get; private set; }

    /// <summary>Under which a machine's records are kept. What nobody pays is kept apart: the server may still owe other games there.</summary>
    public string PlaceOf(string gameId) => Type == BackendType.Server ? gameId : $"{gameId}_unpaid";

    /// <summary>Has a machine ask the server, unless a developer has chosen one of the sources that need none.</summary>
    public static void AddTo(SlotsMachine machine)
    {
        machine._BackendType = BackendType.Server;
        if (!DeveloperTools.AreOn)
            return;
        machine.Owner.Add(new ClinetSlotMachineBackend());
        machine.Owner.Add(new DllSlotMachineBackend());
        machine._BackendType = World.Current.Of<ResultSource>().Type;
    }

    /// <summary>The machine is entered anew: each source knows by itself what it still owes there.</summary>
    public void Choose(BackendType type)
    {
        if (type == Type)
            return;
        Type = type;
        if (SlotsMachine.IsExist())
        {
            GameProxy.Instance.ClearAll();
            SlotScene.EnterAgain(ShortCuter.Instance);
        }
        else if (!RpcRequester.isChangeScene)
            ShortCuter.Instance.GoTo(GameTables.Games.Find(PlayerProxy.Instance._PlayerMachineInfo.GameId)!.BundleName);
    }
}
