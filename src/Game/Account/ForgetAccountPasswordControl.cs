/// <summary>The countries with their prefixes, of which one is chosen, and the form for a lost account: the prefix and the number.</summary>
public sealed class ForgetAccountPasswordControl : Component
{
    public enum CreateItemType
    {
        Country,
        CountryAndNumber,
    }

    public CreateItemType _createItemType = CreateItemType.CountryAndNumber;

    /// <summary>Where the countries stand.</summary>
    public SceneObject? _Root;

    /// <summary>The prefix that is chosen.</summary>
    public Label? _CurrentNumberText;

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

    public void Init()
    {
        (ForgetType, CountryNumber) = ("account", "+886");
        foreach (var item in _Root?.FindAll<CellPhoneNumberItem>(hiddenToo: true) ?? [])
            item.Owner.DestroyNow();
        if (_createItemType == CreateItemType.Country)
            CreateCountryItem();
        else
            CreateNumberItem();
    }

    public void CreateNumberItem() => CreateItems(static country => country.Number);

    public void CreateCountryItem() => CreateItems(static _ => "");

    public void SendForgetAccountPassword()
    {
        if (CellNumber.Length == 0)
        {
            WindowManager.Instance.Alert(Wording.Of("a050"));
            return;
        }

        _OnSend.Raise(ForgetType.Length > 0 ? ForgetType : "account", PhoneNumber.Join(CountryNumber, CellNumber));
    }

    /// <summary>Takes a prefix that was typed; one of an unlisted country stays as it is.</summary>
    public void CheckOtherInput(string input)
    {
        _OnCountryName.Raise(Wording.Of(_CellPhoneParameter.OfNumber(input).MultilanguageKey ?? ""));
        _OnNumberSet.Raise(input);
    }

    /// <summary>Marks the country whose prefix is chosen.</summary>
    public void MarkCurrent()
    {
        foreach (var item in _Root?.FindAll<CellPhoneNumberItem>(hiddenToo: true) ?? [])
            item.CheckButtonIsClick(item.Number == _CurrentNumberText?.Text);
    }

    void CreateItems(Func<CellPhoneParameter.KeyPair, string> number)
    {
        if (_Root is null)
            return;
        foreach (var country in _CellPhoneParameter.CellPhoneNumberTable)
        {
            // All others are written in.
            if (country.CountryCode == CellPhoneParameter.Other)
                continue;
            var item = CellPhoneNumberItem.Build(_Root.Child(country.CountryCode), country with { Number = number(country) });
            item._OnNumber.To(this, static (f, prefix) => f.CheckOtherInput(prefix));
        }

        MarkCurrent();
    }
}
