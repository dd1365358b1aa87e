/// <summary>Tells the player in the lobby when the older machines have a lucky time for him again.</summary>
public sealed class LuckyTimeCountDown : MonoSingleton<LuckyTimeCountDown>
{
    const int LuckyTime = 6;

    public required RpcRequester _RpcRequester { get; init; }

    Ask Back => field ??= new(_RpcRequester, "lobby.luckyTimeBack") { Refusing = Refusing.NotAtAll };

    public static void Build(ScenePlaces places)
    {
        var count = places.Scene.Child("LuckyTime").Add(new LuckyTimeCountDown { _RpcRequester = places.Managers.Requester });
        places.Managers.Starter.OnStart.To(count, static c => c.Initialize());
    }

    /// <summary>Whoever has heard of one may have to wait for the next. Nothing follows where the server names no time.</summary>
    public void Initialize() =>
        Back.Send(answered: reply =>
        {
            if (reply.Has("back"))
                Run(CountDown(reply.Number("back")));
        });

    IEnumerator<Wait> CountDown(double seconds)
    {
        if (seconds > 0)
            yield return Wait.Seconds(seconds);
        NotificationProxy.Instance.Enqueue(new NotificationInfo { class1 = LuckyTime, content = Wording.Of("lucky.back") });
        // A server that knows of no wait would say so again and again.
        if (seconds > 0)
            Initialize();
    }
}
