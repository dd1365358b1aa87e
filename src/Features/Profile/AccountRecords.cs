/*
 * Fetches the player's histories of purchases and of diamonds and feeds them to rows on the
 * screen. Each request raises OnStart, asks the server, refills its list in RecordProxy, and then
 * raises OnCount and OnEnd. Rows are not handed their records: GetDate takes an index into that
 * shared list, and SetItem raises one event for each text. A row therefore has to be filled after
 * OnCount, and filled again when a later answer has replaced the list.
 */
using System.Globalization;

/// <summary>A purchase as the player's history tells of it.</summary>
/// <param name="Currency">Empty where the server doesn't say it.</param>
public readonly record struct DepositRecordData(
    string osType,
    string DromelTradeSeq,
    int Price,
    double Gold,
    long Time,
    string Currency = ""
);

/// <summary>A gain or a use of diamonds. Of the two amounts one is "0".</summary>
public readonly record struct DiamondRecordData(string Detail, string Get, string Spend, string Total, string Time);

/// <summary>Asks for what the player has bought.</summary>
public sealed class DepositRecordRequest : Component
{
    /// <summary>For developers: shows purchases that nobody has made.</summary>
    public bool useFakeData;

    public required RpcRequester RpcRequester { get; init; }

    public readonly SceneEvent OnStart = new(),
        OnEnd = new();
    public readonly IntEvent OnCount = new();

    /// <summary>
    /// Made at first use, since RpcRequester is not yet set when field initializers run, and then
    /// kept for later questions.
    /// </summary>
    Ask Log => field ??= new(RpcRequester, "/api/player/paymentLog", "GET") { Refusing = Refusing.InPassing };

    public void VipInfoUpdate()
    {
        OnStart.Raise();
        // This way asks no server, and all three events have been raised before the method
        // returns.
        if (useFakeData)
        {
            SetFakeData();
            Tell();
            return;
        }

        Log.Send(answered: reply =>
        {
            // Cleared only once the answer is here, so the former purchases stay readable while it
            // is awaited. Without this the new ones would be added behind them.
            RecordProxy.Instance.ClearDepositData();
            foreach (var one in reply.Maps("data"))
                RecordProxy.Instance.AddDepositRecord(one);
            Tell();
        });
    }

    public static void SetFakeData()
    {
        RecordProxy.Instance.ClearDepositData();
        // Gives two "google" and two "ios" purchases: the first is TEST-1 with price 5 and gold
        // 500, the last TEST-4 with price 20 and gold 2000.
        for (var i = 0; i < 4; i++)
            RecordProxy.Instance.AddDepositData(
                new(i < 2 ? "google" : "ios", $"TEST-{i + 1}", 5 * (i + 1), 500 * (i + 1), UTC.GetUtcTimeStamp())
            );
    }

    /// <summary>
    /// The list must be complete before this is called, because listeners to OnCount may read it by
    /// index at once.
    /// </summary>
    void Tell()
    {
        OnCount.Raise(RecordProxy.Instance.DepositDatas.Count);
        OnEnd.Raise();
    }
}

/// <summary>Asks what has become of the player's diamonds.</summary>
public sealed class DiamondRecordRequest : Component
{
    public required RpcRequester RpcRequester { get; init; }

    public readonly SceneEvent OnStart = new(),
        OnEnd = new();
    public readonly IntEvent OnCount = new();

    Ask Log => field ??= new(RpcRequester, "/api/diamond/log", "GET") { Refusing = Refusing.InPassing, IsRenewed = true };

    /// <summary>
    /// The index goes to the server as "nextId". Each answer replaces the list and does not extend
    /// it.
    /// </summary>
    public void GemInfoUpdate(int index)
    {
        OnStart.Raise();
        Log.Send(new() { ["nextId"] = index }, reply =>
        {
            var records = RecordProxy.Instance;
            records.ClearDiamonData();
            foreach (var one in reply.Maps("data"))
                records.AddDiamondRecord(one);
            // Counts what was kept, not what was sent: AddDiamondRecord drops the oldest entry at
            // recordDataLimit, so with its default of 100 a reply of 120 entries leaves the last
            // 100.
            OnCount.Raise(records.DiamondDatas.Count);
            OnEnd.Raise();
        });
    }
}

public sealed class DepositRecordBoardItem : Component
{
    public readonly StringEvent OnPlatformTex = new(),
        OnTradeSerialText = new(),
        OnMoneyText = new(),
        OnTradeCountText = new(),
        OnTimeText = new();

    /// <summary>Stays silent: the price names its money.</summary>
    public readonly SpriteEvent OnMoneyTypeImg = new();

    /// <summary>
    /// Counts from zero. An index past the end raises nothing, so the row keeps its former texts.
    /// </summary>
    public void GetDate(int index)
    {
        if (index < RecordProxy.Instance.DepositDatas.Count)
            SetItem(RecordProxy.Instance.DepositDatas[index]);
    }

    public void SetItem(DepositRecordData record)
    {
        OnPlatformTex.Raise(record.osType);
        OnTradeSerialText.Raise(record.DromelTradeSeq);
        OnMoneyText.Raise($"{record.Currency} {record.Price}");
        OnTradeCountText.Raise(record.Gold.ToString(CultureInfo.InvariantCulture));
        OnTimeText.Raise(UTC.GetDate(record.Time, RecordProxy.DateFormat));
    }
}

public sealed class DiamondRecordBoardItem : Component
{
    public readonly StringEvent OnDetailText = new(),
        OnGetText = new(),
        OnSpendText = new(),
        OnTotalText = new(),
        OnTimeText = new();
    public readonly BoolEvent OnGetShowText = new(),
        OnSpendShowText = new();

    public void GetDate(int index)
    {
        if (index < RecordProxy.Instance.DiamondDatas.Count)
            SetItem(RecordProxy.Instance.DiamondDatas[index]);
    }

    public void SetItem(DiamondRecordData record)
    {
        OnDetailText.Raise(record.Detail);
        OnGetText.Raise(record.Get);
        // A gain of 50 arrives as "50" and "0", so only the gain is shown. Where the entry had no
        // value or an unknown action both amounts are empty, not "0", and both events say true.
        OnGetShowText.Raise(record.Get != "0");
        OnSpendText.Raise(record.Spend);
        OnSpendShowText.Raise(record.Spend != "0");
        OnTotalText.Raise(record.Total);
        OnTimeText.Raise(record.Time);
    }
}
