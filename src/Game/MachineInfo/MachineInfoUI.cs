/// <summary>What there is to know of one numbered machine: its large wins, how it pays, and what players left there.</summary>
public class MachineInfoUI : Component
{
    /// <summary>
    /// Decides which of the three content events SetIndexInContent raises.
    /// </summary>
    public enum MachineStatus { Winning, Graph, List }

    public MachineStatus _status;

    /// <summary>The lowest machine's number.</summary>
    public int _startIndex = 1;

    /// <summary>The tab's contents are to be shown: with the machine's number.</summary>
    public readonly IntEvent _OnBigWinListEvent = new(), _OnWinRateEvent = new(), _OnGreetingsEvent = new();

    public readonly IntEvent _gettingMachineIndex = new();
    public readonly SceneEvent _OpenPanel = new(), _openingDefuatPanel = new(), _ClosePanel = new();

    /// <summary>
    /// What Find gave last. OpenInGameSlotScene leaves it alone and sets just the two fields below.
    /// </summary>
    SlotMachines _nowMachine = new();
    int _machineIndex;
    /// <summary>
    /// "reserve" and "myReserve" show the hold mark and "playing" shows the player; with any other
    /// text only the enter button is offered.
    /// </summary>
    string _machineHoldStatus = "";

    /// <summary>The hall; none at a machine itself.</summary>
    public MachineList? _MachineList { get; init; }

    public MachineHoldUI_05_1? _MachineHoldUI_05_1 { get; init; }

    public Button _leftButton { get; set; } = null!;

    public Button _rightButton { get; set; } = null!;

    public SceneObject _enterButton { get; set; } = null!;

    public SceneObject _PlayerInfoButton { get; set; } = null!;

    public PhotoSticker _playerPic { get; set; } = null!;

    public Image _HoldMachineImage { get; set; } = null!;

    /// <summary>Held by another player, and by this one.</summary>
    public Sprite[] _HoldMachineSprite { get; set; } = [];

    public Toggle _winningButton { get; set; } = null!;

    public Toggle _graphButton { get; set; } = null!;

    public Toggle _listButton { get; set; } = null!;

    public SceneObject _winningContent { get; set; } = null!;

    public SceneObject _graphContent { get; set; } = null!;

    public SceneObject _listContent { get; set; } = null!;

    public Label _machineIndexText { get; set; } = null!;

    /// <summary>The machines that one can look at from here, by their places.</summary>
    protected virtual IReadOnlyList<SlotMachines> View => _MachineList?.Machine ?? [];

    /// <summary>By which the server knows the machine in that place.</summary>
    protected virtual int Number => _machineIndex;

    protected int Place => _machineIndex;

    protected virtual string Name => SeatTexts.OfMachine(_machineIndex);

    public void OpenMachineInfoUI(int number)
    {
        // The number comes first, because OpenWinning raises its event with it.
        SetMachineIndex(number);
        ShowWinningPage();
        OpenWinning();
        OpenPanel();
    }

    /// <summary>
    /// Asks for the tab's contents without turning to its page, while ShowWinningPage turns the
    /// page without asking. OpenList does both.
    /// </summary>
    public void OpenWinning() => Open(MachineStatus.Winning);

    public void OpenGraph() => Open(MachineStatus.Graph);

    public void OpenList()
    {
        ShowOnly(_listContent, _listButton);
        Open(MachineStatus.List);
    }

    public void ShowWinningPage() => ShowOnly(_winningContent, _winningButton);

    public void ShowGraphPage() => ShowOnly(_graphContent, _graphButton);

    public void OpenPanel() => _OpenPanel.Raise();

    public void ClosePanel() => _ClosePanel.Raise();

    public void OpenDefuatPanel() => _openingDefuatPanel.Raise();

    /// <summary>
    /// A step past either end of the view leaves the machine as it is, yet the open tab's contents
    /// are asked for again.
    /// </summary>
    public void MachineIndexChange(int step)
    {
        var target = _machineIndex + step;
        if (View.Count > 0 && target >= _startIndex && target <= View[^1].Number && target >= View[0].Number) SetMachineIndex(target);
        SetIndexInContent();
    }

