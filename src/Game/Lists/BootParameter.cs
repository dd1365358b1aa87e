/// <summary>A platform that developers know by heart, for when no gate list names one.</summary>
public readonly record struct ConnectServerChoose(
    string ServerName,
    string ServerType,
    string Url,
    string GameUrl,
    string RealTimeDatabaseUrl
);

/// <summary>What the start knows before anybody has answered: where to ask, and what it says while the player waits.</summary>
public sealed class BootParameter
{
    /// <summary>The keys of the notices, in the order of their turn.</summary>
    public string[] _LoadingNoticeKey = [];

    /// <summary>The platforms that are known. The first is the one for players.</summary>
    public ConnectServerChoose[] ConnectServerChoose { get; init; } = [];

    public string GateServer { get; init; } = "";

    public string GetWebUrl { get; init; } = "";

    public string GetMsg { get; init; } = "";

    /// <summary>Where the platform answers as long as the gate list has not said it.</summary>
    public string GetRpcUri() => ConnectServerChoose is [var product, ..] ? product.Url : "";

    public int GetLoadingNoticeKeyCount() => _LoadingNoticeKey.Length;

    /// <summary>Counted from 1; empty where there is none.</summary>
    public string GetLodingNoticeByIndex(int index) => _LoadingNoticeKey.ElementAtOrDefault(index - 1) ?? "";
}
