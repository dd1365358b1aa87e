/// <summary>The player's letters, in the order in which they are seen.</summary>
public sealed class MailProxy : MonoSingleton<MailProxy>
{
    public readonly SceneEvent _OnStartResetBoraed = new(),
        _OnReloadItmesBoard = new(),
        _OnReloadItmesBoardWithOldPos = new();
    public readonly IntEvent _OnResetBoard = new(),
        _OnUpdateDynamicViewport = new();

    /// <summary>With the letter that the server is to know as read.</summary>
    public readonly StringEvent _OnSendRead = new();

    /// <summary>
    /// A letter's index here is the place that rows and events pass around, so it holds only until
    /// the list is next changed or sorted. Sorting puts a new list in this property; a reference
    /// kept from before goes stale.
    /// </summary>
    public List<MailData> MailDataList { get; set; } = [];

    public void AddMailInList(MailData data) => MailDataList.Add(data);

    public void ClearMailListData() => MailDataList.Clear();

    /// <summary>Fills a row with the letter at its place.</summary>
    public void SetItemData(MailItemPanel row, int index)
    {
        // A place past the end is logged and the row keeps what it showed.
        if (index >= MailDataList.Count)
            Debug.LogFormat(
                "[Error] MailProxy error, MailDataList count is out of range, Index:{0}, count:{1} .",
                index,
                MailDataList.Count
            );
        else if (MailDataList[index].class1 == "special")
            row.GetSpDate(index);
        else
            row.GetDate(index);
    }

    /// <summary>Tells the place of each letter, for whoever lays out their rows.</summary>
    public void ResetDynamicViewport()
    {
        for (var i = 0; i < MailDataList.Count; i++)
            _OnUpdateDynamicViewport.Raise(i);
    }

    /// <summary>Pinned ones first, then the newest.</summary>
    public void ReOrderMailList() =>
        MailDataList = [.. MailDataList.OrderByDescending(static mail => mail.isTop).ThenByDescending(static mail => mail.publishDate)];

    public void ReloadItmes(bool resetPos)
    {
        RefreshMailBoard();
        (resetPos ? _OnReloadItmesBoard : _OnReloadItmesBoardWithOldPos).Raise();
    }

    public void RefreshMailBoard()
    {
        // Raised before any place is told, and also for an empty list, where nothing follows it.
        _OnStartResetBoraed.Raise();
        for (var i = 0; i < MailDataList.Count; i++)
            _OnResetBoard.Raise(i);
    }

    public void UpdateMailRemoveData(string mailId)
    {
        // The letters behind the removed one move up, so their rows must be filled anew. An
        // unknown id removes nothing but still reloads.
        MailDataList.RemoveAll(mail => mail.id == mailId);
        ReloadItmes(true);
    }

    public void UpdateButtonTypeToDelete(string mailId)
    {
        if (Find(mailId) is { } mail)
            (mail.listButton, mail.detailButton) = ("view", "delete");
        // Reloads with the old position, since no letter has changed its place.
        ReloadItmes(false);
    }

    /// <summary>
    /// Changes the data only and raises nothing; what is on screen follows at the next refresh.
    /// </summary>
    public void UpdateButtonTypeToJoined(string mailId) => Find(mailId)?.detailButton = "joined";

    public void SetIsReadInClient(string mailId) => Find(mailId)?.isRead = true;

    public void SetIsReadInClient(int index)
    {
        if (index < MailDataList.Count)
            MailDataList[index].isRead = true;
    }

    /// <summary>
    /// Only tells the listeners; isRead is not set here.
    /// </summary>
    public void DoSendServerRead(int index)
    {
        if (index < MailDataList.Count)
            _OnSendRead.Raise(MailDataList[index].id);
    }

    /// <summary>
    /// An unknown letter counts as read, which keeps MailViewRequest from asking the server about
    /// it.
    /// </summary>
    public bool CheckMailIsRead(string mailId) => Find(mailId)?.isRead ?? true;

    public static void OpenURL(string url)
    {
        if (url.Length > 0)
            PageReader.Open(url);
    }

    /// <summary>
    /// Gives the first letter with that id, or null, which callers take as a letter that has gone.
    /// </summary>
    public MailData? Find(string mailId) => MailDataList.Find(mail => mail.id == mailId);
}
