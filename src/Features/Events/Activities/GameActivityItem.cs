/// <summary>An activity's button, with how far it has come.</summary>
public sealed class GameActivityItem : Component
{
    /// <summary>A type that the game doesn't know yet is a star.</summary>
    const string Unknown = "🌟";

    /// <summary>
    /// A type missing here gets Tone.Violet in Hang.
    /// </summary>
    static readonly Dictionary<string, Tone> Tones = new()
    {
        ["race"] = Tone.Blue,
        ["gate"] = Tone.Red,
        ["basket"] = Tone.Green,
    };

    /// <summary>
    /// The three triggers are wired from "Rest", and "Open" and "Begin" fall back to it when their
    /// clips end. "End" has no way back: its clip runs 0.5 seconds and destroys the item at 0.49,
    /// so whoever triggers it must let go of the item.
    /// </summary>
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

    /// <summary>Icons by type.</summary>
    public SpriteParameter _gameActivityEventsParameter { get; init; } = ActivityLook.Icons;

    public readonly SpriteEvent _OnSprite = new();

    /// <summary>Whether it has a goal, and so a bar; then the goal, and how far it has come.</summary>
    public readonly SceneEvent _OnBar = new(),
        _OnNoBar = new();
    public readonly FloatEvent _OnMax = new(),
        _OnValue = new();

    /// <summary>With type, id and provider.</summary>
    public readonly StringStringStringEvent _OnClick = new();

    /// <summary>With type and address.</summary>
    public readonly StringStringEvent _OnWebView = new();

    /// <summary>
    /// Starts as an empty info rather than null, so the handlers can read it before SetItmData has
    /// run. Later it is the same object the proxy holds, not a copy.
    /// </summary>
    GameActivityProxy.GameEventInfo eventInfo = new();

    public string EventId { get; private set; } = "0";

    public string EventType { get; private set; } = "0";

    /// <summary>
    /// Builds the button, joins its events to picture, bar and note, and sets the first data last,
    /// so that the listeners are in place when SetItmData raises them.
    /// </summary>
    public static GameActivityItem Hang(Entrances side, GameActivityProxy.GameEventInfo info)
    {
        var title = $"activity.{info.type}";
        // The star serves as picture and as name: the lookup of the image below finds it by that
        // same string. A type without its own text takes the common title.
        var entrance = side.Hang(
            Unknown,
            Zelk.Sheets.Texts.All.ContainsKey(title) ? title : "activity.title",
            tone: Tones.GetValueOrDefault(info.type, Tone.Violet)
        );
        entrance.Owner.Add(new StateMachine { Controller = Moving });
        var item = entrance.Owner.Add(new GameActivityItem { Entrance = entrance });
        // Without an icon for the type the picture stays as it is, which is the star on a new
        // button.
        item._OnSprite.To(entrance.Owner.FindObject(Unknown)!.Get<Image>()!, static (picture, icon) =>
            picture.Sprite = icon ?? picture.Sprite
        );
        var fill = entrance.Owner.Bar(Tone.Green, 0, -2, 46, 6);
        var bar = fill.Owner.Parent!.Add(new ProgressBarManager { _progressBar = fill });
        item._OnBar.To(bar.Owner, static b => b.Active = true);
        item._OnNoBar.To(bar.Owner, static b => b.Active = false);
        item._OnMax.To(bar, static (b, goal) => b.MaxValue = goal);
        item._OnValue.To(bar, static (b, value) => b.Set(value));
        // The note is the value without decimals and with group separators, so 1234 reads "1,234"
        // in an English culture.
        item._OnValue.To(entrance, static (e, value) => e.Tell($"{value:N0}"));
        // Without a goal it is a race.
        item._OnNoBar.To(item, static i => i.Entrance.Tell(i.eventInfo.rank > 0 ? $"#{i.eventInfo.rank}" : ""));
        entrance.Button.OnClick.To(item, static i => i.ButtonClick());
        item.SetItmData(info);
        return item;
    }

    /// <summary>
    /// A threshold of 0 means no goal: the bar goes and the note shows the rank. With threshold 50
    /// and value 20 the bar appears, its maximum becomes 50, then it is set to 20 and the note says
    /// "20".
    /// </summary>
    public void SetItmData(GameActivityProxy.GameEventInfo info)
    {
        (eventInfo, EventId, EventType) = (info, info.eventId, info.type);
        // The info is stored before anything is raised, because the handler of _OnNoBar reads the
        // rank from it.
        _OnSprite.Raise(_gameActivityEventsParameter.GetSpriteFromSpriteList(info.type));
        if (info.threshold == 0)
        {
            _OnNoBar.Raise();
            return;
        }

        _OnBar.Raise();
        // The goal goes before the value, so the bar measures the value against the new maximum.
        _OnMax.Raise(info.threshold);
        _OnValue.Raise((float)info.value);
    }

    /// <summary>
    /// An activity with a link opens that address; one without passes on its type, id and provider.
    /// </summary>
    public void ButtonClick()
    {
        if (eventInfo.link.Length == 0)
            _OnClick.Raise(eventInfo.type, eventInfo.eventId, eventInfo.provider);
        else
            _OnWebView.Raise(eventInfo.type, eventInfo.link);
    }

    public void ActivityStartPlay() => Get<StateMachine>()!.Trigger("ActivityIcon_Action");

    /// <summary>
    /// The clip destroys the object, so no Despawn is needed afterwards.
    /// </summary>
    public void ActivityEndPlay() => Get<StateMachine>()!.Trigger("ActivityIcon_End");

    public void ActivitOpenPlay() => Get<StateMachine>()!.Trigger("ActivityIcon_Open");

    /// <summary>One that can't be pressed doesn't tell its score either.</summary>
    public void EnterButtonActive(bool active)
    {
        Entrance.Button.Usable = active;
        // The note's parent is hidden too when the note is empty, even if the button is usable.
        // The text is looked at when this is called.
        Entrance.Note.Owner.Parent!.Active = active && Entrance.Note.Text.Length > 0;
    }

    /// <summary>
    /// Goes at once, without the "End" clip.
    /// </summary>
    public void Despawn() => Owner.Destroy();
}
