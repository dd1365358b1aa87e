/// <summary>Says that it takes a VIP level to hold a seat, and leads to the store, if there is one.</summary>
public sealed class MachineHoldUI_01_0 : Component
{
    public readonly SceneEvent _OpenPanel = new();

    /// <summary>Whether the way to the store is open.</summary>
    public readonly BoolEvent OnStore = new();

    public readonly SceneEvent _GoToMainStoreUI = new();

    public void OpenPanel()
    {
        _OpenPanel.Raise();
        OnStore.Raise(CallerProxy.Instance.OnOpenBuyChip.StoredCount > 0);
    }

    public void GoToMainStoreUI() => _GoToMainStoreUI.Raise();
}
