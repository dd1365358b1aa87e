/// <summary>The view of a page. It says whenever the player comes there, from the first time on, and when he leaves.</summary>
public abstract class LayoutView : Component
{
    public readonly SceneEvent _OnOpenLayoutEvent = new(),
        _OnCloseLayoutEvent = new();

    /// <summary>The opening and the closing, as some pages call them.</summary>
    public SceneEvent _OnLayoutOpenEvent => _OnOpenLayoutEvent;

    public SceneEvent _OnLayoutCloseEvent => _OnCloseLayoutEvent;

    public void LayoutOpen() => _OnOpenLayoutEvent.Raise();

    public virtual void LayoutClose() => _OnCloseLayoutEvent.Raise();

    protected override void Shown() => LayoutOpen();

    protected override void Hidden() => LayoutClose();
}
