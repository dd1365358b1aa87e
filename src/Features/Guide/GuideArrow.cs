/// <summary>
/// Points at something from beside it and says a word. It comes once the player has pressed nothing for a while, waits as long
/// as something covers what it talks of or a game is being played, and is gone with the next press.
/// </summary>
public sealed class GuideArrow : Component, IFrame
{
    const double Quiet = 3;

    /// <summary>So long it waits before it looks again for what isn't there yet.</summary>
    const double Glance = 0.25;

    const int AboveDialogs = 65;
    const float Edge = 8;

    /// <summary>How far beside the middle, and how far inside the thing, the finger's tip lies.</summary>
    const float Aside = 44,
        Inside = 12;

    static readonly Controller Pointing = new Controller()
        .State("Rests", new Clip(1.2f, loops: true).Move(Motions.Pulse(0.05f), length: 1.2f))
        .State("Points", new Clip(0.9f, loops: true).Move(Motions.Pulse(0.16f), length: 0.9f))
        .When("Act", Compare.Equal, 1, "Points", from: "Rests")
        .When("Act", Compare.Equal, 0, "Rests", from: "Points");

    double _lastPress,
        _seenFor,
        _looks;
    bool _wasTime;
    Vector2 _screen;

    /// <summary>The one that points now.</summary>
    sealed class SeenFinger
    {
        public GuideArrow? Arrow;
    }

    public required SceneObject Hand { get; init; }

    public required SceneObject Plate { get; init; }

    public required Label Words { get; init; }

    /// <summary>Darkens all but the thing.</summary>
    public required GuideCover Cover { get; init; }

    public SceneObject? Target { get; set; }

    /// <summary>Finds what to point at where that may change.</summary>
    public Func<SceneObject?>? Find { get; init; }

    /// <summary>What leads on as well as the thing itself.</summary>
    public Predicate<SceneObject> LeadsOn { get; set; } = static _ => false;

    /// <summary>What may well be pressed first: it comes again afterwards.</summary>
    public Predicate<SceneObject> WaitsFor { get; set; } = static _ => false;

    /// <summary>Another finger that has its say first.</summary>
    public GuideArrow? First { get; set; }

    /// <summary>How long it is seen at most.</summary>
    public double Stays { get; init; } = double.PositiveInfinity;

    /// <summary>The player sees it for the first time.</summary>
    public readonly SceneEvent OnSeen = new();

    /// <summary>The player pressed something else.</summary>
    public readonly SceneEvent OnIgnored = new();

    /// <summary>It is gone, whatever the player did.</summary>
    public readonly SceneEvent OnOver = new();

    public bool IsSeen => Hand.Active;

    public bool IsOpen
    {
        get;
        set
        {
            (field, _lastPress, _seenFor, _screen) = (value, Clock.Now, 0, World.Size);
            if (!value)
                Hand.Active = Plate.Active = Cover.Owner.Active = false;
        }
    }

    /// <summary>A finger with its trigger.</summary>
    public static GuideFingerTrigger Build(
        SceneObject scene,
        string words,
        double stays = double.PositiveInfinity,
        Func<SceneObject?>? find = null,
        StateMachine? links = null
    )
    {
        var item = scene.Child($"Finger {words}").Fill();
        item.Add(new Group { Layer = AboveDialogs, Touchable = false });
        var cover = GuideCover.Build(item);
        var plate = item.Child("Plate").At(0, 0, 0, 40);
        plate.Draw(GuideLook.Plate);
        plate.Add(
            new RowLayout
            {
                FitsWidth = true,
                Left = 20,
                Right = 20,
                Top = 6,
            }
        );
        var text = plate.Child("Words").At(0, 0, 0, 26).Write("", Styles.Text.Sized(18)).Speak(words);
        text.Owner.Add(new Fitter { Width = true });
        var hand = item.Child("Hand").At(0, 0);
        hand.Child("Picture").At(GuideLook.HandSize / 2, -GuideLook.HandSize / 2).Draw(GuideLook.Hand);
        hand.Add(new StateMachine { Controller = Pointing });
        hand.Active = plate.Active = false;
        var arrow = item.Add(
            new GuideArrow
            {
                Hand = hand,
                Plate = plate,
                Words = text,
                Cover = cover,
                Stays = stays,
                Find = find,
            }
        );
        var trigger = item.Add(new GuideFingerTrigger { FBTelAnimator = links });
        trigger.OpenAnimator.To(arrow, static a => a.IsOpen = true);
        trigger.CloseAnimator.To(arrow, static a => a.IsOpen = false);
        arrow.OnOver.To(trigger, static t => t.CallBack());
        trigger.EventBack.To(trigger, static (t, type) => t.AnimatorTrigger(type));
        return trigger;
    }

