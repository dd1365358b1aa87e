using SlotModule;

/// <summary>What counts in a phase: large wins, experience, all wins up to a goal, or all bets up to one.</summary>
public enum LuckyTimeType { None, BigWinTime, LevelUpTime, GoalTime, RollingTime }

/// <summary>A phase, and how far the player is in it.</summary>
public sealed class LuckyTimeResponse
{
    public LuckyTimeType Type;
    public float PlaySeconds;

    /// <summary>When the server has begun it.</summary>
    public double TimeStamp;

    public float CurrentScore, TargetScore;

    /// <summary>What it has brought so far.</summary>
    public float TotalPrizeTicket, TotalGetExp;

    public double Left => TimeStamp + PlaySeconds - World.Current.Clock.Utc.ToUnixTimeSeconds();
}

/// <summary>Keeps the phase from scene to scene, also over the end of the program.</summary>
public sealed class LuckyTimeProxy : RecordKeeper<LuckyTimeProxy>
{
    public LuckyTimeResponse LuckyTimeKeepData { get; private set; } = new();

    public void Begin(LuckyTimeResponse phase)
    {
        LuckyTimeKeepData = phase;
        SaveDate();
    }

    public void SaveDate() => PlayerPrefsUtility.SaveData(LuckyTimeKeepData);

    public override void _LoadData() => PlayerPrefsUtility.LoadDataOverwrite(LuckyTimeKeepData = new());

    public override void _SaveData() => SaveDate();

    public override void ForgetAll() => LuckyTimeKeepData = new();
}

/// <summary>Starts a phase, or goes on with the one that is kept, and ends it when no spin is under way.</summary>
public sealed class LuckyTimeTimer : Component
{
    /// <summary>What the server calls the kinds.</summary>
    static readonly Dictionary<LuckyTimeType, string> LuckyTimeSetting = new()
    {
        [LuckyTimeType.BigWinTime] = "2001", [LuckyTimeType.RollingTime] = "2002", [LuckyTimeType.GoalTime] = "2003",
        [LuckyTimeType.LevelUpTime] = "2004",
    };

    public required RpcRequester RpcRequester { get; init; }

    public readonly SceneEvent _OnPlay = new();

    public readonly StringEvent _OnTimeChanged = new();

    /// <summary>The time is up, and the last spin has been shown.</summary>
    public readonly SceneEvent _OnTimeOutSet = new();

    /// <summary>With the seconds until another phase may begin.</summary>
    public readonly DoubleEvent _OnStop = new();

    /// <summary>With the server's number of the kind that comes next, and with what another one costs.</summary>
    public readonly IntEvent _OnNext = new(), _OnPrice = new();

    readonly RoutineSlot _clock;

    public LuckyTimeTimer() => _clock = new RoutineSlot(this);

    static LuckyTimeResponse Phase => LuckyTimeProxy.Instance.LuckyTimeKeepData;

    public bool IsLuckyTime => Phase.Left > 0;

    public string? LuckyTimeID => IsLuckyTime ? LuckyTimeSetting.GetValueOrDefault(Phase.Type) : null;

    public double TimeStamp => Phase.TimeStamp;

    /// <summary>The machine has been entered.</summary>
    public void Load()
    {
        if (IsLuckyTime) _clock.Replace(Count());
        else AskWhen();
    }

    public void Play()
    {
        if (IsLuckyTime) return;
        RpcRequester.Request("game.luckyTimeStart", new() { ["gameId"] = SlotsMachine.Instance.GameId }, reply =>
        {
            LuckyTimeProxy.Instance.Begin(new() { Type = TypeOf(reply.Int("luckyId")), TimeStamp = reply.Number("play"),
                PlaySeconds = reply.Int("remind", 0), CurrentScore = reply.Int("nowScore", 0),
                TargetScore = reply.Int("goal", 0) });
            _clock.Replace(Count());
        }, error =>
        {
            WindowManager.Instance.Prompt(error.Message);
            AskWhen();
        });
    }

