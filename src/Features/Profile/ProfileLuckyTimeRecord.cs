/*
 * Fetches what lucky times have brought the player and turns each record into the texts and
 * picture of a row. ProfileLuckyTimeRecord sends the request, refills Records from the reply and
 * then raises OpenLuckyTimeRecord, upon which a listener can read the list. A LuckyTimeRecordData
 * carries one win to ProfileLuckyTimeRecordText, which copies it into its fields and raises events
 * for whoever draws the row. Its InitialEvent has to come before the others, since a row can be
 * taken again for another record.
 */
using System.Globalization;

/// <summary>What a lucky time has brought, in the server's own words.</summary>
/// <param name="OpenLightColor">Every other row is lighter.</param>
public readonly record struct LuckyTimeRecordData(
    string Name,
    string LuckyId,
    string Ticket,
    string LvPoint,
    string Time,
    bool OpenLightColor
);

/// <summary>The page of what lucky times have brought.</summary>
public sealed class ProfileLuckyTimeRecord : Component
{
    public required RpcRequester RpcRequester { get; init; }

    /// <summary>
    /// _OnRootResize follows OpenLuckyTimeRecord, and only if there are records.
    /// </summary>
    public readonly SceneEvent OpenLuckyTimeRecord = new(),
        CloseLuckyTimeRecord = new(),
        _OnRootResize = new();

    /// <summary>What stands on the page's tab, where that changes its colour.</summary>
    public Label? ButtonText { get; init; }

    /// <summary>
    /// False from the start of a request until its reply stands in Records.
    /// </summary>
    public bool IsGetAPIDone { get; private set; }

    /// <summary>
    /// Counted once per reply, so adding or clearing records by hand does not change it.
    /// </summary>
    public int dataCount { get; private set; }

    /// <summary>Of the next row.</summary>
    public bool OpenLightColor { get; private set; }

    /// <summary>
    /// The same list is cleared and refilled by each reply, so whoever wants to keep the rows needs
    /// a copy.
    /// </summary>
    public List<LuckyTimeRecordData> Records { get; } = [];

    Ask Log => field ??= new(RpcRequester, "profile.getLuckyTimeRecord") { Refusing = Refusing.InPassing };

    public void OpenProfileLuckyTimeRecord() => GetLuckyGameTimeRecordAPI();

    public void GetLuckyGameTimeRecordAPI()
    {
        IsGetAPIDone = false;
        Log.Send(answered: reply =>
        {
            // Clearing here and not before sending keeps the former records until the reply is
            // there. Without it, a second opening would add the rows again.
            DestroyLuckyGameRecord();
            foreach (var win in reply.Maps("data"))
            {
                SetLuckyGameRecordValue(
                    win.Text("name"),
                    win.Text("luckyId"),
                    win.Text("ticket"),
                    win.Text("lvPoint"),
                    win.Text("time"),
                    OpenLightColor
                );
                // In the first reply three wins get false, true, false.
                OpenLightColor = !OpenLightColor;
            }

            dataCount = Records.Count;
            IsGetAPIDone = true;
            // Comes after the list, the count and IsGetAPIDone are set, as listeners read them at
            // once.
            OpenLuckyTimeRecord.Raise();
            if (dataCount > 0)
                _OnRootResize.Raise();
            TabText.Show(ButtonText, isOpen: true);
        });
    }

    public void SetLuckyGameRecordValue(string name, string luckyId, string ticket, string lvPoint, string time, bool value) =>
        Records.Add(new(name, luckyId, ticket, lvPoint, time, value));

    public void DestroyLuckyGameRecord() => Records.Clear();

    public void CloseProfileLuckyTimeRecord()
    {
        CloseLuckyTimeRecord.Raise();
        TabText.Show(ButtonText, isOpen: false);
    }

