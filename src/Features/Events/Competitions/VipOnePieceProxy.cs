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
            Quietly(callDetailURL, CallDetail);
        }
    }

    Dictionary<string, object?> Event => new() { ["eventId"] = _gameEventData.eventId };

    protected override void Created()
    {
        base.Created();
        AddRows(callDetailURL, callCollectURL);
        // It may have been taken all the same.
        Row(callCollectURL).ResultNull.To(this, static p => p.CallDetail());
    }

    protected override void Started()
    {
        if (_AllSceneAwakeCallApi)
            CallLobbyGetEventList();
    }

    /// <summary>For developers: a reward that waits to be taken, and one that has been.</summary>
    public void TestCallDetailFinish() => _testVipOnePiece = VipOnePiece with { Status = Open, Value = VipOnePiece.Threshold };

    public void TestCallDetailGot() => _testVipOnePiece = VipOnePiece with { Status = Collected, Value = VipOnePiece.Threshold };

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
            // Not every server says how far he has come.
            if (!data.Has("value") && VipOnePiece.Status == Open && !IsReady)
                Quietly(callDetailURL, CallDetail);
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

    public readonly IntEvent _GotThreshold = new(),
        _GotValue = new();
    public readonly StringEvent _GotTitle = new(),
        _GotContect = new();

    /// <summary>With the level from which on the reward is open, in its colour.</summary>
    public readonly StringEvent _GotLockMsg = new();

    /// <summary>The player's own level.</summary>
    public readonly IntEvent _GotVip = new();

    /// <summary>It begins anew after its time.</summary>
    public readonly BoolEvent _GotRestart = new();

    /// <summary>The seconds until then, told only to whoever looks on.</summary>
    public readonly IntEvent _GotRemaining = new();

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
        _GotThreshold.Raise(piece.Threshold);
        _GotValue.Raise(piece.Value);
        // Before the first answer there are no words yet.
        _GotTitle.Raise(piece.Title ?? "");
        _GotContect.Raise(piece.Content ?? "");
        ButtonSetActive(false);
        Array.Find(_GotStatus, one => one.status == piece.Status)?.statusEvent.Raise();
        _GotVip.Raise(PlayerProxy.Instance.Vip);
        var (red, green, blue) = (_vipNameColor.Red, _vipNameColor.Green, _vipNameColor.Blue);
        // Another brace in the server's words must not stop the page.
        _GotLockMsg.Raise((piece.LockMsg ?? "").Replace("{0}", $"<color=#{red:X2}{green:X2}{blue:X2}>{VipName}</color>"));
        _GotRestart.Raise(piece.Restart);
        if (Owner.ActiveInTree)
            _GotRemaining.Raise(piece.Remaining);
    }

    public void ButtonSetActive(bool active)
    {
        foreach (var button in Buttons)
            button.Active = active;
    }

    static void Fill(Dialog dialog, VipOnePieceProxy proxy)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        var bar = panel.Bar(Tone.Gold, 0, -10, 560, 30).Numbered(Styles.Text.Sized(19) with { Outline = 2 });
        var clock = panel.Child("Clock").At(0, -48, 560, 26).Write("", Styles.Small.Sized(16));
        var badge = panel.Child("Level").At(-316, -10, 44, 22).Add(new Image());
        var left = clock.Owner.LongCountDown(clock, "theme.left");
        var again = panel.Child("Restart").At(0, -66, 560, 20).Write("", Styles.Small).Speak("vipReward.again").Owner;
        var locked = panel.Child("Lock").At(0, -90, 640, 34).Write("", Styles.Text with { Marks = true });
        var taken = panel.Child("Taken").At(0, -90, 640, 34).Write("", Styles.Text).Speak("vipReward.taken").Owner;
        var (collect, store) = (
            panel.Button("task.collect", Tone.Green, 0, -120, 230, 60),
            panel.Button("store.title", Tone.Gold, 0, -140, 200, 50)
        );
        var view = panel.Add(
            new VIPOnePiecePanel
            {
                VipName = "VIP 1",
                _vipNameColor = Palette.Of(0xFFC93A),
                _GotStatus =
                [
                    new() { status = VipOnePieceProxy.Open },
                    new() { status = VipOnePieceProxy.Locked },
                    new() { status = VipOnePieceProxy.Collected },
                ],
                Buttons = [collect.Owner, store.Owner, locked.Owner, taken],
            }
        );
        view._GotValue.To(bar, (b, value) => b.Show("reward of the week", value, proxy.VipOnePiece.Threshold));
        dialog.Follow(view._GotTitle);
        view._GotContect.To(panel.Child("Content").At(0, 66, 640, 80).Write("", Styles.Reading), static (label, text) => label.Text = text);
        view._GotVip.To(badge, static (b, vip) => b.Sprite = vip > 0 ? Look.VipBadge(vip) : null);
        view._GotLockMsg.To(locked, static (label, text) => label.Text = text);
        view._GotRestart.To(again, static (a, isSo) => a.Active = isSo);
        view._GotRemaining.To(left, static (l, seconds) => l.Restart(seconds));
        view._GotStatus[0].statusEvent.To(collect, static c => (c.Owner.Active, c.Usable) = (true, VipOnePieceProxy.Instance.IsReady));
        view._GotStatus[1].statusEvent.To(() => store.Owner.Active = locked.Owner.Active = true);
        view._GotStatus[2].statusEvent.To(taken, static t => t.Active = true);
        collect.OnClick.To(proxy, static p => p.CallCollect());
        store.OnClick.To(dialog, static d => d.Close());
        store.OnClick.To(proxy, static p => p.OpenStoreUI());
        proxy._GotHintStatus.To(view, static (v, _) => v.SetView());
        dialog.OnOpen.To(proxy, static p => p.CallDetail());
        view.SetView();
    }
}
