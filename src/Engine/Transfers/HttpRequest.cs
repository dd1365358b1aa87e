namespace Zelk.Engine;

/// <summary>What to ask of a web server.</summary>
public sealed record HttpRequest(string Url)
{
    public string Method { get; init; } = "GET";

    /// <summary>In their order; one with an empty value is not sent.</summary>
    public IReadOnlyDictionary<string, string>? Headers { get; init; }

    public byte[]? Body { get; init; }

    public string ContentType { get; init; } = "application/octet-stream";

    /// <summary>Fields to send as a filled-in form, in place of a body.</summary>
    public IReadOnlyDictionary<string, string>? Form { get; init; }

    /// <summary>Seconds for the whole transfer.</summary>
    public double TimeOut { get; init; } = 90;

    /// <summary>
    /// Seconds after which a server that has not said a word is asked the same once more over a new connection: the old one may have
    /// died without a sign. 0 for what must not come twice.
    /// </summary>
    public double Patience { get; init; }

    /// <summary>A longer reply ends as a failure.</summary>
    public int LongestReply { get; init; } = 256 << 20;
}
