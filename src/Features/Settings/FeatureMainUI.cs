/// <summary>The settings window: a page for settings, one for questions, and one for codes.</summary>
public sealed class FeatureMainUI : Component
{
    public enum eFeatureState
    {
        None,
        Setting,
        QA,
        SerialNumber,
    }

    readonly Dictionary<eFeatureState, SceneObject> _pages = [];

    /// <summary>Another page is open.</summary>
    public readonly SceneEvent<eFeatureState> OnState = new();

    /// <summary>The open page.</summary>
    public eFeatureState CurrentState
    {
        get;
        set
        {
            if (field == value || !_pages.TryGetValue(value, out var page))
                return;
            if (_pages.TryGetValue(field, out var old))
                old.Active = false;
            page.Active = true;
            field = value;
            OnState.Raise(value);
        }
    }

    /// <summary>The window begins with its first page, whatever was read there last.</summary>
    public void OpenMainFeatureUI() => CurrentState = eFeatureState.Setting;

    /// <param name="tag">"Setting", "QA" or "SerialNumber"; all else leads to the settings.</param>
    public void OpenSpecialPanel(string tag) =>
        CurrentState = tag switch
        {
            "QA" => eFeatureState.QA,
            "SerialNumber" => eFeatureState.SerialNumber,
            _ => eFeatureState.Setting,
        };

    public SceneObject AddPage(eFeatureState state, SceneObject parent)
    {
        var page = parent.Child($"{state}").Fill();
        page.Active = false;
        return _pages[state] = page;
    }
}
