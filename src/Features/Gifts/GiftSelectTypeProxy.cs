/// <summary>A condition for giving by password, and whether it is met.</summary>
public sealed record GiftFastCodePermissions(bool flag = false, string message = "");

/// <summary>
/// Carries the list that comes with error 056.101 from RpcSendFastCode to whoever listens to the
/// permissions event.
/// </summary>
public sealed class GiftFastCodePermissionsInfo
{
    public List<GiftFastCodePermissions> giftFastCodePermissions = [];
}

public class GiftFastCodePermissionsInfoEvent : SceneEvent<GiftFastCodePermissionsInfo>;

/// <summary>
/// How the player proves that it is he who gives: by a code on his phone, or by his own gift password. That one is set with
/// the phone in his hand.
/// </summary>
public sealed class GiftSelectTypeProxy : Component
{
    /// <summary>
    /// Set by the initializer after the field initializers have run, which is why the Ask
    /// properties below are built on first use and not as plain fields.
    /// </summary>
    public required RpcRequester _rpcRequester { get; init; }

    /// <summary>
    /// Raised by Initialize, with the gift whose proof is wanted; GiftSelectType answers it by
    /// opening the choice.
    /// </summary>
    public readonly GiftMessageItemEvent _OnSelectTypeEvent = new();

    /// <summary>A code is on its way; it was right; the password is set; the gift has arrived.</summary>
    public readonly SceneEvent _OnGetPhoneMessageEvent = new(),
        _OnSendCertificationCodeEvent = new(),
        _OnSetFastCodeEvent = new(),
        _OnSendFastCodeEvent = new();

    /// <summary>The player needs a password first, or another way.</summary>
    public readonly SceneEvent _OnApplyForGiftFastCodeEvent = new(),
        _OnGoBackSelectPageEvent = new();

    /// <summary>The gift has ended meanwhile; no code was sent.</summary>
    public readonly SceneEvent OnGone = new(),
        OnNoPhoneMessage = new();

    public readonly GiftFastCodePermissionsInfoEvent _OnGiftFastCodePermissionsInfoEvent = new();

    /// <summary>
    /// State kept between calls: the id of the gift being given, and the phone code the server has
    /// accepted. Initialize sets the first and empties the second; RpcSendCertificationCode fills
    /// the second.
    /// </summary>
    string _uid = "",
        _messageCode = "";

    /// <summary>
    /// Created at the first use and kept in the backing field, so later calls reuse the same Ask.
    /// Refused pairs an error code of this request with the key of the text for it.
    /// </summary>
    Ask AskPhone =>
        field ??= new(_rpcRequester, "/api/gift/password/request")
        {
            Refused = new Dictionary<string, string>
            {
                ["151.001"] = "phonebind0004",
                ["151.002"] = "10045",
                ["056.004"] = "a170",
            },
        };

    Ask AskProof =>
        field ??= new(_rpcRequester, "/api/gift/password/confirm")
        {
            Refused = new Dictionary<string, string>
            {
                ["152.001"] = "11030",
                ["152.002"] = "11030",
                ["152.004"] = "11029",
            },
        };

    /// <summary>
    /// Three different codes lead to the same text key here, so the player can't tell these
    /// refusals apart by their wording.
    /// </summary>
    Ask AskNew =>
        field ??= new(_rpcRequester, "/api/gift/password/setPW")
        {
            Refused = new Dictionary<string, string>
            {
                ["153.001"] = "a170",
                ["153.005"] = "a170",
                ["056.001"] = "a170",
            },
        };

    /// <summary>
    /// Codes missing from this table, 056.101, 056.102, 056.103 and 056.105, are dealt with in
    /// RpcSendFastCode, since they need data from the reply or lead to another window. A new code
    /// belongs in one of the two places.
    /// </summary>
    Ask AskSend =>
        field ??= new(_rpcRequester, "/api/gift/code/confirm")
        {
            Refused = new Dictionary<string, string>
            {
                ["056.001"] = "a120",
                ["056.002"] = "a121",
                ["056.005"] = "a016",
                ["056.100"] = "a122",
                ["056.104"] = "a173",
            },
        };

