using System.Text;

/// <summary>Sends filled-in forms straight to an older server. What is still on its way ends with the client.</summary>
public abstract class FormClient<T> : MonoSingleton<T>
    where T : FormClient<T>
{
    /// <summary>The only status with which a reply is read.</summary>
    protected const int Answered = 200;

    readonly List<HttpTransfer> _wwwList = [];

    /// <param name="end">Hears of every end, good or bad.</param>
    protected void Send(HttpRequest request, Action<HttpTransfer> end)
    {
        HttpTransfer? transfer = null;
        transfer = World.Http.Send(request, done =>
        {
            if (transfer is not null)
                _wwwList.Remove(transfer);
            end(done);
        });
        if (!transfer.IsDone)
            _wwwList.Add(transfer);
    }

    protected static HttpRequest Form(string url, string path, string authorization, Dictionary<string, string>? form = null) =>
        new(WebConversionTool.GetUrlRequest(url, path))
        {
            Method = "POST",
            Form = form ?? [],
            Headers = new Dictionary<string, string> { ["Authorization"] = authorization },
        };

    /// <summary>Empty for what is no table of values.</summary>
    protected static Dictionary<string, object?> Read(HttpTransfer transfer) =>
        JsonText.ReadMap(Encoding.UTF8.GetString(transfer.Bytes)) ?? [];

    protected static string TokenIn(HttpTransfer transfer, string header) => $"Bearer {transfer.ReplyHeaders.GetValueOrDefault(header)}";

    protected override void Destroyed()
    {
        foreach (var transfer in _wwwList)
            transfer.Dispose();
        base.Destroyed();
    }
}
