/*
 * Turns one souvenir into events, which whatever displays it listens to. Initialize stores the
 * souvenir and raises its fixed parts, while the Show methods, CheckTimeOutNotice and SendPid tell
 * a single part on demand. They all read the stored souvenir, so Initialize or GetEntityData has
 * to come first.
 */
using System.Globalization;

/// <summary>One souvenir in the list.</summary>
public sealed class ReceiveAwardItem : Component
{
    public sealed record EntityTypeLayout(string Type)
    {
        public SceneEvent Layout { get; } = new();
    }

    public sealed record TelStatusLayout(string TelStatus)
    {
        public SceneEvent Layout { get; } = new();
    }

    /// <summary>
    /// Initialize raises the Layout of the first entry that matches the souvenir. A value without
    /// an entry raises nothing.
    /// </summary>
    public EntityTypeLayout[] _entityTypeLayouts = [];
    public TelStatusLayout[] _telStatusLayouts = [];

    /// <summary>So many days before its end a souvenir is called late.</summary>
    public int _deadLineNum = 3;

    public readonly SceneEvent _OnStart = new(),
        _OnInitialized = new(),
        _OnPhoneBind = new();
    public readonly StringEvent _OnLastLogState = new(),
        _OnPid = new(),
        _OnGameName = new(),
        _OnActivityName = new(),
        _OnSendTime = new(),
        _OnExpireTime = new(),
        _OnRecordStatus = new(),
        _OnSendPid = new();
    public readonly BoolEvent _OnCanExchange = new(),
        _OnNoticeTimeOut = new();
    public readonly DoubleEvent _OnValue = new();

    /// <summary>
    /// Until Initialize has run its texts are null, and ShowOrState would fail on them.
    /// </summary>
    EntityData _entityData;

    /// <summary>
    /// The index must lie within the proxy's present list. The souvenir is copied, so a list loaded
    /// later doesn't change this item.
    /// </summary>
    public void GetEntityData(int index) => Initialize(ReceiveAwardProxy.Instance._entityDatas[index]);

    public void Initialize(EntityData entityData)
    {
        // Stored before the first event, so that a listener may already call the Show methods.
        _entityData = entityData;
        _OnStart.Raise();
        Array.Find(_entityTypeLayouts, layout => layout.Type == entityData.Type)?.Layout.Raise();
        Array.Find(_telStatusLayouts, layout => layout.TelStatus == entityData.TelStatus)?.Layout.Raise();
        _OnPid.Raise(entityData.Pid);
        // Cuts the name at its first bracket: "Chess (beta)" becomes "Chess " with the space kept,
        // and a name without one stays whole.
        _OnGameName.Raise(entityData.GameName.Split('(')[0]);
        _OnActivityName.Raise(entityData.ActivityName);
        _OnCanExchange.Raise(entityData.Transform == "Y");
        _OnValue.Raise(entityData.Value);
        _OnInitialized.Raise();
    }

    public void ShowState() => _OnLastLogState.Raise(_entityData.LastLogState);

    public void ShowSendTime() => ShowOrState(_entityData.SendTime, _OnSendTime);

    public void ShowExpireTime() => ShowOrState(_entityData.ExpireTime, _OnExpireTime);

    /// <summary>
    /// The state serves as the key of a wording, whose {0} becomes the time of sending.
    /// </summary>
    public void ShowRecordState() => _OnRecordStatus.Raise(Wording.Of(_entityData.LastLogState).Replace("{0}", _entityData.SendTime));

    /// <summary>Nothing is told of a souvenir without an end.</summary>
    public void CheckTimeOutNotice()
    {
        // An empty or unreadable end raises no event at all. The days are cut to whole ones, so
        // with a limit of 3 an end 3.9 days away is late and one 4 days away is not. An end that
        // has passed counts as late too.
        if (DateTime.TryParse(_entityData.ExpireTime, CultureInfo.InvariantCulture, out var end))
            _OnNoticeTimeOut.Raise((int)(end - Clock.Local.DateTime).TotalDays <= _deadLineNum);
    }

    public void SendPid() => _OnSendPid.Raise(_entityData.Pid);

    public void PhoneBind() => _OnPhoneBind.Raise();

    /// <summary>
    /// Without a time the state is told instead, through _OnLastLogState and not through the event
    /// passed in.
    /// </summary>
    void ShowOrState(string time, StringEvent told)
    {
        if (time.Length > 0)
            told.Raise(time);
        else
            ShowState();
    }
}
