/// <summary>
/// Fetches the links to the terms and turns the player's answer into the event for the way he came.
/// A panel opened for a login asks for the links at once, and agreeing reports the consent to the
/// server before the login goes on, except while an account is being created. A panel opened only
/// for reading is marked as such, and then both buttons raise events of their own and no consent is
/// sent. The mark is looked at when a reply or click arrives, so it has to be set before either.
/// </summary>
public sealed class PolicyWebViewUrl
{
    public string gameRegulations = "";
    public string termOfService = "";
    public string privacyClause = "";
}

/// <summary>The terms: shown to be agreed to before a login goes on, or only to be read.</summary>
public sealed class RulePrivacyPolicy : Component
{
    const string Reading = "checkdata";

    public required RpcRequester _RpcRequester { get; init; }

    public readonly StringEvent _OnReceiveUrl = new(),
        _OnReceiveUrlForInView = new(),
        _OnLoadURL = new();
    public readonly SceneEvent _OnAgreeClickClick = new(),
        _OnCheckDataConfirm = new(),
        _OnCheckDataCancel = new(),
        _OnCancelBasic = new();
    public readonly SceneEvent _OnZelkCreateConfirm = new(),
        _OnZelkLoginConfirm = new(),
        _OnPlayNowLoginConfirm = new(),
        _OnFastLoginConfirm = new();
    public readonly SceneEvent _OnFBLoginConfirm = new(),
        _OnAppleLoginConfirm = new(),
        _OnTelLoginConfirm = new();
    public readonly SceneEvent _OnZelkCreateCancel = new(),
        _OnZelkLoginCancel = new(),
        _OnPlayNowLoginCancel = new(),
        _OnFastLoginCancel = new();
    public readonly SceneEvent _OnFBLoginCancel = new(),
        _OnAppleLoginCancel = new(),
        _OnTelLoginCancel = new();

    /// <summary>
    /// Holds either nothing or Reading. It is not the kind of login: that is LoginType, which is
    /// read afresh from SharedInformationProxy at every use.
    /// </summary>
    string _loginType = "";
    /// <summary>
    /// Its links are empty until a reply brings some. A later reply without links, or a failure,
    /// leaves the earlier ones in place.
    /// </summary>
    PolicyWebViewUrl _policyWebViewUrl = new();

    Ask List => field ??= new(_RpcRequester, "/api/useRegulations/list", "GET");

    Ask Consent => field ??= new(_RpcRequester, "/api/useRegulations/agree");

    /// <summary>
    /// OpenPanel sets this back to false, so a caller that creates an account has to set it after
    /// opening.
    /// </summary>
    public bool IsCreateAccount { get; set; }

    public string LoginType => SharedInformationProxy.Instance.LoginType;

    public void OpenPanel()
    {
        (_loginType, IsCreateAccount) = ("", false);
        GetRulePrivacyPolicy();
    }

    /// <summary>
    /// Sets the mark and fetches nothing; GetRulePrivacyPolicy has to be called for the links.
    /// Calling OpenPanel afterwards would wipe the mark.
    /// </summary>
    public void OpenPanelDirectly() => _loginType = Reading;

    /// <summary>Where the server has none, the player can still agree or go back.</summary>
    public void GetRulePrivacyPolicy() =>
        List.Send(
            answered: reply =>
            {
                if (reply.Map("policyWebViewUrl") is { } links)
                {
                    _policyWebViewUrl = new()
                    {
                        gameRegulations = links.Text("gameRegulations"),
                        termOfService = links.Text("termOfService"),
                        privacyClause = links.Text("privacyClause"),
                    };
                }

                // Runs with or without links in the reply, and on failure too, so the listeners
                // always get an address, though it may be empty.
                Received();
            },
            failed: Received
        );

    public void ButtonAgreeClick()
    {
        if (_loginType == Reading)
        {
            // The mark is cleared before the event, so a listener may open the panel for reading
            // again without losing the new mark.
            _loginType = "";
            _OnCheckDataConfirm.Raise();
        }
        else if (IsCreateAccount)
            Agreed();
        else
            SendAgree(Agreed);
    }

    /// <summary>The way goes on only when the server has written the consent down.</summary>
    public void SendAgree(Action? agreed = null) => Consent.Send(answered: _ => agreed?.Invoke());

    /// <summary>
    /// The order of the cases matters. "tel" during creation ends in _OnZelkCreateCancel, and only
    /// otherwise in _OnTelLoginCancel. "zelk" for a player who is already logged in falls through
    /// to _OnFastLoginCancel, and "line" has no event of its own.
    /// </summary>
    public void ButtonCloseClick()
    {
        if (_loginType == Reading)
        {
            _loginType = "";
            _OnCheckDataCancel.Raise();
        }
        else
        {
            (
                LoginType switch
                {
                    "line" => null,
                    "apple" => _OnAppleLoginCancel,
                    "fb" => _OnFBLoginCancel,
                    "playnow" => _OnPlayNowLoginCancel,
                    "zelk" or "tel" when IsCreateAccount => _OnZelkCreateCancel,
                    "tel" => _OnTelLoginCancel,
                    "zelk" when !PlayerProxy.Instance.AlreadyLogin => _OnZelkLoginCancel,
                    _ => _OnFastLoginCancel,
                }
            )?.Raise();
        }

        // Follows every close, for reading as for login, and after the more special event. For
        // "line" it is the only one.
        _OnCancelBasic.Raise();
    }

    public void LoadGameRegulationsURL() => _OnLoadURL.Raise(_policyWebViewUrl.gameRegulations);

    public void LoadPrivacyClauseURL() => _OnLoadURL.Raise(_policyWebViewUrl.privacyClause);

    public void LoadTermOfServiceURL() => _OnLoadURL.Raise(_policyWebViewUrl.termOfService);

    void Received() => (_loginType == Reading ? _OnReceiveUrlForInView : _OnReceiveUrl).Raise(_policyWebViewUrl.gameRegulations);

    /// <summary>
    /// The general event comes first, then the one for the login. The cases match those of closing,
    /// except that "zelk" outside creation goes to _OnZelkLoginConfirm whether or not the player is
    /// logged in.
    /// </summary>
    void Agreed()
    {
        _OnAgreeClickClick.Raise();
        (
            LoginType switch
            {
                "line" => null,
                "apple" => _OnAppleLoginConfirm,
                "fb" => _OnFBLoginConfirm,
                "playnow" => _OnPlayNowLoginConfirm,
                "zelk" or "tel" when IsCreateAccount => _OnZelkCreateConfirm,
                "tel" => _OnTelLoginConfirm,
                "zelk" => _OnZelkLoginConfirm,
                _ => _OnFastLoginConfirm,
            }
        )?.Raise();
    }
}
