/// <summary>One piece of news: a picture for the lobby, for the store or for both, and where it leads.</summary>
public readonly record struct NewsListData(
    string id = "",
    string name = "",
    string urlOpenBlank = "",
    string url = "",
    string lineMessage = "",
    string picNews = "",
    string picStore = ""
);

public sealed class NewsListRecord
{
    public int ShowLobbyBannerCount;
}

/// <summary>Knows the news, and how often the lobby has shown them to this player.</summary>
public sealed class NewsListProxy : RecordKeeper<NewsListProxy>
{
    public required RpcRequester _RpcRequester { get; init; }

    readonly NewsListRecord _NewsListRecord = new();

    Ask News => field ??= new(_RpcRequester, "/api/news/list", "GET") { Refusing = Refusing.NotAtAll };

    public NewsListData[]? NewsListDataList { get; private set; }

    public bool IsGetEventListDone { get; private set; }

    /// <summary>The list is on its way.</summary>
    public bool IsAsking => News.IsOpen;

    /// <summary>The lobby opens its news once in so many visits; -1 for never.</summary>
    public int ShowLobbyBannerDivision { get; set; } = 2;

    public int ShowLobbyBannerCount
    {
        get => _NewsListRecord.ShowLobbyBannerCount;
        set => _NewsListRecord.ShowLobbyBannerCount = value;
    }

    public override void _LoadData() => PlayerPrefsUtility.LoadDataOverwrite(_NewsListRecord);

    public override void _SaveData() => PlayerPrefsUtility.SaveData(_NewsListRecord);

    public override void ForgetAll() => ShowLobbyBannerCount = 0;

    public void GetEventRequest() => Ask([]);

    /// <summary>The lobby is about to show them: the server keeps quiet about them for the rest of the evening.</summary>
    public void AskForLobby() => Ask(new() { ["place"] = "lobby" });

    void Ask(Dictionary<string, object?> query)
    {
        if (IsGetEventListDone)
            return;
        query["osType"] = "a";
        News.Send(query, reply =>
        {
            NewsListDataList =
            [
                .. reply
                    .Maps("data")
                    .Select(static news => new NewsListData(
                        news.Text("id"),
                        news.Text("name"),
                        news.Text("urlOpenBlank"),
                        news.Text("url"),
                        news.Text("lineMessage"),
                        news.Text("picNews"),
                        news.Text("picStore")
                    )),
            ];
            IsGetEventListDone = true;
        });
    }

    /// <summary>Null while there is no news at all, and for any other place.</summary>
    /// <param name="place">"Lobby" or "Store".</param>
    public NewsListData[]? GetEventData(string place) =>
        NewsListDataList is not { Length: > 0 } all
            ? null
            : place switch
            {
                "Lobby" => Array.FindAll(all, static news => news.picNews.Length > 0),
                "Store" => Array.FindAll(all, static news => news.picStore.Length > 0),
                _ => null,
            };

    /// <summary>Goes where the news leads. True when that is a place in the game.</summary>
    public bool ClickButton(NewsListData data)
    {
        if (data.urlOpenBlank == "y")
            PageReader.OpenOutside(data.url);
        if (data.urlOpenBlank != "n")
            return false;
        CallerProxy.Instance.Analysis(data.url);
        return true;
    }
}