    /// <summary>
    /// Hiding the page counts as closing it, so the close event and the tab's colour need no call
    /// of their own.
    /// </summary>
    protected override void Hidden() => CloseProfileLuckyTimeRecord();
}

/// <summary>A row of it: one prize.</summary>
public sealed class ProfileLuckyTimeRecordText : Component
{
    static readonly SkiaSharp.SKColor Diamonds = new(93, 233, 32),
        Experience = new(0, 251, 189);

    /// <summary>
    /// The names must be keys of the SpriteParameter in use. A type without an entry raises no
    /// picture.
    /// </summary>
    static readonly Dictionary<LuckyTimeType, string> Pictures = new()
    {
        [LuckyTimeType.BigWinTime] = "BigWin",
        [LuckyTimeType.LevelUpTime] = "XP",
        [LuckyTimeType.GoalTime] = "WinToWin",
        [LuckyTimeType.RollingTime] = "BetWin",
    };

    public LuckyTimeParameter LuckyTimeParameter = new();
    public required SpriteParameter SpriteParameter;
    public required Label WinText;

    /// <summary>Lies under the lighter rows.</summary>
    public required Image TextBackColor;

    public readonly StringEvent SetGameNameText = new(),
        SetWinTicketText = new(),
        SetWinExpText = new(),
        SetTimeText = new();
    public readonly SpriteEvent SetLuckyIDSprite = new();

    /// <summary>The row is taken for another record.</summary>
    public readonly SceneEvent InitialEvent = new();

    /// <summary>The row's record, in the server's own words.</summary>
    public string NameText = "",
        LuckyID = "",
        WinTicketText = "",
        WinExpText = "",
        TimeText = "";

    /// <summary>Whether the row is a lighter one.</summary>
    public bool OpenLightColor;

    public void Initial() => InitialEvent.Raise();

    public void SetSpriteParameter(SpriteParameter pictures) => SpriteParameter = pictures;

    /// <summary>
    /// The record is taken apart by position, so the fields must keep the order of its parameters.
    /// Five of them are strings, and a swap would still compile.
    /// </summary>
    public void ShowText(LuckyTimeRecordData record)
    {
        (NameText, LuckyID, WinTicketText, WinExpText, TimeText, OpenLightColor) = record;
        ShowText();
    }

    public void ShowText()
    {
        // Must come first: a record without a picture or an amount raises no event for it, and the
        // former one would stay.
        Initial();
        TextBackColor.Enabled = OpenLightColor;
        SetGameNameText.Raise(NameText);
        var type = Array.Find(LuckyTimeParameter.LuckyTimeSetting, setting => setting.LuckyTimeID == LuckyID).Type;
        if (Pictures.TryGetValue(type, out var picture))
            SetLuckyIDSprite.Raise(SpriteParameter.GetSprite(picture));
        // A level-up shows its experience, any other type its diamonds. A level-up with "50"
        // diamonds and empty experience shows neither.
        if (type != LuckyTimeType.LevelUpTime && WinTicketText.Length > 0)
            Show(SetWinTicketText, WinTicketText, Diamonds);
        else if (type == LuckyTimeType.LevelUpTime && WinExpText.Length > 0)
            Show(SetWinExpText, WinExpText, Experience);
        // Unreadable text leaves time at 0, and the date of 0 is shown.
        _ = long.TryParse(TimeText, CultureInfo.InvariantCulture, out var time);
        // English puts the month first, other languages the year.
        SetTimeText.Raise(UTC.GetDate(time, SystemProxy.Instance.LanguageCode == "en" ? "{0:MM/dd/yy HH:mm:ss}" : "{0:yy/MM/dd HH:mm:ss}"));
    }

    /// <summary>
    /// Both kinds of amount share WinText, so the colour is set anew before the text is told.
    /// </summary>
    void Show(StringEvent told, string amount, SkiaSharp.SKColor color)
    {
        WinText.Style = WinText.Style with { Color = color };
        told.Raise(amount);
    }
}
