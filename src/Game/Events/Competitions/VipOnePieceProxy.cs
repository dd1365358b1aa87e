/// <summary>The week's reward for players with a VIP level.</summary>
public sealed class VipOnePieceProxy : CallAPISingletion<VipOnePieceProxy>
{
    /// <summary>
    /// Status is read as 1, 2 or 3 by SetView. Before the first answer the property holds the
    /// default value, with zeros and null texts, so no status matches and the lock line stays
    /// empty.
    /// </summary>
    public record struct VipOnePieceStruct(int Threshold, int Value, string Title, string Content, int Status, string LockMsg, bool Restart, int Remaining);

    public const string Kind = "vip";

    /// <summary>
    /// Both states raise the hint event with true, but only status 1 shows the collect button.
    /// Status 3, for a reward already taken, is matched by its number in SetView.
    /// </summary>
    const int Open = 1, Locked = 2;

    public string callDetailURL = "/api/activity/vipReward/detail", callCollectURL = "/api/activity/vipReward/collect";

    public readonly SceneEvent _OpenPanel = new(), _IsSpinning = new(), _CollectFinish = new();
    public readonly StringEvent _CollectMsg = new();
    public readonly BoolEvent _GotHintStatus = new();

    GameEventData _gameEventData;

    /// <summary>
    /// The rows take their names from the addresses as they are at this moment. An address changed
    /// later would no longer agree with its row.
    /// </summary>
    public VipOnePieceProxy() => _apiEventSwitchers = [Row(callDetailURL), Row(callCollectURL)];

    public VipOnePieceStruct VipOnePiece { get; private set; }

    public string VipOnePieceCollect { get; private set; } = "";

    public GameEventData GameEventData
    {
        get => _gameEventData;
        set
        {
            // Stored first, because CallDetail builds its request from this field.
            _gameEventData = value;
            CallDetail();
        }
    }

    Dictionary<string, object?> Event => new() { ["eventId"] = _gameEventData.eventId };

    /// <summary>
    /// The whole detail is replaced before the event goes out, as the listeners read VipOnePiece
    /// and not the flag they are given.
    /// </summary>
    public void CallDetail() => GetRequest(callDetailURL, "POST", Event, null, reply =>
    {
        VipOnePiece = new(reply.Int("threshold", 0), reply.Int("value", 0), reply.Text("title"), reply.Text("content"), reply.Int("status", 0), reply.Text("lockMsg"), reply.Flag("restart"), reply.Int("remaining", 0));
        // Raised after each answer, also with false: status 3 gives false, and the panel still
        // redraws to say that the reward is taken.
        _GotHintStatus.Raise(VipOnePiece.Status is Open or Locked);
    });

    /// <summary>
    /// Asks for the detail again after the message, so that the panel and the entrance show the
    /// state after collecting rather than a guess.
    /// </summary>
    public void CallCollect() => GetRequest(callCollectURL, "POST", Event, null, reply =>
    {
        VipOnePieceCollect = reply.Text("message");
        CollectMessage();
        ColllectFinish();
    });

    /// <summary>
    /// Reads the message kept from the last collecting; an empty one raises nothing, so no blank
    /// prompt appears.
    /// </summary>
    public void CollectMessage()
    {
        if (VipOnePieceCollect.Length > 0) _CollectMsg.Raise(VipOnePieceCollect);
    }

    public void ColllectFinish()
    {
        CallDetail();
        _CollectFinish.Raise();
    }

    /// <summary>
    /// Raises one of two events by whether the reels turn. Build ties the window to _OpenPanel, so
    /// a click during a spin does not open it that way.
    /// </summary>
    public void CheckSpinning() => (SceneCheck.CheckIsSlotSpinningState(true) ? _IsSpinning : _OpenPanel).Raise();

    APIEventSwitcher Row(string path)
    {
        var row = new APIEventSwitcher { EventName = path };
        row.DefaultError.To(this, static (p, error) => p.MessageAlert(error));
        return row;
    }
}

/// <summary>How far the week's reward has come, and what is still missing.</summary>
public sealed class VIPOnePiecePanel : Component
{
    /// <summary>
    /// Goes into LockMsg in the place of {0}, so the server's text has to be a valid format string.
    /// </summary>
    const string VipName = "<color=#FFC93A>VIP 1</color>";

