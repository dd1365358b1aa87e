/// <summary>With a reply, and the activity's type, id and provider.</summary>
public class GameActivityEventDetailEvent : SceneEvent<Dictionary<string, object?>, string, string, string>;

/// <summary>Asks what goes on where the player is.</summary>
public sealed class GameActivityRequest : Component
{
    const string Path = "/api/activity/getActivityList";

    public required RpcRequester _RpcRequester { get; init; }

    public readonly SceneEvent _OnInit = new(),
        _OnStart = new(),
        _OnEnd = new();
    public readonly StringEvent _OnWebView = new(),
        _OnWebViewType = new();

    /// <summary>With what the server says of an activity, or without it where that is made up.</summary>
    public readonly GameActivityEventDetailEvent _CreateActivityDetailItemEvent = new(),
        _CreateActivityDetailItemEventForTest = new();

    /// <summary>The list has been told anew, by the server or by a new day.</summary>
    public readonly SceneEvent OnUpdated = new();

    static PlayerProxy.PlayerMachineInfo Seat => PlayerProxy.Instance._PlayerMachineInfo;

    static Dictionary<string, object?> Place => new() { ["gameId"] = Seat.GameId, ["room"] = Seat.Room };

    /// <summary>Tables of fish are known by their ratio, all others by their room.</summary>
    static Dictionary<string, object?> PlaceByType =>
        Seat.GameType switch
        {
            (int)Zelk.Sheets.GameKind.Fish => new() { ["gameId"] = Seat.GameId, ["ratio"] = Seat.TableRatio },
            >= 0 and <= 4 => Place,
            _ => new() { ["gameId"] = Seat.GameId },
        };

    static Dictionary<string, object?> PlaceWithRatio => new(Place) { ["ratio"] = Seat.TableRatio };

    Ask List => field ??= NewList;

    Ask Round => field ??= NewList;

    Ask Update => field ??= NewList;

    Ask Detail => field ??= new(_RpcRequester, "/api/activity/getActivityData") { Refusing = Refusing.InPassing, IsRenewed = true };

    Ask NewList => new(_RpcRequester, Path) { Refusing = Refusing.NotAtAll, IsRenewed = true };

    /// <summary>A table's rounds end also while nobody sits before the screen.</summary>
    protected override void Started() => GameIdleProxy.Ignore(Path);

    public void GetGameActivityList()
    {
        if (GameActivityProxy.Instance.IsDebugTest)
            GameActivityProxy.Instance.SetFakeGameEventDataList();
        else
            List.Send(PlaceByType, static reply =>
            {
                GameActivityProxy.Instance.ResetData();
                if (reply.Has("data"))
                    GameActivityProxy.Instance.SetGameEventDataList(reply.Maps("data"));
            });
    }

    /// <summary>What the last round has moved.</summary>
    public void GetBetActivityUpdateData() => Round.Send(PlaceWithRatio, static reply =>
        {
            if (!GameActivityProxy.IsExist())
                return;
            GameActivityProxy.Instance.SetSpinActivityData([.. reply.Maps("data")]);
            GameActivityProxy.Instance.ShowSpin();
        });

    public void UpdateGameActivityList()
    {
        if (GameActivityProxy.Instance.IsDebugTest)
            GameActivityProxy.Instance.SetFakeGameEventDataList2();
        else
            Update.Send(PlaceWithRatio, reply =>
            {
                if (!reply.Has("data"))
                    return;
                GameActivityProxy.Instance.CheckGameEventDataList(reply.Maps("data"));
                OnUpdated.Raise();
            });
    }

    public void GetGameActivityDetail(string type, string eventId, string provider)
    {
        _OnInit.Raise();
        _OnStart.Raise();
        if (GameActivityProxy.Instance.IsDebugTest)
        {
            _CreateActivityDetailItemEventForTest.Raise([], type, eventId, provider);
            _OnEnd.Raise();
            return;
        }

        Detail.Send(new(Place) { ["eventId"] = eventId, ["provider"] = provider }, reply =>
        {
            if (reply.Has("data"))
                _CreateActivityDetailItemEvent.Raise(reply, type, eventId, provider);
            _OnEnd.Raise();
        });
    }

    /// <summary>A window that was closed meanwhile stays closed.</summary>
    public void ForgetDetail() => Detail.Forget();

    public void OpenActivityWebView(string type, string link)
    {
        _OnInit.Raise();
        _OnWebView.Raise(link);
        _OnWebViewType.Raise(type);
    }
}
