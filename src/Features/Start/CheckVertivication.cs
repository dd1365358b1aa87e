/// <summary>Every account call of the start: the device's registration, signing in and out, new accounts and lost ones.</summary>
public sealed partial class CheckVertivication : Component
{
    /// <summary>
    /// Keys of wordings by the server's error code, which ShowLoginError hands to Refusals.Of.
    /// Codes may share a wording: 003.008 and 003.009 both lead to a016.
    /// </summary>
    static readonly Dictionary<string, string> LoginTexts = new()
    {
        ["003.001"] = "a004",
        ["003.002"] = "a006",
        ["003.004"] = "a0061",
        ["003.005"] = "a0041",
        ["003.006"] = "a0041",
        ["003.007"] = "a0062",
        ["003.008"] = "a016",
        ["003.009"] = "a016",
    };

    /// <summary>
    /// Used by CreateAccount alone; its codes begin with 005, so a refused registration is never
    /// looked up in LoginTexts.
    /// </summary>
    static readonly Dictionary<string, string> RegisterTexts = new()
    {
        ["005.001"] = "a015",
        ["005.003"] = "a003",
        ["005.004"] = "a005",
        ["005.005"] = "a014",
        ["005.007"] = "a0161",
        ["005.008"] = "a016",
        ["005.009"] = "a011",
        ["005.010"] = "a090",
        ["005.011"] = "a008",
    };

    static readonly Dictionary<string, string> CaptchaTexts = new()
    {
        ["003.1.005"] = "a175",
        ["003.1.006"] = "a175",
        ["003.1.008"] = "a175",
    };

    /// <summary>
    /// Goes with the Forgot call. The five 127 codes share one wording, while the 007 codes each
    /// have their own.
    /// </summary>
    static readonly Dictionary<string, string> ForgottenTexts = new()
    {
        ["007.002"] = "01023",
        ["007.004"] = "a088",
        ["007.005"] = "a049",
        ["007.006"] = "a048",
        ["007.007"] = "a050",
        ["127.001"] = "a141",
        ["127.002"] = "a141",
        ["127.003"] = "a141",
        ["127.004"] = "a141",
        ["127.005"] = "a141",
    };

    public required RpcRequester _RpcRequester { get; init; }

    /// <summary>
    /// Raised by InitReg when the reply holds no alert, otherwise by UrgentAnnouncementClick once
    /// the alert has been read.
    /// </summary>
    public readonly SceneEvent _OnInitReg = new();
    public readonly SceneEvent _OnLoginSuccess = new();
    /// <summary>
    /// Also ends a failed CreateAccount. It is raised when the alert is answered, not when the
    /// error arrives.
    /// </summary>
    public readonly SceneEvent _OnLoginFail = new();
    /// <summary>
    /// Takes the place of _OnLoginSuccess when the login reply sets needCaptcha; LoginCodeVerify
    /// then raises _OnLoginSuccess.
    /// </summary>
    public readonly SceneEvent _OnLoginCheckCode = new();
    public readonly SceneEvent _OnLogoutSuccess = new();
    public readonly SceneEvent _OnForgetAccountPass = new();
    public readonly SceneEvent _OnReInput = new();
    public readonly SceneEvent _OnCreateAccount = new();
    public readonly SceneEvent _OnCreateAccountSuccess = new();
    public readonly SceneEvent _OnCreateAccountFail = new();
    /// <summary>
    /// Carries the full address of the captcha picture, not its token.
    /// </summary>
    public readonly StringEvent _OnCodeUpdate = new();
    public readonly StringEvent _OnAccouncementMessage = new();
    public readonly StringEvent _OnBoardMessage = new();
    public readonly StringEvent _OnServiceConnect = new();
    public readonly SceneEvent _OnAuthLogin = new();

    /// <summary>The server itself has failed.</summary>
    public readonly SceneEvent _OnAuthLoginFail = new();

