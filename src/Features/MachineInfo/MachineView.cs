/// <summary>Looks at the machines of a hall one after the other: who sits there, whether it is kept, and the way to it.</summary>
public abstract class MachineView : Component
{
    /// <summary>The lowest machine's number.</summary>
    public int _startIndex = 1;

    public readonly IntEvent _gettingMachineIndex = new();
    public readonly SceneEvent _ClosePanel = new();

    SlotMachines _nowMachine = new();
    int _machineIndex;
    string _machineHoldStatus = "";

    /// <summary>The hall; none at a machine itself.</summary>
    public MachineList? _MachineList { get; init; }

    public MachineHoldUI_05_1? _MachineHoldUI_05_1 { get; init; }

    /// <summary>A view may do without any of these.</summary>
    public Button? _leftButton { get; set; }

    public Button? _rightButton { get; set; }

    public SceneObject? _enterButton { get; set; }

    public SceneObject? _PlayerInfoButton { get; set; }

    public Image? _HoldMachineImage { get; set; }

    public Label? _machineIndexText { get; set; }

    public PhotoSticker _playerPic { get; set; } = null!;

    /// <summary>Held by another player, and by this one.</summary>
    public Sprite[] _HoldMachineSprite { get; set; } = [];

    /// <summary>One can look at other machines from here, and sit down there.</summary>
    public virtual bool LeadsOn => _MachineHoldUI_05_1 is not null;

    /// <summary>The machines that one can look at from here, by their places.</summary>
    protected virtual IReadOnlyList<SlotMachines> View => _MachineList?.Machine ?? [];

    /// <summary>By which the server knows the machine in that place.</summary>
    protected virtual int Number => Place;

    /// <summary>That of the machine which is looked at.</summary>
    public int Place => _machineIndex;

    protected virtual string Name => SeatTexts.OfMachine(Place);

    /// <summary>To the next machine, or to the one before.</summary>
    public abstract void MachineIndexChange(int step);

    public virtual void SetMachineIndex(int number)
    {
        _nowMachine = Find(number);
        (_machineIndex, _machineHoldStatus) = (_nowMachine.Number, _nowMachine.Status);
        Tell();
        _leftButton?.Usable = View.Count > 0 && View[0].Number < _machineIndex;
        _rightButton?.Usable = View.Count > 0 && View[^1].Number > _machineIndex;
        _machineIndexText?.Text = Name;
        _HoldMachineImage?.Owner.Active = _machineHoldStatus is "reserve" or "myReserve";
        _HoldMachineImage?.Sprite = _HoldMachineSprite[_machineHoldStatus == "myReserve" ? 1 : 0];
        // Where the server still sees the player himself he may sit down again.
        var isPlaying = _machineHoldStatus == "playing" && _nowMachine.Uid != PlayerProxy.Instance.Id;
        _enterButton?.Active = !isPlaying;
        _PlayerInfoButton?.Active = isPlaying;
        _playerPic.Owner.Parent!.Active = isPlaying;
        if (isPlaying)
            _playerPic.PhotoStickerUrl = _nowMachine.Avatar;
    }

    /// <summary>Says which machine is looked at now.</summary>
    protected virtual void Tell() => _gettingMachineIndex.Raise(_machineIndex);

    /// <summary>How many machines one can look at from here. A single one leads to no other.</summary>
    public void SetMax(int max)
    {
        foreach (var way in (Button?[])[_leftButton, _rightButton])
            way?.Owner.Active = LeadsOn && max > 1;
    }

    /// <summary>Something in the hall has changed.</summary>
    public void CheckMachineState()
    {
        if (_machineIndex >= _startIndex)
            SetMachineIndex(_machineIndex);
    }

    public virtual void EnterMachine() => _MachineHoldUI_05_1?.EnterMachine(Number, _machineHoldStatus, _nowMachine.IsShut);

    public void EnterMachineDirectly(int number)
    {
        SetMachineIndex(number);
        EnterMachine();
    }

    public virtual void OpenPlayerInfo()
    {
        _ClosePanel.Raise();
        OpenProfile();
    }

    protected void OpenProfile() => OtherProfileWindow.Open(_nowMachine.Uid);

    /// <summary>The player's own machine, seen from his seat.</summary>
    protected void ShowOwn()
    {
        (_machineIndex, _machineHoldStatus) = (PlayerProxy.Instance._PlayerMachineInfo.Number, "playing");
        _machineIndexText?.Text = SeatTexts.OfOwn();
        _HoldMachineImage?.Owner.Active = false;
    }

    /// <summary>Whether there is a machine that many steps on, or further that way. The one that is looked at may have left the view.</summary>
    protected bool HasNext(int step, out int number)
    {
        number = _machineIndex + step;
        return View.Count > 0 && number >= _startIndex && (step > 0 ? number <= View[^1].Number : number >= View[0].Number);
    }

    /// <summary>That machine, or the next one in the view on the way there; an empty one where there is none.</summary>
    protected SlotMachines Find(int number)
    {
        if (number == _nowMachine.Number && _MachineList?.GetMachine(number) is { } same)
            return same;
        return View.FirstOrDefault(machine => machine.Number == number)
            ?? number.CompareTo(_machineIndex) switch
            {
                > 0 => View.FirstOrDefault(machine => machine.Number > number),
                < 0 => View.LastOrDefault(machine => machine.Number < number),
                _ => null,
            }
            ?? _MachineList?.GetMachine(number)
            ?? new SlotMachines();
    }
}
