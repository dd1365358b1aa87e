using socket.io;

/// <summary>
/// What every scene brings with it, whatever it shows: the player's records, the ways to the servers, windows, and the way
/// to the next scene.
/// </summary>
public sealed class Managers
{
    public required RpcRequester Requester { get; init; }

    public required CallerProxy Caller { get; init; }

    public required ShortCuter ShortCuter { get; init; }

    /// <summary>Asks whether the player may enter a hall.</summary>
    public required RoomCheckProxy Rooms { get; init; }

    public required LoadingCurtain Curtain { get; init; }

    public required FacebookProxy Facebook { get; init; }

    /// <summary>What the server tells of its own accord.</summary>
    public required ActionAllDataBaseProxy Notices { get; init; }

    /// <summary>What players say.</summary>
    public required ChatRoomDataBaseProxy Chat { get; init; }

    /// <summary>What the server says of this visit.</summary>
    public required GameUserDataProxy Visit { get; init; }

    /// <summary>The scene's own work begins with its <see cref="GameStarter.OnStart"/>.</summary>
    public required GameStarter Starter { get; init; }

    /// <param name="isOnline">The scene begins with the player's state from the server, and tells it where the player is.</param>
    /// <param name="opensAtStart">The scene is ready to be seen once the player's state is there. Otherwise it says so itself.</param>
    public static Managers Build(SceneObject scene, bool isOnline = true, bool opensAtStart = true)
    {
        var item = scene.Child("Managers").Fill();
        var network = item.Child("Network");
        var requester = network.Add(new RpcRequester());
        network.Add(new WebRequester());
        network.Add(new WebRequesterForToken());
        network.Add(new ClientReturnProxy { rpcRequester = requester });
        item.Add(new SharedInformationProxy());
        var system = item.Add(new SystemProxy { _RpcRequester = requester });
        item.Add(new PlayerProxy());
        var visit = item.Add(new GameUserDataProxy());
        item.Add(new GameRatioProxy());
        var reminders = item.Add(new LocalPushProxy());
        system._OnPush.To(reminders, static (r, kind, seconds) => r.Push(kind, seconds));
        system._OnPushStop.To(reminders, static r => r.CancelPush());
        system._OnShareScreenshot.To(system, static (s, told) =>
        {
            if (told.Length > 0 && !Path.IsPathRooted(told))
                return;
            s.EndScreenAndShare();
            WindowManager.Instance.Prompt(
                told.Length > 0 ? Wording.Format("pictureSaved", Path.GetDirectoryName(told)!) : Wording.Of("pictureLost")
            );
        });
        item.Add(new LogoutProxy { _RpcRequester = requester });
        var rooms = item.Add(new RoomCheckProxy { _RpcRequester = requester });
        item.Add(new ResumeProxy { _RpcRequester = requester });
        var facebook = item.Add(new FacebookProxy());
        item.Add(new AppsFlyerProxy());
        item.Add(new RectTransformDetector());
        item.Add(new ScreenProcessor());
        item.Add(new HouseSounds());
        item.Add(new PanelOrderManager());
        item.Child("Scenes").Add(new GameSceneManager());
        var (chat, notices) = AddCommunity(item);
        var reports = item.Add(new WebRequestErrorLog { _RpcRequester = requester });
        var texts = item.Add(new MultilanguageManager());

        var (curtain, shortCuter) = LoadingCurtain.Build(scene, isOnline);
        item.Get<PanelOrderManager>()!.Curtain = curtain.Screen.Owner;
        var caller = scene.Child("GameCallerProxy").Add(new CallerProxy());
        caller.OnGoToShortCuter.To(shortCuter, static (s, address) => s.GoTo(address));
        caller.OnOpenLobbyEvent.To(shortCuter, static s => s.GoTo("lobby"));
        caller.OnOpenLuckyWheel.To(shortCuter, static s => s.GoTo("LuckyWheel"));
        caller.OnOpenMachineEvent.To(caller, static (c, gameId) => c.GoToMachineBundleName(gameId));

        var starter = item.Add(new GameStarter { PlayType = isOnline ? GameStarter.GamePlayType.Online : GameStarter.GamePlayType.Single });
        starter.OnAwake.To(texts, static t => t.Initialize());
        starter.OnStart.To(system, static s => s.Initialize());
        if (opensAtStart)
            starter.OnStart.To(curtain, static c => c.Open());
        var toasts = scene.Child("Toasts").Fill().Add(new NotificationProxy());
        starter.OnStart.To(toasts, static n => n.Initialize());
        reminders.OnMissed.To(toasts, static (t, message) =>
            t.Enqueue(new NotificationInfo { class1 = NotificationProxy.News, content = message })
        );
        notices.OnMarqueeDataSelfEvent.To(toasts, static (t, notice) =>
        {
            // A great win has a banner of its own.
            if (notice.type != "gold")
                t.Enqueue(new NotificationInfo { class1 = NotificationProxy.News, content = notice.message });
        });
        notices.OnExperience.To(toasts, (t, data) =>
        {
            // Games have a show of their own for it.
            if (notices.OnExperience.StoredCount == 1 && Singles.Find<IGameInPlay>() is null)
                t.TellLevel(data);
        });
        system._OnAppVersionChange.To(toasts, static (t, version) =>
            t.Enqueue(new NotificationInfo { class1 = NotificationProxy.News, content = Wording.Format("newVersion", version) })
        );
        if (isOnline)
        {
            foreach (var doubt in (StringEvent[])[requester.OnUnread, requester.OnMoneyNamed, notices.OnMoneyNamed])
                doubt.To(starter, static (s, method) => s.GetUserDataAfter(method));
            item.Add(new HeartBeatProxy { RpcRequester = requester });
            starter.OnStart.To(item.Find<FirebaseDatabaseProxy>(hiddenToo: true)!, static f => f.Initialize());
            starter.OnStart.To(visit, static v => v.Initialize());
            starter.OnStart.To(chat, static c => c.FinishLoadingState());
            starter.OnStart.To(reports, static r => r.WatchFaults());
            starter.OnStart.To(caller, static c => c.Initialize());
        }

        AddObjects(scene);
        WaitSign.Build(scene, requester);
        Windows.Build(scene, Toasts.Build);
        curtain.OnOpen.To(static () => WindowManager.Instance.TellTakenAlong());
        ShowSignIn(facebook, item, scene.Find<PageReader>(hiddenToo: true)!);
        if (DeveloperTools.AreOn)
            Consoles.Build(scene);
        return new Managers
        {
            Visit = visit,
            Requester = requester,
            Caller = caller,
            Notices = notices,
            Chat = chat,
            ShortCuter = shortCuter,
            Rooms = rooms,
            Curtain = curtain,
            Facebook = facebook,
            Starter = starter,
        };
    }