    /// <summary>
    /// Has to run before RpcSendFastCode, which sends the id stored here. The old phone code is
    /// dropped so that one accepted during an earlier gift isn't sent with a new password. Both
    /// fields are set before the event, so listeners find the proxy ready.
    /// </summary>
    public void Initialize(GiftMessageItem giftMessageItem)
    {
        (_uid, _messageCode) = (giftMessageItem.Id, "");
        _OnSelectTypeEvent.Raise(giftMessageItem);
    }

    /// <summary>
    /// First step towards a new password: on success the player gets a prompt and the event
    /// follows, while a failure raises OnNoPhoneMessage so that the window isn't left waiting for a
    /// code.
    /// </summary>
    public void RpcGetPhoneMessage() =>
        AskPhone.Send(
            [],
            _ =>
            {
                Refusals.Prompt("11009");
                _OnGetPhoneMessageEvent.Raise();
            },
            failed: OnNoPhoneMessage.Raise
        );

    /// <summary>
    /// The code is remembered after the server accepts it, not when it is typed, because
    /// RpcSetFastCode sends it again as proof. A refused code leaves the earlier value in place.
    /// </summary>
    public void RpcSendCertificationCode(string code) => AskProof.Send(new() { ["code"] = code }, _ =>
        {
            _messageCode = code;
            _OnSendCertificationCodeEvent.Raise();
        });

    /// <summary>
    /// Comes after RpcSendCertificationCode: the new password travels together with the code
    /// accepted there. On success GiftSelectType's handler goes back from the setting window to the
    /// password window.
    /// </summary>
    public void RpcSetFastCode(string fastCode) => AskNew.Send(new() { ["password"] = fastCode, ["code"] = _messageCode }, _ =>
        {
            Refusals.Prompt("10047");
            _OnSetFastCodeEvent.Raise();
        });

    /// <summary>
    /// Despite its name, the argument is the gift password, not the phone code, and it goes out
    /// together with the id from Initialize. Success raises the event and then names the receiver
    /// in an alert. A refusal passes through two functions: the first acts on it, the second picks
    /// its text.
    /// </summary>
    public void RpcSendFastCode(string code) =>
        AskSend.Send(
            new() { ["password"] = code, ["id"] = _uid },
            reply =>
            {
                _OnSendFastCodeEvent.Raise();
                WindowManager.Instance.Alert(Wording.Format("a087", reply.Text("nickname"), reply.Text("id")));
            },
            error =>
            {
                // Stands apart from the switch, so a gift that has ended is reported whatever the
                // code, and a code listed below is still handled as well.
                if (GiftRequest.IsGone(error))
                    OnGone.Raise();
                switch (error.Code)
                {
                    case "056.101":
                        // The conditions come as a list in the error data, one entry with a flag
                        // and a message for each, and are passed on in the server's order.
                        _OnGiftFastCodePermissionsInfoEvent.Raise(
                            new()
                            {
                                giftFastCodePermissions =
                                [
                                    .. error
                                        .errorData.Maps("list")
                                        .Select(static one => new GiftFastCodePermissions(one.Flag("flag"), one.Text("message"))),
                                ],
                            }
                        );
                        break;
                    case "056.103":
                        // The event is handed to the alert as its callback, so the move to the
                        // phone proof waits for the player's answer to the alert.
                        WindowManager.Instance.Alert(Wording.Of("a168"), _OnApplyForGiftFastCodeEvent.Raise);
                        break;
                    case "056.105":
                        // Works the same way, but the event leads from the password window back to
                        // the choice, which still holds its gift.
                        WindowManager.Instance.Alert(Wording.Of("a167"), _OnGoBackSelectPageEvent.Raise);
                        break;
                }
            },
            static error =>
                error.Code switch
                {
                    "056.101" or "056.103" or "056.105" => "",
                    "056.102" => Wording.Format("a166", error.errorData.Whole("pwRetryTimes")),
                    _ => null,
                }
        );
}