    /// <summary>Pays for another kind; what it costs is taken by the server.</summary>
    public void ChangeType() => RpcRequester.Request("game.luckyTimeChange", [], reply =>
    {
        PlayerProxy.Instance.Gold = reply.Number("gold");
        _OnNext.Raise(reply.Int("luckyId"));
    }, static error => WindowManager.Instance.Alert(error.Message));

    public static LuckyTimeType TypeOf(int luckyId) =>
        LuckyTimeSetting.FirstOrDefault(setting => setting.Value == $"{luckyId}").Key;

    void AskWhen() => RpcRequester.Request("lobby.luckyTimeBack", [], reply =>
    {
        _OnNext.Raise(reply.Int("luckyId"));
        _OnPrice.Raise(reply.Int("price"));
        _OnStop.Raise(Math.Max(1, reply.Number("back")));
    }, static _ => { });

    IEnumerator<Wait> Count()
    {
        _OnPlay.Raise();
        while (Phase.Left is > 0 and var left)
        {
            _OnTimeChanged.Raise($"{(int)left / 60}:{(int)left % 60:D2}");
            yield return Wait.Seconds(0.2);
        }

        _OnTimeChanged.Raise("0:00");
        yield return Wait.Until(static () => !GameProxy.IsSpinning);
        _OnTimeOutSet.Raise();
        AskWhen();
    }
}

/// <summary>The meter that the spins fill.</summary>
public sealed class LuckyTimeController : Component
{
    /// <summary>With the share of the goal that is reached.</summary>
    public readonly FloatEvent _OnProgressBar = new();

    /// <summary>With diamonds, and with experience, that a spin has brought.</summary>
    public readonly FloatEvent _OnTicket = new(), _OnExp = new();

    /// <summary>With the picture of the kind that comes next.</summary>
    public readonly SpriteEvent _setNextBtnImage = new();

    /// <summary>With the gold that another kind takes; or there is not so much.</summary>
    public readonly DoubleEvent _OnPenny = new();

    public readonly SceneEvent _NotEnoughPenny = new();

    Dictionary<string, object?>? _told;

    public LuckyTimeType NextLuckyTimeType { get; private set; }

    public void SetNextGameBtnImage(int type)
    {
        NextLuckyTimeType = LuckyTimeTimer.TypeOf(type);
        _setNextBtnImage.Raise(Look.Emoji(NextLuckyTimeType switch
        {
            LuckyTimeType.BigWinTime => "🎉", LuckyTimeType.RollingTime => "🎲", LuckyTimeType.GoalTime => "🎯", _ => "⭐",
        }, 28));
    }

    public void ChagneType(double value)
    {
        if (PlayerProxy.Instance.Gold >= value) _OnPenny.Raise(-value);
        else _NotEnoughPenny.Raise();
    }

    /// <summary>What a spin brings is known long before it is seen.</summary>
    public void Hear(Dictionary<string, object?> reply) => _told = reply.Map("luckyTime");

    public void Show()
    {
        if (_told is not { } told) return;
        var phase = LuckyTimeProxy.Instance.LuckyTimeKeepData;
        (_told, phase.TargetScore, phase.CurrentScore) = (null, (float)told.Number("goal", 0),
            (float)told.Number("nowScore", 0));
        var (ticket, exp) = (Math.Max(0, told.Int("ticket")), Math.Max(0, told.Int("lvPoint")));
        phase.TotalPrizeTicket += ticket;
        phase.TotalGetExp += exp;
        _OnProgressBar.Raise(phase.TargetScore > 0 ? phase.CurrentScore / phase.TargetScore : 0);
        if (ticket > 0) _OnTicket.Raise(ticket);
        if (exp > 0) _OnExp.Raise(exp);
    }
}

