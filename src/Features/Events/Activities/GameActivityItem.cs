/// <summary>An activity's button, with how far it has come.</summary>
public sealed class GameActivityItem : Component
{
    /// <summary>Pictures by type. A new one that the game doesn't know yet is a star.</summary>
    static readonly Dictionary<string, (string Emoji, Tone Tone)> Icons = new()
    {
        ["race"] = ("🏁", Tone.Blue),
        ["gate"] = ("🏰", Tone.Red),
        ["basket"] = ("🧺", Tone.Green),
    };

    static readonly Controller Moving = new Controller()
        .State("Rest")
        .State("Open", new Clip(0.35f).Move(Motions.Pop(0.4f)))
        .State("Begin", new Clip(0.9f).Move(Motions.Pop(0.2f), length: 0.4f).Move(Motions.Swing(14), 0.4f))
        .State("End", new Clip(0.5f).Move(Motions.Scale(1, 0)).Move(Motions.Fade(1, 0)).At(0.49f, static item => item.Destroy()))
        .On("ActivityIcon_Open", from: "Rest", to: "Open")
        .On("ActivityIcon_Action", from: "Rest", to: "Begin")
        .On("ActivityIcon_End", from: "Rest", to: "End")
        .AtEnd(from: "Open", to: "Rest")
        .AtEnd(from: "Begin", to: "Rest");

    public required Entrance Entrance { get; init; }

    public required Image Bar { get; init; }

    /// <summary>With type, id and provider.</summary>
    public readonly StringStringStringEvent _OnClick = new();

    /// <summary>With type and address.</summary>
    public readonly StringStringEvent _OnWebView = new();

    GameActivityProxy.GameEventInfo eventInfo = new();

    public string EventId { get; private set; } = "0";

    public string EventType { get; private set; } = "0";

    public static GameActivityItem Hang(Entrances side, GameActivityProxy.GameEventInfo info)
    {
        var (emoji, tone) = Icons.GetValueOrDefault(info.type, ("🌟", Tone.Violet));
        var entrance = side.Hang(emoji, $"activity.{info.type}", tone: tone);
        entrance.Owner.Add(new StateMachine { Controller = Moving });
        var item = entrance.Owner.Add(new GameActivityItem { Entrance = entrance, Bar = entrance.Owner.Bar(Tone.Green, 0, -2, 46, 6) });
        entrance.Button.OnClick.To(item, static i => i.ButtonClick());
        item.SetItmData(info);
        return item;
    }

    public void SetItmData(GameActivityProxy.GameEventInfo info)
    {
        (eventInfo, EventId, EventType) = (info, info.eventId, info.type);
        Bar.Owner.Parent!.Active = info.threshold > 0;
        Bar.FillAmount = (float)(info.value / Math.Max(1, info.threshold));
        Entrance.Tell(
            info.threshold > 0 ? $"{info.value:N0}"
            : info.rank > 0 ? $"#{info.rank}"
            : ""
        );
    }

    public void ButtonClick()
    {
        if (eventInfo.link.Length == 0)
            _OnClick.Raise(eventInfo.type, eventInfo.eventId, eventInfo.provider);
        else
            _OnWebView.Raise(eventInfo.type, eventInfo.link);
    }

    public void ActivityStartPlay() => Get<StateMachine>()!.Trigger("ActivityIcon_Action");

    public void ActivityEndPlay() => Get<StateMachine>()!.Trigger("ActivityIcon_End");

    public void ActivitOpenPlay() => Get<StateMachine>()!.Trigger("ActivityIcon_Open");

    /// <summary>One that can't be pressed doesn't tell its score either.</summary>
    public void EnterButtonActive(bool active)
    {
        Entrance.Button.Usable = active;
        Entrance.Note.Owner.Parent!.Active = active && Entrance.Note.Text.Length > 0;
    }

    public void Despawn() => Owner.Destroy();
}
