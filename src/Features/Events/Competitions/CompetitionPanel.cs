/// <summary>The door to the competitions.</summary>
public sealed class CompetitionPanel : Component
{
    /// <summary>
    /// Each method below only raises one of these; what opens, closes or sounds is decided by those
    /// who listen.
    /// </summary>
    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new(),
        _OnClickAudio = new(),
        _OnCloseAudio = new();

    public void OpenCompetitionPanel() => _OpenPanel.Raise();

    public void CloseCompetitionPanel() => _ClosePanel.Raise();

    public void ClickAudio() => _OnClickAudio.Raise();

    public void CloseAudio() => _OnCloseAudio.Raise();
}
