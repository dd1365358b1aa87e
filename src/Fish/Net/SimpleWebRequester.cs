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

    HttpTransfer? _sending;
    SimpleRequesterResponse? _response;
    SimpleRequesterError? _error;
    int _id;

    /// <summary>A question during another is not asked; both the answer and any failure are told once.</summary>
    public void Request(
        string path,
        string type,
        Dictionary<string, object?> body,
        Dictionary<string, object?>? query,
        SimpleRequesterResponse response,
        SimpleRequesterError error
    )
    {
        var id = ++World.Of<Numbers>().Last;
        if (_sending is { IsDone: false })
            return;
        (_id, _response, _error) = (id, response, error);
        var url = new StringBuilder(SocketIOManager.Instance.ServerURL).Append(path);
        var sign = '?';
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
                {
                    RequestBack(transfer.Bytes);
                    return;
                }

                Debug.LogErrorFormat("[LOG] SimpleWebRequester receive fail.");
                Fail(new ErrorInfo { Message = transfer.Error });
            }
        );
    }

    public void RequestBack(byte[] bytes)
    {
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
        if (read is not Dictionary<string, object?> reply || reply.Int("d") != _id)
            return;
        var code = reply.Text("code");
        if (code == "401")
            Debug.LogFormat("[LOG] Code:401 Token Expired from Server.");
        else if (code is "" or "200")
        {
            (var response, _response, _error) = (_response, null, null);
            response?.Invoke(reply);
        }
        else
            Fail(
                new ErrorInfo
                {
                    Code = code,
                    Message = reply.Text("message"),
                    errorData = reply.Map("data") ?? [],
                    errorRawData = reply,
                }
            );
    }

    void Fail(ErrorInfo info)
    {
        (var error, _response, _error) = (_error, null, null);
        error?.Invoke(info);
    }

    static string Text(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
