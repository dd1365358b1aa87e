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

    /// <summary>What follows when a page is opened, and when another one takes its place.</summary>
    public sealed class FeatureStateEvent
    {
        public eFeatureState UIState { get; init; }

        public SceneEvent OnOpenEvent { get; } = new();

        public SceneEvent OnCloseEvent { get; } = new();
    }

    public readonly SceneEvent _OpenMainFeatureUI = new(),
        _CloseMainFeatureUI = new();

    /// <summary>For sounds beside those that all buttons have.</summary>
    public readonly SceneEvent OnClickAudio = new(),
        OnCloseAudio = new();

    FeatureStateEvent _open = new();

    public List<FeatureStateEvent> StateEvents { get; } = [];

    /// <summary>The open page. One that there is not changes nothing.</summary>
    public eFeatureState CurrentState
    {
        get => _open.UIState;
        set
        {
            if (value == CurrentState || Find(value) is not { } next)
                return;
            _open.OnCloseEvent.Raise();
            _open = next;
            next.OnOpenEvent.Raise();
        }
    }

    /// <summary>The window begins with its first page, whatever was read there last.</summary>
    public void OpenMainFeatureUI()
    {
        _open = Find(eFeatureState.Setting) ?? _open;
        _OpenMainFeatureUI.Raise();
        _open.OnOpenEvent.Raise();
    }

    public void CloseMainFeatureUI()
    {
        _open.OnCloseEvent.Raise();
        _CloseMainFeatureUI.Raise();
    }

    public void ClickAudio() => OnClickAudio.Raise();

    public void CloseAudio() => OnCloseAudio.Raise();

    /// <param name="tag">"Setting", "QA" or "SerialNumber"; all else leads to the settings.</param>
    public void OpenSpecialPanel(string tag) =>
        CurrentState = tag switch
        {
            "QA" => eFeatureState.QA,
            "SerialNumber" => eFeatureState.SerialNumber,
            _ => eFeatureState.Setting,
        };

    public SceneObject AddPage(eFeatureState state, SceneObject parent, Toggle tab)
    {
        var page = parent.Child($"{state}").Fill();
        page.Active = false;
        var ways = new FeatureStateEvent { UIState = state };
        ways.OnOpenEvent.To(page, static p => p.Active = true);
        ways.OnOpenEvent.To(tab, static t => t.IsOn = true);
        ways.OnCloseEvent.To(page, static p => p.Active = false);
        tab.OnClick.To(this, w => w.CurrentState = state);
        StateEvents.Add(ways);
        return page;
    }

    FeatureStateEvent? Find(eFeatureState state) => StateEvents.Find(one => one.UIState == state);
}
