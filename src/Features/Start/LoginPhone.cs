/// <summary>The form for signing in by phone, and the wait until the next code may be asked for.</summary>
public sealed class LoginPhone : CallAPISingletion<LoginPhone>
{
    /// <summary>
    /// Path names both the request and the switcher's event, and NextTime both the reply's field
    /// and the key of the wait.
    /// </summary>
    const string Path = "/api/auth/getTelLoginVerify",
        NextTime = "nextUpdateTime";

    public readonly SceneEvent _OnInit = new();

    /// <summary>With the seconds until another code may be asked for.</summary>
    public readonly IntEvent _OnCountDown = new();

    public LoginPhone()
    {
        var call = new APIEventSwitcher { EventName = Path };
        call.DefaultError.To(static error => WindowManager.Instance.Alert(error.Message));
        _apiEventSwitchers = [call];
    }

    /// <summary>
    /// Set in Created, so asking for a code or checking the wait before that fails.
    /// </summary>
    CaptchaRemainTimeCheck _wait = null!;

    public string CountyCode { get; private set; } = "";

    public string Tel { get; private set; } = "";

    /// <summary>
    /// Empty means that no code was typed; ShowLoginError words its refusals by that.
    /// </summary>
    public string TelVerify { get; private set; } = "";

    public void Init()
    {
        (CountyCode, Tel, TelVerify) = ("", "", "");
        _OnInit.Raise();
    }

    public void SetTel(string tel) => Tel = tel;

    public void SeTelVerify(string telVerify) => TelVerify = telVerify;

    public void SetCountryCode(string code) => CountyCode = code;

    /// <summary>Says what is still missing.</summary>
    public bool IsFilledIn()
    {
        // Only presence is checked; whether the code is right is for the server to say.
        if (Tel.Length > 0 && TelVerify.Length > 0)
            return true;
        Refusals.Prompt(Tel.Length == 0 ? "a050" : "login.codeMissing");
        return false;
    }

    public void GetTelLoginVerify()
    {
        // The emptiness check comes after WithoutZero, so it judges the number that would really
        // be sent.
        var number = PhoneNumber.WithoutZero(Tel);
        if (number.Length == 0)
        {
            Alert(Wording.Of("a050"));
            return;
        }

        GetRequest(Path, "POST", new() { ["tel"] = CountyCode + number }, null, reply =>
        {
            // The shortened number replaces the typed one only once the server has answered; a
            // failed request leaves the field alone.
            Tel = number;
            // The new wait must be set before it is checked, or the countdown would go by the old
            // one.
            _wait.SetRemainTime(reply.Int(NextTime));
            CheckRemainTime();
        });
    }

    public void CheckRemainTime() => _wait.CheckRemainTime();

    protected override void Created()
    {
        base.Created();
        _wait = Owner.Add(new CaptchaRemainTimeCheck { Key = NextTime });
        _wait.OnRemainTime.To(this, static (p, seconds) => p._OnCountDown.Raise((int)seconds));
    }
}