    public readonly SceneEvent _OnReceiveForgetMessage = new();

    /// <summary>Nobody has tried to sign in yet.</summary>
    public bool IsInitStart { get; private set; } = true;

    /// <summary>The player has not agreed to the terms yet.</summary>
    public bool isNeedToAgree { get; set; }

    /// <summary>
    /// Goes back to false at each InitReg and becomes true only if that reply holds an
    /// announcement.
    /// </summary>
    public bool IsShowAnnouncement { get; set; }

    static PlayerProxy Player => PlayerProxy.Instance;

    /// <summary>
    /// Built on first use, because _RpcRequester is set only after the field initializers have run,
    /// and then kept for later calls. The other Ask properties work the same way.
    /// </summary>
    Ask Login => field ??= new(_RpcRequester, "/api/auth/login") { Refusing = Refusing.InPlace };

    Ask Picture => field ??= new(_RpcRequester, "/api/captcha/get", "GET") { IsRenewed = true };

    Ask Create => field ??= new(_RpcRequester, "/api/register/create") { Refusing = Refusing.InPlace };

    Ask Verify => field ??= new(_RpcRequester, "/api/auth/captchaVerify") { Refused = CaptchaTexts };

    Ask Forgot => field ??= new(_RpcRequester, "/api/forgot/apply") { Refused = ForgottenTexts };

    /// <summary>
    /// Shared by Logout and AccountLogOut. Each gives its own handler with Send, so what follows
    /// the sign-out is decided there and not here.
    /// </summary>
    Ask Leave => field ??= new(_RpcRequester, "/api/auth/logout");

    static SystemProxy System => SystemProxy.Instance;

    static WindowManager Windows => WindowManager.Instance;

    /// <summary>
    /// Registers the device and must be answered before the start goes on. A lost connection offers
    /// to run the whole method again, while an error from the server leaves only quitting.
    /// </summary>
    public void InitReg()
    {
        IsShowAnnouncement = false;
        // The sign is taken from the whole offset and the parts are made positive, since Hours and
        // Minutes of a negative TimeSpan are both negative. An offset of -3:30 gives "-0330" and
        // 8:00 gives "+0800"; for -0:30 the hours alone would lose the sign.
        var offset = System.UtcOffset;
        _RpcRequester.Request(
            "/api/device/reg",
            new()
            {
                ["countryCode"] = System.CountryCode.Length > 0 ? System.CountryCode : System.Country,
                ["countryCodeFrom"] = System.CountryCodeFrom,
                ["timezone"] = $"{(offset < TimeSpan.Zero ? '-' : '+')}{Math.Abs(offset.Hours):00}{Math.Abs(offset.Minutes):00}",
                ["langOriginal"] = $"{System.Language}",
                ["mobileModel"] = World.Device.Model,
                ["osVersion"] = World.Device.OsVersion,
                ["deviceUniqueIdentifier"] = DeviceId.Value,
            },
            reply =>
            {
                // Comes before the events below, so a listener that sends the next call does so
                // after the new tokens were handed over.
                WebRequesterForToken.StoreTokens(reply);
                if (reply.Map("announcement") is { } news)
                {
                    IsShowAnnouncement = true;
                    _OnAccouncementMessage.Raise(news.Text("message"));
                }

                // An announcement does not hold up the start, but an alert does: without one
                // _OnInitReg is raised here, with one it waits for UrgentAnnouncementClick.
                if (reply.Map("alert") is not { } alert)
                {
                    _OnInitReg.Raise();
                    return;
                }

                _OnBoardMessage.Raise(alert.Text("message"));
                // A missing or blank goUrl shows the message without raising _OnServiceConnect.
                if (alert.Text("goUrl") is var link && !string.IsNullOrWhiteSpace(link))
                    _OnServiceConnect.Raise(link);
            },
            static error => Windows.Alert($"Code: {error.Code} Message:{error.Message}", World.Notices.Quit),
            lost: why => Windows.Alert(why.Message, Wording.Of("b011"), InitReg)
        );
    }

