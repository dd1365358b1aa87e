/// <summary>
/// Holds the contents of the older mailbox and the answers to taking a gift, as plain data without
/// requests of its own. MailBoxProxy turns each entry of a reply into a message or a banner through
/// the static Read methods, keeps them in one MailBoxListResponse and raises that through the
/// events at the end. InOrder then merges both kinds into the one column that is shown. Some enum
/// values are also numbers in the data, so their order must not change.
/// </summary>
public enum eMailMainType
{
    eMailMainTypeBanner,
    eMailMainTypeMsg,
}

/// <summary>What a message is: news, a gift of the house, or one that a player shares.</summary>
public enum eMailMsgType
{
    /// <summary>
    /// The position is the number that MailMsg.class1 carries: 0 for news, 1 for a gift of the
    /// house, 2 for a shared one. A new kind put in between would shift those after it.
    /// </summary>
    eMailMsgTypeAnnouncement,
    eMailTypeMsgGift,
    eMailTypeMsgShare,
    eMailTypeMsgNone,
}

/// <summary>What its button does.</summary>
public enum eMailClickState
{
    eMailClickStateMsgAnnouncement,
    eMailClickTypeMsgOfficialGift,
    eMailClickTypeMsgShareGift,
    eMailClickTypeNone,
}

/// <summary>What lies in it.</summary>
public enum eMailGiftType
{
    eMailGiftTypeWithChip,
    eMailGiftTypeWithTicket,
    eMailGiftTypeWithChipTicket,
    eMailGiftTypeWithNothing,
    eMailGiftTypeWithNone,
}

public enum eMailBannerClickState
{
    /// <summary>
    /// MailBanner.click carries these numbers as text, "3" for a place in the game. BannerUIControl
    /// lists its ways in the same order.
    /// </summary>
    eBannerClickStateBuy,
    eBannerClickStateWebView,
    eBannerClickStateBrowser,
    eBannerClickStateAppOpen,
    eBannerClickTypeNone,
}

/// <summary>Something in the box, ordered by its date.</summary>
public abstract class MailBase
{
    /// <summary>
    /// InOrder compares it as text, so it needs a form with the year first and fixed widths for
    /// text order to be date order.
    /// </summary>
    public string creDate = "",
        id = "";

    public abstract eMailMainType mainType { get; }
}

/// <summary>The player who shares a gift.</summary>
public sealed class UserFrom
{
    public string mxid = "",
        nickname = "",
        pic = "";
}

public sealed class MailMsg : MailBase
{
    /// <summary>
    /// The number of an eMailMsgType.
    /// </summary>
    public int class1;
    public string refId = "",
        publishDate = "",
        eDate = "";
    /// <summary>
    /// Read takes every text but "0" as pinned.
    /// </summary>
    public bool isTop;
    public UserFrom? from;
    public string title = "",
        body = "",
        pic = "";
    public GoData? go;
    public double chip;
    public float ticket;

    public override eMailMainType mainType => eMailMainType.eMailMainTypeMsg;

    public static MailMsg Read(Dictionary<string, object?> told)
    {
        // The publishing date is read beforehand because it serves twice: it also stands in for an
        // empty creDate, which would otherwise sort the message behind all dated ones.
        var (from, go, holds, published) = (told.Map("from"), told.Map("go"), told.Map("collect"), told.Text("publishDate"));
        // A missing sender or destination stays null, so that a reader can tell it from an empty
        // one. Chips are rounded down, 250.9 to 250, and what the message doesn't hold counts as
        // 0.
        return new()
        {
            id = told.Text("id"),
            refId = told.Text("refId"),
            class1 = told.Int("class1"),
            publishDate = published,
            creDate = told.Text("creDate") is { Length: > 0 } made ? made : published,
            eDate = told.Text("eDate"),
            isTop = told.Text("isTop") != "0",
            title = told.Text("title"),
            body = told.Text("body"),
            pic = told.Text("pic"),
            go = go is null ? null : new() { url = go.Text("url"), path = go.Text("path") },
            from = from is null
                ? null
                : new()
                {
                    mxid = from.Text("mxid"),
                    nickname = from.Text("nickname"),
                    pic = from.Text("pic"),
                },
            chip = holds.Has("chip") ? Math.Floor(holds.Number("chip")) : 0,
            ticket = holds.Has("ticket") ? (float)holds.Number("ticket") : 0,
        };
    }
}

/// <summary>One store's offer on a banner.</summary>
public sealed class Buy
{
    /// <summary>
    /// Kept as text, as told. Whoever needs a number parses it, as BannerUIControl does with chip.
    /// </summary>
    public string productId = "",
        currency = "",
        price = "",
        priceReport = "",
        pCoin = "",
        vipPoint = "",
        chip = "",
        ticket = "";

    /// <summary>
    /// The map may be null when one store has no offer. The banner still gets an entry for it,
    /// which keeps the stores' places fixed.
    /// </summary>
    public static Buy Read(Dictionary<string, object?>? told)
    {
        // "coins_100_a" becomes "coins_100". A text without an underscore, or with its only one at
        // the very start, stays whole, so that the cut never leaves an empty product.
        var product = told.Text("productId");
        return new()
        {
            // What stands behind the last line tells the stores' offers apart.
            productId = product.LastIndexOf('_') is > 0 and var end ? product[..end] : product,
            currency = told.Text("currency"),
            price = told.Text("price"),
            priceReport = told.Text("priceReport"),
            pCoin = told.Text("pCoin"),
            vipPoint = told.Text("vipPoint"),
            chip = told.Text("chip"),
            ticket = told.Text("ticket"),
        };
    }
}

