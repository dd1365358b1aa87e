/// <summary>Reminds who is leaving of the seat of that kind that he keeps already: he may keep this one in its place.</summary>
public sealed class MachineHoldUI_01_5 : Component
{
    public readonly SceneEvent _OpenPanel = new();

    /// <summary>With the number of the held machine, or of the table at which the held seat is.</summary>
    public readonly IntEvent _machineNumber = new();

    public readonly SceneEvent _OpenInputPassWordPanel = new(),
        _Exit = new();

    static int Kind => PlayerProxy.Instance.GetGameType;

    public void OpenPanel()
    {
        _OpenPanel.Raise();
        var held = PlayerProxy.Instance.GetHoldMachineInfoByCurrentType();
        _machineNumber.Raise(
            (GameTypeSwitch.GameType)Kind switch
            {
                GameTypeSwitch.GameType.SlotGame or GameTypeSwitch.GameType.TableGame => held.Number,
                GameTypeSwitch.GameType.FishGame => int.TryParse(held.TableId, out var table) ? table : 0,
                _ => 0,
            }
        );
    }

    /// <summary>For developers: shows it without leaving.</summary>
    public void Test() => OpenPanel();

    public void ClickReserved() => _OpenInputPassWordPanel.Raise();

    /// <summary>The player just leaves. What is held for him then is for the server to say.</summary>
    public void ClickCancel()
    {
        PlayerProxy.Instance.ClearHoldMachine(Kind);
        _Exit.Raise();
    }
}
