/// <summary>A text that waits to run across the screen.</summary>
/// <param name="words">In the language that the player reads when its turn has come.</param>
/// <param name="starPos">Where in its strip it begins.</param>
/// <param name="distance">How far it runs; its own width comes to that.</param>
/// <param name="checkDistance">And how far before the next one may follow.</param>
/// <param name="type">The colour of an urgent one.</param>
/// <param name="timeStamp">From then on nobody wants to read it any more.</param>
public sealed record NoticeData(
    Func<string> words,
    Vector2 starPos,
    float distance,
    float checkDistance,
    string type = "",
    long timeStamp = long.MaxValue
)
{
    public string message => words();

    /// <summary>Another one may follow while it still runs.</summary>
    public bool plural => type.Length == 0;
}

/// <summary>
/// The running notices below the header, in three strips: what concerns everybody, what concerns the player, and what is urgent. Right
/// below them every scene has titles or buttons, so they share one line: the player's own texts come first. When there is nothing new, the
/// house's own words run.
/// </summary>
public sealed partial class MarqueeProxy : MonoSingleton<MarqueeProxy>, IFrame
{
    const int Priorities = 9;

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

    public required MarqueeAllChannel AllChannelPos { get; init; }

    public required MarqueeSelfChannel SelfChannelPos { get; init; }

    public required MarqueeUrgentChannel UrgentChannelPos { get; init; }

    /// <summary>Runs when there is nothing else to say.</summary>
    NoticeData House => field ??= AllChannelPos.Say(static () => SystemProxy.Instance.DefaultMarqueeMsg);

    static Waiting Queues => PlayerMemory.Of<Waiting>();

    public static void Build(ScenePlaces places)
    {
        var item = places.Scene.Child("Notices").Fill();
        // A scene may lift them above what it shows.
        item.Add(new Group { Touchable = false });
        var proxy = item.Add(
            new MarqueeProxy
            {
                AllChannelPos = MarqueeChannel.Build(
                    item,
                    -57,
                    24,
                    Styles.Text.Sized(14).Colored(Palette.PaleGold),
                    new MarqueeAllChannel()
                ),
                SelfChannelPos = MarqueeChannel.Build(item, -57, 24, Styles.Text.Sized(14), new MarqueeSelfChannel()),
                UrgentChannelPos = MarqueeChannel.Build(
                    item,
                    -54,
                    26,
                    Styles.Text.Sized(17) with
                    {
                        Outline = 2,
                    },
                    new MarqueeUrgentChannel()
                ),
            }
        );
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
            pushClothNotice(marquee);
        else if (type == "white")
            pushNormalNotice(marquee);
        else if (MarqueeUrgentChannel.Colours.ContainsKey(type))
            pushUrgentNotice(marquee, type);
    }

    public void pushSelfNotice(MarqueeData marquee)
    {
        if (marquee.type == "gold")
            pushClothNotice(marquee);
        else
            SelfEnqueue(Of(marquee, SelfChannelPos), marquee.priority);
    }

    public void pushClothNotice(MarqueeData marquee)
    {
        if (marquee.type == "gold")
            _ClothNotice.Raise(marquee);
    }

    public void pushNormalNotice(MarqueeData marquee) => Enqueue(Of(marquee, AllChannelPos), marquee.priority);

    /// <param name="type">Its colour, where that is not its own.</param>
    public void pushUrgentNotice(MarqueeData marquee, string? type = null) =>
        UrgentEnqueue(Of(marquee, UrgentChannelPos, type ?? marquee.type), marquee.priority);

    public static void Enqueue(NoticeData data, int order) => Put(Queues._Notice, data, order);

    public static void SelfEnqueue(NoticeData data, int order) => Put(Queues._SelfNotice, data, order);

    public static void UrgentEnqueue(NoticeData data, int order) => Put(Queues._UrgentNotice, data, order);

    public static NoticeData? Dequeue(int order) => Queues._Notice[order].TryDequeue(out var notice) ? notice : null;

    public static NoticeData? SelfDequeue(int order) => Queues._SelfNotice[order].TryDequeue(out var notice) ? notice : null;

    public static NoticeData? UrgentDequeue(int order) => Queues._UrgentNotice[order].TryDequeue(out var notice) ? notice : null;

