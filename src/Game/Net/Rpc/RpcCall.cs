/// <summary>One request from its sending to its end, however often it has to go out.</summary>
public sealed class RpcCall
{
    public required int Id { get; init; }

    public required string Method { get; init; }

    /// <summary>"POST" or "GET".</summary>
    public required string RequestType { get; init; }

    public required string Url { get; init; }

    public required byte[] Body { get; init; }

    public required bool IsGameToken { get; init; }

    public RpcRequester.RpcResponse? Response { get; init; }

    public RpcRequester.RpcError? Error { get; init; }

    /// <summary>
    /// In place of both, when neither comes and the player stays where he is. It tells him why; without it he reads that in an alert.
    /// Where there is no code, the server may have done what it was asked.
    /// </summary>
    public RpcRequester.RpcError? Lost { get; init; }

    /// <summary>The last thing that happens to every request: with a reply, with an error or without either.</summary>
    public Action? Finished { get; init; }

    /// <summary>
    /// The player has not asked for it, and hears nothing when no answer comes: the game does without, or soon asks anew.
    /// </summary>
    public bool IsQuiet { get; init; }

    /// <summary>Since when the player waits; anew when he has said that he wants to.</summary>
    public double AskedAt { get; set; } = World.Current.Clock.Real;

    public double SentAt { get; set; }

    /// <summary>How often it failed since the player was last asked.</summary>
    public int Failures { get; set; }

    /// <summary>The token was renewed for it once; a second refusal is final.</summary>
    public bool IsRenewed { get; set; }
}
