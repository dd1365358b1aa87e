/// <summary>With a reply, and the activity's type, id and provider.</summary>
public class GameActivityEventDetailEvent : SceneEvent<Dictionary<string, object?>, string, string, string>;

/// <summary>Asks what goes on where the player is.</summary>
public sealed class GameActivityRequest : Component
{
    const string ListPath = "/api/activity/getActivityList",
        DataPath = "/api/activity/getActivityData";

    public required RpcRequester _RpcRequester { get; init; }

    public readonly SceneEvent _OnInit = new(),
        _OnStart = new(),
        _OnEnd = new();
    public readonly StringEvent _OnWebView = new(),
        _OnWebViewType = new();
    public readonly GameActivityEventDetailEvent _CreateActivityDetailItemEvent = new();

    static PlayerProxy.PlayerMachineInfo Seat => PlayerProxy.Instance._PlayerMachineInfo;

    static Dictionary<string, object?> Place => new() { ["gameId"] = Seat.GameId, ["room"] = Seat.Room };

    static Dictionary<string, object?> PlaceWithRatio => new(Place) { ["ratio"] = Seat.TableRatio };

    public void GetGameActivityList() =>
        _RpcRequester.Request(
            ListPath,
            Place,
            static reply =>
            {
                GameActivityProxy.Instance.ResetData();
                if (reply.Has("data"))
                    GameActivityProxy.Instance.SetGameEventDataList(reply.Maps("data"));
            },
            static error => error.Log()
        );

    /// <summary>What the last round has moved.</summary>
    public void GetBetActivityUpdateData() =>
        _RpcRequester.Request(
            ListPath,
            PlaceWithRatio,
            static reply =>
            {
                if (!GameActivityProxy.IsExist())
                    return;
                GameActivityProxy.Instance.SetSpinActivityData([.. reply.Maps("data")]);
                GameActivityProxy.Instance.ShowSpin();
            },
            static error => error.Log(),
            isQuiet: true
        );

    public void UpdateGameActivityList() =>
        _RpcRequester.Request(
            ListPath,
            PlaceWithRatio,
            static reply =>
            {
                if (reply.Has("data"))
                    GameActivityProxy.Instance.CheckGameEventDataList(reply.Maps("data"));
            },
            static error => error.Log()
        );

    public void GetGameActivityDetail(string type, string eventId, string provider)
    {
        _OnInit.Raise();
        _OnStart.Raise();
        _RpcRequester.Request(
            DataPath,
            new(Place) { ["eventId"] = eventId, ["provider"] = provider },
            reply =>
            {
                if (reply.Has("data"))
                    _CreateActivityDetailItemEvent.Raise(reply, type, eventId, provider);
                _OnEnd.Raise();
            },
            static error => error.Log()
        );
    }

    public void OpenActivityWebView(string type, string link)
    {
        _OnInit.Raise();
        _OnWebView.Raise(link);
        _OnWebViewType.Raise(type);
    }
}