    /// <summary>
    /// Shows the machine that Find gives, which may bear another number than the one asked for, so
    /// all that follows goes by _nowMachine. Listeners hear the number before the arrows and the
    /// label are set.
    /// </summary>
    public virtual void SetMachineIndex(int number)
    {
        _nowMachine = Find(number);
        (_machineIndex, _machineHoldStatus) = (_nowMachine.Number, _nowMachine.Status);
        _gettingMachineIndex.Raise(_machineIndex);
        // Relies on View being in rising order of numbers. With 2, 5 and 9 in view and 9 shown,
        // left works and right does not.
        _leftButton.Usable = View.Count > 0 && View[0].Number < _machineIndex;
        _rightButton.Usable = View.Count > 0 && View[^1].Number > _machineIndex;
        _machineIndexText.Text = Name;
        _HoldMachineImage.Owner.Active = _machineHoldStatus is "reserve" or "myReserve";
        // The array is read even while the image is hidden, so it needs an entry at 0 for every
        // other status and one at 1 for "myReserve".
        _HoldMachineImage.Sprite = _HoldMachineSprite[_machineHoldStatus == "myReserve" ? 1 : 0];
        var isPlaying = _machineHoldStatus == "playing";
        (_enterButton.Active, _PlayerInfoButton.Active, _playerPic.Owner.Parent!.Active) = (!isPlaying, isPlaying, isPlaying);
        // For other statuses the former picture stays set, unseen under its inactive parent.
        if (isPlaying) _playerPic.PhotoStickerUrl = _nowMachine.Avatar;
    }

    /// <summary>Something in the hall has changed.</summary>
    public void CheckMachineState()
    {
        // The index is 0 until a machine has been chosen, and then there is nothing to refresh.
        if (_machineIndex >= _startIndex) SetMachineIndex(_machineIndex);
    }

    /// <summary>
    /// Does nothing where there is no hold window. Number is sent, which a subclass may make differ
    /// from the place.
    /// </summary>
    public void EnterMachine() => _MachineHoldUI_05_1?.EnterMachine(Number, _machineHoldStatus);

    public void EnterMachineDirectly(int number)
    {
        // Stores the status that EnterMachine passes on, so it has to run before it.
        SetMachineIndex(number);
        EnterMachine();
    }

    public virtual void OpenPlayerInfo()
    {
        _ClosePanel.Raise();
        OtherProfileWindow.Open(_nowMachine.Uid);
    }

    /// <summary>The player's own machine, seen from his seat.</summary>
    public void OpenInGameSlotScene()
    {
        (_machineIndex, _machineHoldStatus) = (PlayerProxy.Instance._PlayerMachineInfo.Number, "playing");
        // Written from the seat's number and not through Name, which a subclass may override. View
        // is not searched, and the arrows and the enter button keep their state.
        _machineIndexText.Text = SeatTexts.OfMachine(_machineIndex);
        _HoldMachineImage.Owner.Active = false;
        ShowWinningPage();
        OpenWinning();
        OpenPanel();
    }

    void Open(MachineStatus status)
    {
        _status = status;
        SetIndexInContent();
    }

    /// <summary>
    /// Raised even if the tab was open already, so the contents follow a change of machine.
    /// </summary>
    void SetIndexInContent() => (_status switch
    {
        MachineStatus.Winning => _OnBigWinListEvent,
        MachineStatus.Graph => _OnWinRateEvent,
        _ => _OnGreetingsEvent,
    }).Raise(Number);

    void ShowOnly(SceneObject content, Toggle tab)
    {
        foreach (var page in (SceneObject[])[_winningContent, _graphContent, _listContent]) page.Active = page == content;
        tab.SetQuietly(true);
    }

    /// <summary>That machine, or the next one in the view on the way there.</summary>
    SlotMachines Find(int number)
    {
        // The machine already shown is taken anew from the hall, even if View has dropped it;
        // otherwise a refresh could jump to a neighbour.
        if (number == _nowMachine.Number && _MachineList?.GetMachine(number) is { } same) return same;
        // Compared with the machine shown so far, so SetMachineIndex may store the new number only
        // after this.
        var isUp = number > _machineIndex;
        // Numbers may have gaps. With 1, 2 and 5 in view, a step up from 2 asks for 3 and gets 5,
        // and a step down from 5 asks for 4 and gets 2. If that side has none, the hall is asked,
        // and an empty record comes last.
        return View.FirstOrDefault(machine => machine.Number == number)
            ?? (isUp ? View.FirstOrDefault(machine => machine.Number > number) : View.LastOrDefault(machine => machine.Number < number))
            ?? _MachineList?.GetMachine(number) ?? new SlotMachines();
    }
}

/// <summary>The same at a table.</summary>
public sealed class TableRoomInfoUI : MachineInfoUI;
