namespace Zelk.PlayServer;

public sealed record PlayServerOptions
{
    /// <summary>Where the server keeps its one file.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The machine's clock, which somebody may set back or forward.</summary>
    public TimeProvider Machine { get; init; } = new MachineTime();

    /// <summary>0 takes any free one.</summary>
    public int Port { get; init; }

    /// <summary>Makes all chance repeat from start to start.</summary>
    public int? Seed { get; init; }

    /// <summary>
    /// What every paid spin of a slot machine is to bring, for developers: "free games", or what its title's rules
    /// name.
    /// </summary>
    public string? Wish { get; init; }

    /// <summary>Lets a developer's game say what his hits bring. Never for a server that others play on.</summary>
    public bool HasTools { get; init; }

    /// <summary>How many made-up players there are about in each hall.</summary>
    public int Guests { get; init; } = 14;

    /// <summary>Takes a line for each fault of the server itself. Never holds what players sent.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;

    /// <summary>Has something to say to whoever comes into the lobby. Windows then open by themselves.</summary>
    public bool Greets { get; init; }
}
