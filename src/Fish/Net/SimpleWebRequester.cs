/*
 * Sends a form by POST to a path below the address SocketIOManager holds, and hands the decoded
 * answer to one of two callbacks. Request stores the callbacks with a fresh number and sends that
 * number along as "d"; the finished transfer goes through RequestBack, which picks the format, to
 * Take, which compares the numbers and calls back. One transfer, one number and one pair of
 * callbacks are held at a time.
 */
using System.Globalization;
using System.Text;

/// <summary>Posts forms to the fish server's own paths, one at a time.</summary>
public sealed class SimpleWebRequester : Component
{
    public delegate void SimpleRequesterResponse(Dictionary<string, object?> reply);

    public delegate void SimpleRequesterError(ErrorInfo error);

    sealed class Numbers
    {
        public int Last;
    }

    /// <summary>Answers are written down.</summary>
    public bool _showLog = true;

    HttpTransfer? _sending;
    SimpleRequesterResponse? _response;
    SimpleRequesterError? _error;
    int _id;

    /// <summary>A question during another is not asked. Who never gets an answer is told nothing; the log is.</summary>
    public void Request(
        string path,
        string type,
        Dictionary<string, object?> body,
        Dictionary<string, object?>? query,
        SimpleRequesterResponse response,
        SimpleRequesterError error
    )
    {
        // Counted before the check below, so a question that is not asked uses up a number too.
        var id = ++World.Of<Numbers>().Last;
        if (_sending is { IsDone: false })
            return;
        (_id, _response, _error) = (id, response, error);
        var url = new StringBuilder(SocketIOManager.Instance.ServerURL).Append(path);
        var sign = '?';
        // The number is added last, so there is a pair even without a query: "/a" with x = 1 and
        // number 7 ends in "/a?x=1&d=7".
        foreach (var (key, value) in (query ?? []).Append(new("d", id)))
        {
            url.Append(sign).Append(Uri.EscapeDataString(key)).Append('=').Append(Uri.EscapeDataString(Text(value)));
            sign = '&';
        }

        _sending = World.Http.Send(
            new HttpRequest(url.ToString())
            {
                Method = "POST",
                Form = body.ToDictionary(static row => row.Key, static row => Text(row.Value)),
            },
            transfer =>
            {
                if (transfer.Error.Length == 0)
                    RequestBack(transfer.Bytes);
                else
                    Debug.LogErrorFormat("[LOG] SimpleWebRequester receive fail.");
            }
        );
    }

    public void RequestBack(byte[] bytes)
    {
        // In MessagePack the byte of '{' is the plain number 123 and cannot begin a map, so one
        // byte tells the formats apart.
        if (bytes is [(byte)'{', ..])
            RequestBack(Encoding.UTF8.GetString(bytes));
        else if (MessagePackText.TryRead(bytes, out var read))
            Take(read);
    }

    public void RequestBack(string json)
    {
        if (JsonText.TryRead(json, out var read))
            Take(read);
    }

    protected override void Destroyed() => _sending?.Dispose();

    void Take(object? read)
    {
        if (read is not Dictionary<string, object?> reply)
            return;
        var code = reply.Text("code");
        if (_showLog)
            Debug.LogFormat("[LOG] SimpleWebRequester receive {0}: {1}", reply.Int("d"), code);
        if (code == "401")
        {
            Debug.LogFormat("[LOG] Code:401 Token Expired from Server.");
            return;
        }

        if (reply.Int("d") != _id)
            return;
        // Each answer is told once.
        (var response, var error, _response, _error) = (_response, _error, null, null);
        // The fields are emptied before the call, so callbacks that a handler stores through a new
        // Request are not wiped afterwards.
        if (code is "" or "200")
            response?.Invoke(reply);
        else
            error?.Invoke(
                new ErrorInfo
                {
                    Code = code,
                    Message = reply.Text("message"),
                    errorData = reply.Map("data") ?? [],
                    errorRawData = reply,
                }
            );
    }

    /// <summary>
    /// Invariant, so that 1.5 is sent as "1.5" whatever the machine's language; null becomes empty
    /// text.
    /// </summary>
    static string Text(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
