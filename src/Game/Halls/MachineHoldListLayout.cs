/// <summary>One of several seats that are held for the player.</summary>
public sealed class MachineHoldListLayout : Component
{
    public readonly StringEvent _OnGameId = new();

    /// <summary>"Slot", "Bet" for a table, "Fish" or "Single".</summary>
    public readonly StringEvent _OnType = new();

    public readonly BoolEvent _OnPanel = new();

    /// <summary>The player wants to know more of the seat of that kind.</summary>
    public readonly IntEvent _OnClick = new();

    public GameTypeSwitch.GameType GameType { get; set; }

    /// <summary>It tells of its seat whenever it comes into view.</summary>
    public bool _isEnableInit;

    protected override void Shown()
    {
        if (_isEnableInit)
            SetData();
    }

    public void SetData()
    {
        _OnGameId.Raise(MultilanguageManager.GetGameName(PlayerProxy.Instance.GetHoldMachineInfoByType((int)GameType).GameId));
        _OnType.Raise(GetType(GameType));
        _OnPanel.Raise(true);
    }

    public static string GetType(GameTypeSwitch.GameType type) =>
        type switch
        {
            GameTypeSwitch.GameType.SlotGame => "Slot",
            GameTypeSwitch.GameType.TableGame => "Bet",
            GameTypeSwitch.GameType.FishGame => "Fish",
            GameTypeSwitch.GameType.SingleGame => "Single",
            _ => "",
        };

    public void Click() => _OnClick.Raise((int)GameType);
}
