namespace Zelk.PlayServer;

/// <summary>What the gate list says of this server.</summary>
public sealed record GateSettings
{
    /// <summary>"open" or "close"; the addresses of the white list get in while it is closed.</summary>
    public string Status { get; init; } = "open";

    public string[] WhiteList { get; init; } = [];

    /// <summary>The only versions of the game that are let in; empty lets in all.</summary>
    public string[] Versions { get; init; } = [];

    /// <summary>Where a newer version of the game can be fetched.</summary>
    public string UpdateUrl { get; init; } = "";

    public string Festival { get; init; } = "";

    /// <summary>Told after the next registration of a device, before the lobby.</summary>
    public string Announcement { get; init; } = "";

    /// <summary>As the announcement, but the game does not go on before it is read.</summary>
    public string Alert { get; init; } = "";

    public string AlertUrl { get; init; } = "";
}
