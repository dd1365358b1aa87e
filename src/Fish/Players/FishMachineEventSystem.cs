/// <summary>What can be ordered from a cannon.</summary>
public enum FishMachineEventEnum
{
    /// <summary>
    /// The numeric value of each member is the index into the arrays that ForAll builds, so the
    /// values must run from 0 without gaps or duplicates.
    /// </summary>
    Shoot,
    Auto_Turn_On,
    Auto_Turn_Off,
    AutoShoot,
    Lock_Turn_On,
    Lock_Turn_Off,
    Temporary_Auto_Turn_On,
    Temporary_Auto_Turn_Off,
    PowerCannon_Shoot_On,
    PowerCannon_Shoot_Off,
}

public sealed class EventListData
{
    public string name = "";

    /// <summary>With the seat, or -1 for the player's own.</summary>
    public readonly IntEvent _OnEvent = new();

    /// <summary>
    /// Enum.GetNames gives the names in the order of their values, so entry 0 is Shoot and entry 3
    /// is AutoShoot. Each call makes new events, so whoever calls it shares none with another.
    /// </summary>
    public static EventListData[] ForAll() =>
        [.. Enum.GetNames<FishMachineEventEnum>().Select(static name => new EventListData { name = name })];
}

/// <summary>Where buttons give their orders, and cannons hear them.</summary>
public sealed class FishMachineEventSystem : Component
{
    const int Own = -1;

    public readonly EventListData[] _OnEventList = EventListData.ForAll();

    /// <summary>
    /// The cast works only for defined members; another number runs past the array and throws.
    /// </summary>
    public IntEvent this[FishMachineEventEnum value] => _OnEventList[(int)value]._OnEvent;

    public void EventShoot(int index = Own) => DoEvent(FishMachineEventEnum.Shoot, index);

    public void EventAutoTurnOn(int index = Own) => DoEvent(FishMachineEventEnum.Auto_Turn_On, index);

    public void EventAutoTurnOff(int index = Own) => DoEvent(FishMachineEventEnum.Auto_Turn_Off, index);

    public void EventTemporaryAutoTurnOn() => DoEvent(FishMachineEventEnum.Temporary_Auto_Turn_On, Own);

    public void EventTemporaryAutoTurnOff() => DoEvent(FishMachineEventEnum.Temporary_Auto_Turn_Off, Own);

    public void EventPowerCannonOn(int index = Own) => DoEvent(FishMachineEventEnum.PowerCannon_Shoot_On, index);

    public void EventPowerCannonOff(int index = Own) => DoEvent(FishMachineEventEnum.PowerCannon_Shoot_Off, index);

    /// <summary>
    /// The seat goes on unchanged, so each listener must itself tell -1 from a real seat.
    /// </summary>
    public void DoEvent(FishMachineEventEnum value, int index) => this[value].Raise(index);
}

/// <summary>A thing to choose, with a value and a look for each state.</summary>
public sealed class ButtonSelectItem : Component
{
    public enum ButtonStatus
    {
        INIT,
        SELECTED,
        NOTSELECTED,
    }

    public sealed class ButtonEvent
    {
        public ButtonStatus Status;
        public readonly SceneEvent _DoEvent = new();
    }

    public ButtonEvent[] _ButtonEvents = [];
    public readonly BoolEvent _ButtonActiveEvent = new(),
        _ButtonEnabledEvent = new();
    public readonly DoubleEvent _ShowValueEvent = new(),
        _ClickShowValueEvent = new();
    public readonly StringEvent _ShowStringEvent = new();
    public readonly IntEvent _ClickIndexEvent = new();

    bool _isSelected;

    public int ClickIndex { get; set; }

    public double ShowValue
    {
        get;
        // The value is stored before the event is raised, and setting the same value again raises
        // it again.
        set => _ShowValueEvent.Raise(field = value);
    }

    public string ShowString
    {
        get;
        set => _ShowStringEvent.Raise(field = value);
    } = "";

    public bool isSelected
    {
        get => _isSelected;
        set
        {
            // Deselecting shows INIT, not NOTSELECTED; that look comes only through SetState.
            _isSelected = value;
            Look(value ? ButtonStatus.SELECTED : ButtonStatus.INIT);
        }
    }

    /// <summary>
    /// This writes the field and not the property, so no look is raised here. The two shown values
    /// do go through their setters, and listeners hear 0 and an empty string.
    /// </summary>
    public void Initial() => (_isSelected, ShowValue, ShowString) = (false, 0, "");

    /// <summary>
    /// Changes only the look: isSelected keeps its value. A number outside the enum, such as 7, is
    /// shown as INIT.
    /// </summary>
    public void SetState(ButtonStatus status) => Look(Enum.IsDefined(status) ? status : ButtonStatus.INIT);

    public void OnClickShowValue() => _ClickShowValueEvent.Raise(ShowValue);

    public void OnClickIndex() => _ClickIndexEvent.Raise(ClickIndex);

    public void ButtonEnabled(bool enabled) => _ButtonEnabledEvent.Raise(enabled);

    public void ButtonActive(bool active) => _ButtonActiveEvent.Raise(active);

    /// <summary>
    /// The first entry with this status wins, and a status without an entry changes nothing.
    /// </summary>
    void Look(ButtonStatus status) => Array.Find(_ButtonEvents, look => look.Status == status)?._DoEvent.Raise();
}
