/// <summary>The card of a seat that is held for the player: says where it is, and takes him back to it.</summary>
public sealed class MachineHoldUI_03 : Component
{
    public required SeatEntries Entries { get; init; }

    public readonly SceneEvent _OpenPanel = new();
    public readonly StringEvent _StringParse = new();

    PlayerProxy.HoldMachineInfo _held = new();

    public int GameType => _held.GameType;

    public void OpenPanel(int gameType)
    {
        _OpenPanel.Raise();
        _held = PlayerProxy.Instance.GetHoldMachineInfoByType(gameType);
        _StringParse.Raise(SeatTexts.Of(_held));
    }

    public void GoToBundleName()
    {
        if (Entries.Of(GameType) is { } entry)
            entry.Enter(_held);
        else
            Refusals.Prompt("a178");
    }
}