    /// <summary>The urgent message has been read.</summary>
    public void UrgentAnnouncementClick() => _OnInitReg.Raise();

    /// <param name="fastLogin">The player is known already, or signs in without a form.</param>
    public void InitLogin(bool fastLogin)
    {
        // CheckLoginInputInfo has already told the player what is missing, so there is nothing
        // more to say here. A fast login skips the form.
        if (!fastLogin && !CheckLoginInputInfo())
            return;
        IsInitStart = false;
        // Both are read before the request goes out, as they may change before the reply.
        // TakeLogin clears the game token only if it is still this one: with "T1" sent and "T1"
        // found for another uid it is cleared, but a "T2" that came meanwhile is kept.
        var (type, gameToken) = (SharedInformationProxy.Instance.LoginType, System._ZelkGameToken);
        Login.Send(
            LoginBody(type, fastLogin),
            reply => TakeLogin(reply, type, gameToken),
            ShowLoginError,
            lost: why => Windows.Alert(why.Message, () => _OnLoginFail.Raise())
        );
    }

    /// <summary>Looks whether the form for an own account is filled in.</summary>
    public bool CheckLoginInputInfo()
    {
        if (Player is { LoginTmpAccountName.Length: > 0, LoginTmpPassWord.Length: > 0 })
            return true;
        // With both fields empty only the name is asked for.
        Refusals.Prompt(Player.LoginTmpAccountName.Length == 0 ? "a003" : "a005");
        _OnReInput.Raise();
        return false;
    }

    /// <summary>
    /// Fetches a captcha picture and keeps its token in Player.Code, from where Captcha and
    /// CreateAccount send it along with the typed code. The token must belong to the picture on
    /// show, so both come from the same reply.
    /// </summary>
    public void GetVerifyCode() =>
        Picture.Send(answered: reply =>
        {
            var (picture, token) = (reply.Text("imgUrl"), reply.Text("imgToken"));
            // A full web address is passed on as it is; anything else is joined to the server's
            // address first.
            if (RemotePictures.IsWebAddress(picture))
                _OnCodeUpdate.Raise(picture);
            else
                BuildImgUrl(picture, "");
            Player.Code = token;
        });

    /// <summary>Some servers name the picture by its place with them.</summary>
    public void BuildImgUrl(string url, string code) => _OnCodeUpdate.Raise(RpcRequester.Join(RpcRequester.GetUrl(), url) + code);

    /// <summary>
    /// Creates an own account and signs in with it at once. The form has to stay filled until then,
    /// because InitLogin reads the same fields again.
    /// </summary>
    public void CreateAccount()
    {
        if (!CheckCreateAccountInputInfo())
            return;
        // The confirmed password is sent; the check above has made sure that it equals the first
        // one.
        Create.Send(
            new()
            {
                ["a"] = Player.LoginTmpAccountName,
                ["p"] = Player.LoginTmpPassWordConfirm,
                ["captchaCode"] = Player.LoginTmpCode,
                ["captchaToken"] = Player.Code,
            },
            reply =>
            {
                // Taken over only after the server has accepted the name, so a refused one never
                // replaces the name held before.
                Player.AccountName = Player.LoginTmpAccountName;
                _OnCreateAccountSuccess.Raise();
                Windows.Prompt(Wording.Of("a000"));
                CountRegistration(reply.Text("uid"), "ZELK login");
                InitLogin(false);
            },
            error =>
            {
                // Raised at once, while _OnLoginFail waits until the alert is answered. The
                // handler for a lost connection keeps the same order.
                _OnCreateAccountFail.Raise();
                Windows.Alert(Refusals.Of(error, RegisterTexts), () => _OnLoginFail.Raise());
            },
            lost: why =>
            {
                _OnCreateAccountFail.Raise();
                Windows.Alert(why.Message, () => _OnLoginFail.Raise());
            }
        );
    }

