/// <summary>A text that waits to run across the screen.</summary>
/// <param name="words">In the language that the player reads when its turn has come.</param>
/// <param name="type">The colour of an urgent one.</param>
/// <param name="timeStamp">From then on nobody wants to read it any more.</param>
public sealed record NoticeData(Func<string> words, string type = "", long timeStamp = long.MaxValue)
{
    public string message => words();
}

/// <summary>
/// The strip of running notices below the header. What concerns friends or all players at once goes before the rest, what concerns the player before
/// what concerns others, and when there is nothing new the house's own words run.
/// </summary>
public sealed class MarqueeProxy : MonoSingleton<MarqueeProxy>, IFrame
{
    const int Priorities = 9;

    static readonly Dictionary<string, Tone> Urgent = new()
    {
        ["yellow"] = Tone.Gold,
        ["green"] = Tone.Green,
        ["red"] = Tone.Red,
    };

    /// <summary>They wait over changes of scene.</summary>
    sealed class Waiting
    {
        public readonly Queue<NoticeData>[] _Notice = Make(),
            _SelfNotice = Make(),
            _UrgentNotice = Make();

        static Queue<NoticeData>[] Make() => [.. Enumerable.Range(0, Priorities).Select(static _ => new Queue<NoticeData>())];
    }

    public long _lifeCycleSec = 180;

    /// <summary>With every big win, which has a banner of its own.</summary>
    public readonly MarqueeDataEvent _ClothNotice = new();

    /// <summary>Whose wins are told in green.</summary>
    public Func<string, bool> IsFriend { get; set; } = static _ => false;

    public required MarqueeText MarqueeTextObject { get; init; }

    public required Image Ground { get; init; }

    static Waiting Queues => PlayerMemory.Of<Waiting>();

    public static void Build(ScenePlaces places)
    {
        var strip = places.Scene.Child("Notices").Corner(0.5f, 1);
        (strip.AnchoredPosition, strip.Size) = (new Vector2(0, -57), new Vector2(470, 24));
        strip.Add(
            new Group
            {
                Clips = true,
                Rounding = 12,
                Touchable = false,
            }
        );
        var ground = strip.Draw(Look.Pill);
        var text = strip.Child("Text").At(0, 0, 0, 24);
        text.Pivot = new Vector2(0, 0.5f);
        text.Add(new Fitter { Width = true });
        var label = text.Write("", Styles.Text.Sized(14).Colored(Palette.PaleGold));
        var running = text.Add(new MarqueeText { uiText = label, Way = strip });
        var proxy = strip.Add(new MarqueeProxy { MarqueeTextObject = running, Ground = ground });
        var notices = places.Managers.Notices;
        notices.OnMarqueeDataEvent.To(proxy, static (p, notice) => p.pushNotice(notice));
        notices.OnMarqueeDataSelfEvent.To(proxy, static (p, notice) => p.pushSelfNotice(notice));
        proxy._ClothNotice.To(BigWinNoticeProxy._actionAllNotice);
    }

    public void pushNotice(MarqueeData marquee)
    {
        if (marquee.room == 0 && PlayerProxy.Instance.BetLevel >= 1)
            return;
        var type =
            marquee.type == "gold" ? "gold"
            : IsFriend(marquee.id) ? "green"
            : marquee.type;
        if (type == "gold")
            _ClothNotice.Raise(marquee);
        else if (type == "white")
            Enqueue(Queues._Notice, marquee, "");
        else if (Urgent.ContainsKey(type))
            Enqueue(Queues._UrgentNotice, marquee, type);
    }

    public void pushSelfNotice(MarqueeData marquee)
    {
        if (marquee.type == "gold")
            _ClothNotice.Raise(marquee);
        else
            Enqueue(Queues._SelfNotice, marquee, "");
    }

    public void EachFrame()
    {
        if (MarqueeTextObject.IsRunning)
            return;
        var next = Dequeue(Queues._UrgentNotice)
            ?? Dequeue(Queues._SelfNotice)
            ?? Dequeue(Queues._Notice)
            ?? new NoticeData(static () => SystemProxy.Instance.DefaultMarqueeMsg);
        Ground.Sprite = Urgent.TryGetValue(next.type, out var tone) ? Look.Button(tone, 24) : Look.Pill;
        MarqueeTextObject.Initialize(next);
    }

    void Enqueue(Queue<NoticeData>[] queues, MarqueeData marquee, string type) =>
        queues[Math.Clamp(marquee.priority, 0, Priorities - 1)].Enqueue(new(marquee.Words, type, marquee.timeStamp + _lifeCycleSec));

    /// <summary>Who "has just won" long ago is no news. What the house itself has to say urgently stays.</summary>
    static NoticeData? Dequeue(Queue<NoticeData>[] queues)
    {
        foreach (var queue in queues)
            while (queue.TryDequeue(out var notice))
                if (notice.timeStamp >= UTC.GetUtcTimeStamp() || queues == Queues._UrgentNotice)
                    return notice;
        return null;
    }
}

/// <summary>One text on its way from right to left.</summary>
public sealed class MarqueeText : Component, IFrame
{
    public float _speed = 64;

    public required Label uiText { get; init; }

    public required SceneObject Way { get; init; }

    public bool IsRunning { get; private set; }

    public void Initialize(NoticeData data)
    {
        uiText.Text = data.message;
        Owner.AnchoredPosition = new Vector2(Way.Size.X / 2, 0);
        IsRunning = data.message.Length > 0;
    }

    public void EachFrame()
    {
        if (!IsRunning)
            return;
        Owner.AnchoredPosition -= new Vector2((float)Clock.RealDelta * _speed, 0);
        IsRunning = Owner.AnchoredPosition.X + Owner.Size.X > -Way.Size.X / 2;
    }
}

/// <summary>A big win has a banner with the winner's face, and a new one takes its place at once.</summary>
static class BigWinNoticeProxy
{
    public static void _actionAllNotice(MarqueeData marquee) =>
        NotificationProxy.Instance.Replace(
            new NotificationInfo
            {
                class1 = NotificationProxy.GreatWin,
                uid = marquee.id,
                title = marquee.nickname,
                content = marquee.message,
                icon = marquee.avatar,
            }
        );
}