    /// <summary>Urgent texts run one after the other. In the other strips the next one follows as soon as there is room.</summary>
    public void EachFrame()
    {
        if (AllChannelPos.HasRoom)
            AllChannelPos.Start(Next(Dequeue) ?? House);
        if (SelfChannelPos.HasRoom && !UrgentChannelPos.IsUsed && Next(SelfDequeue) is { } own)
            SelfChannelPos.Start(own);
        if (UrgentChannelPos.HasRoom && !SelfChannelPos.IsUsed && First(UrgentDequeue) is { } urgent)
            UrgentChannelPos.Start(urgent);
        SelfChannelPos.ShowOrHide();
        UrgentChannelPos.ShowOrHide();
        AllChannelPos.Strip.Active = !SelfChannelPos.IsUsed && !UrgentChannelPos.IsUsed;
    }

    /// <summary>For developers: the same urgent notice five times.</summary>
    public void TestMessageCode()
    {
        for (var time = 0; time < 5; time++)
            pushUrgentNotice(Sample("red"));
    }

    public void TestSelf() => pushSelfNotice(Sample("white"));

    public static MarqueeData Sample(string type) =>
        new()
        {
            type = type,
            Words = static () => SystemProxy.Instance.DefaultMarqueeMsg,
            id = PlayerProxy.Instance.Id,
            nickname = PlayerProxy.Instance.Name,
            avatar = PlayerProxy.Instance.Pic,
            timeStamp = UTC.GetUtcTimeStamp(),
        };

    NoticeData Of(MarqueeData marquee, MarqueeChannel channel, string type = "") =>
        channel.Say(marquee.Words, type, marquee.timeStamp + _lifeCycleSec);

    static void Put(Queue<NoticeData>[] queues, NoticeData data, int order) => queues[Math.Clamp(order, 0, Priorities - 1)].Enqueue(data);

    static NoticeData? First(Func<int, NoticeData?> take)
    {
        for (var order = 0; order < Priorities; order++)
            if (take(order) is { } notice)
                return notice;
        return null;
    }

    /// <summary>Who "has just won" long ago is no news. What the house itself has to say urgently stays.</summary>
    static NoticeData? Next(Func<int, NoticeData?> take)
    {
        var notice = First(take);
        while (notice is not null && notice.timeStamp < UTC.GetUtcTimeStamp())
            notice = First(take);
        return notice;
    }
}

/// <summary>A strip in which texts run.</summary>
public abstract class MarqueeChannel
{
    const float Wide = 470;

    /// <summary>So much of the strip is free behind a text before the next one follows.</summary>
    const float Gap = 0.5f;

    static readonly Controller Coming = new Controller()
        .State("Enter", new Clip(0.3f).Move(Motions.Pop(0.6f)))
        .State("Exit", new Clip(0.25f).Move(Motions.Scale(1, 0)).At(0.24f, static strip => strip.Active = false));

    public SceneObject Strip { get; private set; } = null!;

    public Image Ground { get; private set; } = null!;

    public Pool Texts { get; private set; } = null!;

    /// <summary>The one that began last.</summary>
    public MarqueeText? Text { get; private set; }

    public float Distance => Strip.Size.X;

    public float CheckDistance => Distance * Gap;

    public bool IsUsed => Text is { IsRunning: true };

    /// <summary>It has come, and was not told to go.</summary>
    protected bool IsShown { get; private set; } = true;

    public virtual bool HasRoom => Text is not { IsRunning: true, ShowNext: false };

    public static T Build<T>(SceneObject scene, float y, float high, TextStyle style, T channel)
        where T : MarqueeChannel
    {
        var strip = scene.Child("Strip").Corner(0.5f, 1);
        (strip.AnchoredPosition, strip.Size) = (new Vector2(0, y), new Vector2(Wide, high));
        strip.Add(
            new Group
            {
                Clips = true,
                Rounding = high / 2,
                Touchable = false,
            }
        );
        strip.Add(new StateMachine { Controller = Coming });
        (channel.Strip, channel.Ground) = (strip, strip.Draw(Look.Pill));
        channel.Texts = scene
            .Child("Texts")
            .Add(new Pool { Template = "MarqueeText", Build = text => MarqueeText.Build(text, high, style) });
        return channel;
    }

