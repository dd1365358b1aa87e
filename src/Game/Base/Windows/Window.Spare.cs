/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class Window
{
    public readonly DisconnectedInfoEvent _OnSaveSpinInfo = new();

    public double winChips { get; set; }

    public bool wheelIsRolling { get; set; }

    public void Show(WindowType type, object? content, Action? confirmRes) => Show(type, null, content, confirmRes, null);

    public void ConfirmOpen() => Confirm();

    /// <summary>For a window over a machine: the spin that it covers has not been shown to its end.</summary>
    public void CheckDisconnectSpinInfo()
    {
        if (Singles.Find<IGameInPlay>() is { HasUnresolvedSpin: true })
            _OnSaveSpinInfo.Raise(new());
    }

    public void CheckDisconnectLuckyWheelInfo()
    {
        if (wheelIsRolling)
            _OnSaveSpinInfo.Raise(new());
    }
}