    public required Label Content { get; init; }

    public required Image Bar { get; init; }

    public required Label Value { get; init; }

    public required Label Lock { get; init; }

    public required Button Collect { get; init; }

    public required CountDownTimerManager Remaining { get; init; }

    public static void Build(ScenePlaces places, GameEventProxy events)
    {
        var (scene, managers) = (places.Scene, places.Managers);
        var proxy = scene.Child("VIP reward").Add(new VipOnePieceProxy { _rpcRequester = managers.Requester });
        var dialog = Dialog.Build(scene, "vipReward.title", 760, 400, d => Fill(d, proxy));
        var entrance = places.Board!.Hang("🎖️", "vipReward.short", tone: Tone.Gold);
        // Hidden until an activity list holds an entry of this kind.
        entrance.Owner.Active = false;
        entrance.Button.OnClick.To(proxy, static p => p.CheckSpinning());
        proxy._OpenPanel.To(dialog, static d => d.Open());
        proxy._CollectMsg.To(static text => WindowManager.Instance.PromptGift(text));
        // The flag is passed over because it is also true for a locked reward. News needs status 1
        // and a full bar: 500 of 500 lights it, 499 does not.
        proxy._GotHintStatus.To(entrance, (e, _) => e.HasNews = proxy.VipOnePiece is { Status: 1 } piece && piece.Value >= piece.Threshold);
        events._OnActivityListReceive.To(() =>
        {
            // With no match Find gives the default entry, whose eventId is null; that hides the
            // entrance and sends no request. A match is assigned to the property, which asks for
            // the detail each time a list arrives.
            var one = Array.Find(events.GameEventDataLists, static one => one.type == VipOnePieceProxy.Kind);
            entrance.Owner.Active = one.eventId is not null;
            if (one.eventId is not null) proxy.GameEventData = one;
        });
    }

    public void SetView()
    {
        var piece = VipOnePieceProxy.Instance.VipOnePiece;
        Content.Text = piece.Content;
        // A threshold of 0 is divided as 1, which avoids a division by zero. 250 of 1000 fills a
        // quarter.
        Bar.FillAmount = piece.Value / (float)Math.Max(1, piece.Threshold);
        Value.Text = $"{piece.Value:N0} / {piece.Threshold:N0}";
        Lock.Text = piece.Status switch { 2 => string.Format(System.Globalization.CultureInfo.CurrentCulture, piece.LockMsg, VipName), 3 => Refusals.Text("vipReward.taken"), _ => "" };
        (Collect.Owner.Active, Collect.Usable) = (piece.Status == 1, piece.Value >= piece.Threshold);
        // The time is set before the start, since the clock counts from it.
        Remaining.CountDownTime = piece.Remaining;
        Remaining.TimerStart();
    }

    static void Fill(Dialog dialog, VipOnePieceProxy proxy)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        var bar = panel.Bar(Tone.Gold, 0, -10, 560, 30);
        var clock = panel.Child("Clock").At(0, -48, 560, 26).Write("", Styles.Small.Sized(16));
        var view = panel.Add(new VIPOnePiecePanel
        {
            Bar = bar, Value = bar.Owner.Parent!.Child("Value").Fill().Write("", Styles.Text.Sized(19) with { Outline = 2 }),
            Content = panel.Child("Content").At(0, 66, 640, 80).Write("", Styles.Reading),
            Lock = panel.Child("Lock").At(0, -110, 640, 40).Write("", Styles.Text with { Marks = true }),
            Collect = panel.Button("task.collect", Tone.Green, 0, -110, 230, 60),
            Remaining = clock.Owner.CountDown(clock, CountDownTimerManager.CountDownType.TransformBeginDay, "theme.left"),
        });
        view.Collect.OnClick.To(proxy, static p => p.CallCollect());
        proxy._GotHintStatus.To(view, static (v, _) => v.SetView());
        // The answer reaches the view through _GotHintStatus, so opening needs no redraw of its
        // own.
        dialog.OnOpen.To(proxy, static p => p.CallDetail());
        // A detail that came before the view was built has not been heard by it, so the last known
        // one is drawn now.
        view.SetView();
    }
}
