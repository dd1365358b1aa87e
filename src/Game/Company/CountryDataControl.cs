/// <summary>Names a country in the player's language; one that is not listed keeps its code.</summary>
public sealed class CountryDataControl : Component
{
    public CellPhoneParameter _parameter = GameTables.Countries;
    public readonly StringEvent _OnCountrySet = new();

    public void GetCountry(string code) =>
        _OnCountrySet.Raise(_parameter.GetCountryMultilanguageKey(code) is { Length: > 0 } key ? Refusals.Text(key) : code);
}
