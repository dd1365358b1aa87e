/// <summary>Links a phone to the account: a code goes to the phone, and comes back from the player's hand.</summary>
public sealed class PhoneBindRequest : Component
{
    public const string Unverified = "unverified",
        Verifying = "verifying",
        Verified = "verified";

    static readonly Dictionary<string, string> NotSent = new()
    {
        ["008.002"] = "a0501",
        ["008.004"] = "a091",
        ["008.005"] = "a050",
        ["127.001"] = "a141",
        ["127.002"] = "a141",
        ["127.003"] = "a141",
        ["127.004"] = "a141",
        ["127.005"] = "a141",
    };

    static readonly Dictionary<string, string> NotRight = new()
    {
        ["009.004"] = "a0161",
        ["009.006"] = "a0501",
        ["009.007"] = "a050",
    };

    public required RpcRequester RpcRequester { get; init; }

    public readonly SceneEvent OnBindCellPhone = new(),
        OnBindCellPhoneFail = new(),
        OnBindCertification = new(),
        OnBindCertificationFail = new();

    /// <summary>With the number that belongs to the account now.</summary>
    public readonly StringEvent OnTel = new();

    bool _isSending;

    public string CountryNumber { get; set; } = "";

    public string InputCellPhoneNumber { get; set; } = "";

    public string InputCertificationCode { get; set; } = "";

    static PlayerProxy Player => PlayerProxy.Instance;

    public void GetCellPhoneCertificationCode()
    {
        if (InputCellPhoneNumber.Length == 0)
        {
            OnBindCellPhoneFail.Raise();
            Alert(Wording.Of("phonebind0001"));
            return;
        }

        GetCellPhoneCertificationCode(PhoneNumber.Join(CountryNumber, InputCellPhoneNumber));
    }

    /// <param name="tel">The whole number.</param>
    public void GetCellPhoneCertificationCode(string tel) =>
        Send(
            "/api/tel/verify",
            new() { ["tel"] = tel },
            reply =>
            {
                Player.GetTelStatus = Verifying;
                OnBindCellPhone.Raise();
                WindowManager.Instance.Prompt(reply.Text("message"));
            },
            error =>
            {
                Player.GetTelStatus = Unverified;
                OnBindCellPhoneFail.Raise();
                Alert(NotSentText(error));
            }
        );

    public void CellPhoneCertification()
    {
        if (InputCertificationCode.Length == 0)
        {
            Alert(Wording.Of("phonebind0002"));
            OnBindCertificationFail.Raise();
            return;
        }

        CellPhoneCertification(InputCertificationCode);
    }

    public void CellPhoneCertification(string code) =>
        Send(
            "/api/tel/invoke",
            new() { ["code"] = code },
            reply =>
            {
                Player.GetTelStatus = Verified;
                OnBindCertification.Raise();
                Player.GetTel = Player.cellPhone = reply.Text("tel");
                OnTel.Raise(Player.GetTel);
                WindowManager.Instance.PromptSuccess(reply.Text("message"));
            },
            error =>
            {
                OnBindCertificationFail.Raise();
                Alert(NotRightText(error));
                // With these two the player may type the code once more.
                if (error.Code is not ("009.001" or "009.005"))
                    Player.GetTelStatus = Unverified;
            }
        );

    /// <summary>Why no code has gone out.</summary>
    internal static string NotSentText(ErrorInfo error) =>
        error.Code == "008.003" ? Wording.Format("11016", error.TimeOf("nextUpdateTelTime")) : Refusals.Of(error, NotSent);

    /// <summary>What was wrong with the code.</summary>
    internal static string NotRightText(ErrorInfo error) => Wording.Of(NotRight.GetValueOrDefault(error.Code, "a016"));

    void Send(string path, Dictionary<string, object?> body, RpcRequester.RpcResponse done, Action<ErrorInfo> refused)
    {
        if (_isSending)
            return;
        _isSending = true;
        RpcRequester.Request(path, body, done, error => refused(error), finished: () => _isSending = false);
    }

    static void Alert(string text) => WindowManager.Instance.Alert(text);
}