/// <summary>A picture that leads somewhere.</summary>
public sealed class MailBanner : MailBase
{
    public string refId = "",
        pic = "",
        url = "",
        goUrl = "",
        goPath = "",
        path = "";

    /// <summary>The number of a <see cref="eMailBannerClickState"/>.</summary>
    public string click = "";

    /// <summary>One for each store: two, or none.</summary>
    public Buy[] buy = [];

    public override eMailMainType mainType => eMailMainType.eMailMainTypeBanner;

    /// <summary>
    /// Worked out from click at each call. "1" gives the web view; "" can't be parsed and "7" has
    /// no member, so both give None. IsDefined is needed because the cast alone would accept 7.
    /// </summary>
    public eMailBannerClickState MailClickTypeState =>
        int.TryParse(click, out var number) && Enum.IsDefined((eMailBannerClickState)number)
            ? (eMailBannerClickState)number
            : eMailBannerClickState.eBannerClickTypeNone;

    /// <summary>
    /// The offers are put in the order google, apple, and BannerUIControl sells the first. Without
    /// a "buy" map the array is empty, not null.
    /// </summary>
    public static MailBanner Read(Dictionary<string, object?> told) =>
        new()
        {
            id = told.Text("id"),
            refId = told.Text("id"),
            pic = told.Text("pic"),
            url = told.Text("url"),
            goUrl = told.Text("goUrl"),
            goPath = told.Text("goPath"),
            path = told.Text("path"),
            creDate = told.Text("creDate"),
            click = told.Text("click"),
            buy = told.Map("buy") is { } offers ? [Buy.Read(offers.Map("google")), Buy.Read(offers.Map("apple"))] : [],
        };
}

public sealed class MailBoxListResponse
{
    public MailBoxIDResponse _id = new();
    /// <summary>
    /// Null until a reply has brought messages. A later reply without them leaves the old ones,
    /// since MailBoxProxy.Request replaces only the part that it finds.
    /// </summary>
    public MailMsg[]? _msg;
    public MailBanner[]? _banner;

    /// <summary>
    /// Null and an empty array count alike, and both kinds must be missing.
    /// </summary>
    public bool IsEmpty => _msg is null or [] && _banner is null or [];

    /// <summary>In the order in which they are seen: what is pinned, then all else, the newest first.</summary>
    public IEnumerable<MailBase> InOrder()
    {
        // The arrays are picked up at the call, so a message that RemoveMail takes out later is
        // still in a sequence returned before.
        var (messages, banners) = (_msg ?? [], _banner ?? []);
        // In the trial box the pinned gift comes first although it is the oldest, then the
        // question banner, the news and the shared win. Banners are never pinned, and one without
        // a picture is left out. Entries with equal dates keep their places, messages before
        // banners.
        return messages
            .Where(static message => message.isTop)
            .OrderByDescending(static message => message.creDate, StringComparer.Ordinal)
            .Concat(
                messages
                    .Where(static message => !message.isTop)
                    .Concat<MailBase>(banners.Where(static banner => banner.pic.Length > 0))
                    .OrderByDescending(static one => one.creDate, StringComparer.Ordinal)
            );
    }
}

/// <summary>Whose box, and which message of it.</summary>
public sealed class MailBoxIDResponse
{
    /// <summary>
    /// For a taken gift MailBoxProxy.Tell fills in only id; the other two stay empty.
    /// </summary>
    public string dxid = "",
        mxid = "",
        id = "";
}

/// <summary>A message was opened, or could not be.</summary>
public sealed class MailBoxCollectResponse
{
    public MailBoxIDResponse id = new();
    public string refId = "";
    /// <summary>
    /// Tell sets this one and leaves errorData null, so check for null before reading either.
    /// </summary>
    public MailBoxCollectResultResponse? resultData;
    public MailBoxCollectErrorResponse? errorData;
}

/// <summary>What the player has by now, and what came out of the message.</summary>
public sealed class MailBoxCollectResultResponse
{
    /// <summary>
    /// A trial player with 1000 chips who takes a gift of 500 gets a chipTotal of 1500 and a chip
    /// of 500. Outside a trial, a total of 0 raises no chip or ticket event in Tell.
    /// </summary>
    public double chipTotal;
    public float ticketTotal;
    public double chip;
    public float ticket;
}

public sealed class MailBoxCollectErrorResponse
{
    public int ErrorID;
    public string ErrorMessage = "";
}

public class MailMsgResponseEvent : SceneEvent<MailMsg>;

/// <summary>
/// BannerUIControl raises it with each new banner, and the words on the row follow it.
/// </summary>
public class MailBannerResponseEvent : SceneEvent<MailBanner>;

public class BannerClickEvent : SceneEvent<MailBanner>;

public class MailButtonEvent : SceneEvent<eMailClickState>;

/// <summary>
/// Carries the whole box, even when the reply replaced only one part of it.
/// </summary>
public class MailDataResponseEvent : SceneEvent<MailBoxListResponse>;

/// <summary>
/// Raised before the events that move chips and tickets, so its listeners run first.
/// </summary>
public class MailDataCollectResponseEvent : SceneEvent<MailBoxCollectResponse>;
