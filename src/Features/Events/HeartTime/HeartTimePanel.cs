/// <summary>A window on where it is heart time. What comes anew is only for whoever looks on.</summary>
public abstract class HeartTimePanel : Component
{
    bool _isShow;

    public required Dialog Dialog { get; init; }

    public readonly SceneEvent _OnCloseEvent = new();

    /// <summary>Told when the window is to open, and when it has closed.</summary>
    protected abstract BoolEvent OnShow { get; }

    protected abstract HeartTimeMainEvent OnList { get; }

    public void Close()
    {
        if (!_isShow)
            return;
        OnShow.Raise(_isShow = false);
        _OnCloseEvent.Raise();
    }

    protected void Show(HeartTimeMain main)
    {
        OnShow.Raise(_isShow = true);
        Renew(main);
    }

    protected void Renew(HeartTimeMain main)
    {
        if (_isShow)
            OnList.Raise(main);
    }

    protected static T Build<T>(SceneObject scene, Func<Dialog, T> make)
        where T : HeartTimePanel
    {
        var dialog = Dialog.Build(scene, "heart.title", HeartTimeLobby.Wide, HeartTimeLobby.High);
        dialog.AddClose();
        var panel = dialog.Owner.Add(make(dialog));
        panel.OnShow.To(dialog, (d, isShown) =>
        {
            if (isShown)
                // Whoever has gone on meanwhile is left alone.
                panel._isShow = d.OpenAnswer();
            else if (d.Owner.Active)
                d.Close();
        });
        dialog.OnClose.To(panel, static p => p.Close());
        return panel;
    }
}
