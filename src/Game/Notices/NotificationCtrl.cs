/*
 * Takes one notice apart and raises each of its fields as an event, which whoever built the
 * template has tied to a label or picture. NotificationProxy takes the template from the pool and
 * then calls Initialize, which passes on the plain fields, then the achievement, then a big win,
 * and plays the animation. For achievements the template leads the honour event back into
 * SetHonorInfo, which borrows a second object from the pool as the picture. That picture is held
 * until Despawn gives it back.
 */
using System.Globalization;

/// <summary>Hands a notice's fields to the widgets of its template.</summary>
public sealed class NotificationCtrl : Component, IPooled
{
    public sealed class StateNotificationTypeEvent
    {
        public eNotificationAchievementType State = eNotificationAchievementType.eNotificationAchievementTypeNone;

        /// <summary>With the notice's own picture, for whoever frames it by the kind of achievement.</summary>
        public readonly SpriteEvent _OnSprite = new();
    }

    static readonly string[] RollPictures = ["W1", "W2", "W3", "O1", "O2", "O3", "O4", "O5", "O6", "O7", "O8", "O9", "O10"];

    public StateNotificationTypeEvent[] _StateNotificationTypeEvents = [];

    /// <summary>Where an achievement's picture goes.</summary>
    public SceneObject? _Rect;

    public readonly SpriteEvent _OnSprite = new();
    public readonly StringEvent _OnMessageEvent = new(),
        _OnTicketEvent = new(),
        _OnChipEvent = new(),
        _OnPhotoEvent = new(),
        _OnUserNameEvent = new(),
        _OnGameIdEvent = new(),
        _OnWinTimes = new(),
        _OnWinType = new(),
        _OnJpType = new();
    public readonly IntEvent _OnLuckyTimeEvent = new();
    public readonly NotificationHonorInfoEvent _OnHonorEvent = new();

    AchievementSpriteParameter? _Parameter;
    SceneObject? _ImageObj;
    StateNotificationTypeEvent _CurrentNotificationType = new();

    public eNotificationAchievementType NotificationType
    {
        get => _CurrentNotificationType.State;
        set
        {
            // A kind without an entry leaves the former one in place, so the current one is never
            // null, even while the array is empty.
            if (value != eNotificationAchievementType.eNotificationAchievementTypeNone)
                _CurrentNotificationType = _StateNotificationTypeEvents.First(value, static e => e.State) ?? _CurrentNotificationType;
        }
    }

    public void Initialize(NotificationInfo info)
    {
        // Must come before the honour event below, whose handler SetHonorInfo looks up the picture
        // with it.
        _Parameter = NotificationProxy.Instance._Parameter;
        _OnTicketEvent.Raise(info.ticket);
        _OnChipEvent.Raise(info.chip);
        _OnSprite.Raise(info.sprite);
        _OnMessageEvent.Raise(info.content);
        _OnPhotoEvent.Raise(info.icon);
        _OnLuckyTimeEvent.Raise(info.luckTime);
        _OnUserNameEvent.Raise(info.title);
        _OnGameIdEvent.Raise(info.gameid);
        _OnWinTimes.Raise(info.wintimes);
        _OnWinType.Raise(info.wintype);
        _OnJpType.Raise(info.jpType);
        _OnHonorEvent.Raise(new NotificationHonorInfo(info.gameid, info.achiClass1, info.refVal));
        // Comes after the plain fields, since the banner may raise the same photo, name and
        // message events again and its values have to be the last.
        if (info.Win is { } win)
            Get<BigWinNoticeObject>()?.Initialize(win);
        Owner.Active = true;
        Get<AnimationEffect>()?.Play();
    }

    public void SetHonorInfo(NotificationHonorInfo h)
    {
        // For class 0 refAchi counts from 1: 1 gives "W1", 4 gives "O1", 13 gives "O10", while 0
        // or 14 gives an empty key. Note that the state numbers don't follow the classes: class 1
        // sets 3 and class 2 sets 2.
        var (honor, type, key) = h.class1 switch
        {
            0 => (
                1,
                eNotificationAchievementType.eNotificationAchievementTypeAllRoll,
                h.refAchi >= 1 && h.refAchi <= RollPictures.Length ? RollPictures[h.refAchi - 1] : ""
            ),
            1 => (3, eNotificationAchievementType.eNotificationAchievementTypeMultiple, h.refAchi.ToString(CultureInfo.InvariantCulture)),
            2 => (2, eNotificationAchievementType.eNotificationAchievementType5Scatter, "scatter"),
            _ => (0, eNotificationAchievementType.eNotificationAchievementTypeNone, ""),
        };
        if (honor == 0)
            return;
        Get<StateMachine>()?.Set("Honor", honor);
        NotificationType = type;
        // Without a name, or with one the pool doesn't know, the notice is shown without this
        // picture.
        if (_Parameter?.GetPrefabName(key, h.gameid) is { } picture && WindowPool.Instance.Has(picture))
            _ImageObj = WindowPool.Instance.GetGameObject(picture, _Rect ?? Owner, _Rect ?? Owner);
    }

    public void OnSpawn() { }

    public void OnDespawn() => Despawn();

    /// <summary>Gives the achievement's picture back.</summary>
    public void Despawn()
    {
        _ImageObj?.Despawn();
        // Forgotten once it is given back, so that a second call, or the next use of this pooled
        // notice, doesn't return an object that it no longer holds.
        _ImageObj = null;
    }
}
