/// <summary>The way to heart time, with the time that is left. Beside a machine it counts down only what can be won there.</summary>
public sealed class HeartTimeCountDownUI : Component
{
    /// <summary>
    /// Set once by Hang, from whether the scene has a shelf. It decides whether Initialize counts
    /// for the player's own machine or for the longest entry of the whole list.
    /// </summary>
    public required bool IsInGame { get; init; }

    public readonly IntEvent _OnTimeEvent = new();

    /// <summary>It is heart time where the player sits, or no longer.</summary>
    public readonly BoolEvent _OnShowEvent = new(),
        _OnHeartTimeEvent = new(),
        _OnHeartTimeEndEvent = new();

    /// <summary>Nothing can be won in this game any more.</summary>
    public readonly SceneEvent _OnGameHeartTimeEndEvent = new();

    /// <summary>
    /// False until Initialize finds an entry for the player's machine. Without a machine Initialize
    /// keeps it false.
    /// </summary>
    bool _IsShow;

    /// <summary>Hangs it in a scene, and asks for the list from then on.</summary>
    public static HeartTimeProxy Hang(ScenePlaces places, Entrances side)
    {
        var (managers, isInGame) = (places.Managers, places.Shelf is not null);
        var proxy = places.Scene.Child("Heart time").Add(new HeartTimeProxy { _RpcRequester = managers.Requester });
        var entrance = side.Hang("💗", "heart.short", tone: Tone.Red);
        // Hidden until the proxy has taken a list with at least one entry and raises
        // _OnHeartTimeUIEvent.
        entrance.Owner.Active = false;
        var clock = entrance.Owner.Add(isInGame ? new SlotModule.CountDownTimer() : new CountDownTimerManager());
        clock._CountDownType = CountDownTimerManager.CountDownType.TransformToFormatMinute;
        var view = entrance.Owner.Add(new HeartTimeCountDownUI { IsInGame = isInGame });
        view._OnHeartTimeEvent.To(proxy, static (p, isHere) => p.IsInHeartTime = isHere);
        clock.TimerStringFormat.To(entrance, (e, left) =>
        {
            // Beside a machine the clock may also run for other games' entries. Its text is held
            // back then, so that the emptied label stays empty.
            if (!isInGame || view._IsShow)
                e.Tell(left);
        });
        clock._OnTimeEnd.To(proxy, static p => p.StopWhatIsOver());
        // What is over has to leave the list before the view reads it again, or Initialize would
        // still find the ended entry and count from 0.
        clock._OnTimeEnd.To(view, v => v.Initialize(proxy.HeartTimeMain));
        view._OnTimeEvent.To(clock, static (c, left) => c.Restart(left));
        if (isInGame)
            view._OnGameHeartTimeEndEvent.To(entrance, static e => e.Tell(""));
        proxy._OnHeartTimeUIEvent.To(entrance, static (e, _) => e.Owner.Active = true);
        proxy._OnHeartTimeNotUIEvent.To(entrance, static (e, _) => e.Owner.Active = false);
        foreach (
            var told in (HeartTimeMainEvent[])[proxy._OnRecvEvent, proxy._OnClickEvent, proxy._OnRecvInGameEvent, proxy._OnClickInGameEvent]
        )
            told.To(view, static (v, main) => v.Initialize(main));
        // Both fetch the same list, but only the click events open the window. A look just renews
        // the count-down and a window that is already open.
        Action look = isInGame ? proxy.RecvInitializeInGame : proxy.RecvInitialize,
            open = isInGame ? proxy.ClickInitializeInGame : proxy.ClickInitialize;
        entrance.Button.OnClick.To(open);
        managers.Caller.OnOpenHeartTime.To(open);
        managers.Starter.OnStart.To(look);
        managers.Notices.OnHeartTimeDataEvent.To(_ => look());
        places.OnLine?.To(look);
        return proxy;
    }

    public void Initialize(HeartTimeMain htMain)
    {
        var here = IsInGame ? HeartTimeProxy.Instance.Here : null;
        // An entry that goes on, here with _IsShow already true, is not announced again and only
        // gets its new time. The flag has to be set before the time is told, because the clock's
        // text depends on it.
        if (here is null || !_IsShow)
            ShowUI(here is not null);
        if (here is null)
            _OnGameHeartTimeEndEvent.Raise();
        // With no entry here the longest one counts: 40 and 90 seconds left give 90, and an empty
        // list gives 0.
        _OnTimeEvent.Raise(here?.remaining ?? HeartTimeProxy.Instance.GetMaxWaitTime());
    }

    public void ShowUI(bool show)
    {
        _IsShow = show;
        _OnShowEvent.Raise(show);
        _OnHeartTimeEvent.Raise(show);
        _OnHeartTimeEndEvent.Raise(!show);
    }
}