    protected override void Shown() => World.Pointer.Clicked.Add(TakeFound);

    protected override void Hidden()
    {
        World.Pointer.Clicked.Remove(TakeFound);
        if (World.Of<SeenFinger>() is var seen && seen.Arrow == this)
            seen.Arrow = null;
    }

    public void EachFrame()
    {
        if (!IsOpen)
            return;
        var events = World.Input.Events;
        for (var i = 0; i < events.Count; i++)
            if (events[i].Kind is InputKind.Press or InputKind.KeyDown)
                Take(events[i]);
            else if (events[i].Kind == InputKind.Wheel)
                _lastPress = Clock.Now;
        if (!IsOpen)
            return;
        if (_screen != World.Size)
            LookAnew();
        var isTime = Clock.Now - _lastPress >= Quiet && First is not { IsOpen: true } && !SceneCheck.CheckIsSlotSpinningState(true);
        // In a list that was moved, the same tile may be that of something else.
        if (Find is not null && (Target is { ActiveInTree: true } ? isTime && !_wasTime : Clock.Now >= _looks))
            (Target, _looks) = (Find(), Clock.Now + Glance);
        _wasTime = isTime;
        Hand.Active = Plate.Active = isTime && Target is { ActiveInTree: true } && (IsSeen || !IsAnotherSeen()) && Place(Target);
        Cover.Owner.Active = Hand.Active;
        if (!Hand.Active)
            return;
        World.Of<SeenFinger>().Arrow = this;
        if (_seenFor == 0)
            OnSeen.Raise();
        _seenFor += Clock.Delta;
        if (_seenFor > Stays)
            OnOver.Raise();
    }

    /// <summary>What it points at may have been told late, when the next finger was there already. One is enough at a time.</summary>
    static bool IsAnotherSeen() => World.Of<SeenFinger>().Arrow is { IsSeen: true };

    /// <summary>All has been laid out anew, as for another shape of the window: what it has pointed at may be something else now.</summary>
    public void LookAnew() => (_screen, _lastPress) = (World.Size, Clock.Now);

    void Take(InputEvent press)
    {
        _lastPress = Clock.Now;
        if (!Hand.Active)
            return;
        if (press.Kind == InputKind.Press && !Target!.Contains(press.Point))
        {
            var other = World.Pointer.At(press.Point);
            if (other is not null && WaitsFor(other))
                return;
            if (other is null || !LeadsOn(other))
                OnIgnored.Raise();
        }

        // Whoever plays by the keys begins with what it has pointed at.
        if (press.Key == Key.Tab && Target!.Get<Button>() is { } button)
            World.Keys.SetFocus(button);
        OnOver.Raise();
    }

    /// <summary>Whoever has found his way before it has come needs nobody to point there afterwards.</summary>
    public void EndUnseen()
    {
        if (IsOpen && !Hand.Active)
            OnOver.Raise();
    }

    void TakeFound(Button pressed)
    {
        if (pressed.Owner == Target)
            EndUnseen();
    }

    /// <summary>The hand comes from the middle of the screen and touches the near edge; what it says stands behind it. False while the thing is covered.</summary>
    bool Place(SceneObject target)
    {
        var rect = target.Rect;
        var middle = Flat(target.ToWorld(new(rect.X + rect.Z / 2, rect.Y + rect.W / 2, 0)));
        for (var seen = World.Pointer.At(middle); seen != target; seen = seen.Parent)
            if (seen is null)
                return false;
        var half = Flat(target.ToWorld(new(rect.X + rect.Z, rect.Y + rect.W, 0))) - middle;
        // What is round can't be seen in the corners of its rectangle.
        var corner = new Vector2(rect.X + rect.Z * 0.1f, rect.Y + rect.W * 0.1f);
        Cover.Spare(middle, half * 2, isRound: target.Get<Image>() is { } picture && !picture.IsSeenAt(corner, 0.5f));
        var (right, up) = (middle.X < World.Size.X * 0.6f ? 1 : -1, middle.Y < World.Size.Y / 4 ? 1 : -1);
        var tip = middle + new Vector2(Math.Min(half.X * 0.5f, Aside) * right, (half.Y - Inside) * up);
        Hand.Position = new(tip, 0);
        Hand.LocalScale = new(right, -up, 1);
        // Seen for the first time, it has neither words nor width yet.
        if (Words.Text.Length == 0)
            Words.Get<MultiLanguageFetcher>()!.ReFetch();
        Plate.Arrange();
        var reach = Plate.Size.X / 2;
        var x = tip.X + right * (GuideLook.HandSize + reach);
        Plate.Position = new(Math.Clamp(x, reach + Edge, World.Size.X - reach - Edge), tip.Y + up * GuideLook.HandSize * 0.6f, 0);
        return true;

        static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
    }
}
