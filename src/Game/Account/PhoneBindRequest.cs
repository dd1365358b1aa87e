/// <summary>Links a phone to the account: a code goes to the phone, and comes back from the player's hand.</summary>
public sealed class PhoneBindRequest : Component
{
    public const string Unverified = "unverified",
        Verifying = "verifying",
        Verified = "verified";

    public required RpcRequester RpcRequester { get; init; }

    public readonly SceneEvent OnBindCellPhone = new(),
        OnBindCellPhoneFail = new(),
        OnBindCertification = new(),
        OnBindCertificationFail = new();

    /// <summary>With the number that belongs to the account now.</summary>
    public readonly StringEvent OnTel = new();

    /// <summary>
    /// Made at first use, because the requester is set by the initializer and is not there yet when
    /// fields are. Both steps share this one object, which is what lets one hold back the other.
    /// </summary>
    PhoneCode Code => field ??= new(RpcRequester);

    public string CountryNumber { get; set; } = "";

    public string InputCellPhoneNumber { get; set; } = "";

    public string InputCertificationCode { get; set; } = "";

    static PlayerProxy Player => PlayerProxy.Instance;

    public void GetCellPhoneCertificationCode()
    {
        // An empty number ends here without a request, and the stored status stays as it was.
        if (InputCellPhoneNumber.Length == 0)
        {
            OnBindCellPhoneFail.Raise();
            Alert(Wording.Of("phonebind0001"));
            return;
        }

        // With prefix "+886" and number "0912345678" the server gets "+886912345678".
        GetCellPhoneCertificationCode(PhoneNumber.Join(CountryNumber, InputCellPhoneNumber));
    }

    /// <param name="tel">The whole number.</param>
    public void GetCellPhoneCertificationCode(string tel) =>
        Code.SendTo(
            tel,
            () =>
            {
                // Written before the event, since listeners such as PhoneBindManager read the
                // status while they are being told.
                Player.GetTelStatus = Verifying;
                OnBindCellPhone.Raise();
            },
            _ =>
            {
                Player.GetTelStatus = Unverified;
                OnBindCellPhoneFail.Raise();
            }
        );

    public void CellPhoneCertification()
    {
        // An empty code is refused here without a request. The status is not touched, so a code
        // that is still expected stays so.
        if (InputCertificationCode.Length == 0)
        {
            Alert(Wording.Of("phonebind0002"));
            OnBindCertificationFail.Raise();
            return;
        }

        CellPhoneCertification(InputCertificationCode);
    }

    public void CellPhoneCertification(string code) =>
        Code.Bring(
            code,
            reply =>
            {
                // The status comes before the event, the number after it: who listens to
                // OnBindCertification still finds the former number in PlayerProxy. The new one
                // goes out with OnTel.
                Player.GetTelStatus = Verified;
                OnBindCertification.Raise();
                Player.GetTel = Player.cellPhone = reply.Text("tel");
                OnTel.Raise(Player.GetTel);
            },
            error =>
            {
                // With these two the player may type the code once more.
                if (error.Code is not ("009.001" or "009.005"))
                    Player.GetTelStatus = Unverified;
                // Raised after the status is settled. After "009.001" or "009.005" a status of
                // Verifying remains, and the notice stays visible.
                OnBindCertificationFail.Raise();
            }
        );

    static void Alert(string text) => WindowManager.Instance.Alert(text);
}