    /// <summary>A text for this strip.</summary>
    public NoticeData Say(Func<string> words, string type = "", long timeStamp = long.MaxValue) =>
        new(words, new(Distance / 2, 0), Distance, CheckDistance, type, timeStamp);

    /// <summary>Nothing to say leaves the strip as it is.</summary>
    public virtual void Start(NoticeData notice)
    {
        if (notice.message.Length == 0)
            return;
        Text = Texts.Spawn(Strip).Get<MarqueeText>()!;
        Text.Initialize(notice);
    }

    /// <summary>It is there only while something runs in it.</summary>
    public void ShowOrHide()
    {
        if (IsUsed == IsShown)
            return;
        IsShown = IsUsed;
        if (IsShown)
            Strip.Active = true;
        if (Strip.Active)
            Strip.Get<StateMachine>()!.Play(IsShown ? "Enter" : "Exit");
    }
}

/// <summary>The banner for what is told to everybody.</summary>
public sealed class MarqueeAllChannel : MarqueeChannel;

/// <summary>For the player alone.</summary>
public sealed class MarqueeSelfChannel : MarqueeChannel;

/// <summary>Takes the colour of what runs in it.</summary>
public sealed class MarqueeUrgentChannel : MarqueeChannel
{
    public static readonly Dictionary<string, Tone> Colours = new()
    {
        ["yellow"] = Tone.Gold,
        ["green"] = Tone.Green,
        ["red"] = Tone.Red,
    };

    /// <summary>Each text comes in a banner of its own.</summary>
    public override bool HasRoom => !IsShown && base.HasRoom;

    public override void Start(NoticeData notice)
    {
        Ground.Sprite = Look.Button(Colours[notice.type], Strip.Size.Y);
        base.Start(notice);
    }
}

/// <summary>One text on its way from right to left.</summary>
public sealed class MarqueeText : Component, IFrame
{
    float _deltaMove,
        _distance,
        _checkDistance;

    /// <summary>So far the text comes in a second.</summary>
    public float _speed = 20;

    public required Label uiText { get; init; }

    /// <summary>With what it says.</summary>
    public readonly StringEvent _OnMessageEvent = new();

    public bool IsRunning { get; private set; }

    /// <summary>There is room for another behind it.</summary>
    public bool ShowNext { get; private set; }

    public bool Plural { get; private set; }

    public static void Build(SceneObject text, float high, TextStyle style)
    {
        text.At(0, 0, 0, high);
        text.Pivot = new Vector2(0, 0.5f);
        text.Add(new Fitter { Width = true });
        var running = text.Add(new MarqueeText { uiText = text.Write("", style), _speed = 64 });
        running.uiText.Follow(running._OnMessageEvent);
    }

    public void Initialize(NoticeData data)
    {
        Plural = data.plural;
        _OnMessageEvent.Raise(data.message);
        Owner.AnchoredPosition = data.starPos;
        (_deltaMove, _distance, _checkDistance) = (0, data.distance, data.checkDistance);
        (IsRunning, ShowNext) = (true, false);
    }

    public void EachFrame()
    {
        if (!IsRunning)
            return;
        var move = (float)Clock.RealDelta * _speed;
        Owner.AnchoredPosition -= new Vector2(move, 0);
        _deltaMove += move;
        ShowNext = Plural && _deltaMove > _checkDistance + Owner.Size.X;
        IsRunning = _deltaMove < _distance + Owner.Size.X;
        if (!IsRunning)
            Owner.Despawn();
    }
}

/// <summary>A big win has a banner with the winner's face, and a new one takes its place at once.</summary>
public static class BigWinNoticeProxy
{
    public static void _actionAllNotice(MarqueeData marquee) =>
        NotificationProxy.Instance.Replace(
            new()
            {
                class1 = NotificationProxy.GreatWin,
                uid = marquee.id,
                Win = marquee,
            }
        );

    /// <summary>For developers: a banner with their own face.</summary>
    public static void TestMessageCode() => _actionAllNotice(MarqueeProxy.Sample("gold"));
}
