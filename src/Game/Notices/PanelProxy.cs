public enum PanelStatus
{
    Open,
    Close,
}

/// <summary>A window that opens by itself. It waits until nothing else is open, be it such a window or one that the player has opened.</summary>
public class PanelProxy : Component
{
    public PanelStatus PanelStatus { get; set; } = PanelStatus.Close;

    public SceneEvent OnOpenPanel { get; } = new();

    public SceneEvent OnClosePanel { get; } = new();

    /// <summary>It takes presses, or hides what the player is about to press.</summary>
    public virtual bool IsInTheWay => true;

    public void EnqueueToPanelOrderManager() => PanelOrderManager.Instance.Enqueue(this);

    protected void Wait()
    {
        PanelStatus = PanelStatus.Open;
        EnqueueToPanelOrderManager();
    }

    protected void End()
    {
        PanelStatus = PanelStatus.Close;
        // It may come again, and waits for its turn like all others.
        if (PanelOrderManager.IsExist())
            PanelOrderManager.Instance.Forget(this);
        OnClosePanel.Raise();
    }
}

/// <summary>Opens the windows that open by themselves one after the other, in the order in which they came.</summary>
public sealed class PanelOrderManager : MonoSingleton<PanelOrderManager>, IFrame
{
    readonly Queue<PanelProxy> _Panels = new();
    PanelProxy? _PanelProxy;

    /// <summary>When the last of them was closed.</summary>
    public double LastClosed { get; private set; }

    public bool _IsClose => _PanelProxy is null || _PanelProxy.PanelStatus == PanelStatus.Close;

    /// <summary>Nothing opens while this covers the scene.</summary>
    public SceneObject? Curtain { get; set; }

    public void Enqueue(PanelProxy panel) => _Panels.Enqueue(panel);

    public PanelProxy? Dequeue() => _Panels.TryDequeue(out var panel) ? panel : null;

    public void Forget(PanelProxy panel)
    {
        if (_PanelProxy != panel)
            return;
        (_PanelProxy, LastClosed) = (null, Clock.Now);
    }

    public void EachFrame()
    {
        if (_Panels.Count == 0 || !_IsClose || Curtain is { ActiveInTree: true } || Layers.AreOpen)
            return;
        // Whoever is pressing something sees what it brings first.
        if (World.Input.IsPressed && _Panels.Peek().IsInTheWay)
            return;
        _PanelProxy = Dequeue();
        _PanelProxy?.OnOpenPanel.Raise();
    }
}
