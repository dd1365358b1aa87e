using SkiaSharp;

/// <summary>The week's reward for players with a VIP level.</summary>
public sealed class VipOnePieceProxy : CallAPISingletion<VipOnePieceProxy>
{
    public record struct VipOnePieceStruct(
        int Threshold,
        int Value,
        string Title,
        string Content,
        int Status,
        string LockMsg,
        bool Restart,
        int Remaining
    );

    public const string Kind = "vip";

    public const int Open = 1,
        Locked = 2,
        Collected = 3;

    public string callDetailURL = "",
        callCollectURL = "";

    /// <summary>Asks for the lobby's events by itself as soon as it is there, in all scenes but the lobby.</summary>
    public bool _AllSceneAwakeCallApi { get; set; }

    public readonly SceneEvent _OpenPanel = new(),
        _IsSpinning = new(),
        _CollectFinish = new();
    public readonly StringEvent _CollectMsg = new();
    public readonly BoolEvent _GotHintStatus = new();

    GameEventData _gameEventData;

    /// <summary>For developers: the server is not asked, and this is shown in place of what it would say.</summary>
    public bool _IsTestResult { get; set; }

    public VipOnePieceStruct _testVipOnePiece { get; set; }

    /// <summary>From this level on the developer's reward is open.</summary>
    const int TestLevel = 5;

    public VipOnePieceStruct VipOnePiece { get; set; }

    /// <summary>All of the week's spins are made, and the reward is still to be taken.</summary>
    public bool IsReady => VipOnePiece.Status == Open && VipOnePiece.Value >= VipOnePiece.Threshold;

    public string VipOnePieceCollect { get; set; } = "";

    /// <summary>What the reward is worth; not every server says it.</summary>
    public double Chips { get; private set; }

    public GameEventData GameEventData
    {
        get => _gameEventData;
        set
        {
            _gameEventData = value;
            CallDetail();
        }
    }

    Dictionary<string, object?> Event => new() { ["eventId"] = _gameEventData.eventId };

    protected override void Created()
    {
        base.Created();
        AddRows(callDetailURL, callCollectURL);
    }

    protected override void Started()
    {
        if (_AllSceneAwakeCallApi)
            CallLobbyGetEventList();
    }

    public void CallDetail()
    {
        if (_IsTestResult)
        {
            Row(callDetailURL).SendingAPI.Raise();
            VipOnePiece = _testVipOnePiece.Status is Open or Locked
                ? _testVipOnePiece with
                {
                    Status = PlayerProxy.Instance.Vip >= TestLevel ? Open : Locked,
                }
                : _testVipOnePiece;
            _GotHintStatus.Raise(VipOnePiece.Status is Open or Locked);
            Row(callDetailURL).APISuccess.Raise();
            return;
        }

        GetRequest(callDetailURL, "POST", Event, null, reply =>
        {
            VipOnePiece = new(
                reply.Int("threshold", 0),
                reply.Int("value", 0),
                reply.Text("title"),
                reply.Text("content"),
                reply.Int("status", 0),
                reply.Text("lockMsg"),
                reply.Flag("restart"),
                reply.Int("remaining", 0)
            );
            _GotHintStatus.Raise(VipOnePiece.Status is Open or Locked);
        });
    }

    public void CallCollect()
    {
        if (_IsTestResult)
        {
            Row(callCollectURL).SendingAPI.Raise();
            Row(callCollectURL).APISuccess.Raise();
            return;
        }

        GetRequest(callCollectURL, "POST", Event, null, reply =>
        {
            (VipOnePieceCollect, Chips) = (reply.Text("message"), reply.Number("chip", 0));
            CollectMessage();
            ColllectFinish();
        });
    }

    public void CollectMessage()
    {
        if (VipOnePieceCollect.Length > 0)
            _CollectMsg.Raise(VipOnePieceCollect);
    }

