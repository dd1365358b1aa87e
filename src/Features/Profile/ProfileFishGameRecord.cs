/*
 * Fetches the player's stays at the fish machines and shows them row by row. OpenProfileGameRecord
 * asks the server, and the answer goes through SetRecordData into an array in PlayerProxy before
 * the count and the opening are told. Rows then read that shared array by index in GetDate, and
 * SetItem turns one stay into texts. While a question is out, the loading panel follows the
 * waiting state of the request.
 */
using System.Globalization;

/// <summary>The player's last times at the fish machines, as the server remembers them.</summary>
public sealed class ProfileFishGameRecord : Component
{
    public required RpcRequester RpcRequester { get; init; }

    /// <summary>Seen while the answer is awaited.</summary>
    public SceneObject? LoadingPanel;

    public readonly IntEvent _OnCount = new();
    public readonly SceneEvent _OnOpen = new(),
        _OnClose = new();

    /// <summary>The last question has been answered.</summary>
    public bool IsGetAPIDone { get; private set; }

    Ask Log => field ??= new(RpcRequester, "/api/fishTable/gameLog", "GET") { Refusing = Refusing.InPassing };

    public void OpenProfileGameRecord()
    {
        IsGetAPIDone = false;
        var isSent = Log.Send(answered: reply =>
        {
            // The records are stored before the events, since listeners to the count may ask for
            // rows at once.
            SetRecordData(reply);
            IsGetAPIDone = true;
            _OnCount.Raise(PlayerProxy.Instance.FishGameRecordDatas.Length);
            _OnOpen.Raise();
        });
        // Send tells whether the question went out. If it didn't, only this line is logged, and
        // this call brings no events.
        if (!isSent)
            Debug.Log("[ProfileFishGameRecord] GetAPI Coroutine != null");
    }

    /// <summary>
    /// Replaces the whole array, so indexes from an earlier answer no longer hold. Casting the
    /// totals to long drops any fraction: 12.9 becomes 12. A stay without a time gets an empty
    /// text, not the date of a zero timestamp.
    /// </summary>
    public void SetRecordData(Dictionary<string, object?> reply) =>
        PlayerProxy.Instance.FishGameRecordDatas = [
            .. reply
                .Maps("data")
                .Select(static stay => new FishGameRecordData
                {
                    GameName = stay.Text("game"),
                    Mac = stay.Text("mac"),
                    TotalFire = stay.Int("totalFire", 0),
                    TotalBet = (long)stay.Number("totalBet", 0),
                    SpecId = stay.Text("specId"),
                    TotalWin = (long)stay.Number("totalWin", 0),
                    Time = stay.Has("time") ? UTC.GetDate(stay.Long("time"), RecordProxy.DateFormat) : "",
                }),
        ];

    /// <summary>For developers: a reply of theirs.</summary>
    public string testStr = "{}";

    /// <summary>
    /// Stores the records without raising any event. Where ReadMap gives null, an empty map is used
    /// instead.
    /// </summary>
    public void Test() => SetRecordData(JsonText.ReadMap(testStr) ?? []);

    public void Close() => _OnClose.Raise();

    /// <summary>
    /// Touching Log here creates it, so the panel is bound before the first question. LoadingPanel
    /// is read anew at each change and may be set later or left null.
    /// </summary>
    protected override void Created() => Log.OnWait.To(this, static (record, isWaiting) =>
        {
            if (record.LoadingPanel is { } panel)
                panel.Active = isWaiting;
        });
}

/// <summary>A row of it: one stay.</summary>
public sealed class FishMachineRecordBoardItem : Component
{
    public FishGameRecordData fishGameRecordDataItemDate;

    public readonly StringEvent OnGameNameText = new(),
        OnRoomInfoText = new(),
        OnBulletText = new(),
        OnBetText = new(),
        OnSpWeaponText = new(),
        OnWinText = new(),
        OnTimeText = new();

    /// <summary>
    /// Counts from zero; past the end, the row keeps the stay it had.
    /// </summary>
    public void GetDate(int index)
    {
        if (index < PlayerProxy.Instance.FishGameRecordDatas.Length)
            SetItem(PlayerProxy.Instance.FishGameRecordDatas[index]);
    }

    public void SetItem(FishGameRecordData record)
    {
        fishGameRecordDataItemDate = record;
        OnGameNameText.Raise(record.GameName);
        OnRoomInfoText.Raise(record.Mac);
        OnBulletText.Raise(Number(record.TotalFire));
        OnBetText.Raise(Number(record.TotalBet));
        OnSpWeaponText.Raise(record.SpecId);
        OnWinText.Raise(Number(record.TotalWin));
        OnTimeText.Raise(record.Time);
    }

    /// <summary>
    /// A negative amount is left blank, while 0 is written as "0". Thousands are not separated:
    /// 1500 gives "1500".
    /// </summary>
    static string Number(long number) => number < 0 ? "" : number.ToString(CultureInfo.InvariantCulture);
}
