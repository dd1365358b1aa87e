/// <summary>The first scene: everything from the first picture to the lobby's door.</summary>
public static class BootScene
{
    /// <summary>
    /// Shares of the loading bar, read by position: entry i belongs to entry i of the moments in
    /// Build, so both lists need the same length and order. The second moment, _OnGateList, sets
    /// the bar to 0.4, and the sixth fills it.
    /// </summary>
    static readonly float[] Steps = [0.26f, 0.4f, 0.55f, 0.7f, 0.85f, 1];

    /// <summary>
    /// Creates the parts and joins them by events; nothing here runs the boot step by step. The
    /// chain goes from country code to gate list, server check, tracking and registration, then to
    /// a first or a repeated login, and at last to the lobby or back to a seat. Each part raises an
    /// event when it is done, and the listener starts the next one, so a missing link stops the
    /// boot at that point.
    /// </summary>
    public static void Build(SceneObject scene)
    {
        var screen = LoadingScreen.Build(scene);
        var version = scene.Child("Version").Corner(1, 0);
        (version.AnchoredPosition, version.Size) = (new Vector2(-14, 8), new Vector2(300, 24));
        version.Add(new ApplicationVersion { VersionCode = version.Write("", Styles.Small with { Across = Align.End }) });
        var managers = Managers.Build(scene, isOnline: false);
        // What there is to tell waits until the player is in.
        scene.Find<NotificationProxy>(hiddenToo: true)!.Enabled = false;
        var requester = managers.Requester;
        var item = scene.Child("Boot").Fill();
        var check = item.Add(new CheckVertivication { _RpcRequester = requester });
        var boot = item.Add(new Bootstraper { _requester = requester });
        var gate = item.Add(new GateManager());
        var country = item.Add(new CheckCountryCode());
        var push = item.Add(new FirebaseProxy { RpcRequester = requester });
        push.OnGoPath.To(static path => CallerProxy.Instance.Analysis(path));
        var facebook = managers.Facebook;
        var apple = item.Add(new AppleLoginProxy());
        var desk = LoginDesk.Build(item, screen, boot, check, requester);

        // A round trip: boot asks, the country check answers through _OnCheckCountry, and only
        // then does boot go on in IsCheckCountry.
        boot._OnGetCountryCode.To(country, static c => c.GetUserCountryCode());
        country._OnCheckCountry.To(boot, static b => b.IsCheckCountry());
        gate._OnUpdateWithoutBrowser.To(AppVersionUpdate.Build(scene), static (u, package, page) => u.StartDownloadApp(package, page));
        boot._OnGetCountryCode.To(static () => AppsFlyerProxy.Instance.Initialize());
        boot._OnGateList.To(gate, static g => g.GetGateList());
        // With chosen servers two panels stand between the gate list and IsStart: the server
        // first, then the packages, whose closing lets boot go on. Otherwise the list leads
        // straight to IsStart.
        if (Servers.AreChosen)
        {
            var chooser = BootChooseServerPanel.Build(item);
            gate._OnGateRecvEvent.To(chooser, static c => c.OpenPanel());
            var packages = BootChooseBundlePanel.Build(item);
            chooser._OnGiveServer.To(packages, static p => p.OpenPanel());
            packages._CloseBundlePanel.To(boot, static b => b.IsStart());
        }
        else
        {
            gate._OnGateRecvEvent.To(boot, static b => b.IsStart());
        }

        boot._OnSharedInformation.To(gate, static (g, server) => g.CheckServerInfo(server));
        gate._OnServerCheckEvent.To(boot, static b => b.IsNotMaintain());
        // The same event also lets boot go on, one line above, so the login doesn't wait for the
        // packages.
        gate._OnServerCheckEvent.To(StartPackages.Build(scene, screen), static p => p.AddressableCatalogsUpdate());
        var tracking = item.Add(new ATTrackingProxy());
        boot._OnInit.To(tracking, static t => t.ShowIOSATTracking());
        // Registration starts only when the tracking question is closed, and InitReg leads back to
        // boot through _OnInitReg.
        tracking.OnCloseEvent.To(check, static c => c.InitReg());
        check._OnInitReg.To(boot, static b => b.IsInit());
        boot._OnFirstLogin.To(desk, static d => d.OpenChoice());
        boot._OnAlreadyLogin.To(desk, static d => d.SignInAgain());
        // Both listeners are needed. Boot learns that the service has signed the player in, and
        // check starts the login that LoginDesk.SignIn leaves out for a new "fb" or "apple"
        // player. Apple's events below follow the same pattern, and a cancelled sign-in leads back
        // to the choice.
        facebook.OnFBLogin.To(boot, static b => b.IsFBLogin());
        facebook.OnFBLogin.To(check, static c => c.InitLogin(true));
        facebook.OnCancelled.To(boot, static b => b.CancelFBLogin());
        facebook.OnCancelled.To(desk, static d => d.OpenChoice());
        apple.OnLoginEvent.To(boot, static b => b.IsAppleLogin());
        apple.OnLoginEvent.To(check, static c => c.InitLogin(true));
        apple.OnErrorEvent.To(boot, static b => b.CancelAppleLogin());
        apple.OnErrorEvent.To(desk, static d => d.OpenChoice());
        // The messenger has nothing to ask itself: whom the server lets in has signed in there.
        check._OnAuthLogin.To(boot, static b => b.IsLineLogin());
        check._OnLoginSuccess.To(boot, static b => b.IsLogin());
        // What the last player was told of is not for the next one.
        boot._OnFirstLogin.To(push, static p => p.unSubscribe());
        boot._OnSavePushToken.To(push, static p => p.savePushToken());
        boot._OnSaveTopic.To(push, static p => p.saveTopic());
        boot._OnInitStart.To(CheckStorePack.InBootCheck);
        boot._OnInitStart.To(boot, static b => b.LobbyLogin());
        boot._OnNeedToAgree.To(desk, static d => d.AskToAgree());
        // Here the way to the lobby stops at the news page until the player has read it; the event
        // below goes on without a stop.
        boot._OnWaitGoToLobby.To(desk, static d => d.ShowNews());
        boot._OnNoWaitGoToLobby.To(boot, static b => b.BootGoToWhere());
        boot._OnGoToLobby.To(managers.ShortCuter, static s => s.BootGoToLobby("lobby"));
        var entries = SeatEntries.Build(item, managers);
        // The entry is looked up when the event comes. The cast requires that the entry for
        // TableGame is a TableRoomEntry.
        boot._OnLastWinDataEvent.To(lastWin =>
            BetReconnectProxy.Of((TableRoomEntry)entries.Of((int)GameTypeSwitch.GameType.TableGame)!).SetLastWin(lastWin)
        );
        foreach (var entry in entries.All)
            entry.OnRefused.To(managers.ShortCuter, static s =>
            {
                WindowManager.Instance.TakeAlong();
                s.BootGoToLobby("lobby");
            });
        boot._MachinEntry.To(entries.Machines, ReconnectProxy.CheckReconnect);
        // Both events are handled alike, because the player's game type at the time of the event
        // picks the entry. A type without an entry leads to the lobby.
        foreach (var toSeat in (SceneEvent[])[boot._OnTableRoomEntry, boot._OnFishMachineEntry])
        {
            toSeat.To(managers.ShortCuter, s =>
            {
                if (entries.Of(PlayerProxy.Instance.GetGameType) is { } entry)
                    entry.Return();
                else
                    s.BootGoToLobby("lobby");
            });
        }

        var page = item.Add(new LoadingPage { _bootParameter = Servers.Boot });
        page._OnNotice.To(screen.Notice, static (label, key) => label.Text = Wording.Of(key));
        // The events that move the bar, in the order of Steps. They have different types, hence
        // the common base class; an event added here needs a share there.
        SceneEventBase[] moments =
        [
            boot._OnGetCountryCode,
            boot._OnGateList,
            boot._OnSharedInformation,
            boot._OnInit,
            boot._OnSavePushToken,
            boot._OnLobbyLoginEvent,
        ];
        for (var i = 0; i < moments.Length; i++)
        {
            // Copied for each round, because the loop has a single i for all its rounds. Read
            // later inside Tell, i would be 6 and Steps[6] would be out of range.
            var share = Steps[i];
            // Whatever is not a plain event has to be a StringEvent, or the cast throws while the
            // scene is built. Its text is ignored, since only the moment counts.
            if (moments[i] is SceneEvent plain)
                plain.To(Tell);
            else
                ((StringEvent)moments[i]).To(_ => Tell());

            void Tell()
            {
                screen.Progress = share;
                page.DoNoticeByPercent(share);
            }
        }
    }
}
