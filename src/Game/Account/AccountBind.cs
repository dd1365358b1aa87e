/// <summary>Joins the player's account with others of his, and changes its phone and its password.</summary>
public sealed class AccountBind : Component
{
    static readonly Dictionary<string, string> NotBound = new() { ["016.003"] = "11018", ["016.004"] = "11019" };

    static readonly Dictionary<string, string> NotChanged = new()
    {
        ["126.000"] = "a003",
        ["126.001"] = "a013",
        ["126.002"] = "a011",
        ["126.003"] = "a0121",
        ["126.004"] = "a0122",
    };

    public required RpcRequester RpcRequester { get; init; }

    public readonly SceneEvent OnBindFB = new(),
        OnBindLine = new(),
        OnChangePhone = new(),
        OnChangePW = new();

    /// <summary>With the time from which on the number can be changed again.</summary>
    public readonly LongEvent OnChangePhoneCertification = new();

    /// <summary>
    /// Holds the one run of JoinFacebook, which BindFaceBook starts and CancelFBBind stops.
    /// WaitFBOK and both bind methods look at it.
    /// </summary>
    readonly RoutineSlot _binding;

    /// <summary>
    /// The slot needs this component, which a field initializer can't pass.
    /// </summary>
    public AccountBind() => _binding = new RoutineSlot(this);

    /// <summary>
    /// Made at first use, since RpcRequester is set only after the constructor has run. Facebook
    /// and LINE share this one request.
    /// </summary>
    Ask Bind => field ??= new(RpcRequester, "/api/me/bindAccount") { Refused = NotBound };

    PhoneCode Code => field ??= new(RpcRequester);

    Ask Password => field ??= new(RpcRequester, "/api/player/updatePwd") { Refused = NotChanged };

    /// <summary>The player is on his way through the network's page.</summary>
    public bool WaitFBOK => _binding.IsRunning;

    /// <summary>For developers: as if the network had been joined.</summary>
    public static void TestFBBind() => PlayerProxy.Instance.getIsFacebookConnected = true;

    public void BindFaceBook()
    {
        // Both are checked because the routine ends as soon as it has sent the request, while the
        // reply may still be on its way.
        if (!_binding.IsRunning && !Bind.IsOpen)
            _binding.Start(JoinFacebook());
    }

    public void BindLine()
    {
        if (!_binding.IsRunning)
            Bind.Send(new() { ["type"] = "line", ["token"] = "LINE_TOKEN" }, reply =>
            {
                // Marked before the event, so listeners that look at the player already find him
                // connected.
                PlayerProxy.Instance.GetIsLineConnected = true;
                OnBindLine.Raise();
                WindowManager.Instance.PromptSuccess(reply.Text("message"));
            });
    }

    /// <summary>The player has given up signing in.</summary>
    public void CancelFBBind()
    {
        // Also handed to the Facebook login as its callback. Stopping the routine matters, because
        // it would otherwise go on waiting for a token.
        PlayerProxy.Instance.FBLogOut();
        _binding.Stop();
    }

    public void GetChangePhoneCode(string tel) => Code.SendTo(tel, OnChangePhone.Raise);

    public void ChangePhoneCertification(string code) => Code.Bring(code, reply =>
        {
            // Only a reply that names a number changes it, and both places that hold it change
            // together; otherwise the old one stays.
            if (reply.Text("tel") is { Length: > 0 } tel)
                PlayerProxy.Instance.GetTel = PlayerProxy.Instance.cellPhone = tel;
            // Raised with or without a number in the reply.
            OnChangePhoneCertification.Raise(reply.Long("nextUpdateTelTime"));
        });

    public void ChangePW(string oldP, string newP, string checkNewP) =>
        Password.Send(
            new()
            {
                ["oldP"] = oldP,
                ["newP"] = newP,
                ["checkNewP"] = checkNewP,
            },
            _ =>
            {
                OnChangePW.Raise();
                WindowManager.Instance.PromptSuccess(Wording.Of("11023"));
            }
        );

    IEnumerator<Wait> JoinFacebook()
    {
        if (!FacebookProxy.IsExist())
            yield break;
        // Login must not be called before Facebook is ready, so the routine waits here first.
        yield return Wait.Until(static () => FacebookProxy.Instance.IsInitializeFB());
        FacebookProxy.Instance.Login(CancelFBBind);
        // There is no time limit: the wait ends with a token or with CancelFBBind.
        yield return Wait.Until(static () => FacebookProxy.Instance.Token.Length > 0);
        // If the request fails the player is logged out of Facebook again, so no sign-in is left
        // behind for an account that wasn't joined.
        Bind.Send(
            new() { ["type"] = "fb", ["token"] = FacebookProxy.Instance.Token },
            reply =>
            {
                PlayerProxy.Instance.getIsFacebookConnected = true;
                // A reply without "data" still counts as joined; only the details aren't passed
                // on.
                if (reply.Map("data") is { } data)
                    Tell(data);
                OnBindFB.Raise();
                WindowManager.Instance.PromptSuccess(Wording.Of("a061"));
            },
            failed: static () => PlayerProxy.Instance.FBLogOut()
        );
    }

    static void Tell(Dictionary<string, object?> data)
    {
        var (facebook, player) = (FacebookProxy.Instance, PlayerProxy.Instance);
        // Set before the event is raised, so its listeners already read "link".
        facebook.FBLoginState = "link";
        // Id, name, picture and class1 fall back to the player's own when the reply lacks them;
        // getFbChip and chip have no such fallback.
        facebook.CurrentState.OnEvent.Raise(
            new(
                Known("uid", player.Id),
                Known("nickName", player.Name),
                Known("pic", player.Pic),
                data.Int("class1", player.class1),
                data.Int("getFbChip"),
                data.Number("chip")
            )
        );

        // What isn't told stays as it was.
        string Known(string key, string own) => data.Has(key) ? data.Text(key) : own;
    }
}
