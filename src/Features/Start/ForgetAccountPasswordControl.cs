/// <summary>The form for a lost account: the country's prefix and the number.</summary>
public sealed class ForgetAccountPasswordControl : Component
{
    public CellPhoneParameter _CellPhoneParameter = GameTables.Countries;
    public readonly SceneEvent _OnStart = new();

    /// <summary>With what is asked for, and the whole number.</summary>
    public readonly StringDataEvent _OnSend = new();

    public readonly StringEvent _OnCountryName = new();
    public readonly StringEvent _OnNumberSet = new();

    public string ForgetType { get; set; } = "";

    public string CountryNumber { get; set; } = "+886";

    public string CellNumber { get; set; } = "";

    public void OpenPanel()
    {
        Init();
        _OnStart.Raise();
    }

    public void Init() => (ForgetType, CountryNumber) = ("account", "+886");

    public void SendForgetAccountPassword()
    {
        if (CellNumber.Length == 0)
        {
            WindowManager.Instance.Alert(Refusals.Text("a050"));
            return;
        }

        _OnSend.Raise(ForgetType.Length > 0 ? ForgetType : "account", PhoneNumber.Join(CountryNumber, CellNumber));
    }

    /// <summary>Takes a prefix that was typed; one of an unlisted country stays as it is.</summary>
    public void CheckOtherInput(string input)
    {
        _OnCountryName.Raise(Refusals.Text(_CellPhoneParameter.OfNumber(input).MultilanguageKey ?? ""));
        _OnNumberSet.Raise(input);
    }
}