    public bool CheckCreateAccountInputInfo()
    {
        // The arms are tried from the top, so the player hears of one thing at a time. With a name
        // and a password but no confirmation the answer is a012, not a013, although the two
        // passwords differ.
        var missing = Player switch
        {
            { LoginTmpAccountName.Length: 0 } => "a007",
            { LoginTmpPassWord.Length: 0 } => "a010",
            { LoginTmpPassWordConfirm.Length: 0 } => "a012",
            _ when Player.LoginTmpPassWord != Player.LoginTmpPassWordConfirm => "a013",
            { LoginTmpCode.Length: 0 } => "a014",
            _ => "",
        };
        if (missing.Length > 0)
            Windows.Alert(Wording.Of(missing));
        return missing.Length == 0;
    }

    /// <summary>Passes the test that a doubtful sign-in asked for.</summary>
    public void LoginCodeVerify() =>
        Verify.Send(
            Captcha(),
            _ =>
            {
                // The sign-in itself was accepted earlier; TakeLogin held back _OnLoginSuccess,
                // and it is made up for here.
                Windows.Prompt(Wording.Of("a176"));
                _OnLoginSuccess.Raise();
            },
            // Each picture is good for one try.
            failed: GetVerifyCode
        );

    public void ForgetAccountPass(string type, string tel) => Forgot.Send(new() { ["type"] = type, ["tel"] = tel }, _ =>
        {
            _OnReceiveForgetMessage.Raise();
            Windows.Alert(Wording.Of("a124"));
        });

    /// <summary>Signs out, and stays here for another way of signing in.</summary>
    public void Logout() =>
        Leave.Send(
            [],
            reply =>
            {
                WebRequesterForToken.StoreTokens(reply);
                // Cleared before the event, so that listeners already find the player signed out.
                Player.AlreadyLogin = false;
                _OnLogoutSuccess.Raise();
            },
            words: static error => $"Code: {error.Code} Message: {error.Message}."
        );

    public void CleanData() => AccountWipe.Run();

    /// <summary>
    /// Builds what the server needs for each kind of login. A type without a case, and "zelk" on a
    /// fast login, sends nothing but the type.
    /// </summary>
    static Dictionary<string, object?> LoginBody(string type, bool fastLogin)
    {
        var body = new Dictionary<string, object?> { ["type"] = type };
        switch (type)
        {
            case "zelk" when !fastLogin:
                (body["a"], body["p"]) = (Player.LoginTmpAccountName, Player.LoginTmpPassWord);
                break;
            case "fb":
                (body["fbToken"], body["fbJwt"]) = (FacebookProxy.Instance.Token, FacebookProxy.Instance.FbJwtAk);
                break;
            case "apple":
                var apple = AppleLoginProxy.Instance;
                (body["appleUser"], body["appleCode"], body["appleToken"]) = (apple.UserId, apple.AuthorizationCode, apple.IdentityToken);
                break;
            // Reads the phone form as it stands now, so number and code must be set in LoginPhone
            // before InitLogin is called.
            case "tel":
                (body["tel"], body["telVerify"]) = (
                    PhoneNumber.Join(LoginPhone.Instance.CountyCode, LoginPhone.Instance.Tel),
                    LoginPhone.Instance.TelVerify
                );
                break;
        }

        return body;
    }

