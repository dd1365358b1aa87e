/// <summary>A server's code, and the key of what the player reads then.</summary>
public readonly record struct ServerCodeKey(string CodeName, string KeyName);

/// <summary>What the player reads when a server answers with a code.</summary>
public sealed class ServerCodeTransform
{
    public required ServerCodeKey[] ServerCodeKey { get; init; }

    /// <summary>Null for a code that is not in the table.</summary>
    public string? KeyOf(string code) => Array.Find(ServerCodeKey, row => row.CodeName == code).KeyName;
}
