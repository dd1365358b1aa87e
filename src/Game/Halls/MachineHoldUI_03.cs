/// <summary>The card of a seat that is held for the player: says where it is, and takes him back to it.</summary>
public sealed class MachineHoldUI_03 : Component
{
    public required SeatEntries Entries { get; init; }

    public readonly SceneEvent _OpenPanel = new(),
        _ClickCancel = new();
    public readonly StringEvent _StringParse = new();

    PlayerProxy.HoldMachineInfo _held = new();

    /// <summary>The kind of seat on the card; -1 before there is one.</summary>
    public int GameType { get; private set; } = -1;

    public void OpenPanel(int gameType)
    {
        GameType = gameType;
        _OpenPanel.Raise();
        _held = PlayerProxy.Instance.GetHoldMachineInfoByType(gameType);
        _StringParse.Raise(SeatTexts.Of(_held));
    }

    /// <summary>The seat of that kind is held no longer. A card of another one stays.</summary>
    public void CloseCurrentGameTypePanel(int gameType)
    {
        if (gameType == GameType)
            ClickCancel();
    }

    public void ClickCancel() => _ClickCancel.Raise();

    public void GoToBundleName() => Entries.Of(GameType)?.Enter(_held);
}