    /// <param name="gameToken">What opened games before.</param>
    void TakeLogin(Dictionary<string, object?> reply, string type, string gameToken)
    {
        var uid = reply.Text("uid");
        // A reply without a uid counts as a failed login. The error made here has none of the
        // codes known below, so it ends in the default case and raises _OnLoginFail.
        if (uid.Length == 0)
        {
            ShowLoginError(new ErrorInfo { Message = Wording.Of("loginAgain") });
            return;
        }

        // This test and the next compare with the last player's UID, so they must stay ahead of
        // ChangeTo(uid). Without a last UID there is no earlier Facebook account to leave.
        if (type == "fb" && SharedInformationProxy.Instance.UID is { Length: > 0 } last && last != uid)
            FacebookProxy.Instance.LeaveAccount();
        // With the last player's token, his purse would pay for this one's games.
        if (SharedInformationProxy.Instance.UID != uid && System._ZelkGameToken == gameToken)
            System._ZelkGameToken = "";
        BootReloadPref.ChangeTo(uid);
        // Listeners run before the tokens, account name and topics of this reply are taken over.
        // What needs those belongs on the event at the end.
        _OnAuthLogin.Raise();
        AppsFlyerProxy.Instance.SetCustomerUserID(uid);
        WebRequesterForToken.StoreTokens(reply);
        // Set when this login has created the account. Every type but "fb" is counted as "ZELK
        // login", phone and Apple included.
        if (reply.Flag("regCreate"))
            CountRegistration(uid, type == "fb" ? "Facebook login" : "ZELK login");
        // Without the key the name held so far stays.
        if (reply.ContainsKey("account"))
            Player.AccountName = reply.Text("account");
        Player.SetTopics(reply);
        // Saved after name and topics are set and before the last event, which may lead out of
        // this scene.
        Player.SaveDataImmediate();
        (reply.Flag("needCaptcha") ? _OnLoginCheckCode : _OnLoginSuccess).Raise();
    }

    /// <summary>
    /// Turns a refused login into a wording and a way on: a choice of two, back to the form, or
    /// _OnLoginFail.
    /// </summary>
    void ShowLoginError(ErrorInfo error)
    {
        // This does not end the method: a 500 also reaches the default case, with its alert and
        // _OnLoginFail.
        if (error.Code == "500")
            _OnAuthLoginFail.Raise();
        // Whoever comes back by phone has typed no code that could be wrong.
        var isUntyped = error.Code is "003.008" or "003.009" && LoginPhone.Instance.TelVerify.Length == 0;
        // With 003.008 and an empty TelVerify the text is loginAgain; with a typed code it is
        // a016.
        var text = isUntyped ? Wording.Of("loginAgain") : Refusals.Of(error, LoginTexts);
        switch (error.Code)
        {
            // One button returns to the form, the other leads to creating an account; for 003.002
            // it leads to the lost password instead.
            case "003.001":
                AskAgain(text, "b009", _OnCreateAccount);
                break;
            case "003.002":
                AskAgain(text, "b010", _OnForgetAccountPass);
                break;
            case "003.007" or "003.008" or "003.009":
                Windows.Alert(text, () => _OnReInput.Raise());
                break;
            default:
                Windows.Alert(text, () => _OnLoginFail.Raise());
                break;
        }
    }

    /// <summary>Back to the form, or on to what else may help.</summary>
    void AskAgain(string text, string other, SceneEvent leadsOn) =>
        Windows.Confirm(text, Wording.Of("b011"), Wording.Of(other), null, _OnReInput.Raise, leadsOn.Raise, leadsOn: true);

    /// <summary>
    /// Player.Code holds a picture's token only after GetVerifyCode has been answered.
    /// </summary>
    static Dictionary<string, object?> Captcha() => new() { ["captchaCode"] = Player.LoginTmpCode, ["captchaToken"] = Player.Code };

    /// <summary>
    /// The uid is set first, so that the event sent next is booked to the new player. After the
    /// event's name the arguments alternate between key and value.
    /// </summary>
    static void CountRegistration(string uid, string way)
    {
        AppsFlyerProxy.Instance.SetCustomerUserID(uid);
        AppsFlyerProxy.Instance.AppFlyerEvent(
            "af_complete_registration",
            "af_complete_registration_type",
            way,
            "af_complete_registration_uid",
            uid
        );
        FacebookProxy.Instance.FBEvent("fb_complete_registration", 0, "REGISTRATION_METHOD", way);
    }
}