    public void ColllectFinish()
    {
        CallDetail();
        _CollectFinish.Raise();
    }

    /// <summary>Each spin brings the player nearer.</summary>
    public void SpinCheckStatus(Dictionary<string, object?>[] list)
    {
        foreach (var entry in list)
        {
            if (
                entry.Text("eventId") != _gameEventData.eventId
                || entry.Map("data") is not { } data
                || data.Int("status") is not (Open or Locked)
            )
                continue;
            VipOnePiece = VipOnePiece with { Status = data.Int("status"), Value = data.Int("value", VipOnePiece.Value) };
            _GotHintStatus.Raise(true);
        }
    }

    /// <summary>The lobby asks for its events by itself.</summary>
    public void CallLobbyGetEventList()
    {
        if (World.Scenes.ActiveName == "Lobby")
            return;
        GameEventProxy.Instance.GetInitEventRequest();
        GameEventProxy.Instance.Initial = true;
    }

    /// <summary>VIP levels are bought there.</summary>
    public void OpenStoreUI() => CallerProxy.Instance.OpenBuyChip();

    public void CheckSpinning() => (SceneCheck.CheckIsSlotSpinningState(true) ? _IsSpinning : _OpenPanel).Raise();
}

/// <summary>How far the week's reward has come, and what is still missing.</summary>
public sealed class VIPOnePiecePanel : Component
{
    /// <summary>What is there while the event is in a state.</summary>
    public sealed class VipOnePieceStatus
    {
        public int status;
        public readonly SceneEvent statusEvent = new();
    }

    public VipOnePieceStatus[] _GotStatus { get; set; } = [];

    /// <summary>The level that the event asks for, as its lock names it.</summary>
    public string VipName { get; set; } = "";

    public SKColor _vipNameColor { get; set; } = SKColors.White;

    /// <summary>Those of which each state has its own.</summary>
    public SceneObject[] Buttons { get; set; } = [];

    public required Label Content { get; init; }

    public required ProgressBarManager Bar { get; init; }

    public required Label Lock { get; init; }

    /// <summary>Read where the event begins anew after its time.</summary>
    public required SceneObject Restart { get; init; }

    public required Button Collect { get; init; }

    public required Button Store { get; init; }

    public required CountDownTimerManager Remaining { get; init; }

    /// <summary>Beside a machine it is there as soon as the last spin that was missing is made.</summary>
    public static void AtMachine(ScenePlaces places)
    {
        Build(places, places.Scene.Child("Events").Add(new GameEventProxy { _RpcRequester = places.Managers.Requester }));
        places
            .Scene.Find<ServerPlatformBackend>(hiddenToo: true)!
            .OnActivityList.To(static list => VipOnePieceProxy.Instance.SpinCheckStatus(list));
    }

    public static void Build(ScenePlaces places, GameEventProxy events)
    {
        var (scene, managers) = (places.Scene, places.Managers);
        var proxy = scene
            .Child("VIP reward")
            .Add(
                new VipOnePieceProxy
                {
                    _rpcRequester = managers.Requester,
                    callDetailURL = "/api/activity/vipReward/detail",
                    callCollectURL = "/api/activity/vipReward/collect",
                    _AllSceneAwakeCallApi = places.Board is null,
                }
            );
        var dialog = Dialog.Build(scene, "vipReward.title", 760, 400, d => Fill(d, proxy));
        var entrance = (places.Board ?? places.Shelf)!.Hang("👑", "vipReward.short", tone: Tone.Gold);
        NewDay.Watch(dialog, proxy.CallDetail);
        entrance.Owner.Active = false;
        entrance.Button.OnClick.To(proxy, static p => p.CheckSpinning());
        proxy._OpenPanel.To(dialog, static d => d.Open());
        proxy._IsSpinning.To(static () => Refusals.Prompt("a137"));
        proxy._CollectMsg.To(text => ChestRewardShow.In(scene).Show(text, ChestRewardData.Of(("chip", proxy.Chips))));
        proxy._GotHintStatus.To(entrance, (e, _) =>
        {
            e.HasNews = proxy.IsReady;
            if (places.Board is null)
                e.Owner.Active = proxy.IsReady;
        });
        events._OnActivityListReceive.To(() =>
        {
            var one = Array.Find(events.GameEventDataLists, static one => one.type == VipOnePieceProxy.Kind);
            entrance.Owner.Active = one.eventId is not null && places.Board is not null;
            if (one.eventId is not null)
                proxy.GameEventData = one;
        });
    }