/// <summary>The small panel beside the machine: it offers a phase, and shows how one goes.</summary>
public sealed class LuckyTimePanelManager : Component
{
    public static void Build(SlotParts parts, SlotsMachineBackend backend)
    {
        var (game, panel) = (parts.Machine.Owner, parts.Scene.Child("LuckyTime").At(-586, -198, 96, 104));
        panel.Add(new Group { Layer = 3 }); // the strip of entrances reaches down here
        var manager = panel.Add(new LuckyTimePanelManager());
        game.Add(new LuckyTimeProxy());
        var timer = backend.LuckyTimeTimer = game.Add(new LuckyTimeTimer { RpcRequester = parts.Managers.Requester });
        var meter = game.Add(new LuckyTimeController());
        var start = panel.IconButton("🍀", 0, 16, 60);
        var time = panel.Child("Time").At(0, -26, 96, 28).Write("", Styles.Golden.Sized(22));
        var bar = panel.Bar(Tone.Green, 0, -46, 84);
        panel.Child("Sparks").At(0, 16).Add(new Burst(BurstStyles.Sparks));
        var trough = bar.Owner.Parent!;
        var next = panel.Child("Next").At(30, 38, 30, 30).Add(new Image());
        var (change, price) = (panel.IconButton("🔄", 0, -34, 30), 0);
        start.Owner.Active = time.Owner.Active = trough.Active = next.Owner.Active = change.Owner.Active = false;

        start.OnClick.To(timer, static t => t.Play());
        timer._OnNext.To(meter, static (m, kind) => m.SetNextGameBtnImage(kind));
        timer._OnPrice.To(cost => price = cost);
        meter._setNextBtnImage.To(next, static (image, sprite) => image.Sprite = sprite);
        change.OnClick.To(() => WindowManager.Instance.Confirm(
            Refusals.Format("lucky.change", Refusals.Text($"lucky.{meter.NextLuckyTimeType}"), price.ToString("N0")),
                () => meter.ChagneType(price)));
        meter._OnPenny.To(timer, static (t, _) => t.ChangeType());
        meter._NotEnoughPenny.To(static () => WindowManager.Instance.Prompt(Refusals.Text("lucky.noGold")));
        parts.Managers.Starter.OnStart.To(timer, static t => t.Load());
        backend._gettedRequest.To(meter, static (m, reply) => m.Hear(reply));
        foreach (var told in (SlotModule_SlotsResponseEvent[])[parts.Score._OnStop, parts.Score._OnPass])
            told.To(meter, static (m, _) => m.Show());
        timer._OnPlay.To(() =>
        {
            var phase = LuckyTimeProxy.Instance.LuckyTimeKeepData;
            start.Owner.Active = time.Owner.Active = true;
            start.Usable = next.Owner.Active = change.Owner.Active = false;
            trough.Active = phase.Type is LuckyTimeType.GoalTime or LuckyTimeType.RollingTime;
            bar.FillAmount = phase.TargetScore > 0 ? phase.CurrentScore / phase.TargetScore : 0;
            WindowManager.Instance.Prompt(Refusals.Text($"lucky.{phase.Type}"));
        });
        timer._OnTimeChanged.To(time, static (label, text) => label.Text = text);
        meter._OnProgressBar.To(bar, static (b, share) => b.FillAmount = share);
        foreach (var won in (FloatEvent[])[meter._OnTicket, meter._OnExp])
            won.To(panel.Find<Burst>()!, static (b, _) => b.Emit(30));
        meter._OnTicket.To(static count => WindowManager.Instance.Prompt($"💎 +{count:0}"));
        timer._OnTimeOutSet.To(() =>
        {
            var phase = LuckyTimeProxy.Instance.LuckyTimeKeepData;
            start.Owner.Active = time.Owner.Active = trough.Active = false;
            WindowManager.Instance.Prompt(Refusals.Format("lucky.over", phase.TotalPrizeTicket, phase.TotalGetExp));
        });
        if (!parts.IsFreeGame) timer._OnStop.To(manager, (m, seconds) => m.Run(Offer(seconds)));

        IEnumerator<Wait> Offer(double seconds)
        {
            yield return Wait.Seconds(seconds);
            start.Owner.Active = start.Usable = next.Owner.Active = change.Owner.Active = true;
        }
    }
}