    /// <summary>The scene is seen once the server has answered what it is asked for at the start. A refusal is an answer, too.</summary>
    public void OpenAfter(params string[] answers)
    {
        var item = Curtain.Owner.Child("Wait");
        item.Active = false;
        Starter.OnStart.To(item, static i => i.Active = true);
        item.Add(new WaitRpcProxy { waitRpcInfo = [.. answers.Select(static answer => new WaitRpcInfo { method = answer })] })
            .OnWaitEnd.To(Curtain, static c => c.Open());
    }

    /// <summary>The social network's page opens here, and the address to which it leads back ends it.</summary>
    static void ShowSignIn(FacebookProxy facebook, SceneObject item, PageReader reader)
    {
        var (login, view) = (item.Add(new FacebookWebLoginProxy()), reader.AddPanel(item));
        facebook.OnLoginWebUrlEvent.To(login, static (l, address) => l.ShowFBWebViewLogin(address));
        login.OnOpenEvent.To(view, static (v, address) => v.OpenWebViewPanel($"{address}&lang={SystemProxy.Instance.LanguageCode}"));
        login.OnCloseEvent.To(view, static v => v.CloseWebViewPanel());
        reader.View.OnReach.To(login, static (l, address) => l.AnalyticRedirectUrlAccessToken(address));
        reader.OnLeave.To(facebook, static f => f.EndWebLogin("", ""));
        var link = new StatusLoginEvent("link");
        link.OnEvent.To(static info => PlayerProxy.Instance.FBLoginInfo(info));
        facebook.StateLoginEvent = [link];
    }

    /// <summary>What any part of the scene may take by name.</summary>
    static void AddObjects(SceneObject scene)
    {
        var item = scene.Child("Objects");
        item.Add(new Pool { Template = "LoadingWaitPanel", Build = WaitPanel.BuildSmall });
        item.Add(new GameObjectPool());
    }

    /// <summary>The community's line and notices, each on an object of its own: they outlive the scene.</summary>
    static (ChatRoomDataBaseProxy Chat, ActionAllDataBaseProxy Notices) AddCommunity(SceneObject item)
    {
        var line = item.Child("Community");
        line.Child("Sockets").Add(new SocketManager());
        line.Add(new SocketDataBaseProxy());
        var database = item.Child("Topics").Add(new FirebaseDatabaseProxy());
        item.Child("Links").Add(new FirebaseDynamicLinkProxy());
        item.Child("Users").Add(new FirebaseAuthProxy());
        database.OnDatabaseInitEvent.To(static _ => FirebaseAuthProxy.Instance.InitializeFirebase());
        var notices = item.Add(new ActionAllDataBaseProxy());
        database.OnDatabaseInitEvent.To(notices, static (n, reference) => n.Initialize(reference));
        var chat = item.Child("Chat").Add(new ChatRoomDataBaseProxy());
        database.OnDatabaseInitEvent.To(chat, static (c, reference) => c.Initialize(reference));
        return (chat, notices);
    }
}
