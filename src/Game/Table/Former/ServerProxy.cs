/*
 * Walks a developer through the older platform's requests, from registering the device to entering
 * and leaving a table, and tells the outcome through events. The order matters: DeviceReg stores
 * the first key in Token, and the later steps, sign-in or registration, lobby and table, send what
 * is stored there. Most answers replace that key in turn. Answers come through Ask, which shows
 * them with the tokens masked before a step's own callback reads them. Key, table and game address
 * live in RoomDataParameter, which the table's scene shares.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

/// <summary>For developers: goes straight to an older table, without gate and lobby.</summary>
public sealed partial class ServerProxy : FormClient<ServerProxy>
{
    const int FirstGame = 9001;

    /// <summary>Of the platform, with its last slash; and where its pictures lie.</summary>
    public string url = "",
        captchaUrl = "";

    public readonly RoomDataParameter RoomDataParameter = World.Of<RoomDataParameter>();

    /// <summary>With the scene of the table that was entered.</summary>
    public readonly StringEvent _OnTableEntry = new();

    public readonly SceneEvent _OnLobbyLogin = new(),
        _OnLogin = new();

    /// <summary>What came back, without its tokens.</summary>
    public readonly StringEvent _onMessage = new();

    public readonly StringEvent _onRoomMessage = new();
    public readonly SpriteEvent _onCaptcha = new();

    /// <summary>
    /// Belongs to the picture that CaptchaGet asked for last. RegisterCreate sends it with the
    /// typed code, so CaptchaGet has to come first.
    /// </summary>
    string imageToken = "";

    public string Account { get; set; } = "";

    public string Password { get; set; } = "";

    public string CaptchaCode { get; set; } = "";

    /// <summary>Written as a place in a list.</summary>
    public int GameId
    {
        get => RoomDataParameter.GameId;
        // Writing 1 stores 9002, and reading gives 9002 back, not 1.
        set => RoomDataParameter.GameId = value + FirstGame;
    }

    public int RoomId
    {
        get => RoomDataParameter.Room;
        set => RoomDataParameter.Room = value;
    }

    public int NumberId
    {
        get => RoomDataParameter.Number;
        // Counts from 0 when written and from 1 when read: writing 0 stores table number 1.
        set => RoomDataParameter.Number = value + 1;
    }

    string Token
    {
        get => RoomDataParameter.Token;
        set => RoomDataParameter.Token = value;
    }

    /// <summary>
    /// Built anew at each call, so TableExit names the table that the server assigned in
    /// TableEntry, even where another was asked for.
    /// </summary>
    Dictionary<string, string> Place =>
        new()
        {
            ["gameId"] = Text(GameId),
            ["room"] = Text(RoomId),
            ["tableNumber"] = Text(NumberId),
        };

    public void DeviceReg()
    {
        var request = Form(
            url,
            "device/reg",
            "",
            new()
            {
                ["countryCode"] = "TW",
                ["langOriginal"] = $"{LanguageDec.OfCulture(World.Device.Culture)}",
                ["countryCodeFrom"] = "reverse",
                ["deviceUniqueIdentifier"] = DeviceId.Value,
            }
        );
        _onMessage.Raise($"DeviceReg{request.Url}");
        // The prefix is stored along with the key, so Token already holds both.
        Ask(request, (reply, _) => Token = $"Bearer {reply.Text("zelkToken")}");
    }

    public void AuthLogin() =>
        Ask(
            Form(
                url,
                "auth/login",
                Token,
                new()
                {
                    ["a"] = Account,
                    ["p"] = Password,
                    ["type"] = "zelk",
                }
            ),
            (reply, _) =>
            {
                // Who is refused keeps his key, and can try again.
                if (!reply.Has("zelkToken"))
                    return;
                Token = $"Bearer {reply.Text("zelkToken")}";
                _OnLogin.Raise();
            },
            tellsFailure: false
        );

    public void AuthRefreshe() => Ask(Form(url, "auth/refresh", ""), static (_, _) => { });

    public void LobbyLogin() => Ask(Form(url, "lobby/login", Token), (reply, transfer) =>
        {
            _onRoomMessage.Raise(reply.Text("onlineStatus"));
            // Replaced before the event, so a listener that goes straight on to TableEntry sends
            // the new key.
            Token = TokenIn(transfer, "zelkToken");
            if (reply.Text("code") == "200")
                _OnLobbyLogin.Raise();
        });

    public void TableEntry() => Ask(Form(url, "table/entry", Token, Place), (reply, transfer) =>
        {
            // Written straight into RoomDataParameter, because these are the server's own numbers
            // and the setters of GameId and NumberId would add 9001 and 1 to them. Without a table
            // in the answer the numbers asked for stay.
            if (reply.Map("table") is { } table)
                (RoomDataParameter.GameId, RoomDataParameter.Room, RoomDataParameter.Number) = (
                    table.Int("gameId"),
                    table.Int("room"),
                    table.Int("number")
                );
            RoomDataParameter.GameUrl = reply.Text("gameEndPoint");
            Token = TokenIn(transfer, "zelkToken");
            // Comes last, when address and key are stored, since a listener may change the scene
            // at once. The server's number chooses the scene: 9002 gives RouletteScene, and a
            // number not listed, such as 9001, gives Persimol.
            _OnTableEntry.Raise(
                GameId switch
                {
                    9002 => "RouletteScene",
                    9003 => "VantrossaScene",
                    9004 => "Baccarat",
                    _ => "Persimol",
                }
            );
        });

    public void TableExit() => Ask(Form(url, "table/exit", Token, Place), (_, transfer) => Token = TokenIn(transfer, "zelkToken"));

    public void RegisterCreate() =>
        Ask(
            Form(
                url,
                "register/create",
                Token,
                new()
                {
                    ["a"] = Account,
                    ["p"] = Password,
                    ["captchaCode"] = CaptchaCode,
                    ["captchaToken"] = imageToken,
                }
            ),
            (_, transfer) => Token = TokenIn(transfer, "zelkToken")
        );

    public void CaptchaGet() => Ask(Form(url, "captcha/get", Token) with { Method = "GET", Form = null }, (reply, _) =>
        {
            imageToken = reply.Text("imgToken");
            // Goes past Ask, because this answer is a picture and not text to be shown and read.
            Send(new HttpRequest(captchaUrl + reply.Text("imgUrl")), transfer =>
            {
                if (transfer.Error.Length > 0)
                    Debug.LogError(transfer.Error);
                else if (Sprite.Decode(transfer.Bytes) is { } picture)
                    _onCaptcha.Raise(picture);
            });
        });

    static string Text(int value) => value.ToString(CultureInfo.InvariantCulture);

    void Ask(HttpRequest request, Action<Dictionary<string, object?>, HttpTransfer> take, bool tellsFailure = true) =>
        Send(request, transfer =>
        {
            if (transfer.Status == Answered)
            {
                // Only the shown text is masked; the callback reads the untouched answer
                // afterwards.
                _onMessage.Raise(Tokens().Replace(Encoding.UTF8.GetString(transfer.Bytes), "***"));
                take(Read(transfer), transfer);
            }
            else if (tellsFailure && transfer.Error.Length > 0)
                _onMessage.Raise(transfer.Error);
        });

    /// <summary>
    /// Matches just the value, since the name and opening quote are only looked back at:
    /// "zelkToken":"abc" is shown as "zelkToken":"***". The name has to end in Token, with a
    /// capital T.
    /// </summary>
    [GeneratedRegex("""(?<="\w*Token"\s*:\s*")[^"]*""")]
    private static partial Regex Tokens();
}
