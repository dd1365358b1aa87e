/// <summary>One corner: empty, with an egg that takes its time, with one that is ready, or closed.</summary>
public sealed class PetSystemDevelopHoleElement : Component
{
    const int Closed = 1;

    /// <summary>
    /// Init replaces it whole, and the events below hand out the object itself, so listeners get
    /// what the last Init was given.
    /// </summary>
    Production _prodData = new();

    public required int Corner { get; init; }

    public required Image Ground { get; init; }

    public required Label Title { get; init; }

    public required Label Speed { get; init; }

    public required EggFigure Egg { get; init; }

    public required Label Text { get; init; }

    public required CountDownTimerManager Timer { get; init; }

    public required SceneObject Lock { get; init; }

    public required Label LockText { get; init; }

    public required Button Act { get; init; }

    public readonly ProductionEvent _OnCallInfoApiEvent = new(), _UnLockSpecialHoleEvent = new(), _OnPassProdDataToLayoutEvent = new();

    /// <summary>An egg has just become ready.</summary>
    public readonly SceneEvent _ZeroCountDownSecEvent = new();

    SingleHole Hole => _prodData.singleHole;

    bool IsClosed => Hole.status == Closed;

    /// <summary>
    /// Readiness is asked of the egg and not of Hole.seconds, because seconds still holds the value
    /// the timer was started with when TimesUp runs.
    /// </summary>
    bool IsReady => Hole.used && Egg.IsReady;

    public static PetSystemDevelopHoleElement Build(SceneObject page, float x, int corner)
    {
        var item = page.Child("Corner").At(x, -90, 250, 440);
        item.LocalScale = new Vector3(1.07f, 1.07f, 1);
        var ground = item.Child("Ground").At(0, 52).Draw(NestLook.Place(corner, true));
        var egg = EggFigure.Build(item, 0, 48, 208);
        var name = item.Child("Name").At(0, 189, 212, 30);
        name.Draw(Look.Pill);
        var closed = item.Child("Lock").At(0, 52, 220, 200);
        closed.Emoji("🔒", 0, 44, 76);
        var text = item.Child("Text").At(0, -84, 214, 36).Write("", Styles.Golden.Sized(27));
        var view = item.Add(new PetSystemDevelopHoleElement
        {
            Corner = corner, Ground = ground, Egg = egg, Lock = closed, Text = text, Title = name.Child("Text").Fill(12, 0, 12, 0).Write("", Styles.Text.Sized(18).Colored(Palette.PaleGold)),
            Speed = item.Child("Speed").At(0, 160, 220, 22).Write("", Styles.Text.Sized(15) with { Outline = 2 }), LockText = closed.Child("Text").At(0, -36, 206, 56).Write("", Styles.Reading.Sized(18)),
            Timer = item.CountDown(text, CountDownTimerManager.CountDownType.TransformToFormat), Act = item.Button("", Tone.Green, 0, -154, 226, 58, 20),
        });
        egg.Show("", "", isReady: false);
        (closed.Active, view.Act.Owner.Active) = (false, false);
        view.Timer._OnTimeEnd.To(view, static v => v.TimesUp());
        view.Act.OnClick.To(view, static v => v.Press());
        // A second button over the egg leads to the same Press. A closed place without a price
        // hides Act, so this is then the way to learn why it is closed.
        item.Child("Touch").At(0, 52, 240, 320).Add(new Button()).OnClick.To(view, static v => v.Press());
        return view;
    }

    public void Init(Production hole)
    {
        _prodData = hole;
        InitBaseInfo(Hole);
        // With 0 seconds left a used place is ready at once; with 1 or more the timer has to run
        // first.
        var (isReady, price) = (Hole.used && Hole.seconds < 1, Hole.unLock.diamond);
        Ground.Sprite = NestLook.Place(Corner, !IsClosed);
        (Egg.Owner.Active, Lock.Active) = (!IsClosed, IsClosed);
        Egg.Show(Hole.Egg, Hole.Nest, isReady);
        LockText.Text = price > 0 ? Refusals.Text("nest.forDiamonds") : Refusals.Format("nest.forVip", Hole.vipLimit);
        // The timer was built on the label that Text holds, so it is reset first and the caption
        // is written afterwards. In the other order the reset could replace the caption.
        Timer.TimeReset(0);
        Text.Text = isReady ? Refusals.Text("nest.ready") : "";
        if (Hole.used && !isReady) Timer.TimerStart(Hole.seconds);
        // Has to follow Egg.Show, because the button's colour and words depend on IsReady, which
        // asks the egg.
        ShowAct();
    }

    public void InitBaseInfo(SingleHoleBase hole)
    {
        Title.Text = hole.title;
        Speed.Text = hole.speed switch { > 0 => Refusals.Format("b276", hole.speed), < 0 => Refusals.Text("b277"), _ => "" };
    }

    /// <summary>
    /// Runs when the countdown ends, without a new Production: _prodData stays as it is and the
    /// look changes. The event is raised last, so listeners find egg, caption and button already in
    /// the ready state.
    /// </summary>
    public void TimesUp()
    {
        Egg.Show(Hole.Egg, Hole.Nest, isReady: true);
        Text.Text = Refusals.Text("nest.ready");
        ShowAct();
        _ZeroCountDownSecEvent.Raise();
    }

    public void CallInfoApi() => _OnCallInfoApiEvent.Raise(_prodData);

    public void ChooseHole() => _OnPassProdDataToLayoutEvent.Raise(_prodData);

    /// <summary>
    /// The event is raised from the prompt's callback and not by the press. The callback reads
    /// _prodData when it runs, not when the prompt opens.
    /// </summary>
    public void CallUnlockAPI() => WindowManager.Instance.Confirm(Refusals.Format("b352", Hole.unLock.diamond), Refusals.Text("b001"), Refusals.Text("b017"), () => _UnLockSpecialHoleEvent.Raise(_prodData));

    /// <summary>Says why the place is closed.</summary>
    public void CheckUnLockStatus() => WindowManager.Instance.Alert(_prodData.unLockStatus switch { 1 => Refusals.Text("b309"), 2 => Refusals.Text("b308"), 3 => Refusals.Text("b353"), _ => "" }, Refusals.Text("b189"));

    /// <summary>
    /// The order of the questions matters: a closed place is dealt with before Hole.used is looked
    /// at, so it never reaches the egg's page or the choice of an egg.
    /// </summary>
    void Press()
    {
        if (IsClosed && Hole.unLock.diamond > 0) CallUnlockAPI();
        else if (IsClosed) CheckUnLockStatus();
        else if (Hole.used) CallInfoApi();
        else ChooseHole();
    }

    void ShowAct()
    {
        // A closed place with a price of 50 gets a blue button with "💎 50"; one without a price
        // gets no button. An open place shows gold when ready, indigo while the egg takes its
        // time, and green when empty.
        var costs = IsClosed && Hole.unLock.diamond > 0;
        Act.Owner.Active = !IsClosed || costs;
        Act.Owner.Get<Image>()!.Sprite = Look.Button(IsReady ? Tone.Gold : costs ? Tone.Blue : Hole.used ? Tone.Indigo : Tone.Green, 58);
        Act.TextOf().Text = costs ? $"💎 {Hole.unLock.diamond}" : Refusals.Text(IsReady ? "nest.open" : Hole.used ? "nest.look" : "nest.put");
    }
}