    public void SetView()
    {
        var piece = VipOnePieceProxy.Instance.VipOnePiece;
        Content.Text = piece.Content;
        Bar.Show("reward of the week", piece.Value, piece.Threshold);
        Lock.Text = "";
        ButtonSetActive(false);
        Array.Find(_GotStatus, one => one.status == piece.Status)?.statusEvent.Raise();
        Restart.Active = piece.Restart;
        Remaining.Restart(piece.Remaining);
    }

    public void ButtonSetActive(bool active)
    {
        foreach (var button in Buttons)
            button.Active = active;
    }

    void ShowCollect()
    {
        Collect.Owner.Active = true;
        Collect.Usable = VipOnePieceProxy.Instance.IsReady;
    }

    void ShowLock()
    {
        Store.Owner.Active = true;
        var (red, green, blue) = (_vipNameColor.Red, _vipNameColor.Green, _vipNameColor.Blue);
        // Another brace in the server's words must not stop the page.
        Lock.Text = VipOnePieceProxy.Instance.VipOnePiece.LockMsg.Replace("{0}", $"<color=#{red:X2}{green:X2}{blue:X2}>{VipName}</color>");
    }

    static void Fill(Dialog dialog, VipOnePieceProxy proxy)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        var bar = panel.Bar(Tone.Gold, 0, -10, 560, 30);
        var clock = panel.Child("Clock").At(0, -48, 560, 26).Write("", Styles.Small.Sized(16));
        var view = panel.Add(
            new VIPOnePiecePanel
            {
                Bar = bar.Numbered(Styles.Text.Sized(19) with { Outline = 2 }),
                Content = panel.Child("Content").At(0, 66, 640, 80).Write("", Styles.Reading),
                Restart = panel.Child("Restart").At(0, -66, 560, 20).Write("", Styles.Small).Speak("vipReward.again").Owner,
                Lock = panel.Child("Lock").At(0, -90, 640, 34).Write("", Styles.Text with { Marks = true }),
                Collect = panel.Button("task.collect", Tone.Green, 0, -120, 230, 60),
                Store = panel.Button("store.title", Tone.Gold, 0, -140, 200, 50),
                Remaining = clock.Owner.LongCountDown(clock, "theme.left"),
                VipName = "VIP 1",
                _vipNameColor = Palette.Of(0xFFC93A),
                _GotStatus =
                [
                    new() { status = VipOnePieceProxy.Open },
                    new() { status = VipOnePieceProxy.Locked },
                    new() { status = VipOnePieceProxy.Collected },
                ],
            }
        );
        view.Buttons = [view.Collect.Owner, view.Store.Owner];
        view._GotStatus[0].statusEvent.To(view, static v => v.ShowCollect());
        view._GotStatus[1].statusEvent.To(view, static v => v.ShowLock());
        view._GotStatus[2].statusEvent.To(view, static v => v.Lock.Text = Refusals.Text("vipReward.taken"));
        view.Collect.OnClick.To(proxy, static p => p.CallCollect());
        view.Store.OnClick.To(dialog, static d => d.Close());
        view.Store.OnClick.To(proxy, static p => p.OpenStoreUI());
        proxy._GotHintStatus.To(view, static (v, _) => v.SetView());
        dialog.OnOpen.To(proxy, static p => p.CallDetail());
        view.SetView();
    }
}
